namespace Client;

/// <summary>What a sect or a faction sells to its own.</summary>
[NotBuilt]
public sealed class Window_PrestigeStore : WindowBase
{
    public void OpenWindow(int storeId) { }
}
