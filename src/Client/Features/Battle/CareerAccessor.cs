namespace Client;

/// <summary>What the role has been through. No server message fills the two numbers of races.</summary>
public sealed class CareerAccessor
{
    public int BattleCount, BattleWinCount, PlotBattleLose, TravelBattleLose;
    public int RetreatCount, RetreatLose, XinMoLose, LeiJieLose;
    public int RaceCount, RaceChampion;
    long mLastFreshTime;

    /// <summary>Old enough to be pulled again.</summary>
    public bool needFresh => Now >= mLastFreshTime + 20000;

    public void Init(S2C_SnapshotCareer msg)
    {
        (BattleCount, BattleWinCount, PlotBattleLose, TravelBattleLose) = (msg.BattleCount, msg.BattleWinCount, msg.PlotBattleLose, msg.TravelBattleLose);
        (RetreatCount, RetreatLose, XinMoLose, LeiJieLose) = (msg.RetreatCount, msg.RetreatLose, msg.XinMoLose, msg.LeiJieLose);
        mLastFreshTime = Now;
    }
}
