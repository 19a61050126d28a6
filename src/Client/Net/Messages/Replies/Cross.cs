/*
 * Describes the replies about the joined servers: the season, the player's own cross-server setup,
 * city teams and matches, and the scores. Each Body is run for reading as well as writing, so a
 * flag passes before the optional part that depends on it. Team and score tables are maps within
 * maps, with the inner entries nested in the outer entry's layout. The Score layout is shared with
 * the boss replies, which send server scores in the same form.
 */
namespace Client;

public sealed class S2C_PullCrossInfo() : Packet(NetCode_S.PullCrossInfo)
{
    public bool IsSetCrossAssem;
    public override void Body(Wire w) => w.Bool(ref IsSetCrossAssem);
}

/// <summary>The season of the joined servers, with all cities and times.</summary>
public sealed class S2C_SnapshotCrossInfo() : Packet(NetCode_S.SnapshotCrossInfo)
{
    public CrossAccessor.RaceStageStep RaceStage;
    public CrossMyJoinTeamInfo JoinTeamInfo;
    public CrossMyServerInfo MyServerInfo;
    public int CityBattleRoundOverNum, CityBattleVersion;
    public bool IsInit;
    /// <summary>Comes only when the season is told for the first time.</summary>
    public List<int> ServerList = [];
    public OrderedDictionary<int, CrossCityItem> CityMap = [];
    public long CompeteEndTime, EndTime, NextCrossCityBattleTime, CrossSoloBattleStartTime, CrossSoloBattleEndTime, NextBattleStartTime, NextBattleEndTime;
    public long AtkBossStartTime, AtkBossEndTime, NextAtkBossFreshTime, DefBossStartTime, DefBossEndTime, NextDefBossFreshTime;

    public override void Body(Wire w)
    {
        // The times do not travel as one block: three pass here, and the others follow the city
        // map. Many neighbours are of the same type, so a swapped pair would still read without
        // any sign of trouble but land in the wrong members.
        w.U8(ref RaceStage).I64(ref CompeteEndTime).I64(ref EndTime).Record(ref JoinTeamInfo).U8(ref CityBattleRoundOverNum).I32(ref CityBattleVersion)
            .I64(ref NextCrossCityBattleTime).Record(ref MyServerInfo).Bool(ref IsInit);
        // When IsInit is false nothing is sent in place of the list, not even a count, and
        // ServerList keeps its content. In a new packet that is an empty list, which then means
        // "not told" and not "no servers".
        if (IsInit) w.Ints(ref ServerList);
        // The city key is a signed 16-bit number, so its highest value is 32767.
        w.Map(ref CityMap, (Wire w, ref int city, ref CrossCityItem item) => w.I16(ref city).Record(ref item))
            .I64(ref CrossSoloBattleStartTime).I64(ref CrossSoloBattleEndTime).I64(ref NextBattleStartTime).I64(ref NextBattleEndTime)
            .I64(ref AtkBossStartTime).I64(ref AtkBossEndTime).I64(ref NextAtkBossFreshTime)
            .I64(ref DefBossStartTime).I64(ref DefBossEndTime).I64(ref NextDefBossFreshTime);
    }
}

public sealed class S2C_SnapshotCrossRoleInfo() : Packet(NetCode_S.SnapshotCrossRoleInfo)
{
    public CrossRoleInfo CrossRoleInfo;
    public override void Body(Wire w) => w.Record(ref CrossRoleInfo);
}

public sealed class S2C_SaveCrossPlayer() : Packet(NetCode_S.SaveCrossPlayer);
public sealed class S2C_SetCrossProm() : Packet(NetCode_S.SetCrossProm);
public sealed class S2C_SetCrossSpell() : Packet(NetCode_S.SetCrossSpell);

public sealed class S2C_SnapshotCrossSpell() : Packet(NetCode_S.SnapshotCrossSpell)
{
    public List<int> Spells = [];
    public override void Body(Wire w) => w.Ints(ref Spells);
}

