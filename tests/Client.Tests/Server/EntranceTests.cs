/*
 * Covers the ways into the game: first login, return after a restart or a broken line, change of
 * hero, rebirth, registration and the login queue. Each test opens raw connections to a real
 * server and checks both the answers and the snapshots that arrive ahead of them. Two tokens are
 * in play: the passport's, held by the player object, leads through the login, and the one in the
 * role snapshot takes a broken line up again. The last test sends malformed bytes to three ports
 * and checks that another player's connection survives.
 */
using LocalServer;

namespace Client.Tests;

public class EntranceTests : ServerBench
{
    [Fact]
    public void A_new_player_comes_in_with_role_and_bag_before_the_end_of_the_login()
    {
        using var player = RawPlayer.New(Server, sex: Hero.Sex.Female);
        // The order counts as well as the content: role, then bag, then the message that ends the
        // entrance.
        Assert.Equal([NetCode_S.SnapshotRole, NetCode_S.SnapshotInventory, NetCode_S.SnapshotEnterBotting], player.Codes);
        var role = player.Got<S2C_SnapshotRole>();
        const int woman = 1201000002;
        Assert.Equal((player.Uid, player.Uid, 1, woman, "无名"), (role.Idx, role.Uid, role.Level, role.HeroIdx, role.Name));
        Assert.Equal(
            [6, 6, 3, 5, 5, 9],
            [
                role.SpellList.Length,
                role.EquipList.Length,
                role.PetList.Length,
                role.AuxSkillList.Length,
                role.AuxToolList.Length,
                role.PrestigeList.Count,
            ]
        );
        // An empty slot is -1, not 0, because 0 is a valid place in the bag.
        Assert.All([.. role.SpellList, .. role.EquipList, .. role.PetList], slot => Assert.Equal(-1, slot));
        var end = player.Got<S2C_SnapshotEnterBotting>();
        Assert.Equal((3, 4), (end.FormatAccessor.SoulBodyList.Count, end.FormatAccessor.NimbusDict.Count));
    }

    [Fact]
    public void A_restart_of_the_server_goes_on_with_player_goods_and_passport()
    {
        // Draws a battle number before the restart; the one drawn afterwards must be higher, so
        // that no number is given out twice.
        var battle = Server.Do(Server.NextBattle);
        using var player = RawPlayer.New(Server);
        Server.Command($"give {player.Uid} gold 777");
        Server.Command($"give {player.Uid} {Tables.Herb} 3");
        player.Ask<S2C_SetPlayerName>(new C2S_SetPlayerName { Name = "宁小满" });
        Restart();
        Assert.True(Server.Do(Server.NextBattle) > battle);
        // The token was issued before the restart, so the passport service must have kept it too.
        using (var passport = new RawPlayer(Server.PassportPort))
            Assert.True(passport.Ask<S2C_PassportVerity>(new C2S_PassportVerity { Token = player.Token }).IsSuccess);
        using var back = player.Again(Server);
        var role = back.Got<S2C_SnapshotRole>();
        Assert.Equal(("宁小满", 777, true), (role.Name, role.Gold, role.IsSetName));
        Assert.Equal((Tables.Herb, 3), back.Got<S2C_SnapshotInventory>().ItemInventory.Select(i => (i.Idx, i.CurNum)).Single());
    }

    [Fact]
    public void After_a_broken_line_the_login_token_leads_back_and_a_wrong_one_does_not()
    {
        using var player = RawPlayer.New(Server);
        // This token comes from the role snapshot and is not the passport token used for a normal
        // login.
        var token = player.Got<S2C_SnapshotRole>().LoginToken;
        using var stranger = new RawPlayer(Server.Port);
        // A wrong token gets an ordinary answer with CanConnect false and not an error status,
        // hence Ask and not Refused.
        Assert.False(
            stranger
                .Ask<S2C_VerifyLogin>(
                    new C2S_VerifyLogin
                    {
                        Idx = player.Uid,
                        Uid = player.Uid,
                        Token = "guess",
                    }
                )
                .CanConnect
        );
        using var back = new RawPlayer(Server.Port);
        Assert.True(
            back.Ask<S2C_VerifyLogin>(
                new C2S_VerifyLogin
                {
                    Idx = player.Uid,
                    Uid = player.Uid,
                    Token = token,
                }
            ).CanConnect
        );
        // Taking up the line again sends the same snapshots as the first entrance, followed by one
        // more that marks the reconnect.
        Assert.Equal([.. player.Codes, NetCode_S.SnapshotReconnect], back.Codes);
        Assert.Equal(ServerStatusCode.GLOBAL_ERROR_CODE_ZHANG_HAO_CHONG_FU_DENG_LU, player.Read().Status); // the older line hears why it ends
    }

