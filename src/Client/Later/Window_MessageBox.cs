/*
 * The message box with its variants: only OK, or OK and cancel, each with callbacks for the
 * answer.
 */
using Engine;

namespace Client;

public partial class Window_MessageBox : Component
{
    public void Init() { }
    public string Content => "";
    public void ShowInfo_OnlyOk(string msg, Color textCol) { }
    public void ShowInfo_OnlyOk(Action callBack, string msg, Color textCol) { }
    public void ShowInfo_HaveCancel(string msg, Action callBack) { }
    /// <summary>
    /// Neither callback is run from here, so the call itself counts as no answer.
    /// </summary>
    public void ShowInfo_HaveCancel(string msg, Action callBack, Action cancelBack) { }
    public void SubUpdate() { }
    /// <summary>
    /// Returns true whatever the status, and leaves callBack unrun.
    /// </summary>
    public bool ShowStatus(string statusStr, Action? callBack) => true;
    public void CloseWindow() { }
}
