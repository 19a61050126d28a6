namespace Shared;

public sealed class Shop : DescObject
{
    public enum ShopType
    {
        None,
        Mall,
        Mark,
        FameShop,
        SubShop,
        SpellShop,
        RecipeShop,
        FestivityShop,
        CrossShop,
    }

    public enum ConditionType
    {
        None,
        Level,
        Fame,
    }

    public static ConfigHelper ShopFetcher => ConfigHelper.Instance;
    public ShopType Type = ShopType.Mall;
    public ConditionType MConditionType = ConditionType.Level;

    /// <summary>The faction whose prestige the store shows.</summary>
    public PrestigeLevel.PrestigeType PrestigeType = PrestigeLevel.PrestigeType.Max;
    public int TheId;

    /// <summary>A player level, or a faction and the prestige level with it.</summary>
    public int[] ConditionValue = [];
    public int[] SubShop = [];
    public int[] Commodity = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type)
            .U8(ref MConditionType)
            .U8(ref PrestigeType)
            .I32(ref TheId)
            .Ints(ref ConditionValue, 2)
            .Ints(ref SubShop)
            .Ints(ref Commodity);
    }

    /// <summary>Whether the player may enter; the text says why not.</summary>
    public static bool GetShopOpen(int shopId, GamePlayer player, out string statusStr)
    {
        statusStr = "";
        if (Table<Shop>.Get(shopId) is not { } shop)
            return false;
        var needs = shop.ConditionValue;
        switch (shop.MConditionType)
        {
            case ConditionType.Level:
                if (player.Level >= needs[0])
                    return true;
                statusStr = "人物等级不足";
                return false;
            case ConditionType.Fame:
                if (player.GetPrestigeLevel((PrestigeLevel.PrestigeType)needs[0]) >= needs[1])
                    return true;
                statusStr = "声望等级不足";
                return false;
            default:
                return false;
        }
    }
}

/// <summary>Something for sale.</summary>
public sealed class Commodity : DescObject
{
    public enum ConditionType
    {
        None,
        Level,
        Fame,
        Age,
    }

    public static ConfigHelper CommodityFetcher => ConfigHelper.Instance;
    public ConditionType MConditionType = ConditionType.Level;
    public Sect.SectType MySect;
    public int Order;

    /// <summary>The loot that the buyer gets.</summary>
    public int ComId;

    // how many one may buy: a day, ever, a festival and a season of the realm war; below 1 there is no limit
    public int DayNumber;
    public int HisNumber;
    public int ActivityNumber;
    public int CrossCycleNumber;

    public string Desc = "";

    /// <summary>The prices: kind, goods or currency, and amount of each.</summary>
    public Loot.LootType[] SellType = [];
    public int[] SellId = [];
    public int[] Number = [];

    /// <summary>A player level, an age, or a faction and the prestige level with it.</summary>
    public int[] ConditionValue = [];
    public bool IsUnLock;
    public bool IsSoldOut;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref MConditionType)
            .U8(ref MySect)
            .I16(ref Order)
            .I32(ref ComId)
            .I32(ref DayNumber)
            .I32(ref HisNumber)
            .I32(ref ActivityNumber)
            .I32(ref CrossCycleNumber)
            .Str(ref Desc)
            .Members(ref SellType)
            .Ints(ref SellId)
            .Ints(ref Number)
            .Ints(ref ConditionValue, 2);
    }

    public bool IsFor(Sect.SectType sect) => MySect is Sect.SectType.None or Sect.SectType.ZhongLi || MySect == sect;

    /// <summary>Whether the player may buy it; the text says what is missing.</summary>
    public static bool GetCommodityOpen(Commodity com, GamePlayer player, long now, out string openCon)
    {
        openCon = "";
        var needs = com.ConditionValue;
        switch (com.MConditionType)
        {
            case ConditionType.Level:
                if (player.Level >= needs[0])
                    return true;
                openCon = $"人物等级达到:{needs[0]}级";
                return false;
            case ConditionType.Fame:
                if (player.GetPrestigeLevel((PrestigeLevel.PrestigeType)needs[0]) >= needs[1])
                    return true;
                openCon = $"声望等级达到:{TUtility.GetRankNumStr(needs[1])}阶";
                return false;
            case ConditionType.Age:
                if (player.GetAge(now) >= needs[0])
                    return true;
                openCon = $"年龄达到:{needs[0]}岁";
                return false;
            default:
                return false;
        }
    }

    public int GetCostNum(int index) => index < Number.Length ? Number[index] : 0;

    public string GetCostNumStr(int index) => index < Number.Length ? TUtility.GetLargerNumStr(Number[index]) : "获取失败";

    public GamePlayer.WealthType GetCostType(int index) =>
        index < SellId.Length ? (GamePlayer.WealthType)SellId[index] : GamePlayer.WealthType.None;
}

/// <summary>Something for real money.</summary>
public sealed class Recharge : DescObject
{
    public enum RechargeType
    {
        None,
        Normal,
        Month,
    }

    public static ConfigHelper RechargeFetcher => ConfigHelper.Instance;
    public RechargeType Type;
    public int Order;
    public int Channel;

    /// <summary>Whole yuan.</summary>
    public int Price;
    public int Diamond;
    public int DiamondAdd;
    public int DiamondDouble;
    public int FirstLoot;
    public int CommonLoot;
    public string Icon = "";

    /// <summary>The name that the payment service knows.</summary>
    public string ProductID = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type)
            .U8(ref Order)
            .U8(ref Channel)
            .I16(ref Price)
            .I32(ref Diamond)
            .I32(ref DiamondAdd)
            .I32(ref DiamondDouble)
            .I32(ref FirstLoot)
            .I32(ref CommonLoot)
            .Str(ref Icon)
            .Str(ref ProductID);
    }

    /// <summary>What is to be registered with the payment service, the monthly card last.</summary>
    /// <param name="platform">makes no difference</param>
    public static List<string> GetProduceIDList(int platform)
    {
        List<string> ids = [.. (RechargeFetcher.GetRechargesByCopy() ?? []).Select(product => product.ProductID)];
        if (RechargeFetcher.GetMonthRechargeByCopy() is { } month)
            ids.Add(month.ProductID);
        return ids;
    }
}
