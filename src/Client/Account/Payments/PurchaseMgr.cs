/*
 * Leads a purchase from the player's choice to the shown reward. InitPurchaser registers the
 * handlers for the server's replies and prepares the payment service. OpenPayWin picks a route by
 * platform and channel; CreatePayOrder checks the product and asks the server for an order, which
 * S2C_CreatePayOrder hands to the payment SDK. S2C_VerifyPayOrder then shows the reward and closes
 * the purchase where the service needs that. The product, the recharge id and the callback wait in
 * fields between these messages.
 */
using Engine;

namespace Client;

/// <summary>The server's order, as the SDK of a channel needs it.</summary>
public sealed record PurchasePayOrder(
    string OrderIdx = "",
    string OrderBody = "",
    string NotifyUrl = "",
    string CallBackInfo = "",
    string ChannelUserId = ""
);

/// <summary>
/// A purchase with real money: the server makes an order, the payment service of the build takes the money,
/// the server verifies that and grants. The client only shows what has come of it.
/// </summary>
public sealed class PurchaseMgr : Component
{
    internal const int CoinsPerYuan = 10;

    PurcharseAndroid? mPurcharseAndroid;
    PurcharseIOS? mPurchaserIOS;

    // the purchase in progress: each one takes the place of the last
    Action? mBuySuccessCallback;
    string CurProductId = "";
    public int CurRechargeId { get; private set; }

    /// <summary>For whoever starts the service of the platform's store.</summary>
    public IStoreListener? StoreListener => mPurchaserIOS?.Listener;

    public static PurchaseMgr Instance { get; private set; } = null!;

    protected override void Created() => Instance = this;

    static ChannelAccount Account =>
        new(ChannelSDKMyActivity.channelUserId, ChannelSDKMyActivity.token, ChannelSDKMyActivity.pf, ChannelSDKMyActivity.pfKey);
    static string Zone => $"{ServerInfo.GetCurServer()?.Idx}";
    static bool IsOwnChannel => AppSetting.ChannelGroup == ChannelGroupType.Self;

    static void Tell(string text) => Root.MessageBox.ShowInfo_OnlyOk(text, Color.Black);

    /// <summary>At the end of each login. From here on the server may tell of payments that it has verified.</summary>
    /// <param name="initCallback">told 1 when payments can begin, 0 when the store refuses</param>
    public void InitPurchaser(Action<int>? initCallback)
    {
        GameClient.Instance.Take<S2C_CreatePayOrder>(S2C_CreatePayOrder);
        GameClient.Instance.Take<S2C_VerifyPayOrder>(S2C_VerifyPayOrder);
        GameClient.Instance.Take<S2C_GetBalance>(S2C_GetBalance);
        // On iOS the Purchaser calls initCallback later, when the store has answered. The default
        // case has no store to wait for and answers 1 at once.
        switch (PlatformUtils.EnviormentTy)
        {
            case EnviormentType.Android when IsOwnChannel:
                (mPurcharseAndroid ??= Object.GetOrAdd<PurcharseAndroid>()).InitPurchaser();
                break;
            case EnviormentType.Android:
                break;
            case EnviormentType.iOS:
                (mPurchaserIOS ??= new()).Init(Recharge.GetProduceIDList(0), initCallback);
                break;
            default:
                initCallback?.Invoke(1);
                break;
        }
    }

    // ---- starting one

    public void OpenPayWin(int rechargeId, string productId, Action? successCallback)
    {
        // Stored before a route is chosen, because later steps read the fields and not these
        // parameters: S2C_GetBalance after the server's reply, PayWithCoins, and the AppStore
        // branch of CreatePayOrder.
        mBuySuccessCallback = successCallback;
        CurRechargeId = rechargeId;
        CurProductId = productId;
        switch (PlatformUtils.EnviormentTy)
        {
            case EnviormentType.iOS:
                CreatePayOrder(rechargeId, productId, PurchaserChannel.AppStore, successCallback);
                break;
            // The Android cases are tried from the top, so the narrow ones stand first. The own
            // channel opens a window when WeChat Pay is on and goes straight to Alipay when it is
            // off; the last Android case takes the channels that are left.
            case EnviormentType.Android when IsOwnChannel && GameConstUtils.wechat_pay_open:
                Root.Open<Window_AndroidPay>()?.OpenWindow(rechargeId, productId);
                break;
            case EnviormentType.Android when IsOwnChannel:
                CreatePayOrder(rechargeId, productId, PurchaserChannel.AndroidAliPay, null);
                break;
            case EnviormentType.Android when AppSetting.ChannelGroup == ChannelGroupType.YingYongBao:
                // Account reads the channel's login fields at the moment it is used, so the
                // refresh has to stand before the message is built. No order is made yet:
                // S2C_GetBalance decides how to pay.
                GameSDKBridge.Instance.FreshLoginRet();
                GameClient.Instance.Ask(MessageBridge.Instance.C2S_GetBalance(CoinChannel, Zone, Account));
                break;
            case EnviormentType.Android:
                // The channel is found by name, "Android" followed by the name of the group. A new
                // group therefore needs a PurchaserChannel member of exactly that form before it
                // can order.
                if (Enum.TryParse($"Android{AppSetting.ChannelGroup}", out PurchaserChannel channel))
                    CreatePayOrder(rechargeId, productId, channel, successCallback);
                break;
            default:
                Tell($"{(PlatformUtils.EnviormentTy == EnviormentType.Standalone ? "电脑版" : "编辑器")}尚未开放充值");
                break;
        }
    }

    /// <summary>One store sells its own coins, to accounts of two kinds.</summary>
    static PurchaserChannel CoinChannel =>
        ChannelSDKMyActivity.platform == "1" ? PurchaserChannel.AndroidYingYongBao_QQ : PurchaserChannel.AndroidYingYongBao_WX;

