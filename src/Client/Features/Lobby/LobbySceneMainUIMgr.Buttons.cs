/*
 * Binds the lobby's buttons to the windows they open and draws their locks and badges. A click on
 * a feature that can be locked goes through Locked and then Seen, for some features also through
 * NeedsName, before the window opens. Where a window needs data that is missing or out of date,
 * State.Pull fetches it first and its callback opens the window. FreshBadge hands the buttons to
 * GuideMgr.Fresh, whose lock check calls back into LockLobbyBtn here. mNeedOpenFestivity carries
 * the wish to open the festival from the click to the reply.
 */
using System.Collections;
using Engine;

namespace Client;

// the doors to the features: what locks them, what is pulled first, what opens
public sealed partial class LobbySceneMainUIMgr
{
    /// <summary>The festival's hub follows the pull that is under way.</summary>
    bool mNeedOpenFestivity;

    void BindButtons()
    {
        var v = mViewObj;
        v.BtnRoleInfo.SetOnAduioClick(BtnEvt_OpenRoleInfo);
        v.BtnAssem.SetOnAduioClick(BtnEvt_OpenAssem);
        v.BtnWorldChoose.SetOnAduioClick(BtnEvt_OpenWorld);
        v.BtnCave.SetOnAduioClick(BtnEvt_OpenCave);
        v.BtnHonor.SetOnAduioClick(BtnEvt_OpenHonor);
        v.BtnActivity.SetOnAduioClick(BtnEvt_OpenActivity);
        v.BtnShop.SetOnAduioClick(BtnEvt_OpenShop);
        v.BtnSect.SetOnAduioClick(BtnEvt_OpenSect);
        v.BtnAddDiamond.SetOnAduioClick(() => OpenShop(WindowBig_Store.ChildTab.Charge));
        v.BtnAddGold.SetOnAduioClick(() => Root.Open<Window_ExchangeGold>()?.OpenWindow());
        v.BtnLevelLimit.SetOnAduioClick(BtnEvt_GetLevelLimitInfo);
        v.BtnModule.SetOnAduioClick(BtnEvt_ShowModules);
        v.IconHeadBtn.SetOnAduioClick(() => Root.Open<WindowBig_Setting>()?.OpenWindow());
        v.BtnVIP.SetOnAduioClick(() => Root.Open<Window_VIP>()?.OpenWindow(true));
        v.BtnPotential.SetOnClick(() => OpenTopIntroduce(v.PotentialTips, v.TextPotentialDesc, "desc_potential"));
        v.BtnGold.SetOnClick(() => OpenTopIntroduce(v.GoldTips, v.TextGoldDesc, "desc_gold"));
        v.BtnDiamond.SetOnClick(() => OpenTopIntroduce(v.DiamondTips, v.TextDiamondDesc, "desc_diamond"));
    }

    /// <summary>Goes through every door and back again, that many times. The console runs it to look for leaks.</summary>
    public IEnumerator AutoOpen(int number)
    {
        const float stay = 2;
        var v = mViewObj;
        Button[] doors =
        [
            v.BtnRoleInfo,
            v.BtnAssem,
            v.BtnWorldChoose,
            v.BtnCave,
            v.BtnHonor,
            v.BtnActivity,
            v.BtnShop,
            v.BtnSect,
            v.IconHeadBtn,
            v.BtnLevelLimit,
        ];
        // The count is tested before it is lowered, so 3 gives three full rounds, and 0 or a
        // negative number opens nothing.
        while (number-- > 0)
            foreach (var door in doors)
            {
                // Presses the real button, so the door's own checks apply: a locked one only shows
                // its tip.
                door.Press();
                // A door may open its window only when a pull is answered; the pause leaves time
                // for that before all windows are closed.
                yield return stay;
                Root.CloseAllOpenWin();
            }
    }

    // ---- what the currencies are for

    void OpenTopIntroduce(SceneObject tips, Text words, string key)
    {
        // The mask lies with the tip, and a click on it runs CloseMoneyTips, which is bound below.
        mViewObj.BtnTipsMask.Object.SetActive(true);
        Root.SetRootInTopLobby(WinName.UIRoot, mViewObj.TopIntroduce, true);
        tips.SetActive(true);
        words.Value = LobbyDialogue.GetDescStr(key);
        mViewObj.BtnTipsMask.SetOnClick(CloseMoneyTips);
    }

    /// <summary>
    /// Hides all three tips because it does not track which one is open; calling it with none open
    /// does no harm.
    /// </summary>
    public void CloseMoneyTips()
    {
        mViewObj.BtnTipsMask.Object.SetActive(false);
        mViewObj.PotentialTips.SetActive(false);
        mViewObj.GoldTips.SetActive(false);
        mViewObj.DiamondTips.SetActive(false);
    }

    // ---- locks and badges

    static bool Locked(ModuleType module)
    {
        // On true the player has been told and the caller must stop. Callers ask this before Seen,
        // so a click on a locked button leaves its stored mark in place for the time when it
        // opens.
        if (!GuideMgr.Instance.CheckIsModuleLock(module))
            return false;
        Root.Window_UpTips.InitTips("功能尚未解锁", Color.Red);
        return true;
    }

