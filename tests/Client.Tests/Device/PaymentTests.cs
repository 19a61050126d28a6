/*
 * Follows a purchase from PurchaseMgr through the bridge of a store to the grant by the local
 * server. Enter picks the store, Buy opens the payment, and ScriptedDevice plays the phone and the
 * payment service, signing with the server's own store key so that it is believed. UntilPaid waits
 * for the message to the player and then checks the jade. The platform's store goes another way,
 * through the nested Store and its listener.
 */
using Engine;

namespace Client.Tests;

/// <summary>Purchases with real money, on each road that a build can take.</summary>
public sealed class PaymentTests : IDisposable
{
    const int Small = 1501010001; // 60 jade for 6 yuan, as much again the first time
    readonly LobbyGame game = new();
    readonly ScriptedDevice device;

    /// <summary>
    /// The game has to exist before the device, because its server supplies the key.
    /// </summary>
    public PaymentTests() => device = new(game.Server.StoreKey, ChannelGroupType.Self);

    public void Dispose()
    {
        device.Dispose();
        game.Dispose();
    }

    static int Jade => LobbyGame.State.PlayerData.Diamond;

    /// <summary>As if this build had been made for that store.</summary>
    void Enter(ChannelGroupType group)
    {
        // The group must be set before the bridge is removed and set up again; otherwise the
        // bridge would still be the one for the earlier store.
        AppSetting.ChannelGroup = group;
        GameSDKBridge.Instance.Remove();
        GameSDKBridge.Instance.Init();
        GameSDKBridge.Instance.InitPay();
    }

    /// <summary>
    /// An id without a row in the table is passed on with an empty product.
    /// </summary>
    static void Buy(int id = Small) => PurchaseMgr.Instance.OpenPayWin(id, Table<Recharge>.Get(id)?.ProductID ?? "", null);

    void UntilPaid(int before)
    {
        // Sixty jade and the same again for a first purchase make 120. The sum is checked after
        // the message, when the grant has reached the client.
        game.Until(() => LobbyGame.Box == "零花玉已经送到，得仙玉120。");
        Assert.Equal(before + 120, Jade);
    }

    /// <param name="asked">a part of what the store's payment is told</param>
    [Theory]
    [InlineData(ChannelGroupType.OPPO, "\"price\":\"600\"")]
    [InlineData(ChannelGroupType.UC, "\"price\":\"6\"")]
    [InlineData(ChannelGroupType.Vivo, "\"price\":\"600\"")]
    [InlineData(ChannelGroupType.Mi, "\"price\":\"600\"")]
    [InlineData(ChannelGroupType.Qos, "\"productId\":\"inkstone.jade.6\"")]
    [InlineData(ChannelGroupType.HuaWei, "\"price\":\"6\"")]
    public void What_a_store_has_been_paid_for_is_granted(ChannelGroupType group, string asked)
    {
        device.More = (method, arguments) =>
        {
            // one store answers nobody: it tells the server alone
            if (method == "pay" && group == ChannelGroupType.Mi)
                device.Notify($"http://{game.Server.Address}/pay", $"{SdkData.Parse((string)arguments[0])!["orderIdx"]}");
            return null;
        };
        var before = Jade;
        Enter(group);
        Buy();
        UntilPaid(before);
        Assert.Contains(asked, device.Calls.Single(call => call.StartsWith("pay(")));
        // Two stores must be told afterwards that the purchase is complete.
        if (group == ChannelGroupType.HuaWei)
            Assert.Contains(device.Calls, call => call.StartsWith("consumePurchase("));
        if (group == ChannelGroupType.Vivo)
            Assert.Contains(device.Calls, call => call.StartsWith("sendCompleteOrderNotification("));
    }

    [Theory]
    [InlineData(ChannelGroupType.OPPO, "cancel", "支付被取消")]
    [InlineData(ChannelGroupType.OPPO, "failed", "支付被取消")]
    [InlineData(ChannelGroupType.Mi, "failed", "支付失败")]
    [InlineData(ChannelGroupType.HuaWei, "cancel", "充值失败：玩家取消")]
    public void What_was_not_paid_is_not_granted(ChannelGroupType group, string result, string told)
    {
        (device.Result, var before) = (result, Jade);
        Enter(group);
        Buy();
        game.Until(() => LobbyGame.Box == told);
        Assert.Equal(before, Jade);
    }

