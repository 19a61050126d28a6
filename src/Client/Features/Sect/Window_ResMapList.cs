/*
 * Lists the holy lands of the player's sect in their set order, each with its description and an
 * enter button or, below the needed level, with the level it asks for. OpenWindow picks the lands
 * and Fill passes each to FreshItem; the button goes through BtnEvt_Enter to Window_ResourceMap,
 * which gets the land's Idx.
 */
using Engine;

namespace Client;

/// <summary>The holy lands of the own sect, and which of them can be entered.</summary>
public sealed class Window_ResMapList : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ResMapItem;
        public SceneNode ItemRoot;
        public Button BtnClose;
        public Text TextEnterNum;
    }

    public sealed class ResMapItemObj : ItemIndexObj
    {
        public Text TextSiteName;
        public Text TextDesc;
        public Text TextOpenDemand;
        public Button BtnEnter;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ResMapItemObj> mMapItemList = [];

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.TextEnterNum.Value = $"今日可进入次数：{GameConstUtils.num_res_map_enter - State.ActivityData.resMapNum}";
        mViewObj.BtnClose.SetOnAduioClick(CloseWindow);
        // Filtered and sorted into a new array, so the list from the fetcher keeps its own order.
        MapData[] lands =
        [
            .. MapData
                .MapDataFetcher.GetMapDataListNoCopy(MapData.MapType.ResMap)
                .Where(m => m.TypeValue == (int)Player.MySect)
                .OrderBy(m => m.Order),
        ];
        Fill(mMapItemList, mViewObj.Part_ResMapItem, mViewObj.ItemRoot, lands, FreshItem);
    }

    static void FreshItem(ResMapItemObj item, MapData land)
    {
        // The level itself is enough: a land for level 10 is open at 10.
        var isOpen = Player.Level >= land.OpenLevel;
        item.TextSiteName.ShowName(land.Name, isOpen);
        item.TextOpenDemand.Object.SetActive(!isOpen);
        item.TextDesc.Object.SetActive(isOpen);
        item.BtnEnter.Object.SetActive(isOpen);
        item.TextOpenDemand.Value = $"开放境界：{HeroLevelUp.GetStateName(land.OpenLevel)}";
        item.TextDesc.Value = LobbyDialogue.RemoveN(land.Desc);
        item.BtnEnter.SetOnAduioClick(() => BtnEvt_Enter(land));
    }

    static void BtnEvt_Enter(MapData land)
    {
        if (Player.Level < land.OpenLevel && Refuse("等级不足"))
            return;
        // The rows do not look at the entries, so this is where a player with none left is
        // stopped: 3 used of 3 is refused.
        if (State.ActivityData.resMapNum >= GameConstUtils.num_res_map_enter && Refuse("今日次数不足"))
            return;
        Root.Open<Window_ResourceMap>(CloseUIEvent.CloseAll)?.OpenWindow(land.Idx);
    }
}
