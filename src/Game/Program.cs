/*
 * Starts the game: reads the arguments, sets up the app's folders, checks the two bundles needed
 * at the start, finds a server and runs the window until it closes. It exits with 2 for bad
 * arguments, 1 when a start-up step throws one of the caught exceptions, and otherwise with what
 * Window.Run returns.
 */
using System.Net.Sockets;
using Client;
using Engine;
using SkiaSharp;

const string title = "砚山修行录";

string? profile = null;
string? host = null;
// Arguments come in pairs. A lone --profile or a --server value without a colon ends in the usage
// text; of repeated options the last one wins.
for (var i = 0; i < args.Length; i += 2)
{
    if (i + 1 < args.Length && args[i] == "--profile")
        profile = args[i + 1];
    else if (i + 1 < args.Length && args[i] == "--server" && args[i + 1].Contains(':'))
        host = args[i + 1];
    else
    {
        Console.Error.WriteLine("usage: [--profile NAME] [--server HOST:PORT]");
        return 2;
    }
}

Console.OutputEncoding = System.Text.Encoding.UTF8;
try
{
    var home = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
        title
    );
    var content = Path.Combine(AppContext.BaseDirectory, "content");
    // Each profile has its own folder, while the server's folder below is the same for all
    // profiles.
    App.Start(title, Path.Combine(home, profile ?? "player"), content);
    // without these there is no window to say anything in
    using (var shared = Packed(BundleType.BaseBundle))
    using (var start = Packed(BundleType.StartBundle))
        if (shared is not { IsWhole: true } || start is not { IsWhole: true })
            throw new InvalidDataException($"the content in {content} is not whole");

    // Lives until the window has closed. SharedServer sets ContentHost itself, so only a given
    // host is set here.
    using var server = host == null ? new SharedServer(Path.Combine(home, "server"), content) : null;
    if (host != null)
        AssetsLoader.ContentHost = host;

    var stage = new Stage();
    // the server that comes along has no newer logic than this program
    MainLauncher.Begin(host == null ? AssemblyType.None : AssemblyType.Reflect);
    using var pictures = Packed(BundleType.SpriteBundle);
    // Without the bundle or the picture the icon is null, and the window opens without it.
    using var icon = pictures?.Read("seal.png") is { } seal ? SKImage.FromEncodedData(seal) : null;
    return Window.Run(stage, title, "yanshan", icon);
}
catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or SocketException)
{
    Log.Error($"the game cannot start: {e.Message}");
    Window.Refuse(title, $"游戏打不开：{e.Message}");
    return 1;
}

static Bundle? Packed(BundleType type) =>
    Bundle.Open($"{FileBaseUtils.StreamingAssetsPath}{FileBaseUtils.GameResPath}/{type.BundleDictName()}", type.BundleDictName());
