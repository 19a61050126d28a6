/*
 * Draws one companion into a panel of the window that owns it, and sends the requests that bring
 * this companion closer. InitCompanionInfo is the way in: it keeps the window, lets
 * InitCompanionLevel read the companion from State and fill name, bar and button, then has
 * BtnEvt_SelectTab fill the open tab. The tabs and both requests work on mCompanionData, which
 * InitCompanionLevel sets, so that step has to come first. Answers of the server run
 * InitCompanionLevel again, which picks the next action for the button from level, points and
 * pairing.
 */
using Engine;

namespace Client;

/// <summary>One of the player's companions: what they are like, what they give, and the next step towards each other.</summary>
public sealed class Panel_CompanionInfo : Component
{
    /// <summary>
    /// The values serve as positions in ViewObj.Tabs and are cast both ways, so the order here and
    /// the order there must stay the same.
    /// </summary>
    public enum ChildTab
    {
        Attr,
        Prom,
        Talent,
        Spell,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextCompanionName;
        public Text TextCompanionLevel;
        public Text TextMatNum;
        public Text PanelSpell;
        public ProgressScrollFilled ExpScrollbar;
        public TextButton BtnCompanion;
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public TextButton BtnTab2;
        public TextButton BtnTab3;
        public SceneNode PanelAttr;
        public SceneNode PanelTalent;
        public SceneObject Part_ItemBuildingLevel;
        public Image Figure;
        internal TextButton[] Tabs => [BtnTab0, BtnTab1, BtnTab2, BtnTab3];
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    /// <summary>
    /// Attr and Prom share these rows, since both draw under PanelAttr; the talents keep a list of
    /// their own because their rows hang under another parent.
    /// </summary>
    readonly List<Text> mTextObjs = [];
    readonly List<Text> mTalentObjs = [];
    WindowBase mWindow = null!;
    /// <summary>
    /// Replaced as a whole by InitCompanionLevel, and left as it was when the companion asked for
    /// is not found.
    /// </summary>
    CompanionData mCompanionData = new();
    ChildTab mCurTab;

    /// <param name="needReset">shows the first tab again</param>
    public void InitCompanionInfo(WindowBase window, int companionIdx, bool needReset)
    {
        mWindow = window;
        // Without a reset mCurTab outlives the change of companion, so going from one to the next
        // stays on the same tab.
        if (needReset)
            mCurTab = ChildTab.Attr;
        // Has to run before the tab is selected, because the tab's texts are read from
        // mCompanionData.
        InitCompanionLevel(companionIdx);
        foreach (var (i, tab) in mViewObj.Tabs.Index())
            tab.SetOnAduioClick(() => BtnEvt_SelectTab((ChildTab)i));
        BtnEvt_SelectTab(mCurTab);
    }

    /// <summary>Each answer of the server has brought the companion anew.</summary>
    void InitCompanionLevel(int companionIdx)
    {
        // Both the player's data and the table row must be there, as the item and the building
        // come from the row. If either is missing, the error is logged and the panel keeps what it
        // showed before.
        if (State.CompanionAccessor.GetCompanionData(companionIdx) is not { Companion: { } row } companion)
        {
            TDebug.LogError($"道侣不存在：{companionIdx}");
            return;
        }
        mCompanionData = companion;
        var v = mViewObj;
        var levels = CompanionLevel.CompanionLevelFetcher;
        // Points are counted across all levels, so the bar subtracts what the level before
        // required. With Exp 100 at level 1 and 300 at level 2, a companion at level 2 with 150
        // points shows 50/200. A missing row counts as 0, which covers the level before the first.
        var exp = levels.GetCompanionLevelByCopy(companion.Level, false)?.Exp ?? 0;
        var before = levels.GetCompanionLevelByCopy(companion.Level - 1, false)?.Exp ?? 0;
        var points = companion.Point - before;
        var need = exp - before;
        // A level without a row, or with Exp 0, is the last one. Then need is zero or less for any
        // Exp from 0 up, so the bar takes the fixed values 1 and "Max" and the division is not
        // reached.
        var isLast = exp == 0;
        v.TextCompanionName.Value = companion.GetCompanionName();
        v.Figure.Sprite = CompanionData.FigureOf(companion.Idx, companion.Sex);
        v.TextCompanionLevel.Value = CompanionLevel.GetCompanionLevelName(companion.Level);
        v.TextMatNum.Value = $"拥有材料数量：{State.GetItemNum(row.Item)}";
        v.ExpScrollbar.Fresh(isLast ? 1 : (float)points / need, isLast ? "Max" : $"{points}/{need}");

        // The cases are tried from top to bottom. At the last level only pairing is left; below
        // it, missing points are asked for first, and a full bar such as 200/200 leads to the
        // building in BuildEvent.
        var isPaired = isLast && companion.Idx == State.CompanionAccessor.CurCompanion;
        (string Words, Action? Act) next =
            isPaired ? ("已结伴", null)
            : isLast ? ("结伴", BtnEvt_AssemCompanion)
            : points < need ? ("提升", BtnEvt_AddCompanionPoint)
            : ($"去{BuildingName(row.BuildEvent)}", () => GoTo(row.BuildEvent));
        v.BtnCompanion.TextBtn!.Value = next.Words;
        v.BtnCompanion.Enable(!isPaired);
        v.BtnCompanion.SetOnAduioClick(next.Act);
    }

    /// <summary>
    /// An unknown building gives an empty name, so the button and the message still get a text.
    /// </summary>
    static string BuildingName(int idx) => Table<CreateBuilding>.Get(idx)?.Name ?? "";

