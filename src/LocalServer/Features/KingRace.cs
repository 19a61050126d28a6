/*
 * Keeps one Race per edition of the contest and serves its entry and grading stages: fights,
 * rankings, draws and the snapshots sent to players. Fights of real players are stored as they
 * happen, while those of the other persons are worked out again from the clock by Fought. A
 * challenge checks stage, hours and allowance, is settled by Fight, and then the page is sent
 * again, which also draws the next opponent. The entry ranking from Entered flows into GradesOf,
 * which fixes the grades for the edition, and Ranking orders one of them. GradesOf must therefore
 * not be called before grading begins.
 */
using Client;
using Stage = Client.KingRaceStage;

namespace LocalServer;

/// <summary>
/// 诸界争霸: entry in the own realm, grading between all realms, groups of four, and a knockout in which everybody may lose once; an edition each four weeks.
/// Kept is what players did and who was drawn. Whatever the others do follows from the edition and the time.
/// </summary>
static partial class KingRace
{
    /// <summary>
    /// Times are in milliseconds, so dividing a difference by Day gives whole days.
    /// </summary>
    const long Hour = 3_600_000, Day = 24 * Hour;
    /// <summary>
    /// Grades * Groups = 32 is the least number of places in grading; GradesOf fills up to it with
    /// empty chairs.
    /// </summary>
    const int Grades = 4, Groups = 8, FromOwnRealm = 32, LowestLevel = 100, MostShown = 50;

    [KeptAs("KingRace.Editions")] sealed class Editions
    {
        /// <summary>
        /// By edition number; RaceOf adds the entry when an edition is first asked for.
        /// </summary>
        public Dictionary<int, Race> Kept = [];
        /// <summary>By edition, from the first one on.</summary>
        public List<Crown> Champions = [];
    }

    sealed class Race
    {
        public Dictionary<int, Entrant> Entrants = [];
        /// <summary>The elite race's last eight as the edition began: they need not enter.</summary>
        public int[] Chosen = [];
        /// <summary>Uids, drawn when their stage begins; below 0 stand empty chairs.</summary>
        public int[][]? Graded, Drawn;
        public bool Settled;
        /// <summary>
        /// The ranking and the minute it was worked out for. Another minute, or null, makes Entered
        /// build it anew.
        /// </summary>
        internal (long Minute, List<Ranked> All)? Entered;
        internal (int Rounds, Group[] All)? Fought;
        internal (int Rounds, Knockout All)? Bracket;
    }
    /// <summary>
    /// Two separate scores, so grading starts from nothing whatever was won in entry.
    /// </summary>
    sealed class Entrant { public Score Entry = new(), Grade = new(); }
    /// <summary>
    /// In entry Challenges counts the whole stage, in grading one Day, after which GradeScore sets
    /// it back to 0; Points, Wins and Losses run on. Opponent 0 means that nobody is drawn.
    /// </summary>
    sealed class Score { public int Challenges, Points, Wins, Losses, Opponent; public long Day; }
    /// <summary>
    /// For a player, Score is the kept object itself: a remembered list shows new points at once,
    /// but in its old order.
    /// </summary>
    readonly record struct Ranked(int Uid, Score Score);

    /// <summary>The order in which a player's spells are cast, and for which edition it was last saved.</summary>
    [KeptAs("KingRace.Own")] sealed class Own { public int Edition; public int[] Order = []; }

