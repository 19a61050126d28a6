/*
 * Leads players through an edition of the avatar contest: what they did is stored, each stage's
 * window is sent, champions are noted and rewards paid. Turn drives it as time passes: it notes
 * new champions, settles old editions and then sends every online player of sufficient level the
 * present state through Tell. Stored entrants and champions live in Editions, next to a cache that
 * can be worked out again from them and the clock. Champions must be decided before an edition is
 * settled, because settling removes the entrants from whom its matches are reckoned.
 */
using System.Text.Json.Serialization;
using Client;
using Stage = Client.AvatarRaceStage;

namespace LocalServer;

/// <summary>
/// 化身争霸: a paper double is cut in nine trials, then it fights while its player watches: for points, and among the best 128 down to the champion.
/// All of them are cut from the same sheet, so the player's level plays no part.
/// </summary>
static partial class AvatarRace
{
    const int Title = 1401010005;

    /// <summary>What players did in the editions that are not settled yet, and everybody who has won one.</summary>
    [KeptAs("AvatarRace.Editions")] sealed class Editions
    {
        /// <summary>
        /// By edition, then by the player's uid. Ranking reads the points here, so an edition must
        /// stay until its champion is noted and its rewards are sent.
        /// </summary>
        public Dictionary<int, Dictionary<int, Entrant>> Kept = [];
        /// <summary>
        /// In order and without gaps: edition 1 is at index 0. Decide and ChampionOf both count on
        /// this.
        /// </summary>
        public List<Winner> Champions = [];
        [JsonIgnore] public Dictionary<int, Known> Known = [];
        /// <summary>
        /// The clock at the last turn, by which Turn notices that time has gone back.
        /// </summary>
        [JsonIgnore] public long Seen;
    }

    sealed class Entrant
    {
        /// <summary>An avatar has been finished in this edition.</summary>
        public bool Finished;
        /// <summary>
        /// Opponent is a uid, 0 while none has been chosen, and -1 when nobody could be found.
        /// </summary>
        public int Points, Challenges, Opponent;
        /// <summary>One bit for each reward, as clients have them.</summary>
        public int Rewarded;
    }

    sealed class Winner : Champion { public AvatarData Avatar = new(); }

    /// <summary>
    /// Makes the edition and the entrant if they are missing, so even looking leaves an entry
    /// behind. Use EntrantOf to ask without adding one.
    /// </summary>
    static Entrant Enter(ContestClock clock, Player player)
    {
        var kept = player.Server.Of<Editions>().Kept;
        if (!kept.TryGetValue(clock.Edition.Number, out var race)) kept[clock.Edition.Number] = race = [];
        return race.TryGetValue(player.Uid, out var entrant) ? entrant : race[player.Uid] = new();
    }
    static Entrant? EntrantOf(Server server, int edition, int uid) => server.Of<Editions>().Kept.GetValueOrDefault(edition)?.GetValueOrDefault(uid);

    static ContestClock Open(Player player)
    {
        player.NeedsLevel(GameConstUtils.module_avatar_race);
        return player.Server.Clock(Contest.Avatar) is { Edition.Number: > 0 } clock ? clock : throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
    }

    // ---- what clients are told

    [Answers] static S2C_PullAvatarRaceInfo Pull(Player player, C2S_PullAvatarRaceInfo request)
    {
        var clock = Open(player);
        Tell(player, clock);
        return new() { curStage = (Stage)clock.Stage };
    }

    [Pulls(PullInfoType.AvatarData)] static void Finished(Player player, int idx) => player.Send(new S2C_SnapShotAvatarData { AvatarData = player.Of<Own>().Avatar });

