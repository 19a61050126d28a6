/*
 * Lets a player duel a chosen opponent of similar level, a limited number of times a day, and
 * rewards enough wins. The opponent's id is kept until it is replaced, while the counts in Fights
 * belong to the day. Tell chooses an opponent if the present one cannot be found, and sends the
 * state; Fight accepts only that opponent, and when the duel ends it counts the result, chooses
 * anew after a win and calls Tell again. The reward is paid by Take, or mailed by SendLeft in the
 * evening if it is still waiting.
 */
namespace LocalServer;

/// <summary>幻影斗场: duels with the shadows of players of about the same level.</summary>
static class Arena
{
    [KeptAs("Arena.Opponent")]
    sealed class Opponent
    {
        /// <summary>
        /// 0 until the arena is first opened; Nobody if no one suitable was found.
        /// </summary>
        public int Id;
    }

    [KeptAs("Arena.Fights")]
    sealed class Fights
    {
        /// <summary>
        /// Counts lost duels as well as won ones; this is what the daily limit is held against.
        /// </summary>
        public int Challenges;
        public int Wins;
        public int Changes;
        public bool Rewarded;
    }

    /// <summary>
    /// The Hero row that stands in when there is no real opponent; it serves as the opponent's id
    /// too.
    /// </summary>
    const int Nobody = 1201000004;
    /// <summary>
    /// Up or down, both ends included: at level 30, opponents from 20 to 40.
    /// </summary>
    const int Reach = 10;

    [Fills]
    static void Entry(Player player, S2C_SnapshotEnterBotting entry) =>
        (entry.PVPWinNum, entry.ArenaIsGotAward) = (player.Today<Fights>().Wins, player.Today<Fights>().Rewarded);

    [Pulls(PullInfoType.PVPActivity)]
    static void Tell(Player player, int idx) => Tell(player);

    static void Tell(Player player)
    {
        var opponent = player.Of<Opponent>();
        var today = player.Today<Fights>();
        if (player.Server.Who(opponent.Id) == null)
            Choose(player); // nobody yet, gone, or only the one who stands in
        var other = player.Server.Who(opponent.Id);
        var stand = Table<Hero>.Get(Nobody)!;
        player.Send(
            new S2C_SnaphotPVPActivity
            {
                PlayerId = opponent.Id,
                PlayerName = other?.Name ?? stand.Name,
                PlayerSex = other?.Sex ?? stand.MySex,
                PlayerSect = other?.Sect ?? SectType.None,
                PlayerLevel = other?.Level ?? player.Level,
                IconIdx = other?.ShownHead ?? GameConstUtils.id_default_icon,
                WeaponQuality = other?.WeaponQuality ?? 0,
                ChallangeNum = today.Challenges,
                WinNum = today.Wins,
                FreshNum = today.Changes,
                IsGotAward = today.Rewarded,
                NextFreshTime = Days.NextMidnight(player.Server.Now),
            }
        );
    }

    static void Choose(Player player) => player.Of<Opponent>().Id = Another(player);

    /// <summary>Somebody else, if there is anybody; a player three times as likely as one of the others.</summary>
    static int Another(Player player)
    {
        // Each uid goes in as often as its weight. One player and two others make five entries, so
        // the player is drawn three times in five. Players still on the newcomers' map are left
        // out.
        var others = player
            .Server.Everybody()
            .Where(p => p != player && p is not Player { HasLeftNewcomerMap: false } && Math.Abs(p.Level - player.Level) <= Reach)
            .SelectMany(p => Enumerable.Repeat(p.Uid, p is Player ? 3 : 1))
            .ToList();
        // Distinct matters, since a single player already fills three entries. The present
        // opponent is dropped only if somebody else remains; otherwise he is returned again, and
        // Change must notice that.
        if (others.Distinct().Count() > 1)
            others.RemoveAll(uid => uid == player.Of<Opponent>().Id);
        return others.Count == 0 ? Nobody : others[Random.Shared.Next(others.Count)];
    }

    /// <summary>Who has the arena open at midnight sees the new tries at once.</summary>
    [At(Moment.Day)]
    static void NewDay(Player player)
    {
        if (player.Of<Opponent>().Id != 0)
            Tell(player);
    }

    static Fighter StandIn(int level)
    {
        const double care = .6;
        var fighter = Outfit.Of(SectType.None, level).Fighter(Nobody, level, care);
        fighter.Name = fighter.Hero.Name;
        fighter.Look = PVEHeroType.Monster;
        return fighter;
    }

    [Duels(PVESceneType.PvpActivity)]
    static Duel Fight(Player player, C2S_EnterPVE request)
    {
        player.NeedsLevel(GameConstUtils.module_activity_pvp);
        // An unset opponent is 0 as well, so a request with 0 would match it without the first
        // test.
        if (request.EnemyIdx == 0 || request.EnemyIdx != player.Of<Opponent>().Id)
            throw Refusal.Wrong;
        if (player.Today<Fights>().Challenges >= GameConstUtils.max_pvp_challenge_num)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        // The function runs when the duel is over and asks for Today again, so the duel counts for
        // the day on which it ends.
        return new(player.Server.Who(request.EnemyIdx) is { } other ? Fighter.Of(other) : StandIn(player.Level), won =>
        {
            player.Today<Fights>().Challenges++;
            if (won)
            {
                player.Today<Fights>().Wins++;
                // Only after a win; whoever loses keeps the same opponent for another try.
                Choose(player);
            }
            Tell(player);
        });
    }

    [Answers]
    static S2C_FreshPVPPlayer Change(Player player, C2S_FreshPVPPlyer request)
    {
        player.NeedsLevel(GameConstUtils.module_activity_pvp);
        var today = player.Today<Fights>();
        if (today.Challenges >= GameConstUtils.max_pvp_challenge_num)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        var next = Another(player);
        if (next == player.Of<Opponent>().Id)
            throw new Refusal(LOBBY_WARN_HUO_QU_WAN_JIA_SHI_BAI); // nobody else is of about that level
        // The first change of a day is free. Payment comes after the check for somebody new, so a
        // refusal there costs nothing.
        if (today.Changes > 0)
            player.Pay(WealthType.Gold, GameConstUtils.max_pvp_fresh_cost);
        today.Changes++;
        player.Of<Opponent>().Id = next;
        Tell(player);
        return new();
    }

    [Answers]
    static S2C_GetPVPActivityReward Take(Player player, C2S_GetPVPActivityReaward request)
    {
        var today = player.Today<Fights>();
        if (today.Rewarded)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        if (today.Wins < GameConstUtils.max_pvp_reward_win_num)
            throw Refusal.Wrong;
        // Marked before the loot is given, so a second request is refused.
        today.Rewarded = true;
        player.Changed(PlayerAttribute.PVPIsRewarded, 1);
        return new() { TranslateList = player.GiveLoot(Reward(player)) };
    }

    /// <summary>
    /// Goes by the level at the time of giving, not at the time of the wins.
    /// </summary>
    static int Reward(Player player) => Table<HeroLevelUp>.Get(player.Level)!.BattleReward;

    /// <summary>
    /// Tests the same two conditions as Take, so only players who have won enough and not collected
    /// get the mail.
    /// </summary>
    [At(Moment.Evening)]
    static void SendLeft(Player player)
    {
        var today = player.Today<Fights>();
        if (!today.Rewarded && today.Wins >= GameConstUtils.max_pvp_reward_win_num)
            Mails.SendGoods(
                player,
                "台上放着的赏",
                "上回你赢够了场次，赏还放在台上。影子们用不着，给你送来了。",
                "名册堂",
                Loots.Roll(Reward(player))
            );
    }
}
