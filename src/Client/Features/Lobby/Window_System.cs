/*
 * Runs the settings: switches for music, sound and night mask, phone binding with its reward,
 * rebirth and a new login. Init wires the buttons and fills the window from Player, AudioMgr, Root
 * and AppSetting; it is apart from OpenWindow, so the contents can be renewed without opening
 * again. Switches take effect and are redrawn at once, while the reward and the rebirth go through
 * the server. A rebirth takes two questions with a request between them: BtnEvt_ReBirth asks
 * first, ComfirmRebirth sends, Reborn asks again, and OpenRebirth leads to the creation of the
 * role.
 */
using Engine;

namespace Client;

/// <summary>Settings of the device and of the account: sound, night mask, phone, rebirth and a new login.</summary>
public sealed class Window_System : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextRole;
        public Text TextVIPTime;
        public Text TextBindReward;
        public Text TextAudioDesc;
        public Text TextQQ0;
        public Text TextQQ1;
        public Text TextQQ2;
        public Text TextQQ3;
        public Text TextQQ4;
        public TextButton BtnMusic;
        public TextButton BtnAudio;
        public TextButton TBtnNight;
        public TextButton TBtnBind;
        public TextButton TBtnGetReward;
        public Button BtnReBirth;
        public Button BtnReLogin;
        public Button BtnAudioIntroduce;
        public Button BtnMask;
        public SceneObject PanelBind;
        public SceneObject AudioIntroduce;
        public SceneObject QQ;
    }

    /// <summary>
    /// In milliseconds, like Now and the times that are compared with it.
    /// </summary>
    const long Day = 86_400_000;
    const int SecondsToThink = 5;

    ViewObj mViewObj => field ??= new(mViewBase);
    /// <summary>
    /// Binding a phone needs a passport, so both the text of the bind button and its click depend
    /// on this.
    /// </summary>
    static bool isPassportLogin => !string.IsNullOrEmpty(State.PlayerPassportAccount);
    static Window_MessageBox Box => Root.MessageBox;

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    public void Init()
    {
        var v = mViewObj;
        v.BtnMusic.SetOnAduioClick(BtnEvt_Music);
        v.BtnAudio.SetOnAduioClick(BtnEvt_Audio);
        v.TBtnNight.SetOnAduioClick(BtnEvt_Night);
        v.BtnReBirth.SetOnAduioClick(BtnEvt_ReBirth);
        v.BtnReLogin.SetOnAduioClick(BtnEvt_ReLogin);
        v.TBtnBind.SetOnAduioClick(BtnEvt_OpenBind);
        v.TBtnGetReward.SetOnAduioClick(BtnEvt_GetBindReward);
        v.BtnAudioIntroduce.SetOnAduioClick(BtnEvt_OpenAudioIntroduce);
        v.BtnMask.SetOnClick(() => v.AudioIntroduce.SetActive(false));
        v.AudioIntroduce.SetActive(false);

        var left = Player.VipTime - Now;
        v.TextRole.Value = $"角色ID: {Player.PlayerUid}";
        v.TextVIPTime.Value = $"月卡剩余时间: {TUtility.GetDayHourTime(left / 1000)}";
        // The time left is negative once the card has run out. The text is written all the same
        // and then hidden.
        v.TextVIPTime.Object.SetActive(left >= 1);
        ShowSwitch(v.BtnMusic, AudioMgr.Instance!.IsMusic);
        ShowSwitch(v.BtnAudio, AudioMgr.Instance!.IsAudio);
        ShowSwitch(v.TBtnNight, Root.IsNight);
        ShowGroups();

        // phones are bound to accounts of our own only
        v.PanelBind.SetActive(AppSetting.ChannelGroup == ChannelGroupType.Self);
        v.TextBindReward.Value = LobbyDialogue.GetDescStr("desc_bind_phone_reward");
        // Unbinding is offered if a phone is bound and the login is by passport; in all other
        // cases the button speaks of binding.
        v.TBtnBind.TextBtn!.Value = Player.IsBindPhone && isPassportLogin ? "解除绑定" : "开始绑定";
        FreshReward();
    }

    void FreshReward()
    {
        // The state comes from Player and not from the reward's answer, so after Rewarded the
        // button is right only if Player already counts the reward as taken.
        var taken = Player.IsPhoneRewarded();
        mViewObj.TBtnGetReward.TextBtn!.Value = taken ? "已领取" : "领取奖励";
        mViewObj.TBtnGetReward.Enable(!taken);
    }

    /// <summary>Where players of this channel meet.</summary>
    void ShowGroups()
    {
        var v = mViewObj;
        var groups = LobbyDialogue.GetDescStr($"desc_qqgroup_{PlatformUtils.GetAppInfoChannel((int)AppSetting.ChannelGroup)}");
        v.QQ.SetActive(groups.Length > 3); // a shorter text says that there are none
        // The text is split at the bars: two parts fill two lines and blank the other three, and a
        // sixth part would not be shown.
        foreach (var (i, line) in new[] { v.TextQQ0, v.TextQQ1, v.TextQQ2, v.TextQQ3, v.TextQQ4 }.Index())
            line.Value = groups.Split('|').ElementAtOrDefault(i) ?? "";
    }

    // ---- switches

    static void ShowSwitch(TextButton button, bool on)
    {
        button.Object.Get<Image>()!.Sprite = on ? "switch-on" : "switch";
        button.TextBtn!.Value = on ? "已开启" : "已关闭";
        button.TextBtn.Color = Style.Current.Color(on ? "jade" : "ink-soft");
    }

    /// <summary>
    /// The assignment inside the call flips the setting and yields its new value, so the switch is
    /// drawn as it now stands.
    /// </summary>
    void BtnEvt_Music() => ShowSwitch(mViewObj.BtnMusic, AudioMgr.Instance!.IsMusic = !AudioMgr.Instance!.IsMusic);

    void BtnEvt_Audio() => ShowSwitch(mViewObj.BtnAudio, AudioMgr.Instance!.IsAudio = !AudioMgr.Instance!.IsAudio);

    void BtnEvt_Night()
    {
        ShowSwitch(mViewObj.TBtnNight, Root.IsNight = !Root.IsNight);
        // The night mask is written to Prefs here, as 1 or 0, while music and sound are just
        // handed to AudioMgr.
        Prefs.Set("IsNight", Root.IsNight ? 1 : 0);
    }

    void BtnEvt_OpenAudioIntroduce()
    {
        mViewObj.AudioIntroduce.SetActive(true);
        mViewObj.TextAudioDesc.Value = LobbyDialogue.GetDescStr("desc_audio");
    }

    // ---- phone

    void BtnEvt_OpenBind()
    {
        // The window gets true if no phone is bound yet, and false if there is one to unbind.
        if (isPassportLogin)
            Root.Open<Window_BindPhone>()?.OpenWindow(!Player.IsBindPhone);
        else
            Box.ShowInfo_OnlyOk("只有通行证可绑定手机,请先绑定通行证", Color.Black);
    }

    void BtnEvt_GetBindReward()
    {
        // Checked here so that no request goes out without a bound phone.
        if (!Player.IsBindPhone)
        {
            Box.ShowInfo_OnlyOk("请先绑定手机", Color.Black);
            return;
        }
        Ask<S2C_GetBindPhoneReward>(MessageBridge.Instance.C2S_GetBindPhoneReward(), Rewarded);
    }

    void Rewarded(S2C_GetBindPhoneReward reward)
    {
        LobbySceneMainUIMgr.Instance?.ShowAddWealth(WealthType.Diamond, reward.Diamond, "");
        FreshReward();
    }

    // ---- a new life, a new login

    void BtnEvt_ReBirth()
    {
        var cool = GameConstUtils.time_rebirth_cool;
        // The order counts: a negative time closes the feature for everyone, so it is tested first
        // and never reaches the comparison below. The wait applies to players who come from an
        // earlier rebirth: with a wait of 3 days and a birth 2 days ago they are refused, while a
        // player with RebirthFromUid 0 goes straight on to the question.
        if (cool < 0)
            Box.ShowInfo_OnlyOk("暂未开放", Color.Black);
        else if (State.IsViceRein)
            Box.ShowInfo_OnlyOk("转世分神无法使用该功能", Color.Black);
        else if (Player.RebirthFromUid > 0 && Now - Player.BirthTime < cool)
            Refuse(LobbyDialogue.GetDescStr("desc_rebirth_cool", $"{cool / Day}"));
        else
            Box.ShowInfo_HaveCancel(LobbyDialogue.GetDescStr("desc_comfirm_rebirth"), ComfirmRebirth);
    }

    /// <summary>
    /// The answer brings the diamonds that Reborn names in the second question.
    /// </summary>
    void ComfirmRebirth() => Ask<S2C_HeroRebirth>(MessageBridge.Instance.C2S_HeroRebirth(), Reborn);

    void Reborn(S2C_HeroRebirth kept)
    {
        var left = Player.VipTime - Now;
        // A day that has begun counts in full: 36 hours left give 129,600,000 / 86,400,000 = 1,
        // plus 1 makes 2. A card that has run out gives 0, not a negative number.
        var days = left > 0 ? left / Day + 1 : 0;
        Box.ShowInfo_HaveCancel_OkTimeDown(
            LobbyDialogue.GetDescStr("desc_comfirm_rebirth2", $"{kept.PayDiamond}", $"{days}"),
            OpenRebirth,
            SecondsToThink
        );
    }

    static void OpenRebirth() => Root.Open<Window_CreateRole>(CloseUIEvent.CloseAll)?.OpenWindow(Window_CreateRole.CreatRoleEnum.Rebirth);

    static void BtnEvt_ReLogin()
    {
        // Loading is set before the logout begins and is not taken back in this method.
        Root.IsLoading = true;
        GameSDKBridge.Instance.SDKLogout(true);
    }
}
