using HeroSex = Shared.Hero.Sex;

namespace Shared;

/// <summary>
/// The logged-in role: who it is, what it owns in numbers, and what is worn. Times are milliseconds of the application clock.
/// </summary>
public sealed partial class GamePlayer
{
    /// <summary>The currencies. Store rows name their cost with them.</summary>
    public enum WealthType
    {
        None,
        Gold,
        Diamond,
        Potentail,
        Exp,
        GoodsChat,
        Nimbus,
        CrossGold,
        SagePoint,
    }

    /// <summary>From this level on a role is immortal, and ages by years a day.</summary>
    public const int FairyLevel = 321;

    public string Name;
    public long BirthTime;

    /// <summary>When the role became immortal, 0 while it has not.</summary>
    public long FairyTime;
    public int PlayerIdx;
    public int PlayerUid;
    public HeroDataMgr Hero = new(new Hero(), 0);
    public HeroSex Sex;

    /// <summary>0 outside of any secret-realm map.</summary>
    public int InDungeonMapIdx;
    public Sect.SectType MySect;
    public int Level = 1;
    public int CaveLevel = 1;

    /// <summary>The total; <see cref="CurLevelExp"/> has the share of the current level.</summary>
    public long Exp;
    public int Gold;
    public int Diamond;
    public int Nimbus;
    public int Potential;
    public int GoodsChatNum;
    public int CrossGold;
    public int SagePoint;
    public int HeadIconIdx;
    public List<int> IconList = [];

    /// <summary>When each timed head icon was obtained.</summary>
    public OrderedDictionary<int, long> IconTimeMap = [];
    public bool IsInRank;
    public bool IsSetName;
    public bool IsFinishNewerMap;
    public bool IsBindPhone;
    public bool IsGetCompensateIncome;
    public long VipTime;
    public long NextVipDailyDiamond;
    public long NextDailyRefreshTime;
    public long SpellLearnTime;

    // for each slot the position of the worn goods in their container, -1 for none
    public int[] SpellList = [-1, -1, -1, -1, -1, -1];
    public int[] EquipList = [-1, -1, -1, -1, -1, -1];
    public int[] PetList = [-1, -1, -1];

    public AuxSkillLevel?[] AuxSkillList = new AuxSkillLevel?[5];
    public PropLevelUp?[] PropLevelList = new PropLevelUp?[5];
    public OrderedDictionary<PrestigeLevel.PrestigeType, PrestigeLevel> PrestigeDic = [];
    public OrderedDictionary<Camp.CampType, CampLevel> CampPrestigeDic = [];

    /// <summary>The row of the highest camp level, below 1 for none.</summary>
    public int CurCampPrestigeIdx;

    /// <summary>How many of each medicine the role has eaten.</summary>
    public OrderedDictionary<int, int> EatMedicine = [];

    /// <summary>When each title was obtained, in seconds.</summary>
    public OrderedDictionary<int, int> TitleTimeDic = [];

    /// <summary>Bit n mod 64 is set once step n is finished.</summary>
    public long FinishGuideStep;
    public int FirstChargeState;
    public int RechargeFlag;
    public int LastRechargeDiamond;

    /// <summary>The god position's row, 0 or less for none.</summary>
    public int Godhood;
    public int PlayAdsNum;
    public int ExchangeGoldNum;

    /// <summary>Status codes that the lobby shows one after the other.</summary>
    public List<int> ServerWarnList = [];
    public int RebirthFromUid;
    public string LoginToken = "";
    public int CurServerId;
    public bool IsHavePhoneRewardTime;
    public long NextPhoneRewardTime;

    /// <summary>A new fighting state under the role's name.</summary>
    public void SetHero(int heroIdx)
    {
        Hero = new(heroIdx, Level);
        Hero.MyHero?.Name = Name;
    }

    public long CurLevelExp => Level < 2 ? Exp : Exp - (Table<HeroLevelUp>.Get(Level - 1)?.Exp ?? 0);

    public long Has(WealthType currency) =>
        currency switch
        {
            WealthType.Gold => Gold,
            WealthType.Diamond => Diamond,
            WealthType.Potentail => Potential,
            WealthType.Exp => Exp,
            WealthType.GoodsChat => GoodsChatNum,
            WealthType.Nimbus => Nimbus,
            WealthType.CrossGold => CrossGold,
            WealthType.SagePoint => SagePoint,
            _ => 0,
        };

    /// <summary>Whether nothing more of it comes in. Experience gathers to twice what the level needs.</summary>
    public bool IsFull(WealthType currency) =>
        currency switch
        {
            WealthType.Exp => CurLevelExp >= 2 * HeroLevelUp.GetCurLevelExp(Level),
            WealthType.Gold => Gold >= GameConstUtils.max_gold,
            WealthType.Potentail => Potential >= GameConstUtils.max_potential,
            _ => false,
        };

    /// <summary>Sixteen at birth; a day is a year of life, and an immortal's day is many.</summary>
    public int GetAge(long now)
    {
        var immortal = FairyTime < 1 ? 0 : (int)((GameConstUtils.num_fairy_age_one_day - 1) * (float)(now - FairyTime) / TUtility.ONE_DAY);
        return (int)((now - BirthTime) / TUtility.ONE_DAY) + immortal + 16;
    }

    /// <summary>Of a level that something waits for: its realm, or the level itself when the player is in that realm already.</summary>
    public string NameAhead(int level) =>
        HeroLevelUp.GetStateName(level) is var realm && realm != HeroLevelUp.GetStateName(Level) ? realm : $"{level}级";

    public PrestigeLevel? GetPrestige(PrestigeLevel.PrestigeType type) => PrestigeDic.GetValueOrDefault(type);

    public int GetPrestigeLevel(PrestigeLevel.PrestigeType type) => GetPrestige(type)?.Level ?? 0;

    /// <summary>The ladders that give tasks: each of the first four, or the one that it has led to.</summary>
    public List<PrestigeLevel> GetPrestigeLevelOnTask()
    {
        var ladders = new List<PrestigeLevel>();
        for (var type = PrestigeLevel.PrestigeType.Self; type <= PrestigeLevel.PrestigeType.TianJi; type++)
            if (GetPrestige(type) is { } own)
                ladders.Add(own.NextSect != 0 && GetPrestige(own.NextSect) is { } next ? next : own);
        return ladders;
    }

    public CampLevel? GetSelfMaxCampLevel() => CurCampPrestigeIdx < 1 ? null : Table<CampLevel>.Get(CurCampPrestigeIdx);
}
