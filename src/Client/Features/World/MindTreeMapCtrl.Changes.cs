namespace Client;

// what changes on the map itself
public sealed partial class MindTreeMapCtrl
{
    /// <summary>So many cells may send the role on to the next before it is taken for a circle.</summary>
    const int MostMoves = 64;
    static int moves;

    /// <summary>The map on the screen.</summary>
    static Window_DungeonMap? Map => Root.GetOpenListWindow<Window_DungeonMap>();

    static void Tell(string key, params string[] words) => Map?.AppendNewLineDecs(LobbyDialogue.GetDescStr(key, words), false);

    /// <returns>false for a node that is something else</returns>
    bool DoSetNode(MindTreeNode node)
    {
        var id = node.TryGetInt(0);
        var value = node.TryGetInt(1);
        switch (node.Type)
        {
            case MindTreeNodeType.setDesc:
                return true;
            case MindTreeNodeType.setPlace:
                MoveRole(id);
                return true;
            case MindTreeNodeType.setItem when Table<Item>.Get(id) is { } item:
                Tell(value >= 1 ? "addItem" : "lostItem", Math.Abs(value).ToString(), item.Name);
                return true;
            case MindTreeNodeType.setEvent when id >= 1:
            case MindTreeNodeType.setEnter when id >= 0:
                return true; // it is saved already, and nothing of it shows
            case MindTreeNodeType.setNPC when Table<Hero>.Get(id) is { } npc:
                if (value == (int)NpcStatus.Dead)
                    Tell("npcDead", npc.Name);
                Map?.FreshNpc();
                return true;
            case MindTreeNodeType.setItem or MindTreeNodeType.setEvent or MindTreeNodeType.setEnter or MindTreeNodeType.setNPC:
                Wrong(node);
                return true;
            case MindTreeNodeType.setEnd:
                var failed = Table<MapEvent>.Get(id)?.MyEventType == MapEvent.MapEventType.FailEvent;
                Map?.SendMapEnd(failed ? MapEndType.EventFailEnd : MapEndType.TriggerEnd, node);
                return true;
            case MindTreeNodeType.setMsg:
                if (Map is not { } map)
                    return true;
                if (id > 0)
                    map.MindTreeSetMsg(id);
                else
                    TDebug.LogError($"msgId获取错误：{node.CacheString} |{MapIdx}");
                return true;
            default:
                return false;
        }
    }

    /// <summary>Sends the role to another cell, whose own event may send it on.</summary>
    static void MoveRole(int cell)
    {
        if (Map is not { } map)
            return;
        if (moves >= MostMoves)
        {
            TDebug.LogError($"地图中的移动没有尽头:[{cell}]");
            return;
        }
        Root.GetOpenWindow<Window_NpcInteract>()?.CloseWindow();
        var to = map.MyMapData!.GetNodeXyByIndex(cell);
        moves++;
        try
        {
            if (map.RoleMoveTo(to, false))
                TDebug.Log("强制移动成功");
            else
                TDebug.LogError($"强制移动失败: x[{to.m_X}] , y[{to.m_Y}]");
        }
        finally
        {
            moves--;
        }
    }
}
