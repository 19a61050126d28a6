namespace LocalServer;

/// <summary>
/// Contests in which each round has its spell, in an order that the player has saved:
/// <c>player.Checked(request.SpellPos)</c> is what to keep, <c>Fighter.Of(player).InOrder(player, kept)</c> who fights by it.
/// </summary>
public static class SpellOrders
{
    const int Rounds = 6;
    const int Idle = -1;
    const int Blow = -2;
    const int Method = 5;

    /// <summary>Positions of six worn spells, each once; a rest or a blow may stand anywhere. Refuses anything else.</summary>
    public static int[] Checked(this Player player, int[] order)
    {
        var spells = order.Where(at => at is not (Idle or Blow)).ToList();
        if (
            order.Length != Rounds
            || spells.Distinct().Count() < spells.Count
            || !spells.All(at => at > 0 && player.SpellSlots.AsSpan(0, Method).Contains(at))
        )
            throw Refusal.Wrong;
        return order;
    }

    /// <summary>
    /// The same fighter with a spell for each round. Of several orders each serves for its six rounds, the last one to
    /// the end.
    /// </summary>
    public static Fighter InOrder(this Fighter fighter, Player player, params int[][] orders)
    {
        fighter.Rounds = [.. orders.SelectMany(player.SpellsOf)];
        return fighter;
    }

    /// <summary>The others have a fixed order: a guard, the attacks, the other guard and a blow.</summary>
    public static Fighter InOrder(this Fighter fighter)
    {
        var blow = GameConstUtils.id_normal_attack_spell;
        int[] places = [3, 0, 1, 2, 4];
        fighter.Rounds = [.. places.Select(place => place < fighter.Places.Length ? fighter.Places[place] : blow), blow];
        return fighter;
    }

    /// <summary>The spells of an order, by their ids.</summary>
    public static IEnumerable<int> SpellsOf(this Player player, int[] order) =>
        order.Select(at =>
            at switch
            {
                Idle => GameConstUtils.id_idle_spell,
                Blow => GameConstUtils.id_normal_attack_spell,
                _ => player.SpellAt(at)?.Idx ?? GameConstUtils.id_normal_attack_spell,
            }
        );
}
