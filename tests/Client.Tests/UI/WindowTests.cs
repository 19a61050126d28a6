/*
 * Checks the rules of the window manager: which closed windows are kept, who receives replies, and
 * how windows hide, bring back and close each other. The windows are empty TestWindows whose
 * counters Filled and Told show that they were refreshed or got a reply. Plain holds names of
 * ordinary windows, while Passing is destroyed on closing, Above lies in the top layer and Battle
 * in its own. Each test starts with a new manager. Opening takes two steps, OpenWindow to get the
 * window and OpenWin to show it, and game.Open does both.
 */
using Engine;
using static Client.Tests.TestWindows;

namespace Client.Tests;

public sealed class WindowTests : IDisposable
{
    readonly TestWindows game = new();
    UIRootMgr Root => game.Root;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Of_fourteen_closed_windows_the_last_twelve_are_kept()
    {
        // All fourteen stay open together, since the limit counts closed windows only; ToList
        // opens them before the first is closed.
        var windows = Plain.Take(14).Select(n => game.Open(n)).ToList();
        Assert.Equal(14, Root.OpenWinList.Count);
        foreach (var win in windows)
            win.CloseWindow();
        Assert.Equal([.. Enumerable.Repeat(false, 2), .. Enumerable.Repeat(true, 12)], windows.Select(w => w.IsAlive()));
        Assert.DoesNotContain(windows, w => w.IsActiveShow);

        Assert.Same(windows[5], game.Open(Plain[5]));
        // The kept object is used again and refreshed on each opening, hence 2. Window 0 was
        // dropped and has to be made anew.
        Assert.Equal((2, true), (windows[5].Filled, windows[5].IsActiveShow));
        Assert.NotSame(windows[0], game.Open(Plain[0]));
    }

    [Fact]
    public void The_battle_window_is_kept_longest()
    {
        var battle = game.Open(Battle);
        // The lobby is made invisible through its opacity while the battle window is open.
        Assert.Equal(0, Root.LobbyCanvas.Opacity);
        battle.CloseWindow();
        Assert.Equal(1, Root.LobbyCanvas.Opacity);
        var others = Plain.Take(12).Select(n => game.Open(n)).ToList();
        foreach (var win in others)
            win.CloseWindow();
        // Thirteen windows are closed and one has to go. The battle window is the oldest, yet the
        // next oldest goes in its place.
        Assert.Equal((true, false, true), (battle.IsAlive(), others[0].IsAlive(), others[1].IsAlive()));
    }

    [Fact]
    public void Late_replies_reach_living_windows_only()
    {
        var hidden = game.Open(Plain[0]);
        var gone = game.Open(Passing);
        var newer = game.Open(Plain[1]);
        hidden.Listen(NetCode_S.FreshNewMail);
        gone.Listen(NetCode_S.MapEnd);
        gone.Listen(NetCode_S.PullInfo);
        // Registers the same code as the older window, after it, and so takes it over.
        newer.Listen(NetCode_S.PullInfo);
        hidden.CloseWindow();
        gone.CloseWindow();
        game.Host.Frame();
        game.Tell(new S2C_FreshNewMail());
        game.Tell(new S2C_MapEnd());
        game.Tell(new S2C_PullInfo()); // the newer window has taken over, and keeps it when the older one goes
        // A closed window that is kept still gets its reply; a destroyed one gets none.
        Assert.Equal((1, 0, 1), (hidden.Told, gone.Told, newer.Told));
        Assert.False(gone.IsAlive());
        // Nobody listens for MapEnd any more, which is logged once and throws nothing.
        Assert.Contains(nameof(NetCode_S.MapEnd), Assert.Single(game.TakeErrors()));
    }

    [Fact]
    public void A_window_that_hid_others_brings_them_back_if_it_is_asked_to()
    {
        foreach (var (action, back) in ((CloseActionType, bool)[])[(CloseActionType.None, false), (CloseActionType.OpenHide, true)])
        {
            var below = game.Open(Plain[0]);
            var beside = game.Open(Plain[1]);
            // Hides just the windows that are named, so beside stays. Plain[9] is not open, and
            // naming it does no harm.
            var above = Root.OpenWindowWithHide<TestWindow>(Plain[2], [Plain[0], Plain[9]])!;
            above.OpenWin();
            Assert.Equal((false, true), (below.IsOpened, beside.IsOpened));
            var filled = below.Filled;
            above.CloseWindow(action);
            // Bringing a window back refreshes it once; otherwise it stays closed and untouched.
            Assert.Equal((back, back ? filled + 1 : filled), (below.IsOpened, below.Filled));
            // The second round uses the same names and needs a clean start.
            Root.CloseAllOpenWin();
        }
    }

