using System.Net.Sockets;
using Client;
using Engine;
using LocalServer;
using SkiaSharp;

const string title = "砚山修行录";
const int port = 7300;

string? profile = null, host = null;
for (var i = 0; i < args.Length; i += 2)
{
    if (i + 1 < args.Length && args[i] == "--profile") profile = args[i + 1];
    else if (i + 1 < args.Length && args[i] == "--server" && args[i + 1].Contains(':')) host = args[i + 1];
    else { Console.Error.WriteLine("usage: [--profile NAME] [--server HOST:PORT]"); return 2; }
}

Console.OutputEncoding = System.Text.Encoding.UTF8;
try
{
    var home = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), title);
    var content = Path.Combine(AppContext.BaseDirectory, "content");
    App.Start(title, Path.Combine(home, profile ?? "player"), content);
    // without these there is no window to say anything in
    using (var shared = Packed(BundleType.BaseBundle)) using (var start = Packed(BundleType.StartBundle))
        if (shared is not { IsWhole: true } || start is not { IsWhole: true }) throw new InvalidDataException($"the content in {content} is not whole");

    // whoever comes first brings the server, the others join it
    using var server = host != null || Answers() ? null : Bring(Path.Combine(home, "server"), content);
    AssetsLoader.ContentHost = host ?? server?.Address ?? $"127.0.0.1:{port}";

    var stage = new Stage();
    // the server that comes along has no newer logic than this program
    MainLauncher.Begin(host == null ? AssemblyType.None : AssemblyType.Reflect);
    using var pictures = Packed(BundleType.SpriteBundle);
    using var icon = pictures?.Read("seal.png") is { } seal ? SKImage.FromEncodedData(seal) : null;
    return Window.Run(stage, title, "yanshan", icon);
}
catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or SocketException)
{
    Log.Error($"the game cannot start: {e.Message}");
    return 1;
}

static Bundle? Packed(BundleType type) => Bundle.Open($"{FileBaseUtils.StreamingAssetsPath}{FileBaseUtils.GameResPath}/{type.BundleDictName()}", type.BundleDictName());

static Server? Bring(string players, string content)
{
    try { return Server.Start(players, content, port); }
    catch (SocketException) { return Answers() ? null : Server.Start(players, content, port: 0); }   // another client was faster, or a stranger has the port
}

// as our server does
static bool Answers()
{
    try
    {
        using var line = new TcpClient("127.0.0.1", port) { ReceiveTimeout = 2000 };
        line.GetStream().Write("GET /-/-/-/AppInfo.html HTTP/1.1\r\n\r\n"u8);
        using var answer = new StreamReader(line.GetStream());
        return answer.ReadLine() == "HTTP/1.1 200 OK";
    }
    catch (Exception e) when (e is SocketException or IOException) { return false; }
}
