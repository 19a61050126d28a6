namespace Client;

/// <summary>The weekly contest for the holy lands.</summary>
[NotBuilt]
public sealed class Window_PVPResMapInfo : WindowBase
{
    /// <summary>Until the contest is built its own window says that it is closed.</summary>
    public static bool IsInActivityTime() => true;
    public void OpenWindow() { }
}
