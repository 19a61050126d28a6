/*
 * Shows the player's children under two tabs: a scrolled list where they are levelled up, and
 * travel, which is left to Panel_ChildTravel. OpenWindow wires the buttons and picks the level
 * tab; FreshItem then rebuilds the list from Children and hands the scroller FreshScrollItem to
 * fill its rows. mDataList and mCurItemIndex are replaced together in FreshItem, because the row
 * code uses one as an index into the other. Step keeps the countdown of the rising child current,
 * and the two button handlers send requests whose replies run FreshItem again.
 */
using Engine;

namespace Client;

/// <summary>Children grow up by themselves, one stage at a time, and go out together.</summary>
public sealed class Window_ChildTravel : WindowBase
{
    /// <summary>
    /// Cast to int in OpenChildPanel to pick from [BtnLevel, BtnTavel], so the order here must
    /// match that array: LevelUp is 0, ChildTravel is 1.
    /// </summary>
    public enum ChildTab
    {
        LevelUp,
        ChildTravel,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemChildLevelUp;
        public SceneObject PanelLevelUp;
        public SceneObject PanelTravel;
        public SceneObject TextNull;
        public UIScroller Scroller;
        public SceneNode RootLevelUpItem;
        public TextButton BtnLevel;
        public TextButton BtnTavel;
        public Button BtnQA;
    }

    public sealed class ChildLevelUpItem : ItemIndexObj
    {
        public Image BgHead;
        public Image IconHead;
        public Image IconHeadFrame;
        public Text TextName;
        public Text TextTime;
        public Text TextCost;
        public TextButton BtnLevelUp;
        public TextButton BtnFinish;

        /// <summary>
        /// Writes the full duration into TextTime, even for the child that rises; ShowRemaining
        /// must run afterwards to put the countdown in its place. Only one of the two buttons
        /// shows, by rises.
        /// </summary>
        public void InitItem(ChildData child, bool isVip, bool rises)
        {
            IconHead.Sprite = child.Head;
            HeadRow.Frame(BgHead, IconHeadFrame, isVip);
            var level = child.ChildLevelUp;
            TextName.Value = $"{child.Name}\n{level?.Name ?? Missing}";
            TextTime.Value = level == null ? Missing : $"升级耗时：{TUtility.TimeSecondsToDayStr_LCD(level.Time / 1000)}";
            // CostType, CostID and CostNum are parallel arrays, and each index gives one line of
            // text.
            TextCost.Value =
                level == null
                    ? Missing
                    : string.Join(
                        '\n',
                        level.CostType.Select((type, i) => $"{TUtility.TryGetLootGoodsName(type, level.CostID[i])}×{level.CostNum[i]}")
                    );
            BtnLevelUp.TextBtn!.Value = "升级";
            BtnLevelUp.Object.SetActive(!rises);
            BtnFinish.Object.SetActive(rises);
        }

        /// <summary>
        /// Takes milliseconds, which may be negative once the time is over and then count as 0.
        /// With 61500 the text gets 61 seconds and the button offers to speed up; from 0 down it
        /// offers to finish.
        /// </summary>
        public void ShowRemaining(long left)
        {
            TextTime.Value = $"剩余时间：{TUtility.TimeSecondsToDayStr_LCD((int)(Math.Max(0, left) / 1000))}";
            BtnFinish.TextBtn!.Value = left < 1 ? "完成" : "加速";
        }
    }

    const string Missing = "获取失败";

    /// <summary>Levels that one rise leads up.</summary>
    const int Stage = 10;

    ViewObj mViewObj => field ??= new(mViewBase);
    Panel_ChildTravel mPanelChildTravel => field ??= mViewObj.PanelTravel.GetOrAdd<Panel_ChildTravel>();
    List<ChildData> mDataList = [];

    /// <summary>-1 while nobody rises.</summary>
    int mCurItemIndex = -1;

    static ChildAccessor Children => State.ChildAccessor;
    /// <summary>
    /// Milliseconds until the rise ends, worked out anew at each read and negative once it is over.
    /// </summary>
    static long Left => Children.LevelUpFinishTime - Now;
    /// <summary>
    /// Null while nobody rises or when the scroller gives no row for the index, so callers need a
    /// single test for both.
    /// </summary>
    ChildLevelUpItem? CurItem => mCurItemIndex < 0 ? null : mViewObj.Scroller.GetRow<ChildLevelUpItem>(mCurItemIndex);

    public void OpenWindow()
    {
        var v = mViewObj;
        mPanelChildTravel.On = true;
        OpenWin();
        v.BtnLevel.SetOnAduioClick(() => OpenChildPanel(ChildTab.LevelUp));
        v.BtnTavel.SetOnAduioClick(() => OpenChildPanel(ChildTab.ChildTravel));
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_child_levelup_travel"));
        OpenChildPanel(ChildTab.LevelUp);
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        mPanelChildTravel.On = false;
        base.CloseWindow(actionType);
    }

