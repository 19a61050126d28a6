namespace Shared;

/// <summary>One round of a battle. The protocol knows it, but no message carries it.</summary>
public sealed class NetBattleRound : IWired
{
    public int MyRoundOverHp;
    public int EnemyRoundOverHp;
    public List<NetRoleAction> ActionList = [];

    public void Body(Wire w) => w.I32(ref MyRoundOverHp).I32(ref EnemyRoundOverHp).Records(ref ActionList);
}

public sealed class NetRoleAction : IWired
{
    public int ActionRoleId;
    public int SkillId;

    public void Body(Wire w) => w.U8(ref ActionRoleId).I32(ref SkillId);
}
