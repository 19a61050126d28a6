/*
 * A retreat takes two calls with a wait between them. Begin checks the conditions, takes the items
 * and stores start and pill in Running. End wants the time to be over or bought off, then rolls
 * for success and, at levels that have one, fights the tribulation. Success raises the level,
 * either failure costs experience, and each of these outcomes clears Running through Set, which
 * also reports the change.
 */
using ItemEffect = Shared.Item.ItemEffectType;

namespace LocalServer;

/// <summary>Breakthroughs behind closed doors, and the tribulations that follow some of them.</summary>
static class Retreats
{
    [KeptAs("Retreats.Running")]
    public sealed class Running
    {
        /// <summary>0 while there is none.</summary>
        public long Since;
        public int Pill;
    }

    /// <summary>
    /// Chances, punishments and the strength of tribulations are in ten-thousandths: 2,500 is a
    /// quarter, 12,000 is 1.2 times.
    /// </summary>
    const int Whole = 10_000;
    const int FirstTribulation = 1201030000;

    [Answers]
    static S2C_RetreatStart Begin(Player player, C2S_RetreatStart request)
    {
        var level = Table<HeroLevelUp>.Get(player.Level)!;
        if (player.Of<Running>().Since != 0)
            throw new Refusal(LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING);
        if (!level.Retreat || player.Level >= GameConstUtils.max_level)
            throw Refusal.Wrong;
        if (player.Level >= LevelLimits.Highest(player.Server))
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        if (player.Exp < level.Exp)
            throw new Refusal(GLOBAL_WARN_CODE_JING_YAN_BU_ZU);
        // The pattern needs at least two entries; a shorter or missing SoulNeed asks for nothing.
        if (level.SoulNeed is [var kinds, var points, ..] && !player.Of<FormatAccessor>().HasRoots(kinds, points))
            throw new Refusal(GLOBAL_WARN_CODE_SHENG_HUO_JI_NENG_BU_ZU);
        // The pill is checked before the level's own item is taken, so that a wrong one costs
        // nothing.
        player.NeedsPill(request.DrugIdx, ItemEffect.Retreat);
        if (level.ItemNeed is [var item, var number, ..])
            player.TakeItem(item, number);
        if (request.DrugIdx != 0)
            player.TakeItem(request.DrugIdx, 1);
        Set(player, player.Server.Now, request.DrugIdx);
        return new() { StartTime = player.Server.Now };
    }

    static void Set(Player player, long since, int pill)
    {
        player.Of<Running>().Since = since;
        player.Of<Running>().Pill = pill;
        player.Changed(PlayerAttribute.Retreat, since, pill);
    }

    [Answers]
    static S2C_RetreatFinish End(Player player, C2S_RetreatFinish request)
    {
        var running = player.Of<Running>();
        var level = Table<HeroLevelUp>.Get(player.Level)!;
        if (running.Since == 0)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZHENG_ZAI_JIN_XING);
        var left = running.Since + level.RetreatTime - player.Server.Now;
        if (left > 0)
        {
            if (!request.UseDiamond)
                throw new Refusal(LOBBY_WARN_BI_GUAN_SHI_JIAN_WEI_DAO);
            player.Pay(WealthType.Diamond, GameUtils.GetAccelerateCost(left));
        }
        // The pill helps only if its realm is that of the level; otherwise, or without a pill, it
        // adds 0.
        var pill = Table<Item>.Get(running.Pill) is { EffectMisc: [var realm, var more, ..] } && realm == level.State ? more : 0;
        // With 6,000 from the level, 500 from the cave and 1,000 from the pill the chance is
        // 7,500. The roll runs from 0 to 9,999 and fails from 7,500 up, a quarter of the time.
        // From 10,000 on it can't fail.
        var chance = level.SuccessProp + Table<Cave>.Get(player.CaveLevel)!.RetreatProp + pill;
        if (Random.Shared.Next(Whole) >= chance)
        {
            player.Retreated(CareerRecord.Retreat.Failed);
            Punish(player, level.ExpPunish);
            Set(player, 0, 0);
            return new();
        }
        // Bounds that are both below 1 mean that there is no tribulation, and no fight is started.
        var isThrough =
            level is { MinSuffering: < 1, MaxSffering: < 1 }
            || player.Fight(BattleType.My_Auto_Fight, PVESceneType.Retreat1, null, Tribulation(level));
        player.Retreated(isThrough ? CareerRecord.Retreat.Succeeded : CareerRecord.Retreat.LostToThunder);
        // The upper bound of Next is exclusive, so 1 is added to make MaxPunish possible.
        if (isThrough)
            BreakThrough(player, level.ExtraExp);
        else
            Punish(player, Random.Shared.Next(level.MinPunish, level.MaxPunish + 1));
        Set(player, 0, 0); // last: until the level has risen the client would advise another retreat
        return new()
        {
            PctSuccess = true,
            MinSufferSuccess = true,
            MaxSufferSuccess = isThrough,
        };
    }

    /// <summary>It is stronger on some days than on others.</summary>
    static Fighter Tribulation(HeroLevelUp level) =>
        Fighter.Of(FirstTribulation + level.State).Times(Random.Shared.Next(level.MinSuffering, level.MaxSffering + 1) / (double)Whole);

    /// <summary>
    /// The extra experience comes last, so it is added at the level reached and doesn't count
    /// towards the rises before it.
    /// </summary>
    static void BreakThrough(Player player, int more)
    {
        player.Rise();
        player.RiseOn(); // with what has gathered meanwhile
        player.Gain(WealthType.Exp, more);
    }

    /// <param name="share">of what the level needs</param>
    static void Punish(Player player, int share) => player.Gain(WealthType.Exp, -HeroLevelUp.GetCurLevelExp(player.Level) * share / Whole);

    [Fills]
    static void Role(Player player, S2C_SnapshotRole role) =>
        (role.RetreatStartTime, role.RetreatGoodsIdx) = (player.Of<Running>().Since, player.Of<Running>().Pill);
}
