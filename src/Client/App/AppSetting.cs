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

    public static double VERSION = 1.31;

    /// <summary>Host of the content host, without "http://".</summary>
    public static string AppHost = "";

    /// <summary>The distribution channel.</summary>
    public static string Channel = "";
    public static ChannelGroupType ChannelGroup;

    /// <summary>Versions of what was packaged with the program.</summary>
    public static int BundleVersion,
        GameDataVersion;
    public static double LogicVersion;
    public static double Version;
    public static double GameVersion;

    /// <summary>1: everything is logged; 112: also on the screen.</summary>
    public static int AppMode;

    /// <summary>The key of this app at the identity service.</summary>
    public static string AppKey = "";

    /// <summary>Whose device always starts in the debug mode; empty in what players get.</summary>
    public static string DeveloperDevice = "";

    /// <summary>The account that switches the debug console on, with how its password begins; empty in what players get.</summary>
    public static string DebugAccount = "",
        DebugPassword = "";

    /// <summary>The account that developers try a server with; empty in what players get.</summary>
    public static string TestAccount = "",
        TestPassword = "";

    /// <summary>The web page with the privacy policy; without one the packaged text shows.</summary>
    public static string PrivacyAddress = "";

    /// <summary>The official QQ number of the customer service.</summary>
    public static string ServiceQQ = "";

    /// <summary>Where stores report payments when an order names no address, and where one confirms a login.</summary>
    public static string OPPOPayNotify = "",
        YiJiePayNotify = "",
        YiJieLoginCheck = "";

    /// <summary>What the ad services know this app by.</summary>
    public static string OneWayId = "",
        OneWayIdIOS = "",
        UnionAppId = "",
        UnionSlotId = "";

    /// <summary>A player who may not play on one server until that time, in milliseconds since 1970.</summary>
    public static int BlockedUid,
        BlockedServerId;
    public static long BlockedUntil;

    /// <summary>The channel's name as the login services know it.</summary>
    /// <param name="arg">how the player logs in, where a channel offers more than one way</param>
    public static string GetLoginChannel(string arg) =>
        ChannelGroup switch
        {
            ChannelGroupType.Self => Channel,
            ChannelGroupType.YiJie => stores
                .FirstOrDefault(s => JavaHelper.GetPackageName().Contains(s.Package, StringComparison.Ordinal))
                .Channel
                ?? "",
            ChannelGroupType.YingYongBao => arg == "2" ? "WeiXin" : "QQ",
            ChannelGroupType.OPPO => "OPPO",
            ChannelGroupType.UC => "UC",
            ChannelGroupType.HuaWei => "HuaWei",
            ChannelGroupType.Vivo => "Vivo",
            ChannelGroupType.Mi => "Mi",
            ChannelGroupType.Qos => "360",
            _ => "TapTap",
        };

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
