/*
 * Lets a player lay runes and children into the formation and raise its level. The player's
 * FormatAccessor holds the level's row, the runes by subtype and the children. Lay, Place and Rise
 * start from Level, whose row sets how many places there are; the first two change a list and send
 * it back whole, and Bonus derives the attributes from the same state.
 */
using RuneSubType = Shared.Rune.RuneSubType;

namespace LocalServer;

/// <summary>The formation: runes and children in its places, and its levels.</summary>
static class Formations
{
    static FormatAccessor Of(Player player) => player.Of<FormatAccessor>();

    /// <summary>
    /// A player whose FormatId has no row is refused here, so callers can use the result without a
    /// null check.
    /// </summary>
    static Formation Level(Player player) =>
        Table<Formation>.Rows.GetValueOrDefault(Of(player).FormatId) ?? throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_BU_ZU);

    /// <summary>A rune stays the player's while it lies in the formation.</summary>
    [Answers]
    static S2C_AssemRune Lay(Player player, C2S_AssemRune request)
    {
        var id = request.RuneIdx;
        var level = Level(player);
        if (
            Table<Rune>.Rows.GetValueOrDefault(id)
            is not { Type: Rune.RuneType.Rune, SubType: >= RuneSubType.Red and <= RuneSubType.Big } rune
        )
            throw Refusal.Wrong;
        if (!Of(player).RuneDic.TryGetValue(rune.SubType, out var laid))
            Of(player).RuneDic[rune.SubType] = laid = [];
        if (request.IsAssem)
        {
            // Laying takes nothing from player.Runes, so copies are counted: with two owned and
            // one laid another may follow, with two laid it is refused.
            if (player.Runes.GetValueOrDefault(id) <= laid.Count(other => other == id))
                throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU);
            // Big runes have their own number of places; the limit holds for each subtype's list
            // by itself.
            if (laid.Count >= (rune.SubType == RuneSubType.Big ? level.RuneLarge : level.RuneSmall))
                throw Refusal.Wrong;
            // of each group only one
            if (rune.TypeValue > 0 && laid.Exists(other => Table<Rune>.Get(other)?.TypeValue == rune.TypeValue))
                throw new Refusal(GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO);
            laid.Add(id);
        }
        else if (!laid.Remove(id))
            throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU);
        player.Send(new S2C_SnapshotRuneAssem { SubType = rune.SubType, RuneList = [.. laid] });
        return new();
    }

    [Answers]
    static S2C_AssemChild Place(Player player, C2S_AssemChild request)
    {
        var id = request.ChildIdx;
        var level = Level(player);
        var placed = Of(player).ChildList;
        if (request.IsAssem)
        {
            player.Child(id); // refuses a child that the player doesn't have
            if (placed.Contains(id))
                throw new Refusal(GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO);
            if (placed.Count >= level.PartnerSlot)
                throw Refusal.Wrong;
            placed.Add(id);
        }
        else if (!placed.Remove(id))
            throw Refusal.Wrong;
        player.Send(new S2C_SnapshotChildAssem { ChildList = [.. placed] });
        return new();
    }

    [Answers]
    static S2C_FormatLevelUp Rise(Player player, C2S_FormatLevelUp request)
    {
        var now = Level(player);
        // A Next that leads to no row marks the highest level.
        if (Table<Formation>.Rows.GetValueOrDefault(now.Next) is not { } next)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        // a row tells the player level that the next one takes, but its own price
        player.NeedsLevel(now.Level);
        // Level and price come before the change, so a refusal in either leaves FormatId as it
        // was.
        player.Pay(WealthType.Gold, next.GoldCost);
        player.Changed(PlayerAttribute.FormatLevel, Of(player).FormatId = next.Idx);
        player.Reach(ConType.FormationLevel, next.ForLevel);
        return new();
    }

    [Strengthens]
    static Dictionary<PromType, int> Bonus(Player player) => Of(player).GetFormatPromAddtion(player.Grown());
}
