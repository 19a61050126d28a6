/*
 * Leads a player's team through the week's waves and then to the ladder. Of hands out the march
 * and first renews it for a new week or day, so the state is reached only through it. Place fills
 * the team, SetOut opens the day's march, and Meet fights the current wave, keeps the wounds and
 * on a win lets Pass move on. Once Wave is beyond Last, Challenge counts and charges the battles
 * whose places ChildLadder manages.
 */
namespace LocalServer;

/// <summary>出征灵界: three children go from wave to wave, and who has come through all ten this week stands on the ladder.</summary>
static class ChildTowers
{
    /// <summary>A week's march. Whoever falls gets up the next morning, and they go on where they were.</summary>
    [KeptAs("ChildTowers.March")]
    sealed class March
    {
        public int Edition;
        /// <summary>
        /// The wave to be fought next, from 0; Last + 1 means that all are beaten.
        /// </summary>
        public int Wave;
        /// <summary>
        /// Battles on the ladder today, won or lost.
        /// </summary>
        public int Challenges;
        public long Day;
        /// <summary>
        /// Set by SetOut and cleared by the first look at the march on a new day.
        /// </summary>
        public bool IsOnTheWay;
        /// <summary>
        /// By place. It outlasts day and week, and carries the wounds from battle to battle.
        /// </summary>
        public OrderedDictionary<int, ChildTowerData> Team = [];
    }

    const int Places = 3;

    // of the opponents, wave by wave, for children of the highest level
    const int FirstLevel = 80;
    /// <summary>
    /// Wave 0 has level 80, wave 1 level 100, wave 2 level 120, before Meet scales them to the
    /// player.
    /// </summary>
    const int LevelsEach = 20;
    static readonly int highest = Table<ChildLevelUp>.Rows.Keys.Max();
    static int Last => GameConstUtils.max_child_tower_index;

    static March Of(Player player)
    {
        var march = player.Of<March>();
        var clock = player.Server.Clock(Contest.Tower);
        // A new week takes back only the waves; the team stays as it was set.
        if (march.Edition != clock.Edition.Number)
        {
            march.Edition = clock.Edition.Number;
            march.Wave = 0;
        }
        // Past this point it is the first look of a new day: the march halts, the challenges start
        // from 0 and everyone is rested.
        if (march.Day == Days.Of(clock.Now))
            return march;
        march.Day = Days.Of(clock.Now);
        march.IsOnTheWay = false;
        march.Challenges = 0;
        march.Team.Rest();
        return march;
    }

    static bool IsThrough(Player player) => Of(player).Wave > Last;

    [Pulls(PullInfoType.ChildTowerInfo)]
    static void All(Player player, int idx)
    {
        var march = Of(player);
        var clock = player.Server.Clock(Contest.Tower);
        // the hours of Calendar.Tower
        long At(int hour) => clock.OnWire(Days.Midnight(clock.Now) + hour * Days.Hour);
        player.Send(
            new S2C_SnapshotChildTower
            {
                TowerIndex = march.Wave,
                IsStartChallenge = march.IsOnTheWay,
                DataDic = march.Team,
                NextFreshTime = At(24),
                TowerStartTime = At(6),
                TowerEndTime = At(23),
            }
        );
        // Being through is what lets the ladder enter the player; others only look on.
        player.Send(ChildLadder.All(player, IsThrough(player), march.Challenges));
    }

    /// <summary>Whoever has the window open goes on with the new day's hours.</summary>
    [Turns(Contest.Tower)]
    static void Turn(Server server)
    {
        // The ladder's own Turn may run before or after this one: All brings the ladder up to date
        // itself.
        foreach (var player in server.Online.Where(player => player.Level >= GameConstUtils.module_child_tower).ToList())
            All(player, 0);
    }

