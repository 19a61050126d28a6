/*
 * Carries the messages of the avatar race: the develop steps, the point race, the matches that
 * follow, and the history of champions and battles. MessageBridge fills C2S packets from its
 * arguments and passes a Wire to Read for the S2C ones. One Body describes both directions, so a
 * change to its calls alters what is read and what is written together. Several snapshots change
 * shape with a value sent early in the body, such as the stage or the match grade, and that value
 * has to be handled before the fields that depend on it.
 */
namespace Shared;

public enum AvatarRaceInfoType
{
    None,
}

public sealed class C2S_PullAvatarRaceInfo() : Packet(NetCode_C.PullAvatarRaceInfo);

public sealed class S2C_PullAvatarRaceInfo() : Packet(NetCode_S.PullAvatarRaceInfo)
{
    public AvatarRaceStage curStage;

    /// <summary>
    /// The enum goes as one byte, so the numeric values of AvatarRaceStage are part of the protocol
    /// and must stay within 0 to 255.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref curStage);
}

public sealed class C2S_StartAvatarDeveLop() : Packet(NetCode_C.StartAvatarDeveLop);

/// <summary>
/// Adds no fields, so the arrival of the packet is itself the answer.
/// </summary>
public sealed class S2C_StartAvatarDeveLop() : Packet(NetCode_S.StartAvatarDeveLop);

public sealed class C2S_AvatarDevelopChoose() : Packet(NetCode_C.AvatarDevelopChoose)
{
    public int FirstIndex;
    public int SecondIndex;

    /// <summary>
    /// Both indices go as single bytes: they must lie within 0 to 255, and a negative marker such
    /// as -1 cannot be told apart from 255.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref FirstIndex).U8(ref SecondIndex);
}

public sealed class S2C_AvatarDevelopChoose() : Packet(NetCode_S.AvatarDevelopChoose)
{
    public bool isReplace;

    public override void Body(Wire w) => w.Bool(ref isReplace);
}

public sealed class C2S_AvatarDeveLopEndChoose() : Packet(NetCode_C.AvatarDeveLopEndChoose)
{
    public bool IsReplace;

    public override void Body(Wire w) => w.Bool(ref IsReplace);
}

public sealed class S2C_AvatarDeveLopEndChoose() : Packet(NetCode_S.AvatarDeveLopEndChoose);

public sealed class C2S_ResetAvatarDevelop() : Packet(NetCode_C.ResetAvatarDevelop);

public sealed class S2C_ResetAvatarDevelop() : Packet(NetCode_S.ResetAvatarDevelop);

public sealed class C2S_GetAvatarRaceReward() : Packet(NetCode_C.GetAvatarRaceReward)
{
    public int Index;

    public override void Body(Wire w) => w.U8(ref Index);
}

public sealed class S2C_GetAvatarRaceReward() : Packet(NetCode_S.GetAvatarRaceReward)
{
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w) => w.Records(ref GoodsList);
}

// ---- sent unasked

/// <summary>The times of the running stage.</summary>
public sealed class S2C_SnapShotAvatarRaceInfo() : Packet(NetCode_S.SnapShotAvatarRaceInfo)
{
    public AvatarRaceStage curStage;
    public long developStartTime;
    public long developBattleEndTime;
    public long developEndTime;
    public long RacePointStartTime;
    public long RacePointBttleEndTime;
    public long RacePointEndTime;
    public long RaceMatchBattleEndTime;
    public long RaceMatchEndTime;

    public override void Body(Wire w)
    {
        // Must come first: when reading, the switch below has no stage to go by until this byte
        // has been taken.
        w.U8(ref curStage);
        // Only the times of the current stage travel. Develop brings two of them, the start and
        // the battle end, while RacePointEnd brings one. A stage without a case sends its byte
        // alone. Times of other stages are not cleared, so look at curStage before using one.
        switch (curStage)
        {
            case AvatarRaceStage.Develop:
                w.I64(ref developStartTime).I64(ref developBattleEndTime);
                break;
            case AvatarRaceStage.DevelopEnd:
                w.I64(ref developEndTime);
                break;
            case AvatarRaceStage.RacePoint:
                w.I64(ref RacePointStartTime).I64(ref RacePointBttleEndTime);
                break;
            case AvatarRaceStage.RacePointEnd:
                w.I64(ref RacePointEndTime);
                break;
            case AvatarRaceStage.RaceMatch:
                w.I64(ref RaceMatchBattleEndTime);
                break;
            case AvatarRaceStage.RaceMatchEnd:
                w.I64(ref RaceMatchEndTime);
                break;
        }
    }
}

