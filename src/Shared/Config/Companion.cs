namespace Shared;

/// <summary>Somebody whom the player meets in the created world and can pair up with.</summary>
public sealed class Companion : DescObject
{
    public static ConfigHelper CompanionFetcher => ConfigHelper.Instance;

    /// <summary>The gift that raises the companion.</summary>
    public int Item;
    public int Quality;
    public int Type;

    /// <summary>The building where the companion's events happen.</summary>
    public int BuildEvent;

    // for each sect the loot with the companion's spell
    public int[] Sect = [];
    public int[] SpellLoot = [];

    // levels in rising order, and the bonus that each unlocks
    public int[] UnlockLevel = [];
    public int[] BookSpell = [];

    // what a paired companion gives
    public int[] Attribute = [];
    public int[] AttValue = [];

    /// <summary>The name as a man and as a woman.</summary>
    public string[] SexName = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I32(ref Item)
            .I32(ref Quality)
            .I32(ref Type)
            .I32(ref BuildEvent)
            .Ints(ref Sect)
            .Ints(ref SpellLoot)
            .Ints(ref UnlockLevel)
            .Ints(ref Attribute)
            .Ints(ref AttValue)
            .Ints(ref BookSpell)
            .Strs(ref SexName);
    }
}
