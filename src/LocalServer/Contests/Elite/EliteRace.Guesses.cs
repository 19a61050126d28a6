using Client;
using WealthType = Client.GamePlayer.WealthType;

namespace LocalServer;

// who guesses right is paid, at once or by mail
partial class EliteRace
{
    sealed class Guesses
    {
        public int Edition;
        /// <summary>By group, or by the client's key of a pairing.</summary>
        public Dictionary<int, RaceGuessInfo> Made = [];
        /// <summary>The groups' reward for the whole sect has been taken.</summary>
        public bool Rewarded;

        public int Right(Func<int, int?> winner) => Made.Count(g => !g.Value.IsRewarded && winner(g.Key) == g.Value.GuessUid);
    }

    /// <summary>Those of this edition. What was earned in the one before and never taken comes by mail.</summary>
    Guesses GroupGuesses(Player player)
    {
        var own = player.Of<Own>();
        var old = own.Groups;
        if (old.Edition == Number) return old;
        own.Groups = new() { Edition = Number };
        if (old.Edition < 1 || old.Edition > Number) return own.Groups;
        var race = Of(Clock, old.Edition);
        Send(player, old.Right(race.GroupWinner) * GameConstUtils.num_breakout_guess_reward, old.Rewarded ? [] : race.SectReward(player));
        return own.Groups;
    }

    Guesses EightGuesses(Player player)
    {
        var own = player.Of<Own>();
        var old = own.Eight;
        if (old.Edition == Number) return old;
        own.Eight = new() { Edition = Number };
        if (old.Edition > 0 && old.Edition < Number) Send(player, old.Right(Of(Clock, old.Edition).EightWinner) * GameConstUtils.num_eight_guess_reward, []);
        return own.Eight;
    }

    static void Send(Player player, int jade, List<GoodsDrop> goods)
    {
        if (jade > 0) goods.Add(GoodsDrop.CreateWealth(WealthType.Diamond, jade));
        const int most = 5;
        foreach (var letter in goods.Chunk(most)) Mails.Write(player, "忘了领的赏", "上一届的赏，你一直没有来取。新的一届要用柜子，就先给你寄来了。", "名册堂", letter);
    }

    // ---- groups

    int? GroupWinner(int number)
    {
        var group = FightGroups()[number];
        return group.Winner < 0 ? null : group.Players[group.Winner].Uid;
    }

    [Answers] static S2C_GuessBreakoutWinner GuessGroup(Player player, C2S_GuessBreakoutWinner request)
    {
        var race = Open(player);
        var group = request.GroupIndex;
        if (race.Stage != RaceStage.RaceBreakout || group >= Groups || race.Now >= race.GroupTime(group, 0)) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        var made = race.GroupGuesses(player).Made;
        if (made.ContainsKey(group) || race.FightGroups()[group].Players.All(p => p.Uid != request.PlayerUid)) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        player.Pay(WealthType.Diamond, GameConstUtils.num_breakout_guess_cost);
        made[group] = new(request.PlayerUid, race.NameOf(request.PlayerUid));
        Note(player, RaceStage.RaceBreakout, group, made[group]);
        return new();
    }

    [Answers] static S2C_GetBreakoutGuessReward TakeGroupGuess(Player player, C2S_GetBreakoutGuessReward request)
    {
        var race = Open(player).Last(RaceStage.RaceBreakout) ?? throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        return new() { GoodsList = PayOut(player, RaceStage.RaceBreakout, race.GroupGuesses(player), request.GroupIndex, race.GroupWinner, GameConstUtils.num_breakout_guess_reward) };
    }

    /// <summary>The more groups the sect has won, the more there is for each of its members.</summary>
    List<GoodsDrop> SectReward(Player player)
    {
        if (player.Sect == Sect.SectType.None) return [];
        const int most = 4;
        var won = FightGroups().Count(group => group.Winner >= 0 && group.Players[group.Winner].Sect == player.Sect);
        var reward = Table<HeroLevelUp>.Get(player.Level)!.PVPDailyReward;
        return [.. Loots.Roll(reward).Select(drop => new GoodsDrop(drop.GoodsIdx, drop.Amount * (1 + Math.Min(most, won)), drop.MyType))];
    }

    [Answers] static S2C_GetBreakoutReward TakeSectReward(Player player, C2S_GetBreakoutReward request)
    {
        var race = Open(player).Last(RaceStage.RaceBreakout);
        if (player.Sect == Sect.SectType.None) throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        if (race is not { Stage: >= RaceStage.RaceBreakoutEnd }) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        var guesses = race.GroupGuesses(player);
        if (guesses.Rewarded) throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        guesses.Rewarded = true;
        player.Changed(PlayerAttribute.GetBreakoutRewarded, 1);
        return new() { GoodsList = player.Give(race.SectReward(player)) };
    }

    // ---- the last eight

    /// <summary>Null until the match is over.</summary>
    int? EightWinner(int key)
    {
        if (FightEight().Matches.GetValueOrDefault(key) is not { } match || match[^1].Time > Now) return null;
        return match.Count(bout => bout.Won(Clock, InPreparedOrder)) > EightRounds / 2 ? match[0].One : match[0].Other;
    }

    [Answers] static S2C_GuessEightRaceWinner GuessEight(Player player, C2S_GuessEightRaceWinner request)
    {
        var race = Open(player);
        if (race.Stage != RaceStage.EightRace || !pairings.TryGetValue(request.Key, out var pairing)) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        var hasBegun = race.Now >= race.EightTime(pairing.Day, 0);
        // the pairings of a stage are known once the day before it has been fought
        var isKnown = pairing.Day <= 2 || race.Now >= race.EightTime(pairing.Day - 1, EightRounds - 1);
        var made = race.EightGuesses(player).Made;
        if (hasBegun || !isKnown || made.ContainsKey(request.Key) || !race.Candidates(pairing).Contains(request.PlayerUid)) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        player.Pay(WealthType.Diamond, GameConstUtils.num_eight_guess_cost);
        made[request.Key] = new(request.PlayerUid, race.NameOf(request.PlayerUid));
        Note(player, RaceStage.EightRace, request.Key, made[request.Key]);
        return new();
    }

    int[] Candidates(Pairing pairing)
    {
        var finals = FightEight();
        return [finals.Players[finals.Best(pairing.First, pairing.Part)].Uid, finals.Players[finals.Best(pairing.First + pairing.Part, pairing.Part)].Uid];
    }

    [Answers] static S2C_GetEightRaceGuessReward TakeEightGuess(Player player, C2S_GetEightRaceGuessReward request)
    {
        var race = Open(player).Last(RaceStage.EightRace) ?? throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        return new() { GoodsList = PayOut(player, RaceStage.EightRace, race.EightGuesses(player), request.Key, race.EightWinner, GameConstUtils.num_eight_guess_reward) };
    }

    // ---- both

    static GoodsDrop[] PayOut(Player player, RaceStage stage, Guesses guesses, int key, Func<int, int?> winner, int jade)
    {
        if (!guesses.Made.TryGetValue(key, out var guess) || winner(key) != guess.GuessUid) throw new Refusal(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
        if (guess.IsRewarded) throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        guess.IsRewarded = true;
        Note(player, stage, key, guess);
        return player.Give(GoodsDrop.CreateWealth(WealthType.Diamond, jade));
    }

    static void Note(Player player, RaceStage stage, int key, RaceGuessInfo guess) => player.Send(new S2C_SnapshotGuessInfo { Stage = stage, GuessInfoDic = new([new(key, guess)]) });
}
