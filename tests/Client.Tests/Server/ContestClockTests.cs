/*
 * Checks when contests and their stages begin, and how a running server's contest clocks can be
 * moved. The first test computes editions straight from a fixed Monday and compares each as one
 * line of text, asking the server nothing. The second sends text commands to the server, walks
 * every contest forward stage by stage until edition 3, and then sets it back to the calendar.
 */
using LocalServer;

namespace Client.Tests;

public class ContestClockTests : ServerBench
{
    const long Hour = 3_600_000;
    const long Day = 24 * Hour;
    /// <summary>
    /// Midnight at UTC+8, so the expected days and hours hold whatever time zone the machine runs
    /// in.
    /// </summary>
    static readonly long monday = new DateTimeOffset(2026, 3, 2, 0, 0, 0, TimeSpan.FromHours(8)).ToUnixTimeMilliseconds();

    /// <summary>Stages with the day and hour on which they begin, counted from the Monday of the world's first week; then the battles up to the last eight and theirs.</summary>
    [Theory]
    [InlineData(Contest.Elite, 1, "1:7/0 2:14/22 3:15/0 4:18/20.35 5:19/0 6:25/20.18 end:26/0 20 + 12")]
    [InlineData(Contest.Elite, 2, "1:26/0 2:28/22 3:29/0 4:32/20.35 5:33/0 6:39/20.18 end:40/0 20 + 12")]
    [InlineData(Contest.Avatar, 1, "1:21/0 2:27/0 3:28/10 4:34/22 5:35/0 6:41/20.85 end:49/0 11 + 0")]
    [InlineData(Contest.War, 2, "1:7/0 2:7/10 3:12/22 end:14/0 33 + 0")]
    public void The_calendar_says_when_stages_begin(Contest contest, int number, string expected)
    {
        var edition = Calendar.Of(contest, number, monday);
        // Writes whole days since that Monday, a slash and the hour as a decimal: 18/20.35 is day
        // 18 at about 20:21, and day 7 is the next Monday.
        string At(long time) => $"{(time - monday) / Day}/{Math.Round((time - monday) % Day / (double)Hour, 2)}";
        // For Elite, 20 + 12 means 20 battles by the start of stage 5 and 12 after it. Other
        // contests count all their battles first and so end in + 0.
        var firstBattles = contest == Contest.Elite ? edition.BattlesBy(edition.From(5)) : edition.Battles.Length;
        Assert.Equal(
            expected,
            $"{string.Join(' ', edition.Stages.Select(s => $"{s.Stage}:{At(s.From)}"))} end:{At(edition.Ends)} {firstBattles} + {edition.Battles.Length - firstBattles}"
        );
    }

    [Fact]
    public void A_command_leads_through_all_stages_of_two_editions_and_back()
    {
        foreach (var contest in Enum.GetValues<Contest>())
        {
            var seen = new List<(int Edition, int Stage)>();
            for (var moves = 0; Server.Do(() => Server.Clock(contest).Edition.Number) < 3; moves++)
            {
                // Without this limit a command that moves nothing would loop forever.
                Assert.True(moves < 200, $"{contest} stands still");
                seen.Add(Server.Do(() => (Server.Clock(contest).Edition.Number, Server.Clock(contest).Stage)));
                Server.Command($"next {contest}");
            }
            // Only edition 2 has to be seen whole; stages seen of edition 1 are merely extra
            // members of the superset.
            var stages = Server.Do(() => Server.Clock(contest).EditionOf(2).Stages.Select(s => (2, s.Stage))).ToHashSet();
            Assert.Superset(stages, seen.ToHashSet());
            var clock = Server.Do(() => Server.Clock(contest));
            // The contest has been moved on, yet its time as sent to clients must still be the
            // server's present. The clock is read before Server.Now, so only the lower bound needs
            // slack, here 10 seconds.
            Assert.InRange(clock.OnWire(clock.Now), Server.Now - 10_000, Server.Now);
            Server.Command($"calendar {contest}");
            Assert.InRange(Server.Do(() => Server.Clock(contest).Now), Server.Now - 10_000, Server.Now);
        }
        Assert.Equal(Enum.GetValues<Contest>().Length, Server.Command("contests").Split('\n').Length);
        Assert.Throws<ArgumentException>(() => Server.Command("next nothing"));
    }
}
