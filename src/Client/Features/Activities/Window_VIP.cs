namespace Client;

/// <summary>What the monthly card gives.</summary>
[NotBuilt]
public sealed class Window_VIP : WindowBase
{
    public void OpenWindow(bool getAward) { }
}
