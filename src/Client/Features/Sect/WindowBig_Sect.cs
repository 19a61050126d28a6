namespace Client;

/// <summary>The player's sect, the alliance and the neutral sect.</summary>
[NotBuilt]
public sealed class WindowBig_Sect : WindowBase
{
    public enum ChildTab { Sect, Ally, ZhongLi, Max }

    public void OpenWindow() { }
}
