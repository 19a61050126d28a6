/*
 * Works out a hero's strength from what the player holds and wears. SpellAt, PetAt and EquipAt
 * turn a position into a table row, set to the step reached where there is one. WithEverything
 * hands these to Hero.Properties, together with the maps from the methods marked Strengthens,
 * Ranks among them. Nothing is cached, so reading Luck sums it all anew.
 */
using System.Reflection;

namespace LocalServer;

/// <summary>Adds to the hero's attributes: <c>static Dictionary&lt;PromType, int&gt; Name(Player player)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class StrengthensAttribute : Attribute;

public sealed partial class Player
{
    /// <summary>
    /// Bound once, when the type is initialised. CreateDelegate throws on a marked method with
    /// another signature, and Player could then not be used at all.
    /// </summary>
    static readonly Func<Player, Dictionary<PromType, int>>[] strengths =
    [
        .. Requests
            .Methods.Where(m => m.IsDefined(typeof(StrengthensAttribute)))
            .Select(m => m.CreateDelegate<Func<Player, Dictionary<PromType, int>>>()),
    ];

    public Spell? SpellAt(int at)
    {
        // An empty slot's -1 becomes 4294967295 as uint, so one comparison turns away both it and
        // positions past the end.
        if ((uint)at >= Spells.Count || Table<Spell>.Copy(Spells[at].Id) is not { } spell)
            return null;
        spell.CurLevel = Spells[at].Num;
        return spell;
    }

    public Pet? PetAt(int at)
    {
        if ((uint)at >= Pets.Count || Table<Pet>.Copy(Pets[at].Id) is not { } pet)
            return null;
        pet.CurLevel = Pets[at].Num;
        return pet;
    }

    public Equip? EquipAt(int at) => (uint)at < Equips.Count && Equips[at] != 0 ? Table<Equip>.Copy(Equips[at]) : null;

    /// <summary>The hero with everything that strengthens it, summed up by the client's own rules.</summary>
    public Hero WithEverything()
    {
        var hero = Table<Hero>.Copy(HeroIdx)!;
        hero.Name = Name;
        // Empty spell slots are dropped here, while empty equip and pet slots stay as null in
        // their place.
        hero.Properties(
            [.. EquipSlots.Select(EquipAt)],
            [.. SpellSlots.Where(at => at >= 0).Select(SpellAt)],
            [.. PetSlots.Select(PetAt)],
            Level,
            [LSpell.GetBookSpellProm([.. Spells.Select((_, at) => SpellAt(at))]), .. strengths.Select(s => s(this))]
        );
        return hero;
    }

    /// <summary>Pills, camps, god position and sage power, by the client's own sums.</summary>
    [Strengthens]
    static Dictionary<PromType, int> Ranks(Player player)
    {
        var client = new GamePlayer
        {
            EatMedicine = new(player.Eaten),
            Godhood = player.Godhood,
            SagePoint = player.Has(WealthType.SagePoint),
            CampPrestigeDic = new(player.Camps.Select(c => KeyValuePair.Create(c.Key, Table<CampLevel>.Get(c.Value.Row)!))),
        };
        return PromTypeTool.CombinePromMap([
            client.GetMedicineProm(),
            client.GetCampProm(),
            client.GetGodProm(),
            client.GetSagePromAddition(),
        ]);
    }

    public override (int[] Spells, int[] Equips, int[] Pets) Worn =>
        (
            [.. SpellSlots.Select(at => at < 0 ? 0 : Spells[at].Id)],
            [.. EquipSlots.Select(at => at < 0 ? 0 : Equips[at])],
            [.. PetSlots.Select(at => at < 0 ? 0 : Pets[at].Id)]
        );

    /// <summary>
    /// The cast keeps the division from being whole: 500 hit points against 1000 give 0.5, not 0.
    /// </summary>
    protected internal override Fighter At(int level) =>
        Fighter.Of(this).Times(Table<HeroLevelUp>.Get(level)!.Hp / (double)Table<HeroLevelUp>.Get(Level)!.Hp);

    public int Luck => WithEverything().Luk;
}
