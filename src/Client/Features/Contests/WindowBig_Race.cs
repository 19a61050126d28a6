/*
 * Hosts the contests of the elite race as tabs and decides for each whether its live page or its
 * outcome is shown. OpenWindow wires the exit and hands the wanted tab to OpenTabs; ShowTab then
 * picks the page from the race's current stage. If the accessor already holds what the page needs,
 * it opens at once, otherwise the data is pulled and the page opens from the reply.
 */
using Engine;

namespace Client;

/// <summary>The contests of the elite race, in their order.</summary>
public enum RaceType { None = -1, Race0, Race1, Race2, Max }

/// <summary>The elite race: challenges in the sect, the groups of six, the last eight. Each tab shows how its contest stands, or how it ended.</summary>
public sealed class WindowBig_Race : HubWindow<RaceType>
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public TextButton BtnRace0, BtnRace1, BtnRace2;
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
    }

    protected override bool ShowTab(RaceType tab)
    {
        // A later contest's button stays hidden while its session number is 0.
        mViewObj.BtnRace1.Object.SetActive(Race.BreakoutSessionNum > 0);
        mViewObj.BtnRace2.Object.SetActive(Race.EightRaceSession > 0);
        switch (tab)
        {
            // The guarded case must stand before the plain one of the same tab: during RaceSect
            // the live page opens, in any other stage the results do.
            case RaceType.Race0 when Race.CurStage == RaceStage.RaceSect:
                OpenWith(Race.RaceSectPosList != null, RaceInfoType.RaceSectPos, () => OpenTab<Window_RaceSect>(w => w.OpenWindow()));
                break;
            case RaceType.Race0:
                OpenWith(Race.RaceSectEndList != null, RaceInfoType.RaceSectEndRank, () => OpenTab<Window_RaceResult>(w => w.OpenWindow(tab)));
                break;
            case RaceType.Race1 when Race.CurStage == RaceStage.RaceBreakout: return OpenTab<Window_RaceBreakout>(w => w.OpenWindow());
            case RaceType.Race1:
                OpenWith(Race.BreakoutEndList.Count > 0, RaceInfoType.RaceBreakoutEndWinner, () => OpenTab<Window_RaceResult>(w => w.OpenWindow(tab)));
                break;
            case RaceType.Race2:
                OpenWith(Race.EightPlayerList.Count > 0, RaceInfoType.EightRaceEndWinner, () => OpenTab<Window_RaceEight>(w => w.OpenWindow()));
                break;
        }
        return true;

        void OpenWith(bool isHeld, RaceInfoType needed, Action open)
        {
            // The reply may come after the player has closed the window or changed tabs, so the
            // tab that asked is compared with the current one before its page opens.
            if (isHeld) open();
            else Ask<S2C_PullRaceInfo>(MessageBridge.Instance.C2S_PullRaceInfo(needed, false), _ => { if (IsOpened && CurTab == tab) open(); });
        }
    }

    void BtnEvt_Exit()
    {
        RacePage.BackToDailyActivity();
        CloseWindow(CloseActionType.None);
    }
}
