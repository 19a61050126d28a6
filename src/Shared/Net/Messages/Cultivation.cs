/*
 * Defines the messages for a player's own growth: meditation, retreats, cave and nimbus levels,
 * rules, souls, godhood and rebirth, with the MessageBridge calls that make and read them. Fields
 * are listed in Body by ref, so one chain writes and reads and its order is the format. Some
 * bodies do more than list fields: one packs three flags into a number, others stop early on a
 * flag or an id, and one restores a value from its map key. Requests are filled from Pooled and
 * returned as IPacket, while answers and snapshots come from Read with the matching type.
 */
namespace Shared;

public sealed class C2S_ZazenStart() : Packet(NetCode_C.ZazenStart)
{
    public int DrugId;

    /// <summary>
    /// A full I32, so the id needs no range check for the wire, unlike the U8 and I16 values in
    /// many messages below.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref DrugId);
}

public sealed class S2C_ZazenStart() : Packet(NetCode_S.ZazenStart)
{
    public long StartTime;

    public override void Body(Wire w) => w.I64(ref StartTime);
}

public sealed class C2S_ZazenFinish() : Packet(NetCode_C.ZazenFinish);

public sealed class S2C_ZazenFinish() : Packet(NetCode_S.ZazenFinish)
{
    /// <summary>
    /// The finishing answer carries a start time too, in the same I64 form as the answer to the
    /// start.
    /// </summary>
    public long StartTime;

    public override void Body(Wire w) => w.I64(ref StartTime);
}

public sealed class C2S_RetreatStart() : Packet(NetCode_C.RetreatStart)
{
    public int DrugIdx;

    public override void Body(Wire w) => w.I32(ref DrugIdx);
}

public sealed class S2C_RetreatStart() : Packet(NetCode_S.RetreatStart)
{
    public long StartTime;

    public override void Body(Wire w) => w.I64(ref StartTime);
}

public sealed class C2S_RetreatFinish() : Packet(NetCode_C.RetreatFinish)
{
    public bool UseDiamond;

    public override void Body(Wire w) => w.Bool(ref UseDiamond);
}

/// <summary>How far a retreat came: the breakthrough, then the lesser and the greater tribulation.</summary>
public sealed class S2C_RetreatFinish() : Packet(NetCode_S.RetreatFinish)
{
    /// <summary>
    /// The three flags are steps of one ladder: a later one implies those before it. Body relies on
    /// this and cannot carry a mix such as MaxSufferSuccess without PctSuccess.
    /// </summary>
    public bool PctSuccess;
    public bool MinSufferSuccess;
    public bool MaxSufferSuccess;

    public override void Body(Wire w)
    {
        // Takes the highest step that was reached, testing from the top, because a full success
        // has the lower flags set as well and would stop at 1 if PctSuccess were tested first.
        // When the message is being read, this value only serves as a start and is replaced by the
        // next call.
        var passed =
            MaxSufferSuccess ? 3
            : MinSufferSuccess ? 2
            : PctSuccess ? 1
            : 0;
        // Writes the number, or overwrites it with the one received.
        w.U8(ref passed);
        // Turns the number back into flags: 2 gives true, true, false, and 0 gives three times
        // false. This also runs after writing, so a sender that had set only MaxSufferSuccess
        // finds all three set afterwards. A number above 3 reads like 3.
        PctSuccess = passed > 0;
        MinSufferSuccess = passed > 1;
        MaxSufferSuccess = passed > 2;
    }
}

public sealed class C2S_CaveLevelUp() : Packet(NetCode_C.CaveLevelUp)
{
    public bool IsUseDiamond;

    public override void Body(Wire w) => w.Bool(ref IsUseDiamond);
}

public sealed class S2C_CaveLevelUp() : Packet(NetCode_S.CaveLevelUp)
{
    public int Level;

    /// <summary>
    /// A level goes as I16 and has to stay at or below 32767.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref Level);
}

public sealed class C2S_NimbusLevelUp() : Packet(NetCode_C.NimbusLevelUp)
{
    /// <summary>
    /// Sent as a U8, so the numbers behind NimbusType are part of the format; the answer uses the
    /// same width.
    /// </summary>
    public NimbusType type;

    public override void Body(Wire w) => w.U8(ref type);
}

