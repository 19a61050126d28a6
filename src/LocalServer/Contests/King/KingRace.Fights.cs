/*
 * Fights out the later half of an edition: the draw into groups, the group rounds, the knockout
 * with its winners' and losers' sides, and the crowning and rewards. Results are not stored but
 * reckoned from the draw, the clock and the number of battle times that have passed; only the
 * draw, the settled flag and the kings go into the kept record. FightKnockout builds on the
 * standings of FightGroups, which builds on the draw. Turn drives a race forward from outside,
 * while the answering methods reckon the same rounds on demand and send them to one player.
 */
using Stage = Shared.KingRaceStage;

namespace LocalServer;

// eight groups of four, both brackets of the knockout, and the king
partial class KingRace
{
    const int GroupRounds = 3;

    /// <summary>Of a group in each round.</summary>
    const int GroupMatches = 2;
    const int KnockoutRounds = GameConstUtils.num_king_race_knockout_round;
    /// <summary>
    /// Odd, so that a knockout match cannot end level: the winner has 2 or 3 of the battles.
    /// </summary>
    const int KnockoutBattles = 3;

    /// <summary>In which eight are left.</summary>
    const int LastEightRound = 4;
    /// <summary>
    /// Room for the client's keys within one group. A battle with the client's key k in group 3 is
    /// kept as 30,000 + k, and Watch divides by this number to find the group again, so k has to
    /// stay below 10,000.
    /// </summary>
    const int KeysOfGroup = 10_000;
    /// <summary>
    /// 8 groups of 10,000 keys end here, so a key below 80,000 belongs to a group and one from
    /// 80,000 on to the knockout.
    /// </summary>
    const int KnockoutKeys = Groups * KeysOfGroup;

    /// <summary>Of the client's own keys.</summary>
    const int FirstKey = 1000;
    const int Title = 1401010006;

    /// <summary>The client's own seats, keys and labels.</summary>
    static readonly KingRaceAccessor rules = new();

    /// <param name="Results">of each match that has been fought, by the client's key: how many battles the left one has won</param>
    sealed record Group(int[] Players, Score[] Scores, OrderedDictionary<int, int> Results, List<Bout> Fought)
    {
        /// <summary>The best first. Of equals the one with the lower seat, as clients show them.</summary>
        public IEnumerable<int> Standing =>
            Players.Index().OrderByDescending(p => (Scores[p.Index].Points, Scores[p.Index].Wins)).Select(p => p.Item);
    }

    /// <summary>
    /// Held by the number of rounds fought, since nothing else moves the result within one draw.
    /// </summary>
    readonly Reckoned<Group[]> groups = new();

    /// <summary>All groups, with the rounds that have been fought by now.</summary>
    Group[] FightGroups()
    {
        // Battle times of both stages are counted in one list. When 5 have passed, 3 are group
        // rounds and the other 2 belong to the knockout.
        var rounds = Math.Min(GroupRounds, Edition.BattlesBy(Now));
        // The draw is made once and kept. Drawing again on a later call would go by whatever the
        // ranking says then, and could put other people into groups that have already fought.
        return groups.At(rounds, () => [.. (Kept.Drawn ??= Drawn()).Select((players, group) => Fight(group, players, rounds))]);
    }

    /// <summary>One from each grade into each group.</summary>
    int[][] Drawn()
    {
        // Takes the best 8 of a grade and shuffles them by a number mixed from edition and uid;
        // group g then gets entry g of every grade. ByLevel fills up to at least 32 places, so a
        // grade has the 8 entries that the indexing needs. Seats follow the grades: seat 0 comes
        // from grade 0.
        int[][] grades = [.. Enumerable.Range(0, Grades).Select(Through)];
        return [.. Enumerable.Range(0, Groups).Select(group => grades.Select(grade => grade[group]).ToArray())];
        int[] Through(int grade) => [.. Ranking(grade).Take(Groups).Select(r => r.Uid).OrderBy(uid => Draw.Mix(Number, uid))];
    }

