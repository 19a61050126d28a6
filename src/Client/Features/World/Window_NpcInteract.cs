/*
 * Runs a meeting with somebody on a map, driven by nodes of a script tree. OpenWindow shows the
 * card of the person with one button for each dealing among the node's children, and a click hands
 * the children of that dealing to MindTreeMapCtrl. Script nodes for talk, battle and lessons enter
 * through OpenTalk, OpenBattle and OpenObtainSpell. Card and talk are two tabs on one sheet, which
 * MakeRoom lifts according to the number of buttons. The last node is kept, so that SwitchTab can
 * reopen a closed window.
 */
using Engine;

namespace Client;

/// <summary>Somebody whom the player meets on a map: who it is, what can be done together, and what is said.</summary>
public sealed class Window_NpcInteract : WindowBase
{
    public enum TabType : byte
    {
        Interact,
        Talk,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button Mask;
        public Button TalkMask;
        public Button LeaveBtn;
        public SceneNode Scene;
        public SceneNode BtnRoot;
        public SceneNode TalkBtnRoot;
        public SceneObject InteractRoot;
        public SceneObject TalkRoot;
        public SceneObject Part_InteractBtnItem;
        public SceneObject TalkGoOn;
        public Text NameText;
        public Text StateText;
        public Text DescText;
        public Text TalkConditionText;
        public Part_NpcTex Figure;
    }

    public sealed class InteractBtnObj : SmallViewObj
    {
        public Text NameText;
        public TextButton Btn;
    }

    /// <summary>So many buttons have room below the sheet.</summary>
    const int FewButtons = 3;

    /// <summary>So far the sheet moves up for each further one.</summary>
    const int ButtonStep = 120;
    const string NoText = "null";

    readonly List<InteractBtnObj> mBtnList = [];
    readonly List<InteractBtnObj> mTalkBtnList = [];
    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>Stays when the window closes: the script may come back to whoever spoke last.</summary>
    MindTreeNode? mNpcNode;
    /// <summary>
    /// Choose reads this after the script has run, to learn whether a new talk was opened
    /// meanwhile.
    /// </summary>
    TabType CurTab;

    /// <param name="npcNode">none for the same as before</param>
    public void OpenWindow(MindTreeNode? npcNode)
    {
        // Must come first: Init calls SwitchTab, which calls OpenWindow again as long as the
        // window is not open.
        OpenWin();
        Init(npcNode);
        mViewObj.Mask.SetOnClick(Leave);
        mViewObj.LeaveBtn.SetOnClick(Leave);
    }

    void Leave() => CloseWindow(CloseActionType.OpenHide);

    // ---- the card

    void Init(MindTreeNode? npcNode)
    {
        SwitchTab(TabType.Interact);
        mNpcNode = npcNode ?? mNpcNode;
        mViewObj.Mask.Object.Get<Image>()!.Sprite = Ground;
        if (mNpcNode == null)
        {
            TDebug.LogError("mNpcNode == null");
            return;
        }
        // Without a row for the person the card keeps its former texts, but the dealings are still
        // listed.
        if (Table<Hero>.Get(mNpcNode.GetNpcId()) is { } npc)
            ShowNpc(npc);

        // One row for each child, dealing or not, so that row and child share an index. Rows of
        // other children are switched off below, and Shown leaves them out.
        TAppUtility.Instance.AddViewInstantiate(mBtnList, mViewObj.Part_InteractBtnItem, mViewObj.BtnRoot, mNpcNode.ChildNode.Count);
        foreach (var (i, dealing) in mNpcNode.ChildNode.Index())
        {
            var item = mBtnList[i];
            var does = dealing.Type.GetBaseType() == MindTreeNodeBaseType.InteractMod;
            item.View.Object.SetActive(does);
            item.Btn.SetOnClick(null);
            if (!does)
                continue;
            if (dealing.Type == MindTreeNodeType.modTeach)
                dealing.Type = MindTreeNodeType.modObtain; // one word for both kinds of lesson
            // The node itself was changed above, so BtnEvt_Interact, which searches the children
            // by type, finds the lesson under this same type.
            var type = dealing.Type;
            item.NameText.Value = type.GetDesc();
            item.Btn.SetOnClick(() => BtnEvt_Interact(type));
            if (type == MindTreeNodeType.modObtain && !Window_Guide.IsStepFinished(GuideTo.Lesson))
                Window_Guide.CheckGuide(GuideTo.Lesson, item.Btn.Node, item.Btn, () => BtnEvt_Interact(type), .8f);
        }
        mViewObj.LeaveBtn.Object.MoveToLast();
        // The extra one is the leave button. SwitchTab made room at the start of Init for the old
        // rows, so it has to be done again for the new ones.
        MakeRoom(Shown(mBtnList) + 1);
    }

