using Engine;

namespace Client;

/// <summary>
/// Base of every window. The manager makes or finds it, its own OpenWindow(...) shows and fills it, and CloseWindow
/// hides it and hands it back.
/// <para>
/// A window is a class and a layout of the same name beside it. The build compares the two, so no name can be wrong:
/// <code>
/// public sealed class Window_Lamp : WindowBase                             // WinName.Window_Lamp; opened by Root.Open&lt;Window_Lamp&gt;()?.OpenWindow()
/// {
///     public sealed class ViewObj(UIViewBase view) : BoundControls(view)   // what the code needs of Window_Lamp.ui.xml, by name
///     {
///         public Text TextOil;
///         public TextButton BtnLight;
///         public SceneObject Part_Moth;                                    // a template for rows
///         public SceneNode RootMoths;
///         public Pager Pager;                                              // a part with controls of its own
///     }
///     public sealed class MothObj : SmallViewObj { public Text TextName; } // a row
///
///     ViewObj mViewObj => field ??= new(mViewBase);
///     readonly List&lt;MothObj&gt; mMoths = [];
///
///     public void OpenWindow()
///     {
///         OpenWin();
///         mViewObj.BtnLight.SetOnAduioClick(() => Ask&lt;S2C_Light&gt;(MessageBridge.Instance.C2S_Light(), reply => Tell($"亮了{reply.Minutes}分钟")));
///         Follow(PrefsSnapShotEventType.SnapshotLamp, Fresh);              // until the window closes
///         Fresh();
///     }
///
///     void Fresh()
///     {
///         mViewObj.BtnLight.Enable(Player.Oil > 0);
///         Fill(mMoths, mViewObj.Part_Moth, mViewObj.RootMoths, State.Moths, (row, moth) => row.TextName.Value = moth.Name);
///     }
/// }
/// </code>
/// A window with tabs derives from <see cref="HubWindow{TTab}"/>; how a message is made stands at
/// <see cref="MessageBridge"/>, and whom <c>Player</c>, <c>State</c>
/// and <c>Root</c> mean at <see cref="Here"/>. <c>tools/Gallery</c> draws any window to a picture.
/// </para>
/// </summary>
public abstract partial class WindowBase : Component
{
    WinName mWinName = WinName.None;
    readonly List<TLoader> mAssetLoaderList = [];
    protected readonly List<WindowBase> m_ChildWindow = [];
    protected WindowBase? m_CurChildWindow;
    WindowBase[] m_HideWindow = [];
    Canvas? mCanvas;
    HitReceiver? mRaycaster;

    /// <summary>Keeps its depth when it opens.</summary>
    public bool m_staticDepth;
    public WindowView mViewBase { get; private set; } = null!;
    public bool IsOpened { get; private set; }
    public bool IsActiveShow { get; private set; }

    public WinName WindowName =>
        mWinName != WinName.None ? mWinName : mWinName = Enum.TryParse<WinName>(Object.Name, out var name) ? name : WinName.None;
    public DepthType Depth => mViewBase.Depth;
    public CloseWinType CloseEvent => mViewBase.CloseEvent;
    public WinDisplayType m_DisplayType => mViewBase.DisplayType;
    public bool SetToCurrentWin => mViewBase.SetToCurrentWin;

    [NotAuthored]
    public WindowBase? CurChildWindow
    {
        set => m_CurChildWindow = value;
    }

    // ---- what windows override

    /// <summary>Fills its contents.</summary>
    public virtual void FreshInfo() { }

    /// <summary>Marks what waits for the player.</summary>
    public virtual void FreshBadge() { }

    /// <summary>Reads anew which of its goods are new, before their marks are set.</summary>
    public virtual void FreshBadgeInfo() { }

    // ---- opening

    public void InitView()
    {
        mViewBase ??= Object.Get<WindowView>()!;
        mCanvas ??= Object.Get<Canvas>();
        mRaycaster ??= Object.Get<HitReceiver>();
    }

    public void OpenWin()
    {
        if (IsOpened)
        {
            SetEnable(true);
            return;
        }
        Stage.Current.Painter.Turn(PageWay.Open);
        On = true;
        foreach (var a in mViewBase.OpenAniList)
            if (a.IsAlive())
                a.ResetByOriginData();
        SetEnable(true);
        foreach (var a in mViewBase.OpenAniList)
            if (a.IsAlive())
                a.DoSelfAnimation();
        AppEvtMgr.Instance.SendNotice(new(EvtType.OpenWin, WindowName.ToString()), null);

        var root = Root;
        if (SetToCurrentWin)
        {
            if (root.CurOpenWindow != null && !m_staticDepth)
                Node.Position = Node.Position with { Z = 0 };
            root.CurOpenWindow = this;
        }
        if (Depth == DepthType.TopBattleWindow)
            root.LobbyCanvas.Opacity = 0;
        Object.MoveToLast();
        SetEnable(true); // whoever heard of the event may have hidden it
        root.AddOpenWindowList(this);
        LobbySceneMainUIMgr.Instance?.CheckLobbyUI();
        IsOpened = true;
        FreshInfo();
    }

