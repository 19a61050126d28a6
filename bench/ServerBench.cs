using System.Diagnostics;
using System.Net.Sockets;
using Client;
using LocalServer;

/// <summary>The local server over loopback: robots that log in side by side, then ask one thing after the other.</summary>
static class ServerBench
{
    const int Robots = 200, Requests = 500;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        var clock = Stopwatch.StartNew();
        using (var server = Server.Start(folder, Server.PackedContent, port: 0))
        {
            Console.WriteLine($"server starts                {clock.ElapsedMilliseconds,7} ms");

            clock.Restart();
            var robots = Task.WhenAll(Enumerable.Range(0, Robots).Select(i => LogIn(server, i))).Result;
            Console.WriteLine($"{Robots} robots log in          {clock.ElapsedMilliseconds,7} ms");

            clock.Restart();
            var waits = Task.WhenAll(robots.Select(Ask)).Result.SelectMany(w => w).Order().ToArray();
            Console.WriteLine($"requests answered a second   {waits.Length / clock.Elapsed.TotalSeconds,7:0}, the slowest in a thousand after {waits[^(waits.Length / 1000)]:0.0} ms");
            foreach (var robot in robots) robot.Dispose();
        }
        Directory.Delete(folder, true);
    }

    static async Task<TcpClient> Connect(int port)
    {
        var line = new TcpClient { NoDelay = true };
        await line.ConnectAsync("127.0.0.1", port);
        return line;
    }

    /// <summary>Sends it and reads up to the reply.</summary>
    static async Task<T> Ask<T>(TcpClient line, Packet request) where T : Packet, new()
    {
        var stream = line.GetStream();
        await stream.WriteAsync(Framing.Request(request));
        while (true)
        {
            var body = new WireReader(await Framing.Read(stream));
            int code = 0, status = 0;
            body.I16(ref code).I32(ref status);
            if (code == new T().NetCode) return status == 0 ? body.Read<T>() : throw new InvalidOperationException($"{typeof(T).Name}: {status}");
        }
    }

    static async Task<TcpClient> LogIn(Server server, int number)
    {
        var (name, password) = ($"robot{number:000}", "secret1");
        using var passport = await Connect(server.PassportPort);
        await Ask<S2C_PassportRegister>(passport, new C2S_RegisterPassport { UserName = name, Password = password });
        var token = (await Ask<S2C_PassportLogin>(passport, new C2S_PassportLogin { Username = name, Password = password })).Token;
        var game = await Connect(server.Port);
        await Ask<S2C_Login>(game, new C2S_LoginFormPassport { Token = token });
        await Ask<S2C_EnterGame>(game, new C2S_EnterGame { RoleUid = (await Ask<S2C_CreateRole>(game, new C2S_CreateRole())).RoleUid });
        return game;
    }

    static async Task<double[]> Ask(TcpClient robot)
    {
        var waits = new double[Requests];
        for (var i = 0; i < Requests; i++)
        {
            var asked = Stopwatch.GetTimestamp();
            await Ask<S2C_PullInfo>(robot, new C2S_PullInfo { PullType = (PullInfoType)(2 + i % 6) });
            waits[i] = Stopwatch.GetElapsedTime(asked).TotalMilliseconds;
        }
        return waits;
    }
}
