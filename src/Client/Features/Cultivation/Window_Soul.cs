namespace Client;

/// <summary>The bodies of the player's soul.</summary>
[NotBuilt]
public sealed class Window_Soul : WindowBase
{
    public void OpenWindow() { }
}
