/*
 * Lays out the messages for producing from recipes and for the auxiliary skills and their tools.
 * Replies name the recipe by its id, and the finished one adds goods and the runes sold. A single
 * ProduceItem and the full list of them use the same record layout, so a change to it reaches both
 * snapshots.
 */
namespace Client;

public sealed class S2C_Produce() : Packet(NetCode_S.Produce)
{
    public int RecipeID;
    public override void Body(Wire w) => w.I32(ref RecipeID);
}

public sealed class S2C_ProduceAccelerate() : Packet(NetCode_S.ProduceAccelerate)
{
    public int recipeID;
    public override void Body(Wire w) => w.I32(ref recipeID);
}

public sealed class S2C_FinishProduce() : Packet(NetCode_S.FinishProduce)
{
    public int RecipeID, Prociency;
    public GoodsDrop[] TranslateList = [];
    /// <summary>Runes that were sold at once, with their number.</summary>
    public OrderedDictionary<int, int> AutoSellRune = [];
    /// <summary>
    /// Prociency has two bytes here, but CurProficiency in S2C_SnapshotAuxSkill has four. In the
    /// map a rune id takes four bytes and its number one, so a single entry can report at most 255
    /// runes.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref RecipeID).I16(ref Prociency).Records(ref TranslateList)
        .Map(ref AutoSellRune, (Wire w, ref int rune, ref int number) => w.I32(ref rune).U8(ref number));
}

public sealed class S2C_SnapShotProduce() : Packet(NetCode_S.SnapShotProduce)
{
    public ProduceItem ProduceItem;
    public override void Body(Wire w) => w.Record(ref ProduceItem);
}

public sealed class S2C_SnapShotProduceBotting() : Packet(NetCode_S.SnapShotProduceBotting)
{
    public List<ProduceItem> ProduceItemList = [];
    public override void Body(Wire w) => w.Records(ref ProduceItemList);
}

public sealed class S2C_SnapshotAuxSkill() : Packet(NetCode_S.SnapshotAuxSkill)
{
    public int Pos, Level, CurProficiency;
    public override void Body(Wire w) => w.U8(ref Pos).I16(ref Level).I32(ref CurProficiency);
}

public sealed class S2C_AuxSkillLevelUp() : Packet(NetCode_S.AuxSkillLevelUp);

public sealed class S2C_AuxSkillToolLevelUp() : Packet(NetCode_S.AuxSkillToolLevelUp)
{
    public int Pos, Level;
    public override void Body(Wire w) => w.U8(ref Pos).I16(ref Level);
}
