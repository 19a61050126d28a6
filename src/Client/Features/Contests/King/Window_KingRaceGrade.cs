/*
 * Shows the grading stage: the points ranking of one group at a time and, for those who take part,
 * their standing and next enemy. Fresh draws the own group first, and the team panel then switches
 * to another by asking the server for it. InitPointRank is the one place that changes the group on
 * show, and it sets the index and the list that the scroller and the team buttons read later. A
 * challenge is checked against the stage's times and today's hours before it is sent.
 */
using Engine;

namespace Client;

/// <summary>Grading: battles for points among those of all realms who stand at about the same level.</summary>
public sealed class Window_KingRaceGrade : KingChallengePage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTitleName;
        public Text TextTeam;
        public Text TextKnockoutTips;
        public SceneObject TextNull;
        public SceneObject Tips;
        public SceneObject PanelTeam;
        public SceneObject Part_ItemKingRaceEntry;
        public SceneNode RootItem;
        public UIScroller Scroller;
        public PanelRaceInfo PanelMyInfo;
        public Button BtnQA;
        public Button BtnSwitchTeam;
        public Button BtnTeamMask;
        public TextButton BtnTeam0;
        public TextButton BtnTeam1;
        public TextButton BtnTeam2;
        public TextButton BtnTeam3;
        /// <summary>
        /// The place in this array is the group index sent to the server, so the order must follow
        /// the groups from 0.
        /// </summary>
        internal TextButton[] BtnTeamList => [BtnTeam0, BtnTeam1, BtnTeam2, BtnTeam3];
    }

    public sealed class PanelRaceInfo : KingStanding
    {
        public Text TextEnemyServer;
    }

    static readonly Color chosen = Color.FromHex("148000");

    ViewObj mViewObj => field ??= new(mViewBase);
    /// <summary>
    /// Rows are drawn by index from this list, so it must be replaced before the scroller is given
    /// its new count.
    /// </summary>
    List<KingRacePlayer> mKingRacePlayers = [];
    int mCurTeamIndex;

    protected override KingStanding Standing => mViewObj.PanelMyInfo;
    protected override bool IsHeld => Race.IsGradeInit;
    protected override (long, long, string, long) Times =>
        (Race.GradeCompeteStartTime, Race.GradeCompeteEndTime, "小组赛", Race.GradeEndTime);

    public void OpenWindow()
    {
        OpenWin();
        // The team panel may have been left open when the page was last closed.
        mViewObj.PanelTeam.SetActive(false);
        Init();
    }

    protected override void Fresh()
    {
        var v = mViewObj;
        var own = Race.GradeRaceInfo;
        v.BtnSwitchTeam.SetOnAduioClick(BtnEvt_OpenTeamPanel);
        // Who is not in the grading has no group and sees group 0. Each run of Fresh goes back to
        // this group, even if another was being viewed.
        InitPointRank(Race.IsInGrade ? own.GroupIndex : 0);

        InitHead(v.TextTitleName, v.BtnQA, "desc_king_grade_rule", v.PanelMyInfo.BtnChangeSpellOrder);
        v.TextKnockoutTips.Value = "未参加比赛或已被淘汰";
        v.Tips.SetActive(!Race.IsInGrade);
        v.PanelMyInfo.View.Object.SetActive(Race.IsInGrade);
        // Held at 0, so that a count of used challenges above the maximum never shows as a
        // negative number.
        v.PanelMyInfo.Show(own, Math.Max(0, GameConstUtils.max_grade_race_challenge_num - own.ChallengeNum));
        // An enemy id of 0 means that there is none. This has to follow Show, so that the text set
        // here is the one that stays.
        if (own.EnemyUid == 0)
            v.PanelMyInfo.TextEnemyName.Value = "名称：无";
        v.PanelMyInfo.TextEnemyServer.Value = $"服务器：{ServerSetting.GetServerName(own.EnemyServer)}";
        v.PanelMyInfo.BtnBattle.SetOnAduioClick(BtnEvt_Battle);
    }

    // ---- ranking of a group

    void InitPointRank(int teamIndex)
    {
        var v = mViewObj;
        mCurTeamIndex = teamIndex;
        mKingRacePlayers = Race.GetGradePointRank(teamIndex);
        // Indices count from 0 and names from 1: index 0 is written with the numeral for 1.
        v.TextTeam.Value = $"第{TUtility.GetRankNumStrLower(teamIndex + 1)}组";
        v.Scroller.Init(FreshScrollItem, mKingRacePlayers.Count);
        // Puts the list back to its start, since the position reached in the former group means
        // nothing in the new one.
        v.Scroller.ResetPostion();
        v.TextNull.SetActive(mKingRacePlayers.Count == 0);
    }

    /// <summary>
    /// The index is both the place in the list and the rank handed to the row, so the list must
    /// already be in ranking order.
    /// </summary>
    void FreshScrollItem(int index) =>
        mViewObj.Scroller.TakeRow<KingRow>(mViewObj.RootItem, mViewObj.Part_ItemKingRaceEntry, index).Show(mKingRacePlayers[index], index);

    void BtnEvt_OpenTeamPanel()
    {
        var v = mViewObj;
        v.PanelTeam.SetActive(true);
        v.BtnTeamMask.SetOnClick(() => v.PanelTeam.SetActive(false));
        foreach (var (team, button) in v.BtnTeamList.Index())
        {
            // The group on show is switched off as a choice and coloured, while the others stay
            // open to a touch.
            button.On = team != mCurTeamIndex;
            button.TextBtn!.Color = team == mCurTeamIndex ? chosen : Color.Black;
            button.SetOnAduioClick(() => BtnEvt_SwitchTeam(team));
        }
    }

    /// <summary>
    /// The group is asked for even if it was seen before, so its points are fresh. The panel closes
    /// only with the answer, and the ranking is then read from the accessor, not from the reply.
    /// </summary>
    void BtnEvt_SwitchTeam(int teamIndex) =>
        Ask<S2C_PullKingRaceGradeGroup>(MessageBridge.Instance.C2S_PullKingRaceGradeGroup(teamIndex), _ =>
        {
            mViewObj.PanelTeam.SetActive(false);
            InitPointRank(teamIndex);
        });

    // ---- a challenge

    void BtnEvt_Battle()
    {
        // The first case that holds gives the message: the bounds of the whole stage come before
        // today's hours, so before the stage begins the player reads "比斗暂未开始" and not the hint
        // about the daily hours.
        var refusal =
            Now < Race.GradeCompeteStartTime ? "比斗暂未开始"
            : Now > Race.GradeCompeteEndTime ? "比斗已结束"
            : Now < Race.GradeCompeteStartToday || Now > Race.GradeCompeteEndToday ? LobbyDialogue.GetDescStr("desc_king_race_grade_tips")
            : null;
        if (refusal != null)
            Refuse(refusal);
        else
            Ask<S2C_KingRaceGradeChallenge>(MessageBridge.Instance.C2S_KingRaceGradeChallenge(), reply =>
                ShowBattles(reply.SimpleBattleData)
            );
    }
}
