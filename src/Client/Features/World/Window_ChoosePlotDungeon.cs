/*
 * Lists realms in script order up to the first that the player's level does not open, and leads
 * into them. OpenWindow shows the list at once and, if the finished realms are not loaded, pulls
 * them and runs Init again. Init loads the badge lists, then the realms, then has the scroller
 * fill its rows through FreshScrollItem. Rows refer to realms by their index in mMapDataList, so
 * the two must be kept in step.
 */
using Engine;
using MapType = Shared.MapData.MapType;

namespace Client;

/// <summary>The secret realms that the player may enter, and the next one to open.</summary>
public sealed class Window_ChoosePlotDungeon : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemDungeon;
        public SceneNode ItemRoot;
        public UIScroller Scroller;
        public Text TextTitle;
    }

    public sealed class SectHangItemObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextDesc;
        public Text TextLimit;
        public Image IconMap;
        public SceneObject MarkFinish;
        public Button BtnEnter;
        public Button BtnInfo;
    }

    static readonly MapType[] plot = [MapType.SingleMap];
    static readonly MapType[] fairy = [MapType.FairyMainMap, MapType.FairySingleMap];

    ViewObj mViewObj => field ??= new(mViewBase);
    bool mIsFairyMap;
    List<MapData> mMapDataList = [];
    OrderedDictionary<int, MapType> mCanRewardMapIdDict = [];
    List<int> mNewOpenMapList = [];

    public void OpenWindow(bool isFairyMap)
    {
        // Set before Init, which picks title and realm types by it.
        mIsFairyMap = isFairyMap;
        OpenWin();
        Init();
        if (!State.GetMapEventAccessorCopy().IsInitFinishedMap)
            Pull(PullInfoType.FinishedDungeonMap, 0, () =>
            {
                // First, because Init starts the guide only once this state is set.
                State.SetMapEventInitState();
                Init();
            });
    }

    void Init()
    {
        // First: the rows filled below take their badges from the two lists that this loads.
        FreshBadge();
        mViewObj.TextTitle.Value = mIsFairyMap ? "仙界" : "秘境";
        var maps = (mIsFairyMap ? fairy : plot).SelectMany(MapData.MapDataFetcher.GetMapDataListNoCopy).OrderBy(m => m.Order).ToList();
        // Keeps the open realms and one more as an outlook. With opening levels 1, 10, 20 and 30
        // and a player of level 12, two are open and three are listed. When all are open, Take
        // simply ends with the list.
        mMapDataList = [.. maps.Take(maps.TakeWhile(m => m.OpenLevel <= Player.Level).Count() + 1)];
        mViewObj.Scroller.Init(FreshScrollItem, mMapDataList.Count);
        mViewObj.Scroller.ResetPostion(); // both tabs share the list
        // the pull fills the rows again, and would take the guide's hand off the button
        if (State.GetMapEventAccessorCopy().IsInitFinishedMap)
            Guide();
    }

    IEnumerable<SectHangItemObj> Rows => mViewObj.Scroller.Items.OfType<SectHangItemObj>();

    /// <summary>
    /// Runs only between the steps Realms and RealmEntry, and only if the realm it wants has a row
    /// with a visible button; a locked realm hides its button, so the guide stays away.
    /// </summary>
    void Guide()
    {
        if (!Window_Guide.IsStepFinished(GuideTo.Realms) || Window_Guide.IsStepFinished(GuideTo.RealmEntry))
            return;
        var map = GuideStep.TryGetParam(GuideTo.RealmEntry, 0);
        if (Rows.FirstOrDefault(row => mMapDataList[row.Index].Idx == map)?.BtnEnter is { Object.Active: true } entry)
            Window_Guide.CheckGuide(GuideTo.RealmEntry, entry.Node, entry, () => BtnEvt_Enter(map), 0);
    }

    /// <summary>
    /// Called by Init and also on its own, so it repaints the rows that exist. An index beyond the
    /// list is skipped rather than thrown on.
    /// </summary>
    public override void FreshBadge()
    {
        base.FreshBadge();
        mCanRewardMapIdDict = MapEvent.GetMapsByEvents(State.GetCanRewardList(), [MapType.SingleMap, MapType.FairySingleMap]);
        mNewOpenMapList = GuideMgr.Instance.GetOnceBadge(OnceBadgeType.NewDungeonMap);
        foreach (var row in Rows)
            if (mMapDataList.ElementAtOrDefault(row.Index) is { } map)
                FreshBadge(row, map);
    }

    void FreshBadge(SectHangItemObj row, MapData map)
    {
        BadgeTips.CheckIdToBadge(row.BtnInfo.Node, map.Idx, mCanRewardMapIdDict.Keys);
        var isNew = BadgeTips.CheckIdToBadge(row.BtnEnter.Node, map.Idx, mNewOpenMapList);
        // The main fairy realm has a second reason for a badge on its entry, which matters only
        // when being new has not set one already.
        if (!isNew && map.Type == MapType.FairyMainMap && Player.HasInsight(inHeaven: true))
            BadgeTips.SetBadgeView(row.BtnEnter.Node);
    }

    void FreshScrollItem(int index)
    {
        var map = mMapDataList[index];
        var row = mViewObj.Scroller.TakeRow<SectHangItemObj>(mViewObj.ItemRoot, mViewObj.Part_ItemDungeon, index);
        // Decides the whole row: a locked realm shows the needed level in place of its description
        // and has no buttons.
        var isOpen = Player.Level >= map.OpenLevel;
        row.TextName.ShowName(map.Name, isOpen);
        row.TextDesc.Value = map.Desc;
        row.IconMap.Sprite = map.Icon;
        row.MarkFinish.SetActive(State.GetMapEventAccessorCopy().FinishedMapList.Contains(map.Idx));
        row.TextLimit.Value = isOpen ? "" : $"开放境界：{Player.NameAhead(map.OpenLevel)}";
        row.TextLimit.Object.SetActive(!isOpen);
        row.TextDesc.Object.SetActive(isOpen);
        row.BtnEnter.Object.SetActive(isOpen);
        // The main fairy realm has no event list button even when open.
        row.BtnInfo.Object.SetActive(isOpen && map.Type != MapType.FairyMainMap);
        row.BtnEnter.SetOnAduioClick(() => BtnEvt_Enter(map.Idx));
        row.BtnInfo.SetOnAduioClick(() => BtnEvt_OpenMapEventList(map.Idx));
        FreshBadge(row, map);
    }

    static void BtnEvt_Enter(int mapIdx)
    {
        // Entering uses up the badge for a new realm, so the row is unmarked when the list is next
        // refreshed.
        GuideMgr.Instance.RemoveOnceBadge(OnceBadgeType.NewDungeonMap, mapIdx, false);
        Root.Open<Window_DungeonMap>(CloseUIEvent.CloseAll)?.OpenWindow(mapIdx);
    }

    /// <summary>
    /// The event list opens at once if the realm's events are loaded, otherwise from the callback
    /// of the pull.
    /// </summary>
    void BtnEvt_OpenMapEventList(int mapId)
    {
        if (State.GetMapEventAccessorCopy().IsMapExsit(mapId))
            Open();
        else
            Pull(PullInfoType.MapEvent, mapId, Open);

        void Open() => Root.Open<Window_MapEventList>()?.OpenWindow(mapId);
    }
}
