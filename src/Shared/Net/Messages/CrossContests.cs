/*
 * Defines the messages of the cross-server contests: solo fights, the two bosses and the champion
 * battles. As with the other messages, Body lists the fields by ref in wire order for both writing
 * and reading, and MessageBridge fills requests from Pooled and reads answers through Read.
 * Several snapshots carry a flag that chooses between two endings, so the flag must be handled
 * before the part it governs. Player lists share the type CrossPlayerItem but choose one of its
 * layouts, such as RankBody or PosBody, for the message at hand.
 */
namespace Shared;

public sealed class C2S_EnterCrossSoloPVE() : Packet(NetCode_C.EnterCrossSoloPVE)
{
    public bool UseDiamond;
    public int Pos;

    /// <summary>
    /// The flag comes first on the wire, while the bridge method takes the position first.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref UseDiamond).U8(ref Pos);
}

public sealed class S2C_EnterCrossSoloPVE() : Packet(NetCode_S.EnterCrossSoloPVE)
{
    /// <summary>One bit for each bout that the player has won, the first lowest.</summary>
    public int WinLayer;
    public BattleAnimationPlayer Player;

    public override void Body(Wire w) => w.U8(ref WinLayer).Record(ref Player);
}

public sealed class C2S_PullCrossSoloRank() : Packet(NetCode_C.PullCrossSoloRank)
{
    public int AreaIndex;

    public override void Body(Wire w) => w.U8(ref AreaIndex);
}

public sealed class S2C_PullCrossSoloRank() : Packet(NetCode_S.PullCrossSoloRank);

public sealed class C2S_PullCrossBossInfo() : Packet(NetCode_C.PullCrossBossInfo)
{
    public bool IsAtkBoss;

    /// <summary>
    /// One request serves both bosses: true asks for the boss that is attacked, false for the one
    /// that is held out against.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsAtkBoss);
}

public sealed class S2C_PullCrossBossInfo() : Packet(NetCode_S.PullCrossBossInfo);

public sealed class C2S_PullCrossBossRank() : Packet(NetCode_C.PullCrossBossRank)
{
    public bool IsAtkBossRank;

    public override void Body(Wire w) => w.Bool(ref IsAtkBossRank);
}

public sealed class S2C_PullCrossBossRank() : Packet(NetCode_S.PullCrossBossRank);

public sealed class C2S_PullCrossChampionInfo() : Packet(NetCode_C.PullCrossChampionInfo);

public sealed class S2C_PullCrossChampionInfo() : Packet(NetCode_S.PullCrossChampionInfo);

public sealed class C2S_PullCrossChampionBattles() : Packet(NetCode_C.PullCrossChampionBattles)
{
    public int Round;

    public override void Body(Wire w) => w.U8(ref Round);
}

public sealed class S2C_PullCrossChampionBattles() : Packet(NetCode_S.PullCrossChampionBattles);

public sealed class C2S_EnterCrossBossPVE() : Packet(NetCode_C.EnterCrossBossPVE)
{
    public bool IsAtkBoss;

    public override void Body(Wire w) => w.Bool(ref IsAtkBoss);
}

// ---- sent unasked

public sealed class S2C_SnapshotCrossSoloInfo() : Packet(NetCode_S.SnapshotCrossSoloInfo)
{
    /// <summary>
    /// An enum sent as a U8, so its numeric values belong to the format.
    /// </summary>
    public CrossSoloInfo.CrossSoloStage CurSoloStage;
    public int MySaveDataLevel;
    public int CrossSoloPoint;
    public int SoloChallengeNum;
    public int MyPoint;
    /// <summary>
    /// A long sent as I64, unlike the I16 ranks in the boss snapshots, so the widths cannot be
    /// copied from one message to another.
    /// </summary>
    public long SelfRank;
    public long CrossSoloBattleStartTime;
    public long CrossSoloBattleEndTime;
    public long CrossSoloRewardStartTime;
    public long CrossSoloRewardEndTime;
    /// <summary>
    /// Chooses the ending of the message: CrossSoloPoint with ChampionPlayers when true,
    /// SoloChallengeNum, MyPoint and SoloPlayer when false.
    /// </summary>
    public bool IsRewardStage;

