namespace LocalServer;

/// <summary>Who goes into a battle: a hero with everything that strengthens it, how it looks, and its spells by their places.</summary>
public sealed class Fighter
{
    public required Hero Hero;

    /// <summary>None for an opponent from a table.</summary>
    public Somebody? Who;
    public string Name = "";
    public bool IsVip;
    public PVEHeroType Look = PVEHeroType.Monster;
    public SectType Sect;

    /// <summary>For a child's figure the child's id.</summary>
    public int HeadIcon;
    public int WeaponQuality;

    // what is left of life and mana, in ten-thousandths
    public int Hp = Rested;
    public int Mp = Rested;
    public const int Rested = 10_000;

    /// <summary>Life lost in the last match.</summary>
    public int Lost;

    /// <summary>Rounds that the last match took.</summary>
    public int Lasted;

    /// <summary>By id, with its step.</summary>
    public OrderedDictionary<int, int> Pets = [];

    /// <summary>Attacks, then defences, used in turn. An empty attack is an ordinary blow, an empty defence is passed over.</summary>
    public int[] Places = [];

    /// <summary>The method and whatever else works from the start on.</summary>
    public int[] FromStart = [];

    /// <summary>One of them joins in each third round.</summary>
    public int[] PetSkills = [];

    /// <summary>One spell for each round in place of those in their places; the last six come again and again.</summary>
    public int[] Rounds = [];

    /// <summary>An opponent as its row describes it.</summary>
    public static Fighter Of(int heroIdx)
    {
        var hero = Table<Hero>.Copy(heroIdx)!;
        return new()
        {
            Hero = hero,
            Name = hero.Name,
            Places = InPlaces(hero.CommonSpell, hero.AtkSpell, hero.DefSpell),
            FromStart = [.. hero.PassiveSpell],
        };
    }

    /// <param name="level">another one than the own; see <see cref="Somebody.At"/></param>
    public static Fighter Of(Somebody who, int level = 0) =>
        who is Player player && level == 0 ? Of(player) : who.At(level == 0 ? who.Level : level);

    public static Fighter Of(Player player)
    {
        var hero = player.WithEverything();
        var worn = player.SpellSlots.Select(at => player.SpellAt(at)?.Idx ?? 0).ToArray();
        var guards = (int)Spell.PosType.Def1;
        var method = (int)Spell.PosType.Mental;
        var pets = player.PetSlots.Select(player.PetAt).OfType<Pet>().ToList();
        return new()
        {
            Hero = hero,
            Who = player,
            Name = player.Name,
            IsVip = player.IsVip,
            Look = PVEHeroType.Player,
            Sect = player.Sect,
            HeadIcon = player.ShownHead,
            WeaponQuality = player.EquipAt(player.EquipSlots[0])?.Quality ?? 0,
            Pets = new(pets.Select(p => KeyValuePair.Create(p.Idx, p.CurLevel))),
            PetSkills = [.. pets.SelectMany(p => p.Skill.Take(1))],
            Places = InPlaces(hero.CommonSpell, worn[..guards], worn[guards..method]),
            FromStart =
            [
                .. worn[method..].Where(id => id != 0),
                .. player.Spells.Select(s => s.Id).Where(id => Table<Spell>.Get(id) is { Type: Spell.SpellTypeEnum.Passive }),
                .. Souls.Spells(player),
                .. Laws.Spells(player),
                .. SecondLives.Spells(player),
            ],
        };
    }

    /// <summary>The same, and so many times as strong in what grows with the level.</summary>
    public Fighter Times(double strength)
    {
        Hero.Hp = Scaled(Hero.Hp);
        Hero.Attack = Scaled(Hero.Attack);
        Hero.DefPhysical = Scaled(Hero.DefPhysical);
        Hero.DefMagic = Scaled(Hero.DefMagic);
        return this;
        int Scaled(int value) => (int)Math.Round(value * strength);
    }

    public static int[] InPlaces(int blow, IEnumerable<int> attacks, IEnumerable<int> defences) =>
        [.. attacks.Concat([0, 0, 0]).Take(3).Select(id => id != 0 ? id : blow), .. defences.Where(id => id != 0).Take(2)];
}
