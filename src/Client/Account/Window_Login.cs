/*
 * Leads the player from the start to a usable connection and switches the panels on the way.
 * OpenWindow prepares version, notice and current server; DifferAccount then chooses between older
 * account, typed passport and remembered token. The Turn methods change what shows, all but the
 * store's road through Show, while connecting is a separate step, so a caller must see to both.
 * mCurTab tells whether that choice is settled, and the token check relies on it when it falls
 * back to typing.
 */
using Engine;

namespace Client;

/// <summary>
/// The first window. It shows one panel at a time: the login with a passport or with an older account, the registration,
/// the binding of an older account to a passport.
/// </summary>
public sealed class Window_Login : WindowBase
{
    /// <summary>
    /// The values are handed to LoginTabs as the place of the button in the array that Highlight
    /// builds, so OldLogin = 0 and NewLogin = 1 must keep the order of that array.
    /// </summary>
    public enum ChildTab : sbyte
    {
        None = -1,
        OldLogin,
        NewLogin,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextVersion;
        public Button NoticeBtn;
        public SceneObject RootCentre;
        public SceneObject VertifyLoading;
        public SceneObject ChooseServerOld;
        public SceneObject Part_ItemOldServer;
        public SceneObject LoginAccount;
        public SceneObject LoginPassport;
        public SceneObject BlindAccount;
        public SceneObject RegisterPanel;
        public TextButton BtnLoginOld;
        public TextButton BtnLoginNew;
        public Group LoginDiffer;
    }

    public sealed class ServerObj : SmallViewObj
    {
        public Text TextServer;
        public Button BtnChoose;

        /// <summary>On the server that the player used last.</summary>
        public SceneObject Mark;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ServerObj> mOldServerList = [];
    ChildTab mCurTab;
    ServerArea? mCurServer;
    /// <summary>
    /// Copied from the passport panel by DifferAccount and sent by ConnectPassportWithDel, so the
    /// former has to run first.
    /// </summary>
    string mToken = "";

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        ServerInfo.LookForChoice();
        mCurServer = ServerInfo.GetCurServer();
        mViewObj.NoticeBtn.SetOnAduioClick(BtnEvt_Notice);
        mViewObj.TextVersion.Value = $"游戏版本:{ServerInfo.GetVersionString()}";
        if (ServerInfo.NeedOpenNotice())
            BtnEvt_Notice();
    }

    static void BtnEvt_Notice() => Root.Open<Window_ServerNotice>()?.OpenWindow();

    // ---- the road that the player takes

    /// <summary>With a token from last time the player is in at once; else the login shows that was used last.</summary>
    public void DifferAccount()
    {
        // Without this reset SelectTab would take a tab chosen earlier for the present one and
        // return without connecting.
        mCurTab = ChildTab.None;
        var hasTabs = !ServerInfo.OnlyAccountLogin && PlatformUtils.PlatformTy != PlatformType.iOS;
        // The tabs are made invisible and deaf here instead of inactive, because Show switches the
        // object itself on and off with each panel.
        mViewObj.LoginDiffer.Opacity = hasTabs ? 1 : 0;
        mViewObj.LoginDiffer.BlocksHits = hasTabs;
        mViewObj.LoginDiffer.Interactable = hasTabs;
        if (ServerInfo.OnlyAccountLogin)
        {
            // The first older server is taken without asking. The method ends here even if the
            // list is empty, and a remembered passport token is not looked at.
            if (ServerAreaInfo.GetOldServerList() is [var first, ..])
                ChooseOldServer(first.Idx);
            return;
        }
        mViewObj.BtnLoginOld.SetOnAduioClick(() => SelectTab(ChildTab.OldLogin, true));
        mViewObj.BtnLoginNew.SetOnAduioClick(() => SelectTab(ChildTab.NewLogin, true));

        mToken = Panel_LoginPassport.PassportToken;
        var account = Panel_LoginPassport.PassportAccount;
        if (mToken == "")
        {
            // The older login comes first only if its tab is available, no passport account is
            // remembered and an older account is saved. In every other case the passport panel
            // opens and connects.
            SelectTab(hasTabs && account == "" && Panel_LoginAccount.SavedAccount != "" ? ChildTab.OldLogin : ChildTab.NewLogin, true);
            return;
        }
        // The panel is shown without SelectTab, so that mCurTab stays None while the identity
        // check runs. TypePassword can then tell that no connection has been made yet.
        Highlight(ChildTab.NewLogin);
        TurnNewLogin();
        // The identity check needs an account name, so a token without one goes straight to
        // verification, as it does where there are no tabs. Otherwise the check gets both
        // continuations: verifying the token, or typing the password.
        if (account == "" || !hasTabs)
            VerifyToken();
        else
            IdentityCheck.Run(account, false, VerifyToken, TypePassword);
    }

