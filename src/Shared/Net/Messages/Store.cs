/*
 * Defines the messages for the shop, gold exchange, VIP, payments and rewarded adverts, with the
 * MessageBridge methods that build requests and decode replies. A C2S method fills a pooled
 * message and returns it as IPacket, while an S2C method gives the incoming Wire to Read; in both
 * directions the message's Body decides field order and width. PurchaserChannel ties the payment
 * messages together: it is sent as a byte and, when an order is created, decides whether account
 * details follow. ChannelAccount brings those details to the builders as one value.
 */
namespace Shared;

/// <summary>
/// Sent as one byte by the payment messages, so the order of the names is part of the protocol.
/// Numbering starts at None = 0, which makes AndroidYingYongBao_QQ 5 and AndroidQos 12; a name
/// inserted in the middle would shift the ones after it, so new channels belong at the end.
/// </summary>
public enum PurchaserChannel
{
    None,
    AppStore,
    AndroidAliPay,
    AndroidWeChatPay,
    AndroidYiJie,
    AndroidYingYongBao_QQ,
    AndroidYingYongBao_WX,
    AndroidOPPO,
    AndroidUC,
    AndroidHuaWei,
    AndroidVivo,
    AndroidMi,
    AndroidQos,
}

public sealed class C2S_StoreInfo() : Packet(NetCode_C.StoreInfo)
{
    public bool NeedInit;
    public int ShopId;

    public override void Body(Wire w) => w.Bool(ref NeedInit).I32(ref ShopId);
}

public sealed class S2C_StoreInfo() : Packet(NetCode_S.StoreInfo)
{
    public int ShopId;

    public override void Body(Wire w) => w.I32(ref ShopId);
}

public sealed class C2S_BuyProduct() : Packet(NetCode_C.BuyProduct)
{
    public int Num;
    public int StoreId;
    public int GoodsId;

    /// <summary>
    /// Num has one byte, so a single request can carry at most 255 pieces. The ids follow as 32-bit
    /// numbers, store before goods.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Num).I32(ref StoreId).I32(ref GoodsId);
}

public sealed class S2C_BuyProduct() : Packet(NetCode_S.BuyProduct)
{
    public GoodsDrop[] TranslateList = [];

    public override void Body(Wire w) => w.Records(ref TranslateList);
}

public sealed class C2S_ExchangeGold() : Packet(NetCode_C.ExchangeGold);

public sealed class S2C_ExchangeGold() : Packet(NetCode_S.ExchangeGold)
{
    public int GetGold;

    public override void Body(Wire w) => w.I32(ref GetGold);
}

public sealed class C2S_BuyVIP() : Packet(NetCode_C.BuyVIP);

public sealed class S2C_BuyVIP() : Packet(NetCode_S.BuyVIP);

/// <summary>
/// The class is named GetVIPAward but its code is GetVIPDailyAward; the reply pairs the two names
/// in the same way.
/// </summary>
public sealed class C2S_GetVIPAward() : Packet(NetCode_C.GetVIPDailyAward);

public sealed class S2C_GetVIPAward() : Packet(NetCode_S.GetVIPDailyAward)
{
    public int AddDaimond;

    /// <summary>
    /// The amount is a signed 16-bit number, so 32767 is the largest that fits.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref AddDaimond);
}

/// <summary>Two channels pay through their own account service, which needs to know the player.</summary>
public sealed class C2S_CreatePayOrder() : Packet(NetCode_C.CreatePayOrder)
{
    public PurchaserChannel Channel;
    public int RechargeId;
    public string OpenId = "";
    public string OpenKey = "";
    public string Pf = "";
    public string PfKey = "";
    public string ZoneId = "";

    /// <summary>The store sells coins of its own, and purchases are paid with them.</summary>
    public bool NeedsAccount => Channel is PurchaserChannel.AndroidYingYongBao_QQ or PurchaserChannel.AndroidYingYongBao_WX;

    public override void Body(Wire w)
    {
        // The channel has to come first, because NeedsAccount looks at it, and when reading it is
        // known only after this call. For AppStore the message ends after the recharge id; for
        // AndroidYingYongBao_WX five strings follow. Writer and reader reach the same answer from
        // the same byte, so no extra flag is sent.
        w.U8(ref Channel).I32(ref RechargeId);
        if (NeedsAccount)
            w.Str(ref OpenId).Str(ref OpenKey).Str(ref Pf).Str(ref PfKey).Str(ref ZoneId);
    }
}

