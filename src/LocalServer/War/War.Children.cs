/*
 * Lets a player's six children climb a tower from day 0 to the end of day 4, and shows how high
 * everybody has come. Place fills the line-up, SetOut starts the climb or revives a fallen team,
 * and Ascend fights floor by floor. Their state is the player's Climb: NoStart, then Doing, Dead
 * after a defeat, and Doing again by a revival. ClimbOf resets it in a new week, so the week's
 * numbers have to be read through it. Climbers ranks the players together with computed climbers
 * of all realms.
 */
using Phase = Shared.CrossChildAccessor.CrossChildStage;
using Status = Shared.CrossChildAccessor.CrossChildStatus;

namespace LocalServer;

// 盟友征战: until Friday night six children climb a tower; those who came highest meet on Saturday
public partial class War
{
    const int LineUp = 6;
    const int HighestFloor = 84;
    const int FloorsToRest = 5;
    const int MeritOfFloor = 3;
    const int ClimbBegins = 10;
    const int ClimbDays = 5;

    /// <summary>How far a player's children have come this week. Their places are kept for the next one.</summary>
    [KeptAs("War.Climb")]
    sealed class Climb
    {
        /// <summary>
        /// ClimbOf compares it with the war's Number; the other fields belong to that week, except
        /// for the places in Team.
        /// </summary>
        public int Week;
        public int Floors;
        public int Revived;
        public Status Status;
        public OrderedDictionary<int, ChildTowerData> Team = [];
    }

    /// <summary>
    /// The reset happens at the first access in a new week, not at its start. ChildrenOf reads Team
    /// without coming through here, which works because the team outlasts the week.
    /// </summary>
    Climb ClimbOf(Player player)
    {
        var climb = player.Of<Climb>();
        if (climb.Week == Number)
            return climb;
        climb.Week = Number;
        climb.Floors = 0;
        climb.Revived = 0;
        climb.Status = Status.NoStart;
        climb.Team.Rest();
        return climb;
    }

    Phase ChildStage =>
        Now < At(0, ClimbBegins) ? Phase.None
        : Now < At(ClimbDays, 0) ? Phase.Expedition
        : Phase.Knockout;

    // ---- who has come how high

    /// <summary>Somebody whose children climb the tower.</summary>
    public sealed record Climber(Somebody Who, int Floors)
    {
        /// <summary>The vanguard first, all of them rested.</summary>
        public Fighter[] Children => ChildrenOf(Who);
    }

    /// <summary>
    /// Everybody of all realms who has cleared a floor this week, the highest first; from Saturday on as it was when
    /// the tower closed.
    /// </summary>
    public List<Climber> Climbers()
    {
        var opens = At(0, ClimbBegins);
        var closes = At(ClimbDays, 0);
        // Before the opening the share below is 0, and from the closing on it stays 1, so the
        // computed climbers stop there.
        var time = Math.Clamp(Now, opens, closes);
        // A quarter of the 110 hours, about 13:30 on day 1, has the root 0.5: somebody who reaches
        // floor 40 in the end stands on 20 by then.
        var share = Math.Sqrt((time - opens) / (double)(closes - opens)); // the lower floors take no time
        // The cast cuts a height below 1 to 0, which leaves that person out. The sort is stable,
        // so players stand before others who are as high.
        return
        [
            .. Server
                .Players.Select(player => new Climber(player, ClimbOf(player).Floors))
                .Concat(
                    Realms.SelectMany(realm => PeopleOf(realm, time)).Select(person => new Climber(person, (int)(share * Reach(person))))
                )
                .Where(climber => climber.Floors > 0)
                .OrderByDescending(climber => climber.Floors),
        ];
    }

    /// <summary>As high as their level leads them, and a little luck.</summary>
    double Reach(Person parent) =>
        Math.Clamp(
            (ChildLadder.Strength(parent) - LevelOf(0)) / (LevelOf(1) - LevelOf(0))
                + 2 * Draw.Bell(Number, parent.Id, (long)Field.Children),
            1,
            HighestFloor
        );

    /// <summary>Of who holds that floor.</summary>
    static int LevelOf(int floor) => 60 + 5 * floor;

    /// <summary>For a family that has left the world a stone stands there.</summary>
    public static Fighter[] ChildrenOf(Somebody? who) =>
        who switch
        {
            Player player => player.Fighters(player.Of<Climb>().Team),
            Person person => [.. Enumerable.Range(0, LineUp).Select(place => ChildLadder.Child(person, place))],
            _ => [LocalServer.Fighter.Of(GameConstUtils.id_cross_city_npc_monster)],
        };

    [Answers]
    static S2C_PullCrossChildRank Heights(Player player, C2S_PullCrossChildRank request)
    {
        var climbers = player.Server.War().Climbers();
        // SelfRank counts from 0 and is -1 for a player who has not cleared a floor.
        player.Send(
            new S2C_SnapshotCrossChildRank
            {
                SelfRank = climbers.FindIndex(climber => climber.Who == player),
                PlayerItems = Ranks(climbers.Select(climber => (climber.Who, climber.Floors))),
            }
        );
        return new();
    }

