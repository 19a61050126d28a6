/*
 * Sorts players by how many levels they lag behind the champion: far behind they get free
 * experience, in the middle they may buy it, and close by they share in the jade. Prices paid in
 * Buy collect in the server's Pool, and PoolOf turns them into the next shares once a new final is
 * known. Everything that reads the pool must therefore go through PoolOf. Champion is the common
 * reference for the message, the lessons and the shares.
 */
namespace LocalServer;

/// <summary>
/// 至尊传道: who is far behind the champion of the elite race gets a lesson each day, who is close a share of the jade
/// after each final.
/// </summary>
static class Teaching
{
    const int LessonMinutes = 120;
    const long Shared = 6 * Days.Day;

    /// <summary>
    /// One pool for the whole server; Edition tells which final it was last settled for.
    /// </summary>
    [KeptAs("Teaching.Pool")]
    sealed class Pool
    {
        /// <summary>Paid for lessons since the last final.</summary>
        public int Gathering;

        /// <summary>What the last final has left to share.</summary>
        public int Settled;

        /// <summary>The edition with that final.</summary>
        public int Edition;
        /// <summary>
        /// Counts only while WrittenIn equals Edition, so an earlier champion's words are not shown
        /// under a new one.
        /// </summary>
        public string Words = "";

        /// <summary>The edition whose champion has written them.</summary>
        public int WrittenIn;
    }

    [KeptAs("Teaching.Heard")]
    sealed class Heard
    {
        public bool Bought;
    }

    /// <summary>
    /// Keeps the edition last drawn from, which needs no reset: a new edition differs by itself.
    /// </summary>
    [KeptAs("Teaching.Share")]
    sealed class Share
    {
        public int Edition;
    }

    /// <summary>
    /// Null when there is no past edition, when it has no champion, or when the server finds nobody
    /// under that uid.
    /// </summary>
    static Somebody? Champion(Server server) => EliteRace.Last(server)?.Champion is { } champion ? server.Who(champion.Uid) : null;

    /// <summary>So many levels behind the champion one still has a share; whoever is farther behind buys lessons.</summary>
    static int Reach => GameConstUtils.arry_level_distribute is [_, var reach, ..] ? reach : int.MinValue;

    /// <summary>The pool as the last final has left it.</summary>
    static Pool PoolOf(Server server)
    {
        // Settles on the first access after a final. With a default of 1000 and 250 gathered,
        // Settled becomes 1250 and Gathering 0; what was settled before is replaced, not added.
        var pool = server.Of<Pool>();
        var edition = EliteRace.Last(server)?.Number ?? 0;
        if (pool.Edition == edition)
            return pool;
        pool.Edition = edition;
        pool.Settled = GameConstUtils.num_default_distribute_diamond + pool.Gathering;
        pool.Gathering = 0;
        return pool;
    }

    // ---- words

    [Pulls(PullInfoType.RaceChampionMsg)]
    static void Tell(Player player, int idx)
    {
        var pool = PoolOf(player.Server);
        var champion = Champion(player.Server);
        player.Send(
            new S2C_SnapshotChampionMsg
            {
                LoadAll = true,
                ChampionPlayer = champion == null ? new() : Roles.Card(player.Server, champion),
                GetBuyExp = player.Today<Heard>().Bought,
                Content =
                    champion is Person person ? $"　　{person.Row.Sayings[0]}"
                    : pool.WrittenIn == pool.Edition ? pool.Words
                    : "",
            }
        );
    }

    [Answers]
    static S2C_SetRaceChampionMsg Write(Player player, C2S_SetRaceChampionMsg request)
    {
        const int longest = 300;
        // Without a champion the comparison fails for everyone, so nobody can write then.
        if (Champion(player.Server) != player || request.Content.Length > longest)
            throw Refusal.Wrong;
        var pool = PoolOf(player.Server);
        pool.Words = request.Content;
        pool.WrittenIn = pool.Edition;
        Tell(player, 0);
        return new();
    }

    // ---- lessons

    static Somebody Teacher(Player player)
    {
        // The common gate for both kinds of lesson: taking one closes the other for the day.
        // Refuses when there is no champion to measure against.
        player.NeedsLevel(GameConstUtils.module_compensate);
        if (player.Today<DayCounts>().Compensated || player.Today<Heard>().Bought)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        return Champion(player.Server) ?? throw Refusal.Wrong;
    }

    /// <summary>What two hours of meditation bring.</summary>
    static int Lesson(Player player) =>
        LessonMinutes * (Table<HeroLevelUp>.Get(player.Level)!.AutoExp + (Table<Cave>.Get(player.CaveLevel)?.BaseExp ?? 0));

