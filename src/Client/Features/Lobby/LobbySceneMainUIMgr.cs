using Engine;

namespace Client;

/// <summary>The player's home: who one is, what one owns, the doors to every feature, and the log that is also the chat.</summary>
public sealed partial class LobbySceneMainUIMgr : BaseMainUIMgr
{
    const string CanRetreatKey = nameof(EvtListenerType.CanRetreat);
    const int RetreatTipsStep = 10;

    /// <summary>From which the guide leads to the sects.</summary>
    const int FirstSectLevel = 11;
    const int LastGuideLevel = 19;

    // frames from one look at something to the next
    const int HeadFrames = 1000;
    const int WarningFrames = 50;
    const int ChatFrames = 10;

    ViewObj mViewObj = null!;
    SPContainerView mSPContainer = null!;
    bool mCanReinRebirth;

    /// <summary>The level from which the player is next told that a retreat is possible; no level before Init has read it.</summary>
    int mRetreatTipsLevel = int.MaxValue;

    /// <summary>Shown while the server names no festival.</summary>
    Festivity? mRecentFestivity;
    string mCurHeadName = "";

    /// <summary>The level whose modules the buttons show as open.</summary>
    int shownLevel;

    /// <summary>Null outside the lobby.</summary>
    public static LobbySceneMainUIMgr? Instance { get; private set; }

    /// <summary>The player's state is whole and waits for the lobby to lead on.</summary>
    public static bool SendEnterBottingOver;

    static void Tell(string msg) => Root.MessageBox.ShowInfo_OnlyOk(msg, Color.Black);

    protected override void Created()
    {
        Instance = this;
        var view = Object.Get<UIViewBase>()!;
        mViewObj = new(view);
        mSPContainer = new(view);
        SetWindowSp();
        PlayerPrefsBridge.Changed.Add(FreshPlayer);
        PlayerPrefsBridge.Told.Add(Told);
        PlayerPrefsBridge.Said.Add(Said);
        PlayerPrefsBridge.Announced.Add(Announced);
    }

    protected override void Removed()
    {
        PlayerPrefsBridge.Changed.Remove(FreshPlayer);
        PlayerPrefsBridge.Told.Remove(Told);
        PlayerPrefsBridge.Said.Remove(Said);
        PlayerPrefsBridge.Announced.Remove(Announced);
        if (Instance == this)
            Instance = null;
        foreach (var o in m_RefList)
            o.Remove();
    }

    protected override void FirstFrame()
    {
        GameClient.Instance.RegisterNetCodeHandler(NetCode_S.GetLoot, S2C_GetLoot);
        TDebug.LogFormat("区服：{0}", ServerInfo.GetCurServer()?.Idx);
        if (State.GodhoodAccessor.IsGodChallenge) // the login brought the news before there was a lobby
            Told((PlayerAttribute.God, Player.Godhood));
    }

    public override void _Init() => init();

    public void Init()
    {
        mCanReinRebirth = false;
        BattleMgr.Instance.Init();
        GuideMgr.Instance.Init();
        // both lie above the windows, so they do not go with the lobby's own view
        mViewObj.LobbyTop.SetParent(Root.MyViewObj.TopLobbyRoot.Object);
        m_RefList.AddRange([mViewObj.LobbyTop, mViewObj.TopIntroduce.Object]);
        BindButtons();
        mRetreatTipsLevel = SaveUtils.GetIntInPlayer(CanRetreatKey, 0);
        FreshLobbyInfo(false);
        FreshTopRoleInfo();
        ShowMainUI();
        InitChatWindow();
        ShowOffLineMsg(1);
        TryEnterLobbyOver();
    }

    // ---- after the login

    void TryEnterLobbyOver()
    {
        if (!SendEnterBottingOver)
            return;
        SendEnterBottingOver = false;
        EnterLobbyOver();
    }

    /// <summary>Leads into the first realm, or back into the map that the player was in.</summary>
    void EnterLobbyOver()
    {
        ShowMainUI();
        if (!Player.IsFinishNewerMap)
            OpenDungeonMap(GameConstUtils.id_newer_map);
        else if (Player.InDungeonMapIdx > 0 && Table<MapData>.Get(Player.InDungeonMapIdx) is { } map)
            ReturnToMap(map);

        if (State.FestivityAccessor.FestivityId == 0)
            mRecentFestivity = Festivity.GetRecentFestivity(Now, Player.CurServerId);
        else
            CheckFestivityOpen();
    }

