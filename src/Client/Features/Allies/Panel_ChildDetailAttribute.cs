/*
 * Shows a child's fighting numbers by way of a hero. OpenPanel looks up the child, takes the hero
 * that its level row names, applies the child's own attributes to it and writes a line for each
 * number through GetAttrStr. The numbers are worked out at each opening and are not refreshed in
 * between.
 */
using Engine;

namespace Client;

/// <summary>What a child of the player's can do at its level, in numbers.</summary>
public sealed class Panel_ChildDetailAttribute : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextStr;
        public Text TextCon;
        public Text TextMind;
        public Text TextVit;
        public Text TextMana;
        public Text TextHp;
        public Text TextMDef;
        public Text TextAtk;
        public Text TextMp;
        public Text TextPDef;
        public Text TextHit;
        public Text TextMiss;
        public Text TextCrit;
        public Text TextDefCrit;
        public Text TextBroken;
        public Text TextBlock;
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);

    public void OpenPanel(int childIdx)
    {
        Object.SetActive(true);
        // An index that is not in ChildDic ends here without a message, unlike the missing table
        // rows below.
        if (State.ChildAccessor.ChildDic.GetValueOrDefault(childIdx) is not { } child)
            return;
        if (child.ChildLevelUp is not { } level || Table<Hero>.Copy(level.HeroID) is not { } hero)
        {
            Root.MessageBox.ShowInfo_OnlyOk("本地配置缺失，请重新启动游戏", Color.Black);
            return;
        }
        // The effect shows only in hero itself, so this has to run before GetProm reads the
        // numbers.
        hero.PropertiesChild(child.PromDic);
        var v = mViewObj;
        (Text, PromType)[] attributes =
        [
            (v.TextStr, PromType.Str),
            (v.TextMana, PromType.Mana),
            (v.TextCon, PromType.Con),
            (v.TextVit, PromType.Vit),
            (v.TextMind, PromType.Mind),
            (v.TextAtk, PromType.Attack),
            (v.TextHp, PromType.Hp),
            (v.TextMDef, PromType.DefMagic),
            (v.TextPDef, PromType.DefPhysical),
            (v.TextMp, PromType.Mp),
            (v.TextHit, PromType.Hit),
            (v.TextMiss, PromType.Dodge),
            (v.TextCrit, PromType.Crit),
            (v.TextDefCrit, PromType.Resilience),
            (v.TextBroken, PromType.Broken),
            (v.TextBlock, PromType.Block),
        ];
        foreach (var (text, kind) in attributes)
            text.Value = GetAttrStr(hero.GetProm(kind), kind);
    }

    /// <summary>
    /// The kind picks both the caption and the way the number is written, so the value must belong
    /// to the same kind.
    /// </summary>
    static string GetAttrStr(int value, PromType promType) =>
        $"{TUtility.TryGetAttrTypeStr(promType)}: {TUtility.TryGetValOfAttr(promType, value)}";

    public void ClosePanel() => Object.SetActive(false);
}
