namespace Client.Tests;

public class SeclusionTests : ServerBench
{
    [Fact]
    public void A_retreat_pays_and_ends_the_meditation_and_nobody_sits_down_during_it()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"give {player.Uid} exp 2000");
        player.Ask<S2C_ZazenStart>(new C2S_ZazenStart());
        player.Ask<S2C_RetreatStart>(new C2S_RetreatStart());
        var changes = player.Before.Where(m => m.Code == NetCode_S.SnapshotPlayerAttributeLong).Select(m => m.Body.Read<S2C_SnapshotPlayerAttributeLong>()).ToList();
        Assert.Equal(0, changes.Single(c => c.Type == PlayerAttribute.Zazen).Attributes[0]);
        Assert.Equal(ServerStatusCode.LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING, player.Refused<S2C_ZazenStart>(new C2S_ZazenStart()));
    }
}
