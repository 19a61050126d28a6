namespace Client;

public enum EnviormentType { Editor = -1, Standalone, Android, iOS }

/// <summary>Where the client runs.</summary>
public static class PlatformUtils
{
    public static PlatformType PlatformTy = PlatformType.Standalone;
    public static EnviormentType EnviormentTy = EnviormentType.Standalone;

    /// <summary>The folder of the content host that serves a group of channels.</summary>
    public static string GetAppInfoChannel(int channelGroup) => (ChannelGroupType)channelGroup switch
    {
        ChannelGroupType.Self => "Self",
        ChannelGroupType.YingYongBao => "YingYongBao",
        _ => "OtherHardcore",
    };
}
