/*
 * Supplies the requests and readers for the cross feature: saving a player's setup, joining city
 * teams, and pulling battles and statistics. Setup can be sent whole or piece by piece, and the
 * city requests are tied together by CityIndex. Nothing is cached, so a caller that needs the city
 * or team later must hold on to it.
 */
namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_PullCrossInfo(bool isInit) { var p = Pooled<C2S_PullCrossInfo>(); p.IsInit = isInit; return p; }

    /// <summary>
    /// Carries in one packet the same two fields that C2S_SetCrossProm and C2S_SetCrossSpell send
    /// separately. crossPromIdx is stored in CrossPormIdx, and that spelling must be used in code
    /// that touches the packet.
    /// </summary>
    public IPacket C2S_SaveCrossPlayer(int crossPromIdx, int[] spells)
    {
        var p = Pooled<C2S_SaveCrossPlayer>();
        (p.CrossPormIdx, p.Spells) = (crossPromIdx, spells);
        return p;
    }

    public IPacket C2S_SetCrossProm(int idx) { var p = Pooled<C2S_SetCrossProm>(); p.CrossPormIdx = idx; return p; }
    /// <summary>
    /// Assigns the array as given, without a copy or a length check, so the order of spells is the
    /// caller's order.
    /// </summary>
    public IPacket C2S_SetCrossSpell(int[] spells) { var p = Pooled<C2S_SetCrossSpell>(); p.Spells = spells; return p; }
    public IPacket C2S_SetCrossAssem() => Pooled<C2S_SetCrossAssem>();
    public IPacket C2S_PullCrossCityTeamers(int cityIndex) { var p = Pooled<C2S_PullCrossCityTeamers>(); p.CityIndex = cityIndex; return p; }

    /// <summary>
    /// Joining and its opposite share this request, and the place is filled in both cases: (3, 1,
    /// 2, false) still sends CityIndex 3, TeamIndex 1 and PosInTeam 2 along with IsJoin false. The
    /// first three arguments are ints, so a wrong order compiles.
    /// </summary>
    public IPacket C2S_CrossCityJoinTeam(int cityIdx, int teamIndex, int posInTeam, bool isJoin)
    {
        var p = Pooled<C2S_CrossCityJoinTeam>();
        (p.CityIndex, p.TeamIndex, p.PosInTeam, p.IsJoin) = (cityIdx, teamIndex, posInTeam, isJoin);
        return p;
    }

    /// <summary>
    /// Uses the same CityIndex field name as the team requests, but asks for the battle and needs
    /// no team or position.
    /// </summary>
    public IPacket C2S_PullCrossCityBattle(int cityIndex) { var p = Pooled<C2S_PullCrossCityBattle>(); p.CityIndex = cityIndex; return p; }
    public IPacket C2S_PullCrossStatis() => Pooled<C2S_PullCrossStatis>();
    public IPacket C2S_GetCrossStatisReward() => Pooled<C2S_GetCrossStatisReward>();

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
