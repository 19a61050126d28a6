/*
 * Lists the matches fought over one city, two to a page, each with the battles of its teams.
 * OpenWindow leads to Init, which takes the matches from the accessor's history, sets up the page
 * buttons and draws the first page through BtnEvt_TurnPage. Each match on the page goes to a
 * Panel_CrossBattleReport, which writes the result for both realms and makes a playback row for
 * each battle.
 */
using Engine;

namespace Client;

/// <summary>Who has fought for a city, realm against realm and team against team; each battle can be watched.</summary>
public sealed class Window_CrossCityBattleReport : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextServers;
        public Text TextPage;
        public Button BtnPagePre;
        public Button BtnPageNext;
        public SceneObject Panel_BattleReport;
        public SceneObject TextNull;
        public SceneNode RootReport;
    }

    const int mItemNumOnePage = 2;

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<Panel_CrossBattleReport> mBattleReportList = [];
    List<CrossCityMatchItem> mBattleList = [];
    int mCityIndex;
    /// <summary>
    /// Counts from one, unlike the match and team indexes.
    /// </summary>
    int curPage = 1;
    int maxPage = 1;

    static CrossAccessor Cross => State.CrossAccessor;

    public void OpenWindow(int cityIndex)
    {
        OpenWin();
        Init(cityIndex);
    }

    void Init(int cityIndex)
    {
        var v = mViewObj;
        mCityIndex = cityIndex;
        // Without an entry for the city only a message appears, and no page is drawn. An entry
        // with an empty list is a normal case and shows the notice.
        if (!Cross.HistroyMatchList.TryGetValue(cityIndex, out var matches))
        {
            Tell("拉取当前城池对战信息失败");
            return;
        }
        mBattleList = matches;
        v.TextServers.Value =
            matches.Count == 0
                ? "暂无"
                : string.Concat(
                    matches
                        .SelectMany(match => new[] { match.Challenger, match.Defier })
                        .Distinct()
                        .Select(server => $"{Cross.GetServerNameByIdx(server)}  ")
                );
        v.TextNull.SetActive(matches.Count == 0);
        v.BtnPagePre.SetOnAduioClick(() => BtnEvt_TurnPage(-1));
        v.BtnPageNext.SetOnAduioClick(() => BtnEvt_TurnPage(1));
        curPage = 1;
        // Rounds up, so 5 matches give (5 + 1) / 2 = 3 pages. No matches still give one page,
        // which keeps the lower bound of the clamp from exceeding the upper.
        maxPage = Math.Max(1, (matches.Count + mItemNumOnePage - 1) / mItemNumOnePage);
        // A step of zero draws the current page without leaving it.
        BtnEvt_TurnPage(0);
    }

    void BtnEvt_TurnPage(int num)
    {
        // Steps beyond either end stay on the first or last page.
        curPage = Math.Clamp(curPage + num, 1, maxPage);
        Pager.Show(mViewObj.BtnPagePre, curPage > 1);
        Pager.Show(mViewObj.BtnPageNext, curPage < maxPage);
        mViewObj.TextPage.Value = $"第{TUtility.GetRankNumStrLower(curPage)}页";
        // Matches are numbered before the page is cut out, so page 2 starts with index 2 and its
        // title goes on with the third round.
        var owner = Cross.GetLastCityOwner(mCityIndex);
        Fill(
            mBattleReportList,
            mViewObj.Panel_BattleReport,
            mViewObj.RootReport,
            [.. mBattleList.Index().Skip((curPage - 1) * mItemNumOnePage).Take(mItemNumOnePage)],
            (row, match) => row.InitBattleRecord(match.Item, owner, match.Index)
        );
    }
}

/// <summary>Two realms before a city, and the battles of their teams.</summary>
public sealed class Panel_CrossBattleReport : SmallViewObj
{
    public Text TextRound;
    public Text TextServerL;
    public Text TextServerR;
    public Text TextResultL;
    public Text TextResultR;
    public SceneObject Part_CrossPlayBack;
    public SceneNode Root;
    readonly List<PlayBack> mBattles = [];

    static readonly Color Won = new(17 / 255f, 118 / 255f, 34 / 255f);
    static readonly Color Lost = new(83 / 255f, 83 / 255f, 83 / 255f);

    /// <param name="ownerServerId">who held the city before</param>
    public void InitBattleRecord(CrossCityMatchItem matchItem, int ownerServerId, int roundIndex)
    {
        var left = ServerSetting.GetServerName(matchItem.Challenger);
        var right = ServerSetting.GetServerName(matchItem.Defier);
        TextRound.Value = $"第{TUtility.GetRankNumStrLower(roundIndex + 1)}轮：";
        TextServerL.Value = left;
        TextServerR.Value = right;
        // Any winner other than the challenger counts as a win for the right side.
        var leftWon = matchItem.Winner == matchItem.Challenger;
        foreach (var (text, won) in ((Text, bool)[])[(TextResultL, leftWon), (TextResultR, !leftWon)])
            (text.Value, text.Color) = won ? ("胜", Won) : ("负", Lost);

        // The rows have to exist before they are paired with the battles, since the pairing ends
        // with the shorter list.
        TAppUtility.Instance.AddViewInstantiate(mBattles, Part_CrossPlayBack, Root, matchItem.BattleItemList.Count);
        // Result is true when the left team won. The colours are set after Show, so that they
        // replace whatever it has put there.
        foreach (var (i, (row, battle)) in mBattles.Zip(matchItem.BattleItemList).Index())
        {
            row.Show(
                Team(left, matchItem.Challenger, battle.AtkerTeam),
                Team(right, matchItem.Defier, battle.DefierTeam),
                battle.Result,
                $"第{TUtility.GetRankNumStrLower(i + 1)}场",
                battle.BattleIdx,
                isCross: true
            );
            (row.TextResultL.Color, row.TextResultR.Color) = battle.Result ? (Won, Lost) : (Lost, Won);
        }

        // Only the realm that held the city is called the defender; if neither did, both sides
        // read 进攻.
        string Team(string name, int server, int team) =>
            $"{name}{(server == ownerServerId ? "防守" : "进攻")} {TUtility.GetRankNumStrLower(team + 1)}队";
    }
}
