/*
 * Registers a passport and hands the player back to the login sheet. InitPanel empties the fields
 * and wires the buttons; BtnEvt_Register checks the input and sends it. The reply stores the new
 * account and password where the passport login keeps its own, then closes the sheet with the
 * request to log in directly.
 */
using Engine;

namespace Client;

/// <summary>Makes a new passport, with which the player then logs in at once.</summary>
public sealed class Panel_Register : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnRegister;
        public TextButton BtnExit;
        public InputField AccountInput;
        public InputField PasswordInput;
        public InputField ConfirmPasswordInput;
    }

    ViewObj mViewObj;
    string mAccount = "";
    string mPassword = "";
    Window_Login mFatherWindow = null!;

    protected override void Created()
    {
        mViewObj = new(Object.Get<UIViewBase>()!);
        mViewObj.AccountInput.TakesAccount();
    }

    public void InitPanel(Window_Login fatherWindow)
    {
        mFatherWindow = fatherWindow;
        // Emptied on each call, so nothing from an earlier registration is left in the sheet.
        mViewObj.AccountInput.Value = mViewObj.PasswordInput.Value = mViewObj.ConfirmPasswordInput.Value = "";
        mViewObj.BtnRegister.SetOnAduioClick(BtnEvt_Register);
        mViewObj.ConfirmPasswordInput.Submitted.SetListener(BtnEvt_Register);
        mViewObj.BtnExit.SetOnAduioClick(() => TurnToLogin(false));
        TDebug.LogFormat("当前平台:{0}", PlatformUtils.PlatformTy);
    }

    void BtnEvt_Register()
    {
        // Held in fields because S2C_RegisterPassport needs them after the reply, when the inputs
        // may have changed.
        mAccount = mViewObj.AccountInput.Value;
        mPassword = mViewObj.PasswordInput.Value;
        // Compared before the rules are checked, so two different passwords give this message even
        // if the account is invalid too.
        if (mPassword != mViewObj.ConfirmPasswordInput.Value)
        {
            Root.MessageBox.ShowInfo_OnlyOk("两次密码输入不一致", Color.Red);
            return;
        }
        if (LoginRules.IsRefused(mAccount, mPassword))
            return;
        TDebug.LogFormat("开始注册:{0}|{1}|{2}", mAccount, PlatformUtils.PlatformTy, AppSetting.Channel);
        GameClient.Instance.Ask<S2C_PassportRegister>(
            MessageBridge.Instance.C2S_RegisterPassport(mAccount, mPassword, PlatformUtils.PlatformTy, AppSetting.Channel),
            S2C_RegisterPassport
        );
    }

    void S2C_RegisterPassport(S2C_PassportRegister _)
    {
        TDebug.LogFormat("注册成功:{0}", mAccount);
        // Stored before the sheet closes, because Panel_LoginPassport.FreshInput fills its inputs
        // from these two.
        Panel_LoginPassport.PassportAccount = mAccount;
        Panel_LoginPassport.PassportPassword = mPassword;
        TurnToLogin(true);
    }

    /// <summary>
    /// True comes from a finished registration, false from the exit button, which leaves the login
    /// to the player.
    /// </summary>
    void TurnToLogin(bool directLogin) => mFatherWindow.CloseRegister(directLogin);
}
