using System.Numerics;
using Engine;

namespace Client;

/// <summary>Waits for a reply: first it only takes the input, then it shows itself, and at last it gives up.</summary>
public sealed class LoadingCircleCtrl : Component, IPressed
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneNode Mask;
        public SceneNode RotateImage;
        public SceneObject TransparentImage;
    }

    /// <summary>Degrees by which the circle turns in a frame.</summary>
    const float Turn = 4.93f;
    ViewObj mViewObj;
    float allWaitTime;
    float transparentWait;
    float mCurTime;

    /// <summary>Where somebody has pressed who cannot see yet that there is something to wait for.</summary>
    readonly Queue<Vector2> mPresses = [];

    public bool IsActive { get; private set; }

    public void Init()
    {
        mViewObj = new(Object.Get<UIViewBase>()!);
        var values = Object.Get<ValueViewBase>()!;
        allWaitTime = values.Getfloat("AllWaitTime");
        transparentWait = values.Getfloat("TransparentWait");
        SetEnable(false);
    }

    public void SetEnable(bool isActive)
    {
        WindowBase.SetUI(Object, isActive);
        IsActive = isActive;
        mCurTime = 0;
        if (!isActive)
            return;
        mViewObj.TransparentImage.SetActive(true);
        mViewObj.Mask.Position = new(-3000, 0, 0); // out of sight
    }

    void IPressed.Pressed()
    {
        if (mViewObj.TransparentImage.OwnActive)
            mPresses.Enqueue(Stage.Current.Pointer.Position - Stage.Canvas / 2);
    }

    /// <summary>
    /// For who has just got the answer and would take the same step again: whether somebody has pressed that button
    /// meanwhile. Each press is told once, and none after one elsewhere.
    /// </summary>
    public bool TakePress(Button button)
    {
        if (!mPresses.All(IsOnButton))
            mPresses.Clear();
        return mPresses.TryDequeue(out _);

        bool IsOnButton(Vector2 canvas)
        {
            var (min, max) = button.Node.Rect;
            var at = button.Node.ToLocal(new(canvas, 0));
            return at.X >= min.X && at.X <= max.X && at.Y >= min.Y && at.Y <= max.Y;
        }
    }

    protected override void Step()
    {
        if (!IsActive)
        {
            mPresses.Clear();
            return;
        }
        mCurTime += Clock.RealDelta; // battles run the game's own time faster
        if (mCurTime > transparentWait && mViewObj.TransparentImage.OwnActive)
        {
            mViewObj.TransparentImage.SetActive(false);
            mViewObj.Mask.Position = default;
        }
        if (mCurTime > allWaitTime)
        {
            Root.MessageBox.ShowInfo_OnlyOk(() => GameSDKBridge.Instance.SDKLogout(true), "服务器连接超时，请重新登录", Color.Red);
            Object.SetActive(false);
        }
        if (!mViewObj.TransparentImage.OwnActive)
            mViewObj.RotateImage.Angles += new Vector3(0, 0, -Turn);
    }
}
