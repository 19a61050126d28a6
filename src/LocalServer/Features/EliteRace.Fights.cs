/*
 * Reckons the two knock-out stages from the clock: the best eight of each sect are drawn into
 * groups, each group's winner enters the last eight, and these meet over four days. Results are
 * not pushed on by a timer; GroupsOf and FinalsOf work out all battles due by now and keep the
 * answer in Known until another battle falls due. ThroughOf feeds GroupsOf, which feeds FinalsOf,
 * so each may only be asked once the stage before it has ended. The histories and Watch read the
 * same bouts, found by key. Players can also save spell orders, which apply in the last eight.
 */
using Client;
using BreakoutHistory = Client.RaceBreakoutGroup.BreakoutHistory;
using SectType = Client.Sect.SectType;

namespace LocalServer;

// eight groups of six, and the last eight
static partial class EliteRace
{
    /// <summary>
    /// Keys of group battles stay below EightKeys: group 7, round 4, match 2 starts at 7420. A
    /// ninth and tenth group would still fit, but an eleventh would run into the keys of the last
    /// eight.
    /// </summary>
    const int Groups = 8, GroupRounds = 5, EightRounds = 3, EightKeys = 10_000, Paired = 3;
    /// <summary>Days of the last eight: pairings on each.</summary>
    static readonly int[] Pairings = [0, 2, 2, 2, 1];

    /// <summary>
    /// An empty chair is a contestant too, with a negative uid.
    /// </summary>
    readonly record struct Contestant(int Uid, SectType Sect);
    /// <param name="Winner">its place; -1 until its last round has been fought</param>
    sealed record Group(Contestant[] Players, int[] Points, int Winner);

    /// <summary>What follows from an edition and its time, so that it is reckoned once.</summary>
    sealed class Known
    {
        public readonly Dictionary<long, int[][]> Holders = [];
        /// <summary>
        /// Has no mark of its time, unlike the two below: the first answer stays. It must not be
        /// asked for before the selection is over.
        /// </summary>
        public (int Uid, int Points)[][]? Through;
        /// <summary>
        /// Fought says for how many due battles the answer holds; when that number changes, it is
        /// reckoned anew.
        /// </summary>
        public (int Fought, Group[] All)? Groups;
        public (int Fought, Finals All)? Finals;
    }
    static Known KnownOf(Server server, int edition)
    {
        const int most = 3;
        var all = server.Of<Editions>().Known;
        if (all.TryGetValue(edition, out var known)) return known;
        // Drops the lowest edition to make room. Nothing is lost by it, since all that is held
        // here can be reckoned again.
        if (all.Count >= most) all.Remove(all.Keys.Min());
        return all[edition] = new();
    }

    /// <summary>The best eight of each sect; where there are fewer, chairs stay empty.</summary>
    static (int Uid, int Points)[][] ThroughOf(ContestClock clock, int edition) =>
        KnownOf(clock.Server, edition).Through ??= [.. Enumerable.Range(1, Sects).Select(sect =>
        {
            // Chairs get uids that differ from each other and from real ones: chair 3 of sect 2 is
            // -23. Fight looks players up by uid, so equal ones would mix up their points.
            var chairs = Enumerable.Range(1, Through).Select(chair => (-10 * sect - chair, 0));
            return Ranking(clock, edition, (SectType)sect).Concat(chairs).Take(Through).ToArray();
        })];

    // ---- groups

    /// <summary>One of each sect, drawn.</summary>
    static Group[] GroupsOf(ContestClock clock, int edition)
    {
        var when = clock.EditionOf(edition);
        var known = KnownOf(clock.Server, edition);
        var fought = when.BattlesBy(clock.Now);
        if (known.Groups is { } held && held.Fought == fought) return held.All;
        // Sorts each sect's eight by a number drawn from edition and uid. Group 0 then takes the
        // first of each sect, group 1 the second, so everyone lands in exactly one group.
        var drawn = ThroughOf(clock, edition).Select(sect => sect.OrderBy(p => Draw.Mix(edition, p.Uid)).ToArray()).ToArray();
        Group[] all = [.. Enumerable.Range(0, Groups).Select(group =>
            Fight(clock, when, group, [.. drawn.Select((sect, i) => new Contestant(sect[group].Uid, (SectType)(i + 1)))]))];
        known.Groups = (fought, all);
        return all;
    }

    /// <summary>
    /// Two groups share the same times: 0 and 1 have slots 0 to 4, 6 and 7 have slots 15 to 19.
    /// Group 5 in round 2 fights at slot 2 × 5 + 2 = 12.
    /// </summary>
    static long GroupTime(Edition when, int group, int round) => when.Battles[group / 2 * GroupRounds + round];