    [Fact]
    public void A_window_that_will_come_back_is_kept_meanwhile()
    {
        var map = game.Open(Plain[0]);
        // Builds a chain: the list hides the map, then the card hides the list.
        var list = Over(Plain[1], Plain[0]);
        var card = Over(Plain[2], Plain[1]);
        // Puts the limit on kept windows under pressure, twice over. The two hidden windows must
        // not be dropped, because closing the card and then the list has to lead back to the map.
        for (var round = 0; round < 2; round++)
            foreach (var name in Plain[3..])
                game.Open(name).CloseWindow();
        card.CloseWindow(CloseActionType.OpenHide);
        list.CloseWindow(CloseActionType.OpenHide);
        Assert.True(map.IsOpened);

        TestWindow Over(WinName name, WinName hidden)
        {
            var win = Root.OpenWindowWithHide<TestWindow>(name, [hidden])!;
            win.OpenWin();
            return win;
        }
    }

    [Fact]
    public void Tabs_close_with_their_hub_unless_they_are_to_stay()
    {
        var hub = game.Open(Plain[0]);
        TestWindow Tab(WinName name)
        {
            var tab = hub.OpenChildTabWindow<TestWindow>(name)!;
            tab.OpenWin();
            return tab;
        }
        var first = Tab(Plain[1]);
        var second = Tab(Plain[2]);
        // A hub shows one tab at a time, so opening the second closes the first.
        Assert.Equal((false, true), (first.IsOpened, second.IsOpened));
        hub.CloseWindow(CloseActionType.NotCloseChild);
        Assert.True(second.IsOpened);
        hub.OpenWin();
        // The hub still knows the tab that it left open before, and a plain close takes it along.
        hub.CloseWindow();
        Assert.Empty(Root.OpenWinList);
    }

    [Fact]
    public void The_window_opened_last_lies_above_and_is_the_current_one()
    {
        var first = game.Open(Plain[0]);
        var second = game.Open(Plain[1]);
        Assert.Equal((second, 1), (Root.CurOpenWindow, second.GetWindowDepth()));
        // Asking for a window that is already open returns the same object and lifts it to the
        // top.
        Assert.Same(first, Root.OpenWindow<TestWindow>(Plain[0]));
        Assert.Equal(1, first.GetWindowDepth());
        var tip = game.Open(Above);
        // Lifting first did not make it the current window, as OpenWin was not called, and the tip
        // does not become current either.
        Assert.Equal((second, Root.MyViewObj.TopWindowRoot.Object), (Root.CurOpenWindow, tip.Object.Parent));
        // Closes by CurOpenWindow and not by depth: second goes although first lies above it.
        game.Open(Plain[3], CloseUIEvent.CloseCurrent);
        Assert.Equal((true, false), (first.IsOpened, second.IsOpened));
        game.Open(Plain[4], CloseUIEvent.CloseAll);
        Assert.Equal(Plain[4], Assert.Single(Root.OpenWinList).WindowName);
    }

    [Fact]
    public void The_scenes_own_screen_returns_a_frame_after_the_last_window()
    {
        Root.InitMainUI<MainUI>(MainUIMgrType.StartSceneMainUIMgr);
        var main = (MainUI)Root.GetCurMainUI()!;
        game.Open(Plain[0]).CloseWindow();
        // Opened before a frame has passed, so the main screen must not flash up between two
        // windows.
        game.Open(Plain[1]); // in time
        game.Host.Frames(2);
        Assert.Equal(0, main.Shown);
        Root.CloseAllOpenWin();
        game.Host.Frames(2);
        // Closing all windows shows it once.
        Assert.Equal(1, main.Shown);
    }

    public sealed class MainUI : BaseMainUIMgr
    {
        public int Shown;

        public override void ShowMainUI() => Shown++;
    }

    [Fact]
    public void A_lifted_panel_goes_back_with_its_window()
    {
        var win = game.Open(Plain[0]);
        var panel = new SceneObject("panel", win.Object);
        Root.SetRootInTopLobby(Plain[0], panel.Node);
        Assert.Same(Root.MyViewObj.TopLobbyRoot.Object, panel.Parent);
        // The panel hangs outside its window, so closing has to fetch it back; it is also switched
        // off itself, not just hidden with its parent.
        win.CloseWindow();
        Assert.Equal((win.Object, false), (panel.Parent, panel.OwnActive));
    }

    [Fact]
    public void A_control_that_the_layout_lacks_is_named_and_stops_nothing()
    {
        var view = game.Open(Plain[0]).mViewBase;
        var controls = new Controls(view);
        // GetCommon gives null for an unknown name without a message, so the single error below
        // comes from the binding.
        Assert.Equal((null, null), (controls.Missing, view.GetCommon<Text>(Plain[0].ToString())));
        Assert.Contains("Missing", Assert.Single(game.TakeErrors()));
    }

    public sealed class Controls(UIViewBase view) : BoundControls(view)
    {
        /// <summary>
        /// Bound by its name; the layout has no such control, so it stays null and the error names
        /// it.
        /// </summary>
        public Text? Missing;
    }
}
