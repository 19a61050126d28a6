/*
 * Lists the rewards for achievement points and claims them one at a time. OpenWindow sorts them
 * and the scroller draws its rows through FreshScrollItem; a press on a row passes the claim
 * through Loot.EnsureGetGoodsDrop, and Got handles the server's answer. Whether a reward is
 * claimed is read from State, while the order stays as it was at opening.
 */
using Engine;

namespace Client;

/// <summary>What the player may claim for achievement points.</summary>
public sealed class Window_AchieveReward : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemAchieveReward;
        public SceneNode RootItem;
        public UIScroller Scroller;
        public Button BtnMask;
        public Text TextPoint;
    }

    public sealed class RewardItemObj : ItemIndexObj
    {
        public Text TextPoint;
        public Text TextReward;
        public TextButton BtnGet;
        public SceneObject GotMark;
        public Image IconGoods;
        /// <summary>
        /// Set on each draw, so that Got can find the row of the reward just claimed.
        /// </summary>
        internal int RewardId;

        internal void ShowGot(bool got)
        {
            BtnGet.Object.SetActive(!got);
            GotMark.SetActive(got);
        }
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<AchieveReward> mAchRewardList = [];
    static AchievementAccessor Own => State.AchievementAccessor;

    static bool IsGot(AchieveReward reward) => Own.GotAchieveAwardList.Contains(reward.Idx);

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnMask.SetOnClick(CloseWindow);
        mViewObj.TextPoint.Value = $"成就积分: {Own.AchievePoint}";
        // Unclaimed before claimed, then by points: 10 (claimed), 20 and 50 come out as 20, 50,
        // 10. Unclaimed rewards still out of reach rank among the first too.
        mAchRewardList =
        [
            .. AchieveReward.AchieveRewardFetcher.GetAchieveRewardAllByNoCopy().OrderBy(IsGot).ThenBy(reward => reward.Point),
        ];
        mViewObj.Scroller.Init(FreshScrollItem, mAchRewardList.Count);
        mViewObj.Scroller.ResetPostion(); // what can be taken comes first
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<RewardItemObj>(mViewObj.RootItem, mViewObj.Part_ItemAchieveReward, index);
        var reward = mAchRewardList[index];
        row.RewardId = reward.Idx;
        row.TextReward.Value = reward.Name;
        // The icon is that of the first item in the reward's drop list, even when the list holds
        // several.
        row.IconGoods.ShowGoods(Loot.GetGoodsDropList([reward.Reward]).FirstOrDefault());
        row.TextPoint.Value = $"{reward.Point}积分";
        var reached = Own.AchievePoint >= reward.Point;
        row.BtnGet.Enable(reached);
        row.BtnGet.SetOnAduioClick(() => BtnEvt_GetAward(reward));
        row.ShowGot(IsGot(reward));
    }

    void BtnEvt_GetAward(AchieveReward reward) =>
        Loot.EnsureGetGoodsDrop(
            () => Ask<S2C_GetAchieveReward>(MessageBridge.Instance.C2S_GetAchieveReward(reward.Idx), Got),
            [reward.Reward]
        );

    void Got(S2C_GetAchieveReward got)
    {
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(got.TranslateList, "");
        // A reward without a row at the moment is passed over; its row asks IsGot when it is next
        // drawn.
        foreach (var row in mViewObj.Scroller.Items.OfType<RewardItemObj>())
            if (row.RewardId == got.rewardId)
                row.ShowGot(true);
        // This may have been the last reward to claim, so the badges on the award button and on
        // the hub's tab are both worked out again.
        BadgeTips.FreshWindow(WinName.Window_Achieve);
        BadgeTips.FreshWindow(WinName.WindowBig_Honor);
    }
}
