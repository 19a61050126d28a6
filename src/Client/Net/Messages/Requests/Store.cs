/*
 * Requests of the shop and of payment: looking at a shop, buying, opening a pay order, confirming
 * or cancelling it, and rewards. C2S_CreatePayOrder has a layout that depends on its channel; the
 * others have a fixed one. PurchaserChannel is shared by creating and verifying an order and
 * travels as a byte in both.
 */
namespace Client;

public enum PurchaserChannel
{
    /// <summary>
    /// Numbered from None at 0, so the two channels that need an account are 5 and 6 and the last
    /// is 12. New channels go at the end, since the number travels.
    /// </summary>
    None, AppStore, AndroidAliPay, AndroidWeChatPay, AndroidYiJie, AndroidYingYongBao_QQ, AndroidYingYongBao_WX, AndroidOPPO, AndroidUC, AndroidHuaWei,
    AndroidVivo, AndroidMi, AndroidQos,
}

public sealed class C2S_StoreInfo() : Packet(NetCode_C.StoreInfo)
{
    public bool NeedInit;
    public int ShopId;
    public override void Body(Wire w) => w.Bool(ref NeedInit).I32(ref ShopId);
}

public sealed class C2S_BuyProduct() : Packet(NetCode_C.BuyProduct)
{
    public int Num, StoreId, GoodsId;
    /// <summary>
    /// Num is a byte, at most 255 in one purchase. StoreId and GoodsId follow with the same width,
    /// so their order matters.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Num).I32(ref StoreId).I32(ref GoodsId);
}

public sealed class C2S_ExchangeGold() : Packet(NetCode_C.ExchangeGold);
public sealed class C2S_BuyExp() : Packet(NetCode_C.BuyExp);
public sealed class C2S_BuyVIP() : Packet(NetCode_C.BuyVIP);
/// <summary>
/// The code is called GetVIPDailyAward, unlike the class.
/// </summary>
public sealed class C2S_GetVIPAward() : Packet(NetCode_C.GetVIPDailyAward);

/// <summary>Two channels pay through their own account service, which needs to know the player.</summary>
public sealed class C2S_CreatePayOrder() : Packet(NetCode_C.CreatePayOrder)
{
    public PurchaserChannel Channel;
    public int RechargeId;
    public string OpenId = "", OpenKey = "", Pf = "", PfKey = "", ZoneId = "";
    /// <summary>
    /// Derived from Channel and never sent itself: the other end can work it out from the channel
    /// byte.
    /// </summary>
    public bool NeedsAccount => Channel is PurchaserChannel.AndroidYingYongBao_QQ or PurchaserChannel.AndroidYingYongBao_WX;

    public override void Body(Wire w)
    {
        // Channel has to come first, because the next line decides by it; when reading, it is
        // filled in here before NeedsAccount is asked.
        w.U8(ref Channel).I32(ref RechargeId);
        // Channel 5 or 6 adds five strings; with channel 2 the message ends after RechargeId.
        // Account fields set for another channel are dropped.
        if (NeedsAccount) w.Str(ref OpenId).Str(ref OpenKey).Str(ref Pf).Str(ref PfKey).Str(ref ZoneId);
    }
}

public sealed class C2S_VerifyPayOrder() : Packet(NetCode_C.VerifyPayOrder)
{
    public PurchaserChannel PurchaserChannel;
    public string ProductId = "", TransactionID = "", Store = "", Payload = "";
    /// <summary>
    /// Verifying always carries its four strings, whatever the channel; those the caller leaves
    /// alone go out empty.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref PurchaserChannel).Str(ref ProductId).Str(ref TransactionID).Str(ref Store).Str(ref Payload);
}

public sealed class C2S_PayCancel() : Packet(NetCode_C.PayCancel)
{
    /// <summary>
    /// There is no Body override to pass it to Wire, so setting it changes nothing in the message.
    /// </summary>
    public string Reason = "";   // not sent
}

public sealed class C2S_GetFirstChargeReward() : Packet(NetCode_C.GetFirstChargeReward);
public sealed class C2S_AdsPlayVetify() : Packet(NetCode_C.AdsPlayVetify);

public sealed class C2S_AdsPlaySuccess() : Packet(NetCode_C.AdsPlaySuccess)
{
    public int Seq;
    /// <summary>
    /// A signed byte, so Seq fits only from -128 to 127.
    /// </summary>
    public override void Body(Wire w) => w.I8(ref Seq);
}

public sealed class C2S_VerifyPayYingYongBao() : Packet(NetCode_C.VerifyPayYingYongBao)
{
    public int ProductId;
    public string OpenId = "", OpenKey = "", Pf = "", PfKey = "", ZoneId = "";
    /// <summary>
    /// The same five strings in the same order as in C2S_CreatePayOrder, but unconditional and
    /// behind a product number instead of a channel.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref ProductId).Str(ref OpenId).Str(ref OpenKey).Str(ref Pf).Str(ref PfKey).Str(ref ZoneId);
}
