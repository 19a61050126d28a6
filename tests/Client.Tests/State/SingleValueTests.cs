/*
 * Checks how the client takes in reports of a single attribute, where a type says what the numbers
 * mean and their position says which is which. Most tests send a few reports through Tell and then
 * read the state, since the outcome often depends on the value before: gains and losses are
 * differences between reports. Two reports come in the 64-bit packet instead, for values such as
 * times.
 */
namespace Client.Tests;

/// <summary>Single values that the server reports as they change.</summary>
public class SingleValueTests
{
    static void Tell(TestPlayer game, PlayerAttribute type, params int[] values) =>
        game.Tell(new S2C_SnapshotPlayerAttribute { Type = type, Attributes = values });

    [Fact]
    public void What_is_earned_and_spent_counts_towards_achievements()
    {
        using var game = new TestPlayer();
        var counts = game.State.AchievementAccessor;
        // The reports are totals: from 0 to 100 adds 100, to 70 spends 30, the repeated 70 counts
        // as nothing, and to 90 adds 20. That makes 120 added and 30 spent.
        foreach (var gold in new[] { 100, 70, 70, 90 })
            Tell(game, PlayerAttribute.Gold, gold);
        foreach (var diamonds in new[] { 50, 20, 60 })
            Tell(game, PlayerAttribute.Diamond, diamonds);
        Assert.Equal((120, 30, 30), (counts.AddGold, counts.ConsumeGold, counts.ConsumeDiamond));
        Assert.Equal((90, 60), (game.State.PlayerData.Gold, game.State.PlayerData.Diamond));
    }

    [Fact]
    public void Steps_on_a_contested_map_count_only_forwards()
    {
        using var game = new TestPlayer();
        Tell(game, PlayerAttribute.PVPResMapPoint, 10, 3);
        Tell(game, PlayerAttribute.PVPResMapPoint, 11, 3);
        // Without a second number the position still moves to 12, while the index stays 3. The
        // three reports together count as one move.
        Tell(game, PlayerAttribute.PVPResMapPoint, 12);
        Assert.Equal((12, 3), (game.State.ActivityData.pvpResMapPoint, game.State.ActivityData.resMapMoveIndex));
        Assert.Equal(1, game.State.AchievementAccessor.AchievementCountDic[Achievement.ConType.PVEResMapMove]);
    }

    [Fact]
    public void A_camps_points_stay_when_its_level_rises_and_never_reach_the_table()
    {
        using var game = new TestPlayer();
        // Fetched once and read after each report, so the client must change this dictionary in
        // place and not put another there.
        var camps = game.State.PlayerData.CampPrestigeDic;
        var first = GameConstUtils.id_camp_level_origin_tian_ting;
        Tell(game, PlayerAttribute.CampPrestige, (int)Camp.CampType.TianTing, 499);
        Assert.Equal((first, 499), (camps[Camp.CampType.TianTing].Idx, camps[Camp.CampType.TianTing].CurPrestige));

        var next = camps[Camp.CampType.TianTing].NextID;
        // The level brings another CampLevel, and the 499 points must be carried over to it.
        Tell(game, PlayerAttribute.CampPresitgeLevel, (int)Camp.CampType.TianTing, next);
        Assert.Equal((next, 499), (camps[Camp.CampType.TianTing].Idx, camps[Camp.CampType.TianTing].CurPrestige));
        // Points are kept on copies. Written to the table's rows, they would be there for whoever
        // reads the table next.
        Assert.Equal((0, 0), (Table<CampLevel>.Get(first)!.CurPrestige, Table<CampLevel>.Get(next)!.CurPrestige));

        Tell(game, PlayerAttribute.CampPrestige, 7, 5); // there is no such camp
        Assert.Single(camps);
    }

    [Fact]
    public void The_years_of_who_becomes_immortal_run_faster_at_once()
    {
        using var game = new TestPlayer();
        var ascent = AppTimer.CurTimeStampMsSecond;
        game.State.PlayerData.BirthTime = ascent;
        Tell(game, PlayerAttribute.Level, GamePlayer.FairyLevel);
        // 49 hours are two full days and one hour, and only full days count. The age at BirthTime
        // is 16, and each day adds num_fairy_age_one_day.
        AppTimer.SetCurStamp(ascent + 49 * 3_600_000);
        Assert.Equal(16 + 2 * GameConstUtils.num_fairy_age_one_day, game.State.PlayerData.GetAge());
    }

    [Fact]
    public void A_report_with_too_few_numbers_changes_nothing()
    {
        using var game = new TestPlayer();
        Tell(game, PlayerAttribute.RaceSectAfterWin, 4, 80, 2);
        // The rank and points it does bring are not taken either: 4 and 80 stay, because the third
        // number is missing.
        Tell(game, PlayerAttribute.RaceSectAfterWin, 1, 90);
        Tell(game, PlayerAttribute.Level);
        var race = game.State.RaceAccessor;
        Assert.Equal((4, 80, 2, 1), (race.RankNum, race.Point, race.SectChallengeNum, game.State.PlayerData.Level));
    }

    [Fact]
    public void A_law_page_exists_once_it_or_a_later_one_is_used()
    {
        using var game = new TestPlayer();
        // The first number is the page, counted from 0: using page 2 makes pages 0 and 1 as well,
        // both empty. The next report then sets the unlock of page 1 to 6, and the time to 9000.
        Tell(game, PlayerAttribute.ChangeRule, 2, 77);
        game.Tell(new S2C_SnapshotPlayerAttributeLong { Type = PlayerAttribute.RuleUnlockPos, Attributes = [1, 6, 9000] });
        Assert.Equal([(0, 0), (0, 6), (77, 0)], game.State.FormatAccessor.RulePageList.Select(page => (page.Rule, page.RuleUnlock)));
        Assert.Equal(9000, game.State.FormatAccessor.RuleUnlockTime);
    }

    [Fact]
    public void The_64_bit_report_of_a_new_day_resets_what_was_used_up()
    {
        using var game = new TestPlayer();
        // 5,000,000,000 does not fit into an int, hence this packet. The values are taken by
        // position, and the final 1 becomes true.
        game.Tell(new S2C_SnapshotPlayerAttributeLong { Type = PlayerAttribute.DailyRefreshNum, Attributes = [5_000_000_000, 1, 2, 3, 1] });
        var player = game.State.PlayerData;
        Assert.Equal(
            (5_000_000_000, 1, 2, 3, true),
            (
                player.NextDailyRefreshTime,
                player.ExchangeGoldNum,
                player.PlayAdsNum,
                game.State.GodhoodAccessor.GodChallengeNum,
                player.IsGetCompensateIncome
            )
        );
    }
}
