/*
 * Raises the cave for gold or diamonds, checks pills, and starts and ends meditation. Sit begins a
 * meditation through Incomes.Meditate, and either GetUp on request or End, run each second,
 * finishes it. All of them read MeditationSince, where 0 means that nobody is sitting.
 */
using ItemEffect = Shared.Item.ItemEffectType;

namespace LocalServer;

/// <summary>The cave, the pills taken in it, and meditation.</summary>
static class Cultivation
{
    [Answers]
    static S2C_CaveLevelUp Raise(Player player, C2S_CaveLevelUp request)
    {
        player.NeedsLevel(GameConstUtils.module_cave);
        if (player.CaveLevel >= Cave.MaxCaveLevel)
            throw new Refusal(LOBBY_WARN_DONG_FU_DENG_JI_SHANG_XIAN);
        // The row of the present level holds the price and the player level for the step to the
        // next one.
        var cave = Table<Cave>.Get(player.CaveLevel)!;
        player.NeedsLevel(cave.Limit);
        // A diamond price of 0 means that this step is not sold for diamonds; without the check it
        // would be free.
        if (request.IsUseDiamond && cave.CostDiamond == 0)
            throw Refusal.Wrong;
        if (request.IsUseDiamond)
            player.Pay(WealthType.Diamond, cave.CostDiamond);
        else
            player.Pay(WealthType.Gold, cave.CostGold);
        player.RaiseCave();
        return new() { Level = player.CaveLevel };
    }

    /// <summary>Refuses a pill that does not fit; 0 is none.</summary>
    public static void NeedsPill(this Player player, int id, ItemEffect effect)
    {
        if (id == 0)
            return;
        player.NeedsItem(id, 1);
        if (
            Table<Item>.Get(id) is not { } pill
            || pill.EffectType != effect
            || player.Level < pill.MinUseLevel
            || player.Level > pill.MaxUseLevel
        )
            throw Refusal.Wrong;
    }

    [Answers]
    static S2C_ZazenStart Sit(Player player, C2S_ZazenStart request)
    {
        player.NeedsLevel(GameConstUtils.module_cave);
        // A meditation whose time is up but which End has not closed yet does not block a new one.
        if (player.Of<Incomes.Running>().MeditationSince != 0 && !IsOver(player))
            throw new Refusal(LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING);
        player.NeedsPill(request.DrugId, ItemEffect.Zazen);
        // Taken only after all checks, so a refusal costs no pill.
        if (request.DrugId != 0)
            player.TakeItem(request.DrugId, 1);
        Incomes.Meditate(player, true, request.DrugId);
        return new() { StartTime = player.Server.Now };
    }

    [Answers]
    static S2C_ZazenFinish GetUp(Player player, C2S_ZazenFinish request)
    {
        if (player.Of<Incomes.Running>().MeditationSince == 0)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZHENG_ZAI_JIN_XING);
        Incomes.Meditate(player, false);
        return new();
    }

    /// <summary>
    /// Also true when nobody sits, since 0 plus the longest time lies far in the past. Callers
    /// therefore test MeditationSince for 0 as well.
    /// </summary>
    static bool IsOver(Player player) => player.Of<Incomes.Running>().MeditationSince + GameConstUtils.max_zazen_time <= player.Server.Now;

    [At(Moment.Second)]
    static void End(Player player)
    {
        if (player.Of<Incomes.Running>().MeditationSince != 0 && IsOver(player))
            Incomes.Meditate(player, false);
    }
}
