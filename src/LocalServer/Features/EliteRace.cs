/*
 * Runs the contest by its clock and tells clients how it stands. Turn moves it on: it has Honour
 * fight what is due and give titles, drops old editions, and then sends each online player of
 * sufficient level a fresh summary. Between turns, Pull and SomeGroups answer clients from the
 * same sources: Tell builds the summary, and Page builds one page by type from rankings, groups or
 * finals. Every part first asks which edition it should show, because groups and finals keep
 * showing the edition before until their own stage begins. An edition number below 1 means that
 * there is nothing to show yet. Champions are recorded in a list in the order of their editions,
 * filled by ChampionOf when somebody asks.
 */
using Client;
using RankItem = Client.NetRankBotting.RankItem;
using SectType = Client.Sect.SectType;

namespace LocalServer;

/// <summary>
/// 精英争霸赛: arenas in each sect, then eight groups of six, then the last eight; an edition each fortnight.
/// Kept is what players did. Whatever the others do follows from the edition and the time.
/// </summary>
static partial class EliteRace
{
    [KeptAs("EliteRace.Editions")] sealed class Editions
    {
        /// <summary>
        /// By edition number. Turn keeps the running edition and the one before it, and removes
        /// older ones after Honour has seen them.
        /// </summary>
        public Dictionary<int, Selection> Kept = [];
        /// <summary>By edition, from the first one on.</summary>
        public List<Champion> Champions = [];
        /// <summary>
        /// Turn empties this when the time is earlier than Seen.
        /// </summary>
        internal readonly Dictionary<int, Known> Known = [];
        /// <summary>A clock that goes back makes the known things uncertain.</summary>
        internal long Seen;
    }

    /// <summary>What is kept of a player.</summary>
    [KeptAs("EliteRace.Own")] sealed class Own
    {
        /// <summary>Of the contest's own day.</summary>
        public Tries Today = new();
        /// <summary>
        /// Reach these through GroupGuesses and EightGuesses, which replace them when the edition
        /// changes and mail what is owed.
        /// </summary>
        public Guesses Groups = new(), Eight = new();
        /// <summary>The client that has been sent the arenas, and so can take a change of one.</summary>
        internal Line? Sees;
    }
    /// <summary>
    /// Counts for the one day in Day; Today puts a new one in its place on any other day.
    /// </summary>
    sealed class Tries { public long Day; public int Challenges; public bool Rewarded; }

    /// <summary>
    /// Returns the stored object, so a change made by the caller is kept. Any difference in the day
    /// starts afresh, also when the clock has gone back.
    /// </summary>
    static Tries Today(Player player, ContestClock clock)
    {
        var own = player.Of<Own>();
        return own.Today.Day == Days.Of(clock.Now) ? own.Today : own.Today = new() { Day = Days.Of(clock.Now) };
    }

