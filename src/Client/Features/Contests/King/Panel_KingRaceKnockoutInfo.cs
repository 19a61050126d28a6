/*
 * Draws one round of the knockout as two stacked groups, first those without a loss and then those
 * with one. The outer panel fills both groups, and adds up the heights they have given themselves.
 * A group shows real names and results if its players are known, and otherwise labels that tell
 * where they will come from.
 */
using Engine;

namespace Client;

/// <summary>A round of the knockout: those who have not lost yet, and below them those who have once.</summary>
public sealed class Panel_KingRaceKnockoutInfo : SmallViewObj
{
    public Text TextRound;
    public Text TextTime;
    public Text TextTimeTitle;
    public Panel_KingRaceKnockoutGroup VsGroup0;
    public Panel_KingRaceKnockoutGroup VsGroup1;
    /// <summary>
    /// Kept for FreshTime, which gets no argument, so InitItem has to run first.
    /// </summary>
    int round;

    public void InitItem(Window_KingRaceKnockout window, int roundIndex)
    {
        round = roundIndex;
        TextRound.Value = $"比赛进程：第{TUtility.GetRankNumStrLower(roundIndex + 1)}轮";
        VsGroup0.InitItem(window, true, roundIndex);
        VsGroup1.InitItem(window, false, roundIndex);
        const int head = 85;
        // Must follow both InitItem calls, as they set the group heights. With 4 and 2 pairs this
        // is 85 + 409 + 263 = 757.
        View.Node.Height = head + VsGroup0.View.Node.Height + VsGroup1.View.Node.Height;
    }

    public void FreshTime() => (TextTimeTitle.Value, TextTime.Value) = Window_KingRaceKnockout.TimeOf(round);
}

/// <summary>One side of a round; bound to a KnockoutGroup.ui.xml.</summary>
public sealed class Panel_KingRaceKnockoutGroup : SmallViewObj
{
    public Image Bg;
    public Text TextTitle;
    public Button BtnBattleReport;
    public SceneNode RootItem;
    public SceneObject Part_KingRaceKnockoutVsItem;
    public SceneObject TextNull;

    public sealed class VsItemObj : KingPair
    {
        public Text TextOrder;
    }

    readonly List<VsItemObj> mVsItemObjs = [];

    public void InitItem(Window_KingRaceKnockout window, bool isWinGroup, int roundIndex)
    {
        var race = State.KingRaceAccessor;
        // For a round beyond KnockoutRound, players and winners are left empty, and the labels
        // take their place.
        var isKnown = race.KnockoutRound >= roundIndex;
        var players = isKnown ? race.GetKnockoutPlayer(roundIndex, isWinGroup) : [];
        var winners = isKnown ? race.GetKnockoutFinalWinnerList(roundIndex) : [];
        var labels = race.GetKingRaceKnockoutVsInfo(isWinGroup, roundIndex);
        // Two entries make a pair: 8 players, or 8 labels while no players are known, give 4 rows.
        var pairs = (players.Count > 0 ? players.Count : labels.Length) / 2;

        TextTitle.Value = isWinGroup ? "胜者组" : "败者组";
        TextNull.SetActive(pairs == 0);
        BtnBattleReport.Object.SetActive(pairs > 0);
        BtnBattleReport.SetOnAduioClick(() => window.BtnEvt_OpenBattleReport(roundIndex, players, isWinGroup));
        TAppUtility.Instance.AddViewInstantiate(mVsItemObjs, Part_KingRaceKnockoutVsItem, RootItem, pairs);
        for (var i = 0; i < pairs; i++)
        {
            var row = mVsItemObjs[i];
            var left = 2 * i;
            var right = left + 1;
            row.TextOrder.Value = $"{(isWinGroup ? "W" : "L")}{TUtility.NumberToChar(i + 1)}{roundIndex + 1}";
            // From the second round on, Expected cuts the last character off a label: X1 becomes
            // X胜者, and another ending such as X2 becomes X败者. In the first round labels are shown
            // as they are. Once players are known, an empty winners list gives null, or else each
            // left player would appear to have lost.
            if (players.Count == 0)
                row.Show(Expected(labels[left]), Expected(labels[right]), null);
            else
                row.Show(players[left].GetName(), players[right].GetName(), winners.Count == 0 ? null : HasWon(players[left]));
        }
        const int one = 190;
        const int further = 73;
        // 190 for one pair and 73 for each further one, so 3 pairs take 336. Without pairs the
        // height stays at 190.
        View.Node.Height = Bg.Node.Height = one + further * Math.Max(0, pairs - 1);

        bool HasWon(KingRacePlayer player) => winners.Contains(KingRaceAccessor.GetKingRacePlayerKey(player.Uid, player.ServerIdx));

        // a place in a group, or winner and loser of an earlier match
        string Expected(string label) => roundIndex == 0 ? label : label[..^1] + (label[^1] == '1' ? "胜者" : "败者");
    }
}
