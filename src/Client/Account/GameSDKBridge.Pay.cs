/*
 * Turns a recharge order into the record that the channel's SDK expects, and reacts to what the
 * SDK reports back. BuyProduct looks up the product, has PayData build the record and hands it to
 * the adapter; the outcome arrives later in PayResult. Most channels then only show the player a
 * message, but HuaWei passes the purchase on to the server for checking, and YingYongBao goes on
 * to pay with coins. ComfirmPendingProduct comes last, once the goods are granted. BuyProduct and
 * PayResult share mReceivePayResultUC, which lets one UC report through per purchase.
 */
using Engine;

namespace Client;

using Group = ChannelGroupType;

// payment through a store's SDK
public sealed partial class GameSDKBridge
{
    /// <summary>The developer console switches it off, to try payments at one fen for each yuan.</summary>
    public static bool IsRealPrice = true;

    /// <summary>One store reports a payment several times.</summary>
    bool mReceivePayResultUC;

    public void InitPay()
    {
        PurchaseMgr.Instance.InitPurchaser(null);
        if (Channel == Group.HuaWei)
            ChannelSDKActivityHuaWei.CheckOwnedPurchases();
    }

    /// <summary>The server has granted it, so the store may close it.</summary>
    public void ComfirmPendingProduct(string huaWeiPurchaseData, string orderIdx)
    {
        // Each store needs a different argument: HuaWei its own purchase data, Vivo the order
        // number. Other channels have nothing to close.
        if (Channel == Group.HuaWei)
            ChannelSDKActivityHuaWei.ConsumePurchase(huaWeiPurchaseData);
        else if (Channel == Group.Vivo)
            ChannelSDKActivityVivo.SendCompleteOrderNotification(orderIdx);
    }

    /// <param name="payBalance">coins that the account has at the store already</param>
    public void BuyProduct(int rechargeId, string productId, int payBalance, PurchasePayOrder order, Action? successCallback)
    {
        // productId serves only this log line; what is bought follows from rechargeId and the
        // order.
        TDebug.LogFormat("*****************Step4=> BuyProduct **********************{0}|url:{1}", productId, order.NotifyUrl);
        // A channel without an adapter does not pay through this path, so the call is logged and
        // nothing is bought.
        if (Adapter is not { } sdk)
        {
            TDebug.LogErrorFormat("{0}渠道，不应走此流程", Channel);
            return;
        }
        // An unknown rechargeId ends the purchase without a message, before the SDK is called.
        if (Table<Recharge>.Get(rechargeId) is not { } product)
            return;
        var pay = PayData(product, payBalance, order, Player);
        // Cleared before the SDK is called, so that the first report of this purchase counts. Left
        // set from the purchase before, it would make PayResult drop every UC report of the new
        // one.
        mReceivePayResultUC = false;
        sdk.BuyProduct(pay);
        TDebug.Log(pay);
    }

