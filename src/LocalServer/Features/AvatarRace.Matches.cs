/*
 * Reckons a contest of avatars from its clock instead of running it: points first, then a knockout
 * among 128 places. Ranking merges the players' stored points with points worked out for the
 * others, Grade pairs the first 128, IsWon decides the battles, and the winners fill the next
 * grade. Results gather in the edition's Known and stay there, so a grade asked for too early
 * would be kept with places that are not final. Running and IsFought tell how far the clock has
 * come; LastEight, History and Met ask IsFought before they show a result.
 */
using Client;
using BreakoutHistory = Client.RaceBreakoutGroup.BreakoutHistory;
using Stage = Client.AvatarRaceStage;

namespace LocalServer;

// the avatars on the stage: a week for points, a week for the title
static partial class AvatarRace
{
    /// <summary>Grades have 128 places, half as many each time, and after the last one only the champion is left. From the last eight on a match has three battles.</summary>
    const int Places = 128, Grades = 7, Eight = 4, EightBattles = 3, Nearest = 8;
    /// <summary>
    /// Key packs grade, pair and battle with these factors and Met takes them apart again, so both
    /// must agree. A battle has to stay below 10 and a pair below 1000. Grade 4, pair 3, battle 2
    /// gives 40032.
    /// </summary>
    const int PairKey = 10, GradeKey = 10_000;

    /// <summary>What follows from an edition and the time, so that it is reckoned once.</summary>
    sealed class Known
    {
        public Dictionary<int, Person> Others = [];
        public (long Minute, Dictionary<int, int> Of) Points;
        /// <summary>Until the next minute, or the next fight of a player.</summary>
        public List<(int Uid, int Points)>? Ranking;
        /// <summary>Who is in each grade, pair by pair.</summary>
        public readonly List<int[]> Grades = [];
    }

    /// <summary>
    /// The first question about an edition builds its entry and later ones share it. Turn empties
    /// the cache when the clock goes back and Settle drops an edition, so do not hold on to a Known
    /// across turns.
    /// </summary>
    static Known KnownOf(ContestClock clock, int edition)
    {
        var all = clock.Server.Of<Editions>().Known;
        if (all.TryGetValue(edition, out var known)) return known;
        var people = clock.People(clock.EditionOf(edition).From((int)Stage.RacePoint), edition);
        return all[edition] = new() { Others = people.Where(p => p.Realm == Somebody.OwnRealm).ToDictionary(p => p.Uid) };
    }

