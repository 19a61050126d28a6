/*
 * Runs a weekly contest in which players and simulated people wear down a shared set of sages,
 * level by level. Nothing ticks: Now brings the stored Week up to the clock when a request or the
 * weekly turn calls it, and Of does the same for a player's Visits. Strike adds damage to
 * Week.Blows, Fall turns the blows of a finished level into shares, and Take pays those out one at
 * a time. The people's damage is not stored but worked out from the time that has passed, so
 * whoever reads Level or Blows has to go through Now first.
 */
namespace LocalServer;

/// <summary>
/// 异界: each week all realms wear down the same sages, level after level. The people alone bring a level down each
/// evening; what players do comes on top.
/// </summary>
static class Sages
{
    /// <summary>
    /// Levels 0 to 4 fall at the evening even if no player strikes; from level 5 on the people stop
    /// short and players have to do the rest.
    /// </summary>
    const int LastByPeople = 5;
    const int Rounds = 10;
    /// <summary>
    /// Used twice: at most this many people come, and a player who does one fortieth of a level's
    /// whole health has earned the full usual part.
    /// </summary>
    const int Helping = 40;

    // what the usual part of a level pays, and what the strongest gets on top, in hours of what the own world yields
    const double ForPart = 24;
    const double ForStrongest = 12;

    /// <summary>Of the time until the evening, what the people need for the first sages. The boss takes the rest.</summary>
    const double First = .75;

    /// <summary>How far the people come until the evening with a level that they no longer bring down alone.</summary>
    const double AfterLast = .6;

    /// <summary>The level that stands now: since when, and who has hurt which sage.</summary>
    [KeptAs("Sages.Week")]
    sealed class Week
    {
        public int Number;
        public int Level;
        /// <summary>
        /// The start of the week or the moment the level before fell. The people's work is measured
        /// from here to the next evening.
        /// </summary>
        public long Since;
        /// <summary>
        /// By the player's Uid, then by the sage's Idx. Holds the present level only, as Fall
        /// empties it.
        /// </summary>
        public Dictionary<int, Dictionary<int, long>> Blows = [];
    }

    /// <summary>What a player has done this week, and the shares that wait.</summary>
    [KeptAs("Sages.Visits")]
    sealed class Visits
    {
        public int Number;
        public int Made;
        public int Bought;
        /// <summary>
        /// Oldest first, one for each fallen level in which the player struck. Level minus this
        /// count goes out as the reward index: at level 3 with two waiting it is 1, and taking one
        /// makes it 2.
        /// </summary>
        public List<Share> Waiting = [];
    }

    sealed class Share
    {
        /// <summary>
        /// Sage points, the extra for the strongest included. Fixed when the level falls, so later
        /// growth of the player does not change it.
        /// </summary>
        public int Power;
        public bool IsStrongest;
    }

    static IEnumerable<SageBoss> Rows => Table<SageBoss>.Rows.Values;

    /// <summary>
    /// Levels past the end of the table keep its last value: with 8 entries, level 9 reads entry 7.
    /// </summary>
    static long Full(SageBoss sage, int level) => sage.MaxHp[Math.Min(level, sage.MaxHp.Length - 1)];

    /// <summary>
    /// The player's record for the present week. The first call in a new week also posts what is
    /// left from the old one and sets the counters back, so reading through here can send letters.
    /// </summary>
    static Visits Of(Player player)
    {
        var visits = player.Of<Visits>();
        var number = player.Server.Clock(Contest.Sage).Edition.Number;
        if (visits.Number == number)
            return visits;
        // Has to come before Waiting is replaced, or the shares would be lost.
        foreach (var share in visits.Waiting)
            Send(player, share);
        visits.Number = number;
        visits.Made = 0;
        visits.Bought = 0;
        visits.Waiting = [];
        return visits;
    }

    static void Send(Player player, Share share) =>
        Mails.SendGoods(
            player,
            "圣人托人带话",
            "上周你来请教过，走得急，忘了拿这个。",
            "异界",
            GoodsDrop.CreateWealth(WealthType.SagePoint, share.Power)
        );

