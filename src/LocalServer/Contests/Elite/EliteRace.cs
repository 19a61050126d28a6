using RankItem = Shared.NetRankBotting.RankItem;

namespace LocalServer;

/// <summary>One edition of 精英争霸赛: arenas in each sect, then eight groups of six, then the last eight.</summary>
sealed partial class EliteRace : Race<EliteRace, EliteRace.Winner>
{
    [KeptAs("EliteRace.Editions")]
    sealed class Editions
    {
        public Dictionary<int, Selection> Kept = [];

        /// <summary>By edition, from the first one on.</summary>
        public List<Winner> Champions = [];
    }

    internal sealed class Winner : Champion
    {
        /// <summary>
        /// Who has won each group and each pairing, by the keys of guesses: those wait for who is away, while draws and
        /// battles are forgotten. Empty for editions of earlier versions.
        /// </summary>
        public Dictionary<int, Contestant> Guessed = [];
    }

    /// <summary>What is kept of a player.</summary>
    [KeptAs("EliteRace.Own")]
    sealed class Own
    {
        /// <summary>Of the contest's own day.</summary>
        public Tries Today = new();
        public Guesses Groups = new();
        public Guesses Eight = new();

        /// <summary>The client that has been sent the arenas, and so can take a change of one.</summary>
        internal Line? Sees;
    }

    sealed class Tries
    {
        public long Day;
        public int Challenges;
        public bool Rewarded;
    }

    Tries Today(Player player)
    {
        var own = player.Of<Own>();
        var today = Days.Of(Now);
        if (own.Today.Day != today)
            own.Today = new() { Day = today };
        return own.Today;
    }

    RaceStage Stage => (RaceStage)Edition.StageAt(Now);

    static EliteRace Running(Server server) => Of(server.Clock(Contest.Elite));

    static EliteRace Open(Player player)
    {
        player.NeedsLevel(GameConstUtils.module_race);
        return Running(player.Server);
    }

    /// <summary>The last edition that has come to this stage: what the stage's pages show. Null before the first.</summary>
    EliteRace? Last(RaceStage stage) =>
        Stage >= stage ? this
        : Number > 1 ? Of(Clock, Number - 1)
        : null;

    /// <summary>The last one that has a champion.</summary>
    public static EliteRace? Last(Server server) => Running(server).Last(RaceStage.EightRaceEnd);

    /// <summary>Who has won the sect's last selection, and when that was. Nobody before the first one.</summary>
    public static (Somebody? Who, long Since) FirstDisciple(Server server, SectType sect) =>
        IsSect(sect) && Running(server).Last(RaceStage.RaceSectEnd) is { } race
            ? (race.Who(race.Through[(int)sect - 1][0].Uid), race.From(RaceStage.RaceSectEnd))
            : default;

    // ---- what players are told

    [Answers]
    static S2C_PullRaceInfo Pull(Player player, C2S_PullRaceInfo request)
    {
        var race = Open(player);
        if (request.NeedSelfInfo)
            race.Tell(player);
        race.Page(player, request.Type);
        return new() { Type = request.Type };
    }

    long From(RaceStage stage) => Number < 1 ? 0 : Clock.OnWire(Edition.From((int)stage));

    /// <summary>
    /// The summary, and the pages: clients never ask again for one that they have, and whoever was away may have missed
    /// several stages.
    /// </summary>
    protected override void Tell(Player player)
    {
        var today = Today(player);
        var ranking = Number < 1 ? [] : Ranking(player.Sect);
        var summary = new S2C_SnapshotMyRace
        {
            CurStage = Stage,
            SectSessionNum = Number,
            SectRaceBattleEndTime = From(RaceStage.RaceSectEnd),
            SectRaceEndTime = From(RaceStage.RaceBreakout),
            SectChallengeNum = today.Challenges,
            SectDailyRewarded = today.Rewarded,
            SectChallengeFreshTime = NextMidnight,
            RankNum = RankOf(ranking, player),
            Point = ranking.Find(r => r.Uid == player.Uid).Points,
        };
        if (Last(RaceStage.RaceBreakout) is { } groups)
        {
            summary.BreakoutSessionNum = groups.Number;
            summary.BreakoutBattleDay = groups.GroupDay;
            summary.BreakBattleEndTime = groups.From(RaceStage.RaceBreakoutEnd);
            summary.BreakEndTime = groups.From(RaceStage.EightRace);
            var guesses = groups.GuessesOf(player, RaceStage.RaceBreakout);
            summary.BreakoutRewarded = guesses.Rewarded;
            summary.GuessInfoDic = new(guesses.Made);
        }
        if (Last(RaceStage.EightRace) is { } eight)
        {
            summary.EightRaceSession = eight.Number;
            summary.EightRaceDay = eight.EightDay;
            summary.EightRaceBattleEndTime = eight.From(RaceStage.EightRaceEnd);
            summary.EightRaceEndTime = Clock.OnWire(eight.Edition.Ends);
            summary.EightGuessInfoDic = new(eight.GuessesOf(player, RaceStage.EightRace).Made);
        }
        player.Send(summary);
        if (Stage == RaceStage.RaceSect)
            Page(player, RaceInfoType.RaceSectPos);
        if (Stage == RaceStage.RaceBreakout)
            Page(player, RaceInfoType.RaceBreakout);
        Page(player, RaceInfoType.RaceSectEndRank);
        Page(player, RaceInfoType.RaceBreakoutEndWinner);
        Page(player, RaceInfoType.EightRaceEndWinner);
    }