    /// <summary>While rewards are given.</summary>
    public List<CrossPlayerItem> ChampionPlayers = [];

    /// <summary>While battles are fought.</summary>
    public List<CrossPlayerItem> SoloPlayer = [];

    public override void Body(Wire w)
    {
        // The end of the battle is sent before its start, whereas the reward times go start first.
        // All four are I64, so putting the battle times in the expected order on one side would go
        // unnoticed and exchange the two.
        w.U8(ref CurSoloStage)
            .I16(ref MySaveDataLevel)
            .I64(ref SelfRank)
            .I64(ref CrossSoloBattleEndTime)
            .I64(ref CrossSoloBattleStartTime)
            .I64(ref CrossSoloRewardStartTime)
            .I64(ref CrossSoloRewardEndTime)
            .Bool(ref IsRewardStage);
        // The two endings differ in fields and in player layout, AreaChampoinBody against PosBody,
        // so a reader with the wrong flag would lose its place. Fields of the other branch are
        // left as they were, which means a receiver must test IsRewardStage before using them.
        if (IsRewardStage)
            w.I32(ref CrossSoloPoint).Records(ref ChampionPlayers, (p, w) => p.AreaChampoinBody(w));
        else
            w.U8(ref SoloChallengeNum).I16(ref MyPoint).Records(ref SoloPlayer, (p, w) => p.PosBody(w));
    }
}

public sealed class S2C_SnapshotCrossSoloPos() : Packet(NetCode_S.SnapshotCrossSoloPos)
{
    public int Pos;
    public CrossPlayerItem PlayerItem;

    /// <summary>
    /// Uses PosBody, the same player layout as the full list in S2C_SnapshotCrossSoloInfo, so a
    /// change to PosBody reaches both.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Pos).Record(ref PlayerItem, (p, w) => p.PosBody(w));
}

public sealed class S2C_SnapshotCrossSoloPosList() : Packet(NetCode_S.SnapshotCrossSoloPosList)
{
    public int MyPoint;
    public long SelfRank;
    public List<CrossPlayerItem> SoloPlayer = [];

    /// <summary>
    /// MyPoint and the players go as in the battle branch of S2C_SnapshotCrossSoloInfo, here
    /// without the stage, the times or a flag.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref MyPoint).I64(ref SelfRank).Records(ref SoloPlayer, (p, w) => p.PosBody(w));
}

public sealed class S2C_SnapshotCrossSoloRank() : Packet(NetCode_S.SnapshotCrossSoloRank)
{
    public List<CrossPlayerItem> PlayerItems = [];

    public override void Body(Wire w) => w.Records(ref PlayerItems, (p, w) => p.RankBody(w));
}

/// <summary>The boss that all attack: the best players while it lives, then the scores of the servers.</summary>
public sealed class S2C_SnapshotCrossAtkBossInfo() : Packet(NetCode_S.SnapshotCrossAtkBossInfo)
{
    public int AtkBossBattleNum;
    public int AtkBossDamage;
    public int DamageRank;
    public int CrossBossPoint;
    public long NextAtkBossFreshTime;
    public long AtkBossStartTime;
    public long AtkBossEndTime;
    public long CrossBossBattleEndTime;
    /// <summary>
    /// True brings the player ranking, false the server scores; the two are not sent together.
    /// </summary>
    public bool IsBossExist;
    public List<CrossPlayerItem> AtkBossPlayerRank = [];
    public OrderedDictionary<int, int> ServerScoreDic = [];

    public override void Body(Wire w)
    {
        // DamageRank and CrossBossPoint are I16 and have to stay at or below 32767, while the
        // damage has a full I32.
        w.U8(ref AtkBossBattleNum)
            .I32(ref AtkBossDamage)
            .I16(ref DamageRank)
            .I16(ref CrossBossPoint)
            .I64(ref NextAtkBossFreshTime)
            .I64(ref AtkBossStartTime)
            .I64(ref AtkBossEndTime)
            .I64(ref CrossBossBattleEndTime)
            .Bool(ref IsBossExist);
        // The flag was handled just above, so a reader already has it here. The scores use the
        // entry steps of S2C_SnapshotCrossStatis, server and then score, both I32.
        if (IsBossExist)
            w.Records(ref AtkBossPlayerRank, (p, w) => p.RankBody(w));
        else
            w.Map(ref ServerScoreDic, S2C_SnapshotCrossStatis.Score);
    }
}

