/*
 * Plays a three-grade tournament on demand: nothing here runs on a timer, but the handlers that
 * show it first call FightKnockout, which fights the rounds that are due and stores points and
 * battles. Each grade has two rounds, after which Gather seats the group winners in the next
 * grade. The shared state is the kept Knockout, whose round counter must keep in step with the
 * groups drawn so far. Kites fights a stored battle again from its number, so numbering, places
 * and round times have to stay reversible.
 */
using Accessor = Shared.CrossChildAccessor;
using Phase = Shared.CrossChildAccessor.CrossChildStage;

namespace LocalServer;

// Saturday evening: the children of the sixty-four who came highest meet in groups of four
public partial class War
{
    const int KnockoutDay = 5;
    const int Grades = 3;
    const int RoundsOfGrade = 2;
    const int GroupSize = 4;

    /// <summary>Of two families.</summary>
    const int ChildBattles = 3;
    /// <summary>
    /// Spaces the battle numbers of neighbouring groups. A group fights 2 * 3 battles in its first
    /// round and 3 in its second, so 0 to 8 fit below 20 without running into the next key.
    /// </summary>
    const int KeysOfGroup = 20;
    const double FirstRound = 19;
    /// <summary>
    /// In hours, so ten minutes; the 6.0 matters, as 1 / 6 would be 0 in whole numbers.
    /// </summary>
    const double BetweenRounds = 1 / 6.0;

    [KeptAs("War.Knockout")]
    sealed class Knockout
    {
        /// <summary>
        /// Rounds fought over all grades, 0 to 6; the next one belongs to grade Rounds / 2.
        /// </summary>
        public int Rounds;

        /// <summary>Under the client's keys.</summary>
        public Dictionary<int, ChildGroup> Groups = [];
    }

    sealed class ChildGroup
    {
        /// <summary>
        /// The index here is a player's place, which Points, Best and the battles' positions refer
        /// to, so the order must not change once drawn.
        /// </summary>
        public int[] Players = [];
        /// <summary>
        /// One point for each pairing won, not for each battle.
        /// </summary>
        public int[] Points = [];
        public List<CrossChildBattleItem> Battles = [];

        /// <summary>The places of those who have lost nothing yet.</summary>
        public int[] Best => [.. Enumerable.Range(0, Players.Length).Where(place => Points[place] == Points.Max())];
    }

    /// <summary>
    /// Rounds 0 to 5 start from 19:00 to 19:50. Round 6 does not exist and yields the end of the
    /// edition, which TellKnockout sends as the next time when all is over.
    /// </summary>
    long ChildRoundAt(int round) => round < Grades * RoundsOfGrade ? At(KnockoutDay, FirstRound + round * BetweenRounds) : Edition.Ends;

    /// <summary>All rounds whose time has come.</summary>
    /// <returns>how many there have been</returns>
    int FightKnockout()
    {
        if (ChildStage != Phase.Knockout)
            return 0;
        var knockout = Of<Knockout>();
        if (knockout.Groups.Count == 0)
        {
            // The best are taken first and shuffled afterwards. The draw depends on the edition's
            // number and the uid, so it comes out the same for the same entrants and does not
            // follow their rank.
            var best = Climbers().Take(GameConstUtils.max_cross_child_knockout_num).Select(climber => climber.Who.Uid);
            Gather(knockout, 0, [.. best.OrderBy(uid => Draw.Mix(Number, uid, (long)Field.Children))]);
        }
        // Catches up on several rounds if nobody has looked for a while; calling again at the same
        // time fights nothing new.
        while (knockout.Rounds < Grades * RoundsOfGrade && ChildRoundAt(knockout.Rounds) <= Now)
            FightKnockoutRound(knockout);
        return knockout.Rounds;
    }

