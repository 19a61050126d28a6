namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_EnterDungeonMap(int mapIdx) { var p = Pooled<C2S_EnterDungeonMap>(); p.MapIdx = mapIdx; return p; }

    public IPacket C2S_MapSave(List<NetMapSaveItem> saveList, int rolePos)
    {
        var p = Pooled<C2S_MapSave>();
        (p.SaveList, p.RolePos) = (saveList, rolePos);
        return p;
    }

    public IPacket C2S_MapEnd(int endId, MapEndType endType) { var p = Pooled<C2S_MapEnd>(); p.EndId = endId; p.EndType = endType; return p; }
    public IPacket C2S_MapEventReward(int eventId) { var p = Pooled<C2S_MapEventReward>(); p.EventId = eventId; return p; }
    public IPacket C2S_FinishMapEventAll(int mapId) { var p = Pooled<C2S_FinishMapEventAll>(); p.MapId = mapId; return p; }
    public IPacket C2S_EnterResMap(bool useDiamond, int mapId) { var p = Pooled<C2S_EnterResMap>(); p.UseDiamond = useDiamond; p.MapId = mapId; return p; }
    public IPacket C2S_ResMapDice(bool useDiamond) { var p = Pooled<C2S_ResMapDice>(); p.useDiamond = useDiamond; return p; }
    public IPacket C2S_ResMapEnd() => Pooled<C2S_ResMapEnd>();
    public IPacket C2S_PVPResMapEnterPVE(bool useDiamond) { var p = Pooled<C2S_PVPResMapEnterPVE>(); p.UseDiamond = useDiamond; return p; }
    public IPacket C2S_PVPResMapEnd() => Pooled<C2S_PVPResMapEnd>();
    public IPacket C2S_PVPResMapSectReward() => Pooled<C2S_PVPResMapSectReward>();
    public IPacket C2S_ResMapExit(int objIdx) { var p = Pooled<C2S_ResMapExit>(); p.Idx = objIdx; return p; }

    public S2C_SnapshotDungeonMap S2C_SnapshotDungeonMap(Wire ios) => Read<S2C_SnapshotDungeonMap>(ios);
    public S2C_EnterDungeonMap S2C_EnterDungeonMap(Wire ios) => Read<S2C_EnterDungeonMap>(ios);
    public S2C_MapSave S2C_MapSave(Wire ios) => Read<S2C_MapSave>(ios);
    public S2C_MapEnd S2C_MapEnd(Wire ios) => Read<S2C_MapEnd>(ios);
    public S2C_MapEventReward S2C_MapEventReward(Wire ios) => Read<S2C_MapEventReward>(ios);
    public S2C_FinishMapEventAll S2C_FinishMapEventAll(Wire ios) => Read<S2C_FinishMapEventAll>(ios);
    public S2C_SnapshotMapEvent S2C_SnapshotMapEvent(Wire ios) => Read<S2C_SnapshotMapEvent>(ios);
    public S2C_SnapshotFairyMapPlayer S2C_SnapshotFairyMapPlayer(Wire ios) => Read<S2C_SnapshotFairyMapPlayer>(ios);
    public S2C_EnterResMap S2C_EnterResMap(Wire ios) => Read<S2C_EnterResMap>(ios);
    public S2C_ResMapDice S2C_ResMapDice(Wire ios) => Read<S2C_ResMapDice>(ios);
    public S2C_ResMapEnd S2C_ResMapEnd(Wire ios) => Read<S2C_ResMapEnd>(ios);
    public S2C_SnapshotResMapInfo S2C_SnapshotResMapInfo(Wire ios) => Read<S2C_SnapshotResMapInfo>(ios);
    public S2C_SnapshotPVPResMapInfo S2C_SnapshotPVPResMapInfo(Wire ios) => Read<S2C_SnapshotPVPResMapInfo>(ios);
    public S2C_PVPResMapEnterPVE S2C_PVPResMapEnterPVE(Wire ios) => Read<S2C_PVPResMapEnterPVE>(ios);
    public S2C_PVPResMapEnd S2C_PVPResMapEnd(Wire ios) => Read<S2C_PVPResMapEnd>(ios);
    public S2C_PVPResMapSectReward S2C_PVPResMapSectReward(Wire ios) => Read<S2C_PVPResMapSectReward>(ios);
    public S2C_SnapshotPVPResSectPoint S2C_SnapshotPVPResSectPoint(Wire ios) => Read<S2C_SnapshotPVPResSectPoint>(ios);
}
