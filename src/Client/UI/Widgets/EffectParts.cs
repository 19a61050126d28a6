using System.Collections;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>The life of a pooled effect: parts that show at once or later, and its end.</summary>
public sealed class DestroySelf : Component
{
    public List<SceneObject> m_EnableList { get; set; } = [];
    public List<SceneObject> m_ActiveList { get; set; } = [];

    /// <summary>Seconds until each object of that list shows.</summary>
    public List<float> m_Delays { get; set; } = [];

    /// <summary>Seconds until it ends; 0 = never by itself.</summary>
    public float DestoryTime { get; set; }

    /// <summary>Otherwise it only turns inactive and waits in the pool.</summary>
    public bool IsDestory { get; set; }
    public string MyName { get; private set; } = "";
    Action? ReleaseCallback;
    Routine? end;

    public void Init(string myName, Action? releaseCallback) => (MyName, ReleaseCallback) = (myName, releaseCallback);

    protected override void Enabled()
    {
        if (DestoryTime > 0)
            end = Later(DestoryTime, Destroy);
        foreach (var o in m_EnableList)
            o.SetActive(true);
        foreach (var (o, delay) in m_ActiveList.Zip(m_Delays.Concat(Enumerable.Repeat(0f, m_ActiveList.Count))))
            if (delay > 0)
                Later(delay, () => o.SetActive(true));
            else
                o.SetActive(true);
    }

    public void Destroy()
    {
        end?.Stop();
        if (IsDestory)
            Object.Remove();
        else
            Object.SetActive(false);
    }

    protected override void Removed() => ReleaseCallback?.Invoke();
}

/// <summary>Keeps an element beside another object, such as a name above a figure.</summary>
public sealed class UIFollowBase : Component
{
    public SceneNode? m_myFollowTarget { get; set; }
    public Vector2 m_uiOffset { get; set; }
    public bool m_isFalseWhenNoFollow { get; set; } = true;
    public bool m_SetCanFollow
    {
        get;
        set
        {
            field = value;
            if (value)
                Follow();
        }
    } = true;

    public void Init(SceneNode myFollowTarget, Vector2 uiOffset)
    {
        m_myFollowTarget = myFollowTarget;
        m_uiOffset = uiOffset;
        Object.SetActive(true);
        On = true;
        Follow();
    }

    void Follow()
    {
        if (m_myFollowTarget is not { } target)
            return;
        if (target.Object.IsAlive())
            Node.WorldPosition = target.WorldPosition + new Vector3(m_uiOffset, 0);
        else if (m_isFalseWhenNoFollow)
            Object.SetActive(false);
    }

    protected override void LateStep()
    {
        if (m_SetCanFollow)
            Follow();
    }
}

/// <summary>Shakes an object for a moment and puts it back.</summary>
public sealed class ShockCtrl : Component
{
    Vector3 m_lastPos;
    Vector3 m_lastRot;
    bool m_isShaking;
    Routine? shake;

    public static ShockCtrl DoShock(SceneNode shockObj, float shakeStrength = .1f, float posShake = 2, float shakeTime = .4f)
    {
        var ctrl = shockObj.Object.GetOrAdd<ShockCtrl>();
        ctrl.Init(shakeStrength, posShake, shakeTime);
        return ctrl;
    }

    /// <summary>The nearer the camera, the less it shakes.</summary>
    public static ShockCtrl DoCamShock(CameraCtrl2D cam)
    {
        const float perUnit = 96; // of the canvas: a twentieth of its height
        const float usual = 3.5f; // half the height of the ground that a camera shows
        var s = MathF.Sqrt(10 / cam.Scale / usual);
        return DoShock(cam.Map!.Node, s * .012f, s * .2f * perUnit, s * .3f);
    }

    public void Init(float shakeStrength, float posShake, float shakeTime)
    {
        shake?.Stop();
        if (m_isShaking)
            Restore();
        m_lastPos = Node.Position;
        m_lastRot = Node.Angles;
        m_isShaking = true;
        shake = Run(Shake());

        IEnumerator Shake()
        {
            for (var left = shakeTime; left > 0; left -= Clock.Delta)
            {
                Node.Position = m_lastPos + new Vector3(Any(), Any(), 0) * shakeStrength * posShake;
                Node.Angles = m_lastRot + new Vector3(0, 0, Any() * shakeStrength);
                yield return null;
            }
            Restore();
        }
        static float Any() => Rand.Float() * 2 - 1;
    }

    protected override void Disabled()
    {
        if (m_isShaking)
            Restore();
    }

    void Restore()
    {
        Node.Position = m_lastPos;
        Node.Angles = m_lastRot;
        m_isShaking = false;
    }
}