    [Answers]
    static S2C_GetDailyCompensateIncome Listen(Player player, C2S_GetDailyCompensateIncome request)
    {
        var champion = Teacher(player);
        var gap = champion.Level - player.Level;
        // Jade is for the champion alone; experience needs a gap above num_offset_compensate,
        // which also shuts out the champion.
        if (request.GetDiamond ? champion != player : gap <= GameConstUtils.num_offset_compensate)
            throw Refusal.Wrong;
        player.Today<DayCounts>().Compensated = true;
        player.Changed(PlayerAttribute.GetCompensateIncome, 1);
        var drop = request.GetDiamond
            ? GoodsDrop.CreateWealth(WealthType.Diamond, GameConstUtils.num_daiy_diamond_race_champion)
            : GoodsDrop.CreateWealth(WealthType.Exp, (int)GameUtils.GetDailyCompensateExp(gap, Lesson(player), player.Luck));
        // If Give returns no entries, the reply shows the drop itself.
        return new() { Drop = player.Give(drop).FirstOrDefault(drop) };
    }

    [Answers]
    static S2C_BuyExp Buy(Player player, C2S_BuyExp request)
    {
        var gap = Teacher(player).Level - player.Level;
        player.NeedsLevel(GameConstUtils.module_buyexp);
        // Lessons are sold between the two other groups. With a Reach of 5 and an offset of 10,
        // gaps of 6 to 10 buy, 11 and more listen for free, and up to 5 take a share.
        if (gap <= Reach || gap > GameConstUtils.num_offset_compensate)
            throw Refusal.Wrong;
        // The price function takes the player's level minus the champion's, hence the sign.
        var price = GameUtils.getBuyExpCostDiamond(-gap);
        player.Pay(WealthType.Diamond, price);
        // Fetched through PoolOf before adding, so that a final just past is settled first and
        // this price goes to the following one.
        var pool = PoolOf(player.Server);
        pool.Gathering += price;
        player.Today<Heard>().Bought = true;
        player.Changed(PlayerAttribute.BuyExp, 1, pool.Gathering);
        return new() { Exp = player.Gain(WealthType.Exp, GameUtils.GetBuyExp(Lesson(player))) };
    }

    // ---- jade

    /// <summary>Six days from the Saturday after the final on, in the contest's time.</summary>
    static (long From, long To) TimeOfShares(ContestClock clock, int edition) =>
        edition < 1 ? default : (clock.EditionOf(edition).Ends, clock.EditionOf(edition).Ends + Shared);

    [Pulls(PullInfoType.DistributeDiamond)]
    static void TellShares(Player player, int idx)
    {
        var clock = player.Server.Clock(Contest.Elite);
        var pool = PoolOf(player.Server);
        // Without an edition both times are 0, and the flags below are false as well.
        var (from, to) = TimeOfShares(clock, pool.Edition);
        player.Send(
            new S2C_SnapshotDistributeDiamond
            {
                CanGetDiamond = pool.Edition > 0 && pool.Settled > 0,
                GetDistribute = pool.Edition > 0 && player.Of<Share>().Edition == pool.Edition,
                AccumulateDiamond = pool.Gathering,
                DistributeDiamond = pool.Settled,
                StartGetRewardTime = clock.OnWire(from),
                EndGetRewardTime = clock.OnWire(to),
                NextFreshTime = clock.OnWire(Math.Min(Days.NextMidnight(clock.Now), clock.NextMoment)),
            }
        );
    }

    [Answers]
    static S2C_GetDistributeDiamond TakeShare(Player player, C2S_GetDistributeDiamond request)
    {
        player.NeedsLevel(GameConstUtils.module_compensate);
        var server = player.Server;
        var clock = server.Clock(Contest.Elite);
        var pool = PoolOf(server);
        var (from, to) = TimeOfShares(clock, pool.Edition);
        // Both ends of the time belong to it. Reach is int.MinValue when the setting has too few
        // entries, and then every gap is too large.
        if (Champion(server) is not { } champion || champion.Level - player.Level > Reach || clock.Now < from || clock.Now > to)
            throw Refusal.Wrong;
        if (player.Of<Share>().Edition == pool.Edition)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        // Marked as taken before the jade is granted, so an edition pays each player once.
        player.Of<Share>().Edition = pool.Edition;
        // Counts everyone within reach, also those level with the champion or above, whether or
        // not they come for their share.
        var near = server.Everybody().Count(who => champion.Level - who.Level <= Reach);
        // With 1250 settled and 10 within reach the base is 125, unless the minimum is higher;
        // Max(1, near) avoids a division by zero. Settled itself is only read, so those who come
        // later are reckoned from the same sum.
        var share = GameUtils.getDistributeDiamond(
            champion.Level - player.Level,
            Math.Max(GameConstUtils.min_distribute_diamond, pool.Settled / Math.Max(1, near))
        );
        player.Changed(PlayerAttribute.GetDistributeDiamond, 1, pool.Settled);
        player.Gain(WealthType.Diamond, share);
        return new() { Diamond = share };
    }
}
