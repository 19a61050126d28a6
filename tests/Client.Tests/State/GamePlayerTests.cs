/*
 * Builds bare GamePlayer records and checks the values worked out from them with the tables and
 * the clock. The constructor loads the tables and sets the static clock to Now, and the tests
 * write births, icons and titles as distances from that moment. Now and Hour are in milliseconds,
 * while title times are stored in seconds.
 */
namespace Client.Tests;

/// <summary>What follows from the role's record and the time.</summary>
public class GamePlayerTests
{
    const long Now = 1_700_000_000_000;
    const long Hour = 3_600_000;

    /// <summary>
    /// xUnit creates the class anew for every case, so a clock moved by one test is back at Now for
    /// the next.
    /// </summary>
    public GamePlayerTests()
    {
        Tables.Load();
        AppTimer.SetCurStamp(Now);
    }

    /// <summary>
    /// Age starts at 16 and drops part days: 36 hours make 17. A FairyTime of 0 marks a player who
    /// is not immortal.
    /// </summary>
    [Theory]
    [InlineData(36, 0, 17)]
    [InlineData(48, 12, 16 + 2 + 4)] // an immortal's day is ten years, half of one less what the days have counted
    public void Age_runs_a_year_a_day_and_faster_for_immortals(int hoursOfLife, int hoursImmortal, int age) =>
        Assert.Equal(
            age,
            new GamePlayer
            {
                BirthTime = Now - hoursOfLife * Hour,
                FairyTime = hoursImmortal == 0 ? 0 : Now - hoursImmortal * Hour,
            }.GetAge()
        );

    /// <summary>
    /// Level 325 belongs to a realm that starts at 321. From 320 it lies in the next realm and is
    /// named by it; from 321 the number is shown.
    /// </summary>
    [Theory]
    [InlineData(320, "天仙初期")]
    [InlineData(321, "325级")] // who reads the own realm there would not know what is missing
    public void What_waits_for_a_level_names_its_realm_or_within_the_own_one_the_level(int level, string name) =>
        Assert.Equal(name, new GamePlayer { Level = level }.NameAhead(325));

    [Fact]
    public void Icons_and_titles_last_as_long_as_their_rows_say()
    {
        using var host = new Engine.Headless(); // the clock stands between its frames
        AppTimer.SetCurStamp(Now);
        var icon = Table<HeadIcon>.Rows.Values.First(row => row.Time > 0);
        var title = Table<Title>.Get(GameConstUtils.id_race_champion_title)!;
        // The icon has lasted exactly its time and still counts. The title has up to a second
        // left, through the + 1 after the division into seconds.
        var player = new GamePlayer
        {
            HeadIconIdx = icon.Idx,
            IconTimeMap = new() { [icon.Idx] = Now - icon.Time },
            TitleTimeDic = new() { [title.Idx] = (int)((Now - title.Duration) / 1000) + 1 },
        };
        Assert.Equal(
            (icon.Idx, "至尊", true, false),
            (player.GetCurHeradIconIdx(), player.GetCurCrossTitle(), player.isCanEnterCrossCity(), player.IsTitleEmpty())
        );

        // One second more ends both: the icon falls back to the default one and the title to the
        // common word.
        AppTimer.SetCurStamp(Now + 1000);
        Assert.Equal(
            (GameConstUtils.id_default_icon, "(已过期)", "普通", true),
            (player.GetCurHeradIconIdx(), player.GetHeadIconRemainTimeString(icon.Idx), player.GetCurCrossTitle(), player.IsTitleEmpty())
        );
    }

    [Fact]
    public void Medicines_camps_a_god_position_and_sage_points_add_to_the_hero()
    {
        var pill = Table<Item>.Rows.Values.First(row => row.EffectType == Item.ItemEffectType.AddProm);
        var god = Table<God>.Rows.Values.First();
        const int door = 1102950011; // 289 life and 14 defence
        const int legs = 1102950021; // 14 defence and 10 to block
        var player = new GamePlayer
        {
            EatMedicine = new() { [pill.Idx] = 3 },
            Godhood = god.Idx,
            SagePoint = 149,
            CampPrestigeDic = new()
            {
                [Camp.CampType.TianTing] = new() { BookSpell = [door, legs] },
                [Camp.CampType.DiGe] = new() { BookSpell = [door] },
            },
        };
        Assert.Equal(new() { [(PromType)pill.EffectMisc[0]] = 3 * pill.EffectMisc[1] }, player.GetMedicineProm());
        // A spell counts once for each camp that holds it: the door in two camps gives 578 life,
        // and with the legs 42 defence.
        Assert.Equal(
            new()
            {
                [PromType.Hp] = 289 + 289,
                [PromType.DefPhysical] = 14 + 14 + 14,
                [PromType.Block] = 10,
            },
            player.GetCampProm()
        );
        Assert.Equal(
            new()
            {
                [PromType.Hp] = 402,
                [PromType.Attack] = 40,
                [PromType.DefPhysical] = 20,
                [PromType.DefMagic] = 20,
            },
            player.GetSagePromAddition()
        );
        // These are the values of the first row in the God table, so they move if another row
        // comes first.
        Assert.Equal((8, 1), (player.GetGodProm()[PromType.Str], player.GetGodAddLuk()));
    }

    [Fact]
    public void Tasks_come_from_the_ladder_that_an_ended_one_leads_to()
    {
        var own = new PrestigeLevel { Type = PrestigeLevel.PrestigeType.Self };
        var ended = new PrestigeLevel { Type = PrestigeLevel.PrestigeType.TianGong, NextSect = PrestigeLevel.PrestigeType.WenQu };
        var next = new PrestigeLevel { Type = PrestigeLevel.PrestigeType.WenQu };
        var unled = new PrestigeLevel { Type = PrestigeLevel.PrestigeType.TianJi, NextSect = PrestigeLevel.PrestigeType.HunDun };
        var player = new GamePlayer
        {
            PrestigeDic = new()
            {
                [unled.Type] = unled,
                [next.Type] = next,
                [ended.Type] = ended,
                [own.Type] = own,
            },
        };
        // The ended ladder gives way to its NextSect, which is listed once. The one that leads to
        // HunDun stays itself, since the player has no such ladder. The own ladder comes first
        // although it was added last.
        Assert.Equal([own, next, unled], player.GetPrestigeLevelOnTask());
    }
}
