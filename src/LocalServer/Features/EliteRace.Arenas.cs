/*
 * Runs the selection stage, in which players take arenas of their sect from simulated people or
 * from each other and earn points while they hold them. Points are reckoned from time: Count adds
 * what an arena has paid since the entrant's mark and moves the mark on, and it runs whenever
 * standings are read and each minute for holders. What the simulated people earn is not stored
 * with the players but replayed from Holders, which settles who sits where in each block of three
 * hours. Challenge reads Holding first, which brings the sect's players up to date, and then lets
 * Take change the holder.
 */
using Client;
using SectType = Client.Sect.SectType;

namespace LocalServer;

// the selection: twenty arenas in each sect, which pay points each quarter of an hour
static partial class EliteRace
{
    /// <summary>
    /// Arena 1 pays the most and arena 20 the least; the best eight of each of the six sects go on
    /// to the groups.
    /// </summary>
    const int Arenas = 20, Through = 8, Sects = 6;
    const long Quarter = 900_000, Hour = 4 * Quarter, Block = 3 * Hour, Day = 24 * Hour, Zone = 8 * Hour;
    /// <summary>Arenas pay from 9:00 to 22:00.</summary>
    const long PayBegins = 9 * Hour;
    /// <summary>
    /// Thirteen hours from 9:00 to 22:00 with four quarters each. It has to change along with
    /// PayBegins and Quarter.
    /// </summary>
    const int PaidADay = 52;

    /// <summary>What players did in an edition.</summary>
    sealed class Selection
    {
        /// <summary>
        /// By uid, so a player has one entry in an edition, whatever the sect.
        /// </summary>
        public Dictionary<int, Entrant> Entrants = [];
        /// <summary>The last stage after which titles were given.</summary>
        public int Honoured;
    }
    /// <summary>
    /// Arena, points and mark belong together: whoever changes the arena must first have counted
    /// the points up to that time.
    /// </summary>
    sealed class Entrant
    {
        public SectType Sect;
        /// <summary>From 1 on; 0 while standing.</summary>
        public int Arena;
        /// <summary>
        /// Only what has been counted up to Until; call Count before reading it.
        /// </summary>
        public int Points;
        /// <summary>Up to this time everything has been counted.</summary>
        public long Until;
    }

    /// <summary>How often arenas have paid since the first day of all.</summary>
    static long Paid(long time) => (time + Zone) / Day * PaidADay + Math.Clamp(((time + Zone) % Day - PayBegins) / Quarter, 0, PaidADay);
    /// <summary>
    /// The difference of two running totals, so adjoining spans never pay a quarter twice. From
    /// 9:05 to 10:00 the total grows by 4, which brings 4 × 20 = 80 points in arena 1 and 4 × 1 = 4
    /// in arena 20.
    /// </summary>
    static int Pay(int arena, long from, long to) => arena == 0 ? 0 : (int)(Paid(to) - Paid(from)) * (Arenas + 1 - arena);

    // ---- the others

    static long FirstMonday(ContestClock clock) => clock.EditionOf(1).Begins - 7 * Day;

    /// <summary>Who of the others holds the arenas of each sect for these three hours.</summary>
    static int[][] Holders(ContestClock clock, int edition, long block)
    {
        // Kept for each block, because the replay of points asks for the same blocks again and
        // again. The result is indexed by sect - 1, then by arena - 1.
        var known = KnownOf(clock.Server, edition).Holders;
        if (known.TryGetValue(block, out var held)) return held;
        var own = clock.People(FirstMonday(clock) + block * Block, edition).Where(p => p.Realm == Somebody.OwnRealm).ToLookup(p => p.Sect);
        return known[block] = [.. Enumerable.Range(1, Sects).Select(sect =>
        {
            List<Person> members = [.. own[(SectType)sect].OrderBy(p => p.Level)];
            // The median level, the upper one of an even number: index 2 of five members, index 3
            // of six. It makes the level term relative to the sect, so it stays fair as people
            // grow.
            double middle = members.Count == 0 ? 0 : members[members.Count / 2].Level;
            return members.OrderByDescending(Strength).Take(Arenas).Select(p => p.Uid).ToArray();
            // Levels count little: 45 above the middle gives .35 × 1.5 = .525, and from 60 on it
            // stays at .7. The draw is keyed by edition, person and block, so arenas change hands
            // from block to block.
            double Strength(Person p) => .35 * Math.Clamp((p.Level - middle) / 30, -2, 2) + 2 * p.Care + .8 * Draw.Bell(edition, p.Id, block);
        })];
    }

