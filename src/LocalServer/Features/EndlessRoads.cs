/*
 * Keeps each player's progress on the endless roads: the walk on each road lasts a week, the
 * defeats a day. Pull only reports the state, while Fight checks level, road, stage and defeats
 * before one battle, then pays and advances or counts a defeat, and sends the state again ahead of
 * its answer. On makes a walk when a road is first looked at, so telling and fighting use the same
 * one. Rank orders everybody by Cleared, which reads progress without making a walk.
 */
namespace LocalServer;

/// <summary>Roads of many stages, which begin anew each week with the opponents of the player's realm.</summary>
static class EndlessRoads
{
    /// <summary>Stages cleared and the chain of opponents, by road.</summary>
    [KeptAs("EndlessRoads.Walks")]
    sealed class Walks
    {
        public Dictionary<int, Walk> Roads = [];
    }

    sealed class Walk
    {
        /// <summary>
        /// Both the number of stages cleared and the index of the next one in HeroID and LootID;
        /// equal to HeroID.Length once the chain is finished.
        /// </summary>
        public int Stage;
        /// <summary>
        /// Chosen when the walk is made and then left alone, so a level gained during the week does
        /// not change the opponents.
        /// </summary>
        public int Chain;
    }

    [KeptAs("EndlessRoads.Defeats")]
    sealed class Defeats
    {
        public Dictionary<int, int> Roads = [];
    }

    const int Shown = 50;

    /// <summary>Clients show it as 999+.</summary>
    const int NoRank = 1000;

    /// <summary>The title for having been ahead of everybody once.</summary>
    const int Farthest = 1401010008;

    /// <summary>
    /// Stores the walk it makes, so callers may change the returned object and the change is kept.
    /// </summary>
    static Walk On(Player player, int road)
    {
        // the id of a chain ends with its road, 00 and its land
        const int chains = 1414000000;
        const int firstLand = 2;
        var roads = player.ThisWeek<Walks>().Roads;
        if (roads.TryGetValue(road, out var walk))
            return walk;
        // Lands below 2 are raised to 2. A road ending in 03 with land 2 gives 1414000000 + 30,000
        // + 2 = 1414030002.
        var land = Math.Max(firstLand, Loots.Land(player.Level));
        return roads[road] = new() { Chain = chains + road % 100 * 10_000 + land };
    }

    /// <summary>
    /// Goes through On for every road in the table, so the first pull of a week settles the chains
    /// of all roads at the player's level of that moment.
    /// </summary>
    static void Tell(Player player) =>
        player.Send(
            new S2C_SnapshotEndless
            {
                NextFreshTime = Days.NextMidnight(player.Server.Now),
                EndlessDic = new(
                    Table<EndlessRoad>.Rows.Keys.Select(road =>
                        KeyValuePair.Create(
                            road,
                            new EndlessItem
                            {
                                TowerIndex = On(player, road).Stage,
                                EndlessModId = On(player, road).Chain,
                                FailNum = player.Today<Defeats>().Roads.GetValueOrDefault(road),
                            }
                        )
                    )
                ),
            }
        );

    [Answers]
    static S2C_PullEndlessInfo Pull(Player player, C2S_PullEndlessInfo request)
    {
        player.NeedsLevel(GameConstUtils.module_endless_road);
        Tell(player);
        return new();
    }

    [Answers]
    static S2C_EndlessChallenge Fight(Player player, C2S_EndlessChallenge request)
    {
        player.NeedsLevel(GameConstUtils.module_endless_road);
        // Must come before On, which would store a walk for whatever number it is given.
        if (!Table<EndlessRoad>.Rows.ContainsKey(request.RoadIdx))
            throw Refusal.Wrong;
        var walk = On(player, request.RoadIdx);
        var defeats = player.Today<Defeats>().Roads;
        var chain = Table<EndlessMod>.Get(walk.Chain)!;
        if (walk.Stage >= chain.HeroID.Length)
            throw Refusal.Wrong;
        // Only defeats use up the day's tries; a player who keeps winning can go on to the end of
        // the chain.
        if (defeats.GetValueOrDefault(request.RoadIdx) >= VipAdditionExt.getValueByVip(VipAddition.MAX_ENDLESS_FAIL_NUM, player.IsVip))
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);

        var won = player.Fight(BattleType.My_Auto_Battle, PVESceneType.EndLessBattle, null, Fighter.Of(chain.HeroID[walk.Stage]));
        GoodsDrop[] gain = [];
        if (won)
        {
            // The loot is read before Stage rises, since the index must still be that of the stage
            // just won.
            gain = player.GiveLoot(chain.LootID[walk.Stage]);
            walk.Stage++;
            // Being level is not enough: at 5 stages with another also at 5 there is no title, at
            // 6 there is.
            if (player.Server.Everybody().All(other => other == player || other.Cleared(request.RoadIdx) < walk.Stage))
                player.AddTitle(Farthest);
        }
        else
            defeats[request.RoadIdx] = defeats.GetValueOrDefault(request.RoadIdx) + 1;
        Tell(player);
        return new() { IsFail = !won, Drops = gain };
    }

    // ---- ranking

    [Answers]
    static S2C_PullEndlessRank Rank(Player player, C2S_PullEndlessRank request)
    {
        // Among equal stages false sorts before true, so whoever is not a Person comes first, then
        // the higher level.
        var ranked = player
            .Server.Everybody()
            .Select(p => (Player: p, Stages: p.Cleared(request.RoadIdx)))
            .Where(p => p.Stages > 0)
            .OrderByDescending(p => p.Stages)
            .ThenBy(p => p.Player is Person)
            .ThenByDescending(p => p.Player.Level)
            .ToList();
        // Counts from 0; -1 means that the player has cleared nothing and is sent as NoRank.
        var own = ranked.FindIndex(p => p.Player == player);
        player.Send(
            new S2C_SnapshotEndlessRank
            {
                RoadIdx = request.RoadIdx,
                SelfRankInfo = new() { Rank = own < 0 ? NoRank : own },
                RankList =
                [
                    .. ranked
                        .Take(Shown)
                        .Select(p => new CrossPlayerItem
                        {
                            Sex = p.Player.Sex,
                            Num = p.Stages - 1, // the last one, from 0
                            PlayerLevel = p.Player.Level,
                            PlayerUid = p.Player.Uid,
                            PlayerIcon = p.Player.ShownHead,
                            ServerIdx = p.Player.Realm,
                            CurCampPrestige = p.Player.HighestCampRank,
                            mVipTime = p.Player.VipTime,
                            PlayerName = p.Player.Name,
                        }),
                ],
            }
        );
        return new();
    }

    /// <summary>
    /// A player whose Week is not the current one counts as 0, so ThisWeek is not even asked for
    /// her.
    /// </summary>
    public static int Cleared(Player player, int road) =>
        player.Week == Days.WeekOf(player.Server.Now) ? player.ThisWeek<Walks>().Roads.GetValueOrDefault(road)?.Stage ?? 0 : 0;
}
