namespace Shared;

/// <summary>One level of prestige with a faction.</summary>
public sealed class PrestigeLevel : DescObject
{
    public enum PrestigeType
    {
        /// <summary>The player's own sect, or the league of those who have none.</summary>
        Self,
        TianGong,
        BaiCao,
        TianJi,
        QingQiu,
        WenQu,
        HunDun,
        ZheXian,
        ZhenBao,
        Max,
    }

    public static ConfigHelper PrestigeLevelFetcher => ConfigHelper.Instance;
    public PrestigeType Type;

    /// <summary>The faction whose tasks follow once the player is known to it.</summary>
    public PrestigeType NextSect = PrestigeType.QingQiu;
    public int Level;
    public int TaskNumber;

    /// <summary>The player level that rising beyond this one takes, 0 at the top.</summary>
    public int State;

    // counted from the first level on: what completes the level, and what the player has
    public int Demand;
    public int CurPrestige;

    public int[] Task = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).U8(ref NextSect).U8(ref Level).U8(ref TaskNumber).I16(ref State).I32(ref Demand).Ints(ref Task);
    }

    public static int getKey(int level, PrestigeType ty) => level + (int)ty * 100;

    PrestigeLevel? Previous => PrestigeLevelFetcher.GetPrestigeLevelByCopy(Level - 1, Type);

    /// <summary>What the player has gained within the level.</summary>
    public int GetCurLevelPrestigeOffset() =>
        Level == 1 ? CurPrestige
        : Previous is { } previous ? CurPrestige - previous.Demand
        : 0;

    /// <summary>What the level takes from its start to its end.</summary>
    public int GetCurLevelPrestigeMax() =>
        Level == 1 ? Demand
        : Previous is { } previous ? Math.Max(0, Demand - previous.Demand)
        : 0;
}

/// <summary>A task that a faction gives out.</summary>
public sealed class PrestigeTask : DescObject
{
    public static ConfigHelper PrestigeTaskFetcher => ConfigHelper.Instance;
    public PrestigeLevel.PrestigeType Type;
    public int Quality;

    /// <summary>Milliseconds that it takes.</summary>
    public int Time;

    /// <summary>The prestige that it brings.</summary>
    public int Reward;

    /// <summary>Gold.</summary>
    public int Money;

    /// <summary>A loot.</summary>
    public int ItemReward;
    public string Desc = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).U8(ref Quality).I32(ref Time).I32(ref Reward).I32(ref Money).I32(ref ItemReward).Str(ref Desc);
    }
}
