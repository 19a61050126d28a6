/*
 * Takes diamonds for a guess at the winner of a group or of a pairing among the last eight, and
 * pays more back for a right one. Each request first gets the player's book of guesses through
 * GroupGuesses or EightGuesses, and these two also close the book of an earlier edition and mail
 * what was still owed from it. A guess is entered by GuessGroup or GuessEight and paid by PayOut,
 * which asks GroupWinner or EightWinner for the result. A reward taken by request is marked in the
 * book, so that the mail leaves it out. The groups also bring a reward for the player's sect,
 * which needs no guess.
 */
using Client;
using WealthType = Client.GamePlayer.WealthType;

namespace LocalServer;

// who guesses right is paid, at once or by mail
static partial class EliteRace
{
    /// <summary>
    /// A fresh book has edition 0, which stands for no edition, so replacing it sends no mail.
    /// </summary>
    sealed class Guesses
    {
        public int Edition;
        /// <summary>By group, or by the client's key of a pairing.</summary>
        public Dictionary<int, RaceGuessInfo> Made = [];
        /// <summary>The groups' reward for the whole sect has been taken.</summary>
        public bool Rewarded;
    }

    /// <summary>Those of this edition. What was earned in the one before and never taken comes by mail.</summary>
    static Guesses GroupGuesses(Player player, ContestClock clock)
    {
        var own = player.Of<Own>();
        var edition = GroupsEdition(clock);
        if (own.Groups.Edition == edition) return own.Groups;
        var old = own.Groups;
        // The new book is in place before the old one is paid out, so a second call finds the
        // right edition and mails nothing again. If the edition number has gone down, the old book
        // is dropped without mail.
        own.Groups = new() { Edition = edition };
        if (old.Edition > 0 && old.Edition < edition)
            Send(player, Right(old, group => GroupWinner(clock, old.Edition, group)) * GameConstUtils.num_breakout_guess_reward, old.Rewarded ? [] : SectReward(player, clock, old.Edition));
        return own.Groups;
    }

    /// <summary>
    /// Works as GroupGuesses does, but turns over when the stage of the last eight begins, and has
    /// no sect reward to add.
    /// </summary>
    static Guesses EightGuesses(Player player, ContestClock clock)
    {
        var own = player.Of<Own>();
        var edition = EightEdition(clock);
        if (own.Eight.Edition == edition) return own.Eight;
        var old = own.Eight;
        own.Eight = new() { Edition = edition };
        if (old.Edition > 0 && old.Edition < edition) Send(player, Right(old, key => EightWinner(clock, old.Edition, key)) * GameConstUtils.num_eight_guess_reward, []);
        return own.Eight;
    }

    /// <summary>
    /// Counts the right guesses not yet paid. An undecided winner is null and equals no uid, so it
    /// does not count. With three right guesses, one of them already taken, the result is 2.
    /// </summary>
    static int Right(Guesses guesses, Func<int, int?> winner) => guesses.Made.Count(g => !g.Value.IsRewarded && winner(g.Key) == g.Value.GuessUid);

    /// <summary>
    /// Adds the diamonds to the list it is given, so callers must pass one that nobody else uses.
    /// With nothing to send there is no chunk and so no letter.
    /// </summary>
    static void Send(Player player, int jade, List<GoodsDrop> goods)
    {
        if (jade > 0) goods.Add(GoodsDrop.CreateWealth(WealthType.Diamond, jade));
        const int most = 5;
        // A letter holds at most five goods: 12 goods and the diamonds make 13, sent as letters of
        // 5, 5 and 3.
        foreach (var letter in goods.Chunk(most)) Mails.Write(player, "忘了领的赏", "上一届的赏，你一直没有来取。新的一届要用柜子，就先给你寄来了。", "名册堂", letter);
    }

    // ---- groups

    static int? GroupWinner(ContestClock clock, int edition, int group) => GroupsOf(clock, edition)[group] is { Winner: >= 0 and var place } g ? g.Players[place].Uid : null;

