/*
 * Defines the client's requests for cultivation: meditation, retreat, cave and nimbus levels, rule
 * pages, soul bodies, godhood and reincarnation. Long activities come as a start and a finish
 * request, where the start names what is used and the finish carries at most a diamond flag.
 * Pages, positions and enums travel as one byte, other numbers as four.
 */
namespace Client;

public sealed class C2S_ZazenStart() : Packet(NetCode_C.ZazenStart)
{
    public int DrugId;
    public override void Body(Wire w) => w.I32(ref DrugId);
}

public sealed class C2S_ZazenFinish() : Packet(NetCode_C.ZazenFinish);

public sealed class C2S_RetreatStart() : Packet(NetCode_C.RetreatStart)
{
    public int DrugIdx;
    public override void Body(Wire w) => w.I32(ref DrugIdx);
}

public sealed class C2S_RetreatFinish() : Packet(NetCode_C.RetreatFinish)
{
    public bool UseDiamond;
    /// <summary>
    /// Does not repeat the DrugIdx given at the start, so the receiver must remember the running
    /// retreat.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref UseDiamond);
}

public sealed class C2S_CaveLevelUp() : Packet(NetCode_C.CaveLevelUp)
{
    public bool IsUseDiamond;
    public override void Body(Wire w) => w.Bool(ref IsUseDiamond);
}

public sealed class C2S_NimbusLevelUp() : Packet(NetCode_C.NimbusLevelUp)
{
    public NimbusType type;
    /// <summary>
    /// NimbusType goes out as its numeric value, which has to fit one byte.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref type);
}

public sealed class C2S_ChallengeSelf() : Packet(NetCode_C.ChallengeSelf);

public sealed class C2S_RulePosUnlock() : Packet(NetCode_C.RulePosUnlock)
{
    public int Page;
    public override void Body(Wire w) => w.U8(ref Page);
}

public sealed class C2S_RuleUnlockFinish() : Packet(NetCode_C.RuleUnlockFinish)
{
    public bool UseDiamond;
    public override void Body(Wire w) => w.Bool(ref UseDiamond);
}

public sealed class C2S_RuleChange() : Packet(NetCode_C.RuleChange)
{
    public int Page;
    public List<int> rulePosList = [];
    /// <summary>
    /// The positions are asked for as one-byte unsigned items, so they may run from 0 to 255: a 200
    /// stays 200, where a signed byte would read back as -56.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Page).Ints(ref rulePosList, 1, signed: false);
}

public sealed class C2S_EvaluateSoul() : Packet(NetCode_C.EvaluateSoul);

public sealed class C2S_DiscardSoulBody() : Packet(NetCode_C.DiscardSoulBody)
{
    public bool RemoveAll;
    public int SoulBodyIdx;
    /// <summary>
    /// SoulBodyIdx is sent even when RemoveAll is set, which keeps the body the same in both cases.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref RemoveAll).I32(ref SoulBodyIdx);
}

public sealed class C2S_SwitchSoulBodyPage() : Packet(NetCode_C.SwitchSoulBodyPage)
{
    public int Page;
    public override void Body(Wire w) => w.U8(ref Page);
}

public sealed class C2S_DevelopSoul() : Packet(NetCode_C.DevelopSoul)
{
    public int RuneWaterIdx;
    public override void Body(Wire w) => w.I32(ref RuneWaterIdx);
}

public sealed class C2S_ChallengeGodhood() : Packet(NetCode_C.ChallengeGodhood)
{
    public int Pos, GodIdx;
    public override void Body(Wire w) => w.U8(ref Pos).I32(ref GodIdx);
}

public sealed class C2S_PullGodhoodInfo() : Packet(NetCode_C.PullGodhoodInfo)
{
    public int GodIdx;
    public override void Body(Wire w) => w.I32(ref GodIdx);
}

public sealed class C2S_PullReinInfo() : Packet(NetCode_C.PullReinInfo);
public sealed class C2S_PullReinRank() : Packet(NetCode_C.PullReinRank);

/// <summary>
/// Goes out under the code ReinCreatRole, so look for that name when tracing this request to its
/// handler.
/// </summary>
public sealed class C2S_ReinStart() : Packet(NetCode_C.ReinCreatRole)
{
    public Hero.Sex Sex;
    public override void Body(Wire w) => w.U8(ref Sex);
}

public sealed class C2S_ReinGiveDiamond() : Packet(NetCode_C.ReinGiveDiamond)
{
    public int Diamond;
    public override void Body(Wire w) => w.I32(ref Diamond);
}

public sealed class C2S_ReinTalentLevelUp() : Packet(NetCode_C.ReinTalentLevelUp)
{
    public int TalentIdx;
    public override void Body(Wire w) => w.I32(ref TalentIdx);
}

public sealed class C2S_ReinTalentReset() : Packet(NetCode_C.ReinTalentReset);