    static void OpenDungeonMap(int mapId) => Root.Open<Window_DungeonMap>(CloseUIEvent.CloseAll)?.OpenWindow(mapId);

    void ReturnToMap(MapData map)
    {
        switch (map.Type)
        {
            case MapData.MapType.SingleMap or MapData.MapType.NewerMap or MapData.MapType.FairyMainMap or MapData.MapType.FairySingleMap:
                OpenDungeonMap(map.Idx);
                break;
            case MapData.MapType.ResMap or MapData.MapType.FestivitySearchMap:
                if (map.Type == MapData.MapType.FestivitySearchMap)
                    PullFestivity();
                Root.Open<Window_ResourceMap>(CloseUIEvent.CloseAll)?.OpenWindow(map.Idx);
                break;
            case MapData.MapType.PVPResMap:
                Root.Open<Window_PVPResourceMap>(CloseUIEvent.CloseAll)?.OpenWindow(false, map.Idx);
                break;
        }
    }

    /// <summary>Shows the festival's button while the festival runs.</summary>
    void CheckFestivityOpen()
    {
        var id = State.FestivityAccessor.FestivityId;
        var festival = id != 0 ? Table<Festivity>.Get(id) : mRecentFestivity;
        if (festival == null && id != 0)
            return; // newer than the tables here: a button that shows leads to the page that says so
        var button = mViewObj.BtnFesitvity;
        if (festival == null || Now <= festival.StartTime || Now >= festival.EndTime)
        {
            button.Object.SetActive(false);
            return;
        }
        button.Object.SetActive(true);
        button.TextBtn?.Value = LobbyDialogue.RemoveN(festival.Name);
        button.SetOnAduioClick(BtnEvt_OpenFestivity);
    }

    // ---- what shows

    public override void ShowMainUI()
    {
        SetDownRoot(true); // a hub that hid it may have been closed by another window
        FreshLobbyInfo(false);
        FreshBadge();
        mayGuide = true;
    }

    bool mayGuide;

    /// <summary>Once a risen level has been celebrated, and nothing else is open. Between two lives nobody is there yet.</summary>
    void Guide()
    {
        if (!mayGuide || Player.Level != celebrated || IsCelebrating || Root.ReinLoad.Object.Active)
            return;
        mayGuide = false;
        if (Window_Guide.IsGuiding || Root.OpenWinList.Count > 0)
            return;
        if (IsToDo(GuideTo.World) && Player.IsFinishNewerMap)
        {
            Offer(GuideTo.World, mViewObj.BtnWorldChoose, BtnEvt_OpenWorld);
            return;
        }
        if (Player.InDungeonMapIdx > 0)
            return;

        var isYoung = Player.Level <= LastGuideLevel;
        var isYoungDisciple = isYoung && Player.MySect != Sect.SectType.None;
        var maySit =
            Player.Level < FirstSectLevel
            && !GuideMgr.Instance.CheckIsModuleLock(ModuleType.module_cave)
            && State.GetCurSitStartTime() == 0;
        if (IsToDo(GuideTo.Cave) && Player.CanRetreat())
            Offer(GuideTo.Cave, mViewObj.BtnCave, BtnEvt_OpenCave);
        else if (IsToDo(GuideTo.Cushion) && !IsToDo(GuideTo.FirstRoadEvent) && maySit)
            Offer(GuideTo.Cushion, mViewObj.BtnCave, () => OpenCave(WindowBig_CaveChoose.ChildTab.Zazen));
        else if (IsToDo(GuideTo.Sects) && Player.Level >= FirstSectLevel)
            Offer(GuideTo.Sects, mViewObj.BtnSect, BtnEvt_OpenSect);
        else if (IsToDo(GuideTo.Outfit) && IsToDo(GuideTo.Treasures) && isYoungDisciple)
            Offer(GuideTo.Outfit, mViewObj.BtnRoleInfo, BtnEvt_OpenRoleInfo);
        else if (IsToDo(GuideTo.NewRealm) && isYoungDisciple)
            Offer(GuideTo.NewRealm, mViewObj.BtnWorldChoose, BtnEvt_OpenWorld);
        else if (IsToDo(GuideTo.Ahead) && !IsToDo(GuideTo.RealmEntry) && isYoung)
            Offer(GuideTo.Ahead, mViewObj.BtnModule, BtnEvt_ShowModules);
        else if (Unfinished() is { } door)
            // without a button to press it is never done: the arrow waits at each return
            Window_Guide.CheckGuide(GuideTo.Unfinished, door.Node, null, null, 0);

        // the first journey until it begins, the first retreat while it runs, then the sects until one is joined
        Button? Unfinished() =>
            Player.Level < FirstSectLevel && IsToDo(GuideTo.FirstJourney) ? mViewObj.BtnWorldChoose
            : Player.Level < FirstSectLevel ? (State.GetCurRetreatStartTime() > 0 ? mViewObj.BtnCave : null)
            : isYoung && Player.MySect == Sect.SectType.None ? mViewObj.BtnSect
            : null;

        static bool IsToDo(GuideTo step) => !Window_Guide.IsStepFinished(step);
        static void Offer(GuideTo step, Button button, Action open) => Window_Guide.CheckGuide(step, button.Node, button, open, 0);
    }

