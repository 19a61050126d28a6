namespace LocalServer;

public static class Wardrobe
{
    /// <summary>The level at which a player was dressed last.</summary>
    [KeptAs("Wardrobe.Dressed")]
    sealed class Dressed
    {
        public int Level;
    }

    const double UsualCare = .9;

    /// <summary>Who is dressed has what others gather day by day.</summary>
    [Strengthens]
    static Dictionary<PromType, int> Gathered(Player player) =>
        player.Of<Dressed>().Level is > 0 and var level ? Outfit.Gathered(level, UsualCare) : [];

    /// <summary>Has and wears what a usual player of that sect and level does.</summary>
    public static void Dress(this Player player)
    {
        player.Of<Dressed>().Level = player.Level;
        var (spells, equips, pets) = Outfit.Of(player.Sect, player.Level).Ids;
        foreach (var (slot, id) in spells.Index())
            if (id != 0)
            {
                if (player.SpellLike(id) is { } known)
                    known.Id = id; // nobody has a spell in two states
                else
                    player.AddSpell(id);
                player.SpellSlots[slot] = player.Spells.FindIndex(spell => spell.Id == id);
                player.Spells[player.SpellSlots[slot]].Num = Math.Min(Outfit.Steps, player.Level - Table<Spell>.Get(id)!.Level);
            }
        foreach (var (slot, id) in equips.Index())
            if (id != 0)
                player.EquipSlots[slot] = player.AddEquip(id);
        foreach (var (slot, id) in pets.Index())
            if (id != 0)
            {
                if (player.Pets.Find(pet => pet.Id / 10 == id / 10) is { } known)
                    known.Id = id; // nor a pet in two forms
                else
                    player.AddPet(id);
                player.PetSlots[slot] = player.Pets.FindIndex(pet => pet.Id == id);
            }
    }

    [Command("dress PLAYER   in what is usual at that level, and as strong, from the next login on")]
    static void Dress(Server server, string[] words) => server.Named(words[0]).Dress();
}
