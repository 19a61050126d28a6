namespace Client;

/// <summary>The champion's teaching and gifts.</summary>
[NotBuilt]
public sealed class WindowBig_Compensate : WindowBase
{
    public enum ChildTab { None = -1, Compenstate, Diamond }
    public void OpenWindow() { }
}
