namespace Client;

/// <summary>The workshops and what they can make.</summary>
[NotBuilt]
public sealed class Window_Recipe : WindowBase
{
    public void OpenWindow() { }
}
