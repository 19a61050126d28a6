using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>A secret realm: the player walks from cell to cell, meets who stands there, and the map's script does the rest.</summary>
public sealed partial class Window_DungeonMap : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_DungeonMapItem;
        public SceneObject Part_MapNpcItem;
        public SceneObject NpcTitle;
        public SceneNode NodeRoot;
        public SceneNode FogRoot;
        public SceneNode RolePoint;
        public SceneNode MapRoot;
        public SceneNode NpcRoot;
        public SceneNode LogSheet;
        public Button BgBtn;
        public TextButton ExitBtn;
        public TextButton InventoryBtn;
        public TextButton EventBtn;
        public TextButton FairyMapPlayerBtn;
        public Text RoleNameText;
        public Text RoleLevelText;
        public Text RoleLevelStateText;
        public Text MapNameText;
        public RawImage IconHead;
        public TextScroller TextScrollView;
    }

    /// <summary>A cell.</summary>
    public sealed class NodeItemObj : SmallViewObj
    {
        public Text NameText;
        public Image IconImage;

        public void Place(Vector2 at) => View.Node.MoveTo(at.X, at.Y);
    }

    public sealed class NpcItemObj : SmallViewObj
    {
        public Text NameText;
        public TextButton NpcBtn;
        public Image IconHead;
    }

    const float LoadTime = 1.2f;

    /// <summary>Messages have one byte for the number of a cell.</summary>
    const int MostCells = 256;

    readonly List<NodeItemObj> mNodeItemList = [];
    readonly List<NodeItemObj> mFogItemList = [];
    readonly List<NpcItemObj> mNpcItemList = [];
    ViewObj mViewObj => field ??= new(mViewBase);
    XyCoordRef? mRoleXy;
    XyCoordRef mMapCenterXy = new(0, 0);
    Window_NpcInteract? mInteractWindow;
    int mMapIdx;
    bool hasEntered;
    Routine? entering;

    public DungeonMapData? MyMapData { get; private set; }

    /// <summary>Whom the player fought last: the end of the map names who won.</summary>
    public int LastPveNpc { get; private set; }

    static LobbySceneMainUIMgr? Lobby => LobbySceneMainUIMgr.Instance;

    public NodeItemObj? GetNodeItem(int _index) => mNodeItemList.ElementAtOrDefault(_index);

    // ---- entering

    /// <param name="mapId">0 shows the map again that the player is in</param>
    public void OpenWindow(int mapId)
    {
        OpenWin();
        if (mapId == 0)
            return;
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Map);
        mMapIdx = mapId;
        MyMapData = null; // that of the last visit: whoever is not let in would be sent where that one lies
        entering?.Stop();
        if (Table<MapData>.Get(mapId) is not { } map)
        {
            CloseWin();
            return;
        }
        mViewObj.BgBtn.SetOnClick(BtnEvt_MoveClick);
        mViewObj.TextScrollView.ClearMsg();
        Root.Window_LoadBar.Fresh(0, 1, LoadTime, "正在进入秘境", null);
        hasEntered = false;
        Ask<S2C_EnterDungeonMap>(MessageBridge.Instance.C2S_EnterDungeonMap(mapId), Entered);
        ShowHead(map);
        entering = Root.Run(Enter()); // it ends the loading picture also when somebody closes the map meanwhile
    }

    void ShowHead(MapData map)
    {
        var v = mViewObj;
        var isNewer = map.Type == MapData.MapType.NewerMap;
        var isFairy = map.Type == MapData.MapType.FairyMainMap;
        v.InventoryBtn.Object.SetActive(!isNewer);
        v.ExitBtn.Object.SetActive(!isNewer);
        v.EventBtn.Object.SetActive(!isNewer && !isFairy);
        v.FairyMapPlayerBtn.Object.SetActive(isFairy);
        v.LogSheet.PlaceFromTopLeft(40, 1420, 1000, isNewer ? 434 : 326); // whole lines; without buttons below there is room for more
        v.RoleNameText.Value = Player.Name ?? "";
        v.RoleLevelStateText.Value = isNewer ? "凡人" : HeroLevelUp.GetStateName(Player.Level);
        ShowLevel();
        v.MapNameText.Value = map.Name;
        v.IconHead.Sprite = HeadIcon.GetHeadIcon(Player.GetCurHeradIconIdx(), Player.Sex, true);
    }

    int shownLevel;

    void ShowLevel() => mViewObj.RoleLevelText.Value = $"等级：{shownLevel = Player.Level}";

    protected override void Step()
    {
        if (shownLevel != Player.Level)
            ShowLevel(); // the road outside goes on, and its experience comes in here too
        if (IsOnTop && !Root.IsLoading && !Window_Guide.IsGuiding)
            PointOn();
    }

    IEnumerator Enter()
    {
        yield return LoadTime;
        while (Root.IsLoading)
            yield return null;
        Root.Window_LoadBar.SetFalse();
        if (!this.IsAlive() || !IsOpened)
            yield break;
        if (!hasEntered) // refused
        {
            CloseWin();
            yield break;
        }
        if (!Window_Guide.IsStepFinished(GuideTo.Clerk) && !Player.IsFinishNewerMap)
            EyeBlinkEffect.Play();
    }

    void Entered(S2C_EnterDungeonMap _)
    {
        hasEntered = true;
        OpenWin();
        Init(true);
    }

    void Init(bool isStart)
    {
        var v = mViewObj;
        if (isStart || MyMapData == null)
        {
            v.ExitBtn.SetOnAduioClick(() => SendMapEnd(MapEndType.PlayerExit, null));
            MyMapData = ReadMap();
            if (MyMapData.TreeData == null)
            {
                v.ExitBtn.Object.SetActive(true); // the only way out
                return;
            }
        }
        MapBaseCtrl.Init(isStart, MyMapData, mNodeItemList, v.Part_DungeonMapItem, v.NodeRoot);
        LayFog(MyMapData);
        if (isStart)
        {
            isSentToField = false;
            var saved = State.GetDungeonMapCopy().RolePos;
            mRoleXy = MyMapData.GetNodeXyByIndex(saved > 0 ? saved : MyMapData.Entry);
            mMapCenterXy = new(mRoleXy.m_X, mRoleXy.m_Y);
            v.EventBtn.SetOnAduioClick(OpenMapEvent);
            v.InventoryBtn.SetOnAduioClick(OpenInventory);
            v.FairyMapPlayerBtn.SetOnAduioClick(BtnEvt_FairyMapPlayer);
        }
        RoleMoveTo(mRoleXy!, isStart);
        if (!Window_Guide.IsGuideStepCanDoSequence(GuideTo.Clerk))
            return;
        var clerk = new XyCoordRef(GuideStep.TryGetParam(GuideTo.Clerk, 0), GuideStep.TryGetParam(GuideTo.Clerk, 1));
        var cell = GetNodeItem(MyMapData.GetNodeIndex(clerk))?.View.Node;
        Window_Guide.CheckGuide(GuideTo.Clerk, cell, null, () => RoleMoveTo(clerk, false), 0);
    }

    /// <summary>The map with its script, if there is one.</summary>
    DungeonMapData ReadMap()
    {
        var map = new DungeonMapData(mMapIdx);
        if (map.Width * map.Height > MostCells)
            TDebug.LogError($"地图格子过多，超出的位置无法保存:[{mMapIdx}]");
        if (Table<MindTreeMap>.Get(map.MapId) is not { } script)
            return map;
        map.TreeData = new(script, map.Type);
        MindTreeMapCtrl.CheckLegal(map.TreeData);
        return map;
    }

    /// <summary>Beyond the last cell lies fog, as far as one can see.</summary>
    void LayFog(DungeonMapData map)
    {
        const int Seen = 5; // rows and columns; the lowest view begins four rows above the map's edge and ends one below
        var beyond = new List<Vector2>();
        for (var y = Math.Min(0, map.Height - 4); y < Math.Max(Seen, map.Height + 1); y++)
        for (var x = 0; x < Math.Max(Seen, map.Width); x++)
            if (y < 0 || y >= map.Height || x >= map.Width)
                beyond.Add(map.GetPos(x, y));
        TAppUtility.Instance.AddViewInstantiate(mFogItemList, mViewObj.Part_DungeonMapItem, mViewObj.FogRoot, beyond.Count);
        foreach (var (i, at) in beyond.Index())
            mFogItemList[i].Place(at);
    }

    // ---- showing and leaving

    public override void FreshInfo()
    {
        Lobby?.ShowAddMoneyBtn(false);
        Lobby?.LogAbove = mViewObj.TextScrollView;
        if (MyMapData != null)
            ShowHead(MyMapData);
    }

    /// <summary>The player leaves the map, not only its window.</summary>
    void CloseWin()
    {
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Main);
        CloseWindow(CloseActionType.OpenHide);
    }

    /// <summary>
    /// For a door on a map that leads straight into the lobby. The only realm with such doors is heaven's street, where
    /// nothing has to be settled.
    /// </summary>
    public static void GoHome()
    {
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Main);
        if (Player.InDungeonMapIdx > 0) // or the next login would lead back there
            GameClient.Instance.Ask<S2C_MapEnd>(MessageBridge.Instance.C2S_MapEnd(0, MapEndType.PlayerExit), _ => { });
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        if (mInteractWindow.IsAlive())
            mInteractWindow.CloseWindow();
        Lobby?.ShowAddMoneyBtn(true);
        Lobby?.LogAbove = null;
        base.CloseWindow(actionType);
        if (actionType != CloseActionType.OpenHide)
            return;
        var tab = MyMapData?.Type switch
        {
            MapData.MapType.FairyMainMap or MapData.MapType.FairySingleMap => WindowBig_WorldChoose.ChildTab.FairyMap,
            MapData.MapType.SingleMap => WindowBig_WorldChoose.ChildTab.PlotDungeon,
            _ => WindowBig_WorldChoose.ChildTab.None,
        };
        if (tab != WindowBig_WorldChoose.ChildTab.None)
            Root.Open<WindowBig_WorldChoose>(CloseUIEvent.CloseAll)?.OpenWindow(tab);
    }

    // ---- the log

    public void AppendNewLineDecs(string str, bool needClear) => Lobby?.ShowSystemMsg(str, LobbyUIMsgType.DungenonMap, needClear);

    public void MindTreeSetMsg(int msgId)
    {
        if (Table<Dialog>.Get(msgId) is { } message)
            AppendNewLineDecs(message.Desc, false);
        isSentToField |= msgId == GuideStep.TryGetParam(GuideTo.Scarecrow, 0);
        Window_Guide.GuideHandler(GuideAction.DungeonMapSetMsg, msgId);
    }
}
