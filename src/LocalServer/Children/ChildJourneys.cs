/*
 * Runs two timers for a player in one record: a single child rising a stage, and a journey of all
 * children together. Rise and Leave check, take the price and write the record; Risen and Return
 * check the time, hand out the result and clear it, so neither can be started twice. The two do
 * not hinder each other: Rise does not look at LeftAt, nor Leave at Rises. Tell sends the whole
 * record to the client, on entry, on request and after most changes.
 */
namespace LocalServer;

/// <summary>One child at a time rises to its next stage, and all of them together go on journeys.</summary>
static class ChildJourneys
{
    [KeptAs("ChildJourneys.Running")]
    sealed class Running
    {
        /// <summary>The child that rises, 0 for none, and when it is done.</summary>
        public int Rises;
        /// <summary>
        /// In the time of the server's clock, and 0 again once the child has risen.
        /// </summary>
        public long RisenAt;

        /// <summary>0 while all are at home.</summary>
        public long LeftAt;
        /// <summary>
        /// Whether the journey was paid for. It is kept for the client alone, since Exp and
        /// Potential already contain what the payment adds.
        /// </summary>
        public bool Paid;

        // what a minute brings, as it was when they left
        public int Exp;
        public int Potential;
    }

    /// <summary>
    /// Levels gained by one rise: a child of level 20 goes to 30, if the table has a row for 30.
    /// </summary>
    const int Stage = 10;
    /// <summary>
    /// The unit in which a journey earns, and also the shortest journey that brings anything.
    /// </summary>
    const int Minute = GameConstUtils.time_child_travel_can_finish;

    /// <summary>
    /// Without the test for 0 a player whose children are at home would count as finished, as the
    /// clock is far beyond the bare length of a journey.
    /// </summary>
    static bool IsOver(Running running, long now) =>
        running.LeftAt != 0 && now >= running.LeftAt + GameConstUtils.num_time_child_travel_cost;

    [Fills]
    static void Entry(Player player, S2C_SnapshotEnterBotting entry) =>
        entry.IsChildTravelFinish = IsOver(player.Of<Running>(), player.Server.Now);

    [Pulls(PullInfoType.ChildTravelInfo)]
    static void Tell(Player player, int idx) => Tell(player);

    static void Tell(Player player)
    {
        var running = player.Of<Running>();
        player.Send(
            new S2C_SnapshotChildTravelInfo
            {
                CostDiamond = running.Paid,
                Exp = running.Exp,
                Potential = running.Potential,
                TravelStartTime = running.LeftAt == 0 ? 0 : running.LeftAt + Minute, // from then on they may be called back
                ContainLevelUpInfo = true,
                CurLevelUpChild = running.Rises,
                LevelUpFinishTime = running.RisenAt,
            }
        );
    }

    // ---- the next stage

    /// <summary>Who rises or comes home while the player is there is marked, whether or not a window has pulled the journeys.</summary>
    [At(Moment.Entry)]
    static void TellRunning(Player player)
    {
        if (player.Grown().Count > 0)
            Tell(player);
    }

    /// <summary>
    /// Everything that can refuse comes before the first payment, and the record is written last.
    /// </summary>
    [Answers]
    static S2C_StartChildLevelUp Rise(Player player, C2S_StartChildLevelUp request)
    {
        var child = player.Child(request.ChildIdx);
        var running = player.Of<Running>();
        if (running.Rises != 0)
            throw new Refusal(LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING);
        // The row of the present level, not of the next one, holds the price and the duration.
        var level = child.ChildLevelUp!;
        if (!Table<ChildLevelUp>.Rows.ContainsKey(child.Level + Stage))
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        player.NeedsLevel(child.Level + Stage);
        // Three parallel arrays, joined by position; they must be equally long.
        var price = level.CostType.Select((type, i) => (Type: type, Id: level.CostID[i], Num: level.CostNum[i])).ToList();
        // This pass only asks and the next one takes, so that a missing second item does not cost
        // the player the first.
        foreach (var (type, id, num) in price)
            if (type == LootType.Money)
                player.Needs((WealthType)id, num);
            else
                player.NeedsItem(id, num);
        foreach (var (type, id, num) in price)
            if (type == LootType.Money)
                player.Pay((WealthType)id, num);
            else
                player.TakeItem(id, num);
        running.Rises = child.Idx;
        running.RisenAt = player.Server.Now + level.Time;
        Tell(player);
        return new();
    }

    [Answers]
    static S2C_FinishChildLevelUp Risen(Player player, C2S_FinishChildLevelUp request)
    {
        var running = player.Of<Running>();
        if (running.Rises == 0)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZHENG_ZAI_JIN_XING);
        // At 0 or less the time is up and nothing is paid; otherwise the price follows from the
        // time still left.
        if (running.RisenAt - player.Server.Now is > 0 and var left)
        {
            if (!request.UseDiamond)
                throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO);
            player.Pay(WealthType.Diamond, GameUtils.GetAccelerateCost(left));
        }
        // The child comes from the record, not from the request, so the one that was paid for
        // rises.
        var child = player.Child(running.Rises);
        child.Level += Stage;
        running.Rises = 0;
        running.RisenAt = 0;
        player.Tell(child);
        player.Changed(PlayerAttribute.ChildLevelUp, 0, 0);
        return new() { ChilIdx = child.Idx };
    }

    // ---- journeys

    [Answers]
    static S2C_StartChildTravel Leave(Player player, C2S_StartChildTravel request)
    {
        var running = player.Of<Running>();
        if (running.LeftAt != 0)
            throw new Refusal(LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING);
        // Sums one column of the level table over all grown children, then lets luck, payment and
        // VIP act on the sum. Both kinds of income go through it.
        int Income(Func<ChildLevelUp, int> of) =>
            GameUtils.GetChildTravelIncome(
                player.Grown().Values.Sum(child => of(child.ChildLevelUp!)),
                player.Luck,
                request.UseDiamond,
                player.IsVip
            );
        var exp = Income(level => level.AutoExp);
        var potential = Income(level => level.AutoPotential);
        // A journey that would bring no experience is refused before diamonds are taken.
        if (exp == 0)
            throw Refusal.Wrong;
        if (request.UseDiamond)
            player.Pay(WealthType.Diamond, GameConstUtils.num_diamond_child_travel_cost);
        running.LeftAt = player.Server.Now;
        running.Paid = request.UseDiamond;
        // Fixed at departure: a child that rises on the way, or a change of luck, does not alter
        // this journey.
        running.Exp = exp;
        running.Potential = potential;
        Tell(player);
        return new();
    }

    [Answers]
    static S2C_FinishChildTravel Return(Player player, C2S_FinishChildTravel request)
    {
        var running = player.Of<Running>();
        if (running.LeftAt == 0)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZHENG_ZAI_JIN_XING);
        // Time beyond the full length earns nothing, and a begun unit is dropped: two and a half
        // units away count as 2.
        var minutes = (int)(Math.Min(player.Server.Now - running.LeftAt, GameConstUtils.num_time_child_travel_cost) / Minute);
        if (minutes < 1)
            throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO);
        // Must be worked out before the rates below are cleared. The reply carries what Gain
        // returns, not the bare product.
        var reply = new S2C_FinishChildTravel
        {
            Exp = (int)player.Gain(WealthType.Exp, running.Exp * minutes),
            Potential = (int)player.Gain(WealthType.Potentail, running.Potential * minutes),
        };
        // This alone marks the children as home and lets Leave start again.
        running.LeftAt = 0;
        running.Paid = false;
        running.Exp = 0;
        running.Potential = 0;
        Tell(player);
        return reply;
    }
}
