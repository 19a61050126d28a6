/*
 * Sends payment orders to the Alipay and WeChat classes of the device and reports how they ended.
 * PurchaseMgr runs InitPurchaser at login, which gives both classes the name of the object to
 * answer to; AliPay and WeChatPay then pass on the order text that came from the server.
 */
using Engine;

namespace Client;

/// <summary>Alipay and WeChat Pay, for the own channel on phones. They answer here; what counts is what they tell the server.</summary>
public sealed class PurcharseAndroid : Component
{
    const string alipayClass = "com.alipay.sdk.pay.demo.MyAliPay";
    const string wechatClass = "com.quillorn.MarrowPavilion.wxapi.MyWeChatPay";
    const string New = "new";

    /// <summary>
    /// PurchaseMgr adds this component to its own object, so this name also leads to the FromDevice
    /// methods below. Moving the component to another object would part the two.
    /// </summary>
    static string Receiver => PurchaseMgr.Instance.Object.Name;

    public void InitPurchaser()
    {
        TDebug.Log("InitPurchaser");
        Device.Call(alipayClass, New, Receiver);
        NewWeChat();
    }

    public static void NewWeChat() => Device.Call(wechatClass, New, Receiver);

    public static void AliPay(string orderInfo) => Device.Call(alipayClass, "Pay", orderInfo);

    public static void WeChatPay(string orderInfo) => Device.Call(wechatClass, "weChatPay", orderInfo);

    // for the developer console
    public static void WeChatPayActivity(string orderInfo) => Device.Call(wechatClass, "createActivity", orderInfo);

    public static void SetSandbox() => Device.Call(alipayClass, "SetSandbox");

    [FromDevice]
    public void AlipayResult(string result) => Answer(result);

    [FromDevice]
    public void WeChatResult(string result) => Answer(result);

    [FromDevice]
    public void AlipayResultLog(string text) => TDebug.LogFormat("BuyProductLog{0}", text);

    static void Answer(string result)
    {
        TDebug.LogFormat("BuyProduct{0}", result);
        // Success stays silent here: PurchaseMgr shows the reward when the server reports the
        // payment as verified.
        if (result != "OK")
            Root.MessageBox.ShowInfo_OnlyOk(LobbyDialogue.GetDescStr("desc_recharge_fail") + result, Color.Red);
    }
}
