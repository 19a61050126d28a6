/*
 * Builds the requests for growing a character, covering zazen, retreat, cave, nimbus, rules, soul,
 * godhood and rein, and reads the messages for them. Several activities come as a start or unlock
 * request followed by a finish request, and the finish does not repeat what the first one named.
 * No progress is tracked here, so the order of calls is the caller's duty. All the work is done by
 * Pooled, plain assignments and Read.
 */
namespace Client;

public sealed partial class MessageBridge
{
    /// <summary>
    /// Stores a DrugId, whereas C2S_RetreatStart stores a DrugIdx. Both are int, so passing one
    /// where the other is meant compiles without warning.
    /// </summary>
    public IPacket C2S_ZazenStart(int drugId) { var p = Pooled<C2S_ZazenStart>(); p.DrugId = drugId; return p; }
    public IPacket C2S_ZazenFinish() => Pooled<C2S_ZazenFinish>();
    public IPacket C2S_RetreatStart(int drugIdx) { var p = Pooled<C2S_RetreatStart>(); p.DrugIdx = drugIdx; return p; }
    /// <summary>
    /// Unlike C2S_ZazenFinish, which has no arguments, ending a retreat carries a diamond choice.
    /// </summary>
    public IPacket C2S_RetreatFinish(bool useDiamond) { var p = Pooled<C2S_RetreatFinish>(); p.UseDiamond = useDiamond; return p; }
    /// <summary>
    /// This packet names its flag IsUseDiamond, not UseDiamond as the retreat and rule packets do.
    /// </summary>
    public IPacket C2S_CaveLevelUp(bool useDiamond) { var p = Pooled<C2S_CaveLevelUp>(); p.IsUseDiamond = useDiamond; return p; }
    /// <summary>
    /// The enum-like choice goes into a member spelled type, with a small first letter.
    /// </summary>
    public IPacket C2S_NimbusLevelUp(NimbusType type) { var p = Pooled<C2S_NimbusLevelUp>(); p.type = type; return p; }
    public IPacket C2S_ChallengeSelf() => Pooled<C2S_ChallengeSelf>();
    public IPacket C2S_RulePosUnlock(int page) { var p = Pooled<C2S_RulePosUnlock>(); p.Page = page; return p; }
    /// <summary>
    /// Holds the diamond choice but no page, so the page given to C2S_RulePosUnlock is not repeated
    /// in the packet.
    /// </summary>
    public IPacket C2S_RuleUnlockFinish(bool useDiamond) { var p = Pooled<C2S_RuleUnlockFinish>(); p.UseDiamond = useDiamond; return p; }
    /// <summary>
    /// No copy of the list is made here, so treat it as handed over: changing it before the packet
    /// has been sent may change what is sent. Null and duplicate positions are not filtered out.
    /// </summary>
    public IPacket C2S_RuleChange(int page, List<int> rulePosList) { var p = Pooled<C2S_RuleChange>(); p.Page = page; p.rulePosList = rulePosList; return p; }
    public IPacket C2S_EvaluateSoul() => Pooled<C2S_EvaluateSoul>();

    /// <summary>
    /// RemoveAll does not replace the index: (4, true) sends SoulBodyIdx 4 together with RemoveAll
    /// true, so callers must pass some index even when they want everything removed.
    /// </summary>
    public IPacket C2S_DiscardSoulBody(int soulBodyIdx, bool removeAll)
    {
        var p = Pooled<C2S_DiscardSoulBody>();
        (p.SoulBodyIdx, p.RemoveAll) = (soulBodyIdx, removeAll);
        return p;
    }

