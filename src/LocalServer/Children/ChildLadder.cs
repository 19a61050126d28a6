/*
 * Keeps one order of uids for the whole server, where the index is the rank, from 0. Now is the
 * way to it: it closes an old season, drops those who are gone and fights the nights that were
 * missed, so whoever calls it gets an order that is up to date. Players move by Challenge, the
 * others by Night. When a season closes, each player's rank goes into a Result, from which Take
 * pays on request and PayLate by mail.
 */
namespace LocalServer;

/// <summary>群雄乱战: everybody's children on one ladder for a week. Who wins takes the place of the beaten.</summary>
static class ChildLadder
{
    [KeptAs("ChildLadder.Season")]
    sealed class Season
    {
        /// <summary>
        /// The contest this order belongs to; when the clock shows another number, Now closes the
        /// season.
        /// </summary>
        public int Edition;

        /// <summary>The day up to whose beginning everything has been fought.</summary>
        public long Day;

        /// <summary>The first place first, by uid.</summary>
        public List<int> Order = [];
    }

    /// <summary>What a player's last season on the ladder has brought.</summary>
    [KeptAs("ChildLadder.Result")]
    sealed class Result
    {
        /// <summary>
        /// The season in which Rank was reached.
        /// </summary>
        public int Edition;
        /// <summary>
        /// From 0, so -1 has to stand for no place at all.
        /// </summary>
        public int Rank = -1;
        /// <summary>
        /// The last season whose reward was handed out. As seasons are numbered upwards, one number
        /// is enough to remember.
        /// </summary>
        public int Taken;
    }

    const int Children = 3;
    /// <summary>
    /// How many of those behind a player may try in one night.
    /// </summary>
    const int Behind = 8;
    const int ShownBehind = 3;

    /// <summary>How far above the player those stand who are shown.</summary>
    static readonly int[] steps = [89, 55, 34, 21, 13, 8, 5, 3, 2, 1];

    // ---- seasons and nights

    [Turns(Contest.Tower)]
    static void Turn(Server server) => Now(server);

    static Season Now(Server server)
    {
        var season = server.Of<Season>();
        var clock = server.Clock(Contest.Tower);
        var today = Days.Of(clock.Now);
        // Also true on the very first call; the order is empty then and nobody gets a result.
        if (season.Edition != clock.Edition.Number)
        {
            foreach (var (rank, uid) in season.Order.Index())
                if (server.Find(uid) is { } player)
                {
                    // A Result holds one season only, so an unclaimed older one must go out before
                    // it is overwritten. When 8 follows 7, a reward left from 6 is mailed here.
                    PayLate(player);
                    player.Of<Result>().Edition = season.Edition;
                    player.Of<Result>().Rank = rank;
                }
            season.Edition = clock.Edition.Number;
            // The new season starts with today, so days before it are not fought.
            season.Day = today;
            season.Order = [];
            Gather(server, season);
        }
        season.Order.RemoveAll(uid => server.Who(uid) == null); // a player who has begun anew, or one of the others who has made room
        // One night for each day begun since the last call: with Day at 100 and today 103 it
        // fights three, and a second call on the same day none.
        for (; season.Day < today; season.Day++)
            Night(server, season);
        return season;
    }

    /// <summary>Who has grown up to the ladder begins at its end, the strongest first.</summary>
    static void Gather(Server server, Season season)
    {
        // Only the server's own persons are gathered; players enter through Place.
        var grown = server.Everybody().OfType<Person>().Where(p => p.Level >= GameConstUtils.module_child_tower);
        // Those already in the order keep their places. ToList finishes reading the order before
        // it is added to.
        season.Order.AddRange(grown.OrderByDescending(Strength).Select(p => p.Uid).Except(season.Order).ToList());
    }

    /// <summary>Those behind a player try in turn, until one succeeds.</summary>
    static void Night(Server server, Season season)
    {
        Gather(server, season);
        // The list is copied because Swap changes the order during the loop.
        foreach (var player in season.Order.Select(server.Find).OfType<Player>().ToList())
        {
            // Looked up afresh, as an earlier swap of this night may have moved the player.
            var rank = season.Order.IndexOf(player.Uid);
            var behind = season.Order.Skip(rank + 1).Take(Behind).ToList();
            // Stops at the first who wins; other players behind are passed over. If the third
            // behind rank 4 wins, winner is 2, the player falls to 7 and the rival gets 4.
            var winner = behind.FindIndex(uid => server.Who(uid) is Person rival && Beats(rival, player));
            if (winner >= 0)
                Swap(season, rank, rank + 1 + winner);
        }

        static bool Beats(Person rival, Player player) =>
            Duels.Series(0, BattleType.My_Auto_Fight, PVESceneType.ChildTowerPVP, Of(rival), Of(player), _ => { });
    }

    /// <summary>
    /// Those between the two keep their places.
    /// </summary>
    static void Swap(Season season, int one, int other) =>
        (season.Order[one], season.Order[other]) = (season.Order[other], season.Order[one]);

    // ---- who fights

    /// <summary>The level of a person's children: a little below the own.</summary>
    public static double Strength(Person person) => Math.Max(1, person.Level * (.91 + .09 * Draw.Unit(person.Id, 7)));

    /// <summary>
    /// A player sends the team of the march, rested; for a person three children are made up by
    /// place.
    /// </summary>
    static Fighter[] Of(Somebody who) =>
        who is Player player ? ChildTowers.Fighters(player) : [.. Enumerable.Range(0, Children).Select(i => Child((Person)who, i))];