    /// <summary>From 0; behind all who have points for who has none, and beyond what clients count for who has no sect.</summary>
    static int RankOf(List<(int Uid, int Points)> ranking, Player player)
    {
        const int beyond = 1001;
        if (!IsSect(player.Sect))
            return beyond;
        var rank = ranking.FindIndex(r => r.Uid == player.Uid);
        return rank < 0 ? ranking.Count : rank;
    }

    /// <summary>Clients ask a minute after the time that they hold, and only once: five seconds after the battle.</summary>
    long NextRound => NextBattle - 55_000;

    void Page(Player player, RaceInfoType type)
    {
        if (Number < 1)
            return;
        var page = new S2C_SnapshotRaceInfo { Type = type };
        switch (type)
        {
            case RaceInfoType.RaceSectPos:
                TellStanding(player); // the others have gone on collecting
                var points = Ranking(player.Sect).ToDictionary(r => r.Uid, r => r.Points);
                page.RankList = [.. Holding(player.Sect).Select(uid => Entry(uid, points.GetValueOrDefault(uid)))];
                player.Of<Own>().Sees = IsSect(player.Sect) ? player.Line : null;
                break;
            case RaceInfoType.RaceSectPointRank:
                TellStanding(player);
                page.RankList = [.. Ranking(player.Sect).Take(Arenas).Select(r => Entry(r.Uid, r.Points))];
                break;
            case RaceInfoType.RaceSectEndRank:
                if (IsSect(player.Sect) && Last(RaceStage.RaceSectEnd) is { } ended)
                    page.RankList = [.. ended.Through[(int)player.Sect - 1].Select(r => ended.Entry(r.Uid, r.Points))];
                break;
            case RaceInfoType.RaceBreakout or RaceInfoType.RaceBreakoutEndWinner when Last(RaceStage.RaceBreakout) is { } groups:
                page.BreakoutRaceNextTime = NextRound;
                groups.ShowGroups(page);
                break;
            case RaceInfoType.EightRace when Last(RaceStage.EightRace) is { } eight:
                page.EightRaceNextTime = NextRound;
                eight.ShowEight(page);
                break;
            case RaceInfoType.EightRaceEndWinner when Last(RaceStage.EightRace) is { } eight:
                Page(player, RaceInfoType.EightRace); // the champion's page has neither day nor round
                page.EightRaceNextTime = NextRound;
                eight.ShowEight(page);
                page.EightRaceChampion =
                    eight.Champion is not { } champion ? new()
                    : eight.Who(champion.Uid) is { } who ? Roles.Card(Server, who)
                    : champion.Card(); // has left the world
                break;
            default:
                return;
        }
        player.Send(page);
    }

    void ShowGroups(S2C_SnapshotRaceInfo page)
    {
        page.BreakoutBattleDay = GroupDay;
        page.BreakoutTodayBattleRound = GroupRound;
        page.BreakoutList = Lists(Enumerable.Range(0, Groups));
        foreach (var (number, group) in FightGroups().Index())
        {
            if (group.Winner < 0)
                continue;
            var winner = group.Players[group.Winner];
            page.BreakoutDic[number] = Fighter(group, group.Winner);
            page.BreakoutEndList[number] = Entry(winner.Uid, group.Points[group.Winner], winner.Sect);
        }
    }

    void ShowEight(S2C_SnapshotRaceInfo page)
    {
        var finals = FightEight();
        page.EightRaceDay = EightDay;
        page.EightRaceRound = EightRound;
        page.EightPlayerList =
        [
            .. finals.Players.Select((p, i) => Named(p, new EightPlayer { Point = finals.Points[i], WinNum = finals.Wins[i] })),
        ];
    }

    [Answers]
    static S2C_PullBreakoutSingleGroup SomeGroups(Player player, C2S_PullBreakoutSingleGroup request)
    {
        var asked = request.Group.Distinct().Where(group => group < Groups);
        if (Open(player).Last(RaceStage.RaceBreakout) is { } race)
            player.Send(new S2C_SnapshotRaceInfo { Type = RaceInfoType.BreakoutSingleGroup, BreakoutList = race.Lists(asked) });
        return new();
    }

