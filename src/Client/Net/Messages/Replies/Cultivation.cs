/*
 * Describes the replies about cultivation: meditation and retreat, rules, souls, godhood and
 * rebirth. Each Body runs for both directions, which is why the retreat result first packs its
 * flags into a number and then unpacks it again. Where a part is optional, a flag or an id in
 * front decides whether it passes, and skipped members keep their values. Some replies hold only
 * their code, others a single value, and the snapshots carry maps whose entry layout is given
 * beside them or shared through Number.
 */
namespace Client;

public sealed class S2C_ZazenStart() : Packet(NetCode_S.ZazenStart)
{
    public long StartTime;
    public override void Body(Wire w) => w.I64(ref StartTime);
}

public sealed class S2C_ZazenFinish() : Packet(NetCode_S.ZazenFinish)
{
    public long StartTime;
    public override void Body(Wire w) => w.I64(ref StartTime);
}

public sealed class S2C_RetreatStart() : Packet(NetCode_S.RetreatStart)
{
    public long StartTime;
    public override void Body(Wire w) => w.I64(ref StartTime);
}

/// <summary>How far a retreat came: the breakthrough, then the lesser and the greater tribulation.</summary>
public sealed class S2C_RetreatFinish() : Packet(NetCode_S.RetreatFinish)
{
    public bool PctSuccess, MinSufferSuccess, MaxSufferSuccess;

    public override void Body(Wire w)
    {
        // Three flags become one number, and the highest one set decides: with only
        // MaxSufferSuccess set, the result is 3. This matters for writing; when reading, the
        // number is replaced by the next call.
        var passed = MaxSufferSuccess ? 3 : MinSufferSuccess ? 2 : PctSuccess ? 1 : 0;
        // Each stage includes those before it, so the flags are thresholds on the number: 2 gives
        // true, true, false, and 0 gives three times false. This also runs after writing, so a
        // packet with only MaxSufferSuccess set has all three set afterwards.
        w.U8(ref passed);
        (PctSuccess, MinSufferSuccess, MaxSufferSuccess) = (passed > 0, passed > 1, passed > 2);
    }
}

public sealed class S2C_CaveLevelUp() : Packet(NetCode_S.CaveLevelUp)
{
    public int Level;
    /// <summary>
    /// A signed 16-bit number, so levels above 32767 do not fit.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref Level);
}

public sealed class S2C_NimbusLevelUp() : Packet(NetCode_S.NimbusLevelUp)
{
    public NimbusType type;
    public override void Body(Wire w) => w.U8(ref type);
}

public sealed class S2C_ChallengeSelf() : Packet(NetCode_S.ChallengeSelf)
{
    public int Status;
    public GoodsDrop[] GoodsList = [];
    /// <summary>
    /// The goods follow for every status; the status does not decide whether the list is sent.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Status).Records(ref GoodsList);
}

public sealed class S2C_SnapshotChallengeSelf() : Packet(NetCode_S.SnapshotChallengeSelf)
{
    public int ChallengeSelfIndex, ChallengeSelfEnemyIndex, ChallengeSelfFailNum;
    public override void Body(Wire w) => w.U8(ref ChallengeSelfIndex).U8(ref ChallengeSelfEnemyIndex).U8(ref ChallengeSelfFailNum);
}

public sealed class S2C_RulePosUnlock() : Packet(NetCode_S.RulePosUnlock);

public sealed class S2C_RuleUnlockFinish() : Packet(NetCode_S.RuleUnlockFinish)
{
    public int Page, RulePosition;
    public bool IsSuccess;
    public override void Body(Wire w) => w.U8(ref Page).U8(ref RulePosition).Bool(ref IsSuccess);
}

public sealed class S2C_RuleChange() : Packet(NetCode_S.RuleChange);
public sealed class S2C_EvaluateSoul() : Packet(NetCode_S.EvaluateSoul);
public sealed class S2C_DiscardSoulBody() : Packet(NetCode_S.DiscardSoulBody);
public sealed class S2C_SwitchSoulBodyPage() : Packet(NetCode_S.SwitchSoulBodyPage);

public sealed class S2C_DevelopSoul() : Packet(NetCode_S.DevelopSoul)
{
    public int[] GetSoulBodys = [];
    public override void Body(Wire w) => w.Ints(ref GetSoulBodys);
}

public sealed class S2C_SnapshotPlayerSoul() : Packet(NetCode_S.SnapshotPlayerSoul)
{
    public OrderedDictionary<Soul.SoulType, int> SoulDic = [];
    /// <summary>
    /// The type takes one byte and the value 16 signed bits, so a value must stay within -32768 to
    /// 32767.
    /// </summary>
    public override void Body(Wire w) => w.Map(ref SoulDic, (Wire w, ref Soul.SoulType type, ref int value) => w.U8(ref type).I16(ref value), Repeat.Spoils);
}

