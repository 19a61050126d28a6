using System.Net;
using System.Net.Sockets;
using LocalServer;

namespace Client.Tests;

/// <summary>A player without a client: sends requests and reads replies as they are on the wire.</summary>
sealed class RawPlayer : IDisposable
{
    readonly TcpClient line = new() { NoDelay = true };
    readonly NetworkStream stream;
    readonly int port;
    Server? server;
    public int Uid;
    public string Token = "";

    public RawPlayer(int port)
    {
        line.Connect("127.0.0.1", port);
        stream = line.GetStream();
        this.port = ((IPEndPoint)line.Client.LocalEndPoint!).Port;
        stream.ReadTimeout = 30_000;
    }

    /// <summary>Registers, makes a hero and enters the game.</summary>
    public static RawPlayer New(Server server, string? name = null, Hero.Sex sex = Hero.Sex.Male)
    {
        name ??= "p" + Guid.NewGuid().ToString("N")[..10];
        using var passport = new RawPlayer(server.PassportPort);
        passport.Ask<S2C_PassportRegister>(new C2S_RegisterPassport { UserName = name, Password = "secret1" });
        var token = passport.Ask<S2C_PassportLogin>(new C2S_PassportLogin { Username = name, Password = "secret1" }).Token;
        var player = new RawPlayer(server.Port) { Token = token, server = server };
        player.Ask<S2C_Login>(new C2S_LoginFormPassport { Token = token });
        player.Uid = player.Ask<S2C_CreateRole>(new C2S_CreateRole { Sex = sex }).RoleUid;
        player.Ask<S2C_EnterGame>(new C2S_EnterGame { RoleUid = player.Uid });
        return player;
    }

    /// <summary>The same player after a restart of client or server.</summary>
    public RawPlayer Again(Server server) => Back(server, Token, Uid);

    public static RawPlayer Back(Server server, string token, int uid)
    {
        var player = new RawPlayer(server.Port)
        {
            Token = token,
            Uid = uid,
            server = server,
        };
        player.Ask<S2C_Login>(new C2S_LoginFormPassport { Token = token });
        player.Ask<S2C_EnterGame>(new C2S_EnterGame { RoleUid = uid });
        return player;
    }

    /// <summary>What came before the last reply, in order.</summary>
    public List<(NetCode_S Code, int Status, WireReader Body)> Before { get; private set; } = [];
    public NetCode_S[] Codes => [.. Before.Select(m => m.Code)];

    public void Send(IPacket request) => stream.Write(Framing.Request(request));

    public void Send(ReadOnlySpan<byte> bytes) => stream.Write(bytes);

    public (NetCode_S Code, int Status, WireReader Body) Read()
    {
        var length = new byte[4];
        stream.ReadExactly(length);
        var message = new byte[BitConverter.ToInt32(length)];
        stream.ReadExactly(message);
        var body = new WireReader(message);
        int code = 0;
        int status = 0;
        body.I16(ref code).I32(ref status);
        return ((NetCode_S)code, status, body);
    }

    /// <summary>Sends it and reads up to its reply, which must not be a refusal.</summary>
    public T Ask<T>(IPacket request)
        where T : Packet, new()
    {
        var (status, body) = Reply<T>(request);
        Assert.Equal(0, status);
        return body.Read<T>();
    }

    /// <summary>Sends it and reads up to its reply, which must be a refusal.</summary>
    /// <returns>why</returns>
    public int Refused<T>(IPacket request)
        where T : Packet, new()
    {
        var why = Reply<T>(request).Status;
        Assert.NotEqual(0, why);
        return why;
    }

    (int Status, WireReader Body) Reply<T>(IPacket request)
        where T : Packet, new()
    {
        Send(request);
        Before = [];
        var code = (NetCode_S)new T().NetCode;
        while (true)
        {
            var message = Read();
            if (message.Code == code)
                return (message.Status, message.Body);
            Before.Add(message);
        }
    }

    /// <summary>Those of that kind that came before the last reply.</summary>
    public T[] All<T>()
        where T : Packet, new() =>
        [.. Before.Where(m => m.Code == (NetCode_S)new T().NetCode).Select(m => new WireReader(m.Body.Rest).Read<T>())];

    /// <summary>The first of them.</summary>
    public T Got<T>()
        where T : Packet, new() => All<T>().First();

    /// <summary>Asks for things of that kind, which come before the reply.</summary>
    public T Pull<T>(PullInfoType kind, int idx = 0)
        where T : Packet, new()
    {
        Ask<S2C_PullInfo>(new C2S_PullInfo { PullType = kind, Idx = idx });
        return Got<T>();
    }

    /// <summary>Reads all that the server has said so far.</summary>
    public void CatchUp() => Ask<S2C_PullInfo>(new C2S_PullInfo());

    /// <summary>The wish for a battle that runs by itself.</summary>
    public static C2S_EnterPVE Battle(PVESceneType scene, int enemy, int attached = 0) =>
        new()
        {
            EnemyIdx = enemy,
            BattleType = BattleType.My_Auto_Fight,
            SceneType = scene,
            AttachIdx = attached,
        };

    /// <summary>Fights to the end.</summary>
    /// <returns>how the battle began</returns>
    public BattleRecordStr Fight(PVESceneType scene, int enemy, int attached = 0)
    {
        var begun = Ask<S2C_EnterPVE>(Battle(scene, enemy, attached));
        Wait<S2C_BattleReport>();
        return begun.BattleStr;
    }

    /// <summary>Reads on until one of that kind comes, which is soon or never: the time alone is told again and again.</summary>
    public T Wait<T>(Predicate<T>? isIt = null)
        where T : Packet, new()
    {
        for (var latest = Environment.TickCount64 + 60_000; Environment.TickCount64 < latest; )
            if (
                Read() is var message
                && message.Code == (NetCode_S)new T().NetCode
                && message.Body.Read<T>() is var told
                && isIt?.Invoke(told) != false
            )
                return told;
        throw new TimeoutException($"no {typeof(T).Name}");
    }

    public bool IsClosed()
    {
        try
        {
            return stream.ReadByte() < 0;
        }
        catch (IOException)
        {
            return true;
        }
    }

    /// <summary>Leaves, and waits until the server has noticed: what happens next happens to somebody who is away.</summary>
    public void Dispose()
    {
        line.Dispose();
        SpinWait.SpinUntil(() => server?.LineTo(port) == null, 10_000);
    }
}