    /// <summary>
    /// All tests come before the payment, and the guess is entered only after it, so a refused
    /// guess costs nothing and leaves no entry.
    /// </summary>
    [Answers] static S2C_GuessBreakoutWinner GuessGroup(Player player, C2S_GuessBreakoutWinner request)
    {
        var clock = Open(player);
        var group = request.GroupIndex;
        var guesses = GroupGuesses(player, clock);
        var (day, rounds) = GroupDay(clock, guesses.Edition);
        // Group 5 fights on day 5 / 2 = 2, so guessing at it ends with the first round of day 2.
        var hasBegun = group / 2 < day || group / 2 == day && rounds > 0;   // two groups a day
        // The group number is tested before it is used as an index into the groups. A group takes
        // one guess, which cannot be changed, and only on somebody who fights in it.
        if (clock.Stage != (int)RaceStage.RaceBreakout || group >= Groups || hasBegun || guesses.Made.ContainsKey(group)
            || GroupsOf(clock, guesses.Edition)[group].Players.All(p => p.Uid != request.PlayerUid)) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        player.Pay(WealthType.Diamond, GameConstUtils.num_breakout_guess_cost);
        Note(player, RaceStage.RaceBreakout, group, guesses.Made[group] = new(request.PlayerUid, NameOf(clock, guesses.Edition, request.PlayerUid)));
        return new();
    }

    /// <summary>
    /// Once a new edition's groups have begun, the book is a new one and an old guess is refused
    /// here; its reward has gone by mail.
    /// </summary>
    [Answers] static S2C_GetBreakoutGuessReward TakeGroupGuess(Player player, C2S_GetBreakoutGuessReward request)
    {
        var clock = Open(player);
        var guesses = GroupGuesses(player, clock);
        return new() { GoodsList = PayOut(player, RaceStage.RaceBreakout, guesses, request.GroupIndex, group => GroupWinner(clock, guesses.Edition, group), GameConstUtils.num_breakout_guess_reward) };
    }

    /// <summary>The more groups the sect has won, the more there is for each of its members.</summary>
    static List<GoodsDrop> SectReward(Player player, ContestClock clock, int edition)
    {
        const int most = 4;
        // Undecided groups have a negative Winner, which must be ruled out before it is used as an
        // index.
        var won = GroupsOf(clock, edition).Count(group => group.Winner >= 0 && group.Players[group.Winner].Sect == player.Sect);
        var reward = Table<HeroLevelUp>.Get(player.Level)!.PVPDailyReward;
        // Two groups won give 1 + 2 = 3 times the rolled amounts; from four groups on it stays at
        // five times. Sect and level are those at the time of payment, not those at the time of
        // the contest.
        return player.Sect == Sect.SectType.None ? [] : [.. Loots.Roll(reward).Select(drop => new GoodsDrop(drop.GoodsIdx, drop.Amount * (1 + Math.Min(most, won)), drop.MyType))];
    }

    [Answers] static S2C_GetBreakoutReward TakeSectReward(Player player, C2S_GetBreakoutReward request)
    {
        var clock = Open(player);
        var guesses = GroupGuesses(player, clock);
        if (player.Sect == Sect.SectType.None) throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        // The reward opens when the group stage is over, since the number of groups won counts in
        // it.
        if (guesses.Edition < 1 || clock.Now < clock.EditionOf(guesses.Edition).From((int)RaceStage.RaceBreakoutEnd)) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        if (guesses.Rewarded) throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        // This mark also keeps GroupGuesses from mailing the same reward when the next edition
        // comes.
        guesses.Rewarded = true;
        player.Changed(PlayerAttribute.GetBreakoutRewarded, 1);
        return new() { GoodsList = player.Give(SectReward(player, clock, guesses.Edition)) };
    }

    // ---- the last eight

    /// <summary>The day on which a pairing is fought, and its number on it; clients count the quarter-finals through.</summary>
    static (int Day, int Pairing) PairingOf(int key) => key switch
    {
        10 or 11 => (1, key - 10),
        12 or 13 => (2, key - 12),
        20 or 21 => (3, key - 20),
        30 => (4, 0),
        _ => default,
    };

