/*
 * Runs the entry and grading stages of an edition and tells clients how it stands. Requests pass
 * Open, which checks level and stage, then change a player's Score in the kept record and send
 * fresh pages back. Simulated people have no stored score: Fought reckons theirs from how much of
 * the stage has passed, and Entered and Ranking merge them with real players. ByLevel turns the
 * entry ranking into four grades, from which the groups are drawn later. Stage, clock and record
 * all belong to the edition's Number, and reading Kept creates the record if it is missing.
 */
using Stage = Shared.KingRaceStage;

namespace LocalServer;

/// <summary>
/// One edition of 诸界争霸: entry in the own realm, grading between all realms, groups of four, and a knockout in which
/// everybody may lose once.
/// Kept is what players did and who was drawn.
/// </summary>
sealed partial class KingRace : Race<KingRace, KingRace.King>
{
    const long Hour = Days.Hour;
    const long Day = Days.Day;
    const int Grades = 4;
    const int Groups = 8;
    /// <summary>
    /// Upper limit for the own realm in the grading; the other realms have none.
    /// </summary>
    const int FromOwnRealm = 32;
    const int LowestLevel = 100;
    const int MostShown = 50;

    [KeptAs("KingRace.Editions")]
    sealed class Editions
    {
        /// <summary>
        /// By edition number. Turn removes those older than the edition before the running one.
        /// </summary>
        public Dictionary<int, Record> Kept = [];

        /// <summary>By edition, from the first one on.</summary>
        public List<King> Champions = [];
    }

    sealed class Record
    {
        /// <summary>
        /// By uid. An entry appears as soon as a score is looked at, so being in here does not mean
        /// that somebody has fought.
        /// </summary>
        public Dictionary<int, Entrant> Entrants = [];

        /// <summary>The elite race's last eight as the edition began: they need not enter.</summary>
        public int[] Chosen = [];

        /// <summary>The uids of each grade, drawn when that stage begins; below 0 stand empty chairs.</summary>
        public int[][]? Graded;

        /// <summary>Likewise of each group.</summary>
        public int[][]? Drawn;
        public bool Settled;
    }

    sealed class Entrant
    {
        /// <summary>
        /// Kept apart because the stages count points and challenges by different rules, and
        /// grading starts from nothing.
        /// </summary>
        public Score Entry = new();
        public Score Grade = new();
    }

    sealed class Score
    {
        /// <summary>
        /// In the entry a total over the whole stage, in the grading those of the current day only.
        /// </summary>
        public int Challenges;
        public int Points;
        public int Wins;
        public int Losses;
        /// <summary>
        /// Uid of the opponent drawn for the next fight, 0 when one has to be drawn.
        /// </summary>
        public int Opponent;
        /// <summary>
        /// Day of the last look at the grade score, by which GradeScore notices that a new day has
        /// begun.
        /// </summary>
        public long Day;
    }

    readonly record struct Ranked(int Uid, Score Score);

    /// <summary>The order in which a player's spells are cast, and for which edition it was last saved.</summary>
    [KeptAs("KingRace.Own")]
    sealed class Own
    {
        public int Edition;
        public int[] Order = [];

        /// <summary>When the player last heard how the others stand.</summary>
        internal long Told;
    }

    /// <summary>
    /// Not a plain read: the first access in an edition stores a new record, and with it the elite
    /// race's last eight as they are at that moment.
    /// </summary>
    Record Kept => Server.Of<Editions>().Kept.GetValueOrDefault(Number) ?? Begin();

    Record Begin() => Server.Of<Editions>().Kept[Number] = new() { Chosen = EliteRace.Last(Server)?.LastEight ?? [] };

    bool IsChosen(Player player) => Kept.Chosen.Contains(player.Uid);

    Entrant EntrantOf(Player player)
    {
        Kept.Entrants.TryAdd(player.Uid, new());
        return Kept.Entrants[player.Uid];
    }

    /// <summary>
    /// Stages are compared with &lt; and &gt;= throughout, so the numbers of the enum must follow
    /// the order in which they come.
    /// </summary>
    Stage Stage => (Stage)Edition.StageAt(Now);

    static KingRace Running(Server server) => Of(server.Clock(Contest.King));

    /// <summary>
    /// Lets a request through from the given stage on, later ones included, so that pages of past
    /// stages stay open. Whoever needs an end to it, as Enter does, has to check the hour as well.
    /// </summary>
    static KingRace Open(Player player, Stage from = Stage.Entry)
    {
        player.NeedsLevel(GameConstUtils.module_cross_king);
        var race = Running(player.Server);
        return race.Stage >= from ? race : throw Refusal.Wrong;
    }