    void VerifyToken()
    {
        mViewObj.VertifyLoading.SetActive(true);
        ConnectPassportWithDel();
        // The connection is already being made with the token, so false keeps SelectTab from
        // starting a second one. It also sets mCurTab, after which TypePassword does nothing.
        SelectTab(ChildTab.NewLogin, false);
    }

    /// <summary>The token cannot be used for now, so the panel that shows gets its connection.</summary>
    internal void TypePassword()
    {
        if (mCurTab == ChildTab.None)
            SelectTab(ChildTab.NewLogin, true);
    }

    public void SelectTab(ChildTab childTab, bool needConnectPassport)
    {
        // Pressing the tab that already shows must not connect again or set its panel up anew.
        if (mCurTab != ChildTab.None && mCurTab == childTab)
            return;
        mCurTab = childTab;
        Highlight(childTab);
        if (childTab == ChildTab.OldLogin)
        {
            // No connection is made here even if the caller asks for one: the older login connects
            // once a server is chosen, in ChooseOldServer.
            TurnOldServer();
            return;
        }
        if (needConnectPassport)
            ConnectPassport();
        TurnNewLogin();
    }

    void Highlight(ChildTab tab) => LoginTabs.Select([mViewObj.BtnLoginOld, mViewObj.BtnLoginNew], (int)tab);

    internal static void ConnectPassport()
    {
        Root.IsLoading = true;
        GameClient.Instance.ConnectPassport(null, StopLoading);
    }

    /// <summary>
    /// The callback can arrive when the root is gone, hence the null check instead of a plain use
    /// of Root.
    /// </summary>
    internal static void StopLoading() => UIRootMgr.Instance?.IsLoading = false;

    // ---- the token of last time

