/*
 * Shows achievement progress as an overview, or the levels of one group as a list. A click on a
 * category folds up the open one, then either returns to the overview or puts the group buttons
 * beneath the new category; a click on a group loads its levels into the scroller. The fields open
 * and mSelectAchSubType carry the state between these clicks. Category rows are numbered by
 * AchieveType, with None as row 0 standing for the overview.
 */
using Engine;
using AchieveSubType = Shared.Achievement.AchieveSubType;
using AchieveType = Shared.Achievement.AchieveType;

namespace Client;

/// <summary>The player's achievements: an overview, and the levels of each group.</summary>
public sealed class Window_Achieve : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemAchieve;
        public SceneObject Part_ItemAchType;
        public SceneObject Part_ItemAchBtn;
        public SceneObject Panel_AchGen;
        public SceneObject Panel_AchList;
        public SceneObject TextNull;
        public SceneNode RootItem;
        public SceneNode RootItemAch;
        public SceneNode RootAchBtn;
        public ProgressScrollFilled ProScrollAll;
        public ProgressScrollFilled ProScroll0;
        public ProgressScrollFilled ProScroll1;
        public ProgressScrollFilled ProScroll2;
        public ProgressScrollFilled ProScroll3;
        public ProgressScrollFilled ProScroll4;
        public ProgressScrollFilled ProScroll5;
        public UIScroller Scroller;
        public Text TextPoint;
        public Button BtnGetAward;
    }

    /// <summary>A category, which opens into its groups.</summary>
    public sealed class AchTypeObj : SmallViewObj
    {
        public Button BtnAchType;
        public Text TextType;
        public SceneNode Mark;
        public SceneObject RootItem;

        public void Open(bool open)
        {
            RootItem.SetActive(open);
            Mark.Angles = new(0, 0, open ? 90 : -90);
        }
    }

    public sealed class AchBtnObj : SmallViewObj
    {
        public Button BtnAch;
        public Text TextTitle;
        internal AchieveSubType SubType;
    }

    /// <summary>
    /// One row layout for two places: the recent achievements of the overview and the scrolled list
    /// of a group are both built from Part_ItemAchieve and filled by Fresh.
    /// </summary>
    public sealed class AchtItemObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextDesc;
        public Text TextPoints;
        public SceneObject GotMark;

        public void Fresh(Achieve achieve)
        {
            TextName.Value = achieve.Name;
            TextDesc.Value = achieve.Desc;
            TextPoints.Value = $"{achieve.Point}";
            GotMark.SetActive(achieve.IsGot);
        }
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<AchTypeObj> mAchTypelist = [];
    readonly List<AchBtnObj> mAchBtnList = [];
    readonly List<AchtItemObj> mRecentAchList = [];
    /// <summary>
    /// Each category's achievements, sorted by Order on first opening and reused afterwards.
    /// BtnEvt_AchBtnClick relies on the entry for the open category being there.
    /// </summary>
    readonly Dictionary<AchieveType, List<Achievement>> rows = [];
    List<Achieve> mAchList = [];
    /// <summary>
    /// None while the overview shows, and also after a category has been folded up again.
    /// </summary>
    AchieveType open;
    /// <summary>
    /// Outlives a change of category; only the return to the overview sets it back to None.
    /// </summary>
    AchieveSubType mSelectAchSubType;

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.TextPoint.Value = $"成就积分: {State.AchievementAccessor.AchievePoint}";
        mViewObj.BtnGetAward.SetOnAduioClick(() => Root.Open<Window_AchieveReward>()?.OpenWindow());
        TAppUtility.Instance.AddViewInstantiate(mAchTypelist, mViewObj.Part_ItemAchType, mViewObj.RootAchBtn, (int)AchieveType.Max);
        foreach (var (i, item) in mAchTypelist.Index())
        {
            item.TextType.Value = ((AchieveType)i).GetDesc();
            item.BtnAchType.SetOnClick(() => BtnEvt_AchTypeClick((AchieveType)i));
            item.Mark.Object.SetActive(i != 0);
            item.Open(false);
        }
        // Needs the rows made above, since it indexes them by open. When the window is opened
        // again, open may still name the last category, which this call folds up and resets.
        BtnEvt_AchTypeClick(AchieveType.None);
        FreshBadge();
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.Show(mViewObj.BtnGetAward.Node, State.CanGetAchieveReward());
    }

    // ---- categories

    void BtnEvt_AchTypeClick(AchieveType type)
    {
        // Remembered before open is cleared, so that a second click on the same category only
        // folds it: with category 2 open, clicking 2 ends with open at None and the list panel
        // left as it was.
        var wasOpen = open;
        mAchTypelist[(int)open].Open(false);
        open = AchieveType.None;
        // On is false for the chosen button, here as in MarkGroup.
        mAchTypelist[0].BtnAchType.On = type != AchieveType.None;
        if (type == AchieveType.None)
        {
            mSelectAchSubType = AchieveSubType.None;
            FreshAchGen();
            return;
        }
        if (type == wasOpen)
            return;
        open = type;
        ShowGroups(type);
    }

    void ShowGroups(AchieveType type)
    {
        if (!rows.TryGetValue(type, out var list))
            rows[type] = list = [.. Achievement.AchievementFetcher.GetAchievementsByCopy(type).OrderBy(row => row.Order)];
        var groups = list.Select(row => row.SubType).Distinct().ToList();
        var parent = mAchTypelist[(int)type].RootItem;
        // One set of buttons serves all categories, so those left from the previous one move under
        // this category before Fill goes over them; otherwise they could stay beneath a folded
        // root.
        foreach (var button in mAchBtnList)
            button.View.Object.SetParent(parent);
        Fill(mAchBtnList, mViewObj.Part_ItemAchBtn, parent.Node, groups, (button, group) =>
        {
            button.SubType = group;
            button.TextTitle.Value = group.GetDesc();
            button.BtnAch.SetOnClick(() => BtnEvt_AchBtnClick(group));
        });
        mAchTypelist[(int)type].Open(true);
        mViewObj.Panel_AchGen.SetActive(false);
        mViewObj.Panel_AchList.SetActive(true);
        // what partners count for is known only once they have been pulled
        if (groups.Contains(AchieveSubType.Partner) && !State.PartnerAccessor.IsInit)
            State.Pull(PullInfoType.PartnerInfo, 0);
        // The first group is chosen only when coming from the overview. Going from one category to
        // another keeps the earlier group's list on screen until a group button is pressed.
        if (mSelectAchSubType == AchieveSubType.None && groups.Count > 0)
            BtnEvt_AchBtnClick(groups[0]);
        else
            MarkGroup();
    }

    void BtnEvt_AchBtnClick(AchieveSubType group)
    {
        if (group == mSelectAchSubType)
            return;
        mSelectAchSubType = group;
        MarkGroup();
        if (Achievement.GetAchievementsByCopy(rows[open], group, State.GetHeroWithProperties()) is not { } levels)
        {
            TDebug.LogErrorFormat("获取成就信息失败：type:{0}", group);
            return;
        }
        // False sorts before true, so unfinished levels lead: levels 1 (got), 2 and 3 appear as 2,
        // 3, 1.
        mAchList = [.. levels.OrderBy(level => level.IsGot).ThenBy(level => level.Order)];
        // Movement and offset from the previous group would otherwise carry over into the new
        // list.
        mViewObj.Scroller.ScrollView.StopMoving();
        mViewObj.RootItemAch.Anchored = mViewObj.RootItemAch.Anchored with { Y = 0 };
        mViewObj.Scroller.Init(FreshScrollItem, mAchList.Count);
    }

    void MarkGroup()
    {
        foreach (var button in mAchBtnList)
            button.BtnAch.On = button.SubType != mSelectAchSubType;
    }

    void FreshScrollItem(int index) =>
        mViewObj.Scroller.TakeRow<AchtItemObj>(mViewObj.RootItemAch, mViewObj.Part_ItemAchieve, index).Fresh(mAchList[index]);

    // ---- overview

    void FreshAchGen()
    {
        var v = mViewObj;
        v.Panel_AchGen.SetActive(true);
        v.Panel_AchList.SetActive(false);
        var last = State.GetAchievementLastFinish();
        Fill(mRecentAchList, v.Part_ItemAchieve, v.RootItem, last, (item, achieve) => item.Fresh(achieve));
        v.TextNull.SetActive(last.Count == 0);
        ProgressScrollFilled[] bars = [v.ProScrollAll, v.ProScroll0, v.ProScroll1, v.ProScroll2, v.ProScroll3, v.ProScroll4, v.ProScroll5];
        foreach (var (i, bar) in bars.Index())
        {
            // A divisor of at least 1 keeps a category with a count of 0 from dividing by zero; 3
            // of 12 gives 0.25 and shows as 25%. Index 0 belongs to ProScrollAll.
            var share = State.AchievementAccessor.AchieveProgress[i] / (float)Math.Max(1, Achievement.AchieveCout[i]);
            bar.Fresh(share, $"{share * 100:F0}%", ((AchieveType)i).GetDesc());
        }
    }
}
