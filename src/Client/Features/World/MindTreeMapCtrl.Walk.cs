/*
 * Runs the script nodes that hang below a cell, an answer or a battle result. StartDoList first
 * saves the state changes of a list, then DoAll hands its nodes one by one to DoNode. A question
 * leaves itself and its answer in CurGetNode and CurGetResult, and DoAll follows them into the
 * matching condition child, whose children start again at StartDoList. A question given straight
 * to DoNode is therefore only recorded. After a battle on the map, the map window comes back
 * through DoNextByResult.
 */
using SaveType = Shared.DungeonMapAccessor.MapSaveType;

namespace Client;

// what happens: one node after the other, changes first
public sealed partial class MindTreeMapCtrl
{
    // the branches of a question
    const int Yes = 1;
    /// <summary>
    /// An answer picks the condition child whose first number equals it, so No runs the child that
    /// carries 0.
    /// </summary>
    const int No = 0;

    /// <summary>
    /// Chances are ten-thousandths: a script number of 2500 comes true about one time in four, 0
    /// never.
    /// </summary>
    const int AllChances = 10_000;

    /// <summary>The question that was answered last, and the answer, until its branch runs.</summary>
    MindTreeNode? CurGetNode;
    int CurGetResult;

    /// <summary>
    /// Runs the nodes of a list. Changes of the player's state are taken out of it once the server has them, so that each
    /// happens only once. Until then all nodes wait.
    /// </summary>
    public void StartDoList(List<MindTreeNode>? doList)
    {
        if (doList is null or [])
            return;
        // A copy, because Run takes nodes out of doList while they still have to be run from here.
        List<MindTreeNode> all = [.. doList];
        // SaveOf logs malformed changes and they drop out here, so saves can be empty although the
        // list holds changes; then just the other nodes run.
        var saves = all.Where(node => node.Type.IsSaved()).Select(SaveOf).OfType<NetMapSaveItem>().ToList();
        if (saves.Count > 0)
            State.SetMapSave(saves, () => Run(all), MyMapType);
        else
            Run(all.FindAll(node => !node.Type.IsSaved()));

        // doList is the caller's own list, such as a node's ChildNode, so the removal sticks in
        // the tree and a second visit no longer finds the changes.
        void Run(List<MindTreeNode> nodes)
        {
            doList.RemoveAll(node => node.Type.IsSaved()); // first: what runs may come back here
            DoAll(nodes);
        }
    }

    void DoAll(List<MindTreeNode> list)
    {
        foreach (var node in list)
        {
            DoNode(node);
            if (CurGetNode is not { } asked)
                continue;
            // Cleared first: the branch runs through DoAll again, which would take the old
            // question for a new one and run its branch over and over.
            CurGetNode = null;
            DoNextByResult(asked, CurGetResult);
        }
    }

    /// <summary>
    /// Builds the entry to be saved, or logs the node and gives null when a guard fails, such as an
    /// unknown item. Items other than Task are saved as consumption with the sign turned: a script
    /// value of -3 becomes 3.
    /// </summary>
    static NetMapSaveItem? SaveOf(MindTreeNode node)
    {
        var id = node.TryGetInt(0);
        var value = node.TryGetInt(1);
        switch (node.Type)
        {
            case MindTreeNodeType.setItem when Table<Item>.Get(id) is { } item:
                return item.MyType == Item.ItemType.Task ? new(SaveType.Item, id, value) : new(SaveType.ConsumeInventoryItem, id, -value);
            case MindTreeNodeType.setEvent when id >= 1:
                return new(SaveType.Event, id, value);
            case MindTreeNodeType.setNPC when Table<Hero>.Get(id) != null:
                return new(SaveType.Npc, id, value);
            case MindTreeNodeType.setEnter when id >= 0:
                return new(SaveType.EnterClose, 0, id);
            default:
                Wrong(node);
                return null;
        }
    }

    static void Wrong(MindTreeNode node) => TDebug.LogError($"节点信息错误:[{node.CacheString}]");

    /// <summary>
    /// The first match wins. Children of another type are logged and passed over. Null means that
    /// the script has no branch for this result, which DoNode takes as nothing to do.
    /// </summary>
    public MindTreeNode? GetNodeByResult(MindTreeNode node, int result)
    {
        foreach (var child in node.ChildNode)
        {
            if (child.Type != MindTreeNodeType.condition)
                TDebug.LogError($"condition节点有错误的类型，父节点:[{node.Type}]，本节点");
            else if (child.TryGetInt(0) == result)
                return child;
        }
        return null;
    }

    /// <summary>Goes on where a battle, a dialogue or a question leads.</summary>
    public MindTreeNode? DoNextByResult(MindTreeNode node, int result)
    {
        var next = GetNodeByResult(node, result);
        DoNode(next);
        return next;
    }