    // ---- what players see

    [Answers]
    static S2C_PullCrossChild Children(Player player, C2S_PullCrossChild request)
    {
        player.NeedsLevel(GameConstUtils.module_cross);
        var war = player.Server.War();
        if (war.ChildStage == Phase.None)
            throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO);
        war.TellChildren(player);
        return new();
    }

    /// <summary>Whoever is there goes on with the new stage.</summary>
    [Turns(Contest.War)]
    static void TurnChildren(Server server)
    {
        var war = server.War();
        if (war.ChildStage == Phase.None)
            return;
        // The level filters here, as there is no request to refuse. ToList settles who is told
        // before the first message, so a change to Online cannot disturb the loop.
        foreach (var player in server.Online.Where(player => player.Level >= GameConstUtils.module_cross).ToList())
            war.TellChildren(player);
    }

    void TellChildren(Player player)
    {
        player.Send(
            new S2C_SnapshotCrossChild
            {
                CurStage = ChildStage,
                ExpeditionEndTime = Clock.OnWire(At(ClimbDays, 0)),
                KnockoutEndTime = Clock.OnWire(Edition.Ends),
            }
        );
        TellClimb(player);
        if (ChildStage == Phase.Knockout)
            TellKnockout(player);
    }

    void TellClimb(Player player)
    {
        var climb = ClimbOf(player);
        player.Send(
            new S2C_SnapshotCrossChildExpedition
            {
                ChildReviveNum = climb.Revived,
                ChildStatus = climb.Status,
                ChildExpeditionTower = climb.Floors,
                ChildTeamDic = climb.Team,
            }
        );
    }

    // ---- the line-up

    /// <summary>It is fixed while it climbs.</summary>
    [Answers]
    static S2C_CrossChildChange Place(Player player, C2S_CrossChildChange request)
    {
        var war = player.Server.War();
        var climb = war.ClimbOf(player);
        // Doing and Dead both lock the line-up, even when no revival is left; in the knockout
        // stage it is open again, whatever the status.
        var isFixed = war.ChildStage != Phase.Knockout && climb.Status != Status.NoStart;
        if (request.Pos >= LineUp || isFixed)
            throw Refusal.Wrong;
        climb.Team.Place(request.Pos, player.Child(request.ChildIdx));
        war.TellClimb(player);
        return new();
    }

    /// <summary>
    /// The common gate of SetOut and Ascend: level first, then stage. The climb it hands out
    /// already belongs to this week.
    /// </summary>
    static (War War, Climb Climb) OnTheWay(Player player)
    {
        player.NeedsLevel(GameConstUtils.module_cross);
        var war = player.Server.War();
        return war.ChildStage == Phase.Expedition ? (war, war.ClimbOf(player)) : throw new Refusal(LOBBY_WARN_MEI_YOU_ZHENG_ZAI_JIN_XING);
    }

    [Answers]
    static S2C_CrossChildStart SetOut(Player player, C2S_CrossChildStart request)
    {
        var (war, climb) = OnTheWay(player);
        // A first start needs all six places filled, a revival needs a defeat and a revival that
        // is left. A team that is Doing gets neither.
        var mayGo = request.isRevive
            ? climb.Status == Status.Dead && climb.Revived < GameConstUtils.cross_child_can_revive_num
            : climb.Status == Status.NoStart && climb.Team.Count == LineUp;
        if (!mayGo)
            throw Refusal.Wrong;
        if (request.isRevive)
            climb.Revived++;
        climb.Status = Status.Doing;
        // Both ways set out with rested children. Floors is not touched, so a team that is revived
        // after clearing 12 goes on with floor 13.
        climb.Team.Rest();
        war.TellClimb(player);
        return new();
    }

    // ---- floor by floor

    [Answers]
    static S2C_CrossChildEnterPVE Ascend(Player player, C2S_CrossChildEnterPVE request)
    {
        var (war, climb) = OnTheWay(player);
        if (climb.Status != Status.Doing)
            throw Refusal.Wrong;
        if (climb.Floors >= HighestFloor)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        var standing = player.Standing(climb.Team);
        // The holder is that of the next floor, not of the last one cleared: level 65 with 0
        // floors behind the team, 60 + 5 * 84 = 480 with 83.
        var holder = ChildTeams.Opponent(LevelOf(climb.Floors + 1));
        player.Fight(
            BattleType.My_Auto_Battle,
            PVESceneType.CrossChildEnterPVE,
            won =>
            {
                // Keep comes first, so that a rest due after this floor is laid over what the
                // fight has left.
                standing.Keep();
                if (!won)
                    climb.Status = Status.Dead;
                else
                {
                    war.Earn(player, MeritOfFloor);
                    // Adds the floor before the test: going from 4 to 5 rests the team, going from
                    // 5 to 6 does not.
                    if (++climb.Floors % FloorsToRest == 0)
                        climb.Team.Rest();
                }
                war.TellClimb(player);
            },
            [.. standing.Select(child => child.Fighter)],
            [holder]
        );
        return new();
    }
}