public sealed class S2C_CreatePayOrder() : Packet(NetCode_S.CreatePayOrder)
{
    public PurchaserChannel Channel;
    public string OrderIdx = "";
    public string OrderBody = "";
    public string NotifyUrl = "";
    public string CallBackInfo = "";
    public string ChannelUserId = "";

    /// <summary>
    /// The strings are all on the wire for every channel, unlike in C2S_CreatePayOrder, so one
    /// without a value still has to be sent as an empty string to keep the later ones in place.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref Channel).Str(ref OrderIdx).Str(ref OrderBody).Str(ref NotifyUrl).Str(ref CallBackInfo).Str(ref ChannelUserId);
}

public sealed class C2S_VerifyPayOrder() : Packet(NetCode_C.VerifyPayOrder)
{
    public PurchaserChannel PurchaserChannel;
    public string ProductId = "";
    public string TransactionID = "";
    public string Store = "";
    public string Payload = "";

    /// <summary>
    /// ProductId is text here, whereas C2S_VerifyPayYingYongBao sends its product as a 32-bit
    /// number.
    /// </summary>
    public override void Body(Wire w) =>
        w.U8(ref PurchaserChannel).Str(ref ProductId).Str(ref TransactionID).Str(ref Store).Str(ref Payload);
}

public sealed class S2C_VerifyPayOrder() : Packet(NetCode_S.VerifyPayOrder)
{
    public bool IsSuccess;
    public string OrderIdx = "";
    public string ProductId = "";
    public string HuaWeiPurchaseData = "";

    /// <summary>
    /// HuaWeiPurchaseData is sent whatever the channel or the result, so a reader can count on four
    /// fields even when IsSuccess is false.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsSuccess).Str(ref OrderIdx).Str(ref ProductId).Str(ref HuaWeiPurchaseData);
}

public sealed class C2S_PayCancel() : Packet(NetCode_C.PayCancel)
{
    public string Reason = ""; // not sent
}

public sealed class S2C_PayCancel() : Packet(NetCode_S.PayCancel);

public sealed class C2S_GetFirstChargeReward() : Packet(NetCode_C.GetFirstChargeReward);

public sealed class S2C_GetFirstChargeReward() : Packet(NetCode_S.GetFirstChargeReward)
{
    public GoodsDrop[] Drops = [];

    public override void Body(Wire w) => w.Records(ref Drops);
}

public sealed class C2S_AdsPlayVetify() : Packet(NetCode_C.AdsPlayVetify);

public sealed class S2C_AdsPlayVetify() : Packet(NetCode_S.AdsPlayVetify)
{
    public int Seq;

    /// <summary>
    /// The number has one signed byte, the same width as in C2S_AdsPlaySuccess, so a value received
    /// here can be sent back there unchanged.
    /// </summary>
    public override void Body(Wire w) => w.I8(ref Seq);
}

public sealed class C2S_AdsPlaySuccess() : Packet(NetCode_C.AdsPlaySuccess)
{
    public int Seq;

    public override void Body(Wire w) => w.I8(ref Seq);
}

public sealed class S2C_AdsPlaySuccess() : Packet(NetCode_S.AdsPlaySuccess)
{
    public int AddDiamond;
    public int AddNimbus;

    public override void Body(Wire w)
    {
        w.I16(ref AddDiamond);
        // Resets the optional amount first, so an object that is read into again does not keep the
        // nimbus of an earlier reply.
        if (w.Reading)
            AddNimbus = 0;
        // Nimbus is an optional 16-bit tail: a frame holding just the diamonds gives AddNimbus 0.
        // Another field could not simply be put after it, since More tells only that something is
        // left, not what.
        if (w.More)
            w.I16(ref AddNimbus);
    }
}

public sealed class C2S_VerifyPayYingYongBao() : Packet(NetCode_C.VerifyPayYingYongBao)
{
    public int ProductId;
    public string OpenId = "";
    public string OpenKey = "";
    public string Pf = "";
    public string PfKey = "";
    public string ZoneId = "";

    public override void Body(Wire w) => w.I32(ref ProductId).Str(ref OpenId).Str(ref OpenKey).Str(ref Pf).Str(ref PfKey).Str(ref ZoneId);
}

