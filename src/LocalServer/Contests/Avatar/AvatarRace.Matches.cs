using BreakoutHistory = Shared.RaceBreakoutGroup.BreakoutHistory;
using Stage = Shared.AvatarRaceStage;

namespace LocalServer;

// the avatars on the stage: a week for points, a week for the title
partial class AvatarRace
{
    /// <summary>The first grade's; each further one has half as many, and after the last one only the champion is left.</summary>
    const int Places = 128;
    const int Grades = 7;

    static int Pairs(int grade) => (Places >> grade) / 2;

    /// <summary>The grade of the last eight.</summary>
    const int Eight = 4;
    const int EightBattles = 3;

    /// <summary>So many of about the same points may be drawn as an opponent.</summary>
    const int Nearest = 8;
    const int PairKey = 10;
    const int GradeKey = 10_000;

    /// <summary>Of the own realm, as they were when the fights for points began.</summary>
    Dictionary<int, Person> Others =>
        field ??= Clock
            .People(Edition.From((int)Stage.RacePoint), Number)
            .Where(p => p.Realm == Somebody.OwnRealm)
            .ToDictionary(p => p.Uid);

    protected override Somebody? Who(int uid) => (Somebody?)Others.GetValueOrDefault(uid) ?? Server.Find(uid);

    /// <summary>How well somebody cuts paper. A lead of 1 wins about three battles of four.</summary>
    double Skill(Person person) => 1.2 * (.25 * person.Row.Pace / 100 + .35 * Draw.Bell(Number, person.Id));

    // ---- points

    readonly Reckoned<Dictionary<int, int>> points = new();
    readonly Reckoned<List<(int Uid, int Points)>> ranking = new();

    /// <summary>The others go up as often as a player may, spread over the week, against whoever stands there.</summary>
    Dictionary<int, int> PointsOfOthers()
    {
        var fights = GameConstUtils.num_challenge_max_avatar_race_point;
        var from = Edition.From((int)Stage.RacePoint);
        var to = Edition.From((int)Stage.RacePointEnd);
        var over = (Math.Min(Now, to) - from) / (double)(to - from);
        List<Person> all = [.. Others.Values.OrderBy(p => p.Id)];
        return all.ToDictionary(
            p => p.Uid,
            p => GameConstUtils.num_point_challenge_win * Enumerable.Range(0, fights).Count(fight => HasWon(p, fight))
        );

        bool HasWon(Person one, int fight)
        {
            if (fight + Draw.Unit(Number, one.Id, fight) > over * fights)
                return false; // it is still to come
            var other = all[(int)(Draw.Mix(Number, one.Id, fight) % (ulong)all.Count)];
            return ContestBattles.Wins(Skill(one) - Skill(other), Field.Avatar, Number, -one.Id, fight); // the matches have the numbers from 0 on
        }
    }

    /// <summary>By points, and with equal ones players first. Until the next minute, or the next fight of a player.</summary>
    List<(int Uid, int Points)> Ranking()
    {
        var minute = Math.Min(Now, Edition.From((int)Stage.RacePointEnd)) / Days.Minute;
        return ranking.At(minute, () =>
        {
            var players = Entrants.Where(e => e.Value.Challenges > 0).Select(e => (Uid: e.Key, e.Value.Points));
            var others = points.At(minute, PointsOfOthers).Select(p => (Uid: p.Key, Points: p.Value));
            return [.. Drawn(players).Concat(Drawn(others)).OrderByDescending(p => p.Points)];
        });
        IEnumerable<(int Uid, int Points)> Drawn(IEnumerable<(int Uid, int Points)> equals) =>
            equals.OrderBy(p => Draw.Unit(Number, p.Uid));
    }

    int RankOf(Player player) => Ranking().FindIndex(r => r.Uid == player.Uid);

