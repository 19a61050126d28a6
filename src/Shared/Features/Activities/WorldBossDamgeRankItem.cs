namespace Shared;

/// <summary>One leader in damage to the children's world boss.</summary>
public sealed class WorldBossDamgeRankItem : IWired
{
    public RankType rankType;
    public string PlayerName = "";
    public long Damge;

    public void Body(Wire w) => w.U8(ref rankType).Str(ref PlayerName).I64(ref Damge);
}
