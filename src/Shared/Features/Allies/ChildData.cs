namespace Shared;

/// <summary>How far a child's upbringing is. A complete one waits for the player to keep it or to give it up.</summary>
public enum DevelopOverType
{
    None,
    Dead,
    WaitFinish,
    Finish,
}

/// <summary>One child of a player.</summary>
public sealed class ChildData : Child
{
    // what the upbringing made of the child: results, and a nature; below 1 for none
    public int FateIdx;
    public int BirthIdx;
    public int NatureIdx;
    public int DispositionIdx;

    /// <summary>Assigned to the formation.</summary>
    public bool isEquip;
    public int Level;

    /// <summary>The row of the level, none when the table lacks it.</summary>
    public ChildLevelUp? ChildLevelUp => Table<ChildLevelUp>.Rows.GetValueOrDefault(Level);
    public List<int> SpellList = [];

    /// <summary>For each slot the position of the pet in the player's container, negative for none.</summary>
    public int[] PetList = [];

    /// <summary>What the upbringing added to each attribute.</summary>
    public OrderedDictionary<PromType, int> PromDic = [];

    /// <summary>The attributes that an upbringing forms, as the windows list them.</summary>
    public static readonly PromType[] PromList =
    [
        PromType.Str,
        PromType.Mana,
        PromType.Con,
        PromType.Vit,
        PromType.Mind,
        PromType.Hit,
        PromType.Dodge,
        PromType.Crit,
        PromType.Resilience,
        PromType.Broken,
        PromType.Block,
    ];

    public ChildData() { }

    /// <summary>A child as its row describes it, before any upbringing.</summary>
    public ChildData(Child row)
    {
        Idx = row.Idx;
        Name = row.Name;
        StepCount = row.StepCount;
        Desc = row.Desc;
        Head = row.Head;
        Tex = row.Tex;
        Condition = row.Condition;
    }

    /// <summary>Name and head stay behind: whoever needs them takes them from the row.</summary>
    public override void Body(Wire w) =>
        w.I16(ref Level)
            .I32(ref Idx)
            .I32(ref FateIdx)
            .I32(ref BirthIdx)
            .I32(ref NatureIdx)
            .I32(ref DispositionIdx)
            .Proms(ref PromDic)
            .Ints(ref SpellList)
            .Ints(ref PetList, 1);

    public int GetPromValue(PromType promType) => GameConstUtils.num_child_prom_start + PromDic.GetValueOrDefault(promType);

    public int GetBattleValue() => GetBattleValue(PromDic);

    public static int GetBattleValue(OrderedDictionary<PromType, int> promDic) => Math.Max(1, promDic.Values.Sum() / 10);

    /// <summary>The learnt spells that fit the six slots, in the order in which they were learnt.</summary>
    public Spell?[] GetAssemSpell()
    {
        var learnt = SpellList.ConvertAll(Table<Spell>.Get);
        var slots = new Spell?[(int)Spell.PosType.Max];
        for (var slot = 0; slot < slots.Length; slot++)
        {
            var kind = TUtility.GetSpellType((Spell.PosType)slot);
            var at = learnt.FindIndex(spell => spell?.Type == kind);
            if (at < 0)
                continue;
            slots[slot] = learnt[at];
            learnt.RemoveAt(at);
        }
        return slots;
    }

    /// <summary>Whether one more spell of this kind finds a slot. What needs none always fits.</summary>
    public bool HasRoomFor(Spell spell)
    {
        var slots = spell.Type.SpellFrameNum();
        return slots == 0 || SpellList.Count(id => Table<Spell>.Get(id)?.Type == spell.Type) < slots;
    }
}
