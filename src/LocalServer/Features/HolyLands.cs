/*
 * Runs walks across maps, with player.InMap marking the map a player is in. HolyLands handles the
 * sect's own lands and the festival road: Enter uses up an entry and starts a Walk, Throw moves
 * and pays, End clears InMap. Contested maps go to HolyContest, where each Attack fights the
 * keeper of the next place and Settle books the points from the land's sect to the player's. These
 * bookings lie in the server's Haul, which must be fetched through HaulOf, because that call
 * closes the last contest's books once a new one has begun. Riches adds the bookings to a drawn
 * gain or loss for each sect.
 */
using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>
/// The holy lands of the own sect and the festival's road: a die leads from place to place, and each pays. Contested
/// lands begin here, too.
/// </summary>
static class HolyLands
{
    /// <summary>The way that is being gone.</summary>
    [KeptAs("HolyLands.Walk")]
    sealed class Walk
    {
        /// <summary>
        /// Index into the map's Reward; -1 stands before the first place, so Place + 1 is the
        /// number of places reached.
        /// </summary>
        public int Place = -1;
        public int Throws;
        /// <summary>
        /// Key of the event that helps the next throw, 0 for none.
        /// </summary>
        public int Event;
    }

    [KeptAs("HolyLands.Today")]
    sealed class Entries
    {
        public int Lands;
    }

    const int Faces = 4;
    /// <summary>
    /// In percent, against a draw from 0 to 99.
    /// </summary>
    const int EventChance = 30;
    const int MoreSteps = 2;

    [Fills]
    static void Entry(Player player, S2C_SnapshotEnterBotting entry) => entry.ResMapNum = player.Today<Entries>().Lands;

    [Answers]
    static S2C_EnterResMap Enter(Player player, C2S_EnterResMap request)
    {
        if (Table<MapData>.Get(request.MapId) is not { } map)
            throw Refusal.Wrong;
        player.NeedsLevel(map.OpenLevel);
        switch (map.Type)
        {
            // The contest makes its own checks and sends its own snapshot, which is why Tell is
            // left out for it below.
            case MapData.MapType.PVPResMap:
                HolyContest.Enter(player, map);
                break;
            // The condition covers both types and must stand before their plain cases: whoever
            // comes back to the same map pays no second entry and keeps the Walk.
            case MapData.MapType.ResMap or MapData.MapType.FestivitySearchMap when player.InMap == map.Idx:
                break; // goes on where he stood
            case MapData.MapType.ResMap:
                player.NeedsLevel(GameConstUtils.module_res_map);
                if (player.Sect == SectType.None || map.TypeValue != (int)player.Sect)
                    throw Refusal.Wrong;
                if (player.Today<Entries>().Lands >= GameConstUtils.num_res_map_enter)
                    throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
                player.Today<Entries>().Lands++;
                Begin(player, map);
                break;
            case MapData.MapType.FestivitySearchMap:
                // Throws when no walk is left, so it must come before Begin wipes the old way.
                Festivals.EnterRoad(player, map.Idx);
                Begin(player, map);
                break;
            default:
                throw Refusal.Wrong;
        }
        if (map.Type != MapData.MapType.PVPResMap)
            Tell(player);
        return new();
    }

    static void Begin(Player player, MapData map)
    {
        // Overwrites whatever map the player was in; an unfinished walk elsewhere is given up.
        player.InMap = map.Idx;
        var walk = player.Of<Walk>();
        walk.Place = -1;
        walk.Throws = 0;
        walk.Event = 0;
    }

    static void Tell(Player player)
    {
        var walk = player.Of<Walk>();
        player.Send(
            new S2C_SnapshotResMapInfo
            {
                resMapNum = player.Today<Entries>().Lands,
                resMapAction = walk.Throws,
                resMapMoveIndex = walk.Place,
                resMapEvent = walk.Event,
            }
        );
    }

