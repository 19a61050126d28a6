/*
 * Turns a click on a map cell into the window of the contest that lies there. BtnEvt_Open picks
 * the path by the cell's type; most paths then test whether the data in the shared accessors is
 * initialised and not past its time, open the window at once if so, and otherwise send a pull
 * whose callback opens it. Cities choose by the player's right to fight instead. The callbacks
 * ignore the reply itself and read the accessors again, so they count on the new data being stored
 * there before they run.
 */
using City = Shared.CrossMap.CrossCityEnum;
using Stage = Shared.CrossSoloInfo.CrossSoloStage;

namespace Client;

// from the map into the contests: what the client holds and is still true is shown at once, the rest is asked for first
public sealed partial class Window_CrossMap
{
    void BtnEvt_Open(int pos)
    {
        // Without a map the value is null and no case matches, so the click does nothing. A cell
        // past the end of Type gets the enum's zero value.
        switch (mMap?.Type.ElementAtOrDefault(pos))
        {
            case City.PlayerMain or City.NpcCity:
                EnterCity(pos);
                break;
            case City.ChampionCity:
                OpenCrossChampion();
                break;
            case City.PVPCity:
                PullSoloInfo();
                break;
            case City.BOSS1:
                OpenCrossBoss(true);
                break;
            case City.BOSS2:
                OpenCrossBoss(false);
                break;
            case City.CrossChild:
                OpenCrossChild();
                break;
        }
    }

    // ---- cities: who can fight there sees the teams, everybody else what has happened

    void EnterCity(int pos)
    {
        // Set before the branches because OpenCity takes the city from this field, also when it
        // runs later out of a reply.
        mCurChooseCity = pos;
        // The order of the tests counts. A missing or inactive city ends in a message; then the
        // right to fight there leads to the teams, which are pulled afresh. Whoever fails that
        // test, for example because the city lies in ruins, gets the battle report: at once if
        // HistroyMatchList already has this city, else after a pull.
        if (Cross.GetCrossCityItem(pos) is not { } city)
            Tell("城池信息获取失败");
        else if (!city.IsActive)
            Tell("该城池尚未开启");
        else if (Cross.IsServerCanOpen(Player.CurServerId, pos) && Player.isCanEnterCrossCity() && !city.IsRuins)
            Ask<S2C_PullCrossCityTeamers>(MessageBridge.Instance.C2S_PullCrossCityTeamers(pos), _ =>
                OpenCity(WindowBig_CrossCity.ChildTab.Team)
            );
        else if (Cross.HistroyMatchList.ContainsKey(pos))
            OpenCity(WindowBig_CrossCity.ChildTab.BattleReport);
        else
            Ask<S2C_PullCrossCityBattle>(MessageBridge.Instance.C2S_PullCrossCityBattle(pos), _ =>
                OpenCity(WindowBig_CrossCity.ChildTab.BattleReport)
            );
    }

    void OpenCity(WindowBig_CrossCity.ChildTab tab) => Root.Open<WindowBig_CrossCity>()?.OpenWindow(mCurChooseCity, tab);

    // ---- champions

    void OpenCrossChampion()
    {
        if (Cross.IsCrossChampionInit && !Cross.CrossChampionInfo.IsNeedPullChampionInfo(Now))
            Open();
        else
            Ask<S2C_PullCrossChampionInfo>(MessageBridge.Instance.C2S_PullCrossChampionInfo(), _ => Open());

        static void Open() => Root.Open<Window_CrossChampion>()?.OpenWindow();
    }

    // ---- the ring

    static bool IsSoloOver =>
        Cross.CrossSoloInfo.CurSoloStage == Stage.SoloReward
        || IsBetween(Cross.CrossSoloInfo.CrossSoloRewardStartTime, Cross.CrossSoloInfo.CrossSoloRewardEndTime);

    /// <summary>
    /// Three ways lead on. Contest over, champions held and nothing stale: the window opens with no
    /// request. Stale or over without champions: the whole solo info is pulled. Still running and
    /// not stale: the list of ring holders alone is pulled, because holders change while the battle
    /// goes on.
    /// </summary>
    void PullSoloInfo()
    {
        var solo = Cross.CrossSoloInfo;
        // Held data is stale when it still names a stage whose end time has passed. A battle stage
        // that ended at 500 is stale at 501 but not at 500.
        var isStale =
            !Cross.IsSoloInfoInit
            || solo.CurSoloStage == Stage.SoloReward && Now > solo.CrossSoloRewardEndTime
            || solo.CurSoloStage == Stage.SoloBattle && Now > solo.CrossSoloBattleEndTime;
        if (!isStale && IsSoloOver && solo.SoloAreaChampoin.Count > 0)
            OpenSolo();
        else
            State.Pull(isStale || IsSoloOver ? PullInfoType.CrossSoloInfo : PullInfoType.CrossSoloPosList, 0, () =>
            {
                // The map may have been closed while the pull was under way; then no window may
                // pop up.
                if (IsOpened)
                    OpenSolo();
            });
    }

