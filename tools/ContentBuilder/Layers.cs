using ShimSkiaSharp;
using Svg.Skia;
using SKPicture = SkiaSharp.SKPicture;

/// <summary>
/// A layer of a drawing takes as long as it is large, and the package makes each as large as the picture. Here it gets
/// the size of what is in it.
/// </summary>
static class Layers
{
    public static SKPicture? Load(SKSvg svg, byte[] text)
    {
        if (svg.Load(new MemoryStream(text)) == null || svg.Model?.Commands is not { } commands)
            return null;
        for (var i = 0; i < commands.Count; i++)
            if (
                commands[i] is SaveLayerCanvasCommand { Paint: not { BlendMode: SKBlendMode.DstIn } } // a mask works beyond its edge, too: there it hides
                && Inside(commands, i) is { } box
            )
                commands.Insert(i++, new ClipRectCanvasCommand(box, SKClipOperation.Intersect, false));
        return svg.RebuildFromModel();
    }

    /// <returns>none where it holds something other than paths</returns>
    static SKRect? Inside(IList<CanvasCommand> commands, int layer)
    {
        var outer = new Stack<(SkiaSharp.SKMatrix Matrix, float Spread)>();
        var matrix = SkiaSharp.SKMatrix.Identity;
        var spread = 0f;
        var all = SkiaSharp.SKRect.Empty;
        for (var at = layer; ; at++)
            switch (commands[at])
            {
                case SaveLayerCanvasCommand { Paint: var paint }:
                    outer.Push((matrix, spread));
                    spread += Spread(paint?.ImageFilter);
                    break;
                case SaveCanvasCommand:
                    outer.Push((matrix, spread));
                    break;
                case RestoreCanvasCommand:
                    (matrix, spread) = outer.Pop();
                    if (outer.Count == 0)
                        return all.IsEmpty || !float.IsFinite(all.Width) ? null : new(all.Left, all.Top, all.Right, all.Bottom);
                    break;
                case SetMatrixCanvasCommand { DeltaMatrix: var m }:
                    matrix = matrix.PreConcat(new(m.ScaleX, m.SkewX, m.TransX, m.SkewY, m.ScaleY, m.TransY, m.Persp0, m.Persp1, m.Persp2));
                    break;
                case ClipRectCanvasCommand or ClipPathCanvasCommand:
                    break;
                case DrawPathCanvasCommand { Path.Bounds: var b, Paint: { } paint }:
                    var box = new SkiaSharp.SKRect(b.Left, b.Top, b.Right, b.Bottom);
                    // soft edges reach a little further, and pointed corners of a line further than half its width
                    var more = 2 + spread + Spread(paint.ImageFilter) + (paint.Style == SKPaintStyle.Fill ? 0 : 2 * paint.StrokeWidth);
                    box.Inflate(more, more);
                    all = all.IsEmpty ? matrix.MapRect(box) : SkiaSharp.SKRect.Union(all, matrix.MapRect(box));
                    break;
                default:
                    return null;
            }
    }

    /// <summary>How far it carries colour; noise is everywhere.</summary>
    static float Spread(SKImageFilter? filter) =>
        filter switch
        {
            null or PictureImageFilter => 0, // what it is laid on
            BlurImageFilter f => 3 * Math.Max(f.SigmaX, f.SigmaY) + Spread(f.Input),
            DisplacementMapEffectImageFilter f => f.Scale / 2 + Spread(f.Input),
            ColorFilterImageFilter f => Spread(f.Input),
            BlendModeImageFilter { Mode: SKBlendMode.SrcIn } f => Math.Min(Spread(f.Background), Spread(f.Foreground)),
            _ => float.PositiveInfinity,
        };
}
