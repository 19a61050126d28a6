namespace Shared;

/// <summary>One value that a map keeps for its next visit.</summary>
public sealed class NetMapSaveItem(DungeonMapAccessor.MapSaveType saveType, int saveId, int saveValue) : IWired
{
    public DungeonMapAccessor.MapSaveType SaveType = saveType;
    public int SaveId = saveId;
    public int SaveValue = saveValue;

    public NetMapSaveItem()
        : this(default, 0, 0) { }

    public void Body(Wire w) => w.U8(ref SaveType).I32(ref SaveId).I32(ref SaveValue);
}