    /// <summary>Shares that nobody took go out when the next week begins.</summary>
    [Turns(Contest.Sage)]
    static void Turn(Server server)
    {
        Now(server);
        // Of is called for its letters alone. Players with nothing waiting are set back when they
        // next come.
        foreach (var player in server.Players.Where(p => p.Of<Visits>().Waiting.Count > 0))
            Of(player);
    }

    /// <summary>The week as it stands now. Levels that have fallen meanwhile are shared out.</summary>
    static Week Now(Server server)
    {
        var clock = server.Clock(Contest.Sage);
        var week = server.Of<Week>();
        if (week.Number != clock.Edition.Number)
        {
            // Blows on a level that was still standing are paid as if it had fallen. The level and
            // time that Fall sets are overwritten just below.
            if (week.Blows.Count > 0)
                Fall(server, week, week.Since, isOver: true);
            week.Number = clock.Edition.Number;
            week.Level = 0;
            week.Since = clock.Edition.Begins;
            week.Blows = [];
        }
        // Makes up for evenings that passed without a request, one level for each. It runs before
        // the loop below so that such a level ends at its evening and not at the time of this
        // call, which would cut into the people's time for the next one.
        while (week.Level < LastByPeople && Evening(clock, week) <= clock.Now)
            Fall(server, week, Evening(clock, week));
        // Here players have brought the level down early. The next one starts now, with the
        // people's work back at nothing.
        while (clock.Now < clock.Edition.Ends && Rows.All(sage => Left(clock, week, sage) <= 0))
            Fall(server, week, clock.Now);
        return week;
    }

    /// <summary>
    /// Strictly later than Since, so a level that began at one evening lasts until the next. After
    /// the last battle the end of the week takes its place.
    /// </summary>
    static long Evening(ContestClock clock, Week week) =>
        clock.Edition.Battles.Where(evening => evening > week.Since).DefaultIfEmpty(clock.Edition.Ends).First();

    /// <param name="isOver">the week has ended before the level fell; who struck hears of it by letter</param>
    static void Fall(Server server, Week week, long when, bool isOver = false)
    {
        var all = (double)Rows.Sum(sage => Full(sage, week.Level));
        // What the hardest working of the people would do to the whole level, or 0 if nobody came.
        // A player has to match it to count as strongest.
        var strongest = Helpers(server, week).Select(helper => helper.Part * all).DefaultIfEmpty().Max();
        foreach (var (player, blows) in week.Blows.Select(blow => (server.Find(blow.Key), blow.Value.Values.Sum())))
        {
            if (player == null)
                continue;
            // Players with equal blows at the top all get the extra.
            var isStrongest = blows >= strongest && blows == week.Blows.Values.Max(other => other.Values.Sum());
            // With 4,000,000 health in all, 50,000 damage earns half the part, 12 hours; 100,000
            // or more earns 24, and the strongest gets 36.
            var hours = ForPart * Math.Min(1, blows * Helping / all) + (isStrongest ? ForStrongest : 0);
            var share = new Share { Power = Math.Max(1, (int)Math.Round(hours * CreatedWorld.PerHour(player))), IsStrongest = isStrongest };
            // By now the player's record belongs to the new week. A share put there would push the
            // reward index at level 0 down to -1, so it goes by letter.
            if (isOver)
                Send(player, share);
            else
                Of(player).Waiting.Add(share);
        }
        week.Level++;
        week.Since = when;
        week.Blows = [];
    }

    // ---- who strikes

    /// <summary>Those of the people who come, each with a part of their work.</summary>
    static List<(Person Who, double Part)> Helpers(Server server, Week week)
    {
        // The draw is keyed by week, level and person, so that the parts belong to this level and
        // are shared out anew for the next.
        var come = server
            .People.At(server.Now)
            .OrderByDescending(p => p.Level)
            .Take(Helping)
            .Select(p => (Who: p, Part: p.Care * (.5 + Draw.Unit(week.Number, week.Level, p.Id))))
            .ToList();
        // Dividing by the sum makes the parts add up to 1, so a part times a level's health is
        // that person's damage.
        var sum = come.Sum(p => p.Part);
        return [.. come.Select(p => (p.Who, p.Part / sum))];
    }

