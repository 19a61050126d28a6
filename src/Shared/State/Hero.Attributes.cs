using Bonus = System.Collections.Generic.IEnumerable<System.Collections.Generic.KeyValuePair<Shared.PromType, int>>;

namespace Shared;

/// <summary>What bonuses make of a hero's attributes. All of it changes this object, so callers work on a copy.</summary>
public sealed partial class Hero
{
    /// <summary>The attribute of a kind, from Str to PoisonDmgDec.</summary>
    public ref int this[PromType kind]
    {
        get
        {
            switch (kind)
            {
                case PromType.Str:
                    return ref Str;
                case PromType.Mana:
                    return ref Mana;
                case PromType.Mind:
                    return ref Mind;
                case PromType.Con:
                    return ref Con;
                case PromType.Vit:
                    return ref Vit;
                case PromType.Luk:
                    return ref Luk;
                case PromType.Hp:
                    return ref Hp;
                case PromType.Mp:
                    return ref Mp;
                case PromType.Attack:
                    return ref Attack;
                case PromType.DefPhysical:
                    return ref DefPhysical;
                case PromType.DefMagic:
                    return ref DefMagic;
                case PromType.Hit:
                    return ref Hit;
                case PromType.Dodge:
                    return ref Dodge;
                case PromType.Crit:
                    return ref Crit;
                case PromType.Resilience:
                    return ref Resilience;
                case PromType.CritRate:
                    return ref CritRate;
                case PromType.Tough:
                    return ref Tough;
                case PromType.Block:
                    return ref Block;
                case PromType.Broken:
                    return ref Broken;
                case PromType.DmgInc:
                    return ref DmgInc;
                case PromType.DmgDec:
                    return ref DmgDec;
                case PromType.YinDmgInc:
                    return ref YinDmgInc;
                case PromType.YinDmgDec:
                    return ref YinDmgDec;
                case PromType.YangDmgInc:
                    return ref YangDmgInc;
                case PromType.YangDmgDec:
                    return ref YangDmgDec;
                case PromType.IceDmgInc:
                    return ref IceDmgInc;
                case PromType.IceDmgDec:
                    return ref IceDmgDec;
                case PromType.FireDmgInc:
                    return ref FireDmgInc;
                case PromType.FireDmgDec:
                    return ref FireDmgDec;
                case PromType.ThunderDmgInc:
                    return ref ThunderDmgInc;
                case PromType.ThunderDmgDec:
                    return ref ThunderDmgDec;
                case PromType.PoisonDmgInc:
                    return ref PoisonDmgInc;
                case PromType.PoisonDmgDec:
                    return ref PoisonDmgDec;
                default:
                    throw new ArgumentOutOfRangeException(nameof(kind), kind, null);
            }
        }
    }

    static bool IsAttribute(PromType kind) => kind is > PromType.None and <= PromType.PoisonDmgDec;

    /// <summary>One attribute as achievements count it: critical damage and the elements are 0.</summary>
    public int GetProm(PromType type) => type is > PromType.None and <= PromType.DmgDec and not PromType.CritRate ? this[type] : 0;

    /// <summary>
    /// The player's full attributes. The level's five values take the place of the hero's own; treasures, pets, spells and all
    /// bonuses are added. The pets' skills join <paramref name="equipSpells"/>.
    /// </summary>
    /// <param name="level">0 leaves the hero's own values</param>
    public void Properties(Equip?[]? equips, List<Spell?> equipSpells, Pet?[] pets, int level, params ReadOnlySpan<Bonus> bonuses)
    {
        if (level > 0 && Table<HeroLevelUp>.Get(level) is { } row)
        {
            Hp = row.Hp;
            Mp = row.Mp;
            Attack = row.Attack;
            DefPhysical = row.DefPhysical;
            DefMagic = row.DefMagic;
        }

        foreach (var bonus in bonuses)
            Add(bonus);
        foreach (var equip in equips ?? [])
            if (equip != null)
                Add(equip);
        foreach (var pet in pets)
        {
            if (pet == null)
                continue;
            Add(pet);
            foreach (var id in pet.Skill)
                if (Table<Spell>.Get(id) is { } skill)
                    equipSpells.Add(skill);
        }
        foreach (var spell in equipSpells)
            if (spell != null)
                Add(spell);
    }

    /// <summary>The character of the cross-server contests, with the bonuses that the server sends for it.</summary>
    public void CrossProperties(Bonus addProm) => Add(addProm);

    /// <summary>A child's attributes grow by the coefficients of its upbringing.</summary>
    public void PropertiesChild(Bonus developDic)
    {
        foreach (var (kind, coefficient) in developDic)
            if (IsAttribute(kind))
                this[kind] = GameUtils.getChildProm(this[kind], coefficient);
    }

    void Add(PromType kind, int value)
    {
        if (IsAttribute(kind))
            this[kind] += value;
    }

    void Add(Bonus bonus)
    {
        foreach (var (kind, value) in bonus)
            Add(kind, value);
    }

    void Add(Equip equip)
    {
        Add(equip.MainPromType, equip.PromValue[0]);
        foreach (var (kind, value) in SubValues(equip))
            Add(kind, value);
    }

    /// <summary>A treasure has as many further attributes as its quality says.</summary>
    internal static IEnumerable<(PromType Kind, int Value)> SubValues(Equip equip) => equip.SubType.Zip(equip.SubValue).Take(equip.Quality);

    /// <summary>Each step of a pet's form raises one more attribute.</summary>
    void Add(Pet pet)
    {
        for (var i = 0; i < pet.ChangeVal.Length; i++)
            Add(pet.BaseType[i], i <= pet.CurLevel ? pet.ChangeVal[i] : pet.BaseVal[i]);
    }

    void Add(Spell spell)
    {
        for (var i = 0; i < spell.BaseAttType.Length && i < spell.BaseAttVal.Length; i++)
            Add(spell.BaseAttType[i], spell.BaseAttVal[i] + spell.CurLevel * spell.AttPlusVal.ElementAtOrDefault(i));
    }
}
