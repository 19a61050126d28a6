/*
 * Applies messages that carry a kind and an array of numbers to the player's state. Each message
 * is decoded, checked by IsWhole for enough numbers, and then applied: TakeOwnValue handles the
 * role's own values and passes unknown kinds on to TakeFeatureValue, while long values go to
 * TakeLongValue. Values with side effects have setters of their own, which compare old and new,
 * feed the achievement counters and tell listeners through Told or OnSnapShotHappend. Changed is
 * invoked at the end of both handlers.
 */
namespace Client;

/// <summary>Single values of the player that change during play: a kind and a few numbers.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterAttributes()
    {
        Register(NetCode_S.SnapshotPlayerAttribute, S2C_SnapshotPlayerAttribute);
        Register(NetCode_S.SnapshotPlayerAttributeLong, S2C_SnapshotPlayerAttributeLong);
    }

    public void S2C_SnapshotPlayerAttribute(Wire reader)
    {
        var reply = MessageBridge.Instance.S2C_SnapshotPlayerAttribute(reader);
        // The order matters: the count is checked before any number is read, and TakeFeatureValue
        // runs only when TakeOwnValue has returned false, so a kind handled here never reaches the
        // features.
        if (IsWhole(reply.Type, reply.Attributes.Length) && !TakeOwnValue(reply.Type, reply.Attributes))
            TakeFeatureValue(reply);
        // Invoked even after a message that was turned down for too few numbers, so it does not
        // prove that a value has changed.
        Changed.Invoke();
        // ElementAtOrDefault logs 0 for a missing number, as some kinds may come with none or one.
        TDebug.LogFormat(
            "同步角色属性|类型:{0},值1:{1},值2:{2}",
            reply.Type,
            reply.Attributes.ElementAtOrDefault(0),
            reply.Attributes.ElementAtOrDefault(1)
        );
    }

    public void S2C_SnapshotPlayerAttributeLong(Wire reader)
    {
        var reply = MessageBridge.Instance.S2C_SnapshotPlayerAttributeLong(reader);
        if (IsWhole(reply.Type, reply.Attributes.Length))
            TakeLongValue(reply);
        Changed.Invoke();
        TDebug.LogFormat(
            "同步角色属性Long|类型:{0},值1:{1},值2:{2}",
            reply.Type,
            reply.Attributes.ElementAtOrDefault(0),
            reply.Attributes.ElementAtOrDefault(1)
        );
    }

    /// <summary>A kind that comes with fewer numbers than it needs changes nothing.</summary>
    static bool IsWhole(PlayerAttribute type, int count)
    {
        // These counts guard the plain indexing in the cases below: AddTitle reads v[0] and v[1],
        // so it needs 2. A kind that is not listed needs 1, hence a new case that reads further
        // must be entered here too. Kinds with 0 accept an empty array; WarnList then adds
        // nothing.
        var needed = type switch
        {
            PlayerAttribute.AchieveProduceEquip
            or PlayerAttribute.AchievePrestigeTask
            or PlayerAttribute.FinishedTravelMap
            or PlayerAttribute.FinishedDungeonMap
            or PlayerAttribute.WarnList => 0,
            PlayerAttribute.PropLevel
            or PlayerAttribute.Prestige
            or PlayerAttribute.PrestigeLevel
            or PlayerAttribute.PlayerEatMedicine
            or PlayerAttribute.RechargeBuy
            or PlayerAttribute.AddTitle
            or PlayerAttribute.Sex
            or PlayerAttribute.God
            or PlayerAttribute.CampPresitgeLevel
            or PlayerAttribute.CampPrestige
            or PlayerAttribute.Zazen
            or PlayerAttribute.Retreat
            or PlayerAttribute.PartnerInfo
            or PlayerAttribute.ChangeRule
            or PlayerAttribute.NimbusTypeLevel
            or PlayerAttribute.BuyExp
            or PlayerAttribute.AfterKingRaceSetPrerty
            or PlayerAttribute.TowerDailyFresh
            or PlayerAttribute.RuleUnlockTime
            or PlayerAttribute.ChildLevelUp
            or PlayerAttribute.GetDistributeDiamond
            or PlayerAttribute.AddIconAndTime => 2,
            PlayerAttribute.RaceSectAfterWin
            or PlayerAttribute.ActiveNPC
            or PlayerAttribute.RuleUnlockPos
            or PlayerAttribute.CrossSoloAfterWin => 3,
            PlayerAttribute.CrossBoss => 4,
            PlayerAttribute.DailyRefreshNum => 5,
            _ => 1,
        };
        if (count < needed)
            TDebug.LogWarning($"{type} came with {count} values instead of {needed}");
        return count >= needed;
    }

    /// <summary>Values of the role itself. False when the kind belongs to a feature.</summary>
    bool TakeOwnValue(PlayerAttribute type, int[] v)
    {
        var player = PlayerData;
        switch (type)
        {
            case PlayerAttribute.Gold:
                SetGold(v[0]);
                break;
            case PlayerAttribute.Diamond:
                // Spending is measured against the old amount, so it has to be reported before the
                // new one is stored: going from 100 to 70 reports 30. Growth is not reported.
                if (v[0] < player.Diamond)
                    FreshAchieveProgress(AchievementAccessor.ClientCountType.ConsumeDiamond, player.Diamond - v[0]);
                player.Diamond = v[0];
                break;
            case PlayerAttribute.Potential:
                player.Potential = v[0];
                break;
            case PlayerAttribute.Exp:
                player.Exp = v[0];
                break;
            case PlayerAttribute.Level:
                SetLevel(v[0]);
                break;
            case PlayerAttribute.CaveLevel:
                player.CaveLevel = v[0];
                break;
            case PlayerAttribute.Nimbus:
                player.Nimbus = v[0];
                break;
            case PlayerAttribute.SagePoint:
                player.SagePoint = v[0];
                break;
            case PlayerAttribute.GoodsChatNum:
                player.GoodsChatNum = v[0];
                OnSnapShotHappend(PrefsSnapShotEventType.SnapshotGoodsChatNum);
                break;
            case PlayerAttribute.CrossGold:
                player.CrossGold = v[0];
                OnSnapShotHappend(PrefsSnapShotEventType.SnapshotCrossGold);
                break;

            case PlayerAttribute.IsInRank:
                player.IsInRank = v[0] == 1;
                break;
            case PlayerAttribute.IsSetName:
                player.IsSetName = v[0] == 1;
                break;
            case PlayerAttribute.IsFinishNewerMap:
                player.IsFinishNewerMap = v[0] == 1;
                break;
            case PlayerAttribute.GetCompensateIncome:
                player.IsGetCompensateIncome = v[0] == 1;
                break;
            case PlayerAttribute.AddIcon:
                player.IconList.Add(v[0]);
                break;
            case PlayerAttribute.SetIcon:
                player.HeadIconIdx = v[0];
                break;
            case PlayerAttribute.AddTitle:
                // The second number is the time of obtaining in seconds, since GetTilteExist
                // compares it with milliseconds divided by 1000. A title that comes again
                // overwrites its time.
                player.TitleTimeDic[v[0]] = v[1];
                break;
            case PlayerAttribute.WarnList:
                player.ServerWarnList.AddRange(v);
                break;
            case PlayerAttribute.ExchangeGold:
                player.ExchangeGoldNum = v[0];
                break;
            case PlayerAttribute.PlayAdsNum:
                // A negative first number leaves the count as it is, so that a message can bring
                // the advert number alone. The second number is optional, which is why its
                // presence is checked here and not in IsWhole.
                if (v[0] >= 0)
                    player.PlayAdsNum = v[0];
                if (v.Length > 1)
                    AchievementAccessor.AdvertNum = v[1];
                break;
            case PlayerAttribute.RechargeBuy:
                player.RechargeFlag = v[0];
                player.LastRechargeDiamond = v[1];
                break;
            case PlayerAttribute.FirstCharge:
                player.FirstChargeState = v[0];
                break;

            case PlayerAttribute.PropLevel:
                SetToolLevel(v[0], v[1]);
                break;
            case PlayerAttribute.Prestige:
                // Sets the points within the present level; a type for which GetPrestige finds
                // nothing is passed over.
                player.GetPrestige((PrestigeLevel.PrestigeType)v[0])?.CurPrestige = v[1];
                break;
            case PlayerAttribute.PrestigeLevel:
                SetPrestigeLevel((PrestigeLevel.PrestigeType)v[0], v[1]);
                break;
            case PlayerAttribute.CampPresitgeLevel:
                SetCampLevel((Camp.CampType)v[0], v[1]);
                break;
            case PlayerAttribute.CampPrestige:
                SetCampPrestige((Camp.CampType)v[0], v[1]);
                break;
            case PlayerAttribute.PlayerEatMedicine:
                // Stores the count sent by the server instead of adding to the old one, then
                // refreshes the achievements that hang on attributes.
                player.EatMedicine[v[0]] = v[1];
                FreshPromAchieve();
                break;
            case PlayerAttribute.Sex:
                SetSex((Hero.Sex)v[0], v[1]);
                break;
            case PlayerAttribute.God:
                SetGodhood(fell: v[0] == 1, v[1]);
                break;
            default:
                // Not an error: the caller now offers the kind to TakeFeatureValue.
                return false;
        }
        return true;
    }

    /// <summary>
    /// The message brings the new total, but the counters want the difference. From 100 to 150
    /// reports 50 gained, from 150 to 120 reports 30 spent; an equal total reports 0 spent.
    /// </summary>
    void SetGold(int gold)
    {
        var growth = gold - PlayerData.Gold;
        PlayerData.Gold = gold;
        if (growth > 0)
            FreshAchieveProgress(AchievementAccessor.ClientCountType.AddGold, growth);
        else
            FreshAchieveProgress(AchievementAccessor.ClientCountType.ConsumeGold, -growth);
    }

    /// <summary>
    /// Stores the level before anyone is told, so that listeners who read the player see the new
    /// one. The old level is kept for the comparisons and for GuideMgr, which is given the level
    /// the player came from.
    /// </summary>
    void SetLevel(int level)
    {
        var last = PlayerData.Level;
        PlayerData.Level = level;
        // True only for the message that crosses FairyLevel; a further rise above it does not
        // touch the time.
        if (last < GamePlayer.FairyLevel && level >= GamePlayer.FairyLevel)
            PlayerData.FairyTime = Now; // the next login tells the exact time
        if (level > last)
        {
            Told.Invoke((PlayerAttribute.Level, level));
            AppEvtMgr.Instance.SendNotice(new(EvtType.LevelUp, level.ToString()), null);
            GuideMgr.Instance.LevelUp(last);
            GameSDKBridge.Instance.SetPlayerData(PlayerData, SetPlayerDataScene.LevelUp);
        }
        // Unlike the notices of a rise above, these steps run for every level message, even when
        // the level is the same or lower.
        AppEvtMgr.Instance.SendNotice(new(EvtType.CurLevel, level.ToString()), null);
        ViceReinAccessor.CheckViceReinRebirth();
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotLevel);
    }

    void SetToolLevel(int tool, int level)
    {
        // The cast turns a negative index into a huge number, -1 into 4294967295, so one
        // comparison refuses both ends. An unchanged level spares the search for its row.
        if ((uint)tool >= PlayerData.PropLevelList.Length || PlayerData.PropLevelList[tool]?.Level == level)
            return;
        if (PropLevelUp.propLevelUpFetcher.GetPropLevelUpByCopy(level, (PropLevelUp.PropLevelType)tool) is { } row)
            PlayerData.PropLevelList[tool] = row;
    }

    /// <summary>
    /// The table row of the new level replaces the whole entry, so the points gathered so far are
    /// moved into it first; a type without an entry starts at 0. If the table has no such row, the
    /// old entry stays.
    /// </summary>
    void SetPrestigeLevel(PrestigeLevel.PrestigeType type, int level)
    {
        if (PrestigeLevel.PrestigeLevelFetcher.GetPrestigeLevelByCopy(level, type) is not { } row)
            return;
        row.CurPrestige = PlayerData.GetPrestige(type)?.CurPrestige ?? 0;
        PlayerData.PrestigeDic[type] = row;
    }

    /// <summary>
    /// Takes the id of a row in CampLevel, not a level number. The points are carried over as in
    /// SetPrestigeLevel.
    /// </summary>
    void SetCampLevel(Camp.CampType camp, int rowId)
    {
        if (Table<CampLevel>.Copy(rowId) is not { } row)
            return;
        row.CurPrestige = PlayerData.CampPrestigeDic.GetValueOrDefault(camp)?.CurPrestige ?? 0;
        PlayerData.CampPrestigeDic[camp] = row;
        // The current camp is the one with the highest level, so it is chosen anew after each
        // change. The entry stored just above keeps the dictionary from being empty, which MaxBy
        // relies on here.
        PlayerData.CurCampPrestigeIdx = PlayerData.CampPrestigeDic.Values.MaxBy(rank => rank.Level)!.Idx;
    }

    void SetCampPrestige(Camp.CampType camp, int prestige)
    {
        // Points may arrive for a camp that has no entry yet. The camp is then given its first
        // level, because the points are kept inside the level's row.
        if (!PlayerData.CampPrestigeDic.ContainsKey(camp))
            SetCampLevel(
                camp,
                camp switch
                {
                    Camp.CampType.DiGe => GameConstUtils.id_camp_level_origin_di_ge,
                    Camp.CampType.TianTing => GameConstUtils.id_camp_level_origin_tian_ting,
                    _ => 0,
                }
            );
        // Looks again, since SetCampLevel adds nothing when the table lacks the row.
        if (PlayerData.CampPrestigeDic.GetValueOrDefault(camp) is not { } level)
        {
            TDebug.LogWarning($"no first level of the camp {camp}");
            return;
        }

        level.CurPrestige = prestige;
        // Tells that the points suffice for a next level; NextID is 0 or less when none follows.
        // The level is not raised here, so further messages at or above the score tell it again.
        if (level.NextID > 0 && prestige >= level.Score)
            Told.Invoke((PlayerAttribute.CampPrestige, (int)camp));
    }

    /// <summary>
    /// Sex and hero change together, and listeners are told after both are set.
    /// </summary>
    void SetSex(Hero.Sex sex, int heroIdx)
    {
        PlayerData.Sex = sex;
        PlayerData.SetHero(heroIdx);
        Told.Invoke((PlayerAttribute.Sex, (int)sex));
    }

    /// <summary>
    /// The position is stored in either case, but only a fall is told and marked as a challenge.
    /// The event and the achievements follow last, when the new position can be read.
    /// </summary>
    void SetGodhood(bool fell, int god)
    {
        PlayerData.Godhood = god;
        if (fell)
        {
            Told.Invoke((PlayerAttribute.God, god));
            GodhoodAccessor.IsGodChallenge = true;
        }
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotGodhood);
        FreshPromAchieve();
    }
}