public sealed class S2C_NimbusLevelUp() : Packet(NetCode_S.NimbusLevelUp)
{
    public NimbusType type;

    public override void Body(Wire w) => w.U8(ref type);
}

public sealed class C2S_RulePosUnlock() : Packet(NetCode_C.RulePosUnlock)
{
    public int Page;

    public override void Body(Wire w) => w.U8(ref Page);
}

public sealed class S2C_RulePosUnlock() : Packet(NetCode_S.RulePosUnlock);

public sealed class C2S_RuleUnlockFinish() : Packet(NetCode_C.RuleUnlockFinish)
{
    public bool UseDiamond;

    public override void Body(Wire w) => w.Bool(ref UseDiamond);
}

public sealed class S2C_RuleUnlockFinish() : Packet(NetCode_S.RuleUnlockFinish)
{
    public int Page;
    public int RulePosition;
    public bool IsSuccess;

    /// <summary>
    /// The place is told along with the page, and the flag comes last, so page and position are
    /// carried for a failed unlock as well.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Page).U8(ref RulePosition).Bool(ref IsSuccess);
}

public sealed class C2S_RuleChange() : Packet(NetCode_C.RuleChange)
{
    public int Page;
    public List<int> rulePosList = [];

    /// <summary>
    /// The positions are sent with an explicit 1 and as unsigned, unlike the lists that use the
    /// defaults of Ints. Negative positions therefore cannot be carried, and both ends must use the
    /// same arguments.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Page).Ints(ref rulePosList, 1, signed: false);
}

public sealed class S2C_RuleChange() : Packet(NetCode_S.RuleChange);

public sealed class C2S_EvaluateSoul() : Packet(NetCode_C.EvaluateSoul);

public sealed class S2C_EvaluateSoul() : Packet(NetCode_S.EvaluateSoul);

public sealed class C2S_DiscardSoulBody() : Packet(NetCode_C.DiscardSoulBody)
{
    public bool RemoveAll;
    public int SoulBodyIdx;

    /// <summary>
    /// RemoveAll does not shorten the message: the index is sent in either case, so the length
    /// stays the same.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref RemoveAll).I32(ref SoulBodyIdx);
}

public sealed class S2C_DiscardSoulBody() : Packet(NetCode_S.DiscardSoulBody);

public sealed class C2S_SwitchSoulBodyPage() : Packet(NetCode_C.SwitchSoulBodyPage)
{
    public int Page;

    public override void Body(Wire w) => w.U8(ref Page);
}

public sealed class S2C_SwitchSoulBodyPage() : Packet(NetCode_S.SwitchSoulBodyPage);

public sealed class C2S_DevelopSoul() : Packet(NetCode_C.DevelopSoul)
{
    public int RuneWaterIdx;

    public override void Body(Wire w) => w.I32(ref RuneWaterIdx);
}

public sealed class S2C_DevelopSoul() : Packet(NetCode_S.DevelopSoul)
{
    public int[] GetSoulBodys = [];

    /// <summary>
    /// An array of the soul bodies sent with the defaults of Ints; an empty one is a valid start
    /// value, so Body does not meet null on a new object.
    /// </summary>
    public override void Body(Wire w) => w.Ints(ref GetSoulBodys);
}

public sealed class C2S_ChallengeGodhood() : Packet(NetCode_C.ChallengeGodhood)
{
    public int Pos;
    public int GodIdx;

    public override void Body(Wire w) => w.U8(ref Pos).I32(ref GodIdx);
}

/// <summary>Without an enemy who fought back there is nothing after the flag.</summary>
public sealed class S2C_ChallengeGodhood() : Packet(NetCode_S.ChallengeGodhood)
{
    public bool HasPVPInfo;

    /// <summary>One bit for each bout that the player has won, the first lowest.</summary>
    public int WinLayer;
    public BattleAnimationPlayer Player;

    public override void Body(Wire w)
    {
        w.Bool(ref HasPVPInfo);
        // The reader has the flag by now and knows whether more follows. When it is false,
        // WinLayer and Player keep what they held, so a receiver must not use them without testing
        // HasPVPInfo.
        if (HasPVPInfo)
            w.U8(ref WinLayer).Record(ref Player);
    }
}

