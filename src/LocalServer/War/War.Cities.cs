/*
 * Fights for the cities of a map, a round each evening at 21 o'clock, and lets players take seats
 * in their realm's teams beforehand. FightCities leads into it: it fights the rounds that are due
 * and appends them to Land.Rounds, so readers call it before they use owners or matches.
 * FightRound goes through the cities; for each, FightForCity gathers the line-ups with Team, has
 * them fight in FightTeams and records owners, matches and uids. Siege fights a recorded battle
 * again for somebody to watch.
 */
using City = Shared.CrossMap.CrossCityEnum;

namespace LocalServer;

// the cities: an evening's round moves their borders
public partial class War
{
    const int Seats = 8;

    /// <summary>So many of the others stand in a team.</summary>
    const int Drawn = 5;
    const int Evening = 21;
    /// <summary>
    /// Stands for the owner of a free city and, among the uids of a line-up, for the stone at a
    /// gate.
    /// </summary>
    const int Nobody = -1;
    const int MeritForEvening = 20;
    const int MeritForVictory = 10;

    // room for the battles of a city, in it of a round, and in that of a match: a number has five digits for all of them
    const int KeysOfCity = 3000;
    /// <summary>
    /// A key is city * 3000 + round * 500 + match * 30 + team: city 7, round 2, the second match
    /// and team 3 give 21000 + 1000 + 30 + 3 = 22033. That leaves room for 6 rounds, 16 matches and
    /// 30 teams; with more, keys would run into each other.
    /// </summary>
    const int KeysOfCityRound = 500;
    const int KeysOfCityMatch = 30;

    [KeptAs("War.Cities")]
    sealed class Land
    {
        /// <summary>
        /// Entry n is the round of evening n, so they have to be appended in order and without
        /// gaps.
        /// </summary>
        public List<Round> Rounds = [];
    }

    sealed class Round
    {
        /// <summary>After the round.</summary>
        public Dictionary<int, int> Owners = [];
        public Dictionary<int, List<CrossCityMatchItem>> Matches = [];

        /// <summary>Who met in each battle of two teams, by its key.</summary>
        public Dictionary<int, int[][]> Teams = [];
    }

    /// <summary>Where a player stands in this week.</summary>
    [KeptAs("War.Seat")]
    sealed class Seat
    {
        /// <summary>
        /// A seat that has been given up still has its other fields filled, so they count only
        /// while this is true.
        /// </summary>
        public bool IsTaken;
        public int City;
        public int Team;
        public int Place;
    }

    // ---- the map

    static CrossMap Map => field ??= Table<CrossMap>.Get(Group.MapId)!;
    static int[] Places =>
        field ??= [.. Map.Type.Index().Where(cell => cell.Item is City.PlayerMain or City.NpcCity).Select(cell => cell.Index)];
    /// <summary>
    /// In the order of the map: the first capital goes to the first realm and so on, and one beyond
    /// the last realm starts as nobody's.
    /// </summary>
    static int[] Capitals => field ??= [.. Places.Where(city => Map.Type[city] == City.PlayerMain)];

    /// <summary>
    /// The remainder by the width is the column, the quotient the row. Both are compared, as
    /// neighbours in the list may lie at opposite edges: with a width of 10, 19 and 20 are in
    /// columns 9 and 0 and do not touch, while 19 and 28 do.
    /// </summary>
    static IEnumerable<int> Around(int city) =>
        Places.Where(other =>
            other != city
            && Math.Abs(other % Map.Size[0] - city % Map.Size[0]) <= 1
            && Math.Abs(other / Map.Size[0] - city / Map.Size[0]) <= 1
        );

    /// <summary>After so many rounds; nobody's at first but for the capitals.</summary>
    Dictionary<int, int> Owners(int rounds) =>
        rounds > 0
            ? Of<Land>().Rounds[rounds - 1].Owners
            : Places.ToDictionary(
                city => city,
                city => Array.IndexOf(Capitals, city) is >= 0 and var capital && capital < Realms.Length ? Realms[capital] : Nobody
            );

    /// <summary>Its own cities and those beside them.</summary>
    static bool Reaches(int realm, int city, Dictionary<int, int> owners) =>
        owners[city] == realm || Around(city).Any(near => owners[near] == realm);

