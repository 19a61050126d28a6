/*
 * Offers three ways out of a running session: quitting the application, logging out through the
 * SDK bridge, or staying, for which the mask behind the dialog serves as well as its button.
 */
using Engine;

namespace Client;

/// <summary>Leaves the game or logs in again.</summary>
public sealed class Window_ExitGame : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTitle;
        public Text TextBtnExitGame;
        public Text TextBtnLoginOut;
        public Button BtnExitGame;
        public Button BtnLoginOut;
        public Button MaskBtn;
        public Button BtnStay;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        v.TextTitle.Value = LobbyDialogue.GetDescStr("desc_exit_game");
        v.TextBtnExitGame.Value = "退出游戏";
        v.TextBtnLoginOut.Value = "重新登录";
        v.BtnExitGame.SetOnAduioClick(App.Quit);
        v.BtnLoginOut.SetOnAduioClick(BtnEvt_LoginOut);
        v.MaskBtn.SetOnClick(CloseWindow);
        v.BtnStay.SetOnAduioClick(CloseWindow);
    }

    void BtnEvt_LoginOut()
    {
        var root = Root;
        // The loading sign goes up and the ReinLoad view is hidden before the logout is asked for.
        // This window does not take the sign down again itself.
        root.IsLoading = true;
        root.ReinLoad.Object.SetActive(false);
        GameSDKBridge.Instance.SDKLogout(true);
        CloseWindow();
    }
}
