using System.Numerics;

namespace Client;

/// <summary>Curves in space and directions on a grid of hexagons.</summary>
public static class TMathUtility
{
    const float Step = .02f; // seconds between two points of a flight

    /// <summary>A turn by degrees about an axis.</summary>
    public static Matrix4x4 GeiMatri(float angle, Vector3 axis) =>
        Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(axis), angle * MathF.PI / 180);

    public static Vector3 TransposeByAxis(Vector3 point, Matrix4x4 m) => Vector3.Transform(point, m);

    /// <summary>The ground track of a throw that bends sideways.</summary>
    /// <param name="angle">how far the flight leans over, in degrees</param>
    /// <param name="angleY">how steeply it starts</param>
    /// <param name="highs">the heights above the track</param>
    public static List<Vector3> GetCuverPoints(Vector3 startPos, Vector3 target, float angle, float speed, float angleY, out float[] highs)
    {
        if (startPos == target || angleY == 0 || speed <= 0)
        {
            highs = [0];
            return [target];
        }
        var way = new Vector3(target.X - startPos.X, 0, target.Z - startPos.Z);
        var lean = GeiMatri(angle, way);
        var time = way.Length() / speed;
        var rise = MathF.Sin(angleY * MathF.PI / 180) * speed;
        var fall = 2 * rise / time;

        var at = Vector3.Zero;
        List<Vector3> points = [at];
        List<float> heights = [0];
        for (float before = way.Length(), now = before; now <= before; )
        {
            at += new Vector3(way.X / time, rise, way.Z / time) * Step;
            rise -= fall * Step;
            points.Add(TransposeByAxis(at, lean));
            heights.Add(at.Y);
            before = now;
            now = Vector3.Distance(points[^1], way);
        }
        while (points.Count > 2 && Vector3.Distance(points[^1], way) > Vector3.Distance(points[^2], way))
            points.RemoveAt(points.Count - 1);
        points[^1] = way;
        highs = [.. heights];
        return [.. points.Select(p => new Vector3(p.X + startPos.X, startPos.Y, p.Z + startPos.Z))];
    }

    /// <summary>Whether a cell lies in the band that a direction covers. Odd rows are shifted by half a cell.</summary>
    public static bool CheckTarget(ActionSixDir actionDir, XyCoordRef ship, XyCoordRef target)
    {
        int x = target.m_X - ship.m_X;
        int y = target.m_Y - ship.m_Y;
        var half = Math.Abs(y) / 2;
        var rest = Math.Abs(y) % 2;
        var (right, left) = target.m_Y % 2 != 0 ? (half + rest, half) : (half, half + rest);
        return actionDir switch
        {
            ActionSixDir.Left or ActionSixDir.Right => x >= -left && x <= right,
            ActionSixDir.LeftFront or ActionSixDir.RightBack => x >= right && y >= 0 || -x >= left && y <= 0,
            ActionSixDir.LeftBack or ActionSixDir.RightFront => x >= right && y <= 0 || -x >= left && y >= 0,
            _ => true,
        };
    }
}

public static class MeshUtils
{
    /// <summary>A flat disc on the ground, as a fan of triangles from its last corner.</summary>
    public static (Vector3[] Vertices, int[] Triangles) GetMesh(int len, int weith)
    {
        var corners = Enumerable
            .Range(0, len)
            .Select(i => MathF.SinCos(MathF.Tau * i / len))
            .Select(a => new Vector3(weith * a.Sin, 0, weith * a.Cos));
        return ([.. corners], [.. Enumerable.Range(0, len - 2).SelectMany(i => new[] { len - 1, i, i + 1 })]);
    }
}
