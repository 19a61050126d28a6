/*
 * Defines the messages of the cross-server season that client and server exchange, and the calls
 * that make and read them. A C2S class is a request and an S2C class an answer or a notice; each
 * gives its net code to the Packet constructor and, where it has data, lists its fields in Body.
 * Body passes the fields by ref, so one chain of steps serves both writing and reading, and the
 * order of those steps is the wire format. MessageBridge takes a request from Pooled, fills it and
 * returns it as an IPacket, and passes an incoming Wire to Read with the type that is expected.
 */
namespace Shared;

public sealed class C2S_PullCrossInfo() : Packet(NetCode_C.PullCrossInfo)
{
    public bool IsInit;

    /// <summary>
    /// The field goes by ref so that the same call can send it or fill it in, depending on which
    /// way the Wire works.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsInit);
}

public sealed class S2C_PullCrossInfo() : Packet(NetCode_S.PullCrossInfo)
{
    public bool IsSetCrossAssem;

    public override void Body(Wire w) => w.Bool(ref IsSetCrossAssem);
}

public sealed class C2S_SaveCrossPlayer() : Packet(NetCode_C.SaveCrossPlayer)
{
    /// <summary>
    /// Filled from the crossPromIdx argument of the MessageBridge method; the two spellings differ,
    /// the value is the same.
    /// </summary>
    public int CrossPormIdx;
    public int[] Spells = [];

    /// <summary>
    /// Ints gets an explicit 2 here, while C2S_SetCrossSpell leaves that argument at its default
    /// for its own Spells. Both ends depend on this line, so a changed argument must reach them
    /// together or the list is misread.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref CrossPormIdx).Ints(ref Spells, 2);
}

public sealed class S2C_SaveCrossPlayer() : Packet(NetCode_S.SaveCrossPlayer);

public sealed class C2S_SetCrossProm() : Packet(NetCode_C.SetCrossProm)
{
    public int CrossPormIdx;

    public override void Body(Wire w) => w.I32(ref CrossPormIdx);
}

public sealed class S2C_SetCrossProm() : Packet(NetCode_S.SetCrossProm);

public sealed class C2S_SetCrossSpell() : Packet(NetCode_C.SetCrossSpell)
{
    public int[] Spells = [];

    public override void Body(Wire w) => w.Ints(ref Spells);
}

public sealed class S2C_SetCrossSpell() : Packet(NetCode_S.SetCrossSpell);

public sealed class C2S_SetCrossAssem() : Packet(NetCode_C.SetCrossAssem);

public sealed class S2C_SetCrossAssem() : Packet(NetCode_S.SetCrossAssem);

public sealed class C2S_PullCrossCityTeamers() : Packet(NetCode_C.PullCrossCityTeamers)
{
    public int CityIndex;

    /// <summary>
    /// An int in memory but I16 on the wire, so the index must lie within -32768 to 32767 to arrive
    /// unchanged.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref CityIndex);
}

public sealed class S2C_PullCrossCityTeamers() : Packet(NetCode_S.PullCrossCityTeamers);

public sealed class C2S_CrossCityJoinTeam() : Packet(NetCode_C.CrossCityJoinTeam)
{
    public bool IsJoin;
    public int CityIndex;
    public int TeamIndex;
    public int PosInTeam;

    /// <summary>
    /// Team and place go as U8 and must be from 0 to 255, while the city has the wider I16: city
    /// 300, team 2, place 4 fits, but team 300 would not.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsJoin).I16(ref CityIndex).U8(ref TeamIndex).U8(ref PosInTeam);
}

public sealed class S2C_CrossCityJoinTeam() : Packet(NetCode_S.CrossCityJoinTeam);

public sealed class C2S_PullCrossCityBattle() : Packet(NetCode_C.PullCrossCityBattle)
{
    public int CityIndex;

    public override void Body(Wire w) => w.I16(ref CityIndex);
}

public sealed class S2C_PullCrossCityBattle() : Packet(NetCode_S.PullCrossCityBattle);

public sealed class C2S_PullCrossStatis() : Packet(NetCode_C.PullCrossStatis);

