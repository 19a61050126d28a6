namespace Client;

/// <summary>The laws that the player has understood.</summary>
[NotBuilt]
public sealed class Window_Rule : WindowBase
{
    public void OpenWindow() { }
}
