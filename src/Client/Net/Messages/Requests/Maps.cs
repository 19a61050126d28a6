/*
 * Requests for entering, saving and leaving maps, and for the rewards found in them. A request
 * with fields writes them through Body in a fixed order; those that only announce something
 * consist of their code alone. MapEndType belongs to C2S_MapEnd, which sends it as a byte with an
 * id.
 */
namespace Client;

/// <summary>
/// The order is part of the protocol, since the number travels: PlayerExit is 0, TriggerEnd 1, Dead
/// 2 and EventFailEnd 3. A new member belongs at the end, or the later ones change their meaning on
/// the wire.
/// </summary>
public enum MapEndType { PlayerExit, TriggerEnd, Dead, EventFailEnd }

public sealed class C2S_EnterDungeonMap() : Packet(NetCode_C.EnterDungeonMap)
{
    public int MapIdx;
    public override void Body(Wire w) => w.I32(ref MapIdx);
}

public sealed class C2S_MapSave() : Packet(NetCode_C.MapSave)
{
    public int RolePos;
    public List<NetMapSaveItem> SaveList = [];
    /// <summary>
    /// RolePos is one byte, 0 to 255; the records come after it, and an empty SaveList is passed on
    /// like a full one.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref RolePos).Records(ref SaveList);
}

public sealed class C2S_MapEnd() : Packet(NetCode_C.MapEnd)
{
    public MapEndType EndType;
    public int EndId;
    /// <summary>
    /// EndId goes out with each EndType, as 0 when the caller has not set it, so the layout does
    /// not depend on the reason.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref EndType).I32(ref EndId);
}

public sealed class C2S_MapEventReward() : Packet(NetCode_C.MapEventReward)
{
    public int EventId;
    public override void Body(Wire w) => w.I32(ref EventId);
}

public sealed class C2S_FinishMapEventAll() : Packet(NetCode_C.FinishMapEventAll)
{
    public int MapId;
    public override void Body(Wire w) => w.I32(ref MapId);
}

public sealed class C2S_EnterResMap() : Packet(NetCode_C.EnterResMap)
{
    public bool UseDiamond;
    public int MapId;
    /// <summary>
    /// The flag goes ahead of the id; C2S_EnterDungeonMap sends the id alone.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref UseDiamond).I32(ref MapId);
}

public sealed class C2S_ResMapDice() : Packet(NetCode_C.ResMapDice)
{
    public bool useDiamond;
    public override void Body(Wire w) => w.Bool(ref useDiamond);
}

public sealed class C2S_ResMapEnd() : Packet(NetCode_C.ResMapEnd);

public sealed class C2S_PVPResMapEnterPVE() : Packet(NetCode_C.PVPResMapEnterPVE)
{
    public bool UseDiamond;
    public override void Body(Wire w) => w.Bool(ref UseDiamond);
}

public sealed class C2S_PVPResMapEnd() : Packet(NetCode_C.PVPResMapEnd);
public sealed class C2S_PVPResMapSectReward() : Packet(NetCode_C.PVPResMapSectReward);

public sealed class C2S_ResMapExit() : Packet(NetCode_C.ResMapExit)
{
    public int Idx;
    public override void Body(Wire w) => w.I32(ref Idx);
}