public sealed class C2S_PullGodhoodInfo() : Packet(NetCode_C.PullGodhoodInfo)
{
    public int GodIdx;

    public override void Body(Wire w) => w.I32(ref GodIdx);
}

public sealed class S2C_PullGodhoodInfo() : Packet(NetCode_S.PullGodhoodInfo);

public sealed class C2S_PullReinInfo() : Packet(NetCode_C.PullReinInfo);

public sealed class S2C_PullReinInfo() : Packet(NetCode_S.PullReinInfo);

public sealed class C2S_PullReinRank() : Packet(NetCode_C.PullReinRank);

public sealed class S2C_PullReinRank() : Packet(NetCode_S.PullReinRank);

/// <summary>
/// The net code is called ReinCreatRole, not ReinStart, and the answer below has the same
/// difference. Look for both names when following this exchange.
/// </summary>
public sealed class C2S_ReinStart() : Packet(NetCode_C.ReinCreatRole)
{
    public Hero.Sex Sex;

    public override void Body(Wire w) => w.U8(ref Sex);
}

public sealed class S2C_ReinStart() : Packet(NetCode_S.ReinCreatRole)
{
    /// <summary>
    /// The same kind of id as ReinUid in S2C_SnapshotReinPlayerInfo, where a value of zero or less
    /// means that no further details come.
    /// </summary>
    public int ReinUid;

    public override void Body(Wire w) => w.I32(ref ReinUid);
}

public sealed class C2S_ReinGiveDiamond() : Packet(NetCode_C.ReinGiveDiamond)
{
    public int Diamond;

    public override void Body(Wire w) => w.I32(ref Diamond);
}

public sealed class S2C_ReinGiveDiamond() : Packet(NetCode_S.ReinGiveDiamond);

public sealed class C2S_ReinTalentLevelUp() : Packet(NetCode_C.ReinTalentLevelUp)
{
    public int TalentIdx;

    public override void Body(Wire w) => w.I32(ref TalentIdx);
}

public sealed class S2C_ReinTalentLevelUp() : Packet(NetCode_S.ReinTalentLevelUp);

public sealed class C2S_ReinTalentReset() : Packet(NetCode_C.ReinTalentReset);

public sealed class S2C_ReinTalentReset() : Packet(NetCode_S.ReinTalentReset);

// ---- sent unasked

public sealed class S2C_SnapshotPlayerSoul() : Packet(NetCode_S.SnapshotPlayerSoul)
{
    public OrderedDictionary<Soul.SoulType, int> SoulDic = [];

    /// <summary>
    /// The soul type is the key and goes as a U8; its value must fit I16. Repeat.Spoils is passed
    /// to Map here, unlike in the maps of godhood and rebirth, which keep the default.
    /// </summary>
    public override void Body(Wire w) =>
        w.Map(ref SoulDic, (Wire w, ref Soul.SoulType type, ref int value) => w.U8(ref type).I16(ref value), Repeat.Spoils);
}

public sealed class S2C_SnapshotSoulBodyList() : Packet(NetCode_S.SnapshotSoulBodyList)
{
    /// <summary>The soul bodies of each page.</summary>
    public OrderedDictionary<int, List<int>> SoulBodys = [];

    /// <summary>
    /// A page is sent as a U8 and then its list, so page 1 with the bodies 40 and 41 is one entry
    /// whose value is a list of two.
    /// </summary>
    public override void Body(Wire w) =>
        w.Map(ref SoulBodys, (Wire w, ref int page, ref List<int> bodies) => w.U8(ref page).Ints(ref bodies), Repeat.Spoils);
}

public sealed class S2C_SnapshotGodhoodInfo() : Packet(NetCode_S.SnapshotGodhoodInfo)
{
    /// <summary>
    /// Goes as I8, so it may be negative but cannot exceed 127.
    /// </summary>
    public int ChallengeNum;
    public int[] SpellArry = [];
    public OrderedDictionary<int, int> NumDic = [];

    /// <summary>
    /// The numbers use the entry steps of S2C_SnapshotGodhoodNums, which keeps the two messages
    /// alike in that part.
    /// </summary>
    public override void Body(Wire w) => w.I8(ref ChallengeNum).Ints(ref SpellArry).Map(ref NumDic, S2C_SnapshotGodhoodNums.Number);
}

