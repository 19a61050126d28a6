/*
 * Requests about the player's own role and a few general questions: pulls, conditions, guide
 * progress, name, icon, rebirth and ranks. C2S_PullInfo covers many kinds of data with one code
 * and lets PullInfoType say which is wanted. The other requests have a code each. Enums travel as
 * single bytes, so their numbers are part of the protocol.
 */
namespace Client;

/// <summary>What a generic pull asks for. The snapshots that answer it come before its own, bare reply.</summary>
public enum PullInfoType
{
    /// <summary>
    /// The numbers travel, so a member may not be moved or inserted. The explicit values at 10, 20,
    /// 30 and 40 agree with plain counting: PrestigeTaskDailyFresh is 9, and FinishedTravelMap
    /// would be 10 anyway. They serve as marks for finding a number.
    /// </summary>
    None, TravelEventHistory, MapEvent, MailList, Achievement, PromAchieve, PVPActivity, ShopBuyInfo, TowerDailyFresh, PrestigeTaskDailyFresh,
    FinishedTravelMap = 10, FinishedDungeonMap, PartnerInfo, DailyRefreshNum, CareerInfo, LevelLimitInfo, ChildDevelopInfo, RuneInventory, RuneWaterInventory, PVPResMapSectPoint,
    GetSectNotice = 20, GetEightChampionList, PrepareSpell, FairyMapPlayer, Festivity, FestivityWorldBoss, ChildTravelInfo, AvatarData, AvatarRacePointRank, AvatarRaceMatch,
    AvatarChampionHistory = 30, AvatarBattleHistory, ChildTowerInfo, GodHoodSpell, GodhoodPlayerList, GodhoodNums, RaceChampionMsg, DistributeDiamond,
        CrossSoloInfo, CrossSoloPosList,
    /// <summary>
    /// PullTravelUpdate is 43, so the next free number is 44; one byte leaves room up to 255.
    /// </summary>
    CrossRoleInfo = 40, NextPhoneRewardTime, ServerTest, PullTravelUpdate,
}

public sealed class C2S_SnapshotTime() : Packet(NetCode_C.SnapshotTime);

public sealed class C2S_PullInfo() : Packet(NetCode_C.PullInfo)
{
    public PullInfoType PullType;
    public int Idx;
    /// <summary>
    /// Idx is written for each PullType, as 0 when the caller leaves it alone. MailList with no Idx
    /// set goes out as byte 3 followed by a 32-bit 0.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref PullType).I32(ref Idx);
}

public sealed class C2S_CheckCondition() : Packet(NetCode_C.CheckCondition)
{
    public MapData.ConditionType ConditionType;
    public int ConditionIdx, ConditionValue;
    /// <summary>
    /// The condition is a byte, then index and value with 32 bits each. The last two have the same
    /// type, so swapping them would compile and go unnoticed.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref ConditionType).I32(ref ConditionIdx).I32(ref ConditionValue);
}

public sealed class C2S_SaveGuideStep() : Packet(NetCode_C.SaveGuideStep)
{
    public int GuideStep;
    /// <summary>
    /// 16 signed bits: a step above 32767 does not fit.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref GuideStep);
}

public sealed class C2S_SavePlayerCopyData() : Packet(NetCode_C.SavePlayerCopyData)
{
    public int[] SpellArray = [];
    public override void Body(Wire w) => w.Ints(ref SpellArray, 2);
}

public sealed class C2S_SetPlayerName() : Packet(NetCode_C.SetPlayerName)
{
    public string Name = "";
    public bool UseItem;
    /// <summary>
    /// The name goes first and the flag after it, so the flag's place depends on the length of the
    /// name.
    /// </summary>
    public override void Body(Wire w) => w.Str(ref Name).Bool(ref UseItem);
}

public sealed class C2S_SetIcon() : Packet(NetCode_C.SetIcon)
{
    public int HeadIconIdx;
    public override void Body(Wire w) => w.I32(ref HeadIconIdx);
}

public sealed class C2S_HeroRebirth() : Packet(NetCode_C.HeroRebirth);

public sealed class C2S_HeroRebirthVerity() : Packet(NetCode_C.HeroRebirthVerity)
{
    public Hero.Sex sex;
    public override void Body(Wire w) => w.U8(ref sex);
}

public sealed class C2S_PullOtherRoleInfo() : Packet(NetCode_C.PullOtherRoleInfo)
{
    public int PlayerID;
    public override void Body(Wire w) => w.I32(ref PlayerID);
}

public sealed class C2S_PullRank() : Packet(NetCode_C.PullRank)
{
    public int Type;
    /// <summary>
    /// A plain int for the caller, but one byte on the wire: 0 to 255.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Type);
}
