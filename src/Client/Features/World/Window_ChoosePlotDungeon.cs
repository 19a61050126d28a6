namespace Client;

/// <summary>The secret realms that the player may enter.</summary>
[NotBuilt]
public sealed class Window_ChoosePlotDungeon : WindowBase
{
    public void OpenWindow(bool isFairyMap) { }
}
