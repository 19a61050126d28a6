/*
 * Runs one endless road on two tabs, the next stage to fight and the ranking. OpenWindow stores
 * the road's index, which the name, the progress and the requests are then read by. Both tabs go
 * through Pull, which asks the server only when the data in the EndlessAccessor has expired, and
 * then through SwitchTab, which draws the chosen panel. A challenge reports back twice: Answered
 * shows the loot, and BattleOver tells of a defeat and redraws the stage.
 */
using Engine;

namespace Client;

/// <summary>One endless road: who stands at its next stage, and who has got furthest.</summary>
public sealed class Window_EndlessRoad : WindowBase
{
    public enum TabPanleType
    {
        None = -1,
        Challenge,
        Rank,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public StagePanel Panel_TowerChallenge;
        public LadderRow MyRankItem;
        public SceneObject Panel_TowerRank;
        public SceneObject Part_ItemEndlessRank;
        public SceneNode ItemRoot;
        public Text TextTitleName;
        public Text TextNull;
        public UIScroller Scroller;
    }

    /// <summary>
    /// The highest rank, counted from 0, that is still written as a number.
    /// </summary>
    const int MostShown = 999;

    ViewObj mViewObj => field ??= new(mViewBase);
    List<CrossPlayerItem> mRankList = [];

    static EndlessAccessor Roads => State.EndlessAccessor;

    public int CurRoadIdx { get; private set; }
    string RoadName => Table<EndlessRoad>.Get(CurRoadIdx)?.Name ?? "";
    EndlessItem Progress => Roads.GetEndlessItem(CurRoadIdx);

    public void OpenWindow(int roadIdx)
    {
        OpenWin();
        // Must be set before the lines below, since RoadName, Progress and the requests read it.
        CurRoadIdx = roadIdx;
        mViewObj.BtnTab0.TextBtn!.Value = RoadName;
        mViewObj.BtnExit.SetOnAduioClick(BtnEvt_Exit);
        mViewObj.BtnTab0.SetOnAduioClick(BtnEvt_OpenChallenge);
        mViewObj.BtnTab1.SetOnAduioClick(BtnEvt_OpenRank);
        // A new snapshot redraws the stage even while the ranking is open; FreshStage touches only
        // the challenge panel, so the open tab does not change.
        Follow(PrefsSnapShotEventType.SnapshotEndless, FreshStage);
        BtnEvt_OpenChallenge();
    }

    void BtnEvt_Exit()
    {
        Root.Open<WindowBig_Activity>()?.OpenWindow(WindowBig_Activity.ChildTab.DailyActivity);
        CloseWindow();
    }

    /// <summary>Pulls the roads when they are no longer fresh, and goes on.</summary>
    internal static void Fresh(WindowBase win, Action then) =>
        Pull<S2C_PullEndlessInfo>(win, Roads.NextFreshTime, () => MessageBridge.Instance.C2S_PullEndlessInfo(), then);

    /// <summary>
    /// Runs the follow-up at once while the data is fresh, otherwise from the reply. A time equal
    /// to Now still counts as fresh. Callers must therefore not rely on the follow-up having run
    /// when this returns.
    /// </summary>
    static void Pull<T>(WindowBase win, long freshUntil, Func<IPacket> request, Action then)
        where T : Packet, new()
    {
        if (freshUntil >= Now)
            then();
        else
            win.Ask<T>(request(), _ => then());
    }

    void BtnEvt_OpenChallenge() => Fresh(this, () => SwitchTab(TabPanleType.Challenge));

    /// <summary>Midnight brings new tries, also to who waits for it here.</summary>
    protected override void Step()
    {
        // The strict comparison is the exact opposite of the test in Pull, so Fresh really asks
        // here. The follow-up is empty because the redraw is left to the snapshot subscription.
        // While something is loading, no further request is made.
        if (IsOpened && Clock.EachSecond && Roads.NextFreshTime < Now && !Root.IsLoading)
            Fresh(this, () => { });
    }

    /// <summary>
    /// Each road has its own expiry for the ranking, apart from the one for the stages.
    /// </summary>
    void BtnEvt_OpenRank() =>
        Pull<S2C_PullEndlessRank>(
            this,
            Roads.GetNextFreshRankTime(CurRoadIdx),
            () => MessageBridge.Instance.C2S_PullEndlessRank(CurRoadIdx),
            () => SwitchTab(TabPanleType.Rank)
        );

    void SwitchTab(TabPanleType panelTy)
    {
        var v = mViewObj;
        v.Panel_TowerChallenge.View.Object.SetActive(panelTy == TabPanleType.Challenge);
        v.Panel_TowerRank.SetActive(panelTy == TabPanleType.Rank);
        TAppUtility.Instance.SelectTabBtn([v.BtnTab0, v.BtnTab1], (int)panelTy);
        if (panelTy == TabPanleType.Rank)
            FreshRank();
        else
            FreshStage();
    }

