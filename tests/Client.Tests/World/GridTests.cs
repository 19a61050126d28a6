/*
 * Checks the arithmetic of the realm's grid on small maps that are put into the table for the
 * purpose: cell numbers, positions, walkable ground, directions and the centre of the view.
 */
namespace Client.Tests;

public class GridTests : IClassFixture<Tables.Restored>
{
    static DungeonMapData Map(int width, int height)
    {
        Tables.Load();
        const int idx = 900_002;
        // Replaces the row at each call, so each case sets its own size. Bits 0 and 9 are set,
        // hence only these cells are ground.
        Table<MapData>.Rows[idx] = new()
        {
            Idx = idx,
            Size = [width, height],
            Walkable = 0b10_0000_0001,
        };
        return new(idx);
    }

    [Theory]
    [InlineData(5, 5, 4, 4, "(2,3)")]
    [InlineData(5, 5, 0, 0, "(2,2)")]
    [InlineData(5, 5, 2, 2, "(2,2)")]
    [InlineData(4, 4, 3, 3, "(2,2)")]
    [InlineData(9, 9, 5, 4, "(5,4)")]
    public void The_view_follows_the_role_up_to_the_edges(int width, int height, int x, int y, string centre) =>
        Assert.Equal(centre, MapBaseCtrl.GetCentre(new(x, y), Map(width, height)).ToString());

    [Fact]
    public void A_cell_has_a_number_a_place_and_perhaps_ground_to_walk_on()
    {
        var map = Map(5, 4);
        Assert.Equal(("(2,1)", 7), (map.GetNodeXyByIndex(7).ToString(), map.GetNodeIndex(2, 1)));
        // Neighbouring cells lie 180 apart around the middle: four steps make 720 across, three
        // make 540 down.
        Assert.Equal((new(-360, 270), new(360, -270)), (map.GetPos(0, 0), map.GetPos(4, 3)));
        Assert.Equal([0, 9], Enumerable.Range(0, 40).Where(cell => map.GetWalkable(map.GetNodeXyByIndex(cell))));
        Assert.Equal(
            [ActionFourDir.Up, ActionFourDir.Down, ActionFourDir.Left, ActionFourDir.Right],
            new XyCoordRef[] { new(2, 1), new(2, 3), new(1, 2), new(2, 2) }.Select(to => XyCoordRef.GetDir(new(2, 2), to))
        );
    }
}
