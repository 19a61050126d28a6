namespace Client;

/// <summary>
/// The script of a map as a tree for each cell: who stands there, and what happens when the player comes, talks and fights.
/// It decides nothing that the server owns: battles, stores and endings are requests, and changes are saved before what follows them runs.
/// </summary>
public sealed partial class MindTreeMapCtrl
{
    readonly Dictionary<int, MindTreeNode> mMapDict = [];

    /// <summary>The script that was read last, which windows go on with.</summary>
    public static MindTreeMapCtrl? Instance { get; private set; }

    /// <summary>The map that the script says it belongs to; for the log.</summary>
    public int MapIdx = 1002100001;
    public MapData.MapType MyMapType;

    public MindTreeMapCtrl(MindTreeMap? treeMap, MapData.MapType mapType)
    {
        if (treeMap == null)
        {
            TDebug.LogError("树信息为空");
            return;
        }
        MyMapType = mapType;
        var lines = treeMap.Content.Split('\n');
        MapIdx = lines[0].ToInt();
        Read(
            new(
                from line in lines.Skip(1)
                where line.Contains('\t')
                select (line.Count(c => c == '\t'), line.Replace("\t", "").Replace("\r", ""))
            )
        );
        Instance = this;
    }

    /// <param name="lines">each with its depth; a cell has 1</param>
    void Read(Queue<(int Depth, string Text)> lines)
    {
        while (lines.TryDequeue(out var line))
        {
            var cell = line.Depth == 1 ? MindTreeNode.Parse(line.Text, null) : null;
            if (cell?.TryGetInt(0) is >= 0 and var index && mMapDict.TryAdd(index, cell))
                Below(cell, 1);
            else
                TDebug.LogError($"数据错误:{line.Text}");
        }

        void Below(MindTreeNode parent, int depth)
        {
            while (lines.TryPeek(out var next) && next.Depth > depth)
            {
                lines.Dequeue();
                var child = MindTreeNode.Parse(next.Text, parent);
                parent.ChildNode.Add(child);
                Below(child, next.Depth);
            }
        }
    }

    // ---- what stands on a cell

    public MindTreeNode? GetNodeByPos(int nodePos) => mMapDict.GetValueOrDefault(nodePos);

    public MindTreeNode? GetPosChild(int nodePos, MindTreeNodeType nodeTy) =>
        GetNodeByPos(nodePos)?.ChildNode.Find(child => child.Type == nodeTy);

    public MindTreeNode? GetNpcNode(int nodePos, int npc) =>
        GetNodeByPos(nodePos)?.GetChild(MindTreeNodeType.npc).Find(node => node.GetNpcId() == npc);

    /// <summary>Who can be seen on the cell, in the order of the script. What has become of somebody counts more than the script.</summary>
    public OrderedDictionary<int, NpcStatus> GetCanShowNpcs(int nodePos)
    {
        var shown = new OrderedDictionary<int, NpcStatus>();
        var saved = MyMapType.IsDungeonMap() ? State.GetDungeonMapCopy().NpcDic : null;
        foreach (var node in GetNodeByPos(nodePos)?.GetChild(MindTreeNodeType.npc) ?? [])
        {
            var npc = node.GetNpcId();
            var status = node.TryGetInt(1);
            if (npc == 0 || shown.ContainsKey(npc))
            {
                TDebug.LogError($"地图中有重复的NpcId，pos[{nodePos}]，npcId[{npc}]");
                continue;
            }
            if (saved?.TryGetValue(npc, out var changed) == true)
                status = changed;
            if (status != (int)NpcStatus.Disable)
                shown[npc] = (NpcStatus)status;
        }
        return shown;
    }

    /// <summary>Where somebody can be seen; -1 for nowhere.</summary>
    public int CellOf(int npc) => mMapDict.Keys.FirstOrDefault(cell => GetCanShowNpcs(cell).ContainsKey(npc), -1);

    /// <summary>What happens to whoever steps onto the cell; none once it is over.</summary>
    public MindTreeNode? GetModEnter(int nodePos) =>
        State.DungeonMap.EnterClosePos.Contains(nodePos) ? null : GetPosChild(nodePos, MindTreeNodeType.modEnter);

    /// <summary>Tells once more what the cell has told, and only that.</summary>
    public void TellAgain(int nodePos)
    {
        foreach (var words in GetPosChild(nodePos, MindTreeNodeType.modEnter)?.GetChild(MindTreeNodeType.setMsg) ?? [])
            DoNode(words);
    }
}
