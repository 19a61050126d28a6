using System.Net;
using System.Net.Sockets;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Passport server, game server, content host and identity service in one.
/// <para>
/// Each feature is a static class in Features/ or Children/ that is found by itself. The realm war in War/ and the
/// races in Contests/ are objects, one for each edition, and are found the same way. A feature marks what it does:
/// <code>
/// static class Mails
/// {
///     /// What is kept of a player: any plain class. It is made and stored with the player by itself, under this name.
///     [KeptAs("Mails.Box")] sealed class Box { public List&lt;Mail&gt; Mails = []; }
///
///     // A request is answered by the method that takes it. What it changes is sent first; what it returns is the reply.
///     [Answers] static S2C_ReceiveMail Take(Player player, C2S_ReceiveMail request)
///     {
///         var mail = player.Of&lt;Box&gt;().Mails.Find(m => m.Idx == request.MailIdx) ?? throw new Refusal(X);
///         player.Send(new S2C_SnapshotMail { RemoveMail = mail.Idx });
///         return new() { GoodsList = player.Give(mail.GoodsList) };
///     }
///
///     [Pulls(PullInfoType.MailList)] static void List(Player player, int idx) => player.Send(...);   // before the bare reply of the generic pull
///     [At(Moment.Day)] static void NewDay(Player player) { }                                        // see Moment
///     [Command("mail PLAYER TEXT")] static void Write(Server server, string[] words) { }             // typed on the console, called by tests
/// }
/// </code>
/// All of it runs one at a time, so nothing needs a lock.
/// </para>
/// </summary>
public sealed partial class Server : IDisposable
{
    readonly Lock gate = new();
    readonly string content;
    readonly List<TcpListener> listeners = [];
    readonly ContentHost host;
    readonly Store store;
    readonly Task clock;
    readonly CancellationTokenSource end = new();
    long clockOffset;

    /// <param name="folder">where players are kept</param>
    /// <param name="content">the packed content, which clients fetch from here</param>
    /// <param name="port">of the content host, before those of passport and game; 0 takes free ones</param>
    /// <exception cref="SocketException">the port is taken</exception>
    /// <exception cref="IOException">another server has the folder</exception>
    public static Server Start(string folder, string content, int port = 7300) => new(folder, content, port);

    Server(string folder, string content, int port)
    {
        this.content = content;
        // in the client's process the tables are shared: they are read here, before the client begins, and never later
        if (!ConfigHelper.IsInited)
            LoadTables(Path.Combine(content, "Standalone", TableSources.ArchiveName));
        People = new(this, Path.Combine(content, PeopleFiles.Folder));
        store = Store.Open(Path.Combine(folder, "players.json"), this);
        try
        {
            host = new(
                Path.Combine(content, "Standalone"),
                port,
                name => name == "AppInfo.html" ? Encoding.UTF8.GetBytes(AppInfo()) : Logic?.Files.GetValueOrDefault(name),
                (address, field) => Do(() => Identity.Answer(this, address, field) ?? Payments.Answer(this, address, field))
            );
        }
        catch (SocketException)
        {
            store.Dispose();
            throw;
        }
        lock (gate) // who connects already waits until the world's time is right
        {
            PassportPort = Listen(port == 0 ? 0 : port + 1);
            Port = Listen(port == 0 ? 0 : port + 2);
            var world = Of<Entrance.World>();
            clockOffset = world.Ahead;
            if (world.Origin == 0)
                world.Origin = Days.Midnight(Now);
            world.LastBattle += UnsavedBattles;
            KeepOn(isStart: true);
        }
        clock = Run();
    }

