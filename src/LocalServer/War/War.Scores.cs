/*
 * Reckons how the realms stand in the week's war and tells a client about it. Scores gathers the
 * points of the three contests by realm, and a realm's rank and merit are derived from it; none of
 * this is stored, so each call reckons anew. A request reaches Open or Statistics, which send a
 * snapshot ahead of a short answer. City battles are run both from the server's turn and while the
 * snapshot of the map is made.
 */
using Step = Shared.CrossAccessor.RaceStageStep;

namespace LocalServer;

// how the realms stand, and what a client needs before it shows the map
public partial class War
{
    /// <summary>
    /// Each contest's points are keyed by realm. The beast contest counts the days of attack and of
    /// defence as one list, and a champion realm gets PointsForRealm for each win, so three wins
    /// give three times that.
    /// </summary>
    OrderedDictionary<CrossActivityType, OrderedDictionary<int, int>> Scores() =>
        new()
        {
            [CrossActivityType.CrossCity] = CityPoints(),
            [CrossActivityType.CrossBoss] = BeastPoints([.. DaysOf(isAttack: true), .. DaysOf(isAttack: false)]),
            [CrossActivityType.CrossChampion] = new(
                ChampionWins().Select(wins => KeyValuePair.Create(wins.Key, PointsForRealm * wins.Value))
            ),
        };

    /// <summary>The realm's war merit, as the client reckons it.</summary>
    int MeritOf(int realm) => new CrossAccessor { ServerScoreDic = Scores() }.GetPlayerRewardPoint(realm);

    CrossMyServerInfo Standing(int realm)
    {
        // Asked once and shared by all figures below, so that the total and its three parts come
        // from the same reckoning.
        var scores = Scores();
        var own = Total(realm);
        // Equal totals count once, so the rank is the number of different totals above the own,
        // from 0. With 50, 50, 30 and 10, both leaders have rank 0, the third realm has 1 and the
        // last has 2.
        var totals = Realms.Select(Total).Distinct();
        return new()
        {
            CurServerRank = totals.Count(total => total > own),
            CurServerScore = own,
            CurServerCityScore = scores[CrossActivityType.CrossCity][realm],
            CurServerBossScore = scores[CrossActivityType.CrossBoss][realm],
            CurServerChampionScore = scores[CrossActivityType.CrossChampion][realm],
        };
        // The lookup is by realm, not by position, and throws for a realm that is absent. So each
        // contest must list every realm, those with 0 points included.
        int Total(int of) => scores.Values.Sum(points => points[of]);
    }

    /// <summary>Who has no role yet is told only that: the client would take anything else for a reason to skip the preparation.</summary>
    [Answers]
    static S2C_PullCrossInfo Open(Player player, C2S_PullCrossInfo request)
    {
        player.NeedsLevel(GameConstUtils.module_cross);
        if (Role(player) == null)
            return new();
        player.Server.War().TellAll(player);
        return new() { IsSetCrossAssem = true };
    }

    void TellAll(Player player)
    {
        // Comes first, because the number of rounds it returns decides which owners the map shows.
        var rounds = FightCities();
        // The first value is a day, which At joins with the hours Comes and Leaves; the third is a
        // time already.
        var (attack, _, nextAttack) = Appearance(isAttack: true);
        var (defence, _, nextDefence) = Appearance(isAttack: false);
        var owners = Owners(rounds);
        // The owners one round earlier: after 3 rounds those of round 2, and before the first
        // round the same as now.
        var before = Owners(Math.Max(0, rounds - 1));
        // Held to the last day, counted from 0, so that the round times below stay within the
        // contest once all its days are over.
        var champions = Math.Min(ChampionsStand().Days, ChampionDays - 1);
        player.Send(
            new S2C_SnapshotCrossInfo
            {
                RaceStage = Stage,
                CompeteEndTime = Wire(Edition.From((int)Step.CompeteEnd)),
                EndTime = Wire(Edition.Ends),
                JoinTeamInfo = Joined(player),
                MyServerInfo = Standing(player.Realm),
                CityBattleRoundOverNum = rounds,
                CityBattleVersion = Number,
                NextCrossCityBattleTime = Wire(NextRound),
                IsInit = true,
                ServerList = [.. Realms],
                CityMap = new(
                    Places.Select(city =>
                        KeyValuePair.Create(
                            city,
                            new CrossCityItem
                            {
                                OwnServerIdx = owners[city],
                                LastOwnServerIdx = Named(before[city]),
                                IsActive = true,
                            }
                        )
                    )
                ),
                CrossSoloBattleStartTime = Wire(RingsOpen),
                CrossSoloBattleEndTime = Wire(RingsClose),
                NextBattleStartTime = Wire(ChampionRoundAt(champions, 0)),
                NextBattleEndTime = Wire(ChampionRoundAt(champions, ChampionRounds)),
                AtkBossStartTime = Wire(At(attack, Comes)),
                AtkBossEndTime = Wire(At(attack, Leaves)),
                NextAtkBossFreshTime = Wire(nextAttack),
                DefBossStartTime = Wire(At(defence, Comes)),
                DefBossEndTime = Wire(At(defence, Leaves)),
                NextDefBossFreshTime = Wire(nextDefence),
            }
        );
        // The war reckons in times of its own clock, so each one must pass through here before it
        // is sent.
        long Wire(long time) => Clock.OnWire(time);
    }

    [Answers]
    static S2C_PullCrossStatis Statistics(Player player, C2S_PullCrossStatis request)
    {
        // Kept in a variable because each call of War makes a new object; so all fields speak of
        // the same week.
        var war = player.Server.War();
        player.Send(
            new S2C_SnapshotCrossStatis
            {
                HasCrossInfo = true,
                RaceStage = war.Stage,
                CompeteEndTime = war.Clock.OnWire(war.Edition.From((int)Step.CompeteEnd)),
                EndTime = war.Clock.OnWire(war.Edition.Ends),
                ServerList = [.. Realms],
                IsGetCrossReward = war.Of<Merit>(player).IsTaken,
                PersonalReward = war.Earned(player),
                ServerScoreDic = war.Scores(),
            }
        );
        return new();
    }

    /// <summary>An evening's battles are fought at their hour, so that nobody has to wait for them.</summary>
    [Turns(Contest.War)]
    static void Turn(Server server) => server.War().FightDue();

    /// <summary>If one goes wrong, the other is fought all the same.</summary>
    void FightDue()
    {
        // Close comes here too for a week that has ended, before it reckons the realm's merit.
        Server.Try(() => FightCities());
        Server.Try(() => FightKnockout());
    }
}
