/*
 * Lists the game servers with the current one on top and passes the player's choice to the window
 * that opened this one. InitServerList sets the shared state, the list, the parent and the list
 * type, before it fills the rows and the top row. Choices from the rows go through Choose, which
 * checks consent and the server's state before the parent hears of them. The consent part keeps
 * one tick in the preferences, which depends on the acceptance of both documents.
 */
using Engine;

namespace Client;

/// <summary>The list of game servers. Nobody enters one without having accepted the agreement and the privacy policy.</summary>
public sealed class Window_ChooseServer : WindowBase
{
    public enum ServerListType
    {
        /// <summary>An account from before the passports, for the first servers.</summary>
        OldLogin,

        /// <summary>A passport, for every server.</summary>
        NewLogin,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemServer;
        public SceneObject Privacy;
        public SceneNode RootItem;
        public SceneNode BG;
        public UIScroller Scroller;
        public ServerItemObj CurServer;
        public TextButton BtnClose;
        public TextButton BtnSwitchPassport;
        public TextButton BtnAgree;
        public TextButton BtnAgreement;
        public TextButton BtnPrivacy;
    }

    public sealed class ServerItemObj : ItemIndexObj
    {
        public Text TextServer;
        public Text TextState;
        public TextButton BtnChoose;
        public ServerAreaInfo.EnterStatus Status;
        public int ServerId;

        public void InitItem(ServerArea server)
        {
            TextServer.Value = server.Name;
            TextState.Value = server.Desc;
            ServerId = server.Idx;
            Status = server.GetEnterStatus();
            // A full server keeps the colour of an open one for its name; only its state text
            // turns to the warning colour.
            var isOpen = Status is ServerAreaInfo.EnterStatus.CanEnter or ServerAreaInfo.EnterStatus.Full;
            TextServer.Color = Style.Current.Color(isOpen ? "ink" : "ink-soft");
            TextState.Color = Style.Current.Color(
                Status switch
                {
                    ServerAreaInfo.EnterStatus.CanEnter => "jade",
                    ServerAreaInfo.EnterStatus.Full => "cinnabar",
                    _ => "ink-soft",
                }
            );
        }
    }

    const string AgreeKey = "AgreePricacy";
    const float HeightOfFrame = 516;
    const float HeightOfConsent = 80;
    const float HeightOfRow = 102;
    const float MostHeightOfRows = 500;

    ViewObj mViewObj => field ??= new(mViewBase);
    IChooseServer mParentWindow = null!;
    ServerListType mCurType;
    List<ServerArea> mServerList = [];

    /// <summary>The box is ticked.</summary>
    public static bool AgreePricacy
    {
        // Stored as 1 or 0, and any value but 1 reads as not ticked. KeyOf makes the key for
        // reading and writing alike, so both must keep using it.
        get => Prefs.GetInt(Window_Privacy.KeyOf(AgreeKey)) == 1;
        set => Prefs.Set(Window_Privacy.KeyOf(AgreeKey), value ? 1 : 0);
    }

    public void OpenWindow(List<ServerArea> serverList, IChooseServer parentWin, ServerListType type)
    {
        OpenWin();
        InitServerList(serverList, parentWin, type);
    }

    void InitServerList(List<ServerArea> serverList, IChooseServer parentWin, ServerListType type)
    {
        mCurType = type;
        mParentWindow = parentWin;
        mServerList = serverList;
        var v = mViewObj;
        // The frame is 516 high with the consent part and 516 - 80 = 436 without it. Three servers
        // add 3 * 102 = 306; five would add 510, so the limit of 500 takes over and the rest is
        // reached by scrolling.
        v.BG.Height =
            HeightOfFrame - (Window_Privacy.IsNeeded ? 0 : HeightOfConsent) + Math.Min(HeightOfRow * mServerList.Count, MostHeightOfRows);
        v.Privacy.SetActive(Window_Privacy.IsNeeded);
        FreshPrivavy();
        v.BtnAgree.SetOnAduioClick(BtnEvt_Agree);
        v.BtnAgreement.SetOnClick(() => OpenPrivacy(false));
        v.BtnPrivacy.SetOnClick(() => OpenPrivacy(true));

        // who has logged in with a passport chooses a server or another passport
        var isOld = type == ServerListType.OldLogin;
        v.BtnClose.Object.SetActive(isOld);
        v.BtnClose.SetOnAduioClick(CloseWindow);
        v.BtnSwitchPassport.Object.SetActive(!isOld);
        v.BtnSwitchPassport.SetOnAduioClick(Btn_ReLogin);

        // Comes after mServerList is set, because FreshScrollItem looks up its rows there by
        // index.
        v.Scroller.Init(FreshScrollItem, mServerList.Count);
        FreshCurServer();
    }

