namespace Client;

/// <summary>Store, market and recharge.</summary>
[NotBuilt]
public sealed class WindowBig_Store : WindowBase
{
    public enum ChildTab { Mall, Mark, Charge, Max }

    public void OpenWindow(ChildTab tab, bool showMallTabBtn) { }
}
