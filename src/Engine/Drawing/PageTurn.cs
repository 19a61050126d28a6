using SkiaSharp;

namespace Engine;

/// <summary>How one picture follows another: a place opens or closes, or the next or former tab of the same place.</summary>
public enum PageWay
{
    Open,
    Close,
    Next,
    Back,
}

/// <summary>
/// Lays the former picture over the new one and takes it away in the sixth part of a second: from the top where another
/// landscape opens, as paper unrolls; to a side between tabs; else it fades. What is equal on both seems to stand still.
/// </summary>
sealed class PageTurn
{
    /// <summary>Width of the edge in which both pictures shine through, in canvas units.</summary>
    const float Soft = 120;
    SKBitmap? room;
    SKImage? before;
    PageWay way;
    bool fades;
    double start;
    float seconds;

    /// <summary>What has been asked for since the last picture: one way between places, one between tabs.</summary>
    (PageWay? Place, PageWay? Side) next;

    public void Ask(PageWay to) => next = to is PageWay.Next or PageWay.Back ? (next.Place, to) : (to, next.Side);

    public SKRectI Area { get; private set; }
    public bool Runs => before != null;

    /// <param name="changed">the areas that the new picture changes</param>
    /// <param name="moves">it shows another place</param>
    public void Begin(SKSurface surface, List<SKRectI> changed, bool moves)
    {
        var asked = moves ? next.Place : next.Side ?? next.Place;
        next = default;
        if (changed.Count == 0 || asked is not { } to || to == PageWay.Open && !moves)
            return; // a pop-up comes by itself
        var area = changed.Aggregate(SKRectI.Union);
        End(); // what it still showed is in the picture
        using (var shown = surface.PeekPixels())
        {
            room = Room.Take(shown.Width, shown.Height);
            shown.ReadPixels(
                new(area.Width, area.Height, SKColorType.Bgra8888, SKAlphaType.Opaque),
                room.GetAddress(area.Left, area.Top),
                room.RowBytes,
                area.Left,
                area.Top
            );
        }
        before = SKImage.FromPixels(room.PeekPixels());
        Area = area;
        way = to;
        start = Clock.RealSeconds - 1 / 30.0; // the first picture already moves
        fades = !moves && to == PageWay.Close;
        seconds =
            fades ? .12f
            : to is PageWay.Next or PageWay.Back ? .14f
            : .18f;
    }

    public void End()
    {
        before?.Dispose();
        Room.Give(room);
        before = null;
        room = null;
    }

    public void Lay(SKCanvas c)
    {
        if (before == null)
            return;
        var t = (float)((Clock.RealSeconds - start) / seconds);
        if (t >= 1)
        {
            End();
            return;
        }
        var gone = 1 - (1 - t) * (1 - t);
        if (fades)
        {
            Draw(c, Area, 1 - gone);
            return;
        }
        var upright = way is PageWay.Open or PageWay.Close;
        var length = upright ? Area.Height : Area.Width;
        var soft = (int)(Soft * Area.Width / Stage.Canvas.X);
        var edge = (int)(gone * (length + soft)); // up to here the new one shows, or shines through
        const int Steps = 40; // fewer can be told apart
        for (var i = 0; i < Steps; i++)
            Draw(c, Strip(edge - soft + i * soft / Steps, edge - soft + (i + 1) * soft / Steps), (i + .5f) / Steps);
        Draw(c, Strip(edge, length), 1);

        SKRectI Strip(int from, int to)
        {
            from = Math.Clamp(from, 0, length);
            to = Math.Clamp(to, 0, length);
            if (way is PageWay.Close or PageWay.Next)
                (from, to) = (length - to, length - from);
            return upright
                ? new(Area.Left, Area.Top + from, Area.Right, Area.Top + to)
                : new(Area.Left + from, Area.Top, Area.Left + to, Area.Bottom);
        }
    }

    void Draw(SKCanvas c, SKRectI part, float alpha)
    {
        if (part is not { Width: > 0, Height: > 0 })
            return;
        using var paint = new SKPaint
        {
            Color = SKColors.White.WithAlpha((byte)(255 * alpha)),
            BlendMode = alpha >= 1 ? SKBlendMode.Src : SKBlendMode.SrcOver,
        };
        c.Save();
        c.ClipRect(part);
        c.DrawImage(before, 0, 0, SKSamplingOptions.Default, paint);
        c.Restore();
    }
}
