/*
 * Checks on raw connections, without a client's windows, who may speak in the chat and how often,
 * and how the server bundles what it sends. Ask expects an answer and Refused an error code, while
 * messages that come unasked are collected with Wait and All. Server.TurnTo passes the waiting
 * times.
 */
using WealthType = Shared.GamePlayer.WealthType;

namespace Client.Tests;

public class ChatTests : ServerBench
{
    [Fact]
    public void Words_reach_everybody_after_a_breath_and_not_beyond_the_pace()
    {
        using var one = RawPlayer.New(Server);
        using var two = RawPlayer.New(Server);
        var say = new C2S_SendPublicChat { ChannelType = ChannelType.World, Content = "有人在吗" };
        // Refused for the level alone: the same message is accepted once the level is raised.
        Assert.Equal(ServerStatusCode.GLOBAL_WARN_CODE_DENG_JI_BU_ZU, one.Refused<S2C_SendPublicChat>(say));
        Server.Command($"level {one.Uid} {GameConstUtils.module_chat}");
        const int reader = 1401010007;
        Server.Do(() => Server.Find(one.Uid)!.AddTitle(reader));
        one.Ask<S2C_SendPublicChat>(say);
        Assert.Equal(reader, two.Wait<S2C_PublicChat>(said => said.ChatMsg.Content == say.Content).ChatMsg.TitleId); // others may speak, too
        // A second message at once falls within the waiting time of the channel.
        Assert.Equal(ServerStatusCode.LOBBY_WARN_SHI_JIAN_WEI_DAO, one.Refused<S2C_SendPublicChat>(say));

        // values that nobody asked for wait and are merged; goods never are
        var hero = Server.Find(two.Uid)!;
        for (var i = 0; i < 100; i++)
        {
            // Each gain has a Do of its own, so the server sees a hundred separate changes and not
            // one.
            Server.Do(() => hero.Gain(WealthType.Gold, 1));
            Server.Do(() => hero.AddItem(Tables.Herb, 1));
        }
        two.CatchUp();
        Assert.Equal(100, two.All<S2C_SnapshotItem>().Length);
        Assert.InRange(two.All<S2C_SnapshotPlayerAttribute>().Length, 1, 20);
        // The last snapshot holds the full sum, so merging has dropped intermediate values but not
        // the result.
        Assert.Equal(100, two.All<S2C_SnapshotPlayerAttribute>()[^1].Attributes[0]);
    }

    [Fact]
    public void A_leader_of_the_sects_race_speaks_to_the_sect_sooner()
    {
        using var player = RawPlayer.New(Server);
        var hero = Server.Find(player.Uid)!;
        Server.Command($"level {player.Uid} {GameConstUtils.module_chat}");
        Server.Do(() => hero.Sect = Sect.SectType.QingYun);
        var say = new C2S_SendPublicChat { ChannelType = ChannelType.Sect, Content = "早" };
        player.Ask<S2C_SendPublicChat>(say);
        // A second more than the common waiting time, which is still too early in the channel of
        // the sect.
        Server.TurnTo(Server.Now + GameConstUtils.time_common_chat_cd + 1000);
        Assert.Equal(ServerStatusCode.LOBBY_WARN_SHI_JIAN_WEI_DAO, player.Refused<S2C_SendPublicChat>(say));
        Server.TurnTo(Server.Now + GameConstUtils.time_sect_chat_cd);
        // With this title the same message passes after the common waiting time, which was too
        // short before.
        Server.Do(() => hero.AddTitle(GameConstUtils.id_race_sect_rank_title));
        player.Ask<S2C_SendPublicChat>(say);
        Server.TurnTo(Server.Now + GameConstUtils.time_common_chat_cd + 1000);
        player.Ask<S2C_SendPublicChat>(say);
    }
}