public sealed class S2C_PullCrossStatis() : Packet(NetCode_S.PullCrossStatis);

public sealed class C2S_GetCrossStatisReward() : Packet(NetCode_C.GetCrossStatisReward);

public sealed class S2C_GetCrossStatisReward() : Packet(NetCode_S.GetCrossStatisReward)
{
    public int CrossGod;

    public override void Body(Wire w) => w.I32(ref CrossGod);
}

// ---- sent unasked

/// <summary>The season of the joined servers, with all cities and times.</summary>
public sealed class S2C_SnapshotCrossInfo() : Packet(NetCode_S.SnapshotCrossInfo)
{
    /// <summary>
    /// Sent as a U8, so the enum's values must stay within 0 to 255, and renumbering its members
    /// changes the message.
    /// </summary>
    public CrossAccessor.RaceStageStep RaceStage;
    public CrossMyJoinTeamInfo JoinTeamInfo;
    public CrossMyServerInfo MyServerInfo;
    public int CityBattleRoundOverNum;
    public int CityBattleVersion;
    /// <summary>
    /// Decides whether ServerList is part of the message; see the test in Body.
    /// </summary>
    public bool IsInit;

    /// <summary>Comes only when the season is told for the first time.</summary>
    public List<int> ServerList = [];
    public OrderedDictionary<int, CrossCityItem> CityMap = [];
    public long CompeteEndTime;
    public long EndTime;
    public long NextCrossCityBattleTime;
    public long CrossSoloBattleStartTime;
    public long CrossSoloBattleEndTime;
    public long NextBattleStartTime;
    public long NextBattleEndTime;
    public long AtkBossStartTime;
    public long AtkBossEndTime;
    public long NextAtkBossFreshTime;
    public long DefBossStartTime;
    public long DefBossEndTime;
    public long NextDefBossFreshTime;

    public override void Body(Wire w)
    {
        // This chain sets the format, not the order of the fields above. Many of the steps are
        // I64, so two that are swapped on one side would still read without a mismatch in length
        // and would only exchange their values.
        w.U8(ref RaceStage)
            .I64(ref CompeteEndTime)
            .I64(ref EndTime)
            .Record(ref JoinTeamInfo)
            .U8(ref CityBattleRoundOverNum)
            .I32(ref CityBattleVersion)
            .I64(ref NextCrossCityBattleTime)
            .Record(ref MyServerInfo)
            .Bool(ref IsInit);
        // The flag must travel before this test, because the reader learns from it whether a
        // server list follows. When it is false, Body neither sends nor touches ServerList, so a
        // receiver has to look at IsInit before it takes the list as news.
        if (IsInit)
            w.Ints(ref ServerList);
        // Stands outside the condition, so the cities and the remaining times follow in both
        // cases. The lambda handles one entry, first the key as I16 and then the item.
        w.Map(ref CityMap, (Wire w, ref int city, ref CrossCityItem item) => w.I16(ref city).Record(ref item))
            .I64(ref CrossSoloBattleStartTime)
            .I64(ref CrossSoloBattleEndTime)
            .I64(ref NextBattleStartTime)
            .I64(ref NextBattleEndTime)
            .I64(ref AtkBossStartTime)
            .I64(ref AtkBossEndTime)
            .I64(ref NextAtkBossFreshTime)
            .I64(ref DefBossStartTime)
            .I64(ref DefBossEndTime)
            .I64(ref NextDefBossFreshTime);
    }
}

public sealed class S2C_SnapshotCrossRoleInfo() : Packet(NetCode_S.SnapshotCrossRoleInfo)
{
    public CrossRoleInfo CrossRoleInfo;

    public override void Body(Wire w) => w.Record(ref CrossRoleInfo);
}

public sealed class S2C_SnapshotCrossSpell() : Packet(NetCode_S.SnapshotCrossSpell)
{
    public List<int> Spells = [];

    public override void Body(Wire w) => w.Ints(ref Spells);
}

public sealed class S2C_SnapshotCrossCityTeam() : Packet(NetCode_S.SnapshotCrossCityTeam)
{
    public CrossMyJoinTeamInfo JoinTeamInfo;
    public int CityIndex;

