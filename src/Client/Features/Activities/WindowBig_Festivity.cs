namespace Client;

/// <summary>The running festival.</summary>
[NotBuilt]
public sealed class WindowBig_Festivity : WindowBase
{
    public void OpenWindow(SubFestivity.SubFestivityType subFestivityType) { }
}
