namespace Client;

/// <summary>A map of the holy land, explored in a limited number of moves.</summary>
[NotBuilt]
public sealed class Window_ResourceMap : WindowBase
{
    public void OpenWindow(int mapId) { }
}