/// <summary>The boss that all hold out against, told in the same way.</summary>
public sealed class S2C_SnapshotCrossDefBossInfo() : Packet(NetCode_S.SnapshotCrossDefBossInfo)
{
    public int DefBossBattleNum;
    public int DefBossRound;
    public int DefendRank;
    public int CrossBossPoint;
    public long NextDefBossFreshTime;
    public long DefBossStartTime;
    public long DefBossEndTime;
    public long CrossBossBattleEndTime;
    public bool IsBossExist;
    public List<CrossPlayerItem> DefBossPlayerRank = [];
    public OrderedDictionary<int, int> ServerScoreDic = [];

    public override void Body(Wire w)
    {
        // Much like the message for the other boss, but the second value is a round sent as I16
        // where that one has damage as I32. The two chains are therefore not interchangeable.
        w.U8(ref DefBossBattleNum)
            .I16(ref DefBossRound)
            .I16(ref DefendRank)
            .I16(ref CrossBossPoint)
            .I64(ref NextDefBossFreshTime)
            .I64(ref DefBossStartTime)
            .I64(ref DefBossEndTime)
            .I64(ref CrossBossBattleEndTime)
            .Bool(ref IsBossExist);
        // The collection that is not chosen keeps its former content, so an empty or old ranking
        // says nothing while IsBossExist is false.
        if (IsBossExist)
            w.Records(ref DefBossPlayerRank, (p, w) => p.RankBody(w));
        else
            w.Map(ref ServerScoreDic, S2C_SnapshotCrossStatis.Score);
    }
}

public sealed class S2C_SnapshotCrossBossRank() : Packet(NetCode_S.SnapshotCrossBossRank)
{
    public bool IsAtkBossRank;
    public List<CrossPlayerItem> playerItems = [];

    /// <summary>
    /// The flag tells the receiver which boss the ranking belongs to, since the list looks the same
    /// for both.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsAtkBossRank).Records(ref playerItems, (p, w) => p.RankBody(w));
}

public sealed class S2C_SnapshotCrossChampionInfo() : Packet(NetCode_S.SnapshotCrossChampionInfo)
{
    public int TodayBattleRound;
    public int BattleDay;
    public long NextBattleTime;

    /// <summary>Each server's player.</summary>
    public OrderedDictionary<int, CrossPlayerItem> PlayerDic = [];

    public override void Body(Wire w) =>
        w.U8(ref TodayBattleRound)
            .U8(ref BattleDay)
            .I64(ref NextBattleTime)
            .Map(ref PlayerDic, (Wire w, ref int server, ref CrossPlayerItem p) =>
            {
                // An entry that is being read may have no player yet, and the next line takes
                // fields of p by ref, which would fail on null.
                p ??= new();
                // Only these four fields of the player are carried; a receiver cannot count on the
                // others.
                w.I32(ref p.ServerIdx).U8(ref p.Num).U8(ref p.SectType).Str(ref p.PlayerName);
                // The key is not sent by itself but taken from the player. One whose ServerIdx is
                // 7 comes out under key 7, even if the sender had filed it under another number.
                server = p.ServerIdx;
            });
}

public sealed class S2C_SnapshotCrossChampionBattles() : Packet(NetCode_S.SnapshotCrossChampionBattles)
{
    /// <summary>
    /// A dictionary in spite of its name; the keys travel as I16 ahead of the battles.
    /// </summary>
    public OrderedDictionary<int, CrossChampionBattleItem> BattleHistoryList = [];

    public override void Body(Wire w) =>
        w.Map(
            ref BattleHistoryList,
            (Wire w, ref int key, ref CrossChampionBattleItem battle) => w.I16(ref key).Record(ref battle),
            Repeat.Spoils
        );
}

public sealed partial class MessageBridge
{
    public IPacket C2S_EnterCrossSoloPVE(int areaPos, bool useDiamond)
    {
        var p = Pooled<C2S_EnterCrossSoloPVE>();
        // The argument areaPos ends up in Pos, which goes as a U8 and so must be from 0 to 255.
        p.Pos = areaPos;
        p.UseDiamond = useDiamond;
        return p;
    }

