/*
 * Writes a hero's values into bound texts, as whole numbers or as percentages. Show pairs each
 * text with its value in two tables, and the table a pair stands in decides its format; one local
 * function then sets words and colour. The texts must be in place before Show is called. It reads
 * the hero only during the call, so later changes appear once it runs again.
 */
using Engine;

namespace Client;

/// <summary>All values of a hero, each in a text of its own.</summary>
public abstract class HeroSheet(UIViewBase view) : BoundControls(view)
{
    /// <summary>
    /// The tables in Show link text and value, and names can differ: MissText shows Dodge,
    /// DefCritText Resilience, DefCritDmgText Tough.
    /// </summary>
    public Text TextStr;
    public Text TextLuk;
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
    public Text IceDmg;
    public Text FireDmg;
    public Text ThurderDmg;
    public Text PoisonDmg;
    public Text YinDmg;
    public Text YangDmg;
    public Text IceDef;
    public Text FireDef;
    public Text ThurderDef;
    public Text PoisonDef;
    public Text YinDef;
    public Text YangDef;

    /// <param name="none">the colour of a value that is 0</param>
    internal void Show(Hero hero, string none = "ink")
    {
        // Printed as they are: 150 reads 150 here, but would read 1.5% among the shares.
        ReadOnlySpan<(Text, int)> points =
        [
            (TextStr, hero.Str),
            (TextLuk, hero.Luk),
            (TextMana, hero.Mana),
            (TextVit, hero.Vit),
            (TextMind, hero.Mind),
            (TextCon, hero.Con),
            (HpText, hero.Hp),
            (MpText, hero.Mp),
            (AtkText, hero.Attack),
            (PDefText, hero.DefPhysical),
            (MDefText, hero.DefMagic),
        ];
        // hundredths of a per cent
        ReadOnlySpan<(Text, int)> shares =
        [
            (HitText, hero.Hit),
            (MissText, hero.Dodge),
            (BrokenText, hero.Broken),
            (BlockText, hero.Block),
            (CritText, hero.Crit),
            (DefCritText, hero.Resilience),
            (CritDmgText, hero.CritRate),
            (DefCritDmgText, hero.Tough),
            (UpDmgText, hero.DmgInc),
            (DownDmgText, hero.DmgDec),
            (IceDmg, hero.IceDmgInc),
            (FireDmg, hero.FireDmgInc),
            (ThurderDmg, hero.ThunderDmgInc),
            (PoisonDmg, hero.PoisonDmgInc),
            (YinDmg, hero.YinDmgInc),
            (YangDmg, hero.YangDmgInc),
            (IceDef, hero.IceDmgDec),
            (FireDef, hero.FireDmgDec),
            (ThurderDef, hero.ThunderDmgDec),
            (PoisonDef, hero.PoisonDmgDec),
            (YinDef, hero.YinDmgDec),
            (YangDef, hero.YangDmgDec),
        ];
        foreach (var (text, value) in points)
            Show(text, value, $"{value}");
        // Dividing by 100f keeps the fraction that whole-number division would drop: 1234 gives
        // 12.34 and reads 12.3%.
        foreach (var (text, value) in shares)
            Show(text, value, $"{value / 100f:F1}%");

        // Colour follows the raw value, not the words: a share of 4 reads 0.0% but still gets ink.
        void Show(Text text, int value, string words)
        {
            // Colour is set in both cases, so a text that was 0 for the last hero returns to ink.
            text.Value = words;
            text.Color = Style.Current.Color(value == 0 ? none : "ink");
        }
    }
}
