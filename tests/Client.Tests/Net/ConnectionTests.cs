/*
 * Checks how GameClient and the SSocket class reach, lose and regain a line, with a Peer on the
 * loopback address in the server's part. The constructor runs before each test and points the
 * static lists of ServerInfo at a fresh peer, so nothing carries over from the test before.
 * Connections need several frames, so tests wait with bench.Until, and peer.Next tells which
 * request has come in. Tests of a running game begin with EnterGame.
 */
using System.Net;

namespace Client.Tests;

public class ConnectionTests : IDisposable
{
    readonly TestBench bench = new();
    readonly Peer peer = new();
    readonly GameClient client;

    public ConnectionTests()
    {
        Tables.Load();
        client = bench.Add<GameClient>();
        client.Init();
        // The order matters: nothing listens at the first host, so a request gets through only if
        // the client moves on to the second. The two Idx values tell which one answered.
        ServerInfo.PassPortHostList =
        [
            new()
            {
                Idx = 4,
                Host = "127.0.0.1",
                Port = Peer.ClosedPort(),
            },
            new()
            {
                Idx = 9,
                Host = "127.0.0.1",
                Port = peer.Port,
            },
        ];
        ServerInfo.ServerList =
        [
            new()
            {
                Idx = 5,
                GateServHost = "127.0.0.1",
                GateServPort = peer.Port,
            },
        ];
    }

    public void Dispose()
    {
        bench.Dispose();
        peer.Dispose();
    }

    /// <summary>
    /// Leaves the client connected and the EnterGame request already taken from the peer, so what
    /// Next gives afterwards was sent later.
    /// </summary>
    void EnterGame()
    {
        client.SwitchServer(new C2S_EnterGame(), null);
        bench.Until(() => peer.Next() == NetCode_C.EnterGame);
        bench.Until(() => client.IsConnected);
    }

    [Fact]
    public void When_the_first_passport_host_refuses_the_next_one_gets_the_request()
    {
        var connected = 0;
        client.ConnectPassport(new C2S_PassportVerity(), () => connected++);
        bench.Until(() => connected == 1);
        bench.Until(() => peer.Next() == NetCode_C.PassportVerity);
        // The -1 matches neither Idx, so the result rests on which host answered and not on the id
        // passed in.
        Assert.Equal(9, ServerInfo.GetCurPassPortHost(curId: -1)!.Idx); // the one that answered last

        client.ConnectPassport(null, () => connected++); // the one that answered comes first now
        bench.Until(() => connected == 2);
    }

    [Fact]
    public void A_host_can_be_a_name()
    {
        ServerInfo.ServerList =
        [
            new()
            {
                Idx = 5,
                GateServHost = "localhost",
                GateServPort = peer.Port,
            },
        ];
        EnterGame();
    }

    [Fact]
    public void Replies_are_handed_over_one_a_frame_and_refusals_only_to_who_waits_for_them()
    {
        EnterGame();
        var log = new List<string>();
        client.RegisterNetCodeHandler(NetCode_S.PullRank, _ => log.Add($"rank {Clock.Frame}"));
        // Throws on purpose: the error must be logged and the replies behind it still be handed
        // over.
        client.RegisterNetCodeHandler(NetCode_S.Login, _ => throw new WireException("spoilt"));
        client.Refused.Add(code => log.Add($"refused {code}"));
        // Sent as one burst of six messages. The fifth announces 3 bytes, less than the code and
        // status of a reply take, and must be skipped without losing the one after it.
        peer.Send([
            .. Framing.Reply(NetCode_S.PullRank, 1, null), // 1 is no refusal either
            .. Framing.Reply(NetCode_S.Login, 0, null),
            .. Framing.Reply(NetCode_S.EnterGame, 0, null),
            .. Framing.Reply(NetCode_S.PullRank, ServerStatusCode.GLOBAL_WARN_CODE_JIN_BI_BU_ZU, null),
            .. BitConverter.GetBytes(3),
            1,
            2,
            3,
            .. Framing.Reply(NetCode_S.PullRank, 0, null),
        ]);
        // Two ranks and one refusal make three lines; the Login and EnterGame replies add none.
        bench.Until(() => log.Count == 3);

        var frames = log.Where(line => line.StartsWith("rank")).Select(line => int.Parse(line[5..])).ToList();
        // At one message a frame, a first rank in frame 10 puts the last in frame 15 or later.
        Assert.True(frames[1] >= frames[0] + 5); // four others came between them
        Assert.Equal("refused PullRank", log[1]);
        Assert.Equal(["WireException: spoilt", "收到消息长度错误:3"], bench.TakeErrors());
    }

    [Fact]
    public void A_line_that_breaks_in_mid_game_comes_back_by_itself()
    {
        EnterGame();
        // With a player's uid set, the client is expected to come back with VerifyLogin.
        PlayerPrefsBridge.Instance.PlayerData.PlayerUid = 7;
        peer.Break();
        bench.Until(() => peer.Next() == NetCode_C.VerifyLogin);
        Assert.True(client.IsConnected);
    }

    [Fact]
    public void A_server_that_closes_the_line_has_ended_the_session()
    {
        EnterGame();
        PlayerPrefsBridge.Instance.PlayerData.PlayerUid = 7;
        peer.Close();
        bench.Until(() => !client.IsConnected);
        // Time enough for a new attempt to show itself; no line and no request may have come by
        // then.
        bench.Host.Frames(60);
        Assert.False(client.IsConnected);
        Assert.Null(peer.Next());
    }

    [Fact]
    public void A_first_request_that_never_left_goes_with_the_next_attempt()
    {
        var refused = false;
        var socket = new SSocket { OnConnectFailedDelegate = () => refused = true };
        // The number is kept because a peer opens on this same port later, once the first attempt
        // has been refused.
        var port = Peer.ClosedPort();
        socket.Connect(new IPEndPoint(IPAddress.Loopback, port), new C2S_PassportVerity());
        bench.Until(() =>
        {
            // The bare socket is not run by the bench, so its events have to be handled here or
            // the refusal would never be reported.
            socket.HandleEvents();
            return refused;
        });
        using var late = new Peer(port);
        // No packet is passed here, so the request given to Connect must have been kept for this
        // attempt.
        socket.TryReConnect();
        bench.Until(() => late.Next() == NetCode_C.PassportVerity);
        socket.Disconnect();
    }

    [Fact]
    public void A_handler_is_taken_away_only_by_who_put_it_there()
    {
        var taken = "";
        ServPacketHander old = _ => taken = "old";
        ServPacketHander now = _ => taken = "now";
        client.RegisterNetCodeHandler(NetCode_S.PullRank, old);
        client.RegisterNetCodeHandler(NetCode_S.PullRank, now);
        client.RemoveNetCodeHandler(NetCode_S.PullRank, old);
        // OnMessageArrived takes a message without its length, so the first four bytes are cut
        // off.
        client.OnMessageArrived(new(Framing.Reply(NetCode_S.PullRank, 0, null)[4..]));
        Assert.Equal("now", taken);
    }
}
