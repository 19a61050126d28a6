namespace Client;

/// <summary>The treasures that the player wears, and all others.</summary>
[NotBuilt]
public sealed class Window_AssemEquip : WindowBase
{
    public void OpenWindow() { }
}
