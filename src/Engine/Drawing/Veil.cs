using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Lays a picture over finished pixels, behind what a mask says: mist between two mountains. The package needs a layer
/// of its own for that, which takes eight times as long.
/// </summary>
static unsafe class Veil
{
    /// <summary>For each byte of eight pixels the place of its pixel's alpha.</summary>
    static readonly Vector256<byte> alphas = Vector256.Create<byte>([.. Enumerable.Range(0, 32).Select(i => (byte)(i | 3))]);

    /// <summary>The same in their mask, whose eight bytes fill the vector four times: each half looks them up in itself.</summary>
    static readonly Vector256<byte> spread = Vector256.Create<byte>([.. Enumerable.Range(0, 32).Select(i => (byte)(i / 4 + (i & 16)))]);

    /// <param name="front">how much stands before it, a byte for each pixel</param>
    /// <param name="alpha">of 256</param>
    public static void Lay(SKPixmap to, SKRectI area, SKPixmap from, SKPointI at, SKPixmap? front, SKPointI frontAt, int alpha)
    {
        area = SKRectI.Intersect(area, SKRectI.Create(at.X, at.Y, from.Width, from.Height));
        if (front != null)
            area = SKRectI.Intersect(area, SKRectI.Create(frontAt.X, frontAt.Y, front.Width, front.Height));
        var most = Vector256.Create((ushort)256);
        var share = Vector256.Create((ushort)alpha);
        for (var y = area.Top; y < area.Bottom; y++)
        {
            var d = (byte*)to.GetPixels(area.Left, y);
            var s = (byte*)from.GetPixels(area.Left - at.X, y - at.Y);
            var m = front == null ? null : (byte*)front.GetPixels(area.Left - frontAt.X, y - frontAt.Y);
            var n = area.Width * 4;
            var i = 0;
            for (; i <= n - 32; i += 32)
            {
                var source = Vector256.Load(s + i);
                if (source == Vector256<byte>.Zero)
                    continue;
                var (low, high) = Vector256.Widen(source);
                if (alpha < 256)
                {
                    low = (low * share) >>> 8;
                    high = (high * share) >>> 8;
                }
                if (m != null)
                {
                    // ~ turns what is hidden into what is left of it
                    var (a, b) = Vector256.Widen(~Vector256.Shuffle(Vector256.Create(*(ulong*)(m + i / 4)).AsByte(), spread));
                    low = (low * (a + Vector256<ushort>.One)) >>> 8;
                    high = (high * (b + Vector256<ushort>.One)) >>> 8;
                }
                var (al, ah) = Vector256.Widen(Vector256.Shuffle(Vector256.Narrow(low, high), alphas));
                var (dl, dh) = Vector256.Widen(Vector256.Load(d + i));
                Vector256.Narrow(low + ((dl * (most - al)) >>> 8), high + ((dh * (most - ah)) >>> 8)).Store(d + i);
            }
            for (; i < n; i += 4)
            {
                var seen = alpha * (m == null ? 256 : 256 - m[i / 4]) >> 8;
                var left = 256 - (s[i + 3] * seen >> 8);
                for (var c = 0; c < 4; c++)
                    d[i + c] = (byte)Math.Min(255, (s[i + c] * seen >> 8) + (d[i + c] * left >> 8));
            }
        }
    }
}