    /// <summary>The stage with its times, the own avatar, and what the stage's window shows.</summary>
    static void Tell(Player player, ContestClock clock)
    {
        // Each phase ends where the next one starts, so a stage's start also serves as the end of
        // the one before; only the last takes the end of the edition.
        long From(Stage stage) => clock.OnWire(clock.Edition.From((int)stage));
        var ends = clock.OnWire(clock.Edition.Ends);
        player.Send(new S2C_SnapShotAvatarRaceInfo
        {
            curStage = (Stage)clock.Stage, developStartTime = From(Stage.Develop), developBattleEndTime = From(Stage.DevelopEnd), developEndTime = From(Stage.RacePoint),
            RacePointStartTime = From(Stage.RacePoint), RacePointBttleEndTime = From(Stage.RacePointEnd), RacePointEndTime = From(Stage.RaceMatch),
            RaceMatchBattleEndTime = From(Stage.RaceMatchEnd), RaceMatchEndTime = ends,
        });
        Finished(player, 0);
        switch ((Stage)clock.Stage)
        {
            case Stage.Develop: TellTrials(player, clock); break;
            case Stage.RacePoint or Stage.RacePointEnd: TellPoints(player, 0); break;
            case Stage.RaceMatch: TellMatches(player, 0); break;
            case Stage.RaceMatchEnd:
                TellEnd(player, clock);
                Champions(player, 0);   // a client that has the wall already does not ask for the newest portrait
                break;
        }
    }

    // ---- time goes on

    [Turns(Contest.Avatar)] static void Turn(Server server)
    {
        var clock = server.Clock(Contest.Avatar);
        var editions = server.Of<Editions>();
        if (clock.Edition.Number < 1) return;
        if (clock.Now < editions.Seen) editions.Known.Clear();   // a command has turned it back
        editions.Seen = clock.Now;
        Decide(clock);
        // Settle removes keys, so the loop needs its own list. In edition 7, editions up to 5 are
        // settled at once, while 6 waits until 7 has reached RaceMatchEnd.
        foreach (var number in editions.Kept.Keys.Where(number => number < clock.Edition.Number).Order().ToList())
            if (number < clock.Edition.Number - 1 || clock.Stage == (int)Stage.RaceMatchEnd) Settle(clock, number);
        foreach (var player in server.Online.Where(p => p.Level >= GameConstUtils.module_avatar_race).ToList()) Tell(player, clock);
    }

    /// <summary>Rewards that nobody has taken come by mail.</summary>
    static void Settle(ContestClock clock, int edition)
    {
        // Needs the edition to be in Kept. Only rewards whose bit is earned and not yet taken are
        // sent, and players who can no longer be found are passed over.
        foreach (var (uid, entrant) in clock.Server.Of<Editions>().Kept[edition])
            if (clock.Server.Find(uid) is { } player && Rewards(Earned(clock, edition, uid) & ~entrant.Rewarded) is { Amount: > 0 } left)
                Mails.Write(player, "化身的赏钱", $"第{edition}届化身争霸的赏钱没有人来领。台子早拆了，钱还在，给你送来。", "收灯的人", left);
        clock.Server.Of<Editions>().Kept.Remove(edition);
        clock.Server.Of<Editions>().Known.Remove(edition);
    }

    // ---- rewards

    const int ForFinished = 8, ForEntered = 4, ForEight = 2, ForChampion = 1;

    /// <summary>A bit for each reward that belongs to the player.</summary>
    static int Earned(ContestClock clock, int edition, int uid)
    {
        // Being in a grade brings the lower rewards too. Finished and among the last eight but not
        // champion gives 8 + 4 + 2 = 14.
        var grade = GradeOf(clock, edition, uid);
        return (EntrantOf(clock.Server, edition, uid) is { Finished: true } ? ForFinished : 0) | (grade >= 0 ? ForEntered : 0) | (grade >= Eight ? ForEight : 0)
            | (ChampionOf(clock, edition)?.Uid == uid ? ForChampion : 0);
    }
    /// <summary>
    /// Reward i belongs to the bit 8 &gt;&gt; i, so the table runs from finishing to winning the
    /// title. Code 12 adds up the entries 0 and 1.
    /// </summary>
    static GoodsDrop Rewards(int code) =>
        GoodsDrop.CreateWealth(GamePlayer.WealthType.Diamond, GameConstUtils.arry_avatar_race_reward.Where((_, i) => (code & ForFinished >> i) != 0).Sum());

