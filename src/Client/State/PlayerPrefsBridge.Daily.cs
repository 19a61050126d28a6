namespace Client;

/// <summary>Mail, meditation and retreat, the cave, the shops' limits and achievements.</summary>
public sealed partial class PlayerPrefsBridge
{
    /// <summary>What follows each pull that the server has not answered yet, oldest first.</summary>
    readonly Queue<(PullInfoType Type, int Id, Action? Done)> mPulls = new();

    void RegisterDaily()
    {
        Register(NetCode_S.SnapshotMail, S2C_SnapshotMail);
        Register(NetCode_S.SnapshotBanner, S2C_SnapshotBanner);
        Register(NetCode_S.SnapshotShopInfo, S2C_SnapshotShopInfo);
        Register(NetCode_S.SnapshotBuyShopInfo, S2C_SnapshotBuyShopInfo);
        Register(NetCode_S.SnapshotAchieve, S2C_SnapshotAchieve);
        Register(NetCode_S.SnapshotAchieveFinish, S2C_SnapshotAchieveFinish);
        Register(NetCode_S.SnaphotPVPActivity, S2C_SnaphotPVPActivity);
        GameClient.Instance.Refused.Remove(DropRefusedPull);
        GameClient.Instance.Refused.Add(DropRefusedPull);
    }

    public void S2C_SnapshotMail(Wire reader) => MailData.Merge(MessageBridge.Instance.S2C_SnapshotMail(reader));
    public void OpenMailDetail(int mailIdx) => MailData.MailList.FindAll(mail => mail.Idx == mailIdx).ForEach(mail => mail.IsOpened = true);
    public bool HaveMailNoOpened() => MailData.HasUnread;

    /// <summary>Outside the lobby nobody sees it.</summary>
    public void S2C_SnapshotBanner(Wire reader)
    {
        var banner = MessageBridge.Instance.S2C_SnapshotBanner(reader);
        if (UIRootMgr.Instance is not { } root || LobbySceneMainUIMgr.Instance == null) return;
        for (var i = 0; i < banner.RepeatNum; i++)
            root.Window_UpTips.InitBannerTips(banner.Context, AppTimer.CurTimeStampMsSecond + i * 1000L * banner.MinOffsetTime, true);
    }

