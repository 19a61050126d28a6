namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_PullKingRaceInfo(KingRaceStage kingRaceStage) { var p = Pooled<C2S_PullKingRaceInfo>(); p.KingRaceStage = kingRaceStage; return p; }
    public IPacket C2S_KingRaceSetProperty(int[] spellArray) { var p = Pooled<C2S_KingRaceSetProperty>(); p.SpellArry = spellArray; return p; }
    public IPacket C2S_KingRaceEntryChallenge() => Pooled<C2S_KingRaceEntryChallenge>();
    public IPacket C2S_PullKingRaceGradeGroup(int groupIndex) { var p = Pooled<C2S_PullKingRaceGradeGroup>(); p.GroupIndex = groupIndex; return p; }
    public IPacket C2S_KingRaceGradeChallenge() => Pooled<C2S_KingRaceGradeChallenge>();
    public IPacket C2S_PullKingRaceDoubleGroup(int groupIndex) { var p = Pooled<C2S_PullKingRaceDoubleGroup>(); p.GroupIndex = groupIndex; return p; }

    public IPacket C2S_PullKingRaceDoubleGroupBattle(int groupIndex)
    {
        var p = Pooled<C2S_PullKingRaceDoubleGroupBattle>();
        p.GroupIndex = groupIndex;
        return p;
    }

    public IPacket C2S_PullKingRaceDoubleKnockoutRound(List<int> rounds) { var p = Pooled<C2S_PullKingRaceDoubleKnockoutRound>(); p.Rounds = rounds; return p; }
    public IPacket C2S_PullKingRaceDoubleKnockoutBattle(int round) { var p = Pooled<C2S_PullKingRaceDoubleKnockoutBattle>(); p.Round = round; return p; }

    public IPacket C2S_PullKingRaceDoubleChampion(int startIndex, int numOnePage, bool isInit)
    {
        var p = Pooled<C2S_PullKingRaceDoubleChampion>();
        (p.StartIndex, p.Count, p.IsInit) = (startIndex, numOnePage, isInit);
        return p;
    }

    public S2C_PullKingRaceInfo S2C_PullKingRaceInfo(Wire ios) => Read<S2C_PullKingRaceInfo>(ios);
    public S2C_SnapshotKingRace S2C_SnapshotKingRace(Wire ios) => Read<S2C_SnapshotKingRace>(ios);
    public S2C_SnapshotKingRaceSelf S2C_SnapshotKingRaceSelf(Wire ios) => Read<S2C_SnapshotKingRaceSelf>(ios);
    public S2C_KingRaceSetProperty S2C_KingRaceSetProperty(Wire ios) => Read<S2C_KingRaceSetProperty>(ios);
    public S2C_KingRaceEntryChallenge S2C_KingRaceEntryChallenge(Wire ios) => Read<S2C_KingRaceEntryChallenge>(ios);
    public S2C_SnapshotKingEntry S2C_SnapshotKingEntry(Wire ios) => Read<S2C_SnapshotKingEntry>(ios);
    public S2C_PullKingRaceGradeGroup S2C_PullKingRaceGradeGroup(Wire ios) => Read<S2C_PullKingRaceGradeGroup>(ios);
    public S2C_KingRaceGradeChallenge S2C_KingRaceGradeChallenge(Wire ios) => Read<S2C_KingRaceGradeChallenge>(ios);
    public S2C_SnapshotKingGradeSelf S2C_SnapshotKingGradeSelf(Wire ios) => Read<S2C_SnapshotKingGradeSelf>(ios);
    public S2C_SnapshotKingGradeGroup S2C_SnapshotKingGradeGroup(Wire ios) => Read<S2C_SnapshotKingGradeGroup>(ios);
    public S2C_PullKingRaceDoubleGroup S2C_PullKingRaceDoubleGroup(Wire ios) => Read<S2C_PullKingRaceDoubleGroup>(ios);
    public S2C_SnapshotKingDoubleGroup S2C_SnapshotKingDoubleGroup(Wire ios) => Read<S2C_SnapshotKingDoubleGroup>(ios);
    public S2C_PullKingRaceDoubleGroupBattle S2C_PullKingRaceDoubleGroupBattle(Wire ios) => Read<S2C_PullKingRaceDoubleGroupBattle>(ios);
    public S2C_SnapshotKingDoubleGroupBattle S2C_SnapshotKingDoubleGroupBattle(Wire ios) => Read<S2C_SnapshotKingDoubleGroupBattle>(ios);
    public S2C_SnapshotKingDoubleKnockoutPlayers S2C_SnapshotKingDoubleKnockoutPlayers(Wire ios) => Read<S2C_SnapshotKingDoubleKnockoutPlayers>(ios);
    public S2C_PullKingRaceDoubleKnockoutRound S2C_PullKingRaceDoubleKnockoutRound(Wire ios) => Read<S2C_PullKingRaceDoubleKnockoutRound>(ios);
    public S2C_SnapshotKingDoubleKnockoutRound S2C_SnapshotKingDoubleKnockoutRound(Wire ios) => Read<S2C_SnapshotKingDoubleKnockoutRound>(ios);
    public S2C_PullKingRaceDoubleKnockoutBattle S2C_PullKingRaceDoubleKnockoutBattle(Wire ios) => Read<S2C_PullKingRaceDoubleKnockoutBattle>(ios);
    public S2C_SnapshotKingDoubleKnockoutBattle S2C_SnapshotKingDoubleKnockoutBattle(Wire ios) => Read<S2C_SnapshotKingDoubleKnockoutBattle>(ios);
    public S2C_PullKingRaceDoubleChampion S2C_PullKingRaceDoubleChampion(Wire ios) => Read<S2C_PullKingRaceDoubleChampion>(ios);
    public S2C_SnapshotKingDoubleChampion S2C_SnapshotKingDoubleChampion(Wire ios) => Read<S2C_SnapshotKingDoubleChampion>(ios);
}
