namespace LocalServer;

/// <summary>A player makes and changes the fighter with whom she goes to the realm war.</summary>
static class Preparation
{
    static CrossRoleInfo Needed(Player player) => War.Role(player) ?? throw Refusal.Wrong;

    static CrossProm Choice(int id) => Table<CrossProm>.Rows.Values.FirstOrDefault(row => row.Idx == id) ?? throw Refusal.Wrong;

    [Pulls(PullInfoType.CrossRoleInfo)]
    static void Tell(Player player, int idx) => player.Send(new S2C_SnapshotCrossRoleInfo { CrossRoleInfo = War.Role(player) ?? new() });

    [Answers]
    static S2C_SaveCrossPlayer Make(Player player, C2S_SaveCrossPlayer request)
    {
        player.NeedsLevel(GameConstUtils.module_cross);
        var hero = War.HeroOf(Choice(request.CrossPormIdx));
        War.Save(player, War.Worn(player, hero, [.. player.SpellsOf(player.Checked(request.Spells))]));
        Tell(player, 0);
        return new();
    }

    [Answers]
    static S2C_SetCrossProm Change(Player player, C2S_SetCrossProm request)
    {
        var role = Needed(player);
        var hero = War.HeroOf(Choice(request.CrossPormIdx));
        player.Pay(GamePlayer.WealthType.Diamond, GameConstUtils.num_diamond_change_cross_player);
        War.Save(player, War.Worn(player, hero, role.SpellList));
        Tell(player, 0);
        player.Changed(PlayerAttribute.CrossPlayerHero, hero); // on which the client shows the role anew
        return new();
    }

    /// <summary>The same spells in another order.</summary>
    [Answers]
    static S2C_SetCrossSpell Order(Player player, C2S_SetCrossSpell request)
    {
        var role = Needed(player);
        if (!request.Spells.Order().SequenceEqual(role.SpellList.Order()))
            throw Refusal.Wrong;
        role.SpellList = [.. request.Spells];
        player.Send(new S2C_SnapshotCrossSpell { Spells = role.SpellList });
        return new();
    }

    /// <summary>Takes over what the player wears today, but not the order of the spells.</summary>
    [Answers]
    static S2C_SetCrossAssem Dress(Player player, C2S_SetCrossAssem request)
    {
        var role = Needed(player);
        War.Save(player, War.Worn(player, role.BaseHeroID, role.SpellList));
        Tell(player, 0);
        return new();
    }
}
