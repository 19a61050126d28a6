using System.Reflection;
using Client;
using Engine;
using LocalServer;

// Draws windows to pictures, without a display: [--to FOLDER] [NAME...]. Without names it draws all.
// --film 8x0.5 draws eight moments of each side by side, half a second apart, from its opening on; 8x0.5x540 wider.
// A name is that of a window, of a common one (Window_MessageBox, Window_LoadBar ...) or of a page of this gallery.
var folder = "artifacts/gallery";
var names = new List<string>(args);
float? hour = null;
if (names.IndexOf("--to") is >= 0 and var at && at + 1 < names.Count)
{
    folder = names[at + 1];
    names.RemoveRange(at, 2);
}
(int Count, double Seconds, int Width)? film = null;
if (names.IndexOf("--film") is >= 0 and var f && f + 1 < names.Count)
{
    var v = names[f + 1].Split('x');
    film = (int.Parse(v[0]), double.Parse(v[1]), v.Length > 2 ? int.Parse(v[2]) : 270);
    names.RemoveRange(f, 2);
}
if (names.IndexOf("--hour") is >= 0 and var h && h + 1 < names.Count)
{
    hour = float.Parse(names[h + 1]);
    names.RemoveRange(h, 2);
}
Directory.CreateDirectory(folder);

var content = typeof(Showcase).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "Content").Value!;
var home = Directory.CreateTempSubdirectory("gallery").FullName;
var drawing = "start";
Log.Printed = false;
Log.Entry += e =>
{
    if (e.Kind is not (LogKind.Information or LogKind.Warning))
        Console.WriteLine($"{drawing}: {e.Text}\n{string.Join('\n', e.Trace.Split('\n').Take(4))}");
};
App.Start("gallery", home, content);
using (var host = new Headless { Pause = null })
{
    using var server = Server.Start(Path.Combine(home, "server"), content, port: 0);
    AssetsLoader.ContentHost = server.Address;
    MainLauncher.Begin();
    host.Until(() => GameLauncher.CurLauncherState == GameLauncher.LauncherState.Playing, 100_000);
    if (film is { } opening && names.Contains("Title"))
        host.Film(Path.Combine(folder, "Title.png"), opening.Count, opening.Seconds, opening.Width);
    Showcase.EnterLobby(host);
    if (hour != null)
    {
        Daylight.Hour = hour;
        host.Frames(100);
    }

    bool Wanted(string name) => names.Count == 0 || names.Contains(name, StringComparer.OrdinalIgnoreCase);
    void Save(string name) => host.Save(Path.Combine(folder, name + ".png"));

    foreach (var window in Showcase.Windows.Where(w => Wanted(w.Name)))
    foreach (var tab in Showcase.Tabs(window))
    {
        drawing = tab == null ? window.Name : $"{window.Name}-{tab}";
        try
        {
            if (Showcase.Open(window, tab) is null)
                continue;
            if (film is { } shots)
            {
                host.Frame();
                host.Film(Path.Combine(folder, drawing + ".png"), shots.Count, shots.Seconds, shots.Width);
                continue;
            }
            host.Frames(40);
            Save(drawing);
            foreach (var fault in UIRootMgr.Instance!.OpenWinList.SelectMany(w => Faults.Of(w.Object)))
                Console.WriteLine($"{drawing}: {fault}");
        }
        catch (Exception e)
        {
            Console.WriteLine($"{drawing}: {e}");
        }
    }
    UIRootMgr.Instance!.CloseAllOpenWin();
    foreach (var name in names.Where(n => n.StartsWith("bg-", StringComparison.Ordinal))) // a landscape alone
    {
        drawing = name;
        var ground = new SceneObject(name, UIRootMgr.Instance.MyViewObj.OverlayRoot.Object);
        ground.Node.Fill();
        ground.Add<RawImage>().Sprite = name;
        host.Frame();
        if (film is { } shots)
            host.Film(Path.Combine(folder, name + ".png"), shots.Count, shots.Seconds, shots.Width);
        else
            Save(name);
        ground.RemoveNow();
    }
    foreach (var (name, show) in Pages.All.Where(p => Wanted(p.Name)))
    {
        drawing = name;
        using (show(host))
            if (film is { } shots)
                host.Film(Path.Combine(folder, name + ".png"), shots.Count, shots.Seconds, shots.Width);
            else
                Save(name);
    }
}
Directory.Delete(home, true);
