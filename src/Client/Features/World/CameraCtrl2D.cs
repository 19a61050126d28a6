using System.Numerics;
using Engine;

namespace Client;

/// <summary>
/// Looks down on a map. It stands on the window through which one sees (put a <see cref="Clip"/> beside it), and moves,
/// scales and shakes what lies in <see cref="Map"/>: pinch or wheel bring it nearer, a held finger pulls it along, a
/// target is followed. What is seen never leaves the map.
/// </summary>
public sealed class CameraCtrl2D : Component
{
    const float Nearest = 3;

    /// <summary>From here the map just fills the view.</summary>
    const float Farthest = 10;

    /// <summary>As large as the view, and hung at its middle; the view's first child unless the layout says otherwise.</summary>
    public SceneObject? Map { get; set; }
    public SceneNode? followTarget { get; set; }

    /// <summary>Share of the way to the target in a second.</summary>
    public float followDamping { get; set; } = 6;
    public bool m_canEnlargeCam { get; set; } = true;

    bool canDragCam;
    float size = Farthest;

    /// <summary>The point of the map in the view's middle.</summary>
    Vector2 at;

    /// <summary>How much larger than at first the map is.</summary>
    public float Scale => Farthest / size;

    protected override void Created() => Map ??= Object.Children.FirstOrDefault();

    protected override void Enabled()
    {
        FingerGestureUtility.gestureEnlargeDelegate += EnlargeCamera;
        FingerGestureUtility.scrollWheelDelegate += EnlargeByWheel;
        FingerGestureUtility.longTouchDelegate += LongTouch;
        FingerGestureUtility.dragDelegate += DragToEnlargeCamera;
        FingerGestureUtility.touchOverDelegate += EndDragCamera;
        size = Farthest;
        at = default;
        canDragCam = false;
        Fresh();
    }

    protected override void Disabled()
    {
        FingerGestureUtility.gestureEnlargeDelegate -= EnlargeCamera;
        FingerGestureUtility.scrollWheelDelegate -= EnlargeByWheel;
        FingerGestureUtility.longTouchDelegate -= LongTouch;
        FingerGestureUtility.dragDelegate -= DragToEnlargeCamera;
        FingerGestureUtility.touchOverDelegate -= EndDragCamera;
    }

    public void EnlargeCamera(float enlargeOffset, float enlargeAmount)
    {
        if (!m_canEnlargeCam)
            return;
        size = Math.Clamp(size - enlargeOffset * .01f, Nearest, Farthest);
        Fresh();
    }

    void EnlargeByWheel(float offset, float amount)
    {
        if (Stage.Current.Painter.Hit(Stage.Current.Pointer.Position - Stage.Canvas / 2)?.Object.Above<CameraCtrl2D>() == this)
            EnlargeCamera(offset, amount);
    }

    public void LongTouch(float amountTime) => canDragCam = m_canEnlargeCam && size < Farthest;

    public void EndDragCamera() => canDragCam = false;

    public void DragToEnlargeCamera(Vector2 dragOffset)
    {
        if (!canDragCam || dragOffset == Vector2.Zero)
            return;
        Stage.Current.Pointer.LetGo(); // who pulls the map presses nothing on it
        at -= dragOffset / Scale;
        Fresh();
    }

    public void ShockCam() => ShockCtrl.DoCamShock(this);

    protected override void LateStep()
    {
        if (followTarget is not { } target || !target.Object.IsAlive() || Map is not { } map)
            return;
        var to = map.Node.ToLocal(target.WorldPosition);
        at = Vector2.Lerp(at, new(to.X, to.Y), Math.Min(1, followDamping * Clock.Delta));
        Fresh();
    }

    void Fresh()
    {
        if (Map is not { } map)
            return;
        var room = GetCamMoveRange(Node.Size, Scale);
        at = Vector2.Clamp(at, -room, room);
        map.Node.Scale = new(Scale, Scale, 1);
        map.Node.MoveTo(-at.X * Scale, -at.Y * Scale);
    }

    /// <summary>How far the view's middle may leave the map's.</summary>
    public static Vector2 GetCamMoveRange(Vector2 view, float scale) => Vector2.Max(Vector2.Zero, (view - view / scale) / 2);
}