    /// <summary>The players of each team, by place.</summary>
    public OrderedDictionary<int, OrderedDictionary<int, CrossCityPlayer>> Players = [];

    /// <summary>
    /// The outer key is the team, the inner key the place, both U8. If team 1 has players at places
    /// 0 and 2, the outer entry is 1, followed by an inner map with the entries 0 and 2 and a
    /// player record after each. Repeat.Spoils is given at both levels, whereas CityMap in
    /// S2C_SnapshotCrossInfo keeps the default.
    /// </summary>
    public override void Body(Wire w) =>
        w.Record(ref JoinTeamInfo)
            .I16(ref CityIndex)
            .Map(
                ref Players,
                (Wire w, ref int team, ref OrderedDictionary<int, CrossCityPlayer> members) =>
                    w.U8(ref team)
                        .Map(
                            ref members,
                            (Wire w, ref int place, ref CrossCityPlayer player) => w.U8(ref place).Record(ref player),
                            Repeat.Spoils
                        ),
                Repeat.Spoils
            );
}

/// <summary>
/// The net code is called SnapshotCrossCityBattleList, with a List at the end that the class name
/// lacks, so a search for one name can miss the other.
/// </summary>
public sealed class S2C_SnapshotCrossCityBattle() : Packet(NetCode_S.SnapshotCrossCityBattleList)
{
    public int CityIndex;
    public List<CrossCityMatchItem> MatchItemList = [];

    public override void Body(Wire w) => w.I16(ref CityIndex).Records(ref MatchItemList);
}

public sealed class S2C_SnapshotCrossStatis() : Packet(NetCode_S.SnapshotCrossStatis)
{
    /// <summary>
    /// When false, the stage, both end times and the server list are left out of the message and
    /// keep the values they had.
    /// </summary>
    public bool HasCrossInfo;
    public bool IsGetCrossReward;
    public CrossAccessor.RaceStageStep RaceStage;
    public long CompeteEndTime;
    public long EndTime;
    public List<int> ServerList = [];
    public int PersonalReward;

    /// <summary>The scores of the servers, by activity.</summary>
    public OrderedDictionary<CrossActivityType, OrderedDictionary<int, int>> ServerScoreDic = [];

    public override void Body(Wire w)
    {
        w.Bool(ref HasCrossInfo);
        if (HasCrossInfo)
            w.U8(ref RaceStage).I64(ref CompeteEndTime).I64(ref EndTime).Ints(ref ServerList);
        // The reward and the scores do not depend on HasCrossInfo, so they are carried in either
        // case.
        w.Bool(ref IsGetCrossReward)
            .I32(ref PersonalReward)
            .Map(ref ServerScoreDic, (Wire w, ref CrossActivityType type, ref OrderedDictionary<int, int> scores) =>
                w.U8(ref type).Map(ref scores, Score)
            );
    }

    /// <summary>
    /// Handles one map entry, server and then score: server 12 with 3400 points goes as 12, 3400.
    /// The two boss snapshots pass this method to Map as well, so a change here alters three
    /// messages.
    /// </summary>
    internal static void Score(Wire w, ref int server, ref int score) => w.I32(ref server).I32(ref score);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_PullCrossInfo(bool isInit)
    {
        // Type arguments are looked up among types only, so this name means the packet class
        // although the method is called the same.
        var p = Pooled<C2S_PullCrossInfo>();
        p.IsInit = isInit;
        return p;
    }

    public IPacket C2S_SaveCrossPlayer(int crossPromIdx, int[] spells)
    {
        var p = Pooled<C2S_SaveCrossPlayer>();
        p.CrossPormIdx = crossPromIdx;
        // Only the reference is stored. A caller that changes the array before the packet is
        // written changes what is sent.
        p.Spells = spells;
        return p;
    }

    public IPacket C2S_SetCrossProm(int idx)
    {
        var p = Pooled<C2S_SetCrossProm>();
        p.CrossPormIdx = idx;
        return p;
    }

