using System.Numerics;

namespace Shared;

/// <summary>Companions: those owned, the one paired with the player, candidates, and the tasks on offer.</summary>
public sealed class CompanionAccessor : IWired
{
    public List<CompanionData> RecruitCompanions = [];

    /// <summary>The candidate chosen to be compared with an owned companion, 0 or less for none.</summary>
    public int RecruitSelectIdx;

    // recruits and searches held at these times; more have grown since
    public int RecruitNum;
    public long LastRecruitFreshTime;
    public int CompanionEventSearchNum;
    public long LastCompanionEventFreshTime;

    public BigInteger CompanionEventBinary;
    public List<int> CompanionEventList = [];

    /// <summary>When the reward of each building was last collected.</summary>
    public OrderedDictionary<int, long> LastCompanionRewardTimeDic = [];
    public OrderedDictionary<int, CompanionData> CompanionDic = [];

    /// <summary>The paired companion, 0 or less for none.</summary>
    public int CurCompanion;

    /// <summary>What is on offer.</summary>
    public void Body(Wire w)
    {
        var events = CompanionEventBinary.ToString();
        w.Records(ref RecruitCompanions).I32(ref RecruitSelectIdx).I64(ref LastRecruitFreshTime).I32(ref RecruitNum).Str(ref events);
        if (w.Reading)
            BigInteger.TryParse(events, out CompanionEventBinary);
        w.List(ref CompanionEventList, (Wire w, ref int id) => w.I32(ref id), 2)
            .I64(ref LastCompanionEventFreshTime)
            .I32(ref CompanionEventSearchNum)
            .Map(ref LastCompanionRewardTimeDic, (Wire w, ref int building, ref long time) => w.I32(ref building).I64(ref time));
    }

    /// <summary>What is owned.</summary>
    public void InventoryBody(Wire w) =>
        w.I32(ref CurCompanion)
            .Map(
                ref CompanionDic,
                (Wire w, ref int id, ref CompanionData companion) =>
                {
                    w.Record(ref companion);
                    id = companion.Idx;
                },
                countBytes: 2
            );

    public GrowingCount Recruits(bool isVip) =>
        new(
            RecruitNum,
            LastRecruitFreshTime,
            isVip ? GameConstUtils.companion_recruit_time_interval_vip : GameConstUtils.companion_recruit_time_interval,
            GameConstUtils.companion_recruit_max_num
        );

    public GrowingCount Searches(bool isVip) =>
        new(
            CompanionEventSearchNum,
            LastCompanionEventFreshTime,
            isVip ? GameConstUtils.companion_event_time_interval_vip : GameConstUtils.companion_event_time_interval,
            GameConstUtils.companion_event_max_num
        );

    public CompanionData? GetCompanionData(int idx) => CompanionDic.GetValueOrDefault(idx);

    public bool HaveCompanion(int idx) => CompanionDic.ContainsKey(idx);

    public CompanionData? GetRecruitSelectCompanionData() => RecruitCompanions.Find(candidate => candidate.Idx == RecruitSelectIdx);

    public long GetLastCompanionRewardTime(int buildingIdx) => LastCompanionRewardTimeDic.GetValueOrDefault(buildingIdx);

    /// <summary>Somebody whom the player does not know yet is of the other sex.</summary>
    public int SexOf(int companionIdx, int playerSex) =>
        GetCompanionData(companionIdx)?.Sex ?? (int)(playerSex == (int)Hero.Sex.Female ? Hero.Sex.Male : Hero.Sex.Female);

    public string GetRecruitCompanionName(int companionIdx, int playerSex) =>
        CompanionData.NameOf(Table<Companion>.Get(companionIdx), SexOf(companionIdx, playerSex));

    /// <summary>Every owned companion gives its unlocked book spells; the paired one its attributes too.</summary>
    public Dictionary<PromType, int> GetCompanionPromAddtion()
    {
        var bonus = new Dictionary<PromType, int>();
        foreach (var companion in CompanionDic.Values)
            if (companion.Companion is { } row)
                LSpell.GetBookSpellProm(row.BookSpell.Take(companion.GetUnlockBookSpellIndex() + 1), bonus);
        foreach (var (kind, value) in GetCompanionData(CurCompanion)?.Bonuses() ?? [])
            PromTypeTool.AddPutPromDict(bonus, (PromType)kind, value);
        return bonus;
    }
}
