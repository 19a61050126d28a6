/*
 * Shows the bracket of the last eight, today's pairings or the final champion, the guessing panel
 * and the replays of each day. OpenWindow wires the buttons and, if players are held, follows the
 * race news; Fresh then redraws everything from State on each piece of news. The day, the stage
 * and IsTodayOver together decide what is lit, who is out and which panel is visible. Replays go
 * through FreshPlayBack, which requests a day only if its held battles are incomplete.
 */
using Engine;

namespace Client;

/// <summary>The last eight: the way of each up to the title, who meets today, and in the end the champion.</summary>
public sealed class Window_RaceEight : RacePage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject PanelGuessEight;
        public SceneObject PanelVSInfo;
        public PlayBacks Panel_BattlePlayBack;
        public Bracket PanelVSTree;
        public BattleItemObj BattleItem0;
        public BattleItemObj BattleItem1;
        public ChampionViewObj Champion;
        public Text TextTitle;
        public Text TextRound;
        public Text TextTime;
        public Text MarkOver;
        public Button BtnInquire;
        public Button BtnSetSkill;
        public Button BtnQA;
    }

    public sealed class BattleItemObj : Versus
    {
        public Text TextPoint0;
        public Text TextPoint1;
        protected override (Text, Text) Counts => (TextPoint0, TextPoint1);
    }

    public sealed class ChampionViewObj : SmallViewObj
    {
        public Text TextTitle;
        public Text TextState;
        public Text TextAge;
        public Text TextSect;
        public Text TextName;
        public Text TextGod;
        public RawImage IconHead;
    }

    const int LastDay = 4;
    const int Players = 8;

    ViewObj mViewObj => field ??= new(mViewBase);
    PlayBacks PlayBacks => mViewObj.Panel_BattlePlayBack;
    BattleItemObj[] mBattleItems => [mViewObj.BattleItem0, mViewObj.BattleItem1];

    /// <summary>
    /// Adds the component to the panel if it is not there yet, so Window_RaceGuess can reach it
    /// through this property too.
    /// </summary>
    public Panel_GuessEight mPrediction => mViewObj.PanelGuessEight.CheckAddComponent<Panel_GuessEight>();

    static int DailyRounds => GameConstUtils.num_eight_race_daily_battle;
    static EightRaceState Stage => RaceAccessor.GetEightState(Race.EightRaceDay);
    static bool IsIn => Race.GetEightPlayer(Player.PlayerUid) != null;

    /// <summary>Every day after the final counts as fought.</summary>
    static bool IsTodayOver => Stage == EightRaceState.FinalEnd || RaceAccessor.IsEightTodayBattleEnd(Race.EightTodayBattleRound);

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.Panel_BattlePlayBack.View.Object.SetActive(false);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_race_eight"));
        v.BtnInquire.SetOnAduioClick(Btn_Inquire);
        v.BtnSetSkill.SetOnAduioClick(() => Root.Open<Window_PrepareSpell>()?.OpenWindow());
        v.TextTitle.Value = $"第{Race.EightRaceSession}届精英争霸赛";
        // Without players there is nothing to draw, so the window stops here and neither follows
        // news nor waits for a round.
        if (Race.EightPlayerList.Count == 0)
        {
            Tell("争霸信息获取失败，请稍后重试");
            return;
        }
        Follow(PrefsSnapShotEventType.SnapshotRace, Fresh);
        Fresh();
        v.BtnSetSkill.Object.SetActive(IsIn); // also when the day's battles are over; the next news hides it again
    }

    protected override void RoundOver() => PullRace(RaceInfoType.EightRace);

    /// <summary>Also for news that nobody has asked for.</summary>
    void Fresh()
    {
        // Set again with each piece of news, since the time of the next round moves on.
        AwaitRound(Race.EightRaceNextTime);
        var v = mViewObj;
        // After the final the champion takes the place of the pairings; the two panels are never
        // visible together.
        var isEnd = Stage == EightRaceState.FinalEnd;
        v.PanelVSInfo.SetActive(!isEnd);
        v.Champion.View.Object.SetActive(isEnd);
        v.BtnSetSkill.Object.SetActive(IsIn && !IsTodayOver);
        InitVSTree();
        if (!isEnd)
            InitVSInfo();
        else if (Race.EightRaceChampion is { } champion)
            InitChampionInfo(champion);
        mPrediction.InitPanel(this);
    }

    // ---- the ways up: day 1 belongs to the first half, 2 to the second, 3 to the semi-finals, 4 to the final

    /// <summary>The pairings that a player must have won by now to be still in.</summary>
    static int GetBreakoutPoint(int day, int place, bool isOver)
    {
        // Places 0 to 3 fight on day 1, and places 4 to 7 on day 2. During day 2 the first half
        // therefore needs 1 point already, while the second needs 0 until the day is over. Day 3
        // raises the need from 1 to 2 for all, and the final from 2 to 3.
        var firstHalf = place < Players / 2;
        return day switch
        {
            <= 0 => 0,
            1 => firstHalf && isOver ? 1 : 0,
            2 => firstHalf || isOver ? 1 : 0,
            3 => isOver ? 2 : 1,
            _ => isOver ? 3 : 2,
        };
    }

    void InitVSTree()
    {
        var day = Race.EightRaceDay;
        var isOver = IsTodayOver;
        var tree = mViewObj.PanelVSTree;
        // Filled completely by the loop over the players before HasClimbed reads it in pairs;
        // places without a player stay false.
        var isIn = new bool[Players];
        foreach (var (place, player) in Race.EightPlayerList.Take(Players).Index())
        {
            // Points are compared with what the day demands, so a loser drops out only once his
            // day is over: a semi-finalist with 1 point is in during day 3 and out after it.
            isIn[place] = player.Point >= GetBreakoutPoint(day, place, isOver);
            tree.Show(place, Sect.GetSectName(player.Sect), player.Name, !isIn[place], isIn[place] && Climbs(place));
        }
        // Quarter q joins places 2q and 2q + 1, so quarter 3 stands for places 6 and 7.
        for (var quarter = 0; quarter < Players / 2; quarter++)
            tree.LightQuarter(quarter, HasClimbed(quarter));
        // Both halves are lit from the end of day 3 until the final is over, and go dark with it.
        for (var half = 0; half < 2; half++)
            tree.LightHalf(half, day == 3 && isOver || day >= LastDay && !isOver);

        // lit is who goes on from there
        bool Climbs(int place) =>
            day switch
            {
                <= 0 => false,
                1 => place < Players / 2,
                < LastDay => true,
                _ => !isOver,
            };
        // Quarters 0 and 1 are settled when day 1 ends, quarters 2 and 3 when day 2 ends. From the
        // end of day 3 a quarter stays lit only if one of its two players is still in, and after
        // the final none does.
        bool HasClimbed(int quarter) =>
            day switch
            {
                <= 0 => false,
                1 => quarter < 2 && isOver,
                2 => quarter < 2 || isOver,
                3 when !isOver => true,
                _ => (day < LastDay || !isOver) && (isIn[2 * quarter] || isIn[2 * quarter + 1]),
            };
    }

    // ---- today's pairings

    void InitVSInfo()
    {
        var v = mViewObj;
        var day = Race.EightRaceDay;
        var isOver = IsTodayOver;
        v.TextRound.Object.SetActive(!isOver);
        v.MarkOver.Object.SetActive(isOver);
        v.TextRound.Value = RaceAccessor.GetEightStateStr(day);
        // Day 1 is a Tuesday, hence the + 1; day 0, before the start, is treated as day 1.
        v.TextTime.Value = isOver
            ? ""
            : $"星期{TUtility.GetRankNumStrLower(Math.Max(1, day) + 1)} {TUtility.ConvertToLocalDateTime(Race.EightRaceNextTime):HH:mm}";
        // The first round of eight is spread over two days with two pairings each: day 1 shows
        // pairings 0 and 1, day 2 shows 2 and 3. Later stages count from 0 again.
        var first = Stage == EightRaceState.Eight ? 2 * (Math.Max(1, day) - 1) : 0;
        foreach (var (i, item) in mBattleItems.Index())
        {
            // The final has a single pairing; the empty list hides the second item.
            var pair = i == 0 || Stage != EightRaceState.Final ? Race.GetPKPlayer(Stage, first + i) : [];
            item.View.Object.SetActive(pair is [not null, not null]);
            if (pair is not [{ } one, { } other])
                continue;
            var ahead = one.WinNum > other.WinNum ? 0 : 1;
            // The leader is marked only once the day is over; until then -1 keeps the mark hidden.
            item.Show(one, one.WinNum, other, other.WinNum, winner: isOver ? ahead : -1);
        }
    }

    void InitChampionInfo(NetRankBotting.OtherRoleInfo role)
    {
        var v = mViewObj.Champion;
        v.TextTitle.Value = $"第{Race.EightRaceSession}届至尊强者";
        v.TextName.Value = role.Name;
        v.TextGod.Value = God.GetGodhoodName(role.Godhood);
        v.TextSect.Value = role.Sect == Sect.SectType.None ? "无" : Sect.GetSectName(role.Sect);
        v.IconHead.Sprite = HeadIcon.GetHeadIcon(role.IconHead, role.Sex, true);
        v.TextAge.Value = $"{role.Age}岁";
        v.TextState.Value = CampLevel.GetShownState(role.CurCampPrestige, role.Level);
    }

    // ---- battles to watch again

    public void Btn_Inquire() =>
        PlayBacks.Open(this, Math.Clamp(Race.EightRaceDay, 1, LastDay), page => $"第{page + 1}天", () => FreshPlayBack(PlayBacks.Page + 1));

    /// <summary>
    /// Days count from 1 and pages from 0, so page 0 is day 1.
    /// </summary>
    void FreshPlayBack(int day)
    {
        // Battles of the page shown before must not stay visible while the request runs.
        PlayBacks.Clear();
        if (IsWhole(day))
            Show();
        else
            Ask<S2C_PullEightHistory>(MessageBridge.Instance.C2S_PullEightHistory(day), _ =>
            {
                // A reply for a day that has been left in the meantime is not drawn.
                if (PlayBacks.Page + 1 == day)
                    Show();
            });

        void Show() => PlayBacks.Show(Race.EightHistoryDic.GetValueOrDefault(day) ?? [], uid => Race.GetEightPlayer(uid)?.Name ?? "");
    }

    /// <summary>Whether all battles that have been fought on a day are known.</summary>
    static bool IsWhole(int day)
    {
        // Past days must hold all their rounds, the current one only those fought so far. With 3
        // rounds fought on day 2, 3 * 2 = 6 results are needed; in the final, with its one match,
        // 3. Held history of a running day thus falls short after each new round and is fetched
        // again.
        var rounds = day < Race.EightRaceDay ? DailyRounds : Race.EightTodayBattleRound;
        var matches = day == LastDay ? 1 : 2;
        return Race.EightHistoryDic.TryGetValue(day, out var known) && known.Sum(match => match.ResultList.Count) >= rounds * matches;
    }
}
