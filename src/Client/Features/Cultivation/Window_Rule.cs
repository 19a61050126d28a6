/*
 * Shows the pages of laws, the places of the chosen page and the law they give. OpenWindow builds
 * the page buttons and calls Fresh for page 0; Fresh makes the places of all three chapters, locks
 * those not yet understood and connects their clicks to the picking in the other half of the
 * class. The look of a place changes only through SwitchRulePosState, which remembers the state
 * that the picking reads back. mCurPage decides which page Known, the requests and the redraws
 * refer to.
 */
using Engine;
using CampType = Shared.Camp.CampType;

namespace Client;

/// <summary>
/// The laws that the player has understood: of each page one place in each of three chapters, which together are its
/// law.
/// </summary>
public sealed partial class Window_Rule : WindowBase
{
    public enum RulePosState
    {
        /// <summary>
        /// The value of a place just made. As it differs from the states in use, the first switch
        /// is carried out and sets the look.
        /// </summary>
        None,
        Lock,
        Normal,
        CanSelect,
        Selected,
        UnSelect,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_RulePageBtn;
        public SceneObject Part_RulePosBtn;
        public SceneNode PageRoot;
        public RulePosRootObj Root1;
        public RulePosRootObj Root2;
        public RulePosRootObj Root3;
        /// <summary>
        /// In the order of the chapters, so that the index matches that of mPosList.
        /// </summary>
        internal RulePosRootObj[] Roots => [Root1, Root2, Root3];
        public Button Btn_ChangeRule;
        public Button BtnQA;
        public TextButton Btn_UnlockRulePos;
        public Text TextCurRule;
        public Text TextUnlockTime;
        public Text TextTips;
    }

    public sealed class RulePosRootObj : SmallViewObj
    {
        public SceneNode RulePosRoot;
    }

    public sealed class RulePageObj : SmallViewObj
    {
        public Button BtnPage;
        public Text NameText;
    }

    public sealed class RulePosObj : SmallViewObj
    {
        public Button BtnPos;
        public Text TextName;
        public Text TextLock;
        public SceneObject ImageLock;
        internal RulePosState CurState;
        internal OutlineEight TextNameOutline => TextName.Object.Get<OutlineEight>()!;
    }

    /// <summary>
    /// Null until the first opening, for which FreshBadge tests.
    /// </summary>
    ViewObj? mViewObj;
    readonly List<RulePageObj> mPageList = [];
    /// <summary>
    /// One list for each chapter; the inner index together with the chapter gives the position on
    /// the page.
    /// </summary>
    readonly List<RulePosObj>[] mPosList =
    [
        [],
        [],
        [],
    ];
    static readonly string[] mTitleNames = ["上篇", "中篇", "下篇"];
    int mCurPage;

    static FormatAccessor Laws => State.FormatAccessor;

    /// <summary>The bits of the places that are understood on the open page.</summary>
    int Known => Laws.RulePageList.ElementAtOrDefault(mCurPage)?.RuleUnlock ?? 0;

    static RulePage? Page(int page) => Table<RulePage>.Get(page);

    /// <summary>
    /// Bit number equals position: for bits 10 (binary 1010), position 1 gives 5 &amp; 1 = 1 and is
    /// understood, position 2 gives 2 &amp; 1 = 0 and is not. An int has room for positions up to
    /// 31.
    /// </summary>
    static bool Has(int bits, int position) => (bits >> position & 1) == 1;

    public void OpenWindow()
    {
        mViewObj ??= new(mViewBase);
        OpenWin();
        var v = mViewObj;
        // Picks left from an earlier opening are dropped before anything is drawn.
        EndSelecting();
        Fill(mPageList, v.Part_RulePageBtn, v.PageRoot, RulePage.RulePageFetcher.GetAllRulePageByCopy(), (row, page) =>
        {
            row.NameText.Value = page.Name;
            row.BtnPage.SetOnAduioClick(() => Fresh(page.Page));
        });
        // Comes after the page buttons are filled, because Fresh also marks the button of the open
        // page.
        Fresh(0);
        FreshBadge();
        v.Btn_ChangeRule.SetOnAduioClick(BtnEvt_ChangeRule);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_rule"));
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        if (mViewObj != null)
            BadgeTips.Show(mViewObj.Btn_UnlockRulePos.Node, Laws.IsRuleUnlockFinish(Now));
    }

