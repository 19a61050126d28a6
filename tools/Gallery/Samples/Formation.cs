/*
 * Equips a formation with children and runes and opens the windows around it. FillFormation writes
 * the data and can be used alone; Formation calls it, then walks through the sect window to the
 * formation page. The other samples press one button on that page and fetch the window it opens.
 */
using Client;
using RuneSubType = Shared.Rune.RuneSubType;

public static partial class Samples
{
    /// <summary>
    /// A formation in the middle of its way, with some of everything; or the highest one, with a rune in each of its 35
    /// places.
    /// </summary>
    public static void FillFormation(bool isFull = false)
    {
        Roots();
        var format = State.FormatAccessor;
        // The ids leave 1, 3, 6 and 8 as remainders of 16, so the children get different fates; at
        // least nine must exist. The second child is not in ChildList below and stays free.
        foreach (var id in (int[])[1604000001, 1604000003, 1604000006, 1604000008])
            State.ChildAccessor.ChildDic[id] = new(Table<Child>.Get(id)!)
            {
                Level = 41,
                FateIdx = Table<ChildResult>.Rows.Values.Where(r => r.Type == ChildResult.ResultType.Fate).ElementAt(id % 16).Idx,
                PromDic = new()
                {
                    [PromType.Str] = 2400,
                    [PromType.Mana] = 1800,
                    [PromType.Mind] = 900,
                },
            };
        // Clones, so that setting CurNum leaves the table's own rows untouched. The counts lie
        // between 1 and 7: 1207101301 gives 12071013 % 7 = 3 and so 4.
        foreach (var rune in Table<Rune>.Rows.Values.Where(r => r.Type == Rune.RuneType.Rune).Select(r => (Rune)r.Clone()).ToList())
        {
            rune.CurNum = 1 + rune.Idx / 100 % 7;
            State.AddRune(rune);
        }
        State.IsRuneInventoryInit = true;
        format.FormatId = Table<Formation>.Rows.Keys.ElementAt(4);
        format.ChildList = [1604000001, 1604000006, 1604000008];
        // All four kinds need a key, even the empty Blue, since the full formation fills only the
        // keys it finds here.
        format.RuneDic = new()
        {
            [RuneSubType.Red] = [1207101301, 1207105201, 1207108101],
            [RuneSubType.Yellow] = [1207106001, 1207109201],
            [RuneSubType.Blue] = [],
            [RuneSubType.Big] = [1207110201],
        };
        if (!isFull)
            return;
        var highest = Table<Formation>.Rows.Values.Last();
        format.FormatId = highest.Idx;
        // The keys are copied first because the loop writes to the same dictionary. A kind with
        // too few runes in the table leaves places empty.
        foreach (var place in format.RuneDic.Keys.ToList())
            format.RuneDic[place] =
            [
                .. Table<Rune>
                    .Rows.Values.Where(r => r.SubType == place)
                    .Select(r => r.Idx)
                    .Take(place == RuneSubType.Big ? highest.RuneLarge : highest.RuneSmall),
            ];
    }

    static Window_Format? Formation()
    {
        FillFormation();
        var hub = UIRootMgr.Instance!.Open<WindowBig_Sect>()!;
        var level = State.PlayerData.Level;
        // Holds only while the page opens. The old level is back before a caller presses a button,
        // so the windows opened from the page see the real one.
        State.PlayerData.Level = 160; // not enough for the next formation
        hub.OpenWindow();
        hub.OpenChildWindow(WindowBig_Sect.ChildTab.Ally);
        Press(hub, "BtnFormation");
        State.PlayerData.Level = level;
        return UIRootMgr.Instance.GetOpenWindow<Window_Format>();
    }

    public static WindowBase? Window_Format() => Formation();

    public static WindowBase? Window_AssemRune()
    {
        Press(Formation()!, "BtnChange");
        return UIRootMgr.Instance!.GetOpenWindow<Window_AssemRune>();
    }

    public static WindowBase? Window_AssemChild()
    {
        Press(Formation()!, "BtnFormat");
        return UIRootMgr.Instance!.GetOpenWindow<Window_AssemChild>();
    }

    public static WindowBase? Window_FormatLevelUp()
    {
        Press(Formation()!, "BtnLevelUp");
        return UIRootMgr.Instance!.GetOpenWindow<Window_FormatLevelUp>();
    }

    public static WindowBase? Window_FormationSoul()
    {
        Press(Formation()!, "BtnFormatSoul");
        return UIRootMgr.Instance!.GetOpenWindow<Window_FormationSoul>();
    }
}