    /// <summary>-1 for who takes no part.</summary>
    int GroupOf(Player player) => Array.FindIndex(FightGroups(), group => group.Players.Contains(player.Uid));

    /// <summary>
    /// Replays the group from its first round up to the given one. Scores runs parallel to Players,
    /// so a seat number is an index into both.
    /// </summary>
    Group Fight(int group, int[] players, int rounds)
    {
        var all = new Group(players, [.. players.Select(_ => new Score())], [], []);
        for (var round = 0; round < rounds; round++)
        for (var match = 0; match < GroupMatches; match++)
        {
            // A round's seats lie in one flat row, two to a match: match 1 takes entries 2 and 3.
            var one = KingRaceAccessor.Seats[round][2 * match];
            var other = KingRaceAccessor.Seats[round][2 * match + 1];
            var key = rules.GetGroupBattleKey(round, match, 0);
            const int battles = GameConstUtils.NUM_RACE_CHALLENGE_FOUR_BATTLE;
            // The bout gets the key that is unique in the edition, while Results below keeps the
            // client's key, which repeats from group to group. The first battle times of the
            // edition belong to the group rounds.
            var bouts = Match(group * KeysOfGroup + key, battles, players[one], players[other], Edition.Battles[round]);
            var won = Wins(bouts);
            all.Results[key] = won;
            all.Fought.AddRange(bouts);
            // A battle that the left one has not won counts as won by the other, so the two calls
            // mirror each other.
            Count(all.Scores[one], won, bouts.Length - won);
            Count(all.Scores[other], bouts.Length - won, won);
        }
        return all;

        static void Count(Score score, int wins, int losses)
        {
            score.Wins += wins;
            score.Losses += losses;
            // Points go by match and not by battle: 3 for more wins than losses, 1 to both sides
            // when they are level.
            score.Points +=
                wins > losses ? 3
                : wins == losses ? 1
                : 0;
        }
    }

    /// <param name="key">of its first battle</param>
    Bout[] Match(int key, int battles, int one, int other, long time) =>
        Bout.Match(Field.King, Number, key, PVESceneType.NpcToNpc, one, other, Enumerable.Repeat(time, battles));

    /// <summary>
    /// Counts for the first of the two players given to Match. InOrder goes along so that players
    /// fight with the spell order they have saved.
    /// </summary>
    int Wins(Bout[] match) => match.Count(bout => bout.Won(Clock, InOrder));

    void TellGroup(Player player, int number)
    {
        var group = FightGroups()[number];
        // Looked up apart from the group being shown, because players may look at groups other
        // than their own. Who is in none is told index 0, and only IsHaveSelf tells that apart
        // from a place in the first group.
        var own = GroupOf(player);
        player.Send(
            new S2C_SnapshotKingDoubleGroup
            {
                IsHaveSelf = own >= 0,
                SelfGroupIndex = Math.Max(0, own),
                GroupRaceRound = Math.Min(GroupRounds, Edition.BattlesBy(Now)),
                NextBattleTime = NextBattle,
                GroupIndex = number,
                MatchWinLose = group.Results,
                KingRacePlayers = [.. group.Players.Zip(group.Scores, (uid, score) => Row(new Ranked(uid, score)))],
            }
        );
    }

    [Answers]
    static S2C_PullKingRaceDoubleGroup SomeGroup(Player player, C2S_PullKingRaceDoubleGroup request)
    {
        var race = Open(player, Stage.Group);
        if (request.GroupIndex >= Groups)
            throw Refusal.Wrong;
        race.TellGroup(player, request.GroupIndex);
        return new();
    }