    /// <summary>
    /// Null until the time of the last bout has come, even if the result is settled earlier. One
    /// needs more than half of the rounds; otherwise the pairing goes to Other.
    /// </summary>
    static int? EightWinner(ContestClock clock, int edition, int key)
    {
        if (FinalsOf(clock, edition)?.Matches.GetValueOrDefault(PairingOf(key)) is not { } match || match[^1].Time > clock.Now) return null;
        return match.Count(bout => bout.Won(clock, InPreparedOrder)) > EightRounds / 2 ? match[0].One : match[0].Other;
    }

    /// <summary>Those who can still win it: known as soon as the pairings before it are decided.</summary>
    static IEnumerable<int> Candidates(ContestClock clock, int edition, int key)
    {
        if (FinalsOf(clock, edition) is not { } finals) return [];
        // How many places feed the pairing, the points needed to be still in it, and the first of
        // those places. Key 12 gives places 4 and 5 with no points needed, key 21 places 4 to 7
        // with at least one point, key 30 all eight with at least two.
        var (part, needed, first) = key switch { < 20 => (2, 0, 2 * (key - 10)), < 30 => (4, 1, 4 * (key - 20)), _ => (8, 2, 0) };
        // Index comes before Skip, so that p.Index is still the place in the whole list, by which
        // Points is read.
        return finals.Players.Index().Skip(first).Take(part).Where(p => finals.Points[p.Index] >= needed).Select(p => p.Item.Uid);
    }

    [Answers] static S2C_GuessEightRaceWinner GuessEight(Player player, C2S_GuessEightRaceWinner request)
    {
        var clock = Open(player);
        var key = request.Key;
        var guesses = EightGuesses(player, clock);
        var pairing = PairingOf(key);
        var (day, rounds) = EightDay(clock, guesses.Edition);
        // Key 20 is fought on day 3: it opens when all rounds of day 2 are fought and closes with
        // the first round of day 3.
        var hasBegun = day > pairing.Day || day == pairing.Day && rounds > 0;
        // the pairings of a stage are known once the day before it has been fought
        var isKnown = pairing.Day <= 2 || day >= pairing.Day || day == pairing.Day - 1 && rounds == EightRounds;
        // An unknown key has day 0 and is turned away before Candidates would calculate places
        // from it.
        if (clock.Stage != (int)RaceStage.EightRace || pairing.Day == 0 || hasBegun || !isKnown || guesses.Made.ContainsKey(key)
            || !Candidates(clock, guesses.Edition, key).Contains(request.PlayerUid)) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        player.Pay(WealthType.Diamond, GameConstUtils.num_eight_guess_cost);
        Note(player, RaceStage.EightRace, key, guesses.Made[key] = new(request.PlayerUid, NameOf(clock, guesses.Edition, request.PlayerUid)));
        return new();
    }

    [Answers] static S2C_GetEightRaceGuessReward TakeEightGuess(Player player, C2S_GetEightRaceGuessReward request)
    {
        var clock = Open(player);
        var guesses = EightGuesses(player, clock);
        return new() { GoodsList = PayOut(player, RaceStage.EightRace, guesses, request.Key, key => EightWinner(clock, guesses.Edition, key), GameConstUtils.num_eight_guess_reward) };
    }

    // ---- both

    static string NameOf(ContestClock clock, int edition, int uid) => clock.Who(uid, clock.Now, edition)?.Name ?? StandIn.Name;

    static GoodsDrop[] PayOut(Player player, RaceStage stage, Guesses guesses, int key, Func<int, int?> winner, int jade)
    {
        // No guess, a wrong guess and an undecided result are all refused alike, the last because
        // a null winner differs from every uid.
        if (!guesses.Made.TryGetValue(key, out var guess) || winner(key) != guess.GuessUid) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        if (guess.IsRewarded) throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        guess.IsRewarded = true;
        Note(player, stage, key, guess);
        return player.Give(GoodsDrop.CreateWealth(WealthType.Diamond, jade));
    }

    /// <summary>
    /// Sends just the one entry that has changed, not the whole book; Tell sends the whole.
    /// </summary>
    static void Note(Player player, RaceStage stage, int key, RaceGuessInfo guess) => player.Send(new S2C_SnapshotGuessInfo { Stage = stage, GuessInfoDic = new([new(key, guess)]) });
}
