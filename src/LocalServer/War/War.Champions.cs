namespace LocalServer;

// the realms' champions meet from Monday to Friday, everybody everybody each evening
public partial class War
{
    const int ChampionRoundTime = 300_000;
    const int ChampionBattles = 3;

    /// <summary>Below it stands the client's own key: a digit each for the round, from 1, the match and the battle.</summary>
    const int KeysOfDay = 1000;
    const int PointsForRealm = 5;
    const double ChampionsBegin = 20.5;

    [KeptAs("War.Champions")]
    sealed class Champions
    {
        public Dictionary<int, int> Uids = [];
    }

    static List<int> RealmList => field ??= [.. Realms];
    static int ChampionRounds => CrossChampionInfo.GetMaxRound(RealmList);
    static int ChampionDays => GameConstUtils.time_cross_champion.Length;

    long ChampionRoundAt(int day, int round) => At(day, ChampionsBegin) + round * ChampionRoundTime;

    /// <summary>
    /// The elite race's champion as the week began. A realm without one sends who is in the best form, for two weeks, as
    /// long as there is one race.
    /// </summary>
    Somebody? ChampionOf(int realm)
    {
        var chosen = Of<Champions>().Uids;
        if (!chosen.TryGetValue(realm, out var uid))
        {
            var elite = realm == Somebody.OwnRealm ? EliteRace.Last(Server)?.Champion : null;
            chosen[realm] = uid =
                elite != null && Clock.Who(elite.Uid, Edition.Begins, Number) != null
                    ? elite.Uid
                    : PeopleOf(realm, Edition.Begins).MaxBy(p => p.Care + p.Form((long)Field.Champions, Number / 2, 0))?.Uid ?? 0;
        }
        return Clock.Who(uid, Now, Number);
    }

    /// <summary>
    /// Whether the first of two wins a battle. A player's is fought the first time that somebody asks. A stone stands for
    /// a realm without a champion, and loses.
    /// </summary>
    bool Wins(int day, int key, Somebody? one, Somebody? other)
    {
        var number = ContestBattles.Number(Field.Champions, Number, key);
        if (ContestBattles.Result(Server, number) is { } known)
            return known; // also when a champion has left the world since
        if (one == null || other == null)
            return one != null;
        if (one is not Person a || other is not Person b)
            return ContestBattles.Fight(Server, number, PVESceneType.NpcToNpc, () => (Fighter(one), Fighter(other)));
        // levels hardly count: all fight with their roles
        const long field = (long)Field.Champions;
        var lead = 2 * (a.Care - b.Care) + a.Form(field, Number, day) - b.Form(field, Number, day);
        return ContestBattles.Wins(lead, Field.Champions, Number, key / 10, key % 10);
    }

    /// <summary>The realms that meet in each match of a round.</summary>
    static IEnumerable<int[]> ChampionPairs(int round) =>
        CrossChampionInfo.GetMatchList(RealmList, round).Select(index => RealmList.ElementAtOrDefault(index)).Chunk(2);

    /// <summary>The battles of one round: the client's key of each, and who won.</summary>
    IEnumerable<(int Key, int Winner)> ChampionRound(int day, int round)
    {
        foreach (var (match, pair) in ChampionPairs(round).Index())
            for (var battle = 0; battle < ChampionBattles; battle++)
            {
                var key = CrossChampionInfo.GetBattleKey(round, match, battle);
                yield return (key, Wins(day, day * KeysOfDay + key, ChampionOf(pair[0]), ChampionOf(pair[1])) ? pair[0] : pair[1]);
            }
    }

    /// <summary>Evenings that are over, rounds of the next one, and when it goes on.</summary>
    (int Days, int Rounds, long Next) ChampionsStand()
    {
        for (var day = 0; day < ChampionDays; day++)
        for (var round = 0; round < ChampionRounds; round++)
            if (ChampionRoundAt(day, round) > Now)
                return (day, round, ChampionRoundAt(day, round));
        return (ChampionDays, 0, Edition.Ends);
    }

