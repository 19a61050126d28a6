namespace Client;

/// <summary>The god positions and their keepers.</summary>
[NotBuilt]
public sealed class Window_Godhood : WindowBase
{
    public void OpenWindow() { }
}
