using Engine;

namespace Client;

/// <summary>Waits for a reply: first it only takes the input, then it shows itself, and at last it gives up.</summary>
public sealed class LoadingCircleCtrl : Component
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

    protected override void Step()
    {
        if (!IsActive)
            return;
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
            mViewObj.RotateImage.Angles += new System.Numerics.Vector3(0, 0, -Turn);
    }
}