    [Answers]
    static S2C_PullKingRaceDoubleGroupBattle GroupBattles(Player player, C2S_PullKingRaceDoubleGroupBattle request)
    {
        var race = Open(player, Stage.Group);
        if (request.GroupIndex >= Groups)
            throw Refusal.Wrong;
        // Taking off the group's offset gives back the keys that the client knows: in group 2,
        // 20,000 + k becomes k.
        var results = race.Results(race.FightGroups()[request.GroupIndex].Fought, request.GroupIndex * KeysOfGroup);
        player.Send(new S2C_SnapshotKingDoubleGroupBattle { TeamIndex = request.GroupIndex, ResultDic = results });
        return new();
    }

    /// <summary>
    /// Turns bouts into the client's table. The value first is the offset that was added when the
    /// bouts were made; any other would give keys that the client cannot match.
    /// </summary>
    OrderedDictionary<int, KingRaceResultInfo> Results(IEnumerable<Bout> bouts, int first) =>
        new(
            bouts.Select(b =>
                KeyValuePair.Create(b.Key - first, new KingRaceResultInfo { BattleIdx = b.Number, Result = b.Won(Clock, InOrder) })
            )
        );

    // ---- knockout

    /// <param name="Winners">uids of those who have not lost yet, in pairs; in the final one on each side</param>
    sealed record Round(int[] Winners, int[] Losers, List<int> Won, List<Bout> Fought);

    /// <summary>
    /// Held by the number of knockout rounds fought, as the groups are by theirs.
    /// </summary>
    readonly Reckoned<List<Round>> knockout = new();

    /// <summary>The rounds that have been fought by now, and the one that comes next.</summary>
    List<Round> FightKnockout()
    {
        // Below 0 while group rounds are outstanding, which yields no round at all. At 0 there is
        // one round, paired but not fought.
        var fought = Edition.BattlesBy(Now) - GroupRounds;
        return knockout.At(fought, () => FightRounds(fought));
    }

    /// <summary>
    /// Walks the bracket from its first round, because the labels of a round are looked up among
    /// the winners and losers that earlier rounds have entered in places. After 2 fought rounds the
    /// list holds 3: two with results and the next pairing.
    /// </summary>
    List<Round> FightRounds(int fought)
    {
        // as the tables of the brackets name them: B2 is the second of the second group; WC11 has won the third match of the
        // winners' side in round 1, and LC10 has lost the third one of the losers' side
        var places = new Dictionary<string, int>();
        // Indices become labels here: the best of group 0 is A1, the second of group 1 is B2.
        foreach (var (letter, group) in FightGroups().Index())
        foreach (var (place, uid) in group.Standing.Index())
            places[$"{(char)('A' + letter)}{place + 1}"] = uid;
        var rounds = new List<Round>();
        for (var round = 0; round < KnockoutRounds && round <= fought; round++)
        {
            // the final is between those who are left of both sides; the winners' was known a round earlier
            var isFinal = round == KnockoutRounds - 1;
            // Labels count rounds from 1 while round counts from 0. So LA{round} names the match
            // fought just before the final, and WA{round - 1} the one before that.
            string[] winners = isFinal ? [$"WA{round - 1}1"] : rules.GetKingRaceKnockoutVsInfo(true, round);
            string[] losers = isFinal ? [$"LA{round}1"] : rules.GetKingRaceKnockoutVsInfo(false, round);
            // The order of the labels makes the pairs, as Fight takes neighbours two by two. A
            // label that no earlier round has entered would throw here.
            var next = new Round([.. winners.Select(label => places[label])], [.. losers.Select(label => places[label])], [], []);
            rounds.Add(next);
            // The last round in the list may still lie ahead; it keeps its pairs and has empty
            // results.
            if (round < fought)
                Fight(next, round, places);
        }
        return rounds;
    }