    /// <summary>Refuses at night.</summary>
    static March InTime(Player player)
    {
        player.NeedsLevel(GameConstUtils.module_child_tower);
        return player.Server.Clock(Contest.Tower).Stage == Edition.Open ? Of(player) : throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO);
    }

    // ---- the line-up

    [Answers]
    static S2C_ChildTowerSetTeam Place(Player player, C2S_ChildTowerSetTeam request)
    {
        // Not InTime: the team may be set at night too.
        var march = Of(player);
        // A child is placed rested, so changes on the way would undo wounds. After the last wave
        // this no longer matters, and the team may change for the ladder.
        if (request.Pos >= Places || march.IsOnTheWay && !IsThrough(player))
            throw Refusal.Wrong;
        march.Team.Place(request.Pos, player.Child(request.ChildIdx));
        TellTeam(player, request.Pos);
        return new();
    }

    /// <summary>
    /// The places must be filled, or the lookup throws.
    /// </summary>
    static void TellTeam(Player player, params int[] places) =>
        player.Send(
            new S2C_SnapshotChildTowerTeam
            {
                TowerIndex = Of(player).Wave,
                DataDic = new(places.Select(place => KeyValuePair.Create(place, Of(player).Team[place]))),
            }
        );

    /// <summary>All of them, rested.</summary>
    public static Fighter[] Fighters(Player player) => player.Fighters(Of(player).Team);

    // ---- the waves

    [Answers]
    static S2C_ChildTowerStartChallenge SetOut(Player player, C2S_ChildTowerStartChallenge request)
    {
        var march = InTime(player);
        // Needs a child in every place; a day's march can be opened once.
        if (march.IsOnTheWay || march.Wave > Last || march.Team.Count < Places)
            throw Refusal.Wrong;
        march.IsOnTheWay = true;
        player.Changed(PlayerAttribute.ChildTowerChallenge, 1);
        return new();
    }

    [Duels(PVESceneType.ChildTowerPVE)]
    static Duel Meet(Player player, C2S_EnterPVE request)
    {
        var march = InTime(player);
        if (!march.IsOnTheWay || march.Wave > Last)
            throw Refusal.Wrong;
        // Takes only those with health left, wounded as they are, and refuses when nobody is.
        var standing = player.Standing(march.Team);
        var wave = Table<ChildTower>.Get(march.Wave)!;
        // as strong as they are to children of the highest level, they are to younger ones
        var level = (FirstLevel + LevelsEach * wave.Index) * Math.Min(player.Level, highest) / highest;
        // The level is multiplied before it is divided, and Opponent cuts it to tens. Were the
        // highest level 100, a player of 45 would meet wave 1 at 100 * 45 / 100 = 45, and so the
        // opponent for 40.
        Fighter[] enemies = [.. Enumerable.Range(0, wave.Num).Select(_ => ChildTeams.Opponent(level))];
        return Duel.Of([.. standing.Select(child => child.Fighter)], enemies, won =>
        {
            // Wounds are kept after a defeat too. The wave then stays, and the fallen are missing
            // until the next day.
            standing.Keep();
            if (won)
                Pass(player, wave);
            // After Pass, because the message also tells which wave is next.
            TellTeam(player, [.. march.Team.Keys]);
        });
    }

    static void Pass(Player player, ChildTower wave)
    {
        // From Last this steps to Last + 1, which opens the ladder. The reward is still that of
        // the wave just beaten.
        Of(player).Wave++;
        player.Send(
            new S2C_GetLoot
            {
                ActionType = Loot.LootActionType.ChildTower,
                ObjId = wave.Index,
                GoodsList = player.GiveLoot(wave.Reward),
            }
        );
    }

    // ---- behind the last wave

    [Answers]
    static S2C_ChildTowerEnterPVP? Challenge(Player player, C2S_ChildTowerEnterPVP request)
    {
        var march = InTime(player);
        var free = GameConstUtils.num_child_tower_pvp_num;
        var prices = GameConstUtils.array_child_tower_pvp_num_diamond;
        if (!IsThrough(player) || !ChildLadder.IsAbove(player, request.EnemyRank))
            throw Refusal.Wrong;
        // Below 0 while free battles remain, then the index into the prices. With 3 free ones, the
        // third gives -1 and costs nothing, the fourth gives 0 and costs the first price.
        var paid = march.Challenges - free;
        if (paid >= prices.Length || paid >= 0 && !request.UseDiamond)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        if (paid >= 0)
            player.Pay(GamePlayer.WealthType.Diamond, prices[paid]);
        // Counted before the battle, so a defeat uses up a challenge as well.
        march.Challenges++;
        player.Send(new S2C_ChildTowerEnterPVP()); // the battle comes after it
        ChildLadder.Challenge(player, request.EnemyRank);
        ChildLadder.Tell(player, march.Challenges);
        // The answer has already been sent above, ahead of the battle.
        return null;
    }

    [Command("wave PLAYER NUMBER   where the children's march stands, from 0; 10 leads to the ladder")]
    static void Jump(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        // One more than Last is allowed, so that the command can lead to the ladder.
        Of(player).Wave = Math.Clamp(int.Parse(words[1]), 0, Last + 1);
        All(player, 0);
    }
}