public sealed class S2C_SnapShotAvatarData() : Packet(NetCode_S.SnapShotAvatarData)
{
    public AvatarData AvatarData;

    public override void Body(Wire w) => w.Record(ref AvatarData);
}

/// <summary>
/// The class and its NetCode_S member differ in the case of one letter, SnapShot against Snapshot,
/// as they do for some of the packets below. A case-sensitive search for one will miss the other.
/// </summary>
public sealed class S2C_SnapShotAvatarDevelopInfo() : Packet(NetCode_S.SnapshotAvatarDevelopInfo)
{
    public AvatarDevelopAccessor developAccessor;

    public override void Body(Wire w) => w.Record(ref developAccessor);
}

public sealed class S2C_SnapShotAvatarDeveLopStage() : Packet(NetCode_S.SnapshotAvatarDeveLopStage)
{
    public AvatarData AvatarData;
    public AvatarDevelopAccessor developAccessor;

    /// <summary>
    /// Equals the body of S2C_SnapShotAvatarData followed by that of S2C_SnapShotAvatarDevelopInfo,
    /// so a change to either record shows up in both places.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref AvatarData).Record(ref developAccessor);
}

/// <summary>What the last step brought, and what can be chosen next.</summary>
public sealed class S2C_SnapShotAvatarNextStep() : Packet(NetCode_S.SnapshotAvatarNextStep)
{
    public int curStep;
    public List<int> spellList = [];
    public List<int> petList = [];
    public List<int> firstRandomList = [];
    public List<int> secondRandomList = [];
    public OrderedDictionary<PromType, int> promDic = [];

    public override void Body(Wire w)
    {
        // These two numbers go on the wire as the tag of each gained entry, so they cannot be
        // renumbered on one side alone.
        const int Spell = 1;
        const int Pet = 2;
        // Spells and pets share one tagged list on the wire, so they are joined before it is
        // written. With spellList 5, 7 and petList 9 the entries are (1, 5), (1, 7), (2, 9).
        List<(int Kind, int Id)> gained = [.. spellList.Select(id => (Spell, id)), .. petList.Select(id => (Pet, id))];
        // The map goes between the gained entries and the two random lists, although promDic is
        // declared last. Each gained entry is a tag byte and a 32-bit id.
        w.U8(ref curStep)
            .List(ref gained, (Wire w, ref (int Kind, int Id) g) => w.U8(ref g.Kind).I32(ref g.Id))
            .Map(ref promDic, (Wire w, ref PromType type, ref int value) => w.U8(ref type).I32(ref value))
            .Ints(ref firstRandomList)
            .Ints(ref secondRandomList);
        // Splits the joined list again, which is how a reader gets its two lists. Entries may come
        // mixed: (2, 9), (1, 5), (1, 7) gives spells 5, 7 and pets 9, with the order kept inside
        // each kind. An entry with another tag lands in neither list. When writing, this rebuilds
        // both lists with the same ids.
        spellList = [.. gained.Where(g => g.Kind == Spell).Select(g => g.Id)];
        petList = [.. gained.Where(g => g.Kind == Pet).Select(g => g.Id)];
    }
}

public sealed class S2C_SnapShotAvatarResults() : Packet(NetCode_S.SnapshotAvatarResults)
{
    public List<int> firstRandomList = [];
    public List<int> secondRandomList = [];

    public override void Body(Wire w) => w.Ints(ref firstRandomList, 1, false).Ints(ref secondRandomList, 1, false);
}

public sealed class S2C_SnapshotAvatarRacePointInfo() : Packet(NetCode_S.SnapshotAvatarRacePointInfo)
{
    public int PointRank;
    public int ChallengeNum;
    public int Points;
    public long NextReFreshTime;
    public NetRankBotting.RankItem CurEnemy;

    /// <summary>
    /// RankItem has more than one wire layout, and the lambda picks the one for race players.
    /// PointRank takes 32 bits while Points takes 16, so Points has the smaller range although both
    /// are ints.
    /// </summary>
    public override void Body(Wire w) =>
        w.I32(ref PointRank)
            .U8(ref ChallengeNum)
            .I16(ref Points)
            .I64(ref NextReFreshTime)
            .Record(ref CurEnemy, (p, w) => p.AvatarRacePlayerBody(w));
}

public sealed class S2C_SnapshotAvatarRacePointStep() : Packet(NetCode_S.SnapshotAvatarRacePointStep)
{
    public int Points;
    public int PointRank;
    public NetRankBotting.RankItem CurEnemy;

