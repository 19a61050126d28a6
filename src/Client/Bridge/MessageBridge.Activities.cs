/*
 * Builds request packets for reward, diamond and compensation claims and reads the messages that
 * come back. A C2S_ method takes its packet from Pooled and returns it as IPacket without sending
 * it, while an S2C_ method passes the caller's Wire to Read and returns the typed result.
 */
namespace Client;

public sealed partial class MessageBridge
{
    public IPacket C2S_GetDailyLoginReward() => Pooled<C2S_GetDailyLoginReward>();
    public IPacket C2S_GetBindPhoneReward() => Pooled<C2S_GetBindPhoneReward>();
    public IPacket C2S_GetDailySignReward() => Pooled<C2S_GetDailySignReward>();
    /// <summary>
    /// GetDiamond has to be set while p still has its concrete type, because the caller receives
    /// just an IPacket.
    /// </summary>
    public IPacket C2S_GetDailyCompensateIncome(bool getDiamond) { var p = Pooled<C2S_GetDailyCompensateIncome>(); p.GetDiamond = getDiamond; return p; }
    public IPacket C2S_GetDistributeDiamond() => Pooled<C2S_GetDistributeDiamond>();
    public IPacket C2S_GetChildWorldBossReward() => Pooled<C2S_GetChildWorldBossReward>();

    /// <summary>
    /// Method and return type share a name; C# ignores methods when it looks up a type, so Read's
    /// type argument means the message class.
    /// </summary>
    public S2C_GetDailyLoginReward S2C_GetDailyLoginReward(Wire ios) => Read<S2C_GetDailyLoginReward>(ios);
    public S2C_GetBindPhoneReward S2C_GetBindPhoneReward(Wire ios) => Read<S2C_GetBindPhoneReward>(ios);
    public S2C_GetDailySignReward S2C_GetDailySignReward(Wire ios) => Read<S2C_GetDailySignReward>(ios);
    public S2C_GetDailyCompensateIncome S2C_GetDailyCompensateIncome(Wire ios) => Read<S2C_GetDailyCompensateIncome>(ios);
    public S2C_GetDistributeDiamond S2C_GetDistributeDiamond(Wire ios) => Read<S2C_GetDistributeDiamond>(ios);
    public S2C_SnapshotDistributeDiamond S2C_SnapshotDistributeDiamond(Wire ios) => Read<S2C_SnapshotDistributeDiamond>(ios);
    public S2C_SnapshotFestivityInfo S2C_SnapshotFestivityInfo(Wire ios) => Read<S2C_SnapshotFestivityInfo>(ios);
    public S2C_GetChildWorldBossReward S2C_GetChildWorldBossReward(Wire ios) => Read<S2C_GetChildWorldBossReward>(ios);
    public S2C_SnapshotWorldBossInfo S2C_SnapshotWorldBossInfo(Wire ios) => Read<S2C_SnapshotWorldBossInfo>(ios);
}
