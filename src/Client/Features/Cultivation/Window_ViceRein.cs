namespace Client;

/// <summary>The second life's way back to the first.</summary>
[NotBuilt]
public sealed class Window_ViceRein : WindowBase
{
    public void OpenWindow() { }
}
