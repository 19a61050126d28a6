/*
 * Defines the messages for chat, mail, achievements and the banner, with the MessageBridge methods
 * that build requests from pooled objects and decode replies through Read. One Body per message
 * handles both directions, and its calls fix the order and width of the fields on the wire. Two of
 * them do more than list fields: public chat squeezes its channel into a flag and restores it when
 * reading, and the banner ends in a value that may be absent. The achievement snapshot also logs
 * its frame length when it is read.
 */
namespace Shared;

public sealed class C2S_SendPublicChat() : Packet(NetCode_C.SendPublicChat)
{
    public ChannelType ChannelType;
    public string Content = "";
    public bool UseItem; // not sent

    public override void Body(Wire w)
    {
        // Only the question "sect or not" is sent. When reading, this first value comes from
        // whatever ChannelType held before and is overwritten by the Bool call below.
        var toSect = ChannelType == ChannelType.Sect;
        w.Bool(ref toSect).Str(ref Content);
        // Turns the flag back into a channel. True gives Sect and false gives World, so a message
        // written with any channel other than Sect is read as World. When writing, ChannelType
        // must stay as the caller set it.
        if (w.Reading)
            ChannelType = toSect ? ChannelType.Sect : ChannelType.World;
    }
}

/// <summary>
/// Adds no fields; the chat line itself travels in S2C_PublicChat.
/// </summary>
public sealed class S2C_SendPublicChat() : Packet(NetCode_S.SendPublicChat);

public sealed class C2S_FreshNewMail() : Packet(NetCode_C.FreshNewMail)
{
    public List<int> NewMailList = [];

    public override void Body(Wire w) => w.Ints(ref NewMailList);
}

public sealed class S2C_FreshNewMail() : Packet(NetCode_S.FreshNewMail)
{
    public Mail MyMail;

    /// <summary>
    /// Uses the plain Record form of a mail, unlike S2C_MailDetail, which supplies a body of its
    /// own.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref MyMail);
}

public sealed class C2S_MailDetail() : Packet(NetCode_C.MailDetail)
{
    public int MailIdx;

    public override void Body(Wire w) => w.I32(ref MailIdx);
}

public sealed class S2C_MailDetail() : Packet(NetCode_S.MailDetail)
{
    public Mail DetailMail;

    /// <summary>
    /// The lambda makes Record use DetailBody in place of the mail's ordinary layout. The same Mail
    /// type therefore has two wire forms, and a field added to one does not appear in the other by
    /// itself.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref DetailMail, (m, w) => m.DetailBody(w));
}

public sealed class C2S_ReceiveMail() : Packet(NetCode_C.ReceiveMail)
{
    public int MailIdx;

    public override void Body(Wire w) => w.I32(ref MailIdx);
}

public sealed class S2C_ReceiveMail() : Packet(NetCode_S.ReceiveMail)
{
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Records(ref GoodsList);
}

public sealed class C2S_GetAchieveReward() : Packet(NetCode_C.GetAchieveReward)
{
    public int RewardId;

    public override void Body(Wire w) => w.I32(ref RewardId);
}

public sealed class S2C_GetAchieveReward() : Packet(NetCode_S.GetAchieveReward)
{
    public int rewardId;
    public GoodsDrop[] TranslateList = [];

    public override void Body(Wire w) => w.I32(ref rewardId).Records(ref TranslateList);
}

// ---- sent unasked

public sealed class S2C_PublicChat() : Packet(NetCode_S.PublicChat)
{
    public ChatMsg ChatMsg;

    public override void Body(Wire w) => w.Record(ref ChatMsg);
}

/// <summary>A line that runs across the screen, as often as it says.</summary>
public sealed class S2C_SnapshotBanner() : Packet(NetCode_S.SnapshotBanner)
{
    public int RepeatNum;
    public int MinOffsetTime;
    public string Context = "";

    public override void Body(Wire w)
    {
        // RepeatNum has one byte, so it can carry 0 to 255 repeats.
        w.U8(ref RepeatNum).Str(ref Context);
        // Clears the offset before the optional read, so that an object read into a second time
        // cannot keep the value of an earlier banner.
        if (w.Reading)
            MinOffsetTime = 0;
        // The offset is a 16-bit tail that is touched only if More says so. A frame that ends
        // after the text, say with RepeatNum 3, leaves MinOffsetTime at 0. Being optional, it has
        // to stay last.
        if (w.More)
            w.I16(ref MinOffsetTime);
    }
}

public sealed class S2C_SnapshotMail() : Packet(NetCode_S.SnapshotMail)
{
    public bool IsInit;
    public int MailAmount;
    public int RemoveMail;
    public List<Mail> MailList = [];

    /// <summary>
    /// MailAmount is a one-byte number of its own, sent apart from MailList, so the code does not
    /// tie it to the length of the list.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsInit).U8(ref MailAmount).I32(ref RemoveMail).Records(ref MailList);
}

public sealed class S2C_SnapshotAchieve() : Packet(NetCode_S.SnapshotAchieve)
{
    public int AchievePoint;
    public int LastFinish0;
    public int LastFinishPos0;
    public int LastFinish1;
    public int LastFinishPos1;
    public int ZazenTime;
    public int AddGold;
    public int ConsumeGold;
    public int ConsumeDiamond;
    public int AdvertNum;
    public int MarketPurchase;
    public int ProduceDrug;
    public int GetMine;
    public int GetHerb;
    public int LevelUpPet;
    public int EvolvePet;
    public int VisitPartner;
    public int[] ProduceEquip = [];
    public int[] FinishPrestigeTask = [];
    public OrderedDictionary<int, int> AchieveMap = [];
    public OrderedDictionary<Achievement.ConType, int> AchievementCountDic = [];

