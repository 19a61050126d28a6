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
        War.Change(role, hero);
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

    /// <summary>Takes over what the player wears today. A spell that is still worn keeps its round.</summary>
    [Answers]
    static S2C_SetCrossAssem Dress(Player player, C2S_SetCrossAssem request)
    {
        var role = Needed(player);
        War.Save(player, War.Worn(player, role.BaseHeroID, Renewed(role.SpellList, player.Worn.Spells)));
        Tell(player, 0);
        return new();
    }

    /// <summary>
    /// The spells worn now, in the rounds of before: what is still worn keeps its round, also if it has been raised to its
    /// next state. New spells take the rounds that are left.
    /// </summary>
    static List<int> Renewed(List<int> before, int[] worn)
    {
        const int blow = GameConstUtils.id_normal_attack_spell;
        const int idle = GameConstUtils.id_idle_spell;
        const int attacks = (int)Spell.PosType.Def1;
        const int spells = (int)Spell.PosType.Mental;
        // an empty place for an attack strikes, one for a guard rests, and the sixth round rests for the method
        List<int> left =
        [
            .. worn[..attacks].Select(id => id > 0 ? id : blow),
            .. worn[attacks..spells].Select(id => id > 0 ? id : idle),
            idle,
        ];
        var rounds = new int[before.Count];
        Place((id, old) => id == old);
        Place((id, old) => LSpell.GetSpellBaseIdx(id) == LSpell.GetSpellBaseIdx(old));
        Place((_, _) => true);
        return [.. rounds];

        void Place(Func<int, int, bool> fits)
        {
            for (var round = 0; round < rounds.Length; round++)
            {
                var at = rounds[round] == 0 ? left.FindIndex(id => fits(id, before[round])) : -1;
                if (at < 0)
                    continue;
                rounds[round] = left[at];
                left.RemoveAt(at);
            }
        }
    }
}
