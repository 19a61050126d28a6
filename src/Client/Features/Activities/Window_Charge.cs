namespace Client;

/// <summary>The store's page of purchases with real money.</summary>
[NotBuilt]
public sealed class Window_Charge : WindowBase
{
    public void OpenWindow() { }
    /// <summary>Shows what has been bought.</summary>
    public void Init() { }
}
