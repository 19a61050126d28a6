namespace Client;

/// <summary>The player's achievements as the server counts them; some counters the client carries on by itself.</summary>
public sealed class AchievementAccessor
{
    /// <summary>What the client counts between two snapshots.</summary>
    public enum ClientCountType
    {
        AddGold,
        ConsumeGold,
        ConsumeDiamond,
        LevelUpPet,
        EvolvePet,
        PVEResMapMove,
        PVPResMapWin,
        UseRuneWater,
    }

    /// <summary>The achievements have been pulled.</summary>
    public bool IsInitAccessor;
    public int AchievePoint;

    /// <summary>The rewards that were taken.</summary>
    public List<int> GotAchieveAwardList = [];

    /// <summary>How many levels of each achievement are reached.</summary>
    public OrderedDictionary<int, int> AchievementInfo = [];

    /// <summary>The levels reached of all achievements, then of each type.</summary>
    public int[] AchieveProgress = new int[(int)Achievement.AchieveType.Max];

    /// <summary>The last two achievements, and how many of their levels were reached then.</summary>
    public int SecondLastFinish;
    public int SecondLastFinishPos;
    public int LastFinish;
    public int LastFinishPos;

    /// <summary>Seconds of meditation.</summary>
    public int ZazenTime;
    public int AddGold;
    public int ConsumeGold;
    public int ConsumeDiamond;
    public int AdvertNum;
    public int MarketPurchase;
    public int ProduceDrug;
    public int GetMine;
    public int GetHerb;
    public int LevelUpPet;
    public int EvolvePet;
    public int VisitPartner;

    /// <summary>By quality.</summary>
    public int[] ProduceEquip = [];

    /// <summary>By quality.</summary>
    public int[] FinishPrestigeTask = [];
    public OrderedDictionary<Achievement.ConType, int> AchievementCountDic = [];

    public int GetAchievementCount(Achievement.ConType type) => AchievementCountDic.GetValueOrDefault(type);

    public void FreshAchievementCount(Achievement.ConType type, int value) => AchievementCountDic[type] = value;

    public void InitAccessor(S2C_SnapshotAchieve msg)
    {
        AchievePoint = msg.AchievePoint;
        SecondLastFinish = msg.LastFinish0;
        SecondLastFinishPos = msg.LastFinishPos0;
        LastFinish = msg.LastFinish1;
        LastFinishPos = msg.LastFinishPos1;
        ZazenTime = msg.ZazenTime;
        AddGold = msg.AddGold;
        ConsumeGold = msg.ConsumeGold;
        ConsumeDiamond = msg.ConsumeDiamond;
        AdvertNum = msg.AdvertNum;
        MarketPurchase = msg.MarketPurchase;
        VisitPartner = msg.VisitPartner;
        ProduceDrug = msg.ProduceDrug;
        GetMine = msg.GetMine;
        GetHerb = msg.GetHerb;
        LevelUpPet = msg.LevelUpPet;
        EvolvePet = msg.EvolvePet;
        ProduceEquip = msg.ProduceEquip;
        FinishPrestigeTask = msg.FinishPrestigeTask;
        AchievementCountDic = msg.AchievementCountDic;

        AchievementInfo = msg.AchieveMap;
        Array.Clear(AchieveProgress);
        foreach (var (id, levels) in AchievementInfo)
            AddProgress(Table<Achievement>.Get(id), levels);
        IsInitAccessor = true;
    }

    /// <summary>New levels of one achievement. The lobby shows a tip for each.</summary>
    public void FreshAccessor(S2C_SnapshotAchieveFinish msg)
    {
        AchievePoint = msg.AchievePoint;
        SecondLastFinish = msg.SecondLastFinish;
        SecondLastFinishPos = msg.SecondLastFinishPos;
        LastFinish = msg.LastFinish;
        LastFinishPos = msg.LastFinishPos;

        var row = Table<Achievement>.Get(LastFinish);
        AddProgress(row, LastFinishPos - AchievementInfo.GetValueOrDefault(LastFinish));
        if (SecondLastFinish != 0)
            AchievementInfo[SecondLastFinish] = SecondLastFinishPos;
        AchievementInfo[LastFinish] = LastFinishPos;

        if (row == null)
            return;
        foreach (var level in msg.FinishPosList)
            if (level < row.Names.Length)
                MainUIMgrContainer.LobbyUI?.AppendAchieveTips(new(row, level, true));
    }

    /// <summary>Achievements that this client has no row for are in no total either.</summary>
    void AddProgress(Achievement? row, int levels)
    {
        if (row == null)
            return;
        AchieveProgress[0] += levels;
        AchieveProgress[(int)row.MyAchieveType] += levels;
    }
}