/// <summary>A moving picture leaves pale copies behind.</summary>
public sealed class ImageGhost : Component
{
    public float m_CreateTime { get; set; } = .1f;
    public float m_DisableTime { get; set; } = .4f;
    readonly List<(Image Copy, float Left)> ghosts = [];
    float m_curOffset;

    protected override void Step()
    {
        for (var i = ghosts.Count - 1; i >= 0; i--)
        {
            var (copy, left) = ghosts[i];
            left -= Clock.Delta / m_DisableTime;
            if (left <= 0)
            {
                copy.Object.Remove();
                ghosts.RemoveAt(i);
                continue;
            }
            copy.Opacity = left;
            ghosts[i] = (copy, left);
        }
        if ((m_curOffset += Clock.Delta) <= m_CreateTime || Object.Get<Image>() is not { } image)
            return;
        m_curOffset -= m_CreateTime;
        var ghost = new SceneObject("Ghost", Object.Parent) { SiblingIndex = Object.SiblingIndex };
        ghost.Node.Pivot = Node.Pivot;
        ghost.Node.Size = Node.Size;
        ghost.Node.Scale = Node.Scale;
        ghost.Node.Angles = Node.Angles;
        ghost.Node.Position = Node.Position;
        var twin = ghost.Add<Image>();
        twin.Sprite = image.Sprite;
        twin.Override = image.Override;
        twin.Tint = image.Tint;
        twin.TakesHits = false;
        ghosts.Add((twin, 1));
    }

    protected override void Disabled()
    {
        foreach (var (copy, _) in ghosts)
            copy.Object.Remove();
        ghosts.Clear();
    }
}

/// <summary>
/// Lifts its panel above a phone's keyboard while the player writes in one of its fields. A desktop has none, and the
/// panel stays.
/// </summary>
public sealed class WindowAdaptMobileKeyBoard : Component
{
    /// <summary>Between the keyboard and the panel.</summary>
    const float _offsetHeight = 180;
    float lifted;

    protected override void LateStep()
    {
        var wanted = 0f;
        if (
            Stage.Current.Pointer.Focus?.Object.Above<WindowAdaptMobileKeyBoard>() == this
            && AndroidGetKeyboardHeight() is > 0 and var keyboard
        )
            wanted = Math.Max(0, keyboard + _offsetHeight - Stage.Canvas.Y / 2 - (Node.ToWorld(new(Node.Rect.Min, 0)).Y - lifted));
        if (wanted == lifted)
            return;
        Node.Anchored += new Vector2(0, wanted - lifted);
        lifted = wanted;
    }

    /// <summary>
    /// What it covers of the canvas; 0 where nobody can tell. Asked in every frame, so a failure is not worth a line
    /// each.
    /// </summary>
    public static float AndroidGetKeyboardHeight()
    {
        if (PlatformUtils.EnviormentTy != EnviormentType.Android)
            return 0;
        var painter = Stage.Current.Painter;
        try
        {
            return Device.Call(Device.Activity, "getWindowVisibleDisplayFrame") is int visible
                ? (2 * painter.Origin.Y - visible) / painter.Scale
                : 0;
        }
        catch (Exception)
        {
            return 0;
        }
    }
}

/// <summary>Grows and shrinks with another rectangle's width.</summary>
public sealed class GridScaleFit : Component
{
    public SceneNode? TargetRect { get; set; }
    public float OriginalWidth { get; set; }

    protected override void Step()
    {
        if (TargetRect is { } target && OriginalWidth != 0)
            Node.Scale = new(new Vector2(target.Width / OriginalWidth), 0);
    }
}

public enum SortOrderType
{
    Ground = 0,
    GroundMax = 9999,
    Role = 10000,
    RoleMax = 19999,
    Upper = 20000,
    UpperMax = 29999,
    Overlay = 30000,
}

/// <summary>Draws its object in a band of orders.</summary>
public sealed class RenderSortCtrl : Component
{
    public SortOrderType setSortType
    {
        get;
        set
        {
            field = value;
            Fresh();
        }
    }
    public int setSortOffset
    {
        get;
        set
        {
            field = value;
            Fresh();
        }
    }
    public int getRealSortOrder => (int)setSortType + setSortOffset;

    protected override void Created() => Fresh();

    public void Fresh()
    {
        if (Object?.Get<Canvas>() is { } canvas)
            canvas.Order = getRealSortOrder;
    }

    /// <summary>A place within a band, 0 to 999.</summary>
    public static int GetSortByZ(float curZ, float min, float max) => (int)(Math.Clamp((curZ - min) / (max - min), 0, 1) * 999);
}
