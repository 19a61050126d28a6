using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>One visible graphic of a frame: what serves drawing, hits and the checks of layouts.</summary>
/// <param name="Box">its own rectangle in pixels; a turned or scaled one is drawn there through <paramref name="Turn"/></param>
/// <param name="Bounds">what it covers on the screen</param>
/// <param name="Scale">pixels for each canvas unit</param>
public readonly record struct Shown(
    Graphic Graphic,
    int Version,
    SKRectI Box,
    SKRectI Bounds,
    SKRectI Clip,
    Matrix3x2 Turn,
    float Alpha,
    float Scale,
    bool TakesHits
)
{
    public SKRectI Visible => SKRectI.Intersect(Bounds, Clip);
}

/// <summary>Lists what is visible, compares it with the last frame's list and redraws the difference.</summary>
public sealed class Painter
{
    List<Shown> last = [];
    List<Shown> now = [];
    readonly SortedDictionary<int, List<Shown>> raised = [];
    readonly List<SKRectI> dirty = [];
    readonly List<Art.Key> needed = [];

    // places in the list

    /// <summary>Landscapes in which something moves now.</summary>
    readonly List<int> living = [];

    /// <summary>Those and the ones that rest under a pop-up's mask, through which they can be seen.</summary>
    readonly List<int> open = [];

    /// <summary>What hides all that lies behind it.</summary>
    readonly List<int> hiding = [];

    /// <summary>What moves in the open ones. Whoever drops out gives back the room of its picture.</summary>
    readonly List<Living> kept = [];
    SKSizeI size;
    Grain? grain;

    /// <summary>The landscape that the canvas shows.</summary>
    string? ground;

    /// <summary>Pixels for each canvas unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Middle of the canvas in pixels.</summary>
    public Vector2 Origin { get; private set; }
    public IReadOnlyList<Shown> List => last;

    /// <summary>The areas that the last picture changed.</summary>
    public IReadOnlyList<SKRectI> Redrawn => dirty;
    public bool Grained { get; set; } = true;

    internal bool Paint(SKSurface surface, int width, int height, SceneObject root, bool all)
    {
        if (size.Width != width || size.Height != height)
        {
            if (!size.IsEmpty)
                Art.Forget();
            size = new(width, height);
            all = true;
        }
        Scale = Math.Min(width / Stage.Canvas.X, height / Stage.Canvas.Y);
        Origin = new(width / 2f, height / 2f);
        var frame = Frame;
        Gather(root, new(Matrix3x2.Identity, true, Stage.Canvas, new(.5f), frame, now));
        dirty.Clear();
        if (all)
        {
            dirty.Add(new(0, 0, width, height));
            turn.End();
        }
        else
            Compare();
        if ((frame.Width < width || frame.Height < height) && Ground(frame) is { } landscape && landscape != ground)
        {
            ground = landscape;
            if (!all)
                foreach (var side in Beside(frame))
                    Redraw(side);
        }
        var place = Foremost;
        (last, now) = (now, last);
        Wake(width, height);
        if (turn.Runs)
        {
            var isCovered = dirty.Exists(area => area != turn.Area && Holds(area, turn.Area)); // by a question's mask, say: the former page would lie over it
            Redraw(turn.Area);
            if (isCovered)
                turn.End();
        }
        turn.Begin(surface, dirty, moves: place != Foremost);
        Prepare();
        Live();
        return Render(surface);
    }

    /// <summary>What hides everything else: the landscape of the place that the player is in.</summary>
    Graphic? Foremost => hiding.Count > 0 ? last[hiding[^1]].Graphic : null;

    /// <summary>From here on the list can be seen in an area; the start of the list when nothing hides it.</summary>
    int FirstSeen(SKRectI area) => hiding.FindLast(i => Holds(last[i].Visible, area));

    /// <summary>Draws the missing pictures on all cores, before anything asks for one.</summary>
    void Prepare()
    {
        if (dirty.Count == 0)
            return;
        needed.Clear();
        foreach (var s in last)
            if (Touches(s.Visible))
                Need(s);
        Art.Prepare(needed, MakeGlyphs);
    }

