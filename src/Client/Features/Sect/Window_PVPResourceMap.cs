/*
 * Runs a raid on another sect's holy land, one fight for each place of the way. OpenWindow hooks
 * up the buttons and the end message and then enters; Init draws the way with its keepers. The
 * attack button leads through EnterBattle to MoveAndAtkCor, which moves the marker one place on
 * and asks the server for the fight; the callback set on BattleMgr puts the marker right after the
 * battle. Place, points and death are read from Activity, not kept here. ShowEnd draws the end
 * panel when the server's end message comes, and Panel_PVPResEnemyInfo lists the keepers with what
 * each place is worth.
 */
using System.Collections;
using Engine;

namespace Client;

/// <summary>A holy land of another sect, by night: on each place of the way somebody keeps watch.</summary>
public sealed class Window_PVPResourceMap : HolyLandWindow
{
    public sealed class ViewObj(UIViewBase view) : Controls(view)
    {
        public Image ImageRolePoint;
        public Text PointText;
        public Text TextEndPoint;
        public Button AssemBtn;
        public Button EnemyInfoBtn;
        public TextButton TBtnAtk;
        public SceneObject Panel_PVPResEnemyInfo;
    }

    /// <summary>
    /// The pause between moving the marker and asking for the fight.
    /// </summary>
    const float StepTime = .2f;

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override Controls View => mViewObj;

    public void OpenWindow(bool useDiamond, int mapId)
    {
        var v = mViewObj;
        v.Panel_PVPResEnemyInfo.SetActive(false);
        v.EnemyInfoBtn.SetOnAduioClick(BtnEvt_EnemyInfo);
        v.AssemBtn.SetOnAduioClick(OpenInventory);
        v.TBtnAtk.SetOnAduioClick(BtnEvt_MoveToBattle);
        // the server closes the gates also by itself
        Take<S2C_PVPResMapEnd>(ShowEnd);
        // Entered last, so the buttons and the listener for the end already stand when the server
        // answers.
        Enter(mapId, useDiamond);
    }

    protected override void Init()
    {
        mViewObj.DayNumText.Value = $"可进入次数:{GameConstUtils.num_pvp_res_map_enter - Activity.pvpResMapNum}";
        Fresh();
        LayOut();
        FreshNodeName();
        // A way that was already done on entering is ended at once, without waiting for a click.
        CheckMapEnd();
    }

    void FreshNodeName()
    {
        // Cells and keepers are paired by their order, and the shorter of the two lists ends the
        // loop. The cell is an index into mNodeItemList, and one beyond it gets no label.
        foreach (var (cell, keeper) in MyMapData!.WalkList.Zip(Activity.pvpResMapPlayer))
        {
            // A negative uid means that no player keeps this place. The default hero's name and
            // level are written into the entry held by Activity, where the log line in
            // MoveAndAtkCor reads the name later.
            if (keeper.playerUid < 0 && Table<Hero>.Get(GameConstUtils.id_sect_race_default_hero) is { } nobody)
            {
                keeper.playerName = nobody.Name;
                keeper.level = nobody.Level;
            }
            if (cell < mNodeItemList.Count)
                mNodeItemList[cell].NameText.Value = $"{keeper.playerName}\n{HeroLevelUp.GetStateName(keeper.level)}";
        }
    }

    void Fresh()
    {
        var v = mViewObj;
        var isDead = Activity.pvpResMapIsDead;
        v.PointText.Value = $"本次抢夺分:{Activity.pvpResMapPoint}";
        v.ImageRolePoint.Effect = isDead ? "grey" : null;
        v.TBtnAtk.Enable(true);
        // These three cases must match those in BtnEvt_MoveToBattle, or the caption would promise
        // something other than the click does.
        v.TBtnAtk.TextBtn!.Value =
            !isDead ? "偷 袭"
            : Activity.pvpResMapReviveNum < 1 ? "免费复活"
            : "仙玉复活";
    }

    /// <returns>whether the way is done, which ends the contest for the player</returns>
    bool CheckMapEnd()
    {
        // End only sends the request and the panel comes later through ShowEnd, so a caller has to
        // stop by itself when this returns true.
        if (IsAtEnd)
            End();
        return IsAtEnd;
    }

    // ---- a fight

