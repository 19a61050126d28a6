/*
 * Hosts the three tabs of the elite race and chooses which child window a tab opens. OpenWindow
 * wires the exit and passes the first tab to OpenTabs. ShowTab then decides by the current stage
 * and by whether the needed list is already held: with the data there it opens the child at once,
 * otherwise it requests the data and opens the child after the reply.
 */
using Engine;

namespace Client;

/// <summary>The contests of the elite race, in their order.</summary>
public enum RaceType
{
    None = -1,
    Race0,
    Race1,
    Race2,
    Max,
}

/// <summary>
/// The elite race: challenges in the sect, the groups of six, the last eight. Each tab shows how its contest stands, or
/// how it ended.
/// </summary>
public sealed class WindowBig_Race : HubWindow<RaceType>
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public TextButton BtnRace0;
        public TextButton BtnRace1;
        public TextButton BtnRace2;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override TextButton[] Tabs => [mViewObj.BtnRace0, mViewObj.BtnRace1, mViewObj.BtnRace2];
    static RaceAccessor Race => State.RaceAccessor;

    public void OpenWindow(RaceType child)
    {
        OpenWin();
        mViewObj.BtnExit.SetOnAduioClick(BtnEvt_Exit);
        LobbySceneMainUIMgr.Instance?.SetDownRoot(false);
        OpenTabs(child);
        FollowStage(() => (Race.CurStage, Race.IsFresh(Now)), () => Window_DailyActivity.EnterRace(this));
    }

    /// <summary>
    /// Returns what OpenTab returns, or false when the data must first be fetched or the tab is no
    /// contest.
    /// </summary>
    protected override bool ShowTab(RaceType tab)
    {
        mViewObj.BtnRace1.Object.SetActive(Race.BreakoutSessionNum > 0);
        mViewObj.BtnRace2.Object.SetActive(Race.EightRaceSession > 0);
        switch (tab)
        {
            // The guarded case must stand before the plain one: Race0 shows live positions only
            // during RaceSect, and its final ranks at every other stage.
            case RaceType.Race0 when Race.CurStage == RaceStage.RaceSect:
                return OpenWith<Window_RaceSect>(Race.RaceSectPosList != null, RaceInfoType.RaceSectPos, w => w.OpenWindow());
            case RaceType.Race0:
                return OpenWith<Window_RaceResult>(Race.RaceSectEndList != null, RaceInfoType.RaceSectEndRank, w => w.OpenWindow(tab));
            case RaceType.Race1 when Race.CurStage == RaceStage.RaceBreakout:
                return OpenTab<Window_RaceBreakout>(w => w.OpenWindow());
            case RaceType.Race1:
                return OpenWith<Window_RaceResult>(Race.BreakoutEndList.Count > 0, RaceInfoType.RaceBreakoutEndWinner, w =>
                    w.OpenWindow(tab)
                );
            case RaceType.Race2:
                return OpenWith<Window_RaceEight>(Race.EightPlayerList.Count > 0, RaceInfoType.EightRaceEndWinner, w => w.OpenWindow());
            default:
                return false;
        }

        bool OpenWith<T>(bool isHeld, RaceInfoType needed, Action<T> open)
            where T : WindowBase
        {
            if (isHeld)
                return OpenTab(open);
            // ShowLate gets the tab this request was made for, since another may be chosen before
            // the reply. The list is not tested again then, so a child can open on an empty one.
            Ask<S2C_PullRaceInfo>(MessageBridge.Instance.C2S_PullRaceInfo(needed, false), _ => ShowLate(tab, () => OpenTab(open)));
            return false;
        }
    }

    void BtnEvt_Exit()
    {
        RacePage.BackToDailyActivity();
        CloseWindow();
    }
}
