/*
 * Raises the player's spirits for nimbus and potential, and stages the fights against the worms,
 * whose order is kept by NimbusWormIndex. The two are linked, as each worm asks for a least level
 * of the weakest spirit. Bonus passes on the strength that comes from the same state.
 */
namespace LocalServer;

/// <summary>The spirits of the four quarters, and the worms that they drive out one after the other.</summary>
static class Spirits
{
    /// <summary>
    /// The worm's number is added to this: with none beaten, the opponent is 1201120000 + 0 + 1.
    /// </summary>
    const int BeforeFirstWorm = 1201120000;

    static FormatAccessor Of(Player player) => player.Of<FormatAccessor>();

    [Answers]
    static S2C_NimbusLevelUp Raise(Player player, C2S_NimbusLevelUp request)
    {
        var spirits = Of(player).NimbusDict;
        if (!spirits.TryGetValue(request.type, out var level))
            throw Refusal.Wrong;
        if (level >= GameConstUtils.max_nimbus_level || Table<NimbusLevelUp>.Get(level) is not { } step)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        player.NeedsLevel(step.LevelLimit);
        // Potential is checked before nimbus is paid, so a lack of it does not cost the nimbus.
        player.Needs(WealthType.Potentail, step.Potential);
        player.Pay(WealthType.Nimbus, step.Nimbus);
        player.Pay(WealthType.Potentail, step.Potential);
        player.Changed(PlayerAttribute.NimbusTypeLevel, (int)request.type, spirits[request.type] = level + 1);
        return new() { type = request.type };
    }

    [Duels(PVESceneType.NimbusWorm)]
    static Duel Worm(Player player, C2S_EnterPVE request)
    {
        var state = Of(player);
        var worms = Table<NimbusWorm>.Get(GameConstUtils.id_nimbus_worm_san_shi)!;
        // The index counts the worms beaten and so also points at the next one; at the length of
        // the table none is left.
        if (state.NimbusWormIndex >= worms.Desc.Length)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        if (state.NimbusDict.Values.Min() < worms.NimbusLimit[state.NimbusWormIndex])
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_BU_ZU);
        player.Pay(WealthType.Nimbus, GameConstUtils.num_nimbus_challenge_cost);
        // The cost is paid before the fight whatever its end, while the index moves on only after
        // a victory.
        return new(Fighter.Of(BeforeFirstWorm + state.NimbusWormIndex + 1), won =>
        {
            if (won)
                player.Changed(PlayerAttribute.NimbusWormIndex, ++state.NimbusWormIndex);
        });
    }

    [Strengthens]
    static Dictionary<PromType, int> Bonus(Player player) => Of(player).GetNimbusPromAddtion();
}
