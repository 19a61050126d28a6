namespace Client;

/// <summary>Which family of channels a build belongs to.</summary>
public enum ChannelGroupType
{
    Self,
    YiJie,
    YingYongBao,
    OPPO,
    Bilibili,
    UC,
    HuaWei,
    Vivo,
    Mi,
    Viet,
    Qos,
    Max,
}

/// <summary>
/// What this build is, from the settings file that lies in its package. The file's members bear the names of these
/// fields.
/// </summary>
public static class AppSetting
{
    public const string FileName = PackedFiles.Settings;

    /// <summary>Keys and accounts of the developers. It lies beside the other only in their own builds.</summary>
    public const string DeveloperFile = "Developer.cfg";

    /// <summary>Read by nobody; <see cref="Version"/> counts.</summary>
    public static double VERSION = 1.31;

    /// <summary>Host of the content host, without "http://".</summary>
    public static string AppHost = "";

    /// <summary>The distribution channel.</summary>
    public static string Channel = "";
    public static ChannelGroupType ChannelGroup;

    // versions of what was packaged with the program
    public static int BundleVersion;
    public static int GameDataVersion;
    public static double LogicVersion;

    /// <summary>Of the program itself.</summary>
    public static double Version;

    /// <summary>Read by nobody.</summary>
    public static double GameVersion;

    /// <summary>The value of <see cref="AppMode"/> with which everything is logged.</summary>
    public const int Logging = 1;

    /// <summary>The one with which the log also shows on the screen.</summary>
    public const int LoggingOnScreen = 112;
    public static int AppMode;

    /// <summary>The key of this app at the identity service.</summary>
    public static string AppKey = "";

    /// <summary>Whose device always starts in the debug mode; empty in what players get.</summary>
    public static string DeveloperDevice = "";

    // accounts of the developers; empty in what players get

    /// <summary>Switches the debug console on.</summary>
    public static string DebugAccount = "";

    /// <summary>How its password begins.</summary>
    public static string DebugPassword = "";

    /// <summary>Tries a server.</summary>
    public static string TestAccount = "";
    public static string TestPassword = "";

    /// <summary>The web page with the privacy policy; without one the packaged text shows.</summary>
    public static string PrivacyAddress = "";

    /// <summary>The official QQ number of the customer service.</summary>
    public static string ServiceQQ = "";

    // where stores report payments when an order names no address
    public static string OPPOPayNotify = "";
    public static string YiJiePayNotify = "";

    /// <summary>Where that store confirms a login.</summary>
    public static string YiJieLoginCheck = "";

    // what the ad services know this app by
    public static string OneWayId = "";
    public static string OneWayIdIOS = "";
    public static string UnionAppId = "";
    public static string UnionSlotId = "";

    // a player who may not play on one server until that time, in milliseconds since 1970
    public static int BlockedUid;
    public static int BlockedServerId;
    public static long BlockedUntil;

    /// <summary>The channel's name as the login services know it.</summary>
    /// <param name="arg">how the player logs in, where a channel offers more than one way</param>
    public static string GetLoginChannel(string arg) =>
        ChannelGroup switch
        {
            ChannelGroupType.Self => Channel,
            ChannelGroupType.YiJie => OfPackage(JavaHelper.GetPackageName()),
            ChannelGroupType.YingYongBao => arg == "2" ? "WeiXin" : "QQ",
            ChannelGroupType.OPPO => "OPPO",
            ChannelGroupType.UC => "UC",
            ChannelGroupType.HuaWei => "HuaWei",
            ChannelGroupType.Vivo => "Vivo",
            ChannelGroupType.Mi => "Mi",
            ChannelGroupType.Qos => "360",
            _ => "TapTap",
        };

    static string OfPackage(string name) =>
        Array.Find(stores, store => name.Contains(store.Package, StringComparison.Ordinal)).Channel ?? "";

    // the first that fits counts; vivo players log in through UC
    static readonly (string Package, string Channel)[] stores =
    [
        (".mi", "Mi"),
        (".huawei", "HuaWei"),
        (".aligame", "UC"),
        (".mz", "MeiZu"),
        (".am", "JinLi"),
        (".lenovo", "Lenovo"),
        (".qihoo", "360"),
        (".baidu", "BaiDu"),
        (".vivo", "UC"),
    ];
}
