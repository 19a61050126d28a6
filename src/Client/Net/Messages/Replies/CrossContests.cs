/*
 * Describes the replies about the cross-server contests: solo battles, the two bosses and the
 * champion battles. Several snapshots send common values first, then a flag, then one of two
 * parts, so only the members of the chosen part are filled on reading. CrossPlayerItem appears
 * throughout, but each message picks the layout it needs, such as PosBody, RankBody or
 * AreaChampoinBody, and a member outside that layout is not set by it. Server scores reuse the
 * layout from S2C_SnapshotCrossStatis.
 */
namespace Client;

public sealed class S2C_EnterCrossSoloPVE() : Packet(NetCode_S.EnterCrossSoloPVE)
{
    public int WinLayer;
    public BattleAnimationPlayer Player;
    public override void Body(Wire w) => w.U8(ref WinLayer).Record(ref Player);
}

public sealed class S2C_SnapshotCrossSoloInfo() : Packet(NetCode_S.SnapshotCrossSoloInfo)
{
    public CrossSoloInfo.CrossSoloStage CurSoloStage;
    public int MySaveDataLevel, CrossSoloPoint, SoloChallengeNum, MyPoint;
    public long SelfRank, CrossSoloBattleStartTime, CrossSoloBattleEndTime, CrossSoloRewardStartTime, CrossSoloRewardEndTime;
    public bool IsRewardStage;
    /// <summary>While rewards are given.</summary>
    public List<CrossPlayerItem> ChampionPlayers = [];
    /// <summary>While battles are fought.</summary>
    public List<CrossPlayerItem> SoloPlayer = [];

    public override void Body(Wire w)
    {
        // The battle's end time travels before its start time, while the reward times go start
        // first. All four are 64-bit, so putting the first pair in the usual order would exchange
        // the two values without an error.
        w.U8(ref CurSoloStage).I16(ref MySaveDataLevel).I64(ref SelfRank).I64(ref CrossSoloBattleEndTime).I64(ref CrossSoloBattleStartTime)
            .I64(ref CrossSoloRewardStartTime).I64(ref CrossSoloRewardEndTime).Bool(ref IsRewardStage);
        // Exactly one branch passes, and the points differ in width: CrossSoloPoint is a full int,
        // MyPoint 16 bits. The members of the other branch stay as they were, so an empty
        // SoloPlayer in the reward stage says nothing about opponents.
        if (IsRewardStage) w.I32(ref CrossSoloPoint).Records(ref ChampionPlayers, (p, w) => p.AreaChampoinBody(w));
        else w.U8(ref SoloChallengeNum).I16(ref MyPoint).Records(ref SoloPlayer, (p, w) => p.PosBody(w));
    }
}

public sealed class S2C_SnapshotCrossSoloPos() : Packet(NetCode_S.SnapshotCrossSoloPos)
{
    public int Pos;
    public CrossPlayerItem PlayerItem;
    /// <summary>
    /// Replaces a single place, with the same PosBody layout as the whole list in
    /// S2C_SnapshotCrossSoloInfo, so an entry from either message has the same members filled.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Pos).Record(ref PlayerItem, (p, w) => p.PosBody(w));
}

public sealed class S2C_SnapshotCrossSoloPosList() : Packet(NetCode_S.SnapshotCrossSoloPosList)
{
    public int MyPoint;
    public long SelfRank;
    public List<CrossPlayerItem> SoloPlayer = [];
    /// <summary>
    /// The list has no places of its own here, unlike S2C_SnapshotCrossSoloPos, so the order of the
    /// entries is all that the message itself tells about position.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref MyPoint).I64(ref SelfRank).Records(ref SoloPlayer, (p, w) => p.PosBody(w));
}

public sealed class S2C_PullCrossSoloRank() : Packet(NetCode_S.PullCrossSoloRank);

public sealed class S2C_SnapshotCrossSoloRank() : Packet(NetCode_S.SnapshotCrossSoloRank)
{
    public List<CrossPlayerItem> PlayerItems = [];
    public override void Body(Wire w) => w.Records(ref PlayerItems, (p, w) => p.RankBody(w));
}

public sealed class S2C_PullCrossBossInfo() : Packet(NetCode_S.PullCrossBossInfo);

/// <summary>The boss that all attack: the best players while it lives, then the scores of the servers.</summary>
public sealed class S2C_SnapshotCrossAtkBossInfo() : Packet(NetCode_S.SnapshotCrossAtkBossInfo)
{
    public int AtkBossBattleNum, AtkBossDamage, DamageRank, CrossBossPoint;
    public long NextAtkBossFreshTime, AtkBossStartTime, AtkBossEndTime, CrossBossBattleEndTime;
    public bool IsBossExist;
    public List<CrossPlayerItem> AtkBossPlayerRank = [];
    public OrderedDictionary<int, int> ServerScoreDic = [];