    [Fact]
    public void Who_goes_on_with_another_hero_has_left_the_first_one_only_now()
    {
        using var player = RawPlayer.New(Server);
        // Moves the server's time ten days on while the player stays connected. Had LastSeen kept
        // the time of the login, it would now be ten days old and far outside the one hour allowed
        // below.
        Server.TurnTo(Server.Now, 10 * 24);
        var other = player.Ask<S2C_CreateRole>(new C2S_CreateRole()).RoleUid;
        player.Ask<S2C_EnterGame>(new C2S_EnterGame { RoleUid = other });
        Assert.InRange(Server.Find(player.Uid)!.LastSeen, Server.Now - 3_600_000, Server.Now);
    }

    [Fact]
    public void Who_begins_anew_keeps_what_was_paid_for()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"give {player.Uid} jade 50");
        // Marks 30 of the 50 jade as bought. Only these pass to the new hero, so the role further
        // down starts with 30 and the other 20 are gone.
        Server.Do(() => Server.Find(player.Uid)!.Of<Payments.Purchases>().Jade = 30);
        Server.Command($"level {player.Uid} 20");
        Assert.Equal(30, player.Ask<S2C_HeroRebirth>(new C2S_HeroRebirth()).PayDiamond);
        player.Ask<S2C_HeroRebirthVerity>(new C2S_HeroRebirthVerity { sex = Hero.Sex.Female });
        Assert.Equal(
            ServerStatusCode.GLOBAL_WARN_CODE_WAN_JIA_SHU_JU_YI_CHANG,
            player.Refused<S2C_SetPlayerName>(new C2S_SetPlayerName { Name = "宁小满" }) // the hero of before is nobody's
        );

        using var again = new RawPlayer(Server.Port);
        // Unused places in the list have Idx 0. Single also fails if the former hero is still
        // listed beside the new one.
        var reborn = again.Ask<S2C_Login>(new C2S_LoginFormPassport { Token = player.Token }).PlayerList.Single(p => p.Idx != 0);
        again.Ask<S2C_EnterGame>(new C2S_EnterGame { RoleUid = reborn.Idx });
        var role = again.Got<S2C_SnapshotRole>();
        Assert.Equal((1, 30, player.Uid, (int)Hero.Sex.Female), (role.Level, role.Diamond, role.RebirthFromUid, role.Sex));
        Assert.Equal(ServerStatusCode.LOBBY_WARN_SHI_JIAN_WEI_DAO, again.Refused<S2C_HeroRebirth>(new C2S_HeroRebirth())); // not every day
    }

    /// <summary>
    /// Each row breaks one rule only, so the status shows which check refused it.
    /// </summary>
    [Theory]
    [InlineData("ab", "secret1", ServerStatusCode.LOGIN_WARN_ZHANG_HAO_ZHANG_HAO_FEI_FA)]
    [InlineData("someone", "no", ServerStatusCode.LOGIN_WARN_ZHANG_HAO_MI_MA_FEI_FA)]
    public void Names_and_passwords_that_the_client_would_not_send_are_refused(string name, string password, int status)
    {
        using var passport = new RawPlayer(Server.PassportPort);
        Assert.Equal(status, passport.Refused<S2C_PassportRegister>(new C2S_RegisterPassport { UserName = name, Password = password }));
    }

    [Fact]
    public void A_queue_is_told_place_by_place_before_the_heroes()
    {
        using var player = RawPlayer.New(Server);
        Server.Command("queue 3");
        using var next = new RawPlayer(Server.Port);
        next.Ask<S2C_Login>(new C2S_LoginFormPassport { Token = player.Token });
        // Each step forward in the queue is its own message, and all three must have come before
        // the answer to the login.
        Assert.Equal([3, 2, 1], next.All<S2C_SnapshotLoginWait>().Select(told => told.WaitNum));
    }

    [Fact]
    public void Any_bytes_end_only_their_own_connection()
    {
        using var player = RawPlayer.New(Server);
        foreach (
            byte[] bytes in new byte[][]
            {
                [255, 255, 255, 127, 1], // longer than anything
                [0, 0, 0, 0], // without even a code
                [2, 0, 0, 0, 255, 127], // no such request
                [3, 0, 0, 0, (byte)NetCode_C.PassportLogin, 0, 9], // these two break off
                [4, 0, 0, 0, (byte)NetCode_C.EnterGame, 0, 1, 2],
            }
        )
        foreach (var port in new[] { Server.Port, Server.PassportPort, int.Parse(Server.Address.Split(':')[1]) })
        {
            using var stranger = new RawPlayer(port);
            stranger.Send(bytes);
            Assert.True(stranger.IsClosed());
        }
        // The player who was connected all along must still be served after the 15 broken
        // connections.
        player.CatchUp();
    }
}
