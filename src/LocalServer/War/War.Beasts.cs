/*
 * Runs the two beast contests of a week: on days 0, 2 and 4 the damage done counts, on days 1, 3
 * and 5 the rounds lasted. Try lets a player fight and stores the tries and the best result in
 * Hunts, the one thing kept here. Deeds joins these bests with results drawn for the other people;
 * Hunters ranks them by person, and BeastPoints turns the realms' sums into points, both worked
 * out anew at each call. Appearance tells which evening a request is about, and the Tell methods
 * send the outcome.
 */
namespace LocalServer;

// 卧道兽 and 护桥兽: one counts the damage, the other how long somebody stands
public partial class War
{
    const int Comes = 19;
    const int Leaves = 22;
    /// <summary>
    /// Bounds both the people drawn for a realm in Deeds and the results that Together adds up, so
    /// a realm with players in it still sums no more than 24.
    /// </summary>
    const int Counted = 24;
    const int MeritForTrying = 4;
    const int ShownRanks = 50;
    /// <summary>
    /// By place on one evening, the best realm first; a fifth realm finds no entry and gets 0.
    /// </summary>
    static readonly int[] pointsOfEvening = [40, 30, 20, 10];

    static int[] DaysOf(bool isAttack) => isAttack ? [0, 2, 4] : [1, 3, 5];

    /// <summary>What a player has done against the beasts, by the day.</summary>
    [KeptAs("War.Beasts")]
    sealed class Hunts
    {
        public Dictionary<int, Hunt> Days = [];
    }

    sealed class Hunt
    {
        public int Fights;
        /// <summary>
        /// Damage or rounds, depending on the day that is the key in Days. It stays 0 until a fight
        /// has ended, and with 0 the player is left out of Deeds.
        /// </summary>
        public int Best;
    }

    /// <summary>What a realm has done on one evening, up to now.</summary>
    IEnumerable<(Somebody Who, int Num)> Deeds(int realm, int day)
    {
        // what one of the others does on an evening, more or less
        const int damage = 80_000;
        const int rounds = 13;
        var usual = DaysOf(isAttack: true).Contains(day) ? damage : rounds;
        var players =
            realm != Somebody.OwnRealm
                ? []
                : Server
                    .Players.Select(p => (Who: (Somebody)p, Num: Of<Hunts>(p).Days.GetValueOrDefault(day)?.Best ?? 0))
                    .Where(p => p.Num > 0);
        // Players come first and the later sorts are stable, so a player stands before one of the
        // others with the same number. The others show up one by one from 19 o'clock on, each at a
        // drawn moment. Their results are computed, not stored: with a draw of 0 somebody lasts 13
        // * .7 = 9.1, cut to 9 rounds.
        return players.Concat(
            PeopleOf(realm, At(day, Comes))
                .OrderBy(p => Draw.Mix(Number, p.Id))
                .Take(Counted)
                .Where(p => At(day, Comes + (Leaves - Comes) * Draw.Unit(Number, p.Id, day, 1)) <= Now)
                .Select(p => ((Somebody)p, (int)(usual * (.7 + .6 * p.Care * Draw.Unit(Number, p.Id, day)))))
        );
    }

    /// <summary>The best of the week; equal ones in the order of their realms, players first.</summary>
    List<(Somebody Who, int Num)> Hunters(bool isAttack) =>
        [
            .. DaysOf(isAttack)
                .Where(day => At(day, Comes) <= Now)
                .SelectMany(day => Realms.SelectMany(realm => Deeds(realm, day)))
                .GroupBy(deed => deed.Who.Uid, (_, deeds) => deeds.MaxBy(deed => deed.Num))
                .OrderByDescending(deed => deed.Num),
        ];

    /// <summary>By their best on each evening that is over.</summary>
    OrderedDictionary<int, int> BeastPoints(params IEnumerable<int> days)
    {
        var points = new OrderedDictionary<int, int>(Realms.Select(realm => KeyValuePair.Create(realm, 0)));
        // An evening counts from 22 o'clock on, not while it runs. Realms with equal sums keep the
        // order of Realms, so the earlier one gets the better place.
        foreach (var day in days.Where(day => At(day, Leaves) <= Now))
        foreach (var (place, realm) in Realms.OrderByDescending(realm => Together(realm, day)).Index())
            points[realm] += pointsOfEvening.ElementAtOrDefault(place);
        return points;

        // Adds up as long, so that large damage cannot overflow an int. In the own realm players
        // join the 24 others, hence the sort and the second cut.
        long Together(int realm, int day) => Deeds(realm, day).Select(deed => (long)deed.Num).OrderDescending().Take(Counted).Sum();
    }

    /// <summary>The evening that runs or comes next, or the week's last one, and when the beast comes after that.</summary>
    (int Day, bool IsThere, long Next) Appearance(bool isAttack)
    {
        var days = DaysOf(isAttack);
        // On day 1 the attack already turns to day 2; after 22 o'clock on day 4 no day is left and
        // the last one stays.
        var day = days.Where(day => Now < At(day, Leaves)).DefaultIfEmpty(days[^1]).First();
        var isThere = At(day, Comes) <= Now && Now < At(day, Leaves);
        // the last one of a week looks ahead to the first one of the next
        var next = days.Append(7 + days[0]).Select(day => At(day, Comes)).First(time => time > Now);
        // While the beast is there, next is the appearance after the present one: on day 5 at 20
        // o'clock the defence looks to day 8, which is 7 + 1.
        return (day, isThere, next);
    }

