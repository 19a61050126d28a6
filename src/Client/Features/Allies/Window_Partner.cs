namespace Client;

/// <summary>Friends to visit.</summary>
[NotBuilt]
public sealed class Window_Partner : WindowBase
{
    public void OpenWindow() { }
}
