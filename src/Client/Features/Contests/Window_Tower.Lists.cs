/*
 * Fills the tower's reward and ranking tabs. Both keep their data in a list field and give the
 * scroller a method that draws one row by index, so the list must be set before Init. Rewards come
 * from the local tables and are measured against Cleared, while the ranking is pulled from the
 * server and drawn in Answered. A tap on a ranked player opens a small panel that leads to that
 * player's details.
 */
using Engine;
using RankItem = Shared.NetRankBotting.RankItem;

namespace Client;

// the pages with something between them, and the players who have got furthest
public sealed partial class Window_Tower
{
    public sealed class TaskItemObj : ItemIndexObj
    {
        public Image Bg;
        public Image Ribbon;
        public Text TextName;
        public Text TextReward;
        public Image IconGoods;
        public SceneObject GetMaskRoot;
    }

    List<Tower> mTowerList = [];
    RankItem[] mRankList = [];

    /// <summary>Those still to win come first, the nearest on top.</summary>
    void FreshRewards()
    {
        // False sorts before true, so floors not yet won lead. With 12 cleared, floors 5, 10, 15
        // and 20 appear as 15, 20, 5, 10.
        mTowerList =
        [
            .. Tower.TowerFetcher.GetSpeRewardTowersNoCopy().OrderBy(floor => floor.Order <= Cleared).ThenBy(floor => floor.Order),
        ];
        mViewObj.RewardScroller.Init(FreshReward, mTowerList.Count);
        mViewObj.RewardScroller.ResetPostion();
    }

    void FreshReward(int index)
    {
        var floor = mTowerList[index];
        var row = mViewObj.RewardScroller.TakeRow<TaskItemObj>(mViewObj.RewardItemRoot, mViewObj.Part_TowerRewardItem, index);
        var isWon = floor.Order <= Cleared;
        // Relies on the sorting: only the first row can be the next reward, and if that one is won
        // already, so are the others and none is marked.
        var isNext = index == 0 && floor.Order > Cleared;
        row.TextName.Value = floor.Name;
        row.Bg.Sprite = isNext ? "row-on" : "row";
        row.Ribbon.Tint = Style.Current.Color(
            isWon ? "mist"
            : isNext ? "cinnabar"
            : "ink-mid"
        );
        row.TextReward.Color = Style.Current.Color(isWon ? "ink-soft" : "gold");
        row.GetMaskRoot.SetActive(isWon);
        var loot = Table<Loot>.Get(floor.SpeReward);
        // A missing or empty loot row is only logged; the row is still drawn, with an empty reward
        // text.
        if (loot is not { LootsMisc.Length: > 0 })
            TDebug.LogErrorFormat("爬塔特殊奖励错误，id:{0}", floor.Idx);
        var goods = loot?.GetLootDrops().FirstOrDefault();
        row.IconGoods.ShowGoods(goods);
        row.TextReward.Value = goods?.GetString() ?? "";
    }

    // ---- ranking

    void PullRank()
    {
        // Hidden until the reply is there, so that an empty ranking is not announced too early.
        mViewObj.TextNoRank.Object.SetActive(false);
        mViewObj.BtnMask.SetOnClick(() => mViewObj.PanelBtn.SetActive(false));
        Ask<S2C_PullRank>(MessageBridge.Instance.C2S_PullRank((int)RankType.Tower), Answered);
    }

    void Answered(S2C_PullRank reply)
    {
        mRankList = reply.RankList;
        mViewObj.TextNoRank.Object.SetActive(mRankList.Length == 0);
        mViewObj.RankScroller.Init(FreshRank, mRankList.Length);
    }

    void FreshRank(int index)
    {
        var item = mRankList[index];
        var row = mViewObj.RankScroller.TakeRow<LadderRow>(mViewObj.RankItemRoot, mViewObj.Part_TowerItemRanking, index);
        row.Show(index, item, item.CampPrestigeId, () => BtnEvt_OpenPanelBtn(row, item.playerUid));
    }

    void BtnEvt_OpenPanelBtn(LadderRow row, int playerId)
    {
        var v = mViewObj;
        v.PanelBtn.SetActive(true);
        // The button's parent is moved, which brings the little panel to the name that was tapped.
        v.BtnRoleInfo.Object.Parent!.Node.WorldPosition = row.TextName.Node.WorldPosition;
        v.BtnRoleInfo.SetOnAduioClick(() => BtnEvt_PullOtherRoleInfo(playerId));
    }

    void BtnEvt_PullOtherRoleInfo(int playerId)
    {
        mViewObj.PanelBtn.SetActive(false);
        Window_OtherRoleInfo.Pull(this, playerId, [WinName.Window_Tower], activeLobbyDownWhenClose: true);
    }
}
