using Engine;

namespace Client;

/// <summary>
/// Base of every window. The manager makes or finds it, its own OpenWindow(...) binds its controls, calls OpenWin and
/// fills it, and CloseWindow hides it and hands it back.
/// </summary>
public abstract class WindowBase : Component
{
    Dictionary<NetCode_S, ServPacketHander>? mServPackHanderDic;
    WinName mWinName = (WinName)(-1);
    readonly List<TLoader> mAssetLoaderList = [];
    protected readonly List<WindowBase> m_ChildWindow = [];
    protected WindowBase? m_CurChildWindow;
    WindowBase[]? m_HideWindow;
    Canvas? mCanvas;
    HitReceiver? mRaycaster;

    /// <summary>Keeps its depth when it opens.</summary>
    public bool m_staticDepth;
    public WindowView mViewBase { get; private set; } = null!;
    public bool IsOpened { get; private set; }
    public bool IsActiveShow { get; private set; }

    public WinName WindowName => (int)mWinName != -1 ? mWinName : mWinName = Enum.TryParse<WinName>(Object.Name, out var name) ? name : WinName.None;
    public DepthType Depth => mViewBase.Depth;
    public CloseWinType CloseEvent => mViewBase.CloseEvent;
    public WinDisplayType m_DisplayType => mViewBase.DisplayType;
    public bool SetToCurrentWin => mViewBase.SetToCurrentWin;
    [NotAuthored] public WindowBase? CurChildWindow { set => m_CurChildWindow = value; }

    // ---- what windows speak of

    protected static PlayerPrefsBridge State => PlayerPrefsBridge.Instance;
    protected static GamePlayer Player => State.PlayerData;
    protected static UIRootMgr Root => UIRootMgr.Instance!;
    protected static long Now => AppTimer.CurTimeStampMsSecond;

    // ---- what windows override

    /// <summary>Fills its contents.</summary>
    public virtual void FreshInfo() { }
    public virtual void FreshBadge() { }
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
        if (IsOpened) { SetEnable(true); return; }
        On = true;
        foreach (var a in mViewBase.OpenAniList) if (a.IsAlive()) a.ResetByOriginData();
        SetEnable(true);
        foreach (var a in mViewBase.OpenAniList) if (a.IsAlive()) a.DoSelfAnimation();
        AppEvtMgr.Instance.SendNotice(new(EvtType.OpenWin, WindowName.ToString()), null);

        var root = UIRootMgr.Instance!;
        if (SetToCurrentWin)
        {
            if (root.CurOpenWindow != null && !m_staticDepth) Node.Position = Node.Position with { Z = 0 };
            root.CurOpenWindow = this;
        }
        if (Depth == DepthType.TopBattleWindow) root.LobbyCanvas.Opacity = 0;
        Object.MoveToLast();
        SetEnable(true);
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
            if (mRaycaster != null) mRaycaster.On = isActive;
        }
        else Object.SetActive(isActive);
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
        m_HideWindow = windows;
        foreach (var w in windows ?? []) w.CloseWindow(CloseActionType.None);
    }

    // ---- closing

    /// <summary>The handler of a closing button.</summary>
    public void CloseWindow() => CloseWindow(CloseActionType.None);

    public virtual void CloseWindow(CloseActionType actionType)
    {
        if (!IsOpened) return;
        var root = UIRootMgr.Instance!;
        if (Depth == DepthType.TopBattleWindow) root.LobbyCanvas.Opacity = 1;
        IsOpened = false;
        root.LetGo(this);
        LobbySceneMainUIMgr.Instance?.CheckLobbyUI();
        DoCloseEvent();
        m_CurChildWindow = null;
        if (actionType != CloseActionType.NotCloseChild)
        {
            foreach (var child in m_ChildWindow.ToArray()) if (child.IsAlive()) child.CloseWindow(CloseActionType.None);
            m_ChildWindow.Clear();
        }
        if (actionType == CloseActionType.OpenHide)
        {
            var hidden = m_HideWindow ?? [];
            m_HideWindow = null;
            foreach (var w in hidden) if (w.IsAlive()) w.OpenWin();
        }
        Window_Guide.WindowClosed(this);
    }

    void DoCloseEvent()
    {
        if (this.IsAlive()) SetEnable(false);
        if (CloseEvent == CloseWinType.Destroy) { BeforeDestroy(); Object.Remove(); }
        else On = false;
    }

    public void SetCloseType(CloseWinType closeEvent) => mViewBase.CloseEvent = closeEvent;
    public int GetWindowDepth() => Object.SiblingIndex;
    public void SetWindowTop() { if (!m_staticDepth) Object.MoveToLast(); }

    /// <summary>Gives back its assets and reply handlers.</summary>
    public void BeforeDestroy()
    {
        foreach (var l in mAssetLoaderList) l.Release();
        mAssetLoaderList.Clear();
        RemoveRegister();
    }

    // ---- replies

    /// <summary>Takes the replies of a code until the window is destroyed or somebody else takes them.</summary>
    public void RegisterNetCodeHandler(NetCode_S netcode, ServPacketHander hander)
    {
        (mServPackHanderDic ??= [])[netcode] = hander;
        GameClient.Instance.RegisterNetCodeHandler(netcode, hander);
    }

    /// <summary>Sends a request behind the waiting circle. The reply comes to whoever asked last; a refusal only ends the waiting.</summary>
    public void Ask<T>(IPacket request, Action<T> answered) where T : Packet, new()
    {
        RegisterNetCodeHandler((NetCode_S)new T().NetCode, reader =>
        {
            Root.IsLoading = false;
            var reply = MessageBridge.Instance.Read<T>(reader);
            if (this.IsAlive()) answered(reply);
        });
        Root.IsLoading = true;
        GameClient.Instance.SendMessage(request);
    }

    public void RemoveRegister()
    {
        foreach (var (code, hander) in mServPackHanderDic ?? []) GameClient.Instance.RemoveNetCodeHandler(code, hander);
        mServPackHanderDic = null;
    }

    // ---- assets and child tabs

    /// <summary>An asset that stays loaded as long as the window.</summary>
    public T? GetAsset<T>(TLoader? loader) where T : class
    {
        if (loader == null) return null;
        if (mAssetLoaderList.Exists(l => l.Url == loader.Url)) loader.Release(); else mAssetLoaderList.Add(loader);
        return loader.ResultObjTo<T>();
    }

    /// <summary>Opens a window as this one's tab, in place of the tab before.</summary>
    public T? OpenChildTabWindow<T>(WinName name, CloseUIEvent closeEvent = CloseUIEvent.None) where T : WindowBase
    {
        var win = UIRootMgr.Instance!.OpenWindow<T>(name, closeEvent);
        if (win == null) return null;
        if (!m_ChildWindow.Contains(win)) m_ChildWindow.Add(win);
        if (m_CurChildWindow.IsAlive()) m_CurChildWindow.CloseWindow(CloseActionType.None);
        m_CurChildWindow = win;
        return win;
    }

    /// <summary>The same, and fills it.</summary>
    /// <returns>false for a window that isn't built yet: the tab stays as it was</returns>
    protected bool OpenTab<T>(WinName name, Action<T> open) where T : WindowBase
    {
        if (OpenChildTabWindow<T>(name) is not { } win) return false;
        open(win);
        return true;
    }
}
