/*
 * Numbers the single player values that the server reports one at a time. A member's number is
 * what identifies a value wherever the enum is cast or sent as a number, so order and position
 * matter here, not just the names. The first member is 0, each later one is one more than the
 * member before it, and the first member of most rows pins the count to a round ten.
 */
namespace Shared;

/// <summary>Single values that the server reports as they change.</summary>
public enum PlayerAttribute
{
    Gold, Diamond, Potential, Exp, Level, CaveLevel, Zazen, Retreat, IsInRank, IsSetName,
    IsFinishNewerMap = 10, PropLevel, Prestige, PrestigeLevel, TowerFloorIndex, TowerFailNum,
    AchieveProduceEquip, AchieveProduceDrug, AchieveProduceMine, AchieveProduceHerb,
    /// <summary>
    /// The pinned number agrees with the running count: AchieveProduceHerb is 19, so this row would
    /// start at 20 anyway. A member inserted in the row above would push its last one to 20 as
    /// well, and C# accepts two names for one value without an error.
    /// </summary>
    AchievePrestigeTask = 20, AchieveMartBuy, AchieveZazen, AchieveReward, AchieveVisitPartner, AchieveProduceRune, PlayerEatMedicine, AddIcon, SetIcon, NextVipDailyDiamond,
    VIPTime = 30, GuideStep, PVPChallangeNum, PVPIsRewarded, TowerDailyFresh, FinishedTravelMap, FinishedDungeonMap, PartnerInfo, PartnerVisitFinishInfo, ActiveNPC,
    NewMail = 40, RaceSectChallengeNum, RaceSectAfterWin, RaceSectPoint, GetBreakoutRewarded, GetSectDailyRewarded, ExchangeGold, PlayAdsNum, DailyRefreshNum, RechargeBuy,
    WarnList = 50, PVPResMapIsDead, PVPResMapPoint, FormatLevel, PVPResMapRewardSession, AddTitle, FreeChatNum, GoodsChatNum, AchieveChildDevelop, RuleUnlockTime,
    RuleUnlockPos = 60, ChangeRule, SpellLearnTime, FestivityDailyReward, FestivitySearchMapNum, ChildObtainSpellNum, ChildLevelUp, SoulBodyPage,
    AvatarRacePointChallengeNum, AvatarRacePointRank,
    AvatarRaceRewardInfo = 70, Nimbus, NimbusTypeLevel, NimbusWormIndex, ChildTowerChallenge, ChildTowerRewardSession, Sex, God, GodChallengeNum, FirstCharge,
    GetCompensateIncome = 80, BuyExp, GetDistributeDiamond, CrossPlayerHero, CrossSoloChallengeNum, CrossSoloAfterWin, CrossBoss,
    CrossGold, CrossIsRewarded, CampPresitgeLevel,
    /// <summary>
    /// CampPresitgeLevel ends the row above at 89, and SagePoint comes out as 94. A new member
    /// added after it changes no existing number.
    /// </summary>
    CampPrestige = 90, AddIconAndTime, AfterKingRaceSetPrerty, NextPhoneRewardTime, SagePoint,
}
