/*
 * Starts the game without naming a host and checks that server and notice are there.
 */
namespace Client.Tests;

public class LocalServerTests
{
    [Fact]
    public void The_server_that_comes_along_has_all_that_a_start_needs()
    {
        using var game = new TestGame();
        game.UntilLogin();
        Assert.Equal(("墨溪", "名册堂告示"), (ServerInfo.GetCurServer()!.Name, ServerNoticeInfo.NoticeList[0].Title));
    }
}