public sealed class C2S_GetBalance() : Packet(NetCode_C.GetBalance)
{
    public PurchaserChannel Channel;
    public string OpenId = "";
    public string OpenKey = "";
    public string Pf = "";
    public string PfKey = "";
    public string ZoneId = "";

    /// <summary>
    /// Sends the account strings for any channel, without the NeedsAccount test of
    /// C2S_CreatePayOrder.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Channel).Str(ref OpenId).Str(ref OpenKey).Str(ref Pf).Str(ref PfKey).Str(ref ZoneId);
}

public sealed class S2C_GetBalance() : Packet(NetCode_S.GetBalance)
{
    public int Balance;

    public override void Body(Wire w) => w.I32(ref Balance);
}

// ---- sent unasked

public sealed class S2C_SnapshotBuyShopInfo() : Packet(NetCode_S.SnapshotBuyShopInfo)
{
    public int CommodityId;
    public int DayNum;
    public int HisNum;
    public int FesNum;
    public int CrosNum;

    /// <summary>
    /// Gives the counts of one commodity in the order of the four maps in S2C_SnapshotShopInfo:
    /// day, history, festivity, cross. They are 16-bit in both messages.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref CommodityId).I16(ref DayNum).I16(ref HisNum).I16(ref FesNum).I16(ref CrosNum);
}

/// <summary>How often each commodity was bought: today, ever, in this festival, in this season.</summary>
public sealed class S2C_SnapshotShopInfo() : Packet(NetCode_S.SnapshotShopInfo)
{
    public long NextFreshTime;
    public OrderedDictionary<int, int> EveryDayList = [];
    public OrderedDictionary<int, int> HistoryList = [];
    public OrderedDictionary<int, int> FestivityHisList = [];
    public OrderedDictionary<int, int> CrossHisList = [];

    /// <summary>
    /// The four maps share one entry layout and differ only by position, so swapping two calls
    /// would still read without an error but mix up the periods. Each map has a two-byte count of
    /// its own.
    /// </summary>
    public override void Body(Wire w) =>
        w.I64(ref NextFreshTime)
            .Map(ref EveryDayList, Bought, countBytes: 2)
            .Map(ref HistoryList, Bought, countBytes: 2)
            .Map(ref FestivityHisList, Bought, countBytes: 2)
            .Map(ref CrossHisList, Bought, countBytes: 2);

    /// <summary>
    /// Moves one entry: a 32-bit commodity id as key, then a 16-bit number, six bytes in all. Three
    /// entries thus take 18 bytes after the count.
    /// </summary>
    static void Bought(Wire w, ref int commodity, ref int number) => w.I32(ref commodity).I16(ref number);
}

/// <summary>Who has logged in to the channel's own account service, with the key and the names of its platform.</summary>
public readonly record struct ChannelAccount(string Id, string Token, string Pf, string PfKey);

public sealed partial class MessageBridge
{
    /// <summary>
    /// The account is taken apart in the order its record declares: Id to OpenId, Token to OpenKey,
    /// then Pf and PfKey. All four are strings, so reordering the record's parameters would still
    /// compile but send them in the wrong places.
    /// </summary>
    public IPacket C2S_GetBalance(PurchaserChannel channel, string zoneId, ChannelAccount account)
    {
        var p = Pooled<C2S_GetBalance>();
        p.Channel = channel;
        p.ZoneId = zoneId;
        (p.OpenId, p.OpenKey, p.Pf, p.PfKey) = account;
        return p;
    }

    public IPacket C2S_StoreInfo(int shopId, bool needInit)
    {
        var p = Pooled<C2S_StoreInfo>();
        p.ShopId = shopId;
        p.NeedInit = needInit;
        return p;
    }

    /// <summary>
    /// The parameters run goods, store, number, the reverse of the wire order, and all three are
    /// ints, so the compiler will not notice a swapped pair.
    /// </summary>
    public IPacket C2S_BuyProduct(int goodsId, int storeId, int num)
    {
        var p = Pooled<C2S_BuyProduct>();
        p.GoodsId = goodsId;
        p.StoreId = storeId;
        p.Num = num;
        return p;
    }

    public IPacket C2S_ExchangeGold() => Pooled<C2S_ExchangeGold>();

