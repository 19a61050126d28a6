/*
 * Fills the player's soul, nimbus and rule data in FormatAccessor and opens the windows that show
 * it. Window_Soul() writes the roots, opens the sect hub and takes its child window; the develop
 * and body list samples start from there by pressing its buttons. InWindow and Press, which other
 * samples of the class use too, find controls by object name, so renaming an object in a window
 * makes them throw.
 */
using Client;
using Engine;
using SoulType = Shared.Soul.SoulType;

public static partial class Samples
{
    static PlayerPrefsBridge State => PlayerPrefsBridge.Instance;

    static SceneObject InWindow(WindowBase window, string name) => window.Object.Below().First(o => o.Name == name);

    /// <summary>
    /// Invokes Clicked directly on the first object of that name, so the handlers run without
    /// pointer input.
    /// </summary>
    static void Press(WindowBase window, string button) => InWindow(window, button).Get<Button>()!.Clicked.Invoke();

    static void Roots()
    {
        var souls = State.FormatAccessor;
        souls.SoulDic = new()
        {
            [SoulType.JIN] = 44,
            [SoulType.MU] = 58,
            [SoulType.SHUI] = 60,
            [SoulType.HUO] = 20,
            [SoulType.TU] = 4,
        };
        // Three pages with three, one and no entries; page 0, the one with three, is made current
        // below.
        souls.SoulBodyList =
        [
            [1209000101, 1209000208, 1209000304],
            [1209000401],
            [],
        ];
        souls.CurSoulBodyPage = 0;
        // The number is set before the stack is handed over. Unlike the dictionaries, which are
        // replaced, the stacks are added one by one, and the inventory is marked as initialised
        // only after the last.
        foreach (var (water, number) in ((int, int)[])[(1207205001, 12), (1207205101, 4), (1207205201, 1), (1207210101, 2)])
        {
            var stack = Table<Rune>.Copy(water)!;
            stack.CurNum = number;
            State.AddRuneWater(stack);
        }
        State.IsRuneWaterInventoryInit = true;
    }

    [Shows("first", "pages")]
    public static WindowBase? Window_Soul(string? state = null)
    {
        Roots();
        // Clearing has to follow Roots(), which would fill the dictionary again, and to come
        // before the hub opens.
        if (state == "first")
            State.FormatAccessor.SoulDic.Clear();
        var hub = UIRootMgr.Instance!.Open<WindowBig_Sect>()!;
        hub.OpenWindow();
        hub.OpenChildWindow(WindowBig_Sect.ChildTab.Ally);
        var window = UIRootMgr.Instance.GetOpenWindow<Window_Soul>()!;
        if (state == "pages")
            Press(window, "BtnCurPage");
        return window;
    }

    public static WindowBase? Window_SoulDevelop()
    {
        Press(Window_Soul()!, "BtnDevelop");
        return UIRootMgr.Instance!.GetOpenWindow<Window_SoulDevelop>();
    }

    [Shows("others")]
    public static WindowBase? Window_SoulBodyList(string? state = null)
    {
        Press(Window_Soul()!, "BtnSoulBodys");
        var window = UIRootMgr.Instance!.GetOpenWindow<Window_SoulBodyList>()!;
        if (state == "others")
            Press(window, "BtnTab3");
        return window;
    }

    [Shows("worms", "end")]
    public static WindowBase? Window_Nimbus(string? state = null)
    {
        var spirits = State.FormatAccessor;
        spirits.NimbusDict = new()
        {
            [NimbusType.QingLong] = 36,
            [NimbusType.ZhuQue] = 20,
            [NimbusType.BaiHu] = 21,
            [NimbusType.XuanWu] = state == "end" ? GameConstUtils.max_nimbus_level : 12,
        };
        spirits.NimbusWormIndex = state == "end" ? 12 : 5;
        var window = UIRootMgr.Instance!.Open<Window_Nimbus>()!;
        window.OpenWindow();
        if (state == "worms")
            window.OpenWormDetail();
        return window;
    }

    [Shows("choose", "running")]
    public static WindowBase? Window_Rule(string? state = null)
    {
        // For the running state the time lies a third of time_rule_pos_unlock in the past;
        // otherwise it is 0.
        State.FormatAccessor.RuleUnlockTime =
            state == "running" ? AppTimer.CurTimeStampMsSecond - GameConstUtils.time_rule_pos_unlock / 3 : 0;
        State.FormatAccessor.RulePageList = [new() { Rule = 1108000010, RuleUnlock = 0b1_1011_0110 }];
        var hub = UIRootMgr.Instance!.Open<WindowBig_RoleInfo>()!;
        // The player has the level of the rule module only while the hub opens; the old level is
        // put back at once, so other samples keep it.
        var level = State.PlayerData.Level;
        State.PlayerData.Level = GameConstUtils.module_rule;
        hub.OpenWindow(WindowBig_RoleInfo.ChildTab.Rule, false);
        State.PlayerData.Level = level;
        var window = UIRootMgr.Instance.GetOpenWindow<Window_Rule>()!;
        if (state != "choose")
            return window;
        Press(window, "Btn_ChangeRule");
        // Searches below Root1 alone; InWindow would return the first BtnPos of the entire window,
        // whichever root it belongs to.
        InWindow(window, "Root1").Below().First(o => o.Name == "BtnPos").Get<Button>()!.Clicked.Invoke();
        return window;
    }
}
