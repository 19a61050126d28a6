using System.Text.RegularExpressions;

namespace Shared;

/// <summary>What the server will grant or charge, worked out beforehand to show it. Shares are in 1/10000, luck is in per cent.</summary>
public static partial class GameUtils
{
    [GeneratedRegex(@"^[a-zA-Z0-9]\w{5,12}\z")]
    private static partial Regex UserName { get; }

    [GeneratedRegex(@"^[a-zA-Z0-9]{6,16}\z")]
    private static partial Regex Password { get; }

    public static bool validateUserName(string input) => UserName.IsMatch(input);

    public static bool validatePassword(string input) => Password.IsMatch(input);

    public static bool IsStrContainSpace(string str) => str.Any(char.IsWhiteSpace);

    static float Vip(bool isVip) => isVip ? GameConstUtils.num_vip_income_addtion / 10000f : 0;

    /// <summary>How much luck and a monthly card add to an income.</summary>
    static float Bonus(int luk, bool isVip) => 1 + luk / 100f + Vip(isVip);

    // ---- meditation, journeys and the retreat

    public static int GetPercentZazenAddition(int cave, int luk, int effect, bool isVIP) =>
        cave + 100 * luk + effect + (isVIP ? GameConstUtils.num_vip_income_addtion : 0);

    public static int GetZazenExpIncome(int autoVal, int baseVal, int percentVal, int effectMisc, int luk, bool isVIP) =>
        ((autoVal + baseVal) * (1 + percentVal / 10000f + effectMisc / 10000f + luk / 100f + Vip(isVIP))).RoundToInt();

    public static int GetZazenPotenIncome(int autoVal, int baseVal, int percentVal, int effectMisc, int luk, bool isVIP) =>
        GetZazenExpIncome(autoVal, baseVal, percentVal, effectMisc, luk, isVIP);

    public static int GetTravelIncome(int baseVal, int luk, bool isVIP) => (baseVal * Bonus(luk, isVIP)).RoundToInt();

    public static int GetChildTravelIncome(int num, int luk, bool costDiamond, bool isVip) =>
        (num * (Bonus(luk, isVip) + (costDiamond ? GameConstUtils.num_child_travel_diamond_income_addtion / 10000f : 0))).RoundToInt();

    /// <summary>In whole per cent.</summary>
    public static int GetRetreatProp(int successPro, int retreatProp, int goodsProp) =>
        Math.Min(100, (successPro + retreatProp + goodsProp) / 100);

    // ---- children and companions

    public static int companionPromValue(int baseVal, int attr, int addLevel) =>
        (baseVal * (attr / 10000f) * (addLevel / 10000f)).ToIntRound();

    /// <summary>Grows ever faster with the coefficient; 2300 leaves the attribute as it is.</summary>
    public static int getChildProm(int prom, int coeffVal)
    {
        var b = (coeffVal + 7700) / 10000f;
        return (int)(prom * (b + MathF.Pow(b, 4) - 1));
    }

    /// <summary>The points of which a fate gives its share: a stronger child has more.</summary>
    public static int getChildSoulBase(int childBattleValue) =>
        childBattleValue switch
        {
            < 2450 => 60,
            < 2700 => 80,
            _ => 100,
        };

    // ---- rewards

    /// <summary>Only what a monthly card adds.</summary>
    public static int GetCrossStatisCrossGold(int baseVal, bool isVip) =>
        isVip ? (int)MathF.Ceiling((float)baseVal * GameConstUtils.ratio_vip_cross_gold_add / 10000) : 0;

    /// <summary>The reward of a task, which grows with every ten levels.</summary>
    public static int GetPrestigeMoneyReward(int num, int level, bool isVip, int luck)
    {
        var tens = level / 10;
        return tens == 0 ? num : (int)(num * MathF.Pow(tens, tens / 60f + 1) * Bonus(luck, isVip));
    }

    // ---- what jade buys

    /// <summary>The jade that ends a wait of so many milliseconds: one for each interval begun.</summary>
    public static int GetAccelerateCost(long amountTime)
    {
        if (amountTime < 1)
            return 0;
        var intervals = GameConstUtils.num_accelerate_time is not 0 and var interval ? amountTime / interval : 0;
        return (int)Math.Min(Math.Max(1, intervals + 1), GameConstUtils.num_accelerate_max_diamond);
    }

    public static int GetBuyExp(int baseExp) => (int)((float)baseExp * GameConstUtils.num_ratio_buy_exp / 10000);

