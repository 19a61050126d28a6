namespace Client;

/// <summary>The spells that the player fights with, and all others.</summary>
[NotBuilt]
public sealed class Window_AssemSpell : WindowBase
{
    public void OpenWindow() { }
}
