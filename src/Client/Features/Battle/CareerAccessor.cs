namespace Client;

/// <summary>What the role has been through.</summary>
public sealed class CareerAccessor
{
    public int BattleCount;
    public int BattleWinCount;
    public int PlotBattleLose;
    public int TravelBattleLose;
    public int RetreatCount;
    public int RetreatLose;
    public int XinMoLose;
    public int LeiJieLose;
    public int RaceCount;
    public int RaceChampion;
    long mLastFreshTime;

    /// <summary>Old enough to be pulled again.</summary>
    public bool needFresh => Now >= mLastFreshTime + 20_000;

    public void Init(S2C_SnapshotCareer msg)
    {
        BattleCount = msg.BattleCount;
        BattleWinCount = msg.BattleWinCount;
        PlotBattleLose = msg.PlotBattleLose;
        TravelBattleLose = msg.TravelBattleLose;
        RetreatCount = msg.RetreatCount;
        RetreatLose = msg.RetreatLose;
        XinMoLose = msg.XinMoLose;
        LeiJieLose = msg.LeiJieLose;
        RaceCount = msg.RaceCount;
        RaceChampion = msg.RaceChampion;
        mLastFreshTime = Now;
    }
}
