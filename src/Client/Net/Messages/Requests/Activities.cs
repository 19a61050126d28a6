/*
 * Declares the client's requests to collect daily, sign-in, phone-binding and other rewards, which
 * are told apart by their NetCode_C code alone, except that C2S_GetDailyCompensateIncome adds one
 * flag as its body.
 */
namespace Client;

public sealed class C2S_GetDailyLoginReward() : Packet(NetCode_C.GetDailyLoginReward);
public sealed class C2S_GetBindPhoneReward() : Packet(NetCode_C.GetBindPhoneReward);
public sealed class C2S_GetDailySignReward() : Packet(NetCode_C.GetDailySignReward);

public sealed class C2S_GetDailyCompensateIncome() : Packet(NetCode_C.GetDailyCompensateIncome)
{
    public bool GetDiamond;
    public override void Body(Wire w) => w.Bool(ref GetDiamond);
}

public sealed class C2S_GetDistributeDiamond() : Packet(NetCode_C.GetDistributeDiamond);
public sealed class C2S_GetChildWorldBossReward() : Packet(NetCode_C.GetChildWorldBossReward);
