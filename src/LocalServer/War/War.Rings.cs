using SoloStage = Shared.CrossSoloInfo.CrossSoloStage;

namespace LocalServer;

// five rings, each for some levels: whoever wins one stands there, earns a point an hour, and once a day somebody wants it back
public partial class War
{
    const long Hour = Days.Hour;
    const long Shift = 3 * Hour;
    const int PointsForWin = 3;
    const int PointsForTrying = 1;
    const int MeritForWin = 6;
    const int MeritForLoss = 2;
    const int MeritOfChampion = 60;

    /// <summary>The players who have held each ring, one after the other.</summary>
    [KeptAs("War.Rings")]
    sealed class Rings
    {
        public Dictionary<int, List<Reign>> Reigns = [];

        /// <summary>The holders as they were counted last, for all who look in the same minute.</summary>
        internal (long Minute, List<CrossPlayerItem> Holders) Counted;
    }

    sealed class Reign
    {
        public int Uid;
        public long From;

        /// <summary>Up to this time it is settled who has knocked.</summary>
        public long Until;
        public bool IsOver;
    }

    /// <summary>What a player has done for a ring. Who has fought once stays with that ring for the week.</summary>
    [KeptAs("War.Ring")]
    sealed class RingFights
    {
        public int Wins;
        public int Losses;
        public int Level;
        public int All => Wins + Losses;
        public int Points => PointsForWin * Wins + PointsForTrying * Losses;
    }

    /// <summary>What an open client knows of the rings.</summary>
    [KeptAs("War.SeenRings")]
    sealed class SeenRings
    {
        internal Line? By;
        internal List<CrossPlayerItem> Holders = [];
    }

    long RingsOpen => At(0, 10);
    long RingsClose => At(3, 22);

    /// <summary>Of rings that have closed their last moment.</summary>
    long RingNow => Math.Min(Now, RingsClose);
    SoloStage RingStage =>
        Now < RingsOpen ? SoloStage.None
        : Now <= RingsClose ? SoloStage.SoloBattle
        : SoloStage.SoloReward;

    static int RingCount => GameConstUtils.array_cross_solo_level.Length;

    int LevelAtRing(Player player) =>
        Of<RingFights>(player).Level is > 0 and var level ? level : Role(player)?.SavePlayerLevel ?? player.Level;

    int RingOf(Player player) => CrossAccessor.GetSoloAreaIndex(LevelAtRing(player));

    // ---- who holds a ring

    ILookup<int, Person> Contenders =>
        field ??= Realms.SelectMany(realm => PeopleOf(realm, Edition.Begins)).ToLookup(p => CrossAccessor.GetSoloAreaIndex(p.Level));
    readonly Dictionary<(int Ring, long Shift), Person?> favourites = [];

    /// <summary>The others hand a ring on among themselves: who is beaten by one may fare better against the next.</summary>
    Person? Favourite(int ring, long time)
    {
        var shift = (Math.Clamp(time, RingsOpen, RingsClose - 1) - RingsOpen) / Shift;
        if (!favourites.TryGetValue((ring, shift), out var best))
            favourites[(ring, shift)] = best = Contenders[ring].MaxBy(p => p.Care + p.Form((long)Contest.War, Number, shift));
        return best;
    }

    /// <summary>The players' reigns, settled up to now: once a day the one whose ring it would be comes and wants it back.</summary>
    List<Reign> Reigns(int ring)
    {
        var all = Of<Rings>().Reigns;
        if (!all.TryGetValue(ring, out var reigns))
            all[ring] = reigns = [];
        if (reigns is not [.., { IsOver: false } reign])
            return reigns;
        for (var day = 0; day <= Day && !reign.IsOver; day++)
        {
            var knock = At(day, 10 + 12 * Draw.Unit(Number, reign.Uid, day)); // between 10:00 and 22:00
            if (knock <= reign.Until || knock > RingNow)
                continue;
            reign.Until = knock;
            reign.IsOver = Server.Find(reign.Uid) is not { } player || !Duel(player, Favourite(ring, knock), isHolder: true).IsWon();
        }
        if (!reign.IsOver)
            reign.Until = Math.Max(reign.Until, RingNow);
        return reigns;
    }

