namespace Shared;

/// <summary>An amount of one thing, as rewards list it.</summary>
public sealed class GoodsDrop : IWired
{
    public Loot.LootType MyType;

    /// <summary>The row of the thing, or the currency, faction or camp.</summary>
    public int GoodsIdx;
    public int Amount;

    public GoodsDrop() { }

    public GoodsDrop(int goodsIdx, int amount, Loot.LootType ty) => (GoodsIdx, Amount, MyType) = (goodsIdx, amount, ty);

    public static GoodsDrop CreateWealth(GamePlayer.WealthType ty, int num) => new((int)ty, num, Loot.LootType.Money);

    public static GoodsDrop CreatePrestige(PrestigeLevel.PrestigeType ty, int num) => new((int)ty, num, Loot.LootType.Prestige);

    public void Body(Wire w) => w.U8(ref MyType).I32(ref GoodsIdx).I32(ref Amount);
}
