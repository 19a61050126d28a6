using Engine;

namespace Client;

/// <summary>The battles of one side in a round of the knockout, match by match, to be watched again.</summary>
public sealed class Window_KingRaceKnockoutBattlePlay : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public SceneObject TextNull;
        public SceneObject Part_KingKnockoutBattleGroup;
        public ScrollView ScrollView;
    }

    public sealed class BattleGroupObj : SmallViewObj
    {
        public SceneObject Part_RacePlayBack;
        public SceneNode RootItem;
        internal readonly List<PlayBack> mPlayObjList = [];
    }

    const int Battles = 3;

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<BattleGroupObj> mBattleGroupList = [];

    /// <param name="players">neighbours meet</param>
    public void OpenWindow(OrderedDictionary<int, KingRaceResultInfo> battles, List<KingRacePlayer> players, int round, bool isWinGroup)
    {
        var v = mViewObj;
        var race = State.KingRaceAccessor;
        OpenWin();
        v.BtnMask.SetOnClick(CloseWindow);
        v.ScrollView.Position = new(0, 1);
        v.TextNull.SetActive(battles.Count == 0);
        v.ScrollView.Object.SetActive(battles.Count > 0);
        if (battles.Count == 0)
            return;
        // matches of those who have lost once are counted after the others, of whom there are as many, if any
        var first = !isWinGroup && race.GetKingRaceKnockoutVsInfo(true, round).Length > 0 ? players.Count / 2 : 0;
        Fill(
            mBattleGroupList,
            v.Part_KingKnockoutBattleGroup,
            v.ScrollView.Content!.Node,
            [.. players.Chunk(2).Where(pair => pair.Length == 2).Index()],
            (group, match) =>
                Fill(group.mPlayObjList, group.Part_RacePlayBack, group.RootItem, [.. Enumerable.Range(0, Battles)], (row, battle) =>
                    row.Show(
                        match.Item[0],
                        match.Item[1],
                        battle,
                        battles.GetValueOrDefault(race.GetKnockoutBattleKey(round, first + match.Index, battle))
                    )
                )
        );
    }
}