    /// <summary>To the building where the companion's wishes are.</summary>
    static void GoTo(int building)
    {
        if (!State.WorldCreatorAccessor.HaveBuilding(building))
        {
            Root.MessageBox.ShowInfo_OnlyOk($"未建造建筑：{BuildingName(building)}", Color.Black);
            return;
        }
        // The companion window closes before the map opens the window with the wishes; either step
        // is skipped if its window is not open.
        Root.GetOpenWindow<Window_WorldCreatorCompanion>()?.CloseWindow();
        Root.GetOpenWindow<Window_WorldCreatorMap>()?.OpenCompanionEventWindow(building);
    }

    /// <summary>
    /// The index is sent, and the answer's content is not used: the handler reads the companion
    /// again from State.
    /// </summary>
    void BtnEvt_AddCompanionPoint() =>
        mWindow.Ask<S2C_CompanionSensibility>(MessageBridge.Instance.C2S_CompanionSensibility(mCompanionData.Idx), _ =>
            InitCompanionLevel(mCompanionData.Idx)
        );

    /// <summary>The first pairing is free.</summary>
    void BtnEvt_AssemCompanion()
    {
        var price = GameConstUtils.companion_assem_consume_diamond;
        // A CurCompanion below 1 means that nobody is paired yet, and the request goes out without
        // a question. Otherwise CanPay is tested before the question, so the player is not asked
        // about a price that it refuses.
        if (State.CompanionAccessor.CurCompanion < 1)
            Assem();
        else if (CanPay(WealthType.Diamond, price))
            Root.MessageBox.ShowInfo_HaveCancel($"是否花费{price}仙玉与道侣结伴?", Assem);

        // Shared by the free and the paid way. After the drops are shown, the redraw compares
        // CurCompanion with this companion and so decides whether the button turns to the paired
        // state.
        void Assem() => mWindow.Ask<S2C_CompanionAssem>(MessageBridge.Instance.C2S_CompanionAssem(mCompanionData.Idx), reply =>
            {
                LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.Drops, "");
                InitCompanionLevel(mCompanionData.Idx);
            });
    }

    // ---- tabs

    void BtnEvt_SelectTab(ChildTab tab)
    {
        var v = mViewObj;
        var row = mCompanionData.Companion;
        mCurTab = tab;
        TAppUtility.Instance.SelectTabBtn(v.Tabs, (int)tab);
        // Attributes and bonuses use the same panel, so it stays visible for either of the two
        // tabs.
        v.PanelAttr.Object.SetActive(tab is ChildTab.Attr or ChildTab.Prom);
        v.PanelTalent.Object.SetActive(tab == ChildTab.Talent);
        v.PanelSpell.Object.SetActive(tab == ChildTab.Spell);
        // Buttons and panels are switched even without a table row, but every text below needs
        // one.
        if (row == null)
            return;
        switch (tab)
        {
            case ChildTab.Attr:
                // AttArray holds ten-thousandths, so 12500 is shown as 1.25. It is matched to
                // row.Attribute by position, and an attribute beyond its end gives an empty line
                // instead of an index error.
                Show(
                    mTextObjs,
                    v.PanelAttr,
                    row.Attribute.Select(
                        (type, i) =>
                            i < mCompanionData.AttArray.Length
                                ? $"{TUtility.TryGetAttrTypeStr((PromType)type)}:({mCompanionData.AttArray[i] / 10000f:0.00})"
                                : ""
                    )
                );
                break;
            case ChildTab.Prom:
                Show(
                    mTextObjs,
                    v.PanelAttr,
                    mCompanionData
                        .GetCompanionPromDic()
                        .Select(prom =>
                            $"{TUtility.TryGetAttrTypeStr((PromType)prom.Key)}:{TUtility.TryGetValOfAttr((PromType)prom.Key, prom.Value)}"
                        )
                );
                break;
            case ChildTab.Talent:
                // UnlockLevel is read at the position of the book, so it must be at least as long
                // as BookSpell.
                Show(
                    mTalentObjs,
                    v.PanelTalent,
                    row.BookSpell.Select((book, i) => $"{CompanionLevel.GetCompanionLevelName(row.UnlockLevel[i])}:{Bonus(book)}")
                );
                break;
            case ChildTab.Spell:
                // The spell depends on the player's sect as well as on the companion; if the table
                // has none, the text of the companion shown before is cleared.
                v.PanelSpell.Value = Table<Spell>.Get(mCompanionData.GetCompaionSpell((int)State.PlayerData.MySect)) is { } spell
                    ? $"{spell.Name}\r\n{spell.Desc}"
                    : "";
                break;
        }

        // Types and values belong together by position, so BaseAttVal must not be shorter than
        // BaseAttType. An unknown book leaves only the level name before the colon.
        static string Bonus(int book) =>
            Table<BookSpell>.Get(book) is { } row
                ? string.Join(
                    '、',
                    row.BaseAttType.Select(
                        (type, i) => $"{TUtility.TryGetAttrTypeStr(type)}{TUtility.TryGetValOfAttr(type, row.BaseAttVal[i])}"
                    )
                )
                : "";
        // The texts are made into an array first because their number is needed to provide the
        // rows. Zip then pairs them in order and ends at the shorter side.
        void Show(List<Text> rows, SceneNode parent, IEnumerable<string> texts)
        {
            string[] all = [.. texts];
            TAppUtility.Instance.AddMonoInstantiate(rows, v.Part_ItemBuildingLevel, parent, all.Length);
            foreach (var (text, words) in rows.Zip(all))
                text.Value = words;
        }
    }
}
