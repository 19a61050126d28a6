using System.Collections.Concurrent;
using Kind = Shared.Spell.SpellTypeEnum;

namespace LocalServer;

/// <summary>
/// What a usual player of a sect wears at a level: the best spells that are taught there, treasures of the usual
/// quality, one pet of each kind.
/// </summary>
sealed class Outfit
{
    public const int Steps = 9;

    /// <summary>Newcomers have nothing yet.</summary>
    const int FirstLevel = 11;
    const int Attacks = 3;
    const int Defences = 2;

    /// <summary>For so many levels somebody looks for a better treasure or pet.</summary>
    const int Search = 10;

    /// <summary>From here on spells are those of opponents and children.</summary>
    const int FirstOfOpponents = 1101800000;

    readonly List<Spell> attacks;
    readonly List<Spell> defences;
    readonly List<Spell> methods;
    readonly Equip?[] equips = new Equip?[6];
    readonly List<Pet> pets;

    static readonly ConcurrentDictionary<(Sect.SectType, int), Outfit> all = [];

    public static Outfit Of(Sect.SectType sect, int level) => all.GetOrAdd((sect, level), static of => new(of.Item1, of.Item2));

    Outfit(Sect.SectType sect, int level)
    {
        attacks = Known(Kind.Atk, Attacks);
        defences = Known(Kind.Def, Defences);
        methods = Known(Kind.Mental, 1);
        // lessons are free, treasures and pets have to be found
        var found = Math.Max(Math.Min(level, FirstLevel), level - Search);
        var quality = Math.Min(3, (found + 20) / 40); // a better one from the middle of each land on
        for (var place = 0; place < equips.Length && level >= FirstLevel; place++)
            equips[place] = Table<Equip>
                .Rows.Values.Where(e => (int)e.EquipPos == place && e.Level <= found && e.Quality <= quality)
                .MaxBy(e => (e.Idx / 1000 % 100, e.Quality)); // of the last land, which stands in its id
        pets =
        [
            .. Table<Pet>
                .Rows.Values.Where(p => p.TakeLevel <= found)
                .GroupBy(p => p.Type)
                .OrderBy(g => g.Key)
                .Select(g => (Pet)g.MaxBy(p => p.TakeLevel)!.Clone()),
        ];
        foreach (var pet in pets)
            pet.CurLevel = 1;
        Ids = (
            [.. Places(attacks, Attacks), .. Places(defences, Defences), .. Places(methods, 1)],
            [.. equips.Select(e => e?.Idx ?? 0)],
            Places(pets, 3)
        );

        // Of each spell the highest state, of the spells those of the last land, and the sect's own before those for everybody.
        // Ids tell all of that: docs/world.md says how.
        List<Spell> Known(Kind kind, int count)
        {
            if (level < FirstLevel)
                return [];
            List<Spell> best =
            [
                .. Table<Spell>
                    .Rows.Values.Where(s =>
                        s.Type == kind && s.Level <= level && s.Idx < FirstOfOpponents && (SectOf(s) == 0 || SectOf(s) == (int)sect)
                    )
                    .GroupBy(s => LSpell.GetSpellBaseIdx(s.Idx))
                    .Select(states => states.MaxBy(s => s.Level)!)
                    .OrderByDescending(s => (s.Idx / 100 % 100, SectOf(s) > 0)),
            ];
            // one that needs a mark is of no use without another that sets it
            return
            [
                .. best.Where(s => s.TargetStateCheck == 0 || best.Take(count).Any(other => (int)other.EffectMisc == s.TargetStateCheck))
                    .Take(count)
                    .Select(s =>
                    {
                        var own = (Spell)s.Clone();
                        own.CurLevel = Math.Min(Steps, level - s.Level);
                        return own;
                    }),
            ];
        }
        static int SectOf(Spell spell) => spell.Idx / 100_000 % 10;
        static int[] Places(IEnumerable<DescObject> rows, int number) => [.. rows.Select(r => r.Idx).Concat(new int[number]).Take(number)];
    }

    /// <summary>By their places, 0 where nothing is.</summary>
    public (int[] Spells, int[] Equips, int[] Pets) Ids { get; }

    /// <summary>All the smaller bonuses of a level: measured on a player of forty minutes a day.</summary>
    /// <param name="care">the share of them that somebody has gathered</param>
    public static Dictionary<PromType, int> Gathered(int level, double care)
    {
        var row = Table<HeroLevelUp>.Get(level)!;
        var points = (int)Math.Round(care * Math.Max(0, level - 70) / 3.5);
        var share = care * level / 1100;
        return new()
        {
            [PromType.Str] = points,
            [PromType.Mana] = points,
            [PromType.Mind] = points,
            [PromType.Con] = points,
            [PromType.Vit] = points,
            [PromType.Hp] = (int)(share * row.Hp),
            [PromType.Mp] = (int)(share * row.Mp),
            [PromType.Attack] = (int)(share * row.Attack),
            [PromType.DefPhysical] = (int)(share * row.DefPhysical),
            [PromType.DefMagic] = (int)(share * row.DefMagic),
        };
    }

    public Fighter Fighter(int heroIdx, int level, double care)
    {
        var hero = Table<Hero>.Copy(heroIdx)!;
        hero.Properties(equips, [.. attacks, .. defences, .. methods], [.. pets], level, Gathered(level, care));
        return new()
        {
            Hero = hero,
            Look = PVEHeroType.Player,
            WeaponQuality = equips[0]?.Quality ?? 0,
            Pets = new(pets.Select(p => KeyValuePair.Create(p.Idx, p.CurLevel))),
            PetSkills = [.. pets.SelectMany(p => p.Skill.Take(1))],
            Places = LocalServer.Fighter.InPlaces(hero.CommonSpell, attacks.Select(s => s.Idx), defences.Select(s => s.Idx)),
            FromStart = [.. methods.Select(s => s.Idx)],
        };
    }
}
