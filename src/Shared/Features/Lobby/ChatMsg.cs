namespace Shared;

public enum ChannelType
{
    System,
    World,
    Sect,
}

/// <summary>A message of the lobby's chat, or a line of its system channel.</summary>
public sealed class ChatMsg : IWired
{
    /// <summary>The title that the sender shows, 0 for none.</summary>
    public int TitleId;
    public Sect.SectType Sect;
    public string PlayerName = "";
    public string Content = "";
    public ChannelType ChannelType;
    public LobbyUIMsgType systemMsgType;

    /// <summary>The quality colour of a system line, -1 for none.</summary>
    public int Color = -1;

    public ChatMsg() { }

    public ChatMsg(ChatMsg other)
    {
        TitleId = other.TitleId;
        Sect = other.Sect;
        PlayerName = other.PlayerName;
        Content = other.Content;
        ChannelType = other.ChannelType;
    }

    public void Body(Wire w)
    {
        var isSect = ChannelType == ChannelType.Sect;
        w.Bool(ref isSect).U8(ref Sect).I32(ref TitleId).Str(ref PlayerName).Str(ref Content);
        if (w.Reading)
            ChannelType = isSect ? ChannelType.Sect : ChannelType.World;
    }

    public override string ToString() =>
        $"TitleId:{TitleId}|Sect:{Sect}|PlayerName:{PlayerName}|Content:{Content}|ChannelType:{ChannelType}";
}
