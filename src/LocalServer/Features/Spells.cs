/*
 * Raises spells by paid study, teaches new ones from lessons, and runs a timed comprehension that
 * ends in loot. Study and Deepened both advance a spell through Step, which alone knows how levels
 * turn into states, but only Study charges for it. Comprehension goes from Look to LookAway, with
 * the starting time in Running between them. Whoever calls Step has to call SpellChanged
 * afterwards to report the result.
 */
namespace LocalServer;

/// <summary>Spells: lessons, study, and what one comprehends in front of a wall.</summary>
static class Spells
{
    /// <summary>Loots of the wall: 10 further for each land.</summary>
    const int Insights = 1301102000;

    [KeptAs("Spells.Running")]
    sealed class Running
    {
        /// <summary>Since when the player looks at the wall, 0 for not at all.</summary>
        public long Since;
    }

    /// <summary>One step, or at once all steps to the end of the state that the player can pay.</summary>
    [Answers]
    static S2C_StudySpell Study(Player player, C2S_StudySpell request)
    {
        var at = request.EquipPos;
        if (player.SpellAt(at) == null)
            throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU);
        var reply = new S2C_StudySpell();
        // The first step is always tried and refuses with a reason; further ones are taken only
        // while CanGoOn agrees, so fast study ends quietly and keeps what it has reached.
        do
        {
            var cost = Table<SpellLevelUp>.Get(LSpell.GetSpellLevel(player.Spells[at].Id, player.Spells[at].Num)) ?? throw Refusal.Wrong;
            // Both currencies are checked and the step is made before anything is paid, because
            // Step itself may refuse and must not cost anything then.
            player.Needs(WealthType.Gold, cost.CostGold);
            player.Needs(WealthType.Potentail, cost.CostPotential);
            player.Step(at);
            player.Pay(WealthType.Gold, cost.CostGold);
            player.Pay(WealthType.Potentail, cost.CostPotential);
            reply.CostGold += cost.CostGold;
            reply.CostPotential += cost.CostPotential;
        } while (request.IsFastStudy && CanGoOn(player, at));
        player.SpellChanged(at);
        reply.NewSpellIdx = player.Spells[at].Id;
        return reply;
    }

    /// <summary>
    /// The test against LevelMax ends fast study at the edge of a state. With a LevelMax of 10, a
    /// spell at 8 goes to 10 and stops; one at 10 enters the next state with its first step and
    /// goes on from 0.
    /// </summary>
    static bool CanGoOn(Player player, int at)
    {
        var held = player.Spells[at];
        return held.Num < Table<Spell>.Get(held.Id)!.LevelMax
            && Table<SpellLevelUp>.Get(LSpell.GetSpellLevel(held.Id, held.Num)) is { } cost
            && player.Has(WealthType.Gold) >= cost.CostGold
            && player.Has(WealthType.Potentail) >= cost.CostPotential;
    }

    /// <summary>The next level, or the next state after the last one.</summary>
    static void Step(this Player player, int at)
    {
        var held = player.Spells[at];
        var row = Table<Spell>.Get(held.Id)!;
        if (held.Num < row.LevelMax)
        {
            held.Num++;
            return;
        }
        // A NextState below 1 means that no state follows. Both refusals come before the spell is
        // altered, and Deepened depends on that.
        if (row.NextState < 1)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        player.NeedsLevel(row.NextState); // the column tells the level, not the row
        // States of one spell have consecutive ids, and the level count starts again at 0.
        held.Id++;
        held.Num = 0;
    }

    [Answers]
    static S2C_SpellObtain Learn(Player player, C2S_SpellObtain request)
    {
        var at = request.SpellIndex;
        // Refuses an index past the lesson's end, a spell that the player has in some form, and a
        // lesson of another sect; a lesson with Sect 0 is open to all.
        if (
            Table<SpellObtain>.Get(request.SpellObtainIdx) is not { } lesson
            || at >= lesson.Spell.Length
            || player.SpellLike(lesson.Spell[at]) != null
            || lesson.Sect != 0 && lesson.Sect != (int)player.Sect
        )
            throw Refusal.Wrong;
        player.NeedsLevel(lesson.Level[at]);
        // Ids rise with the state, so the comparison asks for the required state or a later one. A
        // spell not held counts as 0 and fails; a PreSpellId of 0 asks for nothing.
        if (lesson.PreSpellId[at] is > 0 and var before && (player.SpellLike(before)?.Id ?? 0) < before)
            throw new Refusal(LOBBY_WARN_QIAN_ZHI_GONG_FA_BU_MAN_ZU);
        player.AddSpell(lesson.Spell[at]);
        return new();
    }

    // ---- comprehension

    [Answers]
    static S2C_SpellLearn Look(Player player, C2S_SpellLearn request)
    {
        player.NeedsLevel(GameConstUtils.module_spell_learn);
        if (player.Of<Running>().Since != 0)
            throw new Refusal(LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING);
        Set(player, player.Server.Now);
        return new();
    }

    [Answers]
    static S2C_SpellLearnFinish LookAway(Player player, C2S_SpellLearnFinish request)
    {
        var since = player.Of<Running>().Since;
        if (since == 0)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZHENG_ZAI_JIN_XING);
        // The duration is worked out on finishing, so the VIP status at that moment counts. A
        // request that comes too early leaves the start time as it was.
        if (since + VipAdditionExt.getValueByVip(VipAddition.TIME_SPELL_LEARN, player.IsVip) > player.Server.Now)
            throw Refusal.Wrong;
        Set(player, 0);
        // ToLookup runs Deepened once for each drop at once: true holds the drops already turned
        // into steps, false those still to be given. For land 3 the loot is 1301102000 + 30.
        var insights = Loots.Roll(Insights + Loots.Land(player.Level) * 10).ToLookup(drop => Deepened(player, drop));
        return new() { GoodsList = [.. insights[true], .. player.Give(insights[false])] };
    }

    /// <summary>A spell that is known already rises by a step instead, where it can.</summary>
    static bool Deepened(Player player, GoodsDrop drop)
    {
        if (drop.MyType != LootType.spell || player.SpellLike(drop.GoodsIdx) is not { } held)
            return false;
        var at = player.Spells.IndexOf(held);
        // Step refuses at the last level or when the player's level is too low; the drop is then
        // handed out in the ordinary way instead of failing the whole request.
        try
        {
            player.Step(at);
        }
        catch (Refusal)
        {
            return false;
        }
        player.SpellChanged(at);
        return true;
    }

    /// <summary>
    /// Stores and reports the start together, so both ends agree on whether a comprehension is
    /// running.
    /// </summary>
    static void Set(Player player, long since)
    {
        player.Of<Running>().Since = since;
        player.Changed(PlayerAttribute.SpellLearnTime, since);
    }

    [Fills]
    static void Role(Player player, S2C_SnapshotRole role) => role.SpellLearnTime = player.Of<Running>().Since;
}
