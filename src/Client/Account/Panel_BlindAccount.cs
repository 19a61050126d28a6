/*
 * Takes an old account from the player and sends it, with the stored passport token, to be bound.
 * InitPanel needs the controls that Created builds; the bind button then checks the fields, asks
 * for confirmation and sends the request. Nothing is done here on the bind reply, because the
 * S2C_Login handler that Panel_LoginPassport left in place takes the login that follows.
 */
using Engine;

namespace Client;

/// <summary>Binds an account of the time before passports to the passport that the player has logged in with.</summary>
public sealed class Panel_BlindAccount : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnBlind;
        public TextButton BtnFindAccount;
        public TextButton BtnBack;
        public Text TextIntroduce;
        public InputField AccountInput;
        public InputField PasswordInput;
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
        mViewObj.TextIntroduce.Value = LobbyDialogue.GetDescStr("desc_blind_account");
        mViewObj.BtnFindAccount.SetOnAduioClick(() => mFatherWindow.OpenResetPassword(Window_ResetPassword.WindowTurnType.BlindReset));
        mViewObj.BtnBack.SetOnAduioClick(Btn_ReLogin);
        mViewObj.BtnBlind.SetOnAduioClick(BtnEvt_BlindAccount);
        // An empty saved value leaves the field as it is, so text typed earlier stays.
        if (Panel_LoginAccount.SavedAccount is not "" and var account)
            mViewObj.AccountInput.Value = account;
        if (Panel_LoginAccount.SavedPassword is not "" and var password)
            mViewObj.PasswordInput.Value = password;
    }

    void BtnEvt_BlindAccount()
    {
        // Read before the question is shown, so CallBack_Blind sends the same values that were
        // checked.
        mAccount = mViewObj.AccountInput.Value;
        mPassword = mViewObj.PasswordInput.Value;
        if (LoginRules.IsRefused(mAccount, mPassword))
            return;
        Root.MessageBox.ShowInfo_HaveCancel(LobbyDialogue.GetDescStr("desc_bind_confirm"), CallBack_Blind);
    }

    void CallBack_Blind()
    {
        TDebug.LogFormat("绑定账号:{0}", mAccount);
        GameClient.Instance.Ask<S2C_PassportBind>(
            MessageBridge.Instance.C2S_PassportBind(mAccount, mPassword, Panel_LoginPassport.PassportToken),
            S2C_BlindAccount
        );
    }

    /// <summary>What follows is the login's own reply.</summary>
    static void S2C_BlindAccount(S2C_PassportBind _) { }

    void Btn_ReLogin()
    {
        // The setter also saves at once, so the dropped token does not come back after a restart.
        Panel_LoginPassport.PassportToken = "";
        mFatherWindow.TurnNewLogin();
        GameClient.Instance.ConnectPassport(null, null);
    }
}