    /// <summary>The landscape of where one meets.</summary>
    static string Ground =>
        MindTreeMapCtrl.Instance?.MyMapType switch
        {
            MapData.MapType.SectMap => "bg-gate",
            MapData.MapType.SingleMap or MapData.MapType.MutiMap => "bg-realm",
            MapData.MapType.FairyMainMap or MapData.MapType.FairySingleMap => "bg-holyland",
            MapData.MapType.FestivitySearchMap => "bg-garden",
            _ => "bg-road",
        };

    static int Shown(List<InteractBtnObj> buttons) => buttons.Count(item => item.View.Object.OwnActive);

    void ShowNpc(Hero npc)
    {
        var v = mViewObj;
        var isThing = npc.Race == Hero.RaceType.Thing;
        // A title can be missing in two ways, as an empty text or as the word "null"; things show
        // their bare name in any case.
        v.NameText.Value = isThing || npc.Title is "" or NoText ? npc.Name : $"{npc.Name}【{npc.Title}】";
        // The order decides: a camp rank goes before everything, even for things, then things show
        // nothing, and only then does the level count.
        v.StateText.Value =
            npc.CampTitle >= 1 ? Table<CampLevel>.Get(npc.CampTitle)?.Name ?? ""
            : isThing ? ""
            : npc.Level == 1 ? "凡人"
            : Table<HeroLevelUp>.Get(npc.Level)?.Name ?? "无";
        v.StateText.Color = TUtility.GetLevelOffsetColor(Player.Level, npc.Level);
        v.DescText.Value = npc.Desc == NoText ? "" : npc.Desc;
        ShowFigure(npc.Icon);
    }

    /// <summary>Persons end at the waist, behind the sheet; animals and things stand on it.</summary>
    void ShowFigure(string icon)
    {
        const float Middle = 540;
        const float Edge = 1012;
        const float Larger = 7 / 6f;
        const float Hidden = .26f;
        var figure = mViewObj.Figure;
        if (Art.Size(Style.Current.Picture(icon)) is { } own)
        {
            var width = own.Width * Larger;
            var height = own.Height * Larger;
            // Tall pictures reach below the edge by 26 percent of their height, others end on it.
            // A picture of 600 by 1200 grows to 700 by 1400 and is placed at left 190, top 1012 -
            // 1036 = -24. One of 600 by 600 becomes 700 by 700 with its top at 312.
            figure.Node.PlaceFromTopLeft(Middle - width / 2, Edge - height * (height > width ? 1 - Hidden : 1), width, height);
        }
        // a player's body stands for the player's own
        if (icon.StartsWith("role-", StringComparison.Ordinal))
            figure.Init(this, Player.GetCurHeradIconIdx(), Player.Sex, Player.MySect, 0);
        else
            figure.Init(this, icon);
    }

    /// <summary>What the player does with whom is on the card.</summary>
    public void BtnEvt_Interact(MindTreeNodeType ty)
    {
        // Takes the first child of this type, so the type alone tells the dealings of one person
        // apart.
        if (mNpcNode?.ChildNode.Find(child => child.Type == ty) is { } dealing)
            MindTreeMapCtrl.Instance?.StartDoList(dealing.ChildNode);
        else
            TDebug.LogError($"错误的交互类型:[{ty}] ");
    }

    public void SwitchTab(TabType ty)
    {
        // Reopening goes through Init, which selects the card; the lines below then set the tab
        // that was asked for.
        if (!IsOpened)
            OpenWindow(mNpcNode);
        CurTab = ty;
        mViewObj.DescText.Object.SetActive(ty == TabType.Interact);
        mViewObj.InteractRoot.SetActive(ty == TabType.Interact);
        mViewObj.TalkRoot.SetActive(ty == TabType.Talk);
        MakeRoom(ty == TabType.Interact ? Shown(mBtnList) + 1 : Shown(mTalkBtnList));
        // Back on the card the old answers lose their handlers, so each can be given only once.
        if (ty == TabType.Interact)
            foreach (var item in mTalkBtnList)
                item.Btn.SetOnClick(null);
    }

    /// <summary>
    /// Up to three buttons leave the sheet in place. Five lift it by (5 - 3) * 120 = 240.
    /// </summary>
    void MakeRoom(int buttons) => mViewObj.Scene.PlaceFromTopLeft(0, -ButtonStep * Math.Max(0, buttons - FewButtons), 1080, 1920);