    /// <summary>A player who has won it and not lost it since, else one of the others; null when nobody has such a level yet.</summary>
    Somebody? Holder(int ring) =>
        Reigns(ring) is [.., { IsOver: false, Uid: var uid }] && Server.Find(uid) is { } player ? player : Favourite(ring, RingNow);

    /// <summary>
    /// One of the others comes with the spells of the player's level: those of some levels are much better than of
    /// others. They take turns to begin, who wants the ring first.
    /// </summary>
    public static bool[] Duel(Player player, Somebody? other, bool isHolder)
    {
        var level = RoleOf(player).SavePlayerLevel;
        return player.Challenge(other, fighter => Fighter(fighter.Who!, level), battle => battle % 2 == 1 == isHolder);
    }

    // ---- points

    /// <summary>Everybody of a ring who has points; equal ones in the order of their realms, players first.</summary>
    List<(Somebody Who, int Num)> RingRanks(int ring)
    {
        var points = new Dictionary<int, int>();
        var reigns = Reigns(ring);
        var before = 0;
        for (var hour = RingsOpen + Hour; hour <= RingNow; hour += Hour)
        {
            var holder = reigns.Find(r => r.From < hour && hour <= r.Until)?.Uid ?? Favourite(ring, hour - 1)?.Uid ?? 0;
            var hasWon = holder != before && before != 0 && holder > Person.FirstUid; // a player's wins are counted as they come
            points[holder] = points.GetValueOrDefault(holder) + 1 + (hasWon ? PointsForWin : 0);
            before = holder;
        }
        var players = Server
            .Players.Where(p => Of<RingFights>(p).All > 0 && RingOf(p) == ring)
            .Select(p => Row(p, Of<RingFights>(p).Points));
        var others = Contenders[ring].Select(p => Row(p, PointsForTrying * Tries(p)));
        return [.. players.Concat(others).Where(row => row.Num > 0).OrderByDescending(row => row.Num)];

        (Somebody Who, int Num) Row(Somebody who, int fought) => (who, fought + points.GetValueOrDefault(who.Uid));
    }

    /// <summary>How often one of the others has tried in vain up to now.</summary>
    int Tries(Person who) =>
        Enumerable
            .Range(0, GameConstUtils.num_cross_solo_challenge_free)
            .Count(i => RingsOpen + (RingsClose - RingsOpen) * Draw.Unit(Number, who.Id, i) <= RingNow);

    (int Points, int Rank) StandingAtRing(Player player) =>
        RingRanks(RingOf(player)) is var ranks && ranks.FindIndex(r => r.Who == player) is >= 0 and var rank
            ? (ranks[rank].Num, rank)
            : (0, -1);

    /// <summary>What a player has earned there; a holder whom nobody has thrown down by the end is its champion.</summary>
    int RingMerit(Player player) =>
        Of<RingFights>(player) is { All: > 0 } fights
            ? MeritForWin * fights.Wins
                + MeritForLoss * fights.Losses
                + (Now > RingsClose && Holder(RingOf(player)) == player ? MeritOfChampion : 0)
            : 0;

    // ---- told

    List<CrossPlayerItem> RingHolders()
    {
        var rings = Of<Rings>();
        var minute = Now / Days.Minute;
        if (rings.Counted.Minute != minute)
            rings.Counted = (minute, [.. Enumerable.Range(0, RingCount).Select(HolderItem)]);
        return rings.Counted.Holders;
    }

    CrossPlayerItem HolderItem(int ring) =>
        Holder(ring) is { } who
            ? new CrossPlayerItem
            {
                ServerIdx = who.Realm,
                PlayerUid = who.Uid,
                PlayerName = who.Name,
                SectType = who.Sect,
                Sex = who.Sex,
                PlayerIcon = who.ShownHead,
                Num = RingRanks(ring).Find(r => r.Who == who).Num,
            }
            : new()
            {
                ServerIdx = GameConstUtils.name_cross_city_npc,
                PlayerUid = -1 - ring,
                PlayerName = StandIn.Name,
            };

