/*
 * Feeds login packets to a client without a server and checks what PlayerPrefsBridge then holds,
 * what is stored in Prefs and which subscriber hears of a change. A login here is
 * S2C_SnapshotRole, which names the player, followed by S2C_SnapshotEnterBotting, which closes the
 * login and which Enter builds. Each test starts its own TestPlayer, so the state starts out
 * fresh.
 */
using Engine;

namespace Client.Tests;

/// <summary>What a login leaves in the player's state, and who learns of it.</summary>
public class LoginTests
{
    static S2C_SnapshotEnterBotting Enter(bool newMail = false) =>
        new()
        {
            IsHaveNewMail = newMail,
            ServerTime = 1_700_000_000_000,
            AchievePoint = 40,
            FormatAccessor = new() { NimbusWormIndex = 3 },
            CompanionAccessor = new() { CurCompanion = 12 },
        };

    [Fact]
    public void Nothing_of_the_first_player_is_left_for_the_second()
    {
        using var game = new TestPlayer();
        var first = game.State;
        game.Tell(
            new S2C_SnapshotRole
            {
                Uid = 71,
                Level = 9,
                Name = "沈砚",
                Gold = 500,
                IconList = [4],
            }
        );
        game.Tell(new S2C_SnapshotInventory { ItemInventory = [Table<Item>.Copy(Tables.Herb)!] });
        game.Tell(Enter());
        Assert.Equal(
            (true, 500, 3, 12, 40),
            (
                first.IsEnterBotFinish,
                first.PlayerData.Gold,
                first.FormatAccessor.NimbusWormIndex,
                first.CompanionAccessor.CurCompanion,
                first.AchievementAccessor.AchievePoint
            )
        );
        // ServerTime has become the client's clock. That clock is static, so it outlives this test
        // until the next TestBench sets it again.
        Assert.Equal(1_700_000_000_000, AppTimer.CurTimeStampMsSecond);

        // Init puts a new state object in place of the old one. game.State looks up the current
        // one at each use, so second must be fetched after this call, while first still refers to
        // the old object and shows at the end that it was not overwritten.
        GameClient.Instance.Init(); // as at each return to the login
        game.Tell(
            new S2C_SnapshotRole
            {
                Uid = 72,
                Level = 1,
                Name = "许迟",
            }
        );
        var second = game.State;
        Assert.Equal(
            (false, "许迟", 0, 0, 0),
            (
                second.IsEnterBotFinish,
                second.PlayerData.Name,
                second.PlayerData.Gold,
                second.GetItemAllList(false).Count,
                second.AchievementAccessor.AchievePoint
            )
        );
        Assert.Equal("沈砚", first.PlayerData.Name);
    }

    [Theory]
    [InlineData(1, null, false, true, 1)] // the first letter of a new role
    [InlineData(1, 0, false, false, 0)]
    [InlineData(2, 1, false, true, 1)] // it has not been read yet
    [InlineData(2, 0, false, false, 0)]
    [InlineData(2, 0, true, true, 0)]
    public void The_first_letter_is_announced_until_it_is_read(int level, int? waiting, bool sent, bool announced, int waitsOn)
    {
        // The key ends in the Uid told below, so the mark belongs to this player. An unset mark is
        // not the same as 0: at level 1, unset announces the letter and stores 1, while 0 does
        // neither. In the last case the server's own flag announces mail and the mark stays 0.
        using var game = new TestPlayer();
        if (waiting is { } mark)
            Prefs.Set("reciveFirstMail73", mark);
        game.Tell(new S2C_SnapshotRole { Uid = 73, Level = level });
        game.Tell(Enter(sent));
        Assert.Equal((announced, waitsOn), (game.State.MailData.IsHaveNewMail, Prefs.GetInt("reciveFirstMail73")));
    }

    [Fact]
    public void A_window_that_subscribes_last_is_told_once_the_change_is_stored()
    {
        using var game = new TestPlayer();
        List<string> told = [];
        game.State.RegisterSnapShotHandler(PrefsSnapShotEventType.SnapshotCrossGold, () => told.Add("first"));
        // This registration takes the place of the first, which is never told. It reads CrossGold
        // only when called, so "second: 5" proves that the value is stored before the handler
        // runs.
        game.State.RegisterSnapShotHandler(PrefsSnapShotEventType.SnapshotCrossGold, () =>
            told.Add($"second: {game.State.PlayerData.CrossGold}")
        );
        Earn(5);
        // The lambda given here is not the one registered, yet the 6 is told to nobody: removal
        // goes by the event type, not by the handler.
        game.State.RemoveSnapShotHandler(PrefsSnapShotEventType.SnapshotCrossGold, () => { });
        Earn(6);
        Assert.Equal(["second: 5"], told);

        void Earn(int gold) => game.Tell(new S2C_SnapshotPlayerAttribute { Type = PlayerAttribute.CrossGold, Attributes = [gold] });
    }
}
