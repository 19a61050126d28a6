namespace Client;

/// <summary>The realm that nobody on the server may pass yet.</summary>
[NotBuilt]
public sealed class Window_LevelLimit : WindowBase
{
    public void OpenWindow() { }
}
