namespace Client.Tests;

public class BadReplyTests
{
    /// <summary>All kinds of replies and of single values, with numbers that no row has.</summary>
    static IEnumerable<Packet> Replies =>
    [
        .. from type in MessageTests.Types where type.Name.StartsWith("S2C_", StringComparison.Ordinal)
           from first in Enumerable.Range(0, 6) select MessageTests.Filled(type, first),
        .. from kind in Enumerable.Range(0, 256) from value in (int[])[-1, 97, int.MaxValue]
           select new S2C_SnapshotPlayerAttribute { Type = (PlayerAttribute)kind, Attributes = [value, value, value, value, value] },
        .. from kind in Enumerable.Range(0, 256) from value in (long[])[-1, 97, int.MaxValue]
           select new S2C_SnapshotPlayerAttributeLong { Type = (PlayerAttribute)kind, Attributes = [value, value, value, value, value] },
    ];

    [Fact]
    public void Nothing_that_a_server_may_tell_stops_the_next_reply()
    {
        using var game = new TestPlayer();
        foreach (var reply in Replies)
        {
            game.Tell(reply);
            Assert.DoesNotContain(game.TakeErrors(), error => error.Contains("Exception") && !error.StartsWith("WireException", StringComparison.Ordinal));
        }
        game.Tell(new S2C_SnapshotPlayerAttribute { Type = PlayerAttribute.Gold, Attributes = [5] });
        Assert.Equal(5, game.State.PlayerData.Gold);
    }
}
