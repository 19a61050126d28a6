using System.Numerics;

namespace Client;

/// <summary>A slice that is cut out of a square, not of a disc: the shade on a square picture.</summary>
public sealed class TestProgressBar : SectorProgressBar
{
    protected override Vector2[] Shape() => Create(radius, startAngleDegree, angleDegree);

    /// <summary>The centre, the edge where the slice begins, the corners in it, the edge where it ends.</summary>
    /// <param name="radius">half the square's side</param>
    public static Vector2[] Create(float radius, float start, float angle)
    {
        start = (start % 360 + 360) % 360;
        int[] corners = [45, 135, 225, 315, 405, 495, 585, 675];
        return
        [
            .. corners
                .Where(corner => corner > start && corner < start + angle)
                .Select(corner => (float)corner)
                .Prepend(start)
                .Append(start + angle)
                .Select(CalcPoint)
                .Prepend(Vector2.Zero)
                .Select(point => point * radius),
        ];
    }

    /// <summary>Where a ray from the centre meets the square's edge.</summary>
    static Vector2 CalcPoint(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new Vector2(cos, sin) / MathF.Max(MathF.Abs(cos), MathF.Abs(sin));
    }
}
