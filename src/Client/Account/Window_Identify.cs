/*
 * Stands between an account and its login until the identity is verified. OpenWindow keeps the
 * account and the callback that later answers need, then shows either the form or the state of a
 * verification under way. The form is checked locally before it goes to the HTTP service; the
 * other panel asks that service how far it is. Both roads end in Succeed, which closes the window
 * and hands on the stored callback, while quitting leads back to the login window.
 */
using System.Globalization;
using Engine;

namespace Client;

/// <summary>Asks for the player's legal name and identity card, or shows how far the verification is.</summary>
public sealed class Window_Identify : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public InputField NameInput;
        public InputField IDInput;
        public TextButton BtnOk;
        public TextButton BtnQuit;
        public TextButton BtnQuery;
        public Text TextTips;
        public Text TextQueryTips;
        public SceneObject PanelIdentify;
        public SceneObject PanelQuery;
    }

    const int Adult = 18;
    const int QueryCDMs = 10_000;
    const string Rule = "根据版署《关于防止未成年人沉迷网络游戏的通知》要求，网络游戏用户需要使用有效身份证进行实名认证才能";

    ViewObj mViewObj => field ??= new(mViewBase);
    string mAccount = "";
    bool mIsRegisterLogin;
    Action mOnIdentifySuccess = null!;
    long mIdentifyQueryExpireTime;
    /// <summary>
    /// The moment, in the milliseconds of Now, from which the refresh button works again; 0 while
    /// no wait is running.
    /// </summary>
    long mQueryCDTime;

    public void OpenWindow(CheckIdentifyData checkData, string account, bool isRegisterLogin, Action onIdentifySuccess)
    {
        OpenWin();
        mAccount = account;
        mIsRegisterLogin = isRegisterLogin;
        mOnIdentifySuccess = onIdentifySuccess;
        mIdentifyQueryExpireTime = checkData.identifyQueryExpireTime;
        var v = mViewObj;
        v.TextTips.Value = isRegisterLogin ? $"{Rule}注册账号。" : $"您的通行证尚未进行实名认证，{Rule}登录游戏。";
        v.BtnQuery.TextBtn!.Value = "刷新";
        v.BtnOk.SetOnAduioClick(BtnEvt_Submmit);
        v.IDInput.Submitted.SetListener(BtnEvt_Submmit);
        v.BtnQuit.SetOnAduioClick(BtnEvt_Quit);
        v.BtnQuery.SetOnAduioClick(BtnEvt_QueryIdentify);
        // A status other than NotVerified shows the panel of a running verification. CanBeAsked
        // also queries at once, with false, so that a verification still under way brings up no
        // message that the player did not ask for.
        TurnPanel(checkData.identifyStatus == CheckIdentifyData.NotVerified);
        if (checkData.identifyStatus == CheckIdentifyData.CanBeAsked)
            Query(false);
    }

    void TurnPanel(bool isIdentify)
    {
        var v = mViewObj;
        v.PanelIdentify.SetActive(isIdentify);
        v.PanelQuery.SetActive(!isIdentify);
        if (isIdentify)
            v.NameInput.Value = v.IDInput.Value = "";
        else
            FreshQueryTips();
    }

    /// <summary>The player leaves it for now, and with it the login.</summary>
    void BtnEvt_Quit()
    {
        CloseWindow();
        var login = Root.GetOpenWindow<Window_Login>();
        if (mIsRegisterLogin)
        {
            // Quitting during a registration forgets the remembered account and password, and the
            // login's input is refreshed to match.
            Panel_LoginPassport.PassportAccount = Panel_LoginPassport.PassportPassword = "";
            login?.FreshPassportInput();
        }
        // This has an effect when the login has not settled on a tab yet, as when a remembered
        // token led here; otherwise the panel that shows stays as it is.
        login?.TypePassword();
    }

    void Succeed()
    {
        // The window is closed before the message shows; the login goes on when the player
        // confirms the message, not before.
        CloseWindow();
        Root.MessageBox.ShowInfo_OnlyOk(mOnIdentifySuccess, "实名认证成功", Color.Black);
    }

    // ---- a verification under way

    void FreshQueryTips()
    {
        var isOver = mIdentifyQueryExpireTime - Now < 1;
        var help = AppSetting.ServiceQQ == "" ? "请联系客服" : $"请联系官方QQ：{AppSetting.ServiceQQ}";
        mViewObj.TextQueryTips.Value = isOver
            ? $"实名信息认证失败，{help}"
            : $"实名信息认证中，北京时间{TUtility.ConvertToDateTime(mIdentifyQueryExpireTime):yyyy/M/d H:mm:ss}之前可查询到认证结果，如有疑问{help}";
    }

    void BtnEvt_QueryIdentify()
    {
        // Set before FreshQueryCD is called, since that returns at once while the time is 0 and
        // the button would get no countdown.
        mQueryCDTime = Now + QueryCDMs;
        mViewObj.BtnQuery.SetEnabled(false, TextButton.ColorText.Gray);
        FreshQueryCD();
        Query(true);
    }

    protected override void Step()
    {
        if (Clock.EachSecond)
            FreshQueryCD();
    }

    void FreshQueryCD()
    {
        if (mQueryCDTime <= 0)
            return;
        var left = mQueryCDTime - Now;
        // Whole seconds, rounded down: 9,500 ms left shows 9S, and the last 999 ms show 0S.
        mViewObj.BtnQuery.TextBtn!.Value = left < 1 ? "刷新" : $"{left / 1000}S";
        if (left >= 1)
            return;
        // Back to 0, so that the later ticks of Step return early and do not enable the button
        // again each second.
        mQueryCDTime = 0;
        mViewObj.BtnQuery.SetEnabled(true, TextButton.ColorText.White);
    }

    void Query(bool withFreshTips)
    {
        Root.IsLoading = true;
        LoadDataFromHTTP.Instance.IdentifyQuery(GameLauncher.APP_ID, GameLauncher.APP_KEY, mAccount, answer =>
        {
            Root.IsLoading = false;
            if (IdentityCheck.Read<HttpsIdentifyMsg>(answer) is not { } msg)
                return;
            // Verified ends the window, UnderWay leaves the panel as it is, and any other status
            // counts as failed and brings back an emptied form.
            if (msg.status == HttpsIdentifyMsg.Verified)
                Succeed();
            else if (msg.status != HttpsIdentifyMsg.UnderWay)
            {
                IdentityCheck.Tell("实名认证失败，请核对身份信息后重试");
                TurnPanel(true);
            }
            else if (withFreshTips)
            {
                IdentityCheck.Tell("刷新成功，实名信息认证中，请稍后重试");
                FreshQueryTips();
            }
        });
    }

    // ---- the form

    void BtnEvt_Submmit()
    {
        var name = mViewObj.NameInput.Value;
        var id = mViewObj.IDInput.Value;
        if (name == "")
            IdentityCheck.Tell("请输入真实姓名");
        else if (id == "")
            IdentityCheck.Tell("请输入真实身份证号码");
        else if (CalculateAge(id) is not { } age)
            IdentityCheck.Tell("请输入有效身份证号码");
        else if (age < Adult)
            IdentityCheck.Tell("认证失败，输入身份信息未满18岁");
        else
            Identify(id, name, mAccount);
    }

    /// <summary>
    /// An answer that does not count as success takes the loading sign down and leaves the form
    /// filled in, so the player can correct it and send again.
    /// </summary>
    void Identify(string id, string name, string account)
    {
        Root.IsLoading = true;
        LoadDataFromHTTP.Instance.IdentifyCheck(GameLauncher.APP_ID, GameLauncher.APP_KEY, account, name, id, answer =>
        {
            Root.IsLoading = false;
            if (IdentityCheck.Succeeded(answer))
                Succeed();
        });
    }

    /// <summary>
    /// The age today by the date of birth in the number of an identity card, of either length; none when it holds no
    /// date.
    /// </summary>
    public static int? CalculateAge(string identityCard)
    {
        // Eight digits of the date start at index 6 in the longer number. The shorter one has six
        // there and gets its century in front: 900307 becomes 19900307. Any other length gives an
        // empty text, which fails to parse and so yields null.
        var birthText = identityCard.Length switch
        {
            18 => identityCard[6..14],
            15 => "19" + identityCard[6..12],
            _ => "",
        };
        if (!DateTime.TryParseExact(birthText, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var birth))
            return null;
        var today = Clock.Now;
        // One year is taken off while this year's birthday is still to come: born on 20 May 2000,
        // the age on 19 May 2018 is 18 - 1 = 17, and a day later 18.
        return today.Year - birth.Year - (today.Month < birth.Month || today.Month == birth.Month && today.Day < birth.Day ? 1 : 0);
    }
}
