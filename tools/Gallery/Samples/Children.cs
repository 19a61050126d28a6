/*
 * Puts a family of children into the shared PlayerPrefsBridge and opens the child windows on it.
 * Family has to run before a window opens, as it fills the accessors; Alliance then goes through
 * the sect window and presses the button of the wanted tab, after which the window is fetched from
 * UIRootMgr. The state string picks extra data to set or buttons to press. The singleton outlives
 * a call, so what one sample changes stays until something sets it again.
 */
using Client;

// the family
public static partial class Samples
{
    const int FirstChild = 1604000001;
    /// <summary>
    /// The place in this array is the offset from FirstChild, so the second entry, level 61,
    /// belongs to 1604000002. Family lists five ids but only these three get a ChildData.
    /// </summary>
    static readonly (int Level, int Birth, int Disposition, int Fate)[] grown =
    [
        (21, 1606100021, 1606200051, 1606500011),
        (61, 1606100043, 1606200012, 1606500053),
        (31, 1606100052, 1606200033, 1606500073),
    ];

    static PlayerPrefsBridge Family()
    {
        var state = PlayerPrefsBridge.Instance;
        state.PartnerAccessor.ChildInfos = [.. Enumerable.Range(FirstChild, 5)];
        state.ChildDevelopAccessor.IsInit = state.ChildAccessor.IsTravelInfoInit = true;
        // Window_Child sets ChildIdx to FirstChild for some states, so it is put back here for the
        // samples that follow.
        state.ChildDevelopAccessor.ChildIdx = 0;
        state.ChildDevelopAccessor.DevelopNum = 3;
        foreach (var (i, child) in grown.Index())
        {
            var data = new ChildData(Table<Child>.Get(FirstChild + i)!)
            {
                Level = child.Level,
                BirthIdx = child.Birth,
                DispositionIdx = child.Disposition,
                FateIdx = child.Fate,
                NatureIdx = 1607000006 + i,
                PromDic = Grades(i),
                SpellList = i == 1 ? [] : [1101920113, 1101920141, 1101930110],
                PetList = [-1, -1, -1],
            };
            state.ChildAccessor.ChildDic[data.Idx] = data;
        }
        return state;
    }

    /// <summary>
    /// Spreads values over 0 to 3599 without chance, so a sample looks the same on each run. Seed 0
    /// gives 0, 1370, 2740, then 4110 % 3600 = 510; seed 1 starts with 900, 2270, 40.
    /// </summary>
    static OrderedDictionary<PromType, int> Grades(int seed) =>
        new(ChildData.PromList.Select((kind, i) => KeyValuePair.Create(kind, (i * 1370 + seed * 900) % 3600)));

    static WindowBig_Sect? Alliance(string tab)
    {
        var sect = UIRootMgr.Instance!.Open<WindowBig_Sect>();
        sect?.OpenWindow();
        sect?.OpenChildWindow(WindowBig_Sect.ChildTab.Ally);
        if (sect != null)
            Press(sect, tab);
        return sect;
    }

    [Shows("cost", "develop", "next", "failed")]
    public static WindowBase? Window_Child(string? state = null)
    {
        var child = Family().ChildDevelopAccessor;
        // These three states share a development at step 4. It must be in place before Alliance
        // opens the window.
        if (state is "develop" or "next" or "failed")
        {
            child.ChildIdx = FirstChild;
            child.Step = 4;
            child.BirthIdx = 1606100021;
            child.DispostionIdx = 1606200051;
            child.FateIdx = 0;
            child.CurEventIdx = 1605030005;
            child.PromDic = Grades(0);
            child.OverType = DevelopOverType.None;
        }
        Alliance("BtnChild");
        var album = UIRootMgr.Instance!.GetOpenWindow<Window_Child>();
        if (album == null)
            return null;
        if (state == "cost")
            Press(album, "BtnDevelop");
        if (state is not ("next" or "failed"))
            return album;
        InWindow(album, "RootOption").Children[0].Get<Engine.Button>()!.Clicked.Invoke();
        // Follows on from the state set above: step 5 comes after 4, and LastEvent repeats the
        // event that was current. Only "next" succeeds; "failed" ends with Dead.
        Hear(
            new S2C_SnapshotChildDevelopStep
            {
                CurStep = 5,
                LastEvent = child.CurEventIdx,
                CurEvent = 1605030010,
                ResultIdx = 1606300051,
                IsSucess = state == "next",
                OverType = state == "next" ? DevelopOverType.None : DevelopOverType.Dead,
            }
        );
        Hear(new S2C_ChildDevelop());
        return album;
    }

    [Shows("detail", "spell", "note")]
    public static WindowBase? Window_ChildInfo(string? state = null)
    {
        Family();
        Alliance("BtnChild")?.OpenChildInfoWindow(FirstChild);
        var page = UIRootMgr.Instance!.GetOpenWindow<Window_ChildInfo>();
        if (page == null || state == null)
            return page;
        Press(page, state == "detail" ? "BtnDetailAttr" : "BtnSkill");
        // The second spell exists because FirstChild has three; the child after it has an empty
        // SpellList and would not do here.
        if (state == "note")
            InWindow(page, "RootSpellItem").Children[1].Below().First(o => o.Name == "Btn").Get<Engine.Button>()!.Clicked.Invoke();
        return page;
    }

    public static WindowBase? Window_OtherChildInfo()
    {
        return Opened<Window_OtherChildInfo>(window => window.OpenWindow(Family().ChildAccessor.ChildDic[FirstChild], [0, 0, 0]));
    }

    public static WindowBase? Window_ChildCompare()
    {
        // The new values differ both ways from the child's own Grades(0): the first is 900 against
        // 0, the third 40 against 2740.
        var made = Family().ChildDevelopAccessor;
        made.PromDic = Grades(1);
        made.FateIdx = 1606500033;
        return Opened<Window_ChildCompare>(window => window.OpenWindow(FirstChild));
    }

    [Shows("start", "away", "empty")]
    public static WindowBase? Window_ChildTravel(string? state = null)
    {
        var children = Family().ChildAccessor;
        var now = AppTimer.CurTimeStampMsSecond;
        if (state == "empty")
            children.ChildDic.Clear();
        children.CurLevelUpChild = FirstChild + 1;
        // In milliseconds: 2 h 14 min 36 s are left. The travel below began 47 min 52 s ago for
        // "away"; other states get default, which also wipes an earlier "away".
        children.LevelUpFinishTime = now + 8_076_000;
        (children.TravelStartTime, children.TravelCostDiamond, children.TravelIncomeExp, children.TravelIncomPotential) =
            state == "away" ? (now - 2_872_000, true, 256, 64) : default;
        Alliance("BtnChildTravel");
        var window = UIRootMgr.Instance!.GetOpenWindow<Window_ChildTravel>();
        if (window != null && state is ("start" or "away"))
            Press(window, "BtnTavel");
        return window;
    }
}
