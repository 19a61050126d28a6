/*
 * Players stake diamonds on who wins a group or a pairing, and collect a prize for each right
 * guess. Guess writes the stake into the player's record for that stage, and PayOut or SendRewards
 * later compares it with WinnerOf. The records must be reached through GuessesOf, which starts a
 * new one when the edition has changed and mails what the old one still owed. The groups' record
 * also carries the flag for the sect's reward, which depends on the groups that the sect has won,
 * not on guesses.
 */
namespace LocalServer;

// who guesses right is paid, at once or by mail
partial class EliteRace
{
    sealed class Guesses
    {
        /// <summary>
        /// 0 in a record that has never been used, which is how GuessesOf knows that there is
        /// nothing to mail.
        /// </summary>
        public int Edition;

        /// <summary>By group, or by the client's key of a pairing.</summary>
        public Dictionary<int, RaceGuessInfo> Made = [];

        /// <summary>The groups' reward for the whole sect has been taken.</summary>
        public bool Rewarded;
    }

    /// <summary>
    /// At the groups or at the last eight of this edition. What was earned in the one before and never taken comes by
    /// mail.
    /// </summary>
    Guesses GuessesOf(Player player, RaceStage stage)
    {
        var own = player.Of<Own>();
        var old = stage == RaceStage.EightRace ? own.Eight : own.Groups;
        if (old.Edition == Number)
            return old;
        var guesses = new Guesses { Edition = Number };
        if (stage == RaceStage.EightRace)
            own.Eight = guesses;
        else
            own.Groups = guesses;
        // The new record is already in place, so the next call returns early and the old rewards
        // go out only once.
        if (old.Edition > 0 && old.Edition < Number)
            Of(Clock, old.Edition).SendRewards(player, stage, old);
        return guesses;
    }

    void SendRewards(Player player, RaceStage stage, Guesses guesses)
    {
        // Goes by the sect and level that the player has now, but by the group winners of the old
        // edition, on whose race this runs.
        List<GoodsDrop> goods = stage == RaceStage.EightRace || guesses.Rewarded ? [] : SectReward(player);
        // An unknown winner is null and equals no uid, so such a guess does not count.
        var right = guesses.Made.Count(g => !g.Value.IsRewarded && WinnerOf(g.Key)?.Uid == g.Value.GuessUid);
        if (right > 0)
            goods.Add(Reward(stage, right));
        Mails.SendGoods(player, "忘了领的赏", "上一届的赏，你一直没有来取。新的一届要用柜子，就先给你寄来了。", "名册堂", goods);
    }

    static GoodsDrop Reward(RaceStage stage, int right = 1) =>
        GoodsDrop.CreateWealth(
            WealthType.Diamond,
            right * (stage == RaceStage.EightRace ? GameConstUtils.num_eight_guess_reward : GameConstUtils.num_breakout_guess_reward)
        );

    /// <summary>Of a group or a pairing; null until it is over.</summary>
    Contestant? WinnerOf(int key) => Champion is { Guessed.Count: > 0 } known ? known.Guessed.GetValueOrDefault(key) : Fought(key);

    /// <summary>
    /// Reckons from the battles, while WinnerOf prefers what was kept with the champion; Crown
    /// calls this to fill that. Groups have keys 0 to 7 and pairings start at 10, so the key alone
    /// tells them apart.
    /// </summary>
    Contestant? Fought(int key)
    {
        if (key < Groups)
        {
            var group = FightGroups()[key];
            return group.Winner < 0 ? null : group.Players[group.Winner];
        }
        var eight = FightEight();
        // A pairing is listed from midnight of its day, before it is fought, so its last battle
        // must be past as well.
        var isOver = eight.Matches.TryGetValue(key, out var match) && match[^1].Time <= Now;
        return isOver ? eight.Players.First(p => p.Uid == WinnerOf(match!)) : null;
    }

    // ---- guessing

    [Answers]
    static S2C_GuessBreakoutWinner GuessGroup(Player player, C2S_GuessBreakoutWinner request)
    {
        var race = Open(player);
        var group = request.GroupIndex;
        if (race.Stage < RaceStage.RaceBreakout || group >= Groups)
            throw Refusal.Wrong;
        // Each group closes at its own first battle: 0 and 1 on the first day, 5 on the third, as
        // 5 / 2 = 2.
        if (race.Now >= race.GroupTime(group, 0))
            throw new Refusal(LOBBY_WARN_YA_QIAN_YI_JIE_SHU);
        race.Guess(player, group, request.PlayerUid, race.FightGroups()[group].Players, GameConstUtils.num_breakout_guess_cost);
        return new();
    }

