/*
 * Helps a player who has forgotten an account name or a password, for older accounts and passports
 * alike. OpenWindow binds the controls once and then sets the window up for the panel it was
 * called from. On either tab a code is requested for a phone first, and the order number that
 * comes back is sent along with the typed code. Leaving goes through BtnEvt_Exit, which brings the
 * matching panel of the login window back.
 */
using Engine;

namespace Client;

/// <summary>Finds the accounts of a phone number, or sets a new password with a code that is sent to the phone.</summary>
public sealed class Window_ResetPassword : WindowBase
{
    /// <summary>The panel of the login window that the player came from.</summary>
    public enum WindowTurnType
    {
        BlindReset,
        OldLoginReset,
        PassportAccountReset,
    }

    public enum ResetType
    {
        OldReset,
        PassportReset,
    }

    /// <summary>
    /// The values are the places of the buttons in the array that SelectTab hands to LoginTabs; a
    /// new order here needs the same order there.
    /// </summary>
    public enum ChildTab
    {
        FindAccount,
        FindPassword,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton ResetPasswordBtn;
        public TextButton ResetPasswordExitBtn;
        public TextButton GetCodeTBtn;
        public TextButton BtnResetAccount;
        public TextButton BtnResetPassword;
        public InputField ResetPasswordAccountInput;
        public InputField ResetPasswordPhoneInput;
        public InputField ResetPasswordCodeInput;
        public InputField ResetPasswordPasswordInput;
        public InputField ResetPasswordConfirmPasswordInput;
        public SceneObject RootPassword;
        public AccountViewObj RootAccount;
        public AccountListView RootAccountList;
        public Text TextAccountTitle;
        public Text TextAccountPlaceholder;
    }

    public sealed class AccountViewObj : SmallViewObj
    {
        public InputField PhoneInput;
        public InputField CodeInput;
        public TextButton BtnOk;
        public TextButton BtnBack;
        public TextButton BtnGetCode;
    }

    public sealed class AccountListView : SmallViewObj
    {
        public SceneObject Part_ItemAccountFind;
        public SceneObject TextNull;
        public SceneNode RootItem;
        public Button BtnClose;
    }

    public sealed class AccountObj : SmallViewObj
    {
        public Text TextAccount;
    }

    const int ShortestAccount = 6;
    const int ShortestPassword = 6;

    /// <summary>
    /// Null until the first OpenWindow, which fills it through Bind before anything else runs; the
    /// other methods rely on that.
    /// </summary>
    ViewObj? mViewObj;
    readonly List<AccountObj> mAccontList = [];
    WindowTurnType mCurType;
    /// <summary>
    /// Each tab has its own SmsCode, so a code requested for finding an account does not count as
    /// one for a new password.
    /// </summary>
    SmsCode mAccountCode = null!;
    SmsCode mPasswordCode = null!;

    /// <summary>
    /// Two of the three origins concern older accounts and are treated alike here. The origin
    /// itself is still needed in BtnEvt_Exit to find the way back.
    /// </summary>
    ResetType Kind => mCurType == WindowTurnType.PassportAccountReset ? ResetType.PassportReset : ResetType.OldReset;
    bool IsPassport => Kind == ResetType.PassportReset;

    public void OpenWindow(WindowTurnType type)
    {
        // Once is enough, because the handlers read mCurType when they are pressed and so follow a
        // later change of the origin.
        if (mViewObj == null)
            Bind();
        OpenWin();
        InitPanel(type);
    }

