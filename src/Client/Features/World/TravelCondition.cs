/*
 * Turns an event step's type and its numbers into one line of text for the player. Type and shape
 * of the list are matched together, so too few numbers, an unknown item or an unknown skill level
 * end in an empty string instead of an exception.
 */
using EventType = Shared.TravelSmallEvent.EventType;

namespace Client;

/// <summary>What a step of a journey's event asks for, in words.</summary>
public static class TravelCondition
{
    /// <summary>
    /// Money names the currency first: Gold with 500 reads 拥有灵石超过500, and a currency without a case
    /// gives an empty string. Goods shows owned and wanted, such as 3/5, counted at the moment of
    /// the call.
    /// </summary>
    public static string Text(TravelSmallEvent step) =>
        (step.eventType, step.EventTypeMisc) switch
        {
            (EventType.Level, [var level, ..]) => $"等级达到{level}级",
            (EventType.Time, [var from, var to, ..]) => $"{from}点至{to}点之间",
            (EventType.Money, [(int)WealthType.Gold, var gold, ..]) => $"拥有灵石超过{gold}",
            (EventType.Money, [(int)WealthType.Diamond, var jade, ..]) => $"拥有仙玉超过{jade}",
            (EventType.Money, [(int)WealthType.Potentail, var potential, ..]) => $"拥有潜能超过{potential}",
            (EventType.Goods, [var item, var number, ..]) when Table<Item>.Get(item) is { } row =>
                $"{row.Name}:{State.GetItemNum(item)}/{number}",
            (EventType.Attribute, [var attribute, var value, ..]) => $"{TUtility.TryGetAttrTypeStr((PromType)attribute)}达到{value}",
            (EventType.Rand, _) => "全靠手气",
            (EventType.AuxSkill, [var skill, var level, ..])
                when AuxSkillLevel.AuxSkillFetcher.GetAuxSkilleByCopy(level, (AuxSkillLevel.SkillType)skill) is { } row =>
                $"{TUtility.TryGetAuxSkillTypeStr(row.Type)}等级达到{row.Name}",
            (EventType.PVE, _) => "战斗胜利",
            (EventType.Event, [var before, ..]) => $"完成\"{Table<TravelSmallEvent>.Get(before)?.Name}\"事件",
            _ => "",
        };
}
