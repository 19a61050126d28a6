/*
 * Holds a character's attributes as plain int fields, which Body hands to a Wire in one fixed
 * order. The indexer gives out references to these same fields by PromType, so Properties and
 * PropertiesChild change the object in place. HeroDataMgr therefore takes a Table copy for each
 * character by id, reads attributes through the indexer and keeps the remaining life and mana in
 * CurHp and CurMp.
 */
namespace Shared;

/// <summary>
/// A character of the game: the player's, a person on a map, an opponent. A copy also carries what bonuses and fights make of it.
/// </summary>
public sealed partial class Hero : DescObject
{
    public enum Sex
    {
        None,
        Male,
        Female,
    }

    public enum RaceType
    {
        None,
        Human,
        Monster,
        Thing,
    }

    public static ConfigHelper HeroFetcher => ConfigHelper.Instance;

    public Sex MySex;
    public RaceType Race;
    public int Sect;
    /// <summary>
    /// HeroDataMgr.GetLevel and Properties do not read this; they work from a level given to them.
    /// </summary>
    public int Level;
    public int CommonSpell;
    public int CampTitle;
    public List<int> AtkSpell = [];
    public List<int> DefSpell = [];
    public List<int> PassiveSpell = [];
    public string Title = "";
    public string Desc = "";
    public string Icon = "";

    /// <summary>
    /// From here to PoisonDmgDec these must stay fields, because the indexer returns them by ref. A
    /// new attribute also needs a case there, or its kind throws.
    /// </summary>
    public int Str;
    public int Mana;
    public int Mind;
    public int Con;
    public int Vit;
    public int Luk;
    public int Hp;
    public int Mp;
    public int Attack;
    public int DefPhysical;
    public int DefMagic;
    public int Hit;
    public int Dodge;
    public int Crit;
    public int Resilience;
    public int CritRate;
    public int Tough;
    public int Block;
    public int Broken;
    public int DmgInc;
    public int DmgDec;
    public int YinDmgInc;
    public int YinDmgDec;
    public int YangDmgInc;
    public int YangDmgDec;
    public int IceDmgInc;
    public int IceDmgDec;
    public int FireDmgInc;
    public int FireDmgDec;
    public int ThunderDmgInc;
    public int ThunderDmgDec;
    public int PoisonDmgInc;
    public int PoisonDmgDec;

    // what is left in a fight
    public int CurHp;
    /// <summary>
    /// Body passes neither this nor CurHp. HeroDataMgr.ResetHpMp fills both, from the battle's
    /// maximum or, when BattleHp is 0, from the computed totals.
    /// </summary>
    public int CurMp;

    public override void Body(Wire w)
    {
        base.Body(w);
        // The order and width of these calls are the record's layout, so a field moved or resized
        // here shifts all that follow.
        w.U8(ref MySex, "Sex")
            .U8(ref Sect)
            .U8(ref Race)
            .I16(ref Level)
            .I32(ref CommonSpell)
            .I32(ref Str)
            .I32(ref Mana)
            .I32(ref Mind)
            .I32(ref Con)
            .I32(ref Vit)
            .I32(ref Luk)
            .I32(ref Hp)
            .I32(ref Mp)
            .I32(ref Attack)
            .I32(ref DefPhysical)
            .I32(ref DefMagic)
            .I32(ref Hit)
            .I32(ref Dodge)
            .I32(ref Crit)
            .I32(ref Resilience)
            .I32(ref Tough)
            .I32(ref Block)
            .I32(ref Broken)
            .I32(ref DmgInc)
            .I32(ref DmgDec)
            .I32(ref YinDmgInc)
            .I32(ref YinDmgDec)
            .I32(ref YangDmgInc)
            .I32(ref YangDmgDec)
            .I32(ref IceDmgInc)
            .I32(ref IceDmgDec)
            .I32(ref FireDmgInc)
            .I32(ref FireDmgDec)
            .I32(ref ThunderDmgInc)
            .I32(ref ThunderDmgDec)
            .I32(ref PoisonDmgInc)
            .I32(ref PoisonDmgDec)
            .I32(ref CampTitle);

        float critRate = CritRate; // the only one that the table keeps as a fraction
        w.F32(ref critRate, nameof(CritRate));
        // The cast cuts towards zero: 12.9 becomes 12.
        CritRate = (int)critRate;

        w.Str(ref Title).Str(ref Desc).Str(ref Icon).Ints(ref AtkSpell).Ints(ref DefSpell).Ints(ref PassiveSpell);
    }

    /// <summary>The sex of a hero's row. Without a row it is female.</summary>
    public static Sex GetSexByHeroId(int heroId) => Table<Hero>.Get(heroId)?.MySex ?? Sex.Female;
}
