/*
 * Keeps what a player has done in the running festival: rewards signed for, walks on the
 * festival's road, and staged fights against a copy of the player. What lasts the whole festival
 * lies in Visit and is reached through Of, which empties it when the festival's number changes;
 * the day's counts lie in VisitToday. SignIn, EnterRoad and Fight first call Running, which
 * refuses an activity that is missing or outside its time, and only then check and move the
 * counters. Tell sends the whole state to the client.
 */
using Kind = Shared.SubFestivity.SubFestivityType;

namespace LocalServer;

/// <summary>The running festival: its sign-in, and the fights against oneself.</summary>
static class Festivals
{
    /// <summary>What a player has done in one festival.</summary>
    [KeptAs("Festivals.Visit")]
    sealed class Visit
    {
        public int Festival;
        /// <summary>
        /// Counts rewards taken, not days passed: a missed day skips no reward. It is also the
        /// index of the next one.
        /// </summary>
        public int SignIns;
        public int Stage;

        /// <summary>The festival that the player has heard of.</summary>
        public int Told;
    }

    /// <summary>
    /// Holds no festival number, so the reset in Of leaves these counts alone.
    /// </summary>
    [KeptAs("Festivals.VisitToday")]
    sealed class VisitToday
    {
        public bool HasSigned;
        public int Defeats;
        public int Walks;
    }

    /// <summary>
    /// Resets on first use in a new festival: with Festival 3 and SignIns 5 stored and 4 running,
    /// it returns Festival 4, SignIns 0, Stage 0. Told stays 3, and by that difference Begin knows
    /// there is news.
    /// </summary>
    static Visit Of(Player player)
    {
        var visit = player.Of<Visit>();
        var now = Entrance.Festival(player.Server);
        if (visit.Festival != now)
        {
            visit.Festival = now;
            visit.SignIns = 0;
            visit.Stage = 0;
        }
        return visit;
    }

    /// <summary>Whoever plays on into the next festival hears of it.</summary>
    [At(Moment.Day)]
    static void Begin(Player player)
    {
        if (Of(player) is { Festival: not 0 } visit && visit.Festival != visit.Told)
            Tell(player, 0);
    }

    [Pulls(PullInfoType.Festivity)]
    static void Tell(Player player, int idx)
    {
        var visit = Of(player);
        // Set on the client's own pull as well, so Begin doesn't announce the same festival again.
        visit.Told = visit.Festival;
        var today = player.Today<VisitToday>();
        player.Send(
            new S2C_SnapshotFestivityInfo
            {
                FestivityId = visit.Festival,
                RefreshTime = Days.NextMidnight(player.Server.Now),
                DailyLoginRewardNum = visit.SignIns,
                IsDailyLoginGetReward = today.HasSigned,
                SearchMapNum = today.Walks,
                ChallengeSelfIndex = visit.Stage,
                ChallengeSelfEnemyIndex = visit.Stage,
                ChallengeSelfFailNum = today.Defeats,
            }
        );
    }

    /// <summary>
    /// Gives an empty list when the festival has no row, so callers search it without a null check.
    /// </summary>
    static List<SubFestivity> Activities(Player player) =>
        Table<Festivity>.Rows.GetValueOrDefault(Of(player).Festival)?.GetSubFestivityList() ?? [];

    /// <summary>The running festival's activity of that kind.</summary>
    public static SubFestivity? Activity(Player player, Kind kind) => Activities(player).Find(activity => activity.Type == kind);

    /// <summary>The same, if it runs now.</summary>
    public static SubFestivity Running(Player player, Kind kind) =>
        Activity(player, kind) is { } activity && activity.StartTime <= player.Server.Now && player.Server.Now <= activity.EndTime
            ? activity
            : throw Refusal.Wrong;

    /// <summary>Whether the festival's things are taken in that store now.</summary>
    public static bool Trades(Player player, int shop) =>
        Activities(player)
            .Exists(activity =>
                activity.CommodityId == shop && activity.StartTime <= player.Server.Now && player.Server.Now <= activity.RewardEnd
            );

    [Answers]
    static S2C_GetDailyLoginReward SignIn(Player player, C2S_GetDailyLoginReward request)
    {
        var activity = Running(player, Kind.DailyLogin);
        var visit = Of(player);
        var today = player.Today<VisitToday>();
        if (today.HasSigned || visit.SignIns >= activity.Reward.Length)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        // Both marks move before the loot is given. With SignIns 2 the count becomes 3 and
        // Reward[2] is paid.
        today.HasSigned = true;
        player.Changed(PlayerAttribute.FestivityDailyReward, ++visit.SignIns);
        return new() { GoodsList = player.GiveLoot(activity.Reward[visit.SignIns - 1]) };
    }

    // ---- the road

    /// <summary>One more walk today, if there is one left.</summary>
    public static void EnterRoad(Player player, int map)
    {
        var activity = Running(player, Kind.SearchMap);
        var today = player.Today<VisitToday>();
        // Another map is refused before a walk is used up.
        if (activity.Map != map)
            throw Refusal.Wrong;
        if (today.Walks >= activity.TryGetCondition(0))
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        player.Changed(PlayerAttribute.FestivitySearchMapNum, ++today.Walks);
    }

    /// <summary>How often the die is thrown on the road; none is sold.</summary>
    public static int RoadThrows(Player player) =>
        Activities(player).Find(activity => activity.Type == Kind.SearchMap)?.TryGetSubCondition(0) ?? 0;

    // ---- oneself

    [Answers]
    static S2C_ChallengeSelf Fight(Player player, C2S_ChallengeSelf request)
    {
        const int passed = 0;
        const int goesOn = 1;
        // Odds are in ten-thousandths: the draw runs from 0 to 9999, so an entry of 2500 wins one
        // fight in four.
        const int certain = 10_000;
        var activity = Running(player, Kind.ChallengeSelf);
        var visit = Of(player);
        var today = player.Today<VisitToday>();
        if (today.Defeats >= GameConstUtils.max_challenge_self_fail_num)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);

        // Kept from before the win: odds, shadow and reward belong to the stage fought, while
        // visit.Stage moves on.
        var stage = visit.Stage;
        var won = Random.Shared.Next(certain) < activity.SubCondition[Math.Min(stage, activity.SubCondition.Length - 1)];
        // The outcome is already drawn; FightFor is handed it.
        player.FightFor(won, PVESceneType.NpcToNpc, Shadow(player, stage));
        if (won)
            visit.Stage++;
        else
        {
            today.Defeats++;
            player.LostToDemon();
        }
        player.Send(
            new S2C_SnapshotChallengeSelf
            {
                ChallengeSelfIndex = visit.Stage,
                ChallengeSelfEnemyIndex = visit.Stage,
                ChallengeSelfFailNum = today.Defeats,
            }
        );
        // With ten rewards, a win at stage 9 makes Stage 10, pays Reward[9] and reports passed. A
        // further win makes Stage 11, pays Reward[9] again and reports goesOn.
        return new()
        {
            Status = won && visit.Stage == activity.Reward.Length ? passed : goesOn,
            GoodsList = won ? player.GiveLoot(activity.Reward[Math.Min(stage, activity.Reward.Length - 1)]) : [],
        };
    }

    /// <summary>Exactly as strong as the player: luck alone decides, and nothing about the other one tells which way.</summary>
    static Fighter Shadow(Player player, int stage)
    {
        var self = Fighter.Of(player);
        self.Name = $"{stage + 1}阶心魔";
        self.Look = PVEHeroType.SelfGhost;
        return self;
    }
}
