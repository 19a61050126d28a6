namespace Client;

/// <summary>A holy land that sects contend for.</summary>
[NotBuilt]
public sealed class Window_PVPResourceMap : WindowBase
{
    /// <summary>How the contest ended.</summary>
    public enum PVPResEndType { Success, TimeOver, Obsolete }

    public void OpenWindow(bool useDiamond, int mapId) { }
}
