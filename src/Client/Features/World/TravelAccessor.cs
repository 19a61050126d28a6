namespace Client;

/// <summary>The journey that the role is on. Times are milliseconds of the application clock.</summary>
public sealed class TravelAccessor
{
    /// <summary>The site, 0 while the role does not travel.</summary>
    public int TravelIdx;
    public long StartTime;
    public long NextEventTime;
    public int NextEvent;

    /// <summary>For each event of this journey, how many of its steps are done.</summary>
    public OrderedDictionary<int, int> TravelEventDic = [];

    /// <summary>The events of earlier journeys, by site.</summary>
    public Dictionary<int, List<TravelEventProgress>> TravelEventProgressList = [];
    public List<int> FinishedTravelList = [];
    public bool IsInitFinishTravel;

    // what the journey brought while the player was away
    public int ExpOffLine;
    public int PotentialOffLine;
    public int GoldOffLine;

    public TravelAccessor() { }

    /// <summary>A copy of the journey itself, without events and history.</summary>
    public TravelAccessor(TravelAccessor origin)
    {
        TravelIdx = origin.TravelIdx;
        StartTime = origin.StartTime;
        NextEventTime = origin.NextEventTime;
        ExpOffLine = origin.ExpOffLine;
        PotentialOffLine = origin.PotentialOffLine;
        GoldOffLine = origin.GoldOffLine;
    }

    public void InitTravelAccessor(S2C_SnapshotTravelBotting msg)
    {
        TravelIdx = msg.TravelIdx;
        StartTime = msg.StartTime;
        TravelEventDic = msg.TravelEventProgress;
        NextEvent = msg.NextFreshEvent;
        NextEventTime = msg.NextFreshTime;
    }

    public void InitTravelAccessor(S2C_SnapshotOffLine msg)
    {
        ExpOffLine = msg.Exp;
        PotentialOffLine = msg.Potential;
        GoldOffLine = msg.Gold;
    }
}