    public void DoNode(MindTreeNode? node)
    {
        if (node == null)
            return;
        // The question is answered at once, but its branch does not run here; DoAll picks it up
        // when this returns.
        if (node.Type.GetBaseType() == MindTreeNodeBaseType.Get)
        {
            CurGetNode = node;
            CurGetResult = Ask(node) ? Yes : No;
            return;
        }
        if (DoSetNode(node))
            return;
        var card = Root.GetOpenListWindow<Window_NpcInteract>();
        switch (node.Type)
        {
            case MindTreeNodeType.condition or MindTreeNodeType.modEnter:
                StartDoList(node.ChildNode);
                break;
            case MindTreeNodeType.modLeave:
                break;
            case MindTreeNodeType.setBattle when card != null:
                card.OpenBattle(node);
                break;
            case MindTreeNodeType.setBattle when Map is { } map:
                map.AppendNewLineDecs("你被偷袭了", false);
                map.OpenBattle(node);
                break;
            case MindTreeNodeType.setBattle:
                TDebug.LogError($"执行{node.CacheString}时，窗口未打开");
                break;
            case MindTreeNodeType.setObtain:
                card?.OpenObtainSpell(node);
                break;
            case MindTreeNodeType.setTalk when card != null:
                card.OpenTalk(node);
                break;
            case MindTreeNodeType.setTalk:
                TDebug.Log($"执行{node.CacheString}时，窗口未打开");
                if (Root.Open<Window_NpcInteract>() is not { } opened)
                    break;
                opened.OpenWindow(null);
                opened.OpenTalk(node);
                break;
            case MindTreeNodeType.setShop:
                OpenShop(node.TryGetInt(0));
                break;
            case MindTreeNodeType.setResMap:
                card?.CloseWindow(CloseActionType.OpenHide); // first: the map that comes back lies below the list
                Root.Open<Window_ResMapList>()?.OpenWindow();
                break;
            case MindTreeNodeType.setPVPResMap:
                EnterContestedLand(node.TryGetInt(0));
                break;
            case MindTreeNodeType.setSpellLearn:
                card?.CloseWindow(CloseActionType.OpenHide);
                Root.Open<Window_SpellLearn>()?.OpenWindow();
                break;
            default:
                TDebug.LogError($"错误处理的类型{node.CacheString}");
                break;
        }
    }

    /// <summary>What the player is or has.</summary>
    static bool Ask(MindTreeNode node)
    {
        var id = node.TryGetInt(0);
        var value = node.TryGetInt(1);
        var player = State.PlayerData;
        switch (node.Type)
        {
            case MindTreeNodeType.getLevel:
                return player.Level >= id;
            // Task items are looked up in the map save, where SaveOf puts them, and others in what
            // the player owns. An unknown item falls to the default and counts as no.
            case MindTreeNodeType.getItem when Table<Item>.Get(id) is { } item:
                return item.MyType == Item.ItemType.Task
                    ? State.GetMapSaveCondition(SaveType.Item, id, out var found) && found >= value
                    : State.GetItemNum(id) >= value;
            case MindTreeNodeType.getSpell:
                return State.GetSpellByBaseIdx(id) > 0;
            case MindTreeNodeType.getSect:
                return (int)player.MySect == id;
            case MindTreeNodeType.getAtt:
                return player.GetPromTypeNum((PromType)id) >= value;
            case MindTreeNodeType.getRandom:
                return Rand.Int(0, AllChances) < id;
            case MindTreeNodeType.getEvent:
                // A value of 0 accepts any saved status from 0 up: status 2 passes for 0, but not
                // for 1. With nothing saved the answer is no.
                return State.GetMapSaveCondition(SaveType.Event, id, out var status) && (status == value || value == 0 && status >= 0);
            default:
                return false;
        }
    }

    // ---- ways out of the map

    static void OpenShop(int shopId)
    {
        if (!Shop.GetShopOpen(shopId, Player, out var closed) && Refuse(closed))
            return;
        GameClient.Instance.Ask<S2C_StoreInfo>(MessageBridge.Instance.C2S_StoreInfo(shopId, !State.ShopAccessor.IsShopInit), store =>
            Root.OpenWindowWithHide<Window_PrestigeStore>([WinName.Window_NpcInteract])?.OpenWindow(store.ShopId)
        );
    }

    /// <summary>
    /// The checks go in order, and the first whose Refuse returns true ends the attempt. The count
    /// is compared with &gt;=, so with a limit of 3 the fourth entry is refused.
    /// </summary>
    static void EnterContestedLand(int mapId)
    {
        if (State.PlayerData.Level < GameConstUtils.module_pvp_res_map && Refuse("等级不足"))
            return;
        if (!Window_PVPResMapInfo.IsInActivityTime() && Refuse("不在活动时间内"))
            return;
        if (State.ActivityData.pvpResMapNum >= GameConstUtils.num_pvp_res_map_enter && Refuse("今日次数不足"))
            return;
        Root.Open<Window_PVPResourceMap>(CloseUIEvent.CloseAll)?.OpenWindow(false, mapId);
    }
}