    /// <summary>A point for each battle won.</summary>
    OrderedDictionary<int, int> ChampionWins()
    {
        var (days, rounds, _) = ChampionsStand();
        var wins = new OrderedDictionary<int, int>(Realms.Select(realm => KeyValuePair.Create(realm, 0)));
        foreach (var fought in Enumerable.Range(0, days * ChampionRounds + rounds))
        foreach (var (_, winner) in ChampionRound(fought / ChampionRounds, fought % ChampionRounds))
            if (wins.ContainsKey(winner)) // of five realms one meets nobody, who is 0
                wins[winner]++;
        return wins;
    }

    [Answers]
    static S2C_PullCrossChampionInfo Meet(Player player, C2S_PullCrossChampionInfo request)
    {
        var war = player.Server.War();
        var (days, rounds, next) = war.ChampionsStand();
        var wins = war.ChampionWins();
        player.Send(
            new S2C_SnapshotCrossChampionInfo
            {
                BattleDay = days,
                TodayBattleRound = rounds,
                NextBattleTime = war.Clock.OnWire(next),
                PlayerDic = new(
                    Realms
                        .Select(realm => (Realm: realm, Who: war.ChampionOf(realm)))
                        .Where(c => c.Who != null)
                        .Select(c =>
                            KeyValuePair.Create(
                                c.Realm,
                                new CrossPlayerItem
                                {
                                    ServerIdx = c.Realm,
                                    Num = wins[c.Realm],
                                    SectType = c.Who!.Sect,
                                    PlayerName = c.Who.Name,
                                }
                            )
                        )
                ),
            }
        );
        war.TellChampionBattles(player, 0, ChampionRounds); // the client keeps a round that it has, also yesterday's
        return new();
    }

    [Answers]
    static S2C_PullCrossChampionBattles Battles(Player player, C2S_PullCrossChampionBattles request)
    {
        player.Server.War().TellChampionBattles(player, request.Round, 1);
        return new();
    }

    /// <summary>Of the last evening that has begun.</summary>
    void TellChampionBattles(Player player, int first, int count)
    {
        var (days, rounds, _) = ChampionsStand();
        var (day, fought) = rounds > 0 ? (days, rounds) : (days - 1, ChampionRounds);
        if (day < 0)
            return;
        player.Send(
            new S2C_SnapshotCrossChampionBattles
            {
                BattleHistoryList = new(
                    Enumerable
                        .Range(first, count)
                        .Where(round => round < fought)
                        .SelectMany(round => ChampionRound(day, round))
                        .Select(Item)
                ),
            }
        );

        KeyValuePair<int, CrossChampionBattleItem> Item((int Key, int Winner) battle) =>
            new(
                battle.Key,
                new()
                {
                    WinServer = battle.Winner,
                    BattleIdx = ContestBattles.Number(Field.Champions, Number, day * KeysOfDay + battle.Key),
                }
            );
    }

    [Meets(Field.Champions)]
    static Meeting? Champion(Server server, int week, int key)
    {
        var war = server.War();
        var day = key / KeysOfDay;
        var round = key % KeysOfDay / 100 - 1;
        var match = key / 10 % 10;
        if (week != war.Number || round < 0 || war.ChampionRoundAt(day, round) > war.Now)
            return null;
        if (ChampionPairs(round).ElementAtOrDefault(match) is not { } pair)
            return null;
        var one = war.ChampionOf(pair[0]);
        var other = war.ChampionOf(pair[1]);
        return new(PVESceneType.NpcToNpc, Sent(one), Sent(other), war.Wins(day, key, one, other));

        static Fighter Sent(Somebody? champion) =>
            champion != null ? Fighter(champion) : LocalServer.Fighter.Of(GameConstUtils.id_cross_city_npc_monster);
    }
}