    /// <summary>
    /// Points comes before PointRank here, the reverse of S2C_SnapshotAvatarRacePointInfo, and
    /// there is no ChallengeNum or refresh time. The two bodies are not interchangeable.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref Points).I32(ref PointRank).Record(ref CurEnemy, (p, w) => p.AvatarRacePlayerBody(w));
}

public sealed class S2C_SnapshotAvatarRaceMatch() : Packet(NetCode_S.SnapshotAvatarRaceMatch)
{
    /// <summary>The grade from which the last eight players come in place of the own enemy.</summary>
    const int Eight = 4;

    public int RaceMatchTodayBattleRound;
    public int RaceMatchGradeIndex;
    /// <summary>
    /// Sent through I8 and so signed, unlike the U8 values around it: a negative grade survives the
    /// trip.
    /// </summary>
    public int MyRaceGrade;

    /// <summary>0: out; 1: through, and waiting for the next draw; 2: meets the enemy that follows.</summary>
    public int MyRaceGroupState;
    public long RaceMatchNextBattleTime;
    public long MyRaceMatchBattleTime;
    public Sect.SectType EnemySect;
    public string MyRaceEnemyName = "";
    public List<BreakoutPlayer> EightPlayerList = [];

    public override void Body(Wire w)
    {
        w.U8(ref RaceMatchTodayBattleRound)
            .U8(ref RaceMatchGradeIndex)
            .I8(ref MyRaceGrade)
            .U8(ref MyRaceGroupState)
            .I64(ref RaceMatchNextBattleTime);
        // Below grade 4 no player list is sent. Clearing it first keeps a reader from seeing
        // players that the instance held from an earlier message.
        if (w.Reading)
            EightPlayerList = [];
        // RaceMatchGradeIndex has been handled above, so reader and writer take the same branch.
        // Grade 3 brings one enemy with sect, battle time and name; grade 4 brings the list
        // instead. In the second case the enemy fields are not reset, so they mean nothing from
        // that grade on.
        if (RaceMatchGradeIndex < Eight)
            w.U8(ref EnemySect).I64(ref MyRaceMatchBattleTime).Str(ref MyRaceEnemyName);
        else
            w.Records(ref EightPlayerList);
    }
}

public sealed class S2C_SnapshotAvatarRaceMatchEnd() : Packet(NetCode_S.SnapshotAvatarRaceMatchEnd)
{
    /// <summary>-1 for who has not come into the matches.</summary>
    public int RaceGrade;

    // one bit for each reward; the first reward has the highest
    public int CanGetRewardCode;
    /// <summary>
    /// Goes as one byte, like CanGetRewardCode, which leaves room for the flags of at most eight
    /// rewards.
    /// </summary>
    public int GotRewardCode;

    public bool IsSelfChampion;
    public Sect.SectType ChampionSect;
    public string ChampionName = "";

    /// <summary>
    /// RaceGrade needs the signed I8 because -1 is a valid value; through an unsigned byte it would
    /// come back as 255.
    /// </summary>
    public override void Body(Wire w) =>
        w.I8(ref RaceGrade)
            .U8(ref CanGetRewardCode)
            .U8(ref GotRewardCode)
            .Bool(ref IsSelfChampion)
            .U8(ref ChampionSect)
            .Str(ref ChampionName);
}

public sealed class S2C_SnapshotAvatarChampionHis() : Packet(NetCode_S.SnapshotAvatarChampionHis)
{
    public List<int> SpellList = [];
    public List<int> PetList = [];
    public List<NetRankBotting.RankItem> HistoryChampion = [];

    /// <summary>
    /// The champions use the general RankItem body with RankType.Max, not the race-player layout of
    /// the point race messages, so the same type is read differently here.
    /// </summary>
    public override void Body(Wire w) =>
        w.Ints(ref SpellList).Ints(ref PetList).Records(ref HistoryChampion, (p, w) => p.Body(w, RankType.Max));
}

public sealed class S2C_SnapshotAvatarBattleHis() : Packet(NetCode_S.SnapshotAvatarBattleHis)
{
    public OrderedDictionary<int, RaceBreakoutGroup.BreakoutHistory> HistoryDic = [];

    /// <summary>
    /// Unlike the map in S2C_SnapshotWorldBossInfo, the key is sent on its own, as one byte ahead
    /// of the battle. Keys must therefore fit within 0 to 255.
    /// </summary>
    public override void Body(Wire w) =>
        w.Map(
            ref HistoryDic,
            (Wire w, ref int key, ref RaceBreakoutGroup.BreakoutHistory battle) => w.U8(ref key).Record(ref battle),
            Repeat.Spoils
        );
}