    public override void Body(Wire w)
    {
        // The two LastFinish numbers take 32 bits and their positions one byte each, in
        // alternation. The counters after them are all 32-bit, so swapping two of them would still
        // read without an error but put the values in the wrong fields.
        w.I32(ref AchievePoint)
            .I32(ref LastFinish0)
            .U8(ref LastFinishPos0)
            .I32(ref LastFinish1)
            .U8(ref LastFinishPos1)
            .I32(ref ZazenTime)
            .I32(ref AddGold)
            .I32(ref ConsumeGold)
            .I32(ref ConsumeDiamond)
            .I32(ref AdvertNum)
            .I32(ref MarketPurchase)
            .I32(ref ProduceDrug)
            .I32(ref GetMine)
            .I32(ref GetHerb)
            .I32(ref LevelUpPet)
            .I32(ref EvolvePet)
            .I32(ref VisitPartner)
            .Ints(ref ProduceEquip)
            .Ints(ref FinishPrestigeTask)
            .Map(ref AchieveMap, (Wire w, ref int id, ref int value) => w.I32(ref id).U8(ref value), Repeat.Spoils, countBytes: 2)
            .Map(
                ref AchievementCountDic,
                (Wire w, ref Achievement.ConType type, ref int count) => w.U8(ref type).I32(ref count),
                Repeat.Spoils
            );
        // Runs only for a reader, after the fields have been taken. With no Info handler set, the
        // null check also skips building the text.
        if (w is WireReader frame)
            Remark.Info?.Invoke($"S2C_SnapshotAchieve==={frame.Length}");
    }
}

public sealed class S2C_SnapshotAchieveFinish() : Packet(NetCode_S.SnapshotAchieveFinish)
{
    public int AchievePoint;
    public int SecondLastFinish;
    public int SecondLastFinishPos;
    public int LastFinish;
    public int LastFinishPos;
    public List<int> FinishPosList = [];

    /// <summary>
    /// Here the older finish precedes the newer one, and again each position is a single byte after
    /// its 32-bit number.
    /// </summary>
    public override void Body(Wire w) =>
        w.I32(ref AchievePoint)
            .I32(ref SecondLastFinish)
            .U8(ref SecondLastFinishPos)
            .I32(ref LastFinish)
            .U8(ref LastFinishPos)
            .Ints(ref FinishPosList, 1, false);
}

public sealed partial class MessageBridge
{
    /// <summary>
    /// The channel is stored whole and reduced to a flag only in Body; useItem stays on the object
    /// and does not reach the wire.
    /// </summary>
    public IPacket C2S_SendPublicChat(string content, ChannelType channel, bool useItem)
    {
        var p = Pooled<C2S_SendPublicChat>();
        p.Content = content;
        p.ChannelType = channel;
        p.UseItem = useItem;
        return p;
    }

    /// <summary>
    /// Keeps a reference to the caller's list, not a copy, so changes made to the list before the
    /// message is written go out with it.
    /// </summary>
    public IPacket C2S_FreshNewMail(List<int> newMailList)
    {
        var p = Pooled<C2S_FreshNewMail>();
        p.NewMailList = newMailList;
        return p;
    }

    public IPacket C2S_MailDetail(int mailIdx)
    {
        var p = Pooled<C2S_MailDetail>();
        p.MailIdx = mailIdx;
        return p;
    }

    public IPacket C2S_ReceiveMail(int mailIdx)
    {
        var p = Pooled<C2S_ReceiveMail>();
        p.MailIdx = mailIdx;
        return p;
    }

    public IPacket C2S_GetAchieveReward(int rewardId)
    {
        var p = Pooled<C2S_GetAchieveReward>();
        p.RewardId = rewardId;
        return p;
    }

    public S2C_SendPublicChat S2C_SendPublicChat(Wire ios) => Read<S2C_SendPublicChat>(ios);

    public S2C_PublicChat S2C_PublicChat(Wire ios) => Read<S2C_PublicChat>(ios);

    public S2C_SnapshotBanner S2C_SnapshotBanner(Wire ios) => Read<S2C_SnapshotBanner>(ios);

    public S2C_FreshNewMail S2C_FreshNewMail(Wire ios) => Read<S2C_FreshNewMail>(ios);

    public S2C_SnapshotMail S2C_SnapshotMail(Wire ios) => Read<S2C_SnapshotMail>(ios);

    public S2C_MailDetail S2C_MailDetail(Wire ios) => Read<S2C_MailDetail>(ios);

    public S2C_ReceiveMail S2C_ReceiveMail(Wire ios) => Read<S2C_ReceiveMail>(ios);

    /// <summary>
    /// Besides filling the message, reading this one reports the frame length through Remark.Info.
    /// </summary>
    public S2C_SnapshotAchieve S2C_SnapshotAchieve(Wire ios) => Read<S2C_SnapshotAchieve>(ios);

    public S2C_SnapshotAchieveFinish S2C_SnapshotAchieveFinish(Wire ios) => Read<S2C_SnapshotAchieveFinish>(ios);

    public S2C_GetAchieveReward S2C_GetAchieveReward(Wire ios) => Read<S2C_GetAchieveReward>(ios);
}
