namespace Client;

/// <summary>The four spirits of the nimbus, and the worm that waits for them.</summary>
[NotBuilt]
public sealed class Window_Nimbus : WindowBase
{
    public void OpenWindow() { }
}