    void Choose(Player player, Entrant entrant)
    {
        List<int> near =
        [
            .. Ranking()
                .Where(r => r.Uid != player.Uid)
                .OrderBy(r => Math.Abs(r.Points - entrant.Points))
                .ThenBy(_ => Random.Shared.Next())
                .Take(Nearest)
                .Select(r => r.Uid),
        ];
        if (near.Count > 1)
            near.Remove(entrant.Opponent);
        entrant.Opponent = near.Count == 0 ? -1 : near[Random.Shared.Next(near.Count)];
    }

    NetRankBotting.RankItem Opponent(Entrant entrant)
    {
        var points = Ranking().Find(r => r.Uid == entrant.Opponent).Points;
        return Who(entrant.Opponent) is { } who
            ? Rankings.Entry(who, points)
            : new()
            {
                playerUid = -1,
                playerName = StandIn.Name,
                num = points,
            };
    }

    [Pulls(PullInfoType.AvatarRacePointRank)]
    static void PullPoints(Player player, int idx) => Running(player.Server).TellPoints(player);

    void TellPoints(Player player)
    {
        if (Stage < Stage.RacePoint)
        {
            player.Send(new S2C_SnapshotAvatarRacePointInfo { PointRank = -1 });
            return;
        }
        var entrant = Enter(player);
        if (entrant.Opponent == 0)
            Choose(player, entrant);
        player.Send(
            new S2C_SnapshotAvatarRacePointInfo
            {
                PointRank = RankOf(player),
                ChallengeNum = entrant.Challenges,
                Points = entrant.Points,
                NextReFreshTime = NextMidnight,
                CurEnemy = Opponent(entrant),
            }
        );
    }

    [Duels(PVESceneType.AvatarRacePoint)]
    static Duel Challenge(Player player, C2S_EnterPVE request)
    {
        var race = Open(player);
        var avatar = player.Of<Own>().Avatar;
        var entrant = race.Enter(player);
        if (race.Stage != Stage.RacePoint || avatar.SpellList.Count == 0)
            throw Refusal.Wrong;
        if (entrant.Challenges >= GameConstUtils.num_challenge_max_avatar_race_point)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        if (entrant.Opponent == 0)
            race.Choose(player, entrant);
        return Duel.Of([Shadow(player, avatar)], [race.Shadow(entrant.Opponent)], won =>
        {
            entrant.Challenges++;
            if (won)
                entrant.Points += GameConstUtils.num_point_challenge_win;
            race.ranking.Forget();
            race.Choose(player, entrant);
            player.Send(
                new S2C_SnapshotAvatarRacePointStep
                {
                    Points = entrant.Points,
                    PointRank = race.RankOf(player),
                    CurEnemy = race.Opponent(entrant),
                }
            );
            player.Changed(PlayerAttribute.AvatarRacePointChallengeNum, entrant.Challenges);
        });
    }

    Fighter Shadow(int uid)
    {
        if (Who(uid) is not { } who || AvatarOf(who) is not { } avatar)
            return Fighter.Of(GameConstUtils.id_sect_race_default_hero);
        var shadow = Shadow(who, avatar);
        if (who is not Person person)
            return shadow;
        // whoever comes far among the others is also harder to beat for a player
        const double fineness = .06;
        var more = 1 + fineness * Skill(person);
        shadow.Hero.Hp = (int)(shadow.Hero.Hp * more);
        shadow.Hero.Attack = (int)(shadow.Hero.Attack * more);
        return shadow;
    }

    // ---- matches

    readonly List<int[]> grades = [];

    /// <summary>Who is in a grade, pair by pair. Ask only once the grade before has been fought.</summary>
    int[] Grade(int grade)
    {
        if (grade < grades.Count)
            return grades[grade];
        IEnumerable<int> left =
            grade == 0
                ? Ranking().Select(r => r.Uid).Concat(Enumerable.Range(1, Places).Select(chair => -chair)).Take(Places)
                : Enumerable.Range(0, Grade(grade - 1).Length / 2).Select(pair => WinnerOf(grade - 1, pair));
        // the tree of the last eight stands until the end
        grades.Add([.. grade <= Eight ? left.OrderBy(uid => Draw.Mix(Number, grade, uid)) : left]);
        return grades[grade];
    }

