using Engine;

namespace Client;

/// <summary>A help text on a sheet that closes at a touch.</summary>
public sealed class Window_Introduce : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public SceneNode Bg;
        public Text TextDesc;
    }

    /// <summary>By so much the sheet is higher than its text.</summary>
    const float mOffsetY = 144;
    ViewObj mViewObj;

    public void Init()
    {
        mViewObj = new(Object.Get<UIViewBase>()!);
        mViewObj.BtnMask.SetOnClick(CloseIntroduce);
    }

    public void ShowIntroduce(string strKey) => ShowMsg(LobbyDialogue.GetDescStr(strKey));

    public void ShowMsg(string msg)
    {
        Object.SetActive(true);
        mViewObj.TextDesc.Value = msg;
        mViewObj.Bg.Height = mViewObj.TextDesc.PreferredHeight + mOffsetY;
    }

    public void CloseIntroduce() => Object.SetActive(false);
}
