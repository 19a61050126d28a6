using BreakoutHistory = Shared.RaceBreakoutGroup.BreakoutHistory;

namespace LocalServer;

// eight groups of six, and the last eight
partial class EliteRace
{
    const int Groups = 8;
    const int GroupDays = 4;
    const int EightDays = 4;

    /// <summary>From Saturday to Monday nobody fights.</summary>
    const int QuietDays = 2;
    const int EightKeys = 10_000;

    // a day's
    static int GroupRounds => GameConstUtils.num_breakout_race_daily_battle;
    static int EightRounds => GameConstUtils.num_eight_race_daily_battle;

    internal sealed record Contestant(int Uid, SectType Sect);

    /// <param name="Winner">its place; -1 until its last round has been fought</param>
    sealed record Group(Contestant[] Players, int[] Points, int Winner);

    /// <summary>The best eight of each sect; where there are fewer, chairs stay empty.</summary>
    (int Uid, int Points)[][] Through =>
        field ??= [
            .. Enumerable
                .Range(1, Sects)
                .Select(sect =>
                {
                    // each has a uid of its own, below 0
                    var chairs = Enumerable.Range(1, Chosen).Select(chair => (-10 * sect - chair, 0));
                    return Ranking((SectType)sect).Concat(chairs).Take(Chosen).ToArray();
                }),
        ];

    // ---- groups

    int DaysSince(RaceStage stage) => (int)((Now - Edition.From((int)stage)) / Day);

    /// <summary>0 to 3; two groups fight on each.</summary>
    int GroupDay => Math.Clamp(DaysSince(RaceStage.RaceBreakout), 0, GroupDays - 1);

    /// <summary>How many rounds have been fought on this day.</summary>
    int GroupRound => Enumerable.Range(0, GroupRounds).Count(round => GroupTime(2 * GroupDay, round) <= Now);

    long GroupTime(int group, int round) => Edition.Battles[group / 2 * GroupRounds + round];

    readonly Reckoned<Group[]> groups = new();

    /// <summary>All groups, with the battles that have been fought by now.</summary>
    Group[] FightGroups() => groups.At(Edition.BattlesBy(Now), () => [.. Drawn().Select((players, group) => Fight(group, players))]);

    /// <summary>Who is in each group: one of each sect.</summary>
    IEnumerable<Contestant[]> Drawn()
    {
        int[][] sects = [.. Through.Select(sect => sect.Select(p => p.Uid).OrderBy(uid => Draw.Mix(Number, uid)).ToArray())];
        return Enumerable
            .Range(0, Groups)
            .Select(group => sects.Select((uids, sect) => new Contestant(uids[group], (SectType)(sect + 1))).ToArray());
    }

    Group Fight(int group, Contestant[] players)
    {
        var points = new int[players.Length];
        var direct = new int[players.Length, players.Length];
        var rounds = 0;
        for (; rounds < GroupRounds && GroupTime(group, rounds) <= Now; rounds++)
            foreach (var bout in Round(group, players, rounds).SelectMany(match => match))
            {
                var one = Array.FindIndex(players, p => p.Uid == bout.One);
                var other = Array.FindIndex(players, p => p.Uid == bout.Other);
                var isWon = bout.Won(Clock);
                points[isWon ? one : other]++;
                direct[isWon ? one : other, isWon ? other : one]++;
            }
        if (rounds < GroupRounds)
            return new(players, points, -1);
        // of equals the one who has won more against the others of them
        int[] best = [.. Enumerable.Range(0, players.Length).Where(i => points[i] == points.Max())];
        return new(players, points, best.MaxBy(i => (best.Sum(other => direct[i, other]), Draw.Unit(Number, players[i].Uid))));
    }

    /// <summary>The three matches of a round, each with its battles.</summary>
    IEnumerable<Bout[]> Round(int group, int round) => Round(group, FightGroups()[group].Players, round);

