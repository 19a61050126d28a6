/*
 * Logs in with a passport first and chooses the game server afterwards. The passport's reply
 * leads, through the identity check except on Standalone, to EnterPassport, which stores account,
 * password and token and opens the server list. ChooseServer then connects with the token, and one
 * of three messages answers: a place in the queue, the wish for an old account to be bound, or the
 * login itself. Handlers stay registered between these messages, so each step must take off those
 * that may no longer act. CurNeedWaitNum is static and shared by all steps of the queue.
 */
using Engine;

namespace Client;

/// <summary>Login with a passport. Its server gives a token, which opens every game server, sometimes after a wait in the queue.</summary>
public sealed class Panel_LoginPassport : Component, IChooseServer
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnLogin;
        public TextButton BtnFindAccount;
        public TextButton BtnRegister;
        public InputField AccountInput;
        public InputField PasswordInput;
    }

    const string AccountKey = "PassportAccountID";
    const string PasswordKey = "PassportPassword";
    const string TokenKey = "PassportToken";
    /// <summary>
    /// Marks the message box as the queue's, so LeaveQueue does not close some other message.
    /// </summary>
    const string QueueBox = "排队中";

    /// <summary>The place in the queue that the player sees; -1 outside it.</summary>
    public static int CurNeedWaitNum = -1;

    ViewObj mViewObj;
    string mAccount = "";
    string mPassword = "";
    ServerArea? mCurServer;
    Window_Login mFatherWindow = null!;
    /// <summary>
    /// Kept for the identity check, which starts only when the passport's reply has come.
    /// </summary>
    bool mIsRegisterLogin;

    public static string PassportAccount
    {
        get => Prefs.GetText(AccountKey);
        set => Prefs.Set(AccountKey, value);
    }
    public static string PassportPassword
    {
        get => SavedSecret.Read(PasswordKey);
        set => SavedSecret.Write(PasswordKey, value);
    }
    /// <summary>
    /// Unlike the account and password setters, this one calls Prefs.Save itself, so the token is
    /// stored at once.
    /// </summary>
    public static string PassportToken
    {
        get => SavedSecret.Read(TokenKey);
        set
        {
            SavedSecret.Write(TokenKey, value);
            Prefs.Save();
        }
    }

    protected override void Created()
    {
        mViewObj = new(Object.Get<UIViewBase>()!);
        mViewObj.AccountInput.TakesAccount();
    }

    public void InitPanel(Window_Login fatherWindow)
    {
        mFatherWindow = fatherWindow;
        mViewObj.BtnRegister.SetOnAduioClick(mFatherWindow.TurnToRegister);
        mViewObj.BtnLogin.SetOnAduioClick(() => BtnEvt_PassportLogin(false));
        mViewObj.PasswordInput.Submitted.SetListener(() => BtnEvt_PassportLogin(false));
        mViewObj.BtnFindAccount.SetOnAduioClick(BtnEvt_FindAccount);
        FreshInput();
    }

    /// <summary>Fills in the account of the last login.</summary>
    public void FreshInput()
    {
        // TakeOldAccount deletes the old account, so the next call finds it empty and keeps the
        // passport that is stored by then.
        if (PlatformUtils.PlatformTy == PlatformType.iOS && Panel_LoginAccount.SavedAccount != "")
            TakeOldAccount();
        mAccount = PassportAccount;
        mPassword = PassportPassword;
        mViewObj.AccountInput.Value = mAccount;
        mViewObj.PasswordInput.Value = mPassword;
    }

    /// <summary>There, older accounts are passports now.</summary>
    static void TakeOldAccount()
    {
        // Both values are copied before Forget deletes their source; the other way round the
        // passport would lose them.
        PassportAccount = Panel_LoginAccount.SavedAccount;
        PassportPassword = Panel_LoginAccount.SavedPassword;
        Panel_LoginAccount.Forget();
        Prefs.Save();
    }

    void BtnEvt_FindAccount()
    {
        if (GameConstUtils.passport_find_account)
            mFatherWindow.OpenResetPassword(Window_ResetPassword.WindowTurnType.PassportAccountReset);
        else
            Root.MessageBox.ShowInfo_OnlyOk("暂未开放", Color.Red);
    }

    // ---- the passport

    public void BtnEvt_PassportLogin(bool isRegisterLogin)
    {
        mIsRegisterLogin = isRegisterLogin;
        mAccount = mViewObj.AccountInput.Value;
        mPassword = mViewObj.PasswordInput.Value;
        if (LoginRules.IsRefused(mAccount, mPassword))
            return;
        TDebug.LogFormat("通行证登录:{0}", mAccount);
        GameClient.Instance.Ask<S2C_PassportLogin>(MessageBridge.Instance.C2S_PassportLogin(mAccount, mPassword), S2C_PassportLogin);
    }

    void S2C_PassportLogin(S2C_PassportLogin msg)
    {
        var id = msg.PassportId;
        var token = msg.Token; // the message serves the next reply again
        if (PlatformUtils.PlatformTy == PlatformType.Standalone) // there a password is enough
            EnterPassport(id, token);
        else
            IdentityCheck.Run(mAccount, mIsRegisterLogin, () => EnterPassport(id, token));
    }

    void EnterPassport(int id, string token)
    {
        // Where the identity check runs, this is reached only after its success, so until then
        // nothing is stored and no server list opens.
        PassportAccount = mAccount;
        PassportPassword = mPassword;
        PassportToken = token;
        TDebug.LogFormat("通行证登录成功:{0}", mAccount);
        LoginRules.CheckDebugAccount(mAccount, mPassword);
        State.PlayerPassportAccount = mAccount;
        State.PassPortId = id;
        OpenServerList();
    }

    // ---- the game server

    public void OpenServerList() =>
        Root.Open<Window_ChooseServer>()?.OpenWindow(ServerAreaInfo.ServerList, this, Window_ChooseServer.ServerListType.NewLogin);

    public void ChooseServer(int serverIdx)
    {
        ServerInfo.SetCurServer(serverIdx);
        mCurServer = ServerInfo.GetCurServer();
        // IsClosed has already told the player why; the choice stays stored in ServerInfo, but no
        // connection is made.
        if (mCurServer != null && !LoginRules.IsClosed(mCurServer))
            SwitchServerAndLogin();
    }

    void SwitchServerAndLogin()
    {
        CurNeedWaitNum = -1; // the player may have left the last queue by logging out
        Root.IsLoading = true;
        // All three handlers are in place before the switch, since any of the messages may be the
        // answer to the token.
        GameClient.Instance.Take<S2C_LoginFormPassport>(S2C_LoginFormPassport);
        GameClient.Instance.Take<S2C_Login>(S2C_Login);
        GameClient.Instance.Take<S2C_SnapshotLoginWait>(S2C_SnapshotLoginWait);
        GameClient.Instance.SwitchServer(MessageBridge.Instance.C2S_LoginFormPassport(PassportToken, false), null);
    }

    /// <summary>
    /// Only the first message sets the number, and each later one lowers it by one. From -1, a
    /// WaitNum of 5 shows 5; the next message shows 4, whatever its WaitNum. At 1 it stays 1,
    /// because a 0 would count as outside the queue and take the server's number anew.
    /// </summary>
    static void S2C_SnapshotLoginWait(S2C_SnapshotLoginWait msg)
    {
        var root = Root;
        // the place only ever falls, whatever happens before it
        CurNeedWaitNum = Math.Max(1, CurNeedWaitNum < 1 ? msg.WaitNum : CurNeedWaitNum - 1);
        root.MessageBox.ShowInfo_OnlyOk(GiveUpQueue, LobbyDialogue.GetDescStr("desc_login_wait", $"{CurNeedWaitNum}"), Color.Black, "放弃");
        root.MessageBox.CurShowKey = QueueBox;
    }

    static void GiveUpQueue()
    {
        // Back to -1, so that the next queue starts from the server's number and does not count on
        // from here.
        CurNeedWaitNum = -1;
        TDebug.Log("放弃排队");
        // A queue message that still arrives would otherwise open the box again.
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.SnapshotLoginWait, null);
        GameSDKBridge.Instance.SDKLogout(true);
    }

    /// <summary>
    /// Both ways out of the queue, binding and login, come through here; the key check spares a box
    /// that shows something else.
    /// </summary>
    internal static void LeaveQueue()
    {
        CurNeedWaitNum = -1;
        var box = Root.MessageBox;
        if (box.CurShowKey == QueueBox)
            box.CloseWindow();
    }

    static void CloseServerList() => Root.GetOpenListWindow(WinName.Window_ChooseServer)?.CloseWindow();

    /// <summary>The passport has no account on this server yet. Once the player has bound one, the login is answered.</summary>
    void S2C_LoginFormPassport(S2C_LoginFormPassport _)
    {
        LeaveQueue();
        LoginRules.CheckDebugAccount(mAccount, mPassword);
        mFatherWindow.TurnToBlind();
        CloseServerList();
        // Only these two are taken off. The handler for S2C_Login must stay, as it receives the
        // login that follows the binding.
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.LoginFormPassport, null);
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.SnapshotLoginWait, null);
    }

    void S2C_Login(S2C_Login msg)
    {
        // Sends nothing while GameLauncher.Pid is empty; the Standalone path does not fill it, as
        // it skips the identity check.
        IdentityCheck.Report(isLogin: true);
        LeaveQueue();
        CloseServerList();
        // Null takes the handler off, so a later S2C_Login, such as that of an old account, is not
        // treated as a passport login.
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.Login, null);
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.LoginFormPassport, null);
        LoginRules.CheckDebugAccount(mAccount, mPassword);
        Root.Open<Window_ChooseRole>(CloseUIEvent.CloseAll)?.OpenWindow(msg.PlayerList);
        if (ServerInfo.GetCurServer() is { } server)
            State.CurServerId = server.ServerId;
        // Right after a binding too: mAccount is still the passport's, since the old account was
        // typed into Panel_BlindAccount.
        State.PlayerPassportAccount = mAccount;
    }
}
