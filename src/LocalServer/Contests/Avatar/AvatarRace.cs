using Stage = Shared.AvatarRaceStage;

namespace LocalServer;

/// <summary>
/// One edition of 化身争霸: a paper double is cut in nine trials, then it fights while its player watches: for points,
/// and among the best 128 down to the champion.
/// All of them are cut from the same sheet, so the player's level plays no part.
/// </summary>
sealed partial class AvatarRace : Race<AvatarRace, AvatarRace.Winner>
{
    const int Title = 1401010005;

    /// <summary>What players did in the editions that are not settled yet, and everybody who has won one.</summary>
    [KeptAs("AvatarRace.Editions")]
    sealed class Editions
    {
        public Dictionary<int, Dictionary<int, Entrant>> Kept = [];
        public List<Winner> Champions = [];
    }

    sealed class Entrant
    {
        /// <summary>An avatar has been finished in this edition.</summary>
        public bool Finished;
        public int Points;
        public int Challenges;
        public int Opponent;

        /// <summary>The bits of the rewards that have been taken.</summary>
        public int Rewarded;
    }

    internal sealed class Winner : Champion
    {
        public AvatarData Avatar = new();
    }

    Dictionary<int, Entrant> Entrants => Server.Of<Editions>().Kept.GetValueOrDefault(Number) ?? [];

    Entrant Enter(Player player)
    {
        var kept = Server.Of<Editions>().Kept;
        kept.TryAdd(Number, []);
        kept[Number].TryAdd(player.Uid, new());
        return kept[Number][player.Uid];
    }

    Stage Stage => (Stage)Edition.StageAt(Now);

    static AvatarRace Running(Server server) => Of(server.Clock(Contest.Avatar));

    static AvatarRace Open(Player player)
    {
        player.NeedsLevel(GameConstUtils.module_avatar_race);
        return Running(player.Server) is { Number: > 0 } race ? race : throw Refusal.Wrong;
    }

    // ---- what clients are told

    [Answers]
    static S2C_PullAvatarRaceInfo Pull(Player player, C2S_PullAvatarRaceInfo request)
    {
        var race = Open(player);
        race.Tell(player);
        return new() { curStage = race.Stage };
    }

    [Pulls(PullInfoType.AvatarData)]
    static void Finished(Player player, int idx) => player.Send(new S2C_SnapShotAvatarData { AvatarData = player.Of<Own>().Avatar });

    protected override void Tell(Player player)
    {
        long From(Stage stage) => Clock.OnWire(Edition.From((int)stage));
        player.Send(
            new S2C_SnapShotAvatarRaceInfo
            {
                curStage = Stage,
                developStartTime = From(Stage.Develop),
                developBattleEndTime = From(Stage.DevelopEnd),
                developEndTime = From(Stage.RacePoint),
                RacePointStartTime = From(Stage.RacePoint),
                RacePointBttleEndTime = From(Stage.RacePointEnd),
                RacePointEndTime = From(Stage.RaceMatch),
                RaceMatchBattleEndTime = From(Stage.RaceMatchEnd),
                RaceMatchEndTime = Clock.OnWire(Edition.Ends),
            }
        );
        Finished(player, 0);
        switch (Stage)
        {
            case Stage.Develop:
                TellTrials(player);
                break;
            case Stage.RacePoint or Stage.RacePointEnd:
                TellPoints(player);
                break;
            case Stage.RaceMatch:
                TellMatches(player);
                break;
            case Stage.RaceMatchEnd:
                TellEnd(player);
                TellChampions(player); // a client that has the wall already does not ask for the newest portrait
                break;
        }
    }

    // ---- time goes on

    [Turns(Contest.Avatar)]
    static void Turn(Server server)
    {
        var race = Running(server);
        if (race.Number < 1)
            return;
        race.Decide();
        var kept = server.Of<Editions>().Kept;
        foreach (var number in kept.Keys.Where(number => number < race.Number).Order().ToList())
        {
            Of(race.Clock, number).Settle();
            if (number < race.Number - 1)
                kept.Remove(number); // until then its battles can be watched
        }
        race.TellAll(GameConstUtils.module_avatar_race);
    }

