/*
 * Shows a window of up to three knockout rounds, and a champion panel below them once fewer than
 * three are left. Fresh chooses the rounds from the shared accessor's KnockoutRound and fills one
 * panel for each; FreshTime passes the tick on to the panels. TimeOf gives the state of a round
 * from the same number. Battle reports are opened from records already held, or after asking the
 * server for them.
 */
using Engine;

namespace Client;

/// <summary>The knockout, in which everybody may lose once: the rounds around the one that comes next, and at last the final.</summary>
public sealed class Window_KingRaceKnockout : KingPage
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextTitleName;
        public ScrollView ScrollView;
        public TextButton BtnChangeSpellOrder;
        public TextButton BtnChampionList;
        public Button BtnQA;
        public SceneObject Part_KingRaceKnockoutInfo;
        public SceneObject Part_KingRaceChampion;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<Panel_KingRaceKnockoutInfo> mKnockoutInfos = [];
    /// <summary>
    /// Null until the champion panel is first needed, then kept and only shown or hidden.
    /// </summary>
    Panel_KingRaceChampion? mPanelChampion;

    internal static int Rounds => GameConstUtils.time_double_race_knockout_battle.Length;

    /// <summary>The page begins with the round before the next one, and ends with the last two.</summary>
    internal static int FirstShown => Math.Clamp(Race.KnockoutRound - 1, 0, Rounds - 2);

    /// <summary>The schedule with its last two rounds.</summary>
    protected override bool IsHeld => Race.KnockoutPlayerDicLose.Count > 0;

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.ScrollView.Position = new(0, 1);
        Init();
    }

    protected override void Fresh()
    {
        var v = mViewObj;
        InitHead(v.TextTitleName, v.BtnQA, "desc_king_knockout_rule", v.BtnChangeSpellOrder);
        v.BtnChampionList.SetOnAduioClick(OpenChampions);
        const int most = 3;
        // With 6 rounds in all, KnockoutRound 0 shows rounds 0 to 2, 4 shows rounds 3 and 4, and 5
        // shows round 4 alone. After the end the lower bound of 1 still keeps round 4 on the page.
        var count = Math.Clamp(Rounds - Race.KnockoutRound, 1, most);
        var content = v.ScrollView.Content!;
        Fill(mKnockoutInfos, v.Part_KingRaceKnockoutInfo, content.Node, [.. Enumerable.Range(FirstShown, count)], (panel, at) =>
            panel.InitItem(this, at)
        );
        // Hides a panel left from an earlier call when three rounds fill the page.
        mPanelChampion?.Object.SetActive(count < most);
        if (count == most)
            return;
        if (mPanelChampion == null)
        {
            var panel = v.Part_KingRaceChampion.Copy(content);
            panel.SetActive(true);
            mPanelChampion = panel.CheckAddComponent<Panel_KingRaceChampion>();
        }
        mPanelChampion.Object.MoveToLast(); // below rounds that an earlier edition had no need for
        mPanelChampion.InitChampionPanel(this);
    }

    protected override void FreshTime()
    {
        foreach (var panel in mKnockoutInfos)
            panel.FreshTime();
        mPanelChampion?.FreshTime();
    }

    /// <summary>What stands beside a round, and the time when it begins.</summary>
    internal static (string Title, string Time) TimeOf(int round)
    {
        // With current at 2, round 1 is over, round 3 has not begun and round 2 counts down. The
        // countdown is withheld while the group stage is still being fought, and once current
        // reaches Rounds all of them are over.
        var current = Race.KnockoutRound;
        if (round < current || current >= Rounds)
            return ("比斗已结束", "");
        if (round > current || Race.KingRaceStage == KingRaceStage.Group && Now < Race.GroupRaceEndTime)
            return ("比斗未开始", "");
        return ("距离比赛开始时间：", Countdown(Race.KnockoutNextBattleTime));
    }

    internal void BtnEvt_OpenBattleReport(int round, List<KingRacePlayer> players, bool isWinGroup)
    {
        // Records held for the round are used as they are, without a new request.
        if (Race.KnockoutBattleDic.ContainsKey(round))
            Open();
        else
            Ask<S2C_PullKingRaceDoubleKnockoutBattle>(MessageBridge.Instance.C2S_PullKingRaceDoubleKnockoutBattle(round), _ => Open());

        void Open()
        {
            // Looked up again because an answer may bring no battles for this round; the player is
            // then told so and no window opens.
            if (Race.KnockoutBattleDic.TryGetValue(round, out var battles))
                Root.Open<Window_KingRaceKnockoutBattlePlay>()?.OpenWindow(battles, players, round, isWinGroup);
            else
                Tell("暂无比斗信息");
        }
    }
}
