namespace Client;

public partial class Window_PVPResourceMap
{
    /// <summary>How a contest on the map of the holy land ended.</summary>
    public enum PVPResEndType { Success, TimeOver, Obsolete }
}
