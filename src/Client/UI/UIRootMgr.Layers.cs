/*
 * Moves panels of windows to roots above the lobby and back, and switches the covers of the
 * screen. SetRootInTopLobby notes each lifted panel with its former parent under the window's name
 * in mPutTopDict, and TryResetTopTrans uses that note to put them back. The properties keep no
 * state here: they read and set the controls themselves.
 */
using Engine;

namespace Client;

// panels lifted above the lobby, and what covers the screen
public sealed partial class UIRootMgr
{
    /// <summary>Lifts a window's panel above the lobby until the window closes.</summary>
    public void SetRootInTopLobby(WinName winName, SceneNode? panelRoot, bool setToTopWindowRoot = false)
    {
        if (panelRoot == null)
            return;
        if (!mPutTopDict.TryGetValue(winName, out var lifted))
            mPutTopDict[winName] = lifted = [];
        lifted.RemoveAll(l => !l.Panel.Object.IsAlive());
        // A panel already lifted only comes to the front; noting it again would record the top
        // root as its former parent.
        if (lifted.Exists(l => l.Panel == panelRoot))
        {
            panelRoot.Object.MoveToLast();
            return;
        }
        // Noted before SetParent changes the parent. The panel must have one.
        lifted.Add((panelRoot, panelRoot.Object.Parent!.Node));
        panelRoot.Object.SetParent((setToTopWindowRoot ? MyViewObj.TopWindowRoot : MyViewObj.TopLobbyRoot).Object, keepPlace: true);
    }

    void TryResetTopTrans(WinName winName)
    {
        if (!mPutTopDict.Remove(winName, out var lifted))
            return;
        foreach (var (panel, parent) in lifted)
        {
            if (!panel.Object.IsAlive())
                continue;
            // If the former parent is gone, the panel stays where it is and is only hidden.
            if (parent.Object.IsAlive())
                panel.Object.SetParent(parent.Object, keepPlace: true);
            panel.Object.SetActive(false);
        }
    }

    /// <summary>The waiting circle: set before a request, cleared by its reply.</summary>
    [NotAuthored]
    public bool IsLoading
    {
        get => Window_Loading.IsActive;
        // Setting true again restarts the waiting time, since SetEnable puts it back to 0.
        set => Window_Loading.SetEnable(value);
    }

    [NotAuthored]
    public bool IsReconnecting
    {
        get => MyViewObj.Window_Reconnect.OwnActive;
        set => MyViewObj.Window_Reconnect.SetActive(value);
    }

    [NotAuthored]
    public bool IsNight
    {
        get => MyViewObj.ImageNightMask.Object.OwnActive;
        set => MyViewObj.ImageNightMask.Object.SetActive(value);
    }

    [NotAuthored]
    public bool TopBlackMask
    {
        get => MyViewObj.TopBlackMask.Object.OwnActive;
        set => MyViewObj.TopBlackMask.Object.SetActive(value);
    }

    /// <summary>Takes all input.</summary>
    [NotAuthored]
    public bool TopMasking
    {
        get => MyViewObj.TopMask.Object.OwnActive;
        set => MyViewObj.TopMask.Object.SetActive(value);
    }
}