    /// <summary>The three matches of a round, each with its battles.</summary>
    static IEnumerable<Bout[]> Round(Edition when, int group, Contestant[] players, int round) => Enumerable.Range(0, Paired).Select(match =>
    {
        var seats = RaceBreakoutGroup.BreakoutMatchList[round];
        var one = players[seats[2 * match]].Uid;
        var other = players[seats[2 * match + 1]].Uid;
        // Digits for group, round, match and battle: 3211 is group 3, round 2, match 1, battle 1.
        // Watch takes keys apart in the same way, so both must change together.
        var key = group * 1000 + round * 100 + match * 10;
        return Enumerable.Range(0, GameConstUtils.num_race_challenge_twice_battle)
            .Select(battle => new Bout(Field.Elite, when.Number, key + battle, PVESceneType.RaceBreakout, one, other, GroupTime(when, group, round))).ToArray();
    });

    static Group Fight(ContestClock clock, Edition when, int group, Contestant[] players)
    {
        var points = new int[players.Length];
        var direct = new int[players.Length, players.Length];
        var rounds = 0;
        // Stops at the first round that is still to come, so the times of the rounds have to rise.
        for (; rounds < GroupRounds && GroupTime(when, group, rounds) <= clock.Now; rounds++)
            foreach (var bout in Round(when, group, players, rounds).SelectMany(match => match))
            {
                var one = Array.FindIndex(players, p => p.Uid == bout.One);
                var other = Array.FindIndex(players, p => p.Uid == bout.Other);
                var (winner, loser) = bout.Won(clock) ? (one, other) : (other, one);
                // Points count battles, not matches: winning both battles of a match brings two.
                points[winner]++;
                direct[winner, loser]++;
            }
        // Until the last round the points are shown but there is no winner, and FinalsOf must not
        // use the group.
        if (rounds < GroupRounds) return new(players, points, -1);
        // of equals the one who has won more against the others of them
        int[] best = [.. Enumerable.Range(0, players.Length).Where(i => points[i] == points.Max())];
        // If two lead with 7 points and one beat the other twice, that one wins by 2 to 0. If this
        // is equal too, a draw keyed by edition and uid decides, the same each time.
        return new(players, points, best.MaxBy(i => (best.Sum(other => direct[i, other]), Draw.Unit(when.Number, players[i].Uid))));
    }

    // ---- the last eight

    /// <param name="Matches">by day and pairing, with the places of both</param>
    sealed record Finals(Contestant[] Players, int[] Points, int[] Wins, Dictionary<(int Day, int Pairing), Bout[]> Matches)
    {
        /// <summary>Place of the champion, or -1.</summary>
        public int Champion => Array.IndexOf(Points, 3);
    }

    /// <summary>
    /// The first 20 slots belong to the groups, then come three for each day. Day 4, battle 2 is
    /// slot 20 + 9 + 2 = 31, the last one used.
    /// </summary>
    static long EightTime(Edition when, int day, int battle) => when.Battles[4 * GroupRounds + (day - 1) * EightRounds + battle];

    /// <summary>None before all groups have a winner.</summary>
    static Finals? FinalsOf(ContestClock clock, int edition)
    {
        if (edition < 1) return null;
        var when = clock.EditionOf(edition);
        var known = KnownOf(clock.Server, edition);
        // From here on each group has its winner. Earlier a winner could be -1, which would fail
        // as an index below.
        if (clock.Now < when.From((int)RaceStage.RaceBreakoutEnd)) return null;
        var fought = (int)Days.Of(clock.Now) * 100 + when.BattlesBy(clock.Now);   // each day counts its wins anew
        if (known.Finals is { } held && held.Fought == fought) return held.All;

        Contestant[] players = [.. GroupsOf(clock, edition).Select(group => group.Players[group.Winner])];
        // Points count pairings won over all days and lead through the bracket; wins count the
        // battles of the latest day that has begun.
        var points = new int[Groups];
        var wins = new int[Groups];
        var matches = new Dictionary<(int, int), Bout[]>();
        // A day is opened at its midnight, hours before its battles, so its pairings can already
        // be seen with no wins.
        for (var day = 1; day < Pairings.Length && Days.Midnight(EightTime(when, day, 0)) <= clock.Now; day++)
        {
            Array.Clear(wins);
            for (var pairing = 0; pairing < Pairings[day]; pairing++)
            {
                // each day's pairings lie in larger parts of the bracket
                var (part, first) = day switch { 1 => (1, 2 * pairing), 2 => (1, 4 + 2 * pairing), 3 => (2, 4 * pairing), _ => (4, 0) };
                // The one with the most points in a part is who came through it. On day 3, pairing
                // 1 sets the best of places 4 and 5 against the best of 6 and 7; on day 4 the
                // halves 0 to 3 and 4 to 7 meet.
                var one = Best(first, part);
                var other = Best(first + part, part);
                Bout[] match = [.. Enumerable.Range(0, EightRounds).Select(battle => new Bout(Field.Elite, edition, EightKeys + day * 100 + pairing * 10 + battle,
                    PVESceneType.RaceEight, players[one].Uid, players[other].Uid, EightTime(when, day, battle)))];
                matches[(day, pairing)] = match;
                foreach (var bout in match) if (bout.Time <= clock.Now) wins[bout.Won(clock, InPreparedOrder) ? one : other]++;
                // Given only when the last of three battles is due; the odd number rules out a
                // tie.
                if (match[^1].Time <= clock.Now) points[wins[one] > wins[other] ? one : other]++;
            }
        }
        known.Finals = (fought, new(players, points, wins, matches));
        return known.Finals.Value.All;

        // MaxBy takes the first of equals, so earlier days must be decided before a later day
        // asks.
        int Best(int from, int part) => Enumerable.Range(from, part).MaxBy(place => points[place]);
    }

