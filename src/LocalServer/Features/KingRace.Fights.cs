using Client;
using Stage = Client.KingRaceStage;

namespace LocalServer;

// eight groups of four, both brackets of the knockout, and the king
static partial class KingRace
{
    const int GroupRounds = 3, Paired = 2;
    const int KnockoutRounds = GameConstUtils.num_king_race_knockout_round, KnockoutBattles = 3, LastEightRound = 4;
    const int KeysOfGroup = 10_000, KnockoutKeys = 80_000, FirstKey = 1000;
    const int Title = 1401010006;

    /// <summary>The client's own seats, keys and labels.</summary>
    static readonly KingRaceAccessor rules = new();

    /// <param name="Results">of each match that has been fought, by the client's key: how many battles the left one has won</param>
    sealed record Group(int[] Players, Score[] Scores, OrderedDictionary<int, int> Results, List<Bout> Fought)
    {
        /// <summary>The best first. Of equals the one with the lower seat, as clients show them.</summary>
        public IEnumerable<int> Standing => Players.Index().OrderByDescending(p => (Scores[p.Index].Points, Scores[p.Index].Wins)).Select(p => p.Item);
    }

    /// <summary>One from each grade, drawn.</summary>
    static Group[] GroupsOf(ContestClock clock, int edition)
    {
        var race = RaceOf(clock, edition);
        var when = clock.EditionOf(edition);
        var rounds = Math.Min(GroupRounds, when.BattlesBy(clock.Now));
        if (race.Fought is { } known && known.Rounds == rounds) return known.All;
        if (race.Drawn == null)
        {
            int[][] through = [.. Enumerable.Range(0, Grades).Select(grade =>
                Ranking(clock, edition, grade).Take(Groups).Select(r => r.Uid).OrderBy(uid => Draw.Mix(edition, uid)).ToArray())];
            race.Drawn = [.. Enumerable.Range(0, Groups).Select(group => through.Select(grade => grade[group]).ToArray())];
        }
        race.Fought = (rounds, [.. race.Drawn.Select((players, group) => Fight(clock, when, group, players, rounds))]);
        return race.Fought.Value.All;
    }
    /// <summary>-1 for who takes no part.</summary>
    static int GroupOf(Player player, ContestClock clock) =>
        Array.FindIndex(GroupsOf(clock, clock.Edition.Number), group => group.Players.Contains(player.Uid));

    static Group Fight(ContestClock clock, Edition when, int group, int[] players, int rounds)
    {
        var all = new Group(players, [.. players.Select(_ => new Score())], [], []);
        for (var round = 0; round < rounds; round++)
            for (var match = 0; match < Paired; match++)
            {
                var one = KingRaceAccessor.Seats[round][2 * match];
                var other = KingRaceAccessor.Seats[round][2 * match + 1];
                Bout[] bouts = [.. Enumerable.Range(0, GameConstUtils.NUM_RACE_CHALLENGE_FOUR_BATTLE).Select(battle => new Bout(Field.King, when.Number,
                    group * KeysOfGroup + rules.GetGroupBattleKey(round, match, battle), PVESceneType.NpcToNpc, players[one], players[other], when.Battles[round]))];
                var won = bouts.Count(b => b.Won(clock, InOrder));
                var half = bouts.Length / 2;
                all.Results[rules.GetGroupBattleKey(round, match, 0)] = won;
                all.Fought.AddRange(bouts);
                Count(all.Scores[one], won, bouts.Length - won);
                Count(all.Scores[other], bouts.Length - won, won);

                void Count(Score score, int wins, int losses)
                {
                    score.Wins += wins;
                    score.Losses += losses;
                    score.Points += wins > half ? 3 : wins == half ? 1 : 0;
                }
            }
        return all;
    }

    static void TellGroup(Player player, ContestClock clock, int number)
    {
        var group = GroupsOf(clock, clock.Edition.Number)[number];
        var own = GroupOf(player, clock);
        player.Send(new S2C_SnapshotKingDoubleGroup
        {
            IsHaveSelf = own >= 0, SelfGroupIndex = Math.Max(0, own),
            GroupRaceRound = Math.Min(GroupRounds, clock.Edition.BattlesBy(clock.Now)), NextBattleTime = NextBattle(clock),
            GroupIndex = number, MatchWinLose = group.Results,
            KingRacePlayers = [.. group.Players.Select((uid, seat) => Row(clock, clock.Edition.Number, new Ranked(uid, group.Scores[seat])))],
        });
    }

