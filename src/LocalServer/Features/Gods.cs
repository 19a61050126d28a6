namespace LocalServer;

/// <summary>
/// God positions: ranked titles that are won with one spell a round. Normal ones have room for all who beat their guardian;
/// a special one has seats, and whoever sits there is challenged after the guardian, two bouts of three.
/// </summary>
static class Gods
{
    [KeptAs("Gods.Own")]
    sealed class Own
    {
        /// <summary>Six spells in their order; none before the first saving.</summary>
        public int[] Order = [];

        /// <summary>The last night up to which it is settled who has knocked.</summary>
        public long Night;

        /// <summary>Has lost the seat while away, and is told at the return.</summary>
        public bool IsToHear;
    }

    /// <summary>By position and seat the player who has won it last. It counts as long as that is the player's position.</summary>
    [KeptAs("Gods.Seats")]
    sealed class Seats
    {
        public Dictionary<int, int[]> Won = [];
    }

    const int Bouts = 3;
    const int DaysInSeat = 5;
    const int NightsBetween = 3;
    const long HourOfKnocks = 3 * Days.Hour;
    const PVESceneType Scene = PVESceneType.RankWithPlayer;

    static IEnumerable<God> Special => Table<God>.Rows.Values.Where(god => god.Type == God.GodType.Special);

    // ---- who sits where

    /// <summary>The first rank opens in the fourth land, and each further one takes a land more.</summary>
    static Person[] Worthy(Server server, God god, long time) =>
        [.. server.People.At(time).Where(p => p.Realm == Somebody.OwnRealm && Loots.Land(p.Level) >= 3 + god.Level).OrderBy(p => p.Uid)];

    /// <summary>The others take their seats anew every few days; nobody has two.</summary>
    static Dictionary<(int God, int Seat), Person> Sitting(Server server)
    {
        var seats = new Dictionary<(int, int), Person>();
        var taken = new HashSet<int>();
        var turn = Days.Since(server) / DaysInSeat;
        var begun = server.Of<Entrance.World>().Origin + turn * DaysInSeat * Days.Day;
        foreach (var god in Special)
        {
            var worthy = Worthy(server, god, begun);
            for (var seat = 0; seat < god.TotalNum && worthy.Length > 0; seat++)
            {
                var first = (int)(Draw.Mix(god.Idx, seat, turn) % (ulong)worthy.Length);
                if (worthy[first..].Concat(worthy[..first]).FirstOrDefault(p => taken.Add(p.Uid)) is { } person)
                    seats[(god.Idx, seat)] = person;
            }
        }
        return seats;
    }

    static Somebody?[] Holders(Server server, God god, Dictionary<(int God, int Seat), Person> others)
    {
        var won = server.Of<Seats>().Won.GetValueOrDefault(god.Idx) ?? [];
        return
        [
            .. Enumerable
                .Range(0, god.TotalNum)
                .Select(seat =>
                    server.Find(won.ElementAtOrDefault(seat)) is { } player && player.Godhood == god.Idx
                        ? (Somebody?)player
                        : others.GetValueOrDefault((god.Idx, seat))
                ),
        ];
    }

    [Answers]
    static S2C_PullGodhoodInfo Look(Player player, C2S_PullGodhoodInfo request)
    {
        player.NeedsLevel(GameConstUtils.module_godhood);
        player.Send(
            new S2C_SnapshotGodhoodInfo
            {
                ChallengeNum = player.Today<DayCounts>().GodChallenges,
                SpellArry = player.Of<Own>().Order,
                NumDic = Numbers(player.Server),
            }
        );
        return new();
    }

    static OrderedDictionary<int, int> Numbers(Server server)
    {
        var others = Sitting(server);
        return new(Special.Select(god => KeyValuePair.Create(god.Idx, Holders(server, god, others).Count(who => who != null))));
    }

    [Pulls(PullInfoType.GodhoodNums)]
    static void Numbers(Player player, int idx) => player.Send(new S2C_SnapshotGodhoodNums { NumDic = Numbers(player.Server) });

    [Pulls(PullInfoType.GodhoodPlayerList)]
    static void List(Player player, int idx) =>
        player.Send(
            new S2C_SnapshotGodhoodPlayers
            {
                GodIdx = idx,
                players = Table<God>.Rows.GetValueOrDefault(idx) is not { Type: God.GodType.Special } god
                    ? []
                    :
                    [
                        .. Holders(player.Server, god, Sitting(player.Server))
                            .Select(who => new GodhoodPlayer
                            {
                                uid = who?.Uid ?? -1,
                                level = who?.Level ?? 0,
                                name = who?.Name ?? "",
                            }),
                    ],
            }
        );

    /// <summary>Also of one of the others, whose seat is computed.</summary>
    public static int PositionOf(Server server, Somebody who)
    {
        if (who is Player)
            return who.Godhood;
        var others = Sitting(server);
        return Special.FirstOrDefault(god => Holders(server, god, others).Any(holder => holder?.Uid == who.Uid))?.Idx ?? 0;
    }

    // ---- the order of spells

    [Answers]
    static S2C_SavePlayerCopyData Save(Player player, C2S_SavePlayerCopyData request)
    {
        player.NeedsLevel(GameConstUtils.module_godhood);
        player.Of<Own>().Order = player.Checked(request.SpellArray);
        Spells(player, 0);
        return new();
    }

    [Pulls(PullInfoType.GodHoodSpell)]
    static void Spells(Player player, int idx) => player.Send(new S2C_SnapshotGodhoodSpells { SpellArry = player.Of<Own>().Order });

