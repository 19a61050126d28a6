using Engine;

namespace Client;

public partial class Window_Guide : WindowBase
{
    public static bool IsGuiding { get; private set; }
    /// <summary>The manager tells of each window that opens or closes, since some steps end with it.</summary>
    internal static void WindowOpened(WindowBase win) { }
    internal static void WindowClosed(WindowBase win) { }
}