    static Group Asked(Player player, ContestClock clock, int number) =>
        number < Groups ? GroupsOf(clock, clock.Edition.Number)[number] : throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);

    [Answers] static S2C_PullKingRaceDoubleGroup SomeGroup(Player player, C2S_PullKingRaceDoubleGroup request)
    {
        var clock = Open(player, Stage.Group);
        Asked(player, clock, request.GroupIndex);
        TellGroup(player, clock, request.GroupIndex);
        return new();
    }

    [Answers] static S2C_PullKingRaceDoubleGroupBattle GroupBattles(Player player, C2S_PullKingRaceDoubleGroupBattle request)
    {
        var clock = Open(player, Stage.Group);
        var fought = Asked(player, clock, request.GroupIndex).Fought;
        player.Send(new S2C_SnapshotKingDoubleGroupBattle { TeamIndex = request.GroupIndex, ResultDic = Results(clock, fought, request.GroupIndex * KeysOfGroup) });
        return new();
    }

    static OrderedDictionary<int, KingRaceResultInfo> Results(ContestClock clock, IEnumerable<Bout> bouts, int first) =>
        new(bouts.Select(b => KeyValuePair.Create(b.Key - first, new KingRaceResultInfo { BattleIdx = b.Number, Result = b.Won(clock, InOrder) })));

    // ---- knockout

    /// <param name="Winners">uids of those who have not lost yet, in pairs; in the final one on each side</param>
    sealed record Round(int[] Winners, int[] Losers, List<int> Won, List<Bout> Fought);
    /// <param name="Rounds">up to the one that comes next</param>
    sealed record Knockout(List<Round> Rounds) { public int King => Rounds.Count == KnockoutRounds && Rounds[^1].Won is [var king] ? king : 0; }

    static Knockout KnockoutOf(ContestClock clock, int edition)
    {
        var race = RaceOf(clock, edition);
        var when = clock.EditionOf(edition);
        var fought = when.BattlesBy(clock.Now) - GroupRounds;
        if (race.Bracket is { } known && known.Rounds == fought) return known.All;

        // places in groups, then winners and losers of matches, as the tables of the brackets name them
        var places = new Dictionary<string, int>();
        foreach (var (letter, group) in GroupsOf(clock, edition).Index())
            foreach (var (place, uid) in group.Standing.Index()) places[$"{(char)('A' + letter)}{place + 1}"] = uid;
        var all = new Knockout([]);
        for (var round = 0; round < KnockoutRounds && round <= fought; round++)
        {
            // the final is between those who are left of both sides
            string[] winners = round == KnockoutRounds - 1 ? [$"WA{round - 1}1"] : rules.GetKingRaceKnockoutVsInfo(true, round);
            string[] losers = round == KnockoutRounds - 1 ? [$"LA{round}1"] : rules.GetKingRaceKnockoutVsInfo(false, round);
            var next = new Round([.. winners.Select(label => places[label])], [.. losers.Select(label => places[label])], [], []);
            all.Rounds.Add(next);
            if (round == fought) break;
            foreach (var (match, pair) in next.Winners.Concat(next.Losers).Chunk(2).Index())
            {
                Bout[] bouts = [.. Enumerable.Range(0, KnockoutBattles).Select(battle => new Bout(Field.King, edition,
                    KnockoutKeys - FirstKey + rules.GetKnockoutBattleKey(round, match, battle), PVESceneType.NpcToNpc, pair[0], pair[1], when.Battles[GroupRounds + round]))];
                var (winner, loser) = bouts.Count(b => b.Won(clock, InOrder)) > KnockoutBattles / 2 ? (pair[0], pair[1]) : (pair[1], pair[0]);
                next.Fought.AddRange(bouts);
                next.Won.Add(winner);
                var ofWinners = match < next.Winners.Length / 2;
                var label = $"{(ofWinners ? 'W' : 'L')}{(char)('A' + (ofWinners ? match : match - next.Winners.Length / 2))}{round + 1}";
                (places[$"{label}1"], places[$"{label}0"]) = (winner, loser);
            }
        }
        race.Bracket = (fought, all);
        return all;
    }

    static void TellKnockout(Player player, ContestClock clock)
    {
        var players = GroupsOf(clock, clock.Edition.Number).SelectMany(group => group.Players);
        player.Send(new S2C_SnapshotKingDoubleKnockoutPlayers { KnockoutPlayers = [.. players.Select(uid => Row(clock, clock.Edition.Number, uid))] });
    }

    [Answers] static S2C_PullKingRaceDoubleKnockoutRound SomeRounds(Player player, C2S_PullKingRaceDoubleKnockoutRound request)
    {
        var clock = Open(player, Stage.Knockout);
        TellKnockout(player, clock);
        TellRounds(player, clock, request.Rounds);
        return new();
    }

    static void TellRounds(Player player, ContestClock clock, IEnumerable<int> asked)
    {
        var edition = clock.Edition.Number;
        var rounds = KnockoutOf(clock, edition).Rounds;
        List<string> Keys(IEnumerable<int> uids) => [.. uids.Select(uid => KeyOf(Row(clock, edition, uid)))];
        player.Send(new S2C_SnapshotKingDoubleKnockoutRound
        {
            KnockoutRounds = new(asked.Distinct().Where(round => round < rounds.Count).Select(round => KeyValuePair.Create(round, new KingKnockoutRound
                { WinnerList = Keys(rounds[round].Winners), FailList = Keys(rounds[round].Losers), FinalWinnerList = Keys(rounds[round].Won) }))),
            KnockoutFinalPlayers = rounds.Count < KnockoutRounds ? [] : new(rounds[^1].Winners.Concat(rounds[^1].Losers).Select(uid =>
            {
                var row = Row(clock, edition, uid);
                var who = clock.Who(uid, clock.Now, edition);
                return KeyValuePair.Create(KeyOf(row), new KingRaceFinalPlayer
                {
                    Uid = uid, ServerIdx = row.ServerIdx, Name = row.Name, Sex = row.Sex, SectType = row.SectType,
                    HeadIconIdx = who?.ShownHead ?? GameConstUtils.id_default_icon, Level = who?.Level ?? 1, CampIdx = who?.HighestCampRank ?? 0,
                });
            })),
        });
    }

    [Answers] static S2C_PullKingRaceDoubleKnockoutBattle KnockoutBattlesOf(Player player, C2S_PullKingRaceDoubleKnockoutBattle request)
    {
        var clock = Open(player, Stage.Knockout);
        if (KnockoutOf(clock, clock.Edition.Number).Rounds.ElementAtOrDefault(request.Round) is { Fought: { Count: > 0 } fought })
            player.Send(new S2C_SnapshotKingDoubleKnockoutBattle { RoundIndex = request.Round, ResultDic = Results(clock, fought, KnockoutKeys - FirstKey) });
        return new();
    }

    /// <summary>Who is watched without having been a player.</summary>
    [Meets(Field.King)] static Meeting? Watch(Server server, int edition, int key)
    {
        var clock = server.Clock(Contest.King);
        if (!server.Of<Editions>().Kept.ContainsKey(edition) || clock.Now < clock.EditionOf(edition).Battles[0]) return null;
        var bouts = key < KnockoutKeys ? GroupsOf(clock, edition)[key / KeysOfGroup].Fought
            : clock.Now < clock.EditionOf(edition).Battles[GroupRounds] ? [] : KnockoutOf(clock, edition).Rounds.SelectMany(round => round.Fought);
        return bouts.FirstOrDefault(b => b.Key == key) is { Time: > 0 } bout ? bout.Told(clock) : null;
    }

    // ---- time goes on

    [Turns(Contest.King)] static void Turn(Server server)
    {
        var clock = server.Clock(Contest.King);
        var editions = server.Of<Editions>();
        if (clock.Edition.Number < 1) return;
        RaceOf(clock, clock.Edition.Number);
        foreach (var (number, race) in editions.Kept.OrderBy(e => e.Key).ToList())
        {
            var when = clock.EditionOf(number);
            bool Begun(Stage stage) => clock.Now >= when.From((int)stage);
            // a command may have turned the time back
            if (Begun(Stage.Grade)) GradesOf(clock, number); else race.Graded = null;
            if (Begun(Stage.Group)) GroupsOf(clock, number); else (race.Drawn, race.Fought) = (null, null);
            if (Begun(Stage.Knockout)) KnockoutOf(clock, number);
            if (clock.Now >= when.Battles[^1]) Settle(clock, number, race);
            if (number < clock.Edition.Number - 1) editions.Kept.Remove(number);
        }
        foreach (var player in server.Online.Where(p => p.Level >= GameConstUtils.module_cross_king).ToList()) Tell(player, clock);
    }

    /// <summary>The king is crowned, and everybody gets what the highest place is worth.</summary>
    static void Settle(ContestClock clock, int edition, Race race)
    {
        if (race.Settled) return;
        race.Settled = true;
        var rounds = KnockoutOf(clock, edition).Rounds;
        var king = ChampionOf(clock, edition)!;
        var eight = rounds[LastEightRound].Winners.Concat(rounds[LastEightRound].Losers).ToHashSet();
        foreach (var uid in race.Entrants.Keys.Concat(race.Graded!.SelectMany(grade => grade)).Distinct().ToList())
        {
            if (clock.Server.Find(uid) is not { } player) continue;
            var (jade, place) = Reached(uid);
            if (jade == 0) continue;
            Mails.Write(player, "诸界争霸的赏赐", $"第{edition}届诸界争霸散场了。{place}，这是你应得的。", "守台的人",
                GoodsDrop.CreateWealth(GamePlayer.WealthType.Diamond, jade), GoodsDrop.CreateWealth(GamePlayer.WealthType.CrossGold, jade / 2));
            if (uid == king.Uid) player.AddTitle(Title);
        }
        if (king.Uid > 0 && clock.Now - clock.EditionOf(edition).Battles[^1] < Hour) Talk.Happened(clock.Server, Occasion.Champion, king.Name);

        (int Jade, string Place) Reached(int uid)
        {
            if (uid == king.Uid) return (600, "你是这一届的王者");
            if (eight.Contains(uid)) return (300, "你走到了最后八人");
            if (race.Drawn!.Any(group => group.Contains(uid))) return (150, "你走到了最后三十二人");
            if (race.Graded!.Any(grade => grade.Contains(uid))) return (60, "你入了定级赛");
            return race.Entrants[uid].Entry.Challenges > 0 ? (20, "你报过名，也上过台") : default;
        }
    }

    // ---- kings

    /// <summary>A king as the wall shows him for ever; below 0 nobody has come to fight.</summary>
    sealed class Crown
    {
        public int Uid, Realm, Head;
        public Hero.Sex Sex;
        public Sect.SectType Sect;
        public string Name = "";
        public bool IsVip;
    }

    static int LastDecided(ContestClock clock) => clock.Now >= clock.Edition.Battles[^1] ? clock.Edition.Number : clock.Edition.Number - 1;

    static Crown? ChampionOf(ContestClock clock, int edition)
    {
        var all = clock.Server.Of<Editions>().Champions;
        if (edition < 1 || edition > LastDecided(clock)) return null;
        while (all.Count < edition)   // the server may have been off for long
        {
            var number = all.Count + 1;
            var row = Row(clock, number, KnockoutOf(clock, number).King);
            var who = clock.Who(row.Uid, clock.Now, number);
            all.Add(new() { Uid = row.Uid, Realm = row.ServerIdx, Name = row.Name, Sex = row.Sex, Sect = row.SectType, Head = who?.ShownHead ?? 0, IsVip = who?.IsVip ?? false });
        }
        return all[edition - 1];
    }

    [Answers] static S2C_PullKingRaceDoubleChampion Champions(Player player, C2S_PullKingRaceDoubleChampion request)
    {
        var clock = Open(player);
        ChampionOf(clock, LastDecided(clock));
        var kings = player.Server.Of<Editions>().Champions.Take(LastDecided(clock)).Index().Where(k => k.Item.Uid > 0).ToList();
        var end = request.IsInit || request.StartIndex < 0 ? kings.Count : Math.Min(request.StartIndex, kings.Count);
        player.Send(new S2C_SnapshotKingDoubleChampion
        {
            ChampionCount = kings.Count,
            ChampionList = [.. kings[Math.Max(0, end - request.Count)..end].AsEnumerable().Reverse().Select(k => new KingRaceChampionPlayer
            {
                Session = k.Index + 1, PlayerUid = k.Item.Uid, ServerIdx = k.Item.Realm, PlayerName = k.Item.Name, Sex = k.Item.Sex, SectType = k.Item.Sect, PlayerIcon = k.Item.Head, IsVIP = k.Item.IsVip,
            })],
        });
        return new();
    }
}
