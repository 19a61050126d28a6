/*
 * Turns the pointer's touches into static delegates that listeners such as CameraCtrl2D add
 * themselves to. Step runs the pinch and the wheel, then the two holds, and last the begin and end
 * of a touch. One hold follows touches on the ground, the other follows them anywhere; a touch's
 * beginning allows them and its end forbids them.
 */
using System.Numerics;
using Engine;

namespace Client;

/// <summary>
/// Makes gestures of touches, for everybody who listens: a pinch, the wheel, a touch that begins or ends, one that is
/// held, one that moves. What a <see cref="CameraCtrl2D"/> shows is the ground; everything else is the user interface.
/// Listeners take themselves off when they go.
/// </summary>
public sealed class FingerGestureUtility : Component
{
    public delegate void EnlargeGesture_Del(float enlargeValue, float enlargeAmount);
    public delegate void TouchLongGesture_Del(float amountTime);
    public delegate void DragGesture_Del(Vector2 dragOffset);
    public delegate void Touch_Del();

    public static EnlargeGesture_Del? gestureEnlargeDelegate;
    public static EnlargeGesture_Del? scrollWheelDelegate;
    public static Touch_Del? touchDelegate;
    public static Touch_Del? touchDelegateInUI;
    public static Touch_Del? touchOverDelegate;
    public static TouchLongGesture_Del? longTouchDelegate;
    public static TouchLongGesture_Del? longTouch_IgnoreUIDelegate;
    public static DragGesture_Del? dragDelegate;
    public static DragGesture_Del? drag_IgnoreUIDelegate;

    const float LongFrom = .15f;
    const float WheelStep = 100;

    /// <summary>One finger that rests or moves since it came down.</summary>
    struct Hold
    {
        /// <summary>
        /// Set when a touch begins and cleared when it ends; a touch that begins on the interface
        /// does not set it for the ground.
        /// </summary>
        public bool Can;
        float time;
        Vector2? last;

        public void Step(bool goesOn, DragGesture_Del? drag, TouchLongGesture_Del? held)
        {
            // Forgetting the last position keeps the next touch from dragging by the distance
            // between the two.
            if (!goesOn || !Can)
            {
                time = 0;
                last = null;
                return;
            }
            var at = GetCurMousePos();
            // The first frame only remembers the position. Later ones report the offset even if it
            // is zero, which listeners must bear.
            if (last is { } before)
                drag?.Invoke(at - before);
            last = at;
            // Calls in each further frame, not once: with frames of .1 s the first is silent and
            // the second reports .2.
            if ((time += Clock.Delta) > LongFrom)
                held?.Invoke(time);
        }
    }

    /// <summary>
    /// The holds must not be readonly, or Step would change a copy of the struct and lose its
    /// state.
    /// </summary>
    Hold onGround;
    Hold anywhere;
    (Vector2 One, Vector2 Other)? pinch;
    float m_enlargeAmount;
    float m_srollWheelAmount;

    static IReadOnlyList<Touch> Touches => Stage.Current.Pointer.Touches;

    /// <summary>
    /// False for an index without a touch and for a touch that hits nothing, so both count as
    /// ground.
    /// </summary>
    public static bool IsTouchOnUI(int touchIndex) =>
        touchIndex < Touches.Count
        && Stage.Current.Painter.Hit(Touches[touchIndex].Position - Stage.Canvas / 2)?.Object is { } hit
        && hit.Above<CameraCtrl2D>() == null;

    public static bool IsClickOnUI() => IsTouchOnUI(0);

    public static bool CheckMouseDown() => Touches.Take(2).Any(t => t.Phase == TouchPhase.Began);

    /// <summary>
    /// Wants exactly one touch, so a finger lifted while another is down does not end the gesture.
    /// </summary>
    public static bool CheckMouseUp() => Touches is [{ Phase: TouchPhase.Ended }];

    public static bool CheckTouchLong_IgnoreUI() => Touches is [{ Phase: TouchPhase.Moved or TouchPhase.Resting }];

    public static bool CheckTouchLong_NoOnUI() => CheckTouchLong_IgnoreUI() && !IsClickOnUI();

    public static bool CheckMouseDown_NoOnUI() => CheckMouseDown() && !IsClickOnUI() && Touches.Count < 2;

    public static bool CheckMouseUp_NoOnUI() => CheckMouseUp() && !IsClickOnUI();

    public static Vector2 GetCurMousePos(int touchIndex = 0) =>
        Touches.Count == 0 ? default : Touches[touchIndex < Touches.Count ? touchIndex : 0].Position;

    /// <returns>above 0 when the fingers spread</returns>
    public static float isEnlarge(Vector2 oP1, Vector2 oP2, Vector2 nP1, Vector2 nP2) =>
        Vector2.Distance(nP1, nP2) - Vector2.Distance(oP1, oP2);

    protected override void Step()
    {
        Pinch();
        // The total includes this turn and is never reset, unlike that of a pinch.
        if (Stage.Current.Pointer.Wheel is not 0 and var turned && scrollWheelDelegate is { } wheel)
            wheel(turned * WheelStep, m_srollWheelAmount += turned * WheelStep);
        onGround.Step(CheckTouchLong_NoOnUI(), dragDelegate, longTouchDelegate);
        anywhere.Step(CheckTouchLong_IgnoreUI(), drag_IgnoreUIDelegate, longTouch_IgnoreUIDelegate);
        if (CheckMouseDown())
        {
            anywhere.Can = true;
            if (IsClickOnUI())
                touchDelegateInUI?.Invoke();
            else
            {
                onGround.Can = true;
                touchDelegate?.Invoke();
            }
        }
        if (!CheckMouseUp())
            return;
        onGround.Can = anywhere.Can = false;
        touchOverDelegate?.Invoke();
    }

    void Pinch()
    {
        // A lost finger or one on the interface ends the pinch, so the next starts from its own
        // distance and a total of 0.
        if (Touches.Count < 2 || IsTouchOnUI(0) || IsTouchOnUI(1))
        {
            pinch = null;
            m_enlargeAmount = 0;
            return;
        }
        if (!Touches.Take(2).Any(t => t.Phase == TouchPhase.Moved))
            return;
        var now = (One: Touches[0].Position, Other: Touches[1].Position);
        if (pinch is { } before)
        {
            // Fingers going from 100 to 130 apart give 30, which CameraCtrl2D turns into a size
            // smaller by .3. The first frame of a pinch has nothing to compare with and only
            // stores the positions.
            var value = isEnlarge(before.One, before.Other, now.One, now.Other);
            gestureEnlargeDelegate?.Invoke(value, m_enlargeAmount += value);
        }
        pinch = now;
    }
}
