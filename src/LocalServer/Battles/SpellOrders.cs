namespace LocalServer;

/// <summary>
/// Contests in which each round has its spell, in an order that the player has saved:
/// <c>player.Checked(request.SpellPos)</c> is what to keep, <c>Fighter.Of(player).InOrder(player, kept)</c> who fights by it.
/// </summary>
public static class SpellOrders
{
    const int Rounds = 6;

    /// <summary>
    /// For six rounds positions of worn spells, each once, the method not among them; a rest or a blow may stand anywhere.
    /// Refuses anything else.
    /// </summary>
    public static int[] Checked(this Player player, int[] order)
    {
        var spells = order.Where(at => at is not (NoSpell.Idle or NoSpell.Blow)).ToList();
        if (
            order.Length != Rounds
            || spells.Distinct().Count() < spells.Count
            || !spells.All(at => at > 0 && player.SpellSlots.AsSpan(0, (int)Spell.PosType.Mental).Contains(at))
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

    /// <summary>The others have a fixed order.</summary>
    public static Fighter InOrder(this Fighter fighter)
    {
        fighter.Rounds = [.. InTurn(fighter.Places)];
        return fighter;
    }

    /// <summary>Attacks and guards in turn, then a blow. An attack comes first: some guards heal, and nobody is hurt yet.</summary>
    /// <param name="worn">three attacks, then up to two guards</param>
    public static List<int> InTurn(int[] worn)
    {
        int[] places = [0, 3, 1, 4, 2];
        var blow = GameConstUtils.id_normal_attack_spell;
        return [.. places.Select(place => worn.ElementAtOrDefault(place) is > 0 and var spell ? spell : blow), blow];
    }

    /// <summary>The spells of an order, by their ids.</summary>
    public static IEnumerable<int> SpellsOf(this Player player, int[] order) =>
        order.Select(at =>
            at switch
            {
                NoSpell.Idle => GameConstUtils.id_idle_spell,
                NoSpell.Blow => GameConstUtils.id_normal_attack_spell,
                _ => player.SpellAt(at)?.Idx ?? GameConstUtils.id_normal_attack_spell,
            }
        );
}
