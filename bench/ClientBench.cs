/*
 * Times the client's start, its windows, full repaints, idle frames, a long list and the steps on
 * a map, and prints each figure beside its limit. Run loads the tables once on their own, then
 * starts a server and a headless client, and everything after that happens in this one session, so
 * each part closes the windows it opened before the next begins. Time and Tell are the shared
 * tools: one measures a call, the other prints a line, and other benches use them too.
 */
using System.Diagnostics;
using System.Numerics;
using Client;
using Engine;
using LocalServer;
using SkiaSharp;

/// <summary>The client at the size of its canvas. Each figure stands beside what it may be at most.</summary>
public static class ClientBench
{
    const int Width = 1080;
    const int Height = 1920;
    /// <summary>
    /// One surface serves all repaints, so making it is in none of the times.
    /// </summary>
    static readonly SKSurface picture = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque));

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        Log.Printed = false;
        App.Start("bench", folder, Server.PackedContent);
        var tables = Time(() => Server.LoadTables(Path.Combine(Server.PackedContent, "Standalone", TableSources.ArchiveName)));

        using (var server = Server.Start(Path.Combine(folder, "server"), Server.PackedContent, port: 0))
        using (var host = new Headless(Width, Height) { Pause = null })
        {
            AssetsLoader.ContentHost = server.Address;
            MainLauncher.Begin();
            host.Until(() => GameLauncher.CurLauncherState == GameLauncher.LauncherState.Playing, 1_000_000);
            // Counted from the start of the process, so the loading of the tables above and the
            // start of the server are in it.
            Tell("program start to login screen", (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds, 1000);
            Tell("all tables", tables, 100);
            Showcase.EnterLobby(host);
            Tell("memory in the lobby", Environment.WorkingSet / 1e6, 200, "MB");
            Draw(host, "lobby");
            Samples.FillFormation(isFull: true);
            Opens(host, "formation with 35 runes", () => UIRootMgr.Instance!.Open<Window_Format>()!.OpenWindow());
            Opens(host, "the realm war's map", () => Samples.WindowBig_CrossRace());
            Opens(host, "the created world's map", () => Samples.WindowBig_WorldCreator());
            // Opens has closed the map again, so it must be opened once more to be drawn.
            Samples.WindowBig_WorldCreator();
            Draw(host, "created world with 25 buildings");
            UIRootMgr.Instance!.CloseAllOpenWin();
            Windows(host);
            LongList(host);
            Walk(host);
        }
        Directory.Delete(folder, true);
    }

    /// <summary>Opens every window twice: made anew, then taken from those that the manager keeps.</summary>
    static void Windows(Headless host)
    {
        SampleBattle.Save(); // before the clock runs
        // Ms stands first because tuples compare by their first part: Max and Order in Slowest
        // then go by time, and by name only between equal times.
        var first = new List<(double Ms, string Name)>();
        var again = new List<(double Ms, string Name)>();
        foreach (var window in Showcase.Windows)
        {
            first.Add((Opening(host, window), window.Name));
            again.Add((Opening(host, window), window.Name));
        }
        Slowest("a window opens", first, 80);
        Slowest("a window opens again", again, 10);
        Showcase.Open(typeof(Window_Mail));
        host.Frames(30);
        Draw(host, "mail");
        UIRootMgr.Instance!.CloseAllOpenWin();
    }

    /// <summary>Made anew, then taken from those that the manager keeps.</summary>
    static void Opens(Headless host, string what, Action open)
    {
        foreach (var (name, most) in ((string, double)[])[($"{what} opens", 80), ("and again", 10)])
        {
            Tell(
                name,
                Time(() =>
                {
                    open();
                    host.Frame();
                }),
                most
            );
            UIRootMgr.Instance!.CloseAllOpenWin();
            host.Frames(5);
        }
    }

    /// <summary>
    /// Closes whatever is open and lets five frames pass before the clock starts. The time is that
    /// of opening the window and of the first frame with it. Since the closing comes first, a
    /// second call for the same window measures its return.
    /// </summary>
    static double Opening(Headless host, Type window)
    {
        UIRootMgr.Instance!.CloseAllOpenWin();
        host.Frames(5);
        return Time(() =>
        {
            Showcase.Open(window);
            host.Frame();
        });
    }

    static void Slowest(string what, List<(double Ms, string Name)> all, double most)
    {
        // Needs at least one entry. The middle one is at half the count: of 61 sorted windows,
        // index 30.
        var (ms, name) = all.Max();
        Tell(what, ms, most, more: $"{name}; the middle one {all.Order().ElementAt(all.Count / 2).Ms:0.0}");
    }

    static void Draw(Headless host, string what)
    {
        // Thirty frames let the scene settle, and one repaint goes uncounted. Of the next twenty,
        // sorted, the one at index 10 is told. The idle figure is the mean of a thousand frames:
        // 150 ms in all would be 0.15 ms each.
        host.Frames(30);
        host.Stage.Draw(picture, Width, Height, all: true);
        Tell(
            $"full repaint, {what}",
            Enumerable.Range(0, 20).Select(_ => Time(() => host.Stage.Draw(picture, Width, Height, all: true))).Order().ElementAt(10),
            10
        );
        Tell($"idle frame, {what}", Time(() => host.Frames(1000)) / 1000, .2);
    }

    public sealed class Row : ItemIndexObj
    {
        /// <summary>
        /// Nothing in this class sets it, yet the callback in LongList writes to it as soon as
        /// TakeRow returns; the layout there has a Text of the same name.
        /// </summary>
        public Text Number;
    }

    /// <summary>Two thousand pixels a frame is as fast as a hand scrolls.</summary>
    static void LongList(Headless host)
    {
        var page = new Template(
            "List",
            LayoutReader.Parse(
                """
                <Object at="fill">
                  <UIViewBase />
                  <Image at="fill" sprite="panel" />
                  <LongList name="Scroller" at="40 40 1000 1840" root="Rows" row="118" />
                  <Object name="Row" at="0 0 974 118" pivot="0.5 1" active="false"><UIViewBase /><Image at="fill" sprite="row"><Text name="Number" at="fill" style="heading" align="Center" /></Image></Object>
                </Object>
                """
            )
        ).Create(UIRootMgr.Instance!.MyViewObj.TopWindowRoot.Object)!;
        var view = page.Get<UIViewBase>()!;
        var list = view.GetCommon<UIScroller>("Scroller")!;
        // The callback gets an index from zero and shows a rank from one: index 0 reads 第1名.
        list.Init(
            i =>
                list.TakeRow<Row>(view.GetCommon<SceneNode>("Rows")!, view.GetCommon<SceneObject>("Row")!, i).Number.Value = $"第{i + 1}名",
            10_000
        );
        host.Frames(5);
        var frames = Enumerable
            .Range(0, 600)
            .Select(_ =>
                Time(() =>
                {
                    host.Stage.Send(new(InputKind.Move, default)); // without a hand on it the client would tidy its memory
                    // About 17 rows of 118 pixels pass in each frame. The 600 frames move
                    // 1,200,000 pixels, slightly more than the 1,180,000 that 10,000 rows take up.
                    list.ScrollView.Content!.Node.Anchored += new Vector2(0, 2000);
                    host.Frame();
                })
            )
            .Order()
            .ToArray();
        Tell(
            "list of 10,000, slowest frame",
            frames[^1],
            33,
            more: $"the middle one {frames[300]:0.0}, {view.GetCommon<SceneObject>("Rows")!.Children.Count} rows made"
        );
        page.RemoveNow();
    }

    /// <summary>
    /// Wall time of a single call on this thread; work that the call leaves running elsewhere is
    /// not waited for.
    /// </summary>
    internal static double Time(Action act)
    {
        var start = Stopwatch.GetTimestamp();
        act();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>A map with as many cells as a message can name, and something to tell and to ask on each.</summary>
    static void Walk(Headless host)
    {
        const int side = 16;
        const int id = 1002019999;
        var cells = Enumerable.Range(0, side * side).ToList();
        // The map and its script go straight into the loaded tables under one id, and must be
        // there before the map window is opened with it. Walkable has one bit for each cell, all
        // set: four cells would give 15, and the 256 here need a BigInteger.
        Table<MapData>.Rows[id] = new()
        {
            Idx = id,
            Name = "白卷原",
            Type = MapData.MapType.SingleMap,
            MapId = id,
            Size = [side, side],
            Walkable = (BigInteger.One << cells.Count) - 1,
            TerrainType = [.. cells.Select(cell => cell % 2 == 0 ? "map-path" : "map-forest")],
            TerrainName = [.. cells.Select(cell => $"第{cell}处")],
        };
        Table<MindTreeMap>.Rows[id] = new()
        {
            Idx = id,
            Content =
                $"{id}\n"
                + string.Concat(
                    cells.Select(cell =>
                        $"\t{cell}\n\t\tmodEnter\n\t\t\tgetLevel,9\n\t\t\t\t1\n\t\t\t\t\tsetMsg,1004010005\n\t\tnpc,1201310001,1\n\t\t\tmodTalk\n\t\t\t\tsetTalk,1004010004\n"
                    )
                ),
        };
        var map = Samples.Window_DungeonMap(id, 0)!;
        host.Frames(60);
        // Even rows run from left to right and odd ones back, so each target is next to the last:
        // cell 15 is column 15 of row 0, and cell 16 becomes column 15 of row 1. The first cell is
        // skipped, which leaves 255 steps.
        var steps = cells
            .Select(cell => (Row: cell / side, Column: cell % side))
            .Select(at => new XyCoordRef(at.Row % 2 == 0 ? at.Column : side - 1 - at.Column, at.Row)) // each row the other way
            .Skip(1)
            .Select(to =>
                Time(() =>
                {
                    map.RoleMoveTo(to, false);
                    host.Frame();
                })
            )
            .Order()
            .ToList();
        // The limit applies to the step at index 255 * 19 / 20 = 242 of the sorted ones, so the
        // twelve slowest may exceed it; the very slowest is only printed.
        Tell(
            "a step on the largest map",
            steps[steps.Count * 19 / 20],
            16,
            more: $"the middle one {steps[steps.Count / 2]:0.0}, the slowest {steps[^1]:0.0}"
        );
    }

    /// <summary>
    /// A figure equal to the limit still passes. Going over it only marks the line and does not
    /// stop the run.
    /// </summary>
    internal static void Tell(string what, double figure, double most, string unit = "ms", string more = "") =>
        Console.WriteLine($"{what, -32}{figure, 8:0.00} {unit}  of {most, 4} {(figure > most ? "TOO MUCH  " : "")}{more}");
}