    /// <summary>
    /// Fights one round and enters winners and losers in places, which the next round needs for its
    /// pairing.
    /// </summary>
    void Fight(Round all, int round, Dictionary<string, int> places)
    {
        // Matches before this number belong to the winners' side. With 16 winners it is 8: match 7
        // is WH and match 8 is LA. In the final one stands on each side, 1 / 2 gives 0, and the
        // only match is labelled LA, which no later round looks up.
        var ofWinners = all.Winners.Length / 2;
        foreach (var (match, pair) in all.Winners.Concat(all.Losers).Chunk(2).Index())
        {
            // The client's keys begin at 1,000, so taking that off lets the knockout begin at
            // exactly 80,000. KnockoutBattlesOf takes off the same offset to get back.
            var key = KnockoutKeys - FirstKey + rules.GetKnockoutBattleKey(round, match, 0);
            var bouts = Match(key, KnockoutBattles, pair[0], pair[1], Edition.Battles[GroupRounds + round]);
            // 3 / 2 is 1 in whole numbers, so the first of the pair goes on with 2 wins or more.
            var (winner, loser) = Wins(bouts) > KnockoutBattles / 2 ? (pair[0], pair[1]) : (pair[1], pair[0]);
            var side = match < ofWinners ? $"W{(char)('A' + match)}" : $"L{(char)('A' + match - ofWinners)}";
            // The last digit tells the outcome: 1 for who won the match, 0 for who lost it.
            places[$"{side}{round + 1}1"] = winner;
            places[$"{side}{round + 1}0"] = loser;
            // In the order of the matches, so after the final the first entry is the champion that
            // Crown reads.
            all.Won.Add(winner);
            all.Fought.AddRange(bouts);
        }
    }

    void TellKnockout(Player player) =>
        player.Send(
            new S2C_SnapshotKingDoubleKnockoutPlayers
            {
                KnockoutPlayers = [.. FightGroups().SelectMany(group => group.Players).Select(Row)],
            }
        );

    [Answers]
    static S2C_PullKingRaceDoubleKnockoutRound SomeRounds(Player player, C2S_PullKingRaceDoubleKnockoutRound request)
    {
        var race = Open(player, Stage.Knockout);
        // The rounds name players only by key, so the 32 rows behind those keys go out first.
        race.TellKnockout(player);
        race.TellRounds(player, request.Rounds);
        return new();
    }

    void TellRounds(Player player, IEnumerable<int> asked)
    {
        var rounds = FightKnockout();
        // Known as soon as the final is paired, before it is fought; until then the list stays
        // empty.
        var finalists = rounds.Count < KnockoutRounds ? [] : rounds[^1].Winners.Concat(rounds[^1].Losers);
        player.Send(
            new S2C_SnapshotKingDoubleKnockoutRound
            {
                KnockoutRounds = new(
                    asked.Distinct().Where(round => round < rounds.Count).Select(round => KeyValuePair.Create(round, Told(rounds[round])))
                ),
                KnockoutFinalPlayers = new(finalists.Select(uid => KeyValuePair.Create(KeyOf(Row(uid)), Finalist(uid)))),
            }
        );
    }

    KingKnockoutRound Told(Round round)
    {
        List<string> Keys(IEnumerable<int> uids) => [.. uids.Select(uid => KeyOf(Row(uid)))];
        return new()
        {
            WinnerList = Keys(round.Winners),
            FailList = Keys(round.Losers),
            FinalWinnerList = Keys(round.Won),
        };
    }

    KingRaceFinalPlayer Finalist(int uid)
    {
        var row = Row(uid);
        var who = Who(uid);
        return new()
        {
            Uid = uid,
            ServerIdx = row.ServerIdx,
            Name = row.Name,
            Sex = row.Sex,
            SectType = row.SectType,
            HeadIconIdx = who?.ShownHead ?? GameConstUtils.id_default_icon,
            Level = who?.Level ?? 1,
            CampIdx = who?.HighestCampRank ?? 0,
        };
    }

