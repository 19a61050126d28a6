/*
 * Hosts the two shops and the recharge page behind three tabs, with one more button that signs the
 * player in or plays an advertisement, depending on the channel. OpenWindow binds the buttons and
 * OpenChildWindow changes pages. An advertisement runs from BtnEvt_OpenAD through PlayAd, which
 * keeps the server's number, to PlayerAdsEnd, which hands that number back, and Watched shows the
 * gain. Signing in needs one request, answered in Signed. Both ways look at Player.PlayAdsNum to
 * see what the day still allows.
 */
using Engine;

namespace Client;

/// <summary>Store, market and recharge; and a pause that pays once or several times a day.</summary>
public sealed class WindowBig_Store : WindowBase
{
    /// <summary>
    /// The order must match ViewObj.Tabs: a button's index is cast to this type, and the type back
    /// to an index when the tab is marked.
    /// </summary>
    public enum ChildTab
    {
        Mall,
        Mark,
        Charge,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public Button BtnExchangeGold;
        public Button BtnChargeReward;
        public TextButton BtnMall;
        public TextButton BtnMarket;
        public TextButton BtnCharge;
        public TextButton TBtnAD;
        internal TextButton[] Tabs => [BtnMall, BtnMarket, BtnCharge];
    }

    /// <summary>
    /// Stands for no advertisement waiting for its reward; PlayerAdsEnd claims nothing while
    /// mAdsSeq holds it.
    /// </summary>
    const int NoAd = int.MaxValue;

    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>The number that the server has given to the pause that is running.</summary>
    int mAdsSeq = NoAd;

    static bool IsUsedUp => Player.PlayAdsNum >= GameConstUtils.max_play_ads_num;

    /// <param name="showMallTabBtn">false over a map: only the recharge, and then back to the map</param>
    public void OpenWindow(ChildTab tab, bool showMallTabBtn)
    {
        var v = mViewObj;
        OpenWin();
        // Both conditions count: the recharge tab with showMallTabBtn true is still the normal
        // store. Over a map the two shop buttons stay hidden and closing uses OpenHide.
        var isInMap = tab == ChildTab.Charge && !showMallTabBtn;
        v.BtnExchangeGold.SetOnAduioClick(() => Root.Open<Window_ExchangeGold>()?.OpenWindow());
        v.BtnChargeReward.SetOnAduioClick(() => Root.Open<Window_ChargeReward>()?.OpenWindow());
        foreach (var (i, button) in v.Tabs.Index())
            button.SetOnAduioClick(() => OpenChildWindow((ChildTab)i));
        v.BtnMall.Object.SetActive(!isInMap && Shop.GetShopOpen(GameConstUtils.id_shopMall, Player, out _));
        v.BtnMarket.Object.SetActive(!isInMap && Shop.GetShopOpen(GameConstUtils.id_shopMark, Player, out _));
        v.BtnCharge.Object.SetActive(GameConstUtils.bool_open_charge && !State.IsViceRein);
        v.TBtnAD.SetOnAduioClick(AppSetting.ChannelGroup == ChannelGroupType.Self ? BtnEvt_OpenAD : BtnEvt_GetSignReward);
        v.BtnExit.SetOnAduioClick(() =>
        {
            CloseWindow(isInMap ? CloseActionType.OpenHide : CloseActionType.None);
            // Undoes what OpenChildWindow did for the recharge tab, which would otherwise leave
            // the lobby's lower part switched off after closing.
            LobbySceneMainUIMgr.Instance?.SetDownRoot(true);
        });
        OpenChildWindow(tab);
        Fresh();
        PlayerPrefsBridge.CheckDailyRefreshTime(Fresh);
        FreshBadge();
    }

    public void OpenChildWindow(ChildTab toTab)
    {
        TAppUtility.Instance.SelectTabBtn(mViewObj.Tabs, (int)toTab);
        LobbySceneMainUIMgr.Instance?.SetDownRoot(toTab != ChildTab.Charge);
        mViewObj.BtnChargeReward.Object.SetActive(toTab != ChildTab.Mark && Player.FirstChargeState != Window_ChargeReward.Taken);
        // Visiting the market settles its hint; FreshBadge is handed along so that the badge on
        // the tab is drawn anew.
        if (toTab == ChildTab.Mark)
            GuideMgr.Instance.SetUIStatus(GuidePointUI.Shop_MarketTab, BadgeStatus.Normal, FreshBadge);
        if (toTab == ChildTab.Charge)
            OpenTab<Window_Charge>(win => win.OpenWindow());
        else if (toTab == ChildTab.Mall)
            OpenTab<Window_Shop>(win => win.OpenWindow(GameConstUtils.id_shopMall, Shop.ShopType.Mall));
        else
            OpenTab<Window_Shop>(win => win.OpenWindow(GameConstUtils.id_shopMark, Shop.ShopType.Mark));
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.Show(mViewObj.BtnMarket.Node, GuideMgr.Instance.GetUIStatus(GuidePointUI.Shop_MarketTab) == BadgeStatus.ShowBadge);
    }

