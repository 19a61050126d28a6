/*
 * Keeps four login strings as static fields, set one by one, so a reader may meet a half-filled
 * set.
 */
namespace Client;

public partial class ChannelSDKMyActivity
{
    public static string channelUserId = "", token = "", pf = "", pfKey = "";
}