    /// <summary>
    /// Halfway to the evening the first sages have lost .5 / .75, two thirds, and the boss nothing,
    /// as (.5 - .75) / .25 is cut off at 0. At nine tenths the first are down and the boss has lost
    /// 60%. From level 5 on the work ends at .6: the first lose 80% at most, and the people never
    /// reach the boss.
    /// </summary>
    static long ByPeople(ContestClock clock, Week week, SageBoss sage)
    {
        var passed = Math.Clamp((clock.Now - week.Since) / (double)(Evening(clock, week) - week.Since), 0, 1);
        var done = week.Level < LastByPeople ? passed : passed * AfterLast;
        var share = sage.IsBoss ? (done - First) / (1 - First) : done / First;
        return (long)(Full(sage, week.Level) * Math.Clamp(share, 0, 1));
    }

    static long ByPlayers(Week week, SageBoss sage) => week.Blows.Values.Sum(blows => blows.GetValueOrDefault(sage.Idx));

    /// <summary>
    /// Can drop below zero, since a last blow counts in full and the people's work goes on growing.
    /// Compare with &lt;= 0, not with 0.
    /// </summary>
    static long Left(ContestClock clock, Week week, SageBoss sage) =>
        Full(sage, week.Level) - ByPeople(clock, week, sage) - ByPlayers(week, sage);

    /// <summary>
    /// For show only: the factor drawn for each sage varies who leads, while Fall judges the extra
    /// over the whole level without it. Null while nobody has hurt the sage, as with the boss early
    /// in the day.
    /// </summary>
    static SageBossMVP? Strongest(ContestClock clock, Week week, SageBoss sage)
    {
        var people = (double)ByPeople(clock, week, sage);
        var best = Helpers(clock.Server, week)
            .Select(h =>
                (Who: (Somebody?)h.Who, Damage: h.Part * people * (.7 + .6 * Draw.Unit(week.Number, week.Level, h.Who.Id, sage.Idx)))
            )
            .Concat(
                week.Blows.Select(blow =>
                    (Who: (Somebody?)clock.Server.Find(blow.Key), Damage: (double)blow.Value.GetValueOrDefault(sage.Idx))
                )
            )
            .Where(h => h.Who != null && h.Damage > 0)
            .OrderByDescending(h => h.Damage)
            .FirstOrDefault()
            .Who;
        return best == null ? null : new() { ServerIdx = best.Realm, PlayerName = best.Name };
    }

    // ---- what players are told

    static void Tell(Player player)
    {
        var clock = player.Server.Clock(Contest.Sage);
        var week = Now(player.Server);
        var visits = Of(player);
        // on Monday morning already those of the week that begins at noon
        var next = clock.EditionOf(clock.Edition.Number + 1);
        var times = clock.Edition.Number > 0 && clock.Now < Days.Monday(next.Begins) ? clock.Edition : next;
        player.Send(
            new S2C_SnapshotCrossSage
            {
                SageBossAccessor = new()
                {
                    IsInit = true,
                    CurSession = week.Number,
                    BossIndex = week.Level,
                    SageBossRewardIndex = week.Level - visits.Waiting.Count,
                    StartTime = clock.OnWire(times.Begins),
                    EndTime = clock.OnWire(times.From(Edition.Closed)),
                    SageBossChallengeNum = visits.Made,
                    SageBossChallengeBuy = visits.Bought,
                    BossDmgDic = new(
                        Rows.Select(sage => KeyValuePair.Create(sage.Idx, ByPeople(clock, week, sage) + ByPlayers(week, sage)))
                    ),
                    BossMVPDic = new(
                        Rows.Select(sage => (sage.Idx, Mvp: Strongest(clock, week, sage)))
                            .Where(s => s.Mvp != null)
                            .Select(s => KeyValuePair.Create(s.Idx, s.Mvp!))
                    ),
                },
            }
        );
    }

    [Answers]
    static S2C_PullCrossSageInfo Pull(Player player, C2S_PullCrossSageInfo request)
    {
        player.NeedsLevel(GameConstUtils.world_creator_open_level);
        Tell(player);
        return new();
    }

