using System.Numerics;

namespace Client;

/// <summary>The grid of a map: its cells, where they lie on the screen and what happens on them.</summary>
public sealed class DungeonMapData : MapData
{
    /// <summary>How large a cell is.</summary>
    public static readonly Vector2 ItemSize = new(180, 180);

    /// <summary>The way from one cell to the next: rows go down.</summary>
    public static readonly Vector2 Detla = new(180, -180);

    public MindTreeMapCtrl? TreeData;

    public DungeonMapData(int mapIdx)
        : base(Table<MapData>.Get(mapIdx))
    {
        if (Idx != mapIdx)
            TDebug.LogError($"地图配置有错 ,idx={mapIdx}");
    }

    /// <summary>A map of the realm war. Nobody walks on it.</summary>
    /// <param name="isCrossMap">not read: it only tells this constructor from the other</param>
    public DungeonMapData(int crossMapIdx, bool isCrossMap)
        : base(Table<CrossMap>.Get(crossMapIdx)) { }

    public int Width => Size.ElementAtOrDefault(0);
    public int Height => Size.ElementAtOrDefault(1);

    /// <summary>The middle of the first cell; the grid lies around its parent's middle.</summary>
    public Vector2 StartPos => new Vector2(1 - Width, 1 - Height) * Detla / 2;

    public bool GetWalkable(XyCoordRef? xy) => GetNodeIndex(xy) is >= 0 and var cell && !(Walkable >> cell).IsEven;

    public int GetNodeIndex(XyCoordRef? xy) => xy == null ? 0 : GetNodeIndex(xy.m_X, xy.m_Y);

    public int GetNodeIndex(int x, int y) => x + y * Width;

    public XyCoordRef GetNodeXyByIndex(int _index) => Width == 0 ? new(_index, 0) : new(_index % Width, _index / Width);

    public string GetTerrainType(int nodeIndex) => TerrainType.ElementAtOrDefault(nodeIndex) ?? "";

    public Vector2 GetPos(int x, int y) => StartPos + new Vector2(x, y) * Detla;
}
