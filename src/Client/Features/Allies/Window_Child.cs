namespace Client;

/// <summary>The player's children.</summary>
[NotBuilt]
public sealed class Window_Child : WindowBase
{
    public void OpenWindow() { }
}
