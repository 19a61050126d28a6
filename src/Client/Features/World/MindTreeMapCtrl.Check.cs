namespace Client;

// mistakes of whoever wrote the script; they are logged, and the map is used all the same
public sealed partial class MindTreeMapCtrl
{
    public static bool CheckLegal(MindTreeMapCtrl treeMap)
    {
        var legal = true;
        foreach (var cell in treeMap.mMapDict.Values)
        {
            legal &= CheckGet(cell.ChildNode);
            legal &= CheckSet(cell.ChildNode);
            foreach (var npc in cell.ChildNode)
            foreach (var talk in npc.GetChild(MindTreeNodeType.modTalk))
            {
                if (HaveTalkEachBranch(talk.ChildNode))
                    continue;
                TDebug.LogError($"modTalk后有分支没有setTalk , Pos[{cell.TryGetInt(0)}]|Npc[{npc.TryGetInt(0)}]");
                legal = false;
            }
        }
        return legal;
    }

    /// <summary>A question stands alone, or it would not be clear what its answers decide.</summary>
    static bool CheckGet(List<MindTreeNode> list)
    {
        if (list.Count < 2 || !list.Exists(node => node.Type.GetBaseType() == MindTreeNodeBaseType.Get))
            return list.TrueForAll(node => CheckGet(node.ChildNode));
        TDebug.LogError($"一层如果有get，则没有同级节点| {string.Concat(list.Select((node, i) => $" 节点{i}:[{node.CacheString}]"))}");
        return false;
    }

    /// <summary>Nothing runs below a change.</summary>
    static bool CheckSet(List<MindTreeNode> list)
    {
        var legal = true;
        foreach (var node in list)
        {
            if (node.Type.GetBaseType() == MindTreeNodeBaseType.Set && node.ChildNode.Count > 0)
            {
                TDebug.LogError($"Set不能有子节点:[{node.CacheString}] ， 子节点数量:[{node.ChildNode.Count}]");
                return false;
            }
            legal &= CheckSet(node.ChildNode);
        }
        return legal;
    }

    /// <summary>Whichever way it goes, somebody speaks.</summary>
    static bool HaveTalkEachBranch(List<MindTreeNode> list) =>
        list.Exists(node => node.Type == MindTreeNodeType.setTalk)
        || list.TrueForAll(node => node.ChildNode.Count > 0 && HaveTalkEachBranch(node.ChildNode));

    /// <summary>Whether somebody speaks on one of the ways.</summary>
    public static bool CheckLegal_HaveTalkAnyBranch(List<MindTreeNode> nodeList) =>
        nodeList.Exists(node => node.Type == MindTreeNodeType.setTalk || node.ChildNode.Count > 0 && HaveTalkEachBranch(node.ChildNode));
}
