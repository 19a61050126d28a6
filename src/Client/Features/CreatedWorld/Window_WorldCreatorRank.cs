/*
 * Shows two rankings, one of worlds by sage power and one of companions, on tabs that load on
 * demand. Selecting a tab hides the list, asks the server if that ranking is not there yet, and
 * lets InitRank draw it once it is. The two rankings are kept until the window is opened again, so
 * going back to a tab asks nothing new. Replies may come after the player has moved on, so
 * InitRank compares its tab with mCurTab before it draws.
 */
using Engine;

namespace Client;

/// <summary>The worlds with the most sage power, and the most gifted companions.</summary>
public sealed class Window_WorldCreatorRank : WindowBase
{
    /// <summary>
    /// The values are used as positions in BtnTabList, so their order has to match that of the
    /// buttons.
    /// </summary>
    public enum ChildTab
    {
        SagePoint,
        Companion,

        // hidden tabs, for which there is no ranking
        Other0,
        Other1,
        Other2,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public TextButton BtnTab2;
        public TextButton BtnTab3;
        public TextButton BtnTab4;
        public SceneObject Part_ItemRanking;
        public SceneObject TextNull;
        public SceneNode ItemRoot;
        public Text TextTitle0;
        public Text TextTitle1;
        public RankObj MyRankItem;
    }

    public sealed class RankObj : HeadRow
    {
        public Text TextName;
        public Text TextContent0;
        public Text TextContent1;
        public Text TextRank;
        public SceneObject Mark;

        /// <summary>
        /// The rank counts from zero: 0 is shown as "1" and 9 as "10". A negative rank means a
        /// place outside the ranking and is shown as "999+".
        /// </summary>
        internal void Show(WorldCreatorRankItem item, int rank, string content)
        {
            TextName.Value = item.PlayerName;
            TextContent0.Value = content;
            TextContent1.Value = $"{item.Num}";
            TextRank.Value = rank < 0 ? "999+" : $"{rank + 1}";
            ShowHead(HeadIcon.GetHeadIcon(item.PlayerIcon, item.Sex, false), item.IsVip(Now));
            Mark.SetActive(item.PlayerUid == Player.PlayerUid);
        }
    }

    const int Shown = 10;

    ViewObj mViewObj => field ??= new(mViewBase);
    TextButton[] BtnTabList => [mViewObj.BtnTab0, mViewObj.BtnTab1, mViewObj.BtnTab2, mViewObj.BtnTab3, mViewObj.BtnTab4];
    readonly List<RankObj> mRankObjs = [];
    /// <summary>
    /// Null means not yet received, which makes the tab ask the server. An empty list means that
    /// nobody is ranked, and shows TextNull instead.
    /// </summary>
    List<WorldCreatorRankItem>? mSagePointRankItems;
    List<WorldCreatorRankItem>? mCompanionRankItems;
    int mCurTab;

    public void OpenWindow()
    {
        OpenWin();
        // Forgets the rankings of the last visit, so that each opening gets new ones.
        mSagePointRankItems = mCompanionRankItems = null;
        foreach (var (i, button) in BtnTabList.Index())
            button.SetOnAduioClick(() => BtnEvt_SelectRankTab(i));
        mViewObj.MyRankItem.View.Object.SetActive(false);
        BtnEvt_SelectRankTab(0);
    }

    void BtnEvt_SelectRankTab(int index)
    {
        mCurTab = index;
        // Hidden until InitRank has something to draw; otherwise the rows of the previous tab
        // would stand under the new one while the reply is awaited.
        mViewObj.ItemRoot.Object.SetActive(false);
        TAppUtility.Instance.SelectTabBtn(BtnTabList, index);
        switch ((ChildTab)index)
        {
            // Once the ranking is there, the when clause fails and the tab falls to the default,
            // which draws it without a request.
            case ChildTab.SagePoint when mSagePointRankItems == null:
                Ask<S2C_PullSagePointRank>(MessageBridge.Instance.C2S_PullSagePointRank(), reply =>
                {
                    mSagePointRankItems = Best(reply.RankItems);
                    // The player's own rank is stored before InitRank, which reads it from the
                    // accessor for the row of the player.
                    State.WorldCreatorAccessor.SagePointRank = reply.SelfRank;
                    State.WorldCreatorAccessor.IsPullSagePointRank = true;
                    InitRank(ChildTab.SagePoint);
                });
                break;
            case ChildTab.Companion when mCompanionRankItems == null:
                Ask<S2C_PullCompanionRank>(MessageBridge.Instance.C2S_PullCompanionRank(), reply =>
                {
                    mCompanionRankItems = Best(reply.RankItems);
                    InitRank(ChildTab.Companion);
                });
                break;
            default:
                InitRank((ChildTab)index);
                break;
        }
    }

    /// <summary>
    /// Sorts here, whatever the order of the reply, and keeps ten: of 14 entries the four lowest
    /// are dropped. Equal numbers stay in the order received.
    /// </summary>
    static List<WorldCreatorRankItem> Best(IEnumerable<WorldCreatorRankItem> items) =>
        [.. items.OrderByDescending(item => item.Num).Take(Shown)];

    void InitRank(ChildTab childTab)
    {
        var v = mViewObj;
        var isSage = childTab == ChildTab.SagePoint;
        var ranking = childTab switch
        {
            ChildTab.SagePoint => mSagePointRankItems,
            ChildTab.Companion => mCompanionRankItems,
            _ => null,
        };
        // If the sage ranking (0) arrives while the companions (1) are selected, 0 != 1 and
        // nothing is drawn. The list has been stored by then and is used when the player returns.
        // The hidden tabs have no list and stop here too, with the rows still hidden.
        var isLeft = (int)childTab != mCurTab; // while the ranking was on its way
        if (isLeft || ranking is not { } items)
            return;
        (v.TextTitle0.Value, v.TextTitle1.Value) = isSage ? ("服务器", "圣域之力") : ("道侣名称", "资质");
        Fill(mRankObjs, v.Part_ItemRanking, v.ItemRoot, [.. items.Index()], (row, entry) =>
            row.Show(entry.Item, entry.Index, isSage ? ServerSetting.GetServerName(entry.Item.ServerIdx) : entry.Item.CompanionName)
        );
        v.ItemRoot.Object.SetActive(true);
        v.TextNull.SetActive(items.Count == 0);
        v.MyRankItem.View.Object.SetActive(isSage);
        // Only the sage ranking comes with a rank of one's own. The rest of the row is put
        // together from the local player, since he may not be among the ten.
        if (isSage)
            v.MyRankItem.Show(
                new()
                {
                    PlayerName = Player.Name,
                    Sex = Player.Sex,
                    Num = Player.SagePoint,
                    PlayerIcon = Player.GetCurHeradIconIdx(),
                    ServerIdx = Player.CurServerId,
                    VipTime = Player.VipTime,
                },
                State.WorldCreatorAccessor.SagePointRank,
                ServerSetting.GetServerName(Player.CurServerId)
            );
    }
}
