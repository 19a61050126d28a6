namespace Shared;

/// <summary>A friend to visit. The id is that of the person's <see cref="Hero"/>.</summary>
public sealed class Partner : DescObject
{
    public static ConfigHelper PartnerFetcher => ConfigHelper.Instance;

    /// <summary>Daily visits that a close friend adds.</summary>
    public int AddVisit;

    /// <summary>The level from which the friend's group is open.</summary>
    public int State;

    /// <summary>The gift of a close friend.</summary>
    public int Loot;
    public string Desc = "";
    public int[] Events = [];

    public int CurFriendliness;
    public bool GotGift;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref AddVisit).I16(ref State).I32(ref Loot).Str(ref Desc).Ints(ref Events);
    }
}

/// <summary>What may happen on a visit.</summary>
public sealed class PartnerEvent : DescObject
{
    public enum PartnerEventType
    {
        None,
        ToBattle,
        ToItem,
        ToMoney,
    }

    public static ConfigHelper PartnerEventFetcher => ConfigHelper.Instance;
    public PartnerEventType Type;

    /// <summary>The opponent, the item or the currency.</summary>
    public int Misc;

    /// <summary>How much of it one must own.</summary>
    public int Num;

    /// <summary>The friendship gained.</summary>
    public int Score;
    public string Desc = "";
    public string BtnName = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).I32(ref Misc).I32(ref Num).I32(ref Score).Str(ref Desc).Str(ref BtnName);
    }
}

/// <summary>The friends that one may visit from a level on, and the children whose parents are among them.</summary>
public sealed class PartnerGroup : DescObject
{
    public static ConfigHelper PartnerGroupFetcher => ConfigHelper.Instance;
    public int OpenLevel;
    public int[] NpcList = [];
    public int[] Relation = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I16(ref OpenLevel).Ints(ref NpcList).Ints(ref Relation);
    }
}

/// <summary>A level of a companion's affection.</summary>
public sealed class CompanionLevel : DescObject
{
    public static ConfigHelper CompanionLevelFetcher => ConfigHelper.Instance;

    /// <summary>How much of the companion's attributes counts, in 1/10000.</summary>
    public int AddLevel;

    /// <summary>The affection that completes the level, counted from the first one.</summary>
    public int Exp;
    public int Level;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I32(ref AddLevel).I32(ref Exp).I32(ref Level);
    }

    public static string GetCompanionLevelName(int level) => CompanionLevelFetcher.GetCompanionLevelByCopy(level, false)?.Name ?? "未知";
}

/// <summary>A wish of a companion.</summary>
public sealed class CompanionEvent : DescObject
{
    public enum EventType
    {
        None,
        Item,
        Money,
    }

    public static ConfigHelper CompanionEventFetcher => ConfigHelper.Instance;

    /// <summary>The building where it happens.</summary>
    public int Building;

    /// <summary>The level that the building needs.</summary>
    public int BuildLevel;
    public int Sort;
    public EventType Type;

    /// <summary>The item or the currency.</summary>
    public int Misc;

    /// <summary>How much of it.</summary>
    public int Number;
    public int Companion;

    /// <summary>The affection from which the wish raises the level.</summary>
    public int Sensibility;
    public string Desc = "";
    public string BtnName = "";

    /// <summary>The companion's name as a man and as a woman.</summary>
    public string[] SexName = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I16(ref BuildLevel)
            .I32(ref Sort)
            .I32(ref Misc)
            .I32(ref Number)
            .I32(ref Building)
            .I32(ref Type)
            .I32(ref Companion)
            .I32(ref Sensibility)
            .Str(ref Desc)
            .Str(ref BtnName)
            .Strs(ref SexName);
    }
}
