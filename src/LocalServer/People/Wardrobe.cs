namespace LocalServer;

public static class Wardrobe
{
    /// <summary>Has and wears what a usual player of that sect and level does.</summary>
    public static void Dress(this Player player)
    {
        var (spells, equips, pets) = Outfit.Of(player.Sect, player.Level).Ids;
        foreach (var (slot, id) in spells.Index())
            if (id != 0)
            {
                if (!player.Spells.Exists(known => known.Id == id)) player.AddSpell(id);   // nobody has a spell twice
                player.SpellSlots[slot] = player.Spells.FindIndex(known => known.Id == id);
            }
        foreach (var (slot, id) in equips.Index())
            if (id != 0) { player.AddEquip(id); player.EquipSlots[slot] = player.Equips.Count - 1; }
        foreach (var (slot, id) in pets.Index())
            if (id != 0) { player.AddPet(id); player.PetSlots[slot] = player.Pets.Count - 1; }
    }

    [Command("dress PLAYER   in what is usual at that level, from the next login on")]
    static void Dress(Server server, string[] words) => server.Named(words[0]).Dress();
}