    /// <summary>
    /// Refuses when the player is in no map or in a contested one, so a die can't be thrown in a
    /// raid.
    /// </summary>
    static MapData Land(Player player) =>
        Table<MapData>.Get(player.InMap) is { Type: MapData.MapType.ResMap or MapData.MapType.FestivitySearchMap } map
            ? map
            : throw Refusal.Wrong;

    [Answers]
    static S2C_ResMapDice Throw(Player player, C2S_ResMapDice request)
    {
        var map = Land(player);
        var walk = player.Of<Walk>();
        if (walk.Place + 1 >= map.Reward.Length)
            throw Refusal.Wrong;
        var isFestival = map.Type == MapData.MapType.FestivitySearchMap;
        // Below zero the throw is free, from zero on it is the index of the price. With 5 free
        // throws, Throws 4 gives -1, Throws 5 the first price and Throws 6 the second.
        var bought = walk.Throws - (isFestival ? Festivals.RoadThrows(player) : GameConstUtils.num_res_map_action);
        if (bought >= 0)
        {
            // The festival road has an empty price list, so it refuses as soon as the free throws
            // are gone.
            var prices = isFestival ? [] : GameConstUtils.array_res_map_action_cost;
            if (!request.useDiamond || bought >= prices.Length)
                throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
            player.Pay(WealthType.Diamond, prices[bought]);
        }

        var thrown = Random.Shared.Next(Faces) + 1;
        // Read before Event is drawn anew below: an event helps the throw after the one that found
        // it.
        var helps = Table<ResourceMapEvent>.Get(walk.Event)?.Type;
        var steps = helps == ResourceMapEvent.EventType.UpMove ? thrown + MoreSteps : thrown;
        // Stops at the last place. With 20 places, standing on 17, a throw of 4 with two more
        // steps would reach 23 and ends on 19.
        walk.Place = Math.Min(walk.Place + steps, map.Reward.Length - 1);
        walk.Throws++;
        walk.Event =
            Random.Shared.Next(100) < EventChance
                ? Table<ResourceMapEvent>.Rows.Keys.ElementAt(Random.Shared.Next(Table<ResourceMapEvent>.Rows.Count))
                : 0;
        player.Count(ConType.PVEResMapMove);
        Tell(player);
        var found = player.GiveLoot(map.Reward[walk.Place]);
        // DiceNum is the bare throw without the extra steps; the place itself went out with Tell.
        // UpIncome gives the place's loot in a second GiveLoot call and joins both lists.
        return new()
        {
            DiceNum = thrown,
            GoodsList = helps == ResourceMapEvent.EventType.UpIncome ? [.. found, .. player.GiveLoot(map.Reward[walk.Place])] : found,
        };
    }

    [Answers]
    static S2C_ResMapEnd End(Player player, C2S_ResMapEnd request)
    {
        // Leaving is allowed from any place, but only the last one counts as success. The Walk
        // stays as it is until Begin resets it.
        var map = Land(player);
        var walk = player.Of<Walk>();
        player.InMap = 0;
        return new() { IsSuccess = walk.Place + 1 >= map.Reward.Length };
    }
}

/// <summary>圣地之争, each week: who goes furthest through another sect's holy land by night brings its riches home.</summary>
static class HolyContest
{
    /// <summary>The way that is being gone, and in which contest; the last one whose reward was taken.</summary>
    [KeptAs("HolyContest.Raid")]
    sealed class Raid
    {
        /// <summary>
        /// Attack and Settle compare it with the latest contest, so a raid can't be carried over
        /// into the next one.
        /// </summary>
        public int Session;
        public int Rewarded;
        public int Place = -1;
        public int Points;
        /// <summary>
        /// The first revival is free, later ones cost diamonds.
        /// </summary>
        public int Revivals;
        public bool IsDead;

        /// <summary>The login whose window shows the land, so it can hear that the gates close.</summary>
        [JsonIgnore]
        public string? Watcher;
    }

    [KeptAs("HolyContest.Today")]
    sealed class Entries
    {
        public int Raids;
    }