    OrderedDictionary<int, RaceBreakoutGroup> Lists(IEnumerable<int> numbers)
    {
        var groups = FightGroups();
        return new(
            numbers.Select(number =>
                KeyValuePair.Create(
                    number,
                    new RaceBreakoutGroup
                    {
                        GroupNum = number,
                        PlayerList = [.. groups[number].Players.Select((_, i) => Fighter(groups[number], i))],
                    }
                )
            )
        );
    }

    BreakoutPlayer Fighter(Group group, int place) => Named(group.Players[place], new BreakoutPlayer { Point = group.Points[place] });

    T Named<T>(Contestant who, T record)
        where T : BreakoutPlayer
    {
        record.PlayerUid = who.Uid;
        record.Sect = who.Sect;
        record.Name = NameOf(who.Uid);
        return record;
    }

    RankItem Entry(int uid, int points, SectType sect = SectType.None)
    {
        if (Who(uid) is { } who)
            return Rankings.Entry(who, points);
        return new()
        {
            playerUid = uid,
            playerName = StandIn.Name,
            heroIdx = StandIn.Idx,
            playerIcon = GameConstUtils.id_default_icon,
            num = points,
            sectType = sect,
        };
    }

    // ---- time goes on

    [Turns(Contest.Elite)]
    static void Turn(Server server)
    {
        var race = Running(server);
        var kept = server.Of<Editions>().Kept;
        foreach (var number in kept.Keys.Order().ToList())
        {
            Of(race.Clock, number).Honour(kept[number]); // also what has passed while the server was off
            if (number < race.Number - 1)
                kept.Remove(number);
        }
        if (race.Champion is { } champion && race.Now < race.Edition.From((int)RaceStage.EightRaceEnd) + Hour)
            Talk.Happened(server, Occasion.Champion, champion.Name);
        race.TellAll(GameConstUtils.module_race);
    }

    /// <summary>
    /// Fights what is due, and gives the titles of each stage once. They count from the stage, also when the server was
    /// off then, so that the last ones end where the next ones begin.
    /// </summary>
    void Honour(Selection kept)
    {
        if (Ends(RaceStage.RaceSectEnd))
            foreach (var sect in Through)
            {
                Give(sect[0].Uid, GameConstUtils.id_race_sect_first_title, RaceStage.RaceSectEnd);
                foreach (var other in sect[1..])
                    Give(other.Uid, GameConstUtils.id_race_sect_rank_title, RaceStage.RaceSectEnd);
                foreach (var (uid, _) in sect)
                    Server.Find(uid)?.JoinedRace();
            }
        if (Stage >= RaceStage.RaceBreakout)
            FightGroups();
        if (Ends(RaceStage.RaceBreakoutEnd))
            foreach (var group in FightGroups())
                Give(group.Players[group.Winner].Uid, GameConstUtils.id_race_eight_title, RaceStage.RaceBreakoutEnd);
        if (Stage >= RaceStage.EightRace)
            FightEight();
        if (Ends(RaceStage.EightRaceEnd))
        {
            Give(Champion!.Uid, GameConstUtils.id_race_champion_title, RaceStage.EightRaceEnd);
            Server.Find(Champion.Uid)?.WonRace();
        }

        bool Ends(RaceStage stage)
        {
            if (Stage < stage || kept.Honoured >= (int)stage)
                return false;
            kept.Honoured = (int)stage;
            return true;
        }
        void Give(int uid, int title, RaceStage stage) => Server.Find(uid)?.AddTitle(title, From(stage));
    }

    // ---- champions

    protected override bool IsDecided => Stage == RaceStage.EightRaceEnd;
    protected override List<Winner> Champions => Server.Of<Editions>().Champions;

    protected override Winner Crown()
    {
        var champion = FightEight().Champion!;
        var who = Entry(champion.Uid, 0, champion.Sect);
        return new()
        {
            Uid = champion.Uid,
            Name = who.playerName,
            Head = who.playerIcon,
            Hero = who.heroIdx,
            Level = who.level,
            Sect = who.sectType,
            IsVip = who.isVIP,
            Guessed = Enumerable.Range(0, Groups).Concat(pairings.Keys).ToDictionary(key => key, key => Fought(key)!),
        };
    }

    [Pulls(PullInfoType.GetEightChampionList)]
    static void TellChampions(Player player, int idx) =>
        player.Send(
            new S2C_SansphotHistoryChampion
            {
                ChampionList = [.. Running(player.Server).Decide().TakeLast(byte.MaxValue).Select(c => c.OnTheWall())],
            }
        );
}
