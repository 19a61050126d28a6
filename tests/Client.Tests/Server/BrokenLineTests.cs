namespace Client.Tests;

public class BrokenLineTests
{
    [Fact]
    public void A_broken_line_comes_back_by_itself_with_what_came_meanwhile_and_a_closed_one_leads_to_the_login()
    {
        using var game = new LobbyGame();
        game.Command($"cut {game.Uid}");
        game.Server.Do(() =>
        {
            game.Server.Find(game.Uid)!.Line = null;
            game.Server.Find(game.Uid)!.AddItem(1203021011, 2);
        });
        game.Until(() => LobbyGame.State.GetItemNum(1203021011) == 2);
        game.Until(() => game.Server.Do(() => game.Server.Find(game.Uid)!.Line != null));

        game.Command($"close {game.Uid}");
        game.Until(() => LobbyGame.Box == "连接已断开");
    }

    [Fact]
    public void What_was_asked_while_the_line_broke_is_asked_again_and_nothing_waits_for_ever()
    {
        using var game = new LobbyGame();
        game.Command($"mail {game.Uid} 来信 山门已开");
        game.Server.Do(() =>
        {
            game.Server.Find(game.Uid)!.Line!.Cut();
            game.Server.Find(game.Uid)!.Line = null;
        });
        game.Server.Do(() => game.Server.Find(game.Uid)!.Gain(GamePlayer.WealthType.Diamond, 500));
        var letters = -1;
        LobbyGame.State.Pull(PullInfoType.MailList, 0, () => letters = LobbyGame.State.MailData.MailList.Count);
        game.Until(() => game.Server.Do(() => game.Server.Find(game.Uid)!.Line != null));
        game.Until(() => letters > 0 && !UIRootMgr.Instance!.IsLoading);
        Assert.Equal(500, LobbyGame.State.PlayerData.Diamond);

        // a request of a window is forgotten: the player can press again
        game.Command($"cut {game.Uid}");
        UIRootMgr.Instance!.IsLoading = true;
        game.Until(() => !UIRootMgr.Instance.IsLoading && !UIRootMgr.Instance.IsReconnecting);
    }
}