    /// <summary>What real players have carried from sect to sect, and how far each of them came in whose land.</summary>
    [KeptAs("HolyContest.Week")]
    sealed class Haul
    {
        /// <summary>
        /// The contest to which Moved and Places belong; it may lag behind until HaulOf is called.
        /// </summary>
        public int Session;
        /// <summary>
        /// Net points by sect, below zero for one that lost more than it won. Settle books each
        /// amount twice with opposite signs, so the sum stays zero.
        /// </summary>
        public Dictionary<SectType, int> Moved = [];
        /// <summary>
        /// By Uid the most places passed in one raid. An entry of 0 still counts as having taken
        /// part.
        /// </summary>
        public Dictionary<int, int> Places = [];
    }

    const long Week = 7 * Days.Day;
    const int Sects = 6;
    /// <summary>
    /// The most that the drawing alone gives or takes from a sect; what players carry is added on
    /// top.
    /// </summary>
    const int MostMoved = 1500;

    /// <summary>The first keeper is so many levels below the player, and each further one so many above the last.</summary>
    const int Weakest = 12;
    const double Stronger = 1.5;

    /// <summary>A purse lies at each fifth place.</summary>
    const int PurseEach = 5;

    /// <summary>How many daily rewards a member gets, by the sect's place.</summary>
    static readonly int[] prizes = [3, 2, 2, 1, 1, 1];

    static long Opens(long monday) => monday + GameConstUtils.time_pvp_res_map_start;

    static long Closes(long monday) => monday + GameConstUtils.time_pvp_res_map_end;

    static bool IsOpen(Server server)
    {
        var monday = Days.Monday(server.Now);
        return Opens(monday) < server.Now && server.Now < Closes(monday);
    }

    /// <summary>The contest that runs or ran last: its number, 0 before the first, and its Monday.</summary>
    static (int Number, long Monday) Latest(Server server)
    {
        // Until this week's gates open, last week's contest is still the latest.
        var monday = Days.Monday(server.Now);
        if (server.Now < Opens(monday))
            monday -= Week;
        var origin = server.Of<Entrance.World>().Origin;
        var first = Days.Monday(origin);
        // A server begun after the close of its first week's contest counts from the following
        // Monday.
        if (Closes(first) <= origin)
            first += Week;
        // The first contest's Monday gives 0 weeks and so number 1; the Monday before gives -1 and
        // so 0.
        return (Math.Max(0, (int)((monday - first) / Week) + 1), monday);
    }

    static Haul HaulOf(Server server)
    {
        var haul = server.Of<Haul>();
        var (number, monday) = Latest(server);
        if (haul.Session == number)
            return haul;
        // The old books must be settled before they are cleared, since SendLeft reads Places and
        // Session. The Monday is counted back: with 4 stored and 6 running, two weeks. This
        // overload takes Moved directly; Riches(server) would call HaulOf again before Session has
        // changed, without end.
        SendLeft(server, haul, Riches(monday - (number - haul.Session) * Week, share: 1, haul.Moved));
        haul.Session = number;
        haul.Moved.Clear();
        haul.Places.Clear();
        return haul;
    }

    /// <summary>
    /// How rich each sect is, in their order: the others win and lose while it lasts, and together they stay as they
    /// were.
    /// </summary>
    static int[] Riches(Server server)
    {
        var (number, monday) = Latest(server);
        if (number == 0)
            return [.. Enumerable.Repeat(GameConstUtils.num_pvp_res_map_start_point, Sects)];
        // Runs from 0 at the opening to 1 at the close and stays 1 until the next opening.
        var share = Math.Clamp((server.Now - Opens(monday)) / (double)(Closes(monday) - Opens(monday)), 0, 1);
        return Riches(monday, share, HaulOf(server).Moved);
    }