    /// <summary>Those who are left stand in their old order: the winners of four groups meet.</summary>
    void Gather(Knockout knockout, int grade, int[] players)
    {
        int[] merits = [30, 30, 40]; // in all 30, 60 and 100
        foreach (var (group, members) in players.Chunk(GroupSize).Index())
            knockout.Groups[Accessor.GetGroupKey(grade, group)] = new() { Players = members, Points = new int[members.Length] };
        // Merits are paid on entering a grade, so a loser keeps what was earned. OfType drops uids
        // that belong to no player of this server.
        foreach (var player in players.Select(uid => Server.Find(uid)).OfType<Player>())
            Earn(player, merits[grade]);
    }

    void FightKnockoutRound(Knockout knockout)
    {
        var grade = knockout.Rounds / RoundsOfGrade;
        // The appointed time, not Now: a round fought late must use the same moment as Kites does
        // when it shows the battle again.
        var time = ChildRoundAt(knockout.Rounds);
        int[] keys = [.. Enumerable.Range(0, Accessor.GetTeamNum(grade)).Select(number => Accessor.GetGroupKey(grade, number))];
        foreach (var key in keys)
            FightGroup(key, knockout.Groups[key], time);
        // The counter moves on before the test, while grade is still that of the round just
        // fought. After rounds 2 and 4 each group has a single best place left, and its player
        // goes on; after round 6 there is no grade to fill.
        if (++knockout.Rounds % RoundsOfGrade == 0 && grade + 1 < Grades)
            Gather(knockout, grade + 1, [.. keys.Select(key => knockout.Groups[key]).Select(group => group.Players[group.Best[0]])]);
    }

    /// <summary>Two pairs at first, then the winners of both.</summary>
    void FightGroup(int key, ChildGroup group, long time)
    {
        // Best is worked out once, before any point is given. With four players at 0 points it is
        // places 0, 1, 2, 3, hence pairs 0-1 and 2-3; in the second round it is the two with one
        // point.
        foreach (var pair in group.Best.Chunk(2))
        {
            var won = 0;
            for (var battle = 0; battle < ChildBattles; battle++)
            {
                // Must be taken before the battle is added, so that the remainder by KeysOfGroup
                // is its index in Battles.
                var id = key * KeysOfGroup + group.Battles.Count;
                var isWon = FightChildren(id, group.Players[pair[0]], group.Players[pair[1]], time);
                if (isWon)
                    won++;
                group.Battles.Add(
                    new()
                    {
                        AtkPos = pair[0],
                        DefPos = pair[1],
                        WinerPos = pair[isWon ? 0 : 1],
                        BattleIdx = ContestBattles.Number(Field.Children, Number, id),
                    }
                );
            }
            // All three battles are fought even when two have decided it. Two wins give 4 > 3 and
            // the point goes to the first of the pair; one win gives 2 and it goes to the second.
            group.Points[pair[2 * won > ChildBattles ? 0 : 1]]++;
        }
    }

    bool FightChildren(int key, int one, int other, long time, List<Packet>? told = null) =>
        FightLines(
            Field.Children,
            key,
            Server.Find(one) != null || Server.Find(other) != null,
            ChildrenOf(Clock.Who(one, time, Number)),
            ChildrenOf(Clock.Who(other, time, Number)),
            told
        );

    /// <summary>
    /// Takes a battle number apart again. For 4047 the group key is 202 and the index 7, so the
    /// grade is 1; 7 is not below 6, so it is the second round of that grade, round 3, at 19:30.
    /// Another week, an unknown group or a battle not fought yet gives null.
    /// </summary>
    [Meets(Field.Children)]
    static Meeting? Kites(Server server, int week, int key)
    {
        var war = server.War();
        var number = key % KeysOfGroup;
        if (
            week != war.Number
            || !war.Of<Knockout>().Groups.TryGetValue(key / KeysOfGroup, out var group)
            || group.Battles.ElementAtOrDefault(number) is not { } battle
        )
            return null;
        var grade = key / KeysOfGroup / 100 - 1; // as Accessor.GetGroupKey has it
        var isFirstRound = number < GroupSize / 2 * ChildBattles;
        var round = grade * RoundsOfGrade + (isFirstRound ? 0 : 1);
        var told = new List<Packet>();
        return Watched(
            war.FightChildren(key, group.Players[battle.AtkPos], group.Players[battle.DefPos], war.ChildRoundAt(round), told),
            told
        );
    }

