/*
 * Plays the removal of a role from the slot in the role window. The role is first made over a bare
 * connection, then removed in the client: once with the question cancelled, once confirmed.
 * Afterwards both sides are looked at, the server for the player and the slot for being empty.
 */
namespace Client.Tests;

public sealed class RemoveRoleTests
{
    [Fact]
    public void A_name_is_struck_from_the_roll_after_a_question()
    {
        using var game = new TestGame();
        int uid;
        // The bare connection is closed before the client enters the same account. Its uid is kept
        // to look the player up later.
        using (var first = RawPlayer.New(game.Server, "struck001"))
            uid = first.Uid;
        game.EnterAccount("struck001");
        game.Press("Window_ChooseServer CurServer BtnChoose");
        game.Press("Window_ChooseRole Part_RoleSaveItem BtnRemove");
        game.Tap("Window_MessageBox BtnCancel");
        Assert.False(UIRootMgr.Instance!.IsLoading); // nothing is asked for
        game.Tap("Window_ChooseRole Part_RoleSaveItem BtnRemove");
        game.Confirm();
        game.Until(() => !game.Shows("Window_ChooseRole BtnRemove"));
        // The lookup runs through Server.Do because the player list belongs to the server.
        Assert.Null(game.Server.Do(() => game.Server.Find(uid)));
        // Selecting the slot leads to creating a role again, as it does for a new account.
        game.Press("Window_ChooseRole Part_RoleSaveItem BtnSelect");
        game.Until(() => game.Shows("Window_CreateRole"));
    }
}
