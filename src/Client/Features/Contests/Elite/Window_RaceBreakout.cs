/*
 * Shows the two groups of a chosen day with their next pairings or final state, the guessing
 * panel, and the replays of rounds already fought. Btn_SwitchDay sets curDayTab, on which all
 * later drawing depends, and either draws from the held groups or requests what is missing. News
 * of the race arrives in Fresh, which sets the wait for the next round and redraws. Replays take
 * their own path: Btn_Inquire opens the pages, and FreshPlayBack shows a round from the held
 * history or fetches it first.
 */
using Engine;

namespace Client;

/// <summary>The groups of six: two on each of four evenings, of whom everybody meets everybody.</summary>
public sealed class Window_RaceBreakout : RacePage
{
    public enum ChildTab
    {
        Day0,
        Day1,
        Day2,
        Day3,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnQA;
        public SceneObject PanelPrediction;
        public Text TextTitle;
        public BreakoutInfoView PanelBreakoutInfo0;
        public BreakoutInfoView PanelBreakoutInfo1;
        public PlayBacks Panel_BattlePlayBack;
        public TextButton BtnDay0;
        public TextButton BtnDay1;
        public TextButton BtnDay2;
        public TextButton BtnDay3;
        internal TextButton[] BtnTab => [BtnDay0, BtnDay1, BtnDay2, BtnDay3];
    }

    /// <summary>A group of the day.</summary>
    public sealed class BreakoutInfoView : SmallViewObj
    {
        public Text TextGroup;
        public Text TextCurTurn;
        public Text TextCD;
        public TextButton BtnInquire;
        public SceneNode root;
        public SceneObject Part_RaceBreakoutPlayer;
        public SceneObject MarkOver;
        /// <summary>
        /// The rows Fill works on, one list for each panel, so that the two groups do not share
        /// rows.
        /// </summary>
        internal readonly List<RacePlayerItem> mRacePlayerList = [];
    }

    public sealed class RacePlayerItem : Versus
    {
        public Text TextWinNum0;
        public Text TextWinNum1;
        protected override (Text, Text) Counts => (TextWinNum0, TextWinNum1);
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    PlayBacks PlayBacks => mViewObj.Panel_BattlePlayBack;
    /// <summary>
    /// Counted from 0, like BreakoutBattleDay, with which it is compared.
    /// </summary>
    int curDayTab;

    public Panel_RacePrediction PanelGuess => mViewObj.PanelPrediction.CheckAddComponent<Panel_RacePrediction>();

    static int DailyRounds => GameConstUtils.num_breakout_race_daily_battle;

    /// <summary>How many rounds of a day have been fought.</summary>
    static int RoundsOf(int day) =>
        day == Race.BreakoutBattleDay ? Race.BreakoutTodayBattleRound
        : day < Race.BreakoutBattleDay ? DailyRounds
        : 0;

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.Panel_BattlePlayBack.View.Object.SetActive(false);
        foreach (var (day, button) in v.BtnTab.Index())
            button.SetOnAduioClick(() => Btn_SwitchDay(day));
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_race_breakout"));
        v.TextTitle.Value = $"第{Race.BreakoutSessionNum}届精英突围赛";
        // Followed before the first day is shown, because the requests made by Btn_SwitchDay leave
        // the redrawing to Fresh.
        Follow(PrefsSnapShotEventType.SnapshotRace, Fresh);
        AwaitRound(Race.BreakoutRaceNextTime);
        Btn_SwitchDay(Race.BreakoutBattleDay);
    }

    // ---- a day

    void Btn_SwitchDay(int day)
    {
        curDayTab = day;
        TAppUtility.Instance.SelectTabBtn(mViewObj.BtnTab, day);
        // Each day owns two neighbouring groups: day 2 has groups 4 and 5. Only those not yet held
        // are requested, and the reply handler draws nothing itself.
        List<int> missing = [.. new[] { 2 * day, 2 * day + 1 }.Where(group => !Race.BreakoutGroupDic.ContainsKey(group))];
        // The current day is still changing, so a missing group or a finished round calls for the
        // whole race state; for other days the held groups are enough.
        if (day == Race.BreakoutBattleDay && (missing.Count > 0 || IsRoundOver))
            FreshRound();
        else if (missing.Count == 0)
            InitBreakoutInfo();
        else
            Ask<S2C_PullBreakoutSingleGroup>(MessageBridge.Instance.C2S_PullBreakoutSingleGroup(missing), _ => { });
    }

    /// <summary>Another day stays as it is; the new state is asked for with the return to this one.</summary>
    protected override void RoundOver()
    {
        if (curDayTab == Race.BreakoutBattleDay)
            FreshRound();
    }

    void FreshRound() => PullRace(RaceInfoType.RaceBreakout);

    /// <summary>Also for news that nobody has asked for.</summary>
    void Fresh()
    {
        AwaitRound(Race.BreakoutRaceNextTime);
        InitBreakoutInfo();
    }

