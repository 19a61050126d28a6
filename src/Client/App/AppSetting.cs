namespace Client;

/// <summary>Which family of channels a build belongs to.</summary>
public enum ChannelGroupType { Self, YiJie, YingYongBao, OPPO, Bilibili, UC, HuaWei, Vivo, Mi, Viet, Qos, Max }

/// <summary>What this build is, from the settings file that lies in its package. The file's members bear the names of these fields.</summary>
public static class AppSetting
{
    public const string FileName = "AppSetting.cfg";

    public static double VERSION = 1.31;
    /// <summary>Host of the content host, without "http://".</summary>
    public static string AppHost = "";
    /// <summary>The distribution channel.</summary>
    public static string Channel = "";
    public static ChannelGroupType ChannelGroup;
    /// <summary>Versions of what was packaged with the program.</summary>
    public static int BundleVersion, GameDataVersion;
    public static double LogicVersion, Version, GameVersion;
    /// <summary>1: everything is logged; 112: also on the screen.</summary>
    public static int AppMode;
    /// <summary>The key of this app at the identity service.</summary>
    public static string AppKey = "";
    /// <summary>Whose device always starts in the debug mode; empty in what players get.</summary>
    public static string DeveloperDevice = "";

    /// <summary>The channel's name as the login services know it.</summary>
    /// <param name="arg">how the player logs in, where a channel offers more than one way</param>
    public static string GetLoginChannel(string arg) => ChannelGroup switch
    {
        ChannelGroupType.Self => Channel,
        ChannelGroupType.YiJie => stores.FirstOrDefault(s => JavaHelper.GetPackageName().Contains(s.Package, StringComparison.Ordinal)).Channel ?? "",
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
        (".mi", "Mi"), (".huawei", "HuaWei"), (".aligame", "UC"), (".mz", "MeiZu"), (".am", "JinLi"),
        (".lenovo", "Lenovo"), (".qihoo", "360"), (".baidu", "BaiDu"), (".vivo", "UC"),
    ];
}
