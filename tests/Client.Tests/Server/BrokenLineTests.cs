namespace Client.Tests;

public class BrokenLineTests
{
    [Fact]
    public void A_broken_line_comes_back_by_itself_with_what_came_meanwhile_and_a_closed_one_leads_to_the_login()
    {
        using var game = new LobbyGame();
        game.Command($"cut {game.Uid}");
        game.Server.Do(() => { game.Server.Find(game.Uid)!.Line = null; game.Server.Find(game.Uid)!.AddItem(1203021011, 2); });
        game.Until(() => LobbyGame.State.GetItemNum(1203021011) == 2);
        game.Until(() => game.Server.Do(() => game.Server.Find(game.Uid)!.Line != null));

        game.Command($"close {game.Uid}");
        game.Until(() => LobbyGame.Box == "连接已断开");
    }
}
