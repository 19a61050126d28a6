/*
 * Defines the server's replies about shops, purchases, payment orders, VIP gifts and advert
 * rewards. Each class hands its NetCode_S code to Packet and, when it has a payload, overrides
 * Body, which passes its fields by ref to Wire calls. The same Body can serve both directions,
 * because the refs let a read fill the very fields that a write sends. The order and width of
 * those calls are therefore the format: moving or resizing one shifts all that follows and must be
 * matched at the other end.
 */
namespace Client;

public sealed class S2C_StoreInfo() : Packet(NetCode_S.StoreInfo)
{
    public int ShopId;
    public override void Body(Wire w) => w.I32(ref ShopId);
}

public sealed class S2C_BuyProduct() : Packet(NetCode_S.BuyProduct)
{
    public GoodsDrop[] TranslateList = [];
    public override void Body(Wire w) => w.Records(ref TranslateList);
}

public sealed class S2C_SnapshotBuyShopInfo() : Packet(NetCode_S.SnapshotBuyShopInfo)
{
    public int CommodityId, DayNum, HisNum, FesNum, CrosNum;
    /// <summary>
    /// The counters are ints in memory but two bytes each on the wire, so one above 32767 does not
    /// fit.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref CommodityId).I16(ref DayNum).I16(ref HisNum).I16(ref FesNum).I16(ref CrosNum);
}

/// <summary>How often each commodity was bought: today, ever, in this festival, in this season.</summary>
public sealed class S2C_SnapshotShopInfo() : Packet(NetCode_S.SnapshotShopInfo)
{
    public long NextFreshTime;
    public OrderedDictionary<int, int> EveryDayList = [], HistoryList = [], FestivityHisList = [], CrossHisList = [];

    /// <summary>
    /// Nothing in the bytes names the four maps; only their position does. Swapping two would still
    /// parse but put the counts in the wrong list.
    /// </summary>
    public override void Body(Wire w) => w.I64(ref NextFreshTime)
        .Map(ref EveryDayList, Bought, countBytes: 2).Map(ref HistoryList, Bought, countBytes: 2)
        .Map(ref FestivityHisList, Bought, countBytes: 2).Map(ref CrossHisList, Bought, countBytes: 2);

    /// <summary>
    /// Entry layout shared by all four maps: a four-byte commodity and a two-byte number, so three
    /// entries take 3 × 6 = 18 bytes after the count.
    /// </summary>
    static void Bought(Wire w, ref int commodity, ref int number) => w.I32(ref commodity).I16(ref number);
}

public sealed class S2C_ExchangeGold() : Packet(NetCode_S.ExchangeGold)
{
    public int GetGold;
    public override void Body(Wire w) => w.I32(ref GetGold);
}

public sealed class S2C_BuyExp() : Packet(NetCode_S.BuyExp)
{
    public long Exp;
    public override void Body(Wire w) => w.I64(ref Exp);
}

public sealed class S2C_BuyVIP() : Packet(NetCode_S.BuyVIP);

public sealed class S2C_GetVIPAward() : Packet(NetCode_S.GetVIPDailyAward)
{
    public int AddDaimond;
    public override void Body(Wire w) => w.I16(ref AddDaimond);
}

public sealed class S2C_CreatePayOrder() : Packet(NetCode_S.CreatePayOrder)
{
    public PurchaserChannel Channel;
    public string OrderIdx = "", OrderBody = "", NotifyUrl = "", CallBackInfo = "", ChannelUserId = "";
    public override void Body(Wire w) => w.U8(ref Channel).Str(ref OrderIdx).Str(ref OrderBody).Str(ref NotifyUrl).Str(ref CallBackInfo)
        .Str(ref ChannelUserId);
}

public sealed class S2C_VerifyPayOrder() : Packet(NetCode_S.VerifyPayOrder)
{
    public bool IsSuccess;
    public string OrderIdx = "", ProductId = "", HuaWeiPurchaseData = "";
    public override void Body(Wire w) => w.Bool(ref IsSuccess).Str(ref OrderIdx).Str(ref ProductId).Str(ref HuaWeiPurchaseData);
}

public sealed class S2C_PayCancel() : Packet(NetCode_S.PayCancel);

public sealed class S2C_GetFirstChargeReward() : Packet(NetCode_S.GetFirstChargeReward)
{
    public GoodsDrop[] Drops = [];
    public override void Body(Wire w) => w.Records(ref Drops);
}

public sealed class S2C_AdsPlayVetify() : Packet(NetCode_S.AdsPlayVetify)
{
    public int Seq;
    public override void Body(Wire w) => w.I8(ref Seq);
}

public sealed class S2C_AdsPlaySuccess() : Packet(NetCode_S.AdsPlaySuccess)
{
    public int AddDiamond, AddNimbus;

    public override void Body(Wire w)
    {
        w.I16(ref AddDiamond);
        // Cleared only on a read, so that a reused object does not keep an old value when the
        // optional tail is missing; on a write the value must survive.
        if (w.Reading) AddNimbus = 0;
        if (w.More) w.I16(ref AddNimbus);
    }
}
