/*
 * Shows the five rings with their holders and lets the player challenge the one for the own level.
 * InitMyInfo fills the player's side, InitGroupPlayer the rings, which a position snapshot fills
 * again. A challenge passes the checks of time and number, then consent and payment if no free one
 * is left, and after the reply plays the fight, whose result comes back through Announce.
 */
using Engine;
using Stage = Shared.CrossSoloInfo.CrossSoloStage;

namespace Client;

/// <summary>Five rings, one for each band of levels: whoever wants the own one challenges its holder.</summary>
public sealed class Window_CrossSolo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public Button BtnQA;
        public Text TextArea;
        public Text TextPoint;
        public Text TextChallengeNum;
        public Text TextRank;
        public TextButton BtnRank;
        public PosItemObj ItemSoloPos0;
        public PosItemObj ItemSoloPos1;
        public PosItemObj ItemSoloPos2;
        public PosItemObj ItemSoloPos3;
        public PosItemObj ItemSoloPos4;
        /// <summary>
        /// The place in this array is the ring number that MyRing, the holders' list and the
        /// challenge request use, so the order must stay.
        /// </summary>
        internal PosItemObj[] Rings => [ItemSoloPos0, ItemSoloPos1, ItemSoloPos2, ItemSoloPos3, ItemSoloPos4];
    }

    public sealed class PosItemObj : SmallViewObj
    {
        public Text TextLevel;
        public Text TextName;
        public Text TextSect;
        public Text TextPoint;
        public TextButton BtnChallenge;
    }

    /// <summary>Ranks count from 0.</summary>
    const int LastToldRank = 1000;

    ViewObj mViewObj => field ??= new(mViewBase);

    static CrossAccessor Cross => State.CrossAccessor;
    static CrossSoloInfo Info => Cross.CrossSoloInfo;
    /// <summary>
    /// Taken from the level in CrossRoleInfo, not from the player's own record.
    /// </summary>
    static int MyRing => CrossAccessor.GetSoloAreaIndex(Cross.CrossRoleInfo.SavePlayerLevel);

    // the page of the champions says the same of the player
    internal static string MyArea => $"所属擂台：{CrossAccessor.GetCrossSoloGroup(MyRing, false)}擂台";
    /// <summary>
    /// A negative rank means not listed. The others are shown one higher, so rank 0 reads as 1.
    /// </summary>
    internal static string MyRank =>
        Info.CurPointRank switch
        {
            < 0 => "当前排行：暂未入榜",
            > LastToldRank => "当前排行：1000+",
            var rank => $"当前排行：{rank + 1}",
        };

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_cross_solo"));
        v.BtnRank.SetOnAduioClick(BtnEvt_OpenPointRank);
        v.BtnMask.SetOnClick(CloseWindow);
        InitMyInfo();
        InitGroupPlayer();
        // Holders change while the window is open; the snapshot redraws the rings but not the
        // player's own numbers.
        Follow(PrefsSnapShotEventType.SnapshotCrossPos, InitGroupPlayer);
    }

    void InitMyInfo()
    {
        var v = mViewObj;
        // Both count down from the same number of used challenges. If 3 of 10 were free and 4 were
        // used, free would be -1 and all 6, so the line offers 6 paid ones. While free ones are
        // left, only those are told.
        var free = GameConstUtils.num_cross_solo_challenge_free - Info.SoloChallengeNum;
        var all = GameConstUtils.max_cross_solo_challenge_num - Info.SoloChallengeNum;
        v.TextArea.Value = MyArea;
        v.TextRank.Value = MyRank;
        v.TextPoint.Value = $"当前积分：{Info.CurPoint}";
        v.TextChallengeNum.Value =
            free > 0 ? $"免费挑战次数：{free}次"
            : all > 0 ? $"花费仙玉挑战次数：{all}次"
            : "挑战次数已用完";
    }

    void InitGroupPlayer()
    {
        // Zip ends with the shorter side, so with fewer holders than rings the last rings are left
        // untouched.
        foreach (var (i, (ring, holder)) in mViewObj.Rings.Zip(Info.SoloPosPlayer).Index())
        {
            ring.TextLevel.Value = CrossAccessor.GetCrossSoloGroup(i, true);
            ring.TextName.Value = $"【{Cross.GetServerNameByIdx(holder.ServerIdx)}】{holder.PlayerName}";
            ring.TextSect.Value = $"宗门：{Sect.GetSectName(holder.SectType)}";
            ring.TextPoint.Value = $"积分：{holder.Num}";
            // A challenge needs the own ring and a holder other than oneself. Uid and server are
            // compared together: the same uid on another server is somebody else.
            ring.BtnChallenge.Enable(i == MyRing && (holder.PlayerUid != Player.PlayerUid || holder.ServerIdx != Player.CurServerId));
            ring.BtnChallenge.SetOnAduioClick(() => BtnEvt_Challenge(i));
        }
    }

    // ---- a challenge

    void BtnEvt_Challenge(int pos)
    {
        // The stage alone is not enough, as the held one may lag behind the clock; the times are
        // tested too, and both ends still count as inside.
        if (Info.CurSoloStage != Stage.SoloBattle || Now < Info.CrossSoloBattleStartTime || Now > Info.CrossSoloBattleEndTime)
            Tell("不在比斗时间内");
        else if (Info.SoloChallengeNum >= GameConstUtils.max_cross_solo_challenge_num)
            Tell("次数不足");
        else if (Info.SoloChallengeNum < GameConstUtils.num_cross_solo_challenge_free)
            CallBack_Challenge(pos, false);
        else
            Root.MessageBox.ShowInfo_HaveCancel($"是否花费{GameConstUtils.num_diamond_cross_solo_challenge}仙玉挑战？", () =>
                CallBack_Challenge(pos, true)
            );
    }

    void CallBack_Challenge(int pos, bool useDiamond)
    {
        // Tested after the player has agreed and before the request, so without enough jade
        // nothing is sent.
        if (useDiamond && !CanPay(WealthType.Diamond, GameConstUtils.num_diamond_cross_solo_challenge))
            return;
        // The fight is already decided when the reply comes; the animation gets its outcome and
        // takes Announce as a callback.
        Ask<S2C_EnterCrossSoloPVE>(MessageBridge.Instance.C2S_EnterCrossSoloPVE(pos, useDiamond), reply =>
            Root.Open<Window_BattleAnimation>(CloseUIEvent.None)
                ?.OpenWindow(reply.WinLayer, State.GetSelfBattleAniPlayer(), reply.Player, Announce)
        );
    }

    void Announce(bool won)
    {
        if (won)
            LobbySceneMainUIMgr.Instance?.AppendLobbyTips("挑战成功");
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg(
            won ? "挑战成功" : "挑战失败",
            won ? LobbyUIMsgType.Loot : LobbyUIMsgType.System,
            false
        );
        // The window may be gone by the time the fight has been shown. If it is open, the points,
        // rank and remaining challenges are drawn again.
        if (IsOpened)
            InitMyInfo();
    }

    /// <summary>
    /// The list is pulled at each click, for the player's ring, and the rank window then reads it
    /// from the shared solo info.
    /// </summary>
    void BtnEvt_OpenPointRank() =>
        Ask<S2C_PullCrossSoloRank>(MessageBridge.Instance.C2S_PullCrossSoloRank(MyRing), _ =>
            Root.Open<Window_CrossSoloRank>(CloseUIEvent.None)?.OpenWindow()
        );
}