    void BtnEvt_MoveToBattle()
    {
        // Tested before the revival, so that nobody is asked to pay for a way that is already
        // done.
        if (CheckMapEnd())
            return;
        // The living attack at once. The dead confirm first: with 0 revivals used it is free, from
        // the first used one on it costs diamonds.
        if (!Activity.pvpResMapIsDead)
            EnterBattle(false);
        else if (Activity.pvpResMapReviveNum < 1)
            Root.MessageBox.ShowInfo_HaveCancel(LobbyDialogue.GetDescStr("desc_pvp_res_revive_free"), () => EnterBattle(false));
        else
            Root.MessageBox.ShowInfo_HaveCancel(
                LobbyDialogue.GetDescStr("desc_pvp_res_revive_cost", $"{GameConstUtils.num_pvp_res_map_fail_cost}"),
                () => EnterBattle(true)
            );
    }

    /// <summary>
    /// useDiamond is true only for a paid revival. The purse is checked before the marker moves, so
    /// a player who cannot pay stays where he is.
    /// </summary>
    void EnterBattle(bool useDiamond)
    {
        if (useDiamond && !CanPay(WealthType.Diamond, GameConstUtils.num_pvp_res_map_fail_cost))
            return;
        // Set before the request goes out, so that it is in place when the battle ends. By then
        // the window may be destroyed or closed, hence the test before its controls are touched.
        BattleMgr.Instance.SetPveEndCallback(_ =>
        {
            if (!this.IsAlive() || !IsOpened)
                return;
            Fresh();
            StandAt(Activity.resMapMoveIndex); // whoever lost is led back
            // A win on the last place ends the contest here, without another click.
            CheckMapEnd();
        });
        Walk(MoveAndAtkCor(useDiamond));
    }

    IEnumerator MoveAndAtkCor(bool useDiamond)
    {
        // The marker runs ahead of Activity: with resMapMoveIndex at 2 it is shown on 3 before the
        // server has agreed.
        var next = Activity.resMapMoveIndex + 1;
        // An attack by the dead revives them, so the grey goes before the answer; Fresh brings it
        // back if the request is refused.
        mViewObj.ImageRolePoint.Effect = null;
        if (Activity.pvpResMapIsDead)
            Log($"你复活了，再次向{Activity.pvpResMapPlayer.ElementAtOrDefault(next)?.playerName}发起了挑战");
        StandAt(next);
        yield return StepTime;
        Arrive();
        // Set only by the reply. If loading is over and this is still false, the request was
        // refused; that relies on IsLoading being up as soon as Ask returns.
        var isFought = false;
        Ask<S2C_PVPResMapEnterPVE>(MessageBridge.Instance.C2S_PVPResMapEnterPVE(useDiamond), reply =>
        {
            isFought = true;
            Fought(reply);
        });
        while (Root.IsLoading)
            yield return null;
        // After a fight the marker is left to the callback from EnterBattle, which knows where the
        // player stands once the battle is over.
        if (isFought)
            yield break;
        Fresh(); // refused
        // Takes back the step that was shown too early.
        StandAt(Activity.resMapMoveIndex);
    }

