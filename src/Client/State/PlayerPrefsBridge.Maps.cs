namespace Client;

/// <summary>The secret-realm map that the player is in, and the rewards of map events.</summary>
public sealed partial class PlayerPrefsBridge
{
    /// <summary>Saves that the server has not answered yet, oldest first, and whether the waiting circle shows for them.</summary>
    readonly Queue<(List<NetMapSaveItem> Saves, Action Send, Action? Done, bool Waiting)> mMapSaves = new();

    /// <summary>The map without those.</summary>
    DungeonMapAccessor mSavedMap = new();

    void RegisterMaps()
    {
        Register(NetCode_S.SnapshotDungeonMap, S2C_SnapshotDungeonMap);
        Register(NetCode_S.SnapshotMapEvent, S2C_SnapshotMapEvent);
        Register(NetCode_S.SnapshotFairyMapPlayer, S2C_SnapshotFairyMapPlayer);
        GameClient.Instance.Refused.AddOnce(DropRefusedSave);
    }

    public void S2C_SnapshotDungeonMap(Wire reader)
    {
        DungeonMap = MessageBridge.Instance.S2C_SnapshotDungeonMap(reader).DungeonMap;
        mSavedMap = Alone(DungeonMap);
        PlayerData.InDungeonMapIdx = DungeonMap.IsEntered ? DungeonMap.MapIdx : 0;
    }

    public void S2C_SnapshotMapEvent(Wire reader)
    {
        var events = MessageBridge.Instance.S2C_SnapshotMapEvent(reader);
        if (events.MapId != 0)
            mMapEventAccessor.MapList.Add(events.MapId);
        foreach (var (id, status) in events.EventStatusPool)
            mMapEventAccessor.EventStatusPool[id] = status;
    }

    /// <summary>Changes the held map at once and tells the server; the action runs when the server has answered this save.</summary>
    /// <param name="mapType">makes no difference</param>
    public void SetMapSave(List<NetMapSaveItem>? saveList, Action? setOverCallback, MapData.MapType mapType)
    {
        if (saveList is null or [])
            return;
        DungeonMap.SetMapSave(saveList);
        foreach (var save in saveList)
            if (save.SaveType == DungeonMapAccessor.MapSaveType.RolePos)
                SaveUtils.SetIntInPlayer("RolePos", save.SaveValue);
        // a mere step keeps nobody waiting
        var waiting = saveList is not [{ SaveType: DungeonMapAccessor.MapSaveType.RolePos }];
        if (waiting)
            UIRootMgr.Instance?.IsLoading = true;
        TDebug.LogFormat("SetMapSave:{0}", DungeonMap.RolePos);
        var at = DungeonMap.RolePos;
        mMapSaves.Enqueue((saveList, Send, setOverCallback, waiting));
        Register(NetCode_S.MapSave, S2C_MapSave);
        Send();

        void Send() => GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_MapSave(saveList, at));
    }

    public void SetMapSave(DungeonMapAccessor.MapSaveType saveType, int saveId, int saveValue) =>
        SetMapSave([new(saveType, saveId, saveValue)], null, default);

    void S2C_MapSave(Wire reader)
    {
        if (!mMapSaves.TryPeek(out var save))
            return;
        mSavedMap.SetMapSave(save.Saves);
        EndMapSave();
        save.Done?.Invoke();
    }

    /// <summary>What was saved has not happened.</summary>
    static void DropRefusedSave(NetCode_S code)
    {
        if (code != NetCode_S.MapSave || Instance.mMapSaves.Count == 0)
            return;
        Instance.EndMapSave();
        Instance.mSavedMap.RolePos = Instance.DungeonMap.RolePos; // the role stays where she has walked to
        Instance.DungeonMap = Alone(Instance.mSavedMap);
        foreach (var later in Instance.mMapSaves)
            Instance.DungeonMap.SetMapSave(later.Saves);
    }

    /// <summary>Takes the oldest save off the list.</summary>
    void EndMapSave()
    {
        if (mMapSaves.Dequeue().Waiting && !mMapSaves.Any(other => other.Waiting))
            UIRootMgr.Instance?.IsLoading = false;
    }

    /// <summary>A copy that shares nothing.</summary>
    static DungeonMapAccessor Alone(DungeonMapAccessor map) =>
        new(map)
        {
            ItemDic = new(map.ItemDic),
            NpcDic = new(map.NpcDic),
            EventDic = new(map.EventDic),
        };

    /// <summary>One saved condition of the map that the player is in.</summary>
    public bool GetMapSaveCondition(DungeonMapAccessor.MapSaveType saveType, int saveId, out int saveValue)
    {
        saveValue = 0;
        if (!DungeonMap.IsEntered)
            return false;
        switch (saveType)
        {
            case DungeonMapAccessor.MapSaveType.RolePos:
                saveValue = SaveUtils.GetIntInPlayer("RolePos", 0);
                return true;
            case DungeonMapAccessor.MapSaveType.Item:
                return DungeonMap.ItemDic.TryGetValue(saveId, out saveValue);
            case DungeonMapAccessor.MapSaveType.Event:
                return DungeonMap.EventDic.TryGetValue(saveId, out saveValue);
            case DungeonMapAccessor.MapSaveType.Npc:
                return DungeonMap.NpcDic.TryGetValue(saveId, out saveValue);
            default:
                return false;
        }
    }

    /// <summary>Its tables of items, events and characters are the held ones.</summary>
    public DungeonMapAccessor GetDungeonMapCopy() => new(DungeonMap);

    public MapEventAccessor GetMapEventAccessorCopy() => new(mMapEventAccessor);

    public void SetMapEventInitState() => mMapEventAccessor.IsInitFinishedMap = true;

    public List<int> GetCanRewardList() => mMapEventAccessor.GetCanRewardEvents();

    public bool IsMapEventCanReward() => mMapEventAccessor.GetCanRewardEvents().Count > 0;

    /// <summary>What the player has picked up on the map.</summary>
    public List<Item> GetMapItemList()
    {
        var items = new List<Item>();
        foreach (var (id, number) in DungeonMap.ItemDic)
        {
            if (Table<Item>.Copy(id) is not { } item)
                continue;
            item.CurNum = number;
            items.Add(item);
        }
        return items;
    }

    public void S2C_SnapshotFairyMapPlayer(Wire reader) =>
        FairyMapPlayerList = MessageBridge.Instance.S2C_SnapshotFairyMapPlayer(reader).RankList;
}