    int WinnerOf(int grade, int pair) => Grade(grade)[2 * pair + (IsWon(grade, pair) ? 0 : 1)];

    int LoserOf(int grade, int pair) => Grade(grade)[2 * pair + (IsWon(grade, pair) ? 1 : 0)];

    static int BattlesOf(int grade) => grade < Eight ? 1 : EightBattles;

    bool IsWon(int grade, int pair) =>
        Enumerable.Range(0, BattlesOf(grade)).Count(battle => IsWon(grade, pair, battle)) > BattlesOf(grade) / 2;

    /// <summary>
    /// Whether the first one wins: always the same answer. A player's battle is fought the first time that somebody
    /// asks.
    /// </summary>
    bool IsWon(int grade, int pair, int battle)
    {
        var one = Grade(grade)[2 * pair];
        var other = Grade(grade)[2 * pair + 1];
        if (one < 0 || other < 0)
            return other < 0; // an empty place loses
        var key = grade * GradeKey + pair * PairKey;
        return Who(one) is Person a && Who(other) is Person b
            ? ContestBattles.Wins(Skill(a) - Skill(b), Field.Avatar, Number, key / PairKey, battle)
            : ContestBattles.Fight(Server, IdOf(grade, pair, battle), PVESceneType.AvatarRaceMatch, () => (Shadow(one), Shadow(other)));
    }

    int IdOf(int grade, int pair, int battle) => ContestBattles.Number(Field.Avatar, Number, grade * GradeKey + pair * PairKey + battle);

    static int[] Rounds => GameConstUtils.max_avatar_race_group_together_round;

    /// <summary>The grade in which a round of the edition is fought, and which of its rounds it is.</summary>
    static (int Grade, int Round) Find(int round)
    {
        var grade = 0;
        for (; grade < Grades && round >= Rounds[grade]; grade++)
            round -= Rounds[grade];
        return (grade, round);
    }

    long TimeOf(int grade, int round = 0) => Edition.Battles[Rounds.Take(grade).Sum() + round];

    /// <summary>The grade that is being fought, and how many of its rounds are over.</summary>
    (int Grade, int Round) Progress => Find(Edition.BattlesBy(Now));

    /// <summary>Whether a pair's battles are over: from the last eight on one pair after the other goes up.</summary>
    bool IsFought(int grade, int pair)
    {
        var (running, round) = Progress;
        return grade < running || grade == running && grade >= Eight && pair < round;
    }

    /// <summary>The last grade that somebody has come into, -1 for none.</summary>
    int GradeOf(int uid)
    {
        if (Stage < Stage.RaceMatch)
            return -1;
        var grade = Math.Min(Progress.Grade, Grades - 1);
        while (grade >= 0 && !Grade(grade).Contains(uid))
            grade--;
        return grade;
    }

    [Pulls(PullInfoType.AvatarRaceMatch)]
    static void PullMatches(Player player, int idx) => Running(player.Server).TellMatches(player);

    void TellMatches(Player player)
    {
        if (Stage < Stage.RaceMatch)
        {
            player.Send(new S2C_SnapshotAvatarRaceMatch { MyRaceGrade = -1 });
            return;
        }
        var (grade, round) = Progress;
        var match = new S2C_SnapshotAvatarRaceMatch
        {
            RaceMatchGradeIndex = grade,
            RaceMatchTodayBattleRound = round,
            RaceMatchNextBattleTime = NextBattle,
            MyRaceGrade = GradeOf(player.Uid),
        };
        if (match.MyRaceGrade >= 0)
            TellOwn(match, player.Uid);
        if (grade >= Eight)
            match.EightPlayerList = LastEight();
        player.Send(match);
    }

    const int Out = 0;
    const int Through = 1;
    const int Meets = 2;

