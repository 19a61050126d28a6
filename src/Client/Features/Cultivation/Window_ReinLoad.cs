using System.Collections;
using Engine;

namespace Client;

/// <summary>
/// The way between both lives: the line is dropped, the state made anew, the account logs in once more and the other role enters.
/// It covers the screen meanwhile. Its bar runs by the clock to 60 %, waits there for the role, and then to the end.
/// </summary>
public sealed class Window_ReinLoad : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text DescText;
        public ScrollBar ProgressScrollbar;
    }

    const float StageOne = 1.5f;
    const float StageTwo = 1;
    const float Held = .6f;
    const float TimeOut = 20;
    const string TimeOutBox = "ReinLoad";

    ViewObj mViewObj;

    /// <summary>The second life to enter; 0 on the way back.</summary>
    int mReginUid;

    /// <summary>The first life, which stays behind meanwhile; 0 on the way back.</summary>
    int mMainUid;

    /// <summary>The first life, to go back to; 0 on the way into the second.</summary>
    int mToMainUid;
    OrderedDictionary<Sect.SectType, ReinProgressItem> mReinProgressDic = [];

    /// <summary>Who has logged in by passport.</summary>
    string mPassportAccount = "";

    /// <summary>Who has logged in by an old account.</summary>
    string mAccount = "";

    /// <summary>Seconds on the way.</summary>
    float mTempTime;

    /// <summary>Seconds since the bar went on to its end.</summary>
    float mTempTime1;
    bool mIsStartLoad;
    bool mIsReinLoginSuccess;
    bool mIsStageOneFinish;
    Routine? mLoginEnumerator;

    public void Init() => mViewObj ??= new(Object.Get<UIViewBase>()!);

    /// <summary>Into the second life.</summary>
    public void OpenReinLoad(OrderedDictionary<Sect.SectType, ReinProgressItem> reinProgressDic, int mainUid, int reinUid) =>
        Open(reinProgressDic, mainUid, reinUid, 0);

    /// <summary>Back to the first.</summary>
    public void OpenReinLoad(int mainUid) => Open([], 0, 0, mainUid);

    void Open(OrderedDictionary<Sect.SectType, ReinProgressItem> progress, int mainUid, int reinUid, int toMainUid)
    {
        mPassportAccount = State.PlayerPassportAccount;
        mAccount = State.PlayerAccount;
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.EnterGame, S2C_EnterRole);
        Object.SetActive(true);
        mReinProgressDic = progress;
        mMainUid = mainUid;
        mReginUid = reinUid;
        mToMainUid = toMainUid;
        mTempTime = 0;
        mTempTime1 = 0;
        mIsStartLoad = true;
        mIsReinLoginSuccess = false;
        mIsStageOneFinish = false;
        LoginReinPlayer();
    }

    /// <summary>The other role has not entered yet.</summary>
    public bool IsOnTheWay => Object.Active && mIsStartLoad && !mIsReinLoginSuccess;

    /// <summary>The line broke on the way: once more, in the time that is left.</summary>
    public void GoAgain()
    {
        Root.CloseAllOpenWin(); // the lobby may have led on already
        LoginReinPlayer();
    }

    void LoginReinPlayer()
    {
        var root = Root;
        root.IsLoading = root.IsReconnecting = false;
        root.MessageBox.CloseWindow();
        if (PlatformUtils.EnviormentTy == EnviormentType.Android)
            LocalNotificationMgr.Instance?.RegisterMsgNotify();
        LobbySceneMainUIMgr.Instance?.CloseMoneyTips();
        LobbySceneMainUIMgr.Instance?.ClearTips();
        root.Window_UpTips.ClearBannerTips();
        root.Introduce.CloseIntroduce();
        GameClient.Instance.Disconnect(false);
        GameClient.Instance.StopWaiting();
        PlayerPrefsBridge.CreateInstance();
        SwitchServerAndLogin();
    }

    void SwitchServerAndLogin()
    {
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.Login, S2C_Login);
        var isOldAccount = mAccount != "" && mPassportAccount == ""; // then a token is left over from somebody else's login
        IPacket login =
            !isOldAccount && Panel_LoginPassport.PassportToken is not "" and var token
                ? MessageBridge.Instance.C2S_LoginFormPassport(token, true)
                : MessageBridge.Instance.C2S_Login(Panel_LoginAccount.SavedAccount, Panel_LoginAccount.SavedPassword, true);
        mLoginEnumerator?.Stop();
        mLoginEnumerator = Run(WaitToLogin(login));
    }

    static IEnumerator WaitToLogin(IPacket login)
    {
        yield return 1f; // the server may still be busy with the line that was dropped
        GameClient.Instance.SwitchServer(login, null);
    }

    void S2C_Login(Wire reader)
    {
        Panel_LoginPassport.LeaveQueue();
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_EnterGame(mToMainUid > 0 ? mToMainUid : mReginUid));
    }

    /// <summary>The state is that of the other role by now.</summary>
    void S2C_EnterRole(Wire reader)
    {
        if (Root.MessageBox is { CurShowKey: TimeOutBox } box)
            box.CloseWindow();
        LobbySceneMainUIMgr.Instance?.Init();
        LobbySceneMainUIMgr.Instance?.SetWindowSp();
        mIsReinLoginSuccess = true;
        var state = PlayerPrefsBridge.Instance;
        if (mReginUid > 0)
            state.ViceReinAccessor = new(mMainUid, mReinProgressDic);
        state.PlayerPassportAccount = mPassportAccount;
        state.PlayerAccount = mAccount;
    }

    protected override void Step()
    {
        if (mIsStartLoad)
            Wait();
        if (mIsReinLoginSuccess && mIsStageOneFinish)
            Finish();
    }

    void Wait()
    {
        mTempTime += Clock.Delta;
        mIsStageOneFinish = mTempTime >= StageOne;
        Show(Held * Math.Min(1, mTempTime / StageOne), mIsStageOneFinish ? Where : "加载中");
        if (mTempTime < TimeOut)
            return;
        mIsStartLoad = false;
        var box = Root.MessageBox;
        box.ShowInfo_OnlyOk(
            () =>
            {
                Object.SetActive(false);
                GameSDKBridge.Instance.SDKLogout(true);
            },
            "服务器连接超时，请重新登录",
            Color.Black
        );
        box.CurShowKey = TimeOutBox;
    }

    void Finish()
    {
        mIsStartLoad = false;
        mTempTime1 += Clock.Delta;
        Show(Held + (1 - Held) * Math.Min(1, mTempTime1 / StageTwo), Where);
        if (mTempTime1 < StageTwo)
            return;
        mIsReinLoginSuccess = false;
        Object.SetActive(false);
        State.ViceReinAccessor.Follow(State.ReinAccessor);
    }

    string Where => mToMainUid < 1 ? "进入转世中，请稍等" : "返回前世中，请稍等";

    void Show(float progress, string text)
    {
        mViewObj.ProgressScrollbar.Size = progress;
        mViewObj.DescText.Value = $"{text}   {progress * 100:0}%";
    }
}
