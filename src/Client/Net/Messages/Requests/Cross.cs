/*
 * Defines the client's requests for cross-server play: saving a player's setup, choosing spells,
 * joining city teams and pulling battles or statistics. Body fixes the order and width of the
 * fields, and requests without one consist of their code.
 */
namespace Client;

public sealed class C2S_PullCrossInfo() : Packet(NetCode_C.PullCrossInfo)
{
    public bool IsInit;
    public override void Body(Wire w) => w.Bool(ref IsInit);
}

public sealed class C2S_SaveCrossPlayer() : Packet(NetCode_C.SaveCrossPlayer)
{
    public int CrossPormIdx;
    public int[] Spells = [];
    /// <summary>
    /// Passes 2 to Ints, whereas C2S_SetCrossSpell relies on the default, so the two spell arrays
    /// should not be assumed to share an encoding.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref CrossPormIdx).Ints(ref Spells, 2);
}

public sealed class C2S_SetCrossProm() : Packet(NetCode_C.SetCrossProm)
{
    public int CrossPormIdx;
    public override void Body(Wire w) => w.I32(ref CrossPormIdx);
}

public sealed class C2S_SetCrossSpell() : Packet(NetCode_C.SetCrossSpell)
{
    public int[] Spells = [];
    public override void Body(Wire w) => w.Ints(ref Spells);
}

public sealed class C2S_SetCrossAssem() : Packet(NetCode_C.SetCrossAssem);

public sealed class C2S_PullCrossCityTeamers() : Packet(NetCode_C.PullCrossCityTeamers)
{
    public int CityIndex;
    public override void Body(Wire w) => w.I16(ref CityIndex);
}

public sealed class C2S_CrossCityJoinTeam() : Packet(NetCode_C.CrossCityJoinTeam)
{
    public bool IsJoin;
    public int CityIndex, TeamIndex, PosInTeam;
    /// <summary>
    /// CityIndex takes two bytes, as in the other city requests; the team and the place in it take
    /// one each.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsJoin).I16(ref CityIndex).U8(ref TeamIndex).U8(ref PosInTeam);
}

public sealed class C2S_PullCrossCityBattle() : Packet(NetCode_C.PullCrossCityBattle)
{
    public int CityIndex;
    public override void Body(Wire w) => w.I16(ref CityIndex);
}

public sealed class C2S_PullCrossStatis() : Packet(NetCode_C.PullCrossStatis);
public sealed class C2S_GetCrossStatisReward() : Packet(NetCode_C.GetCrossStatisReward);
