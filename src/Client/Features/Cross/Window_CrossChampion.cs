/*
 * Shows the next round of the champions' contest, the ranking so far and the battles already
 * fought. Init draws pairs, ranking and time from CrossChampionInfo; OpenWindow calls it, and so
 * does the reply to a pull. Step runs the countdown, and about a minute after a round's start
 * FreshTime asks the server for the result. BtnEvt_Inquire works out how many rounds can be
 * watched and opens PlayBacks, whose pages are filled by FreshPlayBack from stored history or
 * after a request.
 */
using Engine;

namespace Client;

/// <summary>The realms' champions, of whom everybody meets everybody each evening.</summary>
public sealed class Window_CrossChampion : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public Button BtnQA;
        public Text TextCurTurn;
        public Text TextBattleTime;
        public SceneObject MarkOver;
        public SceneObject Part_CrossChampionPlayer;
        public SceneObject Part_CrossChampionRank;
        public SceneObject TextNull;
        public SceneNode RootBattle;
        public SceneNode RootRank;
        public TextButton BtnInquire;
        public PlayBacks Panel_BattlePlayBack;
    }

    public sealed class VsObj : SmallViewObj
    {
        public Text TextNameL;
        public Text TextServerL;
        public Text TextNameR;
        public Text TextServerR;
    }

    public sealed class RankObj : SmallViewObj
    {
        public Text TextName;
        public Text TextRank;
        public Text TextNum;
        public Text TextServer;
        public Text TextSect;
    }

    /// <summary>A round takes about a minute.</summary>
    const int RoundTime = 60_000;
    /// <summary>
    /// The most battles looked up for one match; HistoryOf skips those that are not known.
    /// </summary>
    const int Battles = 3;

    ViewObj mViewObj => field ??= new(mViewBase);
    PlayBacks PlayBacks => mViewObj.Panel_BattlePlayBack;
    readonly List<VsObj> mVsItemList = [];
    readonly List<RankObj> mRankItemList = [];
    /// <summary>
    /// True while a pull may be sent. It goes off with the request, so the clock does not send
    /// another each second while the reply is on its way.
    /// </summary>
    bool canPullChampionInfo;

    static CrossAccessor Cross => State.CrossAccessor;
    static CrossChampionInfo Info => Cross.CrossChampionInfo;
    static int Rounds => CrossChampionInfo.GetMaxRound(Cross.ServerList);
    /// <summary>
    /// The contest ends when as many days are fought as time_cross_champion has entries.
    /// </summary>
    static bool IsOver => Info.BattleOverDayNum == GameConstUtils.time_cross_champion.Length;

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        canPullChampionInfo = true; // the last answer of a week has left it off
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_cross_champion"));
        v.BtnMask.SetOnClick(CloseWindow);
        v.BtnInquire.SetOnAduioClick(BtnEvt_Inquire);
        Init();
    }

    void Init()
    {
        mViewObj.TextCurTurn.Value = $"下一轮（{Info.TodayBattleRound + 1}/{Rounds}）";
        // Pairs turns the flat match list into server ids and cuts it in twos: 11, 12, 13, 14
        // become 11 against 12 and 13 against 14. The list must have an even length, since both
        // members are read unchecked.
        var pairs = Pairs(Info.TodayBattleRound);
        // With no pairs to show, the rows drawn before are left as they are.
        if (pairs.Length > 0)
            Fill(mVsItemList, mViewObj.Part_CrossChampionPlayer, mViewObj.RootBattle, pairs, (row, pair) =>
            {
                (row.TextNameL.Value, row.TextServerL.Value) = Told(pair[0]);
                (row.TextNameR.Value, row.TextServerR.Value) = Told(pair[1]);
            });
        InitScoreRank();
        FreshTime();
    }

    /// <summary>Ids of the servers that meet in a round.</summary>
    static int[][] Pairs(int round) => [.. CrossChampionInfo.GetMatchList(Cross.ServerList, round).Select(Cross.GetServerId).Chunk(2)];

    /// <summary>A realm without a champion is represented by somebody made of stone.</summary>
    static (string Name, string Server) Told(int server) =>
        Info.PlayerDic.TryGetValue(server, out var player)
            ? (player.PlayerName, Cross.GetServerNameByIdx(server))
            : (Table<Hero>.Get(GameConstUtils.id_cross_city_npc_monster)?.Name ?? "黑衣人", "无");

    void InitScoreRank()
    {
        // Entries with a negative server index are left out of the ranking and do not affect
        // anyone's place.
        var players = Info.PlayerDic.Values.Where(player => player.ServerIdx >= 0).OrderByDescending(player => player.Num).ToList();
        // Ranks come from the distinct scores and leave no gap: 9, 9 and 6 give places 1, 1 and 2.
        var points = players.Select(player => player.Num).Distinct().ToList(); // equal ones share a rank
        mViewObj.TextNull.SetActive(players.Count == 0);
        Fill(mRankItemList, mViewObj.Part_CrossChampionRank, mViewObj.RootRank, players, (row, player) =>
        {
            row.TextName.Value = player.PlayerName;
            row.TextNum.Value = $"{player.Num}";
            row.TextRank.Value = $"{points.IndexOf(player.Num) + 1}";
            row.TextSect.Value = Sect.GetSectName(player.SectType);
            row.TextServer.Value = Cross.GetServerNameByIdx(player.ServerIdx);
        });
    }

    // ---- the next round

    protected override void Step()
    {
        if (IsOpened && Clock.EachSecond)
            FreshTime();
    }

    void FreshTime()
    {
        var left = Info.NextBattleTime - Now;
        mViewObj.TextCurTurn.Object.SetActive(!IsOver);
        mViewObj.MarkOver.SetActive(IsOver);
        // Once the contest is over there is neither a time to show nor a result to wait for.
        if (IsOver)
            return;
        mViewObj.TextBattleTime.Value = left < 1 ? "比斗中" : TUtility.GetStringTime(left / 1000);
        // Below zero, left is the time since the round began: at -59,000 it still waits, at
        // -61,000 it asks. While the game is loading the request is put off to a later second.
        if (left >= -RoundTime || !canPullChampionInfo || Root.IsLoading)
            return;
        canPullChampionInfo = false;
        Ask<S2C_PullCrossChampionInfo>(MessageBridge.Instance.C2S_PullCrossChampionInfo(), _ =>
        {
            // Asking is allowed again only when the reply has moved the next battle into the
            // future. Otherwise it stays off until OpenWindow turns it on.
            canPullChampionInfo = !IsOver && Now < Info.NextBattleTime;
            if (IsOpened)
                Init();
        });
    }

    // ---- battles to watch again, a page for each round

    void BtnEvt_Inquire()
    {
        var day = Info.BattleOverDayNum;
        var round = Info.TodayBattleRound;
        var next = Info.NextBattleTime;
        if (day == 0 && round == 0)
            Tell("尚未有比斗记录");
        else if (round == 0 && !IsOver && Math.Abs(Now - next) < RoundTime)
            Tell("今日比斗尚未开始，请稍后查询");
        else
        {
            // The index of the last round to watch. With 7 rounds: after the contest, or before
            // the day's first battle, it is 6, the full set of the day before; with round index 3
            // waiting to start it is 2, and once that has started it is 3.
            var last =
                IsOver || round == 0 && Now < next ? Rounds - 1
                : Now < next ? Math.Max(0, round - 1)
                : round;
            // Open takes a number of pages, so the last index goes in plus one; page 0 is the
            // first round.
            PlayBacks.Open(this, last + 1, page => $"第{page + 1}轮", FreshPlayBack);
        }
    }

    void FreshPlayBack()
    {
        var round = PlayBacks.Page;
        // of a round that has just begun the one of the evening before is known
        var isNew = round == Info.TodayBattleRound && !IsOver && Info.NextBattleTime <= Now;
        // Stored history is used without asking, except for the running round, where an entry may
        // exist but belong to the day before.
        if (!isNew && Info.IsRoundHistoryExist(round))
        {
            InitHistoryList(round);
            return;
        }
        Ask<S2C_PullCrossChampionBattles>(MessageBridge.Instance.C2S_PullCrossChampionBattles(round), _ =>
        {
            // The player may have closed the playback while waiting; the reply then draws nothing
            // and gives no message.
            if (!PlayBacks.View.Object.Active)
                return;
            // A reply does not guarantee the history, so it is looked up again before drawing.
            if (Info.IsRoundHistoryExist(round))
                InitHistoryList(round);
            else
                Tell("信息拉取失败，请稍后重试");
        });
    }

    /// <summary>
    /// The place of a pair in the round is its match number in the history key, so Pairs must keep
    /// the order in which the battles were stored.
    /// </summary>
    void InitHistoryList(int round) =>
        PlayBacks.Show(Pairs(round).Select((pair, match) => HistoryOf(round, match, pair)), server => Told(server).Name, isCross: true);

    /// <summary>The battles of a match that are known. Servers stand in for the players' ids.</summary>
    static RaceBreakoutGroup.BreakoutHistory HistoryOf(int round, int match, int[] servers)
    {
        var history = new RaceBreakoutGroup.BreakoutHistory { PlayerUid0 = servers[0], PlayerUid1 = servers[1] };
        // Battles without an entry are passed over, so a match settled early or still running
        // gives a shorter list, down to an empty one.
        for (var battle = 0; battle < Battles; battle++)
            if (Info.BattleHistoryDic.TryGetValue(CrossChampionInfo.GetBattleKey(round, match, battle), out var fought))
                history.ResultList.Add(new() { BattleIdx = fought.BattleIdx, WinUid = fought.WinServer });
        return history;
    }
}
