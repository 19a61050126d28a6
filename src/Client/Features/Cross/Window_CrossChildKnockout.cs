/*
 * Shows one knockout group as a tree of four players, two winners and the one who goes on, and
 * keeps it up to date while rounds are fought. BtnEvt_OpenTeamBattleInfo sets the grade and team
 * on show and asks for that group; the answer updates mShownRounds and draws the tree. Once a
 * second FreshTime compares the accessor's round count and the clock with what is shown, and asks
 * again or follows the winner into the next grade. mCanPullBattleInfo keeps these repeated
 * requests from piling up.
 */
using Engine;
using Accessor = Shared.CrossChildAccessor;

namespace Client;

/// <summary>The expedition's best meet in groups of four: two matches, one between their winners, and who is left goes on.</summary>
public sealed class Window_CrossChildKnockout : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTime;
        public Text TextTeamNum;
        public Text TextMyScore;
        public TextButton BtnSwitchTeam;
        public SceneObject PanelBtn;
        public SceneObject Part_CrossChildRaceTeam;
        public Button BtnMask;
        public Button BtnQA;
        public Button BtnExit;
        public SceneNode RootBtnTeam;
        public SceneNode BgBtnTeam;
        public VsTreeObj PanelVSTree;
        public Panel_CrossChildGroup PanelChildGroup;
        public Panel_MyServerInfo PanelMyServerInfo;
    }

    public sealed class VsTreeObj : SmallViewObj
    {
        public PlayerObj Player0;
        public PlayerObj Player1;
        public PlayerObj Player2;
        public PlayerObj Player3;
        public PlayerObj Player4;
        public PlayerObj Player5;
        public Text TextBreakOutPlayer;
        public Button BtnBattleReport;
        /// <summary>
        /// The order matters to InitVsTree: 0 to 3 are the group's players, 4 and 5 the winners of
        /// its first round.
        /// </summary>
        internal PlayerObj[] Players => [Player0, Player1, Player2, Player3, Player4, Player5];
    }

    public sealed class PlayerObj : SmallViewObj
    {
        public Text TextName;
        public SceneObject MarkBreakOut;
    }

    public sealed class TeamBtnObj : SmallViewObj
    {
        public TextButton BtnTeam;
    }

    const int Rounds = 6;
    const int RoundsOfGrade = 2;
    /// <summary>
    /// In milliseconds: how long after the announced time the window waits for news of a round
    /// before it asks by itself.
    /// </summary>
    const int RoundTime = 30_000;
    const int TeamsPerLine = 3;
    const int PopupWidth = 1022;
    const int LineHeight = 100;
    const int PopupEdge = 61;
    static readonly Color own = Color.FromHex("FFF23E");

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<TeamBtnObj> mTeamBtnList = [];

    /// <summary>The group on show. Its grade can be over: then it stays until the next one's first round.</summary>
    int mCurGrade;
    int mCurTeamIndex;

    /// <summary>How many rounds had been fought when it was shown.</summary>
    int mShownRounds;
    /// <summary>
    /// Cleared when FreshTime asks, and set again only by an answer whose next battle still lies
    /// ahead.
    /// </summary>
    bool mCanPullBattleInfo = true;

    static Accessor Children => State.CrossChildAccessor;
    static int[] Ranks => GameConstUtils.array_cross_child_knockout_rank;
    /// <summary>
    /// The score rises with the grades won, so a score below the current grade means that the
    /// player stayed behind in an earlier one.
    /// </summary>
    static bool IsOut => Children.MyKnockoutScore < Children.KnockoutGradeIndex;
    static bool IsBattleOver => Children.KnockoutBattleNum >= Rounds;

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_cross_child_expedition"));
        v.BtnSwitchTeam.SetOnAduioClick(BtnEvt_OpenTeamPanel);
        v.BtnExit.SetOnAduioClick(Leave);
        v.BtnMask.SetOnClick(() => v.PanelBtn.SetActive(false));
        Follow(PrefsSnapShotEventType.SnapshotCrossGold, v.PanelMyServerInfo.InitPanel);
        Follow(PrefsSnapShotEventType.SnapshotCrossChildExpedition, v.PanelChildGroup.InitChildGroup);
        FollowStage(() => Children.CurStage, Window_CrossMap.OpenCorssChildWindow);
        v.PanelMyServerInfo.InitPanel();
        InitScore();
        ShowOwnTeam();
        FreshTime();
    }

    /// <summary>What is known of the knockout can be old: if the answer names another grade, it is that one's.</summary>
    void ShowOwnTeam()
    {
        // A player who is out has no group in this grade, so the first one is shown. The request
        // is repeated until the grade asked for and the grade known after the answer agree.
        BtnEvt_OpenTeamBattleInfo(IsOut ? 0 : Children.MyKnockoutTeam, () =>
        {
            if (mCurGrade != Children.KnockoutGradeIndex)
                ShowOwnTeam();
        });
    }

    void Leave() => Window_DailyActivity.EnterCrossRace(this);

    /// <summary>How far the player has come, and who fights for her.</summary>
    void InitScore()
    {
        var score = Children.MyKnockoutScore;
        // The score doubles as an index into Ranks. The last entry is not shown as a number:
        // whoever reaches it is the champion.
        var place =
            IsOut ? "已淘汰"
            : score < Ranks.Length - 1 ? $"{Ranks[score]}强"
            : "冠军";
        mViewObj.TextMyScore.Value = $"当前名次:{place}";
        mViewObj.PanelChildGroup.InitChildGroup();
    }

    // ---- one group

    void BtnEvt_OpenTeamBattleInfo(int teamIndex, Action? shown = null)
    {
        mCurGrade = Children.KnockoutGradeIndex;
        mCurTeamIndex = teamIndex;
        var v = mViewObj;
        // The last grade has a single group, so it gets a fixed title and no switching. With four
        // ranks, grades 0 and 1 have numbered groups and grade 2 is the final.
        var hasGroups = mCurGrade < Ranks.Length - 2;
        // Hidden until the answer draws it, so that the new title does not stand above the old
        // group's tree.
        v.PanelVSTree.View.Object.SetActive(false);
        v.TextTeamNum.Value = hasGroups ? $"{Ranks[mCurGrade]}强{teamIndex + 1}组" : "冠军组";
        v.BtnSwitchTeam.Enable(hasGroups);
        v.PanelVSTree.BtnBattleReport.SetOnAduioClick(BtnEvt_OpenBattleReport);
        PullCrossChildRaceGroup(Accessor.GetGroupKey(mCurGrade, teamIndex), true, shown);
    }

    void PullCrossChildRaceGroup(int key, bool getKnockoutInfo, Action? shown = null) =>
        Ask<S2C_PullCrossChildKnockoutGroup>(MessageBridge.Instance.C2S_PullCrossChildKnockoutGroup(key, getKnockoutInfo), _ =>
        {
            // The window can be closed while the request is under way.
            if (!IsOpened)
                return;
            // Has to follow the answer and precede the next FreshTime, which would otherwise take
            // the same rounds for news and ask again.
            mShownRounds = Children.KnockoutBattleNum;
            if (Children.BreakoutPlayerDic.TryGetValue(key, out var group))
                InitVsTree(group.PlayerList, group.Round);
            else
                Tell("获取小组队伍信息失败");
            InitScore();
            FreshTime();
            if (Now < Children.KnockoutNextBattleTime)
                mCanPullBattleInfo = true;
            // Runs before the check below, because ShowOwnTeam can move mCurGrade on to the right
            // grade here.
            shown?.Invoke();
            // The grade of the latest round fought. After 2 rounds it is (2 - 1) / 2 = 0, so a
            // finished grade 0 stays on show; after 3 it is 1 and the window moves on. With no
            // round fought, -1 / 2 is cut to 0.
            var lastFought = (Children.KnockoutBattleNum - 1) / RoundsOfGrade;
            if (mCurGrade < lastFought) // whoever was away has missed more than a round
                FollowWinner();
        });

    /// <param name="raceRound">how many rounds the group has fought</param>
    void InitVsTree(List<CrossBreakoutPlayer> players, int raceRound)
    {
        var v = mViewObj;
        var tree = v.PanelVSTree;
        v.PanelBtn.SetActive(false);
        v.PanelVSTree.View.Object.SetActive(true);
        // Winners are appended behind the four players in list order. After one round with points
        // 1, 0, 0, 1 the first and last player also fill slots 4 and 5; before any round these
        // stay empty and read 待定.
        CrossBreakoutPlayer[] slots = [.. players, .. raceRound > 0 ? players.Where(player => player.Point > 0) : []];
        tree.TextBreakOutPlayer.Value = raceRound > 0 && players.FindLast(player => player.Point > 1) is { } winner ? winner.Name : "待定";
        foreach (var (i, place) in tree.Players.Index())
        {
            var player = slots.ElementAtOrDefault(i);
            place.TextName.Value = player?.Name ?? "待定";
            // Marks whoever has fewer points than rounds fought, that is, has lost one. After
            // round two the beaten finalist, with 1 point, is marked in both of his slots.
            place.MarkBreakOut.SetActive(player != null && player.Point < raceRound);
        }
    }

    // ---- the next round

    protected override void Step()
    {
        if (IsOpened && Clock.EachSecond)
            FreshTime();
    }

    void FreshTime()
    {
        var left = Children.KnockoutNextBattleTime - Now;
        mViewObj.TextTime.Value =
            IsBattleOver ? "已结束"
            : left < 1 ? "比斗中"
            : TUtility.TimeSecondsToDayStr_LCD((int)(left / 1000));
        // The accessor's count can change without a request from here, and then the tree is out of
        // date.
        var isTold = Children.KnockoutBattleNum != mShownRounds;
        var isDue = !IsBattleOver && left < -RoundTime;
        // held back while something else is asked for: its answer would go astray
        if (!(isTold || isDue) || !mCanPullBattleInfo || Root.IsLoading)
            return;
        mCanPullBattleInfo = false;
        // While the grade on show still has a round to come, the same group is drawn again: 1
        // round shown gives 1 / 2 = 0, still grade 0. With 2 shown the result is 1, so grade 0 is
        // over and its winner is followed.
        if (mCurGrade == mShownRounds / RoundsOfGrade)
            PullCrossChildRaceGroup(Accessor.GetGroupKey(mCurGrade, mCurTeamIndex), true);
        else
            FollowWinner();
    }

    /// <summary>Opens the group of the next grade into which the winner of this one has come.</summary>
    void FollowWinner()
    {
        // Both counts are needed before the call below, which overwrites mCurGrade. The index
        // shrinks in proportion: if 8 groups become 2, team 5 goes to 5 * 2 / 8 = 1.
        var groups = Accessor.GetTeamNum(mCurGrade);
        var nextGroups = Accessor.GetTeamNum(Children.KnockoutGradeIndex);
        BtnEvt_OpenTeamBattleInfo(mCurTeamIndex * nextGroups / groups);
    }

    // ---- other groups

    void BtnEvt_OpenTeamPanel()
    {
        var v = mViewObj;
        var teams = Accessor.GetTeamNum(Children.KnockoutGradeIndex);
        Root.SetRootInTopLobby(WindowName, v.PanelBtn.Node);
        v.PanelBtn.SetActive(true);
        Fill(mTeamBtnList, v.Part_CrossChildRaceTeam, v.RootBtnTeam, [.. Enumerable.Range(0, teams)], (item, team) =>
        {
            item.BtnTeam.TextBtn!.Value = $"第{team + 1}组";
            item.BtnTeam.TextBtn.Color = !IsOut && team == Children.MyKnockoutTeam ? own : Color.White;
            item.BtnTeam.SetOnAduioClick(() => BtnEvt_OpenTeamBattleInfo(team));
        });
        // Rounds up to full lines: 4 teams take (4 + 2) / 3 = 2 lines, which gives a height of 2 *
        // 100 + 61 = 261.
        v.BgBtnTeam.Size = new(PopupWidth, (teams + TeamsPerLine - 1) / TeamsPerLine * LineHeight + PopupEdge);
    }

    // ---- battles to watch again

    void BtnEvt_OpenBattleReport()
    {
        // Kept from the moment of the click: the group on show can change before the answer comes,
        // and the playback window must open the group that was asked for.
        var grade = mCurGrade;
        var team = mCurTeamIndex;
        Ask<S2C_PullCrossChildKnockoutBattle>(
            MessageBridge.Instance.C2S_PullCrossChildKnockoutBattle(Accessor.GetGroupKey(grade, team)),
            _ =>
            {
                if (IsOpened)
                    Root.Open<Window_CrossChildBattlePlay>()?.OpenWindow(grade, team);
            }
        );
    }
}
