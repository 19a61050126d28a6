namespace Shared;

/// <summary>One event of a journey that is over.</summary>
public sealed class TravelEventProgress
{
    public int TravelEventID;
    public int FinishSmallEventNum;
}