    public override void Body(Wire w)
    {
        // The damage is a full int, but rank and points are signed 16-bit numbers with 32767 as
        // their limit.
        w.U8(ref AtkBossBattleNum).I32(ref AtkBossDamage).I16(ref DamageRank).I16(ref CrossBossPoint).I64(ref NextAtkBossFreshTime)
            .I64(ref AtkBossStartTime).I64(ref AtkBossEndTime).I64(ref CrossBossBattleEndTime).Bool(ref IsBossExist);
        // With the boss alive the ranking is sent and ServerScoreDic is left alone; otherwise the
        // reverse. Read IsBossExist before trusting either one to be current.
        if (IsBossExist) w.Records(ref AtkBossPlayerRank, (p, w) => p.RankBody(w));
        else w.Map(ref ServerScoreDic, S2C_SnapshotCrossStatis.Score);
    }
}

/// <summary>The boss that all hold out against, told in the same way.</summary>
public sealed class S2C_SnapshotCrossDefBossInfo() : Packet(NetCode_S.SnapshotCrossDefBossInfo)
{
    public int DefBossBattleNum, DefBossRound, DefendRank, CrossBossPoint;
    public long NextDefBossFreshTime, DefBossStartTime, DefBossEndTime, CrossBossBattleEndTime;
    public bool IsBossExist;
    public List<CrossPlayerItem> DefBossPlayerRank = [];
    public OrderedDictionary<int, int> ServerScoreDic = [];

    public override void Body(Wire w)
    {
        // Shaped like the attack boss, but the second value is a 16-bit round and not a 32-bit
        // damage, so the two chains are not interchangeable.
        w.U8(ref DefBossBattleNum).I16(ref DefBossRound).I16(ref DefendRank).I16(ref CrossBossPoint).I64(ref NextDefBossFreshTime)
            .I64(ref DefBossStartTime).I64(ref DefBossEndTime).I64(ref CrossBossBattleEndTime).Bool(ref IsBossExist);
        if (IsBossExist) w.Records(ref DefBossPlayerRank, (p, w) => p.RankBody(w));
        else w.Map(ref ServerScoreDic, S2C_SnapshotCrossStatis.Score);
    }
}

public sealed class S2C_PullCrossBossRank() : Packet(NetCode_S.PullCrossBossRank);

public sealed class S2C_SnapshotCrossBossRank() : Packet(NetCode_S.SnapshotCrossBossRank)
{
    public bool IsAtkBossRank;
    public List<CrossPlayerItem> playerItems = [];
    /// <summary>
    /// One message serves both bosses; the flag tells which ranking the list belongs to.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsAtkBossRank).Records(ref playerItems, (p, w) => p.RankBody(w));
}

public sealed class S2C_PullCrossChampionInfo() : Packet(NetCode_S.PullCrossChampionInfo);

public sealed class S2C_SnapshotCrossChampionInfo() : Packet(NetCode_S.SnapshotCrossChampionInfo)
{
    public int TodayBattleRound, BattleDay;
    public long NextBattleTime;
    /// <summary>Each server's player.</summary>
    public OrderedDictionary<int, CrossPlayerItem> PlayerDic = [];

    public override void Body(Wire w) => w.U8(ref TodayBattleRound).U8(ref BattleDay).I64(ref NextBattleTime)
        .Map(ref PlayerDic, (Wire w, ref int server, ref CrossPlayerItem p) =>
        {
            // Fields are passed by ref below, which needs an object to exist; an entry that
            // arrives without one gets it here. When writing, the existing player is kept.
            p ??= new();
            // Only these four members travel. Whatever else CrossPlayerItem holds is not set by
            // this message.
            w.I32(ref p.ServerIdx).U8(ref p.Num).U8(ref p.SectType).Str(ref p.PlayerName);
            // The key is not sent on its own but taken from the player, so this has to follow the
            // line above. A player with ServerIdx 12 is filed under 12.
            server = p.ServerIdx;
        });
}

public sealed class S2C_PullCrossChampionBattles() : Packet(NetCode_S.PullCrossChampionBattles);

public sealed class S2C_SnapshotCrossChampionBattles() : Packet(NetCode_S.SnapshotCrossChampionBattles)
{
    public OrderedDictionary<int, CrossChampionBattleItem> BattleHistoryList = [];
    public override void Body(Wire w) =>
        w.Map(ref BattleHistoryList, (Wire w, ref int key, ref CrossChampionBattleItem battle) => w.I16(ref key).Record(ref battle), Repeat.Spoils);
}
