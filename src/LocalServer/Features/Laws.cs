/*
 * Lets a player unlock places on rule pages and choose one rule for a page, which then lends
 * properties and battle spells. Begin starts a timer, End settles it by chance once the time is
 * over or paid for, and Change picks a rule whose places are unlocked. The FormatAccessor holds a
 * single timer and page, so a player works on one place at a time.
 */
namespace LocalServer;

/// <summary>Places of the pages of laws are understood one after the other; one of each chapter makes the page's law.</summary>
static class Laws
{
    [KeptAs("Laws.Misses")]
    sealed class Misses
    {
        /// <summary>
        /// Not tied to a page: misses on one raise the chance on the next.
        /// </summary>
        public int InARow;
    }

    const int Whole = 10_000;
    /// <summary>
    /// Of 10,000: 70% at first and 10 points more per miss in a row, so after three misses success
    /// is certain.
    /// </summary>
    const int Chance = 7000;
    const int MoreAfterMiss = 1000;

    static FormatAccessor Of(Player player) => player.Of<FormatAccessor>();

    static FormatAccessor.RulePageData Page(Player player, int page)
    {
        // The page number is the index, so gaps below it are filled with empty pages. Requests
        // pass NeedsPage first, which keeps unknown numbers from lengthening the list.
        var pages = Of(player).RulePageList;
        while (pages.Count <= page)
            pages.Add(new());
        return pages[page];
    }

    static void NeedsPage(Player player, int page)
    {
        player.NeedsLevel(GameConstUtils.module_rule);
        if (!Table<RulePage>.Rows.TryGetValue(page, out var row))
            throw Refusal.Wrong;
        player.NeedsLevel(row.Level);
        if (
            row.CampType != Camp.CampType.None
            && (!player.Camps.TryGetValue(row.CampType, out var rank) || Table<CampLevel>.Get(rank.Row)?.Level < row.CampLevel)
        )
            throw new Refusal(GLOBAL_WARN_CODE_SHENG_WANG_BU_ZU);
    }

    /// <summary>The place whose turn it is, or a refusal when the player has to grow first or knows them all.</summary>
    static RulePos Next(Player player, int page)
    {
        // One bit per position: 5 means that 0 and 2 are known. Lowest level goes first, then
        // lowest position, so End finds the same place as Begin without its being stored.
        var known = Page(player, page).RuleUnlock;
        var next = Table<RulePos>.Rows.Values.Where(p => p.Page == page && (known >> p.Position & 1) == 0).MinBy(p => (p.Level, p.Position))
            ?? throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        player.NeedsLevel(next.Level);
        return next;
    }

    [Answers]
    static S2C_RulePosUnlock Begin(Player player, C2S_RulePosUnlock request)
    {
        NeedsPage(player, request.Page);
        if (Of(player).RuleUnlockTime > 0)
            throw new Refusal(LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING);
        // Called for its refusals alone, before the timer starts.
        Next(player, request.Page);
        Of(player).RuleUnlockPage = request.Page;
        Of(player).RuleUnlockTime = player.Server.Now;
        player.Changed(PlayerAttribute.RuleUnlockTime, request.Page, player.Server.Now);
        return new();
    }

    [Answers]
    static S2C_RuleUnlockFinish End(Player player, C2S_RuleUnlockFinish request)
    {
        var laws = Of(player);
        var misses = player.Of<Misses>();
        var page = laws.RuleUnlockPage;
        if (laws.RuleUnlockTime == 0)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZHENG_ZAI_JIN_XING);
        var place = Next(player, page);
        var left = laws.RuleUnlockTime + GameConstUtils.time_rule_pos_unlock - player.Server.Now;
        if (left > 0)
        {
            if (!request.UseDiamond)
                throw new Refusal(LOBBY_WARN_SHI_JIAN_WEI_DAO);
            // Paid before the draw, so a miss costs the same; if Pay throws, the timer keeps
            // running.
            player.Pay(WealthType.Diamond, GameUtils.GetAccelerateCost(left));
        }
        var isClear = Random.Shared.Next(Whole) < Chance + MoreAfterMiss * misses.InARow;
        misses.InARow = isClear ? 0 : misses.InARow + 1;
        if (isClear)
            Page(player, page).RuleUnlock |= 1 << place.Position;
        // Cleared after a miss too, so the player has to begin again; the message below sends this
        // 0.
        laws.RuleUnlockTime = 0;
        player.Changed(PlayerAttribute.RuleUnlockPos, page, Page(player, page).RuleUnlock, laws.RuleUnlockTime);
        return new()
        {
            Page = page,
            RulePosition = place.Position,
            IsSuccess = isClear,
        };
    }

    [Answers]
    static S2C_RuleChange Change(Player player, C2S_RuleChange request)
    {
        NeedsPage(player, request.Page);
        // The request must list a rule's places in the same order as its Group, each of them
        // unlocked.
        var page = Page(player, request.Page);
        if (
            Table<Rule>.Rows.Values.FirstOrDefault(r => r.Page == request.Page && r.Group.SequenceEqual(request.rulePosList)) is not { } law
            || !law.Group.All(position => (page.RuleUnlock >> position & 1) == 1)
        )
            throw Refusal.Wrong;
        player.Changed(PlayerAttribute.ChangeRule, request.Page, page.Rule = law.Idx);
        return new();
    }

    [Strengthens]
    static Dictionary<PromType, int> Bonus(Player player) => Of(player).GetRuleProm();

    /// <summary>
    /// Pages without a chosen rule hold 0 and drop out.
    /// </summary>
    public static int[] Worn(Player player) => [.. Of(player).RulePageList.Select(page => page.Rule).Where(rule => rule > 0)];

    /// <summary>Some laws hold in every battle from its start.</summary>
    public static IEnumerable<int> Spells(Player player) =>
        Worn(player).SelectMany(rule => Table<Rule>.Get(rule)?.Spell ?? []).Where(id => id > 0);
}