    static Hero StandIn => Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero)!;

    // ---- which edition each part shows: the one before stays until the next one begins

    static int GroupsEdition(ContestClock clock) => clock.Stage >= (int)RaceStage.RaceBreakout ? clock.Edition.Number : clock.Edition.Number - 1;
    /// <summary>
    /// In edition 7 this is 6 until the last eight begin, then 7. In edition 1 it is 0 before that
    /// stage, so callers must be ready for numbers below 1. The comparison needs the values of
    /// RaceStage to rise in the order of the stages.
    /// </summary>
    static int EightEdition(ContestClock clock) => clock.Stage >= (int)RaceStage.EightRace ? clock.Edition.Number : clock.Edition.Number - 1;

    /// <summary>0 to 3, and how many rounds have been fought on it.</summary>
    static (int Day, int Rounds) GroupDay(ContestClock clock, int edition)
    {
        // Both are 0 without an edition, and EditionOf is not asked for one that does not exist.
        if (edition < 1) return default;
        // Two and a half days after the start is day 2. The clamp keeps an edition long past on
        // day 3, with all its rounds counted.
        var day = (int)Math.Clamp((clock.Now - clock.EditionOf(edition).From((int)RaceStage.RaceBreakout)) / Day, 0, 3);
        // Two groups fight on a day, and the times of the first, 2 * day, serve for both.
        return (day, Enumerable.Range(0, GroupRounds).Count(round => GroupTime(clock.EditionOf(edition), 2 * day, round) <= clock.Now));
    }

    /// <summary>0 before the first evening, 1 to 4, and 5 once there is a champion.</summary>
    static (int Day, int Rounds) EightDay(ContestClock clock, int edition)
    {
        if (edition < 1) return default;
        var when = clock.EditionOf(edition);
        if (clock.Now >= when.From((int)RaceStage.EightRaceEnd)) return (Pairings.Length, EightRounds);
        const int before = 2;   // Saturday to Monday
        // Whole days since the stage began, less the two without battles: after three and a half
        // days it is 3 - 2 = 1, the first evening's day. Anything below three days gives 0.
        var day = (int)Math.Clamp((clock.Now - when.From((int)RaceStage.EightRace)) / Day - before, 0, Pairings.Length - 1);
        // Day 0 has no battles, so EightTime is not asked about it.
        return (day, day == 0 ? 0 : Enumerable.Range(0, EightRounds).Count(battle => EightTime(when, day, battle) <= clock.Now));
    }

    /// <summary>Clients ask a minute after the time that they hold, and only once: five seconds after the battle.</summary>
    static long NextRound(ContestClock clock)
    {
        const long early = 55_000;
        // For a battle at 20:00:00 the client is told 19:59:05 and so asks at 20:00:05. After the
        // last battle the end of the edition takes its place. First relies on Battles being in
        // order of time.
        return clock.OnWire(clock.Edition.Battles.Where(b => b > clock.Now).DefaultIfEmpty(clock.Edition.Ends).First()) - early;
    }

    // ---- what players are told

    static ContestClock Open(Player player)
    {
        // The level is tested before the clock is handed out, so a handler that starts with Open
        // needs no test of its own.
        player.NeedsLevel(GameConstUtils.module_race);
        return player.Server.Clock(Contest.Elite);
    }

    /// <summary>
    /// The content goes out as snapshots before the answer, which only repeats the type. With
    /// NeedSelfInfo the page of the running stage is sent too, so the same page can go out twice.
    /// </summary>
    [Answers] static S2C_PullRaceInfo Pull(Player player, C2S_PullRaceInfo request)
    {
        var clock = Open(player);
        if (request.NeedSelfInfo) Tell(player, clock);
        Page(player, clock, request.Type);
        return new() { Type = request.Type };
    }

    /// <summary>The summary, and the page of the running stage, which clients never ask for once they have it.</summary>
    static void Tell(Player player, ContestClock clock)
    {
        // 0 stands for a time that does not exist because there is no such edition.
        long From(int edition, RaceStage stage) => edition < 1 ? 0 : clock.OnWire(clock.EditionOf(edition).From((int)stage));
        var number = clock.Edition.Number;
        var groups = GroupsEdition(clock);
        var eight = EightEdition(clock);
        var today = Today(player, clock);
        var ranking = number < 1 ? [] : Ranking(clock, number, player.Sect);
        // Asking for the guesses here has an effect: if the edition has changed, GroupGuesses and
        // EightGuesses mail the untaken rewards. As Turn calls Tell, players who are online get
        // them without opening the contest.
        player.Send(new S2C_SnapshotMyRace
        {
            CurStage = (RaceStage)clock.Stage,

            SectSessionNum = number, SectRaceBattleEndTime = From(number, RaceStage.RaceSectEnd), SectRaceEndTime = From(number, RaceStage.RaceBreakout),
            SectChallengeNum = today.Challenges, SectDailyRewarded = today.Rewarded, SectChallengeFreshTime = clock.OnWire(Days.NextMidnight(clock.Now)),
            RankNum = RankOf(ranking, player), Point = ranking.Find(r => r.Uid == player.Uid).Points,

            BreakoutSessionNum = Math.Max(0, groups), BreakoutBattleDay = GroupDay(clock, groups).Day,
            BreakBattleEndTime = From(groups, RaceStage.RaceBreakoutEnd), BreakEndTime = From(groups, RaceStage.EightRace),
            BreakoutRewarded = GroupGuesses(player, clock).Rewarded, GuessInfoDic = new(GroupGuesses(player, clock).Made),

            EightRaceSession = Math.Max(0, eight), EightRaceDay = EightDay(clock, eight).Day,
            EightRaceBattleEndTime = From(eight, RaceStage.EightRaceEnd), EightRaceEndTime = eight < 1 ? 0 : clock.OnWire(clock.EditionOf(eight).Ends),
            EightGuessInfoDic = new(EightGuesses(player, clock).Made),
        });
        // A stage with no page of its own gives None, for which Page sends nothing.
        Page(player, clock, (RaceStage)clock.Stage switch
        {
            RaceStage.RaceSect => RaceInfoType.RaceSectPos,
            RaceStage.RaceSectEnd => RaceInfoType.RaceSectEndRank,
            RaceStage.RaceBreakout => RaceInfoType.RaceBreakout,
            RaceStage.RaceBreakoutEnd => RaceInfoType.RaceBreakoutEndWinner,
            RaceStage.EightRace => RaceInfoType.EightRace,
            RaceStage.EightRaceEnd => RaceInfoType.EightRaceEndWinner,
            _ => RaceInfoType.None,
        });
    }

    /// <summary>From 0; behind all who have points for who has none.</summary>
    static int RankOf(List<(int Uid, int Points)> ranking, Player player) => ranking.FindIndex(r => r.Uid == player.Uid) is >= 0 and var rank ? rank : ranking.Count;
    /// <summary>
    /// Works out the ranking of the player's sect in the running edition first. Tell uses the other
    /// form because it needs the same list for the points.
    /// </summary>
    static int RankOf(ContestClock clock, Player player) => RankOf(Ranking(clock, clock.Edition.Number, player.Sect), player);

    /// <summary>
    /// Sends one page, or nothing at all if there is no edition yet, the type is unknown, or the
    /// groups or finals asked for do not exist.
    /// </summary>
    static void Page(Player player, ContestClock clock, RaceInfoType type)
    {
        var number = clock.Edition.Number;
        if (number < 1) return;
        var page = new S2C_SnapshotRaceInfo { Type = type };
        switch (type)
        {
            case RaceInfoType.RaceSectPos:
                // Holders of an arena need not have points; those missing from this ranking are
                // shown with 0.
                var points = Ranking(clock, number, player.Sect).ToDictionary(r => r.Uid, r => r.Points);
                page.RankList = [.. Holding(clock, player.Sect).Select(uid => Entry(clock, number, uid, points.GetValueOrDefault(uid)))];
                // Remembers the connection and not just the player: after a new login the line is
                // another one, and the arenas must be sent again before single changes make sense.
                player.Of<Own>().Sees = player.Line;
                break;
            case RaceInfoType.RaceSectPointRank:
                page.RankList = [.. Ranking(clock, number, player.Sect).Take(Arenas).Select(r => Entry(clock, number, r.Uid, r.Points))];
                break;
            case RaceInfoType.RaceSectEndRank:
                // While the arenas are still being fought for, the final ranking shown is that of
                // the edition before.
                var ended = clock.Stage >= (int)RaceStage.RaceSectEnd ? number : number - 1;
                // The sect is an index into the list, less one, so it must lie in range. A player
                // without a sect still gets the page, with no ranking filled in.
                if (ended > 0 && player.Sect is >= SectType.QingYun and <= (SectType)Sects)
                    page.RankList = [.. ThroughOf(clock, ended)[(int)player.Sect - 1].Select(r => Entry(clock, ended, r.Uid, r.Points))];
                break;
            case RaceInfoType.RaceBreakout or RaceInfoType.RaceBreakoutEndWinner when GroupsEdition(clock) is > 0 and var edition:
                ShowGroups(page, clock, edition);
                break;
            case RaceInfoType.EightRace when FinalsOf(clock, EightEdition(clock)) is { } finals:
                ShowEight(page, clock, finals);
                break;
            case RaceInfoType.EightRaceEndWinner when FinalsOf(clock, EightEdition(clock)) is { } finals:
                // Goes one level deep only, as the page asked for here does not call Page again.
                Page(player, clock, RaceInfoType.EightRace);   // the champion's page has neither day nor round
                ShowEight(page, clock, finals);
                // Champion is negative while the final is undecided; the page then carries an
                // empty card.
                var champion = finals.Champion < 0 ? null : clock.Who(finals.Players[finals.Champion].Uid, clock.Now, EightEdition(clock));
                page.EightRaceChampion = champion == null ? new() : Roles.Card(champion);
                break;
            default: return;
        }
        player.Send(page);
    }

    /// <summary>
    /// Fills the page in place and leaves the sending to Page. All groups are listed with their
    /// fighters, but only decided ones get an entry among the winners.
    /// </summary>
    static void ShowGroups(S2C_SnapshotRaceInfo page, ContestClock clock, int edition)
    {
        (page.BreakoutBattleDay, page.BreakoutTodayBattleRound) = GroupDay(clock, edition);
        page.BreakoutRaceNextTime = NextRound(clock);
        page.BreakoutList = Lists(clock, edition, Enumerable.Range(0, Groups));
        foreach (var (number, group) in GroupsOf(clock, edition).Index())
        {
            // An undecided group has a negative Winner, which would fail as an index below.
            if (group.Winner < 0) continue;
            var winner = group.Players[group.Winner];
            page.BreakoutDic[number] = Fighter(clock, edition, group, group.Winner);
            page.BreakoutEndList[number] = Entry(clock, edition, winner.Uid, group.Points[group.Winner], winner.Sect);
        }
    }

    static void ShowEight(S2C_SnapshotRaceInfo page, ContestClock clock, Finals finals)
    {
        var edition = EightEdition(clock);
        (page.EightRaceDay, page.EightRaceRound) = EightDay(clock, edition);
        page.EightRaceNextTime = NextRound(clock);
        // Players, Points and Wins run in parallel, so one index serves all three.
        page.EightPlayerList = [.. finals.Players.Select((p, i) => Named(clock, edition, p, new EightPlayer { Point = finals.Points[i], WinNum = finals.Wins[i] }))];
    }

    /// <summary>
    /// Numbers come from the client: repeated ones would make the dictionary in Lists throw, and
    /// those from Groups on would fall outside the list, so both are taken out first.
    /// </summary>
    [Answers] static S2C_PullBreakoutSingleGroup SomeGroups(Player player, C2S_PullBreakoutSingleGroup request)
    {
        var clock = Open(player);
        if (GroupsEdition(clock) is > 0 and var edition)
            player.Send(new S2C_SnapshotRaceInfo { Type = RaceInfoType.BreakoutSingleGroup, BreakoutList = Lists(clock, edition, request.Group.Distinct().Where(group => group < Groups)) });
        return new();
    }

    /// <summary>
    /// The numbers must be distinct and valid indexes into the groups. The dictionary keeps them in
    /// the order given.
    /// </summary>
    static OrderedDictionary<int, RaceBreakoutGroup> Lists(ContestClock clock, int edition, IEnumerable<int> numbers)
    {
        var groups = GroupsOf(clock, edition);
        return new(numbers.Select(number => KeyValuePair.Create(number, new RaceBreakoutGroup
            { GroupNum = number, PlayerList = [.. groups[number].Players.Select((_, i) => Fighter(clock, edition, groups[number], i))] })));
    }

    /// <summary>
    /// The place is the index into both Players and Points of the group.
    /// </summary>
    static BreakoutPlayer Fighter(ContestClock clock, int edition, Group group, int place) => Named(clock, edition, group.Players[place], new BreakoutPlayer { Point = group.Points[place] });
    static T Named<T>(ContestClock clock, int edition, Contestant who, T record) where T : BreakoutPlayer
    {
        (record.PlayerUid, record.Sect, record.Name) = (who.Uid, who.Sect, clock.Who(who.Uid, clock.Now, edition)?.Name ?? StandIn.Name);
        return record;
    }

    /// <summary>
    /// The sect passed in is used only when the clock does not know the uid; otherwise
    /// Rankings.Entry builds the entry from the person found.
    /// </summary>
    static RankItem Entry(ContestClock clock, int edition, int uid, int points, SectType sect = SectType.None) => clock.Who(uid, clock.Now, edition) is { } who ? Rankings.Entry(who, points)
        : new() { playerUid = uid, playerName = StandIn.Name, heroIdx = StandIn.Idx, playerIcon = GameConstUtils.id_default_icon, num = points, sectType = sect };

    // ---- time goes on

    [Turns(Contest.Elite)] static void Turn(Server server)
    {
        var clock = server.Clock(Contest.Elite);
        var editions = server.Of<Editions>();
        // Must come before Seen is overwritten, or a step back in time would go unnoticed.
        if (clock.Now < editions.Seen) editions.Known.Clear();
        editions.Seen = clock.Now;
        // Oldest edition first, over a copy, so that entries can be removed inside the loop.
        foreach (var (number, race) in editions.Kept.OrderBy(e => e.Key).ToList())
        {
            Honour(clock, number, race);   // also what has passed while the server was off
            // In edition 7, editions 6 and 7 stay and 5 goes, but only after Honour has given the
            // titles it still owed.
            if (number < clock.Edition.Number - 1) editions.Kept.Remove(number);
        }
        // The news is passed on only in the first hour after the final stage began, so a server
        // started later does not announce an old victory as new.
        if (clock.Edition.Number > 0 && clock.Stage == (int)RaceStage.EightRaceEnd && ChampionOf(clock, clock.Edition.Number) is { } champion && clock.Now - clock.Edition.From(clock.Stage) < Hour)
            Talk.Happened(server, Occasion.Champion, champion.Name);
        foreach (var player in server.Online.Where(p => p.Level >= GameConstUtils.module_race).ToList()) Tell(player, clock);
    }

    /// <summary>Fights what is due, and gives the titles of each stage once.</summary>
    static void Honour(ContestClock clock, int edition, Selection race)
    {
        var when = clock.EditionOf(edition);
        bool Ended(RaceStage stage) => clock.Now >= when.From((int)stage);
        // True once per stage. Honoured holds the latest stage dealt with, so the calls below must
        // follow the order of the stages: an earlier stage asked for after a later one would be
        // refused and its titles lost.
        bool Begin(RaceStage stage)
        {
            if (!Ended(stage) || race.Honoured >= (int)stage) return false;
            race.Honoured = (int)stage;
            return true;
        }
        // A uid that Find does not know gets no title, and the others still get theirs.
        void Give(int uid, int title) => clock.Server.Find(uid)?.AddTitle(title);

        if (Begin(RaceStage.RaceSectEnd))
            foreach (var sect in ThroughOf(clock, edition))
                foreach (var (rank, (uid, _)) in sect.Index()) Give(uid, rank == 0 ? GameConstUtils.id_race_sect_first_title : GameConstUtils.id_race_sect_rank_title);
        // Called for its effect, with the result dropped. It stands outside Begin and so runs on
        // every turn from this stage on, as does FinalsOf below.
        if (Ended(RaceStage.RaceBreakout)) GroupsOf(clock, edition);
        // Winner is used as an index without a test, which relies on every group being decided
        // when this stage begins.
        if (Begin(RaceStage.RaceBreakoutEnd)) foreach (var group in GroupsOf(clock, edition)) Give(group.Players[group.Winner].Uid, GameConstUtils.id_race_eight_title);
        if (Ended(RaceStage.EightRace)) FinalsOf(clock, edition);
        // Once this stage has begun, LastDecided covers the edition, so ChampionOf returns
        // somebody.
        if (Begin(RaceStage.EightRaceEnd)) Give(ChampionOf(clock, edition)!.Uid, GameConstUtils.id_race_champion_title);
    }

    // ---- champions

    /// <summary>The last edition that has one, 0 before the first final.</summary>
    static int LastDecided(ContestClock clock) => clock.Stage == (int)RaceStage.EightRaceEnd ? clock.Edition.Number : Math.Max(0, clock.Edition.Number - 1);

    /// <summary>
    /// Null for an edition without a champion yet. This is tested before the loop, so no undecided
    /// final is ever recorded.
    /// </summary>
    static Champion? ChampionOf(ContestClock clock, int edition)
    {
        var all = clock.Server.Of<Editions>().Champions;
        if (edition < 1 || edition > LastDecided(clock)) return null;
        // The place in the list is the edition number less one, so gaps must be filled in order.
        // With three recorded and edition 6 asked for, 4, 5 and 6 are worked out and all[5] is
        // returned.
        while (all.Count < edition)   // nobody may have looked for long
        {
            var number = all.Count + 1;
            var finals = FinalsOf(clock, number)!;
            // Name, level and looks are taken as of now and then stored, so the entry stays as it
            // was when first recorded.
            var champion = Entry(clock, number, finals.Players[finals.Champion].Uid, 0, finals.Players[finals.Champion].Sect);
            all.Add(new() { Uid = champion.playerUid, Name = champion.playerName, Head = champion.playerIcon, Hero = champion.heroIdx, Level = champion.level, Sect = champion.sectType, IsVip = champion.isVIP });
        }
        return all[edition - 1];
    }

    /// <summary>Who teaches the others now, and in which edition the title was won.</summary>
    public static (Champion? Who, int Edition) Champion(ContestClock clock) => (ChampionOf(clock, LastDecided(clock)), LastDecided(clock));

    /// <summary>Uids of the last eight of that edition.</summary>
    public static int[] LastEight(ContestClock clock) => [.. (FinalsOf(clock, LastDecided(clock))?.Players ?? []).Select(p => p.Uid).Where(uid => uid > 0)];

    [Pulls(PullInfoType.GetEightChampionList)] static void Champions(Player player, int idx)
    {
        var clock = player.Server.Clock(Contest.Elite);
        // Called only to fill the list up to the last decided edition before it is sent.
        ChampionOf(clock, LastDecided(clock));
        // Take leaves out champions recorded for editions that are not decided by the present
        // clock, as after a step back in time. Of the rest the newest 255 are sent, oldest first.
        player.Send(new S2C_SansphotHistoryChampion
        {
            ChampionList = [.. player.Server.Of<Editions>().Champions.Take(LastDecided(clock)).TakeLast(byte.MaxValue).Select(c => c.OnTheWall())],
        });
    }
}
