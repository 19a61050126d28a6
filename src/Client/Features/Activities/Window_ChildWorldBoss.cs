namespace Client;

/// <summary>The festival's great beast, which everybody's children fight together.</summary>
[NotBuilt]
public sealed class Window_ChildWorldBoss : WindowBase
{
    public void OpenWindow() { }
}