    /// <summary>Whoever has won hears of the next opponent when the new day begins; the last eight know at once.</summary>
    void TellOwn(S2C_SnapshotAvatarRaceMatch match, int uid)
    {
        var grade = match.MyRaceGrade;
        var isWaiting = grade is > 0 and not Eight && Now < Days.Midnight(TimeOf(grade));
        if (isWaiting)
            grade--;
        var place = Array.IndexOf(Grade(grade), uid);
        var isOut = IsFought(grade, place / 2) && LoserOf(grade, place / 2) == uid;
        var enemy = Grade(grade)[place ^ 1]; // the other one of the pair
        match.MyRaceGrade = grade;
        match.MyRaceGroupState =
            isWaiting ? Through
            : isOut ? Out
            : Meets;
        match.MyRaceEnemyName = NameOf(enemy);
        match.EnemySect = Who(enemy)?.Sect ?? Sect.SectType.None;
        match.MyRaceMatchBattleTime = Clock.OnWire(TimeOf(grade, grade < Eight ? 0 : place / 2));
    }

    /// <summary>In the order of the tree, with the matches that each has won; -1 for who is out.</summary>
    List<BreakoutPlayer> LastEight()
    {
        var places = Grade(Eight);
        var points = places.ToDictionary(uid => uid, _ => 0);
        for (var grade = Eight; grade < Grades; grade++)
        for (var pair = 0; pair < Pairs(grade) && IsFought(grade, pair); pair++)
        {
            points[WinnerOf(grade, pair)]++;
            points[LoserOf(grade, pair)] = -1;
        }
        return
        [
            .. places.Select(uid => new BreakoutPlayer
            {
                PlayerUid = uid,
                Name = NameOf(uid),
                Sect = Who(uid)?.Sect ?? default,
                Point = points[uid],
            }),
        ];
    }

    // ---- battles to watch again

    /// <param name="round">of the last eight, counted on over the days</param>
    [Pulls(PullInfoType.AvatarBattleHistory)]
    static void History(Player player, int round)
    {
        var race = Running(player.Server);
        var history = new S2C_SnapshotAvatarBattleHis();
        if (race.Stage >= Stage.RaceMatch && round >= 0 && round < GameConstUtils.max_round_avatar_eight)
        {
            var (grade, pair) = Find(Rounds.Take(Eight).Sum() + round);
            if (race.IsFought(grade, pair))
                history.HistoryDic[round] = race.Match(grade, pair);
        }
        player.Send(history);
    }

    BreakoutHistory Match(int grade, int pair)
    {
        var one = Grade(grade)[2 * pair];
        var other = Grade(grade)[2 * pair + 1];
        var battles = Enumerable
            .Range(0, EightBattles)
            .Select(battle => new RaceBreakoutGroup.BreakoutResultElement
            {
                BattleIdx = IdOf(grade, pair, battle),
                WinUid = IsWon(grade, pair, battle) ? one : other,
            });
        return new()
        {
            PlayerUid0 = one,
            PlayerUid1 = other,
            ResultList = [.. battles],
        };
    }

    /// <summary>Two of the others, for who wants to see how it went.</summary>
    [Meets(Field.Avatar)]
    static Meeting? Met(Server server, int edition, int key)
    {
        var race = Of(server.Clock(Contest.Avatar), edition);
        var grade = key / GradeKey;
        var pair = key % GradeKey / PairKey;
        var battle = key % PairKey;
        var isOne = grade < Grades && pair < Pairs(grade) && battle < BattlesOf(grade);
        if (race.Stage < Stage.RaceMatch || !isOne || !race.IsFought(grade, pair))
            return null;
        var places = race.Grade(grade);
        return new(
            PVESceneType.AvatarRaceMatch,
            race.Shadow(places[2 * pair]),
            race.Shadow(places[2 * pair + 1]),
            race.IsWon(grade, pair, battle)
        );
    }
}
