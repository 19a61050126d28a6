/*
 * Plays back the knockout battles of one child group, one page per round. OpenWindow looks up the
 * group's battles and players in State.CrossChildAccessor by group key, so they have to be pulled
 * before the call; what is missing counts as empty. It then starts the pager, whose callback
 * passes the page to InitPanel, which cuts that round's slice from the flat battle list and fills
 * the rows.
 */
using Engine;

namespace Client;

/// <summary>The battles of one group of children, a page for each round, to be watched again.</summary>
public sealed class Window_CrossChildBattlePlay : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public SceneObject TextNull;
        public SceneObject Part_RacePlayBack;
        public SceneNode root;
        public Pager Pager;
    }

    /// <summary>Of a match.</summary>
    const int Battles = 3;

    /// <summary>Battles of the first round, which has two matches; the second has one.</summary>
    const int FirstRound = 2 * Battles;

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<PlayBack> mPlayBackList = [];
    List<CrossChildBattleItem> mBattleItemList = [];
    List<CrossBreakoutPlayer> mPlayerList = [];

    public void OpenWindow(int gradeIndex, int curTeamIndex)
    {
        var v = mViewObj;
        var children = State.CrossChildAccessor;
        var key = CrossChildAccessor.GetGroupKey(gradeIndex, curTeamIndex);
        OpenWin();
        v.BtnMask.SetOnClick(CloseWindow);
        mBattleItemList = children.BattleReportDic.GetValueOrDefault(key) ?? [];
        mPlayerList = children.BreakoutPlayerDic.GetValueOrDefault(key)?.PlayerList ?? [];
        var rounds = mBattleItemList.Count > FirstRound ? 2 : 1;
        // Seven or more battles mean that the second round has begun and give two pages; rounds -
        // 1 is the zero-based index of the latest round.
        v.Pager.Begin(rounds, 1, () => InitPanel(v.Pager.Page), page => $"第{TUtility.GetRankNumStrLower(page + 1)}轮", rounds - 1);
    }

    void InitPanel(int round)
    {
        var v = mViewObj;
        var first = round * FirstRound;
        var need = round < 1 ? FirstRound : Battles;
        // A round shows only when complete. With 9 battles page 0 takes 0 to 5 and page 1 takes 6
        // to 8; with 8 battles page 1 shows the notice instead.
        var isWhole = mBattleItemList.Count >= first + need;
        v.TextNull.SetActive(!isWhole);
        v.root.Object.SetActive(isWhole);
        if (isWhole)
            Fill(mPlayBackList, v.Part_RacePlayBack, v.root, [.. mBattleItemList[first..(first + need)].Index()], (row, battle) =>
                row.Show(
                    GetPlayerName(battle.Item.AtkPos),
                    GetPlayerName(battle.Item.DefPos),
                    battle.Item.WinerPos == battle.Item.AtkPos,
                    $"第{battle.Index % Battles + 1}场",
                    battle.Item.BattleIdx,
                    isCross: true
                )
            );
    }

    /// <summary>
    /// Positions index the player list; one outside it, negative ones too, gives 未知.
    /// </summary>
    string GetPlayerName(int pos) => mPlayerList.ElementAtOrDefault(pos)?.Name ?? "未知";
}
