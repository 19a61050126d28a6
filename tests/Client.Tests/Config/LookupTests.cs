/*
 * Checks what the fetchers of the static tables hand out and what they log on a failed lookup. The
 * constructor reads the tables anew, sets the log level to WARNING and subscribes Note, which
 * gathers entries in a list that each test has for itself, as xunit makes a new instance per test.
 * Dispose takes the handler off and puts the level back, because both belong to the whole process.
 */
namespace Client.Tests;

public sealed class LookupTests : IDisposable
{
    readonly List<string> log = [];
    /// <summary>
    /// Field initializers run before the constructor's body, so this still holds the level from
    /// before it was set to WARNING.
    /// </summary>
    readonly TDebug.LogLevelType level = TDebug.LogLevel;

    public LookupTests()
    {
        Tables.Reload(); // without the rows that other tests have added
        TDebug.LogLevel = TDebug.LogLevelType.WARNING;
        Log.Entry += Note;
    }

    public void Dispose()
    {
        Log.Entry -= Note;
        TDebug.LogLevel = level;
    }

    void Note(LogEntry entry) => log.Add($"{entry.Kind}: {entry.Text}");

    [Fact]
    public void A_missing_row_is_logged_once_and_none_is_not_missed()
    {
        // Key 7 is asked for twice, yet the expected log has one line for it, so a repeated miss
        // must stay silent.
        for (var i = 0; i < 2; i++)
            Assert.Null(Hero.HeroFetcher.GetHeroByCopy(7));
        Assert.Null(Hero.HeroFetcher.GetHeroByCopy(0));
        Assert.Null(Soul.SoulFetcher.GetSoulByCopy(Soul.SoulType.Max));
        Assert.Null(AuxSkillLevel.AuxSkillFetcher.GetAuxSkilleByCopy(999, AuxSkillLevel.SkillType.Mine));
        Assert.Equal(7, GameConst.GetGameConst("no_such_constant", 7));
        // The comparison covers order and length, so key 0 must have left no entry, while
        // SoulType.Max does leave one.
        Assert.Equal(
            [
                $"Error: Hero没有此Idx:7,{Table<Hero>.Rows.Count},{ConfigHelper.ConfigCount}",
                $"Error: Soul没有此soulType:Max,{Table<Soul>.Rows.Count},{ConfigHelper.ConfigCount}",
                $"Error: AuxSkillLevel没有此level:999,Type:Mine,{Table<AuxSkillLevel>.Rows.Count},{ConfigHelper.ConfigCount}",
                "Warning: GameConst没有此key:no_such_constant",
            ],
            log
        );
    }

    [Fact]
    public void A_copy_is_the_callers_own()
    {
        var mine = CampLevel.CampLevelFetcher.GetCampLevelByCopy(GameConstUtils.id_camp_level_origin_tian_ting)!;
        mine.CurPrestige = 500;
        // The 500 was written to the first copy; a second lookup of the same Idx still gives 0, so
        // the write has not reached the table's row.
        Assert.Equal(0, CampLevel.CampLevelFetcher.GetCampLevelByCopy(mine.Idx)!.CurPrestige);
        Assert.Same(Table<HeroLevelUp>.Get(3), HeroLevelUp.LevelUpFetcher.GetLevelUpByNoCopy(3));
    }

    [Fact]
    public void A_table_loaded_again_leaves_nothing_of_the_old_one()
    {
        var before = Achievement.AchieveCout.ToArray();
        var list = GameConstUtils.array_exchange_gold;
        var constant = ConfigHelper
            .Tables.Single(t => t.Name == nameof(GameConst))
            .All.Single(r => r.Name == nameof(GameConstUtils.array_exchange_gold));
        ((GameConst)constant).mNum = "5|x|10|";
        // The row's text has already changed here, but the list parsed earlier is still handed out
        // until the table is loaded again.
        Assert.Same(list, GameConstUtils.array_exchange_gold);
        try
        {
            // Save writes the rows as they are now, the altered constant included, and Init reads
            // them back.
            foreach (var table in ConfigHelper.Tables.Where(t => t.Name is nameof(Achievement) or nameof(GameConst)))
                ConfigHelper.Init(table.FileName, new WireReader(ConfigHelper.Save(table)));
            Assert.Equal(before, Achievement.AchieveCout);
            // "5|x|10|" has four parts, the last one empty; "x" and the empty part both become 0.
            Assert.Equal([5, 0, 10, 0], GameConstUtils.array_exchange_gold);
        }
        finally
        {
            Tables.Reload();
        }
    }

    [Fact]
    public void A_name_of_no_table_counts_but_loads_nothing()
    {
        var count = ConfigHelper.ConfigCount;
        var heroes = Table<Hero>.Rows;
        ConfigHelper.Init("a", null);
        Assert.Equal(count + 1, ConfigHelper.ConfigCount);
        Assert.Same(heroes, Table<Hero>.Rows);
    }

    [Fact]
    public void A_festival_finds_its_part_by_kind()
    {
        var festival = Table<Festivity>.Rows.Values.First(f => f.MSubFestivity.Length > 1);
        var last = Table<SubFestivity>.Get(festival.MSubFestivity[^1])!;
        Assert.Equal(last.Type, Festivity.FestivityFetcher.GetSubFestivityCopyByType(last.Type, festival.Idx)!.Type);
        Assert.Null(Festivity.FestivityFetcher.GetSubFestivityCopyByType(SubFestivity.SubFestivityType.None, festival.Idx));
        // The successful search and the one for None leave one entry between them.
        Assert.Single(log);
    }

    [Fact]
    public void Ranks_of_the_sages_go_by_score()
    {
        var sages = SageLevel.SageLevelFetcher;
        var ranks = Table<SageLevel>.Rows.Values.OrderBy(l => l.Score).ToList();
        // One point short of ranks[3] still gives ranks[2], and one point short of the lowest rank
        // gives null.
        Assert.Equal(ranks[2], sages.GetSageLevelByCopy(ranks[3].Score - 1));
        Assert.Null(sages.GetSageLevelByCopy(ranks[0].Score - 1));
        Assert.Null(sages.GetCanRewarderSageLevelNoCopy(ranks[^1].Sort, ranks[^1].Sort));
        Assert.All(sages.GetSageLevelRewardAllNoCopy(), level => Assert.NotEqual(0, level.GetLootId(Sect.SectType.None))); // immortals without a sect
        Assert.Null(CompanionLevel.CompanionLevelFetcher.GetTargetCompanionLevelByCopy(Table<CompanionLevel>.Rows.Values.Last().Exp));
    }
}
