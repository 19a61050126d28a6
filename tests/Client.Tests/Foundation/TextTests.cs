/*
 * Pins down how numbers, attributes, colours, chat lines and enum values become text for the
 * player, mostly through static methods of TUtility. Words and colours come from the game's
 * tables, which the constructor loads before each case. Besides usual values the tests give
 * unknown, unreadable and too large ones, since these have fallbacks of their own.
 */
using Engine;

namespace Client.Tests;

public class TextTests
{
    public TextTests() => Tables.Load();

    /// <summary>
    /// Below 100,000 the number stands in full. From there it counts whole 万 and drops the rest, so
    /// 99,999,999 gives 9999; from 100,000,000 it counts in 千万.
    /// </summary>
    [Theory]
    [InlineData(-5, "-5")]
    [InlineData(99_999, "99999")]
    [InlineData(100_000, "10万")]
    [InlineData(99_999_999, "9999万")]
    [InlineData(100_000_000, "10千万")]
    public void Large_numbers_are_short(int number, string text) => Assert.Equal(text, TUtility.GetLargerNumStr(number));

    [Fact]
    public void Attributes_are_whole_numbers_or_shares()
    {
        Assert.Equal(("攻击", "2468"), (TUtility.TryGetAttrTypeStr(PromType.Attack), TUtility.TryGetValOfAttr(PromType.Attack, 2468)));
        // A share is stored in ten-thousandths: 2468 is 24.68%, shown with one decimal as 24.7%.
        Assert.Equal(
            ("毒抗", "24.7%"),
            (TUtility.TryGetAttrTypeStr(PromType.PoisonDmgDec), TUtility.TryGetValOfAttr(PromType.PoisonDmgDec, 2468))
        );
    }

    /// <summary>
    /// The value is taken relative to num_child_prom_start. At or below it the grade is 0, 1 to 300
    /// give grade 1, and 301 begins grade 2. Three grades share a colour: grade 11 has quality 11 /
    /// 3 = 3.
    /// </summary>
    [Theory]
    [InlineData(-1000, 0, "黄级下品", 0)]
    [InlineData(0, 0, "黄级下品", 0)]
    [InlineData(1, 1, "黄级中品", 0)]
    [InlineData(300, 1, "黄级中品", 0)]
    [InlineData(301, 2, "黄级上品", 0)]
    [InlineData(900, 3, "玄级下品", 1)]
    [InlineData(3001, 11, "天级上品", 3)]
    public void A_childs_attribute_has_a_grade(int above, int grade, string name, int quality)
    {
        Assert.Equal(
            TUtility.GetTextByQuality(name, quality),
            TUtility.GetAttrDesc(GameConstUtils.num_child_prom_start + above, out var index)
        );
        Assert.Equal(grade, index);
    }

    [Fact]
    public void Colours_come_from_the_texts_of_the_game()
    {
        var green = LobbyDialogue.GetDescStr("color_quality_green");
        Assert.Equal($"<color=#{green}>x</color>", TUtility.GetTextByQuality("x", 0));
        // An unknown quality leaves the text without a colour tag, while asking for the colour
        // alone falls back to green.
        Assert.Equal("x", TUtility.GetTextByQuality("x", 7));
        Assert.Equal(green, TUtility.GetColorStringByQuality(7));
        // Each channel is divided by 256 and not by 255, so FF stays just below 1. A text that is
        // no colour gives black.
        Assert.Equal(new Color(255 / 256f, 128 / 256f, 0), TUtility.Switch16ToColor("FF8000"));
        Assert.Equal(Color.Black, TUtility.Switch16ToColor("colour"));
    }

    [Fact]
    public void Numbers_are_read_from_lists_that_hold_other_things_too()
    {
        // In the array an unreadable entry becomes 0, so the others keep their places. The list
        // with ignoreZero drops it, along with a real 0.
        Assert.Equal([1, 0, 3], TUtility.SplitToIntArray("1|x|3", '|'));
        Assert.Equal([1, 3], TUtility.SplietToIntList("1|x|0|3", '|', ignoreZero: true));
        // 12 is 4 + 8. The sign bit counts as a flag as well and comes last, as int.MinValue.
        Assert.Equal([4, 8, int.MinValue], TUtility.GetPowList(12 | int.MinValue));
    }

    /// <summary>
    /// A run of characters that cannot stay becomes a single *, as with two emojis and a line
    /// break. A space inside a text is replaced too, but a line of nothing but spaces comes back
    /// unchanged.
    /// </summary>
    [Theory]
    [InlineData("你好,world 123!", "你好,world*123!")]
    [InlineData("😀😀\r\n", "*")]
    [InlineData("a\u0000b日", "a*b日")]
    [InlineData("(云)“雾”—", "(云)“雾”*")]
    [InlineData("   ", "   ")]
    public void A_chat_line_keeps_what_can_be_written(string said, string line) => Assert.Equal(line, TUtility.TransStringToLine(said));

    [Fact]
    public void A_number_takes_one_image_for_each_digit()
    {
        using var bench = new TestBench();
        var images = Enumerable.Range(0, 4).Select(_ => bench.Add<Image>()).ToList();
        // The index of a picture is its digit, and the plus sign stands at 10.
        string[] digits = [.. "0123456789+".Select(c => c.ToString())];
        Art.Open = _ => null;
        string Shown(int number, bool signed, int room = 4)
        {
            TUtility.SetNumToSpriteList(number, images[..room], digits, signed);
            bench.TakeErrors(); // there are no such pictures
            // Images that the number does not need are switched off, so only active ones are read:
            // 7 uses one of four.
            return string.Concat(images[..room].Where(i => i.Object.OwnActive).Select(i => i.Sprite));
        }
        // A number with more digits than images is shown as all nines: 12345 in four images gives
        // 9999.
        Assert.Equal(("7", "1204", "9999"), (Shown(7, false), Shown(1204, false), Shown(12345, false)));
        // The sign takes an image of its own. With three images two are left for digits, so 305
        // becomes +99.
        Assert.Equal(("+0", "+305", "+99"), (Shown(0, true), Shown(305, true), Shown(305, true, 3)));
    }

    [Fact]
    public void Players_read_words_for_each_kind_also_for_one_that_is_unknown()
    {
        // The words depend on the player's own sect: seen from Self, KunLun reads as the player's
        // own.
        const PrestigeLevel.PrestigeType self = PrestigeLevel.PrestigeType.Self;
        Assert.Equal(("散修盟", "本宗门"), (self.GetDesc(Sect.SectType.None), self.GetDesc(Sect.SectType.KunLun)));
        Assert.Equal(("圣域之力", "未知"), (GamePlayer.WealthType.SagePoint.GetDesc(), GamePlayer.WealthType.None.GetDesc()));
        Assert.Equal(("谪仙楼", "综合"), (Achievement.AchieveSubType.ZheXian.GetDesc(), Achievement.AchieveSubType.Max.GetDesc()));
        Assert.Equal(("仙法领悟", "未知"), (MindTreeNodeType.modSpellLearn.GetDesc(), MindTreeNodeType.npc.GetDesc()));
        // The fallback differs between kinds: here None has a word of its own and Max is the
        // unknown one.
        Assert.Equal(
            ("法宝", "项链", "未知"),
            (Equip.PosType.None.GetDesc(), Equip.PosType.Passive3.GetDesc(), Equip.PosType.Max.GetDesc())
        );
        Assert.Equal(
            ("<color=#333333FF>忍</color>", "<color=#444444FF>无</color>"),
            (Spell.EffectMiscType.HurtSignet.GetDesc(), ((Spell.EffectMiscType)99).GetDesc())
        );
    }
}
