namespace LocalServer;

// the selection: twenty arenas in each sect, which pay points each quarter of an hour
partial class EliteRace
{
    const int Arenas = 20;
    const int Chosen = 8;
    const int Sects = 6;
    const long Quarter = Hour / 4;
    const long Hour = Days.Hour;
    const long Block = 3 * Hour;
    const long Day = Days.Day;
    const long Zone = 8 * Hour;

    /// <summary>Arenas pay from 9:00 to 22:00.</summary>
    const long PayBegins = 9 * Hour;
    const int PaidADay = 52;

    /// <summary>What players did in an edition.</summary>
    sealed class Selection
    {
        public Dictionary<int, Entrant> Entrants = [];

        /// <summary>The last stage after which titles were given.</summary>
        public int Honoured;
    }

    sealed class Entrant
    {
        public SectType Sect;

        /// <summary>From 1 on; 0 while standing.</summary>
        public int Arena;
        public int Points;

        /// <summary>Up to this time everything has been counted.</summary>
        public long Until;

        /// <summary>The points that the player has heard of since this start.</summary>
        internal int Told;
    }

    Selection? Kept => Server.Of<Editions>().Kept.GetValueOrDefault(Number);

    static bool IsSect(SectType sect) => sect is >= SectType.QingYun and <= (SectType)Sects;

    /// <summary>How often arenas have paid since the first day of all.</summary>
    static long Paid(long time) => (time + Zone) / Day * PaidADay + Math.Clamp(((time + Zone) % Day - PayBegins) / Quarter, 0, PaidADay);

    static int Pay(int arena, long from, long to) => arena == 0 ? 0 : (int)(Paid(to) - Paid(from)) * (Arenas + 1 - arena);

    // ---- the others

    /// <summary>Blocks of three hours are counted from the world's first Monday on.</summary>
    long BlockAt(long time) => (time - Clock.Monday) / Block;

    readonly Dictionary<long, int[][]> holders = [];

    /// <summary>Who of the others holds the arenas of each sect for these three hours.</summary>
    int[][] Holders(long block)
    {
        if (holders.TryGetValue(block, out var known))
            return known;
        var own = Clock.People(Clock.Monday + block * Block, Number).Where(p => p.Realm == Somebody.OwnRealm).ToLookup(p => p.Sect);
        return holders[block] = [
            .. Enumerable
                .Range(1, Sects)
                .Select(sect =>
                {
                    List<Person> members = [.. own[(SectType)sect].OrderBy(p => p.Level)];
                    double middle = members.Count == 0 ? 0 : members[members.Count / 2].Level;
                    return members.OrderByDescending(Strength).Take(Arenas).Select(p => p.Uid).ToArray();
                    double Strength(Person p) =>
                        ContestBattles.ByLevel(p.Level - middle) + 2 * p.Care + .8 * Draw.Bell(Number, p.Id, block);
                }),
        ];
    }

    int[] Holders(SectType sect, long time) => Holders(BlockAt(time))[(int)sect - 1];

    Dictionary<int, int> PointsOfOthers(SectType sect, long until)
    {
        var points = new Dictionary<int, int>();
        for (var from = Edition.Begins; from < until; )
        {
            var to = Math.Min(until, Clock.Monday + (BlockAt(from) + 1) * Block);
            foreach (var (arena, uid) in Holders(sect, from).Index())
                points[uid] = points.GetValueOrDefault(uid) + Pay(arena + 1, from, to);
            from = to;
        }
        return points;
    }

    // ---- players

    long SelectionNow => Math.Min(Now, Edition.From((int)RaceStage.RaceSectEnd));

    /// <summary>Adds what the arena has paid. Once a day the one whose arena it would be comes and wants it back.</summary>
    void Count(int uid, Entrant entrant)
    {
        var until = SelectionNow;
        for (var day = Days.Midnight(entrant.Until); day < until && entrant.Arena > 0; day += Day)
        {
            var knock = day + PayBegins + (1 + (long)(Draw.Unit(Number, uid, Days.Of(day)) * PaidADay)) * Quarter;
            if (knock <= entrant.Until || knock > until)
                continue;
            entrant.Points += Pay(entrant.Arena, entrant.Until, knock);
            entrant.Until = knock;
            var rival = Holders(entrant.Sect, knock).ElementAtOrDefault(entrant.Arena - 1);
            if (Server.Find(uid) is { } player && !player.Challenge(Clock.Who(rival, knock, Number)).IsWon())
                entrant.Arena = 0;
        }
        entrant.Points += Pay(entrant.Arena, entrant.Until, until);
        entrant.Until = Math.Max(entrant.Until, until);
    }

    /// <summary>The players who have held an arena of the sect, counted up to now.</summary>
    IEnumerable<KeyValuePair<int, Entrant>> PlayersOf(SectType sect)
    {
        if (Kept == null)
            return [];
        // who leaves the world later keeps the place in the groups: all draws and battles stand
        var entrants = Kept
            .Entrants.Where(e => e.Value.Sect == sect && (Stage >= RaceStage.RaceSectEnd || Server.Find(e.Key) != null))
            .ToList();
        foreach (var (uid, entrant) in entrants)
            Count(uid, entrant);
        return entrants;
    }

    /// <summary>By points, and with equal ones players first.</summary>
    List<(int Uid, int Points)> Ranking(SectType sect)
    {
        if (!IsSect(sect))
            return [];
        var players = PlayersOf(sect).Select(e => (Uid: e.Key, e.Value.Points));
        var others = PointsOfOthers(sect, SelectionNow).Select(p => (Uid: p.Key, Points: p.Value));
        return [.. players.Concat(others).Where(p => p.Points > 0).OrderByDescending(p => p.Points)];
    }