    /// <summary>Who is watched without having been a player.</summary>
    [Meets(Field.Elite)] static Meeting? Watch(Server server, int edition, int key)
    {
        var clock = server.Clock(Contest.Elite);
        // Also keeps GroupsOf from being asked during the selection, which would fix a ThroughOf
        // that is not final.
        if (clock.Now < clock.EditionOf(edition).From((int)RaceStage.RaceBreakout)) return null;
        var (group, round) = (key / 1000, key / 100 % 10);
        var bouts = key >= EightKeys ? FinalsOf(clock, edition)?.Matches.Values.SelectMany(m => m) ?? []
            : group < Groups && round < GroupRounds ? Round(clock.EditionOf(edition), group, GroupsOf(clock, edition)[group].Players, round).SelectMany(m => m) : [];
        var bout = bouts.FirstOrDefault(b => b.Key == key);
        // A time of 0 is the default that an unknown key leaves behind. A battle still to come is
        // not told either, as it would give the result away.
        return bout.Time == 0 || bout.Time > clock.Now ? null : bout.Told(clock);
    }

    [Answers] static S2C_PullBreakoutHistory GroupHistory(Player player, C2S_PullBreakoutHistory request)
    {
        var clock = Open(player);
        var edition = GroupsEdition(clock);
        // Group and round are used as indexes below, so they are checked here.
        if (edition < 1 || request.Group >= Groups || request.Round >= GroupRounds) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        player.Send(new S2C_SnapshotRaceInfo
        {
            Type = RaceInfoType.BreakoutHistory, GroupIndex = request.Group, Round = request.Round,
            HistoryList = [.. Round(clock.EditionOf(edition), request.Group, GroupsOf(clock, edition)[request.Group].Players, request.Round).Select(match => Bout.History(clock, match))],
        });
        return new();
    }

    [Answers] static S2C_PullEightHistory EightHistory(Player player, C2S_PullEightHistory request)
    {
        var clock = Open(player);
        // Passes the same prepared orders as FinalsOf does, so the history is reckoned in the way
        // the wins were. Before the last eight are known, or for a day without pairings, the list
        // is empty.
        List<BreakoutHistory> battles = [.. (FinalsOf(clock, EightEdition(clock))?.Matches ?? []).Where(m => m.Key.Day == request.Day).Select(m => Bout.History(clock, m.Value, InPreparedOrder))];
        player.Send(new S2C_SnapshotRaceInfo { Type = RaceInfoType.EightRaceHistory, EightHistoryList = new([new(request.Day, battles)]) });
        return new();
    }

    // ---- spells that a player has prepared for the last eight

    [KeptAs("EliteRace.Spells")] sealed class Prepared { public Dictionary<PrepareSpellType, int[]> Orders = []; }

    /// <summary>The first order serves six rounds, the other one those after it.</summary>
    static Fighter InPreparedOrder(Fighter fighter)
    {
        // Only real players can have saved orders; others get the usual one.
        if (fighter.Who is not Player player) return fighter.InOrder();
        var orders = player.Of<Prepared>().Orders;
        // Keeps the first order before the second whatever the dictionary's own order. If just one
        // was saved, it is the only one passed on.
        int[][] saved = [.. new[] { PrepareSpellType.PlayerStart, PrepareSpellType.PlayerNext }.Where(orders.ContainsKey).Select(type => orders[type])];
        return saved.Length == 0 ? fighter : fighter.InOrder(player, saved);
    }

    /// <summary>
    /// Answers the client's pull, and Prepare calls it too, so the client sees the orders as they
    /// were stored.
    /// </summary>
    [Pulls(PullInfoType.PrepareSpell)] static void TellSpells(Player player, int idx) => player.Send(new S2C_SnapshotPrepareSpell { PrepareDict = new(player.Of<Prepared>().Orders) });

    [Answers] static S2C_PrepareSpell Prepare(Player player, C2S_PrepareSpell request)
    {
        if (request.PrepareType is not (PrepareSpellType.PlayerStart or PrepareSpellType.PlayerNext)) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        // Goes through Checked before it is stored, and replaces an earlier order of the same
        // type.
        player.Of<Prepared>().Orders[request.PrepareType] = player.Checked(request.SpellPos);
        TellSpells(player, 0);
        return new();
    }
}