    /// <summary>All rounds whose time has come.</summary>
    /// <returns>how many there have been</returns>
    int FightCities()
    {
        // Each round builds on the owners after the one before, so missed evenings are made up one
        // at a time. Nothing that FightRound calls may come back here: its round is not in the
        // list yet and would be started again without end.
        var rounds = Of<Land>().Rounds;
        while (rounds.Count < GameConstUtils.max_city_battle_round_over && At(rounds.Count, Evening) <= Now)
            rounds.Add(FightRound(rounds.Count));
        return rounds.Count;
    }

    /// <summary>
    /// Reading it fights the rounds that are due.
    /// </summary>
    long NextRound =>
        FightCities() is var fought && fought < GameConstUtils.max_city_battle_round_over ? At(fought, Evening) : Edition.Ends;

    /// <summary>What a realm earns by its cities.</summary>
    OrderedDictionary<int, int> CityPoints()
    {
        var owners = Owners(FightCities());
        return new(
            Realms.Select(realm => KeyValuePair.Create(realm, owners.Where(city => city.Value == realm).Sum(city => Map.Score[city.Key])))
        );
    }

    // ---- teams

    static int Teams(int realm, int city, Dictionary<int, int> owners) => (owners[city] == realm ? Map.DefTeam : Map.AtkTeam)[city];

    /// <summary>Who stands in a team, by seats: some of the others where their realm sends them, and players.</summary>
    OrderedDictionary<int, Somebody> Team(int realm, int city, int team, Dictionary<int, int> owners, long time)
    {
        var seats = new OrderedDictionary<int, Somebody>();
        var before = 0; // teams at earlier stations: nobody stands in two
        foreach (var station in Stations(realm, owners))
        {
            if (station == city)
            {
                // Each team takes its own slice of the same drawn order: with 3 teams at an
                // earlier station, team 1 here starts at (3 + 1) * 5 = 20. Among 12 people these
                // are 8, 9, 10, 11 and 0, so a small realm uses somebody again. Without people the
                // loop does not run, and no remainder by 0 is taken.
                var people = PeopleOf(realm, time).OrderBy(p => Draw.Mix(Number, p.Id)).ToList();
                for (var i = 0; i < Math.Min(Drawn, people.Count); i++)
                    seats[i] = people[((before + team) * Drawn + i) % people.Count];
            }
            before += Teams(realm, station, owners);
        }
        // Players come last and replace whoever sits in their place.
        if (realm == Somebody.OwnRealm)
            foreach (var player in Server.Players)
                if (SeatOf(player, owners) is { } seat && (seat.City, seat.Team) == (city, team))
                    seats[seat.Place] = player;
        return seats;
    }

    /// <summary>They guard the capital and go for the two richest cities within reach.</summary>
    static IEnumerable<int> Stations(int realm, Dictionary<int, int> owners) =>
        Capitals
            .Where((city, i) => Realms.ElementAtOrDefault(i) == realm && owners[city] == realm)
            .Concat(
                Places
                    .Where(city => owners[city] != realm && Reaches(realm, city, owners))
                    .OrderByDescending(city => Map.Score[city])
                    .Take(2)
            );

    /// <summary>None when the front has left it behind.</summary>
    Seat? SeatOf(Player player, Dictionary<int, int> owners) =>
        Of<Seat>(player) is { IsTaken: true } seat && Reaches(Somebody.OwnRealm, seat.City, owners) ? seat : null;

    // ---- a round

    Round FightRound(int number)
    {
        var before = Owners(number);
        // A copy, because conquests are written into it while all cities are still judged by the
        // owners before the round. Sharing the dictionary would change the stored round before and
        // let the order of the cities matter.
        var round = new Round { Owners = new(before) };
        var winners = new HashSet<int>();
        foreach (var city in Places)
            FightForCity(city, number, before, round, winners);
        // A seat within reach earns 20 merits even if no battle came of it, and 30 if its team
        // won; the set makes several victories count once.
        foreach (var player in Server.Players)
            if (SeatOf(player, before) != null)
                Earn(player, MeritForEvening + (winners.Contains(player.Uid) ? MeritForVictory : 0));
        return round;
    }