    /// <summary>Who holds an arena now: a player, else the one whose it is, else nobody.</summary>
    List<int> Holding(SectType sect)
    {
        if (!IsSect(sect))
            return [];
        var players = PlayersOf(sect).Where(e => e.Value.Arena > 0).ToDictionary(e => e.Value.Arena, e => e.Key);
        var others = Holders(sect, SelectionNow);
        return [.. Enumerable.Range(1, Arenas).Select(HolderOf)];
        int HolderOf(int arena) =>
            players.TryGetValue(arena, out var uid) ? uid
            : arena <= others.Length ? others[arena - 1]
            : -arena;
    }

    // ---- a challenge

    [Answers]
    static S2C_RaceEnterPVE Challenge(Player player, C2S_RaceEnterPVE request)
    {
        var race = Open(player);
        if (!IsSect(player.Sect))
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        if (race.Stage != RaceStage.RaceSect || !IsActiveHour(player.Server.Now))
            throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO);
        var holding = race.Holding(player.Sect);
        if (holding.Contains(player.Uid) || request.Pos >= holding.Count)
            throw Refusal.Wrong;
        var today = race.Today(player);
        PayFor(player, today.Challenges, request.UseDiamond);
        today.Challenges++;

        var holder = race.Who(holding[request.Pos]);
        var battles = player.Challenge(holder);
        if (battles.IsWon())
            race.Take(player, request.Pos + 1);
        else
            player.Changed(PlayerAttribute.RaceSectChallengeNum, today.Challenges);
        return new()
        {
            WinLayer = battles.Bits(),
            Enemy = holder?.Name ?? StandIn.Name,
            Sect = holder?.Sect ?? SectType.None,
            HeroIdx = holder?.HeroIdx ?? StandIn.Idx,
            HeadIcon = holder?.ShownHead ?? 0,
            WeaponQuality = holder?.WeaponQuality ?? 0,
        };
    }

    /// <summary>The first ones of a day are free, and a few more can be bought.</summary>
    static void PayFor(Player player, int challenge, bool isBought)
    {
        var more = challenge - GameConstUtils.max_sect_race_challenge_num;
        if (more < 0)
            return;
        if (!isBought || challenge >= GameConstUtils.max_sect_race_challenge_cost_buy)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        player.Pay(
            GamePlayer.WealthType.Diamond,
            GameConstUtils.array_sect_race_challenge_cost is [var first, var step, ..] ? first + step * more : 0
        );
    }

    /// <summary>As clients have it: by the server's own time, and from its second minute on an hour counts as the next one.</summary>
    static bool IsActiveHour(long time)
    {
        var hour = ((time + Zone) % Day + Hour - Days.Minute) / Hour;
        return GameConstUtils.array_sect_race_active_hour_time is not [var first, var last, ..] || hour >= first && hour <= last;
    }

    void Take(Player player, int arena)
    {
        Server.Of<Editions>().Kept.TryAdd(Number, new());
        var entrants = Kept!.Entrants;
        foreach (var other in entrants.Values.Where(e => e.Sect == player.Sect && e.Arena == arena))
            other.Arena = 0;
        if (entrants.GetValueOrDefault(player.Uid)?.Sect != player.Sect)
            entrants[player.Uid] = new() { Sect = player.Sect };
        var entrant = entrants[player.Uid];
        entrant.Arena = arena;
        entrant.Until = Now;
        TellStanding(player);
        var change = new S2C_SnapshotRaceInfo
        {
            Type = RaceInfoType.RaceSectSinglePos,
            ChangePos = arena - 1,
            RankList = [Rankings.Entry(player, entrant.Points)],
        };
        foreach (var member in Server.Online.Where(p => p.Sect == player.Sect && p.Of<Own>().Sees == p.Line))
            member.Send(change);
    }

    void TellStanding(Player player)
    {
        var ranking = Ranking(player.Sect);
        var points = ranking.Find(r => r.Uid == player.Uid).Points;
        player.Changed(PlayerAttribute.RaceSectAfterWin, RankOf(ranking, player), points, Today(player).Challenges);
    }

    /// <summary>Whoever holds an arena hears of the points, also of those that somebody else's look at the arenas has counted.</summary>
    [At(Moment.Minute)]
    static void TellPoints(Player player)
    {
        var race = Running(player.Server);
        if (race.Stage != RaceStage.RaceSect || race.Kept?.Entrants.GetValueOrDefault(player.Uid) is not { } entrant)
            return;
        race.Count(player.Uid, entrant);
        if (entrant.Points == entrant.Told)
            return;
        entrant.Told = entrant.Points;
        race.TellStanding(player);
    }

    [Answers]
    static S2C_RaceSectDailyReward TakeDaily(Player player, C2S_RaceSectDailyReward request)
    {
        var race = Open(player);
        if (player.Sect == SectType.None)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        if (race.Stage is not (RaceStage.RaceSect or RaceStage.RaceSectEnd))
            throw Refusal.Wrong;
        var today = race.Today(player);
        if (today.Rewarded)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        today.Rewarded = true;
        player.Changed(PlayerAttribute.GetSectDailyRewarded, 1);
        return new() { GoodsList = player.GiveLoot(Table<HeroLevelUp>.Get(player.Level)!.PVPDailyReward) };
    }
}
