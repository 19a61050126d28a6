namespace LocalServer;

/// <summary>
/// One week of the realm war, as all its contests share it: <c>var war = server.War()</c>. What belongs to the week is
/// kept by <see cref="Of{T}()"/> and <see cref="Of{T}(Player)"/> and gone with it; who fights is a <see cref="Fighter"/>
/// made of the cross role. Times are those of its <see cref="Clock"/>.
/// </summary>
public sealed partial class War
{
    [KeptAs("War.Week")]
    sealed class Week
    {
        public int Number;
        public Kept Kept = new();
    }

    public Server Server { get; }
    public ContestClock Clock { get; }
    public Edition Edition { get; }
    public int Number => Edition.Number;

    /// <summary>Of a week that is over its last moment.</summary>
    public long Now => Math.Min(Clock.Now, Edition.Ends - 1);
    public CrossAccessor.RaceStageStep Stage => (CrossAccessor.RaceStageStep)Edition.StageAt(Now);

    War(Server server, ContestClock clock, int number) => (Server, Clock, Edition) = (server, clock, clock.EditionOf(number));

    /// <summary>The week that runs. The first who asks in a new one closes the last.</summary>
    internal static War Running(Server server)
    {
        var clock = server.Clock(Contest.War);
        var kept = server.Of<Week>();
        if (kept.Number != clock.Edition.Number)
        {
            if (kept.Number > 0 && kept.Number < clock.Edition.Number)
                new War(server, clock, kept.Number).Close();
            kept.Number = clock.Edition.Number;
            kept.Kept = new();
        }
        return new(server, clock, kept.Number);
    }

    /// <summary>What the whole week shares.</summary>
    public T Of<T>()
        where T : class, new() => Server.Of<Week>().Kept.Of<T>();

    /// <summary>What a player has done in this week.</summary>
    public T Of<T>(Player player)
        where T : class, new()
    {
        var week = player.Of<Week>();
        if (week.Number != Number)
        {
            week.Number = Number;
            week.Kept = new();
        }
        return week.Kept.Of<T>();
    }

    /// <summary>Days since Monday 0:00.</summary>
    public int Day => (int)((Now - Edition.Begins) / Days.Day);

    public long At(int day, double hour) => Edition.Begins + day * Days.Day + (long)(hour * Days.Hour);

    // ---- the realms

    static CrossGroup Group => field ??= Table<CrossGroup>.Rows.Values.First(g => g.ServerList.Contains(Somebody.OwnRealm));

    /// <summary>In the order by which the client's tables count them.</summary>
    public static int[] Realms => Group.ServerList;

    /// <summary>
    /// The others of a realm who go to war: all for whom it is open, and in a young realm the next best, so that every
    /// place is taken.
    /// </summary>
    public List<Person> PeopleOf(int realm, long time)
    {
        const int least = 7 * Drawn; // a realm's first teams: three in its capital, two at each of two cities
        return
        [
            .. Clock
                .People(time, Number)
                .Where(p => p.Realm == realm)
                .OrderByDescending(p => p.Level)
                .TakeWhile((p, i) => p.Level >= GameConstUtils.module_cross || i < least),
        ];
    }

    // ---- war merit

    [KeptAs("War.Merit")]
    sealed class Merit
    {
        public int Earned;
        public bool IsTaken;
    }

    /// <summary>For what a player has done; paid when the week is over.</summary>
    public void Earn(Player player, int merit) => Of<Merit>(player).Earned += merit;

    public int Earned(Player player) => Of<Merit>(player).Earned + RingMerit(player);

    /// <summary>
    /// Who has not taken the reward finds it in a letter. Whatever goes wrong, the next week begins, and the own merit is
    /// paid even if the realm's cannot be reckoned.
    /// </summary>
    void Close()
    {
        var ofRealm = 0;
        FightDue();
        Server.Try(() => ofRealm = MeritOf(Somebody.OwnRealm));
        foreach (var player in Server.Players)
            Server.Try(() => SendMerit(player, ofRealm));
    }

    void SendMerit(Player player, int ofRealm)
    {
        if (Earned(player) > 0 && !Of<Merit>(player).IsTaken)
            Mails.SendGoods(
                player,
                "没领的战功",
                "上周的战功记在账上，没有人来领。账房怕墨褪了，先给你寄来。",
                "名册堂",
                GoodsDrop.CreateWealth(WealthType.CrossGold, Reward(player, ofRealm))
            );
    }

    /// <summary>The own merit and the realm's, each with what the card adds.</summary>
    int Reward(Player player, int ofRealm) =>
        new[] { Earned(player), ofRealm }.Sum(merit => merit + GameUtils.GetCrossStatisCrossGold(merit, player.IsVip));

    [Answers]
    static S2C_GetCrossStatisReward Take(Player player, C2S_GetCrossStatisReward request)
    {
        var war = player.Server.War();
        var merit = war.Of<Merit>(player);
        if (merit.IsTaken)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        if (war.Stage != CrossAccessor.RaceStageStep.CompeteEnd || war.Earned(player) < 1)
            throw Refusal.Wrong;
        merit.IsTaken = true;
        var reward = war.Reward(player, war.MeritOf(player.Realm));
        player.Gain(WealthType.CrossGold, reward);
        player.Changed(PlayerAttribute.CrossIsRewarded, 1);
        return new() { CrossGod = reward };
    }
}

partial class Server
{
    public War War() => LocalServer.War.Running(this);
}
