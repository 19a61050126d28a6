/*
 * Lists the events of one travel site in two groups: those done once, with progress, and the
 * repeatable ones, without. OpenWindow splits the site's ids into the groups and calls the private
 * Fill for each, which looks up the table rows and writes name and result.
 */
using Engine;

namespace Client;

/// <summary>All events of a place and how far the player has come with each.</summary>
public sealed class Window_HangSiteEvents : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button ButtonClose;
        public SceneObject Part_ItemTravelEvent;
        public SceneNode RootEventItem;
        public SceneNode RootNormalEventItem;
    }

    public sealed class EventItemObj : SmallViewObj
    {
        public Text TextName;
        public Text TextResult;
    }

    readonly List<EventItemObj> SoleEventItemList = [];
    readonly List<EventItemObj> RepeatEventItemList = [];
    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow(int travelId)
    {
        OpenWin();
        mViewObj.ButtonClose.SetOnAduioClick(CloseWindow);
        if (Table<Travel>.Get(travelId) is not { } site)
            return;
        // A copy, so that removing the repeatable ids leaves the table row untouched: events 1, 2,
        // 3 with 2 repeatable give 1 and 3.
        var sole = site.EventList.ToList();
        foreach (var id in site.RepeatList)
            sole.Remove(id);
        var progress = State.GetTravelEventProgressCopy(travelId);
        Fill(SoleEventItemList, mViewObj.RootEventItem, sole, e =>
        {
            // An event without a progress entry counts as 0 steps, so one with three steps shows
            // 0/3.
            var done = progress?.Find(p => p?.TravelEventID == e.Idx)?.FinishSmallEventNum ?? 0;
            return done == e.EventList.Length ? "已完成" : $"{done}/{e.EventList.Length}";
        });
        Fill(RepeatEventItemList, mViewObj.RootNormalEventItem, site.RepeatList, _ => "");
    }

    void Fill(List<EventItemObj> rows, SceneNode root, IEnumerable<int> ids, Func<TravelEvent, string> result)
    {
        // Ids without a table row are left out.
        var events = ids.Select(Table<TravelEvent>.Get).OfType<TravelEvent>().ToList();
        Fill(rows, mViewObj.Part_ItemTravelEvent, root, events, (row, e) =>
        {
            row.TextName.Value = e.Name;
            row.TextResult.Value = result(e);
        });
    }
}
