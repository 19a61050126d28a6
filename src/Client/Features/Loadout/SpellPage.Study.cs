namespace Client;

// raising a spell's level
partial class SpellPage
{
    protected const int LevelsInState = 10;

    /// <summary>The spell as it was before the last study.</summary>
    Spell? tempSpell;

    static bool CanLearnSpell(Spell spell)
    {
        if (IsPerfect(spell))
        {
            Refuse("当前功法已大圆满，无法继续修炼");
            return false;
        }
        if (CostOf(spell) is { } cost)
        {
            // a spell that is never worn rises by a whole state at a time
            var levels = spell.Type == Spell.SpellTypeEnum.Prom ? LevelsInState - cost.Level % LevelsInState : 1;
            foreach (var currency in (WealthType[])[WealthType.Gold, WealthType.Potentail])
                if (!CanPay(currency, cost.GetSpellDevelopCost(currency, levels)))
                    return false;
        }
        var needsLevel = IsStateFull(spell) && Player.Level < spell.NextState;
        return !needsLevel || !Refuse(ServerStatusCode.GLOBAL_WARN_CODE_DENG_JI_BU_ZU);
    }

    void BtnEvt_BtnLearnClick(bool fastStudy)
    {
        if (State.GetSpellByPosInInventory(mInventoryPos) is not { } spell || !CanLearnSpell(spell))
            return;
        tempSpell = spell;
        Ask<S2C_StudySpell>(MessageBridge.Instance.C2S_StudySpell(mInventoryPos, fastStudy), Answered);
    }

    void Answered(S2C_StudySpell reply)
    {
        var pos = State.GetSpellIndexOf(reply.NewSpellIdx);
        if (State.GetSpellByPosInInventory(pos) is not { } spell)
            return;
        Replace(pos, spell);
        FreshDetail();
        if (spell.Type != Spell.SpellTypeEnum.Prom && tempSpell is { } before)
            ShowGains(i => Gain(spell, before, i));
        Studied(spell);

        var lobby = LobbySceneMainUIMgr.Instance;
        lobby?.ShowSystemMsg($"{spell.Name}等级提升至{spell.GetOffsetLevel()}级", LobbyUIMsgType.System, false);
        lobby?.ShowSystemMsg($"消耗灵石 {reply.CostGold}", LobbyUIMsgType.System, false);
        lobby?.ShowSystemMsg($"消耗潜能 {reply.CostPotential}", LobbyUIMsgType.System, false);
        State.FreshPromAchieve();
        if (!IsStateFull(spell)) // the next state is asked for by itself
            GoOn(Spells.BtnLearn);
    }

    /// <summary>Nothing for an attribute that reads as before.</summary>
    static string Gain(Spell spell, Spell before, int i) =>
        i < spell.BaseAttType.Length && TUtility.TryGetAttrVal(spell, i) != TUtility.TryGetAttrVal(before, i)
            ? $"+{TUtility.TryGetAttrValOffset(spell, before, i)}"
            : "";

    protected virtual void Studied(Spell spell) { }
}
