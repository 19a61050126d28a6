/*
 * Takes over the role at login and the changes that touch it as a whole. RegisterRole ties the
 * messages to their handlers, which decode through MessageBridge and then write PlayerData, the
 * accessors or AppTimer. S2C_SnapshotRole has to come before S2C_SnapshotEnterBotting, which reads
 * the uid, level and server id that TakeRole stored. The latter fills the activity, mail, child
 * and workshop state, sets IsEnterBotFinish and starts payment and the achievement check. The
 * smaller snapshots replace single values or hand their data to one accessor.
 */
using Engine;

namespace Client;

/// <summary>The role as it comes with a login, and what changes of it as a whole; the clock.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterRole()
    {
        Register(NetCode_S.SnapshotRole, S2C_SnapshotRole);
        Register(NetCode_S.SnapshotPlayerName, S2C_SnapshotPlayerName);
        Register(NetCode_S.SnapshotEnterBotting, S2C_SnapshotEnterBotting);
        Register(NetCode_S.SnapshotTime, S2C_SnapshotTime);
        Register(NetCode_S.SnapshotExp, S2C_SnapshotExp);
        Register(NetCode_S.SnapshotOffLine, S2C_SnapshotOffline);
        Register(NetCode_S.SnapshotCareer, S2C_SnapshotCareer);
        Register(NetCode_S.SnapshotLevelLimit, S2C_SnapshotLevelLimit);
    }

    public void S2C_SnapshotRole(Wire reader)
    {
        var role = MessageBridge.Instance.S2C_SnapshotRole(reader);
        AppTimer.OriginTime = role.OriginTime;
        // Writes into the PlayerData already held, not a new object, so references to it elsewhere
        // stay current.
        TakeRole(PlayerData, role);
        if (PlatformUtils.EnviormentTy == EnviormentType.Android)
            LocalNotificationMgr.CancelNotify(role.Uid);

        GodhoodAccessor.GodChallengeNum = role.GodChallengeNum;
        ExerciseAccessor.ZazenUseItemIdx = role.ZazenGoodsIdx;
        ExerciseAccessor.ZazenStartTime = role.ZazenStartTime;
        ExerciseAccessor.RetreatUseItemIdx = role.RetreatGoodsIdx;
        ExerciseAccessor.RetreatStartTime = role.RetreatStartTime;
        ReinAccessor.ReinTalentDic = role.ReinTalentDic;
        ChatMsgAccessor.WorldChatCount = role.FreeChatAmount;

        TDebug.LogFormat("金币==={0}技能长度==={1}法宝长度==={2}", role.Gold, role.SpellList.Length, role.EquipList.Length);
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotRole);
        TDebug.LogFormat(
            "同步角色成功{0}:{1}  名字{2} 英雄{3}  金币{4} 等级{5}",
            role.Idx,
            role.Uid,
            role.Name,
            role.HeroIdx,
            role.Gold,
            role.Level
        );
    }

    /// <summary>
    /// Copies the snapshot field by field onto the player. A field added to the snapshot reaches
    /// PlayerData only if a line is added here; a few others go from S2C_SnapshotRole straight to
    /// accessors.
    /// </summary>
    static void TakeRole(GamePlayer player, S2C_SnapshotRole role)
    {
        player.Name = role.Name;
        player.PlayerIdx = role.Idx;
        player.PlayerUid = role.Uid;
        player.Sex = (Hero.Sex)role.Sex;
        player.MySect = role.MySect;
        player.BirthTime = role.BirthTime;
        player.FairyTime = role.FairyTime;
        player.RebirthFromUid = role.RebirthFromUid;
        player.CurServerId = role.CurServerId;
        player.LoginToken = role.LoginToken;

        player.Level = role.Level;
        player.Exp = role.CurExp;
        player.CaveLevel = role.CaveLevel;
        player.Gold = role.Gold;
        player.Diamond = role.Diamond;
        player.Potential = role.Potential;
        player.Nimbus = role.Nimbus;
        player.CrossGold = role.CrossGold;
        player.GoodsChatNum = role.GoodsChatAmount;
        player.SagePoint = role.SagePoint;

        player.SpellList = role.SpellList;
        player.EquipList = role.EquipList;
        player.PetList = role.PetList;
        player.AuxSkillList = role.AuxSkillList;
        player.PropLevelList = role.AuxToolList;
        player.EatMedicine = role.EatMedicine;
        player.PrestigeDic = role.PrestigeList;
        player.CampPrestigeDic = role.CampLevelDic;
        player.CurCampPrestigeIdx = role.CurCampPrestigeIdx;
        player.Godhood = role.Godhood;

        player.HeadIconIdx = role.HeadIconIdx;
        player.IconList = role.IconList;
        player.IconTimeMap = role.IconTimeDict;
        player.TitleTimeDic = role.TitleDic;

        player.InDungeonMapIdx = role.InDungeonMapIdx;
        player.IsFinishNewerMap = role.IsFinishNewerMap;
        player.FinishGuideStep = role.GuideStep;
        player.IsInRank = role.IsInRank;
        player.IsSetName = role.IsSetName;
        player.IsBindPhone = role.IsBindPhone;

        player.VipTime = role.VIPTime;
        player.NextVipDailyDiamond = role.NextVipDailyDiamond;
        player.RechargeFlag = role.RechargeFlag;
        player.FirstChargeState = role.FirstChargeState;
        player.PlayAdsNum = role.PlayAdsNum;
        player.ExchangeGoldNum = role.ExchangeGoldNum;
        player.NextDailyRefreshTime = role.NextDailyRefreshTime;
        player.SpellLearnTime = role.SpellLearnTime;
        player.IsGetCompensateIncome = role.IsGetCompensate;

        // Comes last, so that whatever it reads of the fields above is already from this snapshot.
        player.SetHero(role.HeroIdx);
    }

    public void S2C_SnapshotPlayerName(Wire reader)
    {
        var name = MessageBridge.Instance.S2C_SnapshotPlayerName(reader).Name;
        if (name == "")
            TDebug.LogError("S2C_SnapshotPlayerName错误，玩家名为空");
        else
            PlayerData.Name = name;
    }

    /// <summary>The last snapshot of a login. It relies on the role being there. After a broken line the player stays where she is.</summary>
    public void S2C_SnapshotEnterBotting(Wire reader)
    {
        // Must be read before IsEnterBotFinish is set below, or a first login made while
        // reconnecting would count as a return. Without a UIRootMgr it is false.
        var isBack = IsEnterBotFinish && UIRootMgr.Instance is { IsReconnecting: true };
        var enter = MessageBridge.Instance.S2C_SnapshotEnterBotting(reader);
        foreach (var id in enter.CanRewardEventList)
            mMapEventAccessor.EventStatusPool[id] = MapEvent.MapEventStatus.CanReaward;
        mProduceAccessor.ProduceList = enter.ProduceItemList;
        MailData.IsHaveNewMail = enter.IsHaveNewMail;
        TakeActivities(enter);
        AchievementAccessor.AchievePoint = enter.AchievePoint;
        AchievementAccessor.GotAchieveAwardList = enter.AchieveRewardList;
        ChildAccessor.IsChildNewMsg = enter.IsChildTravelFinish;
        // Merged by id, unlike ProduceList and FormatAccessor, which are replaced: a child that is
        // held but not sent stays.
        foreach (var (id, child) in enter.DataDic)
            ChildAccessor.ChildDic[id] = child;
        FormatAccessor = enter.FormatAccessor;
        FestivityAccessor.FestivityId = enter.FestivityId;
        AppTimer.SetCurStamp(enter.ServerTime);
        IsEnterBotFinish = true;

        GameClient.Instance.Object.GetOrAdd<PurchaseMgr>();
        GameSDKBridge.Instance.InitPay();
        // A return adds false, which leaves the flag as it stands; any other login sets it.
        LobbySceneMainUIMgr.SendEnterBottingOver |= !isBack;
        UIRootMgr.Instance?.IsLoading = false;
        // Reads the hero's attributes, so the role must be there; sends at most one pull for each
        // attribute.
        FreshPromAchieve();
        GameSDKBridge.Instance.SetPlayerData(PlayerData, SetPlayerDataScene.LoginGame);
        GameSDKBridge.Instance.SetPlayerData(PlayerData, SetPlayerDataScene.EnterServer);

        // the first letter waits for a new role until it is read, also over several logins
        var isNew = PlayerData.Level < 2;
        // The key's presence tells that the letter was once announced, its value whether it still
        // waits. A level 1 role without the key gets 1; opening a mail sets 0, and since the key
        // then exists, the next login does not set it again.
        if (isNew && !Prefs.Has(FirstMail))
            Prefs.Set(FirstMail, 1);
        // Asked at any level, so a role that reached level 2 with the letter unread still sees the
        // mark, even if the server reported no new mail.
        if (Prefs.GetInt(FirstMail) == 1)
            MailData.IsHaveNewMail = true;
        if (isNew)
            return; // who has just begun has no companions, and nothing to be blocked for
        CompanionAccessor.CurCompanion = enter.CompanionAccessor.CurCompanion;
        CompanionAccessor.CompanionDic = enter.CompanionAccessor.CompanionDic;
        RefuseBlockedAccount(enter.ServerTime);
    }

    /// <summary>
    /// Contains the uid, so roles on one device keep separate marks; it is right only once TakeRole
    /// has set PlayerUid. Another spelling would lose the marks already stored.
    /// </summary>
    string FirstMail => $"reciveFirstMail{PlayerData.PlayerUid}";

    void TakeActivities(S2C_SnapshotEnterBotting enter)
    {
        ActivityData.IsTaskFinish = enter.IsHavePrestigeTaskFinish;
        ActivityData.TowerFloorIndex = enter.TowerFloorIndex;
        ActivityData.TowerFailNum = enter.TowerFailNum;
        ActivityData.TowerNextRefreshTime = enter.TowerNextRefreshTime;
        ActivityData.ArenaWinNum = enter.PVPWinNum;
        ActivityData.ArenaIsGotAward = enter.ArenaIsGotAward;
        ActivityData.pvpResMapNum = enter.PVPResMapNum;
        ActivityData.resMapNum = enter.ResMapNum;
        ActivityData.pvpResMapRewardSession = enter.PVPResMapRewardSession;
    }

    /// <summary>
    /// Ends the session if the block kept in AppSetting is still running and names this very role.
    /// </summary>
    void RefuseBlockedAccount(long now)
    {
        // 0 stands for no block. The last moment still counts: with BlockedUntil at 1000, a server
        // time of 1000 is refused and 1001 goes on.
        if (AppSetting.BlockedUntil == 0 || now > AppSetting.BlockedUntil)
            return;
        // Uid and server must both match, so another role, or the same uid on another server, is
        // let in.
        if (PlayerData.PlayerUid != AppSetting.BlockedUid || PlayerData.CurServerId != AppSetting.BlockedServerId)
            return;
        GameSDKBridge.Instance.SDKLogout(true);
        UIRootMgr.Instance?.MessageBox.ShowInfo_OnlyOk(Engine.App.Quit, "您的账号因违规操作已被封停7天，如有疑问请联系官方", Color.Black);
    }

    public void S2C_SnapshotTime(Wire reader)
    {
        var now = MessageBridge.Instance.S2C_SnapshotTime(reader).time;
        // The login sets the clock regardless of this switch; only the updates sent here depend on
        // it.
        if (GameClient.UseServerTime)
            AppTimer.SetCurStamp(now);
    }

    public void S2C_SnapshotExp(Wire reader)
    {
        PlayerData.Exp = MessageBridge.Instance.S2C_SnapshotExp(reader).Num;
        Changed.Invoke();
        TDebug.LogFormat("服务器主动同步经验|数量:{0}", PlayerData.Exp);
    }

    public void S2C_SnapshotOffline(Wire reader)
    {
        var gains = MessageBridge.Instance.S2C_SnapshotOffLine(reader);
        // Type 0 goes to the journeys, any other type to the exercises. Changed comes after both,
        // so listeners find the gains stored.
        if (gains.Type == 0)
            TravelAccessor.InitTravelAccessor(gains);
        else
            ExerciseAccessor.InitOffLineInfo(gains);
        TDebug.LogFormat("服务器同步离线收益 Exp:{0}==Poten:{1}==Gold:{2}==Type:{3}", gains.Exp, gains.Potential, gains.Gold, gains.Type);
        Changed.Invoke();
    }

    public void S2C_SnapshotCareer(Wire reader) => CareerAccessor.Init(MessageBridge.Instance.S2C_SnapshotCareer(reader));

    public void S2C_SnapshotLevelLimit(Wire reader)
    {
        UIRootMgr.Instance?.IsLoading = false;
        LevelLimitAccessor.Take(MessageBridge.Instance.S2C_SnapshotLevelLimit(reader));
    }
}
