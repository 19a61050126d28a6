/*
 * Holds a player's five root values and the pages of soul bodies that grow from them. Evaluate
 * fills the roots once, and Drink then spends a water to raise them and lets Judge roll for a new
 * body. All handlers work on the player's FormatAccessor, so Evaluate has to come before Drink,
 * which refuses empty roots. Changes are made to that state first and reported afterwards through
 * TellRoots or TellPage.
 */
using SoulType = Shared.Soul.SoulType;

namespace LocalServer;

/// <summary>The five roots, the waters that they drink, and the soul bodies that come of them.</summary>
static class Souls
{
    [KeptAs("Souls.Judged")]
    sealed class Judged
    {
        public bool Already;
    }

    /// <summary>
    /// Chances are counted in parts of Whole. Five roots at grade 1 give 2000, or 20%; five at
    /// grade 2 give 2000 + 5 * 500 = 4500, or 45%.
    /// </summary>
    const int Whole = 10_000;
    const int FirstChance = 2000;
    const int PerGrade = 500;

    /// <summary>What the roots hold at birth, in any order: less than the first grade, but it shows whom one takes after.</summary>
    static readonly int[] innate = [5, 3, 2, 1, 0];

    static FormatAccessor Of(Player player) => player.Of<FormatAccessor>();

    /// <summary>
    /// Sends a copy of all roots, then reports each root's points to the JoinSect-like condition
    /// counters under its own type, so call it after the values are stored.
    /// </summary>
    static void TellRoots(Player player)
    {
        player.Send(new S2C_SnapshotPlayerSoul { SoulDic = new(Of(player).SoulDic) });
        foreach (var (type, points) in Of(player).SoulDic)
            player.Reach(ConType.Soul, points, (int)type);
    }

    /// <summary>
    /// The reply holds the one page that changed, keyed by its number, not the whole list.
    /// </summary>
    static void TellPage(Player player, int page) =>
        player.Send(new S2C_SnapshotSoulBodyList { SoulBodys = new() { [page] = [.. Of(player).SoulBodyList[page]] } });

    [Answers]
    static S2C_EvaluateSoul Evaluate(Player player, C2S_EvaluateSoul request)
    {
        player.NeedsLevel(GameConstUtils.module_format);
        // Filled roots mark the evaluation as done, so a second request is refused and the values
        // cannot be rolled again.
        var roots = Of(player).SoulDic;
        if (roots.Count > 0)
            throw new Refusal(GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO);
        // Shuffle works in place; without the copy it would reorder the shared innate array.
        int[] points = [.. innate];
        Random.Shared.Shuffle(points);
        // Relies on the five elements having consecutive enum values from JIN on.
        foreach (var (i, value) in points.Index())
            roots[SoulType.JIN + i] = value;
        TellRoots(player);
        return new();
    }