    static Hero StandIn => Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero)!;

    /// <summary>Also for who asks only for the holders: else the client would go on with last week's challenges.</summary>
    [Pulls(PullInfoType.CrossSoloInfo), Pulls(PullInfoType.CrossSoloPosList)]
    static void TellRings(Player player, int idx)
    {
        var war = player.Server.War();
        var clock = war.Clock;
        var holders = war.RingHolders();
        var (points, rank) = war.StandingAtRing(player);
        var isOver = war.RingStage == SoloStage.SoloReward;
        player.Send(
            new S2C_SnapshotCrossSoloInfo
            {
                CurSoloStage = war.RingStage,
                IsRewardStage = isOver,
                MySaveDataLevel = war.LevelAtRing(player),
                SelfRank = rank,
                MyPoint = points,
                CrossSoloBattleStartTime = clock.OnWire(war.RingsOpen),
                CrossSoloBattleEndTime = clock.OnWire(war.RingsClose),
                CrossSoloRewardStartTime = clock.OnWire(war.RingsClose),
                CrossSoloRewardEndTime = clock.OnWire(war.Edition.Ends),
                SoloChallengeNum = war.Of<RingFights>(player).All,
                CrossSoloPoint = war.RingMerit(player),
                SoloPlayer = holders,
                ChampionPlayers = holders,
            }
        );
        if (!isOver)
        {
            player.Of<SeenRings>().By = player.Line;
            player.Of<SeenRings>().Holders = [.. holders];
        }
    }

    /// <summary>Whoever waits before the rings can fight as soon as they open.</summary>
    [Turns(Contest.War)]
    static void OpenRings(Server server)
    {
        if (server.War().RingStage != SoloStage.SoloBattle)
            return;
        foreach (var player in server.Online.Where(player => player.Of<SeenRings>().By == player.Line).ToList())
        {
            TellChanges(player); // an open page redraws its rings for these alone
            TellRings(player, 0);
        }
    }

    /// <summary>Who has been shown the rings hears of each change.</summary>
    [At(Moment.Minute)]
    static void TellChanges(Player player)
    {
        var seen = player.Of<SeenRings>();
        if (seen.By == null || seen.By != player.Line || player.Server.War() is not { RingStage: SoloStage.SoloBattle } war)
            return;
        foreach (var (ring, holder) in war.RingHolders().Index())
            if ((holder.PlayerUid, holder.Num) != (seen.Holders[ring].PlayerUid, seen.Holders[ring].Num))
                player.Send(new S2C_SnapshotCrossSoloPos { Pos = ring, PlayerItem = seen.Holders[ring] = holder });
    }

    [Answers]
    static S2C_PullCrossSoloRank Ranks(Player player, C2S_PullCrossSoloRank request)
    {
        player.Send(new S2C_SnapshotCrossSoloRank { PlayerItems = Ranks(player.Server.War().RingRanks(request.AreaIndex)) });
        return new();
    }

    // ---- a challenge

    [Answers]
    static S2C_EnterCrossSoloPVE ChallengeHolder(Player player, C2S_EnterCrossSoloPVE request)
    {
        var war = player.Server.War();
        var ring = war.RingOf(player);
        if (war.RingStage != SoloStage.SoloBattle)
            throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO);
        if (Role(player) == null || request.Pos != ring)
            throw Refusal.Wrong;
        var holder = war.Holder(ring);
        if (holder == player)
            throw Refusal.Wrong;
        var fights = war.Of<RingFights>(player);
        var isFree = fights.All < GameConstUtils.num_cross_solo_challenge_free;
        if (fights.All >= GameConstUtils.max_cross_solo_challenge_num || !isFree && !request.UseDiamond)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        if (!isFree)
            player.Pay(GamePlayer.WealthType.Diamond, GameConstUtils.num_diamond_cross_solo_challenge);
        fights.Level = war.LevelAtRing(player);

        var bouts = Duel(player, holder, isHolder: false);
        if (bouts.IsWon())
        {
            fights.Wins++;
            var reigns = war.Reigns(ring);
            if (reigns is [.., { IsOver: false } reign])
                reign.IsOver = true;
            reigns.Add(
                new()
                {
                    Uid = player.Uid,
                    From = war.Now,
                    Until = war.Now,
                }
            );
        }
        else
            fights.Losses++;

        var (points, rank) = war.StandingAtRing(player);
        player.Changed(PlayerAttribute.CrossSoloAfterWin, points, fights.All, rank);
        war.Of<Rings>().Counted = default;
        foreach (var viewer in player.Server.Online)
            TellChanges(viewer);
        return new() { WinLayer = bouts.Bits(), Player = holder?.OnStage ?? new() { HeroIdx = StandIn.Idx, Name = StandIn.Name } };
    }
}
