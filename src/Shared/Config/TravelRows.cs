namespace Shared;

/// <summary>A place that the role travels to by itself.</summary>
public sealed class Travel : DescObject
{
    public static ConfigHelper TravelFetcher => ConfigHelper.Instance;
    public int Level;

    // the income of one minute
    public int Gold;
    public int Exp;
    public int Potential;

    /// <summary>Milliseconds between two events.</summary>
    public int EventTime;
    public string Desc = "";
    public string Icon = "";
    public string Plot = "";
    string mDialog1 = "";
    string mDialog2 = "";
    string mDialog3 = "";
    string mDialog4 = "";
    public List<int> EventList = [];

    /// <summary>Those of the events that come again.</summary>
    public int[] RepeatList = [];

    /// <summary>The lines of the running log.</summary>
    public string[] Dialog => [mDialog1, mDialog2, mDialog3, mDialog4];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I16(ref Level)
            .I32(ref Gold)
            .I32(ref Exp)
            .I32(ref Potential)
            .I32(ref EventTime)
            .Str(ref Desc)
            .Str(ref Icon)
            .Str(ref mDialog1)
            .Str(ref mDialog2)
            .Str(ref mDialog3)
            .Str(ref mDialog4)
            .Str(ref Plot)
            .Ints(ref EventList)
            .Ints(ref RepeatList);
    }
}

/// <summary>An event of a journey, told in small events.</summary>
public sealed class TravelEvent : DescObject
{
    public enum EventState
    {
        None,
        Doing,
        WaitTrigger,
        Done,
    }

    public static ConfigHelper TravelEventFetcher => ConfigHelper.Instance;
    public int Achieve;
    public string Title = "";
    public string Desc = "";
    public int[] EventList = [];
    public EventState State;
    public int CurSmallEventIndex;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I32(ref Achieve).Str(ref Title).Str(ref Desc).Ints(ref EventList);
    }

    /// <summary>
    /// The unfinished events of a place, or null. <paramref name="eventsDic"/> has the number of small events done of each
    /// event that has begun, <paramref name="nextFreshEvent"/> is the one that waits to be triggered.
    /// </summary>
    public static List<TravelEvent>? GetTravelEvents(int travelId, IReadOnlyDictionary<int, int>? eventsDic, int nextFreshEvent)
    {
        if (Table<Travel>.Get(travelId) is not { } travel)
            return null;
        var events = new List<TravelEvent>();
        foreach (var id in travel.EventList)
        {
            if (Table<TravelEvent>.Copy(id) is not { } row)
                continue;
            if (eventsDic != null && eventsDic.TryGetValue(id, out var done))
            {
                if (done >= row.EventList.Length)
                    continue;
                row.State = id == nextFreshEvent ? EventState.WaitTrigger : EventState.Doing;
            }
            events.Add(row);
        }
        return events.Count > 0 ? events : null;
    }
}

/// <summary>One step of an event: what it asks for, and how it ends.</summary>
public sealed class TravelSmallEvent : DescObject
{
    public enum EventType
    {
        None,
        Level,
        Time,
        Money,
        Goods,
        Attribute,
        Rand,
        AuxSkill,
        PVE,
        Event,
        Max,
    }

    public enum EventState
    {
        None,
        Finished,
        Failed,
    }

    public static ConfigHelper TravelSmallEventFetcher => ConfigHelper.Instance;
    public EventType eventType;
    public int LootId;
    public string BtnDesc = "";
    public string Desc = "";
    public string WinDesc = "";
    public string LoseDesc = "";

    /// <summary>The numbers of the condition; their meaning goes with its type.</summary>
    public int[] EventTypeMisc = [];
    public EventState eventState;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref eventType).I32(ref LootId).Str(ref BtnDesc).Str(ref Desc).Str(ref WinDesc).Str(ref LoseDesc).Ints(ref EventTypeMisc);
    }
}

/// <summary>Something that happens on the way through a holy land.</summary>
public sealed class ResourceMapEvent : DescObject
{
    public enum EventType
    {
        None,
        UpIncome,
        UpMove,
        Max,
    }

    public static ConfigHelper ResourceMapEventFetcher => ConfigHelper.Instance;
    public EventType Type;
    public string Desc = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).Str(ref Desc);
    }

    public static string GetName(int eventId) => Table<ResourceMapEvent>.Get(eventId)?.Name ?? "";

    public static string GetDesc(int eventId) => Table<ResourceMapEvent>.Get(eventId)?.Desc ?? "";
}
