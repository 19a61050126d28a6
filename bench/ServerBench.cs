/*
 * Measures the server's start, the login of 200 robots, their requests, and the frames of a client
 * that plays while they ask. Everything goes through real sockets: LogIn takes a new account from
 * the passport port to the game port, and Ask<T> sends a packet and waits for its reply. The
 * robots keep their connections from the first step to the last. Other benches use LogIn and
 * Ask<T> as well.
 */
using System.Diagnostics;
using System.Net.Sockets;
using Client;
using Engine;
using LocalServer;

/// <summary>
/// The local server over loopback: robots that log in side by side, then ask one thing after the other, at last beside
/// a player's client.
/// </summary>
static class ServerBench
{
    const int Robots = 200;
    const int Requests = 500;
    const string Password = "secret1";
    const double Frame = 1000 / 30.0;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        var clock = Stopwatch.StartNew();
        using (var server = Server.Start(folder, Server.PackedContent, port: 0))
        {
            Console.WriteLine($"server starts                {clock.ElapsedMilliseconds, 7} ms");

            clock.Restart();
            var robots = Task.WhenAll(Enumerable.Range(0, Robots).Select(i => LogIn(server, $"robot{i:000}"))).Result;
            Console.WriteLine($"{Robots} robots log in          {clock.ElapsedMilliseconds, 7} ms");

            clock.Restart();
            // 200 robots with 500 requests each give 100,000 sorted waits, and the one told is the
            // hundredth from the end. The index needs at least a thousand waits, since ^0 would
            // lie outside the array.
            var waits = Task.WhenAll(robots.Select(Ask)).Result.SelectMany(w => w).Order().ToArray();
            Console.WriteLine(
                $"requests answered a second   {waits.Length / clock.Elapsed.TotalSeconds, 7:0}, the slowest in a thousand after {waits[^(waits.Length / 1000)]:0.0} ms"
            );

            using (var client = EnterLobby(server, folder))
            {
                // The robots' task is an argument, so they have begun to ask before Play draws its
                // first frame. Each sends three rounds of 500 requests.
                var frames = Play(
                    client,
                    Task.WhenAll(
                        robots.Select(async robot =>
                        {
                            for (var i = 0; i < 3; i++)
                                await Ask(robot);
                        })
                    )
                );
                Console.WriteLine(
                    $"a client beside them: of {frames.Count} frames {frames.Count(ms => ms > Frame)} come late, the slowest takes {frames.Max():0.0} ms"
                );
            }
            foreach (var robot in robots)
                robot.Dispose();
        }
        Directory.Delete(folder, true);
    }

    static Headless EnterLobby(Server server, string folder)
    {
        const string account = "player001";
        // Creates the account and its hero, then hangs up; the client below logs in to the same
        // account through its own screens. The caller disposes the client that is returned.
        LogIn(server, account).Result.Dispose();
        server.Command($"settle {account}");
        Log.Printed = false;
        App.Start("bench", folder, Server.PackedContent);
        AssetsLoader.ContentHost = server.Address;
        var host = new Headless();
        MainLauncher.Begin();
        Tap("Window_ServerNotice TBtnOk");
        foreach (var (field, text) in new[] { ("AccountInput", account), ("PasswordInput", Password) })
        {
            Tap($"LoginPassport {field}");
            host.Type(text);
        }
        Tap("LoginPassport BtnLogin");
        host.Until(() => host.Shows("Window_ChooseServer"));
        // The consents are set directly, and before the tap on the button that goes on.
        Window_ChooseServer.AgreePricacy = Window_Privacy.AgreePrice0 = Window_Privacy.AgreePrice1 = true;
        Tap("Window_ChooseServer CurServer BtnChoose");
        Tap("Window_ChooseRole Part_RoleSaveItem BtnSelect");
        host.Until(() => LobbySceneMainUIMgr.Instance != null);
        Showcase.Open(typeof(Window_Mail));
        host.Frames(60);
        return host;

        void Tap(string path)
        {
            // Waits until the button is there and no loading is going on, so that the tap meets a
            // screen that is ready.
            host.Until(() => host.Shows(path) && !UIRootMgr.Instance!.IsLoading, 100_000);
            host.Tap(path);
        }
    }

    /// <summary>The player opens and closes the letters, thirty frames a second, as long as the robots ask.</summary>
    static List<double> Play(Headless client, Task robots)
    {
        var frames = new List<double>();
        while (!robots.IsCompleted)
        {
            var start = Stopwatch.GetTimestamp();
            // The letters open at frame 0 and close at frame 15 of every 30, so each state lasts
            // half a second at full speed.
            if (frames.Count % 30 == 0)
                Showcase.Open(typeof(Window_Mail));
            else if (frames.Count % 30 == 15)
                UIRootMgr.Instance!.CloseAllOpenWin();
            client.Frame();
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // Sleeps for what is left of the frame: after 10 ms of work 23.3 ms remain, cut to 23.
            // A frame that took too long is followed by the next at once.
            if (Frame - frames[^1] is > 0 and var rest)
                Thread.Sleep((int)rest);
        }
        return frames;
    }

    static async Task<TcpClient> Connect(int port)
    {
        // NoDelay sends small requests at once; held back to be joined with later ones, they would
        // spoil the waiting times.
        var line = new TcpClient { NoDelay = true };
        await line.ConnectAsync("127.0.0.1", port);
        return line;
    }

    /// <summary>Sends it and reads up to the reply.</summary>
    internal static async Task<T> Ask<T>(TcpClient line, Packet request)
        where T : Packet, new()
    {
        var stream = line.GetStream();
        await stream.WriteAsync(Framing.Request(request));
        // Messages with another code are read and dropped until the one that belongs to T comes. A
        // status other than zero throws. Only one Ask may run on a line at a time, as two would
        // take each other's replies.
        while (true)
        {
            var body = new WireReader(await Framing.Read(stream));
            int code = 0;
            int status = 0;
            body.I16(ref code).I32(ref status);
            if (code == new T().NetCode)
                return status == 0 ? body.Read<T>() : throw new InvalidOperationException($"{typeof(T).Name}: {status}");
        }
    }

    /// <summary>
    /// For a new account: registers it, fetches a token from the passport port and shows that on
    /// the game port, where a hero is made and enters. Each step needs the answer of the one
    /// before. The passport line closes on return; the game line belongs to the caller.
    /// </summary>
    internal static async Task<TcpClient> LogIn(Server server, string name)
    {
        using var passport = await Connect(server.PassportPort);
        await Ask<S2C_PassportRegister>(passport, new C2S_RegisterPassport { UserName = name, Password = Password });
        var token = (await Ask<S2C_PassportLogin>(passport, new C2S_PassportLogin { Username = name, Password = Password })).Token;
        var game = await Connect(server.Port);
        await Ask<S2C_Login>(game, new C2S_LoginFormPassport { Token = token });
        await Ask<S2C_EnterGame>(game, new C2S_EnterGame { RoleUid = (await Ask<S2C_CreateRole>(game, new C2S_CreateRole())).RoleUid });
        return game;
    }

    /// <summary>Player by player, a hundred at a time.</summary>
    internal static List<TcpClient> LogIn(Server server, int players) =>
        [
            .. Enumerable
                .Range(0, players)
                .Chunk(100)
                .SelectMany(some => Task.WhenAll(some.Select(i => LogIn(server, $"player{i:0000}"))).Result),
        ];

    /// <summary>The account's hero comes back.</summary>
    internal static async Task<TcpClient> Return(Server server, string name, string password)
    {
        // Unlike LogIn it registers nothing and takes the first hero in the list, so the account
        // must exist and have one.
        using var passport = await Connect(server.PassportPort);
        var token = (await Ask<S2C_PassportLogin>(passport, new C2S_PassportLogin { Username = name, Password = password })).Token;
        var game = await Connect(server.Port);
        var heroes = await Ask<S2C_Login>(game, new C2S_LoginFormPassport { Token = token });
        await Ask<S2C_EnterGame>(game, new C2S_EnterGame { RoleUid = heroes.PlayerList[0].Idx });
        return game;
    }

    /// <summary>Half a dozen different things, one after the other.</summary>
    internal static C2S_PullInfo Pull(int turn)
    {
        // Counts the kinds from MapEvent to ShopBuyInfo, both included, and the remainder starts
        // over after the last: turn 0 and turn things both ask for MapEvent. Turns must not be
        // negative.
        const int things = PullInfoType.ShopBuyInfo - PullInfoType.MapEvent + 1;
        return new() { PullType = PullInfoType.MapEvent + turn % things };
    }

    static async Task<double[]> Ask(TcpClient robot)
    {
        var waits = new double[Requests];
        for (var i = 0; i < Requests; i++)
        {
            // The next request leaves only after the last reply, so each wait is one whole way
            // there and back.
            var asked = Stopwatch.GetTimestamp();
            await Ask<S2C_PullInfo>(robot, Pull(i));
            waits[i] = Stopwatch.GetElapsedTime(asked).TotalMilliseconds;
        }
        return waits;
    }
}