    static Dictionary<int, int> PointsOfOthers(ContestClock clock, int edition, SectType sect, long until)
    {
        var begins = clock.EditionOf(edition).Begins;
        var monday = FirstMonday(clock);
        var points = new Dictionary<int, int>();
        // Blocks are numbered from the first Monday of all, not from the edition, so the loop
        // starts at the one in which the edition begins.
        for (var block = (begins - monday) / Block; monday + block * Block < until; block++)
        {
            // The first and last blocks are cut to the edition and to the time asked for;
            // otherwise they would pay for quarters outside it.
            var from = Math.Max(begins, monday + block * Block);
            var to = Math.Min(until, monday + (block + 1) * Block);
            foreach (var (arena, uid) in Holders(clock, edition, block)[(int)sect - 1].Index())
                points[uid] = points.GetValueOrDefault(uid) + Pay(arena + 1, from, to);
        }
        return points;
    }

    // ---- players

    static long SelectionNow(ContestClock clock, int edition) => Math.Min(clock.Now, clock.EditionOf(edition).From((int)RaceStage.RaceSectEnd));

    /// <summary>Adds what the arena has paid. Once a day the one whose arena it would be comes and wants it back.</summary>
    static void Count(ContestClock clock, int edition, int uid, Entrant entrant)
    {
        var until = SelectionNow(clock, edition);
        // Goes day by day from the one of the last count, so an absent player's missed days are
        // caught up in order. It stops as soon as the arena is lost.
        for (var day = Days.Midnight(entrant.Until); day < until && entrant.Arena > 0; day += Day)
        {
            // The draw depends on edition, player and day, so every call finds the same time. A
            // draw of .5 gives quarter 1 + 26 = 27 after 9:00, which is 15:45.
            var knock = day + PayBegins + (1 + (long)(Draw.Unit(edition, uid, Days.Of(day)) * PaidADay)) * Quarter;
            // Skips a visit that has been dealt with or is still to come. Moving Until to the
            // visit below is what keeps it from being fought twice.
            if (knock <= entrant.Until || knock > until) continue;
            // Paid up to the visit first, since losing the battle sets the arena to 0 and nothing
            // could be reckoned for it afterwards.
            entrant.Points += Pay(entrant.Arena, entrant.Until, knock);
            entrant.Until = knock;
            var rival = Holders(clock, edition, (knock - FirstMonday(clock)) / Block)[(int)entrant.Sect - 1].ElementAtOrDefault(entrant.Arena - 1);
            // The arena is lost only in a battle that was really fought: with no player or no
            // rival to be found, the holder stays.
            if (clock.Server.Find(uid) is { } player && clock.Who(rival, knock, edition) is { } other && !player.Challenge(other).IsWon()) entrant.Arena = 0;
        }
        entrant.Points += Pay(entrant.Arena, entrant.Until, until);
        // The mark only moves forward, so a time that was already paid is not opened again.
        entrant.Until = Math.Max(entrant.Until, until);
    }

    /// <summary>The players who have held an arena of the sect, counted up to now.</summary>
    static IEnumerable<KeyValuePair<int, Entrant>> PlayersOf(ContestClock clock, int edition, SectType sect)
    {
        // who leaves the world later keeps the place in the groups: all draws and battles stand
        var isOver = clock.Now >= clock.EditionOf(edition).From((int)RaceStage.RaceSectEnd);
        if (!clock.Server.Of<Editions>().Kept.TryGetValue(edition, out var race)) return [];
        var entrants = race.Entrants.Where(e => e.Value.Sect == sect && (isOver || clock.Server.Find(e.Key) != null)).ToList();
        // Counting changes the entrants, and may cost one the arena. The list was made beforehand,
        // so callers see points and arenas after the count.
        foreach (var (uid, entrant) in entrants) Count(clock, edition, uid, entrant);
        return entrants;
    }

