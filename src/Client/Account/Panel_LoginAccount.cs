/*
 * Logs in with an old account on a server that is chosen beforehand. InitPanel shows the current
 * server and the saved account and password; another pick in the server list comes back through
 * ChooseServer, which stores it and switches the connection. The login button checks server,
 * account and password in that order before it sends the request. S2C_Login then saves what was
 * sent, opens the choice of roles and fills the shared player state.
 */
using Engine;

namespace Client;

/// <summary>Whoever opens the list of servers gets the player's choice.</summary>
public interface IChooseServer
{
    void ChooseServer(int serverIdx);
}

/// <summary>Login with an account of the time before passports: it goes straight to its game server.</summary>
public sealed class Panel_LoginAccount : Component, IChooseServer
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnLoginOld;
        public TextButton BtnFindAccount;
        public TextButton BtnChooseServer;
        public InputField AccountInput;
        public InputField PasswordInput;
        public Text TextCurServer;
    }

    const string AccountKey = "AccountID";
    const string PasswordKey = "Password";

    /// <summary>With this key earlier releases scrambled it.</summary>
    const int OldScramble = -2;

    ViewObj mViewObj;
    ServerArea? mCurServer;
    /// <summary>
    /// What was sent last; S2C_Login saves this, not what the fields hold when the reply comes.
    /// </summary>
    string mAccount = "";
    string mPassword = "";
    Window_Login mFatherWindow = null!;
    /// <summary>
    /// Null until InitProciy has made the copy; this keeps a second InitPanel from adding another
    /// button.
    /// </summary>
    TextButton? mPrivacyBtn;

    public static string SavedAccount
    {
        get => Prefs.GetText(AccountKey);
        set => Prefs.Set(AccountKey, value);
    }
    /// <summary>
    /// The converter with OldScramble is given to Read alone; Write gets the value as it is.
    /// </summary>
    public static string SavedPassword
    {
        get => SavedSecret.Read(PasswordKey, old => TClassEx.ToEncString(old, OldScramble));
        set => SavedSecret.Write(PasswordKey, value);
    }

    /// <summary>
    /// Leaves Prefs.Save to the caller, as Panel_LoginPassport.TakeOldAccount does after its own
    /// writes.
    /// </summary>
    public static void Forget()
    {
        Prefs.Delete(AccountKey);
        Prefs.Delete(PasswordKey);
    }

    protected override void Created()
    {
        mViewObj = new(Object.Get<UIViewBase>()!);
        mViewObj.AccountInput.TakesAccount();
    }

    public void InitPanel(Window_Login fatherWindow)
    {
        mFatherWindow = fatherWindow;
        // False only shows the server; true, as from ChooseServer, also switches the connection.
        SetCurServer(false);
        mViewObj.AccountInput.Value = SavedAccount;
        mViewObj.PasswordInput.Value = SavedPassword;
        mViewObj.BtnLoginOld.SetOnAduioClick(BtnEvt_Login);
        mViewObj.PasswordInput.Submitted.SetListener(BtnEvt_Login);
        mViewObj.BtnChooseServer.SetOnAduioClick(OpenServerList);
        mViewObj.BtnFindAccount.SetOnAduioClick(() => mFatherWindow.OpenResetPassword(Window_ResetPassword.WindowTurnType.OldLoginReset));
        if (ServerInfo.OnlyAccountLogin)
            InitProciy();
    }

    /// <summary>Who sees no other login finds the privacy policy here.</summary>
    void InitProciy()
    {
        if (mPrivacyBtn != null)
            return;
        mPrivacyBtn = mViewObj.BtnFindAccount.Object.Copy(Object).Get<TextButton>()!;
        // Mirrors the copy across the parent's origin: an X of 200 becomes -200, while Y stays.
        mPrivacyBtn.Node.Position = mPrivacyBtn.Node.Position with { X = -mPrivacyBtn.Node.Position.X };
        mPrivacyBtn.TextBtn!.Value = "隐私政策";
        mPrivacyBtn.SetOnAduioClick(() =>
        {
            if (AppSetting.PrivacyAddress != "")
                App.OpenAddress(AppSetting.PrivacyAddress);
            else
                Root.Open<Window_Privacy>()?.OpenWindow(true);
        });
    }

    // ---- server

    void SetCurServer(bool isChange)
    {
        mCurServer = ServerInfo.GetCurServer();
        // Without a current server the old text stays, and BtnEvt_Login later asks the player to
        // choose one.
        if (mCurServer != null)
            mViewObj.TextCurServer.Value = $"{mCurServer.Name}({mCurServer.Desc})";
        if (!isChange)
            return;
        // Loading starts before the switch, and StopLoading is handed to SwitchServer as its
        // callback.
        Root.IsLoading = true;
        GameClient.Instance.SwitchServer(null, Window_Login.StopLoading);
    }

    void OpenServerList() =>
        Root.Open<Window_ChooseServer>()?.OpenWindow(ServerAreaInfo.GetOldServerList(), this, Window_ChooseServer.ServerListType.OldLogin);

    public void ChooseServer(int serverIdx)
    {
        // Must come first, since SetCurServer reads the choice back from ServerInfo.
        ServerInfo.SetCurServer(serverIdx);
        SetCurServer(true);
    }

    // ---- login

    void BtnEvt_Login()
    {
        if (mCurServer == null)
        {
            Root.MessageBox.ShowInfo_OnlyOk("请先选择服务器", Color.Red);
            return;
        }
        if (LoginRules.IsClosed(mCurServer))
            return;
        mAccount = mViewObj.AccountInput.Value;
        mPassword = mViewObj.PasswordInput.Value;
        if (LoginRules.IsRefused(mAccount, mPassword))
            return;
        GameClient.Instance.Ask<S2C_Login>(MessageBridge.Instance.C2S_Login(mAccount, mPassword, false), S2C_Login);
    }

    void S2C_Login(S2C_Login msg)
    {
        // Saved only in the reply, so an attempt without one does not replace the pair from the
        // last login.
        SavedAccount = mAccount;
        SavedPassword = mPassword;
        LoginRules.CheckDebugAccount(mAccount, mPassword);
        Root.Open<Window_ChooseRole>(CloseUIEvent.CloseAll)?.OpenWindow(msg.PlayerList);
        var state = PlayerPrefsBridge.Instance;
        state.PlayerAccount = mAccount;
        // This login has no passport, so 0 and an empty account clear what an earlier passport
        // login left in the state.
        state.PassPortId = 0;
        state.PlayerPassportAccount = "";
        if (ServerInfo.GetCurServer() is { } server)
            state.CurServerId = server.ServerId;
    }
}