    /// <summary>A pull is answered by snapshots and then by one empty reply. The waiting circle shows until all have come.</summary>
    public void Pull(PullInfoType type, int id, Action? done = null)
    {
        mPulls.Enqueue((type, id, done));
        Register(NetCode_S.PullInfo, S2C_PullInfo);
        UIRootMgr.Instance?.IsLoading = true;
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_PullInfo(type, id));
    }

    public void S2C_PullInfo(Wire reader)
    {
        MessageBridge.Instance.S2C_PullInfo(reader);
        EndPull()?.Invoke();
    }

    static void DropRefusedPull(NetCode_S code) { if (code == NetCode_S.PullInfo) Instance.EndPull(); }

    /// <summary>Takes the oldest pull off the list; gives what waited for it.</summary>
    Action? EndPull()
    {
        if (!mPulls.TryDequeue(out var pull) || mPulls.Count > 0) return pull.Done;
        UIRootMgr.Instance?.IsLoading = false;
        GameClient.Instance.RemoveNetCodeHandler(NetCode_S.PullInfo, S2C_PullInfo);
        return pull.Done;
    }

    /// <summary>Runs the action with the numbers of today. After the daily reset they are pulled first.</summary>
    public static void CheckDailyRefreshTime(Action? callback)
    {
        if (UIRootMgr.Instance != null && GameClient.Instance != null && Instance.PlayerData.NextDailyRefreshTime < AppTimer.CurTimeStampMsSecond)
            Instance.Pull(PullInfoType.DailyRefreshNum, 0, callback);
        else callback?.Invoke();
    }

    public long GetCurSitStartTime() => ExerciseAccessor.ZazenStartTime;
    public ExerciseAccessor GetExercise() => ExerciseAccessor.Copy();
    public void ClearExrciseOffLineInfo() => (ExerciseAccessor.ExpOffLine, ExerciseAccessor.PotentialOffLine) = (0, 0);

    public long GetCurRetreatStartTime() => ExerciseAccessor.RetreatStartTime;
    /// <summary>Negative once the retreat is over.</summary>
    public long GetRemainRetreatTime() =>
        ExerciseAccessor.RetreatStartTime + (HeroLevelUp.LevelUpFetcher.GetLevelUpByNoCopy(PlayerData.Level)?.RetreatTime ?? 0) - AppTimer.CurTimeStampMsSecond;
    public bool RetreatFinish() => ExerciseAccessor.RetreatStartTime > 0 && GetRemainRetreatTime() <= 0;

    public bool GetCaveCanLevelUp() => PlayerData.CaveLevel < Cave.MaxCaveLevel && Cave.CaveFetcher.GetCaveByCopy(PlayerData.CaveLevel)?.Limit <= PlayerData.Level;

    public void S2C_SnapshotShopInfo(Wire reader) => ShopAccessor = new(MessageBridge.Instance.S2C_SnapshotShopInfo(reader));
    public void S2C_SnapshotBuyShopInfo(Wire reader) => ShopAccessor.AddShopInfo(MessageBridge.Instance.S2C_SnapshotBuyShopInfo(reader));

    public int GetShopInofDayNum(int commodityId) => ShopAccessor.EveryDayList.GetValueOrDefault(commodityId);
    public int GetShopInofHisNum(int commodityId) => ShopAccessor.HistoryList.GetValueOrDefault(commodityId);
    public int GetShopInfoFestivityNum(int commodityId) => ShopAccessor.FestHistoryList.GetValueOrDefault(commodityId);
    public int GetShopInofCrosNum(int commodityId) => ShopAccessor.CrossHistoryList.GetValueOrDefault(commodityId);

    /// <summary>How many the player may still buy, the largest number for any.</summary>
    public int GetShopInfoLimiteNum(int commodityId) => ShopLimit(commodityId).Number;
    /// <summary>The same in words, or null for any number.</summary>
    public string? GetShopInfoLimiteNumString(int commodityId) => ShopLimit(commodityId) is ({ } words, var number) ? $"{words}:{number}" : null;

    /// <summary>The closest of a commodity's limits and its name. A commodity without a row cannot be bought.</summary>
    (string? Words, int Number) ShopLimit(int id)
    {
        if (Commodity.CommodityFetcher.GetCommodityByCopy(id) is not { } commodity) return (null, 0);
        (string? Words, int Number) closest = (null, int.MaxValue);
        Check("限量", commodity.HisNumber, GetShopInofHisNum(id));
        Check("活动限量", commodity.ActivityNumber, GetShopInfoFestivityNum(id));
        Check("今日限量", commodity.DayNumber, GetShopInofDayNum(id));
        return closest;

        void Check(string words, int limit, int bought)
        {
            if (limit > 0 && limit - bought < closest.Number) closest = (words, limit - bought);
        }
    }

    public void S2C_SnapshotAchieve(Wire reader) => AchievementAccessor.InitAccessor(MessageBridge.Instance.S2C_SnapshotAchieve(reader));
    public void S2C_SnapshotAchieveFinish(Wire reader) => AchievementAccessor.FreshAccessor(MessageBridge.Instance.S2C_SnapshotAchieveFinish(reader));

    /// <summary>How many levels of an achievement are reached, -1 for none yet.</summary>
    public int GetAchievementInof(int achievementId) => AchievementAccessor.AchievementInfo.GetValueOrDefault(achievementId, -1);
    public int GetAchievementProgess(Achievement.AchieveType type) => AchievementAccessor.AchieveProgress[(int)type];

    /// <summary>The last two that were reached, the latest at the end.</summary>
    public List<Achieve> GetAchievementLastFinish()
    {
        var last = new List<Achieve>();
        Add(AchievementAccessor.SecondLastFinish, AchievementAccessor.SecondLastFinishPos);
        Add(AchievementAccessor.LastFinish, AchievementAccessor.LastFinishPos);
        return last;

        void Add(int id, int levels)
        {
            if (Achievement.AchievementFetcher.GetAchievementByCopy(id) is not { } row || levels < 1 || levels > row.Names.Length) return;
            var progress = row.SubType == Achievement.AchieveSubType.Prom ? $"({PlayerData.GetPromTypeNum((PromType)row.ConProm)}/{row.ConValue[levels - 1]})" : "";
            last.Add(new(row, levels - 1, true, progress));
        }
    }

    /// <summary>Asks the server for the achievement of an attribute once the player has what its next level wants.</summary>
    public bool PullPromAchieve(PromType promType, int value)
    {
        var row = Achievement.AchievementFetcher.GetAchievementsByCopy(Achievement.AchieveSubType.Prom).FindLast(row => row.ConProm == (int)promType);
        if (row == null) return false;
        var reached = AchievementAccessor.AchievementInfo.GetValueOrDefault(row.Idx);
        if (reached >= row.Names.Length || value < row.ConValue[reached]) return false;
        Pull(PullInfoType.PromAchieve, (int)promType);
        return true;
    }

    public bool CanGetAchieveReward() => AchieveReward.AchieveRewardFetcher.GetAchieveRewardAllByNoCopy()
        .Exists(reward => reward.Point <= AchievementAccessor.AchievePoint && !AchievementAccessor.GotAchieveAwardList.Contains(reward.Idx));

    public void S2C_SnaphotPVPActivity(Wire reader)
    {
        ActivityData.InitPVPAccessor(MessageBridge.Instance.S2C_SnaphotPVPActivity(reader));
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotPVP);
    }

    public bool CanGetPVPReward() => ActivityData.ArenaWinNum >= GameConstUtils.max_pvp_reward_win_num && !ActivityData.ArenaIsGotAward;
}
