/*
 * Shows the children's knockout and the record of its battles. The first method fills the accessor
 * with a grade, a group, scores and four players, opens the hall and then passes it a server
 * message as if the answer had just come in. The second builds on it: it lets the first open the
 * hall, stores the battles for the same group, presses the hall's report button and sends the
 * matching message. Data must be in place before its message is heard.
 */
using Client;

// the children's knockout of the realm war
public static partial class Samples
{
    /// <summary>The third group of sixteen after its first round; the last one when all is over.</summary>
    [Shows("groups", "fresh", "out", "over")]
    public static WindowBase? Window_CrossChildKnockout(string state = "")
    {
        War();
        var children = PlayerPrefsBridge.Instance.CrossChildAccessor;
        var now = AppTimer.CurTimeStampMsSecond;
        // The third group has index 2 in the first grade; when all is over the last grade has a
        // single group, index 0. Window_CrossChildBattlePlay repeats these pairs, so change both
        // together.
        var (grade, group) = state == "over" ? (2, 0) : (0, 2);
        children.KnockoutGradeIndex = grade;
        children.MyKnockoutTeam = group;
        children.MyKnockoutScore = state switch
        {
            "out" => -1,
            "over" => 3,
            _ => 0,
        };
        children.KnockoutNextBattleTime = now + 5_076_000;
        children.KnockoutBattleNum = state switch
        {
            "over" => 6,
            "fresh" => 0,
            _ => 1,
        };
        // The first six children of the table in places 0 to 5, all at full health and mana.
        children.ChildTeamDic = new(
            Table<Child>
                .Rows.Keys.Take(6)
                .Index()
                .Select(child =>
                    KeyValuePair.Create(
                        child.Index,
                        new ChildTowerData
                        {
                            Id = child.Item,
                            Hp = 10_000,
                            Mp = 10_000,
                        }
                    )
                )
        );
        // Wins of the four players. After one round the first and the fourth have won; when all is
        // over the first has won again and stands at 2.
        int[] points = state switch
        {
            "fresh" => [0, 0, 0, 0],
            "over" => [2, 0, 0, 1],
            _ => [1, 0, 0, 1],
        };
        // For "out" the players are stored under group 0, while the player's own group stays 2.
        var key = CrossChildAccessor.GetGroupKey(grade, state == "out" ? 0 : group);
        children.BreakoutPlayerDic[key] = new()
        {
            Round = points.Max(),
            PlayerList =
            [
                .. points.Select(
                    (point, i) =>
                        new CrossBreakoutPlayer
                        {
                            PlayerUid = i + 1,
                            ServerIdx = i + 1,
                            Point = point,
                            Name = names[i + 3],
                        }
                ),
            ],
        };
        var hall = UIRootMgr.Instance!.Open<Window_CrossChildKnockout>(CloseUIEvent.CloseAll);
        hall?.OpenWindow();
        // The hall must be open to receive this, and the players must already be stored. The
        // button for the groups is pressed only afterwards.
        Hear(new S2C_PullCrossChildKnockoutGroup());
        if (state == "groups" && hall != null)
            Press(hall, "BtnSwitchTeam");
        return hall;
    }

    [Shows("last", "none")]
    public static WindowBase? Window_CrossChildBattlePlay(string state = "")
    {
        var hall = Window_CrossChildKnockout(state == "last" ? "over" : "");
        var (grade, group) = state == "last" ? (2, 0) : (0, 2);
        // The key must be that of the group the hall was opened on, or the report button would
        // lead to other data. Dividing i by 3 gives the match: 0 to 2 are places 0 and 1, 3 to 5
        // places 2 and 3, 6 to 8 places 0 and 3. Six battles therefore stop before the final, and
        // nine include it.
        PlayerPrefsBridge.Instance.CrossChildAccessor.BattleReportDic[CrossChildAccessor.GetGroupKey(grade, group)] =
        [
            .. Enumerable
                .Range(
                    0,
                    state switch
                    {
                        "last" => 9,
                        "none" => 0,
                        _ => 6,
                    }
                )
                // three battles a match: 0 beats 1, 3 beats 2, then 0 and 3 meet
                .Select(i => new CrossChildBattleItem
                {
                    AtkPos = i / 3 is 1 ? 2 : 0,
                    DefPos = i / 3 is 0 ? 1 : 3,
                    WinerPos =
                        i % 3 == 1 ? 1
                        : i / 3 is 1 ? 3
                        : 0,
                }),
        ];
        if (hall != null)
            Press(hall, "BtnBattleReport");
        Hear(new S2C_PullCrossChildKnockoutBattle());
        // The button opens the window, not this method, so it is looked up among the open ones and
        // may be null.
        return UIRootMgr.Instance!.GetOpenWindow<Window_CrossChildBattlePlay>();
    }
}
