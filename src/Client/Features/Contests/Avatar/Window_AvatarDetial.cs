/*
 * Shows the player's avatar on two tabs: its figures, made from a base hero plus the avatar's own
 * gains, and its spells and pets. Each tab's handler calls Turn to switch panels and buttons, then
 * fills its panel from Avatar.AvatarData. In the DevelopEnd stage the window is the stage's own
 * page, so it opens on the figures and has no return button. In other stages it opens on the
 * spells and pets and offers the way back to the running stage.
 */
using Engine;

namespace Client;

/// <summary>The player's finished avatar: what it was cut from, and what it has learnt.</summary>
public sealed class Window_AvatarDetial : AvatarPage
{
    public sealed class ViewObj(UIViewBase view) : LoreView(view)
    {
        public SceneObject Panel_Detial;
        public SceneObject Panel_Config;
        public TextButton BtnShowDetial;
        public TextButton BtnShowConfige;
        public TextButton BtnReturn;
        public TextButton BtnTab;
        public Button BtnExit;
        public Text TextStr;
        public Text TextMana;
        public Text TextVit;
        public Text TextMind;
        public Text TextCon;
        public Text HpText;
        public Text MpText;
        public Text AtkText;
        public Text PDefText;
        public Text MDefText;
        public Text HitText;
        public Text MissText;
        public Text BrokenText;
        public Text BlockText;
        public Text CritText;
        public Text DefCritText;
        public Text CritDmgText;
        public Text DefCritDmgText;
        public Text UpDmgText;
        public Text DownDmgText;
    }

    const int Below = -228;

    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>Between cutting and fighting.</summary>
    protected override bool IsStage => Avatar.RaceStage == AvatarRaceStage.DevelopEnd;

    public void OpenWindow()
    {
        OpenWin();
        var v = mViewObj;
        v.BtnTab.SetEnabled(false, TextButton.ColorText.Yellow);
        v.BtnTab.TextBtn!.Value = AvatarAccessor.GetStageName(Avatar.RaceStage);
        v.BtnExit.SetOnAduioClick(Leave);
        v.BtnShowDetial.SetOnAduioClick(BtnEvt_EnterDetailPanel);
        v.BtnShowConfige.SetOnAduioClick(BtnEvt_EnterConfigPanel);
        v.BtnReturn.SetOnAduioClick(() => OpenStage(Avatar.RaceStage));
        v.InfoDesc.SetActive(false);

        // Read once, so that the layout and the first tab agree. As a stage page two buttons share
        // the row at -180 and 210; otherwise three stand at -367, -2 and 363.
        var isStage = IsStage;
        v.BtnReturn.Object.SetActive(!isStage);
        v.BtnShowDetial.Node.Position = new(isStage ? -180 : -367, Below, 0);
        v.BtnShowConfige.Node.Position = new(isStage ? 210 : -2, Below, 0);
        v.BtnReturn.Node.Position = new(363, Below, 0);
        if (isStage)
            BtnEvt_EnterDetailPanel();
        else
            BtnEvt_EnterConfigPanel();
    }

    void Turn(bool toConfig)
    {
        var v = mViewObj;
        v.Panel_Config.SetActive(toConfig);
        v.Panel_Detial.SetActive(!toConfig);
        // The button of the tab on show is disabled and yellow, the other one enabled and white,
        // so a press always leads to the other tab.
        v.BtnShowDetial.SetEnabled(toConfig, toConfig ? TextButton.ColorText.White : TextButton.ColorText.Yellow);
        v.BtnShowConfige.SetEnabled(!toConfig, toConfig ? TextButton.ColorText.Yellow : TextButton.ColorText.White);
    }

    void BtnEvt_EnterDetailPanel()
    {
        Turn(toConfig: false);
        // Has to follow Turn, which has just enabled this button. Without spells the other tab is
        // kept shut.
        if (Avatar.AvatarData.SpellList.Count == 0)
            mViewObj.BtnShowConfige.Enable(false);
        // Each figure starts from this hero, so without its row the texts are left as they are.
        if (Table<Hero>.Get(GameConstUtils.id_avatar_develop_origin) is not { } hero)
            return;
        // Only the five attributes include the avatar's gains. Life, mana, attack and the two
        // defences are taken from the base hero alone.
        var v = mViewObj;
        (Text, string, int)[] numbers =
        [
            (v.TextStr, "力量", Sum(PromType.Str)),
            (v.TextMana, "法力", Sum(PromType.Mana)),
            (v.TextVit, "魂力", Sum(PromType.Vit)),
            (v.TextMind, "神识", Sum(PromType.Mind)),
            (v.TextCon, "体魄", Sum(PromType.Con)),
            (v.HpText, "生命", hero.Hp),
            (v.MpText, "灵力", hero.Mp),
            (v.AtkText, "攻击", hero.Attack),
            (v.PDefText, "物防", hero.DefPhysical),
            (v.MDefText, "法防", hero.DefMagic),
        ];
        (Text, string, PromType)[] shares =
        [
            (v.HitText, "命中", PromType.Hit),
            (v.MissText, "闪避", PromType.Dodge),
            (v.BrokenText, "破招", PromType.Broken),
            (v.BlockText, "招架", PromType.Block),
            (v.CritText, "暴击", PromType.Crit),
            (v.DefCritText, "抗暴", PromType.Resilience),
            (v.CritDmgText, "暴伤", PromType.CritRate),
            (v.DefCritDmgText, "韧性", PromType.Tough),
            (v.UpDmgText, "增伤", PromType.DmgInc),
            (v.DownDmgText, "减伤", PromType.DmgDec),
        ];
        foreach (var (text, name, value) in numbers)
            text.Value = $"{name}: {value}";
        // These values are kept in hundredths of a percent: 1250 is shown as 12.5%. Dividing by a
        // float preserves the decimal.
        foreach (var (text, name, kind) in shares)
            text.Value = $"{name}: {Sum(kind) / 100f:f1}%";

        // A kind the avatar has gained nothing in is missing from PromDic and adds 0. A hero's 100
        // with a gain of 25 gives 125, without one it stays 100.
        int Sum(PromType kind) => hero[kind] + Avatar.AvatarData.PromDic.GetValueOrDefault(kind);
    }

    void BtnEvt_EnterConfigPanel()
    {
        Turn(toConfig: true);
        mViewObj.ShowLore(this, Avatar.AvatarData.SpellList, Avatar.AvatarData.PetList);
    }
}
