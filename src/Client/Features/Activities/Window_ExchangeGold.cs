namespace Client;

/// <summary>Immortal jade into spirit stones.</summary>
[NotBuilt]
public sealed class Window_ExchangeGold : WindowBase
{
    public void OpenWindow() { }
}
