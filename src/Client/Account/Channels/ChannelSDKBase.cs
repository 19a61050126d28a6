using Engine;

namespace Client;

/// <summary>
/// The SDK of a store: methods of the activity that the store's build brings along. It answers with messages, each for
/// the handler of its kind.
/// </summary>
public abstract class ChannelSDKBase : Component
{
    /// <summary>Where the activity sends its answers.</summary>
    public const string ObjName = "MyActivitySdkHelper";

    readonly Dictionary<SDKEventType, Action<SdkEvent>> ListenerDict = [];
    protected bool mIsInited;

    protected static T Create<T>(string name = ObjName)
        where T : ChannelSDKBase, new() => new SceneObject(name, null) { Survives = true }.Add<T>();

    // ---- what happens

    public void AddEventDelegate(SDKEventType type, Action<SdkEvent> handler) => ListenerDict[type] = handler;

    protected void SendToListener(SDKEventType type, SdkData? data = null)
    {
        if (ListenerDict.TryGetValue(type, out var handler))
            handler(new(type, data ?? new()));
        else
            TDebug.LogFormat("不存在此类型的回调:{0}", type);
    }

    /// <param name="content">a record whose "function" is the kind of the event</param>
    [FromDevice]
    public void SDKJavaCallClient(string content)
    {
        var data = SdkData.Parse(content);
        TDebug.LogFormat("*************-->SDKJavaCallClient {0}", data);
        if (Enum.TryParse(data?["function"], out SDKEventType type) && $"{type}" == data!["function"]) // a number is no name
            SendToListener(type, data);
        else
            TDebug.LogErrorFormat("SDKJavaCallClient error: {0}", data?.ToString() ?? $"{content.Length}");
    }

    // ---- what the game wants

    protected static void Call(string method, params object[] argument) => Device.Call(Device.Activity, method, argument);

    public virtual void Init()
    {
        mIsInited = true;
        Call("init", "");
    }

    public virtual void Login(string loginType)
    {
        if (mIsInited)
            Call("login", loginType);
        else
            TDebug.Log("has not self init");
    }

    public virtual void Logout() => Call("logout", "");

    public virtual void Exit() => Call("exit", "");

    public virtual void BuyProduct(SdkData payData) => Call("pay", payData.Json);

    public void ExtraFunction(SdkData data) => Call("extraFunction", data.Json);

    /// <summary>Tells the store of the role; most do not ask.</summary>
    public virtual void SetPlayerData(SdkData playerData, SetPlayerDataScene scene) { }
}

/// <summary>When a store is told of the player's role.</summary>
public enum SetPlayerDataScene
{
    LoginGame,
    CreateRole,
    LevelUp,
    EnterServer,
    Exit,
}

/// <summary>
/// The stores whose SDK needs nothing more. Its fields are the login of this run, which one store wants to see with
/// each payment.
/// </summary>
public class ChannelSDKMyActivity : ChannelSDKBase
{
    public static string platform = "";
    public static string channelUserId = "";
    public static string token = "";
    public static string pfKey = "";
    public static string pf = "";
    public static ChannelSDKMyActivity Instance => field.IsAlive() ? field : field = Create<ChannelSDKMyActivity>();
}

public sealed class ChannelSDKActivityVivo : ChannelSDKMyActivity
{
    public static new ChannelSDKActivityVivo Instance => field.IsAlive() ? field : field = Create<ChannelSDKActivityVivo>();

    public static void getCertificateInfo() => Call("getCertificateInfo");

    public static void SendCompleteOrderNotification(string transOrderNo) => Call("sendCompleteOrderNotification", transOrderNo);
}

public sealed class ChannelSDKActivityQos : ChannelSDKBase
{
    public static string token = "";
    public static ChannelSDKActivityQos Instance => field.IsAlive() ? field : field = Create<ChannelSDKActivityQos>();

    public override void SetPlayerData(SdkData playerData, SetPlayerDataScene scene) => Call("setUserInfo", playerData.Json);

    public static void GetCertificateInfo() => Call("getCertificateInfo");
}

/// <summary>Hears its store through the relay, whose messages loaded logic may take over.</summary>
public abstract class ChannelSDKILr : ChannelSDKBase
{
    public override void Init()
    {
        ILSDKBase.SDKCallBack = SDKJavaCallClient;
        base.Init();
    }
}

public sealed class ChannelSDKActivityHuaWei : ChannelSDKILr
{
    public static string channelUserId = "";
    public static string token = "";
    public static string LoginAttach = "";
    public static ChannelSDKActivityHuaWei Instance =>
        field.IsAlive() ? field : field = ILSDKBase.CreateObj().Add<ChannelSDKActivityHuaWei>();

    public static void ConsumePurchase(string inAppPurchaseData) => Call("consumePurchase", inAppPurchaseData);

    public static void CheckOwnedPurchases() => Call("checkOwnedPurchases");

    public static void GetAdultInfo() => Call("getAdultInfo");

    public static void GetCertificateInfo() => Call("getCertificateInfo");
}

public sealed class ChannelSDKActivityMi : ChannelSDKILr
{
    public static string channelUserId = "";
    public static string token = "";
    public static ChannelSDKActivityMi Instance => field.IsAlive() ? field : field = ILSDKBase.CreateObj().Add<ChannelSDKActivityMi>();

    public void RequestPremission()
    {
        if (mIsInited)
            Call("requestPermission", "");
        else
            TDebug.Log("has not self init");
    }
}
