/*
 * Sets up and takes down the engine for one test, with its own temporary folder and a Headless
 * host. The static constructor loads style, font and component types once for the process and lets
 * Art open plain one-coloured pictures. The instance collects logged errors until Dispose, which
 * fails the test if any are left.
 */
using System.Reflection;
using SkiaSharp;

[assembly: CollectionBehavior(DisableTestParallelization = true)] // one engine a process

namespace Engine.Tests;

/// <summary>A stage without a window. An error in the log that the test did not take fails it.</summary>
public sealed class TestStage : IDisposable
{
    static string Sources =>
        typeof(TestStage).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "Sources").Value!;
    readonly string folder = Directory.CreateTempSubdirectory("engine").FullName;
    public Headless Host { get; }
    public List<string> Errors { get; } = [];

    static TestStage()
    {
        Style.Load(File.ReadAllText(Path.Combine(Sources, "art/style.json")));
        TextLayout.LoadFont(Path.Combine(Sources, "fonts/LXGWWenKai-Regular.ttf"));
        // Only "missing" has no picture; "wide" is twice as wide as the rest.
        Art.Open = name =>
            name == "missing" ? null : Plain(name == "wide" ? 200 : 100, 100, name == "grain" ? SKColors.White : SKColors.SlateGray);
        ComponentTypes.Add(typeof(TestStage).Assembly);
    }

    static Stream Plain(int width, int height, SKColor color)
    {
        using var s = SKSurface.Create(new SKImageInfo(width, height));
        s.Canvas.Clear(color);
        return s.Snapshot().Encode(SKEncodedImageFormat.Png, 100).AsStream(true);
    }

    public TestStage(int width = 1080, int height = 1920)
    {
        // Listening begins before App.Start, so errors from starting count too.
        Log.Entry += Note;
        App.Start("test", folder, Sources);
        Host = new(width, height) { Pause = null };
    }

    void Note(LogEntry e)
    {
        if (e.Kind is not (LogKind.Information or LogKind.Warning))
            Errors.Add(e.Text);
    }

    public SceneObject Build(string layout)
    {
        var o = new LayoutReader(ComponentTypes.Find, _ => null).Build("Test.ui.xml", LayoutReader.Parse(layout));
        // The first frame is run here, so tests see only their own later changes.
        Host.Frame();
        return o;
    }

    public void Dispose()
    {
        Host.Dispose();
        Log.Entry -= Note;
        Directory.Delete(folder, true);
        // Comes last, so that a failing test still gives back its host, log handler and folder.
        Assert.Empty(Errors);
    }
}