    // ---- hours within a stage

    /// <summary>Midnight of the day on which the edition begins.</summary>
    long FirstDay => Days.Midnight(Edition.Begins);
    /// <summary>
    /// 22:00 on the seventh day, since the first is day 0. The entry stage itself goes on until the
    /// grading begins.
    /// </summary>
    long EntryEnds => FirstDay + 6 * Day + 22 * Hour;

    /// <summary>
    /// Days counted from 0 at FirstDay, both ends included: three days of fighting.
    /// </summary>
    const int GradeBegins = 7;
    const int GradeEnds = 9;
    /// <summary>
    /// Held within 7 to 9, so before the grading it names its first day and afterwards its last.
    /// The client is told the distance from 7, which is 0 to 2.
    /// </summary>
    int GradeDay => (int)Math.Clamp((Now - FirstDay) / Day, GradeBegins, GradeEnds);

    /// <summary>
    /// Fights are open from 10:00 to 22:00, the 12 hours by which Ranking divides.
    /// </summary>
    long GradeOpens(int day) => FirstDay + day * Day + 10 * Hour;

    long GradeCloses(int day) => FirstDay + day * Day + 22 * Hour;

    // ---- what players are told

    [Answers]
    static S2C_PullKingRaceInfo Pull(Player player, C2S_PullKingRaceInfo request)
    {
        player.NeedsLevel(GameConstUtils.module_cross_king);
        var race = Running(player.Server);
        // None asks for the schedule and the running page. A stage that has not come yet gets an
        // empty answer and no page.
        if (request.KingRaceStage == Stage.None)
            race.Tell(player);
        else if (request.KingRaceStage <= race.Stage)
            race.Page(player, request.KingRaceStage);
        return new();
    }

    /// <summary>The schedule, which empties everything else on the client, and the page of the running stage.</summary>
    protected override void Tell(Player player)
    {
        // Before the first edition there is no schedule to reckon, so the client gets an empty
        // one.
        if (Number < 1)
        {
            player.Send(new S2C_SnapshotKingRace { KingRaceAccessor = new() });
            return;
        }
        long From(Stage stage) => Clock.OnWire(Edition.From((int)stage));
        // One count for both stages: 5 battle times passed are told as group round 3 and knockout
        // round 2.
        var rounds = Edition.BattlesBy(Now);
        player.Send(
            new S2C_SnapshotKingRace
            {
                KingRaceAccessor = new()
                {
                    KingRaceStage = Stage,
                    Session = Number,
                    PropertySession = player.Of<Own>().Edition,
                    IsSectFirst = IsChosen(player),

                    EntryChallengeRefreshIndex = Refills,
                    EntryChallengeRefreshTime = Clock.OnWire(NextRefill),
                    EntryCompeteStartTime = From(Stage.Entry),
                    EntryCompeteEndTime = Clock.OnWire(EntryEnds),
                    EntryEndTime = From(Stage.Grade),

                    GradeCompeteStartTime = Clock.OnWire(GradeOpens(GradeBegins)),
                    GradeCompeteEndTime = Clock.OnWire(GradeCloses(GradeEnds)),
                    GradeEndTime = From(Stage.Group),
                    GradeRefreshDay = GradeDay - GradeBegins,
                    GradeRefreshTime = NextMidnight,
                    GradeCompeteStartToday = Clock.OnWire(GradeOpens(GradeDay)),
                    GradeCompeteEndToday = Clock.OnWire(GradeCloses(GradeDay)),

                    GroupRaceRound = Math.Min(rounds, GroupRounds),
                    GroupRaceNextBattleTime = NextBattle,
                    GroupCompeteStartTime = From(Stage.Group),
                    GroupRaceEndTime = From(Stage.Knockout),

                    KnockoutRound = Math.Max(0, rounds - GroupRounds),
                    KnockoutNextBattleTime = NextBattle,
                    KnockoutCompeteStartTime = From(Stage.Knockout),
                    KnockoutCompeteEndTime = Clock.OnWire(Edition.Ends),
                },
            }
        );
        // Has to follow the schedule, which would wipe a page sent before it.
        Page(player, Stage);
    }

