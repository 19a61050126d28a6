namespace LocalServer;

// who fights in the realm war: a hero of a chosen character, with everything that the player wore when saving it
public partial class War
{
    /// <summary>The heroes of the war follow it, by the keys of their two choices: 11 to 44.</summary>
    const int FirstRole = 1201340000;
    const int Choices = 4;
    const int BodilessHero = 1201340011;

    [KeptAs("War.Role")]
    sealed class Saved
    {
        public CrossRoleInfo? Role;
    }

    /// <summary>None before the player has prepared one. It is kept from week to week.</summary>
    public static CrossRoleInfo? Role(Player player)
    {
        var role = player.Of<Saved>().Role;
        if (role != null)
            AddMana(role.PromDic, role.BaseHeroID, role.SavePlayerLevel); // one saved when it was the same at most levels has too little
        return role;
    }

    public static void Save(Player player, CrossRoleInfo role) => player.Of<Saved>().Role = role;

    /// <summary>The hero of two choices, each from 1 on.</summary>
    public static int HeroOf(CrossProm choice) => FirstRole + choice.GetCrossPromKey();

    /// <summary>The saved role; of the others, and of who has saved none, a usual one with what they wear now.</summary>
    /// <param name="level">at which one of the others fights, when it isn't the own</param>
    public static CrossRoleInfo RoleOf(Somebody who, int? level = null) =>
        who is Player player
            ? Role(player) ?? Worn(player, BodilessHero, SpellOrders.InTurn(player.Worn.Spells))
            : Usual((Person)who, level ?? who.Level);

    static CrossRoleInfo Usual(Person who, int level)
    {
        var hero = FirstRole + 10 * Choice(71) + Choice(72);
        var (spells, _, pets) = Outfit.Of(who.Sect, level).Ids;
        return new()
        {
            BaseHeroID = hero,
            SavePlayerLevel = level,
            MentalSpell = spells[(int)Spell.PosType.Mental],
            SpellList = SpellOrders.InTurn(spells),
            PetList = [.. pets.Where(id => id != 0)],
            Rule = [],
            PromDic = Bonuses(hero, level, _ => who.Care / 10),
        };
        int Choice(long which) => 1 + (int)(Draw.Mix(who.Id, which) % Choices);
    }

    /// <summary>What a player wears now, as a role keeps it.</summary>
    /// <param name="spells">one for each of six rounds</param>
    public static CrossRoleInfo Worn(Player player, int hero, List<int> spells)
    {
        var own = player.WithEverything();
        var bare = Table<HeroLevelUp>.Get(player.Level)!;
        return new()
        {
            BaseHeroID = hero,
            SavePlayerLevel = player.Level,
            MentalSpell = player.Worn.Spells[(int)Spell.PosType.Mental],
            SpellList = spells,
            SoulBodyList = [.. Souls.Worn(player)],
            PetList = [.. player.Worn.Pets.Where(id => id != 0)],
            Rule = Laws.Worn(player),
            PromDic = Bonuses(hero, player.Level, kind => Math.Clamp((own.GetProm(kind) / (double)Bare(kind) - 1) / 5, 0, .1)),
        };
        int Bare(PromType kind) =>
            Math.Max(
                1,
                kind switch
                {
                    PromType.Hp => bare.Hp,
                    PromType.Attack => bare.Attack,
                    PromType.DefPhysical => bare.DefPhysical,
                    _ => bare.DefMagic,
                }
            );
    }

    /// <summary>The role becomes another hero and keeps all else. Its bonuses stay the same share of the hero's attributes.</summary>
    public static void Change(CrossRoleInfo role, int hero)
    {
        var before = Table<Hero>.Get(role.BaseHeroID)!;
        var had = role.PromDic;
        role.PromDic = Bonuses(hero, role.SavePlayerLevel, kind => had.GetValueOrDefault(kind) / (double)before.GetProm(kind));
        role.BaseHeroID = hero;
    }

    /// <summary>A little of what the own strength exceeds the usual one by: anybody can beat anybody.</summary>
    static OrderedDictionary<PromType, int> Bonuses(int hero, int level, Func<PromType, double> share)
    {
        var row = Table<Hero>.Get(hero)!;
        var bonuses = new OrderedDictionary<PromType, int>();
        foreach (var kind in (PromType[])[PromType.Hp, PromType.Attack, PromType.DefPhysical, PromType.DefMagic])
            bonuses[kind] = (int)(row.GetProm(kind) * share(kind));
        AddMana(bonuses, hero, level);
        return bonuses;
    }

    /// <summary>Only mana grows with the level, as the price of spells does.</summary>
    static void AddMana(OrderedDictionary<PromType, int> bonuses, int hero, int level)
    {
        var row = Table<Hero>.Get(hero)!;
        if (level > row.Level)
            bonuses[PromType.Mp] = row.Mp * Table<HeroLevelUp>.Get(level)!.Mp / Table<HeroLevelUp>.Get(row.Level)!.Mp - row.Mp;
    }

    /// <summary>As somebody fights in the war.</summary>
    /// <param name="level">at which one of the others fights, when it isn't the own</param>
    public static Fighter Fighter(Somebody who, int? level = null)
    {
        var role = RoleOf(who, level);
        var hero = Table<Hero>.Copy(role.BaseHeroID)!;
        hero.CrossProperties(role.PromDic);
        hero.Idx = who.HeroIdx;
        hero.MySex = who.Sex;
        hero.Name = who.Name;
        return new()
        {
            Hero = hero,
            Who = who,
            Name = who.Name,
            IsVip = who.IsVip,
            Look = PVEHeroType.Player,
            Sect = who.Sect,
            HeadIcon = who.HeadIcon,
            WeaponQuality = who.WeaponQuality,
            Places = LocalServer.Fighter.InPlaces(hero.CommonSpell, [], []),
            Rounds = [.. role.SpellList],
            Pets = new(role.PetList.Distinct().Select(id => KeyValuePair.Create(id, 0))),
            PetSkills = [.. role.PetList.SelectMany(id => Table<Pet>.Get(id)?.Skill.Take(1) ?? [])],
            FromStart =
            [
                .. new[] { role.MentalSpell }
                    .Concat(role.SoulBodyList.Select(id => Table<SoulBody>.Get(id)?.mSkill ?? 0))
                    .Concat(role.Rule.SelectMany(id => Table<Rule>.Get(id)?.Spell ?? []))
                    .Where(id => id > 0),
            ],
        };
    }
}
