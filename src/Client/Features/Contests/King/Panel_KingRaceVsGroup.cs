/*
 * Lists the rounds of one group, two matches to a round, with results where they are known.
 * InitVsInfo makes a row for each round and lets it look up its matches by key in the given
 * results. The report button opens the battles held in the King race state, and asks the server
 * first if too few of them are there.
 */
using Engine;

namespace Client;

/// <summary>Who meets whom in a group, and how it went.</summary>
public sealed class Panel_KingRaceVsGroup : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public TextButton BtnBattleReport;
        public SceneNode RootVsGroup;
        public SceneObject Part_KingRaceVsGroup;
    }

    public sealed class BattleInfoObj : SmallViewObj
    {
        public Text TextTitle;
        public KingPair VsItem0;
        public KingPair VsItem1;
        /// <summary>
        /// Room for two matches, so a round may bring at most two full pairs, that is four players
        /// with perhaps one left over.
        /// </summary>
        KingPair[] VsInfoList => [VsItem0, VsItem1];

        public void InitItem(int round, List<KingRacePlayer> players, OrderedDictionary<int, int> results)
        {
            TextTitle.Value = $"第\r\n{TUtility.GetRankNumStrLower(round + 1)}\r\n轮";
            // Neighbours in the list meet each other; a last player without a partner is dropped.
            foreach (var (match, pair) in players.Chunk(2).Where(pair => pair.Length == 2).Index())
            {
                const int half = GameConstUtils.NUM_RACE_CHALLENGE_FOUR_BATTLE / 2;
                var isFought = results.TryGetValue(Race.GetGroupBattleKey(round, match, 0), out var leftWins);
                var isDraw = isFought && leftWins == half;
                // Were half 2, then 3 wins would give the match to the left, 2 make a draw and 1
                // give it to the right. A match not yet fought also leaves leftWins at 0, so
                // isFought has to keep it from showing as a loss.
                VsInfoList[match].Show(pair[0].GetName(), pair[1].GetName(), isFought && !isDraw ? leftWins > half : null, isDraw);
            }
        }
    }

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    readonly List<BattleInfoObj> mBattleInfoObjList = [];
    static KingRaceAccessor Race => State.KingRaceAccessor;

    public void InitVsInfo(WindowBase window, List<List<KingRacePlayer>> rounds, OrderedDictionary<int, int> results, int teamIndex)
    {
        // Comes before the loop, which expects a row at each round's index.
        TAppUtility.Instance.AddViewInstantiate(mBattleInfoObjList, mViewObj.Part_KingRaceVsGroup, mViewObj.RootVsGroup, rounds.Count);
        foreach (var (round, players) in rounds.Index())
            mBattleInfoObjList[round].InitItem(round, players, results);
        mViewObj.BtnBattleReport.SetOnAduioClick(() => BtnEvt_OpenGroupRaceBattle(window, rounds, teamIndex));
    }

    void BtnEvt_OpenGroupRaceBattle(WindowBase window, List<List<KingRacePlayer>> rounds, int teamIndex)
    {
        // Known battles suffice if they cover the rounds so far. With 2 rounds of 8 battles 16 are
        // needed, so 8 lead to a new request.
        if (
            Race.GroupRaceBattleDic.TryGetValue(teamIndex, out var known)
            && known.Count >= Race.GroupRaceRound * Race.GetGroupBattleNumPerRound()
        )
            Open();
        else
            window.Ask<S2C_PullKingRaceDoubleGroupBattle>(MessageBridge.Instance.C2S_PullKingRaceDoubleGroupBattle(teamIndex), _ => Open());

        void Open()
        {
            // Looked up afresh, since the entry may have come with the answer; if it is still
            // missing the player is told so.
            if (Race.GroupRaceBattleDic.TryGetValue(teamIndex, out var battles))
                Root.Open<Window_KingRaceGroupBattlePlay>()?.OpenWindow(battles, rounds);
            else
                Root.MessageBox.ShowInfo_OnlyOk("暂无比斗信息", Color.Black);
        }
    }
}
