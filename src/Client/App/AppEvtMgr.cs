namespace Client;

/// <summary>Things that happen in the game. The names are part of the bus's keys.</summary>
public enum EvtType
{
    LevelUp,
    CurLevel,
    LevelEqualMore,
    LevelEqualLess,
    CurGold,
    GetGold,
    UseGold,
    CurDiamnod,
    CurPay,
    CurItem,
    GetItem,
    UseItem,
    ChatNpc,
    Chat,
    FinishGuide,
    FinishTravelEvent,
    OpenWin,
    CloseWin,
    FirstGame,
    EnterScene,
    FirstEnterLobby,
    EnterLobby,
    EnterAnyBattle,
    ProductFinish,
    ZazenFinish,
    RetreatFinish,
    MapEventCanReward,
    TravelNewSite,
    ChangePrefsKey,
    TravelNewEvent,
    AchieveCanReward,
    PrestigeTaskFinish,
    Max = 65535,
}

/// <summary>Who listens: one handler for each of them and each event.</summary>
public enum EvtListenerType
{
    ShowOfflineTime,
    MapEventCanReward,
    ProductFinish,
    GuideModuleOpen,
    CanRetreat,
    TravelNewSite,
    InventoryBadgeOpen,
    TravelNewEvent,
    FreshBadge,
}

/// <summary>How tasks count an event.</summary>
public enum DemandTrueType
{
    Number,
    Delta,
    Once,
}

public static class EvtTypeExtension
{
    public static DemandTrueType GetTrueType(this EvtType type) =>
        type switch
        {
            EvtType.LevelUp or EvtType.GetGold or EvtType.UseGold or EvtType.GetItem or EvtType.UseItem => DemandTrueType.Delta,
            EvtType.CurLevel or EvtType.CurGold or EvtType.CurDiamnod or EvtType.CurPay or EvtType.CurItem => DemandTrueType.Number,
            _ => DemandTrueType.Once,
        };

    /// <summary>The player's state can tell whether it holds now; the others only happen.</summary>
    public static bool CanReqNotice(this EvtType type) =>
        type
            is not (
                EvtType.LevelUp
                or EvtType.GetGold
                or EvtType.UseGold
                or EvtType.GetItem
                or EvtType.UseItem
                or EvtType.ChatNpc
                or EvtType.Chat
                or EvtType.OpenWin
                or EvtType.CloseWin
                or EvtType.EnterScene
                or EvtType.EnterLobby
            );
}

/// <param name="val">which one: a level, a window ...; empty for any</param>
public sealed class EvtItemData(EvtType eventType, string val = "")
{
    public readonly EvtType EventType = eventType;
    public readonly string Val = val;

    public string ToTypeKey() => EventType.ToString();

    public string ToValKey() => EventType + Val;
}

/// <summary>Several events that all have to come.</summary>
public sealed class EvtGroupData(params EvtItemData[] events)
{
    public readonly IReadOnlyList<EvtItemData> m_EvtList = events;
    public readonly bool[] m_MeetList = new bool[events.Length];

    public bool IsMeet() => Array.TrueForAll(m_MeetList, met => met);
}

/// <summary>Something that hears of an event.</summary>
public abstract class EvtHandler(EvtItemData evt)
{
    protected readonly EvtItemData m_EvtType = evt;

    public virtual void Register() { }

    public virtual void Remove() { }

    public abstract void Handle(object? payload);
}

/// <summary>Tells who waits for an event, once: when it is sent, or when the player's state says that it holds.</summary>
public sealed class AppEvtMgr
{
    const int FreshFrames = 50;
    public static AppEvtMgr Instance { get; } = new();

    /// <summary>An event that is waited for, with its handlers in the order of their first registration.</summary>
    sealed record Pending(EvtItemData Event)
    {
        public readonly OrderedDictionary<object, Action<object?>> Handlers = [];
    }

    readonly OrderedDictionary<string, Pending> HandlePool = [];

    /// <param name="listener">one of <see cref="EvtListenerType"/>, or the handler's owner: each has one handler for an event</param>
    /// <param name="needRequest">calls the handler at once when the event already holds</param>
    public void Register(EvtItemData evt, object listener, Action<object?> handler, bool needRequest)
    {
        if (!HandlePool.TryGetValue(evt.ToValKey(), out var pending))
            HandlePool[evt.ToValKey()] = pending = new(evt);
        pending.Handlers[listener] = handler;
        if (needRequest)
            RequestSendNotice(evt);
    }

    public void RemoveByListenerType(EvtItemData evt, object listener)
    {
        if (!HandlePool.TryGetValue(evt.ToValKey(), out var pending))
            return;
        pending.Handlers.Remove(listener);
        if (pending.Handlers.Count == 0)
            HandlePool.Remove(evt.ToValKey());
    }

    /// <summary>Reaches who waits for exactly this, then who waits for any of its kind.</summary>
    public void SendNotice(EvtItemData evt, object? payload)
    {
        Deliver(evt.ToValKey(), payload);
        if (evt.Val != "")
            Deliver(evt.ToTypeKey(), payload);
    }

    void Deliver(string key, object? payload)
    {
        // gone before the handlers run: who registers again waits for the next time
        if (!HandlePool.Remove(key, out var pending))
            return;
        foreach (var handler in pending.Handlers.Values.ToArray())
            Guard.Run(() => handler(payload));
    }

    public void Update()
    {
        if (Clock.Frame % FreshFrames == 0)
            Fresh();
    }

    public void Fresh()
    {
        foreach (var pending in HandlePool.Values.ToArray())
            RequestSendNotice(pending.Event);
    }

    /// <summary>Sends the event if it holds in the player's state.</summary>
    public void RequestSendNotice(EvtItemData evt)
    {
        if (!evt.EventType.CanReqNotice() || PlayerPrefsBridge.Instance is not { } player)
            return;
        void Send(object? payload = null, string val = "") => SendNotice(new(evt.EventType, val), payload);
        switch (evt.EventType)
        {
            case EvtType.CurLevel:
                var level = player.PlayerData.Level;
                var wanted = evt.Val == "" ? level : evt.Val.ToInt();
                if (level >= wanted)
                    Send(level, wanted.ToString());
                break;
            case EvtType.ProductFinish when player.IsProduceFinish():
                Send(player.GetProduceAccessor().GetFinishRecipeList());
                break;
            case EvtType.MapEventCanReward when player.GetCanRewardList() is { Count: > 0 } events:
                Send(events);
                break;
            case EvtType.TravelNewSite when SaveUtils.GetIntInPlayer("TravelNewSite", 0) >= 1:
                Send();
                break;
            case EvtType.ChangePrefsKey when SaveUtils.HasKeyInPlayer(evt.Val):
                Send("", evt.Val);
                break;
            case EvtType.TravelNewEvent when player.GetTravelNotFinishEvent():
                Send();
                break;
            case EvtType.PrestigeTaskFinish when player.GetPrestigeTaskFinish():
                Send();
                break;
        }
    }
}
