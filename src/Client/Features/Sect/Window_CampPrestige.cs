/*
 * Shows the player's rank, progress and bonuses with two camps side by side, and lets the rank be
 * raised. OpenWindow draws both panels through InitCampPrestige, which picks controls and
 * constants by camp. A click on the level button sends the request, and Answered redraws the camp
 * named in the reply and announces the new rank in the lobby.
 */
using Engine;
using CampType = Shared.Camp.CampType;

namespace Client;

/// <summary>The player's standing with both camps.</summary>
public sealed class Window_CampPrestige : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnQA;
        public Button BtnExit;
        public PrestigeObj PanelPrestigeT;
        public PrestigeObj PanelPrestigeD;
    }

    public sealed class PrestigeObj : SmallViewObj
    {
        public Text TextTipsRule;
        public Text TextPrestigeLevel;
        public Text TextNull;
        public Text TextCostPotential;
        public Text TextAttr0;
        public Text TextAttr1;
        public Text TextAttr2;
        public Text TextAttr3;
        public Text TextAttr4;
        public Text TextAttr5;
        public Text TextAttr6;
        public Text TextAttr7;
        public ProgressScrollFilled ExpScroll;
        public TextButton BtnLevelUp;
        public SceneObject AttrAddition;
        internal Text[] TextAttrList => [TextAttr0, TextAttr1, TextAttr2, TextAttr3, TextAttr4, TextAttr5, TextAttr6, TextAttr7];
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnExit.SetOnAduioClick(BackToCave);
        mViewObj.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_camp_prestige"));
        InitCampPrestige(CampType.TianTing);
        InitCampPrestige(CampType.DiGe);
    }

    /// <summary>
    /// This window closes first; if Root.Open yields no cave window, nothing more happens.
    /// </summary>
    void BackToCave()
    {
        CloseWindow();
        Root.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_CaveChoose.ChildTab.CaveInfo, false);
    }

    void InitCampPrestige(CampType type)
    {
        var isHeaven = type == CampType.TianTing;
        var panel = isHeaven ? mViewObj.PanelPrestigeT : mViewObj.PanelPrestigeD;
        var first = isHeaven ? GameConstUtils.id_camp_level_origin_tian_ting : GameConstUtils.id_camp_level_origin_di_ge;
        var lastRuled = isHeaven ? GameConstUtils.camp_rule_unlock_tian_ting : GameConstUtils.camp_rule_unlock_di_ge;
        var rule = isHeaven ? "desc_camp_rule_tianting" : "desc_camp_rule_dige";
        // A camp the player has no entry for yet is shown at its first rank, taken from the table.
        // If that is missing too, the panel is left untouched.
        if ((Player.CampPrestigeDic.GetValueOrDefault(type) ?? Table<CampLevel>.Copy(first)) is not { } rank)
            return;

        // The rule is shown up to and including the level of the lastRuled row. Without that row
        // the comparison with null is false and the text stays empty.
        panel.TextTipsRule.Value = rank.Level <= Table<CampLevel>.Get(lastRuled)?.Level ? LobbyDialogue.GetDescStr(rule) : "";
        panel.TextPrestigeLevel.Value = rank.Name;
        var isTop = rank.NextID < 1;
        // 150 of 200 fills the bar to .75, and anything beyond the score still counts as 1. The
        // top rank, which has no next one, shows a full bar and no goal.
        panel.ExpScroll.Fresh(
            isTop ? 1 : Math.Min(1, (float)rank.CurPrestige / rank.Score),
            isTop ? $"{rank.CurPrestige}" : $"{rank.CurPrestige}/{rank.Score}"
        );

        var canPay = Player.Potential >= rank.Potential;
        panel.TextCostPotential.Value = isTop ? "声望等级已满" : $"潜能×{TUtility.GetLargerNumStr(rank.Potential)}";
        panel.TextCostPotential.Color = canPay ? Color.Black : Color.Red;
        // Rising takes three things: a next rank, enough potential and a full score. The red cost
        // text tells only of the potential.
        var canRise = !isTop && canPay && rank.CurPrestige >= rank.Score;
        panel.BtnLevelUp.Enable(canRise);
        panel.BtnLevelUp.SetOnAduioClick(() => BtnEvt_CampPrestigeLevelUp(type));

        // Made a list because it is counted and read by index below. With three bonuses TextAttr0
        // to TextAttr2 are filled and the other five hidden; there is room for eight. With none,
        // TextNull stands in their place.
        var bonus = LSpell.GetBookSpellProm([.. rank.BookSpell], []).ToList();
        foreach (var (i, text) in panel.TextAttrList.Index())
        {
            text.Object.SetActive(i < bonus.Count);
            if (i < bonus.Count)
                text.Value = $"{TUtility.TryGetAttrTypeStr(bonus[i].Key)}：{TUtility.TryGetValOfAttr(bonus[i].Key, bonus[i].Value)}";
        }
        panel.AttrAddition.SetActive(bonus.Count > 0);
        panel.TextNull.Object.SetActive(bonus.Count == 0);
    }

    void BtnEvt_CampPrestigeLevelUp(CampType type)
    {
        Ask<S2C_CampPrestigeLevelUp>(MessageBridge.Instance.C2S_CampPrestigeLevelUp(type), Answered);
    }

    void Answered(S2C_CampPrestigeLevelUp reply)
    {
        var type = reply.CampType;
        // Drawn before the check below, so the panel is renewed even when there is no lobby to
        // announce the rank in.
        InitCampPrestige(type);
        if (!Player.CampPrestigeDic.TryGetValue(type, out var rank) || LobbySceneMainUIMgr.Instance is not { } lobby)
            return;
        var news = $"{Camp.GetCampName(type)}声望晋升到了{rank.Name}";
        lobby.AppendLobbyTips(news);
        lobby.ShowSystemMsg(news, LobbyUIMsgType.System, false);
    }
}
