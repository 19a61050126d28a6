/*
 * The dungeon map's window, with its node items as a nested type.
 */
namespace Client;

[NotBuilt]
public partial class Window_DungeonMap : WindowBase
{
    public class NodeItemObj : SmallViewObj;
    public void OpenWindow(int mapId) { }
    /// <summary>
    /// Gives null for any index, so callers have to check before they use the item.
    /// </summary>
    public NodeItemObj? GetNodeItem(int _index) => null;
    public void FreshNpc() { }
    public int LastPveNpc;
}
