namespace Shared;

/// <summary>A floor of the tower.</summary>
public sealed class Tower : DescObject
{
    public static ConfigHelper TowerFetcher => ConfigHelper.Instance;
    public BattleType BattleTy;
    public int Order;
    public int Level;
    public int Monster;

    /// <summary>The loot for every winner.</summary>
    public int ComReward;

    /// <summary>A second one, which few floors have.</summary>
    public int SpeReward;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref BattleTy).I16(ref Order).I16(ref Level).I32(ref Monster).I32(ref ComReward).I32(ref SpeReward);
    }
}

/// <summary>A road of many fights.</summary>
public sealed class EndlessRoad : DescObject
{
    public static ConfigHelper EndlessRoadFetcher => ConfigHelper.Instance;
    public string Desc = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Str(ref Desc);
    }
}

/// <summary>The stages that a player meets on a road: the opponent of each and the reward for it.</summary>
public sealed class EndlessMod : DescObject
{
    public static ConfigHelper EndlessModFetcher => ConfigHelper.Instance;
    public int[] LootID = [];
    public int[] HeroID = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Ints(ref LootID).Ints(ref HeroID);
    }
}

/// <summary>A trial that forms the avatar: an opponent, and the attributes and goods to choose from after a win.</summary>
public sealed class AvatarResult : DescObject
{
    public enum AvatarResultType
    {
        None,
        Spell,
        Pet,
    }

    public static ConfigHelper AvatarResultFetcher => ConfigHelper.Instance;
    public int Order;
    public AvatarResultType Type;
    public int Monster;
    public int[] Attribute = [];
    public int[] Value = [];
    public string[] Describ = [];
    public int[] Round = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Order).U8(ref Type).I32(ref Monster).Ints(ref Attribute, 1, false).Ints(ref Value, 2).Strs(ref Describ).Ints(ref Round);
    }
}

/// <summary>A boss of the sage realm, with its life at each level.</summary>
public sealed class SageBoss : DescObject
{
    public static ConfigHelper SageBossFetcher => ConfigHelper.Instance;
    public bool IsBoss;
    public long[] MaxHp = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Bool(ref IsBoss).Longs(ref MaxHp);
    }
}

/// <summary>A level of sage power: the attributes that it gives and, for each sect, a reward.</summary>
public sealed class SageLevel : DescObject
{
    public static ConfigHelper SageLevelFetcher => ConfigHelper.Instance;
    public int Attack;
    public int DefPhysical;
    public int DefMagic;
    public int Hp;

    /// <summary>The sage power that it takes.</summary>
    public int Score;

    /// <summary>Its place among the levels.</summary>
    public int Sort;
    public int[] Sect = [];
    public int[] Loot = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I32(ref Attack)
            .I32(ref DefPhysical)
            .I32(ref DefMagic)
            .I32(ref Hp)
            .I32(ref Score)
            .I32(ref Sort)
            .Ints(ref Sect, 1, false)
            .Ints(ref Loot);
    }

    public int GetLootIdBySect(int playerSect) => Loot.ElementAtOrDefault(Array.IndexOf(Sect, playerSect));

    /// <summary>What a player gets. An immortal can join no sect any more, and has what belongs to none.</summary>
    public int GetLootId(Shared.Sect.SectType sect) =>
        GetLootIdBySect((int)(sect == Shared.Sect.SectType.None ? Shared.Sect.SectType.ZhongLi : sect));
}

/// <summary>A position in heaven that players win from its holders.</summary>
public sealed class God : DescObject
{
    public enum GodType
    {
        None,
        Normal,
        Special,
        Max,
    }

    public static ConfigHelper GodFetcher => ConfigHelper.Instance;
    public GodType Type;

    /// <summary>How many may hold a special position at once; a normal one has room for all.</summary>
    public int TotalNum;
    public int Level;
    public string LevelName = "";
    public string Desc = "";

    /// <summary>Who keeps each seat while no player holds it.</summary>
    public int[] NpcId = [];
    public PromType[] PromType = [];
    public int[] PromValue = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type)
            .U8(ref TotalNum)
            .I16(ref Level)
            .Str(ref LevelName)
            .Str(ref Desc)
            .Ints(ref NpcId)
            .Members(ref PromType)
            .Ints(ref PromValue);
    }

    public static string GetGodhoodName(int idx) => Table<God>.Get(idx)?.Name ?? "暂无";
}