    // ---- what is said

    public void OpenTalk(MindTreeNode talkNode)
    {
        SwitchTab(TabType.Talk);
        if (talkNode.Type != MindTreeNodeType.setTalk)
        {
            TDebug.LogError($"节点类型不符:[{talkNode.CacheString}]");
            return;
        }
        if (talkNode.TryGetInt(0) < 1)
        {
            TDebug.LogError($"对话信息错误:[{talkNode.CacheString}]");
            return;
        }
        if (Table<Dialog>.Get(talkNode.TryGetInt(0)) is { } dialog)
            ShowTalk(dialog.Desc, dialog.Button, Choose);

        void Choose(int answer)
        {
            // Goes back to the card before the script continues, because the next step may open
            // another talk. If it does, CurTab is Talk again and the window stays; otherwise it
            // closes, unless the next node has a branch with talk.
            SwitchTab(TabType.Interact);
            var next = MindTreeMapCtrl.Instance?.DoNextByResult(talkNode, answer);
            if (CurTab != TabType.Talk && (next == null || !MindTreeMapCtrl.CheckLegal_HaveTalkAnyBranch(next.ChildNode)))
                Leave();
        }
    }

    void ShowTalk(string content, string[] btns, Action<int> callBack)
    {
        mViewObj.TalkConditionText.Value = content;
        // Without answers a tap anywhere on the mask leaves. With answers the mask has no handler,
        // so the player has to pick one.
        mViewObj.TalkGoOn.SetActive(btns.Length == 0);
        mViewObj.TalkMask.SetOnClick(btns.Length == 0 ? Leave : null);
        TAppUtility.Instance.AddViewInstantiate(mTalkBtnList, mViewObj.Part_InteractBtnItem, mViewObj.TalkBtnRoot, btns.Length);
        foreach (var (i, answer) in btns.Index())
        {
            mTalkBtnList[i].NameText.Value = answer;
            // Each pass of the loop has its own i, so every button reports its own index as the
            // answer.
            mTalkBtnList[i].Btn.SetOnClick(() => callBack(i));
        }
        // SwitchTab counted the rows of the former talk; this is the count of the present one.
        MakeRoom(btns.Length);
    }

    // ---- battles and lessons

    public void OpenBattle(MindTreeNode battleNode)
    {
        SwitchTab(TabType.Interact);
        var map = MindTreeMapCtrl.Instance?.MyMapType ?? MapData.MapType.None;
        // In a sect the window closes in any case, even when the node is faulty and only a lost
        // fight is logged. On other maps it closes only if the dungeon window has taken up the
        // battle.
        if (map == MapData.MapType.SectMap)
            FightInSect(battleNode);
        else if (!map.IsDungeonMap() || Root.GetOpenListWindow<Window_DungeonMap>()?.OpenBattle(battleNode) != true)
            return; // there is no fight to leave for
        Leave();
    }

    static void FightInSect(MindTreeNode battleNode)
    {
        // The first number of the node is the opponent, the second the kind of battle; both must
        // be set for a fight to start.
        var enemy = battleNode.TryGetInt(0);
        var type = (BattleType)battleNode.TryGetInt(1);
        if (type != BattleType.None && enemy > 0)
        {
            BattleMgr.Instance.EnterPVE(type, enemy, PVESceneType.SectWithNpc, 0, Over);
            return;
        }
        TDebug.LogError($"错误的setBattle:[{battleNode.CacheString}]");
        // A faulty node is told as a defeat, through the same function that receives the result of
        // a real fight.
        Over(0);

        void Over(int result) => LobbySceneMainUIMgr.Instance?.ShowSystemMsg(ResultOf(enemy, result), LobbyUIMsgType.System, false);
    }

    /// <summary>What the log says of a fight with somebody on a map.</summary>
    internal static string ResultOf(int enemy, int result) =>
        LobbyDialogue.GetDescStr(result > 0 ? "fightWin" : "fightFail", Table<Hero>.Get(enemy)?.Name ?? "");

    public void OpenObtainSpell(MindTreeNode obtainSpellNode)
    {
        var id = obtainSpellNode.TryGetInt(0);
        // Nodes of another kind or without an id are passed over in silence; only an id missing
        // from the table is logged.
        if (obtainSpellNode.Type != MindTreeNodeType.setObtain || id < 1)
            return;
        if (Table<SpellObtain>.Get(id) == null)
            TDebug.LogError($"不存在的SpellObtain, ID:{id}");
        else
            Root.OpenWindowWithHide<Window_ObtainSpell>([WinName.Window_NpcInteract])?.OpenWindow(id);
    }
}