    /// <param name="share">how much of the contest is over</param>
    static int[] Riches(long monday, double share, Dictionary<SectType, int> moved)
    {
        double[] drawn = [.. Enumerable.Range(1, Sects).Select(sect => Math.Clamp(Draw.Bell(monday, sect), -1, 1))];
        // Taking the mean away makes the shifts add up to nothing, but for rounding. Drawn values
        // of 1 and five times -0.8 have the mean -0.5: at share 1 the first sect gains 1500 and
        // the others lose 300 each.
        var mean = drawn.Average();
        var most = Math.Max(1, drawn.Max(d => Math.Abs(d - mean))); // so that nobody moves by more than MostMoved
        return
        [
            .. drawn.Select(
                (d, i) =>
                    GameConstUtils.num_pvp_res_map_start_point
                    + (int)Math.Round((d - mean) / most * share * MostMoved)
                    + moved.GetValueOrDefault((SectType)(i + 1))
            ),
        ];
    }

    [Pulls(PullInfoType.PVPResMapSectPoint)]
    static void Tell(Player player, int idx) =>
        player.Send(
            new S2C_SnapshotPVPResSectPoint { CurSession = Latest(player.Server).Number, SectPointList = [.. Riches(player.Server)] }
        );

    [Fills]
    static void Entry(Player player, S2C_SnapshotEnterBotting entry)
    {
        entry.PVPResMapNum = player.Today<Entries>().Raids;
        entry.PVPResMapRewardSession = player.Of<Raid>().Rewarded;
    }

    [Answers]
    static S2C_PVPResMapSectReward Reward(Player player, C2S_PVPResMapSectReward request)
    {
        var raid = player.Of<Raid>();
        var number = Latest(player.Server).Number;
        if (player.Sect == SectType.None)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        // Rewards can be fetched only between the close and the next opening; after that SendLeft
        // mails them.
        if (number == 0 || IsOpen(player.Server))
            throw Refusal.Wrong;
        if (raid.Rewarded == number)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        // Marked before the loot is given; the same mark keeps SendLeft from mailing it again.
        player.Changed(PlayerAttribute.PVPResMapRewardSession, raid.Rewarded = number);
        return new() { GoodsList = player.GiveLoot(Prize(player, Riches(player.Server))) };
    }

    static int[] Prize(Player player, int[] riches)
    {
        // Counts the richer sects, so equals share the better place: two sects tied behind the
        // first both get place 1 and two rewards. Sects are numbered from 1, riches from 0.
        var place = riches.Count(other => other > riches.ElementAtOrDefault((int)player.Sect - 1));
        return [.. Enumerable.Repeat(Table<HeroLevelUp>.Get(player.Level)!.PVPDailyReward, prizes[Math.Min(place, prizes.Length - 1)])];
    }

    /// <summary>The next contest has no button for what the last one gave: it comes by mail to those who took part.</summary>
    static void SendLeft(Server server, Haul haul, int[] riches)
    {
        // Uids for which Find yields no player drop out. The prize goes by the sect and level that
        // the player has at the mailing.
        foreach (var player in haul.Places.Keys.Select(server.Find).OfType<Player>())
            if (player.Sect != SectType.None && player.Of<Raid>().Rewarded < haul.Session)
            {
                player.Of<Raid>().Rewarded = haul.Session;
                Mails.SendGoods(
                    player,
                    "圣地分下来的东西",
                    "上次圣地之争，门派分了东西，你那一份没有人来领。脚印已经擦掉了，东西给你寄来。",
                    "名册堂",
                    Prize(player, riches).SelectMany(Loots.Roll)
                );
            }
    }

    /// <summary>
    /// Called for its effect alone: the old contest is settled even if nobody looks at the new one.
    /// </summary>
    [At(Moment.Day)]
    static void NewDay(Player player) => HaulOf(player.Server);

    // ---- a raid

    /// <summary>Whose land it is; the market has no sect.</summary>
    static SectType Owner(MapData map) => map.TypeValue < Sects ? (SectType)(map.TypeValue + 1) : SectType.None;