    IEnumerable<Bout[]> Round(int group, Contestant[] players, int round)
    {
        var times = Enumerable.Repeat(GroupTime(group, round), GameConstUtils.num_race_challenge_twice_battle);
        foreach (var (match, seats) in RaceBreakoutGroup.BreakoutMatchList[round].Chunk(2).Index())
        {
            var key = group * 1000 + round * 100 + match * 10;
            yield return Bout.Match(
                Field.Elite,
                Number,
                key,
                PVESceneType.RaceBreakout,
                players[seats[0]].Uid,
                players[seats[1]].Uid,
                times
            );
        }
    }

    // ---- the last eight

    /// <summary>
    /// Where both come from: whoever has come furthest in one part of the bracket, and in the part of the same size
    /// behind it.
    /// </summary>
    readonly record struct Pairing(int Day, int Number, int First, int Part);

    /// <summary>By the client's keys.</summary>
    static readonly OrderedDictionary<int, Pairing> pairings = new()
    {
        [10] = new(Day: 1, Number: 0, First: 0, Part: 1),
        [11] = new(1, 1, 2, 1),
        [12] = new(2, 0, 4, 1),
        [13] = new(2, 1, 6, 1),
        [20] = new(3, 0, 0, 2),
        [21] = new(3, 1, 4, 2),
        [30] = new(4, 0, 0, 4),
    };

    /// <param name="Points">matches that each has won</param>
    /// <param name="Wins">battles of this day</param>
    /// <param name="Matches">by the client's key of the pairing</param>
    sealed record Finals(Contestant[] Players, int[] Points, int[] Wins, OrderedDictionary<int, Bout[]> Matches)
    {
        public int Best(int first, int part) => Enumerable.Range(first, part).MaxBy(place => Points[place]);

        public Contestant[] Both(Pairing pairing) =>
            [Players[Best(pairing.First, pairing.Part)], Players[Best(pairing.First + pairing.Part, pairing.Part)]];

        /// <summary>Who has won three matches: of the last eight, the last four and the last two.</summary>
        public Contestant? Champion => Points.Contains(3) ? Players[Array.IndexOf(Points, 3)] : null;
    }

    /// <summary>0 before the first evening, 1 to 4, and 5 once there is a champion.</summary>
    int EightDay => IsDecided ? EightDays + 1 : Math.Clamp(DaysSince(RaceStage.EightRace) - QuietDays, 0, EightDays);

    /// <summary>How many battles of each match have been fought on this day.</summary>
    int EightRound =>
        IsDecided ? EightRounds
        : EightDay == 0 ? 0
        : Enumerable.Range(0, EightRounds).Count(battle => EightTime(EightDay, battle) <= Now);

    long EightTime(int day, int battle) => Edition.Battles[GroupDays * GroupRounds + (day - 1) * EightRounds + battle];

    readonly Reckoned<Finals> finals = new();
    public int[] LastEight => [.. FightEight().Players.Select(p => p.Uid).Where(uid => uid > 0)];

    /// <summary>With the battles that have been fought by now. Ask only once all groups have a winner.</summary>
    Finals FightEight() =>
        // midnight changes them, too: then the next pairings are known
        finals.At(Days.Of(Now) * 100 + Edition.BattlesBy(Now), FightPairings);

    Finals FightPairings()
    {
        var all = new Finals([.. FightGroups().Select(group => group.Players[group.Winner])], new int[Groups], new int[Groups], []);
        foreach (var (key, pairing) in pairings.Where(p => Days.Midnight(EightTime(p.Value.Day, 0)) <= Now))
        {
            if (pairing.Number == 0)
                Array.Clear(all.Wins); // each day counts its wins anew
            var one = all.Best(pairing.First, pairing.Part);
            var other = all.Best(pairing.First + pairing.Part, pairing.Part);
            var match = Match(pairing, all.Players[one].Uid, all.Players[other].Uid);
            all.Matches[key] = match;
            foreach (var bout in match.Where(bout => bout.Time <= Now))
                all.Wins[bout.Won(Clock, InPreparedOrder) ? one : other]++;
            if (match[^1].Time <= Now)
                all.Points[all.Wins[one] > all.Wins[other] ? one : other]++;
        }
        return all;
    }

