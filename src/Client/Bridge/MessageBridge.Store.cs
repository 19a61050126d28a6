namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_StoreInfo(int shopId, bool needInit) { var p = Pooled<C2S_StoreInfo>(); p.ShopId = shopId; p.NeedInit = needInit; return p; }

    public IPacket C2S_BuyProduct(int goodsId, int storeId, int num)
    {
        var p = Pooled<C2S_BuyProduct>();
        (p.GoodsId, p.StoreId, p.Num) = (goodsId, storeId, num);
        return p;
    }

    public IPacket C2S_ExchangeGold() => Pooled<C2S_ExchangeGold>();
    public IPacket C2S_BuyExp() => Pooled<C2S_BuyExp>();
    public IPacket C2S_BuyVIP() => Pooled<C2S_BuyVIP>();
    public IPacket C2S_GetVIPAward() => Pooled<C2S_GetVIPAward>();

    public IPacket C2S_CreatePayOrder(PurchaserChannel channel, int rechargeId, string zoneId)
    {
        var p = Pooled<C2S_CreatePayOrder>();
        (p.Channel, p.RechargeId, p.ZoneId) = (channel, rechargeId, zoneId);
        if (p.NeedsAccount) (p.OpenId, p.OpenKey, p.Pf, p.PfKey) = ChannelAccount;
        return p;
    }

    public IPacket C2S_VerifyPayOrder(PurchaserChannel purchaserChannel, string productId, string trasId, string store, string payload)
    {
        var p = Pooled<C2S_VerifyPayOrder>();
        (p.PurchaserChannel, p.ProductId, p.TransactionID, p.Store, p.Payload) = (purchaserChannel, productId, trasId, store, payload);
        return p;
    }

    /// <summary>The last check of a payment once more.</summary>
    public IPacket C2S_Test(int step) => Pooled<C2S_VerifyPayOrder>();
    public IPacket C2S_PayCancel(string reason) { var p = Pooled<C2S_PayCancel>(); p.Reason = reason; return p; }
    public IPacket C2S_GetFirstChargeReward() => Pooled<C2S_GetFirstChargeReward>();
    public IPacket C2S_AdsPlayVetify() => Pooled<C2S_AdsPlayVetify>();
    public IPacket C2S_AdsPlaySuccess(int seq) { var p = Pooled<C2S_AdsPlaySuccess>(); p.Seq = seq; return p; }

    public S2C_StoreInfo S2C_StoreInfo(Wire ios) => Read<S2C_StoreInfo>(ios);
    public S2C_BuyProduct S2C_BuyProduct(Wire ios) => Read<S2C_BuyProduct>(ios);
    public S2C_SnapshotBuyShopInfo S2C_SnapshotBuyShopInfo(Wire ios) => Read<S2C_SnapshotBuyShopInfo>(ios);
    public S2C_SnapshotShopInfo S2C_SnapshotShopInfo(Wire ios) => Read<S2C_SnapshotShopInfo>(ios);
    public S2C_ExchangeGold S2C_ExchangeGold(Wire ios) => Read<S2C_ExchangeGold>(ios);
    public S2C_BuyExp S2C_BuyExp(Wire ios) => Read<S2C_BuyExp>(ios);
    public S2C_BuyVIP S2C_BuyVIP(Wire ios) => Read<S2C_BuyVIP>(ios);
    public S2C_GetVIPAward S2C_GetVIPAward(Wire ios) => Read<S2C_GetVIPAward>(ios);
    public S2C_CreatePayOrder S2C_CreatePayOrder(Wire ios) => Read<S2C_CreatePayOrder>(ios);
    public S2C_VerifyPayOrder S2C_VerifyPayOrder(Wire ios) => Read<S2C_VerifyPayOrder>(ios);
    public S2C_PayCancel S2C_PayCancel(Wire ios) => Read<S2C_PayCancel>(ios);
    public S2C_GetFirstChargeReward S2C_GetFirstChargeReward(Wire ios) => Read<S2C_GetFirstChargeReward>(ios);
    public S2C_AdsPlayVetify S2C_AdsPlayVetify(Wire ios) => Read<S2C_AdsPlayVetify>(ios);
    public S2C_AdsPlaySuccess S2C_AdsPlaySuccess(Wire ios) => Read<S2C_AdsPlaySuccess>(ios);
}
