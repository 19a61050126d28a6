/*
 * Measures what a scene costs in processor time while nobody touches it. Run brings a headless
 * client to the title, the lobby by day and by night, and four windows, and has each measured at
 * two picture sizes. The inner Measure steps the stage through a minute of its own time without
 * pausing, and turns the processor time used into a share of one core. That time is the whole
 * process's, so the server running in it counts as well.
 */
using System.Diagnostics;
using Client;
using Engine;
using LocalServer;
using SkiaSharp;
using static ClientBench;

/// <summary>What the moving landscapes cost: a minute of each, in the share of one core that it takes at 30 frames a second.</summary>
public static class LifeBench
{
    static readonly (int Width, int Height)[] sizes = [(1080, 1920), (540, 960)];

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        Log.Printed = false;
        App.Start("bench", folder, Server.PackedContent);
        using (var server = Server.Start(Path.Combine(folder, "server"), Server.PackedContent, port: 0))
        using (var host = new Headless() { Pause = null })
        {
            AssetsLoader.ContentHost = server.Address;
            MainLauncher.Begin();
            host.Until(() => GameLauncher.CurLauncherState == GameLauncher.LauncherState.Playing, 1_000_000);
            host.Frames(30);
            if (host.Shows("Window_ServerNotice TBtnOk"))
                host.Tap("Window_ServerNotice TBtnOk"); // below a notice nothing moves
            host.Frames(30);
            Measure(host, "title");
            Showcase.EnterLobby(host);
            Measure(host, "lobby");
            Daylight.Hour = 22;
            Measure(host, "lobby at night");
            // Back to day before the windows are measured, as the hour is shared by everything
            // that follows.
            Daylight.Hour = 10;
            Open(typeof(WindowBig_CaveChoose), null);
            Open(typeof(WindowBig_Festivity), null);
            Open(typeof(WindowBig_Honor), null);
            Open(typeof(Window_DungeonMap), null);

            void Open(Type window, object? tab)
            {
                UIRootMgr.Instance!.CloseAllOpenWin();
                host.Frames(5);
                // A window that Showcase cannot open returns null and prints no line.
                if (Showcase.Open(window, tab) != null)
                    Measure(host, window.Name);
            }
        }
        Directory.Delete(folder, true);
    }

    static void Measure(Headless host, string what)
    {
        foreach (var (width, height) in sizes)
            Measure(host.Stage, what, width, height);
    }

    static void Measure(Stage stage, string what, int width, int height)
    {
        using var picture = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        bool Frame()
        {
            stage.Step(1 / 30.0);
            return stage.Draw(picture, width, height);
        }
        // One full draw and two seconds of frames go by uncounted, so that first-time work is not
        // in the figure.
        stage.Draw(picture, width, height, all: true);
        for (var i = 0; i < 60; i++)
            Frame();
        var me = Process.GetCurrentProcess();
        var frames = 1800;
        var drawn = 0;
        // A long, because 1800 full pictures of 1080 by 1920 are about 3.7 billion pixels, more
        // than an int holds.
        var pixels = 0L;
        var before = me.TotalProcessorTime;
        var slowest = 0.0;
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            if (Frame())
            {
                drawn++;
                pixels += stage.Painter.Redrawn.Sum(a => (long)a.Width * a.Height);
            }
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        // Drops what the Process object may have kept, so the second reading is a new one.
        me.Refresh();
        var ms = (me.TotalProcessorTime - before).TotalMilliseconds / frames;
        // 1.5 ms a frame makes 45 ms in each second, or 4.5 per cent. If nothing was drawn, Max(1,
        // drawn) keeps the division from failing.
        Tell(
            $"life, {what}, {width}",
            ms * 30 / 10, // thirty frames a second, of 1000 ms, in per cent
            5,
            "%",
            $"{ms:0.00} ms a frame; {drawn * 30.0 / frames:0} pictures a second of {pixels / Math.Max(1, drawn) / 1000} thousand pixels; the slowest {slowest:0.0} ms"
        );
    }
}
