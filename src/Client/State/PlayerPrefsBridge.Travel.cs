namespace Client;

/// <summary>The player's journeys.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterTravel()
    {
        Register(NetCode_S.SnapshotTravelBotting, S2C_SnapshotTravelBotting);
        Register(NetCode_S.SnapshotTravelEventRefresh, S2C_SnapshotTravelEventRefresh);
        Register(NetCode_S.SnapshotTravelEvent, S2C_SnapshotTravelEvent);
        Register(NetCode_S.SnapshotTravelHistory, S2C_SnapshotTravelHistory);
    }

    public void S2C_SnapshotTravelBotting(Wire reader)
    {
        TravelAccessor.InitTravelAccessor(MessageBridge.Instance.S2C_SnapshotTravelBotting(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotTravelBotting);
    }

    /// <summary>A new event on the way. One that is known starts from its first step again.</summary>
    public void S2C_SnapshotTravelEventRefresh(Wire reader)
    {
        var news = MessageBridge.Instance.S2C_SnapshotTravelEventRefresh(reader);
        TravelAccessor.NextEvent = news.NextEvent;
        TravelAccessor.NextEventTime = news.NextFreshTime;
        var known = TravelAccessor.TravelEventDic.ContainsKey(news.EnvetIdx);
        if (news.EnvetIdx != 0)
            TravelAccessor.TravelEventDic[news.EnvetIdx] = 0;
        if (known) // the bus finds a new one by itself
            AppEvtMgr.Instance.SendNotice(new(EvtType.TravelNewEvent, ""), null);
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotTravelEvent);
    }

    public void S2C_SnapshotTravelEvent(Wire reader)
    {
        var step = MessageBridge.Instance.S2C_SnapshotTravelEvent(reader);
        if (Table<TravelEvent>.Get(step.TravelIdx) is not { } row)
            return;
        TDebug.Log($"服务器同步触发事件：大事件：{row.Name},小事件进度：{step.SmallEventIndex}");
        TravelAccessor.TravelEventDic[row.Idx] = step.SmallEventIndex;
        OnSnapShotHappend(PrefsSnapShotEventType.SnapShotTravelEvent);
    }

    public void S2C_SnapshotTravelHistory(Wire reader)
    {
        var history = MessageBridge.Instance.S2C_SnapshotTravelHistory(reader);
        TravelAccessor.TravelEventProgressList[history.TravelId] = history.TravelEventProgressList;
    }

    /// <summary>A copy without events and history.</summary>
    public TravelAccessor GetTravel() => new(TravelAccessor);

    public void ClearTravelOffLineInfo() =>
        (TravelAccessor.ExpOffLine, TravelAccessor.GoldOffLine, TravelAccessor.PotentialOffLine) = (0, 0, 0);

    bool IsTravelling => TravelAccessor.TravelIdx != 0;

    public int GetCurTravelSite() => TravelAccessor.TravelIdx;

    public long GetTravelTime() => IsTravelling ? TravelAccessor.StartTime : 0;

    /// <summary>When the next event is due. Off the road that is never.</summary>
    public long NextEventTime => IsTravelling ? TravelAccessor.NextEventTime : long.MaxValue;

    /// <summary>The events of this journey and the steps done of each, or null.</summary>
    public OrderedDictionary<int, int>? GetTravelEventsCopy() =>
        IsTravelling && TravelAccessor.TravelEventDic.Count > 0 ? new(TravelAccessor.TravelEventDic) : null;

    public bool GetTravelNotFinishEvent() =>
        IsTravelling && TravelAccessor.TravelEventDic.Any(e => Table<TravelEvent>.Get(e.Key) is { } row && e.Value < row.EventList.Length);

    /// <summary>The site with an event to finish, or 0.</summary>
    public int GetNewEventTravelId() => GetTravelNotFinishEvent() ? TravelAccessor.TravelIdx : 0;

    public int GetTravelEventProgress(int travelEventId)
    {
        if (TravelAccessor.TravelEventDic.TryGetValue(travelEventId, out var progress))
            return progress;
        TDebug.LogError($"获取事件进度失败，ID：{travelEventId}");
        return -1;
    }

    /// <summary>The next step of an event, or none when all are done.</summary>
    public TravelSmallEvent? GetTravelSmallEvent(int travelEventId) =>
        TravelAccessor.TravelEventDic.TryGetValue(travelEventId, out var progress)
        && Table<TravelEvent>.Get(travelEventId) is { } row
        && progress < row.EventList.Length
            ? Table<TravelSmallEvent>.Get(row.EventList[progress])
            : null;

    /// <summary>The finished events of a site, or null when they have not been pulled.</summary>
    public List<TravelEventProgress>? GetTravelEventProgressCopy(int travelID) =>
        TravelAccessor.TravelEventProgressList.TryGetValue(travelID, out var history)
            ?
            [
                .. from e in history
                select new TravelEventProgress { TravelEventID = e.TravelEventID, FinishSmallEventNum = e.FinishSmallEventNum },
            ]
            : null;
}