    /// <summary>Says what is missing when a page belongs to a camp that does not show it to the player yet.</summary>
    static bool IsClosed(RulePage page)
    {
        if (page.CampType == CampType.None)
            return false;
        // Any camp other than TianTing takes the second set of values, so a further camp would
        // need a case of its own here.
        var (first, needed, text) =
            page.CampType == CampType.TianTing
                ? (GameConstUtils.id_camp_level_origin_tian_ting, GameConstUtils.camp_rule_unlock_tian_ting, "天庭声望达到{0}解锁大罗法则")
                : (GameConstUtils.id_camp_level_origin_di_ge, GameConstUtils.camp_rule_unlock_di_ge, "地阁声望达到{0}解锁太乙法则");
        // A player without an entry for the camp is measured by the camp's first level. For a page
        // of level 3, a rank of 2 keeps it closed and tells why, while 3 opens it. Where no rank
        // is found at all, the page counts as open.
        var rank = Player.CampPrestigeDic.GetValueOrDefault(page.CampType) ?? Table<CampLevel>.Get(first);
        if (rank == null || rank.Level >= page.CampLevel)
            return false;
        Tell(string.Format(text, CampLevel.GetCampLevelName(needed)));
        return true;
    }

    void Fresh(int page)
    {
        // Leaves before mCurPage changes, so a click on a closed page keeps the present one on
        // show.
        if (Page(page) is not { } row || IsClosed(row))
            return;
        var v = mViewObj!;
        mCurPage = page;
        FreshTimeLeft();
        FreshUnlockBtn();
        v.TextTips.Object.SetActive(false);
        foreach (var (i, button) in mPageList.Index())
        {
            // The button of the open page is the one switched off, which marks it as chosen.
            button.BtnPage.On = i != page;
            button.NameText.Color = i == page ? TUtility.Color_Tab_Select : Color.White;
        }
        foreach (var (group, places) in mPosList.Index())
        {
            TAppUtility.Instance.AddViewInstantiate(places, v.Part_RulePosBtn, v.Roots[group].RulePosRoot, row.Group[group]);
            // Goes by the number of places on this page, whatever the list holds beyond it.
            foreach (var (i, place) in places.Take(row.Group[group]).Index())
            {
                var position = row.GetRulePosPosition(group, i);
                if (RulePos.RulePosFetcher.GetRulePosCopyByPosKey(page, position) is not { } law)
                {
                    TDebug.LogErrorFormat("RulePos配置表错误，rulePos为空：{0}", position);
                    return;
                }
                place.TextName.Value = law.Name;
                SwitchRulePosState(place, Has(Known, position) ? RulePosState.Normal : RulePosState.Lock);
                // Group and i are new variables in each round of the loops, so every click handler
                // keeps its own place.
                place.BtnPos.SetOnAduioClick(() => BtnEvt_RulePosSelect(group, i));
            }
        }
        FreshCurRule();
    }

    void FreshCurRule()
    {
        var text = mViewObj!.TextCurRule;
        // A page missing from the list and a page whose Rule is not above 0 are treated alike: no
        // law yet.
        if (Laws.RulePageList.ElementAtOrDefault(mCurPage) is not { Rule: > 0 and var id })
        {
            text.Value = "暂未获得法则";
            return;
        }
        if (Table<Rule>.Get(id) is not { } law)
            return;
        // One line for each spell, then one for each book spell. Ids without a table row give
        // null, which OfType drops.
        text.Value = string.Join(
            '\n',
            [
                "获得法则：",
                .. law.Spell.Select(Table<Spell>.Get).OfType<Spell>().Select(s => $"{s.Name}：{s.Desc}"),
                .. law.BookSpell.Select(Table<BookSpell>.Get).OfType<BookSpell>().Select(b => $"{b.Name}：{b.Desc}"),
            ]
        );
    }

    static void SwitchRulePosState(RulePosObj place, RulePosState state)
    {
        // Nothing is redrawn when the state is the same, so code that changes the look elsewhere
        // would not be put right here.
        if (place.CurState == state)
            return;
        place.CurState = state;
        place.BtnPos.On = state == RulePosState.CanSelect;
        // Lock and UnSelect share the lock image, but only Lock replaces the name with the lock
        // text. A place that cannot be picked just now therefore stays readable.
        place.ImageLock.SetActive(state is RulePosState.Lock or RulePosState.UnSelect);
        place.TextLock.Object.SetActive(state == RulePosState.Lock);
        place.TextName.Object.SetActive(state != RulePosState.Lock);
        place.TextName.Color = state == RulePosState.Selected ? TUtility.Color_Tab_Select : Style.Current.Color("ink");
        place.TextNameOutline.On = state == RulePosState.Selected;
    }
}