public sealed class S2C_SnapshotGodhoodSpells() : Packet(NetCode_S.SnapshotGodhoodSpells)
{
    public int[] SpellArry = [];

    public override void Body(Wire w) => w.Ints(ref SpellArry);
}

/// <summary>How many players hold each god position.</summary>
public sealed class S2C_SnapshotGodhoodNums() : Packet(NetCode_S.SnapshotGodhoodNums)
{
    public OrderedDictionary<int, int> NumDic = [];

    public override void Body(Wire w) => w.Map(ref NumDic, Number);

    /// <summary>
    /// Handles one entry, the god position as I32 and then the number of players as U8, so at most
    /// 255 holders can be told: position 12 with 3 holders goes as 12, 3. S2C_SnapshotGodhoodInfo
    /// passes this method to Map too.
    /// </summary>
    internal static void Number(Wire w, ref int god, ref int number) => w.I32(ref god).U8(ref number);
}

public sealed class S2C_SnapshotGodhoodPlayers() : Packet(NetCode_S.SnapshotGodhoodPlayers)
{
    public int GodIdx;
    public List<GodhoodPlayer> players = [];

    /// <summary>
    /// The position goes ahead of the players so that the receiver knows whose holders the list
    /// tells.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref GodIdx).Records(ref players);
}

public sealed class S2C_SnapshotRein() : Packet(NetCode_S.SnapshotRein)
{
    public int ReinPoint;
    public int ReinDiamond;
    public int ReinConsume;
    public OrderedDictionary<int, int> ReinTalentDic = [];
    public OrderedDictionary<Sect.SectType, ReinProgressItem> ReinProgressDic = [];

    /// <summary>
    /// Talent levels are U8 and end at 255, while the points, the diamonds and the consumption have
    /// the full I32.
    /// </summary>
    public override void Body(Wire w) =>
        w.I32(ref ReinPoint)
            .I32(ref ReinDiamond)
            .I32(ref ReinConsume)
            .Map(ref ReinTalentDic, (Wire w, ref int talent, ref int level) => w.I32(ref talent).U8(ref level))
            .Map(ref ReinProgressDic, (Wire w, ref Sect.SectType sect, ref ReinProgressItem item) =>
            {
                // This must come before the assignment below: an entry that is being read gets its
                // sect and its item only from these calls.
                w.U8(ref sect).Record(ref item);
                // Sets the sect in the item from the map key, so the two agree whatever the item
                // held before. The assignment also runs when the message is written, and then
                // changes the sender's own item.
                item.SectType = sect;
            });
}

public sealed class S2C_SnapshotReinPlayerInfo() : Packet(NetCode_S.SnapshotReinPlayerInfo)
{
    public int SelfRank;
    /// <summary>
    /// Also acts as a flag: a value above zero means that sect and level follow.
    /// </summary>
    public int ReinUid;
    public int ReinLevel;
    public Sect.SectType SectType;

    public override void Body(Wire w)
    {
        w.I32(ref SelfRank).I32(ref ReinUid);
        // With ReinUid 0 the message ends after two I32 values, and SectType and ReinLevel keep
        // what they held. The id has to be sent before this test, since the reader has nothing
        // else to go by.
        if (ReinUid > 0)
            w.U8(ref SectType).I16(ref ReinLevel);
    }
}

public sealed class S2C_SnapshotReinRank() : Packet(NetCode_S.SnapshotReinRank)
{
    public List<ReinRankItem> ReinRankItems = [];

    public override void Body(Wire w) => w.Records(ref ReinRankItems);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_ZazenStart(int drugId)
    {
        // Taken from Pooled and not built here, so the field is set right away and does not rest
        // on what the object held before.
        var p = Pooled<C2S_ZazenStart>();
        p.DrugId = drugId;
        return p;
    }

    public IPacket C2S_ZazenFinish() => Pooled<C2S_ZazenFinish>();

    public IPacket C2S_RetreatStart(int drugIdx)
    {
        var p = Pooled<C2S_RetreatStart>();
        p.DrugIdx = drugIdx;
        return p;
    }

    public IPacket C2S_RetreatFinish(bool useDiamond)
    {
        var p = Pooled<C2S_RetreatFinish>();
        p.UseDiamond = useDiamond;
        return p;
    }