    /// <summary>The others fight all day, and clients go by the ranking that they hold.</summary>
    [At(Moment.Minute)]
    static void TellRanking(Player player)
    {
        const long held = 10 * Days.Minute;
        if (player.Level < GameConstUtils.module_cross_king)
            return;
        var race = Running(player.Server);
        // The pattern takes in both stages before && applies, so the ten minutes hold for the
        // entry as well. Page resets the time whenever it sends, so who has just opened a page is
        // not sent another at once.
        if (race.Stage is Stage.Entry or Stage.Grade && race.Now - player.Of<Own>().Told >= held)
            race.Page(player, race.Stage);
    }

    void Page(Player player, Stage stage)
    {
        // Noted for any page, which puts off the next sending by TellRanking.
        player.Of<Own>().Told = Now;
        switch (stage)
        {
            case Stage.Entry:
                TellEntry(player);
                break;
            case Stage.Grade:
                // Who is in no grade is shown the first one; the same goes for the groups below.
                TellGrade(player, Math.Max(0, GradeOf(player)));
                TellOwnGrade(player);
                break;
            case Stage.Group:
                TellGroup(player, Math.Max(0, GroupOf(player)));
                break;
            case Stage.Knockout:
                TellKnockout(player);
                TellRounds(player, Enumerable.Range(0, KnockoutRounds)); // an open page follows by itself
                break;
        }
    }

    // ---- spells

    /// <summary>From everybody and at every stage: who opens a page of an edition for the first time has to choose.</summary>
    [Answers]
    static S2C_KingRaceSetProperty Prepare(Player player, C2S_KingRaceSetProperty request)
    {
        var race = Open(player);
        var own = player.Of<Own>();
        // Checked before anything is stored, so an order that is refused by an exception leaves
        // the old one and its edition in place.
        own.Order = player.Checked(request.SpellArry);
        // Tell sends this number back as PropertySession, which shows whether the order was saved
        // for the running edition.
        own.Edition = race.Number;
        player.Changed(PlayerAttribute.AfterKingRaceSetPrerty, own.Edition, race.IsChosen(player) ? 1 : 0);
        return new();
    }

    /// <summary>
    /// Handed to the battles as a function and applied to fighters as they come up. A player
    /// without a saved order fights unchanged, and anyone who is no player uses the default order.
    /// </summary>
    static Fighter InOrder(Fighter fighter)
    {
        if (fighter.Who is not Player player)
            return fighter.InOrder();
        return player.Of<Own>().Order is { Length: > 0 } order ? fighter.InOrder(player, order) : fighter;
    }

    // ---- entry

    /// <summary>How many challenges are allowed, at first and after each of the next mornings.</summary>
    static int[] Allowed => GameConstUtils.num_cross_king_entry_challenge_num;
    long FirstMorning => FirstDay + GameConstUtils.time_cross_king_entry_add_challenge_num;
    /// <summary>
    /// Index into Allowed. It stays 0 until a full day after FirstMorning, then grows by one a day
    /// up to the last entry; the clamp also catches times before FirstMorning.
    /// </summary>
    int Refills => (int)Math.Clamp((Now - FirstMorning) / Day, 0, Allowed.Length - 1);
    /// <summary>
    /// With no refill left, the client counts down to the grading instead.
    /// </summary>
    long NextRefill => Refills < Allowed.Length - 1 ? FirstMorning + (Refills + 1) * Day : Edition.From((int)Stage.Grade);

    readonly Reckoned<List<Ranked>> entered = new();

    /// <summary>All of the own realm who have fought, by points; of equals players come first.</summary>
    List<Ranked> Entered()
    {
        // After the entry closes the ranking stands still, and so does the cache key made from it.
        var now = Math.Min(Now, EntryEnds);
        // Reckoned at most once for a minute, since it goes through all people. Enter has to call
        // Forget, or a player's own fight would not show until the next minute.
        return entered.At(now / Days.Minute, () =>
        {
            // The share of the entry that has passed, from 0 at its beginning to 1 at EntryEnds.
            var part = (now - Edition.Begins) / (double)(EntryEnds - Edition.Begins);
            var players = Kept.Entrants.Where(e => Server.Find(e.Key) != null).Select(e => new Ranked(e.Key, e.Value.Entry));
            var others = Clock
                .People(now, Number)
                .Where(p => p.Realm == Somebody.OwnRealm && p.Level >= LowestLevel && !Kept.Chosen.Contains(p.Uid))
                .Select(p => new Ranked(p.Uid, Fought(p, Stage.Entry, fights: 9 + p.Id % 6, part)));
            // The sort is stable, so putting players in front of the others is what lets them lead
            // among equal points.
            return [.. players.Concat(others).Where(r => r.Score.Challenges > 0).OrderByDescending(r => r.Score.Points)];
        });
    }