    /// <summary>Rewards that nobody has taken come by mail: the next edition has no window for them.</summary>
    void Settle()
    {
        foreach (var (uid, entrant) in Entrants)
        {
            var left = Earned(uid) & ~entrant.Rewarded;
            if (left == 0 || Server.Find(uid) is not { } player)
                continue;
            entrant.Rewarded |= left;
            Mails.SendGoods(
                player,
                "化身的赏钱",
                $"第{Number}届化身争霸的赏钱没有人来领。台子早拆了，钱还在，给你送来。",
                "收灯的人",
                Reward(left)
            );
        }
    }

    // ---- rewards

    // a bit for each reward, as clients have them: the first one has the highest
    const int ForFinished = 8;
    const int ForEntered = 4;
    const int ForEight = 2;
    const int ForChampion = 1;

    /// <summary>All that belong to the player.</summary>
    int Earned(int uid)
    {
        var earned = 0;
        if (Entrants.GetValueOrDefault(uid) is { Finished: true })
            earned |= ForFinished;
        if (GradeOf(uid) >= 0)
            earned |= ForEntered;
        if (GradeOf(uid) >= Eight)
            earned |= ForEight;
        if (Champion?.Uid == uid)
            earned |= ForChampion;
        return earned;
    }

    static GoodsDrop Reward(int code) =>
        GoodsDrop.CreateWealth(
            GamePlayer.WealthType.Diamond,
            GameConstUtils.arry_avatar_race_reward.Where((_, i) => (code & (ForFinished >> i)) != 0).Sum()
        );

    void TellEnd(Player player) =>
        player.Send(
            new S2C_SnapshotAvatarRaceMatchEnd
            {
                RaceGrade = GradeOf(player.Uid),
                IsSelfChampion = Champion!.Uid == player.Uid,
                ChampionName = Champion.Name,
                ChampionSect = Champion.Sect,
                CanGetRewardCode = Earned(player.Uid),
                GotRewardCode = Entrants.GetValueOrDefault(player.Uid)?.Rewarded ?? 0,
            }
        );

    [Answers]
    static S2C_GetAvatarRaceReward Take(Player player, C2S_GetAvatarRaceReward request)
    {
        var race = Open(player);
        var bit = ForFinished >> request.Index;
        if (race.Stage != Stage.RaceMatchEnd || (race.Earned(player.Uid) & bit) == 0)
            throw Refusal.Wrong;
        var entrant = race.Enter(player);
        if ((entrant.Rewarded & bit) != 0)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        entrant.Rewarded |= bit;
        race.TellEnd(player);
        return new() { GoodsList = player.Give(Reward(bit)) };
    }

    // ---- champions

    protected override List<Winner> Champions => Server.Of<Editions>().Champions;

    protected override Winner Crown()
    {
        var uid = Grade(Grades)[0];
        var who = Who(uid);
        if (who is Player player)
            player.AddTitle(Title);
        return new()
        {
            Uid = uid,
            Name = NameOf(uid),
            Head = who?.ShownHead ?? 0,
            Hero = who?.HeroIdx ?? -1,
            Level = who?.Level ?? 0,
            Sect = who?.Sect ?? Sect.SectType.None,
            IsVip = who?.IsVip ?? false,
            Avatar = AvatarOf(who) ?? new(),
        };
    }

    [Pulls(PullInfoType.AvatarChampionHistory)]
    static void PullChampions(Player player, int idx) => Running(player.Server).TellChampions(player);

    void TellChampions(Player player)
    {
        var champions = Decide().TakeLast(byte.MaxValue).ToList();
        player.Send(
            new S2C_SnapshotAvatarChampionHis
            {
                SpellList = champions.LastOrDefault()?.Avatar.SpellList ?? [],
                PetList = champions.LastOrDefault()?.Avatar.PetList ?? [],
                HistoryChampion = [.. champions.Select(c => c.OnTheWall())],
            }
        );
    }
}
