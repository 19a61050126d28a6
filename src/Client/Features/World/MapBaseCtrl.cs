using Engine;

namespace Client;

/// <summary>Lays out the cells of any grid map, and keeps the role in view.</summary>
public static class MapBaseCtrl
{
    /// <summary>Cells between the middle of the view and its edge.</summary>
    const int Around = 2;

    /// <param name="isStart">not read</param>
    /// <returns>true</returns>
    public static bool Init(
        bool isStart,
        DungeonMapData myMapData,
        List<Window_DungeonMap.NodeItemObj> nodeItemList,
        SceneObject Part_DungeonMapItem,
        SceneNode NodeRoot
    )
    {
        TAppUtility.Instance.AddViewInstantiate(nodeItemList, Part_DungeonMapItem, NodeRoot, myMapData.Width * myMapData.Height);
        for (var i = 0; i < myMapData.Width * myMapData.Height; i++)
        {
            var cell = nodeItemList[i];
            var xy = myMapData.GetNodeXyByIndex(i);
            cell.Place(myMapData.GetPos(xy.m_X, xy.m_Y));
            cell.NameText.Value = myMapData.GetTerrainName(i);
            cell.IconImage.Sprite = myMapData.GetTerrainType(i);
            cell.IconImage.Opacity = myMapData.GetWalkable(xy) || cell.NameText.Value == "" ? 1 : .5f; // fog is fog
        }
        return true;
    }

    /// <summary>Puts the role on its cell and the cells around it into the middle.</summary>
    /// <param name="mapCenterXy">not read: the middle follows from the role's cell</param>
    public static void FreshByRoleXy(
        XyCoordRef mapCenterXy,
        XyCoordRef roleXy,
        DungeonMapData myMapData,
        SceneNode mapRoot,
        SceneNode? rolePoint
    )
    {
        var centre = GetCentre(roleXy, myMapData);
        var middle = myMapData.GetPos(centre.m_X, centre.m_Y);
        var role = myMapData.GetPos(roleXy.m_X, roleXy.m_Y);
        mapRoot.Position = new(-middle, 0);
        rolePoint?.Position = new(role, 0);
    }

    /// <summary>The cell in the middle of the view: the role's, but not too near to an edge.</summary>
    public static XyCoordRef GetCentre(XyCoordRef roleXy, DungeonMapData myMapData)
    {
        var width = myMapData.Width;
        var height = myMapData.Height;
        var x = Inside(roleXy.m_X, width, last: width - (width >= 5 ? 3 : 2));
        var y = Inside(roleXy.m_Y, height, last: height - 2); // downwards the view goes one cell further
        return new(x, y);
    }

    static int Inside(int at, int size, int last)
    {
        if (at < Around)
            return Around;
        return at + Around >= size ? last : at;
    }
}
