using Client;
using WealthType = Client.GamePlayer.WealthType;

namespace LocalServer;

/// <summary>
/// The world is not empty: computed players fill rankings, sects and contests. They are players like all others, without an account,
/// and grow as days pass: the best reach level 60 in a week and 120 in a month.
/// </summary>
static class Neighbours
{
    const int Number = 48, Sects = 6, States = 6;
    const long Day = 86_400_000, Step = 600_000;
    /// <summary>They have been here a little longer than the first player.</summary>
    const double Ahead = .3;

    const string Families = "柳白秦霍温苏陆沈顾江叶方纪宋楚卫", 
        Names = "听雨|不迟|小渡|三更|半盏|问石|折枝|守拙|知秋|晚照|行舟|无铃|拾灯|闻钟|借风|留白|落子|观棋|煮雪|归帆";

    [KeptAs("Neighbours.Growth")] sealed class Growth { public long Next; }
    [KeptAs("Neighbours.Talent")] sealed class Talent { public double Share; }

    /// <summary>Called each second; most of the time nothing is due.</summary>
    public static void Grow(Server server)
    {
        var growth = server.Of<Growth>();
        if (growth.Next > server.Now) return;
        growth.Next = server.Now + Step;
        if (!server.Players.Any(p => p.Account == 0)) for (var i = 0; i < Number; i++) Move(server, i);
        var days = (server.Now - server.Of<Entrance.World>().Made) / (double)Day + Ahead;
        foreach (var player in server.Players.Where(p => p.Account == 0).ToList())
        {
            var level = Math.Min((int)(25 * Math.Pow(days, .53) * player.Of<Talent>().Share), LevelLimits.Highest(server));
            if (level <= player.Level) continue;
            if (player.Level > 1) Rankings.Close(player);
            while (player.Level < level) player.Rise();
            player.Exp = HeroLevelUp.GetLevelAmountExp(level - 1);
            player.Money[WealthType.Gold] = Loots.Home(player).Gold * (60 + player.Uid % 7 * 40);
            Learn(player);
            Dress(player);
            Towers.Read(player);
        }
    }

    static void Move(Server server, int i)
    {
        var names = Names.Split('|');
        var player = Entrance.Create(server, account: 0, i % 2 == 0 ? Hero.Sex.Male : Hero.Sex.Female);
        (player.Name, player.IsNamed, player.HasLeftNewcomerMap) = (Families[i * 5 % Families.Length] + names[i * 7 % names.Length], true, true);
        player.Sect = (Sect.SectType)(1 + i % Sects);
        player.HeadIcon = Table<HeadIcon>.Rows.Keys.ElementAt(i * 7 % Table<HeadIcon>.Rows.Count);
        player.Of<Talent>().Share = .45 + .55 * ((i * 29 % Number) + 1) / Number;
    }

    /// <summary>The best spells that the sect teaches at this level.</summary>
    static void Learn(Player player)
    {
        var lessons = Table<SpellObtain>.Rows.Values.Where(l => l.Sect == 0 || l.Sect == (int)player.Sect).SelectMany(l => l.Spell.Zip(l.Level))
            .Where(l => l.Second <= player.Level).OrderByDescending(l => l.Second).Select(l => Table<Spell>.Get(l.First)).OfType<Spell>().ToList();
        for (var slot = 0; slot < player.SpellSlots.Length; slot++)
        {
            if (lessons.Find(s => s.Type == Bag.KindIn(slot)) is not { } spell) continue;
            lessons.Remove(spell);
            var known = player.Spells.FindIndex(s => LSpell.GetSpellBaseIdx(s.Id) == LSpell.GetSpellBaseIdx(spell.Idx));
            if (known < 0) { known = player.Spells.Count; player.Spells.Add(new()); }
            // the highest state that the level allows
            player.Spells[known].Id = Enumerable.Range(spell.Idx, States).Last(id => id == spell.Idx
                || Table<Spell>.Rows.TryGetValue(id, out var state) && state.Level <= player.Level);
            player.SpellSlots[slot] = known;
        }
    }

    /// <summary>A treasure for each place, of the quality that the talent finds.</summary>
    static void Dress(Player player)
    {
        var quality = (int)(player.Of<Talent>().Share * 4);
        player.Equips.Clear();
        for (var place = 0; place < player.EquipSlots.Length; place++)
        {
            var best = Table<Equip>.Rows.Values.Where(e => (int)e.EquipPos == place && e.Level <= player.Level && e.Quality <= quality)
                .MaxBy(e => (e.Level, e.Quality));
            player.EquipSlots[place] = best == null ? -1 : player.Equips.Count;
            if (best != null) player.Equips.Add(best.Idx);
        }
    }
}
