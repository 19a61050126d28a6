/*
 * Shows the group stage: eight team buttons, the ranking of the chosen group, its pairings and a
 * countdown to the next round. A group is drawn from the shared accessor if its latest round is
 * held there, and is otherwise pulled first; both ways end in InitTeamInfo. A minute after a round
 * is due, FreshTime pulls the chosen group once more. The flag mCanPullBattleInfo limits this to
 * one request until InitBattleTime sets it again.
 */
using Engine;

namespace Client;

/// <summary>Eight groups of four, in which everybody meets everybody on one evening.</summary>
public sealed class Window_KingRaceGroup : KingPage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTitleName;
        public Text TextRound;
        public Text TextTime;
        public SceneNode RootItem;
        public SceneNode RootTeam;
        public SceneObject Part_ItemKingRaceEntry;
        public SceneObject Part_KingRaceTeam;
        public SceneObject PanelVsInfo;
        public TextButton BtnChangeSpellOrder;
        public TextButton BtnChampionList;
        public Button BtnQA;
    }

    public sealed class TeamObj : SmallViewObj
    {
        public TextButton BtnTeam;
    }

    const int Teams = 8;
    /// <summary>
    /// In milliseconds, the unit of the times it is added to.
    /// </summary>
    const int Minute = 60_000;
    static readonly Color chosen = new(1, 235 / 255f, 4 / 255f, 1);

    ViewObj mViewObj => field ??= new(mViewBase);
    Panel_KingRaceVsGroup mPanelVsInfo => mViewObj.PanelVsInfo.CheckAddComponent<Panel_KingRaceVsGroup>();
    readonly List<TeamObj> mTeamObjs = [];
    readonly List<KingRow> mRacePlayerObjs = [];
    int mCurTeamIndex;
    /// <summary>
    /// True while a pull for the coming round is still owed; cleared just before that pull is sent.
    /// </summary>
    bool mCanPullBattleInfo;

    protected override bool IsHeld => Race.IsGroupInit;
    /// <summary>
    /// Any one of three signs is enough: another stage has come, the rounds played have reached the
    /// length of the timetable, or the end time has passed.
    /// </summary>
    static bool IsBattleOver =>
        Race.KingRaceStage != KingRaceStage.Group
        || Race.GroupRaceRound >= GameConstUtils.time_double_race_group_battle.Length
        || Race.GroupRaceEndTime < Now;

    public void OpenWindow()
    {
        OpenWin();
        // Must be set before Init, because Fresh opens whichever group this index names.
        mCurTeamIndex = Race.GroupRaceMyTeam;
        Init();
    }

    protected override void Fresh()
    {
        var v = mViewObj;
        InitHead(v.TextTitleName, v.BtnQA, "desc_king_group_rule", v.BtnChangeSpellOrder);
        v.BtnChampionList.SetOnAduioClick(OpenChampions);
        Fill(mTeamObjs, v.Part_KingRaceTeam, v.RootTeam, [.. Enumerable.Range(0, Teams)], (item, team) =>
        {
            item.BtnTeam.TextBtn!.Value = $"{TUtility.NumberToChar(team + 1)}组";
            item.BtnTeam.SetOnAduioClick(() => BtnEvt_ClickTeamBtn(team));
        });
        InitBattleTime();
        BtnEvt_ClickTeamBtn(mCurTeamIndex); // a new schedule brings the own group only
    }

    // ---- time

    void InitBattleTime()
    {
        // GroupRaceRound counts from 0, so the value 0 is written as round 1.
        mViewObj.TextRound.Value = $"比赛进程：{(IsBattleOver ? "已结束" : $"第{TUtility.GetRankNumStrLower(Race.GroupRaceRound + 1)}轮")}";
        // Set only if the minute after the next battle has not yet passed. If an answer brings no
        // later battle time, the flag stays off and the server is not asked over and over.
        mCanPullBattleInfo = !IsBattleOver && Now < Race.GroupRaceNextBattleTime + Minute;
    }

    protected override void FreshTime()
    {
        mViewObj.TextTime.Value = IsBattleOver ? "已结束" : Countdown(Race.GroupRaceNextBattleTime);
        // held back while something else is asked for: its answer would go astray
        if (!mCanPullBattleInfo || Root.IsLoading || Now <= Race.GroupRaceNextBattleTime + Minute)
            return;
        mCanPullBattleInfo = false;
        PullTeam(mCurTeamIndex, InitBattleTime);
    }

    // ---- groups

    void PullTeam(int teamIndex, Action? first = null) =>
        Ask<S2C_PullKingRaceDoubleGroup>(MessageBridge.Instance.C2S_PullKingRaceDoubleGroup(teamIndex), _ =>
        {
            // Runs before the group is drawn; the timed pull uses it to renew the round's title
            // and the flag from the new schedule.
            first?.Invoke();
            InitTeamInfo(teamIndex);
        });

    /// <summary>A group is asked for again when a round has been fought since.</summary>
    void BtnEvt_ClickTeamBtn(int teamIndex)
    {
        // The first battle of the first match stands for the whole round: at GroupRaceRound 2 the
        // record looked for is that of round 1, match 0, battle 0.
        var lastRound = Race.GetGroupBattleKey(Race.GroupRaceRound - 1, 0, 0);
        // In round 0 nothing has been fought, so the key made from -1 is not looked up.
        var hasLastRound = Race.GroupRaceRound == 0 || Race.GetGroupRaceWinLose(teamIndex).ContainsKey(lastRound);
        if (Race.GetGroupRacePlayers(teamIndex).Count > 0 && hasLastRound)
            InitTeamInfo(teamIndex);
        else
            PullTeam(teamIndex);
    }

    /// <summary>
    /// Expects the group's data in the accessor, and makes this group the one that the timed pull
    /// asks for.
    /// </summary>
    void InitTeamInfo(int teamIndex)
    {
        var v = mViewObj;
        mCurTeamIndex = teamIndex;
        foreach (var (team, item) in mTeamObjs.Index())
        {
            item.BtnTeam.On = team != teamIndex;
            item.BtnTeam.TextBtn!.Color = team == teamIndex ? chosen : Color.White;
        }
        // Equal Num is decided by WinNum. If both are equal, the order of the accessor stays, as
        // the sort is stable.
        var ranking = Race.GetGroupRacePlayers(teamIndex).OrderByDescending(p => p.Num).ThenByDescending(p => p.WinNum);
        Fill(mRacePlayerObjs, v.Part_ItemKingRaceEntry, v.RootItem, [.. ranking.Index()], (row, player) =>
            row.Show(player.Item, player.Index)
        );
        mPanelVsInfo.InitVsInfo(this, Race.GetGroupRaceVsInfo(teamIndex), Race.GetGroupRaceWinLose(teamIndex), teamIndex);
    }
}
