namespace LocalServer;

/// <summary>
/// One of the others at a moment. Everything about them follows from who they are and from the time, so nothing of it
/// is kept.
/// </summary>
public sealed partial class Person : Somebody
{
    public const int FirstUid = 900_000_000;

    /// <summary>Arrivals in the neighbouring realms began so many days earlier.</summary>
    static int Older(int realm) => 10 * (realm - 1);

    readonly double age;
    readonly double weekday;
    public PersonRow Row { get; }
    public int Id => Row.Id;

    Person(PersonRow row, int level, double age, double weekday)
    {
        Row = row;
        this.age = age;
        this.weekday = weekday;
        Uid = FirstUid + row.Id;
        Name = row.Name;
        Sex = row.Sex;
        Sect = row.Sect;
        HeadIcon = row.Head;
        Level = level;
        Exp = HeroLevelUp.GetLevelAmountExp(level - 1);
    }

    /// <param name="day">since the world began, with its fraction</param>
    /// <param name="weekday">from Monday 0 on, with its fraction</param>
    /// <returns>null before the arrival</returns>
    public static Person? At(PersonRow row, double day, double weekday)
    {
        var age = day + Older(row.Realm) - row.Came;
        return age < 0 ? null : new(row, LevelAt(row, age, weekday), age, weekday);
    }

    static (int From, int To) HoursOf(PersonRow row) =>
        row.Hours switch
        {
            Hours.Dawn => (5, 9),
            Hours.Noon => (11, 15),
            Hours.Dusk => (17, 21),
            Hours.Night => (20, 24),
            _ => (8, 23),
        };

    /// <summary>Practises in this hour, and has an ear for others.</summary>
    public bool IsAwake
    {
        get
        {
            var (from, to) = HoursOf(Row);
            var hour = weekday % 1 * 24;
            return hour >= from && hour < to && (Row.Hours != Hours.Free || weekday >= Saturday);
        }
    }

    const int Saturday = 5;

    // the level after so many evenings of practice is Growth * Pace * evenings ^ Slowing
    const double Growth = .21;
    const double Slowing = .54;

    static int LevelAt(PersonRow row, double age, double weekday)
    {
        var whole = Math.Floor(age);
        var hour = weekday % 1 * 24;
        var (from, to) = HoursOf(row);
        // who is free at weekends only does a week's practice then
        var evenings =
            row.Hours == Hours.Free
                ? Math.Max(0, whole - Math.Floor(weekday) + 7 * Math.Clamp((weekday - Saturday) / 2, 0, 1))
                : whole + Math.Clamp((hour - from) / (to - from), 0, 1);
        var reached = Growth * row.Pace * Math.Pow(evenings, Slowing);
        if (row.Rest > 0)
            reached = Math.Min(reached, row.Rest);
        reached = Math.Clamp(reached, 1, LevelLimits.AtLatest(age + row.Came));
        // they linger at the end of each stage, as everybody does
        var stage = (int)((reached - 1) / 10);
        return 10 * stage + Math.Min(10, 1 + (int)(1.2 * (reached - 1 - 10 * stage)));
    }

    // ---- what others see

    public override int Realm => Row.Realm;
    public override int Age => (int)age + 16 + Id % 40 + (int)((GameConstUtils.num_fairy_age_one_day - 1) * Since(GamePlayer.FairyLevel));

    /// <summary>Days since the pace led to that level, or the cap let through.</summary>
    double Since(int level)
    {
        if (Level < level)
            return 0;
        var reached = Math.Pow(level / (Growth * Row.Pace), 1 / Slowing);
        return Math.Max(0, age - Math.Max(reached, LevelLimits.LiftedAtLatest(level - 1) - Row.Came));
    }

    /// <summary>Days with a world of one's own.</summary>
    public double CreatorDays => Since(GameConstUtils.world_creator_open_level);

    /// <summary>What that world has gathered.</summary>
    public int SagePower => (int)(600 * CreatorDays);

    public override int HighestCampRank =>
        Level < GameConstUtils.module_camp_prestige
            ? 0
            : (Id % 2 == 0 ? GameConstUtils.id_camp_level_origin_tian_ting : GameConstUtils.id_camp_level_origin_di_ge)
                + (Level - GameConstUtils.module_camp_prestige) / 80; // the ranks of a camp follow each other
    public override (int[] Spells, int[] Equips, int[] Pets) Worn => Outfit.Of(Sect, Level).Ids;

    /// <summary>About what players of that level have: of gold one to five hours of a journey.</summary>
    public override Standing Stands =>
        new()
        {
            Level = Level,
            Exp = Exp,
            Gold = (int)(Loots.Home(Level).Gold * (60 + 240 * Draw.Unit(Id, 9))),
            Points = 4 * Level + 10 * (Id % 5),
            Floor = Level < GameConstUtils.module_tower ? 0 : Math.Min(Table<Tower>.Rows.Count, Level / 2 + Id % 9),
        };

    /// <summary>One to five stages more each day.</summary>
    public override int Cleared(int road) =>
        Level < GameConstUtils.module_endless_road ? 0 : (1 + (int)weekday) * (1 + (int)(Draw.Mix(Id, road) % 5));

    // ---- battles

    /// <summary>How well the person is prepared; 1 is as well as a player can reasonably be.</summary>
    public double Care => .65 + .25 * Row.Pace / 100;

    /// <summary>How good this day is for the person in an edition of a contest.</summary>
    public double Form(long contest, long edition, long day) => (.15 + .05 * Row.Luck) * Draw.Bell(contest, edition, Id, day);

    /// <summary>How strong this day finds the person and the children; 1 is as usual.</summary>
    public double Today => 1 + Form(0, 0, (long)age) / 3;

    protected internal override Fighter At(int level)
    {
        var fighter = Outfit.Of(Sect, level).Fighter(HeroIdx, level, Care).Times(Today);
        fighter.Who = this;
        fighter.Name = Name;
        fighter.Hero.Name = Name;
        fighter.HeadIcon = HeadIcon;
        fighter.Sect = Sect;
        return fighter;
    }
}