    // ---- the next stage

    void FreshStage()
    {
        var stage = mViewObj.Panel_TowerChallenge;
        stage.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_endless_rule"));
        stage.Limit.SetActive(false);
        var at = Progress.TowerIndex;
        // TowerIndex counts from 0 and points at the next stage. A road of 10 stages uses 0 to 9,
        // so 10 means it is finished. A missing row is shown as finished too.
        if (Table<EndlessMod>.Rows.GetValueOrDefault(Progress.EndlessModId) is not { } stages || at >= stages.HeroID.Length)
        {
            stage.ShowEnd($"{RoadName}已通关");
            return;
        }
        var foe = Table<Hero>.Get(stages.HeroID[at]);
        var realm = CampLevel.GetStateName(foe?.CampTitle ?? 0, foe?.Level ?? 0);
        // The limit depends on VIP status, so the difference can fall below 0 when that status
        // ends; StagePanel shows 0 then and disables the button.
        var tries = VipAdditionExt.getValueByVip(VipAddition.MAX_ENDLESS_FAIL_NUM, Player.IsVip()) - Progress.FailNum;
        stage.Show($"{RoadName}第{at + 1}关", stages.HeroID[at], realm, [stages.LootID[at]], tries, () =>
            BtnEvt_Challenge(stages.LootID[at])
        );
    }

    void BtnEvt_Challenge(int reward)
    {
        // A loot id below 1 means the stage pays nothing, so the fight starts without the detour
        // through EnsureGetGoodsDrop.
        if (reward < 1)
            Fight();
        else
            Loot.EnsureGetGoodsDrop(Fight, [reward]);

        void Fight()
        {
            Ask<S2C_EndlessChallenge>(MessageBridge.Instance.C2S_EndlessChallenge(CurRoadIdx), Answered);
            // The end of the battle is reported apart from the server's reply, so the callback is
            // set right after the request and not inside Answered.
            BattleMgr.Instance.SetPveEndCallback(BattleOver);
        }
    }

    void Answered(S2C_EndlessChallenge reply)
    {
        if (!reply.IsFail)
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.Drops, "");
    }

    void BattleOver(int result)
    {
        if (result == 0)
        {
            LobbySceneMainUIMgr.Instance?.ShowSystemMsg("挑战失败", LobbyUIMsgType.System, false);
            Tell("挑战失败");
        }
        // The battle can outlast the window, so the stage is redrawn only if the window still
        // exists and is open.
        if (this.IsAlive() && IsOpened)
            FreshStage();
    }

    // ---- ranking

    void FreshRank()
    {
        var v = mViewObj;
        v.TextTitleName.Value = $"{RoadName}高手榜";
        // Has to be stored before the scroller is set up, because FreshScrollItem reads its rows
        // from this list by index.
        mRankList = Roads.GetEndlessRankList(CurRoadIdx);
        v.TextNull.Object.SetActive(mRankList.Count == 0);
        v.Scroller.Init(FreshScrollItem, mRankList.Count);
        v.Scroller.ResetPostion();
        Show(
            v.MyRankItem,
            Roads.GetEndlessSelfRank(CurRoadIdx)?.Rank ?? MostShown + 1,
            new()
            {
                Sex = Player.Sex,
                Num = Progress.TowerIndex - 1,
                PlayerLevel = Player.Level,
                PlayerIcon = Player.GetCurHeradIconIdx(),
                ServerIdx = Player.CurServerId,
                CurCampPrestige = Player.CurCampPrestigeIdx,
                mVipTime = Player.VipTime,
                PlayerName = Player.Name,
                PlayerUid = Player.PlayerUid,
            }
        );
    }

    void FreshScrollItem(int index) =>
        Show(mViewObj.Scroller.TakeRow<LadderRow>(mViewObj.ItemRoot, mViewObj.Part_ItemEndlessRank, index), index, mRankList[index]);

    /// <summary>The list counts stages from 0.</summary>
    static void Show(LadderRow row, int rank, CrossPlayerItem player)
    {
        row.Show(
            rank,
            rank > MostShown ? "999+" : $"{rank + 1}",
            player.PlayerName,
            ServerSetting.GetServerName(player.ServerIdx),
            HeadIcon.GetHeadIcon(player.PlayerIcon, player.Sex, false),
            player.IsVip(Now),
            player.PlayerLevel,
            player.CurCampPrestige,
            player.Num + 1
        );
        // The player's own row, recognised by its uid, is the one switched off.
        row.BtnBg.On = player.PlayerUid != Player.PlayerUid;
    }
}
