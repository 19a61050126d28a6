/*
 * Hosts the four stages of the contest as tabs and sees to it that a page has its data before it
 * opens. Enter is the way in: it pulls the schedule if needed and then opens the window on the
 * running stage. ShowTab first refuses stages that have not begun, then opens the page at once if
 * its data is held, or asks the server and opens it when the answer comes. The knockout differs in
 * that it pulls single rounds that are missing.
 */
using Engine;

namespace Client;

/// <summary>The contest of the worlds: entry, grading, groups and knockout, each with its page.</summary>
public sealed class WindowBig_KingRace : HubWindow<WindowBig_KingRace.ChildTab>
{
    /// <summary>
    /// The order is binding: a tab's value is its stage's value less one, and it matches the order
    /// of Tabs.
    /// </summary>
    public enum ChildTab
    {
        EntryRace,
        GradeRace,
        GroupRace,
        KnockoutRace,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public TextButton BtnTab2;
        public TextButton BtnTab3;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override TextButton[] Tabs => [mViewObj.BtnTab0, mViewObj.BtnTab1, mViewObj.BtnTab2, mViewObj.BtnTab3];
    static KingRaceAccessor Race => State.KingRaceAccessor;

    /// <summary>With a schedule that still holds.</summary>
    public static void Enter(WindowBase from)
    {
        if (!Race.IsNeedPull(Now))
            Open();
        else
            from.Ask<S2C_PullKingRaceInfo>(MessageBridge.Instance.C2S_PullKingRaceInfo(KingRaceStage.None), _ => Open());

        static void Open() => Root.Open<WindowBig_KingRace>(CloseUIEvent.CloseAll)?.OpenWindow();
    }

    /// <summary>On the stage that runs.</summary>
    public void OpenWindow()
    {
        OpenWin();
        LobbySceneMainUIMgr.Instance?.SetDownRoot(false);
        mViewObj.BtnExit.SetOnAduioClick(BtnEvt_Exit);
        // Stage 1 is tab 0; ShowTab adds the one back to get the stage it asks for.
        OpenTabs((ChildTab)((int)Race.KingRaceStage - 1));
        // Both are lambdas, so the stage is read when asked for and not fixed at this moment.
        FollowStage(() => Race.KingRaceStage, () => Enter(this));
    }

    void BtnEvt_Exit() => RacePage.BackToDailyActivity(CloseUIEvent.CloseAll);

    protected override bool ShowTab(ChildTab tab)
    {
        var stage = (KingRaceStage)((int)tab + 1);
        // Lets the first page skip both the check of the time and the check for held data, except
        // for the knockout, which does not use it. Once a tab is current this is false.
        var arrives = CurTab == null && Race.KingRaceStage == stage; // the running stage's page came with the schedule
        switch (tab)
        {
            case ChildTab.EntryRace:
                return OpenWith<Window_KingRaceEntry>(Race.IsEntryInit, w => w.OpenWindow());
            case ChildTab.GradeRace:
                return (arrives || IsOpen(Race.EntryEndTime, "desc_king_race_grade_notopen"))
                    && OpenWith<Window_KingRaceGrade>(Race.IsGradeInit, w => w.OpenWindow());
            case ChildTab.GroupRace:
                return (arrives || IsOpen(Race.GradeEndTime, "desc_king_race_group_notopen"))
                    && OpenWith<Window_KingRaceGroup>(Race.IsGroupInit, w => w.OpenWindow());
            case ChildTab.KnockoutRace:
                return IsOpen(Race.GroupRaceEndTime, "desc_king_race_knockout_notopen") && OpenKnockout();
            default:
                return false;
        }

        // False here means not opened yet, not that it failed: after a request the page is opened
        // through ShowLate, which is given the tab it was meant for.
        bool OpenWith<T>(bool isHeld, Action<T> open)
            where T : WindowBase
        {
            if (arrives || isHeld)
                return OpenTab(open);
            Ask<S2C_PullKingRaceInfo>(MessageBridge.Instance.C2S_PullKingRaceInfo(stage), _ => ShowLate(tab, () => OpenTab(open)));
            return false;
        }
    }

    /// <summary>
    /// Tells the player why when it returns false, so callers need only stop. The moment of the
    /// start itself counts as open.
    /// </summary>
    static bool IsOpen(long since, string otherwise)
    {
        if (Now >= since)
            return true;
        Refuse(LobbyDialogue.GetDescStr(otherwise));
        return false;
    }

    /// <summary>With the rounds on its page that have been drawn.</summary>
    bool OpenKnockout()
    {
        var first = Window_KingRaceKnockout.FirstShown;
        // KnockoutRound is an index, so one more gives the count, capped at Rounds. With a first
        // round of 2 and KnockoutRound 3, rounds 2 and 3 are checked. The count must not lie below
        // first, because Enumerable.Range throws on a negative length.
        var drawn = Math.Min(Race.KnockoutRound + 1, Window_KingRaceKnockout.Rounds);
        var needed = Race.GetKnockoutNeedPullRounds([.. Enumerable.Range(first, drawn - first)]);
        // If no round is missing the page opens at once; otherwise only the missing ones are
        // requested, and the result is false until they arrive.
        if (needed.Count == 0)
            return Open();
        Ask<S2C_PullKingRaceDoubleKnockoutRound>(MessageBridge.Instance.C2S_PullKingRaceDoubleKnockoutRound(needed), _ =>
            ShowLate(ChildTab.KnockoutRace, Open)
        );
        return false;

        bool Open() => OpenTab<Window_KingRaceKnockout>(w => w.OpenWindow());
    }
}
