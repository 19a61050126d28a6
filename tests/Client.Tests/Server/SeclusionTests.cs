/*
 * Starts a meditation and a retreat for one hero and shows that each refuses a second start of its
 * own kind only. Finishing the meditation makes room for another while the retreat still runs.
 */
namespace Client.Tests;

public class SeclusionTests : ServerBench
{
    [Fact]
    public void A_retreat_and_a_meditation_go_on_side_by_side()
    {
        const int running = ServerStatusCode.LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING;
        using var player = RawPlayer.New(Server);
        Server.Command($"give {player.Uid} exp 2000");
        player.Ask<S2C_ZazenStart>(new C2S_ZazenStart());
        player.Ask<S2C_RetreatStart>(new C2S_RetreatStart());
        Assert.Equal(running, player.Refused<S2C_ZazenStart>(new C2S_ZazenStart()));
        Assert.Equal(running, player.Refused<S2C_RetreatStart>(new C2S_RetreatStart()));
        player.Ask<S2C_ZazenFinish>(new C2S_ZazenFinish());
        player.Ask<S2C_ZazenStart>(new C2S_ZazenStart());
    }
}
