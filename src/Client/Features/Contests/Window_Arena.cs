/*
 * Shows the day's opponent, the duels left and the reward for enough wins, and starts the duel,
 * the change of opponent or the claim. OpenWindow wires the buttons, subscribes Fresh to the PVP
 * snapshot and draws once. Everything on show is read from the shared ActivityData; the window
 * keeps no copy. The handlers check their conditions again before they act, and their replies only
 * announce the outcome, so a redraw has to come through the snapshot event.
 */
using Engine;

namespace Client;

/// <summary>幻影斗场: a few duels a day against the shape that somebody had yesterday, and a reward for enough wins.</summary>
public sealed class Window_Arena : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Gold;
        public Part_NpcTex TexturePlayer;
        public Text TextChangeNum;
        public Text TextSucessNum;
        public Text TextAward;
        public Text TextName;
        public Text TextLevel;
        public Text TextSect;
        public Text TextFreshCost;
        public Text TipsFree;
        public Button BtnExit;
        public Button BtnQA;
        public TextButton BtnTab0;
        public TextButton BtnChallenge;
        public TextButton BtnGetAward;
        public TextButton BtnChangePlayer;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    static ActivityAccessor Arena => State.ActivityData;
    /// <summary>
    /// Duels left are the daily limit less those fought: with a limit of 5 and 2 fought, 3 remain.
    /// </summary>
    static int ChallengesLeft => GameConstUtils.max_pvp_challenge_num - Arena.ArenaChallangeNum;
    static int Reward => Table<HeroLevelUp>.Get(Player.Level)?.BattleReward ?? 0;

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.BtnExit.SetOnAduioClick(BtnEvt_Exit);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_arena"));
        v.BtnChallenge.SetOnAduioClick(BtnEvt_Challenge);
        v.BtnChangePlayer.SetOnAduioClick(BtnEvt_FreshPVPPlyer);
        v.BtnGetAward.SetOnAduioClick(BtnEvt_GetAward);
        TAppUtility.Instance.SelectTabBtn([v.BtnTab0], 0);
        Follow(PrefsSnapShotEventType.SnapshotPVP, Fresh);
        Fresh();
    }

    void BtnEvt_Exit()
    {
        Root.Open<WindowBig_Activity>()?.OpenWindow(WindowBig_Activity.ChildTab.DailyActivity);
        CloseWindow();
    }

    void Fresh()
    {
        var v = mViewObj;
        var wins = Arena.ArenaWinNum;
        var needed = GameConstUtils.max_pvp_reward_win_num;
        var canFight = ChallengesLeft > 0;
        v.TextChangeNum.Value = $"剩余次数：{ChallengesLeft}";
        v.TextSucessNum.Value = $"胜场奖励：{wins}/{needed}";
        // Goods are set two to a line, so five of them fill three lines, the last with one entry.
        v.TextAward.Value = string.Join('\n', Loot.GetGoodsListString([Reward]).Chunk(2).Select(two => string.Join("　", two)));
        v.BtnChallenge.Enable(canFight, TextButton.ColorText.Yellow);
        v.BtnChangePlayer.Enable(canFight);
        v.BtnGetAward.Enable(State.CanGetPVPReward());
        v.BtnGetAward.TextBtn!.Value = Arena.ArenaIsGotAward ? "已领取" : "领取";
        // The first change of opponent costs nothing. BtnEvt_FreshPVPPlyer applies the same test
        // to the price, so the two must change together.
        var isFree = Arena.ArenaFreshNum < 1;
        v.Gold.SetActive(!isFree);
        v.TipsFree.Object.SetActive(isFree);
        v.TextFreshCost.Value = $"×{GameConstUtils.max_pvp_fresh_cost}";
        FreshBadge();
        FreshOpponent();
    }

    void FreshOpponent()
    {
        var v = mViewObj;
        // An id found in the Hero table needs only that row's icon. For any other id the figure is
        // put together from the opponent's icon, sex, sect and weapon quality.
        if (Table<Hero>.Rows.GetValueOrDefault(Arena.ArenaPlayerId) is { } standIn)
            v.TexturePlayer.Init(this, standIn.Icon); // the one who fights when nobody is there
        else
            v.TexturePlayer.Init(this, Arena.ArenaHeroIcon, Arena.ArenaHeroSex, Arena.ArenaHeroSect, Arena.ArenaWeaponQuality);
        v.TextName.Value = Arena.ArenaHeroName;
        v.TextSect.Value = Sect.GetSectName(Arena.ArenaHeroSect);
        v.TextLevel.Value = Table<HeroLevelUp>.Get(Arena.ArenaHeroLevel)?.Name ?? "";
        // A level without a name is taken as the sign that the opponent's data did not arrive. The
        // player is told and the values are logged, but the rest of the page stays drawn.
        if (v.TextLevel.Value != "")
            return;
        Tell("拉取对手数据异常，请稍后重试");
        TDebug.LogErrorFormat("幻影斗场拉取失败{0},{1},{2}", Arena.ArenaHeroLevel, Arena.ArenaHeroSect, Arena.ArenaHeroName);
    }

    public override void FreshBadge()
    {
        base.FreshBadge();
        BadgeTips.Show(mViewObj.BtnGetAward.Node, State.CanGetPVPReward());
    }

    void BtnEvt_Challenge()
    {
        // The handler stops only if Refuse returns true as well; the count alone does not end it.
        if (ChallengesLeft < 1 && Refuse(ServerStatusCode.LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN))
            return;
        BattleMgr.Instance.EnterPVE(BattleType.My_Auto_Battle, Arena.ArenaPlayerId, PVESceneType.PvpActivity, 0, null);
    }

    // ---- another opponent

    void BtnEvt_FreshPVPPlyer()
    {
        // The price is 0 for the first change, so CanPay is asked in both cases and the request
        // has a single path.
        var price = Arena.ArenaFreshNum < 1 ? 0 : GameConstUtils.max_pvp_fresh_cost;
        if (!CanPay(WealthType.Gold, price))
            return;
        Ask<S2C_FreshPVPPlayer>(MessageBridge.Instance.C2S_FreshPVPPlyer(), _ => Root.Window_UpTips.InitTips("更换对手成功", Color.Green));
    }

    // ---- the day's reward

    void BtnEvt_GetAward()
    {
        // Wins are checked before the claim, so a player short of wins is told about that first.
        if (Arena.ArenaWinNum < GameConstUtils.max_pvp_reward_win_num && Refuse("胜利次数不足"))
            return;
        if (Arena.ArenaIsGotAward && Refuse("奖励已领取"))
            return;
        // The request is handed over as a callback together with the reward's id, and goes out
        // only when EnsureGetGoodsDrop calls it.
        Loot.EnsureGetGoodsDrop(
            () =>
                Ask<S2C_GetPVPActivityReward>(MessageBridge.Instance.C2S_GetPVPActivityReaward(), reply =>
                    LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.TranslateList, "")
                ),
            [Reward]
        );
    }
}