    void Bind()
    {
        var v = mViewObj = new(mViewBase);
        var account = v.RootAccount;
        mAccountCode = new(account.BtnGetCode);
        mPasswordCode = new(v.GetCodeTBtn);
        v.ResetPasswordAccountInput.TakesAccount();
        v.BtnResetAccount.SetOnAduioClick(() => SelectTab(ChildTab.FindAccount));
        v.BtnResetPassword.SetOnAduioClick(() => SelectTab(ChildTab.FindPassword));
        account.BtnOk.SetOnAduioClick(BtnEvt_GetAccount);
        account.CodeInput.Submitted.SetListener(BtnEvt_GetAccount);
        account.BtnGetCode.SetOnAduioClick(BtnEvt_GetResetAccountCode);
        account.BtnBack.SetOnAduioClick(BtnEvt_Exit);
        v.ResetPasswordBtn.SetOnAduioClick(BtnEvt_Ok);
        v.ResetPasswordConfirmPasswordInput.Submitted.SetListener(BtnEvt_Ok);
        v.GetCodeTBtn.SetOnAduioClick(BtnEvt_GetResetPasswordCode);
        v.ResetPasswordExitBtn.SetOnAduioClick(BtnEvt_Exit);
    }

    void InitPanel(WindowTurnType type)
    {
        // Has to come first: IsPassport is derived from it, and both the caption below and
        // SelectTab ask for that.
        mCurType = type;
        mViewObj!.BtnResetAccount.TextBtn!.Value = IsPassport ? "找回通行证" : "找回账号";
        SelectTab(ChildTab.FindAccount);
    }

    /// <summary>
    /// Switching also hides the list of found accounts and empties the phone and code of the first
    /// tab and both password fields. The account, phone and code typed on the password tab are
    /// kept.
    /// </summary>
    void SelectTab(ChildTab child)
    {
        var v = mViewObj!;
        LoginTabs.Select([v.BtnResetAccount, v.BtnResetPassword], (int)child);
        v.RootAccount.View.Object.SetActive(child == ChildTab.FindAccount);
        v.RootPassword.SetActive(child == ChildTab.FindPassword);
        v.RootAccountList.View.Object.SetActive(false);
        v.RootAccount.CodeInput.Value = v.RootAccount.PhoneInput.Value = "";
        v.ResetPasswordPasswordInput.Value = v.ResetPasswordConfirmPasswordInput.Value = "";
        (v.TextAccountTitle.Value, v.TextAccountPlaceholder.Value) = IsPassport ? ("通行证:", "请输入通行证") : ("账  号:", "请输入账号");
    }

    protected override void Step()
    {
        // Both are stepped whichever tab shows, so a change of tab does not halt the other one.
        mAccountCode.Step();
        mPasswordCode.Step();
    }

    // ---- codes

    void AskForCode(SmsCode code, SmsType kind, string account, string phone)
    {
        // Passports and older accounts use different messages, but either reply ends in Received,
        // which gives the SmsCode the order number that the later request sends.
        if (IsPassport)
            Ask<S2C_SmsVerifyPassport>(MessageBridge.Instance.C2S_SmsVerifyPassport(kind, account, phone), reply =>
                code.Received(reply.SmsOrder)
            );
        else
            Ask<S2C_GetSmsCode>(MessageBridge.Instance.C2S_GetSmsCode(kind, account, phone), reply => code.Received(reply.SmsOrder));
    }

    // ---- finding an account

    void BtnEvt_GetResetAccountCode()
    {
        var phone = mViewObj!.RootAccount.PhoneInput.Value;
        // The account goes out empty, since it is what the player is looking for; the phone alone
        // identifies the request.
        if (!LoginRules.IsPhoneRefused(phone))
            AskForCode(mAccountCode, IsPassport ? SmsType.ForgetPassport : SmsType.ForgetAccount, "", phone);
    }

    void BtnEvt_GetAccount()
    {
        var phone = mViewObj!.RootAccount.PhoneInput.Value;
        var code = mViewObj.RootAccount.CodeInput.Value;
        if (LoginRules.IsPhoneRefused(phone))
            return;
        // A negative Order is taken as no code requested yet. Refuse stands behind the condition,
        // so it speaks only when the check fails, and its result then ends the method.
        if (mAccountCode.Order < 0 && Refuse("请先获取验证码"))
            return;
        if (code == "" && Refuse("请输入验证码"))
            return;
        // a passport is sent to the phone
        if (IsPassport)
            Ask<S2C_PassportForget>(MessageBridge.Instance.C2S_PassportForget(phone, code, mAccountCode.Order), _ =>
                Finish("通行证找回成功,已发送至关联手机")
            );
        else
            Ask<S2C_AccountForget>(MessageBridge.Instance.C2S_AccountForget(phone, code, mAccountCode.Order), found =>
                ShowAccountList(found.AccountList)
            );
    }