    Bout[] Match(Pairing pairing, int one, int other)
    {
        var key = EightKeys + pairing.Day * 100 + pairing.Number * 10;
        var times = Enumerable.Range(0, EightRounds).Select(battle => EightTime(pairing.Day, battle));
        return Bout.Match(Field.Elite, Number, key, PVESceneType.RaceEight, one, other, times);
    }

    int WinnerOf(Bout[] match) => match.Count(bout => bout.Won(Clock, InPreparedOrder)) > EightRounds / 2 ? match[0].One : match[0].Other;

    /// <summary>Who is watched without having been a player.</summary>
    [Meets(Field.Elite)]
    static Meeting? Watch(Server server, int edition, int key)
    {
        var race = Of(server.Clock(Contest.Elite), edition);
        var group = key / 1000;
        var round = key / 100 % 10;
        IEnumerable<Bout[]> matches = [];
        if (race.Stage >= RaceStage.RaceBreakout && group < Groups && round < GroupRounds)
            matches = race.Round(group, round);
        if (race.Stage >= RaceStage.RaceBreakoutEnd && key >= EightKeys)
            matches = race.FightEight().Matches.Values;
        var bout = matches.SelectMany(match => match).FirstOrDefault(b => b.Key == key);
        return bout.Time == 0 || bout.Time > race.Now ? null : bout.Told(race.Clock);
    }

    [Answers]
    static S2C_PullBreakoutHistory GroupHistory(Player player, C2S_PullBreakoutHistory request)
    {
        var race = Open(player).Last(RaceStage.RaceBreakout);
        if (race == null || request.Group >= Groups || request.Round >= GroupRounds)
            throw Refusal.Wrong;
        var battles = race.Round(request.Group, request.Round).Select(match => Bout.History(race.Clock, match));
        player.Send(
            new S2C_SnapshotRaceInfo
            {
                Type = RaceInfoType.BreakoutHistory,
                GroupIndex = request.Group,
                Round = request.Round,
                HistoryList = [.. battles],
            }
        );
        return new();
    }

    [Answers]
    static S2C_PullEightHistory EightHistory(Player player, C2S_PullEightHistory request)
    {
        List<BreakoutHistory> battles = [];
        if (Open(player).Last(RaceStage.EightRace) is { } race)
            foreach (var (key, match) in race.FightEight().Matches)
                if (pairings[key].Day == request.Day)
                    battles.Add(Bout.History(race.Clock, match, InPreparedOrder));
        player.Send(new S2C_SnapshotRaceInfo { Type = RaceInfoType.EightRaceHistory, EightHistoryList = new([new(request.Day, battles)]) });
        return new();
    }

    // ---- spells that a player has prepared for the last eight

    [KeptAs("EliteRace.Spells")]
    sealed class Prepared
    {
        public Dictionary<PrepareSpellType, int[]> Orders = [];
    }

    /// <summary>The first order serves six rounds, the other one those after it.</summary>
    static Fighter InPreparedOrder(Fighter fighter)
    {
        if (fighter.Who is not Player player)
            return fighter.InOrder();
        var orders = player.Of<Prepared>().Orders;
        int[][] saved = [.. orders.OrderBy(order => order.Key).Select(order => order.Value)];
        if (saved.Length == 0)
            return fighter;
        fighter.InOrder(player, saved);
        if (!orders.ContainsKey(PrepareSpellType.PlayerStart))
            fighter.Rounds = [.. new int[saved[0].Length], .. fighter.Rounds]; // until then whichever spell comes next
        return fighter;
    }

    [Pulls(PullInfoType.PrepareSpell)]
    static void TellSpells(Player player, int idx) =>
        player.Send(new S2C_SnapshotPrepareSpell { PrepareDict = new(player.Of<Prepared>().Orders) });

    [Answers]
    static S2C_PrepareSpell Prepare(Player player, C2S_PrepareSpell request)
    {
        if (request.PrepareType is not (PrepareSpellType.PlayerStart or PrepareSpellType.PlayerNext))
            throw Refusal.Wrong;
        player.Of<Prepared>().Orders[request.PrepareType] = player.Checked(request.SpellPos);
        TellSpells(player, 0);
        return new();
    }
}
