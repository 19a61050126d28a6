using FuncEnum = Shared.CreateBuilding.FuncEnum;

namespace LocalServer;

/// <summary>
/// Companions of the created world: who calls at their house, who stays, what gifts do, and whom the player is paired
/// with.
/// </summary>
public static class Companions
{
    const int Closeness = 2;
    const int LeastGrowth = 7000;
    const int MostGrowth = 13_000;

    /// <summary>By quality: how often a caller is of it, in a hundred.</summary>
    static readonly int[] Chances = [50, 30, 15, 5];

    /// <summary>All about a player's companions as it is now. Calls and searches have grown; both are complete at first.</summary>
    public static CompanionAccessor Of(Player player)
    {
        var state = player.Of<CompanionAccessor>();
        var now = player.Server.Now;
        (state.RecruitNum, state.LastRecruitFreshTime) = state.Recruits(player.IsVip).Settled(now);
        (state.CompanionEventSearchNum, state.LastCompanionEventFreshTime) = state.Searches(player.IsVip).Settled(now);
        return state;
    }

    /// <summary>An own companion, or a refusal.</summary>
    public static CompanionData Own(Player player, int idx) => Of(player).GetCompanionData(idx) ?? throw Refusal.Wrong;

    /// <summary>Callers, tasks and times.</summary>
    public static void TellOffers(Player player) => player.Send(new S2C_SnapshotCompanionOtherInfo { CompanionAccessor = Of(player) });

    /// <summary>Own companions and the paired one.</summary>
    public static void TellOwned(Player player) => player.Send(new S2C_SnapshotCompanionInvetory { CompanionAccessor = Of(player) });

    [Fills]
    static void Entry(Player player, S2C_SnapshotEnterBotting entry) => entry.CompanionAccessor = Of(player);

    [At(Moment.Entry)]
    static void Remind(Player player)
    {
        if (player.Of<WorldCreatorAccessor>().IsInit)
            TellOffers(player);
    }

    [Strengthens]
    static Dictionary<PromType, int> Bonus(Player player) => player.Of<CompanionAccessor>().GetCompanionPromAddtion();

    // ---- callers

    /// <summary>Nobody new comes while somebody still waits for an answer.</summary>
    [Answers]
    static S2C_CompanionVisit Call(Player player, C2S_CompanionVisit request)
    {
        var state = Of(player);
        var hasHouse = CreatedWorld
            .Of(player)
            .CurMapItemDic.Values.Any(site => site.Building > 0 && Table<CreateBuilding>.Get(site.Building)?.Type == FuncEnum.DaoLvZhaoMu);
        if (!hasHouse || state.RecruitCompanions.Count > 0)
            throw Refusal.Wrong;
        if (state.RecruitNum < 1)
            throw new Refusal(GLOBAL_WARN_CODE_MIAN_FEI_CI_SHU_YONG_WAN);
        state.RecruitNum--;
        var others = Table<Companion>.Rows.Values.ToList();
        while (others.Count > 0 && state.RecruitCompanions.Count < GameConstUtils.companion_recruit_person_num)
        {
            var caller = Next(others);
            others.Remove(caller);
            state.RecruitCompanions.Add(Caller(player, caller));
        }
        TellOffers(player);
        return new();
    }

    static Companion Next(List<Companion> from)
    {
        var qualities = from.Select(row => row.Quality).Distinct().ToList();
        var left = Random.Shared.Next(qualities.Sum(quality => Chances[quality]));
        var drawn = qualities.First(quality => (left -= Chances[quality]) < 0);
        return Random.Shared.GetItems([.. from.Where(row => row.Quality == drawn)], 1)[0];
    }

    /// <summary>Somebody new is of the other sex; an old friend comes with a new nature.</summary>
    static CompanionData Caller(Player player, Companion row) =>
        new()
        {
            Idx = row.Idx,
            Level = 1,
            AttArray = [.. row.Attribute.Select(_ => Random.Shared.Next(LeastGrowth, MostGrowth + 1))],
            Sex = player.Of<CompanionAccessor>().GetCompanionData(row.Idx)?.Sex
                ?? (int)(player.Sex == Hero.Sex.Female ? Hero.Sex.Male : Hero.Sex.Female),
        };

    /// <summary>One of the callers stays, and the others go. An old friend who was looked at and shall stay as before leaves alone.</summary>
    [Answers]
    static S2C_CompanionVisitSelect Choose(Player player, C2S_CompanionVisitSelect request)
    {
        const int asBefore = -1;
        var state = Of(player);
        var idx = request.SelectIdx;
        var isCompared = state.RecruitSelectIdx > 0;
        if (isCompared && !request.IsJustLook && idx == asBefore)
        {
            state.RecruitCompanions.RemoveAll(caller => caller.Idx == state.RecruitSelectIdx);
            state.RecruitSelectIdx = 0;
        }
        else if (state.RecruitCompanions.Find(caller => caller.Idx == idx) is not { } caller || isCompared && idx != state.RecruitSelectIdx)
            throw Refusal.Wrong;
        else if (!request.IsJustLook)
            Stay(player, caller);
        else if (state.HaveCompanion(idx))
            state.RecruitSelectIdx = idx;
        else
            throw Refusal.Wrong;
        TellOffers(player);
        return new();
    }