    [Fact]
    public void Coins_of_the_store_pay_as_soon_as_there_are_enough()
    {
        var before = Jade;
        device.More = (method, _) =>
        {
            // The price is 60 coins and the player has 10, so the store is asked for 50. They are
            // credited during the payment, before the device reports its result.
            if (method == "pay")
                game.Command($"coins {game.Uid} 50");
            return null;
        };
        game.Command($"coins {game.Uid} 10");
        Enter(ChannelGroupType.YingYongBao);
        // Stands in for a login at the store, which this test skips.
        ChannelSDKMyActivity.platform = "1";
        ChannelSDKMyActivity.channelUserId = device.User;
        Buy();
        UntilPaid(before);
        Assert.Contains("\"count\":\"50\"", device.Calls.Single(call => call.StartsWith("pay(")));
    }

    [Fact]
    public void In_the_own_channel_the_payment_service_tells_the_server_and_each_order_counts_once()
    {
        var before = Jade;
        var order = "";
        device.More = (method, arguments) =>
        {
            // This channel calls "Pay" with a capital letter and passes the order first; the
            // scripted "pay" does not answer it, so the test plays the service itself.
            if (method == "Pay")
                order = (string)arguments[0];
            return null;
        };
        Enter(ChannelGroupType.Self);
        Buy();
        game.Until(() => order != "");
        // A failure told by the phone shows a message but leaves the order open, so the service
        // can still report it as paid.
        Device.Tell("AppRoot", "AlipayResult", "6001");
        game.Until(() => LobbyGame.Box == "付款未成：6001");
        // The signature is genuine but made for another text, so it must not count for this order.
        // The last call repeats a good one, and is refused because the order has been granted.
        Assert.Equal("refused", device.Notify($"http://{game.Server.Address}/pay", order, device.Sign("another")));
        Assert.Equal("OK", device.Notify($"http://{game.Server.Address}/pay", order));
        UntilPaid(before);
        Assert.Equal("refused", device.Notify($"http://{game.Server.Address}/pay", order));
    }

    [Fact]
    public void The_platforms_store_closes_a_purchase_once_the_server_has_verified_its_receipt()
    {
        var before = Jade;
        // Set before Enter, since the device's constructor has just made this an Android phone.
        PlatformUtils.EnviormentTy = EnviormentType.iOS;
        Enter(ChannelGroupType.Self);
        Buy();
        Assert.Equal("购买失败，商品初始化失败", LobbyGame.Box);

        // The payload signs the product and the transaction together, as in "inkstone.jade.6 t1",
        // which the server checks before it grants.
        var store = new Store(product => $$"""{"Store":"test","TransactionID":"t1","Payload":"{{device.Sign($"{product} t1")}}"}""");
        store.Open(PurchaseMgr.Instance.StoreListener!);
        Buy();
        UntilPaid(before);
        // The store is told to close the purchase only after the grant; a refused purchase never
        // gets that far.
        Assert.Equal(["inkstone.jade.6"], store.Closed);
        store.Refuses = true;
        Buy();
        Assert.Equal("购买失败(UserCancelled)", LobbyGame.Box);
    }

    [Fact]
    public void A_desktop_says_that_it_sells_nothing()
    {
        PlatformUtils.EnviormentTy = EnviormentType.Standalone;
        AppBridge.DoAndirLog("sdkpay");
        Assert.Equal("电脑版尚未开放充值", LobbyGame.Box);
    }

    [Fact]
    public void A_month_card_is_refused_while_the_last_ones_run_too_long()
    {
        const int month = 1501020001;
        Enter(ChannelGroupType.OPPO);
        // One day above the limit, and a minute more so that the time the test takes cannot bring
        // it under. A day less leaves the limit and that minute, which is accepted and reaches the
        // store.
        LobbyGame.State.PlayerData.VipTime = AppTimer.CurTimeStampMsSecond + (GameConstUtils.max_can_buy_vip + 1) * 86_400_000L + 60_000;
        Buy(month);
        Assert.Equal("月卡余下的日子已经很长，请过些时候再买。", LobbyGame.Box);
        LobbyGame.State.PlayerData.VipTime -= 86_400_000L;
        Buy(month);
        game.Until(() => device.Calls.Exists(call => call.StartsWith("pay(")));
    }

    sealed class Store(Func<string, string> receipt) : IStoreController
    {
        IStoreListener listener = null!;
        public bool Refuses;
        public List<string> Closed = [];

        /// <summary>
        /// Hands itself to the listener as the ready store; until then a purchase fails at once.
        /// </summary>
        public void Open(IStoreListener who) => (listener = who).OnInitialized(this);

        public StoreProduct WithID(string productId) => new(productId, true);

        public void InitiatePurchase(StoreProduct product)
        {
            if (Refuses)
                listener.OnPurchaseFailed(product, "UserCancelled");
            else
                Assert.Equal(PurchaseProcessingResult.Pending, listener.ProcessPurchase(product with { Receipt = receipt(product.Id) }));
        }

        public void ConfirmPendingPurchase(StoreProduct product) => Closed.Add(product.Id);
    }
}