    void Need(in Shown s)
    {
        if (s.Graphic.Needs(s) is not { } key)
            return;
        needed.Add(key);
        if (s.Graphic is Image { Life: { } life } image)
            life.Need(needed, s, image.DrawnTint);
    }

    /// <summary>Gives back the room of pictures that have not been on the screen for a while.</summary>
    public void Tidy()
    {
        needed.Clear();
        foreach (var s in last)
            Need(s);
        Art.Tidy(needed);
    }

    /// <summary>
    /// Draws the texts that are new where nobody sees it: the package keeps their glyphs, and making those takes as
    /// long as the pictures.
    /// </summary>
    void MakeGlyphs()
    {
        using var unseen = SKSurface.Create(new SKImageInfo(64, 64));
        for (var i = hiding.FindLast(i => dirty.TrueForAll(area => Holds(last[i].Visible, area))); i < last.Count; i++)
        {
            var s = last[i];
            if (s.Graphic is not Text { IsNew: true } || s.Turn != Matrix3x2.Identity || !Touches(s.Visible))
                continue;
            unseen.Canvas.Save();
            unseen.Canvas.Translate(-s.Visible.Left, -s.Visible.Top);
            s.Graphic.Draw(unseen.Canvas, s);
            unseen.Canvas.Restore();
        }
    }

    readonly PageTurn turn = new();

    /// <summary>
    /// The next picture takes the place of this one as a page does. Only the pixels take their time: hits count for the
    /// new one at once.
    /// </summary>
    public void Turn(PageWay way) => turn.Ask(way);

    internal bool Turning => turn.Runs;

    /// <summary>Only what moves in the landscapes: nobody has touched the scene since the last picture.</summary>
    internal bool Stir(SKSurface surface, int width, int height)
    {
        if (living.Count == 0 || (size.Width, size.Height) != (width, height))
            return false;
        dirty.Clear();
        Live();
        return Render(surface);
    }

    /// <summary>Finds the landscapes that can be seen. Those on which a pop-up's mask lies rest.</summary>
    void Wake(int width, int height)
    {
        living.Clear();
        hiding.Clear();
        open.Clear();
        for (var i = 0; i < last.Count; i++)
        {
            var s = last[i];
            s.Graphic.Seen = i;
            if (s.Graphic is not Image image)
                continue;
            if (s.Visible.Width * s.Visible.Height * 4L > (long)width * height) // what takes less than a quarter hides too little
            {
                var hides = image.Hides(s);
                if (hides)
                {
                    hiding.Add(i);
                    open.RemoveAll(behind => Holds(s.Visible, last[behind].Visible));
                }
                if (hides || s.TakesHits && image is { Sprite: Image.White, Opacity: > .2f })
                    living.RemoveAll(behind => Holds(s.Visible, last[behind].Visible));
            }
            if (image.Life == null || s.Turn != Matrix3x2.Identity)
                continue;
            open.Add(i);
            living.Add(i);
        }
        foreach (var life in kept)
            if (!open.Exists(i => ((Image)last[i].Graphic).Life == life))
                life.Rest();
        kept.Clear();
        foreach (var i in open)
            kept.Add(((Image)last[i].Graphic).Life!);
    }

    void Live()
    {
        foreach (var i in open)
            ((Image)last[i].Graphic).Life!.Keep(last[i], last[i].Graphic.Needs(last[i])!.Value);
        foreach (var i in living)
            ((Image)last[i].Graphic).Life!.Stir(last[i], Redraw);
    }

    static bool Holds(SKRectI outer, SKRectI inner) =>
        outer.Left <= inner.Left && outer.Top <= inner.Top && outer.Right >= inner.Right && outer.Bottom >= inner.Bottom;

