namespace Shared;

/// <summary>One step of a spell. The last digit of its id is the step within its line, and each step has ten levels.</summary>
public sealed class Spell : DescObject
{
    public enum SpellTypeEnum
    {
        None,
        Normal,
        Atk,
        Def,
        Mental,
        Prom,
        Passive,
        Attribute,
        RoundSpell,
    }

    public enum DmgTypeEnum
    {
        None,
        Yin,
        Yang,
        Ice,
        Fire,
        Thunder,
        Poison,
    }

    public enum EffectTypeEnum
    {
        None,
        PhyDamage,
        MagDamage,
        MindDamage,
        StateDamage,
        Heal,
        Mutex,
        Signet,
        LifeRemoval,
        SignetBuff,
    }

    public enum EffectMiscType
    {
        None,
        Poison,
        HighlyPoison,
        IceFrost,
        Bleed,
        Firing,
        Rebirth,
        Recover,
        ThunderSignet,
        FireSignet,
        HitSignet,
        DodgeSignet,
        CritSignet,
        BlockSignet,
        HurtSignet,
    }

    public enum ObjectiveTeam
    {
        None,
        Self,
        Enemy,
    }

    /// <summary>Where a spell is worn.</summary>
    public enum PosType
    {
        None = -1,
        Atk1,
        Atk2,
        Atk3,
        Def1,
        Def2,
        Mental,
        Max,
    }

    // what always happens when the spell is used
    public bool CertainBroken;
    public bool CertainCrit;
    public bool CertainHit;
    public bool CertainResi;

    public SpellTypeEnum Type;
    public DmgTypeEnum DmgType;
    public EffectTypeEnum EffectType;
    public EffectMiscType EffectMisc;
    public ObjectiveTeam TargetSelect;

    // the state that caster and target must be in, and how much of it
    public int CasterStateCheck;
    public int CasterParam;
    public int TargetStateCheck;
    public int TargetParam;

    /// <summary>The attribute that the effect changes; <see cref="PromMisc"/> is 1 for an amount and 2 for a share.</summary>
    public PromType PromType;
    public int PromMisc;
    public int PromValue;

    /// <summary>Rounds that the effect lasts, or stacks that a signet takes.</summary>
    public int Duration;

    /// <summary>Which wording the battle log uses.</summary>
    public int DescType;
    public int Cost;

    /// <summary>The player level that this step takes.</summary>
    public int Level;

    /// <summary>The player level that the next step takes.</summary>
    public int NextState;

    /// <summary>The last level within the step, from 0.</summary>
    public int LevelMax;

    /// <summary>The bonus that the step unlocks, 0 for none.</summary>
    public int MyBookSpell;

    /// <summary>Uses in one battle, 0 for any number.</summary>
    public int SpecialTime;

    // shares of the caster's attack in 1/10000
    public int DmgMin;
    public int DmgMax;

    /// <summary>A fixed amount beside those shares.</summary>
    public int BasePoint;
    public string Icon = "";
    public string Desc = "";

    /// <summary>"0" for none.</summary>
    public string SpecialEffect = "";
    public string SpellDesc1 = "";
    public string SpellDesc2 = "";

    /// <summary>What the worn spell gives, and what each level adds to it.</summary>
    public PromType[] BaseAttType = [];
    public int[] BaseAttVal = [];
    public int[] AttPlusVal = [];

    public bool IsEquip;
    public PosType EquipPos;

    /// <summary>The held spell's level within the step, from 0.</summary>
    public int CurLevel;

    /// <summary>Rounds or stacks left of a running effect.</summary>
    public int CurDuration;

    /// <summary>The coloured name once it was asked for.</summary>
    public string? ColorName;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Bool(ref CertainBroken)
            .Bool(ref CertainCrit)
            .Bool(ref CertainHit)
            .Bool(ref CertainResi)
            .U8(ref Type)
            .U8(ref DmgType)
            .U8(ref EffectType)
            .U8(ref EffectMisc)
            .U8(ref TargetSelect)
            .U8(ref CasterStateCheck)
            .U8(ref CasterParam)
            .U8(ref TargetStateCheck)
            .U8(ref TargetParam)
            .U8(ref PromType)
            .U8(ref PromMisc)
            .U8(ref Duration)
            .U8(ref DescType)
            .I16(ref Cost)
            .I16(ref Level)
            .I16(ref LevelMax)
            .I16(ref NextState)
            .I32(ref MyBookSpell)
            .I32(ref SpecialTime)
            .I32(ref DmgMin)
            .I32(ref DmgMax)
            .I32(ref BasePoint)
            .I32(ref PromValue)
            .Str(ref Icon)
            .Str(ref Desc)
            .Str(ref SpecialEffect)
            .Str(ref SpellDesc1)
            .Str(ref SpellDesc2)
            .Members(ref BaseAttType)
            .Ints(ref BaseAttVal)
            .Ints(ref AttPlusVal);
    }

    /// <summary>The level counted over all steps, from 1.</summary>
    public int GetOffsetLevel() => LSpell.GetSpellLevelOffset(Idx, CurLevel);
}

/// <summary>The price of raising a spell from this level.</summary>
public sealed class SpellLevelUp : DescObject
{
    public static ConfigHelper SpellLevelUpFetcher => ConfigHelper.Instance;
    public int Level;
    public int CostPotential;
    public int CostGold;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I16(ref Level).I32(ref CostPotential).I32(ref CostGold);
    }

    /// <summary>The price of several levels from this one on, as far as the table goes.</summary>
    public int GetSpellDevelopCost(GamePlayer.WealthType costType, int times)
    {
        var cost = 0;
        if (costType is not (GamePlayer.WealthType.Gold or GamePlayer.WealthType.Potentail))
            return cost;
        for (var level = Level; level < Level + times && Table<SpellLevelUp>.Get(level) is { } row; level++)
            cost += costType == GamePlayer.WealthType.Gold ? row.CostGold : row.CostPotential;
        return cost;
    }
}

/// <summary>What one person teaches: spells, the player level that each takes, and the spell that comes before it.</summary>
public sealed class SpellObtain : DescObject
{
    public static ConfigHelper SpellObtainFetcher => ConfigHelper.Instance;
    public int Sect;
    public int NpcId;
    public int[] Spell = [];
    public int[] Level = [];
    public int[] PreSpellId = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Sect).I32(ref NpcId).Ints(ref Spell).Ints(ref Level, 2).Ints(ref PreSpellId);
        if (w.Reading && (PreSpellId.Length != Level.Length || PreSpellId.Length != Spell.Length))
            Log.Error("长度不等");
    }
}

/// <summary>A lasting bonus that a spell, a rank or a law unlocks.</summary>
public sealed class BookSpell : DescObject
{
    public static ConfigHelper BookSpellFetcher => ConfigHelper.Instance;
    public PromType[] BaseAttType = [];
    public int[] BaseAttVal = [];
    public string Desc = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Members(ref BaseAttType).Ints(ref BaseAttVal, 2).Str(ref Desc);
    }
}