    public static Fighter Child(Person parent, int place)
    {
        // Sorted, so that a person has the same children in every battle. Were there five rows, a
        // parent with Id 14 would get numbers 4, 0 and 1.
        var children = Table<Child>.Rows.Values.OrderBy(row => row.Idx).ToList();
        var child = children[(parent.Id + place) % children.Count];
        var fighter = Fighter
            .Of(Table<ChildLevelUp>.Rows.Values.Where(row => row.Level <= Strength(parent)).MaxBy(row => row.Level)!.HeroID)
            .Times(parent.Today);
        fighter.Name = child.Name;
        fighter.Look = PVEHeroType.Child;
        fighter.HeadIcon = child.Idx;
        return fighter;
    }

    /// <summary>
    /// Also proves that rank is a valid index, since the own place is one. Challenge relies on this
    /// check.
    /// </summary>
    public static bool IsAbove(Player player, int rank) => rank >= 0 && rank < Place(player);

    /// <summary>Where the player stands; who comes anew begins at the end.</summary>
    static int Place(Player player)
    {
        var order = Now(player.Server).Order;
        if (!order.Contains(player.Uid))
            order.Add(player.Uid);
        return order.IndexOf(player.Uid);
    }

    /// <summary>
    /// The rank must have passed IsAbove. A battle that is not won leaves the order as it was.
    /// </summary>
    public static void Challenge(Player player, int rank)
    {
        var season = Now(player.Server);
        var own = Place(player);
        // Now has just removed everybody whom Who does not find, so there is a rival.
        var rival = player.Server.Who(season.Order[rank])!;
        if (!player.Fight(BattleType.My_Auto_Fight, PVESceneType.ChildTowerPVP, null, Of(player), Of(rival)))
            return;
        Swap(season, own, rank);
    }

    // ---- what players see

    static List<NetRankBotting.RankItem> Around(Server server, int own)
    {
        // Ranks outside the order are dropped: from place 10 one sees 2, 5, 7, 8 and 9, then 10 to
        // 13, if there are so many.
        var order = Now(server).Order;
        return
        [
            .. steps
                .Select(step => own - step)
                .Concat(Enumerable.Range(own, ShownBehind + 1))
                .Where(rank => rank >= 0 && rank < order.Count)
                .Select(rank => Entry(server, order, rank)),
        ];
    }

    static NetRankBotting.RankItem Entry(Server server, List<int> order, int rank) => Rankings.Entry(server.Who(order[rank])!, rank);

    public static S2C_SnapshotChildTowerRank All(Player player, bool stands, int challenges)
    {
        PayLate(player);
        var season = Now(player.Server);
        var result = player.Of<Result>();
        // Who may not stand yet is not entered, but looks up from one past the last place.
        var own = stands ? Place(player) : season.Order.Count;
        return new()
        {
            RaceChallengeNum = challenges,
            MyRankIndex = own,
            RankItemList = Around(player.Server, own),
            ChampionRankItem = season.Order.Count > 0 ? Entry(player.Server, season.Order, 0) : new(),
            OldRankIndex = result.Edition == season.Edition - 1 ? result.Rank : -1,
            MyRewardSession = result.Taken,
            CurRewardSession = season.Edition - 1,
        };
    }

    public static void Tell(Player player, int challenges)
    {
        var own = Place(player);
        player.Send(
            new S2C_SnapshotChildTowerPVP
            {
                MyRankIndex = own,
                RaceChallengeNum = challenges,
                RankList = Around(player.Server, own),
            }
        );
    }

    // ---- rewards

    static int Reward(int rank) =>
        GameConstUtils
            .array_child_tower_reward_range.Zip(GameConstUtils.array_child_tower_reward_id)
            .FirstOrDefault(r => rank <= r.First)
            .Second;

    /// <summary>
    /// With Edition 7 and Taken 6 a reward waits; taking it sets Taken to 7.
    /// </summary>
    static bool Waits(Result result) => result.Rank >= 0 && result.Taken < result.Edition;

    [Answers]
    static S2C_ChildTowerPVPReward Take(Player player, C2S_ChildTowerPVPReward request)
    {
        // Comes first, because it may close a season and write the very result read next.
        var season = Now(player.Server);
        var result = player.Of<Result>();
        if (result.Edition != season.Edition - 1 || result.Rank < 0)
            throw Refusal.Wrong;
        if (!Waits(result))
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        // Marked as taken before the loot is given, so a repeated request is refused.
        player.Changed(PlayerAttribute.ChildTowerRewardSession, result.Taken = result.Edition);
        return new() { Drops = player.GiveLoot(Reward(result.Rank)) };
    }

    /// <summary>What nobody came for while the next season lasted is sent.</summary>
    [At(Moment.Day)]
    static void PayLate(Player player)
    {
        var result = player.Of<Result>();
        // During season 8 the reward of 7 can still be fetched by hand, while that of 6 is sent.
        // The clock is asked instead of Now, because Now calls this method while closing a season
        // and would call itself without end.
        if (!Waits(result) || result.Edition >= player.Server.Clock(Contest.Tower).Edition.Number - 1)
            return;
        result.Taken = result.Edition;
        Mails.SendGoods(
            player,
            "孩子们的奖赏",
            "上上季的名次还算数。赏没有人来领，孩子们自己抬回来了，路上吃掉了一点包装纸。",
            "名册堂",
            Loots.Roll(Reward(result.Rank))
        );
    }
}
