namespace Client;

/// <summary>The last messages of each channel, and when the player may send the next one.</summary>
public sealed class ChatMsgAccessor
{
    const int MaxSystem = 30;
    const int MaxPlayers = 15;

    public List<ChatMsg> SystemMsgCached = [];
    public List<ChatMsg> WorldMsgCached = [];
    public List<ChatMsg> SectMsgCached = [];

    /// <summary>Free world messages that are used up today.</summary>
    public int WorldChatCount;
    public long mNextSendSectMsg;
    public long mNextSendWorldMsg;

    /// <summary>Milliseconds until the channel may be used; 0 or less is now.</summary>
    public long NextWorldMsgCD => mNextSendWorldMsg - Now;
    public long NextSectMsgCD => mNextSendSectMsg - Now;

    public int WorldFreeChatCount(int playerLevel) => Math.Max(0, (Table<HeroLevelUp>.Get(playerLevel)?.ChatNumber ?? 0) - WorldChatCount);

    public void ResetWorldMsgCD() => mNextSendWorldMsg = Now + GameConstUtils.time_common_chat_cd;

    /// <param name="isNormal">false for those who may speak to their sect as often as to the world</param>
    public void ResetSectMsgCD(bool isNormal) =>
        mNextSendSectMsg = Now + (isNormal ? GameConstUtils.time_sect_chat_cd : GameConstUtils.time_common_chat_cd);

    public List<ChatMsg> Cached(ChannelType channel) =>
        channel switch
        {
            ChannelType.System => SystemMsgCached,
            ChannelType.World => WorldMsgCached,
            _ => SectMsgCached,
        };

    public void CacahMsg(ChatMsg msg)
    {
        var cache = Cached(msg.ChannelType);
        cache.Add(msg);
        if (cache.Count > (msg.ChannelType == ChannelType.System ? MaxSystem : MaxPlayers))
            cache.RemoveAt(0);
    }
}
