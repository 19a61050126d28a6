using Engine;

namespace Client;

// raising a spell's level
partial class SpellPage
{
    const int LevelsInState = 10;
    /// <summary>The spell as it was before the last study.</summary>
    Spell? tempSpell;

    static bool Refuse(int status) { Root.MessageBox.ShowStatus(status, null); return false; }

    static bool CanLearnSpell(Spell spell)
    {
        if (IsPerfect(spell)) { Root.MessageBox.ShowStatus("当前功法已大圆满，无法继续修炼", null); return false; }
        if (CostOf(spell) is { } cost)
        {
            // the others of its kind rise by a state at a time
            var times = spell.Type == Spell.SpellTypeEnum.Prom ? LevelsInState - cost.Level % LevelsInState : 1;
            if (Player.Gold < cost.GetSpellDevelopCost(GamePlayer.WealthType.Gold, times)) return Refuse(ServerStatusCode.GLOBAL_WARN_CODE_JIN_BI_BU_ZU);
            if (Player.Potential < cost.GetSpellDevelopCost(GamePlayer.WealthType.Potentail, times)) return Refuse(ServerStatusCode.GLOBAL_WARN_CODE_QIAN_NENG_BU_ZU);
        }
        return !IsStateFull(spell) || Player.Level >= spell.NextState || Refuse(ServerStatusCode.GLOBAL_WARN_CODE_DENG_JI_BU_ZU);
    }

    protected void BtnEvt_BtnLearnClick(int spellPosInInventory, bool fastStudy)
    {
        if (State.GetSpellByPosInInventory(spellPosInInventory) is not { } spell || !CanLearnSpell(spell)) return;
        tempSpell = spell;
        Root.IsLoading = true;
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_StudySpell(spellPosInInventory, fastStudy));
    }

    void S2C_StudySpell(Wire reader)
    {
        Root.IsLoading = false;
        var reply = MessageBridge.Instance.S2C_StudySpell(reader);
        var pos = State.GetSpellIndexOf(reply.NewSpellIdx);
        if (State.GetSpellByPosInInventory(pos) is not { } spell) return;
        for (var i = 0; i < mCurTypeSpellList.Count; i++)
            if (LSpell.GetSpellBaseIdx(mCurTypeSpellList[i].Idx) == LSpell.GetSpellBaseIdx(spell.Idx)) mCurTypeSpellList[i] = spell;
        foreach (var row in Rows.Where(row => row.InventoryPos == pos)) row.InitItem(spell);
        FreshSpellInfo(pos);
        if (spell.Type != Spell.SpellTypeEnum.Prom && tempSpell != null) ShowGains(spell, tempSpell);
        Studied(spell);

        var lobby = LobbySceneMainUIMgr.Instance;
        lobby?.ShowSystemMsg($"{spell.Name}等级提升至{spell.GetOffsetLevel()}级", LobbyUIMsgType.System, false);
        lobby?.ShowSystemMsg($"消耗灵石 {reply.CostGold}", LobbyUIMsgType.System, false);
        lobby?.ShowSystemMsg($"消耗潜能 {reply.CostPotential}", LobbyUIMsgType.System, false);
        State.FreshPromAchieve();
    }

    protected virtual void Studied(Spell spell) { }

    /// <summary>What the study has added, behind each attribute.</summary>
    void ShowGains(Spell now, Spell before)
    {
        for (var i = 0; i < Page.Additions.Length; i++)
        {
            var (gain, line) = (Page.Additions[i], Page.Attributes[i]);
            gain.Object.SetActive(i < now.BaseAttType.Length);
            if (i >= now.BaseAttType.Length) continue;
            gain.Node.Position = gain.Node.Position with { X = line.Node.Position.X + line.PreferredWidth + 6 };
            gain.Value = $"+{TUtility.TryGetAttrValOffset(now, before, i)}";
        }
        if (Page.PageOne.OwnActive) Page.AddAnimation.DoSelfAnimation();
    }
}