    /// <summary>What one of the others has reached after that part of a stage.</summary>
    /// <param name="fights">in the whole stage: some come more often than others</param>
    Score Fought(Person who, Stage stage, int fights, double part)
    {
        const double usualCare = .85;
        // Rounded down: of 14 fights, 7 are done at half time. Fights are numbered from 0 and a
        // later call only adds numbers at the end, so the ones already counted are asked for again
        // with the same arguments.
        var done = (int)(fights * Math.Clamp(part, 0, 1));
        // Care above .85 gives a lead and care below it a handicap: .95 adds 0.2. The form is
        // asked for by edition and stage, so it may differ between entry and grading.
        var lead = 2 * (who.Care - usualCare) + who.Form((long)Field.King, Number, (long)stage);
        var wins = Enumerable
            .Range(0, done)
            .Count(fight => ContestBattles.Wins(lead, Field.King, Number, 10_000 * (int)stage + who.Id, fight));
        return Counted(
            new()
            {
                Challenges = done,
                Wins = wins,
                Losses = done - wins,
            },
            stage
        );
    }

    static Score Counted(Score score, Stage stage)
    {
        // 5 wins and 2 losses make 17 points in the entry, where coming at all is worth something,
        // and 5 in the grading. Set anew from the totals, so calling it twice does no harm.
        score.Points = stage == Stage.Entry ? 3 * score.Wins + score.Losses : score.Wins;
        return score;
    }

    /// <summary>With a new opponent when the last one has been met.</summary>
    Score EntryScore(Player player)
    {
        var own = EntrantOf(player).Entry;
        // Fight puts the opponent back to 0, which leads to a new draw here. One who no longer
        // exists is replaced in the same way.
        if (Who(own.Opponent) == null)
            own.Opponent = Near(player, own.Challenges);
        return own;
    }

    void TellEntry(Player player)
    {
        var ranking = Entered();
        player.Send(
            new S2C_SnapshotKingEntry
            {
                KingRaceEntryInfo = Standing(EntryScore(player), ranking.FindIndex(r => r.Uid == player.Uid)),
                KingRacePlayers = [.. ranking.Take(MostShown).Select((r, rank) => Row(r, rank))],
            }
        );
    }

    /// <summary>One of those whose level is nearest, however low that is in a young world.</summary>
    int Near(Player player, int challenge)
    {
        // Drawn from the eight nearest in level in the player's realm. The draw goes by edition,
        // player and challenges so far, so it changes with the next fight and not by asking again.
        const int nearest = 8;
        var near = Clock
            .People(Now)
            .Where(p => p.Realm == player.Realm)
            .OrderBy(p => Math.Abs(p.Level - player.Level))
            .Take(nearest)
            .ToList();
        // 0 stands for nobody, and Fight then goes ahead without an opponent of a name.
        return near.Count == 0 ? 0 : near[(int)(Draw.Mix(Number, player.Uid, challenge) % (ulong)near.Count)].Uid;
    }

    KingRaceEntryInfo Standing(Score own, int rank)
    {
        var foe = Who(own.Opponent);
        return new()
        {
            ChallengeNum = own.Challenges,
            MyPoint = own.Points,
            WinNum = own.Wins,
            FailNum = own.Losses,
            MyRank = rank,
            EnemyUid = foe?.Uid ?? -1,
            EnemyName = foe?.Name ?? "",
            EnemyServer = foe?.Realm ?? Somebody.OwnRealm,
            EnemySect = foe?.Sect ?? default,
            EnemyLevel = foe?.Level ?? 0,
            EnemyCampIdx = foe?.HighestCampRank ?? 0,
        };
    }

    KingRacePlayer Row(Ranked ranked, int rank = 0)
    {
        var who = Who(ranked.Uid);
        return new()
        {
            Uid = ranked.Uid,
            ServerIdx = who?.Realm ?? Somebody.OwnRealm,
            Name = who?.Name ?? StandIn.Name,
            SectType = who?.Sect ?? default,
            Sex = who?.Sex ?? StandIn.MySex,
            VipTime = who?.VipTime ?? 0,
            Rank = rank,
            Num = ranked.Score.Points,
            WinNum = ranked.Score.Wins,
            FailNum = ranked.Score.Losses,
        };
    }

