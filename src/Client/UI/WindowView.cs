namespace Client;

/// <summary>The layer that a window lies in.</summary>
public enum DepthType
{
    FloorWindow,
    NormalWindow,
    TopWindow,
    TopBattleWindow,
    OverlayWindow,
}

/// <summary>What opening a window does to the others.</summary>
public enum CloseUIEvent
{
    None,
    CloseAll,
    CloseCurrent,
    HideCurrent,
}

/// <summary>What happens to a closed window: kept for the next time, or removed.</summary>
public enum CloseWinType
{
    Disable,
    Destroy,
}

public enum WinDisplayType
{
    UnfullSreen,
    FullScreen,
}

/// <summary>Closing a window closes its tabs, unless it says NotCloseChild. OpenHide also brings back what its opening hid.</summary>
public enum CloseActionType
{
    None,
    OpenHide,
    NotCloseChild,
}

/// <summary>A window's controls and how it behaves; set in its layout.</summary>
public sealed class WindowView : UIViewBase
{
    public DepthType Depth { get; set; } = DepthType.NormalWindow;

    /// <summary>Opening makes it the current window; the lobby hides behind it.</summary>
    public bool SetToCurrentWin { get; set; } = true;
    public List<UIAnimationBaseCtrl> OpenAniList { get; set; } = [];
    public List<UIAnimationBaseCtrl> CloseAniList { get; set; } = [];
    public CloseWinType CloseEvent { get; set; }
    public WinDisplayType DisplayType { get; set; }
}
