using System.Diagnostics;
using Engine;
using SkiaSharp;
using Svg.Skia;

var kit = args[0];
if (args[1] == "art")
{
    var times = new List<(string, double, double)>();
    for (var round = 0; round < 2; round++)
    {
        times.Clear();
        foreach (var f in Directory.GetFiles(kit, "*.svg").Where(f => !Path.GetFileName(f).StartsWith("bg-")))
        {
            var c = Stopwatch.StartNew();
            using var svg = new SKSvg();
            var p = svg.Load(f)!;
            var load = c.Elapsed.TotalMilliseconds;
            using var s = SKSurface.Create(new SKImageInfo((int)p.CullRect.Width, (int)p.CullRect.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
            s.Canvas.DrawPicture(p);
            using var i = s.Snapshot();
            times.Add((Path.GetFileNameWithoutExtension(f), load, c.Elapsed.TotalMilliseconds - load));
        }
        Console.WriteLine($"{times.Count} pictures, load {times.Sum(t => t.Item2):0} ms, draw {times.Sum(t => t.Item3):0} ms");
    }
    foreach (var g in times.GroupBy(t => t.Item1.Split('-')[0]).OrderByDescending(g => g.Sum(t => t.Item3))) Console.WriteLine($"{g.Key,-12} {g.Count(),4}  load {g.Average(t => t.Item2),6:0.0}  draw {g.Average(t => t.Item3),6:0.0}  worst {g.Max(t => t.Item3),6:0.0} {g.MaxBy(t => t.Item3).Item1}");
}
if (args[1] == "formats")
{
    foreach (var prefix in new[] { "fig-", "role-", "lid-", "bg-", "ic-" })
    {
        var files = Directory.GetFiles(kit, prefix + "*.svg").Take(12).ToArray();
        var images = files.AsParallel().Select(f => { using var svg = new SKSvg(); var p = svg.Load(f)!; using var s = SKSurface.Create(new SKImageInfo((int)p.CullRect.Width, (int)p.CullRect.Height, SKColorType.Bgra8888, SKAlphaType.Premul)); s.Canvas.DrawPicture(p); return s.Snapshot(); }).ToArray();
        foreach (var (name, how) in new (string, Func<SKImage, SKData>)[] {
            ("png", i => i.Encode(SKEncodedImageFormat.Png, 100)), ("jpeg92", i => i.Encode(SKEncodedImageFormat.Jpeg, 92)), ("webp90", i => i.Encode(SKEncodedImageFormat.Webp, 90)),
            ("webp-lossless", i => { using var p = i.PeekPixels(); return p.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 60))!; }) })
        {
            var data = images.AsParallel().Select(how).ToArray();
            var c = Stopwatch.StartNew();
            foreach (var d in data) { using var i = SKImage.FromEncodedData(d); using var r = i.ToRasterImage(true); }
            Console.WriteLine($"{prefix} {images[0].Width} x {images[0].Height} {name,-14} {data.Average(d => d.Size) / 1024,7:0} kB  decode {c.Elapsed.TotalMilliseconds / data.Length,6:0.0} ms");
        }
    }
}
if (args[1] == "window")
{
    Art.Trace = args.Length > 3;
    using var server = new LocalServer.Server();
    var now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
    for (var i = 0; i < 20; i++) server.Mails.Add(new() { Idx = 100 - i, Name = "宗门大典赐礼", IsOpened = i > 2, LifeTime = now + i * 86_400_000L, Context = "大典已毕，薄礼随信。" });
    var t = Stopwatch.StartNew();
    Assets.Start(args[2]);
    Console.WriteLine($"fonts and style                 {t.Elapsed.TotalMilliseconds,7:0.0} ms");
    foreach (var (w, h) in new[] { (720, 1280), (1080, 1920), (1080, 1920) })
    {
        using var surface = SKSurface.Create(new SKImageInfo(w, h, SKColorType.Bgra8888, SKAlphaType.Opaque));
        Art.ForgetAll();
        var stage = new Stage();
        Client.Game.Start(stage, server.Port);
        stage.Step(1 / 30.0); stage.Draw(surface, w, h);
        t.Restart();
        var win = UIRootMgr.Instance.OpenWindow<Client.Features.Settings.Window_Mail>();
        var build = t.Elapsed.TotalMilliseconds;
        win.OpenWindow();
        stage.Step(1 / 30.0); stage.Draw(surface, w, h);
        Console.WriteLine($"{w} x {h}: first opening        {t.Elapsed.TotalMilliseconds,7:0.0} ms, of it layout {build:0.0}");
        while (UIRootMgr.Instance.IsLoading) { Thread.Sleep(1); stage.Step(1 / 30.0); }
        t.Restart(); stage.Step(1 / 30.0); stage.Draw(surface, w, h);
        Console.WriteLine($"   20 rows appear               {t.Elapsed.TotalMilliseconds,7:0.0} ms");
        double Median(Action a) { var all = new List<double>(); for (var i = 0; i < 100; i++) { var c = Stopwatch.StartNew(); a(); all.Add(c.Elapsed.TotalMilliseconds); } all.Sort(); return all[50]; }
        Console.WriteLine($"   full repaint                 {Median(() => stage.Draw(surface, w, h, true)),7:0.0} ms");
        Painter.Grained = false;
        Console.WriteLine($"   the same without grain       {Median(() => stage.Draw(surface, w, h, true)),7:0.0} ms");
        Painter.Grained = true;
        Console.WriteLine($"   nothing changed              {Median(() => { stage.Step(1 / 30.0); stage.Draw(surface, w, h); }),7:0.000} ms");
        var view = stage.Root.Find("MailItemRoot")!.Parent!.Get<ScrollView>()!;
        var up = 7f;
        Console.WriteLine($"   list scrolls                 {Median(() => { view.Scroll(up); if (view.Position is 0 or 1) up = -up; stage.Step(1 / 30.0); stage.Draw(surface, w, h); }),7:0.0} ms");
        win.CloseWindow(); stage.Draw(surface, w, h);
        t.Restart(); win.OpenWindow(); stage.Step(1 / 30.0); stage.Draw(surface, w, h);
        Console.WriteLine($"   opened again                 {t.Elapsed.TotalMilliseconds,7:0.0} ms, pictures {Art.Bytes >> 20} MB, memory {Environment.WorkingSet >> 20} MB");
        stage.Root.Remove(); stage.Step(1 / 30.0);
    }
}
if (args[1] == "panel")
{
    for (var r = 0; r < 4; r++)
    {
        var c = Stopwatch.StartNew();
        using var svg = new SKSvg(); var p = svg.Load(Path.Combine(kit, "panel.svg"))!;
        var load = c.Elapsed.TotalMilliseconds; c.Restart();
        using var s = SKSurface.Create(new SKImageInfo(348, 348, SKColorType.Bgra8888, SKAlphaType.Premul)); s.Canvas.DrawPicture(p); using var i = s.Snapshot();
        var piece = c.Elapsed.TotalMilliseconds; c.Restart();
        using var big = SKSurface.Create(new SKImageInfo(1048, 1504, SKColorType.Bgra8888, SKAlphaType.Premul));
        big.Canvas.DrawImageNinePatch(i, new(110, 110, 238, 238), new(0, 0, 1048, 1504), SKFilterMode.Linear); using var done = big.Snapshot();
        var nine = c.Elapsed.TotalMilliseconds; c.Restart();
        using var big2 = SKSurface.Create(new SKImageInfo(1048, 1504, SKColorType.Bgra8888, SKAlphaType.Premul));
        big2.Canvas.DrawImageNinePatch(i, new(110, 110, 238, 238), new(0, 0, 1048, 1504), SKFilterMode.Nearest); using var done2 = big2.Snapshot();
        Console.WriteLine($"load {load:0.0}, piece {piece:0.0}, nine-slice {nine:0.0}, nearest {c.Elapsed.TotalMilliseconds:0.0} ms");
    }
}
if (args[1] == "tables")   // the first argument is the folder of the packed content
{
    using var archive = System.IO.Compression.ZipFile.OpenRead(Path.Combine(kit, Client.TableSources.ArchiveName));
    for (var round = 0; round < 2; round++)
    {
        var c = new Stopwatch();
        foreach (var entry in archive.Entries)
        {
            var file = new byte[entry.Length];
            using (var data = entry.Open()) data.ReadExactly(file);
            c.Start();
            Client.ConfigHelper.Init(entry.Name, new Client.WireReader(Client.NetUtils.EncryptBytes(file)));
            c.Stop();
        }
        Console.WriteLine($"all tables{(round == 0 ? "" : " again")} {c.Elapsed.TotalMilliseconds:0} ms");
    }
}
if (args[1] == "text")
{
    if (args.Length > 3) { SKGraphics.SetFontCacheLimit(64 << 20); SKGraphics.SetFontCacheCountLimit(4096); }
    Assets.Start(args[2]);
    var stage = new Stage();
    var chars = string.Concat(Enumerable.Range(0, 3000).Select(i => (char)(0x4e00 + i * 37 % 1200 * 5)));
    Style.Current.Text["plain"] = Style.Current.Text["body"] with { Bold = 0 };
    foreach (var style in new[] { "body", "plain", "heading", "damage" })
    {
        var o = new SceneObject("t", stage.Root); o.Node.Fill();
        var t = o.Add<Text>(); (t.Style, t.Size, t.Wrap, t.VAlign) = (style, 30, true, VAlign.Top); t.Value = chars;
        var c = Stopwatch.StartNew(); _ = t.Preferred; var lay = c.Elapsed.TotalMilliseconds;
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920, SKColorType.Bgra8888, SKAlphaType.Opaque));
        var all = new List<double>();
        for (var i = 0; i < 40; i++) { c.Restart(); stage.Draw(surface, 1080, 1920, true); all.Add(c.Elapsed.TotalMilliseconds); }
        var first = all[0]; all.Sort();
        Console.WriteLine($"3000 characters as {style}: layout {lay:0.0}, first {first:0.0}, repaint {all[20]:0.0} ms");
        o.SetActive(false);
    }
}
if (args[1] == "rows")
{
    using var server = new LocalServer.Server();
    Assets.Start(args[2]);
    using var surface = SKSurface.Create(new SKImageInfo(1080, 1920, SKColorType.Bgra8888, SKAlphaType.Opaque));
    var stage = new Stage();
    Client.Game.Start(stage, server.Port);
    var data = Client.Net.GameClient.Instance.MailData;
    data.Inited = true;
    for (var i = 0; i < 1000; i++) data.MailList.Add(new() { Idx = i + 1, Name = "宗门大典赐礼" + i, LifeTime = stage.WallClock + 86_400_000L * (i % 30) });
    var win = UIRootMgr.Instance.OpenWindow<Client.Features.Settings.Window_Mail>();
    var t = Stopwatch.StartNew(); win.OpenWindow(); Console.WriteLine($"1000 rows made   {t.Elapsed.TotalMilliseconds:0.0} ms");
    t.Restart(); stage.Step(1 / 30.0); stage.Draw(surface, 1080, 1920); Console.WriteLine($"first frame      {t.Elapsed.TotalMilliseconds:0.0} ms");
    var view = stage.Root.Find("MailItemRoot")!.Parent!.Get<ScrollView>()!;
    var all = new List<double>(); var step = new List<double>();
    for (var i = 0; i < 200; i++) { view.Scroll(41); t.Restart(); stage.Step(1 / 30.0); step.Add(t.Elapsed.TotalMilliseconds); stage.Draw(surface, 1080, 1920); all.Add(t.Elapsed.TotalMilliseconds); }
    all.Sort(); step.Sort(); Console.WriteLine($"scrolled frame   {all[100]:0.0} ms, worst {all[^1]:0.0}, of it step {step[100]:0.00}");
}
