/*
 * Shows a ranking of players by the points of their second lives, with the player's own row apart
 * from the list. OpenWindow opens the window and Init takes the list from the accessor, fills the
 * own row and starts the scroller. The scroller then asks FreshScrollItem for a row by index,
 * which reads the list that Init has stored, so the two must stay in step.
 */
using Engine;

namespace Client;

/// <summary>Who has earned most in second lives.</summary>
public sealed class Window_ReinRank : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTitleName;
        public Text TextTitleMyRank;
        public Text TextNull;
        public SceneObject Part_ItemRebirthRank;
        public SceneNode RootItem;
        public UIScroller Scroller;
        public RankItemObj MyRankItem;
    }

    public sealed class RankItemObj : ItemIndexObj
    {
        public Image IconHead;
        public Image IconHeadFrame;
        public Image BgHead;
        public Text TextName;
        public Text TextServer;
        public Text TextRank;
        public Text TextPoint;
        public Text TextTime;
        public SceneObject Mark;

        /// <summary>
        /// The rank counts from zero, so 0 prints "1" and 41 prints "42". A negative rank stands
        /// for a player outside the ranking and prints "999+".
        /// </summary>
        public void InitItem(ReinRankItem rankItem, int rank, bool isSelf)
        {
            TextPoint.Value = $"{rankItem.ReinPointNum}";
            TextName.Value = rankItem.PlayerName;
            TextServer.Value = ServerSetting.GetServerName(rankItem.ServerIdx);
            TextTime.Value = TUtility.GetYearDayStr(rankItem.ReinUseTime);
            TextRank.Value = rank < 0 ? "999+" : $"{rank + 1}";
            IconHead.Sprite = HeadIcon.GetHeadIcon(rankItem.PlayerIcon, rankItem.Sex, false);
            HeadRow.Frame(BgHead, IconHeadFrame, rankItem.IsVip(Now));
            Mark.SetActive(isSelf);
        }
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<ReinRankItem> mRankItems = [];

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    public void Init()
    {
        var v = mViewObj;
        var rein = State.ReinAccessor;
        // Stored before the scroller starts, because FreshScrollItem reads this field and the row
        // count is taken from it.
        mRankItems = rein.ReginRankItems;
        v.MyRankItem.InitItem(
            new()
            {
                Sex = Player.Sex,
                ReinPointNum = rein.ReinPoint + rein.ReinConsume,
                PlayerLevel = Player.Level,
                PlayerUid = Player.PlayerUid,
                PlayerIcon = Player.GetCurHeradIconIdx(),
                ServerIdx = Player.CurServerId,
                ReinUseTime = rein.GetCostTimAll(),
                VipTime = Player.VipTime,
                PlayerName = Player.Name,
            },
            rein.ReinRank,
            isSelf: false // the mark is for the list
        );
        v.TextNull.Object.SetActive(mRankItems.Count == 0);
        v.Scroller.Init(FreshScrollItem, mRankItems.Count);
        v.Scroller.ResetPostion();
    }

    /// <summary>
    /// The index serves both as the place in the list and as the zero-based rank, so the list must
    /// already be in ranking order. The player's own entry is found by uid.
    /// </summary>
    public void FreshScrollItem(int index) =>
        mViewObj
            .Scroller.TakeRow<RankItemObj>(mViewObj.RootItem, mViewObj.Part_ItemRebirthRank, index)
            .InitItem(mRankItems[index], index, mRankItems[index].PlayerUid == Player.PlayerUid);
}
