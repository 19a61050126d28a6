/*
 * Checks how configured texts and numbers become values the game can use, and how formulas round
 * and cap. The tests change rows of the loaded tables in place, since constants and texts are
 * looked up there at the time of the call, and put the old value back in a finally block. The
 * tables are static, so a change left behind would reach later tests.
 */
namespace Client.Tests;

/// <summary>Texts, constants and formulas.</summary>
public class FormulaTests
{
    public FormulaTests() => Tables.Load();

    /// <summary>Calls with one constant changed.</summary>
    static T With<T>(string constant, string value, Func<T> call)
    {
        // This must be the live row and not a copy, or the call would not see the new value. The
        // call comes as a function so that it runs between change and restore, which also lets one
        // With stand inside another.
        var row = GameConst.GameConstFetcher.GetGameConstNoCopy(constant)!;
        var before = row.mNum;
        row.mNum = value;
        try
        {
            return call();
        }
        finally
        {
            row.mNum = before;
        }
    }

    /// <summary>
    /// Spaces around the number are allowed. 3000000000 is beyond the range of an int and counts as
    /// 0, like a text without a number.
    /// </summary>
    [Theory]
    [InlineData("abc", 0)]
    [InlineData(" 12 ", 12)]
    [InlineData("-3", -3)]
    [InlineData("3000000000", 0)]
    public void A_constant_is_a_whole_number_or_nothing(string text, int value) =>
        Assert.Equal(value, With("max_gold", text, () => GameConstUtils.max_gold));

    [Fact]
    public void A_constant_that_would_spoil_the_game_gives_way_to_one_that_works()
    {
        Assert.Equal(1000, With("num_connect_out_time", "300", () => GameConstUtils.num_connect_out_time));
        // The speed is held in ten-thousandths, so 15000 gives 1.5. Zero has no common rule: the
        // speed falls back to 2, ads_poly_pct keeps 0 and advert_play_flag becomes int.MaxValue.
        Assert.Equal(1.5f, With("num_battle_up_speed", "15000", () => GameConstUtils.num_battle_up_speed));
        Assert.Equal(2, With("num_battle_up_speed", "0", () => GameConstUtils.num_battle_up_speed));
        Assert.Equal(0, With("ads_poly_pct", "0", () => GameConstUtils.ads_poly_pct));
        Assert.Equal(int.MaxValue, With("advert_play_flag", "0", () => GameConstUtils.advert_play_flag));
        Assert.False(With("wechat_pay_open", "2", () => GameConstUtils.wechat_pay_open));
    }

    [Theory]
    [InlineData("给{0}", new[] { "甲" }, "给甲")]
    [InlineData("给{0}", new[] { "甲", "乙" }, "给甲")]
    [InlineData("给{0}", new string[0], "文本参数个数不匹配:desc_gold|0")]
    [InlineData("给{0", new[] { "甲" }, "文本参数个数不匹配:desc_gold|1")]
    [InlineData("{0}", new[] { @"一\n二\f\u3000\t" }, "一\n二\f\u3000\\t")]
    [InlineData("", new[] { "甲", "乙" }, "文本为空:desc_gold,|甲|乙")]
    public void A_text_is_filled_or_shows_its_key(string template, string[] told, string shown)
    {
        var row = ConfigHelper
            .Tables.Single(t => t.Name == nameof(LobbyDialogue))
            .All.Cast<LobbyDialogue>()
            .Single(r => r.Name == "desc_gold");
        var before = row.Describe;
        row.Describe = template;
        try
        {
            Assert.Equal(shown, LobbyDialogue.GetDescStr("desc_gold", told));
        }
        finally
        {
            row.Describe = before;
        }
    }

    /// <summary>
    /// Length is counted in characters, not bytes: a修行人墨溪 has six. The case with a line break at
    /// the end matters because $ in a .NET pattern also matches before a final one.
    /// </summary>
    [Theory]
    [InlineData("abcd5", false)]
    [InlineData("abcd56", true)]
    [InlineData("a修行人墨溪", true)]
    [InlineData("_abcdef", false)]
    [InlineData("abcdef\n", false)]
    [InlineData("abcdefghijklm", true)]
    [InlineData("abcdefghijklmn", false)]
    public void An_account_name_has_6_to_13_characters(string name, bool fine) => Assert.Equal(fine, GameUtils.validateUserName(name));

    /// <summary>
    /// With intervals of 60000, exactly 60,000 left already costs 2, as the second interval has
    /// begun. The largest long must end at the cap of 500 without overflowing.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(60_000, 2)]
    [InlineData(long.MaxValue, 500)]
    public void Each_interval_begun_costs_one_jade(long left, int jade) =>
        Assert.Equal(
            jade,
            With("num_accelerate_time", "60000", () => With("num_accelerate_max_diamond", "500", () => GameUtils.GetAccelerateCost(left)))
        );

    [Fact]
    public void Incomes_grow_with_luck_and_a_monthly_card()
    {
        T Share<T>(Func<T> call) => With("num_vip_income_addtion", "2000", call);
        Assert.Equal(13, Share(() => GameUtils.GetTravelIncome(10, 10, true))); // 10 × (1 + 0.1 + 0.2)
        Assert.Equal(35, Share(() => GameUtils.GetZazenExpIncome(10, 10, 2500, 1000, 20, true))); // 20 × (1 + 0.25 + 0.1 + 0.2 + 0.2)
        // A second argument of 9 gives no increase in spite of the card, and without card or luck
        // 7 stays 7. The last is 10 × (1 + 0.1 + 0.2) = 13.
        Assert.Equal(
            (7, 7, 13),
            Share(() =>
                (
                    GameUtils.GetPrestigeMoneyReward(7, 9, true, 50),
                    GameUtils.GetPrestigeMoneyReward(7, 10, false, 0),
                    GameUtils.GetPrestigeMoneyReward(10, 10, true, 10)
                )
            )
        );
        // 10 × 0.15 is 1.5 and comes out as 2, whereas the 22.736 of getChildProm below is cut to
        // 22.
        Assert.Equal(2, With("ratio_vip_cross_gold_add", "1500", () => GameUtils.GetCrossStatisCrossGold(10, true)));
        Assert.Equal((99, 100), (GameUtils.GetRetreatProp(9000, 900, 99), GameUtils.GetRetreatProp(9000, 1000, 50)));
        Assert.Equal((10, 22), (GameUtils.getChildProm(10, 2300), GameUtils.getChildProm(10, 4300))); // 10 × (1.2 + 1.2⁴ - 1)
    }
}
