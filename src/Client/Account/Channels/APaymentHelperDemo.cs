/*
 * Connects the game's login, payment, role data and exit to the native "yijie" library. Calls go
 * out through Native and mostly name this object and one of its FromDevice methods; the library
 * answers there later with a text record, which is translated into an event for SendToListener.
 * bLogined and curUser hold the login state and change only in LoginResult, which serves logouts
 * as well. Login has to come first, since it registers that method as the listener.
 */
using System.Globalization;
using System.Text;
using Engine;

namespace Client;

/// <summary>One SDK in front of many stores: a native library, which answers to methods that each call names.</summary>
public sealed class APaymentHelperDemo : ChannelSDKBase
{
    const string YiJieSdkObjectName = "YiJieSdkHelper";
    const string Library = "yijie";

    /// <summary>
    /// A scene that is missing here still sends the role through "setRoleData" but skips "setData".
    /// The keys go to the library as spelt, capitals included.
    /// </summary>
    static readonly Dictionary<SetPlayerDataScene, string> scenes = new()
    {
        [SetPlayerDataScene.LoginGame] = "loginGameRole",
        [SetPlayerDataScene.CreateRole] = "createrole",
        [SetPlayerDataScene.LevelUp] = "levelup",
        [SetPlayerDataScene.EnterServer] = "enterServer",
    };

    bool bLogined;
    SdkData? curUser;

    /// <summary>
    /// Creates the object on first use and again once the old one is no longer alive. It bears the
    /// same name that is given to the library as receiver of the answers, so the two must stay
    /// equal.
    /// </summary>
    public static APaymentHelperDemo Instance => field.IsAlive() ? field : field = Create<APaymentHelperDemo>(YiJieSdkObjectName);

    /// <summary>
    /// Puts the activity in front of the arguments: Native("login", "Login") calls "login" with the
    /// activity and then "Login".
    /// </summary>
    static object? Native(string function, params object[] arguments) => Device.Call(Library, function, [Device.Activity, .. arguments]);

    public override void Init() { }

    public override void Login(string loginType)
    {
        if (bLogined)
        {
            SendToListener(SDKEventType.EVENT_LOGIN_RESULT, new() { ["result"] = "fail", ["detail"] = "已经处于登入状态" });
            return;
        }
        // The listener is set before the login starts, so that the answer already has somewhere to
        // go.
        Native("setLoginListener", YiJieSdkObjectName, nameof(LoginResult));
        Native("login", "Login");
    }

    public override void Logout()
    {
        TDebug.LogFormat("logout:{0}", bLogined);
        // A real logout is reported later, when LoginResult receives "0". With nobody logged in no
        // such answer is awaited, so the event is sent directly.
        if (bLogined)
            Native("logout", "");
        else
            SendToListener(SDKEventType.EVENT_LOGOUT);
    }

    public override void Exit() => Native("exit", YiJieSdkObjectName, nameof(ExitResult));

    public override void BuyProduct(SdkData pay)
    {
        // A missing or empty callbackUrl falls back to the configured address.
        var notify = pay["callbackUrl"] is { Length: > 0 } url ? url : AppSetting.YiJiePayNotify;
        Native("pay", YiJieSdkObjectName, pay.Int("price"), pay["productName"]!, 1, pay["callBackInfo"] ?? "", notify, nameof(PayResult));
    }

    public override void SetPlayerData(SdkData role, SetPlayerDataScene scene)
    {
        // The five values must be present in the record: the exclamation marks only quiet the
        // compiler and replace no null.
        Native("setRoleData", role["roleId"]!, role["roleName"]!, role["roleLevel"]!, role["zoneId"]!, role["zoneName"]!);
        if (scenes.TryGetValue(scene, out var key))
            Native("setData", key, role.Json);
    }

    // ---- what the library can do besides; the game itself needs none of it

    public void Charge(string itemName, int unitPrice, int count, string callbackInfo, string callbackUrl) =>
        Native("charge", YiJieSdkObjectName, itemName, unitPrice, count, callbackInfo, callbackUrl, nameof(PayResult));

    public void PayExtend(
        int unitPrice,
        string unitName,
        string itemCode,
        string remain,
        int count,
        string callbackInfo,
        string callbackUrl
    ) =>
        Native("payExtend", YiJieSdkObjectName, unitPrice, unitName, itemCode, remain, count, callbackInfo, callbackUrl, nameof(PayResult));

    public void Extend(string data) => Native("extend", data, YiJieSdkObjectName, nameof(extendCallback));

    public void ListenToStart() => Native("onCreate_listener", YiJieSdkObjectName, nameof(InitResult));

    public bool IsMusicEnabled() => Native("isMusicEnabled") is true;

    /// <summary>
    /// Two capital digits for each UTF-8 byte, so "é" becomes "C3A9". HexToStr turns that back,
    /// also when written "C3 A9".
    /// </summary>
    public static string StrToHex(string text) => Convert.ToHexString(Encoding.UTF8.GetBytes(text));