    /// <summary>By points, and with equal ones players first.</summary>
    static List<(int Uid, int Points)> Ranking(ContestClock clock, int edition, SectType sect)
    {
        if (sect is < SectType.QingYun or > (SectType)Sects) return [];
        var players = PlayersOf(clock, edition, sect).Select(e => (Uid: e.Key, e.Value.Points));
        var others = PointsOfOthers(clock, edition, sect, SelectionNow(clock, edition)).Select(p => (Uid: p.Key, Points: p.Value));
        // The sort is stable and players were put in front, which is what places them first among
        // equals.
        return [.. players.Concat(others).Where(p => p.Points > 0).OrderByDescending(p => p.Points)];
    }

    /// <summary>Who holds an arena now: a player, else the one whose it is, else nobody.</summary>
    static List<int> Holding(ContestClock clock, SectType sect)
    {
        if (sect is < SectType.QingYun or > (SectType)Sects) return [];
        var edition = clock.Edition.Number;
        var now = SelectionNow(clock, edition);
        // Needs at most one player in each arena of a sect, or building the dictionary would
        // throw. Take keeps that rule by clearing the former holder.
        var players = PlayersOf(clock, edition, sect).Where(e => e.Value.Arena > 0).ToDictionary(e => e.Value.Arena, e => e.Key);
        var others = Holders(clock, edition, (now - FirstMonday(clock)) / Block)[(int)sect - 1];
        // The list has an entry for each arena. An empty one gets its negative number, such as -20
        // for the last, which cannot be mistaken for another empty one.
        return [.. Enumerable.Range(1, Arenas).Select(arena => players.TryGetValue(arena, out var uid) ? uid : arena <= others.Length ? others[arena - 1] : -arena)];
    }

    // ---- a challenge

    [Answers] static S2C_RaceEnterPVE Challenge(Player player, C2S_RaceEnterPVE request)
    {
        var clock = Open(player);
        if (player.Sect is < SectType.QingYun or > (SectType)Sects) throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        var holding = Holding(clock, player.Sect);
        var today = Today(player, clock);
        // Someone who already holds an arena may not challenge for another one. Pos counts from 0,
        // arenas from 1.
        if (clock.Stage != (int)RaceStage.RaceSect || !IsActiveHour(player.Server.Now) || holding.Contains(player.Uid) || request.Pos >= holding.Count)
            throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        // Two limits: this one is the total for a day, including bought challenges; the next is
        // how many of them are free.
        if (today.Challenges >= GameConstUtils.max_sect_race_challenge_cost_buy) throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        if (today.Challenges >= GameConstUtils.max_sect_race_challenge_num)
        {
            if (!request.UseDiamond) throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
            // With free challenges of 5 and prices of 10 and 5, the sixth costs 10, the seventh 15
            // and the eighth 20.
            var price = GameConstUtils.array_sect_race_challenge_cost is [var first, var more, ..] ? first + more * (today.Challenges - GameConstUtils.max_sect_race_challenge_num) : 0;
            player.Pay(GamePlayer.WealthType.Diamond, price);
        }
        // Counted before the battle, so a lost one uses up a challenge too.
        today.Challenges++;

        var (edition, arena) = (clock.Edition.Number, request.Pos + 1);
        var holder = clock.Who(holding[request.Pos], clock.Now, edition);
        // Nobody there counts as three battles won.
        bool[] battles = holder == null ? [true, true, true] : player.Challenge(holder);
        if (battles.IsWon()) Take(player, clock, edition, arena); else player.Changed(PlayerAttribute.RaceSectChallengeNum, today.Challenges);
        // WinLayer has one bit for each battle: won, lost, won gives 1 + 4 = 5.
        return new()
        {
            WinLayer = battles.Select((won, i) => won ? 1 << i : 0).Sum(), Enemy = holder?.Name ?? StandIn.Name, Sect = holder?.Sect ?? SectType.None,
            HeroIdx = holder?.HeroIdx ?? StandIn.Idx, HeadIcon = holder?.ShownHead ?? 0, WeaponQuality = holder?.WeaponQuality ?? 0,
        };
    }