public sealed class S2C_SetCrossAssem() : Packet(NetCode_S.SetCrossAssem);
public sealed class S2C_PullCrossCityTeamers() : Packet(NetCode_S.PullCrossCityTeamers);
public sealed class S2C_CrossCityJoinTeam() : Packet(NetCode_S.CrossCityJoinTeam);

public sealed class S2C_SnapshotCrossCityTeam() : Packet(NetCode_S.SnapshotCrossCityTeam)
{
    public CrossMyJoinTeamInfo JoinTeamInfo;
    public int CityIndex;
    /// <summary>The players of each team, by place.</summary>
    public OrderedDictionary<int, OrderedDictionary<int, CrossCityPlayer>> Players = [];

    /// <summary>
    /// For each team its number comes first, then a whole inner map of places and players. Player 3
    /// of team 2 thus ends up at Players[2][3]. Both numbers are single bytes.
    /// </summary>
    public override void Body(Wire w) => w.Record(ref JoinTeamInfo).I16(ref CityIndex)
        .Map(ref Players, (Wire w, ref int team, ref OrderedDictionary<int, CrossCityPlayer> members) => w.U8(ref team)
            .Map(ref members, (Wire w, ref int place, ref CrossCityPlayer player) => w.U8(ref place).Record(ref player), Repeat.Spoils), Repeat.Spoils);
}

public sealed class S2C_PullCrossCityBattle() : Packet(NetCode_S.PullCrossCityBattle);

/// <summary>
/// The code is SnapshotCrossCityBattleList, which differs from the class name; search for both when
/// tracing this message.
/// </summary>
public sealed class S2C_SnapshotCrossCityBattle() : Packet(NetCode_S.SnapshotCrossCityBattleList)
{
    public int CityIndex;
    public List<CrossCityMatchItem> MatchItemList = [];
    public override void Body(Wire w) => w.I16(ref CityIndex).Records(ref MatchItemList);
}

public sealed class S2C_PullCrossStatis() : Packet(NetCode_S.PullCrossStatis);

public sealed class S2C_GetCrossStatisReward() : Packet(NetCode_S.GetCrossStatisReward)
{
    public int CrossGod;
    public override void Body(Wire w) => w.I32(ref CrossGod);
}

public sealed class S2C_SnapshotCrossStatis() : Packet(NetCode_S.SnapshotCrossStatis)
{
    public bool HasCrossInfo, IsGetCrossReward;
    public CrossAccessor.RaceStageStep RaceStage;
    public long CompeteEndTime, EndTime;
    public List<int> ServerList = [];
    public int PersonalReward;
    /// <summary>The scores of the servers, by activity.</summary>
    public OrderedDictionary<CrossActivityType, OrderedDictionary<int, int>> ServerScoreDic = [];

    public override void Body(Wire w)
    {
        w.Bool(ref HasCrossInfo);
        // Skipped as a whole when there is no season to tell; the four members then keep their
        // values, so look at HasCrossInfo first.
        if (HasCrossInfo) w.U8(ref RaceStage).I64(ref CompeteEndTime).I64(ref EndTime).Ints(ref ServerList);
        // These come with or without the season part, so they must stay outside the condition.
        w.Bool(ref IsGetCrossReward).I32(ref PersonalReward)
            .Map(ref ServerScoreDic, (Wire w, ref CrossActivityType type, ref OrderedDictionary<int, int> scores) => w.U8(ref type).Map(ref scores, Score));
    }

    /// <summary>
    /// Server and score are both full ints. S2C_SnapshotCrossAtkBossInfo and
    /// S2C_SnapshotCrossDefBossInfo use this too, so a change of width here alters three messages.
    /// </summary>
    internal static void Score(Wire w, ref int server, ref int score) => w.I32(ref server).I32(ref score);
}
