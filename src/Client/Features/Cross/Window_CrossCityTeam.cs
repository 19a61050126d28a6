/*
 * Shows a row for each team of the player's side at a city. Init picks the attacking or defending
 * team counts from the shared city map and fills the rows; each team snapshot runs it again for
 * the same city.
 */
using Engine;

namespace Client;

/// <summary>The teams that defend a city, or that want to take it: a touch takes an empty seat.</summary>
public sealed class Window_CrossCityTeam : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemCrossCityTeam;
        public SceneNode RootTeam;
        public ScrollView ScrollView;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<Panel_CrossCityTeam> mTeamList = [];
    int mCurCity;

    public void OpenWindow(int city)
    {
        OpenWin();
        Init(city, true);
        Follow(PrefsSnapShotEventType.SnapshotCrossCityTeam, FreshCityTeam);
    }

    void Init(int city, bool needReset)
    {
        mCurCity = city;
        var map = WindowBig_CrossCity.Map;
        var teams = State.CrossAccessor.IsAtkTeam(city, Player.CurServerId) ? map?.AtkTeam : map?.DefTeam;
        // Without a map, or for a city outside the array, the count is zero and no row is shown.
        Fill(
            mTeamList,
            mViewObj.Part_ItemCrossCityTeam,
            mViewObj.RootTeam,
            [.. Enumerable.Range(0, teams?.ElementAtOrDefault(city) ?? 0)],
            (row, team) => row.InitTeam(city, team)
        );
        // Only opening resets the scroll position; a refresh leaves the list where the player has
        // moved it.
        if (needReset)
            mViewObj.ScrollView.Position = new(0, 1);
    }

    void FreshCityTeam()
    {
        Init(mCurCity, false);
        // The map's mark depends on the same teams, but is renewed only if that window is open.
        Root.GetOpenWindow<Window_CrossMap>(WinName.Window_CrossMap)?.MarkMyJoinCity();
    }
}