    /// <summary>
    /// Resets the stored mark only. The badge on the screen is not redrawn here; it follows at the
    /// next Fresh.
    /// </summary>
    static void Seen(GuidePointUI point) => GuideMgr.Instance.SetUIStatus(point, BadgeStatus.Normal);

    /// <summary>A locked plaque turns dark and shows a lock in place of its name.</summary>
    public void LockLobbyBtn(ModuleType pointUi, bool isLock)
    {
        var v = mViewObj;
        var sp = mSPContainer;
        (Text Label, SceneObject Lock, Image Plaque)? found = pointUi switch
        {
            ModuleType.module_inventory => (v.TextBtnAssem, v.LimitAssem, sp.BgAssem),
            ModuleType.module_cave => (v.TextBtnCave, v.LimitCave, sp.BgCave),
            ModuleType.module_rank => (v.TextBtnHonor, v.LimitHonor, sp.BgHonor),
            ModuleType.module_shop => (v.TextBtnShop, v.LimitShop, sp.BgShop),
            ModuleType.module_activity => (v.TextBtnActivity, v.LimitActivity, sp.BgActivity),
            _ => null,
        };
        // CheckIsModuleLock calls this for whatever module it is asked about, so a module without
        // a plaque, such as module_travel, has to pass without effect.
        if (found is not { } button)
            return;
        button.Label.Object.SetActive(!isLock);
        button.Lock.SetActive(isLock);
        button.Plaque.Override = isLock ? "Btn_fangh" : null;
    }

    void FreshBadge()
    {
        var v = mViewObj;
        var guide = GuideMgr.Instance;
        // Keeps the level that these locks and badges are drawn for, since the lock checks below
        // depend on it.
        shownLevel = Player.Level;
        guide.Fresh(GuidePointUI.Lobby_InventoryBtn, v.BtnAssem.Node);
        guide.Fresh(GuidePointUI.Lobby_WorldBtn, v.BtnWorldChoose.Node);
        guide.Fresh(GuidePointUI.Lobby_ShopBtn, v.BtnShop.Node);
        guide.Fresh(GuidePointUI.Lobby_ActivityBtn, v.BtnActivity.Node);
        // The remaining buttons have a method of their own so that they can be redrawn without the
        // four above.
        FreshWaiting();
    }

    /// <summary>What no event tells of, and what comes while the player stands here: a retreat is over, a letter has arrived.</summary>
    void FreshWaiting()
    {
        var v = mViewObj;
        var guide = GuideMgr.Instance;
        guide.Fresh(GuidePointUI.Lobby_CaveBtn, v.BtnCave.Node);
        guide.Fresh(GuidePointUI.Lobby_RoleInfoBtn, v.BtnRoleInfo.Node);
        guide.Fresh(GuidePointUI.Lobby_RankBtn, v.BtnHonor.Node);
        guide.Fresh(GuidePointUI.Lobby_HeadBtn, v.IconHeadBtn.Node);
        guide.Fresh(GuidePointUI.Lobby_VipBtn, v.BtnVIP.Node);
        guide.Fresh(GuidePointUI.Lobby_SectBtn, v.BtnSect.Node);
    }

    // ---- features

    static void BtnEvt_ShowModules() => Root.Introduce.ShowIntroduce("desc_module_open");