    /// <summary>
    /// The travel tab returns early, so the list is rebuilt only when the level tab is chosen.
    /// </summary>
    void OpenChildPanel(ChildTab tab)
    {
        TAppUtility.Instance.SelectTabBtn([mViewObj.BtnLevel, mViewObj.BtnTavel], (int)tab);
        mViewObj.PanelLevelUp.SetActive(tab == ChildTab.LevelUp);
        if (tab == ChildTab.ChildTravel)
        {
            mPanelChildTravel.OpenPanel(this);
            return;
        }
        FreshItem(true);
        mPanelChildTravel.ClosePanel();
    }

    void FreshItem(bool needResetSiteScroll)
    {
        var v = mViewObj;
        mDataList = [.. Children.ChildDic.Values];
        // An index into the list built just above, so it is set after that list and before
        // Scroller.Init, whose rows compare themselves with it. FindIndex gives -1 when no child
        // matches.
        mCurItemIndex = mDataList.FindIndex(child => child.Idx == Children.CurLevelUpChild);
        v.TextNull.SetActive(mDataList.Count == 0);
        v.Scroller.Object.SetActive(mDataList.Count > 0);
        v.Scroller.Init(FreshScrollItem, mDataList.Count);
        // Scrolls to the row above the rising child: index 5 goes to 4, while 0 and -1 both go to
        // 0. Refreshes after a reply pass false and skip this.
        if (needResetSiteScroll)
            v.Scroller.TurnIndexItem(Math.Max(0, mCurItemIndex - 1)); // who rises stays in view
        FreshBadge();
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<ChildLevelUpItem>(mViewObj.RootLevelUpItem, mViewObj.Part_ItemChildLevelUp, index);
        var child = mDataList[index];
        row.InitItem(child, Player.IsVip(), index == mCurItemIndex);
        if (index == mCurItemIndex)
            ShowRemaining(row);
        row.BtnLevelUp.SetOnAduioClick(() => BtnEvt_LevelUp(child));
        row.BtnFinish.SetOnAduioClick(BtnEvt_FinishLevelUp);
    }

    // ---- time passes

    long mShownSeconds;

    protected override void Step()
    {
        // Rounds up: 1 ms left gives 1000 / 1000 = 1 and 0 ms gives 999 / 1000 = 0. The value thus
        // reaches 0 just when Left < 1 holds, and the redraw turns button and badge at that step.
        var seconds = Math.Max(0, Left + 999) / 1000; // begun ones count, so that the end is a change of its own
        if (CurItem is not { } row || seconds == mShownSeconds)
            return;
        mShownSeconds = seconds;
        ShowRemaining(row);
    }

    static void ShowRemaining(ChildLevelUpItem row)
    {
        row.ShowRemaining(Left);
        BadgeTips.Show(row.BtnFinish.Node, Left < 1);
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        if (CurItem is { } row)
            ShowRemaining(row);
        BadgeTips.Show(mViewObj.BtnTavel.Node, Children.IsChildTravelFinish);
        mPanelChildTravel.FreshBadge();
    }

    // ---- a child rises

    void BtnEvt_LevelUp(ChildData child)
    {
        // One child rises at a time, and 0 means that none does.
        if (Children.CurLevelUpChild != 0)
        {
            Tell($"盟友：<color=#B86600FF>{Table<Child>.Get(Children.CurLevelUpChild)?.Name ?? Missing}</color>正在升级");
            return;
        }
        if (child.ChildLevelUp is not { } level)
            return;
        // A child at level 31 would rise to 41, so a row for 41 must exist and the player must be
        // at least 41. Refuse stands behind && and is called only when the rule is broken.
        if (!Table<ChildLevelUp>.Rows.ContainsKey(level.Level + Stage) && Refuse("已达到最高境界"))
            return;
        if (Player.Level < level.Level + Stage && Refuse("盟友境界不能超过玩家境界"))
            return;
        // Each cost is checked before the request, and the first one that fails ends the method
        // with nothing sent.
        for (var i = 0; i < level.CostType.Length; i++)
            if (!State.CheckConsume(level.CostType[i], level.CostID[i], level.CostNum[i], true))
                return;
        Ask<S2C_StartChildLevelUp>(MessageBridge.Instance.C2S_StartChildLevelUp(child.Idx), _ => FreshItem(false));
    }

    /// <summary>
    /// Finishing is free once the time is over; before that, the price follows from the time left
    /// and the request waits for a yes in the message box.
    /// </summary>
    void BtnEvt_FinishLevelUp()
    {
        if (Left < 1)
        {
            Finish(false);
            return;
        }
        var cost = GameUtils.GetAccelerateCost(Left);
        if (CanPay(WealthType.Diamond, cost))
            Root.MessageBox.ShowInfo_HaveCancel($"是否花费{cost}仙玉加速完成盟友升级？", () => Finish(true));
    }

    void Finish(bool useDiamond)
    {
        Ask<S2C_FinishChildLevelUp>(MessageBridge.Instance.C2S_FinishChildLevelUp(useDiamond), reply =>
        {
            Root.FreshBadgeInOpenWindow();
            // Rebuilds mDataList, so the search below runs on the fresh list and the message names
            // the level reached.
            FreshItem(false);
            if (mDataList.Find(child => child.Idx == reply.ChilIdx) is { ChildLevelUp: { } level } risen)
                LobbySceneMainUIMgr.Instance?.AppendTextNewLine($"{risen.Name}境界提升至{level.Name}", LobbyUIMsgType.System, false);
        });
    }
}
