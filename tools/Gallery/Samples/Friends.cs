/*
 * Fills the shared partner accessor with sample friends and opens the windows that show them.
 * Friends() writes the data and must run before a window reads it; the public methods then open a
 * window and return it. FirstFriend and FirstGroup tie the ids passed to the windows to that data.
 */
using Client;

// whom one visits
public static partial class Samples
{
    const int FirstFriend = 1201510101;

    /// <summary>Friends are grouped by the level that leads to them.</summary>
    const int FirstGroup = 31;

    static PartnerAccessor Friends()
    {
        var friends = PlayerPrefsBridge.Instance.PartnerAccessor;
        friends.IsInit = true;
        friends.VisitNum = 3;
        friends.VisitLastFreshTime = AppTimer.CurTimeStampMsSecond - 2_160_000;
        friends.CurVisitNpc = 0;
        friends.CurVisitEvent = 0;
        // Scores of 0 are skipped, so positions 5 and 7 add no entry: the ids end in 01 to 05 and
        // 07. Only position 0 is Got; position 1 also has 100 but stays UnGot.
        foreach (var (i, score) in new[] { 100, 100, 72, 28, 5, 0, 46, 0 }.Index())
            if (score > 0)
                friends.PartnerInfos[FirstFriend + i] = new()
                {
                    NpcIdx = FirstFriend + i,
                    Score = score,
                    MPartnerState = i == 0 ? PartnerInfo.PartnerState.Got : PartnerInfo.PartnerState.UnGot,
                };
        return friends;
    }

    [Shows("event")]
    public static WindowBase? Window_Partner(string? state = null)
    {
        // Friends() zeroes the current visit, so the event state has to be written after it and
        // before the window opens.
        var friends = Friends();
        if (state == "event")
        {
            friends.CurVisitNpc = FirstFriend;
            friends.CurVisitEvent = 1603010103;
        }
        UIRootMgr.Instance!.Open<WindowBig_WorldChoose>()?.OpenWindow(WindowBig_WorldChoose.ChildTab.Partner);
        return UIRootMgr.Instance.GetOpenWindow<Window_Partner>();
    }

    public static WindowBase? Window_VisitPartner()
    {
        return Opened<Window_VisitPartner>(window => window.OpenWindow(FirstFriend + 4, FirstGroup, null));
    }

    public static WindowBase? Window_Relationship()
    {
        Friends();
        return Opened<Window_Relationship>(window => window.OpenWindow(FirstGroup));
    }
}