    /// <summary>
    /// For lists that only say who somebody is; the score in such a row is all zeros.
    /// </summary>
    KingRacePlayer Row(int uid) => Row(new Ranked(uid, new()));

    static string KeyOf(KingRacePlayer player) => KingRaceAccessor.GetKingRacePlayerKey(player.Uid, player.ServerIdx);

    [Answers]
    static S2C_KingRaceEntryChallenge Enter(Player player, C2S_KingRaceEntryChallenge request)
    {
        var race = Open(player);
        // The elite race's last eight go straight to the grading and may not enter.
        if (race.Now >= race.EntryEnds || race.IsChosen(player))
            throw Refusal.Wrong;
        var own = race.EntryScore(player);
        // Entry challenges are never set back, so the entries of Allowed are totals up to that day
        // and not a daily ration.
        if (own.Challenges >= Allowed[race.Refills])
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        var battles = race.Fight(player, own, Stage.Entry);
        // Must come before TellEntry, which would otherwise send the ranking held for this minute,
        // without the fight just fought.
        race.entered.Forget();
        race.TellEntry(player);
        return new() { SimpleBattleData = battles };
    }

    /// <summary>Against the opponent who was drawn, if there was anybody to draw.</summary>
    SimpleBattleData Fight(Player player, Score own, Stage stage)
    {
        var foe = Who(own.Opponent);
        var battles = player.Challenge(foe, InOrder);
        // The used opponent is cleared along with the count, so the next look at the score draws
        // another. Anything but a win counts as a loss.
        own.Challenges++;
        own.Opponent = 0;
        if (battles.IsWon())
            own.Wins++;
        else
            own.Losses++;
        Counted(own, stage);
        return new()
        {
            ResultArray = battles,
            Enemy = foe?.Name ?? "黑衣人",
            Sect = foe?.Sect ?? default,
            HeroIdx = foe?.HeroIdx ?? StandIn.Idx,
            HeadIcon = foe?.ShownHead ?? 0,
            WeaponQuality = foe?.WeaponQuality ?? 0,
        };
    }

    // ---- grading

    int[][] Graded => Kept.Graded ??= ByLevel();

    /// <summary>The best of the own realm and everybody from the others, in four groups.</summary>
    int[][] ByLevel()
    {
        // Goes by the people as they are when the grading begins and not by now, so a late
        // reckoning uses the same levels for them.
        var people = Clock.People(Edition.From((int)Stage.Grade), Number);
        var levels = people.ToDictionary(p => p.Uid, p => p.Level);
        // The elite race's last eight come first and are followed by the entry ranking, so the cut
        // at 32 hits its lower end.
        int[] own = [.. Kept.Chosen.Where(uid => Who(uid) != null).Concat(Entered().Select(r => r.Uid)).Take(FromOwnRealm)];
        // in a young world, where hardly anybody is of that level, the strongest fill the places
        var others = people
            .Where(p => p.Realm != Somebody.OwnRealm)
            .OrderByDescending(p => p.Level)
            .TakeWhile((p, place) => p.Level >= LowestLevel || own.Length + place < Grades * Groups)
            .Select(p => p.Uid);
        // Simulated people have their level in the table, players are asked for theirs, and who is
        // found in neither counts as 0.
        List<int> all =
        [
            .. own.Concat(others).OrderByDescending(uid => levels.TryGetValue(uid, out var level) ? level : Server.Find(uid)?.Level ?? 0),
        ];
        // Chairs get -1, -2 and so on: distinct, so keys and lookups by uid still work, and below
        // 0, so they can be told from people. Being added after the sort, they end up in the
        // lowest grades.
        for (var chair = 1; all.Count < Grades * Groups; chair++)
            all.Add(-chair);
        return
        [
            .. Enumerable.Range(0, Grades).Select(grade => all[(grade * all.Count / Grades)..((grade + 1) * all.Count / Grades)].ToArray()),
        ];
    }

    /// <summary>-1 for who takes no part.</summary>
    int GradeOf(Player player) => Array.FindIndex(Graded, grade => grade.Contains(player.Uid));