    public void ConnectPassportWithDel()
    {
        // Handler and refusal listener are in place before the connection starts, so that an
        // answer finds them. StopVerifying takes both away again and must stay the counterpart of
        // these lines.
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.PassportVerity, S2C_PassportVerity);
        GameClient.Instance.Refused.AddOnce(StopVerifying);
        GameClient.Instance.ConnectPassport(MessageBridge.Instance.C2S_PassportVerity(mToken), null);
    }

    void StopVerifying(NetCode_S code)
    {
        // Refused also reports codes of other messages; those must not end the verification.
        if (code != NetCode_S.PassportVerity)
            return;
        GameClient.Instance.Refused.Remove(StopVerifying);
        GameClient.Instance.RemoveNetCodeHandler(NetCode_S.PassportVerity, S2C_PassportVerity);
        // Removed calls this too, so the view may no longer be there to be changed.
        if (this.IsAlive())
            mViewObj.VertifyLoading.SetActive(false);
    }

    void S2C_PassportVerity(Wire ios)
    {
        // Cleaning up comes first, so that accepted and rejected tokens alike leave no handler
        // behind and no sign of verifying on the screen.
        StopVerifying(NetCode_S.PassportVerity);
        var msg = MessageBridge.Instance.S2C_PassportVerity(ios);
        TDebug.LogFormat("验证通行证token:{0}", msg.IsSuccess);
        if (msg.IsSuccess)
        {
            TDebug.Log("通行证验证成功");
            Panel<Panel_LoginPassport>(mViewObj.LoginPassport).OpenServerList();
            return;
        }
        // Emptied so that the next DifferAccount asks for a typed login instead of trying the
        // rejected token again.
        Panel_LoginPassport.PassportToken = "";
        Root.MessageBox.ShowInfo_OnlyOk("通行证验证失败，请重新登录", Color.Red);
    }

    protected override void Removed() => StopVerifying(NetCode_S.PassportVerity);

    // ---- panels

    static T Panel<T>(SceneObject root)
        where T : Component, new() => root.CheckAddComponent<T>();

    /// <summary>
    /// Exactly the given one of the five panels ends up active. RootCentre is switched on as well,
    /// which undoes the hiding by WaitSDKLoginResult and OpenResetPassword.
    /// </summary>
    void Show(SceneObject panel, bool withTabs)
    {
        var v = mViewObj;
        v.RootCentre.SetActive(true);
        v.LoginDiffer.Object.SetActive(withTabs);
        foreach (var p in (SceneObject[])[v.LoginAccount, v.LoginPassport, v.ChooseServerOld, v.BlindAccount, v.RegisterPanel])
            p.SetActive(p == panel);
    }

    public void TurnNewLogin()
    {
        Show(mViewObj.LoginPassport, true);
        Panel<Panel_LoginPassport>(mViewObj.LoginPassport).InitPanel(this);
    }

    /// <summary>What was remembered of the passport has changed.</summary>
    internal void FreshPassportInput() => mViewObj.LoginPassport.Get<Panel_LoginPassport>()?.FreshInput();

    /// <summary>The store's own login lies above.</summary>
    public void WaitSDKLoginResult() => mViewObj.RootCentre.SetActive(false);

    /// <summary>The panel that goes on with the token of a store's login.</summary>
    public Panel_LoginPassport TurnPlatformLoginSuccess()
    {
        // The centre stays hidden, yet the panel is set up, because the caller goes on to use it,
        // for example to open the server list.
        WaitSDKLoginResult();
        var panel = Panel<Panel_LoginPassport>(mViewObj.LoginPassport);
        panel.InitPanel(this);
        return panel;
    }

    public void TurnToLoginOld()
    {
        Show(mViewObj.LoginAccount, true);
        Panel<Panel_LoginAccount>(mViewObj.LoginAccount).InitPanel(this);
    }

    public void TurnToRegister()
    {
        Show(mViewObj.RegisterPanel, false);
        Panel<Panel_Register>(mViewObj.RegisterPanel).InitPanel(this);
    }

    /// <param name="directLogin">the account is new, and the player goes on with it at once</param>
    public void CloseRegister(bool directLogin)
    {
        // The passport panel has to be set up before its login is triggered from here.
        TurnNewLogin();
        if (directLogin)
            Panel<Panel_LoginPassport>(mViewObj.LoginPassport).BtnEvt_PassportLogin(true);
    }

    public void TurnToBlind()
    {
        Show(mViewObj.BlindAccount, false);
        Panel<Panel_BlindAccount>(mViewObj.BlindAccount).InitPanel(this);
    }

    /// <summary>The panel shows again when that window closes.</summary>
    public void OpenResetPassword(Window_ResetPassword.WindowTurnType type)
    {
        mViewObj.RootCentre.SetActive(false);
        Root.Open<Window_ResetPassword>()?.OpenWindow(type);
    }

    // ---- the servers that know older accounts

    public void TurnOldServer()
    {
        Show(mViewObj.ChooseServerOld, true);
        var v = mViewObj;
        List<ServerArea> servers = [.. ServerAreaInfo.GetOldServerList().Take(2)];
        Fill(mOldServerList, v.Part_ItemOldServer, v.ChooseServerOld.Node, servers, (item, server) =>
        {
            item.TextServer.Value = $"{server.Name}({server.Desc})";
            // The mark needs a remembered choice as well as the same Idx; without a current server
            // the comparison with null leaves it off.
            item.Mark.SetActive(ServerInfo.IsCachedServer && server.Idx == mCurServer?.Idx);
            item.BtnChoose.SetOnAduioClick(() => ChooseOldServer(server.Idx));
        });
    }

    public void ChooseOldServer(int serverId)
    {
        // The server is set before the connection is switched, and the account panel appears under
        // the loading sign without waiting for the result.
        ServerInfo.SetCurServer(serverId);
        Root.IsLoading = true;
        GameClient.Instance.SwitchServer(null, StopLoading);
        TurnToLoginOld();
    }
}
