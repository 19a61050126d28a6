namespace Shared;

/// <summary>A child that the player can raise.</summary>
public class Child : DescObject
{
    public enum DevelopState
    {
        Lock,
        UnDevelop,
        Develop,
    }

    public static ConfigHelper ChildFetcher => ConfigHelper.Instance;

    /// <summary>Turns of one upbringing.</summary>
    public int StepCount;
    public string Desc = "";
    public string Head = "";
    public string Tex = "";

    /// <summary>The partners whose friendship unlocks the child.</summary>
    public int[] Condition = [];
    public DevelopState State;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref StepCount).Str(ref Desc).Str(ref Head).Str(ref Tex).Ints(ref Condition);
    }
}

/// <summary>One level of a child and the price of the next.</summary>
public sealed class ChildLevelUp : DescObject
{
    public static ConfigHelper ChildLevelUpFetcher => ConfigHelper.Instance;
    public int Level;

    /// <summary>The hero row with the base attributes.</summary>
    public int HeroID;

    /// <summary>Milliseconds until the next level.</summary>
    public int Time;

    // what the child adds to one minute of a journey
    public int AutoExp;
    public int AutoPotential;

    public Loot.LootType[] CostType = [];
    public int[] CostID = [];
    public int[] CostNum = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I16(ref Level)
            .I32(ref HeroID)
            .I32(ref Time)
            .I32(ref AutoExp)
            .I32(ref AutoPotential)
            .Members(ref CostType)
            .Ints(ref CostID)
            .Ints(ref CostNum);
    }

    public static string GetLevelName(int level) => Table<ChildLevelUp>.Get(level)?.Name ?? "未知境界";
}

/// <summary>A turn of the upbringing with its choices.</summary>
public sealed class ChildEvent : DescObject
{
    public static ConfigHelper ChildEventFetcher => ConfigHelper.Instance;
    public string Desc = "";
    public int[] Result = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Str(ref Desc).Ints(ref Result);
    }
}

/// <summary>A choice in the upbringing, and what comes of it.</summary>
public sealed class ChildResult : DescObject
{
    public enum ResultType
    {
        Normal,
        Birth,
        Disposition,
        Fate,
        Death,
        FollowUp,
    }

    public static ConfigHelper ChildResultFetcher => ConfigHelper.Instance;
    public ResultType Type;
    public int Prop;
    public int FrontID;
    public string WinDesc = "";
    public string LoseDesc = "";

    /// <summary>For a fate the elements that it brings.</summary>
    public int[] Misc = [];

    /// <summary>How much of each.</summary>
    public int[] PromMisc = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).I32(ref Prop).I32(ref FrontID).Str(ref WinDesc).Str(ref LoseDesc).Ints(ref Misc, 1, false).Ints(ref PromMisc);
    }

    /// <summary>Fates that don't name all five elements give shares that grow with the child's battle value.</summary>
    public bool UseNewSoul() => PromMisc.Length < 5;

    public OrderedDictionary<Soul.SoulType, int> GetSoulValueDic(int battleValue)
    {
        var souls = new OrderedDictionary<Soul.SoulType, int>();
        if (Type != ResultType.Fate)
            return souls;
        foreach (var (type, value) in Misc.Zip(PromMisc))
            if (value > 0)
                souls[(Soul.SoulType)type] = UseNewSoul() ? value * GameUtils.getChildSoulBase(battleValue) / 10000 : value;
        return souls;
    }

    /// <summary>Those elements with their grades, as players read them: 火系淡墨.</summary>
    public IEnumerable<string> GetSoulNames(int battleValue) =>
        GetSoulValueDic(battleValue)
            .Select(root =>
            {
                var soul = Soul.SoulFetcher.GetSoulByNoCopy(root.Key);
                var grade = soul?.GetValueIndex(root.Value) ?? 0;
                return TUtility.GetTextByQuality(root.Key.GetDesc() + soul?.NameList.ElementAtOrDefault(grade), grade - 1);
            });

    /// <summary>Adds what those elements are worth to the map, or to a new one.</summary>
    public OrderedDictionary<Soul.SoulType, int> GetSoulPointDic(int battleValue, OrderedDictionary<Soul.SoulType, int>? childSoulDic)
    {
        childSoulDic ??= [];
        foreach (var (type, value) in GetSoulValueDic(battleValue))
            childSoulDic[type] = childSoulDic.GetValueOrDefault(type) + Soul.GetSoulValue(type, value);
        return childSoulDic;
    }
}

/// <summary>The character of a child.</summary>
public sealed class ChildNature : DescObject
{
    public static ConfigHelper ChildNatureFetcher => ConfigHelper.Instance;
    public PromType[] Misc = [];
    public int[] Value = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Members(ref Misc).Ints(ref Value);
    }
}

/// <summary>One wave that the children meet in their tower.</summary>
public sealed class ChildTower : DescObject
{
    public static ConfigHelper ChildTowerFetcher => ConfigHelper.Instance;
    public int Index;
    public int Num;
    public int Reward;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Index).U8(ref Num).I32(ref Reward);
    }
}
