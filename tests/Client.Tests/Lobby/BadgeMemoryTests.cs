/*
 * Checks the memory behind the badges, and the arithmetic of finished guide steps, without
 * windows. State is written straight into the player's data and GuideMgr or Window_Guide is then
 * asked what follows from it. xUnit creates the class anew for each test, so every test begins
 * with its own TestPlayer and with the player's id set before GuideMgr is used.
 */
namespace Client.Tests;

/// <summary>What the player has been shown on this device.</summary>
public sealed class BadgeMemoryTests : IDisposable
{
    readonly TestPlayer game = new();
    static GuideMgr Guide => GuideMgr.Instance;

    public BadgeMemoryTests() => game.State.PlayerData.PlayerUid = 7;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_thing_is_noted_once_and_lights_the_way_to_it()
    {
        foreach (var id in new[] { 1, 412, 12, 12 }) // one is the end of another
            Guide.AddOnceBadge(OnceBadgeType.NewAuxSkill, id);
        Assert.Equal([1, 412, 12], Guide.GetOnceBadge(OnceBadgeType.NewAuxSkill));
        Assert.Equal(BadgeStatus.ShowBadge, Guide.GetUIStatus(GuidePointUI.Lobby_CaveBtn));
        Assert.Equal(BadgeStatus.ShowBadge, Guide.GetUIStatus("Cave_AuxSkillTab_SkillType412"));

        // Ids are compared whole: 2 is the last digit of both 412 and 12, yet nothing may be
        // removed.
        Assert.False(Guide.RemoveOnceBadge(OnceBadgeType.NewAuxSkill, 2, false));
        Assert.True(Guide.RemoveOnceBadge(OnceBadgeType.NewAuxSkill, 12, false));
        Assert.Equal([1, 412], Guide.GetOnceBadge(OnceBadgeType.NewAuxSkill));
        // With true as the last argument the list is cleared, whatever the id; 0 was never noted.
        Assert.True(Guide.RemoveOnceBadge(OnceBadgeType.NewAuxSkill, 0, true));
        Assert.False(Guide.GetOnceBadgeHave(OnceBadgeType.NewAuxSkill));
    }

    /// <summary>
    /// The callback would report a change, so it must not run when the state stays the same.
    /// </summary>
    [Fact]
    public void A_badge_that_was_never_lit_has_nothing_to_put_out() =>
        Assert.False(Guide.SetUIStatus(GuidePointUI.Lobby_ShopBtn, BadgeStatus.Normal, () => Assert.Fail("nothing has changed")));

    [Fact]
    public void A_rise_marks_what_its_levels_have_opened_and_nothing_before()
    {
        game.State.PlayerData.Level = 12;
        // The argument is the level before the rise. The range excludes 9 and includes 12, the
        // level that the player has now.
        Guide.LevelUp(9);
        var sites = Table<Travel>.Rows.Values.Where(site => site.Level is > 9 and <= 12).Select(site => site.Idx);
        Assert.Equal(sites, Guide.GetOnceBadge(OnceBadgeType.NewTravel));
        Assert.Equal(
            [(int)AuxSkillLevel.SkillType.MakeDrug, (int)AuxSkillLevel.SkillType.GatherHerb],
            Guide.GetOnceBadge(OnceBadgeType.NewAuxSkill)
        );
        Assert.Empty(Guide.GetOnceBadge(OnceBadgeType.OpenMarket));
    }

    [Fact]
    public void What_has_opened_while_the_player_was_away_is_marked_at_the_return()
    {
        var realm = Table<MapData>.Rows.Values.Last(map => map.Type == MapData.MapType.SingleMap);
        game.State.PlayerData.Level = realm.OpenLevel - 1;
        // The first call sets the level to compare with, one below the realm's; the second finds
        // the rise of one level and marks what opened with it.
        Guide.Init();
        game.State.PlayerData.Level++;
        Guide.Init();
        Assert.Equal([realm.Idx], Guide.GetOnceBadge(OnceBadgeType.NewDungeonMap));
        Guide.RemoveOnceBadge(OnceBadgeType.NewDungeonMap, realm.Idx, false);
        // The level has not changed since, so a mark that was removed must not come back.
        Guide.Init();
        Assert.Empty(Guide.GetOnceBadge(OnceBadgeType.NewDungeonMap));
    }

    [Theory]
    [
        InlineData(0b101, 0, true),
        InlineData(0b101, 1, false),
        InlineData(0b101, 64, true), // the mask has room for 64: later steps share it
        InlineData(long.MinValue, 63, true),
        InlineData(-1L, -1, false)
    ]
    public void Each_step_of_the_guide_is_finished_by_itself(long mask, int step, bool finished)
    {
        game.State.PlayerData.FinishGuideStep = mask;
        Assert.Equal(finished, Window_Guide.IsStepFinished((GuideTo)step));
    }

    [Fact]
    public void Steps_of_a_sequence_wait_for_the_one_before()
    {
        game.State.PlayerData.FinishGuideStep = 1 << 4;
        Assert.True(Window_Guide.IsGuideStepCanDoSequence(GuideTo.Clerk));
        Assert.False(Window_Guide.IsGuideStepCanDoSequence(GuideTo.Answer));
        Assert.True(Window_Guide.IsGuideStepCanDoSequence(GuideTo.Scarecrow));
        Assert.False(Window_Guide.IsGuideStepCanDoSequence(GuideTo.FirstEnding));
    }
}
