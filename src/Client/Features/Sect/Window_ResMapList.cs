namespace Client;

/// <summary>The holy lands that can be entered.</summary>
[NotBuilt]
public sealed class Window_ResMapList : WindowBase
{
    public void OpenWindow() { }
}
