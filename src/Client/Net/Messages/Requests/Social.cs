/*
 * Requests for chat, mail and achievement rewards. Mail and rewards are named by 32-bit ids; chat
 * needs a longer Body, because its channel is turned into a flag on the way out and back into a
 * channel when read.
 */
namespace Client;

public sealed class C2S_SendPublicChat() : Packet(NetCode_C.SendPublicChat)
{
    public ChannelType ChannelType;
    public string Content = "";
    public bool UseItem;   // not sent

    public override void Body(Wire w)
    {
        // Sect becomes true and any other channel false. When reading, this first value is only a
        // placeholder that Bool replaces.
        var toSect = ChannelType == ChannelType.Sect;
        w.Bool(ref toSect).Str(ref Content);
        // Only when reading: on sending, this would change the caller's own channel to World if it
        // was neither of the two.
        if (w.Reading) ChannelType = toSect ? ChannelType.Sect : ChannelType.World;
    }
}

public sealed class C2S_FreshNewMail() : Packet(NetCode_C.FreshNewMail)
{
    public List<int> NewMailList = [];
    public override void Body(Wire w) => w.Ints(ref NewMailList);
}

public sealed class C2S_MailDetail() : Packet(NetCode_C.MailDetail)
{
    public int MailIdx;
    public override void Body(Wire w) => w.I32(ref MailIdx);
}

public sealed class C2S_ReceiveMail() : Packet(NetCode_C.ReceiveMail)
{
    public int MailIdx;
    public override void Body(Wire w) => w.I32(ref MailIdx);
}

public sealed class C2S_GetAchieveReward() : Packet(NetCode_C.GetAchieveReward)
{
    public int RewardId;
    public override void Body(Wire w) => w.I32(ref RewardId);
}
