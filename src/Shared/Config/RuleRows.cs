namespace Shared;

/// <summary>A law: what the positions chosen on a page, one from each group, come to.</summary>
public sealed class Rule : DescObject
{
    public static ConfigHelper RuleFetcher => ConfigHelper.Instance;
    public int Page;
    public int[] Group = [];
    public int[] Spell = [];
    public int[] BookSpell = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Page).Ints(ref Group, 1, false).Ints(ref Spell).Ints(ref BookSpell);
    }

    /// <summary>Two digits for each chosen position, the first one lowest, and the page in front.</summary>
    public static int GetRulePosKey(int[] selectPos, int page) =>
        selectPos.Reverse().Aggregate(page, (key, position) => key * 100 + position);

    public static string GetName(int idx) => Table<Rule>.Get(idx)?.Name ?? "";
}

/// <summary>A page of laws. Its positions stand in groups and are numbered from 1 across them.</summary>
public sealed class RulePage : DescObject
{
    public static ConfigHelper RulePageFetcher => ConfigHelper.Instance;
    public int Page;

    /// <summary>The camp that owns the page and the rank in it that the page takes.</summary>
    public Camp.CampType CampType;
    public int CampLevel;

    /// <summary>The number of positions in each group.</summary>
    public int[] Group = [];
    public int Level;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Page).U8(ref CampType).I16(ref CampLevel).Ints(ref Group, 1, false).I16(ref Level);
    }

    public int GetRulePosPosition(int group, int indexInGroup)
    {
        if (group < Group.Length)
            return Group.Take(group).Sum() + indexInGroup + 1;
        Log.Error($"group越界：{group}");
        return 0;
    }

    public static string GetName(int page) => Table<RulePage>.Get(page)?.Name ?? "";
}

/// <summary>One position of a page of laws.</summary>
public sealed class RulePos : DescObject
{
    public static ConfigHelper RulePosFetcher => ConfigHelper.Instance;
    public int Page;
    public int PosType;
    public int Position;
    public int Level;

    /// <summary>The positions that may be chosen after it.</summary>
    public int[] Select = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Page).U8(ref PosType).U8(ref Position).I16(ref Level).Ints(ref Select, 1, false);
    }

    public static int GetRulePosKey(int page, int position) => position + page * 100;

    public static string GetName(int idx) => Table<RulePos>.Get(idx)?.Name ?? "";
}