    /// <summary>Beside the program when it was published, else where the builder puts it.</summary>
    public static string PackedContent
    {
        get
        {
            var beside = Path.Combine(AppContext.BaseDirectory, "content");
            return Directory.Exists(beside)
                ? beside
                : typeof(Server).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "Content").Value!;
        }
    }

    /// <summary>Where the content host is.</summary>
    public string Address => $"127.0.0.1:{host.Port}";

    /// <summary>Of the game server.</summary>
    public int Port { get; }
    public int PassportPort { get; }

    /// <summary>Milliseconds since 1970, as the players are told.</summary>
    public long Now => new DateTimeOffset(Basics.Clock.Machine).ToUnixTimeMilliseconds() + clockOffset;

    /// <summary>Does it between two requests, and tells the players what it has changed.</summary>
    public void Do(Action change) =>
        Alone(() =>
        {
            changedSinceSave = true;
            change();
        });

    public T Do<T>(Func<T> ask)
    {
        T answer = default!;
        Do(() =>
        {
            answer = ask();
        });
        return answer;
    }

    void Alone(Action act)
    {
        lock (gate)
            try
            {
                act();
            }
            finally
            {
                touched.RemoveWhere(Tell);
            }
    }

    /// <returns>whether all is told</returns>
    static bool Tell(Player player)
    {
        try
        {
            return player.FlushUnasked();
        }
        catch (WireException e)
        {
            // the client comes back and hears everything anew
            Log.Failure(e);
            player.Line?.Cut();
            return true;
        }
    }

    readonly HashSet<Player> touched = [];

    /// <summary>Something of this player has changed and is not out yet.</summary>
    internal void Touch(Player player) => touched.Add(player);

    /// <summary>Kept once for the whole world, like <see cref="Player.Of"/> for a player.</summary>
    public T Of<T>()
        where T : class, new() => store.World.Of<T>();

    /// <summary>Every player that there is, online or not.</summary>
    public IReadOnlyCollection<Player> Players => store.Players.Values;
    public IEnumerable<Player> Online => Players.Where(p => p.Line != null);

    /// <summary>An index that no battle has ever had: players keep reports under it.</summary>
    public int NextBattle() => ++Of<Entrance.World>().LastBattle;

    /// <summary>More than can be fought between two savings.</summary>
    const int UnsavedBattles = 1000;

    public Player? Find(int uid) => store.Players.GetValueOrDefault(uid);

    internal void Add(Player player) => store.Players.Add(player.Uid, player);

    /// <summary>Whoever has played this hero until now has to enter with another one.</summary>
    internal void Remove(Player player)
    {
        store.Players.Remove(player.Uid);
        player.Line?.Player = null;
        player.Leave();
    }

    volatile bool isOver;

    public void Dispose()
    {
        if (isOver)
            return;
        isOver = true;
        end.Cancel();
        clock.Wait();
        host.Dispose();
        foreach (var listener in listeners)
            listener.Dispose();
        Do(() =>
        {
            foreach (var line in lines.ToList())
                line.Close();
        });
        SaveLast(Do(store.Bytes));
        store.Dispose();
        end.Dispose();
    }

    public static void LoadTables(string archive)
    {
        using var tables = System.IO.Compression.ZipFile.OpenRead(archive);
        foreach (var entry in tables.Entries)
        {
            using var file = new MemoryStream();
            using (var packed = entry.Open())
                packed.CopyTo(file);
            ConfigHelper.Init(entry.Name, new WireReader(NetUtils.EncryptBytes(file.ToArray())));
        }
    }

    /// <summary>The versions that were packed, and where the servers are.</summary>
    string AppInfo()
    {
        var info = JsonNode.Parse(File.ReadAllText(Path.Combine(content, "Standalone", PackedFiles.Settings)))!.AsObject();
        // another text is another version
        info["NoticeVersion"] =
            1 + BitConverter.ToUInt16(MD5.HashData(File.ReadAllBytes(Path.Combine(content, "Standalone", "Notice.html"))));
        info["RecommendServer"] = 1;
        if (Logic != null)
            info["LogicVersion"] = Logic.Version;
        info["HttpHost"] = $"http://{Address}";
        info["PassPortHostList"] = new JsonArray(
            new JsonObject
            {
                ["Idx"] = 1,
                ["Host"] = "127.0.0.1",
                ["Port"] = PassportPort,
            }
        );
        var (status, text) = Do(() => Entrance.State(this));
        info["ServerList"] = new JsonArray(
            new JsonObject
            {
                ["Idx"] = 1,
                ["ServerId"] = "1",
                ["Name"] = "墨溪",
                ["Desc"] = text,
                ["Status"] = (int)status,
                ["GateServHost"] = "127.0.0.1",
                ["GateServPort"] = Port,
            }
        );
        return info.ToJsonString();
    }

    // ---- connections

    const int MostWaiting = 512;
    const int AfterTrouble = 50;
    readonly HashSet<Line> lines = [];

    /// <summary>The connection of the client that has this port.</summary>
    public Line? LineTo(int port) => Do(() => lines.FirstOrDefault(line => line.Port == port));

    int Listen(int port)
    {
        var listener = new TcpListener(IPAddress.Loopback, port);
        try
        {
            listener.Start(MostWaiting);
        }
        catch (SocketException) when (port != 0)
        {
            // taken: clients are told the port anyway
            return Listen(0);
        }
        listeners.Add(listener);
        _ = Accept(listener);
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    async Task Accept(TcpListener listener)
    {
        while (!isOver)
            try
            {
                _ = Serve(await listener.AcceptTcpClientAsync());
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                // one client's trouble, or the end
                await Task.Delay(AfterTrouble);
            }
    }

    async Task Serve(TcpClient client)
    {
        Line line;
        try
        {
            line = new(client);
        }
        catch (Exception e) when (e is InvalidOperationException or SocketException)
        {
            // gone already
            client.Dispose();
            return;
        }
        Do(() => lines.Add(line));
        try
        {
            while (true)
            {
                var message = await line.Read();
                Do(() => Requests.Answer(this, line, message));
                line.Answered++;
            }
        }
        catch (WireException e)
        {
            // whoever sends this is no client
            Log.Warn($"{line}: {e.Message}");
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException) { } // the player has left
        Do(() =>
        {
            lines.Remove(line);
            line.Close();
            if (line.Player is { } player && player.Line == line)
                player.Leave();
        });
    }
}
