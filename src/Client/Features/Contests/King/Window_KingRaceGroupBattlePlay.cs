/*
 * Lists a group's battles under up to three round headings, each row offering a replay. The caller
 * hands in the records by key and the players by round, and OpenWindow fills the rows from these
 * without asking the server. A round is shown only when enough records for all its battles are
 * there.
 */
using Engine;

namespace Client;

/// <summary>All battles of a group, round by round, to be watched again.</summary>
public sealed class Window_KingRaceGroupBattlePlay : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public SceneObject TextNull;
        public SceneObject Part_RacePlayBack;
        public RoundViewObj Round0;
        public RoundViewObj Round1;
        public RoundViewObj Round2;
        public ScrollView ScrollView;
    }

    public sealed class RoundViewObj : SmallViewObj
    {
        public Text TextTitle;
        public SceneNode RootItem;
        internal readonly List<PlayBack> BattlePlayObjList = [];
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    /// <summary>
    /// The place in the array is the round number, from 0.
    /// </summary>
    RoundViewObj[] mRoundViewObjList => [mViewObj.Round0, mViewObj.Round1, mViewObj.Round2];

    public void OpenWindow(OrderedDictionary<int, KingRaceResultInfo> battles, List<List<KingRacePlayer>> rounds)
    {
        var v = mViewObj;
        var race = State.KingRaceAccessor;
        OpenWin();
        v.BtnMask.SetOnClick(CloseWindow);
        v.TextNull.SetActive(battles.Count == 0);
        v.ScrollView.Position = new(0, 1);
        var perRound = race.GetGroupBattleNumPerRound();
        foreach (var (round, view) in mRoundViewObjList.Index())
        {
            // Whole division drops a round that is not complete: with 12 battles to a round, 30
            // records give 2 rounds. The list of pairings limits the number as well.
            var isFought = round < Math.Min(rounds.Count, battles.Count / perRound);
            view.View.Object.SetActive(isFought);
            if (!isFought)
                continue;
            view.TextTitle.Value = $"第{TUtility.GetRankNumStrLower(round + 1)}轮";
            Fill(view.BattlePlayObjList, v.Part_RacePlayBack, view.RootItem, [.. Enumerable.Range(0, perRound)], (row, i) =>
            {
                // Splits the running number into match and battle: with 3 battles to a match, row
                // 4 is match 1, battle 1, fought by players 2 and 3 of the round.
                var (match, battle) = Math.DivRem(i, GameConstUtils.NUM_RACE_CHALLENGE_FOUR_BATTLE);
                // A missing record is passed as null, and the row then shows no result and its
                // replay button is off.
                row.Show(
                    rounds[round][2 * match],
                    rounds[round][2 * match + 1],
                    battle,
                    battles.GetValueOrDefault(race.GetGroupBattleKey(round, match, battle))
                );
            });
        }
    }
}