    bool Render(SKSurface surface)
    {
        if (dirty.Count == 0)
            return false;
        foreach (var area in dirty)
            Draw(surface, area, Frame);
        surface.Canvas.Flush();
        if (Grained && (grain ??= Art.Find("grain") is { } g ? new Grain(g) : null) is { } paper)
            using (var pixels = surface.PeekPixels())
                foreach (var area in dirty)
                    paper.Lay(pixels, SKRectI.Intersect(area, Frame));
        turn.Lay(surface.Canvas);
        return true;
    }

    /// <summary>The canvas in pixels, rounded as whatever fills it.</summary>
    SKRectI Frame
    {
        get
        {
            var all = Stage.Canvas * Scale;
            return SKRectI.Create(
                (int)MathF.Round(Origin.X - all.X / 2),
                (int)MathF.Round(Origin.Y - all.Y / 2),
                (int)MathF.Round(all.X),
                (int)MathF.Round(all.Y)
            );
        }
    }

    /// <summary>What a window of other proportions shows beside the canvas.</summary>
    SKRectI[] Beside(SKRectI frame) =>
        [
            new(0, 0, frame.Left, size.Height),
            new(frame.Right, 0, size.Width, size.Height),
            new(frame.Left, 0, frame.Right, frame.Top),
            new(frame.Left, frame.Bottom, frame.Right, size.Height),
        ];

    string? Ground(SKRectI frame)
    {
        for (var i = now.Count - 1; i >= 0; i--)
            if (now[i] is { Alpha: >= 1, Graphic: RawImage { Sprite: { } picture, Opacity: >= 1 } } s && s.Bounds.Contains(frame))
                return Style.Current.Picture(picture);
        return null;
    }

    /// <summary>The same landscape, larger, out of focus and in the dark.</summary>
    void DrawBeside(SKCanvas c)
    {
        const int width = 54;
        const int height = 96;
        if (ground == null || Art.Get(new(ground, width, height, Art.Untinted, Scale: 50)) is not { } far)
            return;
        var scale = Math.Max(size.Width / (float)width, size.Height / (float)height);
        var w = width * scale;
        var h = height * scale;
        c.DrawImage(
            far,
            SKRect.Create((size.Width - w) / 2, (size.Height - h) / 2, w, h),
            new SKSamplingOptions(SKCubicResampler.Mitchell)
        );
        using var night = new SKPaint { Color = Style.Current.Color("night").With(.72f).Sk };
        c.DrawPaint(night);
    }

    void Draw(SKSurface surface, SKRectI area, SKRectI frame)
    {
        var c = surface.Canvas;
        c.Save();
        c.ClipRect(area);
        var from = FirstSeen(area);
        if (from == 0)
        {
            c.Clear(SKColors.Black);
            if (!frame.Contains(area))
                DrawBeside(c);
        }
        for (var i = from; i < last.Count; i++)
        {
            var s = last[i];
            if (s.Visible.IntersectsWith(area))
                Draw(c, s);
        }
        c.Restore();
    }

    static void Draw(SKCanvas c, in Shown s)
    {
        c.Save();
        c.ClipRect(s.Clip);
        if (s.Turn != Matrix3x2.Identity)
            c.Concat(new SKMatrix(s.Turn.M11, s.Turn.M21, s.Turn.M31, s.Turn.M12, s.Turn.M22, s.Turn.M32, 0, 0, 1));
        s.Graphic.Draw(c, s);
        c.Restore();
    }