    void Fought(S2C_PVPResMapEnterPVE reply)
    {
        if (reply.Result)
        {
            State.FreshAchieveProgress(AchievementAccessor.ClientCountType.PVPResMapWin, 1);
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.GoodsList, "你战胜了对手");
        }
        else
            Log("你在对决中失败了");
        Fresh();
    }

    static void Log(string line) => LobbySceneMainUIMgr.Instance?.AppendTextNewLine(line, LobbyUIMsgType.System, false);

    // ---- panels

    void BtnEvt_EnemyInfo()
    {
        var panel = mViewObj.Panel_PVPResEnemyInfo;
        Root.SetRootInTopLobby(WindowName, panel.Node);
        // The component is added at the first opening and reused afterwards. MyMapData must be
        // set, so this works only after a land was entered.
        panel.GetOrAdd<Panel_PVPResEnemyInfo>().Init(Activity.pvpResMapPlayer, MyMapData!);
    }

    void OpenInventory()
    {
        LobbySceneMainUIMgr.Instance?.ShowAddMoneyBtn(false);
        Root.OpenWindowWithHide<WindowBig_RoleInfo>([WindowName])?.OpenWindow(WindowBig_RoleInfo.ChildTab.Assem, true);
    }

    /// <summary>
    /// Sent without a reply handler: the answer comes through the listener set in OpenWindow, so an
    /// end asked for here and one the server decides take the same path.
    /// </summary>
    protected override void End() => GameClient.Instance.Ask(MessageBridge.Instance.C2S_PVPResMapEnd());

    void ShowEnd(S2C_PVPResMapEnd end)
    {
        var v = mViewObj;
        Root.SetRootInTopLobby(WindowName, v.MapEndRoot.Node);
        v.MapEndRoot.SetActive(true);
        // Success with places still ahead means that the player left early, so it gets the exit
        // text. An end type not named here falls to the obsolete text.
        v.TextEndDesc.Value = LobbyDialogue.GetDescStr(
            end.EndType switch
            {
                PVPResEndType.TimeOver => "desc_pvp_res_map_time_over",
                PVPResEndType.Success => IsAtEnd ? "desc_pvp_res_map_finish" : "desc_pvp_res_map_exit",
                _ => "desc_pvp_res_map_obsolete",
            }
        );
        // 100L makes the product a long, so large points cannot overflow an int. With a start of
        // 2000, 50 points give 2.50%, which is shown as gain for the own sect and as loss for the
        // other. A start of zero or less shows 0.
        var share = GameConstUtils.num_pvp_res_map_start_point is > 0 and var start ? end.SectPoint * 100L / (double)start : 0;
        v.TextEndPoint.Value = $"本次抢夺分：{end.GetPoint}\n本门资源增长：{share:f2}%\n目标资源减少：-{share:f2}%";
    }

    protected override void OpenNext() => Root.Open<WindowBig_Sect>(CloseUIEvent.CloseAll)?.OpenWindow();

    public override void FreshInfo()
    {
        State.IsInPVPResourcesMap = true;
        LobbySceneMainUIMgr.Instance?.ShowAddMoneyBtn(true);
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        // Cleared before the base closes, so that whatever the closing sets off already finds the
        // player outside the map.
        State.IsInPVPResourcesMap = false;
        base.CloseWindow(actionType);
    }
}

/// <summary>Who keeps watch, and what it is worth to pass.</summary>
public sealed class Panel_PVPResEnemyInfo : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnEndOk;
        public SceneNode Content;
        public SceneObject Part_PVPResMapEnemy;
        public Text TextListDesc;
    }

    public sealed class SmallObj : SmallViewObj
    {
        public Text TextName;
        public Text TextState;
        public Text TextPoint;
        public Text TextPosName;
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    readonly List<SmallObj> mEnemyObjList = [];

    public void Init(NetRankBotting.RankItem[] rankList, MapData mapData)
    {
        Object.SetActive(true);
        mViewObj.BtnEndOk.SetOnAduioClick(() => Object.SetActive(false));
        // The land's TypeValue picks the guard. If it lies outside the array or no hero is found,
        // the rows fall back to an empty name and level 1.
        var guard = Table<Hero>.Get(GameConstUtils.array_pvp_res_map_monster.ElementAtOrDefault(mapData.TypeValue));
        // The shorter list decides, so the loop may index both: 8 keepers on 6 places make 6 rows.
        var places = Math.Min(rankList.Length, mapData.WalkList.Length);
        TAppUtility.Instance.AddViewInstantiate(mEnemyObjList, mViewObj.Part_PVPResMapEnemy, mViewObj.Content, places);
        for (var i = 0; i < places; i++)
        {
            var row = mEnemyObjList[i];
            var keeper = rankList[i];
            // Any uid below 1, zero included, shows this land's guard, not the name FreshNodeName
            // may have written into the entry.
            var (name, level) = keeper.playerUid < 1 ? (guard?.Name ?? "", guard?.Level ?? 1) : (keeper.playerName, keeper.level);
            row.TextName.Value = name;
            row.TextState.Value = HeroLevelUp.GetStateName(level);
            row.TextPoint.Value = $"{mapData.Reward.ElementAtOrDefault(i)}";
            row.TextPosName.Value = mapData.GetTerrainName(mapData.WalkList[i]);
        }
    }
}
