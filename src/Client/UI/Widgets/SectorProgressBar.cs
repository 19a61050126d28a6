using System.Numerics;
using Engine;

namespace Client;

/// <summary>A slice whose angle shows progress, drawn by the polygon beside it.</summary>
public class SectorProgressBar : Component
{
    const float Precision = 1000;
    public float radius { get; set; } = 2;
    public float startAngleDegree { get; set; }
    public float angleDegree { get; set; } = 100;
    public int segments { get; set; } = 10;
    (float Radius, float Start, float Angle, int Segments)? shown;

    protected override void Step()
    {
        if (!checkDiff())
            return;
        shown = (radius, startAngleDegree, angleDegree, segments);
        Object.GetOrAdd<Polygon>().Points = Shape();
    }

    protected virtual Vector2[] Shape() => Create(radius, startAngleDegree, angleDegree, segments);

    /// <summary>Whether it changed so much that it has to be drawn anew.</summary>
    bool checkDiff() =>
        shown is not { } s
        || s.Segments != segments
        || (int)(s.Start - startAngleDegree) != 0
        || (int)((s.Angle - angleDegree) * Precision) != 0
        || (int)((s.Radius - radius) * Precision) != 0;

    /// <summary>The centre, then the arc from the end of the angle back to its start.</summary>
    public static Vector2[] Create(float radius, float start, float angle, int segments)
    {
        segments = Math.Max(1, segments);
        var points = new Vector2[segments + 2];
        for (var i = 0; i <= segments; i++)
        {
            var (sin, cos) = MathF.SinCos((start + angle - i * angle / segments) * MathF.PI / 180);
            points[i + 1] = new(cos * radius, sin * radius);
        }
        return points;
    }
}