    /// <summary>Blanks do not count; what is no number is 0.</summary>
    public static string HexToStr(string hex) =>
        Encoding.UTF8.GetString([
            .. hex.Replace(" ", "")
                .Chunk(2)
                .Select(pair => byte.TryParse(pair, NumberStyles.AllowHexSpecifier, null, out var one) ? one : (byte)0),
        ]);

    // ---- answers

    [FromDevice]
    public void LoginResult(string text)
    {
        // Text that cannot be parsed becomes an empty record. It matches no case below, so the
        // player counts as logged out and no event is sent.
        var answer = SdkData.Parse(text) ?? new();
        TDebug.LogFormat("------------loginResult={0}", answer);
        bLogined = false;
        switch (answer["result"])
        {
            case "0":
                curUser = null;
                SendToListener(SDKEventType.EVENT_LOGOUT);
                break;
            case "1":
                // An answer without "userinfo" keeps the curUser of an earlier login and sends it
                // along. If there is a record, its id must be a whole number, or the method ends
                // with bLogined still false and no event.
                if (answer.Record("userinfo") is { } user)
                {
                    if (!long.TryParse(user["id"], out _))
                        return;
                    curUser = user;
                }
                bLogined = true;
                var result = new SdkData { ["result"] = "success" };
                if (curUser != null)
                    result.Set("userinfo", curUser);
                SendToListener(SDKEventType.EVENT_LOGIN_RESULT, result);
                break;
            case "2":
                SendToListener(SDKEventType.EVENT_LOGIN_RESULT, new() { ["result"] = "fail", ["detail"] = answer["customParams"] });
                break;
        }
    }

    [FromDevice]
    public void PayResult(string text)
    {
        // An unreadable answer ends in the last arm of the switch, so the listener still gets a
        // payment event, with an empty record.
        var answer = SdkData.Parse(text) ?? new();
        TDebug.LogFormat("------------PayResult={0}", answer);
        if (answer["result"] == "2")
            return; // only the order's number
        SendToListener(
            SDKEventType.EVENT_PAY_RESULT,
            answer["result"] switch
            {
                "0" => new() { ["result"] = "success" },
                "1" => new() { ["result"] = answer["data"] },
                _ => new(),
            }
        );
    }

    [FromDevice]
    public void ExitResult(string text)
    {
        var answer = SdkData.Parse(text) ?? new();
        TDebug.LogFormat("------------ExitResult={0}", answer);
        // Only "0" together with "true" quits. "0" with other data is reported as "cancel", "1" as
        // "noProvide", and other results are ignored.
        if (answer["result"] == "0" && answer["data"] == "true")
            App.Quit();
        else if (answer["result"] is "0" or "1")
            SendToListener(SDKEventType.EVENT_CANCEL_EXIT_GAME, new() { ["result"] = answer["result"] == "0" ? "cancel" : "noProvide" });
    }

    [FromDevice]
    public void InitResult(string text) => TDebug.Log(text == "success" ? "YiJie_InitResult成功" : "YiJie_InitResult失败");

    [FromDevice]
    public void IdentifyResult(string code) =>
        SendToListener(SDKEventType.EVENT_IDENTIFY, new() { ["result"] = "success", ["code"] = code });

    [FromDevice]
    public void callback1(string text) => Tell(nameof(callback1), text);

    [FromDevice]
    public void callback2(string text) => Tell(nameof(callback2), text);

    static void Tell(string name, string text)
    {
        // An unreadable text leaves answer null, which is logged as a failure like any tag other
        // than "success".
        var answer = SdkData.Parse(text);
        TDebug.LogFormat("------------{0}={1} {2}", name, answer, answer?["tag"] == "success" ? "成功" : "失败");
    }

    [FromDevice]
    public void extendCallback(string text) => TDebug.LogFormat("扩展回调：{0}", SdkData.Parse(text)?.ToString() ?? text);

    /// <summary>Asks the service whether the login is real. Ours does not: the passport server does that. Waits for the answer.</summary>
    public bool LoginCheck()
    {
        // Without a user from LoginResult the answer is false and no request is made.
        if (curUser is not { } user)
            return false;
        using var client = new HttpClient();
        // Blocks the calling thread until the reply is in, and only the exact text "SUCCESS"
        // passes. A failed request throws instead of returning false. Code keeps the values from
        // breaking the query: "a+b" is sent as "a%2bb", and a missing one as nothing.
        return client
                .GetStringAsync(
                    $"{AppSetting.YiJieLoginCheck}?app={Code(user["productcode"])}&sdk={Code(user["channelid"])}&uin={Code(user["channeluserid"])}&sess={Code(user["token"])}"
                )
                .GetAwaiter()
                .GetResult() == "SUCCESS";
    }

    /// <summary>All but ASCII letters and digits as "%" and two small hexadecimal digits.</summary>
    public static string Code(string? text) =>
        string.Concat(Encoding.UTF8.GetBytes(text ?? "").Select(b => char.IsAsciiLetterOrDigit((char)b) ? $"{(char)b}" : $"%{b:x2}"));
}
