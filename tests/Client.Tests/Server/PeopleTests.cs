using LocalServer;

namespace Client.Tests;

public class PeopleTests : ServerBench
{
    [Fact]
    public void Chance_comes_out_the_same_on_every_machine()
    {
        Assert.Equal((0xbb24fce52f5e10d7UL, 0x4e457fc668daae45UL), (Draw.Mix(1), Draw.Mix(1, 2)));
        Assert.Equal((.305748, 1.001832), (Math.Round(Draw.Unit(1, 2), 6), Math.Round(Draw.Bell(1, 2), 6)));
    }

    /// <summary>0 before the arrival. The world begins on a Monday.</summary>
    [Theory]
    [InlineData(1, 25, 36, 75, 154, 295, 480)]
    [InlineData(16, 1, 10, 29, 60, 117, 234)]
    [InlineData(19, 10, 22, 60, 83, 83, 83)]
    [InlineData(23, 0, 0, 0, 91, 215, 454)]
    [InlineData(157, 90, 94, 118, 180, 312, 480)]
    public void The_others_grow_by_their_own_habits(int id, params int[] levels) =>
        Assert.Equal(levels, new[] { .5, 1.5, 7.9, 30.25, 100.5, 365.5 }.Select(day => Person.At(Server.People.Rows[id - 1], day, day % 7)?.Level ?? 0));
}
