using System.Numerics;

namespace Client;

public enum DirNumType : byte
{
    Two,
    Four,
    Six,
    Eight,
}

public enum ActionTwoDir : byte
{
    Left,
    Right,
    Max,
}

public enum ActionFourDir : byte
{
    Down,
    Left,
    Right,
    Up,
    Max,
}

public enum ActionSixDir : byte
{
    LeftFront,
    Left,
    LeftBack,
    RightBack,
    Right,
    RightFront,
    Max,
}

public enum ActionEightDir : byte
{
    Front,
    LeftFront,
    Left,
    LeftBack,
    Back,
    RightFront,
    Right,
    RightBack,
    Max,
}

/// <summary>Which way a figure faces: x points to the right, y up, which is back.</summary>
public static class DirClass
{
    // counted from the right, against the clock
    static readonly ActionFourDir[] four = [ActionFourDir.Right, ActionFourDir.Up, ActionFourDir.Left, ActionFourDir.Down];
    static readonly ActionEightDir[] eight =
    [
        ActionEightDir.Right,
        ActionEightDir.RightBack,
        ActionEightDir.Back,
        ActionEightDir.LeftBack,
        ActionEightDir.Left,
        ActionEightDir.LeftFront,
        ActionEightDir.Front,
        ActionEightDir.RightFront,
    ];
    static readonly Vector2[] six = [new(-1, -1), new(-1, 0), new(-1, 1), new(1, 1), new(1, 0), new(1, -1)];

    public static string GetDesc(this ActionFourDir enu) =>
        enu switch
        {
            ActionFourDir.Down => "下",
            ActionFourDir.Left => "左",
            ActionFourDir.Right => "右",
            ActionFourDir.Up => "上",
            _ => "未知",
        };

    static Vector2 Unit(Vector2 v) => v == Vector2.Zero ? v : Vector2.Normalize(v);

    static Vector2 Ground(Vector3 from, Vector3 to) => new(to.X - from.X, to.Z - from.Z);

    /// <summary>The direction among equal slices of the circle, the first one around +x.</summary>
    static T Slice<T>(T[] directions, Vector2 dir)
    {
        var degrees = MathF.Atan2(dir.Y, dir.X) * 180 / MathF.PI;
        return directions[((int)((degrees < 0 ? degrees + 360 : degrees) * directions.Length / 180) + 1) / 2 % directions.Length];
    }

    public static int GetActionDir(DirNumType dirNum, Vector3 myPos, Vector3 targetPos) => GetActionDir(dirNum, Ground(myPos, targetPos));

    public static int GetActionDir(DirNumType dirNum, Vector2 myPos, Vector2 targetPos) => GetActionDir(dirNum, targetPos - myPos);

    /// <summary>0 for six directions, which have a call of their own.</summary>
    public static int GetActionDir(DirNumType dirNum, Vector2 dir) =>
        dirNum switch
        {
            DirNumType.Two => (int)GetActionDir_Two(dir),
            DirNumType.Four => (int)GetActionDir_Four(dir),
            DirNumType.Eight => (int)GetActionDir_Eight(dir),
            _ => 0,
        };

    public static Vector2 GetDirV2(Vector3 myPos, Vector3 targetPos) => Unit(Ground(myPos, targetPos));

    public static ActionTwoDir GetActionDir_Two(Vector2 dir) => dir.X > 0 || dir == Vector2.Zero ? ActionTwoDir.Right : ActionTwoDir.Left;

    public static ActionFourDir GetActionDir_Four(Vector2 dir) => Slice(four, dir);

    public static ActionEightDir GetActionDir_Eight(Vector2 dir) => Slice(eight, dir);

    public static ActionSixDir GetActionDir_Six(Vector2 dir)
    {
        const float sideways = .8f; // the slice to a side is a little wider than the others
        dir = Unit(dir);
        if (dir.X > sideways)
            return ActionSixDir.Right;
        if (dir.X < -sideways)
            return ActionSixDir.Left;
        if (dir.Y >= 0)
            return dir.X > 0 ? ActionSixDir.RightBack : ActionSixDir.LeftBack;
        return dir.X > 0 ? ActionSixDir.RightFront : ActionSixDir.LeftFront;
    }

    /// <summary>Of the two ways across, the one that takes fewer steps to turn to.</summary>
    public static ActionSixDir GetActionDir_SixVertical(Vector2 dir, ActionSixDir curDir)
    {
        var left = GetActionDir_Six(new(-dir.Y, dir.X));
        var right = GetActionDir_Six(new(dir.Y, -dir.X));
        return GetDirOffset_Six(left, curDir) <= GetDirOffset_Six(right, curDir) ? left : right;
    }

    public static Vector2 GetActionDirV2_Six(ActionSixDir dir) =>
        Unit(dir < ActionSixDir.Max ? six[(int)dir] : six[(int)ActionSixDir.Left]);

    public static int GetDirOffset_Six(ActionSixDir dir1, ActionSixDir dir2)
    {
        var steps = Math.Abs((int)dir2 - (int)dir1);
        return Math.Min(steps, 6 - steps);
    }

    public static ActionSixDir SetDirOffset_Six(ActionSixDir dir, int off) => (ActionSixDir)(((int)dir + off + 6) % 6);

    /// <summary>Which picture shows a direction: left and right share one.</summary>
    public static int GetDirImageIndex(DirNumType dirNum, int dirType) =>
        (dirNum, dirType) switch
        {
            (DirNumType.Eight, (int)ActionEightDir.LeftFront or (int)ActionEightDir.RightFront) => 1,
            (DirNumType.Eight, (int)ActionEightDir.Left or (int)ActionEightDir.Right) => 2,
            (DirNumType.Eight, (int)ActionEightDir.LeftBack or (int)ActionEightDir.RightBack) => 3,
            (DirNumType.Eight, (int)ActionEightDir.Back) => 4,
            (DirNumType.Six, (int)ActionSixDir.LeftFront or (int)ActionSixDir.RightFront) => 1,
            (DirNumType.Six, (int)ActionSixDir.Left or (int)ActionSixDir.Right) => 2,
            (DirNumType.Six, (int)ActionSixDir.LeftBack or (int)ActionSixDir.RightBack) => 3,
            (DirNumType.Four, (int)ActionFourDir.Left) => 1,
            (DirNumType.Four, (int)ActionFourDir.Right) => 2,
            (DirNumType.Four, (int)ActionFourDir.Up) => 4,
            _ => 0,
        };
}
