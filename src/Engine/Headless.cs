using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

/// <summary>Runs a stage without window and sound: the caller steps the frames on a virtual clock.</summary>
public sealed class Headless : IDisposable
{
    readonly SKSurface surface;
    readonly int width;
    readonly int height;

    public Headless(int width = 1080, int height = 1920)
    {
        this.width = width;
        this.height = height;
        surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        Clock.Virtual = Audio.Silent = true;
        Daylight.Hour = 10; // equal pictures at any time of day
        Stage = new();
    }

    public Stage Stage { get; }

    /// <summary>
    /// What a frame leaves to others that work beside it, such as a local server, or time-outs would outrun them. None
    /// where there are no others.
    /// </summary>
    public Action? Pause { get; set; } = () => Thread.Sleep(1);

    public bool Frame()
    {
        Stage.Step(1 / 30.0);
        Pause?.Invoke();
        return Stage.Draw(surface, width, height);
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame();
    }

    /// <summary>Steps until it is so; says what it waited for when it never is.</summary>
    public void Until(Func<bool> so, int frames = 900, [CallerArgumentExpression(nameof(so))] string what = "")
    {
        for (var i = 0; i < frames; i++)
        {
            if (so())
                return;
            Frame();
            if (Pause != null && i > frames / 2)
                Thread.Sleep(33); // a slow server gets the time that a frame stands for
        }
        throw new TimeoutException($"not so after {frames} frames: {what}");
    }

    /// <param name="path">names from the outside in, such as "Window_Mail CancelBtn"; "#2" takes the third of equals</param>
    public SceneObject Find(string path)
    {
        IEnumerable<SceneObject> at = [Stage.Root];
        foreach (var step in path.Split(' '))
        {
            var (name, index) = step.Split('#') is [var n, var i] ? (n, int.Parse(i)) : (step, 0);
            at = at.SelectMany(o => o.Below()).Where(o => o.Name == name && o.Active).Skip(index).Take(1).ToList();
            if (!at.Any())
                throw new KeyNotFoundException($"no visible '{step}' in '{path}'");
        }
        return at.First();
    }

    public T Find<T>(string path)
        where T : class => Find(path).Get<T>() ?? throw new KeyNotFoundException($"'{path}' has no {typeof(T).Name}");

    public bool Shows(string path)
    {
        try
        {
            Find(path);
            return true;
        }
        catch (KeyNotFoundException)
        {
            return false;
        }
    }

    public string Read(string path) => Find<Text>(path).Value;

    static Vector2 Middle(SceneObject o)
    {
        var (min, max) = o.Node.Rect;
        return Vector2.Transform((min + max) / 2, o.Node.World);
    }

    /// <summary>Clicks a control; fails when something else would get the click.</summary>
    public void Tap(string path)
    {
        Frame();
        var o = Find(path);
        var at = Middle(o);
        var hit = Stage.Painter.Hit(at)?.Object;
        if (hit != o && !o.Below().Contains(hit))
            throw new InvalidOperationException($"'{path}' is covered by '{hit?.Name ?? "nothing that takes hits"}'");
        TapAt(at);
    }

    public void TapAt(Vector2 canvas)
    {
        Stage.Send(new(InputKind.Down, canvas));
        Stage.Send(new(InputKind.Up, canvas));
        Frame();
    }

    public void Drag(string path, float right, float up, int frames = 6)
    {
        Frame();
        var at = Middle(Find(path));
        Stage.Send(new(InputKind.Down, at));
        for (var i = 1; i <= frames; i++)
        {
            Stage.Send(new(InputKind.Move, at + new Vector2(right, up) * i / frames));
            Frame();
        }
        Stage.Send(new(InputKind.Up, at + new Vector2(right, up)));
        Frame();
    }

    public void Type(string text)
    {
        Stage.Send(new(InputKind.Text, Text: text));
        Frame();
    }

    public void Key(string key, bool ctrl = false, bool shift = false)
    {
        Stage.Send(new(InputKind.KeyDown, Text: key, Ctrl: ctrl, Shift: shift));
        Stage.Send(new(InputKind.KeyUp, Text: key, Ctrl: ctrl, Shift: shift));
        Frame();
    }

    /// <summary>Pictures side by side, each that many seconds after the last: how something moves.</summary>
    public void Film(string png, int count, double seconds, int each = 270, SKRectI? part = null)
    {
        const int Gap = 6;
        var area = part ?? new(0, 0, width, height);
        var size = new SKSizeI(each, each * area.Height / area.Width);
        using var strip = SKSurface.Create(
            new SKImageInfo(count * (each + Gap) - Gap, size.Height, SKColorType.Bgra8888, SKAlphaType.Opaque)
        );
        strip.Canvas.Clear(SKColors.White);
        for (var i = 0; i < count; i++)
        {
            using var picture = surface.Snapshot();
            strip.Canvas.DrawImage(
                picture,
                area,
                SKRect.Create(i * (each + Gap), 0, size.Width, size.Height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
            );
            Frames((int)Math.Round(seconds * 30));
        }
        using var all = strip.Snapshot();
        using var data = all.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(png);
        data.SaveTo(file);
    }

    public void Save(string png)
    {
        Frame();
        using var picture = surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(png);
        data.SaveTo(file);
    }

    public void Dispose()
    {
        Stage.End();
        surface.Dispose();
    }
}
