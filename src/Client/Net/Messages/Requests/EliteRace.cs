/*
 * Defines the client's requests for the elite race: pulling its stages and histories, entering
 * fights, guessing winners and collecting rewards. C2S_PullRaceInfo covers many views with one
 * code by sending a RaceInfoType, while the narrower pulls have codes of their own. Indexes, keys,
 * rounds and days take one byte, and player numbers take four.
 */
namespace Client;

/// <summary>What a pull of the elite race asks for.</summary>
public enum RaceInfoType
{
    /// <summary>
    /// The values are implicit and are sent as one byte, so EightRace is 9 and ChampionHistory is
    /// 12. A name inserted earlier would renumber all that follow it.
    /// </summary>
    None, RaceSectPos, RaceSectPointRank, RaceSectEndRank, RaceBreakout, RaceBreakoutEndWinner, RaceSectSinglePos, BreakoutSingleGroup, BreakoutHistory,
    EightRace, EightRaceEndWinner, EightRaceHistory, ChampionHistory,
}

public sealed class C2S_FreshPVPPlyer() : Packet(NetCode_C.FreshPVPPlyer);
public sealed class C2S_GetPVPActivityReaward() : Packet(NetCode_C.GetPVPActivityReaward);

public sealed class C2S_PullRaceInfo() : Packet(NetCode_C.PullRaceInfo)
{
    public RaceInfoType Type;
    public bool NeedSelfInfo;
    public override void Body(Wire w) => w.U8(ref Type).Bool(ref NeedSelfInfo);
}

public sealed class C2S_RaceEnterPVE() : Packet(NetCode_C.RaceEnterPVE)
{
    public int Pos;
    public bool UseDiamond;
    /// <summary>
    /// Position first, then the flag; C2S_EnterCrossSoloPVE sends the same two kinds of field the
    /// other way round.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Pos).Bool(ref UseDiamond);
}

public sealed class C2S_RaceSectDailyReward() : Packet(NetCode_C.RaceSectDailyReward);

public sealed class C2S_PullBreakoutHistory() : Packet(NetCode_C.PullBreakoutHistory)
{
    public int Group, Round;
    public override void Body(Wire w) => w.U8(ref Group).U8(ref Round);
}

public sealed class C2S_PullBreakoutSingleGroup() : Packet(NetCode_C.PullBreakoutSingleGroup)
{
    public List<int> Group = [];
    /// <summary>
    /// Asks Ints for one-byte unsigned items, so a group number above 255 does not fit.
    /// </summary>
    public override void Body(Wire w) => w.Ints(ref Group, 1, signed: false);
}

public sealed class C2S_GuessBreakoutWinner() : Packet(NetCode_C.GuessBreakoutWinner)
{
    public int GroupIndex, PlayerUid;
    public override void Body(Wire w) => w.U8(ref GroupIndex).I32(ref PlayerUid);
}

public sealed class C2S_GetBreakoutGuessReward() : Packet(NetCode_C.GetBreakoutGuessReward)
{
    public int GroupIndex;
    public override void Body(Wire w) => w.U8(ref GroupIndex);
}

public sealed class C2S_GetBreakoutReward() : Packet(NetCode_C.GetBreakoutReward);

public sealed class C2S_PullEightHistory() : Packet(NetCode_C.PullEightHistory)
{
    public int Day;
    public override void Body(Wire w) => w.U8(ref Day);
}

public sealed class C2S_GuessEightRaceWinner() : Packet(NetCode_C.GuessEightRaceWinner)
{
    public int Key, PlayerUid;
    /// <summary>
    /// Same shape as C2S_GuessBreakoutWinner, one byte and then a four-byte player, with the code
    /// telling which race the guess is for.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Key).I32(ref PlayerUid);
}

public sealed class C2S_GetEightRaceGuessReward() : Packet(NetCode_C.GetEightRaceGuessReward)
{
    public int Key;
    public override void Body(Wire w) => w.U8(ref Key);
}

public sealed class C2S_SetRaceChampionMsg() : Packet(NetCode_C.SetRaceChampionMsg)
{
    public string Content = "";
    public override void Body(Wire w) => w.Str(ref Content);
}
