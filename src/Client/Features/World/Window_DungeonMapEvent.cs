/*
 * Shows the quests and endings of one map as two lists of rows, each row with a name, a
 * description and a status. OpenWindow stores the map id and FreshEvent does the rest: it reads
 * the map's table row, takes the player's progress from State and calls FreshEventList once per
 * list. Both lists share one row template and differ in root node, ids and the function that turns
 * an event id into its status text.
 */
using Engine;

namespace Client;

/// <summary>On the way through a secret realm: its tasks and endings, and which are done.</summary>
public sealed class Window_DungeonMapEvent : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_DungeonMapEventItem;
        public SceneObject Quests;
        public SceneNode QuestItemRoot;
        public SceneNode EndItemRoot;
        public SceneNode Bg;
        public SceneNode Body;
        public Text TextName;
        public Text QuestTitleText;
        public Text EndTitleText;
        public Image IconMap;
        public Button MaskBtn;
    }

    public sealed class EventItemObj : SmallViewObj
    {
        public Text NameText;
        public Text StatusText;
        public Text DescText;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    int mMapId;
    readonly List<EventItemObj> mQuestItemList = [];
    readonly List<EventItemObj> mEndItemList = [];

    public void OpenWindow(int mapId)
    {
        OpenWin();
        mMapId = mapId;
        FreshEvent();
    }

    void FreshEvent()
    {
        if (Table<MapData>.Get(mMapId) is not { } map)
            return;
        var v = mViewObj;
        var done = State.GetDungeonMapCopy().GetFinishEvent();
        // Quests are looked up in a set fetched without a map id, endings by this map's id. An
        // ending counts as reached once its id is a key here, whatever its value.
        var reached = State.GetMapEventAccessorCopy().GetStatusByMapId(mMapId);
        v.TextName.Value = map.Name;
        v.IconMap.Sprite = map.Icon;
        v.MaskBtn.SetOnClick(CloseWindow);
        v.QuestTitleText.Value = "重复任务";
        v.Quests.SetActive(map.Quest.Length > 0);
        FreshEventList(v.QuestItemRoot, map.Quest, mQuestItemList, id => done.Contains(id) ? "已完成" : "未完成");
        v.EndTitleText.Value = "结局";
        FreshEventList(v.EndItemRoot, map.Ending, mEndItemList, id => reached.ContainsKey(id) ? "已触发" : "未触发");
        const float edges = 140;
        // Comes after both lists are filled, so that the body's height can include their rows.
        v.Bg.Height = v.Body.Height + edges;
    }

    void FreshEventList(SceneNode parent, int[] ids, List<EventItemObj> itemList, Func<int, string> status)
    {
        // Ids without a table row drop out, so three ids with one unknown give two rows and no
        // gap.
        var events = ids.Select(id => Table<MapEvent>.Get(id)).OfType<MapEvent>().ToList();
        Fill(itemList, mViewObj.Part_DungeonMapEventItem, parent, events, (row, happens) =>
        {
            row.NameText.Value = happens.Name;
            row.DescText.Value = happens.Desc;
            row.StatusText.Value = status(happens.Idx);
        });
    }
}