    void BtnEvt_OpenRoleInfo()
    {
        Seen(GuidePointUI.Lobby_RoleInfoBtn);
        Root.Open<WindowBig_RoleInfo>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_RoleInfo.ChildTab.Assem, false);
    }

    void BtnEvt_OpenAssem()
    {
        if (Locked(ModuleType.module_inventory))
            return;
        Seen(GuidePointUI.Lobby_InventoryBtn);
        Root.Open<WindowBig_Assem>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_Assem.ChildTab.Bag, false);
    }

    void BtnEvt_OpenWorld()
    {
        Seen(GuidePointUI.Lobby_WorldBtn);
        Root.Open<WindowBig_WorldChoose>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_WorldChoose.ChildTab.Travel);
    }

    void BtnEvt_OpenCave() => OpenCave(WindowBig_CaveChoose.ChildTab.CaveInfo);

    void OpenCave(WindowBig_CaveChoose.ChildTab tab)
    {
        if (Locked(ModuleType.module_cave))
            return;
        // Marking as seen and opening both wait for the callback of the daily check, so until it
        // runs the mark stays and no window appears.
        PlayerPrefsBridge.CheckDailyRefreshTime(() =>
        {
            Seen(GuidePointUI.Lobby_CaveBtn);
            Root.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseAll)?.OpenWindow(tab, false);
        });
    }

    void BtnEvt_OpenSect()
    {
        // From FirstSectLevel on, the first visit completes the guide step. Below that level the
        // window opens all the same, but the step stays unfinished.
        if (!Window_Guide.IsStepFinished(GuideTo.Sects) && Player.Level >= FirstSectLevel)
            Window_Guide.JustFinishGuideStep(GuideTo.Sects);
        Root.Open<WindowBig_Sect>(CloseUIEvent.CloseAll)?.OpenWindow();
    }

    /// <summary>Others will see the player there: who has no name yet chooses one first.</summary>
    static bool NeedsName()
    {
        // True means that the naming window was opened instead, and the caller must stop. Nothing
        // here goes on to the wanted feature afterwards.
        if (Player.IsSetName)
            return false;
        Root.Open<Window_CreatName>(CloseUIEvent.CloseAll)?.OpenWindow(false);
        return true;
    }

    void BtnEvt_OpenActivity()
    {
        if (Locked(ModuleType.module_activity))
            return;
        Seen(GuidePointUI.Lobby_ActivityBtn);
        if (!NeedsName())
            Root.Open<WindowBig_Activity>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_Activity.ChildTab.DailyActivity);
    }

    void BtnEvt_OpenHonor()
    {
        if (Locked(ModuleType.module_rank))
            return;
        Seen(GuidePointUI.Lobby_RankBtn);
        if (NeedsName())
            return;
        // Loaded achievements open the window at once; otherwise it opens from the callback of the
        // pull.
        if (State.AchievementAccessor.IsInitAccessor)
            Open();
        else
            State.Pull(PullInfoType.Achievement, 0, Open);

        static void Open() =>
            Root.Open<WindowBig_Honor>(CloseUIEvent.CloseAll)
                ?.OpenWindow(WindowBig_Honor.ChildTab.Achieve, Window_Ranking.RankEnum.Level, true);
    }

    // ---- store

    void BtnEvt_OpenShop()
    {
        if (Locked(ModuleType.module_shop))
            return;
        Seen(GuidePointUI.Lobby_ShopBtn);
        OpenShop(WindowBig_Store.ChildTab.Mall);
    }

    public void OpenShop(WindowBig_Store.ChildTab childTab)
    {
        // Charge has its own way in; each other tab value leads to the mall.
        Action open = childTab == WindowBig_Store.ChildTab.Charge ? OpenCharge : OpenMall;
        // The data is good up to and including NextRefreshTime: with 1000 stored, a click at 1000
        // opens at once and one at 1001 pulls first. Before the first load the time is not looked
        // at.
        if (State.ShopAccessor.IsShopInit && State.ShopAccessor.NextRefreshTime >= Now)
            open();
        else
            State.Pull(PullInfoType.ShopBuyInfo, 0, open);

        static void OpenMall() => Root.Open<WindowBig_Store>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_Store.ChildTab.Mall, true);
    }

    public void OpenCharge()
    {
        if (State.IsViceRein)
        {
            Tell("转世分神无法使用该功能");
            return;
        }
        // Inside a resource map the store is opened with the map's window hidden instead of
        // closing everything, so map also records which of the two ways was taken. The plain
        // resource map is asked for first.
        WinName? map =
            State.IsInResourcesMap ? WinName.Window_ResourceMap
            : State.IsInPVPResourcesMap ? WinName.Window_PVPResourceMap
            : null;
        // Either call may yield null, which is why the store is opened with a null check below.
        var store = map is { } hidden
            ? Root.OpenWindowWithHide<WindowBig_Store>([hidden])
            : Root.Open<WindowBig_Store>(CloseUIEvent.CloseAll);
        store?.OpenWindow(WindowBig_Store.ChildTab.Charge, map == null);
    }

    // ---- festival and the realm's cap

    void BtnEvt_OpenFestivity()
    {
        // Here the data is already out of date at NextRefreshTime itself; only an earlier moment
        // opens the hub without a pull.
        if (State.FestivityAccessor.IsInit && Now < State.FestivityAccessor.NextRefreshTime)
        {
            OpenFestivity();
            return;
        }
        // The wish has to be noted before the pull starts, because the reply opens the hub only if
        // it finds it set.
        mNeedOpenFestivity = true;
        PullFestivity();
    }

    /// <summary>
    /// Called without a click, this only fetches the data. The first reply after a click uses up
    /// the wish, so a later one does not open the hub a second time.
    /// </summary>
    public void PullFestivity() => State.Pull(PullInfoType.Festivity, 0, () =>
        {
            if (mNeedOpenFestivity)
                OpenFestivity();
            mNeedOpenFestivity = false;
        });

    static void OpenFestivity() => Root.Open<WindowBig_Festivity>(CloseUIEvent.CloseAll)?.OpenWindow(SubFestivity.SubFestivityType.None);

    void BtnEvt_GetLevelLimitInfo()
    {
        // The known cap is shown again until NextFreshTime has passed, that moment included; after
        // it, the window waits for the pull.
        if (State.LevelLimitAccessor.NextFreshTime >= Now)
            Open();
        else
            State.Pull(PullInfoType.LevelLimitInfo, 0, Open);
        static void Open() => Root.Open<Window_LevelLimit>(CloseUIEvent.CloseAll)?.OpenWindow();
    }
}
