using Engine;

namespace Client;

using Group = ChannelGroupType;

/// <summary>
/// Login with the account of the store that the game came from. Once the passport server has accepted it, the server
/// list opens.
/// </summary>
public sealed class Window_PlatformLogin : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject VertifyLoading;
        public Button BtnLoginNormal;
        public Button BtnLoginQQ;
        public Button BtnLoginWX;
    }

    /// <summary>How the player logged in last where a store knows two ways; empty after a logout.</summary>
    internal const string LoginTypeKey = "YingYongBaoLoginType";

    /// <summary>Opening the window logs in by itself; not after a logout, when the player chooses anew.</summary>
    public static bool CanAutoLogin = true;

    const int Minor = -1;
    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        v.VertifyLoading.SetActive(false);
        GameClient.Instance.Take<S2C_PassportLogin>(S2C_PassportLogin);

        var knowsBoth = AppSetting.ChannelGroup == Group.YingYongBao;
        var knowsOne = AppSetting.ChannelGroup is not (Group.Self or Group.Bilibili or Group.Viet or Group.YingYongBao);
        v.BtnLoginNormal.Object.SetActive(knowsOne);
        v.BtnLoginQQ.Object.SetActive(knowsBoth);
        v.BtnLoginWX.Object.SetActive(knowsBoth);
        v.BtnLoginNormal.SetOnAduioClick(() => BtnEvt_Login(""));
        v.BtnLoginQQ.SetOnAduioClick(() => BtnEvt_Login("qq"));
        v.BtnLoginWX.SetOnAduioClick(() => BtnEvt_Login("wx"));

        if (!CanAutoLogin)
            return;
        if (knowsOne)
            BtnEvt_Login("");
        else if (knowsBoth && Prefs.GetText(LoginTypeKey) != "")
        {
            CanAutoLogin = false;
            GameSDKBridge.Instance.FreshLoginRet();
        }
    }

    public void BtnEvt_Login(string loginType)
    {
        // in these two stores that version is too old for a login
        if (
            AppSetting.ChannelGroup == Group.YiJie
            && $"{AppSetting.Version}" == "1.51"
            && JavaHelper.GetPackageName() is var name
            && (name.Contains(".aligame", StringComparison.Ordinal) || name.Contains(".mi", StringComparison.Ordinal))
        )
        {
            Root.MessageBox.ShowInfo_OnlyOk(App.Quit, "当前版本过低，请更新后使用新版本(v2.1)进入游戏", Color.Red);
            return;
        }
        if (loginType != "")
        {
            Prefs.Set(LoginTypeKey, loginType);
            Prefs.Save();
        }
        CanAutoLogin = true;
        Root.IsLoading = true;
        GameSDKBridge.Instance.Login(loginType);
    }

    void S2C_PassportLogin(S2C_PassportLogin msg)
    {
        var root = Root;
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.PassportLogin, null);
        Panel_LoginPassport.PassportToken = msg.Token;
        if (AppSetting.ChannelGroup == Group.Mi && msg.Adult == Minor)
        {
            root.MessageBox.ShowInfo_OnlyOk(() => GameSDKBridge.Instance.SDKLogout(true), "未成年用户无法进入游戏", Color.Red);
            return;
        }
        root.GetOpenWindow<Window_Login>()?.TurnPlatformLoginSuccess().OpenServerList();
        CloseWindow();
    }
}