    /// <summary>An old friend only takes on the new nature.</summary>
    static void Stay(Player player, CompanionData caller)
    {
        var state = Of(player);
        if (state.GetCompanionData(caller.Idx) is { } friend)
            friend.AttArray = caller.AttArray;
        else
            state.CompanionDic[caller.Idx] = caller;
        state.RecruitCompanions = [];
        state.RecruitSelectIdx = 0;
        TellOwned(player);
    }

    // ---- closeness

    static CompanionLevel Level(CompanionData companion) =>
        Table<CompanionLevel>.Get(companion.Level) ?? throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);

    /// <summary>Nothing comes after it.</summary>
    static bool IsLast(CompanionLevel level) => level.Exp == 0;

    /// <summary>Hands over as many gifts as there are and as the level still takes. What follows is a task.</summary>
    [Answers]
    static S2C_CompanionSensibility Present(Player player, C2S_CompanionSensibility request)
    {
        var companion = Own(player, request.CompanionIdx);
        var level = Level(companion);
        var gift = companion.Companion!.Item;
        if (IsLast(level) || companion.Point >= level.Exp)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        if (player.CountOf(gift) < 1)
            throw new Refusal(LOBBY_WARN_LI_WU_BU_ZU);
        var gifts = Math.Min(player.CountOf(gift), (level.Exp - companion.Point + Closeness - 1) / Closeness);
        player.TakeItem(gift, gifts);
        companion.Point = Math.Min(level.Exp, companion.Point + gifts * Closeness);
        TellOwned(player);
        return new();
    }

    /// <summary>The first pairing is free. The companion teaches what it knows for the player's sect.</summary>
    [Answers]
    static S2C_CompanionAssem Pair(Player player, C2S_CompanionAssem request)
    {
        var state = Of(player);
        var companion = Own(player, request.CompanionIdx);
        if (state.CurCompanion == companion.Idx)
            throw new Refusal(GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO);
        if (!IsLast(Level(companion)))
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_BU_ZU);
        if (state.CurCompanion > 0)
            player.Pay(WealthType.Diamond, GameConstUtils.companion_assem_consume_diamond);
        state.CurCompanion = companion.Idx;
        TellOwned(player);
        return new()
        {
            Drops = companion.GetCompaionSpell((int)player.Sect) is > 0 and var spell
                ? player.Give(new GoodsDrop(spell, 1, LootType.spell))
                : [],
        };
    }

    // ---- wishes

    /// <summary>
    /// Whoever can come no closer by gifts has a wish. One is found at a time, and a search that finds none costs
    /// nothing.
    /// </summary>
    [Answers]
    static S2C_CompanionEventSearch Search(Player player, C2S_CompanionEventSearch request)
    {
        var state = Of(player);
        var level = CreatedWorld.Of(player).CurMapItemDic.Values.FirstOrDefault(site => site.Building == request.Building)?.BuildingLevel
            ?? throw Refusal.Wrong;
        if (state.CompanionEventSearchNum < 1)
            throw new Refusal(GLOBAL_WARN_CODE_MIAN_FEI_CI_SHU_YONG_WAN);
        var wishes = Table<CompanionEvent>
            .Rows.Values.Where(wish =>
                wish.Building == request.Building
                && wish.BuildLevel <= level
                && !state.CompanionEventList.Contains(wish.Idx)
                && IsDue(state, wish)
            )
            .ToList();
        if (wishes.Count > 0)
        {
            state.CompanionEventSearchNum--;
            state.CompanionEventList.Add(wishes[Random.Shared.Next(wishes.Count)].Idx);
        }
        TellOffers(player);
        return new() { EventCount = Math.Min(1, wishes.Count) };
    }

    static bool IsDue(CompanionAccessor state, CompanionEvent wish) =>
        state.GetCompanionData(wish.Companion) is { } companion
        && Table<CompanionLevel>.Get(companion.Level) is { } level
        && wish.Sensibility == level.Exp
        && companion.Point >= level.Exp;

    /// <summary>The companion comes a level closer. A rare one begins further into it.</summary>
    [Answers]
    static S2C_CompanionEventFinish Fulfil(Player player, C2S_CompanionEventFinish request)
    {
        var state = Of(player);
        if (
            !state.CompanionEventList.Contains(request.EventIdx)
            || Table<CompanionEvent>.Get(request.EventIdx) is not { } wish
            || !IsDue(state, wish)
        )
            throw Refusal.Wrong;
        if (wish.Type == CompanionEvent.EventType.Item)
            player.TakeItem(wish.Misc, wish.Number);
        else
            player.Pay((WealthType)wish.Misc, wish.Number);
        var companion = Own(player, wish.Companion);
        state.CompanionEventList.Remove(wish.Idx);
        companion.Level++;
        var level = Level(companion);
        if (!IsLast(level))
            companion.Point = Math.Min(
                level.Exp,
                companion.Point + GameConstUtils.companion_sensibility_array[companion.Companion!.Quality]
            );
        TellOwned(player);
        TellOffers(player);
        return new() { CompanionIdx = companion.Idx };
    }

    // ---- what people in the other buildings make

    /// <summary>Called when such a building has been raised or torn down.</summary>
    public static void Work(Player player, CreateBuilding row, bool begins)
    {
        if (row.Type != FuncEnum.DaoLvCaiJi)
            return;
        if (begins)
            Of(player).LastCompanionRewardTimeDic[row.Idx] = player.Server.Now;
        else
            Of(player).LastCompanionRewardTimeDic.Remove(row.Idx);
        TellOffers(player);
    }

    [Answers]
    static S2C_CompanionResReward Collect(Player player, C2S_CompanionResReward request)
    {
        var state = Of(player);
        var now = player.Server.Now;
        if (
            CreatedWorld.Of(player).CurMapItemDic.Values.FirstOrDefault(site => site.Building == request.BuildingIdx) is not { } site
            || Table<CreateBuilding>.Get(site.Building) is not { Type: FuncEnum.DaoLvCaiJi } row
        )
            throw Refusal.Wrong;
        var time = Math.Min(now - state.GetLastCompanionRewardTime(row.Idx), GameConstUtils.sage_reward_max_time);
        if (time < GameConstUtils.sage_reward_min_time)
            throw Refusal.Wrong;
        var made = player.Give(new GoodsDrop(row.ItemId, CreatedWorld.Yield(site, row) * (int)(time / Days.Hour), LootType.Item));
        state.LastCompanionRewardTimeDic[row.Idx] = now - time % Days.Hour; // the hour that has begun goes on
        TellOffers(player);
        return new() { Drops = made };
    }

    // ---- the most gifted

    static int Gift(CompanionData companion) => (int)companion.AttArray.DefaultIfEmpty().Average();

    /// <summary>The others choose anew every third day, too, and keep the better one.</summary>
    static CompanionData? Best(Somebody who)
    {
        if (who is Player player)
            return player.Of<CompanionAccessor>().CompanionDic.Values.MaxBy(Gift);
        if (who is not Person { CreatorDays: > 0 and var days } person)
            return null;
        var row = Table<Companion>.Rows.GetAt((int)(Draw.Mix(person.Id, 7) % (ulong)Table<Companion>.Rows.Count)).Value;
        var best = Math.Pow(Draw.Unit(person.Id, 8), 1 / (1 + days / 3)); // the best of n draws is spread like the nth root of one
        return new()
        {
            Idx = row.Idx,
            Sex = (int)(person.Sex == Hero.Sex.Female ? Hero.Sex.Male : Hero.Sex.Female),
            AttArray = [LeastGrowth + (int)((MostGrowth - LeastGrowth) * best)],
        };
    }

    /// <summary>The best ten of all realms.</summary>
    [Answers]
    static S2C_PullCompanionRank Rank(Player player, C2S_PullCompanionRank request)
    {
        const int shown = 10;
        var server = player.Server;
        var best = server
            .Players.Concat<Somebody>(server.People.At(server.Now))
            .Select(who => (Who: who, Companion: Best(who)))
            .Where(r => r.Companion != null)
            .OrderByDescending(r => Gift(r.Companion!))
            .Take(shown);
        return new()
        {
            RankItems =
            [
                .. best.Select(r =>
                {
                    var item = CreatedWorld.RankItem(r.Who, Gift(r.Companion!));
                    item.CompanionIdx = r.Companion!.Idx;
                    item.CompanionSex = r.Companion.Sex;
                    return item;
                }),
            ],
        };
    }

    [Command("companion PLAYER ID [LEVEL]   somebody of 1610000001 and after comes to stay, or is that close now")]
    static void Settle(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        var idx = int.Parse(words[1]);
        var level = words.Length > 2 ? int.Parse(words[2]) : 1;
        if (Table<Companion>.Rows.GetValueOrDefault(idx) is not { } row || !Table<CompanionLevel>.Rows.ContainsKey(level))
            throw new ArgumentException("no such companion or level");
        var state = Of(player);
        if (!state.CompanionDic.TryGetValue(idx, out var companion))
            state.CompanionDic[idx] = companion = Caller(player, row);
        companion.Level = level;
        companion.Point = Table<CompanionLevel>.Rows.GetValueOrDefault(level - 1)?.Exp ?? 0;
        TellOwned(player);
    }
}