    static void TellEnd(Player player, ContestClock clock)
    {
        var edition = clock.Edition.Number;
        // Only for an edition whose last battle is over; before that ChampionOf gives null.
        var champion = ChampionOf(clock, edition)!;
        player.Send(new S2C_SnapshotAvatarRaceMatchEnd
        {
            RaceGrade = GradeOf(clock, edition, player.Uid), IsSelfChampion = champion.Uid == player.Uid,
            CanGetRewardCode = Earned(clock, edition, player.Uid), GotRewardCode = EntrantOf(player.Server, edition, player.Uid)?.Rewarded ?? 0,
            ChampionName = champion.Name, ChampionSect = champion.Sect,
        });
    }

    [Answers] static S2C_GetAvatarRaceReward Take(Player player, C2S_GetAvatarRaceReward request)
    {
        var clock = Open(player);
        // Index 0 is the bit 8 and index 3 the bit 1. Index 4 leaves no bit at all and is refused
        // below.
        var bit = ForFinished >> request.Index;
        if (clock.Stage != (int)Stage.RaceMatchEnd || (Earned(clock, clock.Edition.Number, player.Uid) & bit) == 0) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        var entrant = Enter(clock, player);
        if ((entrant.Rewarded & bit) != 0) throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        entrant.Rewarded |= bit;
        TellEnd(player, clock);
        return new() { GoodsList = player.Give(Rewards(bit)) };
    }

    // ---- champions

    static bool IsDecided(ContestClock clock, int edition) => edition > 0 && clock.EditionOf(edition).Battles[^1] <= clock.Now;

    /// <summary>Notes who has won since somebody last looked.</summary>
    static void Decide(ContestClock clock)
    {
        var all = clock.Server.Of<Editions>().Champions;
        // The length of the list tells which edition comes next, so several that ended unnoticed
        // are made up for in order. Name, looks and avatar are copied into the entry, as the
        // winner may change or leave later.
        while (IsDecided(clock, all.Count + 1))
        {
            var edition = all.Count + 1;
            var uid = Grade(clock, edition, Grades)[0];
            var who = Who(clock, edition, uid);
            if (who is Player player) player.AddTitle(Title);
            all.Add(new()
            {
                Uid = uid, Name = NameOf(who), Head = who?.ShownHead ?? 0, Hero = who?.HeroIdx ?? -1, Level = who?.Level ?? 0, Sect = who?.Sect ?? Sect.SectType.None, IsVip = who?.IsVip ?? false,
                Avatar = AvatarOf(who, edition) ?? new(),
            });
        }
    }

    static Winner? ChampionOf(ContestClock clock, int edition)
    {
        if (!IsDecided(clock, edition)) return null;
        Decide(clock);
        return clock.Server.Of<Editions>().Champions[edition - 1];
    }

    [Pulls(PullInfoType.AvatarChampionHistory)] static void Champions(Player player, int idx)
    {
        var clock = player.Server.Clock(Contest.Avatar);
        Decide(clock);
        // After the clock was turned back the list can hold champions of editions that are still
        // to be decided. Take hides them: in edition 5, before its last battle, four are shown.
        var decided = IsDecided(clock, clock.Edition.Number) ? clock.Edition.Number : Math.Max(0, clock.Edition.Number - 1);
        List<Winner> champions = [.. player.Server.Of<Editions>().Champions.Take(decided).TakeLast(byte.MaxValue)];
        player.Send(new S2C_SnapshotAvatarChampionHis
        {
            SpellList = champions.LastOrDefault()?.Avatar.SpellList ?? [], PetList = champions.LastOrDefault()?.Avatar.PetList ?? [],
            HistoryChampion = [.. champions.Select(c => c.OnTheWall())],
        });
    }
}
