/*
 * Shows one of two legal texts and keeps the player's answer to each as its own flag in the
 * preferences. OpenWindow decides which text it is, and the buttons pass that choice on to Answer.
 * Answer stores the flag, tells the listener if it was the privacy policy, and raises the common
 * consent of the server window once both flags are set.
 */
using Engine;

namespace Client;

/// <summary>The privacy policy or the user agreement, to be accepted or not.</summary>
public sealed class Window_Privacy : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTitleMain;
        public Text TextTips;
        public ScrollView ScrollView;
        public TextButton BtnOk;
        public TextButton BtnCancel;
    }

    const string PrivacyKey = "AgreePrice0";
    const string AgreementKey = "AgreePrice1";

    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>Told what the player says to the privacy policy.</summary>
    public Action<bool>? OnAgreePrivacy;

    /// <summary>The privacy policy is accepted.</summary>
    public static bool AgreePrice0
    {
        get => Prefs.GetInt(KeyOf(PrivacyKey)) == 1;
        set => Agree(PrivacyKey, value);
    }

    /// <summary>The user agreement is accepted.</summary>
    public static bool AgreePrice1
    {
        get => Prefs.GetInt(KeyOf(AgreementKey)) == 1;
        set => Agree(AgreementKey, value);
    }

    /// <summary>In the Mi store the channel asks by itself, for each of its accounts.</summary>
    internal static bool IsNeeded => AppSetting.ChannelGroup != ChannelGroupType.Mi;

    /// <summary>
    /// In the Mi store the channel's user id is appended, so accounts on one device do not share an
    /// answer: for an id of 42 the privacy key is AgreePrice042.
    /// </summary>
    internal static string KeyOf(string key) => IsNeeded ? key : key + ChannelSDKActivityMi.channelUserId;

    static void Agree(string key, bool value)
    {
        Prefs.Set(KeyOf(key), value ? 1 : 0);
        // Part of the setter, so an open server window also follows a flag that is changed from
        // outside this window.
        Root.GetOpenWindow<Window_ChooseServer>()?.FreshPrivavy();
    }

    public void OpenWindow(bool isPrivacy)
    {
        OpenWin();
        Init(isPrivacy);
    }

    void Init(bool isPrivacy)
    {
        var v = mViewObj;
        v.TextTitleMain.Value = isPrivacy ? "隐私政策" : "用户服务协议";
        v.TextTips.Value = SharedAsset.Instance.LoadAssetSync_ImmediateRelease<string>(
            isPrivacy ? BundleType.Privacy : BundleType.Agreement,
            isPrivacy ? "privacy" : "agreement"
        ) ?? "";
        // PreferredHeight depends on the text, so it is read after the text is set; the scroll
        // position follows once the height is right.
        v.TextTips.Node.Height = v.TextTips.PreferredHeight;
        v.ScrollView.Position = new(0, 1);
        v.BtnOk.SetOnClick(() => Answer(isPrivacy, true));
        v.BtnCancel.SetOnClick(() => Answer(isPrivacy, false));
    }

    void Answer(bool isPrivacy, bool agrees)
    {
        if (!isPrivacy)
            AgreePrice1 = agrees;
        else
        {
            // Stored before the listener is told, so that a listener reading AgreePrice0 finds the
            // new answer.
            AgreePrice0 = agrees;
            OnAgreePrivacy?.Invoke(agrees);
        }
        if (AgreePrice0 && AgreePrice1)
            Window_ChooseServer.AgreePricacy = true;
        Root.GetOpenWindow<Window_ChooseServer>()?.FreshPrivavy();
        CloseWindow();
    }
}
