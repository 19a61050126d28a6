/*
 * One guide manager for the process; its two notices return at once and hand back no result.
 */
namespace Client;

public partial class GuideMgr
{
    public static GuideMgr Instance { get; } = new();
    public void LevelUp(int lastLevel) { }
    public void AddOnceBadge(OnceBadgeType onceTy, int id) { }
}