    void TellBeast(Player player, bool isAttack)
    {
        var hunters = Hunters(isAttack);
        var hunts = Of<Hunts>(player);
        var (day, isThere, next) = Appearance(isAttack);
        // Counts from 0 in the whole list, not just in the 50 shown; -1 without a result.
        var own = hunters.FindIndex(h => h.Who == player);
        var fights = hunts.Days.GetValueOrDefault(day)?.Fights ?? 0;
        var best = own < 0 ? 0 : hunters[own].Num;
        // Takes the tries of both kinds: three on day 0 and two on day 1 make 4 * 5 = 20 on either
        // page.
        var merit = MeritForTrying * hunts.Days.Values.Sum(hunt => hunt.Fights);
        var from = Clock.OnWire(At(day, Comes));
        var to = Clock.OnWire(At(day, Leaves));
        var end = Clock.OnWire(Edition.From((int)CrossAccessor.RaceStageStep.CompeteEnd));
        var ranks = Ranks(hunters);
        var points = BeastPoints(DaysOf(isAttack));
        player.Send(
            isAttack
                ? new S2C_SnapshotCrossAtkBossInfo
                {
                    AtkBossBattleNum = fights,
                    AtkBossDamage = best,
                    DamageRank = own,
                    CrossBossPoint = merit,
                    NextAtkBossFreshTime = Clock.OnWire(next),
                    AtkBossStartTime = from,
                    AtkBossEndTime = to,
                    CrossBossBattleEndTime = end,
                    IsBossExist = isThere,
                    AtkBossPlayerRank = ranks,
                    ServerScoreDic = points,
                }
                : new S2C_SnapshotCrossDefBossInfo
                {
                    DefBossBattleNum = fights,
                    DefBossRound = best,
                    DefendRank = own,
                    CrossBossPoint = merit,
                    NextDefBossFreshTime = Clock.OnWire(next),
                    DefBossStartTime = from,
                    DefBossEndTime = to,
                    CrossBossBattleEndTime = end,
                    IsBossExist = isThere,
                    DefBossPlayerRank = ranks,
                    ServerScoreDic = points,
                }
        );
    }

    static List<CrossPlayerItem> Ranks(IEnumerable<(Somebody Who, int Num)> hunters) =>
        [
            .. hunters
                .Take(ShownRanks)
                .Select(h => new CrossPlayerItem
                {
                    ServerIdx = h.Who.Realm,
                    PlayerUid = h.Who.Uid,
                    Num = h.Num,
                    PlayerName = h.Who.Name,
                }),
        ];

    [Answers]
    static S2C_PullCrossBossInfo Beast(Player player, C2S_PullCrossBossInfo request)
    {
        player.Server.War().TellBeast(player, request.IsAtkBoss);
        return new();
    }

    [Answers]
    static S2C_PullCrossBossRank Hunters(Player player, C2S_PullCrossBossRank request)
    {
        var war = player.Server.War();
        if (!war.Appearance(request.IsAtkBossRank).IsThere)
            war.TellBeast(player, request.IsAtkBossRank); // once it has gone its page shows the realms' points
        war.TellHunters(player, request.IsAtkBossRank);
        return new();
    }

    void TellHunters(Player player, bool isAttack) =>
        player.Send(new S2C_SnapshotCrossBossRank { IsAtkBossRank = isAttack, playerItems = Ranks(Hunters(isAttack)) });

    [Answers]
    static S2C_EnterPVE? Try(Player player, C2S_EnterCrossBossPVE request)
    {
        const int attacked = 1201000007;
        const int defended = 1201000008;
        var war = player.Server.War();
        var (day, isThere, _) = war.Appearance(request.IsAtkBoss);
        if (!isThere)
            throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO); // a page keeps its button when the beast leaves
        if (Role(player) == null || IsTitled(player))
            throw Refusal.Wrong;
        var days = war.Of<Hunts>(player).Days;
        if (!days.TryGetValue(day, out var hunt))
            days[day] = hunt = new();
        if (hunt.Fights >= GameConstUtils.num_cross_boss_challenge)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        // Counted and paid before the fight, so a poor result uses up the try too and still earns
        // the 4 merits.
        hunt.Fights++;
        war.Earn(player, MeritForTrying);

        // The callback reads Lost or Lasted from this very object, so it has to be the one that
        // goes into the fight.
        var beast = LocalServer.Fighter.Of(request.IsAtkBoss ? attacked : defended);
        player.Fight(
            BattleType.My_Auto_Fight,
            PVESceneType.NpcToNpc,
            _ =>
            {
                // A worse try leaves the best as it is. It is stored before the two messages,
                // since they work out the ranking from it.
                hunt.Best = Math.Max(hunt.Best, request.IsAtkBoss ? beast.Lost : beast.Lasted);
                war.TellBeast(player, request.IsAtkBoss);
                war.TellHunters(player, request.IsAtkBoss); // an open window follows this one
            },
            [Fighter(player)],
            [beast]
        );
        return null;
    }

    /// <summary>Who has won a title of the elite race fights for the cities, and leaves the beasts to the others.</summary>
    static bool IsTitled(Player player) =>
        new[]
        {
            GameConstUtils.id_race_champion_title,
            GameConstUtils.id_race_sect_first_title,
            GameConstUtils.id_race_sect_rank_title,
        }.Any(id =>
            player.Titles.TryGetValue(id, out var since)
            && Table<Title>.Get(id) is { } title
            && since > (player.Server.Now - title.Duration) / 1000
        );
}
