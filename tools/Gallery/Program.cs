using System.Reflection;
using Client;
using Engine;
using LocalServer;

// Draws windows to pictures, without a display: [--to FOLDER] [--hour HOUR] [--film SHOTS] [NAME...]. Without names it draws all.
// --hour 22 shows the lobby as it is then. --film 8x0.5 draws eight moments of each side by side, half a second apart, from its opening on; 8x0.5x540 wider.
// A name is that of a window, of a common one (Window_MessageBox, Window_LoadBar ...) or of a page of this gallery.
var names = new List<string>(args);
string? Option(string name)
{
    var at = names.IndexOf(name);
    if (at < 0 || at + 1 >= names.Count)
        return null;
    var value = names[at + 1];
    names.RemoveRange(at, 2);
    return value;
}
var folder = Option("--to") ?? "artifacts/gallery";
var hour = Option("--hour");
var film = Option("--film")?.Split('x');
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
    if (film != null && names.Contains("Title"))
        Save("Title");
    Showcase.EnterLobby(host);
    if (hour != null)
    {
        Daylight.Hour = float.Parse(hour);
        host.Frames(100);
    }

    bool Wanted(string name) => names.Count == 0 || names.Contains(name, StringComparer.OrdinalIgnoreCase);
    void Save(string name)
    {
        var file = Path.Combine(folder, name + ".png");
        if (film is [var count, var seconds, .. var width])
            host.Film(file, int.Parse(count), double.Parse(seconds), width is [var wide] ? int.Parse(wide) : 270);
        else
            host.Save(file);
    }

    foreach (var window in Showcase.Windows.Where(w => Wanted(w.Name)))
    foreach (var tab in Showcase.Tabs(window))
    {
        drawing = tab == null ? window.Name : $"{window.Name}-{tab}";
        try
        {
            if (Showcase.Open(window, tab) is null)
                continue;
            host.Frames(film == null ? 40 : 1);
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
        Save(name);
        ground.RemoveNow();
    }
    foreach (var (name, show) in Pages.All.Where(p => Wanted(p.Name)))
    {
        drawing = name;
        using (show(host))
            Save(name);
    }
}
Directory.Delete(home, true);