    public IPacket C2S_BuyVIP() => Pooled<C2S_BuyVIP>();

    public IPacket C2S_GetVIPAward() => Pooled<C2S_GetVIPAward>();

    public IPacket C2S_CreatePayOrder(PurchaserChannel channel, int rechargeId, string zoneId, ChannelAccount account)
    {
        var p = Pooled<C2S_CreatePayOrder>();
        p.Channel = channel;
        p.RechargeId = rechargeId;
        p.ZoneId = zoneId;
        // Channel must be set before this test, which reads it. For other channels the account is
        // not looked at and the fields keep what the pooled object held; that does not go out,
        // because Body applies the same test. ZoneId is set in either case but sent only with the
        // account.
        if (p.NeedsAccount)
            (p.OpenId, p.OpenKey, p.Pf, p.PfKey) = account;
        return p;
    }

    public IPacket C2S_VerifyPayOrder(PurchaserChannel purchaserChannel, string productId, string trasId, string store, string payload)
    {
        var p = Pooled<C2S_VerifyPayOrder>();
        p.PurchaserChannel = purchaserChannel;
        p.ProductId = productId;
        p.TransactionID = trasId;
        p.Store = store;
        p.Payload = payload;
        return p;
    }

    /// <summary>The last check of a payment once more.</summary>
    public IPacket C2S_Test(int step) => Pooled<C2S_VerifyPayOrder>();

    /// <summary>
    /// The reason is stored on the object only; the message goes out as its code without fields.
    /// </summary>
    public IPacket C2S_PayCancel(string reason)
    {
        var p = Pooled<C2S_PayCancel>();
        p.Reason = reason;
        return p;
    }

    public IPacket C2S_GetFirstChargeReward() => Pooled<C2S_GetFirstChargeReward>();

    public IPacket C2S_AdsPlayVetify() => Pooled<C2S_AdsPlayVetify>();

    /// <summary>
    /// Expects the number that S2C_AdsPlayVetify delivered; Body writes it as one signed byte, so
    /// it has to lie between -128 and 127.
    /// </summary>
    public IPacket C2S_AdsPlaySuccess(int seq)
    {
        var p = Pooled<C2S_AdsPlaySuccess>();
        p.Seq = seq;
        return p;
    }

    public S2C_GetBalance S2C_GetBalance(Wire ios) => Read<S2C_GetBalance>(ios);

    public S2C_StoreInfo S2C_StoreInfo(Wire ios) => Read<S2C_StoreInfo>(ios);

    public S2C_BuyProduct S2C_BuyProduct(Wire ios) => Read<S2C_BuyProduct>(ios);

    public S2C_SnapshotBuyShopInfo S2C_SnapshotBuyShopInfo(Wire ios) => Read<S2C_SnapshotBuyShopInfo>(ios);

    public S2C_SnapshotShopInfo S2C_SnapshotShopInfo(Wire ios) => Read<S2C_SnapshotShopInfo>(ios);

    public S2C_ExchangeGold S2C_ExchangeGold(Wire ios) => Read<S2C_ExchangeGold>(ios);

    public S2C_BuyVIP S2C_BuyVIP(Wire ios) => Read<S2C_BuyVIP>(ios);

    public S2C_GetVIPAward S2C_GetVIPAward(Wire ios) => Read<S2C_GetVIPAward>(ios);

    public S2C_CreatePayOrder S2C_CreatePayOrder(Wire ios) => Read<S2C_CreatePayOrder>(ios);

    public S2C_VerifyPayOrder S2C_VerifyPayOrder(Wire ios) => Read<S2C_VerifyPayOrder>(ios);

    public S2C_PayCancel S2C_PayCancel(Wire ios) => Read<S2C_PayCancel>(ios);

    public S2C_GetFirstChargeReward S2C_GetFirstChargeReward(Wire ios) => Read<S2C_GetFirstChargeReward>(ios);

    public S2C_AdsPlayVetify S2C_AdsPlayVetify(Wire ios) => Read<S2C_AdsPlayVetify>(ios);

    /// <summary>
    /// Read runs the message's Body, so AddNimbus is 0 here when the frame ends after the diamonds.
    /// </summary>
    public S2C_AdsPlaySuccess S2C_AdsPlaySuccess(Wire ios) => Read<S2C_AdsPlaySuccess>(ios);
}
