/*
 * Asks the server for an SMS code and sends it back with the phone number to bind or unbind the
 * passport. One window serves both: mIsBindPhone, set at each opening, picks the SMS type, the
 * texts and the request. SmsCode keeps the order number that ties the typed code to the one sent,
 * and Step runs its countdown.
 */
using Engine;

namespace Client;

/// <summary>Binds a phone number to the player's passport, or takes it off.</summary>
public sealed class Window_BindPhone : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public InputField PhoneInput;
        public InputField CodeInput;
        public TextButton GetCodeTBtn;
        public TextButton BindBtn;
    }

    ViewObj? mViewObj;
    SmsCode mSmsCode = null!;
    bool mIsBindPhone;

    /// <param name="isBindPhone">false takes the number off</param>
    public void OpenWindow(bool isBindPhone)
    {
        // Made before the window opens, because Step uses mSmsCode without a null check. Made only
        // once, so closing and reopening the window neither shortens the rest of the button nor
        // loses the order number.
        if (mViewObj == null)
        {
            mViewObj = new(mViewBase);
            mSmsCode = new(mViewObj.GetCodeTBtn);
        }
        OpenWin();
        var v = mViewObj;
        v.GetCodeTBtn.SetOnAduioClick(BtnEvt_GetCode);
        v.BindBtn.SetOnAduioClick(BtnEvt_Bind);
        v.CodeInput.Submitted.SetListener(BtnEvt_Bind);
        v.BtnMask.SetOnAduioClick(CloseWindow);
        mIsBindPhone = isBindPhone;
        v.BindBtn.TextBtn!.Value = isBindPhone ? "绑定" : "解绑";
        v.PhoneInput.Value = v.CodeInput.Value = "";
    }

    protected override void Step() => mSmsCode.Step();

    void BtnEvt_GetCode()
    {
        var phone = mViewObj!.PhoneInput.Value;
        if (LoginRules.IsPhoneRefused(phone))
            return;
        Ask<S2C_GetSmsCode>(
            MessageBridge.Instance.C2S_GetSmsCode(
                mIsBindPhone ? SmsType.BindPhone : SmsType.UnBindPhone,
                State.PlayerPassportAccount,
                phone
            ),
            CodeSent
        );
    }

    void CodeSent(S2C_GetSmsCode reply) => mSmsCode.Received(reply.SmsOrder);

    void BtnEvt_Bind()
    {
        var phone = mViewObj!.PhoneInput.Value;
        var code = mViewObj.CodeInput.Value;
        if (code == "" && Refuse("请输入验证码"))
            return;
        // The order number starts at -1 and changes when the server answers BtnEvt_GetCode, so a
        // code typed before that stops here.
        if (mSmsCode.Order < 0 && Refuse("请先获取验证码"))
            return;
        if (mIsBindPhone)
            Send();
        else
            Root.MessageBox.ShowInfo_HaveCancel("解绑手机后，修改密码和账号找回不可使用，是否继续解绑？", Send);

        // The phone and code were read at the click, so later typing does not change what is sent.
        void Send() =>
            Ask<S2C_AccountBind>(
                MessageBridge.Instance.C2S_AccountBind(mIsBindPhone, State.PlayerPassportAccount, mSmsCode.Order, code, phone),
                Bound
            );
    }

    void Bound(S2C_AccountBind _)
    {
        LobbySceneMainUIMgr.Instance?.AppendLobbyTips(mIsBindPhone ? "绑定手机成功" : "解绑手机成功");
        // Set before Window_System is built anew, so that it can show the new state.
        Player.IsBindPhone = mIsBindPhone;
        Root.GetOpenWindow<Window_System>()?.Init();
        CloseWindow();
    }
}