    public IPacket C2S_CaveLevelUp(bool useDiamond)
    {
        var p = Pooled<C2S_CaveLevelUp>();
        // The argument useDiamond fills IsUseDiamond here, while the retreat and the rule unlock
        // call the field UseDiamond.
        p.IsUseDiamond = useDiamond;
        return p;
    }

    public IPacket C2S_NimbusLevelUp(NimbusType type)
    {
        var p = Pooled<C2S_NimbusLevelUp>();
        p.type = type;
        return p;
    }

    public IPacket C2S_RulePosUnlock(int page)
    {
        var p = Pooled<C2S_RulePosUnlock>();
        p.Page = page;
        return p;
    }

    public IPacket C2S_RuleUnlockFinish(bool useDiamond)
    {
        var p = Pooled<C2S_RuleUnlockFinish>();
        p.UseDiamond = useDiamond;
        return p;
    }

    public IPacket C2S_RuleChange(int page, List<int> rulePosList)
    {
        var p = Pooled<C2S_RuleChange>();
        p.Page = page;
        // The packet keeps the caller's list and not a copy, so changes made to it before the
        // packet is written are sent as well.
        p.rulePosList = rulePosList;
        return p;
    }

    public IPacket C2S_EvaluateSoul() => Pooled<C2S_EvaluateSoul>();

    public IPacket C2S_DiscardSoulBody(int soulBodyIdx, bool removeAll)
    {
        // Arguments come index first, but Body sends the flag first; only the order in Body
        // matters to the receiver.
        var p = Pooled<C2S_DiscardSoulBody>();
        p.SoulBodyIdx = soulBodyIdx;
        p.RemoveAll = removeAll;
        return p;
    }

    public IPacket C2S_SwitchSoulBodyPage(int page)
    {
        var p = Pooled<C2S_SwitchSoulBodyPage>();
        p.Page = page;
        return p;
    }

    public IPacket C2S_DevelopSoul(int runeWaterIdx)
    {
        var p = Pooled<C2S_DevelopSoul>();
        p.RuneWaterIdx = runeWaterIdx;
        return p;
    }

    public IPacket C2S_ChallengeGodhood(int godIdx, int pos)
    {
        // Here too the arguments are the other way round than on the wire, where the position
        // precedes the god. Both are int, so a swapped call would compile without complaint.
        var p = Pooled<C2S_ChallengeGodhood>();
        p.GodIdx = godIdx;
        p.Pos = pos;
        return p;
    }

    public IPacket C2S_PullGodhoodInfo(int godIdx)
    {
        var p = Pooled<C2S_PullGodhoodInfo>();
        p.GodIdx = godIdx;
        return p;
    }

    public IPacket C2S_PullReinInfo() => Pooled<C2S_PullReinInfo>();

    public IPacket C2S_PullReinRank() => Pooled<C2S_PullReinRank>();

    public IPacket C2S_ReinStart(Hero.Sex sex)
    {
        // The type argument is C2S_ReinStart, but the packet goes out under the net code
        // ReinCreatRole.
        var p = Pooled<C2S_ReinStart>();
        p.Sex = sex;
        return p;
    }

    public IPacket C2S_ReinGiveDiamond(int diamond)
    {
        var p = Pooled<C2S_ReinGiveDiamond>();
        p.Diamond = diamond;
        return p;
    }

    public IPacket C2S_ReinTalentLevelUp(int idx)
    {
        var p = Pooled<C2S_ReinTalentLevelUp>();
        p.TalentIdx = idx;
        return p;
    }

    public IPacket C2S_ReinTalentReset() => Pooled<C2S_ReinTalentReset>();

    public S2C_ZazenStart S2C_ZazenStart(Wire ios) => Read<S2C_ZazenStart>(ios);

    public S2C_ZazenFinish S2C_ZazenFinish(Wire ios) => Read<S2C_ZazenFinish>(ios);

    public S2C_RetreatStart S2C_RetreatStart(Wire ios) => Read<S2C_RetreatStart>(ios);

    /// <summary>
    /// The three flags of the result are already unpacked from the single number, so callers can
    /// test them directly.
    /// </summary>
    public S2C_RetreatFinish S2C_RetreatFinish(Wire ios) => Read<S2C_RetreatFinish>(ios);

