/*
 * Takes an amount of jade from the player and, after a confirming dialog, asks the server to pass
 * it to the next life. OnEndEdit keeps the clamped amount in mCurDiamond, which
 * BtnEvt_ReinGiveDiamond checks and sends; the reply closes the window and refreshes an open
 * Window_ReinList.
 */
using System.Globalization;
using Engine;

namespace Client;

/// <summary>Jade that drifts over to the next life.</summary>
public sealed class Window_SetReinDiamond : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public InputField NumInput;
        public Button BtnOk;
        public Button BtnCancel;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    int mCurDiamond;

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    public void Init()
    {
        mViewObj.BtnOk.SetOnAduioClick(BtnEvt_ReinGiveDiamond);
        mViewObj.BtnCancel.SetOnAduioClick(CloseWindow);
        // Emptied first because Init runs at each opening and would otherwise add the handler
        // again.
        mViewObj.NumInput.Ended.Clear();
        mViewObj.NumInput.Ended.Add(OnEndEdit);
    }

    public void OnEndEdit(string text)
    {
        // Text that is no whole number counts as 0. With 50 jade, "80" becomes 50 and "-3" becomes
        // 0.
        var typed = int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
        mCurDiamond = Math.Clamp(typed, 0, Player.Diamond);
        mViewObj.NumInput.Value = $"{mCurDiamond}";
    }

    public void BtnEvt_ReinGiveDiamond()
    {
        if (mCurDiamond < 1)
            Tell("请输入想要传承仙玉数量");
        else
            Root.MessageBox.ShowInfo_HaveCancel(LobbyDialogue.GetDescStr("desc_rein_diamond_tips"), () =>
                Ask<S2C_ReinGiveDiamond>(MessageBridge.Instance.C2S_ReinGiveDiamond(mCurDiamond), Given)
            );
    }

    void Given(S2C_ReinGiveDiamond _)
    {
        Tell("仙玉传承成功");
        CloseWindow();
        Root.GetOpenWindow<Window_ReinList>()?.Init(); // it still shows the old amount
    }
}