    [Answers]
    static S2C_PullKingRaceDoubleKnockoutBattle KnockoutBattlesOf(Player player, C2S_PullKingRaceDoubleKnockoutBattle request)
    {
        var race = Open(player, Stage.Knockout);
        // A round that is out of range or only paired sends no snapshot; the request is still
        // answered.
        if (race.FightKnockout().ElementAtOrDefault(request.Round) is { Fought: { Count: > 0 } fought })
            player.Send(
                new S2C_SnapshotKingDoubleKnockoutBattle
                {
                    RoundIndex = request.Round,
                    ResultDic = race.Results(fought, KnockoutKeys - FirstKey),
                }
            );
        return new();
    }

    /// <summary>Who is watched without having been a player.</summary>
    [Meets(Field.King)]
    static Meeting? Watch(Server server, int edition, int key)
    {
        var race = Of(server.Clock(Contest.King), edition);
        var rounds = race.Edition.BattlesBy(race.Now);
        // Asks for the record without going through Kept, which would begin a new one for whatever
        // edition number comes in.
        if (rounds == 0 || !server.Of<Editions>().Kept.ContainsKey(edition))
            return null;
        // The key itself tells the stage: 30,012 lies in group 3, and anything from 80,000 on in
        // the knockout, which has bouts only once the group rounds are over.
        var bouts =
            key < KnockoutKeys ? race.FightGroups()[key / KeysOfGroup].Fought
            : rounds <= GroupRounds ? []
            : race.FightKnockout().SelectMany(round => round.Fought);
        // Without a match the default has no time above 0, so an unknown key ends in null.
        return bouts.FirstOrDefault(b => b.Key == key) is { Time: > 0 } bout ? bout.Told(race.Clock) : null;
    }

    // ---- time goes on

    [Turns(Contest.King)]
    static void Turn(Server server)
    {
        var running = Running(server);
        if (running.Number < 1)
            return;
        var kept = server.Of<Editions>().Kept;
        // Goes over a copy, since the loop removes records and reading Kept may add one. The
        // running edition is included even if nobody has touched it yet.
        foreach (var number in kept.Keys.Union([running.Number]).Order().ToList())
        {
            var race = Of(running.Clock, number);
            race.FightDue();
            if (race.IsDecided)
                race.Settle();
            // Only after its turn to settle does an old record go. With edition 7 running, 6 and 7
            // stay.
            if (number < running.Number - 1)
                kept.Remove(number);
        }
        running.TellAll(GameConstUtils.module_cross_king);
    }

    void FightDue()
    {
        // a command may have turned the time back
        if (Stage < Stage.Grade)
            Kept.Graded = null;
        if (Stage < Stage.Group)
            Kept.Drawn = null;
        // Called for what it leaves behind: grades and draw are fixed when their stage comes, even
        // if no player opens a page.
        switch (Stage)
        {
            case Stage.Grade:
                Kept.Graded ??= ByLevel();
                break;
            case Stage.Group:
                FightGroups();
                break;
            case Stage.Knockout:
                FightKnockout();
                break;
        }
    }

