/*
 * Lists past champions eight to a page, reading from the shared accessor and asking the server
 * only for rows not held there. Opening starts the pager, whose callback TurnPage draws what is
 * held and then requests the page if its first row is missing. The number of editions is unknown
 * until the first answer, so that answer starts the pager over with the real count.
 */
using Engine;

namespace Client;

/// <summary>The kings of earlier editions, the latest first. Pages stay once they have come.</summary>
public sealed class Window_KingRaceChampion : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_KingRaceChampionHis;
        public SceneObject TextNull;
        public SceneNode RootItem;
        public Button BtnMask;
        public Pager Pager;
    }

    public sealed class ChampionItemObj : ChampionCard
    {
        public Text TextServer;

        public void InitItem(KingRaceChampionPlayer king)
        {
            // A king of session 3 gets the title "第3届".
            Show(king.GetName(), king.SectType, $"第{king.Session}届");
            ShowHead(HeadIcon.GetHeadIcon(king.PlayerIcon, king.Sex, false), king.IsVIP);
            TextServer.Value = ServerSetting.GetServerName(king.ServerIdx);
        }
    }

    const int mMaxNumOnePage = 8;

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ChampionItemObj> mChampionItemList = [];
    static KingRaceAccessor Race => State.KingRaceAccessor;

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnMask.SetOnClick(CloseWindow);
        // Stays hidden until an answer has come, so an empty list that is still loading does not
        // read as "no champions".
        mViewObj.TextNull.SetActive(false);
        Begin();
    }

    void Begin() => mViewObj.Pager.Begin(Race.RaceChampionCount, mMaxNumOnePage, TurnPage);

    /// <summary>Never asked while a page is out: it would come twice.</summary>
    void TurnPage()
    {
        var first = mMaxNumOnePage * mViewObj.Pager.Page;
        var all = Race.RaceChampionCount;
        var isFirstAsked = all < 1; // the answer says how many there are
        Fresh();
        // Only the page's first row is tested: with 8 rows held, page 0 (first = 0) is served from
        // them, while page 1 (first = 8) is requested.
        if (first < Race.RaceChampionList.Count || Root.IsLoading)
            return;
        Ask<S2C_PullKingRaceDoubleChampion>(
            MessageBridge.Instance.C2S_PullKingRaceDoubleChampion(
                isFirstAsked ? -1 : Math.Max(0, all - first), // how many editions there were up to the page's first
                mMaxNumOnePage,
                isFirstAsked
            ),
            _ =>
            {
                // The answer may come after the window was closed, and then no row is touched.
                if (!IsOpened)
                    return;
                // The pager was begun with a count of 0, so it has to begin again before it can
                // offer further pages.
                if (isFirstAsked && Race.RaceChampionCount > 0)
                    Begin();
                else
                    Fresh();
                mViewObj.TextNull.SetActive(Race.RaceChampionList.Count == 0);
            }
        );
    }

    void Fresh() =>
        Fill(
            mChampionItemList,
            mViewObj.Part_KingRaceChampionHis,
            mViewObj.RootItem,
            Race.GetKnockoutChampionList(mMaxNumOnePage * mViewObj.Pager.Page, mMaxNumOnePage),
            (row, king) => row.InitItem(king)
        );
}
