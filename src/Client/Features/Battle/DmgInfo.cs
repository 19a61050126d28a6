namespace Client;

public enum DmgOccurType : byte
{
    LocalMin,
    LNormal,
    LBackAtk,
    ServerMin,
    SNormal,
    SBackAtk,
}

public enum DmgResultType : byte
{
    HpDmgMin,
    HpDmgNormal,
    HpDmgBlock,
    HpDmgMiss,
    HpDmgCrit,
    HpDmgMax,
    MpDmgNormal,
    HpCureNormal,
    MpCureNormal,
}

/// <summary>A change of HP that a role shows.</summary>
public sealed class DmgInfo
{
    public int SkillId;
    public DmgOccurType OccurType;
    public DmgResultType ResultType;
    public int Num;

    public DmgInfo() { }

    public DmgInfo(int skillId, DmgOccurType occurType) => (SkillId, OccurType) = (skillId, occurType);

    public DmgInfo(int skillId, DmgResultType resultType, int num) => (SkillId, ResultType, Num) = (skillId, resultType, num);

    public DmgInfo(int skillId, DmgOccurType occurType, DmgResultType resultType, int num)
        : this(skillId, resultType, num) => OccurType = occurType;

    /// <summary>What an action does to its target, or with <paramref name="getBackAtk"/> to the one who acts. Null when nothing.</summary>
    public static DmgInfo? GetByRecord(RecordActionStr? record, bool getBackAtk)
    {
        DmgResultType result;
        switch (record?.Type)
        {
            case PVELoggerType.DoLifeRemoval or PVELoggerType.DoLifeRemovalSub:
                result = DmgResultType.HpDmgMin;
                break;
            case PVELoggerType.DmgCommon:
                result = DmgResultType.HpDmgNormal;
                break;
            case PVELoggerType.DmgMiss:
                result = DmgResultType.HpDmgMiss;
                break;
            case PVELoggerType.DmgCrit:
                result = DmgResultType.HpDmgCrit;
                break;
            case PVELoggerType.DmgCritBlock or PVELoggerType.DmgBlock or PVELoggerType.DmgBlockDead:
                result = DmgResultType.HpDmgBlock;
                break;
            case PVELoggerType.DoHealSpell or PVELoggerType.DoHealSubSpell or PVELoggerType.HotDoing:
                if (getBackAtk)
                    return null;
                var healed = record.GetValueTryInt(BattleDescType.prom);
                return new(
                    0,
                    DmgOccurType.LNormal,
                    DmgResultType.HpCureNormal,
                    healed != 0 ? healed : record.GetValueTryInt(BattleDescType.dmg)
                );
            default:
                return null;
        }
        if (!getBackAtk)
            return new(0, DmgOccurType.LNormal, result, record.GetValueTryInt(BattleDescType.dmg));
        var back = record.GetValueTryInt(BattleDescType.backDmg);
        return back == 0 ? null : new(0, DmgOccurType.LNormal, DmgResultType.HpDmgNormal, back);
    }
}