    /// <summary>The king is crowned, and everybody gets what the highest place is worth.</summary>
    void Settle()
    {
        // Turn comes by again and again, and the kept flag stops it from paying twice. It is set
        // before the first mail goes out.
        if (Kept.Settled)
            return;
        Kept.Settled = true;
        // Present because Turn asks IsDecided first.
        var king = Champion!;
        var lastEight = FightKnockout()[LastEightRound];
        // Entrants who missed the grading are included, and graded people who never entered;
        // Distinct keeps anyone in both lists from being paid twice.
        foreach (var uid in Kept.Entrants.Keys.Concat(Graded.SelectMany(grade => grade)).Distinct().ToList())
        {
            // Most names may belong to simulated people, for whom there is no player to send to.
            if (Server.Find(uid) is not { } player)
                continue;
            var (jade, place) = Reached(uid);
            if (jade == 0)
                continue;
            Mails.SendGoods(
                player,
                "诸界争霸的赏赐",
                $"第{Number}届诸界争霸散场了。{place}，这是你应得的。",
                "守台的人",
                GoodsDrop.CreateWealth(GamePlayer.WealthType.Diamond, jade),
                GoodsDrop.CreateWealth(GamePlayer.WealthType.CrossGold, jade / 2)
            );
            if (uid == king.Uid)
                player.AddTitle(Title);
        }
        if (king.Uid > 0 && Now - Edition.Battles[^1] < Hour) // a server that was off may settle an old edition
            Talk.Happened(Server, Occasion.Champion, king.Name);

        (int Jade, string Place) Reached(int uid)
        {
            // Goes from the highest place down and stops at the first that fits, so a king gets
            // 600 and not also the 300 of the last eight.
            if (uid == king.Uid)
                return (600, "你是这一届的王者");
            if (lastEight.Winners.Contains(uid) || lastEight.Losers.Contains(uid))
                return (300, "你走到了最后八人");
            if (Kept.Drawn!.Any(group => group.Contains(uid)))
                return (150, "你走到了最后三十二人");
            if (Graded.Any(grade => grade.Contains(uid)))
                return (60, "你入了定级赛");
            // Whoever is in no grade can only have come from the entrants, so the lookup finds an
            // entry. Having an entry without a challenge gives 0 jade, and Settle passes over it.
            return Kept.Entrants[uid].Entry.Challenges > 0 ? (20, "你报过名，也上过台") : default;
        }
    }

    // ---- kings

    /// <summary>A king as the wall shows him for ever; below 0 nobody has come to fight.</summary>
    internal sealed class King
    {
        public int Uid;
        public int Realm;
        public int Head;
        public Hero.Sex Sex;
        public Sect.SectType Sect;
        public string Name = "";
        public bool IsVip;

        public KingRaceChampionPlayer OnTheWall(int edition) =>
            new()
            {
                Session = edition,
                PlayerUid = Uid,
                ServerIdx = Realm,
                PlayerName = Name,
                Sex = Sex,
                SectType = Sect,
                PlayerIcon = Head,
                IsVIP = IsVip,
            };
    }

    protected override List<King> Champions => Server.Of<Editions>().Champions;

    protected override King Crown()
    {
        // The last round is the final with its single match, so this holds only once the final has
        // been fought. An empty chair keeps its negative uid, by which Settle and TellKings leave
        // it out.
        var row = Row(FightKnockout()[^1].Won[0]);
        var who = Who(row.Uid);
        return new()
        {
            Uid = row.Uid,
            Realm = row.ServerIdx,
            Name = row.Name,
            Sex = row.Sex,
            Sect = row.SectType,
            Head = who?.ShownHead ?? 0,
            IsVip = who?.IsVip ?? false,
        };
    }

    [Answers]
    static S2C_PullKingRaceDoubleChampion TellKings(Player player, C2S_PullKingRaceDoubleChampion request)
    {
        // Numbered before the empty ones are dropped, so that a king keeps the number of his
        // edition.
        var kings = Open(player).Decide().Select((king, i) => king.OnTheWall(i + 1)).Where(king => king.PlayerUid > 0).ToList();
        var end = request.IsInit || request.StartIndex < 0 ? kings.Count : Math.Min(request.StartIndex, kings.Count);
        // Pages run backwards from an exclusive end. With 12 kings and a count of 5, the first
        // page is 7..12; asking again from 7 gives 2..7. Near the start the page just gets
        // shorter.
        var asked = kings[Math.Max(0, end - request.Count)..end];
        // AsEnumerable picks the Reverse that returns a sequence; the list's own one reverses in
        // place and returns nothing.
        player.Send(new S2C_SnapshotKingDoubleChampion { ChampionCount = kings.Count, ChampionList = [.. asked.AsEnumerable().Reverse()] });
        return new();
    }
}
