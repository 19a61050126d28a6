namespace Client;

/// <summary>All slots of the outfit at a glance.</summary>
[NotBuilt]
public sealed class Window_AssemInfo : WindowBase
{
    public void OpenWindow() { }
}