    public static int getBuyExpCostDiamond(int offsetLevel) =>
        GameConstUtils.num_default_diamond_buy_exp
        + GameConstUtils.num_base_diamond_buy_exp * (offsetLevel + GameConstUtils.num_offset_compensate);

    // ---- what the champion leaves to those who are levels behind

    /// <summary>The share of the pool for a gap in levels: that of the first step which reaches it.</summary>
    public static int getDistributeDiamond(int offsetLevel, int baseDiamond)
    {
        var gaps = GameConstUtils.arry_level_distribute;
        var shares = GameConstUtils.arry_num_level_distribute;
        var step = Array.FindIndex(gaps, gap => gap >= offsetLevel);
        return step >= 0 && step < shares.Length ? (int)((float)baseDiamond * shares[step] / 10000) : 0;
    }

    public static float GetDailyCompensateExp(int offsetLevel, int baseExp, int luk) =>
        MathF.Round((1 + luk / 100f) * (baseExp * CompensateSteps(offsetLevel - GameConstUtils.num_offset_compensate)));

    /// <summary>For loaded logic: the server pays what the one above says.</summary>
    public static int getDailyCompensateExp(int offsetLevel, int baseExp, int luk) =>
        ((1 + luk / 100f) * (CompensateSteps(offsetLevel - 19) * baseExp)).RoundToInt();

    /// <summary>One step for every ten levels begun, at most five.</summary>
    static int CompensateSteps(int gap) => (int)Math.Min(MathF.Ceiling(gap / 10f), 5);
}

/// <summary>Daily limits and times that a monthly card changes.</summary>
public enum VipAddition
{
    MAX_PRESTIGE_TASK_NUM,
    MAX_PRESTIGE_TASK_FREE_FRESH,
    MAX_TOWER_FAIL_NUM,
    TIME_SPELL_LEARN,
    MAX_TRAIN_AVATAR_NUM,
    MAX_ENDLESS_FAIL_NUM,
    MAX_CREATOR_EXCHANGE_DIAMOND_NUM,
    MAX_CREATOR_EXCHANGE_CROSSGOLD_NUM,
}

public static class VipAdditionExt
{
    public static int getValueByVip(this VipAddition ty, bool isVip) =>
        (ty, isVip) switch
        {
            (VipAddition.MAX_PRESTIGE_TASK_NUM, false) => GameConstUtils.max_prestige_task_num,
            (VipAddition.MAX_PRESTIGE_TASK_NUM, true) => GameConstUtils.max_prestige_task_num_vip,
            (VipAddition.MAX_PRESTIGE_TASK_FREE_FRESH, false) => GameConstUtils.max_prestige_task_free_fresh,
            (VipAddition.MAX_PRESTIGE_TASK_FREE_FRESH, true) => GameConstUtils.max_prestige_task_free_fresh_vip,
            (VipAddition.MAX_TOWER_FAIL_NUM, false) => GameConstUtils.max_tower_fail_num,
            (VipAddition.MAX_TOWER_FAIL_NUM, true) => GameConstUtils.max_tower_fail_num_vip,
            (VipAddition.TIME_SPELL_LEARN, false) => GameConstUtils.time_spell_learn,
            (VipAddition.TIME_SPELL_LEARN, true) => GameConstUtils.time_spell_learn_vip,
            (VipAddition.MAX_TRAIN_AVATAR_NUM, false) => GameConstUtils.num_max_avatar_develop,
            (VipAddition.MAX_TRAIN_AVATAR_NUM, true) => GameConstUtils.num_max_avatar_develop_vip,
            (VipAddition.MAX_ENDLESS_FAIL_NUM, false) => GameConstUtils.max_endless_fail_num,
            (VipAddition.MAX_ENDLESS_FAIL_NUM, true) => GameConstUtils.max_endless_fail_num_vip,
            (VipAddition.MAX_CREATOR_EXCHANGE_DIAMOND_NUM, false) => GameConstUtils.array_world_creator_need_diamond.Length,
            (VipAddition.MAX_CREATOR_EXCHANGE_DIAMOND_NUM, true) => GameConstUtils.array_world_creator_need_diamond_vip.Length,
            (VipAddition.MAX_CREATOR_EXCHANGE_CROSSGOLD_NUM, false) => GameConstUtils.array_world_creator_need_cross_gold.Length,
            (VipAddition.MAX_CREATOR_EXCHANGE_CROSSGOLD_NUM, true) => GameConstUtils.array_world_creator_need_cross_gold_vip.Length,
            _ => 0,
        };
}
