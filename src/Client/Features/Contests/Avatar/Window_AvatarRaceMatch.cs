/*
 * Follows the knockout grades before the last eight: the grade and round at hand, the time to the
 * next battle, and the player's own state and opponent. Fresh copies the battle time and the state
 * from Avatar into fields and writes the texts from them. Each second Step compares those copies
 * with Avatar: if they are equal only the countdowns move, otherwise the window is redrawn. Once
 * the grade reaches LastEight, Step hands over to the window of the last eight instead.
 */
using Engine;

namespace Client;

/// <summary>From 128 avatars down to the last eight: a grade each evening, and how far the own one has come.</summary>
public sealed class Window_AvatarRaceMatch : AvatarPage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnTab0;
        public Button BtnExit;
        public Button BtnQA;
        public SceneObject Panel_Bottom;
        public SceneObject VsInfo;
        public SceneObject TextNull;
        public Text TextTitle;
        public Text TextNextRound;
        public Text TextNextRoundTime;
        public Text TextMyRank;
        public Text TextMyState;
        public Text TextMyRound;
        public Text TextMyRoundTime;
        public Text TextSect0;
        public Text TextSect1;
        public Text TextPlayer0;
        public Text TextPlayer1;
        public Image MarkBreakOut;
    }

    // the player's state: has lost, has won and waits for the next group, has a battle ahead
    const int Out = 0;
    const int Through = 1;
    const int Meets = 2;

    const string InProgress = "当前状态：<color=#117622FF>进行中</color> ";

    ViewObj mViewObj => field ??= new(mViewBase);
    /// <summary>
    /// The battle time and state last drawn. Fresh has to set both together, or Step would take the
    /// difference for news every second.
    /// </summary>
    long mNextRoundTime;
    int mShownState;

    /// <summary>0 while no battle of the player is set.</summary>
    long mMyNextRoundTime;

    public void OpenWindow()
    {
        OpenWin();
        var v = mViewObj;
        Fresh();
        v.BtnTab0.TextBtn!.Value = AvatarAccessor.GetStageName(Avatar.RaceStage);
        v.BtnTab0.On = false;
        v.BtnExit.SetOnAduioClick(Leave);
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_avatar_race_match"));
        v.Panel_Bottom.CheckAddComponent<Panel_AvatarBtn>().Init();
    }

    /// <summary>
    /// Capped at the final, so that asking for the grade after the last one still names a grade:
    /// index 7 is read as 6.
    /// </summary>
    static string Grade(int index) => $"{Avatar.GetRaceMatchGrade(Math.Min(Final, index))}强";

    void Fresh()
    {
        var v = mViewObj;
        var state = mShownState = Avatar.MyRaceGroupState;
        var grade = Math.Min(Final, Avatar.RaceMatchGradeIndex);
        v.TextTitle.Value = $"{Grade(grade)}赛";
        // The round counts from 0 and is shown from 1, so round 0 reads as 1. A grade without an
        // entry in the table does not throw.
        v.TextNextRound.Value =
            $"下一场次：{Avatar.RaceMatchTodayBattleRound + 1}/{GameConstUtils.max_avatar_race_group_together_round.ElementAtOrDefault(grade)}";
        // A negative grade means the player did not get into the knockout.
        v.TextMyRank.Value = Avatar.MyRaceGrade < 0 ? "当前成绩：未入围" : $"当前成绩：{Grade(Avatar.MyRaceGrade)}";
        v.MarkBreakOut.Object.SetActive(state == Through);
        mNextRoundTime = Avatar.RaceMatchNextBattleTime;
        // Stays 0 in the other two states, so that FreshTime does not write a countdown over the
        // fixed words set below.
        mMyNextRoundTime = state == Meets ? Avatar.MyRaceMatchBattleTime : 0;

        switch (state)
        {
            case Out:
                v.TextMyState.Value = "当前状态：<color=#FF0000FF>已淘汰</color> ";
                v.TextMyRound.Value = "下场比赛：无";
                v.TextMyRoundTime.Value = "剩余时间：无";
                break;
            case Through:
                v.TextMyState.Value = InProgress;
                // The player has won the current grade, so the next battle belongs to the one
                // after: grade 2 names grade 3.
                v.TextMyRound.Value = $"下场比赛：{Grade(Avatar.MyRaceGrade + 1)}赛";
                v.TextMyRoundTime.Value = "剩余时间：等待分组";
                break;
            case Meets:
                v.TextMyState.Value = InProgress;
                // The battle ahead is still in the player's current grade, so nothing is added
                // here. Its remaining time is written by FreshTime at the end.
                v.TextMyRound.Value = $"下场比赛：{Grade(Avatar.MyRaceGrade)}赛";
                break;
        }

        // Only a player who is out has no pair to show. One who waits for the next group still
        // sees the opponent that Avatar holds.
        v.VsInfo.SetActive(state != Out);
        v.TextNull.SetActive(state == Out);
        if (state != Out)
        {
            v.TextPlayer0.Value = Player.Name;
            v.TextSect0.Value = Sect.GetSectName(Player.MySect);
            v.TextPlayer1.Value = Avatar.MyRaceEnemyName;
            v.TextSect1.Value = Sect.GetSectName(Avatar.MyRaceEnemySect);
        }
        FreshTime();
    }

    void FreshTime()
    {
        mViewObj.TextNextRoundTime.Value = TimeLeft(mNextRoundTime);
        if (mMyNextRoundTime != 0)
            mViewObj.TextMyRoundTime.Value = TimeLeft(mMyNextRoundTime);
    }

    protected override void Step()
    {
        // Checked first, because the code below may open another window, which a closed one must
        // not do.
        if (!IsOpened || !Clock.EachSecond)
            return;
        // the server tells what has come of a battle to who is online, and at midnight whom one meets next
        if ((mNextRoundTime, mShownState) == (Avatar.RaceMatchNextBattleTime, Avatar.MyRaceGroupState))
            FreshTime();
        else if (Avatar.RaceMatchGradeIndex < LastEight)
            Fresh();
        else
            OpenStage(Avatar.RaceStage);
    }
}
