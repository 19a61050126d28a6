/*
 * Keeps the client's windows in two lists, the open ones and the closed ones kept for reuse, and
 * moves them between the two. AwakeInit has to run before anything is opened, since Make needs the
 * roots in MyViewObj. The public ways to open end in the private Open<T>, which first closes or
 * collects other windows and then takes back a listed window or loads a new one. Closing goes
 * through the window's own CloseWindow, while LetGo does the bookkeeping: it updates the lists,
 * brings back the main UI when nothing is open and trims the kept windows.
 */
using System.Collections;
using Engine;

namespace Client;

/// <summary>The window manager: layers, open windows, closed ones kept for the next time, and what lies above them all.</summary>
public sealed partial class UIRootMgr : MainUIMgrContainer
{
    /// <summary>
    /// Nothing here assigns these fields, yet AwakeInit reads them straight after the constructor,
    /// so they have to be filled by then.
    /// </summary>
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Canvas;
        public SceneObject Part_Badge;
        public SceneObject Window_Reconnect;
        public Group LobbyCanvas;
        public SceneNode BaseRoot;
        public SceneNode FloorWindowRoot;
        public SceneNode NormalWindowRoot;
        public SceneNode TopLobbyRoot;
        public SceneNode TopWindowRoot;
        public SceneNode TopBattleRoot;
        public SceneNode OverlayRoot;
        public SceneNode TopRoot;
        public SceneNode Window_LoadBar;
        public SceneNode Window_UpTips;
        public SceneNode Window_MessageBox;
        public SceneNode Window_Loading;
        public SceneNode TopMask;
        public SceneNode TopBlackMask;
        public SceneNode Window_Introduce;
        public SceneNode Window_ReinLoad;
        public Image ImageNightMask;
    }

    /// <summary>
    /// Twelve kept windows may stay; the thirteenth makes CloseDisableWin destroy one.
    /// </summary>
    const int CacheLimit = 12;
    /// <summary>
    /// Meant to hold one living window per name: Make runs only when TakeBack finds none, and
    /// AddOpenWindowList looks for the name first. A window in here can still be inactive, so some
    /// searches test Object.Active as well.
    /// </summary>
    readonly List<WindowBase> mOpenWinList = [];
    /// <summary>
    /// Oldest closed first, because LetGo appends. CloseDisableWin depends on this order when it
    /// picks what to destroy.
    /// </summary>
    readonly List<WindowBase> mDisableWinList = [];
    readonly Dictionary<WinName, List<(SceneNode Panel, SceneNode OriginParent)>> mPutTopDict = [];
    Routine? showUICor;

    /// <summary>None before the root exists, and while it is made anew.</summary>
    public static UIRootMgr? Instance { get; private set; }

    /// <summary>
    /// Drops only the reference and leaves the object alone. The next AwakeInit then passes its
    /// check and takes the place.
    /// </summary>
    public static void SetInstanceNull() => Instance = null;

    public ViewObj MyViewObj { get; private set; } = null!;
    public Window_MessageBox MessageBox { get; private set; } = null!;
    public Window_ReinLoad ReinLoad { get; private set; } = null!;
    public Window_Introduce Introduce { get; private set; } = null!;
    public Window_UpTips Window_UpTips { get; private set; } = null!;
    public Window_LoadBar Window_LoadBar { get; private set; } = null!;
    public LoadingCircleCtrl Window_Loading { get; private set; } = null!;
    public Group LobbyCanvas => MyViewObj.LobbyCanvas;

    public IReadOnlyList<WindowBase> OpenWinList => mOpenWinList;

    /// <summary>
    /// Open&lt;T&gt; compares with it to reuse the window without a search, and LetGo clears it
    /// when that window closes.
    /// </summary>
    [NotAuthored]
    public WindowBase? CurOpenWindow { get; set; }

    /// <summary>
    /// Worked out anew from the open list by CheckFullScreen after each opening and closing, so a
    /// value set from outside lasts only until then.
    /// </summary>
    [NotAuthored]
    public bool m_IsFullScreen { get; set; }

    public void AwakeInit()
    {
        // A second manager leaves here with MyViewObj still null, and the living one stays in
        // charge.
        if (Instance.IsAlive())
            return;
        // Set before the Init calls below, so code that they run already finds the manager.
        Instance = this;
        MyViewObj = new(Object.Get<UIViewBase>()!);
        Object.Survives = true;
        m_MainUIRoot = MyViewObj.BaseRoot;
        Window_LoadBar = MyViewObj.Window_LoadBar.Object.GetOrAdd<Window_LoadBar>();
        (MessageBox = MyViewObj.Window_MessageBox.Object.GetOrAdd<Window_MessageBox>()).Init();
        (Window_UpTips = MyViewObj.Window_UpTips.Object.GetOrAdd<Window_UpTips>()).Init();
        (Window_Loading = MyViewObj.Window_Loading.Object.GetOrAdd<LoadingCircleCtrl>()).Init();
        (Introduce = MyViewObj.Window_Introduce.Object.GetOrAdd<Window_Introduce>()).Init();
        (ReinLoad = MyViewObj.Window_ReinLoad.Object.GetOrAdd<Window_ReinLoad>()).Init();
        IsNight = Prefs.GetInt("IsNight") == 1;
    }

    protected override void Removed()
    {
        // Compared first, so that removing a surplus manager does not clear the one in use.
        if (Instance == this)
            Instance = null;
    }

    // ---- opening

    /// <summary>
    /// Makes, finds or takes back a window and puts it on top of its layer; its own OpenWindow(...) then shows it.
    /// None when it cannot be made.
    /// </summary>
    public T? OpenWindow<T>(WinName winName, CloseUIEvent closeUIEvent = CloseUIEvent.None)
        where T : WindowBase => Open<T>(winName, closeUIEvent, []);

    /// <summary>The same by the window's class.</summary>
    public T? Open<T>(CloseUIEvent closes = CloseUIEvent.None)
        where T : WindowBase => Open<T>(NameOf<T>(), closes, []);

    /// <summary>Closes those windows now and opens them again when the new one closes with OpenHide.</summary>
    public T? OpenWindowWithHide<T>(WinName winName, WinName[] hideWin)
        where T : WindowBase => Open<T>(winName, CloseUIEvent.HideCurrent, hideWin);

    public T? OpenWindowWithHide<T>(WinName[] hideWin)
        where T : WindowBase => OpenWindowWithHide<T>(NameOf<T>(), hideWin);

    static WinName NameOf<T>()
        where T : WindowBase => Names<T>.Name;

    static class Names<T>
    {
        /// <summary>
        /// Parsed once for each T and then reused. The class must be named exactly like a member of
        /// WinName, otherwise the first use throws a TypeInitializationException.
        /// </summary>
        public static readonly WinName Name = Enum.Parse<WinName>(typeof(T).Name);
    }

    T? Open<T>(WinName winName, CloseUIEvent closeUIEvent, WinName[] hideWin)
        where T : WindowBase
    {
        WindowBase? win;
        WindowBase[]? hidden = null;
        // Asking for the current window again changes nothing else: closeUIEvent and hideWin are
        // not looked at, and the window is not moved within its layer.
        if (CurOpenWindow.IsAlive() && CurOpenWindow.WindowName == winName)
        {
            win = CurOpenWindow;
            if (!win.Object.Active)
                Log.Error($"当前窗口被隐藏--{winName}");
        }
        else
        {
            // Only names whose window is open and active get through; the others give null and
            // OfType drops them. With two names of which one is open, hidden holds one window. For
            // other events hidden stays null.
            if (closeUIEvent == CloseUIEvent.HideCurrent)
                hidden = [.. hideWin.Select(GetOpenListWindow).OfType<WindowBase>()];
            else
                CloseWindow(closeUIEvent);
            // Comes after the closing on purpose: if CloseAll has just closed a window of this
            // very name and LetGo has kept it, TakeBack finds it among the kept ones and nothing
            // is loaded.
            win = TakeBack(winName) ?? Make<T>(winName);
        }
        if (win == null)
            return null;
        win.SetHideWindow(hidden);
        CheckFullScreen();
        Window_Guide.WindowOpened(win);
        // T has to be the class of the window with that name. A window taken back under another
        // class gives null here, although it is already in the open list.
        return win as T;
    }

    /// <summary>One that is open or kept, on top of its layer again.</summary>
    WindowBase? TakeBack(WinName name)
    {
        var win = Find(mOpenWinList, name);
        if (win == null && Find(mDisableWinList, name) is { } kept)
        {
            win = kept;
            mDisableWinList.Remove(kept);
            mOpenWinList.Add(kept);
        }
        win?.Object.MoveToLast();
        return win;
    }

    T? Make<T>(WinName winName)
        where T : WindowBase
    {
        var name = winName.ToString();
        var loader = SharedAsset.Instance.LoadAssetSync(BundleType.WindowBundle, name);
        var win = loader?.ResultObjTo<Template>()?.Create(MyViewObj.NormalWindowRoot.Object)?.Get<T>();
        if (win == null)
            return null;
        // InitView runs while the window still hangs under NormalWindowRoot; Depth is read only
        // afterwards to choose the final parent.
        win.InitView();
        win.SetEnable(true);
        var root = win.Depth switch
        {
            DepthType.FloorWindow => MyViewObj.FloorWindowRoot,
            DepthType.TopWindow => MyViewObj.TopWindowRoot,
            DepthType.TopBattleWindow => MyViewObj.TopBattleRoot,
            DepthType.OverlayWindow => MyViewObj.OverlayRoot,
            _ => MyViewObj.NormalWindowRoot,
        };
        win.Object.SetParent(root.Object);
        win.Object.Name = name;
        if (win.CloseEvent == CloseWinType.Destroy) // of a window that is kept the template stays too
            loader!.Release();
        mOpenWinList.Add(win);
        SharedAsset.Instance.UnloadBundle(BundleType.WindowBundle, name);
        return win;
    }

    static WindowBase? Find(List<WindowBase> list, WinName name) => list.Find(w => w.IsAlive() && w.WindowName == name);

    void CheckFullScreen() => m_IsFullScreen = mOpenWinList.Exists(w => w.IsAlive() && w.m_DisplayType == WinDisplayType.FullScreen);

    internal void AddOpenWindowList(WindowBase win)
    {
        // Leaves the kept list first, so that CloseDisableWin cannot destroy a window that is open
        // again.
        mDisableWinList.Remove(win);
        if (Find(mOpenWinList, win.WindowName) == null)
            mOpenWinList.Add(win);
    }

    // ---- closing

    public void CloseWindow(CloseUIEvent closeUIEvent)
    {
        // Other values, HideCurrent among them, close nothing here; Open<T> handles HideCurrent
        // itself.
        if (closeUIEvent == CloseUIEvent.CloseAll)
            CloseAllOpenWin();
        else if (closeUIEvent == CloseUIEvent.CloseCurrent)
            HideWindow();
    }

    public void CloseAllOpenWin()
    {
        // Runs from the newest to the oldest. If three are open and closing index 2 also takes
        // another away, one is left: index 1 is skipped by the check and index 0 is still closed.
        for (var i = mOpenWinList.Count - 1; i >= 0; i--)
            if (i < mOpenWinList.Count)
                mOpenWinList[i].CloseWindow(CloseActionType.None); // one close can take several away
    }

    public void CloseWindow_InOpenList(WinName winName)
    {
        if (Find(mOpenWinList, winName) is { } win)
            win.CloseWindow(CloseActionType.None);
        else
            TDebug.Log($"没有此窗口{winName}");
    }

    /// <summary>
    /// Returns the window it has closed, or null when there was no living current one.
    /// </summary>
    public WindowBase? HideWindow()
    {
        var win = CurOpenWindow.IsAlive() ? CurOpenWindow : null;
        win?.CloseWindow(CloseActionType.None);
        return win;
    }

    /// <summary>What the manager does when a window closes.</summary>
    internal void LetGo(WindowBase win)
    {
        TryResetTopTrans(win.WindowName);
        if (CurOpenWindow == win)
            CurOpenWindow = null;
        // Has to precede CheckFullScreen and the count below, which would otherwise still include
        // the closing window.
        mOpenWinList.Remove(win);
        CheckFullScreen();
        if (mOpenWinList.Count == 0)
        {
            // Stopping the earlier routine leaves at most one waiting, however many closings
            // follow each other in a frame.
            showUICor?.Stop();
            showUICor = Run(ShowMainUI());
        }
        if (win.CloseEvent == CloseWinType.Disable)
        {
            // Removed before it is added, so the window is listed once and counts as the most
            // recently closed.
            mDisableWinList.Remove(win);
            mDisableWinList.Add(win);
        }
        CloseDisableWin(win);

        IEnumerator ShowMainUI()
        {
            // Waits a frame and counts again, because a closing is often followed at once by an
            // opening. With CloseAll and then a new window the count is 1 by now, and the main UI
            // stays hidden.
            yield return null;
            if (mOpenWinList.Count == 0 && GetCurMainUI() is { } ui && ui.IsAlive())
                ui.ShowMainUI();
        }
    }

    /// <summary>
    /// Destroys the oldest kept window when there are too many, the battle window last, and none that will be shown
    /// again.
    /// </summary>
    void CloseDisableWin(WindowBase closing)
    {
        mDisableWinList.RemoveAll(w => !w.IsAlive());
        if (mDisableWinList.Count <= CacheLimit)
            return;
        // Sent to the back when it is the oldest, so the search below meets the other windows
        // before it.
        if (mDisableWinList[0] is { WindowName: WinName.Window_Battle } battle)
        {
            mDisableWinList.RemoveAt(0);
            mDisableWinList.Add(battle);
        }
        // The closing window has already left the open list, but the windows it hid may be about
        // to return, so it is added for this search.
        var hidden = HiddenBy(mOpenWinList.Append(closing));
        var oldest = mDisableWinList.Find(w => !hidden.Contains(w));
        // When all kept windows may still come back, none is destroyed and the list stays above
        // the limit.
        if (oldest == null)
            return;
        mDisableWinList.Remove(oldest);
        oldest.BeforeDestroy();
        oldest.Object.RemoveNow();
    }

    /// <summary>What those windows may bring back, and what that may bring back in turn.</summary>
    static HashSet<WindowBase> HiddenBy(IEnumerable<WindowBase> windows)
    {
        var hidden = new HashSet<WindowBase>();
        var next = new Queue<WindowBase>(windows);
        while (next.TryDequeue(out var win))
            foreach (var below in win.HiddenWindows)
                if (hidden.Add(below))
                    next.Enqueue(below);
        return hidden;
    }

    // ---- finding

    public T? GetOpenWindow<T>(WinName winName)
        where T : WindowBase => Find(mOpenWinList, winName) as T;

    public T? GetOpenWindow<T>()
        where T : WindowBase => GetOpenWindow<T>(NameOf<T>());

    public T? GetOpenListWindow<T>()
        where T : WindowBase => GetOpenListWindow<T>(NameOf<T>());

    public T? GetOpenListWindow<T>(WinName winName)
        where T : WindowBase
    {
        var win = GetOpenListWindow(winName);
        if (win == null)
            TDebug.Log($"列表中没有打开的窗口！---{winName}");
        return win as T;
    }

    /// <summary>
    /// Stricter than GetOpenWindow: a window that is listed but inactive does not count.
    /// </summary>
    public WindowBase? GetOpenListWindow(WinName winName) =>
        mOpenWinList.Find(w => w.IsAlive() && w.WindowName == winName && w.Object.Active);

    /// <summary>
    /// A listed but inactive window still counts as open; it is only logged.
    /// </summary>
    public bool IsWinOpen(WinName winName)
    {
        var win = Find(mOpenWinList, winName);
        if (win is { Object.Active: false })
            Log.Error($"当前窗口被隐藏：{winName}");
        return win != null;
    }

    public bool IsAnyWindowInOpen(params WinName[] winNames) => winNames.Any(n => GetOpenListWindow(n) != null);

    public void DebugOpenWinName()
    {
        foreach (var w in mOpenWinList)
            TDebug.Log(w.WindowName.ToString());
    }

    public void FreshBadgeInOpenWindow()
    {
        // Goes through a copy, since a FreshBadge that opened or closed a window would otherwise
        // break the loop with an exception.
        foreach (var w in mOpenWinList.ToArray())
            if (w.IsAlive() && w.IsActiveShow)
                w.FreshBadge();
    }
}
