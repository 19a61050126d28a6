/*
 * Requests about one competition: its stage, a spell set, challenges, groups, knockout rounds and
 * champions. Each class hands its code to Packet, and Body passes the fields to Wire by reference,
 * so the sequence of calls is the message layout. The two challenges have no fields and leave Body
 * alone.
 */
namespace Client;

public sealed class C2S_PullKingRaceInfo() : Packet(NetCode_C.PullKingRaceInfo)
{
    public KingRaceStage KingRaceStage;
    public override void Body(Wire w) => w.U8(ref KingRaceStage);
}

public sealed class C2S_KingRaceSetProperty() : Packet(NetCode_C.KingRaceSetProperty)
{
    public int[] SpellArry = [];
    /// <summary>
    /// Called with 2 and the default sign, unlike the round list further down, which passes 1 and
    /// unsigned; both ends have to use the same arguments.
    /// </summary>
    public override void Body(Wire w) => w.Ints(ref SpellArry, 2);
}

public sealed class C2S_KingRaceEntryChallenge() : Packet(NetCode_C.KingRaceEntryChallenge);

public sealed class C2S_PullKingRaceGradeGroup() : Packet(NetCode_C.PullKingRaceGradeGroup)
{
    public int GroupIndex;
    public override void Body(Wire w) => w.U8(ref GroupIndex);
}

public sealed class C2S_KingRaceGradeChallenge() : Packet(NetCode_C.KingRaceGradeChallenge);

public sealed class C2S_PullKingRaceDoubleGroup() : Packet(NetCode_C.PullKingRaceDoubleGroup)
{
    public int GroupIndex;
    public override void Body(Wire w) => w.U8(ref GroupIndex);
}

public sealed class C2S_PullKingRaceDoubleGroupBattle() : Packet(NetCode_C.PullKingRaceDoubleGroupBattle)
{
    public int GroupIndex;
    public override void Body(Wire w) => w.U8(ref GroupIndex);
}

public sealed class C2S_PullKingRaceDoubleKnockoutRound() : Packet(NetCode_C.PullKingRaceDoubleKnockoutRound)
{
    public List<int> Rounds = [];
    /// <summary>
    /// Several rounds fit in one request here, while C2S_PullKingRaceDoubleKnockoutBattle carries a
    /// single Round as one byte.
    /// </summary>
    public override void Body(Wire w) => w.Ints(ref Rounds, 1, signed: false);
}

public sealed class C2S_PullKingRaceDoubleKnockoutBattle() : Packet(NetCode_C.PullKingRaceDoubleKnockoutBattle)
{
    public int Round;
    public override void Body(Wire w) => w.U8(ref Round);
}

public sealed class C2S_PullKingRaceDoubleChampion() : Packet(NetCode_C.PullKingRaceDoubleChampion)
{
    public bool IsInit;
    public int Count, StartIndex;
    /// <summary>
    /// Count is one unsigned byte, at most 255, whereas StartIndex has 16 signed bits and reaches
    /// 32767.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref IsInit).U8(ref Count).I16(ref StartIndex);
}