    /// <summary>A window with a canvas of its own goes on working out of sight; others turn inactive.</summary>
    public void SetEnable(bool isActive)
    {
        if (mCanvas != null)
        {
            Object.SetActive(true);
            Node.Position = new(0, isActive ? 0 : 3000, 0);
            Object.Layer = isActive ? "UI" : "Default";
            On = isActive;
            if (mRaycaster != null)
                mRaycaster.On = isActive;
        }
        else
            Object.SetActive(isActive);
        IsActiveShow = isActive;
    }

    /// <summary>Shows an object, or moves it out of sight while it goes on working.</summary>
    public static void SetUI(SceneObject obj, bool isActive)
    {
        obj.SetActive(true);
        obj.Node.Position = new(isActive ? 0 : -3000, 0, 0);
        obj.Layer = isActive ? "UI" : "Default";
    }

    /// <summary>Records the windows that its opening hides, and closes them.</summary>
    public void SetHideWindow(WindowBase[]? windows)
    {
        m_HideWindow = windows ?? [];
        foreach (var w in HiddenWindows)
            w.CloseWindow(CloseActionType.None);
    }

    internal IReadOnlyList<WindowBase> HiddenWindows => m_HideWindow;

    // ---- closing

    /// <summary>The handler of a closing button.</summary>
    public void CloseWindow() => CloseWindow(CloseActionType.None);

    public virtual void CloseWindow(CloseActionType actionType)
    {
        if (!IsOpened)
            return;
        EndFollowing();
        Stage.Current.Painter.Turn(PageWay.Close);
        var root = Root;
        if (Depth == DepthType.TopBattleWindow)
            root.LobbyCanvas.Opacity = 1;
        IsOpened = false;
        root.LetGo(this);
        LobbySceneMainUIMgr.Instance?.CheckLobbyUI();
        DoCloseEvent();
        m_CurChildWindow = null;
        if (actionType != CloseActionType.NotCloseChild)
        {
            foreach (var child in m_ChildWindow.ToArray())
                if (child.IsAlive())
                    child.CloseWindow(CloseActionType.None);
            m_ChildWindow.Clear();
        }
        if (actionType == CloseActionType.OpenHide)
        {
            var hidden = m_HideWindow;
            m_HideWindow = [];
            foreach (var w in hidden)
                if (w.IsAlive())
                    w.OpenWin();
        }
        Window_Guide.WindowClosed(this);
    }

    void DoCloseEvent()
    {
        if (this.IsAlive())
            SetEnable(false);
        if (CloseEvent == CloseWinType.Destroy)
        {
            BeforeDestroy();
            Object.Remove();
        }
        else
            On = false;
    }

    public void SetCloseType(CloseWinType closeEvent) => mViewBase.CloseEvent = closeEvent;

    public int GetWindowDepth() => Object.SiblingIndex;

    public void SetWindowTop()
    {
        if (!m_staticDepth)
            Object.MoveToLast();
    }

    /// <summary>Gives back its assets and reply handlers.</summary>
    public void BeforeDestroy()
    {
        foreach (var l in mAssetLoaderList)
            l.Release();
        mAssetLoaderList.Clear();
        RemoveRegister();
    }

    // ---- contents

    /// <summary>A box with a text and one button.</summary>
    protected static void Tell(string text) => Root.MessageBox.ShowInfo_OnlyOk(text, Color.Black);

    /// <summary>A row for each item, made from the template as they are needed.</summary>
    protected static void Fill<TRow, TItem>(
        List<TRow> rows,
        SceneObject template,
        SceneNode parent,
        IReadOnlyList<TItem> items,
        Action<TRow, TItem> show
    )
        where TRow : SmallViewObj, new()
    {
        TAppUtility.Instance.AddViewInstantiate(rows, template, parent, items.Count);
        foreach (var (row, item) in rows.Zip(items))
            show(row, item);
    }

    // ---- assets and child tabs

    /// <summary>An asset that stays loaded as long as the window.</summary>
    public T? GetAsset<T>(TLoader? loader)
        where T : class
    {
        if (loader == null)
            return null;
        if (mAssetLoaderList.Exists(l => l.Url == loader.Url))
            loader.Release();
        else
            mAssetLoaderList.Add(loader);
        return loader.ResultObjTo<T>();
    }

    /// <summary>Opens a window as this one's tab, in place of the tab before.</summary>
    public T? OpenChildTabWindow<T>(WinName name, CloseUIEvent closeEvent = CloseUIEvent.None)
        where T : WindowBase => AsTab(Root.OpenWindow<T>(name, closeEvent));

    T? AsTab<T>(T? win)
        where T : WindowBase
    {
        if (win == null)
            return null;
        if (!m_ChildWindow.Contains(win))
            m_ChildWindow.Add(win);
        if (m_CurChildWindow.IsAlive())
            m_CurChildWindow.CloseWindow(CloseActionType.None);
        m_CurChildWindow = win;
        return win;
    }

    /// <summary>The same, and fills it.</summary>
    /// <returns>false when it cannot be made: the tab stays as it was</returns>
    protected bool OpenTab<T>(Action<T> open)
        where T : WindowBase
    {
        if (AsTab(Root.Open<T>()) is not { } win)
            return false;
        open(win);
        return true;
    }
}