    static Fighter Prepared(this Fighter fighter, Somebody who) =>
        who is not Player player ? fighter.InOrder()
        : player.Of<Own>().Order is { Length: > 0 } order ? fighter.InOrder(player, order)
        : fighter;

    // ---- challenges

    /// <summary>
    /// Without a position the normal ones of the first rank, then the seats of the own rank and the normal ones of the
    /// next.
    /// </summary>
    static bool IsOpen(Player player, God god)
    {
        var rank = Table<God>.Rows.GetValueOrDefault(player.Godhood)?.Level ?? 0;
        if (god.Idx == player.Godhood)
            return false;
        return god.Type == God.GodType.Special
            ? rank > 0 && god.Level == rank
            : god.Level == rank + 1 && god.Level <= GameConstUtils.max_godhood_level_open;
    }

    [Answers]
    static S2C_ChallengeGodhood Challenge(Player player, C2S_ChallengeGodhood request)
    {
        player.NeedsLevel(GameConstUtils.module_godhood);
        var today = player.Today<DayCounts>();
        if (
            Table<God>.Rows.GetValueOrDefault(request.GodIdx) is not { } god
            || !IsOpen(player, god)
            || request.Pos >= god.NpcId.Length
            || player.Of<Own>().Order.Length == 0
        )
            throw Refusal.Wrong;
        if (today.GodChallenges >= GameConstUtils.max_challenge_god_num)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        if (god.Type == God.GodType.Special)
            player.Pay(WealthType.Diamond, GameConstUtils.num_diamond_challenge_god);
        player.Changed(PlayerAttribute.GodChallengeNum, ++today.GodChallenges);

        var won = player.Fight(
            BattleType.My_Auto_Fight,
            Scene,
            null,
            [Fighter.Of(player).Prepared(player)],
            [Fighter.Of(god.NpcId[request.Pos])]
        );
        if (!won)
            return new();
        if (god.Type == God.GodType.Normal || Holders(player.Server, god, Sitting(player.Server))[request.Pos] is not { } holder)
        {
            Sit(player, god, request.Pos, null);
            return new();
        }
        var bouts = Duel(player, holder);
        if (IsWon(bouts))
            Sit(player, god, request.Pos, holder);
        return new()
        {
            HasPVPInfo = true,
            WinLayer = bouts,
            Player = holder.OnStage,
        };
    }

    /// <returns>bit n is set when the first one has won bout n</returns>
    static int Duel(Somebody one, Somebody other)
    {
        var wins = 0;
        for (var bout = 0; bout < Bouts; bout++)
        {
            var (own, enemy) = ContestBattles.Meet(one, other);
            var match = new Match(0, BattleType.My_Auto_Fight, Scene, own.Prepared(one), enemy.Prepared(other));
            while (!match.IsOver)
                match.Fight();
            if (match.Won)
                wins |= 1 << bout;
        }
        return wins;
    }

    static bool IsWon(int bouts) => int.PopCount(bouts) > Bouts / 2;

    static void Sit(Player player, God god, int seat, Somebody? before)
    {
        if (god.Type == God.GodType.Normal)
        {
            Name(player, god, fell: false);
            return;
        }
        var seats = player.Server.Of<Seats>().Won;
        if (!seats.TryGetValue(god.Idx, out var won))
            seats[god.Idx] = won = new int[god.TotalNum];
        won.Replace(player.Uid, 0); // an earlier seat
        won[seat] = player.Uid;
        player.Of<Own>().Night = Night(player.Server);
        Name(player, god, fell: false);
        if (before is Player other)
            Fall(other, god);
        Talk.Happened(player.Server, Occasion.God);
    }

    /// <summary>To the first normal position of the same rank.</summary>
    static void Fall(Player player, God from)
    {
        player.Of<Own>().IsToHear = player.Line == null;
        Name(player, Table<God>.Rows.Values.First(god => god.Type == God.GodType.Normal && god.Level == from.Level), fell: true);
    }

    [At(Moment.Entry)]
    static void Hear(Player player)
    {
        if (player.Of<Own>().IsToHear)
            player.Changed(PlayerAttribute.God, 1, player.Godhood);
        player.Of<Own>().IsToHear = false;
    }

    static void Name(Player player, God god, bool fell)
    {
        player.Godhood = god.Idx;
        Numbers(player, 0); // first: the list of positions is shown anew with the player's own
        player.Changed(PlayerAttribute.God, fell ? 1 : 0, god.Idx);
    }

    // ---- at night somebody knocks

    /// <summary>The number of the last night in which somebody may have knocked.</summary>
    static long Night(Server server) => Days.Of(server.Now - HourOfKnocks);

    [At(Moment.Entry), At(Moment.Minute)]
    static void Knock(Player player)
    {
        if (Table<God>.Rows.GetValueOrDefault(player.Godhood) is not { Type: God.GodType.Special } god)
            return;
        var own = player.Of<Own>();
        var now = Night(player.Server);
        while (own.Night < now && player.Godhood == god.Idx)
        {
            own.Night++;
            if (
                (own.Night + player.Uid) % NightsBetween != 0
                || Worthy(player.Server, god, player.Server.Now) is not { Length: > 0 } worthy
            )
                continue;
            var guest = worthy[(int)(Draw.Mix(god.Idx, player.Uid, own.Night) % (ulong)worthy.Length)];
            if (IsWon(Duel(guest, player)))
                Fall(player, god);
        }
    }
}
