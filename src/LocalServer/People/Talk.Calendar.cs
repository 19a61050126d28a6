/*
 * Decides which occasions are due at the present time, for the world's channel only. Line walks
 * the calendar from the top once neither the news nor a risen person has given it something to
 * say, and asks each entry with a new Instant. The first entry wins that is due, has an awake
 * speaker of its level and gets a text from Next. Next refuses an occasion already spoken of
 * today, so the walk then goes on to the entries below. Hence short-lived occasions stand above
 * those that last for days or months.
 */
namespace LocalServer;

// what is spoken of because it is due
static partial class Talk
{
    /// <summary>The time, as people speak of it.</summary>
    readonly struct Instant(Server server)
    {
        /// <summary>
        /// The whole part is the day and the fraction the time: Saturday at 18:00 is 5.75, which On
        /// reads as 5 and Between as .75 * 24 = 18.
        /// </summary>
        readonly double weekday = Days.OfWeek(server.Now);
        DateTimeOffset Date => Days.Local(server.Now);

        /// <summary>
        /// Hours carry fractions, so 20.25 is a quarter past eight, and the end is excluded. A span
        /// across midnight has to be asked as two, as Night does, because from 22 to 2 would never
        /// hold.
        /// </summary>
        public bool Between(double from, double to) => weekday % 1 * 24 >= from && weekday % 1 * 24 < to;

        /// <summary>From one day of the week to another, both included; Monday is 0.</summary>
        public bool On(int first, int last) => (int)weekday >= first && (int)weekday <= last;

        /// <summary>This month or one of the next two.</summary>
        public bool Season(int first) => (Date.Month - first + 12) % 12 < 3;

        /// <summary>
        /// The name must equal the one in the table exactly. Without a row for the current festival
        /// the left side is null and the answer false.
        /// </summary>
        public bool Festival(string name) => Table<Festivity>.Rows.GetValueOrDefault(Entrance.Festival(server))?.Name == name;

        /// <summary>One of these stages has begun today.</summary>
        public bool Begins(Contest contest, params ReadOnlySpan<int> stages)
        {
            // Both tests are needed: the contest must still be in one of the stages, and that
            // stage must have started on today's date. On its second day the stage no longer
            // counts.
            var clock = server.Clock(contest);
            return stages.Contains(clock.Stage) && Days.Of(clock.Edition.From(clock.Stage)) == Days.Of(clock.Now);
        }

        /// <summary>
        /// Holds for as long as the stage lasts, so Guess narrows it to the weekend with On.
        /// </summary>
        public bool Is(Contest contest, int stage) => server.Clock(contest).Stage == stage;

        /// <summary>An evening's first battles of this stage begin within a quarter of an hour.</summary>
        public bool IsNear(Contest contest, int stage) =>
            server.Clock(contest) is var clock
            && clock.Stage == stage
            && clock.Edition.Battles.Any(b => b > clock.Now && b <= clock.Now + Quarter)
            && clock.Edition.BattlesBy(clock.Now) == clock.Edition.BattlesBy(clock.Now - Hour);
    }

    /// <summary>In the order in which they go before each other: who speaks of it has the level for it.</summary>
    static readonly (Occasion Occasion, int Level, Func<Instant, bool> IsDue)[] calendar =
    [
        (Occasion.Breakout, GameConstUtils.module_race, t => t.IsNear(Contest.Elite, (int)RaceStage.RaceBreakout)),
        (Occasion.Eight, GameConstUtils.module_race, t => t.IsNear(Contest.Elite, (int)RaceStage.EightRace)),
        (Occasion.CrossChampion, GameConstUtils.module_cross, t => t.On(0, 4) && t.Between(20.25, 20.5)),
        (Occasion.City, GameConstUtils.module_cross, t => t.On(0, 5) && t.Between(20.75, 21)),
        (Occasion.Boss, GameConstUtils.module_cross, t => t.On(0, 5) && t.Between(19, 20)),
        (Occasion.KingFinal, GameConstUtils.module_cross_king, t =>
            t.Begins(Contest.King, (int)KingRaceStage.Knockout) && t.Between(18, 20)
        ),
        (Occasion.Holy, GameConstUtils.module_pvp_res_map, t => t.On(0, 0) && t.Between(10, 12)),
        (Occasion.Sage, GameConstUtils.world_creator_open_level, t => t.On(0, 0) && t.Between(12, 14)),
        (Occasion.RaceOpen, GameConstUtils.module_race, t => t.Begins(Contest.Elite, (int)RaceStage.RaceSect)),
        (Occasion.Avatar, GameConstUtils.module_avatar_race, t =>
            t.Begins(Contest.Avatar, (int)AvatarRaceStage.Develop, (int)AvatarRaceStage.RacePoint)
        ),
        (Occasion.AvatarMatch, GameConstUtils.module_avatar_race, t => t.Begins(Contest.Avatar, (int)AvatarRaceStage.RaceMatch)),
        (Occasion.King, GameConstUtils.module_cross_king, t => t.Begins(Contest.King, (int)KingRaceStage.Entry, (int)KingRaceStage.Grade)),
        (Occasion.Child, GameConstUtils.module_child_tower, t => t.On(0, 0) && t.Between(10, 24)),
        (Occasion.Guess, GameConstUtils.module_race, t => t.Is(Contest.Elite, (int)RaceStage.EightRace) && t.On(5, 6)),
        (Occasion.Dawn, 0, t => t.Between(6, 9)),
        (Occasion.Noon, 0, t => t.Between(11, 13)),
        (Occasion.Night, 0, t => t.Between(22, 24) || t.Between(0, 2)),
        (Occasion.FestivalBrush, 0, t => t.Festival("开笔节")),
        (Occasion.FestivalUmbrella, 0, t => t.Festival("晒伞节")),
        (Occasion.FestivalLantern, 0, t => t.Festival("还灯节")),
        (Occasion.FestivalSeal, 0, t => t.Festival("封砚节")),
        (Occasion.Monday, 0, t => t.On(0, 0)),
        (Occasion.Weekend, 0, t => t.On(5, 6)),
        (Occasion.Spring, 0, t => t.Season(3)),
        (Occasion.Summer, 0, t => t.Season(6)),
        (Occasion.Autumn, 0, t => t.Season(9)),
        (Occasion.Winter, 0, t => t.Season(12)),
    ];
}