    void FreshCurServer()
    {
        var row = mViewObj.CurServer;
        var server = ServerInfo.GetCurServer();
        if (server != null)
        {
            row.InitItem(server);
            // Marks a suggested server, as opposed to a cached one. InitItem has just written the
            // plain name, so the mark does not pile up when the row is refreshed.
            if (!ServerInfo.IsCachedServer)
                row.TextServer.Value += "(推荐)";
        }
        else
        {
            row.TextServer.Value = "未选择";
            row.TextState.Value = "未知";
        }
        // Without a current server there is nothing to enter, so the button is disabled;
        // Btn_ChooseCurServer checks again when it is pressed.
        row.BtnChoose.Interactable = server != null;
        // With an old login the button just closes the window and leaves the current server as it
        // is. With a passport it goes on through Choose.
        row.BtnChoose.SetOnAduioClick(mCurType == ServerListType.OldLogin ? CloseWindow : Btn_ChooseCurServer);
    }

    void FreshScrollItem(int index)
    {
        var v = mViewObj;
        var item = v.Scroller.TakeRow<ServerItemObj>(v.RootItem, v.Part_ItemServer, index);
        item.InitItem(mServerList[index]);
        item.BtnChoose.SetOnAduioClick(() => Choose(mServerList[index]));
    }

    // ---- the choice

    void Btn_ChooseCurServer()
    {
        if (ServerInfo.GetCurServer() is { } server)
            Choose(server);
    }

    void Choose(ServerArea server)
    {
        // Consent is checked before the server's state, and either check ends the choice before
        // the parent window is told. Where no consent is needed, the stored tick is not looked at.
        if (Window_Privacy.IsNeeded && !AgreePricacy)
        {
            Root.MessageBox.ShowInfo_OnlyOk("请先阅读并勾选同意下方用户服务协议和隐私政策", Color.Red);
            return;
        }
        if (LoginRules.IsClosed(server))
            return;
        mParentWindow.ChooseServer(server.Idx);
        // With a passport the window stays open here, and the parent carries on from the choice.
        if (mCurType == ServerListType.OldLogin)
            CloseWindow();
    }

    /// <summary>Back to the login, for another passport.</summary>
    void Btn_ReLogin()
    {
        // Emptied before the logout, so that the old passport's token is gone when the player
        // returns to the login.
        Panel_LoginPassport.PassportToken = "";
        GameSDKBridge.Instance.SDKLogout(false);
        CloseWindow();
    }

    // ---- consent

    /// <summary>Taking back either document takes the tick away.</summary>
    public void FreshPrivavy()
    {
        // The tick is kept between sessions and may be older than the state of the documents, so
        // it is corrected before it is drawn. InitServerList relies on this at each opening.
        if (!Window_Privacy.AgreePrice0 || !Window_Privacy.AgreePrice1)
            AgreePricacy = false;
        // The button's text is the tick itself, so hiding the text shows an empty box.
        mViewObj.BtnAgree.TextBtn!.Object.SetActive(AgreePricacy);
    }

    void BtnEvt_Agree()
    {
        // One document is asked for at a time, the privacy policy first. When both are accepted,
        // each press turns the tick on or off, and FreshPrivavy draws the result.
        if (!Window_Privacy.AgreePrice0)
            AskToRead("请先阅读隐私政策", true);
        else if (!Window_Privacy.AgreePrice1)
            AskToRead("请先阅读用户服务协议", false);
        else
        {
            AgreePricacy = !AgreePricacy;
            FreshPrivavy();
        }
    }

    /// <summary>
    /// The document opens from the callback of the message box, after the player has seen why.
    /// </summary>
    static void AskToRead(string text, bool isPrivacy) => Root.MessageBox.ShowInfo_OnlyOk(() => OpenPrivacy(isPrivacy), text, Color.Red);

    static void OpenPrivacy(bool isPrivacy) => Root.Open<Window_Privacy>()?.OpenWindow(isPrivacy);
}