    /// <summary>An hour that has begun counts as the next one, as clients have it.</summary>
    static bool IsActiveHour(long time)
    {
        // Adds 59 minutes before cutting to hours, so 9:00 is still hour 9 while 9:01 is already
        // hour 10. With a last hour of 22, challenges end when 22:01 begins.
        var hour = ((time + Zone) % Day + Hour - 60_000) / Hour;
        return GameConstUtils.array_sect_race_active_hour_time is not [var first, var last, ..] || hour >= first && hour <= last;
    }

    static void Take(Player player, ContestClock clock, int edition, int arena)
    {
        var (server, sect) = (player.Server, player.Sect);
        if (!server.Of<Editions>().Kept.TryGetValue(edition, out var race)) server.Of<Editions>().Kept[edition] = race = new();
        // The former holder's points were counted by Holding at the start of the challenge.
        // Clearing the arena without that would drop what it had paid since the last mark.
        foreach (var (_, other) in race.Entrants) if (other.Sect == sect && other.Arena == arena) other.Arena = 0;
        // Coming back in the same sect keeps the points. After a change of sect a new entry
        // replaces the old one and starts from 0.
        if (!race.Entrants.TryGetValue(player.Uid, out var entrant) || entrant.Sect != sect) race.Entrants[player.Uid] = entrant = new() { Sect = sect };
        (entrant.Arena, entrant.Until) = (arena, clock.Now);
        player.Changed(PlayerAttribute.RaceSectAfterWin, RankOf(clock, player), entrant.Points, Today(player, clock).Challenges);
        // Only members of the sect who are online and have this view open are told, and only of
        // the one arena that changed.
        foreach (var member in server.Online.Where(p => p.Sect == sect && p.Of<Own>().Sees == p.Line))
            member.Send(new S2C_SnapshotRaceInfo { Type = RaceInfoType.RaceSectSinglePos, ChangePos = arena - 1, RankList = [Rankings.Entry(player, entrant.Points)] });
    }

    /// <summary>Whoever holds an arena hears of the points.</summary>
    [At(Moment.Minute)] static void TellPoints(Player player)
    {
        var clock = player.Server.Clock(Contest.Elite);
        var race = player.Server.Of<Editions>().Kept.GetValueOrDefault(clock.Edition.Number);
        if (clock.Stage != (int)RaceStage.RaceSect || race?.Entrants.GetValueOrDefault(player.Uid) is not { Arena: > 0 } entrant) return;
        var before = entrant.Points;
        Count(clock, clock.Edition.Number, player.Uid, entrant);
        // Arenas pay each quarter of an hour, so most minutes change nothing and send nothing.
        if (entrant.Points != before) player.Changed(PlayerAttribute.RaceSectPoint, entrant.Points);
    }

    [Answers] static S2C_RaceSectDailyReward TakeDaily(Player player, C2S_RaceSectDailyReward request)
    {
        var clock = Open(player);
        if (player.Sect == SectType.None) throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        if (clock.Stage is not ((int)RaceStage.RaceSect or (int)RaceStage.RaceSectEnd)) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        var today = Today(player, clock);
        if (today.Rewarded) throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        // Marked before the loot is given, and kept with the day's counts, so it can be had again
        // on the next day.
        today.Rewarded = true;
        player.Changed(PlayerAttribute.GetSectDailyRewarded, 1);
        return new() { GoodsList = player.GiveLoot(Table<HeroLevelUp>.Get(player.Level)!.PVPDailyReward) };
    }
}