    public static void Enter(Player player, MapData map)
    {
        var raid = player.Of<Raid>();
        var today = player.Today<Entries>();
        // Coming back to the same map skips the checks and the reset; the raid goes on, and only
        // the watcher and the snapshot are new.
        if (player.InMap != map.Idx)
        {
            player.NeedsLevel(GameConstUtils.module_pvp_res_map);
            // One's own land is closed. A player without a sect may still enter the market, whose
            // owner is None as well.
            if (!IsOpen(player.Server) || Owner(map) == player.Sect && player.Sect != SectType.None)
                throw Refusal.Wrong;
            if (today.Raids >= GameConstUtils.num_pvp_res_map_enter)
                throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
            today.Raids++;
            player.InMap = map.Idx;
            raid.Session = Latest(player.Server).Number;
            raid.Place = -1;
            raid.Points = 0;
            raid.Revivals = 0;
            raid.IsDead = false;
        }
        raid.Watcher = player.LoginToken;
        // A place without a keeper gets the uid -1 - i, so that empty places stay distinct in the
        // list.
        player.Send(
            new S2C_SnapshotPVPResMapInfo
            {
                pvpResMapNum = today.Raids,
                pvpResMapFail = raid.Revivals,
                pvpResMapPoint = raid.Points,
                resMapMoveIndex = raid.Place,
                pvpResMapIsDead = raid.IsDead,
                RankList =
                [
                    .. Keepers(player, map)
                        .Select(
                            (who, i) =>
                                new NetRankBotting.RankItem
                                {
                                    playerUid = who?.Uid ?? -1 - i,
                                    playerName = who?.Name ?? "",
                                    level = LevelAt(player, i),
                                }
                        ),
                ],
            }
        );
    }

    /// <summary>
    /// At player level 50, place 0 has level 38, place 3 has 42 (4.5 is cut to 4) and place 10 has
    /// 53.
    /// </summary>
    static int LevelAt(Player player, int place) =>
        Math.Clamp(player.Level - Weakest + (int)(Stronger * place), 1, GameConstUtils.max_level);

    /// <summary>
    /// Who keeps watch: people of the land's sect, from the second day on also its players who came far themselves, the
    /// best deepest.
    /// </summary>
    static Somebody?[] Keepers(Player player, MapData map)
    {
        var server = player.Server;
        var sect = Owner(map);
        var monday = Latest(server).Monday;
        // The order is mixed from the contest's Monday, the map and the person's id, not stored:
        // Enter and Attack each work it out again.
        Somebody?[] keepers =
        [
            .. server
                .Everybody()
                .OfType<Person>()
                .Where(p => p.Sect == sect)
                .OrderBy(p => Draw.Mix(monday, map.Idx, p.Id))
                .Take(map.WalkList.Length),
        ];
        // Lengthens the list with nulls where the sect has too few people; Attack puts a monster
        // there.
        Array.Resize(ref keepers, map.WalkList.Length);
        if (Days.Of(server.Now) == Days.Of(monday))
            return keepers;
        var real = HaulOf(server)
            .Places.OrderByDescending(p => p.Value)
            .Select(p => server.Find(p.Key))
            .OfType<Player>()
            .Where(p => p.Sect == sect && p != player)
            .Take(keepers.Length);
        // Counts from the end: with 20 places the player who came furthest stands at index 19, the
        // next at 18. They replace the people drawn there.
        foreach (var (i, hero) in real.Index())
            keepers[^(i + 1)] = hero;
        return keepers;
    }

