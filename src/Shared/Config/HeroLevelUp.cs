namespace Shared;

/// <summary>One level of the player. Its name is the stage of cultivation that is shown for the level.</summary>
public sealed class HeroLevelUp : DescObject
{
    public static ConfigHelper LevelUpFetcher => ConfigHelper.Instance;

    public int Level;
    public int State;
    public int SmallState;

    /// <summary>The experience that completes the level, counted from the first one.</summary>
    public long Exp;
    public int Hp;
    public int Mp;
    public int Attack;
    public int DefPhysical;
    public int DefMagic;

    /// <summary>The level ends in a retreat.</summary>
    public bool Retreat;

    /// <summary>Milliseconds.</summary>
    public int RetreatTime;

    /// <summary>The chance of the retreat in 1/10000.</summary>
    public int SuccessProp;
    public int ExpPunish;
    public int MinSuffering;
    public int MinPunish;
    public int MaxSffering;
    public int MaxPunish;
    public int ExtraExp;
    public List<int> SoulNeed = [];

    /// <summary>The item that the retreat uses up, and its number.</summary>
    public List<int> ItemNeed = [];

    // income of one minute of meditation
    public int AutoExp;
    public int AutoPotential;

    public int ChatNumber;
    public int BattleReward;
    public int GoldExchange;
    public int PVPDailyReward;

    /// <summary>Names of what opens at this level, joined by "|".</summary>
    public string OpenFunc = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Bool(ref Retreat)
            .U8(ref State)
            .U8(ref ChatNumber)
            .I16(ref SmallState)
            .I16(ref Level)
            .I16(ref SuccessProp)
            .I16(ref ExpPunish)
            .I32(ref Hp)
            .I32(ref Mp)
            .I32(ref Attack)
            .I32(ref DefPhysical)
            .I32(ref DefMagic)
            .I32(ref RetreatTime)
            .I32(ref MinSuffering)
            .I32(ref MinPunish)
            .I32(ref MaxSffering)
            .I32(ref MaxPunish)
            .I32(ref AutoExp)
            .I32(ref AutoPotential)
            .I32(ref BattleReward)
            .I32(ref GoldExchange)
            .I32(ref PVPDailyReward)
            .I32(ref ExtraExp)
            .I64(ref Exp)
            .Str(ref OpenFunc)
            .Ints(ref SoulNeed)
            .Ints(ref ItemNeed);
    }

    /// <summary>
    /// The chance of the retreat that ends this realm. Levels without a retreat look at the next multiple of ten; behind
    /// the last level there is none.
    /// </summary>
    public int CurStateRetreatProp =>
        Retreat ? SuccessProp : Table<HeroLevelUp>.Rows.GetValueOrDefault(Level - Level % 10 + 10)?.SuccessProp ?? 0;

    static HeroLevelUp? Row(int level) => Table<HeroLevelUp>.Get(level);

    public static string GetStateName(int level) => level < 1 ? "无" : Row(level)?.Name ?? "获取等级失败";

    public static bool CanRetreat(int level, long exp) => Row(level) is { Retreat: true } row && exp >= row.Exp;

    public static long GetMaxExp(int level) => Row(level)?.Exp ?? 0;

    /// <summary>The experience to gain within the level.</summary>
    public static long GetCurLevelExp(int level) =>
        level <= 1 ? GetMaxExp(level)
        : Row(level) is { } row && Row(level - 1) is { } before ? row.Exp - before.Exp
        : 0;

    /// <summary>All experience up to the end of the level.</summary>
    public static long GetLevelAmountExp(int level) => level < 1 ? 0 : GetMaxExp(level);
}
