namespace Client;

/// <summary>The player's standing with both camps.</summary>
[NotBuilt]
public sealed class Window_CampPrestige : WindowBase
{
    public void OpenWindow() { }
}