    public void CreatePayOrder(int rechargeId, string productId, PurchaserChannel channel, Action? successCallback)
    {
        if (Table<Recharge>.Get(rechargeId) is not { } product)
        {
            Tell("充值商品配置错误");
            return;
        }
        // Whole days left on the month card. A part of a day is dropped, so 30 days and 5 hours
        // count as 30, and a card that has run out counts as 0. Exactly max_can_buy_vip days still
        // allow another card; one more day refuses it. Other product types skip this limit.
        var cardDays = Math.Max(0, (Player.VipTime - Now) / TUtility.ONE_DAY);
        if (product.Type == Recharge.RechargeType.Month && cardDays > GameConstUtils.max_can_buy_vip)
        {
            Tell(LobbyDialogue.GetDescStr("desc_recharge_month_over"));
            return;
        }
        // The store needs no order from the server beforehand: it takes the money first and its
        // receipt is verified afterwards. OpenPayWin has already put the product into
        // CurProductId. The checks above hold for this route too.
        if (channel == PurchaserChannel.AppStore)
        {
            mPurchaserIOS?.BuyProductID(CurProductId);
            return;
        }
        // Set here as well because this method is public and can be reached without OpenPayWin.
        // S2C_CreatePayOrder reads these fields when the reply comes.
        CurProductId = productId;
        mBuySuccessCallback = successCallback;
        CurRechargeId = rechargeId;
        GameClient.Instance.Ask(MessageBridge.Instance.C2S_CreatePayOrder(channel, rechargeId, Zone, Account));
    }

    /// <summary>Pays with coins that the account has at the store.</summary>
    public void PayWithCoins() =>
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_CreatePayOrder(CoinChannel, CurRechargeId, Zone, Account));

    // ---- what the server says

    void S2C_CreatePayOrder(S2C_CreatePayOrder msg)
    {
        TDebug.LogFormat("收到S2C_CreatePayOrder:{0}{1}{2}", msg.Channel, msg.OrderIdx, msg.OrderBody);
        // A build for another channel gives the whole order to its SDK, with 0 where
        // S2C_GetBalance passes a balance. The own channel needs the order body alone, and the
        // channel named in the reply tells which of the two services gets it.
        if (!IsOwnChannel && msg.Channel != PurchaserChannel.AppStore)
            GameSDKBridge.Instance.BuyProduct(
                CurRechargeId,
                CurProductId,
                0,
                new(msg.OrderIdx, msg.OrderBody, msg.NotifyUrl, msg.CallBackInfo, msg.ChannelUserId),
                mBuySuccessCallback
            );
        else if (msg.Channel == PurchaserChannel.AndroidAliPay)
            PurcharseAndroid.AliPay(msg.OrderBody);
        else if (msg.Channel == PurchaserChannel.AndroidWeChatPay)
            PurcharseAndroid.WeChatPay(msg.OrderBody);
    }

    void S2C_GetBalance(S2C_GetBalance msg)
    {
        var balance = msg.Balance;
        TDebug.LogFormat("查询余额:{0}", balance);
        if (Table<Recharge>.Get(CurRechargeId) is not { } product)
        {
            Tell($"配置错误:{CurRechargeId}");
            return;
        }
        // Below zero is a failed query, and the number is shown as its code. Zero is a real
        // balance and goes on to the comparison.
        if (balance < 0)
        {
            Tell($"查询余额失败:{balance}");
            return;
        }
        GameSDKBridge.Instance.FreshLoginRet();
        // The price is turned into coins before comparing. A price of 6 needs 6 * 10 = 60 coins: a
        // balance of 59 goes to the SDK with an empty order, while 60 is paid from the account at
        // once.
        if (balance < product.Price * CoinsPerYuan)
            GameSDKBridge.Instance.BuyProduct(CurRechargeId, CurProductId, balance, new(), mBuySuccessCallback);
        else
            PayWithCoins();
    }

    void S2C_VerifyPayOrder(S2C_VerifyPayOrder msg)
    {
        TDebug.LogFormat("收到自身服务器购买返回 ,success:{0}", msg.IsSuccess);
        if (!msg.IsSuccess)
            return;
        var product = msg.ProductId;
        var purchase = msg.HuaWeiPurchaseData;
        var order = msg.OrderIdx; // the message serves the next reply again
        BuySuccess(product);
        // Confirming ends the store's repeated reports of this purchase, so it must wait for the
        // server's success above. The own channel on Android has nothing to confirm.
        if (mPurchaserIOS != null && PlatformUtils.EnviormentTy == EnviormentType.iOS)
            mPurchaserIOS.ComfirmPendingProductID(product);
        else if (!IsOwnChannel)
            GameSDKBridge.Instance.ComfirmPendingProduct(purchase, order);
    }

    public void BuySuccess(string productId)
    {
        // An id that no recharge row has gives an empty name, and the reward is still shown, since
        // the server has already verified the payment.
        var name = Table<Recharge>.Rows.Values.FirstOrDefault(r => r.ProductID == productId)?.Name ?? "";
        // The reply handler passes no amount, so Player must already hold the diamonds of this
        // recharge when this runs.
        var diamonds = Player.LastRechargeDiamond;
        LobbySceneMainUIMgr.Instance?.ShowAddWealth(WealthType.Diamond, diamonds, LobbyDialogue.GetDescStr("desc_recharge_action", name));
        Tell(LobbyDialogue.GetDescStr("desc_recharge_success", name, $"{diamonds}"));
        (Root.GetOpenListWindow(WinName.Window_Charge) as Window_Charge)?.Init();
        mBuySuccessCallback?.Invoke();
    }
}