    /// <summary>
    /// Reckoned afresh on every call. The share of the stage is the mean of the three days: with
    /// the first over, the second at 16:00 and the third to come, it is (1 + 0.5 + 0) / 3 = 0.5.
    /// </summary>
    List<Ranked> Ranking(int grade)
    {
        // fought in the hours of three days
        var part = Enumerable
            .Range(GradeBegins, GradeEnds - GradeBegins + 1)
            .Average(day => Math.Clamp((Now - GradeOpens(day)) / (12.0 * Hour), 0, 1));
        // Stops at the beginning of the group stage, so a later look does not bring in newer
        // people.
        var people = Clock.People(Math.Min(Now, Edition.From((int)Stage.Group)), Number).ToDictionary(p => p.Uid);
        // of equals players come first, and empty chairs last
        return
        [
            .. Graded[grade]
                .Select(uid => new Ranked(uid, ScoreOf(uid)))
                .OrderByDescending(r => r.Score.Points)
                .ThenBy(r => r.Uid < 0)
                .ThenBy(r => r.Uid > Person.FirstUid),
        ];

        // Simulated people get a reckoned score of 20 to 28 fights over the stage, players their
        // kept one, and chairs or players who never fought an empty one.
        Score ScoreOf(int uid) =>
            people.TryGetValue(uid, out var person)
                ? Fought(person, Stage.Grade, fights: 20 + person.Id % 9, part)
                : Kept.Entrants.GetValueOrDefault(uid)?.Grade ?? new();
    }

    void TellGrade(Player player, int grade) =>
        player.Send(new S2C_SnapshotKingGradeGroup { GroupIndex = grade, KingRacePlayerDic = ByKey(Ranking(grade)) });

    /// <summary>
    /// The rows carry rank 0; the place is told by the order, which is why the dictionary has to be
    /// an ordered one.
    /// </summary>
    OrderedDictionary<string, KingRacePlayer> ByKey(List<Ranked> ranking) =>
        new(ranking.Select(r => Row(r)).Select(row => KeyValuePair.Create(KeyOf(row), row)));

    /// <summary>Today's, with a new opponent when the last one has been met.</summary>
    Score GradeScore(Player player, int grade)
    {
        var own = EntrantOf(player).Grade;
        var today = Days.Of(Now);
        // Only the number of challenges starts again each day; points, wins and losses add up over
        // the three days.
        if (own.Day != today)
            own.Challenges = 0;
        own.Day = today;
        // An opponent who has not been met stays, even past midnight.
        if (Who(own.Opponent) != null)
            return own;
        // Chairs and the player are left out. If nobody remains, 0 is stored and the fight goes
        // ahead without a drawn opponent.
        int[] others = [.. Graded[grade].Where(uid => uid > 0 && uid != player.Uid)];
        own.Opponent = others.Length == 0 ? 0 : others[Draw.Mix(Number, player.Uid, own.Day, own.Challenges) % (ulong)others.Length];
        return own;
    }

    void TellOwnGrade(Player player)
    {
        var grade = GradeOf(player);
        // Sent empty, so that IsInGrade stays false on the client.
        if (grade < 0)
        {
            player.Send(new S2C_SnapshotKingGradeSelf());
            return;
        }
        var ranking = Ranking(grade);
        var info = Standing(GradeScore(player, grade), ranking.FindIndex(r => r.Uid == player.Uid));
        info.GroupIndex = grade;
        player.Send(
            new S2C_SnapshotKingGradeSelf
            {
                IsInGrade = true,
                KingRaceGradeInfo = info,
                KingRacePlayerDic = ByKey(ranking),
            }
        );
    }

    [Answers]
    static S2C_PullKingRaceGradeGroup OtherGrade(Player player, C2S_PullKingRaceGradeGroup request)
    {
        var race = Open(player, Stage.Grade);
        if (request.GroupIndex >= Grades)
            throw Refusal.Wrong;
        race.TellGrade(player, request.GroupIndex);
        return new();
    }

    [Answers]
    static S2C_KingRaceGradeChallenge Grade(Player player, C2S_KingRaceGradeChallenge request)
    {
        var race = Open(player, Stage.Grade);
        var grade = race.GradeOf(player);
        // The stage also covers the nights, so the hours need a check of their own. After the last
        // evening GradeDay stays at 9 and its closing time has passed, which keeps the fights
        // shut.
        var isOpen = race.Now >= race.GradeOpens(race.GradeDay) && race.Now < race.GradeCloses(race.GradeDay);
        if (grade < 0 || !isOpen)
            throw Refusal.Wrong;
        var own = race.GradeScore(player, grade);
        if (own.Challenges >= GameConstUtils.max_grade_race_challenge_num)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        // Unlike in the entry there is nothing to forget, since Ranking is not held between calls.
        var battles = race.Fight(player, own, Stage.Grade);
        race.TellOwnGrade(player);
        return new() { SimpleBattleData = battles };
    }
}