    public S2C_CaveLevelUp S2C_CaveLevelUp(Wire ios) => Read<S2C_CaveLevelUp>(ios);

    public S2C_NimbusLevelUp S2C_NimbusLevelUp(Wire ios) => Read<S2C_NimbusLevelUp>(ios);

    public S2C_RulePosUnlock S2C_RulePosUnlock(Wire ios) => Read<S2C_RulePosUnlock>(ios);

    public S2C_RuleUnlockFinish S2C_RuleUnlockFinish(Wire ios) => Read<S2C_RuleUnlockFinish>(ios);

    public S2C_RuleChange S2C_RuleChange(Wire ios) => Read<S2C_RuleChange>(ios);

    public S2C_EvaluateSoul S2C_EvaluateSoul(Wire ios) => Read<S2C_EvaluateSoul>(ios);

    public S2C_DiscardSoulBody S2C_DiscardSoulBody(Wire ios) => Read<S2C_DiscardSoulBody>(ios);

    public S2C_SwitchSoulBodyPage S2C_SwitchSoulBodyPage(Wire ios) => Read<S2C_SwitchSoulBodyPage>(ios);

    public S2C_DevelopSoul S2C_DevelopSoul(Wire ios) => Read<S2C_DevelopSoul>(ios);

    public S2C_SnapshotPlayerSoul S2C_SnapshotPlayerSoul(Wire ios) => Read<S2C_SnapshotPlayerSoul>(ios);

    public S2C_SnapshotSoulBodyList S2C_SnapshotSoulBodyList(Wire ios) => Read<S2C_SnapshotSoulBodyList>(ios);

    /// <summary>
    /// Callers should test HasPVPInfo on the result before they use its battle player.
    /// </summary>
    public S2C_ChallengeGodhood S2C_ChallengeGodhood(Wire ios) => Read<S2C_ChallengeGodhood>(ios);

    public S2C_PullGodhoodInfo S2C_PullGodhoodInfo(Wire ios) => Read<S2C_PullGodhoodInfo>(ios);

    public S2C_SnapshotGodhoodInfo S2C_SnapshotGodhoodInfo(Wire ios) => Read<S2C_SnapshotGodhoodInfo>(ios);

    public S2C_SnapshotGodhoodSpells S2C_SnapshotGodhoodSpells(Wire ios) => Read<S2C_SnapshotGodhoodSpells>(ios);

    public S2C_SnapshotGodhoodNums S2C_SnapshotGodhoodNums(Wire ios) => Read<S2C_SnapshotGodhoodNums>(ios);

    public S2C_SnapshotGodhoodPlayers S2C_SnapshotGodhoodPlayers(Wire ios) => Read<S2C_SnapshotGodhoodPlayers>(ios);

    public S2C_PullReinInfo S2C_PullReinInfo(Wire ios) => Read<S2C_PullReinInfo>(ios);

    public S2C_PullReinRank S2C_PullReinRank(Wire ios) => Read<S2C_PullReinRank>(ios);

    public S2C_ReinStart S2C_ReinStart(Wire ios) => Read<S2C_ReinStart>(ios);

    public S2C_ReinGiveDiamond S2C_ReinGiveDiamond(Wire ios) => Read<S2C_ReinGiveDiamond>(ios);

    public S2C_ReinTalentLevelUp S2C_ReinTalentLevelUp(Wire ios) => Read<S2C_ReinTalentLevelUp>(ios);

    public S2C_ReinTalentReset S2C_ReinTalentReset(Wire ios) => Read<S2C_ReinTalentReset>(ios);

    public S2C_SnapshotRein S2C_SnapshotRein(Wire ios) => Read<S2C_SnapshotRein>(ios);

    /// <summary>
    /// A result whose ReinUid is not above zero has a rank but no sect or level from this message.
    /// </summary>
    public S2C_SnapshotReinPlayerInfo S2C_SnapshotReinPlayerInfo(Wire ios) => Read<S2C_SnapshotReinPlayerInfo>(ios);

    public S2C_SnapshotReinRank S2C_SnapshotReinRank(Wire ios) => Read<S2C_SnapshotReinRank>(ios);
}