    /// <summary>Prices in fen, but where a store counts otherwise. Each has its own names.</summary>
    static SdkData PayData(Recharge product, int payBalance, PurchasePayOrder order, GamePlayer player)
    {
        // The price in fen at its full amount, whatever IsRealPrice says. Vivo, Mi and the default
        // record use it.
        var fen = $"{product.Price * 100}";
        // Follows the switch: a product of 6 yuan gives "600" normally and "6" with IsRealPrice
        // off. YiJie, OPPO and Bilibili use it.
        var testable = $"{product.Price * (IsRealPrice ? 100 : 1)}";
        var name = product.Name;
        // The key names and their spelling belong to each store, so the same value appears under
        // different keys: CallBackInfo is "callBackInfo" for UC, "callbackInfo" for HuaWei,
        // "attach" for OPPO and "extInfo" for Vivo. UC and HuaWei get the price in yuan, "6" for 6
        // yuan. YingYongBao gets no price but the number of coins still lacking: if a yuan were 10
        // coins, 6 yuan with a balance of 20 would ask for 40.
        return Channel switch
        {
            Group.YiJie => new()
            {
                ["price"] = testable,
                ["productName"] = name,
                ["callBackInfo"] = order.CallBackInfo,
                ["callbackUrl"] = order.NotifyUrl,
            },
            Group.YingYongBao => new()
            {
                ["count"] = IsRealPrice ? $"{product.Price * PurchaseMgr.CoinsPerYuan - payBalance}" : "1",
                ["zoneId"] = $"{ServerInfo.GetCurServer()?.Idx}",
            },
            Group.OPPO => new()
            {
                ["price"] = testable,
                ["productName"] = name,
                ["productDesc"] = name,
                ["attach"] = order.CallBackInfo,
                ["orderIdx"] = order.OrderIdx,
                ["callbackUrl"] = order.NotifyUrl == "" ? AppSetting.OPPOPayNotify : order.NotifyUrl,
            },
            Group.Bilibili => new()
            {
                ["price"] = testable,
                ["productName"] = name,
                ["roleId"] = $"{player.PlayerUid}",
                ["roleName"] = player.Name,
                ["channelUserName"] = ChannelSDKMyActivity.channelUserId,
                ["productDesc"] = name,
                ["attach"] = order.OrderBody,
                ["orderIdx"] = order.OrderIdx,
                ["callbackUrl"] = order.NotifyUrl,
            },
            Group.UC => new()
            {
                ["roleId"] = order.ChannelUserId,
                ["price"] = $"{product.Price}",
                ["orderIdx"] = order.OrderIdx,
                ["callbackUrl"] = order.NotifyUrl,
                ["attach"] = order.OrderBody,
                ["callBackInfo"] = order.CallBackInfo,
            },
            Group.HuaWei => new()
            {
                ["price"] = $"{product.Price}",
                ["callbackInfo"] = order.CallBackInfo,
                ["productName"] = name,
                ["productId"] = order.OrderIdx, // comes back with the result
            },
            Group.Vivo => new()
            {
                ["price"] = fen,
                ["orderIdx"] = order.OrderIdx,
                ["callbackUrl"] = order.NotifyUrl,
                ["attach"] = order.OrderBody,
                ["productName"] = name,
                ["productDesc"] = name,
                ["extInfo"] = order.CallBackInfo,
            },
            Group.Mi => new()
            {
                ["price"] = fen,
                ["roleId"] = $"{player.PlayerUid}",
                ["roleName"] = player.Name,
                ["attach"] = order.CallBackInfo,
                ["orderIdx"] = order.OrderIdx,
                ["serverId"] = $"{player.CurServerId}",
            },
            _ => new()
            {
                ["appName"] = App.ProductName,
                ["productName"] = name,
                ["productId"] = product.ProductID,
                ["userId"] = order.ChannelUserId,
                ["userName"] = player.Name,
                ["price"] = fen,
                ["orderIdx"] = order.OrderIdx,
                ["callbackUrl"] = order.NotifyUrl,
                ["extInfo"] = order.CallBackInfo,
            },
        };
    }

    /// <summary>What the SDK says decides nothing: the store tells the server.</summary>
    public void PayResult(SdkEvent sdkEvent)
    {
        var data = sdkEvent.Data;
        var result = data["result"];
        TDebug.LogFormat("支付结果：{0}", result);
        switch (Channel)
        {
            case Group.HuaWei when result == "success":
                // The product is found by its name, because "productId" carries the order number
                // that PayData put there. The first row with that name wins, so names have to be
                // unique for the right ProductID to be sent; with no match, nothing is sent.
                if (Table<Recharge>.Rows.Values.FirstOrDefault(r => r.Name == data["productName"]) is { } product)
                    GameClient.Instance.SendMessage(
                        MessageBridge.Instance.C2S_VerifyPayOrder(
                            PurchaserChannel.AndroidHuaWei,
                            product.ProductID,
                            data["productId"] ?? "",
                            "",
                            data["purchaseToken"] ?? ""
                        )
                    );
                break;
            case Group.HuaWei:
                Tell($"充值失败：{data["detail"]}");
                break;
            case Group.Qos when result == "invalidToken":
                // A refused token is answered with a logout and not with a tip.
                SDKLogout(true);
                break;
            case Group.Qos:
                // A result not listed gives an empty text, and then no tip appears.
                var tip = result switch
                {
                    "success" => "充值成功",
                    "cancel" => "充值取消",
                    "failed" => "充值失败",
                    "exception" => "充值异常",
                    _ => "",
                };
                if (tip != "")
                    Tip(tip);
                break;
            // Drops the repeated reports of one purchase. The flag is set by every channel that
            // reaches the default branch, but this switch tests it only for UC.
            case Group.UC when mReceivePayResultUC:
                break;
            default:
                // Set before the result is looked at, so a failed or cancelled payment also uses
                // up the one report that UC may show.
                mReceivePayResultUC = true;
                if (result != "success")
                    Tell(Channel == Group.Mi && result == "failed" ? "支付失败" : "支付被取消");
                else if (Channel == Group.YingYongBao)
                {
                    // For this store, success means that the missing coins were bought, so they
                    // still have to be spent on the product. New login data is requested first,
                    // then PayWithCoins continues.
                    FreshLoginRet();
                    PurchaseMgr.Instance.PayWithCoins();
                }
                else if (!JavaHelper.GetPackageName().Contains(".aligame", StringComparison.Ordinal)) // UC's own package
                    Tip("充值成功");
                break;
        }
    }

    static void Tip(string text) => Root.Window_UpTips.InitTips(text, Color.Green);
}
