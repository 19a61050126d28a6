namespace Client;

/// <summary>Children on their way through the world.</summary>
[NotBuilt]
public sealed class Window_ChildTravel : WindowBase
{
    public void OpenWindow() { }
}
