/*
 * Sorts short arrays of numbers from the server into the feature records they belong to, with the
 * PlayerAttribute of the reply deciding what each position means. TakeFeatureValue serves the
 * ordinary message and TakeLongValue the 64-bit one, which carries timestamps and experience;
 * Retreat and FormatLevel have a case in both and end in the same fields. Cases that raise
 * OnSnapShotHappend or refresh a window do so after storing, so listeners find the new values.
 * Both methods reach law pages through LawPage, which creates those that are missing.
 */
namespace Client;

/// <summary>The single values that features keep, and the 64-bit ones.</summary>
public sealed partial class PlayerPrefsBridge
{
    /// <summary>
    /// The sender must fill as many positions as the case reads; a shorter array throws and leaves
    /// the fields not yet reached unchanged. A type without a case is passed over silently, unlike
    /// in TakeLongValue.
    /// </summary>
    void TakeFeatureValue(S2C_SnapshotPlayerAttribute reply)
    {
        var v = reply.Attributes;
        switch (reply.Type)
        {
            case PlayerAttribute.Retreat:
                ExerciseAccessor.RetreatStartTime = v[0];
                ExerciseAccessor.RetreatUseItemIdx = v[1];
                break;
            case PlayerAttribute.TowerFloorIndex:
                ActivityData.TowerFloorIndex = v[0];
                break;
            case PlayerAttribute.TowerFailNum:
                ActivityData.TowerFailNum = v[0];
                break;
            case PlayerAttribute.PVPChallangeNum:
                ActivityData.ArenaChallangeNum = v[0];
                OnSnapShotHappend(PrefsSnapShotEventType.SnapshotPVP);
                break;
            case PlayerAttribute.PVPIsRewarded:
                // Flags travel as numbers here and in the cases below: 1 is true and any other
                // value is false.
                ActivityData.ArenaIsGotAward = v[0] == 1;
                OnSnapShotHappend(PrefsSnapShotEventType.SnapshotPVP);
                break;
            case PlayerAttribute.PVPResMapRewardSession:
                ActivityData.pvpResMapRewardSession = v[0];
                break;
            case PlayerAttribute.PVPResMapIsDead:
                ActivityData.pvpResMapIsDead = v[0] == 1;
                // The revive count is optional. An array [1] changes only the dead flag, while [1,
                // 2] also sets the revive count to 2.
                if (v.Length > 1)
                    ActivityData.pvpResMapReviveNum = v[1];
                break;
            case PlayerAttribute.PVPResMapPoint:
                ActivityData.pvpResMapPoint = v[0];
                // With one value only the points change, and the move index is left alone.
                if (v.Length < 2)
                    break;
                // The comparison needs the old index, so it stands before the assignment. With 4
                // held and 5 sent one move is reported; an equal or lower index reports nothing
                // but is still stored.
                if (ActivityData.resMapMoveIndex < v[1])
                    FreshAchieveProgress(AchievementAccessor.ClientCountType.PVEResMapMove, 1);
                ActivityData.resMapMoveIndex = v[1];
                break;

            case PlayerAttribute.AchieveProduceEquip:
                // The array from the reply itself is kept here, so nothing may write to it
                // afterwards.
                AchievementAccessor.ProduceEquip = v;
                break;
            case PlayerAttribute.AchieveProduceDrug:
                AchievementAccessor.ProduceDrug = v[0];
                break;
            case PlayerAttribute.AchieveProduceMine:
                AchievementAccessor.GetMine = v[0];
                break;
            case PlayerAttribute.AchieveProduceHerb:
                AchievementAccessor.GetHerb = v[0];
                break;
            case PlayerAttribute.AchieveProduceRune:
                // This count and the one for child development go through FreshAchievementCount
                // under their condition type instead of into a field of their own.
                AchievementAccessor.FreshAchievementCount(Achievement.ConType.ProduceRune, v[0]);
                break;
            case PlayerAttribute.AchieveChildDevelop:
                AchievementAccessor.FreshAchievementCount(Achievement.ConType.ChildDevelopNum, v[0]);
                break;
            case PlayerAttribute.AchievePrestigeTask:
                AchievementAccessor.FinishPrestigeTask = v;
                break;
            case PlayerAttribute.AchieveMartBuy:
                AchievementAccessor.MarketPurchase = v[0];
                break;
            case PlayerAttribute.AchieveZazen:
                AchievementAccessor.ZazenTime = v[0];
                break;
            case PlayerAttribute.AchieveReward:
                // A message brings one reward, which joins those already taken; assigning instead
                // would forget the earlier ones.
                AchievementAccessor.GotAchieveAwardList.Add(v[0]);
                break;
            case PlayerAttribute.AchieveVisitPartner:
                AchievementAccessor.VisitPartner = v[0];
                break;

            case PlayerAttribute.FinishedTravelMap:
                // The flag is set even when the array is empty, which tells a player who has
                // finished no travel map from one whose list has not come yet.
                TravelAccessor.IsInitFinishTravel = true;
                AddMissing(TravelAccessor.FinishedTravelList, v);
                break;
            case PlayerAttribute.FinishedDungeonMap:
                AddMissing(mMapEventAccessor.FinishedMapList, v);
                break;
            case PlayerAttribute.PartnerInfo:
                // The whole reply is passed on, so the layout of these values is known to
                // PartnerAccessor and not here.
                PartnerAccessor.FreshPartnerInfo(reply);
                break;
            case PlayerAttribute.PartnerVisitFinishInfo:
                PartnerAccessor.isBattleEventFinished = v[0] == 1;
                break;
            case PlayerAttribute.NewMail:
                MailData.NewMailList.Add(v[0]);
                break;
            case PlayerAttribute.FreeChatNum:
                ChatMsgAccessor.WorldChatCount = v[0];
                OnSnapShotHappend(PrefsSnapShotEventType.SnapshotGoodsChatNum);
                break;

            case PlayerAttribute.RaceSectChallengeNum:
                RaceAccessor.SectChallengeNum = v[0];
                break;
            // One win changes rank, points and challenge number together, hence three values; the
            // neighbouring cases update points or challenge number alone.
            case PlayerAttribute.RaceSectAfterWin:
                RaceAccessor.RankNum = v[0];
                RaceAccessor.Point = v[1];
                RaceAccessor.SectChallengeNum = v[2];
                break;
            case PlayerAttribute.RaceSectPoint:
                RaceAccessor.Point = v[0];
                break;
            case PlayerAttribute.GetBreakoutRewarded:
                RaceAccessor.BreakoutRewarded = v[0] == 1;
                break;
            case PlayerAttribute.GetSectDailyRewarded:
                RaceAccessor.SectDailyRewarded = v[0] == 1;
                break;
            case PlayerAttribute.AfterKingRaceSetPrerty:
                KingRaceAccessor.PropertySession = v[0];
                KingRaceAccessor.IsSectFirst = v[1] == 1;
                break;

            case PlayerAttribute.FormatLevel:
                FormatAccessor.FormatId = v[0];
                break;
            case PlayerAttribute.ChangeRule:
                // The array is [page, rule]. With no pages held, [2, 7] makes pages 0, 1 and 2 and
                // sets rule 7 on the last.
                LawPage(v[0]).Rule = v[1];
                break;
            case PlayerAttribute.SoulBodyPage:
                FormatAccessor.CurSoulBodyPage = v[0];
                break;
            case PlayerAttribute.NimbusTypeLevel:
                // The first number is the type and the second its level; the indexer adds a type
                // not yet held and overwrites one that is.
                FormatAccessor.NimbusDict[(NimbusType)v[0]] = v[1];
                break;
            case PlayerAttribute.NimbusWormIndex:
                FormatAccessor.NimbusWormIndex = v[0];
                break;

            case PlayerAttribute.FestivityDailyReward:
                FestivityAccessor.DailyLoginRewardNum = v[0];
                // The arrival of this message is itself the sign that the daily reward was taken,
                // whatever number it carries.
                FestivityAccessor.IsDailyLoginGetReward = true;
                break;
            case PlayerAttribute.FestivitySearchMapNum:
                FestivityAccessor.SearchMapNum = v[0];
                break;
            case PlayerAttribute.ChildObtainSpellNum:
                ChildDevelopAccessor.ObtainSpellNum = v[0];
                break;
            case PlayerAttribute.ChildTowerChallenge:
                ChildTowerAccessor.IsStartChallenge = v[0] == 1;
                break;
            case PlayerAttribute.ChildTowerRewardSession:
                ChildTowerAccessor.MyRewardSession = v[0];
                break;
            case PlayerAttribute.AvatarRacePointChallengeNum:
                AvatarAccessor.ChallengeNum = v[0];
                break;
            case PlayerAttribute.AvatarRacePointRank:
                AvatarAccessor.PointRank = v[0];
                // A changed own rank also resets the pull time of the ranking list.
                AvatarAccessor.ResetNextPullRankTime();
                break;
            case PlayerAttribute.AvatarRaceRewardInfo:
                AvatarAccessor.GotRewardCode = v[0];
                break;
            case PlayerAttribute.GodChallengeNum:
                GodhoodAccessor.GodChallengeNum = v[0];
                OnSnapShotHappend(PrefsSnapShotEventType.SnapshotGodChallengeNum);
                break;
            case PlayerAttribute.BuyExp:
                CompensateAccessor.IsBuyExp = v[0] == 1;
                CompensateAccessor.AccumulateDiamond = v[1];
                break;

            case PlayerAttribute.CrossPlayerHero:
                CrossAccessor.CrossRoleInfo.BaseHeroID = v[0];
                OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossProm);
                break;
            case PlayerAttribute.CrossSoloChallengeNum:
                CrossAccessor.CrossSoloInfo.SoloChallengeNum = v[0];
                break;
            case PlayerAttribute.CrossIsRewarded:
                CrossAccessor.IsGetCrossReward = v[0] == 1;
                break;
            case PlayerAttribute.CrossBoss:
                var boss = CrossAccessor.CrossBossInfo;
                // The first value picks the side, and the other side's fields stay untouched. So
                // [1, 500, 3, 12] sets an attack damage of 500, 3 battles and rank 12, while [0,
                // 4, 3, 12] sets defence round 4 with the same battles and rank.
                if (v[0] == 1)
                {
                    boss.AtkBossDamage = v[1];
                    boss.AtkBossBattleNum = v[2];
                    boss.DamageRank = v[3];
                }
                else
                {
                    boss.DefBossRound = v[1];
                    boss.DefBossBattleNum = v[2];
                    boss.DefendRank = v[3];
                }
                break;
        }
    }

    /// <summary>
    /// Values arrive as 64-bit numbers, and those kept in int fields are cast down, so counts,
    /// indexes and ids sent this way must fit an int.
    /// </summary>
    void TakeLongValue(S2C_SnapshotPlayerAttributeLong reply)
    {
        var v = reply.Attributes;
        switch (reply.Type)
        {
            case PlayerAttribute.Exp:
                PlayerData.Exp = v[0];
                break;
            case PlayerAttribute.Zazen:
                // Both fields are written before the windows are refreshed below, since the
                // windows would otherwise be drawn from the previous sitting.
                ExerciseAccessor.ZazenStartTime = v[0];
                ExerciseAccessor.ZazenUseItemIdx = (int)v[1];
                BadgeTips.FreshWindow(WinName.WindowBig_CaveChoose); // one that ends by itself ends there first
                BadgeTips.FreshWindow(WinName.Window_Zazen);
                break;
            case PlayerAttribute.Retreat:
                // These are the fields the ordinary message fills too; whichever message comes
                // last decides.
                ExerciseAccessor.RetreatStartTime = v[0];
                ExerciseAccessor.RetreatUseItemIdx = (int)v[1];
                break;
            case PlayerAttribute.NextVipDailyDiamond:
                PlayerData.NextVipDailyDiamond = v[0];
                break;
            case PlayerAttribute.VIPTime:
                PlayerData.VipTime = v[0];
                break;
            case PlayerAttribute.GuideStep:
                PlayerData.FinishGuideStep = v[0];
                break;
            case PlayerAttribute.SpellLearnTime:
                PlayerData.SpellLearnTime = v[0];
                break;
            case PlayerAttribute.NextPhoneRewardTime:
                // Records that a time has been received at all, so that the time itself need not
                // serve as the sign.
                PlayerData.IsHavePhoneRewardTime = true;
                PlayerData.NextPhoneRewardTime = v[0];
                break;
            case PlayerAttribute.AddIconAndTime:
                // The id joins the list once, but its time is overwritten on every message, so
                // renewing icon 12 changes only its entry in IconTimeMap.
                AddMissing(PlayerData.IconList, [(int)v[0]]);
                PlayerData.IconTimeMap[(int)v[0]] = v[1];
                break;
            case PlayerAttribute.DailyRefreshNum:
                // The old refresh time must be compared before it is overwritten below, or the
                // condition could never hold. With 1000 held and 2000 sent both map counters
                // return to 0; the same 2000 sent again leaves them as they are.
                if (v[0] > PlayerData.NextDailyRefreshTime) // a new day, and nothing else tells of these
                {
                    ActivityData.resMapNum = 0;
                    ActivityData.pvpResMapNum = 0;
                }
                PlayerData.NextDailyRefreshTime = v[0];
                PlayerData.ExchangeGoldNum = (int)v[1];
                PlayerData.PlayAdsNum = (int)v[2];
                GodhoodAccessor.GodChallengeNum = (int)v[3];
                PlayerData.IsGetCompensateIncome = v[4] == 1;
                OnSnapShotHappend(PrefsSnapShotEventType.SnapshotGodChallengeNum);
                break;

            case PlayerAttribute.TowerDailyFresh:
                ActivityData.TowerFailNum = (int)v[0];
                ActivityData.TowerNextRefreshTime = v[1];
                break;
            case PlayerAttribute.ActiveNPC:
                PartnerAccessor.ActiveNpc(reply);
                break;
            case PlayerAttribute.FormatLevel:
                // The same field as in TakeFeatureValue, but here the change of formation is also
                // announced.
                FormatAccessor.FormatId = (int)v[0];
                OnSnapShotHappend(PrefsSnapShotEventType.SnapshotFormatAssem);
                break;
            case PlayerAttribute.RuleUnlockTime:
                FormatAccessor.RuleUnlockPage = (int)v[0];
                FormatAccessor.RuleUnlockTime = v[1];
                break;
            case PlayerAttribute.RuleUnlockPos:
                // The array is [page, unlocked, time]: [1, 3, 9000] sets RuleUnlock of page 1 to
                // 3, creating the page if needed, and the shared unlock time to 9000.
                LawPage((int)v[0]).RuleUnlock = (int)v[1];
                FormatAccessor.RuleUnlockTime = v[2];
                break;
            case PlayerAttribute.ChildLevelUp:
                // S2C_SnapshotChildTravelInfo writes these two fields as well, when its message
                // contains level-up data.
                ChildAccessor.CurLevelUpChild = (int)v[0];
                ChildAccessor.LevelUpFinishTime = v[1];
                break;
            case PlayerAttribute.GetDistributeDiamond:
                CompensateAccessor.IsGetDistributeDiamond = v[0] == 1;
                CompensateAccessor.DistributeDiamond = v[1];
                break;
            case PlayerAttribute.CrossSoloAfterWin:
                var solo = CrossAccessor.CrossSoloInfo;
                solo.CurPoint = (int)v[0];
                solo.SoloChallengeNum = (int)v[1];
                // The rank stays 64-bit, unlike the two values before it.
                solo.CurPointRank = v[2];
                break;
            default:
                // An unexpected type is logged and dropped without throwing, so the caller carries
                // on and no record changes. A new 64-bit attribute needs a case above to be
                // stored.
                TDebug.LogError($"错误的long类型:{reply.Type}");
                break;
        }
    }

    /// <summary>A law page by its position; the pages before it exist from then on.</summary>
    FormatAccessor.RulePageData LawPage(int position)
    {
        // One comparison covers both ends: as an unsigned number -1 becomes 4294967295, so only 0
        // to 255 pass. Without the limit a wrong position from the wire could make the loop below
        // fill the list with pages until memory runs out.
        if ((uint)position > byte.MaxValue)
            throw new WireException($"no law page can be at {position}");
        // Adds blank pages until the position exists: with one page held, position 3 adds three
        // and the count becomes 4. Existing pages are not touched.
        while (FormatAccessor.RulePageList.Count <= position)
            FormatAccessor.RulePageList.Add(new());
        return FormatAccessor.RulePageList[position];
    }
}