    // ---- what players see

    /// <summary>The highest grade that a player has reached, and in which group; the champion stands above the last one.</summary>
    (int Score, int Team) StandingOf(int uid)
    {
        // From the top down, because players stay listed in the lower groups they came through.
        // The break leaves only the inner loop, and the search goes on one grade below.
        for (var grade = Grades - 1; grade >= 0; grade--)
        for (var team = 0; team < Accessor.GetTeamNum(grade); team++)
        {
            if (!Of<Knockout>().Groups.TryGetValue(Accessor.GetGroupKey(grade, team), out var group))
                break; // not fought yet
            var place = Array.IndexOf(group.Players, uid);
            if (place < 0)
                continue;
            // Two points in the last grade mean both its rounds are won, which gives score 3
            // instead of 2.
            var isChampion = grade == Grades - 1 && group.Points[place] == RoundsOfGrade;
            return (isChampion ? Grades : grade, team);
        }
        // Never drawn into a group.
        return (-1, 0);
    }

    void TellKnockout(Player player)
    {
        // Has to come before StandingOf, which reads groups that this call may just have filled.
        // After six rounds 6 / 2 would be grade 3, so the index sent is capped at 2.
        var rounds = FightKnockout();
        var (score, team) = StandingOf(player.Uid);
        player.Send(
            new S2C_SnapshotCrossChildKnockout
            {
                KnockoutGradeIndex = Math.Min(rounds / RoundsOfGrade, Grades - 1),
                KnockoutBattleNum = rounds,
                MyKnockoutScore = score,
                MyKnockoutTeam = team,
                KnockoutNextBattleTime = Clock.OnWire(ChildRoundAt(rounds)),
                ChildTeamDic = ClimbOf(player).Team,
            }
        );
    }

    /// <summary>
    /// Brings the rounds up to date before looking, so a group drawn this very moment is found; a
    /// key without a group is refused.
    /// </summary>
    static (War War, ChildGroup Group) GroupOf(Player player, int key)
    {
        var war = player.Server.War();
        war.FightKnockout();
        return war.Of<Knockout>().Groups.TryGetValue(key, out var group) ? (war, group) : throw Refusal.Wrong;
    }

    [Answers]
    static S2C_PullCrossChildKnockoutGroup Bracket(Player player, C2S_PullCrossChildKnockoutGroup request)
    {
        var (war, group) = GroupOf(player, request.GroupKey);
        // The highest points in a group equal the rounds it has fought: 0, 1 or 2.
        player.Send(
            new S2C_SnapshotCrossChildKnockoutGroup
            {
                GroupKey = request.GroupKey,
                ChildGroup = new() { Round = group.Points.Max(), PlayerList = [.. group.Players.Zip(group.Points, Row)] },
            }
        );
        if (request.GetKnockoutInfo)
            war.TellKnockout(player);
        return new();

        CrossBreakoutPlayer Row(int uid, int points)
        {
            var who = war.Clock.Who(uid, war.Now, war.Number);
            return new()
            {
                PlayerUid = uid,
                Point = points,
                ServerIdx = who?.Realm ?? Somebody.OwnRealm,
                Name = who?.Name ?? StandIn.Name,
            };
        }
    }

    [Answers]
    static S2C_PullCrossChildKnockoutBattle Results(Player player, C2S_PullCrossChildKnockoutBattle request)
    {
        player.Send(
            new S2C_SnapshotCrossChildKnockoutBattle
            {
                GroupKey = request.GroupKey,
                ListChildBattleItem = GroupOf(player, request.GroupKey).Group.Battles,
            }
        );
        return new();
    }
}