    /// <summary>One realm after the other comes; who has won the city holds it against the next.</summary>
    void FightForCity(int city, int number, Dictionary<int, int> before, Round round, HashSet<int> winners)
    {
        var owner = before[city];
        var holders = owner == Nobody ? [] : TeamsOf(owner);
        var matches = new List<CrossCityMatchItem>();
        foreach (
            var realm in Realms
                .Where(realm => realm != owner && Reaches(realm, city, before))
                .OrderBy(realm => Draw.Mix(Number, number, city, realm))
        )
        {
            var challengers = TeamsOf(realm);
            if (challengers.All(team => team.Length == 0))
                continue;
            // The defier is whoever holds the city at this moment, perhaps a realm that took it
            // earlier in the same round.
            var match = new CrossCityMatchItem { Challenger = realm, Defier = Named(round.Owners[city]) };
            foreach (var (team, challenger) in challengers.Index().Where(team => team.Item.Length > 0))
            {
                var key = city * KeysOfCity + number * KeysOfCityRound + matches.Count * KeysOfCityMatch + team;
                // a gate that nobody keeps is kept by a stone
                var holder = holders.ElementAtOrDefault(team) is { Length: > 0 } keepers ? keepers : [Nobody];
                // Kept as uids, so that Siege can line up the same people again.
                round.Teams[key] = [challenger, holder];
                var isWon = FightTeams(key, round.Teams[key], At(number, Evening));
                winners.UnionWith(isWon ? challenger : holder);
                match.BattleItemList.Add(
                    new()
                    {
                        AtkerTeam = team,
                        DefierTeam = team,
                        Result = isWon,
                        BattleIdx = ContestBattles.Number(Field.Cities, Number, key),
                    }
                );
            }
            // More than half of all the challenger's teams must win, the empty ones included: of 4
            // teams 2 victories are not enough, as 4 > 4 fails, but 3 are.
            if (2 * match.BattleItemList.Count(battle => battle.Result) > challengers.Length)
            {
                // From here on the conquerors hold the city against the realms still to come, with
                // the teams that they attacked with.
                round.Owners[city] = realm;
                holders = challengers;
            }
            match.Winner = Named(round.Owners[city]);
            matches.Add(match);
        }
        if (matches.Count > 0)
            round.Matches[city] = matches;

        // Empty teams stay in as empty arrays, so that an index is still the team's number. The
        // seats give the order within a line.
        int[][] TeamsOf(int realm) =>
            [
                .. Enumerable
                    .Range(0, Teams(realm, city, before))
                    .Select(team => Team(realm, city, team, before, At(number, Evening)))
                    .Select(seats => seats.OrderBy(seat => seat.Key).Select(seat => seat.Value.Uid).ToArray()),
            ];
    }

    static int Named(int owner) => owner == Nobody ? GameConstUtils.name_cross_city_npc : owner;

    bool FightTeams(int key, int[][] teams, long time, List<Packet>? told = null) =>
        FightLines(
            Field.Cities,
            key,
            teams.SelectMany(team => team).Any(uid => Server.Find(uid) != null),
            Line(teams[0], time),
            Line(teams[1], time),
            told
        );

    /// <summary>
    /// Takes people as they were at that time. A uid that leads to nobody becomes a stone, so the
    /// line keeps its length.
    /// </summary>
    Fighter[] Line(int[] uids, long time) =>
        [
            .. uids.Select(uid =>
                Clock.Who(uid, time, Number) is { } who ? Fighter(who) : LocalServer.Fighter.Of(GameConstUtils.id_cross_city_npc_monster)
            ),
        ];

    /// <summary>Comes out the same whenever it is fought again; one with a player in it is kept, as players change.</summary>
    bool FightLines(Field field, int key, bool hasPlayer, Fighter[] one, Fighter[] other, List<Packet>? told = null)
    {
        var number = ContestBattles.Number(field, Number, key);
        // With a player in the battle its messages go into a list of their own, which Keep gets
        // together with the result.
        if (hasPlayer)
            told = [];
        // The random numbers start from the battle's number, so the same fighters give the same
        // course each time.
        var won = Duels.Series(
            number,
            BattleType.My_Auto_Fight,
            PVESceneType.NpcToNpc,
            one,
            other,
            message => told?.Add(message),
            new((int)Draw.Mix(number))
        );
        if (hasPlayer)
            ContestBattles.Keep(Server, number, won, told!);
        return won;
    }

    /// <summary>One of them that is over, to be watched.</summary>
    static Meeting Watched(bool won, List<Packet> told)
    {
        var stone = LocalServer.Fighter.Of(GameConstUtils.id_cross_city_npc_monster); // the report tells who it really was
        return new(PVESceneType.NpcToNpc, stone, stone, won) { Told = told };
    }

