namespace Shared;

/// <summary>
/// The player's progress in the secret-realm map. A save changes it at once,
/// so that conditions see the new values before the server has answered.
/// </summary>
public sealed class DungeonMapAccessor : IWired
{
    public enum MapSaveType
    {
        None,
        RolePos,
        Item,
        Event,
        Npc,
        EnterClose,
        ConsumeInventoryItem,
    }

    public bool IsEntered;
    public int MapIdx;

    /// <summary>The cell of the role, x + y × width.</summary>
    public int RolePos;

    /// <summary>The map's own items.</summary>
    public OrderedDictionary<int, int> ItemDic = [];

    /// <summary>The state of its characters.</summary>
    public OrderedDictionary<int, int> NpcDic = [];

    /// <summary>The state of its events.</summary>
    public OrderedDictionary<int, int> EventDic = [];

    /// <summary>Cells whose event does not run again.</summary>
    public List<int> EnterClosePos = [];

    public DungeonMapAccessor() { }

    /// <summary>A copy that shares the three tables.</summary>
    public DungeonMapAccessor(DungeonMapAccessor origin)
    {
        IsEntered = origin.IsEntered;
        MapIdx = origin.MapIdx;
        RolePos = origin.RolePos;
        ItemDic = origin.ItemDic;
        NpcDic = origin.NpcDic;
        EventDic = origin.EventDic;
        EnterClosePos = [.. origin.EnterClosePos];
    }

    public void Body(Wire w)
    {
        w.Bool(ref IsEntered);
        if (!IsEntered)
            return;
        w.U8(ref RolePos)
            .I32(ref MapIdx)
            .Map(ref ItemDic, (Wire w, ref int id, ref int count) => w.I32(ref id).I16(ref count))
            .Map(ref NpcDic, Status)
            .Map(ref EventDic, Status)
            .Ints(ref EnterClosePos, 1, false);
    }

    static void Status(Wire w, ref int id, ref int status) => w.I32(ref id).U8(ref status);

    public void SetMapSave(List<NetMapSaveItem> saveList)
    {
        foreach (var save in saveList)
            SetMapSave(save.SaveType, save.SaveId, save.SaveValue);
    }

    public void SetMapSave(MapSaveType saveType, int saveId, int saveValue)
    {
        IsEntered = true;
        switch (saveType)
        {
            case MapSaveType.Item:
                Set(ItemDic, ItemDic.GetValueOrDefault(saveId) + saveValue);
                break;
            case MapSaveType.Event:
                Set(EventDic, saveValue);
                break;
            case MapSaveType.Npc:
                Set(NpcDic, saveValue);
                break;
            case MapSaveType.EnterClose:
                if (!EnterClosePos.Contains(saveValue))
                    EnterClosePos.Add(saveValue);
                break;
        }

        // only a value that is already there may become negative
        void Set(OrderedDictionary<int, int> values, int value) => values[saveId] = values.ContainsKey(saveId) ? value : Math.Max(0, value);
    }

    public List<int> GetFinishEvent() => [.. from e in EventDic where e.Value >= GameConstUtils.MapEventFinishStatus select e.Key];
}