    /// <summary>Null for a place that nobody fills, and for who has left the world: somebody stands in for both.</summary>
    static Somebody? Who(ContestClock clock, int edition, int uid) => (Somebody?)KnownOf(clock, edition).Others.GetValueOrDefault(uid) ?? clock.Server.Find(uid);
    static string NameOf(Somebody? who) => who?.Name ?? Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero)!.Name;

    /// <summary>How well somebody cuts paper.</summary>
    static double Skill(Person person, int edition) => 1.2 * (.25 * person.Row.Pace / 100 + .35 * Draw.Bell(edition, person.Id));

    // ---- points

    /// <summary>The others go up as often as a player may, spread over the week, against whoever stands there.</summary>
    static Dictionary<int, int> PointsOfOthers(ContestClock clock, int edition)
    {
        var known = KnownOf(clock, edition);
        var when = clock.EditionOf(edition);
        var from = when.From((int)Stage.RacePoint);
        var to = when.From((int)Stage.RacePointEnd);
        var minute = Math.Min(clock.Now, to) / 60_000;
        if (known.Points.Of != null && known.Points.Minute == minute) return known.Points.Of;
        // The ranking is built on these points, so a new minute drops it. Ranking relies on this
        // happening before it looks at its cache.
        known.Ranking = null;
        List<Person> all = [.. known.Others.Values.OrderBy(p => p.Id)];
        var fights = GameConstUtils.num_challenge_max_avatar_race_point;
        // The share of the stage that has passed, which HasWon spreads over the fights. At .35
        // with 10 fights the limit is 3.5: fights 0 to 2 have been held, and fight 3 only if its
        // draw is .5 or less.
        var over = (Math.Min(clock.Now, to) - from) / (double)(to - from);
        known.Points = (minute, all.ToDictionary(p => p.Uid, p => GameConstUtils.num_point_challenge_win * Enumerable.Range(0, fights).Count(fight => HasWon(p, fight))));
        return known.Points.Of;

        bool HasWon(Person one, int fight)
        {
            if (fight + Draw.Unit(edition, one.Id, fight) > over * fights) return false;   // it is still to come
            var other = all[(int)(Draw.Mix(edition, one.Id, fight) % (ulong)all.Count)];
            return ContestBattles.Wins(Skill(one, edition) - Skill(other, edition), Field.Avatar, edition, -one.Id, fight);
        }
    }

    /// <summary>By points, and with equal ones players first.</summary>
    static List<(int Uid, int Points)> Ranking(ContestClock clock, int edition)
    {
        // PointsOfOthers is called here at once, not when the query runs, and may drop the cached
        // ranking; so this line must stay ahead of the ??= below.
        var others = PointsOfOthers(clock, edition).Select(p => (Uid: p.Key, Points: p.Value));
        // Enter makes an entrant even for a player who merely looks, so those without a challenge
        // are left out.
        var players = (clock.Server.Of<Editions>().Kept.GetValueOrDefault(edition) ?? []).Where(e => e.Value.Challenges > 0).Select(e => (Uid: e.Key, e.Value.Points));
        // OrderByDescending is stable, so the order of Concat decides among equals: a player with
        // 30 points stands ahead of one of the others with 30. Within each group the draw decides.
        return KnownOf(clock, edition).Ranking ??= [.. Drawn(players).Concat(Drawn(others)).OrderByDescending(p => p.Points)];
        IEnumerable<(int Uid, int Points)> Drawn(IEnumerable<(int Uid, int Points)> equals) => equals.OrderBy(p => Draw.Unit(edition, p.Uid));
    }

    /// <summary>
    /// Takes one at random of the eight nearest in points. The last opponent is struck out unless
    /// nobody else is near, so that the next one is somebody new. -1 means that nobody was found,
    /// while 0 in an entrant means that none was chosen yet.
    /// </summary>
    static void Choose(Player player, Entrant entrant, List<(int Uid, int Points)> ranking)
    {
        List<int> near = [.. ranking.Where(r => r.Uid != player.Uid)
            .OrderBy(r => Math.Abs(r.Points - entrant.Points)).ThenBy(_ => Random.Shared.Next()).Take(Nearest).Select(r => r.Uid)];
        if (near.Count > 1) near.Remove(entrant.Opponent);
        entrant.Opponent = near.Count == 0 ? -1 : near[Random.Shared.Next(near.Count)];
    }

    static NetRankBotting.RankItem Opponent(ContestClock clock, Entrant entrant, List<(int Uid, int Points)> ranking)
    {
        var points = ranking.Find(r => r.Uid == entrant.Opponent).Points;
        return Who(clock, clock.Edition.Number, entrant.Opponent) is { } who ? Rankings.Entry(who, points) : new() { playerUid = -1, playerName = NameOf(null), num = points };
    }

    [Pulls(PullInfoType.AvatarRacePointRank)] static void TellPoints(Player player, int idx)
    {
        var clock = player.Server.Clock(Contest.Avatar);
        if (clock.Stage < (int)Stage.RacePoint) { player.Send(new S2C_SnapshotAvatarRacePointInfo { PointRank = -1 }); return; }
        var entrant = Enter(clock, player);
        var ranking = Ranking(clock, clock.Edition.Number);
        if (entrant.Opponent == 0) Choose(player, entrant, ranking);
        player.Send(new S2C_SnapshotAvatarRacePointInfo
        {
            PointRank = ranking.FindIndex(r => r.Uid == player.Uid), ChallengeNum = entrant.Challenges, Points = entrant.Points,
            NextReFreshTime = clock.OnWire(Days.NextMidnight(clock.Now)), CurEnemy = Opponent(clock, entrant, ranking),
        });
    }

    [Duels(PVESceneType.AvatarRacePoint)] static Duel Challenge(Player player, C2S_EnterPVE request)
    {
        var clock = Open(player);
        var own = player.Of<Own>();
        var edition = clock.Edition.Number;
        var entrant = Enter(clock, player);
        if (clock.Stage != (int)Stage.RacePoint || own.Avatar.SpellList.Count == 0) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        if (entrant.Challenges >= GameConstUtils.num_challenge_max_avatar_race_point) throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        if (entrant.Opponent == 0) Choose(player, entrant, Ranking(clock, edition));
        // Count and points change only when the duel reports its outcome here. The order matters:
        // first the points, then the cached ranking is dropped, then a new one is built, from
        // which the next opponent and the place shown to the client are taken.
        return Duel.Of([Shadow(player, own.Avatar)], [Shadow(clock, edition, entrant.Opponent)], won =>
        {
            entrant.Challenges++;
            if (won) entrant.Points += GameConstUtils.num_point_challenge_win;
            KnownOf(clock, edition).Ranking = null;
            var ranking = Ranking(clock, edition);
            Choose(player, entrant, ranking);
            player.Send(new S2C_SnapshotAvatarRacePointStep { Points = entrant.Points, PointRank = ranking.FindIndex(r => r.Uid == player.Uid), CurEnemy = Opponent(clock, entrant, ranking) });
            player.Changed(PlayerAttribute.AvatarRacePointChallengeNum, entrant.Challenges);
        });
    }

    static Fighter Shadow(ContestClock clock, int edition, int uid)
    {
        if (Who(clock, edition, uid) is not { } who || AvatarOf(who, edition) is not { } avatar) return Fighter.Of(GameConstUtils.id_sect_race_default_hero);
        var shadow = Shadow(who, avatar);
        if (who is not Person person) return shadow;
        // whoever comes far among the others is also harder to beat for a player
        const double fineness = .06;
        // A skill of .5 gives 1.03, three per cent more health and attack, with fractions cut off
        // by the cast. Players' shadows were returned above, unchanged.
        var more = 1 + fineness * Skill(person, edition);
        (shadow.Hero.Hp, shadow.Hero.Attack) = ((int)(shadow.Hero.Hp * more), (int)(shadow.Hero.Attack * more));
        return shadow;
    }

    // ---- matches

    /// <summary>Who is in a grade, pair by pair. Ask only once the grade before has been fought.</summary>
    static int[] Grade(ContestClock clock, int edition, int grade)
    {
        // Missing grades are added from the lowest up. IsWon asks for grade next - 1, which is in
        // the list by then, so the two methods can call each other without going round for ever.
        // What is added stays, so grade 0 must wait until the points are final.
        var known = KnownOf(clock, edition).Grades;
        while (known.Count <= grade)
        {
            var next = known.Count;
            // The numbers from -1 down fill up a short ranking: with 100 people in it, -1 to -28
            // come in too. They all differ, so even an empty place can be found by its number.
            IEnumerable<int> left = next == 0
                ? Ranking(clock, edition).Select(r => r.Uid).Concat(Enumerable.Range(1, Places).Select(chair => -chair)).Take(Places)
                : Enumerable.Range(0, known[next - 1].Length / 2).Select(pair => known[next - 1][2 * pair + (IsWon(clock, edition, next - 1, pair) ? 0 : 1)]);
            // the tree of the last eight stands until the end
            known.Add([.. next <= Eight ? left.OrderBy(uid => Draw.Mix(edition, next, uid)) : left]);
        }
        return known[grade];
    }

    /// <summary>
    /// Odd numbers, so that a match cannot end level. IsWon needs more than half: 1 / 2 is 0, so
    /// one win is enough, and 3 / 2 is 1, so it takes two.
    /// </summary>
    static int BattlesOf(int grade) => grade < Eight ? 1 : EightBattles;
    static bool IsWon(ContestClock clock, int edition, int grade, int pair) =>
        Enumerable.Range(0, BattlesOf(grade)).Count(battle => IsWon(clock, edition, grade, pair, battle)) > BattlesOf(grade) / 2;

    /// <summary>Whether the first one wins: always the same answer. A player's battle is fought the first time that somebody asks.</summary>
    static bool IsWon(ContestClock clock, int edition, int grade, int pair, int battle)
    {
        var places = Grade(clock, edition, grade);
        var one = places[2 * pair];
        var other = places[2 * pair + 1];
        // With two empty places the first goes on, so each pair has a winner and the next grade
        // gets its full number of places.
        if (one < 0 || other < 0) return other < 0;   // an empty place loses
        // Two of the others are decided by the difference of their skills. With a player, or
        // somebody who has left the world, shadows fight. Key / PairKey drops the battle, which is
        // passed separately: 40032 becomes 4003.
        return Who(clock, edition, one) is Person a && Who(clock, edition, other) is Person b
            ? ContestBattles.Wins(Skill(a, edition) - Skill(b, edition), Field.Avatar, edition, Key(grade, pair, battle) / PairKey, battle)
            : ContestBattles.Fight(clock.Server, Number(edition, grade, pair, battle), PVESceneType.AvatarRaceMatch, () => (Shadow(clock, edition, one), Shadow(clock, edition, other)));
    }

    static int Key(int grade, int pair, int battle) => grade * GradeKey + pair * PairKey + battle;
    static int Number(int edition, int grade, int pair, int battle) => ContestBattles.Number(Field.Avatar, edition, Key(grade, pair, battle));

    /// <summary>The grade that is being fought, and how many of its rounds are over.</summary>
    static (int Grade, int Round) Running(ContestClock clock, int edition)
    {
        // Takes the rounds of one grade after another off the battles that are over. With 1, 1 and
        // 2 rounds and three battles over, 3 becomes 2, then 1, which is less than 2: grade 2,
        // round 1. Once all are over the grade lies past the last entry, so limit it before using
        // it as an index.
        var grade = 0;
        var round = clock.EditionOf(edition).BattlesBy(clock.Now);
        foreach (var rounds in GameConstUtils.max_avatar_race_group_together_round)
        {
            if (round < rounds) break;
            (grade, round) = (grade + 1, round - rounds);
        }
        return (grade, round);
    }
    static long TimeOf(ContestClock clock, int edition, int grade, int round = 0) =>
        clock.EditionOf(edition).Battles[GameConstUtils.max_avatar_race_group_together_round.Take(grade).Sum() + round];

    /// <summary>Whether a pair's battles are over: from the last eight on one pair after the other goes up.</summary>
    static bool IsFought(ContestClock clock, int edition, int grade, int pair) =>
        Running(clock, edition) is var (running, round) && (grade < running || grade == running && grade >= Eight && pair < round);

    /// <summary>The last grade that somebody has come into, -1 for none.</summary>
    static int GradeOf(ContestClock clock, int edition, int uid)
    {
        if (clock.Now < clock.EditionOf(edition).From((int)Stage.RaceMatch)) return -1;
        // Stops at the final, so the champion counts as being in grade 6 and not 7. From there it
        // goes down until the uid is found; whoever was not among the 128 ends at -1.
        var grade = Math.Min(Running(clock, edition).Grade, Grades - 1);
        while (grade >= 0 && !Grade(clock, edition, grade).Contains(uid)) grade--;
        return grade;
    }

    [Pulls(PullInfoType.AvatarRaceMatch)] static void TellMatches(Player player, int idx)
    {
        var clock = player.Server.Clock(Contest.Avatar);
        if (clock.Stage < (int)Stage.RaceMatch) { player.Send(new S2C_SnapshotAvatarRaceMatch { MyRaceGrade = -1 }); return; }
        var edition = clock.Edition.Number;
        var (grade, round) = Running(clock, edition);
        var match = new S2C_SnapshotAvatarRaceMatch
        {
            RaceMatchGradeIndex = grade, RaceMatchTodayBattleRound = round, MyRaceGrade = GradeOf(clock, edition, player.Uid),
            RaceMatchNextBattleTime = clock.OnWire(grade < Grades ? TimeOf(clock, edition, grade, round) : clock.Edition.Ends),
        };
        if (match.MyRaceGrade >= 0) TellOwn(match, clock, player.Uid);
        if (grade >= Eight) match.EightPlayerList = LastEight(clock, edition);
        player.Send(match);
    }

    const int Out = 0, Through = 1, Meets = 2;

    /// <summary>Whoever has won hears of the next opponent when the new day begins; the last eight know at once.</summary>
    static void TellOwn(S2C_SnapshotAvatarRaceMatch match, ContestClock clock, int uid)
    {
        var edition = clock.Edition.Number;
        // A winner who waits is shown the match just won, one grade lower, with the state Through.
        // Grade 0 has none before it, and whoever enters grade 4 does not wait.
        var isWaiting = match.MyRaceGrade is > 0 and not Eight && match.MyRaceGrade < Grades && clock.Now < Days.Midnight(TimeOf(clock, edition, match.MyRaceGrade));
        if (isWaiting) match.MyRaceGrade--;
        var grade = Grade(clock, edition, match.MyRaceGrade);
        var place = Array.IndexOf(grade, uid);
        var isFirst = place % 2 == 0;
        // IsWon speaks for the first of a pair. Place 5 is the second in pair 2, so there a true
        // answer means out. IsFought is asked first, because IsWon would settle a battle that is
        // still to come.
        var isOut = !isWaiting && IsFought(clock, edition, match.MyRaceGrade, place / 2) && IsWon(clock, edition, match.MyRaceGrade, place / 2) != isFirst;
        match.MyRaceGroupState = isWaiting ? Through : isOut ? Out : Meets;
        var enemy = Who(clock, edition, grade[place ^ 1]);
        (match.MyRaceEnemyName, match.EnemySect) = (NameOf(enemy), enemy?.Sect ?? Sect.SectType.None);
        // Below the last eight the pairs of a grade share its first round; from there on pair 2
        // has round 2.
        match.MyRaceMatchBattleTime = clock.OnWire(TimeOf(clock, edition, match.MyRaceGrade, match.MyRaceGrade < Eight ? 0 : place / 2));
    }

    /// <summary>In the order of the tree, with the matches that each has won; -1 for who is out.</summary>
    static List<BreakoutPlayer> LastEight(ContestClock clock, int edition)
    {
        var places = Grade(clock, edition, Eight);
        // A winner gains 1 for each match and a loser drops to -1, which lasts because losers are
        // in no later grade. After two matches of grade 4 two have 1, two have -1 and four have 0;
        // the champion ends with 3.
        var points = new int[places.Length];
        var last = Math.Min(Running(clock, edition).Grade, Grades - 1);
        for (var grade = Eight; grade <= last; grade++)
            for (var pair = 0; pair < places.Length >> (grade - Eight + 1); pair++)
                if (IsFought(clock, edition, grade, pair))
                {
                    var pairing = Grade(clock, edition, grade);
                    var won = IsWon(clock, edition, grade, pair);
                    points[Array.IndexOf(places, pairing[2 * pair + (won ? 0 : 1)])]++;
                    points[Array.IndexOf(places, pairing[2 * pair + (won ? 1 : 0)])] = -1;
                }
        return [.. places.Zip(points, (uid, point) =>
        {
            var who = Who(clock, edition, uid);
            return new BreakoutPlayer { PlayerUid = uid, Name = NameOf(who), Sect = who?.Sect ?? default, Point = point };
        })];
    }

    // ---- battles to watch again

    /// <param name="round">of the last eight, counted on over the days</param>
    [Pulls(PullInfoType.AvatarBattleHistory)] static void History(Player player, int round)
    {
        var clock = player.Server.Clock(Contest.Avatar);
        var history = new S2C_SnapshotAvatarBattleHis();
        // Takes the rounds of each grade off the number asked for: if grades 4 and 5 have 4 and 2
        // rounds, number 5 becomes pair 1 of grade 5. Without such a battle, or before its time,
        // the history goes out empty.
        var (edition, grade, pair) = (clock.Edition.Number, Eight, round);
        for (; grade < Grades && pair >= RoundsOf(grade); grade++) pair -= RoundsOf(grade);
        if (clock.Stage >= (int)Stage.RaceMatch && pair >= 0 && grade < Grades && IsFought(clock, edition, grade, pair))
        {
            var places = Grade(clock, edition, grade);
            var one = places[2 * pair];
            var other = places[2 * pair + 1];
            history.HistoryDic[round] = new BreakoutHistory
            {
                PlayerUid0 = one, PlayerUid1 = other, ResultList = [.. Enumerable.Range(0, EightBattles).Select(battle => new RaceBreakoutGroup.BreakoutResultElement
                    { BattleIdx = Number(edition, grade, pair, battle), WinUid = IsWon(clock, edition, grade, pair, battle) ? one : other })],
            };
        }
        player.Send(history);

        static int RoundsOf(int grade) => GameConstUtils.max_avatar_race_group_together_round[grade];
    }

    /// <summary>Two of the others, for who wants to see how it went.</summary>
    [Meets(Field.Avatar)] static Meeting? Met(Server server, int edition, int key)
    {
        var clock = server.Clock(Contest.Avatar);
        var (grade, pair, battle) = (key / GradeKey, key % GradeKey / PairKey, key % PairKey);
        // Grade 0 has 128 >> 1 = 64 pairs and grade 6 has one. A key beyond that gets null here,
        // before it could serve as an index.
        if (grade >= Grades || pair >= Places >> (grade + 1) || battle >= BattlesOf(grade)) return null;
        if (clock.Now < clock.EditionOf(edition).From((int)Stage.RaceMatch) || !IsFought(clock, edition, grade, pair)) return null;
        var places = Grade(clock, edition, grade);
        var one = Shadow(clock, edition, places[2 * pair]);
        var other = Shadow(clock, edition, places[2 * pair + 1]);
        return new(PVESceneType.AvatarRaceMatch, one, other, IsWon(clock, edition, grade, pair, battle));
    }
}
