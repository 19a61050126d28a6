namespace Client;

/// <summary>The bag.</summary>
[NotBuilt]
public sealed class Window_ItemInventory : WindowBase
{
    public void OpenWindow(bool mapInventory) { }
    public void FreshItemInventory() { }
}