    /// <summary>An object with all below it, alone and on nothing, wherever it stands and however it is turned there.</summary>
    internal static SKImage? Picture(SceneObject o, float scale)
    {
        var node = o.Node;
        var place = node.Position;
        var (min, max) = node.Rect;
        var all = new SKRectI(0, 0, (int)MathF.Round((max.X - min.X) * scale), (int)MathF.Round((max.Y - min.Y) * scale));
        if (all.Width < 1 || all.Height < 1 || !Matrix3x2.Invert(node.Local(new(place.X, place.Y)), out var back))
            return null;
        var painter = new Painter { Scale = scale, Origin = new(all.Width / 2f, all.Height / 2f) };
        back *= Matrix3x2.CreateTranslation(-(min + max) / 2);
        painter.Gather(o, new(back, true, node.ParentSize, node.ParentPivot, all, painter.now));
        using var surface = SKSurface.Create(new SKImageInfo(all.Width, all.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        foreach (var s in painter.now)
            Draw(surface.Canvas, s);
        return surface.Snapshot();
    }

    // ---- what is visible

    /// <summary>What an object hands down to its children.</summary>
    /// <param name="Straight">neither turned nor scaled</param>
    /// <param name="Receives">its canvas takes hits</param>
    /// <param name="Blocks">its groups take hits</param>
    readonly record struct Place(
        Matrix3x2 World,
        bool Straight,
        Vector2 Size,
        Vector2 Pivot,
        SKRectI Clip,
        List<Shown> To,
        float Alpha = 1,
        bool Receives = true,
        bool Blocks = true
    );

    void Gather(SceneObject root, in Place from)
    {
        now.Clear();
        foreach (var l in raised.Values)
            l.Clear();
        Collect(root, from);
        foreach (var l in raised.Values)
            now.AddRange(l);
    }

    void Collect(SceneObject o, in Place parent)
    {
        if (!o.OwnActive || o.Layer != "UI")
            return;
        var n = o.Node;
        var anchors = n.AnchorMax - n.AnchorMin;
        var size = parent.Size * anchors + n.Extra;
        var at = parent.Size * (n.AnchorMin + anchors * n.Pivot - parent.Pivot) + n.Anchored;
        var own = n.Local(at);
        var here = parent with
        {
            World = own * parent.World,
            Straight = parent.Straight && own.M11 == 1 && own.M22 == 1 && own.M12 == 0 && own.M21 == 0,
            Size = size,
            Pivot = n.Pivot,
        };
        if (own.M11 == 0 && own.M12 == 0 || own.M22 == 0 && own.M21 == 0)
            return; // scaled away

        foreach (var c in o.ComponentList)
        {
            if (!c.On)
                continue;
            switch (c)
            {
                case Graphic g:
                    Add(g, here);
                    break;
                case Clip:
                    here = here with { Clip = SKRectI.Intersect(here.Clip, Cover(here, 0).Bounds) };
                    break;
                case Group g:
                    here = here with { Alpha = here.Alpha * g.Opacity, Blocks = here.Blocks && g.BlocksHits };
                    if (here.Alpha <= 0 && !here.Blocks)
                        return;
                    break;
                case Canvas canvas:
                    here = here with { Receives = o.Get<HitReceiver>() is { On: true } };
                    if (canvas.Order != 0)
                        here = here with { To = raised.TryGetValue(canvas.Order, out var l) ? l : raised[canvas.Order] = [] };
                    break;
            }
        }
        foreach (var child in o.ChildList)
            Collect(child, here);
    }

    void Add(Graphic g, in Place here)
    {
        var (box, bounds, turn) = Cover(here, g.Spread);
        if (bounds.IntersectsWith(here.Clip))
            here.To.Add(new(g, g.Version, box, bounds, here.Clip, turn, here.Alpha, Scale, here.Receives && here.Blocks && g.TakesHits));
    }

    /// <summary>Its pixels. The size is rounded apart from the place, so that equal rows stay equal pictures.</summary>
    (SKRectI Box, SKRectI Bounds, Matrix3x2 Turn) Cover(in Place p, float spread)
    {
        var min = -p.Size * p.Pivot - new Vector2(spread);
        var max = p.Size * (Vector2.One - p.Pivot) + new Vector2(spread);
        int w = (int)MathF.Round((max.X - min.X) * Scale);
        int h = (int)MathF.Round((max.Y - min.Y) * Scale);
        if (p.Straight)
        {
            int x = (int)MathF.Round(Origin.X + (p.World.M31 + min.X) * Scale);
            int y = (int)MathF.Round(Origin.Y - (p.World.M32 + max.Y) * Scale);
            var box = new SKRectI(x, y, x + w, y + h);
            return (box, box, Matrix3x2.Identity);
        }
        // drawn as if straight, with its upper left corner in 0,0, and put in place by the matrix
        var m = p.World;
        var corner = Vector2.Transform(new(min.X, max.Y), m);
        var toScreen = new Matrix3x2(m.M11, -m.M12, -m.M21, m.M22, Origin.X + corner.X * Scale, Origin.Y - corner.Y * Scale);
        Span<Vector2> corners =
        [
            Vector2.Transform(default, toScreen),
            Vector2.Transform(new(w, 0), toScreen),
            Vector2.Transform(new(0, h), toScreen),
            Vector2.Transform(new(w, h), toScreen),
        ];
        var low = corners[0];
        var high = corners[0];
        foreach (var c in corners)
        {
            low = Vector2.Min(low, c);
            high = Vector2.Max(high, c);
        }
        return (
            new(0, 0, w, h),
            new((int)MathF.Floor(low.X) - 1, (int)MathF.Floor(low.Y) - 1, (int)MathF.Ceiling(high.X) + 1, (int)MathF.Ceiling(high.Y) + 1),
            toScreen
        );
    }

    // ---- what changed

    void Compare()
    {
        var next = 0;
        foreach (var s in now)
        {
            var before = s.Graphic.Seen;
            if (before >= next && before < last.Count && ReferenceEquals(last[before].Graphic, s.Graphic))
            {
                for (; next < before; next++)
                    Redraw(last[next].Visible); // these are gone or come later
                if (last[before] != s)
                {
                    Redraw(last[before].Visible);
                    Redraw(s.Visible);
                }
                next++;
            }
            else
                Redraw(s.Visible);
        }
        for (; next < last.Count; next++)
            Redraw(last[next].Visible);
    }

    bool Touches(SKRectI area)
    {
        foreach (var d in dirty)
            if (d.IntersectsWith(area))
                return true;
        return false;
    }

    const int MostAreas = 40;

    // few areas: near ones become one, and when there are too many the last takes the rest
    void Redraw(SKRectI area)
    {
        if (area is not { Width: > 0, Height: > 0 })
            return;
        for (var i = 0; i < dirty.Count; i++)
        {
            var both = SKRectI.Union(dirty[i], area);
            var isFar = !dirty[i].IntersectsWith(area) && Size(both) > (Size(dirty[i]) + Size(area)) * 1.2f;
            if (isFar && i < MostAreas)
                continue;
            dirty.RemoveAt(i);
            Redraw(both);
            return;
        }
        dirty.Add(area);
        static float Size(SKRectI r) => (float)r.Width * r.Height;
    }

    // ---- where things are

    /// <summary>From window pixels to canvas units, origin in the middle.</summary>
    public Vector2 ToCanvas(float x, float y) => new((x - Origin.X) / Scale, (Origin.Y - y) / Scale);

    public SKPointI ToPixels(Vector2 canvas) =>
        new((int)MathF.Round(Origin.X + canvas.X * Scale), (int)MathF.Round(Origin.Y - canvas.Y * Scale));

    /// <summary>The topmost graphic there that takes hits.</summary>
    public Graphic? Hit(Vector2 canvas)
    {
        var p = ToPixels(canvas);
        for (var i = last.Count - 1; i >= 0; i--)
        {
            var s = last[i];
            if (!s.TakesHits || !s.Graphic.IsAlive() || !s.Clip.Contains(p.X, p.Y) || !s.Bounds.Contains(p.X, p.Y))
                continue;
            var shadow = -(int)MathF.Round(s.Graphic.Spread * s.Scale); // nobody touches that
            var body = SKRectI.Inflate(s.Box, shadow, shadow);
            if (!Matrix3x2.Invert(s.Turn, out var back))
                continue;
            var at = Vector2.Transform(new(p.X, p.Y), back);
            if (body.Contains((int)at.X, (int)at.Y))
                return s.Graphic;
        }
        return null;
    }
}