    public IPacket C2S_PullCrossSoloRank(int areaIndex)
    {
        var p = Pooled<C2S_PullCrossSoloRank>();
        p.AreaIndex = areaIndex;
        return p;
    }

    public IPacket C2S_PullCrossBossInfo(bool isAtkBoss)
    {
        var p = Pooled<C2S_PullCrossBossInfo>();
        p.IsAtkBoss = isAtkBoss;
        return p;
    }

    public IPacket C2S_PullCrossBossRank(bool isAtkBossRank)
    {
        var p = Pooled<C2S_PullCrossBossRank>();
        p.IsAtkBossRank = isAtkBossRank;
        return p;
    }

    public IPacket C2S_PullCrossChampionInfo() => Pooled<C2S_PullCrossChampionInfo>();

    public IPacket C2S_PullCrossChampionBattles(int battleRound)
    {
        var p = Pooled<C2S_PullCrossChampionBattles>();
        // Sent as a U8, so a negative round or one above 255 cannot be asked for.
        p.Round = battleRound;
        return p;
    }

    public IPacket C2S_EnterCrossBossPVE(bool isAtkBoss)
    {
        var p = Pooled<C2S_EnterCrossBossPVE>();
        p.IsAtkBoss = isAtkBoss;
        return p;
    }

    /// <summary>
    /// Read runs the Body of S2C_EnterCrossSoloPVE, so the caller gets the win bits and the battle
    /// player in one object.
    /// </summary>
    public S2C_EnterCrossSoloPVE S2C_EnterCrossSoloPVE(Wire ios) => Read<S2C_EnterCrossSoloPVE>(ios);

    public S2C_SnapshotCrossSoloInfo S2C_SnapshotCrossSoloInfo(Wire ios) => Read<S2C_SnapshotCrossSoloInfo>(ios);

    public S2C_SnapshotCrossSoloPos S2C_SnapshotCrossSoloPos(Wire ios) => Read<S2C_SnapshotCrossSoloPos>(ios);

    public S2C_SnapshotCrossSoloPosList S2C_SnapshotCrossSoloPosList(Wire ios) => Read<S2C_SnapshotCrossSoloPosList>(ios);

    public S2C_PullCrossSoloRank S2C_PullCrossSoloRank(Wire ios) => Read<S2C_PullCrossSoloRank>(ios);

    public S2C_SnapshotCrossSoloRank S2C_SnapshotCrossSoloRank(Wire ios) => Read<S2C_SnapshotCrossSoloRank>(ios);

    public S2C_PullCrossBossInfo S2C_PullCrossBossInfo(Wire ios) => Read<S2C_PullCrossBossInfo>(ios);

    /// <summary>
    /// The caller must test IsBossExist on the result to know which of its two collections was
    /// filled.
    /// </summary>
    public S2C_SnapshotCrossAtkBossInfo S2C_SnapshotCrossAtkBossInfo(Wire ios) => Read<S2C_SnapshotCrossAtkBossInfo>(ios);

    public S2C_SnapshotCrossDefBossInfo S2C_SnapshotCrossDefBossInfo(Wire ios) => Read<S2C_SnapshotCrossDefBossInfo>(ios);

    public S2C_PullCrossBossRank S2C_PullCrossBossRank(Wire ios) => Read<S2C_PullCrossBossRank>(ios);

    public S2C_SnapshotCrossBossRank S2C_SnapshotCrossBossRank(Wire ios) => Read<S2C_SnapshotCrossBossRank>(ios);

    public S2C_PullCrossChampionInfo S2C_PullCrossChampionInfo(Wire ios) => Read<S2C_PullCrossChampionInfo>(ios);

    public S2C_SnapshotCrossChampionInfo S2C_SnapshotCrossChampionInfo(Wire ios) => Read<S2C_SnapshotCrossChampionInfo>(ios);

    public S2C_PullCrossChampionBattles S2C_PullCrossChampionBattles(Wire ios) => Read<S2C_PullCrossChampionBattles>(ios);

    public S2C_SnapshotCrossChampionBattles S2C_SnapshotCrossChampionBattles(Wire ios) => Read<S2C_SnapshotCrossChampionBattles>(ios);
}