    // ---- sign-in, in the own channel a pause

    void Fresh()
    {
        var button = mViewObj.TBtnAD;
        // The own channel counts down: with a limit of 5 and 2 already played the button says 3.
        // Elsewhere it has two states and is disabled once the limit is reached.
        if (AppSetting.ChannelGroup == ChannelGroupType.Self)
            button.TextBtn!.Value = $"看广告({GameConstUtils.max_play_ads_num - Player.PlayAdsNum})";
        else
        {
            button.TextBtn!.Value = IsUsedUp ? "已签到" : "签到";
            button.Enable(!IsUsedUp);
        }
    }

    /// <summary>A new day begins with all pauses again, and the present for the first purchase is gone once it is taken.</summary>
    protected override void Step()
    {
        // Runs the refresh once a second while the window is open, so a changed counter or reward
        // state shows without reopening.
        if (!IsOpened || !Clock.EachSecond)
            return;
        Fresh();
        if (Player.FirstChargeState == Window_ChargeReward.Taken)
            mViewObj.BtnChargeReward.Object.SetActive(false);
    }

    static void ShowGain(int diamond, int nimbus, string reason) =>
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(
            [GoodsDrop.CreateWealth(WealthType.Diamond, diamond), GoodsDrop.CreateWealth(WealthType.Nimbus, nimbus)],
            reason
        );

    void BtnEvt_GetSignReward()
    {
        // A single counted play already blocks signing in, whatever the limit for advertisements
        // is.
        if (Player.PlayAdsNum >= 1)
            Tell("今日已领取看广告奖励，无法签到");
        else
            Ask<S2C_GetDailySignReward>(MessageBridge.Instance.C2S_GetDailySignReward(), Signed);
    }

    void Signed(S2C_GetDailySignReward gain)
    {
        ShowGain(gain.Diamond, gain.Nimbus, "签到成功");
        Fresh();
    }

    void BtnEvt_OpenAD()
    {
        // With the day's plays used up the advertisement runs only after a confirmation, and no
        // number is asked for. PlayerAdsEnd then stops at its IsUsedUp test, so nothing is
        // claimed.
        if (IsUsedUp)
            Root.MessageBox.ShowInfo_HaveCancel(LobbyDialogue.GetDescStr("desc_ads_no_reward"), () =>
                AdsMgr.Instance.PlayAds(PlayerAdsEnd)
            );
        else if (AdsMgr.CanPlayAds())
            Ask<S2C_AdsPlayVetify>(MessageBridge.Instance.C2S_AdsPlayVetify(), PlayAd);
        else
            Tell("暂未开放");
    }

    void PlayAd(S2C_AdsPlayVetify reply)
    {
        // The number must be stored before playing starts, because PlayerAdsEnd needs it for the
        // claim.
        mAdsSeq = reply.Seq;
        AdsMgr.Instance.PlayAds(PlayerAdsEnd);
    }

    void PlayerAdsEnd(AdsStatus result, string detail)
    {
        TDebug.LogFormat("广告播放结果:{0}  {1}", result, detail);
        if (result != AdsStatus.Success)
        {
            Tell(detail);
            return;
        }
        if (IsUsedUp || mAdsSeq == NoAd)
            return;
        // the player may have left the store meanwhile: the lobby tells the gain
        GameClient.Instance.Ask<S2C_AdsPlaySuccess>(MessageBridge.Instance.C2S_AdsPlaySuccess(mAdsSeq), Watched);
        // Each number is claimed once: a second end callback for the same advertisement finds NoAd
        // and stops.
        mAdsSeq = NoAd;
    }

    void Watched(S2C_AdsPlaySuccess gain)
    {
        ShowGain(gain.AddDiamond, gain.AddNimbus, "您观看了广告");
        // The request was sent through GameClient and can outlive this window, so the button is
        // touched only while the window exists.
        if (this.IsAlive())
            Fresh();
    }
}