    void ShowAccountList(List<string> accounts)
    {
        var list = mViewObj!.RootAccountList;
        list.View.Object.SetActive(true);
        list.BtnClose.SetOnAduioClick(() => list.View.Object.SetActive(false));
        // An empty list is a valid answer: the window of results opens all the same and shows its
        // note instead of items.
        list.TextNull.SetActive(accounts.Count == 0);
        Fill(mAccontList, list.Part_ItemAccountFind, list.RootItem, accounts, (item, account) => item.TextAccount.Value = account);
    }

    // ---- a new password

    void BtnEvt_GetResetPasswordCode()
    {
        var account = mViewObj!.ResetPasswordAccountInput.Value;
        var phone = mViewObj.ResetPasswordPhoneInput.Value;
        // The && binds first, so the phone is looked at only if the account has not been refused:
        // 5 characters bring up the account's refusal, 6 go on to the phone.
        if (account.Length < ShortestAccount && LoginRules.RefuseAccount() || LoginRules.IsPhoneRefused(phone))
            return;
        AskForCode(mPasswordCode, SmsType.ResetPassword, account, phone);
    }

    /// <summary>
    /// The checks run from length over equality and code to the rules of validatePassword, and the
    /// first that fails ends the method, so the player gets one message at a time. Nothing is sent
    /// before all have passed.
    /// </summary>
    void BtnEvt_Ok()
    {
        var v = mViewObj!;
        var account = v.ResetPasswordAccountInput.Value;
        var code = v.ResetPasswordCodeInput.Value;
        // The confirmation is the text that is checked and sent; the comparison below makes sure
        // that the first field holds the same.
        var password = v.ResetPasswordConfirmPasswordInput.Value;
        if (password.Length < ShortestPassword && LoginRules.RefusePassword())
            return;
        if (password != v.ResetPasswordPasswordInput.Value && Refuse("两次密码不一致"))
            return;
        if (mPasswordCode.Order < 0 && Refuse("请先获取验证码"))
            return;
        if (code == "" && Refuse("请输入验证码"))
            return;
        if (!GameUtils.validatePassword(password) && LoginRules.RefusePassword())
            return;
        if (!IsPassport)
            Ask<S2C_ResetPassword>(MessageBridge.Instance.C2S_ResetPassword(account, code, mPasswordCode.Order, password), _ =>
                Finish("重置密码成功")
            );
        else
            Ask<S2C_PassportResetPasswd>(MessageBridge.Instance.C2S_PassportResetPasswd(account, code, mPasswordCode.Order, password), _ =>
            {
                // Remembered before Finish leads back to the login, so that the passport panel is
                // set up with the new account and password already in place.
                Panel_LoginPassport.PassportAccount = account;
                Panel_LoginPassport.PassportPassword = password;
                Finish("重置密码成功");
            });
    }

    // ---- back to the login

    void Finish(string text)
    {
        Tell(text);
        BtnEvt_Exit();
    }

    /// <summary>
    /// Also the end of every success. Closing alone would leave the login's centre hidden, as
    /// OpenResetPassword switched it off; the Turn methods bring it back along with the panel that
    /// the player came from. Without an open login window there is nothing to restore.
    /// </summary>
    void BtnEvt_Exit()
    {
        CloseWindow();
        if (Root.GetOpenWindow<Window_Login>() is not { } login)
            return;
        if (mCurType == WindowTurnType.BlindReset)
            login.TurnToBlind();
        else if (mCurType == WindowTurnType.OldLoginReset)
            login.TurnToLoginOld();
        else
            login.TurnNewLogin();
    }
}