    [Answers]
    static S2C_DevelopSoul Drink(Player player, C2S_DevelopSoul request)
    {
        var roots = Of(player).SoulDic;
        var id = request.RuneWaterIdx;
        if (!Player.IsWater(id) || player.Runes.GetValueOrDefault(id) < 1 || Table<Rune>.Get(id) is not { } water)
            throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU);
        // Before Evaluate there are no keys, and the lookups by type below would throw.
        if (roots.Count == 0)
            throw Refusal.Wrong;
        var most = Soul.GetCurLevelMaxProfciency(player.Level);
        // A water counts as wasted only if every root it feeds is at the cap for the player's
        // level; with one root below the cap it is drunk.
        var isWasted = water.AttrType.All(type => roots[(SoulType)type] >= most);
        // when all roots are full, the first water of a day still serves to judge them
        if (isWasted && !(roots.Values.All(points => points >= most) && IsJudged(player)))
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        player.AddRune(id, -1);
        // Min stops the gain at the cap, and Max keeps a root that is already above it from being
        // lowered. With a cap of 100, 90 + 20 becomes 100, while 120 stays 120.
        foreach (var (type, points) in water.AttrType.Zip(water.AttValue))
            roots[(SoulType)type] = Math.Max(roots[(SoulType)type], Math.Min(most, roots[(SoulType)type] + points));
        TellRoots(player);
        player.Count(ConType.UseRuneWater);
        // Judged last, because the grades must be taken from the roots as this water has left
        // them.
        return new() { GetSoulBodys = Judge(player) };
    }

    /// <summary>
    /// Evaluated anew at each enumeration, so it follows the current points. Taking Min of it needs
    /// at least one root, which Drink makes sure of.
    /// </summary>
    static IEnumerable<int> Grades(Player player) =>
        Of(player).SoulDic.Select(root => Table<Soul>.Get((int)root.Key)!.GetValueIndex(root.Value));

    /// <summary>Once a day, when no root is blank and there is room for a soul body.</summary>
    static bool IsJudged(Player player) =>
        !player.Today<Judged>().Already
        && Of(player).GetCurEquipSoulBodys().Count < GameConstUtils.max_soulbody_num
        && Grades(player).Min() > 0;

    /// <returns>the soul body that has come of it, if any</returns>
    static int[] Judge(Player player)
    {
        if (!IsJudged(player))
            return [];
        // Set before the roll, so a failed roll uses up the day as well.
        player.Today<Judged>().Already = true;
        var page = Of(player).CurSoulBodyPage;
        var bodies = Of(player).GetCurEquipSoulBodys();
        // A grade of 1 adds nothing, hence grade - 1; IsJudged has already ruled out grade 0,
        // which would lower the chance.
        if (Random.Shared.Next(Whole) >= FirstChance + Grades(player).Sum(grade => grade - 1) * PerGrade)
            return [];
        // Leaves out what the current page already holds, so no body appears twice on it; the rest
        // are equally likely.
        int[] strangers = [.. Table<SoulBody>.Rows.Keys.Except(bodies)];
        bodies.Add(strangers[Random.Shared.Next(strangers.Length)]);
        TellPage(player, page);
        return [bodies[^1]];
    }

    [Answers]
    static S2C_SwitchSoulBodyPage Turn(Player player, C2S_SwitchSoulBodyPage request)
    {
        // The cast turns a negative page into a huge number, so one comparison covers both ends of
        // the range.
        if ((uint)request.Page >= Of(player).SoulBodyList.Count)
            throw Refusal.Wrong;
        player.Changed(PlayerAttribute.SoulBodyPage, Of(player).CurSoulBodyPage = request.Page);
        return new();
    }

    /// <summary>To choose one has its price; a whole page goes for nothing.</summary>
    [Answers]
    static S2C_DiscardSoulBody Forget(Player player, C2S_DiscardSoulBody request)
    {
        var bodies = Of(player).GetCurEquipSoulBodys();
        // Clearing an empty page is refused just like dropping a body that is not on it.
        if (request.RemoveAll ? bodies.Count == 0 : !bodies.Contains(request.SoulBodyIdx))
            throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU);
        if (request.RemoveAll)
            bodies.Clear();
        else
        {
            player.Pay(WealthType.Diamond, GameConstUtils.num_soul_body_discard_cost);
            bodies.Remove(request.SoulBodyIdx);
        }
        TellPage(player, Of(player).CurSoulBodyPage);
        return new();
    }

    public static List<int> Worn(Player player) => Of(player).GetCurEquipSoulBodys();

    /// <summary>Some bodies bring a spell into every battle.</summary>
    public static IEnumerable<int> Spells(Player player) =>
        from id in Of(player).GetCurEquipSoulBodys()
        let spell = Table<SoulBody>.Get(id)?.mSkill ?? 0
        where spell > 0
        select spell;

    /// <summary>
    /// Gives every root the same points without regard to the level cap, so a root may stand above
    /// what Drink would allow.
    /// </summary>
    [Command("roots PLAYER POINTS   of each element")]
    static void Set(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        for (var type = SoulType.JIN; type < SoulType.Max; type++)
            Of(player).SoulDic[type] = int.Parse(words[1]);
        TellRoots(player);
    }
}
