using System.Net.NetworkInformation;
using Engine;

namespace Client;

public enum EnviormentType
{
    Editor = -1,
    Standalone,
    Android,
    iOS,
}

/// <summary>Where the client runs.</summary>
public static class PlatformUtils
{
    public static PlatformType PlatformTy = PlatformType.Standalone;
    public static EnviormentType EnviormentTy = EnviormentType.Standalone;

    /// <summary>The folder of the content host that serves a group of channels.</summary>
    public static string GetAppInfoChannel(int channelGroup) =>
        (ChannelGroupType)channelGroup switch
        {
            ChannelGroupType.Self => "Self",
            ChannelGroupType.YingYongBao => "YingYongBao",
            _ => "OtherHardcore",
        };
}

public enum NetworkType
{
    NONE,
    GPRS,
    WIFI,
}

/// <summary>What a phone's activity does with a package that has been downloaded, and what it knows of the network.</summary>
public sealed class DownloadInstall : Component
{
    public string m_ApkPath = "";
    static bool IsAndroid => PlatformUtils.EnviormentTy == EnviormentType.Android;

    /// <summary>The phone asks its owner first.</summary>
    public void Install()
    {
        if (!IsAndroid)
        {
            TDebug.LogError("非安卓，不能调用安卓安装");
            return;
        }
        if (Device.Call(Device.Activity, "InstallApk", m_ApkPath) is string { Length: > 0 } error)
            TDebug.LogError(error);
    }

    /// <summary>A desktop's line costs nothing by the byte.</summary>
    public static NetworkType GetNetworkType()
    {
        if (!IsAndroid)
            return NetworkInterface.GetIsNetworkAvailable() ? NetworkType.WIFI : NetworkType.NONE;
        return Device.Call(Device.Activity, "GetNetWorkType") switch
        {
            "WIFI" => NetworkType.WIFI,
            "GPRS" => NetworkType.GPRS,
            _ => NetworkType.NONE,
        };
    }
}
