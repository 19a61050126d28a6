namespace Client;

/// <summary>The daily contests and the tasks of the factions.</summary>
[NotBuilt]
public sealed class WindowBig_Activity : WindowBase
{
    public enum ChildTab { None = -1, DailyActivity, PrestigeTask }

    public void OpenWindow(ChildTab childTab) { }
}