    void FreshPlayer()
    {
        FreshTopRoleInfo();
        FreshLobbyInfo(false);
        ShowOffLineMsg(1);
    }

    /// <param name="resetHead">sets the head's picture again even if it is the same; nobody here asks for that</param>
    public void FreshLobbyInfo(bool resetHead)
    {
        var v = mViewObj;
        var p = Player;
        var head = HeadIcon.GetHeadIcon(p.GetCurHeradIconIdx(), p.Sex, true);
        if (head != mCurHeadName || resetHead)
            v.HeadImage.Sprite = mCurHeadName = head;
        v.NameText.Value = p.Name ?? "";
        v.TextAge.Value = $"{p.GetAge()}岁";
        v.Text_yue.Color = v.Text_ka.Color = p.VipTime - Now >= 1 ? Color.White : Color.FromHex("858585");
        v.TextSect.Value = Sect.GetSectName(p.MySect);
        v.TextGodhood.Value = God.GetGodhoodName(p.Godhood);
        v.TextLevel.Value = $"{p.GetSelfMaxCampLevel()?.ShowName ?? HeroLevelUp.GetStateName(p.Level)}({p.Level}级)";
        var exp = Math.Max(0, p.Exp - HeroLevelUp.GetLevelAmountExp(p.Level - 1));
        var span = HeroLevelUp.GetCurLevelExp(p.Level);
        v.TextExp.Value = $"{exp}/{span}";
        v.ExpBar.Fill = span > 0 ? (float)exp / span : 0;
        Follow(v.NameText, v.TextAge);
        Follow(v.TextSect, v.TextGodhood);
        CheckFestivityOpen();
        if (p.Level != shownLevel)
            FreshBadge();

        static void Follow(Text before, Text next) =>
            next.Node.Anchored = next.Node.Anchored with
            {
                X =
                    before.Node.Anchored.X
                    - before.Node.Width / 2
                    + Math.Min(before.PreferredWidth, before.Node.Width)
                    + 18
                    + next.Node.Width / 2,
            };
    }

    public void FreshTopRoleInfo()
    {
        mViewObj.TextGold.Object.GetOrAdd<RollingNumber>().Set(Player.Gold);
        mViewObj.TextDiamond.Object.GetOrAdd<RollingNumber>().Set(Player.Diamond);
        mViewObj.TextPoten.Object.GetOrAdd<RollingNumber>().Set(Player.Potential);
    }

    /// <summary>Risen levels wait until the player is home and looks at nothing else.</summary>
    void Celebrate()
    {
        if (celebrated == 0 || Player.Level < celebrated || Root.ReinLoad.Object.Active)
            celebrated = Player.Level;
        var isAway = Player.InDungeonMapIdx > 0 || Window_Battle.IsBattleShowing;
        var looksElsewhere = mViewObj.LobbyUI.Opacity < 1 || Root.MessageBox.Object.Active;
        if (Player.Level == celebrated || isAway || looksElsewhere)
            return;
        mViewObj.LevelMoment.Play(celebrated, Player.Level);
        celebrated = Player.Level;
    }

