/*
 * Shows the bracket of the last eight, the pair that meets in the current round or the champion,
 * and battles to watch again. Fresh draws it all from Avatar and remembers the battle time it
 * drew. Each second Step updates the countdown and calls Fresh again once Avatar holds another
 * battle time; when the time shown is overdue, it asks the server for news. Playbacks are fetched
 * separately, round by round, as their pages are opened.
 */
using Engine;

namespace Client;

/// <summary>The last eight avatars: their ways up, who meets in this round, and in the end the champion.</summary>
public sealed class Window_AvatarRaceEight : AvatarPage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public Button BtnQA;
        public TextButton BtnTab0;
        public TextButton BtnInquire;
        public SceneObject Panel_Bottom;
        public Bracket PanelVSTree;
        public VsViewObj PanelVSInfo;
        public PlayBacks Panel_BattlePlayBack;
    }

    public sealed class VsViewObj : SmallViewObj
    {
        public SceneObject VsInfo;
        public SceneObject Champion;
        public Text TextNextRoundTime;
        public Text TextSect0;
        public Text TextName0;
        public Text TextSect1;
        public Text TextName1;
        public Text TextChampionName;
    }

    const int Players = 8;
    /// <summary>
    /// These two are compared with RaceMatchGradeIndex, on the same scale as LastEight (4) and
    /// Final (6). They are not numbers of players.
    /// </summary>
    const int Quarters = 4;
    const int Halves = 5;

    /// <summary>So long after a battle's time the server has to know what came of it.</summary>
    const int Patience = 30_000;

    ViewObj mViewObj => field ??= new(mViewBase);
    PlayBacks PlayBacks => mViewObj.Panel_BattlePlayBack;

    /// <summary>The battle time on show, and the one after which the server was asked already.</summary>
    long mNextRoundTime;
    long mPulled;

    /// <summary>
    /// Once this holds no further battle is due, so Step no longer asks the server about an overdue
    /// one.
    /// </summary>
    static bool IsDecided => Avatar.EightRaceRound >= GameConstUtils.max_round_avatar_eight;

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        // Lets a reopened window ask again about a battle time it had already asked about before.
        mPulled = 0;
        v.Panel_BattlePlayBack.View.Object.SetActive(false);
        v.BtnTab0.TextBtn!.Value = AvatarAccessor.GetStageName(Avatar.RaceStage);
        v.BtnTab0.On = false;
        v.BtnExit.SetOnAduioClick(Leave);
        v.BtnInquire.SetOnAduioClick(BtnEvt_Inquire);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_avatar_race_eight"));
        v.Panel_Bottom.CheckAddComponent<Panel_AvatarBtn>().Init();
        Fresh();
    }

    void Fresh()
    {
        mNextRoundTime = Avatar.RaceMatchNextBattleTime;
        InitTree();
        FreshVsInfo();
        FreshTime();
    }

    protected override void Step()
    {
        if (!IsOpened || !Clock.EachSecond)
            return;
        FreshTime();
        // A changed time means new results, so everything is redrawn. An unchanged one is asked
        // about only when more than 30 seconds overdue: a battle due at 1,000,000 ms from
        // 1,030,001 ms on.
        if (mNextRoundTime != Avatar.RaceMatchNextBattleTime)
            Fresh();
        else if (!IsDecided && mPulled != mNextRoundTime && Now > mNextRoundTime + Patience && !Root.IsLoading)
        {
            // Noted before the pull, so that the following seconds do not send the same request
            // while the answer is on its way.
            mPulled = mNextRoundTime;
            State.Pull(PullInfoType.AvatarRaceMatch, 0); // with the next time the window draws itself anew
        }
    }

    void FreshTime() => mViewObj.PanelVSInfo.TextNextRoundTime.Value = TimeLeft(mNextRoundTime);

    // ---- the ways up

    void InitTree()
    {
        var round = Avatar.EightRaceRound;
        var players = Avatar.EightPlayerList;
        var tree = mViewObj.PanelVSTree;
        // The code below reaches for places 0 to 7 by index, so a list of any other length is
        // reported and not drawn.
        if (players.Count != Players)
        {
            Tell("对阵信息获取失败");
            return;
        }
        // Quarter n stands for the neighbouring places 2n and 2n + 1, so quarter 3 covers places 6
        // and 7.
        for (var quarter = 0; quarter < Players / 2; quarter++)
            tree.LightQuarter(quarter, HasClimbed(quarter));
        for (var half = 0; half < 2; half++)
            tree.LightHalf(half, round == 6);
        // A player who is out is never marked as climbing. In round 5 only those of places 4 to 7
        // who are still in are marked, as the first semi-final has been fought.
        foreach (var (place, player) in players.Index())
            tree.Show(place, Sect.GetSectName(player.Sect), player.Name, IsOut(place), !IsOut(place) && Climbs(place));

        // A negative score marks a player as knocked out. GetRoundPlayers relies on the same rule.
        bool IsOut(int place) => players[place].Point < 0;
        // Rounds 0 to 3 are the quarter-finals, 4 and 5 the semi-finals, 6 the final. The ways into a semi-final are lit
        // from when both are known who meet there until they have met.
        bool Climbs(int place) =>
            round switch
            {
                2 or 3 => place < Players / 2,
                4 or 6 => true,
                5 => place >= Players / 2,
                _ => false,
            };
        // Rounds 2 to 5 go by position alone. In round 6 a quarter is lit only if one of its two
        // players is still in, which leaves the ways of the two finalists.
        bool HasClimbed(int quarter) =>
            round switch
            {
                2 or 3 => quarter < 2,
                4 => true,
                5 => quarter >= 2,
                6 => !IsOut(2 * quarter) || !IsOut(2 * quarter + 1),
                _ => false,
            };
    }

    // ---- this round

    static List<BreakoutPlayer> GetRoundPlayers()
    {
        var players = Avatar.EightPlayerList;
        var round = Avatar.RaceMatchTodayBattleRound;
        var half = players.Count / 2;
        // In the quarter-finals neighbours meet, so round 2 takes places 4 and 5. In the
        // semi-finals round 0 takes those still in from the first half, any later round those from
        // the second. After that everybody still in is taken.
        return Avatar.RaceMatchGradeIndex switch
        {
            Quarters => [.. players.Skip(2 * round).Take(2)],
            Halves => [.. (round == 0 ? players.Take(half) : players.Skip(half)).Where(p => p.Point >= 0)],
            _ => [.. players.Where(p => p.Point >= 0)],
        };
    }

    void FreshVsInfo()
    {
        var v = mViewObj.PanelVSInfo;
        var players = GetRoundPlayers();
        // A grade beyond the final means the race is over, and the first player still in is shown
        // as champion.
        var isOver = Avatar.RaceMatchGradeIndex > Final;
        v.Champion.SetActive(isOver);
        v.VsInfo.SetActive(!isOver);
        if (isOver)
            v.TextChampionName.Value = players is [var champion, ..]
                ? $"{Sect.GetSectName(champion.Sect)}   {champion.Name}"
                : "冠军信息异常";
        else if (players is [var one, var other, ..])
        {
            v.TextName0.Value = one.Name;
            v.TextSect0.Value = Sect.GetSectName(one.Sect);
            v.TextName1.Value = other.Name;
            v.TextSect1.Value = Sect.GetSectName(other.Sect);
        }
        else
            Tell("对战信息获取失败");
    }

    // ---- battles to watch again

    /// <summary>Opens on the last round that has been fought.</summary>
    public void BtnEvt_Inquire() =>
        PlayBacks.Open(
            this,
            Math.Max(1, Avatar.EightRaceRound),
            page => $"第{TUtility.GetRankNumStrLower(page + 1)}轮",
            () => FreshPlayBack(PlayBacks.Page)
        );

    void FreshPlayBack(int round)
    {
        // Pages count from 0, so with EightRaceRound at 3 pages 0 to 2 have been fought and are
        // missing if the history lacks them. Page 3 is asked for only when its battle is more than
        // 30 seconds overdue; until then it is shown from what is there.
        var isMissing =
            round < Avatar.EightRaceRound ? !Avatar.BattleHistory.ContainsKey(round) : Now > Avatar.RaceMatchNextBattleTime + Patience;
        PlayBacks.Clear();
        if (!isMissing)
            Show();
        else
            State.Pull(PullInfoType.AvatarBattleHistory, round, () =>
            {
                // By the time the answer comes the window may be closed or another page open, and
                // that page must not be overwritten.
                if (!IsOpened || PlayBacks.Page != round)
                    return;
                if (Avatar.BattleHistory.ContainsKey(round))
                    Show();
                else
                    Tell("战绩获取失败，请稍后重试");
            });

        // A round without a record is shown as an empty list, as with one that is yet to be
        // fought.
        void Show() => PlayBacks.Show(Avatar.BattleHistory.TryGetValue(round, out var match) ? [match] : [], Avatar.GetEightPlayerName);
    }
}
