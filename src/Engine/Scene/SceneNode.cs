using System.Numerics;

namespace Engine;

/// <summary>
/// Place of an object: a rectangle held by anchors in its parent's, in canvas units, x to the right and y upwards.
/// z is kept for those who read it and changes nothing on the screen.
/// </summary>
public sealed class SceneNode(SceneObject owner)
{
    Vector2 anchorMin = new(.5f);
    Vector2 anchorMax = new(.5f);
    Vector2 pivot = new(.5f);
    Vector2 anchored;
    Vector2 extra;
    Vector3 angles;
    Vector3 scale = Vector3.One;
    float z;

    public SceneObject Object { get; } = owner;

    /// <summary>Corners of the area that holds it, 0 to 1 of the parent.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Resize(ref anchorMin, value);
    }
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Resize(ref anchorMax, value);
    }
    public Vector2 Pivot
    {
        get => pivot;
        set => Resize(ref pivot, value);
    }

    /// <summary>The pivot relative to the anchors.</summary>
    public Vector2 Anchored
    {
        get
        {
            Settle();
            return anchored;
        }
        set => Stage.Show(ref anchored, value);
    }

    /// <summary>Size beyond what the anchors span.</summary>
    public Vector2 Extra
    {
        get
        {
            Settle();
            return extra;
        }
        set => Resize(ref extra, value);
    }

    /// <summary>Lower left corner relative to the lower left anchor.</summary>
    public Vector2 EdgeMin
    {
        get => Anchored - Extra * pivot;
        set
        {
            var old = EdgeMax;
            Extra = old - value;
            Anchored = value + extra * pivot;
        }
    }

    /// <summary>Upper right corner relative to the upper right anchor.</summary>
    public Vector2 EdgeMax
    {
        get => Anchored + Extra * (Vector2.One - pivot);
        set
        {
            var old = EdgeMin;
            Extra = value - old;
            Anchored = old + extra * pivot;
        }
    }

    internal Vector2 ParentSize => Object.Parent?.Node.Size ?? Stage.Canvas;
    internal Vector2 ParentPivot => Object.Parent?.Node.pivot ?? new(.5f);

    public Vector2 Size
    {
        get
        {
            Settle();
            return anchorMin == anchorMax ? extra : ParentSize * (anchorMax - anchorMin) + extra;
        }
        set => Extra = anchorMin == anchorMax ? value : value - ParentSize * (anchorMax - anchorMin);
    }
    public float Width
    {
        get => Size.X;
        set => Size = new(value, Size.Y);
    }
    public float Height
    {
        get => Size.Y;
        set => Size = new(Size.X, value);
    }

    /// <summary>Lower left and upper right corner relative to the pivot.</summary>
    public (Vector2 Min, Vector2 Max) Rect
    {
        get
        {
            var s = Size;
            return (-s * pivot, s * (Vector2.One - pivot));
        }
    }

    Vector2 AnchorPoint => ParentSize * (anchorMin + (anchorMax - anchorMin) * pivot - ParentPivot);

    /// <summary>The pivot relative to the parent's pivot.</summary>
    public Vector3 Position
    {
        get
        {
            Settle();
            var p = AnchorPoint + anchored;
            return new(p.X, p.Y, z);
        }
        set
        {
            z = value.Z;
            Anchored = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    /// <summary>Moves it within its parent and keeps z.</summary>
    public void MoveTo(float x, float y) => Position = new(x, y, z);

    public Vector3 Scale
    {
        get => scale;
        set => Stage.Show(ref scale, value);
    }

    /// <summary>Turn about x, y and z in degrees.</summary>
    public Vector3 Angles
    {
        get => angles;
        set => Stage.Show(ref angles, value);
    }
    public Quaternion Turn
    {
        get => Quaternion.CreateFromYawPitchRoll(angles.Y * Degree, angles.X * Degree, angles.Z * Degree);
        set
        {
            var m = Matrix4x4.CreateFromQuaternion(value);
            var x = MathF.Asin(Math.Clamp(-m.M32, -1, 1));
            var level = MathF.Abs(m.M32) < .9999f; // else y and z turn about the same line, and y takes it all
            Angles =
                new Vector3(x, level ? MathF.Atan2(m.M31, m.M33) : MathF.Atan2(-m.M13, m.M11), level ? MathF.Atan2(m.M12, m.M22) : 0)
                / Degree;
        }
    }
    const float Degree = MathF.PI / 180;

    void Resize(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Object.Arranger?.Mark();
        Object.Parent?.Arranger?.Mark();
        Stage.Current.Touch();
    }

    static void Settle() => Arranger.Settle();

    /// <summary>Own turn and scale seen from the front: a turn about x or y narrows.</summary>
    internal Matrix3x2 Local(Vector2 at)
    {
        if (angles == Vector3.Zero)
            return new(scale.X, 0, 0, scale.Y, at.X, at.Y);
        var m = Matrix4x4.CreateFromQuaternion(Turn);
        return new(m.M11 * scale.X, m.M12 * scale.X, m.M21 * scale.Y, m.M22 * scale.Y, at.X, at.Y);
    }

    /// <summary>From its own space, origin in the pivot, to the canvas.</summary>
    public Matrix3x2 World
    {
        get
        {
            var p = Position;
            var own = Local(new(p.X, p.Y));
            return Object.Parent is { } parent ? own * parent.Node.World : own;
        }
    }

    public Vector3 WorldPosition
    {
        get
        {
            var w = World.Translation;
            return new(w.X, w.Y, WorldDepth);
        }
        set
        {
            if (Object.Parent?.Node is not { } parent)
            {
                Position = value;
                return;
            }
            var p = parent.ToLocal(value);
            Position = new(p.X, p.Y, value.Z - parent.WorldDepth);
        }
    }
    float WorldDepth => z + (Object.Parent?.Node.WorldDepth ?? 0);

    /// <summary>A point of the canvas in this node's space.</summary>
    public Vector3 ToLocal(Vector3 world) =>
        Matrix3x2.Invert(World, out var back) ? new(Vector2.Transform(new(world.X, world.Y), back), world.Z - WorldDepth) : default;

    public Vector3 ToWorld(Vector3 local) => new(Vector2.Transform(new(local.X, local.Y), World), local.Z + WorldDepth);

    internal void KeepOnScreen(Matrix3x2 world, Vector2 size)
    {
        if (!Matrix3x2.Invert(Object.Parent!.Node.World, out var back))
            return;
        var own = world * back;
        Size = size;
        Anchored = own.Translation - AnchorPoint;
        scale = new(new Vector2(own.M11, own.M12).Length(), new Vector2(own.M21, own.M22).Length(), scale.Z);
        Angles = new(0, 0, MathF.Atan2(own.M12, own.M11) / Degree);
    }

    /// <summary>Places it inside its parent as layouts count: from the left and from the top edge.</summary>
    public void PlaceFromTopLeft(float left, float top, float width, float height) => PlaceFrom(new(0, 1), left, top, width, height);

    /// <summary>The same place, held by another point of the parent. Needs the parent's size.</summary>
    internal void PlaceFrom(Vector2 anchor, float left, float top, float width, float height)
    {
        AnchorMin = AnchorMax = new(0, 1);
        Extra = new(width, height);
        Anchored = new(left + width * pivot.X, -top - height * (1 - pivot.Y));
        if (anchor == anchorMin)
            return;
        var place = Position;
        AnchorMin = AnchorMax = anchor;
        Position = place;
    }

    public void Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        Extra = new(-left - right, -top - bottom);
        Anchored = new(left - (left + right) * pivot.X, bottom - (top + bottom) * pivot.Y);
    }

    /// <summary>As wide as its parent without the sides, hanging at its top.</summary>
    public void Across(float left, float top, float right, float height)
    {
        AnchorMin = new(0, 1);
        AnchorMax = Vector2.One;
        Extra = new(-left - right, height);
        Anchored = new(left - (left + right) * pivot.X, -top - height * (1 - pivot.Y));
    }

    /// <summary>As high as its parent without the ends, standing at its right side.</summary>
    public void Down(float right, float top, float width, float bottom)
    {
        AnchorMin = new(1, 0);
        AnchorMax = Vector2.One;
        Extra = new(width, -top - bottom);
        Anchored = new(-right - width * (1 - pivot.X), bottom - (top + bottom) * pivot.Y);
    }

    internal void CopyFrom(SceneNode n)
    {
        Settle();
        anchorMin = n.anchorMin;
        anchorMax = n.anchorMax;
        pivot = n.pivot;
        anchored = n.anchored;
        extra = n.extra;
        scale = n.scale;
        angles = n.angles;
        z = n.z;
    }
}
