namespace Shared;

/// <summary>
/// The fighting state of one character: its hero with life and mana, its level and what works on it.
/// The server decides fights; a replay only mirrors them here.
/// </summary>
public sealed class HeroDataMgr
{
    /// <summary>None when the hero's row is missing.</summary>
    public Hero? MyHero { get; private set; }
    public bool isVIP;

    // the most life and mana in the current battle
    public int BattleHp;
    public int BattleMp;

    /// <summary>Buffs and seals in the order in which they came. Their CurDuration is the rounds left, or the seal's stacks.</summary>
    public readonly List<Spell> BuffList = [];
    public readonly List<Spell> SpellList = [];
    public readonly List<Equip> EquipList = [];
    HeroLevelUp? mLevelData;

    public HeroDataMgr(int idx, int level) => FreshBaseHero(idx, level);

    public HeroDataMgr(Hero hero, int level)
    {
        MyHero = hero;
        SetLevel(level);
    }

    public void FreshBaseHero(int heroIdx, int level)
    {
        MyHero = Table<Hero>.Copy(heroIdx);
        if (level > 0)
            mLevelData = Table<HeroLevelUp>.Get(level);
    }

    public void SetLevel(int level)
    {
        if (level != 0 && mLevelData?.Level != level)
            mLevelData = Table<HeroLevelUp>.Get(level);
    }

    public int GetLevel() => mLevelData?.Level ?? 1;

    public int CurHp
    {
        get => MyHero?.CurHp ?? 0;
        set => MyHero?.CurHp = value;
    }
    public int CurMp
    {
        get => MyHero?.CurMp ?? 0;
        set => MyHero?.CurMp = value;
    }

    public void ResetHpMp() => (CurHp, CurMp) = BattleHp != 0 ? (BattleHp, BattleMp) : (GetHp(), GetMp());

    public int GetHp() => GetAttValue(PromType.Hp);

    public int GetMp() => GetAttValue(PromType.Mp);

    /// <summary>The hero's own attribute with level, treasures and spells.</summary>
    public int GetAttValue(PromType promTy) => GetAttValue(promTy, MyHero?[promTy] ?? 0);

    public int GetAttValue(PromType promTy, int originVal)
    {
        var value = originVal;
        if (mLevelData is { } level)
            value += promTy switch
            {
                PromType.Hp => level.Hp,
                PromType.Mp => level.Mp,
                PromType.Attack => level.Attack,
                PromType.DefPhysical => level.DefPhysical,
                PromType.DefMagic => level.DefMagic,
                _ => 0,
            };

        foreach (var equip in EquipList)
        {
            if (equip.MainPromType == promTy)
                value += equip.PromValue.ElementAtOrDefault(equip.Quality);
            value += Hero.SubValues(equip).Where(sub => sub.Kind == promTy).Sum(sub => sub.Value);
        }

        const int amount = 1;
        const int share = 2;
        foreach (var spell in SpellList.Where(spell => spell.PromType == promTy))
            value = spell.PromMisc switch
            {
                amount => value + spell.PromValue,
                share => (int)MathF.Round(value + (float)value * spell.PromValue / 10000),
                _ => value,
            };
        return value;
    }

    /// <summary>Puts a spell's effect on the character, or renews it. Spells without a lasting effect leave nothing.</summary>
    public void AddBuff(int spellIdx, int forceDuration)
    {
        var buff = BuffList.Find(active => active.Idx == spellIdx);
        if (buff == null)
        {
            buff = Table<Spell>.Copy(spellIdx);
            if (buff is null or { EffectMisc: Spell.EffectMiscType.None })
                return;
            buff.CurDuration = 0;
            BuffList.Add(buff);
        }
        AddRound(buff, forceDuration);
    }

    /// <summary>Without a given duration a seal gains a stack, and anything else starts its rounds anew.</summary>
    public void AddRound(Spell spell, int forceDuration) =>
        spell.CurDuration =
            forceDuration > 0 ? forceDuration
            : spell.EffectType == Spell.EffectTypeEnum.Signet ? spell.CurDuration + 1
            : spell.Duration;

    public void RoundFresh() => BuffList.RemoveAll(EndsWithRound);

    /// <summary>Some seals break when they are full, the others last for the whole battle. All else has a round less.</summary>
    static bool EndsWithRound(Spell buff)
    {
        if (buff.EffectType is not (Spell.EffectTypeEnum.Signet or Spell.EffectTypeEnum.SignetBuff))
            return --buff.CurDuration <= 0;
        var breaks =
            buff.EffectMisc
            is Spell.EffectMiscType.ThunderSignet
                or Spell.EffectMiscType.HitSignet
                or Spell.EffectMiscType.CritSignet
                or Spell.EffectMiscType.BlockSignet
                or Spell.EffectMiscType.HurtSignet;
        return breaks && buff.CurDuration == buff.Duration;
    }
}
