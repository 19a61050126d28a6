/*
 * Checks which area and passport host the client picks, when a notice opens and which status codes
 * end a session. ServerInfo and ServerNoticeInfo keep static state, so each test first sets what
 * it depends on. A bench is made for each case and disposed after it.
 */
using Engine;

namespace Client.Tests;

public class ServerInfoTests : IDisposable
{
    readonly TestBench bench = new();

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(5, 5, 5)] // an id is no count
    [InlineData(7, 2, 2)] // gone: the recommended one, from now on
    [InlineData(-1, 2, 2)]
    public void The_chosen_area_stays_as_long_as_it_exists(int stored, int area, int kept)
    {
        // The ids have a gap, so the id 5 is valid although there are only three areas.
        ServerInfo.ServerList = [new() { Idx = 1 }, new() { Idx = 2 }, new() { Idx = 5 }];
        ServerInfo.RecommendServer = 2;
        ServerInfo.SetCurServer(stored);
        Assert.Equal(area, ServerInfo.GetCurServer()!.Idx);
        Assert.Equal(kept, Prefs.GetInt("CurSeverAreaId"));
    }

    [Theory]
    [InlineData(-1, 3)]
    [InlineData(3, 9)]
    [InlineData(9, 1)]
    [InlineData(77, 1)]
    public void Passport_hosts_are_tried_in_a_circle_from_the_last_good_one(int tried, int next)
    {
        // With 3 as the good host, -1 starts there, 3 leads on to 9, and 9 wraps round to 1; the
        // unknown 77 also gives 1.
        ServerInfo.PassPortHostList = [new() { Idx = 1 }, new() { Idx = 3 }, new() { Idx = 9 }];
        ServerInfo.SetCurPassPortHost(3);
        Assert.Equal(next, ServerInfo.GetCurPassPortHost(tried)!.Idx);
    }

    [Theory]
    [InlineData(0.5, 0, false, false)]
    [InlineData(5.0, 0, true, false)]
    [InlineData(5.1, 0, true, true)]
    [InlineData(5.1, 1, false, false)] // it ended in 1970
    public void A_notice_shows_once_or_at_every_start(double version, long end, bool first, bool again)
    {
        ServerInfo.NoticeVersion = version;
        ServerNoticeInfo.EndTime = end;
        // The order matters, as the first call can change the answer of the second: 5.0 opens
        // once, 5.1 both times.
        Assert.Equal((first, again), (ServerInfo.NeedOpenNotice(), ServerInfo.NeedOpenNotice()));
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(ServerStatusCode.GLOBAL_WARN_CODE_JIN_BI_BU_ZU, false)]
    [InlineData(ServerStatusCode.LOBBY_WARN_BEI_BAO_YI_MAN, false)]
    [InlineData(ServerStatusCode.GLOBAL_ERROR_CODE_ZHANG_HAO_CHONG_FU_DENG_LU, true)]
    public void An_error_ends_the_session_and_a_warning_does_not(int status, bool ends) =>
        Assert.Equal(ends, new ServerStatusHandle().IsError(status));
}