public sealed partial class MessageBridge
{
    public IPacket C2S_PullAvatarRaceInfo(AvatarRaceInfoType type) => Pooled<C2S_PullAvatarRaceInfo>();

    public IPacket C2S_StartAvatarDeveLop() => Pooled<C2S_StartAvatarDeveLop>();

    public IPacket C2S_AvatarDevelopChoose(int firstIndex, int secondIndex)
    {
        // Both indices are assigned before the packet is returned, so nothing from an earlier use
        // of a pooled instance can go out with it.
        var p = Pooled<C2S_AvatarDevelopChoose>();
        p.FirstIndex = firstIndex;
        p.SecondIndex = secondIndex;
        return p;
    }

    public IPacket C2S_AvatarDeveLopEndChoose(bool isReplace)
    {
        var p = Pooled<C2S_AvatarDeveLopEndChoose>();
        p.IsReplace = isReplace;
        return p;
    }

    public IPacket C2S_ResetAvatarDevelop() => Pooled<C2S_ResetAvatarDevelop>();

    public IPacket C2S_GetAvatarRaceReward(int index)
    {
        var p = Pooled<C2S_GetAvatarRaceReward>();
        // The int is narrowed to one byte only when Body writes it; no range check is made here,
        // so the caller has to pass 0 to 255.
        p.Index = index;
        return p;
    }

    public S2C_PullAvatarRaceInfo S2C_PullAvatarRaceInfo(Wire ios) => Read<S2C_PullAvatarRaceInfo>(ios);

    public S2C_SnapShotAvatarRaceInfo S2C_SnapShotAvatarRaceInfo(Wire ios) => Read<S2C_SnapShotAvatarRaceInfo>(ios);

    public S2C_StartAvatarDeveLop S2C_StartAvatarDeveLop(Wire ios) => Read<S2C_StartAvatarDeveLop>(ios);

    public S2C_AvatarDevelopChoose S2C_AvatarDevelopChoose(Wire ios) => Read<S2C_AvatarDevelopChoose>(ios);

    public S2C_AvatarDeveLopEndChoose S2C_AvatarDeveLopEndChoose(Wire ios) => Read<S2C_AvatarDeveLopEndChoose>(ios);

    public S2C_ResetAvatarDevelop S2C_ResetAvatarDevelop(Wire ios) => Read<S2C_ResetAvatarDevelop>(ios);

    public S2C_SnapShotAvatarData S2C_SnapShotAvatarData(Wire ios) => Read<S2C_SnapShotAvatarData>(ios);

    public S2C_SnapShotAvatarDevelopInfo S2C_SnapShotAvatarDevelopInfo(Wire ios) => Read<S2C_SnapShotAvatarDevelopInfo>(ios);

    public S2C_SnapShotAvatarDeveLopStage S2C_SnapShotAvatarDeveLopStage(Wire ios) => Read<S2C_SnapShotAvatarDeveLopStage>(ios);

    public S2C_SnapShotAvatarNextStep S2C_SnapShotAvatarNextStep(Wire ios) => Read<S2C_SnapShotAvatarNextStep>(ios);

    public S2C_SnapShotAvatarResults S2C_SnapShotAvatarResults(Wire ios) => Read<S2C_SnapShotAvatarResults>(ios);

    public S2C_SnapshotAvatarRacePointInfo S2C_SnapshotAvatarRacePointInfo(Wire ios) => Read<S2C_SnapshotAvatarRacePointInfo>(ios);

    public S2C_SnapshotAvatarRacePointStep S2C_SnapshotAvatarRacePointStep(Wire ios) => Read<S2C_SnapshotAvatarRacePointStep>(ios);

    public S2C_SnapshotAvatarRaceMatch S2C_SnapshotAvatarRaceMatch(Wire ios) => Read<S2C_SnapshotAvatarRaceMatch>(ios);

    public S2C_SnapshotAvatarRaceMatchEnd S2C_SnapshotAvatarRaceMatchEnd(Wire ios) => Read<S2C_SnapshotAvatarRaceMatchEnd>(ios);

    public S2C_GetAvatarRaceReward S2C_GetAvatarRaceReward(Wire ios) => Read<S2C_GetAvatarRaceReward>(ios);

    public S2C_SnapshotAvatarChampionHis S2C_SnapshotAvatarChampionHis(Wire ios) => Read<S2C_SnapshotAvatarChampionHis>(ios);

    public S2C_SnapshotAvatarBattleHis S2C_SnapshotAvatarBattleHis(Wire ios) => Read<S2C_SnapshotAvatarBattleHis>(ios);
}
