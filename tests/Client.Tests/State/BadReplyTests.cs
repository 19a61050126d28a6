/*
 * Feeds the running game replies of each S2C_ type in six fillings, and attribute snapshots of 256
 * kinds with odd values, to see that none leaves an exception behind. Errors are gathered under
 * the name of the reply that caused them and asserted empty only at the end, so one run shows them
 * all.
 */
namespace Client.Tests;

public class BadReplyTests
{
    /// <summary>All kinds of replies and of single values, with numbers that no row has.</summary>
    static IEnumerable<Packet> Replies =>
        [
            .. from type in MessageTests.Types
            where type.Name.StartsWith("S2C_", StringComparison.Ordinal)
            from first in Enumerable.Range(0, 6)
            select MessageTests.Filled(type, first),
            .. from kind in Enumerable.Range(0, 256)
            from value in (int[])[-1, 97, int.MaxValue]
            select new S2C_SnapshotPlayerAttribute { Type = (PlayerAttribute)kind, Attributes = [value, value, value, value, value] },
            .. from kind in Enumerable.Range(0, 256)
            from value in (long[])[-1, 97, int.MaxValue]
            select new S2C_SnapshotPlayerAttributeLong { Type = (PlayerAttribute)kind, Attributes = [value, value, value, value, value] },
        ];

    /// <summary>What is refused on purpose: a message that breaks off, and payments of another platform.</summary>
    static readonly string[] refusals = [nameof(WireException), nameof(PlatformNotSupportedException)];

    [Fact]
    public void Nothing_that_a_server_may_tell_stops_the_next_reply()
    {
        using var game = new LobbyGame();
        var failed = new HashSet<string>();
        foreach (var several in Replies.Chunk(40))
        {
            foreach (var reply in several)
            {
                game.Tell(reply);
                // Checked after each reply, so that an error is put down to the right one;
                // attribute snapshots add their kind.
                Check(reply.GetType().Name + (reply as S2C_SnapshotPlayerAttribute)?.Type);
            }
            // Some errors show only when a frame runs, so one follows every 40 replies and is
            // blamed on the whole group.
            game.Host.Frame();
            Check("the frame after " + string.Join(", ", several.Select(r => r.GetType().Name).Distinct()));
        }
        Assert.Empty(failed);
        // An ordinary reply must still take effect after all the bad ones.
        game.Tell(new S2C_SnapshotPlayerAttribute { Type = PlayerAttribute.Gold, Attributes = [5] });
        Assert.Equal(5, LobbyGame.State.PlayerData.Gold);
        GameClient.Instance.Init(); // nobody is reminded of any of this

        // Errors that do not mention an exception are ignored, and a refusal counts as one only if
        // the error starts with its name.
        void Check(string what) =>
            failed.UnionWith(
                from error in game.TakeErrors()
                where error.Contains("Exception") && !refusals.Any(error.StartsWith)
                select $"{what}: {error}"
            );
    }
}
