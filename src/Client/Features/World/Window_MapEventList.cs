/*
 * Lists the quests and endings of one realm with their state, and lets the player collect rewards
 * or pay to finish all that is open. FreshEvent is the centre: it reads the statuses from State,
 * fills both lists and prices the quick finish. Rewards and the quick finish go out as requests,
 * and their answers run FreshEvent again, so the page is redrawn from State and not patched row by
 * row.
 */
using Engine;
using Status = Shared.MapEvent.MapEventStatus;

namespace Client;

/// <summary>The tasks and endings of a secret realm, and what they pay.</summary>
public sealed class Window_MapEventList : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_MapListEventItem;
        public SceneObject Quests;
        public SceneNode QuestItemRoot;
        public SceneNode EndItemRoot;
        public SceneNode Bg;
        public SceneNode Body;
        public Text TextName;
        public Text DescText;
        public Text QuestTitleText;
        public Text QuestNumText;
        public Text EndTitleText;
        public Text EndNumText;
        public Button MaskBtn;
        public Image IconMap;
        public TextButton BtnFastFinish;
    }

    public sealed class EventItemObj : SmallViewObj
    {
        public Text NameText;
        public Text StatusText;
        public Text GetText;
        public Button GetBtn;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    int mMapId;
    readonly List<EventItemObj> mQuestItemList = [];
    readonly List<EventItemObj> mEndItemList = [];

    public void OpenWindow(int mapId)
    {
        mMapId = mapId;
        OpenWin();
        FreshEvent();
    }

    void FreshEvent()
    {
        if (Table<MapData>.Get(mMapId) is not { } map)
            return;
        var v = mViewObj;
        v.MaskBtn.SetOnClick(CloseWindow);
        v.TextName.Value = map.Name;
        v.IconMap.Sprite = map.Icon;
        v.DescText.Value = $"　　{map.Desc}";
        v.DescText.Node.Height = v.DescText.PreferredHeight;

        var statuses = State.GetMapEventAccessorCopy().GetStatusByMapId(mMapId);
        var quests = Events(map.Quest);
        var endings = Events(map.Ending);
        v.QuestTitleText.Value = "重复任务";
        // The total is the number of ids in the map, while the count before it takes only events
        // whose reward is collected. Of four quests, two finished, one with its reward waiting and
        // one untouched show as 2/4.
        v.QuestNumText.Value = $"{Done(quests)}/{map.Quest.Length}";
        v.Quests.SetActive(map.Quest.Length > 0);
        FreshEventList(v.QuestItemRoot, quests, mQuestItemList, isEnd: false);
        v.EndTitleText.Value = "结局";
        v.EndNumText.Value = $"{Done(endings)}/{map.Ending.Length}";
        FreshEventList(v.EndItemRoot, endings, mEndItemList, isEnd: true);
        // Counts only untouched events, so one whose reward is waiting adds nothing to the price.
        FreshFastFinish(quests.Concat(endings).Count(e => e.EventStatus == Status.None));
        const float edges = 140;
        // Measured last, when the text height is set and both lists are filled.
        v.Bg.Height = v.Body.Height + edges;

        List<MapEvent> Events(int[] ids)
        {
            // The events are taken with Copy and not Get, because the player's status is written
            // into them below. Ids without a row are dropped.
            var events = ids.Select(id => Table<MapEvent>.Copy(id)).OfType<MapEvent>().ToList();
            foreach (var e in events)
                e.EventStatus = statuses.GetValueOrDefault(e.Idx);
            return events;
        }
        static int Done(List<MapEvent> events) => events.Count(e => e.EventStatus == Status.Finish);
    }

    void FreshEventList(SceneNode parent, List<MapEvent> eventList, List<EventItemObj> itemList, bool isEnd)
    {
        Fill(itemList, mViewObj.Part_MapListEventItem, parent, eventList, (row, happened) =>
        {
            // The button and the status text exclude each other: the text shows only when no
            // reward is waiting.
            var waits = happened.EventStatus == Status.CanReaward;
            row.NameText.Value = happened.Name;
            row.GetText.Value = "领取";
            row.GetBtn.Object.SetActive(waits);
            // Null takes away the handler that a reused row may still have from another event.
            row.GetBtn.SetOnAduioClick(waits ? () => BtnEvt_GetReward(happened) : null);
            row.StatusText.Object.SetActive(!waits);
            // With a waiting reward the text is hidden, so the first case is seen only for rewards
            // already collected.
            row.StatusText.Value =
                happened.EventStatus != Status.None ? "已领取"
                : isEnd ? "未触发"
                : "未完成";
        });
    }

    // ---- a reward

    void BtnEvt_GetReward(MapEvent happened) =>
        Loot.EnsureGetGoodsDrop(
            () => Ask<S2C_MapEventReward>(MessageBridge.Instance.C2S_MapEventReward(happened.Idx), Rewarded),
            [happened.LootId]
        );

    void Rewarded(S2C_MapEventReward reward)
    {
        // The answer carries only the id, so the name is looked up again; without one the drop is
        // shown with an empty title.
        var name = Table<MapEvent>.Get(reward.MapEventId)?.Name;
        LobbySceneMainUIMgr.Instance?.ShowDropInfo(reward.GoodsList, name == null ? "" : $"你领取了{name}的奖励");
        // Turns the row to collected and raises the count; the two windows after it may carry a
        // badge for this reward.
        FreshEvent();
        BadgeTips.FreshWindow(WinName.Window_ChoosePlotDungeon);
        BadgeTips.FreshWindow(WinName.WindowBig_WorldChoose);
    }

    // ---- everything at once, for those who live a second life

    void FreshFastFinish(int open)
    {
        var button = mViewObj.BtnFastFinish;
        button.Object.SetActive(State.IsViceRein);
        button.On = open > 0;
        button.TextBtn!.Color = open > 0 ? Color.White : TUtility.Color_Btn_Disable;
        // Three open events cost three times the price of one. The amount is fixed here, and the
        // next FreshEvent sets a new handler with the new count.
        button.SetOnAduioClick(() => BtnEvt_FastFinishMapEvent(mMapId, open * GameConstUtils.num_fast_finish_map_event_cost_diamond));
    }

    void BtnEvt_FastFinishMapEvent(int mapId, int costDiamond) =>
        Root.MessageBox.ShowInfo_HaveCancel($"是否花费{costDiamond}仙玉将该秘境未完成的结局和任务全部完成？", () =>
        {
            // Checked on confirmation and not on the first click, so jade spent while the question
            // was open is taken into account.
            if (Player.Diamond < costDiamond)
            {
                Tell("扫荡失败，仙玉不足");
                return;
            }
            Ask<S2C_FinishMapEventAll>(MessageBridge.Instance.C2S_FinishMapEventAll(mapId), _ => FreshEvent());
        });
}