    /// <summary>The level to which the player has been seen to rise.</summary>
    int celebrated;
    public bool IsCelebrating => mViewObj.LevelMoment.Object.Active;

    /// <summary>The lobby hides behind a window that takes the whole screen.</summary>
    public void CheckLobbyUI()
    {
        if (UIRootMgr.Instance == null)
            return;
        var covered = Root.OpenWinList.Any(w => w.IsAlive() && w.SetToCurrentWin);
        mViewObj.LobbyUI.Opacity = covered ? 0 : 1;
        mViewObj.LobbyUI.Interactable = !covered;
        mViewObj.LobbyUI.BlocksHits = !covered;
    }

    public void SetDownRoot(bool open) => mViewObj.DownRoot.SetActive(open);

    public void SetButtonAddDiamond(bool enable) => mViewObj.BtnAddDiamond.Interactable = enable;

    public void ShowAddMoneyBtn(bool show)
    {
        mViewObj.BtnAddDiamond.Object.SetActive(show);
        mViewObj.BtnAddGold.Object.SetActive(show);
    }

    public const string RebirthQuestion = "当前转世目标已达成，是否重生?";

    /// <summary>The target of the reincarnation is reached.</summary>
    public void RegisterReinRebirthMsg() => mCanReinRebirth = true;

    // ---- each frame

    protected override void Step()
    {
        TryEnterLobbyOver();
        if (UIRootMgr.Instance == null || PlayerPrefsBridge.Instance == null)
            return;
        var frame = Clock.Frame;
        if (frame % HeadFrames == 0)
            FreshLobbyInfo(false); // age and monthly card change with time alone
        if (Clock.EachSecond)
            OfferRetreat();
        mCurShowTipsTime += Clock.Delta;
        Celebrate();
        Guide();
        if (!Window_Battle.IsBattleShowing)
        {
            PaceTips();
            OfferRebirth();
        }
        if (frame % WarningFrames == 0)
        {
            ShowServerWarning();
            FreshWaiting();
        }
        if (frame % ChatFrames != 0)
            return;
        FreshSectChatWindow();
        FreshWorldChatWindow();
    }

    void OfferRetreat()
    {
        if (Player.Level < mRetreatTipsLevel || !Player.CanRetreat() || State.GetCurRetreatStartTime() > 0)
            return;
        // its message would take the place of a question
        if (Window_Battle.IsBattleShowing || Window_Guide.IsGuiding || Root.MessageBox.Object.Active)
            return;
        mRetreatTipsLevel = Player.Level + RetreatTipsStep;
        SaveUtils.SetIntInPlayer(CanRetreatKey, mRetreatTipsLevel);
        Tell(LobbyDialogue.GetDescStr("tips_retreat"));
        if (!Window_Guide.IsStepFinished(GuideTo.FullExperience) && !Window_Guide.IsStepFinished(GuideTo.Cave))
            Window_Guide.CheckGuide(GuideTo.FullExperience, Root.MessageBox.Node, Root.MessageBox.Btn_Ok, Root.MessageBox.CloseWindow, 0);
    }

    /// <summary>Asks until it is answered: another message may take the question's place.</summary>
    void OfferRebirth()
    {
        if (!mCanReinRebirth || Root.MessageBox.Object.Active)
            return;
        Root.MessageBox.ShowInfo_HaveCancel(
            RebirthQuestion,
            () =>
            {
                Answered();
                Root.Open<Window_CreateRole>(CloseUIEvent.CloseAll)?.OpenWindow(Window_CreateRole.CreatRoleEnum.ReinBirth);
            },
            Answered
        );

        // whoever goes on living can reach the next target, or change back
        void Answered() => mCanReinRebirth = false;
    }

    static void ShowServerWarning()
    {
        if (Player.ServerWarnList.Count == 0 || Root.GetOpenListWindow(WinName.Window_SpecMessageBox) != null)
            return;
        var code = Player.ServerWarnList[0];
        Player.ServerWarnList.RemoveAt(0);
        Root.Open<Window_SpecMessageBox>(CloseUIEvent.CloseAll)?.OpenWindow(code);
    }
}
