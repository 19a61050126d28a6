/*
 * Fills the story page of the window: finished places, each with a button to its text. InitPlot
 * puts them into mTravelList, which the travel page also uses, so each page has to fill that list
 * anew when it is selected. ReturnFromPlot leads back from a story to its row and stores the row
 * for the next visit.
 */
using Engine;

namespace Client;

// the stories of finished places
public sealed partial class Window_SiteHang
{
    public sealed class PlotObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextOpen;
        public Button BtnEnter;
    }

    /// <summary>The last story read, by its place in the list.</summary>
    static string PlotKey(int uid) => $"{uid}Plot";

    static int GetPlotIndex(int uid) => int.TryParse(Prefs.GetText(PlotKey(uid), ""), out var index) ? index : 0;

    static void SavePlotIndex(int uid, int index) => Prefs.Set(PlotKey(uid), index.ToString());

    void InitPlot()
    {
        mTravelList = [];
        // TakeWhile relies on the list being sorted by level.
        foreach (var site in travelList.TakeWhile(t => t.Level <= Player.Level))
        {
            if (!State.TravelAccessor.FinishedTravelList.Contains(site.Idx))
                continue;
            mTravelList.Add(site);
            // The first finished place without a story still gets a row, marked as not open yet,
            // and ends the list.
            if (site.Plot == "")
                break;
        }
        if (mTravelList.Count == 0)
        {
            Tell("还未解锁剧情");
            OpenChildTab(ChildTab.Travel);
            return;
        }
        mViewObj.PlotScroller.Init(FreshScrollPlotItem, mTravelList.Count);
        TurnToPlot(GetPlotIndex(Player.PlayerUid));
    }

    void TurnToPlot(int index) => mViewObj.PlotScroller.TurnIndexItem(index);

    void FreshScrollPlotItem(int index)
    {
        var site = mTravelList[index];
        var row = mViewObj.PlotScroller.TakeRow<PlotObj>(mViewObj.RootPlot, mViewObj.Part_ItemTravelPlot, index);
        var isOpen = site.Plot != "";
        row.TextName.ShowName(site.Name, isOpen);
        row.TextOpen.Value = isOpen ? "" : "暂未开放";
        row.TextOpen.Object.SetActive(!isOpen);
        row.BtnEnter.Object.SetActive(isOpen);
        row.BtnEnter.SetOnClick(() => Root.Open<Window_HangUpPlot>(CloseUIEvent.CloseAll)?.OpenWindow(site.Idx, index));
    }

    /// <summary>Back from a story to its place in the list.</summary>
    public static void ReturnFromPlot(int index)
    {
        var root = Root;
        // Opened first, as the sites window is looked up just after it and may not be found
        // otherwise.
        root.Open<WindowBig_WorldChoose>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_WorldChoose.ChildTab.Travel);
        if (root.GetOpenWindow<Window_SiteHang>() is not { } sites)
            return;
        sites.OpenChildTab(ChildTab.Plot);
        // InitPlot has just turned to the stored index, so this has to follow it.
        sites.TurnToPlot(index);
        SavePlotIndex(Player.PlayerUid, index);
    }
}