public sealed class S2C_SnapshotSoulBodyList() : Packet(NetCode_S.SnapshotSoulBodyList)
{
    /// <summary>The soul bodies of each page.</summary>
    public OrderedDictionary<int, List<int>> SoulBodys = [];
    /// <summary>
    /// Each page number is followed by its own list, so a page without bodies can still be present
    /// with an empty list.
    /// </summary>
    public override void Body(Wire w) => w.Map(ref SoulBodys, (Wire w, ref int page, ref List<int> bodies) => w.U8(ref page).Ints(ref bodies), Repeat.Spoils);
}

/// <summary>Without an enemy who fought back there is nothing after the flag.</summary>
public sealed class S2C_ChallengeGodhood() : Packet(NetCode_S.ChallengeGodhood)
{
    public bool HasPVPInfo;
    public int WinLayer;
    public BattleAnimationPlayer Player;

    public override void Body(Wire w)
    {
        w.Bool(ref HasPVPInfo);
        // Without the flag, WinLayer and Player keep their values, and Player may then be unset.
        // Check HasPVPInfo before using them.
        if (HasPVPInfo) w.U8(ref WinLayer).Record(ref Player);
    }
}

public sealed class S2C_PullGodhoodInfo() : Packet(NetCode_S.PullGodhoodInfo);

public sealed class S2C_SnapshotGodhoodInfo() : Packet(NetCode_S.SnapshotGodhoodInfo)
{
    public int ChallengeNum;
    public int[] SpellArry = [];
    public OrderedDictionary<int, int> NumDic = [];
    /// <summary>
    /// The number of challenges is a signed byte and can be negative. The map has the same entries
    /// as S2C_SnapshotGodhoodNums, so both messages can be handled alike.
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
    /// The position is a full int, but the count is one byte and ends at 255. Two messages use this
    /// layout, so widening the count changes both.
    /// </summary>
    internal static void Number(Wire w, ref int god, ref int number) => w.I32(ref god).U8(ref number);
}

public sealed class S2C_SnapshotGodhoodPlayers() : Packet(NetCode_S.SnapshotGodhoodPlayers)
{
    public int GodIdx;
    public List<GodhoodPlayer> players = [];
    public override void Body(Wire w) => w.I32(ref GodIdx).Records(ref players);
}

public sealed class S2C_PullReinInfo() : Packet(NetCode_S.PullReinInfo);
public sealed class S2C_PullReinRank() : Packet(NetCode_S.PullReinRank);

/// <summary>
/// The code is ReinCreatRole, not a match for the class name, so a search for one does not find the
/// other.
/// </summary>
public sealed class S2C_ReinStart() : Packet(NetCode_S.ReinCreatRole)
{
    public int ReinUid;
    public override void Body(Wire w) => w.I32(ref ReinUid);
}

public sealed class S2C_ReinGiveDiamond() : Packet(NetCode_S.ReinGiveDiamond);
public sealed class S2C_ReinTalentLevelUp() : Packet(NetCode_S.ReinTalentLevelUp);
public sealed class S2C_ReinTalentReset() : Packet(NetCode_S.ReinTalentReset);

public sealed class S2C_SnapshotRein() : Packet(NetCode_S.SnapshotRein)
{
    public int ReinPoint, ReinDiamond, ReinConsume;
    public OrderedDictionary<int, int> ReinTalentDic = [];
    public OrderedDictionary<Sect.SectType, ReinProgressItem> ReinProgressDic = [];

    public override void Body(Wire w) => w.I32(ref ReinPoint).I32(ref ReinDiamond).I32(ref ReinConsume)
        .Map(ref ReinTalentDic, (Wire w, ref int talent, ref int level) => w.I32(ref talent).U8(ref level))
        .Map(ref ReinProgressDic, (Wire w, ref Sect.SectType sect, ref ReinProgressItem item) =>
        {
            // The sect is sent as the key, and the record follows it.
            w.U8(ref sect).Record(ref item);
            // Copies the key into the item, so that it knows its sect even when used outside the
            // map. It must come after the record, which supplies the item when reading.
            item.SectType = sect;
        });
}

public sealed class S2C_SnapshotReinPlayerInfo() : Packet(NetCode_S.SnapshotReinPlayerInfo)
{
    public int SelfRank, ReinUid, ReinLevel;
    public Sect.SectType SectType;

    public override void Body(Wire w)
    {
        w.I32(ref SelfRank).I32(ref ReinUid);
        // The id itself serves as the flag: with 0 or less, the message ends after it, and
        // SectType and ReinLevel keep their old values. With an id of 5 both follow.
        if (ReinUid > 0) w.U8(ref SectType).I16(ref ReinLevel);
    }
}

public sealed class S2C_SnapshotReinRank() : Packet(NetCode_S.SnapshotReinRank)
{
    public List<ReinRankItem> ReinRankItems = [];
    public override void Body(Wire w) => w.Records(ref ReinRankItems);
}
