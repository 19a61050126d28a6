namespace Client;

/// <summary>What the factions want done, for gold and prestige.</summary>
[NotBuilt]
public sealed class Window_PrestigeTask : WindowBase
{
    public void OpenWindow() { }
}