    static void OpenSolo()
    {
        // Judged anew here and not handed in, so that after a pull the new stage and times choose
        // the window.
        if (IsSoloOver)
            Root.Open<Window_CrossSoloReward>()?.OpenWindow();
        else
            Root.Open<Window_CrossSolo>()?.OpenWindow();
    }

    // ---- beasts

    void OpenCrossBoss(bool isAtkBoss)
    {
        var boss = Cross.CrossBossInfo;
        // Both the beast's next coming and the next rank pull must still lie ahead; a time equal
        // to Now counts as fresh. One of them in the past is enough to ask for the info again.
        var isFresh = isAtkBoss
            ? Cross.IsCrossAtkBossInit && boss.NextAtkBossFreshTime >= Now && boss.NextPullAtkBossRank >= Now
            : Cross.IsCrossDefBossInit && boss.NextDefBossFreshTime >= Now && boss.NextPullDefBossRank >= Now;
        if (isFresh)
            EnterBoss(isAtkBoss);
        else
            Ask<S2C_PullCrossBossInfo>(MessageBridge.Instance.C2S_PullCrossBossInfo(isAtkBoss), _ => EnterBoss(isAtkBoss));
    }

    static bool IsAtkBossThere => IsBetween(Cross.CrossBossInfo.AtkBossStartTime, Cross.CrossBossInfo.AtkBossEndTime);
    static bool IsDefBossThere => IsBetween(Cross.CrossBossInfo.DefBossStartTime, Cross.CrossBossInfo.DefBossEndTime);

    /// <summary>
    /// The second gate, for the scores by server. It runs after OpenCrossBoss has made sure of the
    /// beast's own times, and may send one more request before the window opens.
    /// </summary>
    void EnterBoss(bool isAtkBoss)
    {
        var boss = Cross.CrossBossInfo;
        var nextRank = isAtkBoss ? boss.NextPullAtkBossRank : boss.NextPullDefBossRank;
        var scores = isAtkBoss ? boss.AtkServerScoreDic : boss.DefServerScoreDic;
        // While the beast is there its scores move, so they age with the next pull time. Once it
        // is gone they are asked for only if none are held: with three servers in the dictionary
        // the window opens at once, however old nextRank is.
        var isStale = IsThere() ? nextRank < Now : scores.Count == 0;
        if (isStale)
            Ask<S2C_PullCrossBossRank>(MessageBridge.Instance.C2S_PullCrossBossRank(isAtkBoss), _ => Open());
        else
            Open();

        // A function and not a stored value, because the beast may leave between the request and
        // the reply; Open tells the window how things stand at that moment.
        bool IsThere() => isAtkBoss ? IsAtkBossThere : IsDefBossThere;
        void Open() => Root.Open<Window_CrossBoss>()?.OpenWindow(isAtkBoss, IsThere());
    }

    // ---- children

    void OpenCrossChild()
    {
        var children = State.CrossChildAccessor;
        // The same rule as at the ring: never initialised, or still in a stage whose end has
        // passed.
        var isStale =
            !children.IsInit
            || children.CurStage == CrossChildAccessor.CrossChildStage.Expedition && Now > children.ExpeditionEndTime
            || children.CurStage == CrossChildAccessor.CrossChildStage.Knockout && Now > children.KnockoutEndTime;
        if (isStale)
            Ask<S2C_PullCrossChild>(MessageBridge.Instance.C2S_PullCrossChild(), _ => OpenCorssChildWindow());
        else
            OpenCorssChildWindow();
    }

    internal static void OpenCorssChildWindow()
    {
        // The stage is read after the pull, if there was one. In a stage other than these two no
        // window opens and nothing is said.
        switch (State.CrossChildAccessor.CurStage)
        {
            case CrossChildAccessor.CrossChildStage.Expedition:
                Root.Open<Window_CrossChildExpedition>(CloseUIEvent.CloseAll)?.OpenWindow();
                break;
            case CrossChildAccessor.CrossChildStage.Knockout:
                Root.Open<Window_CrossChildKnockout>(CloseUIEvent.CloseAll)?.OpenWindow();
                break;
        }
    }
}