    /// <summary>
    /// Lends name, sex and hero where a uid leads to no person, as with an empty chair.
    /// </summary>
    static Hero StandIn => Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero)!;

    static Race RaceOf(ContestClock clock, int edition)
    {
        var kept = clock.Server.Of<Editions>().Kept;
        // Chosen is read from the elite race at the first call for an edition and kept with it
        // from then on.
        return kept.TryGetValue(edition, out var race) ? race : kept[edition] = new() { Chosen = EliteRace.LastEight(clock.Server.Clock(Contest.Elite)) };
    }
    /// <summary>
    /// Looking at a page is enough to create an entrant; Entered leaves out those without a fight.
    /// </summary>
    static Entrant EntrantOf(Race race, Player player) => race.Entrants.TryGetValue(player.Uid, out var entrant) ? entrant : race.Entrants[player.Uid] = new();

    /// <summary>Midnight of the day on which an edition begins.</summary>
    static long FirstDay(Edition when) => Days.Midnight(when.Begins);
    /// <summary>
    /// 22:00 on the seventh day: an edition that begins on a Monday closes its entry fights on
    /// Sunday evening.
    /// </summary>
    static long EntryEnds(Edition when) => FirstDay(when) + 6 * Day + 22 * Hour;
    /// <summary>
    /// Counted from 0 at the first midnight, so these are the eighth and the tenth day.
    /// </summary>
    const int GradeBegins = 7, GradeEnds = 9;
    static (long From, long To) GradeHours(Edition when, int day) => (FirstDay(when) + day * Day + 10 * Hour, FirstDay(when) + day * Day + 22 * Hour);
    /// <summary>
    /// Part days are dropped: 8 days and 5 hours after the first midnight give 8. Before and after
    /// grading the clamp yields its first or last day, so there is a schedule to show at any time.
    /// </summary>
    static int GradeDay(ContestClock clock) => (int)Math.Clamp((clock.Now - FirstDay(clock.Edition)) / Day, GradeBegins, GradeEnds);

    // ---- what players are told

    static ContestClock Open(Player player)
    {
        player.NeedsLevel(GameConstUtils.module_cross_king);
        // Below 1 there is no edition to act in. Tell meets the same case with an empty snapshot
        // instead of a refusal.
        return player.Server.Clock(Contest.King) is { Edition.Number: > 0 } clock ? clock : throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
    }
    /// <summary>
    /// Later stages pass as well, so an action bound to one stage has to check its own hours too.
    /// </summary>
    static ContestClock Open(Player player, Stage from)
    {
        var clock = Open(player);
        return clock.Stage >= (int)from ? clock : throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
    }

    /// <summary>
    /// Does without Open so that a client can ask before the first edition. None asks for the whole
    /// schedule; a stage that has not been reached is passed over in silence.
    /// </summary>
    [Answers] static S2C_PullKingRaceInfo Pull(Player player, C2S_PullKingRaceInfo request)
    {
        player.NeedsLevel(GameConstUtils.module_cross_king);
        var clock = player.Server.Clock(Contest.King);
        if (request.KingRaceStage == Stage.None) Tell(player, clock);
        else if ((int)request.KingRaceStage <= clock.Stage) Page(player, clock, request.KingRaceStage);
        return new();
    }

    /// <summary>The schedule, which empties everything else on the client, and the page of the running stage.</summary>
    static void Tell(Player player, ContestClock clock)
    {
        var when = clock.Edition;
        if (when.Number < 1) { player.Send(new S2C_SnapshotKingRace { KingRaceAccessor = new() }); return; }
        long From(Stage stage) => clock.OnWire(when.From((int)stage));
        var (refill, more) = Allowance(clock);
        var today = GradeHours(when, GradeDay(clock));
        // One count for group and knockout battles together: the first GroupRounds belong to the
        // groups, what exceeds them to the knockout.
        var rounds = when.BattlesBy(clock.Now);
        player.Send(new S2C_SnapshotKingRace
        {
            KingRaceAccessor = new()
            {
                KingRaceStage = (Stage)clock.Stage, Session = when.Number, PropertySession = player.Of<Own>().Edition, IsSectFirst = IsChosen(player, clock),

                EntryChallengeRefreshIndex = refill, EntryChallengeRefreshTime = clock.OnWire(more),
                EntryCompeteStartTime = From(Stage.Entry), EntryCompeteEndTime = clock.OnWire(EntryEnds(when)), EntryEndTime = From(Stage.Grade),

                GradeCompeteStartTime = clock.OnWire(GradeHours(when, GradeBegins).From), GradeCompeteEndTime = clock.OnWire(GradeHours(when, GradeEnds).To),
                GradeEndTime = From(Stage.Group), GradeRefreshDay = GradeDay(clock) - GradeBegins, GradeRefreshTime = clock.OnWire(Days.NextMidnight(clock.Now)),
                GradeCompeteStartToday = clock.OnWire(today.From), GradeCompeteEndToday = clock.OnWire(today.To),

                GroupRaceRound = Math.Min(rounds, GroupRounds), GroupRaceNextBattleTime = NextBattle(clock),
                GroupCompeteStartTime = From(Stage.Group), GroupRaceEndTime = From(Stage.Knockout),

                KnockoutRound = Math.Max(0, rounds - GroupRounds), KnockoutNextBattleTime = NextBattle(clock),
                KnockoutCompeteStartTime = From(Stage.Knockout), KnockoutCompeteEndTime = clock.OnWire(when.Ends),
            },
        });
        // Has to come after the schedule, which would otherwise wipe the page just sent.
        Page(player, clock, (Stage)clock.Stage);
    }

    /// <summary>
    /// Takes the first battle later than now, relying on Battles being in order of time; after the
    /// last one the end of the edition stands in.
    /// </summary>
    static long NextBattle(ContestClock clock) => clock.OnWire(clock.Edition.Battles.Where(b => b > clock.Now).DefaultIfEmpty(clock.Edition.Ends).First());
    static bool IsChosen(Player player, ContestClock clock) => RaceOf(clock, clock.Edition.Number).Chosen.Contains(player.Uid);

    static void Page(Player player, ContestClock clock, Stage stage)
    {
        switch (stage)
        {
            case Stage.Entry: TellEntry(player, clock); break;
            case Stage.Grade:
                // A player without a grade has -1, which becomes 0: they are shown the first
                // grade.
                TellGrade(player, clock, Math.Max(0, GradeOf(player, clock)));
                TellOwnGrade(player, clock);
                break;
            case Stage.Group: TellGroup(player, clock, Math.Max(0, GroupOf(player, clock))); break;
            case Stage.Knockout:
                TellKnockout(player, clock);
                TellRounds(player, clock, [.. Enumerable.Range(0, KnockoutRounds)]);   // an open page follows by itself
                break;
        }
    }

    // ---- spells

    /// <summary>From everybody and at every stage: who opens a page of an edition for the first time has to choose.</summary>
    [Answers] static S2C_KingRaceSetProperty Prepare(Player player, C2S_KingRaceSetProperty request)
    {
        var clock = Open(player);
        // Checked runs before either field is assigned, so if it throws, the former order and
        // edition remain.
        var own = player.Of<Own>();
        (own.Order, own.Edition) = (player.Checked(request.SpellArry), clock.Edition.Number);
        player.Changed(PlayerAttribute.AfterKingRaceSetPrerty, own.Edition, IsChosen(player, clock) ? 1 : 0);
        return new();
    }

    /// <summary>
    /// Handed to Challenge to prepare the fighters. A saved order counts whichever edition it was
    /// saved for; a player without one fights with the fighter unchanged.
    /// </summary>
    static Fighter InOrder(Fighter fighter)
    {
        if (fighter.Who is not Player player) return fighter.InOrder();
        return player.Of<Own>().Order is { Length: > 0 } order ? fighter.InOrder(player, order) : fighter;
    }

    // ---- entry

    /// <summary>Which number of challenges is allowed, and until when: more come on the mornings after the first days.</summary>
    static (int Refill, long Until) Allowance(ContestClock clock)
    {
        // The refill is the number of whole days since this moment, held within the table. With
        // three entries, 25 hours later gives index 1, valid until 48 hours; from then on it is
        // index 2, valid until grading starts. Before this moment it is 0.
        var first = FirstDay(clock.Edition) + GameConstUtils.time_cross_king_entry_add_challenge_num;
        var last = GameConstUtils.num_cross_king_entry_challenge_num.Length - 1;
        var refill = (int)Math.Clamp((clock.Now - first) / Day, 0, last);
        return (refill, refill < last ? first + (refill + 1) * Day : clock.Edition.From((int)Stage.Grade));
    }

    /// <summary>All of the own realm who have fought, by points; of equals players come first.</summary>
    static List<Ranked> Entered(ContestClock clock, int edition)
    {
        // The list is built from the stored fights of players and the computed ones of the others,
        // and remembered for a minute.
        var race = RaceOf(clock, edition);
        var when = clock.EditionOf(edition);
        // Time stops at the close of entry, so later calls, such as the one from GradesOf, see the
        // final state.
        var now = Math.Min(clock.Now, EntryEnds(when));
        if (race.Entered is { } known && known.Minute == now / 60_000) return known.All;
        // Runs from 0 at the beginning of the edition to 1 at the close of entry.
        var part = (now - when.Begins) / (double)(EntryEnds(when) - when.Begins);
        var players = race.Entrants.Select(e => new Ranked(e.Key, e.Value.Entry));
        // The chosen are left out, as they do not fight here. A person has 9 to 14 fights in the
        // whole stage: Id 20 gives 9 + 2 = 11.
        var others = clock.People(now, edition).Where(p => p.Realm == Somebody.OwnRealm && p.Level >= LowestLevel && !race.Chosen.Contains(p.Uid))
            .Select(p => new Ranked(p.Uid, Fought(p, when, Stage.Entry, 9 + p.Id % 6, part)));
        // The sort is stable and players were put in front, which is what places them first among
        // equal points.
        List<Ranked> all = [.. players.Concat(others).Where(r => r.Score.Challenges > 0).OrderByDescending(r => r.Score.Points)];
        race.Entered = (now / 60_000, all);
        return all;
    }

    /// <summary>What one of the others has reached after that part of a stage.</summary>
    static Score Fought(Person who, Edition when, Stage stage, int fights, double part)
    {
        const double usualCare = .85;
        // Rounded down: of 11 fights, 5 are done at half time.
        var done = (int)(fights * Math.Clamp(part, 0, 1));
        // More care than usual raises the chance to win, less lowers it: .95 adds 0.2 to the form.
        var lead = 2 * (who.Care - usualCare) + who.Form((long)Field.King, when.Number, (long)stage);
        // A fight is decided under its own number, with the same arguments at each call, so a
        // growing count adds fights behind the earlier ones. The 10,000 per stage keeps the
        // stages' keys apart while Ids stay below that.
        var wins = Enumerable.Range(0, done).Count(fight => ContestBattles.Wins(lead, Field.King, when.Number, 10_000 * (int)stage + who.Id, fight));
        return Counted(new() { Challenges = done, Wins = wins, Losses = done - wins }, stage);
    }
    /// <summary>
    /// Changes the score it is given and returns the same object. Five wins and two losses make 17
    /// points in entry, where a defeat still earns one, and 5 in grading.
    /// </summary>
    static Score Counted(Score score, Stage stage)
    {
        score.Points = stage == Stage.Entry ? 3 * score.Wins + score.Losses : score.Wins;
        return score;
    }

    /// <summary>
    /// Not a mere report: it also draws and stores the opponent for the next challenge.
    /// </summary>
    static void TellEntry(Player player, ContestClock clock)
    {
        var edition = clock.Edition.Number;
        var own = EntrantOf(RaceOf(clock, edition), player).Entry;
        // Null both after a fight, which sets the opponent to 0, and when the one drawn can no
        // longer be found.
        if (clock.Who(own.Opponent, clock.Now, edition) == null)
        {
            const int nearest = 8;
            var near = clock.People(clock.Now).Where(p => p.Realm == player.Realm && p.Level >= LowestLevel)
                .OrderBy(p => Math.Abs(p.Level - player.Level)).Take(nearest).ToList();
            // The number of fights is part of the seed, so the draw moves on with it. With nobody
            // to draw from, 0 remains and Fight grants the win.
            own.Opponent = near.Count == 0 ? 0 : near[(int)(Draw.Mix(edition, player.Uid, own.Challenges) % (ulong)near.Count)].Uid;
        }
        // The own rank comes from the full list, counted from 0, or -1 before the first fight;
        // only the rows sent are cut to MostShown.
        var ranking = Entered(clock, edition);
        player.Send(new S2C_SnapshotKingEntry
        {
            KingRaceEntryInfo = Standing(clock, own, ranking.FindIndex(r => r.Uid == player.Uid)),
            KingRacePlayers = [.. ranking.Take(MostShown).Select((r, rank) => Row(clock, edition, r, rank))],
        });
    }

    /// <summary>
    /// Without an opponent the client gets uid -1 and blank details.
    /// </summary>
    static KingRaceEntryInfo Standing(ContestClock clock, Score own, int rank)
    {
        var foe = clock.Who(own.Opponent, clock.Now, clock.Edition.Number);
        return new()
        {
            ChallengeNum = own.Challenges, MyPoint = own.Points, WinNum = own.Wins, FailNum = own.Losses, MyRank = rank,
            EnemyUid = foe?.Uid ?? -1, EnemyName = foe?.Name ?? "", EnemyServer = foe?.Realm ?? Somebody.OwnRealm,
            EnemySect = foe?.Sect ?? default, EnemyLevel = foe?.Level ?? 0, EnemyCampIdx = foe?.HighestCampRank ?? 0,
        };
    }

    static KingRacePlayer Row(ContestClock clock, int edition, Ranked ranked, int rank = 0)
    {
        var who = clock.Who(ranked.Uid, clock.Now, edition);
        return new()
        {
            Uid = ranked.Uid, ServerIdx = who?.Realm ?? Somebody.OwnRealm, Name = who?.Name ?? StandIn.Name,
            SectType = who?.Sect ?? default, Sex = who?.Sex ?? StandIn.MySex, VipTime = who?.VipTime ?? 0,
            Rank = rank, Num = ranked.Score.Points, WinNum = ranked.Score.Wins, FailNum = ranked.Score.Losses,
        };
    }
    /// <summary>
    /// With an empty score, for lists in which points play no part.
    /// </summary>
    static KingRacePlayer Row(ContestClock clock, int edition, int uid) => Row(clock, edition, new Ranked(uid, new()));
    static string KeyOf(KingRacePlayer player) => KingRaceAccessor.GetKingRacePlayerKey(player.Uid, player.ServerIdx);

    [Answers] static S2C_KingRaceEntryChallenge Enter(Player player, C2S_KingRaceEntryChallenge request)
    {
        var clock = Open(player);
        var race = RaceOf(clock, clock.Edition.Number);
        // The table holds totals since the stage began, not additions, since Challenges is not
        // reset during entry.
        var allowed = GameConstUtils.num_cross_king_entry_challenge_num[Allowance(clock).Refill];
        if (clock.Now >= EntryEnds(clock.Edition) || race.Chosen.Contains(player.Uid)) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        var own = EntrantOf(race, player).Entry;
        if (own.Challenges >= allowed) throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        var battles = Fight(player, clock, own, Stage.Entry);
        // Within the same minute the remembered list would still be used, in its old order and
        // without a player who has just fought for the first time.
        race.Entered = null;
        TellEntry(player, clock);
        return new() { SimpleBattleData = battles };
    }

    /// <summary>Against the opponent who was drawn; where nobody could be, the way is free.</summary>
    static SimpleBattleData Fight(Player player, ContestClock clock, Score own, Stage stage)
    {
        var foe = clock.Who(own.Opponent, clock.Now, clock.Edition.Number);
        // No opponent counts as three won battles.
        bool[] battles = foe == null ? [true, true, true] : player.Challenge(foe, InOrder);
        // Counted after Challenge, so if that throws, score and opponent stay as they were.
        own.Challenges++;
        // Frees the place, so that the next telling of the page draws somebody new.
        own.Opponent = 0;
        if (battles.IsWon()) own.Wins++; else own.Losses++;
        Counted(own, stage);
        return new()
        {
            ResultArray = battles, Enemy = foe?.Name ?? "黑衣人", Sect = foe?.Sect ?? default, HeroIdx = foe?.HeroIdx ?? StandIn.Idx,
            HeadIcon = foe?.ShownHead ?? 0, WeaponQuality = foe?.WeaponQuality ?? 0,
        };
    }

    // ---- grading

    /// <summary>The best of the own realm and everybody from the others, in four groups by level.</summary>
    static int[][] GradesOf(ContestClock clock, int edition)
    {
        var race = RaceOf(clock, edition);
        // Drawn once and then kept. A call while entry is running would fix the grades from an
        // unfinished ranking; callers check the stage first.
        if (race.Graded != null) return race.Graded;
        // As they stood when grading began, whenever the first call comes.
        var people = clock.People(clock.EditionOf(edition).From((int)Stage.Grade), edition);
        // The chosen take their places first: eight of them leave 24 for the best of the entry
        // ranking.
        var own = race.Chosen.Concat(Entered(clock, edition).Select(r => r.Uid)).Take(FromOwnRealm);
        var others = people.Where(p => p.Realm != Somebody.OwnRealm && p.Level >= LowestLevel).Select(p => p.Uid);
        var levels = people.ToDictionary(p => p.Uid, p => p.Level);
        // Highest level first. Uids missing among the people are looked up as players, and count
        // as level 0 if not found there either.
        int[] all = [.. own.Concat(others).OrderByDescending(uid => levels.TryGetValue(uid, out var level) ? level : clock.Server.Find(uid)?.Level ?? 0)];
        // Thirty participants get chairs -1 and -2. They are added after sorting and so end up in
        // the last grade.
        all = [.. all, .. Enumerable.Range(1, Math.Max(0, Grades * Groups - all.Length)).Select(chair => -chair)];
        // Multiplying before dividing spreads the remainder: 35 participants are cut at 0, 8, 17
        // and 26, giving 8, 9, 9 and 9.
        return race.Graded = [.. Enumerable.Range(0, Grades).Select(grade => all[(grade * all.Length / Grades)..((grade + 1) * all.Length / Grades)])];
    }
    /// <summary>-1 for who takes no part.</summary>
    static int GradeOf(Player player, ContestClock clock) => Array.FindIndex(GradesOf(clock, clock.Edition.Number), grade => grade.Contains(player.Uid));

    /// <summary>
    /// The others' progress is the average over the grading days: at 16:00 on the second day it is
    /// (1 + 0.5 + 0) / 3 = 0.5.
    /// </summary>
    static List<Ranked> Ranking(ContestClock clock, int edition, int grade)
    {
        var race = RaceOf(clock, edition);
        var when = clock.EditionOf(edition);
        // fought in the hours of three days
        var part = Enumerable.Range(GradeBegins, Grading).Select(day => GradeHours(when, day)).Average(d => Math.Clamp((clock.Now - d.From) / (double)(d.To - d.From), 0, 1));
        // Held at the start of the group stage, so the result no longer changes afterwards.
        var people = clock.People(Math.Min(clock.Now, when.From((int)Stage.Group)), edition).ToDictionary(p => p.Uid);
        // of equals players come first, and empty chairs last
        return [.. GradesOf(clock, edition)[grade].Select(uid => new Ranked(uid, ScoreOf(uid)))
            .OrderByDescending(r => r.Score.Points).ThenBy(r => r.Uid < 0).ThenBy(r => r.Uid > Person.FirstUid)];

        // Persons are computed: Id 20 has 22 fights, 11 of them done at half time. Other uids are
        // players with a stored score, or empty chairs and players yet to fight, with zeros.
        Score ScoreOf(int uid) => people.TryGetValue(uid, out var person) ? Fought(person, when, Stage.Grade, 20 + person.Id % 9, part)
            : race.Entrants.GetValueOrDefault(uid)?.Grade ?? new();
    }
    /// <summary>
    /// Both ends count: 9 - 7 + 1 = 3 days.
    /// </summary>
    const int Grading = GradeEnds - GradeBegins + 1;

    /// <summary>
    /// Rank stays 0 in these rows; their order in the dictionary carries the ranking.
    /// </summary>
    static void TellGrade(Player player, ContestClock clock, int grade) => player.Send(new S2C_SnapshotKingGradeGroup
        { GroupIndex = grade, KingRacePlayerDic = ByKey(Ranking(clock, clock.Edition.Number, grade).Select(r => Row(clock, clock.Edition.Number, r))) });
    static OrderedDictionary<string, KingRacePlayer> ByKey(IEnumerable<KingRacePlayer> players) => new(players.Select(p => KeyValuePair.Create(KeyOf(p), p)));

    /// <summary>Today's, with a new opponent when the last one has been met.</summary>
    static Score GradeScore(Player player, ContestClock clock, int grade)
    {
        var edition = clock.Edition.Number;
        var own = EntrantOf(RaceOf(clock, edition), player).Grade;
        // A new day restores the allowance but leaves points, wins and losses.
        if (own.Day != Days.Of(clock.Now)) (own.Day, own.Challenges) = (Days.Of(clock.Now), 0);
        // Somebody drawn but not yet fought stays, even into the next day.
        if (own.Opponent != 0 && clock.Who(own.Opponent, clock.Now, edition) != null) return own;
        // Empty chairs have uids below 0 and cannot be drawn.
        int[] others = [.. GradesOf(clock, edition)[grade].Where(uid => uid > 0 && uid != player.Uid)];
        // The day belongs in the seed because Challenges starts from 0 again each morning; without
        // it the days would repeat the same draws.
        own.Opponent = others.Length == 0 ? 0 : others[Draw.Mix(edition, player.Uid, own.Day, own.Challenges) % (ulong)others.Length];
        return own;
    }

    static void TellOwnGrade(Player player, ContestClock clock)
    {
        var grade = GradeOf(player, clock);
        // The empty snapshot tells the client that this player is in no grade.
        if (grade < 0) { player.Send(new S2C_SnapshotKingGradeSelf()); return; }
        var own = GradeScore(player, clock, grade);
        var ranking = Ranking(clock, clock.Edition.Number, grade);
        var info = Standing(clock, own, ranking.FindIndex(r => r.Uid == player.Uid));
        // Standing also serves entry, which has no grades, so the index is added here.
        info.GroupIndex = grade;
        player.Send(new S2C_SnapshotKingGradeSelf { IsInGrade = true, KingRaceGradeInfo = info, KingRacePlayerDic = ByKey(ranking.Select(r => Row(clock, clock.Edition.Number, r))) });
    }

    [Answers] static S2C_PullKingRaceGradeGroup OtherGrade(Player player, C2S_PullKingRaceGradeGroup request)
    {
        var clock = Open(player, Stage.Grade);
        if (request.GroupIndex >= Grades) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        TellGrade(player, clock, request.GroupIndex);
        return new();
    }

    [Answers] static S2C_KingRaceGradeChallenge Grade(Player player, C2S_KingRaceGradeChallenge request)
    {
        var clock = Open(player, Stage.Grade);
        var grade = GradeOf(player, clock);
        var today = GradeHours(clock.Edition, GradeDay(clock));
        // 10:00 is allowed, 22:00 no longer. In later stages GradeDay stays on the last grading
        // day, whose end has passed, so they are refused here too.
        if (grade < 0 || clock.Now < today.From || clock.Now >= today.To) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        // Has to precede the check of the allowance, as it clears yesterday's count.
        var own = GradeScore(player, clock, grade);
        if (own.Challenges >= GameConstUtils.max_grade_race_challenge_num) throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        var battles = Fight(player, clock, own, Stage.Grade);
        // Draws the next opponent as well. Nothing needs clearing first, since Ranking is worked
        // out at each call.
        TellOwnGrade(player, clock);
        return new() { SimpleBattleData = battles };
    }
}