    [Answers]
    static S2C_PVPResMapEnterPVE Attack(Player player, C2S_PVPResMapEnterPVE request)
    {
        var raid = player.Of<Raid>();
        var map = Table<MapData>.Get(player.InMap);
        // Checked at each attack, not just at entry: the gates may have closed or a new contest
        // begun since, and past the last place there is nobody to fight.
        if (
            map?.Type != MapData.MapType.PVPResMap
            || !IsOpen(player.Server)
            || raid.Session != Latest(player.Server).Number
            || raid.Place + 1 >= map.Reward.Length
        )
            throw Refusal.Wrong;
        // Attacking while dead is the revival. With a limit of 3 the first is free, the second and
        // third are paid, and a fourth is refused.
        if (raid.IsDead)
        {
            if (raid.Revivals >= GameConstUtils.num_pvp_res_map_fail)
                throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
            if (raid.Revivals > 0)
                player.Pay(WealthType.Diamond, GameConstUtils.num_pvp_res_map_fail_cost);
            raid.Revivals++;
        }
        var next = raid.Place + 1;
        // A person or player fights at the level of the place, not at their own.
        var keeper = Keepers(player, map)[next] is { } who
            ? Fighter.Of(who, LevelAt(player, next))
            : Fighter.Of(GameConstUtils.array_pvp_res_map_monster[map.TypeValue]);
        var won = player.Fight(BattleType.My_Auto_Fight, PVESceneType.PVPResMap, null, keeper);
        // A defeat leaves Place and Points alone, so the same place is tried again after a
        // revival.
        raid.IsDead = !won;
        player.Changed(PlayerAttribute.PVPResMapIsDead, won ? 0 : 1, raid.Revivals);
        if (!won)
            return new();
        raid.Place = next;
        // Here the map's Reward holds points; in the other lands it is handed to GiveLoot.
        raid.Points += map.Reward[next];
        player.Changed(PlayerAttribute.PVPResMapPoint, raid.Points, raid.Place);
        player.Count(ConType.PVEResMapMove);
        player.Count(ConType.PVPResMapWin);
        // Place indexes 4, 9, 14 and so on carry a purse.
        return new() { Result = true, GoodsList = (next + 1) % PurseEach == 0 ? player.GiveLoot(Purse(player.Level)) : [] };
    }

    /// <summary>The loot of a land that holds half an hour of its income.</summary>
    static int Purse(int level) => 1_301_201_000 + Loots.Land(level) * 10;

    [Answers]
    static S2C_PVPResMapEnd Leave(Player player, C2S_PVPResMapEnd request) => Settle(player, PVPResEndType.Success);

    static S2C_PVPResMapEnd Settle(Player player, PVPResEndType how)
    {
        var raid = player.Of<Raid>();
        var map = Table<MapData>.Get(player.InMap);
        if (map?.Type != MapData.MapType.PVPResMap)
            throw Refusal.Wrong;
        // Cleared before the contest is compared, so a raid from an earlier one ends too, but
        // books nothing.
        player.InMap = 0;
        raid.Watcher = null;
        if (raid.Session != Latest(player.Server).Number)
            return new() { EndType = PVPResEndType.Obsolete };
        var haul = HaulOf(player.Server);
        // Keeps the best of several raids; Keepers later ranks the land's defenders by it.
        haul.Places[player.Uid] = Math.Max(haul.Places.GetValueOrDefault(player.Uid), raid.Place + 1);
        // Without a sect on either side nothing is booked, though GetPoint still shows what was
        // won. Otherwise 120 points from sect 2 to sect 5 add 120 to one and take 120 from the
        // other.
        var carried = player.Sect == SectType.None || Owner(map) == SectType.None ? 0 : raid.Points;
        Move(player.Sect, carried);
        Move(Owner(map), -carried);
        return new()
        {
            EndType = how,
            GetPoint = raid.Points,
            SectPoint = carried,
        };
        void Move(SectType sect, int points) => haul.Moved[sect] = haul.Moved.GetValueOrDefault(sect) + points;
    }

    /// <summary>The gates close.</summary>
    [At(Moment.Second)]
    static void Close(Player player)
    {
        var raid = player.Of<Raid>();
        // Goes on only for the login that last entered, once the gates are closed or a newer
        // contest runs. In the second case Settle answers Obsolete instead of TimeOver.
        if (raid.Watcher != player.LoginToken || IsOpen(player.Server) && raid.Session == Latest(player.Server).Number)
            return;
        // Cleared even if the player is no longer in a contested map, where Settle isn't called.
        raid.Watcher = null;
        if (Table<MapData>.Get(player.InMap)?.Type == MapData.MapType.PVPResMap)
            player.Send(Settle(player, PVPResEndType.TimeOver));
    }
}