    [Answers]
    static S2C_EnterCrossSagePVE Strike(Player player, C2S_EnterCrossSagePVE request)
    {
        player.NeedsLevel(GameConstUtils.world_creator_open_level);
        var clock = player.Server.Clock(Contest.Sage);
        var week = Now(player.Server);
        var visits = Of(player);
        // The boss can be struck only when all the others are down, whether by people or players.
        if (
            clock.Stage != Edition.Open
            || Table<SageBoss>.Get(request.SageBossIdx) is not { } sage
            || Left(clock, week, sage) <= 0
            || sage.IsBoss && Rows.Any(other => !other.IsBoss && Left(clock, week, other) > 0)
        )
            throw Refusal.Wrong;
        // Filled with the same numbers that the client is sent, so that the shared rule counts the
        // tries left on both sides alike.
        var tries = new SageBossAccessor
        {
            BossIndex = week.Level,
            SageBossChallengeNum = visits.Made,
            SageBossChallengeBuy = visits.Bought,
        };
        if (tries.GetSageBossMaxChallengeNum() < 1)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        // Counted only after the last refusal, so a refused strike costs no try.
        visits.Made++;
        var damage = Damage(player);
        if (!week.Blows.TryGetValue(player.Uid, out var blows))
            week.Blows[player.Uid] = blows = [];
        blows[sage.Idx] = blows.GetValueOrDefault(sage.Idx) + damage;
        // Goes through Now, so if this blow was the last one needed, the level falls here and the
        // player is already shown the next.
        Tell(player);
        return new() { Damage = damage };
    }

    /// <summary>Ten rounds against somebody of the own level who does not strike back.</summary>
    static int Damage(Player player)
    {
        // Multiplies the opponent's health so that its usual amount does not limit what ten rounds
        // can count. The result depends on the player, not on the sage chosen or the level.
        const int patience = 100;
        var sage = Fighter.Of(player.Server.People.At(player.Server.Now).First(), player.Level);
        sage.Hero.Hp = sage.Hero.Hp * patience;
        sage.Hero.Attack = 0;
        sage.Places = [0, 0, 0];
        sage.FromStart = [];
        sage.PetSkills = [];
        var match = new Match(0, BattleType.My_Auto_Fight, PVESceneType.NpcToNpc, Fighter.Of(player), sage);
        match.Fight(new int[Rounds]);
        match.Tire();
        // At least 1, so that even the weakest strike leaves a mark on the sage.
        return Math.Max(1, sage.Lost);
    }

    [Answers]
    static S2C_CrossSageBuyChallenge Buy(Player player, C2S_CrossSageBuyChallenge request)
    {
        player.NeedsLevel(GameConstUtils.world_creator_open_level);
        if (player.Server.Clock(Contest.Sage).Stage != Edition.Open)
            throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO); // it would be gone when they come again
        var visits = Of(player);
        // There is one price for each purchase, so the length of the list is also the limit: with
        // three prices, a fourth purchase is refused.
        if (visits.Bought >= GameConstUtils.sage_boss_challenge_diamond.Length)
            throw new Refusal(LOBBY_WARN_GOU_MAI_CI_SHU_SHANG_XIAN);
        // The count before the purchase picks the price, so it may rise only afterwards.
        player.Pay(WealthType.Diamond, GameConstUtils.sage_boss_challenge_diamond[visits.Bought]);
        visits.Bought++;
        TellSelf(player);
        return new();
    }

    /// <summary>
    /// Enough after Buy and Take, which change the player's own numbers but do no damage to the
    /// sages.
    /// </summary>
    static void TellSelf(Player player)
    {
        var visits = Of(player);
        player.Send(
            new S2C_SnapshotCrossSafeSelf
            {
                SageBossRewardIndex = Now(player.Server).Level - visits.Waiting.Count,
                SageBossChallengeNum = visits.Made,
                SageBossChallengeBuy = visits.Bought,
            }
        );
    }

    /// <summary>A level's share, the oldest first.</summary>
    [Answers]
    static S2C_CrossSageReward Take(Player player, C2S_CrossSageReward request)
    {
        // A level may have fallen since the last request; this puts its share in the list before
        // the list is read.
        Now(player.Server);
        var waiting = Of(player).Waiting;
        if (waiting.Count == 0)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        var share = waiting[0];
        waiting.RemoveAt(0);
        player.Gain(WealthType.SagePoint, share.Power);
        TellSelf(player);
        return new() { HaveMvp = share.IsStrongest, SagePoint = share.Power };
    }
}