    /// <summary>
    /// Page here belongs to soul bodies; the rule requests also have a Page field, but in separate
    /// packet types.
    /// </summary>
    public IPacket C2S_SwitchSoulBodyPage(int page) { var p = Pooled<C2S_SwitchSoulBodyPage>(); p.Page = page; return p; }
    public IPacket C2S_DevelopSoul(int runeWaterIdx) { var p = Pooled<C2S_DevelopSoul>(); p.RuneWaterIdx = runeWaterIdx; return p; }
    /// <summary>
    /// The god comes first and the position second, both int: (2, 6) sets GodIdx 2 and Pos 6.
    /// C2S_PullGodhoodInfo takes the god alone.
    /// </summary>
    public IPacket C2S_ChallengeGodhood(int godIdx, int pos) { var p = Pooled<C2S_ChallengeGodhood>(); p.GodIdx = godIdx; p.Pos = pos; return p; }
    public IPacket C2S_PullGodhoodInfo(int godIdx) { var p = Pooled<C2S_PullGodhoodInfo>(); p.GodIdx = godIdx; return p; }
    public IPacket C2S_PullReinInfo() => Pooled<C2S_PullReinInfo>();
    public IPacket C2S_PullReinRank() => Pooled<C2S_PullReinRank>();
    /// <summary>
    /// Sex is nested inside Hero, so it has to be written as Hero.Sex here.
    /// </summary>
    public IPacket C2S_ReinStart(Hero.Sex sex) { var p = Pooled<C2S_ReinStart>(); p.Sex = sex; return p; }
    /// <summary>
    /// Takes an amount, not a yes or no like the useDiamond flags above. Zero and negative numbers
    /// are copied as they are, so limits have to be applied before the call.
    /// </summary>
    public IPacket C2S_ReinGiveDiamond(int diamond) { var p = Pooled<C2S_ReinGiveDiamond>(); p.Diamond = diamond; return p; }
    /// <summary>
    /// Addresses one talent by index and sends no level or step count; C2S_ReinTalentReset, by
    /// contrast, names no talent at all.
    /// </summary>
    public IPacket C2S_ReinTalentLevelUp(int idx) { var p = Pooled<C2S_ReinTalentLevelUp>(); p.TalentIdx = idx; return p; }
    public IPacket C2S_ReinTalentReset() => Pooled<C2S_ReinTalentReset>();

    public S2C_ZazenStart S2C_ZazenStart(Wire ios) => Read<S2C_ZazenStart>(ios);
    public S2C_ZazenFinish S2C_ZazenFinish(Wire ios) => Read<S2C_ZazenFinish>(ios);
    public S2C_RetreatStart S2C_RetreatStart(Wire ios) => Read<S2C_RetreatStart>(ios);
    public S2C_RetreatFinish S2C_RetreatFinish(Wire ios) => Read<S2C_RetreatFinish>(ios);
    public S2C_CaveLevelUp S2C_CaveLevelUp(Wire ios) => Read<S2C_CaveLevelUp>(ios);
    public S2C_NimbusLevelUp S2C_NimbusLevelUp(Wire ios) => Read<S2C_NimbusLevelUp>(ios);
    public S2C_ChallengeSelf S2C_ChallengeSelf(Wire ios) => Read<S2C_ChallengeSelf>(ios);
    public S2C_SnapshotChallengeSelf S2C_SnapshotChallengeSelf(Wire ios) => Read<S2C_SnapshotChallengeSelf>(ios);
    public S2C_RulePosUnlock S2C_RulePosUnlock(Wire ios) => Read<S2C_RulePosUnlock>(ios);
    public S2C_RuleUnlockFinish S2C_RuleUnlockFinish(Wire ios) => Read<S2C_RuleUnlockFinish>(ios);
    public S2C_RuleChange S2C_RuleChange(Wire ios) => Read<S2C_RuleChange>(ios);
    public S2C_EvaluateSoul S2C_EvaluateSoul(Wire ios) => Read<S2C_EvaluateSoul>(ios);
    public S2C_DiscardSoulBody S2C_DiscardSoulBody(Wire ios) => Read<S2C_DiscardSoulBody>(ios);
    public S2C_SwitchSoulBodyPage S2C_SwitchSoulBodyPage(Wire ios) => Read<S2C_SwitchSoulBodyPage>(ios);
    public S2C_DevelopSoul S2C_DevelopSoul(Wire ios) => Read<S2C_DevelopSoul>(ios);
    public S2C_SnapshotPlayerSoul S2C_SnapshotPlayerSoul(Wire ios) => Read<S2C_SnapshotPlayerSoul>(ios);
    public S2C_SnapshotSoulBodyList S2C_SnapshotSoulBodyList(Wire ios) => Read<S2C_SnapshotSoulBodyList>(ios);
    public S2C_ChallengeGodhood S2C_ChallengeGodhood(Wire ios) => Read<S2C_ChallengeGodhood>(ios);
    public S2C_PullGodhoodInfo S2C_PullGodhoodInfo(Wire ios) => Read<S2C_PullGodhoodInfo>(ios);
    /// <summary>
    /// Godhood data is spread over four snapshot types, for info, spells, numbers and players, each
    /// with its own reader. Choose the reader by the message received, not by the request that was
    /// sent.
    /// </summary>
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
    public S2C_SnapshotReinPlayerInfo S2C_SnapshotReinPlayerInfo(Wire ios) => Read<S2C_SnapshotReinPlayerInfo>(ios);
    public S2C_SnapshotReinRank S2C_SnapshotReinRank(Wire ios) => Read<S2C_SnapshotReinRank>(ios);
}
