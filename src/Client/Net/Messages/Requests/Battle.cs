namespace Client;

public sealed class C2S_EnterPVE() : Packet(NetCode_C.EnterPVE)
{
    public int EnemyIdx, AttachIdx;
    public BattleType BattleType;
    public PVESceneType SceneType;
    public override void Body(Wire w) => w.I32(ref EnemyIdx).U8(ref BattleType).U8(ref SceneType).I32(ref AttachIdx);
}

/// <summary>
/// The spells in the order that the player chose. Nothing on the wire counts them: whoever reads them stops at the
/// zeros that fill up a frame.
/// </summary>
public sealed class C2S_BattleHand() : Packet(NetCode_C.BattleHand)
{
    public int[] SpellList = [];

    public override void Body(Wire w)
    {
        if (w is WireReader frame) SpellList = new int[frame.Rest.Length / 4];
        for (var i = 0; i < SpellList.Length; i++) w.I32(ref SpellList[i]);
        if (w.Reading) SpellList = [.. SpellList.TakeWhile(id => id != 0)];
    }
}

public sealed class C2S_ReplayBattle() : Packet(NetCode_C.ReplayBattle)
{
    public bool needEnter, isCross;
    public int battleIdx;
    public override void Body(Wire w) => w.Bool(ref needEnter).Bool(ref isCross).I32(ref battleIdx);
}

public sealed class C2S_PullEndlessInfo() : Packet(NetCode_C.PullEndlessInfo);

public sealed class C2S_EndlessChallenge() : Packet(NetCode_C.EndlessChallenge)
{
    public int RoadIdx;
    public override void Body(Wire w) => w.I32(ref RoadIdx);
}

public sealed class C2S_PullEndlessRank() : Packet(NetCode_C.PullEndlessRank)
{
    public int RoadIdx;
    public override void Body(Wire w) => w.I32(ref RoadIdx);
}
