namespace Client;

/// <summary>The player's achievements as the server counts them; some counters the client carries on by itself.</summary>
public sealed class AchievementAccessor
{
    /// <summary>What the client counts between two snapshots.</summary>
    public enum ClientCountType { AddGold, ConsumeGold, ConsumeDiamond, LevelUpPet, EvolvePet, PVEResMapMove, PVPResMapWin, UseRuneWater }

    /// <summary>The achievements have been pulled.</summary>
    public bool IsInitAccessor;
    public int AchievePoint;
    /// <summary>The rewards that were taken.</summary>
    public List<int> GotAchieveAwardList = [];
    /// <summary>How many levels of each achievement are reached.</summary>
    public OrderedDictionary<int, int> AchievementInfo = [];
    /// <summary>The levels reached of all achievements, then of each type.</summary>
    public int[] AchieveProgress = new int[(int)Achievement.AchieveType.Max];
    /// <summary>The last two achievements and the number of their levels then.</summary>
    public int SecondLastFinish, SecondLastFinishPos, LastFinish, LastFinishPos;

    /// <summary>Seconds of meditation.</summary>
    public int ZazenTime;
    public int AddGold, ConsumeGold, ConsumeDiamond, AdvertNum, MarketPurchase;
    public int ProduceDrug, GetMine, GetHerb, LevelUpPet, EvolvePet, VisitPartner;
    /// <summary>By quality or rank.</summary>
    public int[] ProduceEquip = [], FinishPrestigeTask = [];
    public OrderedDictionary<Achievement.ConType, int> AchievementCountDic = [];

    public int GetAchievementCount(Achievement.ConType type) => AchievementCountDic.GetValueOrDefault(type);
    public void FreshAchievementCount(Achievement.ConType type, int value) => AchievementCountDic[type] = value;

    public void InitAccessor(S2C_SnapshotAchieve msg)
    {
        AchievePoint = msg.AchievePoint;
        (SecondLastFinish, SecondLastFinishPos, LastFinish, LastFinishPos) = (msg.LastFinish0, msg.LastFinishPos0, msg.LastFinish1, msg.LastFinishPos1);
        (ZazenTime, AddGold, ConsumeGold, ConsumeDiamond) = (msg.ZazenTime, msg.AddGold, msg.ConsumeGold, msg.ConsumeDiamond);
        (AdvertNum, MarketPurchase, VisitPartner) = (msg.AdvertNum, msg.MarketPurchase, msg.VisitPartner);
        (ProduceDrug, GetMine, GetHerb, LevelUpPet, EvolvePet) = (msg.ProduceDrug, msg.GetMine, msg.GetHerb, msg.LevelUpPet, msg.EvolvePet);
        (ProduceEquip, FinishPrestigeTask, AchievementCountDic) = (msg.ProduceEquip, msg.FinishPrestigeTask, msg.AchievementCountDic);

        AchievementInfo = msg.AchieveMap;
        Array.Clear(AchieveProgress);
        foreach (var (id, levels) in AchievementInfo) AddProgress(Table<Achievement>.Get(id), levels);
        IsInitAccessor = true;
    }

    /// <summary>New levels of one achievement. The lobby shows a tip for each.</summary>
    public void FreshAccessor(S2C_SnapshotAchieveFinish msg)
    {
        AchievePoint = msg.AchievePoint;
        (SecondLastFinish, SecondLastFinishPos, LastFinish, LastFinishPos) = (msg.SecondLastFinish, msg.SecondLastFinishPos, msg.LastFinish, msg.LastFinishPos);

        var row = Table<Achievement>.Get(LastFinish);
        AddProgress(row, LastFinishPos - AchievementInfo.GetValueOrDefault(LastFinish));
        if (SecondLastFinish != 0) AchievementInfo[SecondLastFinish] = SecondLastFinishPos;
        AchievementInfo[LastFinish] = LastFinishPos;

        if (row == null) return;
        foreach (var level in msg.FinishPosList)
            if (level < row.Names.Length) MainUIMgrContainer.LobbyUI?.AppendAchieveTips(new(row, level, true));
    }

    /// <summary>Achievements that this client has no row for are in no total either.</summary>
    void AddProgress(Achievement? row, int levels)
    {
        if (row == null) return;
        AchieveProgress[0] += levels;
        AchieveProgress[(int)row.MyAchieveType] += levels;
    }
}
