namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_SendPublicChat(string content, ChannelType channel, bool useItem)
    {
        var p = Pooled<C2S_SendPublicChat>();
        (p.Content, p.ChannelType, p.UseItem) = (content, channel, useItem);
        return p;
    }

    public IPacket C2S_FreshNewMail(List<int> newMailList) { var p = Pooled<C2S_FreshNewMail>(); p.NewMailList = newMailList; return p; }
    public IPacket C2S_MailDetail(int mailIdx) { var p = Pooled<C2S_MailDetail>(); p.MailIdx = mailIdx; return p; }
    public IPacket C2S_ReceiveMail(int mailIdx) { var p = Pooled<C2S_ReceiveMail>(); p.MailIdx = mailIdx; return p; }
    public IPacket C2S_GetAchieveReward(int rewardId) { var p = Pooled<C2S_GetAchieveReward>(); p.RewardId = rewardId; return p; }

    public S2C_SendPublicChat S2C_SendPublicChat(Wire ios) => Read<S2C_SendPublicChat>(ios);
    public S2C_PublicChat S2C_PublicChat(Wire ios) => Read<S2C_PublicChat>(ios);
    public S2C_SnapshotBanner S2C_SnapshotBanner(Wire ios) => Read<S2C_SnapshotBanner>(ios);
    public S2C_FreshNewMail S2C_FreshNewMail(Wire ios) => Read<S2C_FreshNewMail>(ios);
    public S2C_SnapshotMail S2C_SnapshotMail(Wire ios) => Read<S2C_SnapshotMail>(ios);
    public S2C_MailDetail S2C_MailDetail(Wire ios) => Read<S2C_MailDetail>(ios);
    public S2C_ReceiveMail S2C_ReceiveMail(Wire ios) => Read<S2C_ReceiveMail>(ios);
    public S2C_SnapshotAchieve S2C_SnapshotAchieve(Wire ios) => Read<S2C_SnapshotAchieve>(ios);
    public S2C_SnapshotAchieveFinish S2C_SnapshotAchieveFinish(Wire ios) => Read<S2C_SnapshotAchieveFinish>(ios);
    public S2C_GetAchieveReward S2C_GetAchieveReward(Wire ios) => Read<S2C_GetAchieveReward>(ios);
}
