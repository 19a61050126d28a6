namespace LocalServer;

/// <summary>
/// Somebody of the world as all others meet them: a <see cref="Player"/>, or a <see cref="Person"/> who is computed.
/// Rankings, cards and contests take this, and never ask which. <see cref="Fighter.Of(Somebody, int)"/> prepares them for battle.
/// </summary>
public abstract class Somebody
{
    /// <summary>The row of <see cref="ServerSetting"/> for this server.</summary>
    public const int OwnRealm = 1;

    public int Uid;
    public int HeadIcon;
    public int Godhood;
    public int Level = 1;

    /// <summary>Counted from the first level on.</summary>
    public long Exp;
    public string Name = "无名";
    public Hero.Sex Sex;
    public Sect.SectType Sect;
    public long VipTime;

    public virtual int Realm => OwnRealm;
    public int HeroIdx => Sex == Hero.Sex.Male ? 1201000001 : 1201000002;
    public virtual bool IsVip => false;
    public virtual int ShownHead => HeadIcon;
    public abstract int Age { get; }

    /// <summary>The row of the higher of both camp ranks, 0 for none.</summary>
    public abstract int HighestCampRank { get; }

    /// <summary>Ids of spells, treasures and pets, by their places; 0 where nothing is.</summary>
    public abstract (int[] Spells, int[] Equips, int[] Pets) Worn { get; }

    /// <summary>What rankings order by.</summary>
    public abstract Standing Stands { get; }

    /// <summary>How far this week has led on an endless road.</summary>
    public abstract int Cleared(int road);

    /// <summary>As a duel shows them that is told as won or lost.</summary>
    public BattleAnimationPlayer OnStage =>
        new()
        {
            HeadIcon = ShownHead,
            HeroIdx = HeroIdx,
            Name = Name,
            Sect = Sect,
            WeaponQuality = WeaponQuality,
        };
    public int WeaponQuality => Table<Equip>.Get(Worn.Equips[0])?.Quality ?? 0;

    /// <summary>As strong as at this level, which may be another one than the own.</summary>
    protected internal abstract Fighter At(int level);
}

[KeptAs("Rankings.Standing")]
public sealed class Standing
{
    /// <summary>The day that it began with.</summary>
    public long Day;
    public int Level;
    public int Gold;
    public int Points;
    public int Floor;
    public long Exp;
}