    void InitBreakoutInfo()
    {
        // A group that is not held leaves its panel untouched until news brings it.
        foreach (var (i, panel) in new[] { mViewObj.PanelBreakoutInfo0, mViewObj.PanelBreakoutInfo1 }.Index())
            if (Race.BreakoutGroupDic.TryGetValue(2 * curDayTab + i, out var group))
                InitBreakoutGroup(panel, group, RoundsOf(curDayTab));
        PanelGuess.InitPanel(this, Panel_RacePrediction.ChildTab.Guess);
    }

    void InitBreakoutGroup(BreakoutInfoView panel, RaceBreakoutGroup group, int round)
    {
        // The count of fought rounds reaching the daily number ends the group's day; RoundsOf
        // gives past days that full number and future days 0.
        var isOver = round >= DailyRounds;
        panel.TextGroup.Value = $"第{group.GroupNum + 1}组";
        panel.MarkOver.SetActive(isOver);
        panel.TextCurTurn.Object.SetActive(!isOver);
        (panel.TextCurTurn.Value, panel.TextCD.Value) = isOver ? ("", "") : NextRound(group, round);
        // Before the first round there is nothing to replay.
        panel.BtnInquire.Enable(round > 0);
        panel.BtnInquire.SetOnAduioClick(() => Btn_Inquire(group, round));

        // Null while the group has no known winner, which keeps the mark off all its rows.
        var winner = Race.BreakoutDic.GetValueOrDefault(group.GroupNum);
        // The count of fought rounds also serves as the index of the coming one: after 2 rounds,
        // round 2 is requested, which NextRound displays as 3. Six players make three matches.
        var pairs = Enumerable.Range(0, group.PlayerList.Count / 2).Select(match => group.GetPkPlayer(round, match)).ToList();
        Fill(panel.mRacePlayerList, panel.Part_RaceBreakoutPlayer, panel.root, pairs, (row, pair) =>
        {
            // A pairing with a side missing hides its row, and the test below then skips filling
            // it.
            row.View.Object.SetActive(pair is [not null, not null]);
            // FindIndex gives 0 or 1 in the winner's own row and -1 in the others, so the mark
            // appears in that one row only.
            if (pair is [{ } one, { } other])
                row.Show(
                    one,
                    one.Point,
                    other,
                    other.Point,
                    winner == null ? -1 : Array.FindIndex(pair, p => p!.PlayerUid == winner.PlayerUid)
                );
        });
    }

    /// <summary>Which one it is, and when it is fought.</summary>
    (string Turn, string Time) NextRound(RaceBreakoutGroup group, int round)
    {
        // Both times are converted to local time before their dates are compared, so "today" is
        // the player's own day.
        var next = TUtility.ConvertToLocalDateTime(Race.BreakoutRaceNextTime);
        // The exact time is given only if the next round falls on today; otherwise the text names
        // the group's weekday and the usual starting hour.
        if (curDayTab == Race.BreakoutBattleDay && next.Date == TUtility.ConvertToLocalDateTime(Now).Date)
            return ($"下一轮次({round + 1}/{DailyRounds})", $"对决时间：{next:HH:mm}");
        const int Tuesday = 2;
        const int HoursOfDay = 24;
        // The start is shifted to the player's zone, rounded to whole hours and wrapped into the
        // day: -3 becomes 21, and 26 becomes 2. The weekday below comes from the group: group 5
        // gives 5 / 2 + 2 = 4, Thursday.
        var begins = TimeSpan.FromMilliseconds(TimeUtils.LocalWithBeiJingOffset + GameConstUtils.time_breakout_race_battle_start);
        var hour = ((int)Math.Round(begins.TotalHours) + HoursOfDay) % HoursOfDay;
        return ($"星期{TUtility.GetRankNumStrLower(group.GroupNum / 2 + Tuesday)}开启", $"对决时间：{hour}:00");
    }

    // ---- battles to watch again

    public void Btn_Inquire(RaceBreakoutGroup group, int rounds) =>
        PlayBacks.Open(this, rounds, page => $"第{page + 1}轮", () => FreshPlayBack(group, PlayBacks.Page));

    void FreshPlayBack(RaceBreakoutGroup group, int round)
    {
        // A round already held is shown without a request.
        if (ShowKnown(group, round))
            return;
        Ask<S2C_PullBreakoutHistory>(MessageBridge.Instance.C2S_PullBreakoutHistory(group.GroupNum, round), _ =>
        {
            // The page may have been turned while waiting, and then the reply must not draw over
            // the new page. On the same page ShowKnown draws the round, and the notice appears
            // only if it is still missing.
            if (PlayBacks.Page == round && !ShowKnown(group, round))
                Tell("信息拉取失败，请稍后重试");
        });
    }

    bool ShowKnown(RaceBreakoutGroup group, int round)
    {
        // False means that the history of this round is not held, and that nothing was drawn.
        if (Race.GetGroupHistory(group.GroupNum, round) is not { } matches)
            return false;
        PlayBacks.Show(matches, uid => group.GetPlayerById(uid)?.Name ?? "");
        return true;
    }
}
