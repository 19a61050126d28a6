/*
 * Sums up a finished walk through a realm: how it ended, which of the map's quests were done, and
 * a button to go on. OpenWindow keeps the map and the callback, and Init fills everything else
 * from the tables and the list of finished events. The callback is held until BtnEvt_Ok runs it,
 * before the music changes and the window closes.
 */
using Engine;

namespace Client;

/// <summary>How a walk through a secret realm ended, and what was done on it.</summary>
public sealed class Window_MapEndShow : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_MapEndFinishMapEvent;
        public SceneObject ResultWinText;
        public SceneObject ResultFailText;
        public SceneObject Quests;
        public SceneNode ItemRoot;
        public SceneNode Box;
        public SceneNode Body;
        public Text TitleText;
        public Text EndDescText;
        public Text OkText;
        public Text QuestTitleText;
        public Button OkBtn;
    }

    public sealed class EventItemObj : SmallViewObj
    {
        public Text NameText;
        public Text StatusText;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<EventItemObj> mEventItemList = [];
    int mMapId;
    Action? mCloseCallback;

    /// <param name="finishEventList">what was finished on this walk, with the ending</param>
    /// <param name="endId">the event that ended it</param>
    public void OpenWindow(int mapId, List<MapEvent> finishEventList, MapEndType endType, int endId, Action? closeCallback)
    {
        OpenWin();
        mCloseCallback = closeCallback;
        mMapId = mapId;
        Init(endId, endType, finishEventList);
    }

    void Init(int endId, MapEndType endType, List<MapEvent> finishEventList)
    {
        if (Table<MapData>.Get(mMapId) is not { } map)
            return;
        var v = mViewObj;
        // Reaching an ending is the one success; leaving and dying both show the failure mark.
        v.ResultWinText.SetActive(endType == MapEndType.TriggerEnd);
        v.ResultFailText.SetActive(endType != MapEndType.TriggerEnd);
        var end = Table<MapEvent>.Get(endId);
        (v.TitleText.Value, v.EndDescText.Value) = endType switch
        {
            MapEndType.PlayerExit => ("退出", $"　　{LobbyDialogue.GetDescStr("map_exitEnd")}"),
            MapEndType.Dead => ("死亡", LobbyDialogue.GetDescStr("map_deadEnd", Killer())),
            _ => (end?.Name ?? "", end == null ? "" : $"　　{end.EndDesc}"),
        };
        // The text gets its height before the box is measured below, since the box is sized from
        // the body: a body of 600 gives a box of 780.
        v.EndDescText.Node.Height = v.EndDescText.PreferredHeight;
        v.OkText.Value = "确定";
        v.OkBtn.SetOnAduioClick(BtnEvt_Ok);
        // Quest ids without a row in the table drop out, and the ending is taken from the finished
        // events so that it does not count as a quest.
        FreshQuests([.. map.Quest.Select(id => Table<MapEvent>.Get(id)).OfType<MapEvent>()], finishEventList.FindAll(e => e.Idx != endId));
        const float edges = 180;
        v.Box.Height = v.Body.Height + edges;
        if (Window_Guide.IsGuideStepCanDoSequence(GuideTo.FirstEnding))
            Window_Guide.CheckGuide(GuideTo.FirstEnding, v.OkBtn.Node, v.OkBtn, BtnEvt_Ok, 0);
    }

    /// <summary>
    /// Reads the last opponent from the dungeon window, so that window must still be open when this
    /// one is filled. Without it, or with an unknown opponent, the text says "somebody".
    /// </summary>
    static string Killer()
    {
        var enemy = Root.GetOpenListWindow<Window_DungeonMap>()?.LastPveNpc ?? 0;
        return Table<Hero>.Rows.GetValueOrDefault(enemy)?.Name ?? "某人";
    }

    void FreshQuests(List<MapEvent> quests, List<MapEvent> finished)
    {
        var v = mViewObj;
        v.Quests.SetActive(quests.Count > 0);
        v.QuestTitleText.Value = $"重复任务: {finished.Count}/{quests.Count}";
        Fill(mEventItemList, v.Part_MapEndFinishMapEvent, v.ItemRoot, quests, (row, quest) =>
        {
            row.NameText.Value = quest.Name;
            row.StatusText.Value = finished.Exists(e => e.Idx == quest.Idx) ? "完成" : "未完成";
        });
    }

    void BtnEvt_Ok()
    {
        var close = mCloseCallback;
        // Cleared before the call, so the callback runs once even if the button fires again or the
        // callback leads back here.
        mCloseCallback = null;
        close?.Invoke();
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Main);
        CloseWindow();
    }
}