    public IPacket C2S_SetCrossSpell(int[] spells)
    {
        var p = Pooled<C2S_SetCrossSpell>();
        p.Spells = spells;
        return p;
    }

    public IPacket C2S_SetCrossAssem() => Pooled<C2S_SetCrossAssem>();

    public IPacket C2S_PullCrossCityTeamers(int cityIndex)
    {
        var p = Pooled<C2S_PullCrossCityTeamers>();
        p.CityIndex = cityIndex;
        return p;
    }

    /// <summary>
    /// The flag is last here but first in Body. The three int arguments cannot be told apart by the
    /// compiler, so callers must keep city, team and place in this order.
    /// </summary>
    public IPacket C2S_CrossCityJoinTeam(int cityIdx, int teamIndex, int posInTeam, bool isJoin)
    {
        var p = Pooled<C2S_CrossCityJoinTeam>();
        p.CityIndex = cityIdx;
        p.TeamIndex = teamIndex;
        p.PosInTeam = posInTeam;
        p.IsJoin = isJoin;
        return p;
    }

    public IPacket C2S_PullCrossCityBattle(int cityIndex)
    {
        var p = Pooled<C2S_PullCrossCityBattle>();
        p.CityIndex = cityIndex;
        return p;
    }

    public IPacket C2S_PullCrossStatis() => Pooled<C2S_PullCrossStatis>();

    public IPacket C2S_GetCrossStatisReward() => Pooled<C2S_GetCrossStatisReward>();

    /// <summary>
    /// The readers from here on differ only in the type they give to Read, and that type's Body
    /// decides what is taken from the Wire.
    /// </summary>
    public S2C_PullCrossInfo S2C_PullCrossInfo(Wire ios) => Read<S2C_PullCrossInfo>(ios);

    public S2C_SnapshotCrossInfo S2C_SnapshotCrossInfo(Wire ios) => Read<S2C_SnapshotCrossInfo>(ios);

    public S2C_SnapshotCrossRoleInfo S2C_SnapshotCrossRoleInfo(Wire ios) => Read<S2C_SnapshotCrossRoleInfo>(ios);

    public S2C_SaveCrossPlayer S2C_SaveCrossPlayer(Wire ios) => Read<S2C_SaveCrossPlayer>(ios);

    public S2C_SetCrossProm S2C_SetCrossProm(Wire ios) => Read<S2C_SetCrossProm>(ios);

    public S2C_SetCrossSpell S2C_SetCrossSpell(Wire ios) => Read<S2C_SetCrossSpell>(ios);

    public S2C_SnapshotCrossSpell S2C_SnapshotCrossSpell(Wire ios) => Read<S2C_SnapshotCrossSpell>(ios);

    public S2C_SetCrossAssem S2C_SetCrossAssem(Wire ios) => Read<S2C_SetCrossAssem>(ios);

    public S2C_PullCrossCityTeamers S2C_PullCrossCityTeamers(Wire ios) => Read<S2C_PullCrossCityTeamers>(ios);

    public S2C_CrossCityJoinTeam S2C_CrossCityJoinTeam(Wire ios) => Read<S2C_CrossCityJoinTeam>(ios);

    public S2C_SnapshotCrossCityTeam S2C_SnapshotCrossCityTeam(Wire ios) => Read<S2C_SnapshotCrossCityTeam>(ios);

    public S2C_PullCrossCityBattle S2C_PullCrossCityBattle(Wire ios) => Read<S2C_PullCrossCityBattle>(ios);

    public S2C_SnapshotCrossCityBattle S2C_SnapshotCrossCityBattle(Wire ios) => Read<S2C_SnapshotCrossCityBattle>(ios);

    public S2C_PullCrossStatis S2C_PullCrossStatis(Wire ios) => Read<S2C_PullCrossStatis>(ios);

    public S2C_GetCrossStatisReward S2C_GetCrossStatisReward(Wire ios) => Read<S2C_GetCrossStatisReward>(ios);

    public S2C_SnapshotCrossStatis S2C_SnapshotCrossStatis(Wire ios) => Read<S2C_SnapshotCrossStatis>(ios);
}