    [Meets(Field.Cities)]
    static Meeting? Siege(Server server, int week, int key)
    {
        var war = server.War();
        // Takes the round back out of the key: 22033 % 3000 = 1033, and 1033 / 500 = 2.
        var number = key % KeysOfCity / KeysOfCityRound;
        // The order matters: FightCities brings the rounds up to date and rules out one not fought
        // yet, before Rounds is indexed.
        if (week != war.Number || war.FightCities() <= number || !war.Of<Land>().Rounds[number].Teams.TryGetValue(key, out var teams))
            return null;
        var told = new List<Packet>();
        return Watched(war.FightTeams(key, teams, war.At(number, Evening), told), told);
    }

    // ---- requests

    [Answers]
    static S2C_PullCrossCityTeamers Teamers(Player player, C2S_PullCrossCityTeamers request)
    {
        player.Server.War().TellTeams(player, request.CityIndex);
        return new();
    }

    void TellTeams(Player player, int city)
    {
        var owners = Owners(FightCities());
        // Owners has an entry for each city, so an index without one is refused before Teams looks
        // it up.
        if (!owners.ContainsKey(city))
            throw Refusal.Wrong;
        var told = new S2C_SnapshotCrossCityTeam { JoinTeamInfo = Joined(player), CityIndex = city };
        for (var team = 0; team < Teams(Somebody.OwnRealm, city, owners); team++)
        {
            var seats = told.Players[team] = [];
            foreach (var (place, who) in Team(Somebody.OwnRealm, city, team, owners, Now))
                seats[place] = new() { Sex = who.Sex, PlayerIcon = who.HeadIcon };
        }
        player.Send(told);
    }

    CrossMyJoinTeamInfo Joined(Player player) =>
        SeatOf(player, Owners(FightCities())) is { } seat
            ? new()
            {
                CurJoinCity = seat.City,
                CurJoinTeamIndex = seat.Team,
                CurPosInTeam = seat.Place,
                PlayerTeamVersion = Number,
            }
            : new();

    [Answers]
    static S2C_CrossCityJoinTeam Join(Player player, C2S_CrossCityJoinTeam request)
    {
        var war = player.Server.War();
        var rounds = war.FightCities();
        var owners = war.Owners(rounds);
        var isOpen =
            rounds < GameConstUtils.max_city_battle_round_over && war.Now + GameConstUtils.ratio_cross_city_join_cd <= war.NextRound;
        // ContainsKey has to come first, as Reaches and Teams look the city up in owners and would
        // throw without an entry.
        var isPlace =
            owners.ContainsKey(request.CityIndex)
            && Reaches(Somebody.OwnRealm, request.CityIndex, owners)
            && request.TeamIndex < Teams(Somebody.OwnRealm, request.CityIndex, owners)
            && request.PosInTeam < Seats;
        if (!isOpen || !isPlace || Role(player) == null || !IsTitled(player))
            throw Refusal.Wrong;
        var team = war.Team(Somebody.OwnRealm, request.CityIndex, request.TeamIndex, owners, war.Now);
        // Team lists the others as well, so a place that one of them holds cannot be had either.
        // Giving up a seat skips this test.
        if (request.IsJoin && team.ContainsKey(request.PosInTeam))
            throw Refusal.Wrong;
        // A player has one seat, so joining elsewhere gives up the former one.
        var seat = war.Of<Seat>(player);
        seat.IsTaken = request.IsJoin;
        seat.City = request.CityIndex;
        seat.Team = request.TeamIndex;
        seat.Place = request.PosInTeam;
        war.TellTeams(player, request.CityIndex);
        return new();
    }

    [Answers]
    static S2C_PullCrossCityBattle Reports(Player player, C2S_PullCrossCityBattle request)
    {
        var war = player.Server.War();
        // Shows the latest round alone; before the first one, and for a city that had no match in
        // it, the list is empty.
        player.Send(
            new S2C_SnapshotCrossCityBattle
            {
                CityIndex = request.CityIndex,
                MatchItemList = war.FightCities() is > 0 and var fought
                    ? war.Of<Land>().Rounds[fought - 1].Matches.GetValueOrDefault(request.CityIndex) ?? []
                    : [],
            }
        );
        return new();
    }
}
