/*
 * Keeps one channel user id for the whole process; being static, it outlives any scene or window.
 */
namespace Client;

public partial class ChannelSDKActivityMi
{
    public static string channelUserId = "";
}
