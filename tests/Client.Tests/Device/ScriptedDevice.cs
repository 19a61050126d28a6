/*
 * Takes the place of the phone behind Device.Bridge and plays both the store's SDK and its payment
 * service. Call records each request, offers it to More, and otherwise answers by method and
 * target. Answers to logins and payments go back as JSON messages through Device.Tell, not as
 * return values. Payments are also reported to the server over HTTP, signed with the store key.
 * Creating one changes static settings, so it must be disposed before another test relies on them.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Engine;

namespace Client.Tests;

/// <summary>A phone with the SDK of a store. It records what it is asked and answers as the test wants.</summary>
sealed class ScriptedDevice : IDeviceBridge, IDisposable
{
    readonly string storeKey;
    /// <summary>
    /// A field initialiser runs before the constructor's body, so this holds the settings from
    /// before the change.
    /// </summary>
    readonly (EnviormentType, ChannelGroupType) before = (PlatformUtils.EnviormentTy, AppSetting.ChannelGroup);

    public List<string> Calls { get; } = [];

    /// <summary>How logins and payments end: "success", "failed" or "cancel".</summary>
    public string Result = "success";
    public string Package = "";
    public string User = "xuchi";

    /// <summary>What the store's own server is told of a payment; without it the payment stays open.</summary>
    public bool Notifies = true;
    /// <summary>
    /// Asked before the script below. An answer other than null ends the call there; null lets the
    /// script go on, so it can also be used just to watch or to act.
    /// </summary>
    public Func<string, object[], object?>? More;

    /// <param name="storeKey">of the local server, which believes what is signed with it</param>
    public ScriptedDevice(string storeKey, ChannelGroupType group)
    {
        this.storeKey = storeKey;
        PlatformUtils.EnviormentTy = EnviormentType.Android;
        AppSetting.ChannelGroup = group;
        Device.Bridge = this;
    }

    public void Dispose()
    {
        // Also clears what a login has left in static fields, so the next test begins logged out.
        Device.Bridge = null;
        (PlatformUtils.EnviormentTy, AppSetting.ChannelGroup) = before;
        ChannelSDKMyActivity.channelUserId = "";
        ChannelSDKMyActivity.token = "";
        ChannelSDKMyActivity.platform = "";
        Window_PlatformLogin.CanAutoLogin = true;
    }

    /// <summary>
    /// HMAC-SHA256 over UTF-8, in lowercase hex. The server has to compute the same text for the
    /// signature to be accepted.
    /// </summary>
    public static string Sign(string storeKey, string text) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(storeKey), Encoding.UTF8.GetBytes(text)));

    public string Sign(string text) => Sign(storeKey, text);

    /// <summary>
    /// The user's name and its signature, joined by a dot.
    /// </summary>
    string Token => $"{User}.{Sign(User)}";

    public object? Call(string target, string method, params object[] arguments)
    {
        // Recorded before More is asked, so calls answered by a test are in the list too. Tests
        // compare these texts literally, for instance "getPackageName()".
        Calls.Add($"{method}({string.Join(", ", arguments)})");
        if (More?.Invoke(method, arguments) is { } answer)
            return answer;
        switch (method)
        {
            case "getPackageName":
                return Package;
            case "getBytes":
                return File.Exists((string)arguments[0]) ? File.ReadAllBytes((string)arguments[0]) : null;
            // The order of the cases matters: login and logout on the activity are caught here,
            // and the same names on other targets fall to the plain cases, which answer in the
            // form of YiJieSdkHelper.
            case "login" when target == Device.Activity:
                Send(
                    "EVENT_LOGIN_RESULT",
                    ("result", Result),
                    ("detail", "玩家取消"),
                    ("channeluserid", User),
                    ("openid", User),
                    ("platform", "1"),
                    ("token", Token),
                    ("payToken", Token)
                );
                // This store tells the player's age in a message of its own after a successful
                // login.
                if (Result == "success" && AppSetting.ChannelGroup == ChannelGroupType.Qos)
                    Send("EVENT_IDENTIFY", ("result", "success"), ("isAdult", "1"));
                break;
            case "getAdultInfo":
                Send("Event_EXTRA_FUNCTION", ("func", "playerAdult"), ("result", "true"));
                break;
            case "login":
                var user = new JsonObject
                {
                    ["id"] = "7",
                    ["channelid"] = "c",
                    ["channeluserid"] = User,
                    ["token"] = Token,
                    ["productcode"] = "p",
                };
                Device.Tell(
                    "YiJieSdkHelper",
                    "LoginResult",
                    new JsonObject
                    {
                        ["result"] = Result == "success" ? "1" : "2",
                        ["customParams"] = "玩家取消",
                        ["userinfo"] = user,
                    }.ToJsonString()
                );
                break;
            case "pay" when target == Device.Activity:
                Pay(JsonNode.Parse((string)arguments[0])!);
                break;
            case "logout" when target == Device.Activity:
                Send("EVENT_LOGOUT");
                break;
            case "logout":
                Device.Tell("YiJieSdkHelper", "LoginResult", """{"result":"0"}""");
                break;
            case "exit":
                // The phone has no exit dialogue of its own, so the client is left to ask the
                // player.
                Send("EVENT_CANCEL_EXIT_GAME", ("result", "noProvide"));
                break;
        }
        return null;
    }

    /// <summary>
    /// Wraps the entries in one JSON object beside the function's name. A key given twice keeps its
    /// last value.
    /// </summary>
    public void Send(string function, params (string Key, string Value)[] entries)
    {
        var message = new JsonObject { ["function"] = function };
        foreach (var (key, value) in entries)
            message[key] = value;
        Device.Tell("MyActivitySdkHelper", "SDKJavaCallClient", message.ToJsonString());
    }

    void Pay(JsonNode record)
    {
        // The server hears of the money before the client hears the result, because Notify waits
        // for the reply. Without a callback address nothing is sent, and the client's message is
        // all there is.
        if (Result == "success" && Notifies && record["callbackUrl"] is { } address)
            Notify($"{address}", $"{record["orderIdx"]}");
        // the store that verifies by receipt gives one
        var product = $"{record["productName"]}";
        var order = $"{record["productId"]}";
        // The record carries the shown name, so the store's product id is looked up by it. For the
        // small jade purchase the token then signs "inkstone.jade.6" and the order, separated by a
        // space.
        var sold = Table<Recharge>.Rows.Values.FirstOrDefault(r => r.Name == product)?.ProductID;
        Send(
            "EVENT_PAY_RESULT",
            ("result", Result),
            ("detail", "玩家取消"),
            ("productName", product),
            ("productId", order),
            ("purchaseToken", Sign($"{sold} {order}"))
        );
    }

    /// <summary>
    /// Without a signature of its own the order gets the right one; tests pass another to see it
    /// refused.
    /// </summary>
    public string Notify(string address, string order, string? signature = null) => Notify(address, order, signature ?? Sign(order), new());

    /// <summary>The payment service has the money for an order.</summary>
    public static string Notify(string address, string order, string signature, HttpClient client)
    {
        // Posts the order and its signature as a form and blocks until the server has answered.
        // The text returned is the server's verdict, "OK" or "refused" in the tests.
        using var form = new FormUrlEncodedContent([new("order", order), new("sign", signature)]);
        return client.PostAsync(address, form).GetAwaiter().GetResult().Content.ReadAsStringAsync().GetAwaiter().GetResult();
    }
}