    [Answers]
    static S2C_GuessEightRaceWinner GuessEight(Player player, C2S_GuessEightRaceWinner request)
    {
        var race = Open(player);
        if (race.Stage < RaceStage.EightRace || !pairings.TryGetValue(request.Key, out var pairing))
            throw Refusal.Wrong;
        if (race.Now >= race.EightTime(pairing.Day, 0))
            throw new Refusal(LOBBY_WARN_YA_QIAN_YI_JIE_SHU);
        // those of the first two days are known from the start, the others once the day before has been fought
        var isKnown = pairing.Day <= 2 || race.Now >= race.EightTime(pairing.Day - 1, EightRounds - 1);
        // Both takes whoever leads each part by points. Key 21 sets the better of places 4 and 5
        // against the better of 6 and 7, which only day 2 decides.
        if (!isKnown)
            throw Refusal.Wrong;
        race.Guess(player, request.Key, request.PlayerUid, race.FightEight().Both(pairing), GameConstUtils.num_eight_guess_cost);
        return new();
    }

    void Guess(Player player, int key, int uid, Contestant[] between, int price)
    {
        var made = GuessesOf(player, Stage).Made;
        if (made.ContainsKey(key) || !between.Any(p => p.Uid == uid))
            throw Refusal.Wrong;
        // Paid before the entry is written, so if this throws, no guess is left behind.
        player.Pay(WealthType.Diamond, price);
        made[key] = new(uid, NameOf(uid));
        Note(player, Stage, key, made[key]);
    }

    static void Note(Player player, RaceStage stage, int key, RaceGuessInfo guess) =>
        player.Send(new S2C_SnapshotGuessInfo { Stage = stage, GuessInfoDic = new([new(key, guess)]) });

    // ---- rewards

    [Answers]
    static S2C_GetBreakoutGuessReward TakeGroupGuess(Player player, C2S_GetBreakoutGuessReward request) =>
        new() { GoodsList = PayOut(player, RaceStage.RaceBreakout, request.GroupIndex) };

    [Answers]
    static S2C_GetEightRaceGuessReward TakeEightGuess(Player player, C2S_GetEightRaceGuessReward request) =>
        new() { GoodsList = PayOut(player, RaceStage.EightRace, request.Key) };

    static GoodsDrop[] PayOut(Player player, RaceStage stage, int key)
    {
        // Until the stage comes round again this is the edition before, whose prizes can still be
        // taken here.
        var race = Open(player).Last(stage) ?? throw Refusal.Wrong;
        if (!race.GuessesOf(player, stage).Made.TryGetValue(key, out var guess) || race.WinnerOf(key)?.Uid != guess.GuessUid)
            throw Refusal.Wrong;
        if (guess.IsRewarded)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        // Both a second request and SendRewards look at this flag, so a guess is paid once.
        guess.IsRewarded = true;
        Note(player, stage, key, guess);
        return player.Give(Reward(stage));
    }

    /// <summary>The more groups the sect has won, the more there is for each of its members.</summary>
    List<GoodsDrop> SectReward(Player player)
    {
        if (player.Sect == Sect.SectType.None)
            return [];
        const int most = 4;
        var won = Enumerable.Range(0, Groups).Count(group => WinnerOf(group)?.Sect == player.Sect);
        var reward = Table<HeroLevelUp>.Get(player.Level)!.PVPDailyReward;
        // The factor runs from 1 to 5: no group won gives 1, two give 3, and six still give 5.
        return [.. Loots.Roll(reward).Select(drop => new GoodsDrop(drop.GoodsIdx, drop.Amount * (1 + Math.Min(most, won)), drop.MyType))];
    }

    [Answers]
    static S2C_GetBreakoutReward TakeSectReward(Player player, C2S_GetBreakoutReward request)
    {
        var race = Open(player).Last(RaceStage.RaceBreakout);
        if (player.Sect == Sect.SectType.None)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        // Last also returns an edition whose groups are still fighting, and the number of groups
        // won is not final until they end.
        if (race is not { Stage: >= RaceStage.RaceBreakoutEnd })
            throw Refusal.Wrong;
        var guesses = race.GuessesOf(player, RaceStage.RaceBreakout);
        if (guesses.Rewarded)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        guesses.Rewarded = true;
        player.Changed(PlayerAttribute.GetBreakoutRewarded, 1);
        return new() { GoodsList = player.Give(race.SectReward(player)) };
    }
}
