using Client;

namespace LocalServer;

/// <summary>The best ten. The second list of each kind is that of the player's own realm.</summary>
static class Rankings
{
    const int Shown = 10;

    /// <summary>What a list orders its players by.</summary>
    static int Value(Player player, RankType type) => type switch
    {
        RankType.Gold0 or RankType.Gold1 => player.Has(GamePlayer.WealthType.Gold),
        RankType.Achieve0 or RankType.Achieve1 => player.AchieveState().Points,
        RankType.Tower => player.Counted(Achievement.ConType.TowerFloor),
        _ => player.Level,
    };

    [Answers] static S2C_PullRank Pull(Player player, C2S_PullRank request)
    {
        var type = (RankType)request.Type;
        if (type is RankType.Child or >= RankType.Max) return new() { RankType = type };
        if (type is RankType.Sect0 or RankType.Sect1 && player.Sect == Sect.SectType.None) throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        var own = type is RankType.Level1 or RankType.Sect1 or RankType.Gold1 or RankType.Achieve1;
        var ranked = player.Server.Players
            .Where(p => (!own || Realm(p) == Realm(player)) && (type is not (RankType.Sect0 or RankType.Sect1) || p.Sect == player.Sect) && (type != RankType.Tower || Value(p, type) > 0))
            .OrderByDescending(p => Value(p, type)).ThenByDescending(p => p.Exp).ThenBy(p => p.Uid).ToList();
        return new() { RankType = type, SelfRank = ranked.IndexOf(player), RankList = [.. ranked.Take(Shown).Select(p => Entry(p, Value(p, type)))] };
    }

    static int Realm(Player player) => (player.Level - 1) / 40;

    public static NetRankBotting.RankItem Entry(Player player, int num) => new()
    {
        playerUid = player.Uid, playerName = player.Name, playerIcon = player.HeadIcon, heroIdx = player.HeroIdx, level = player.Level,
        sectType = player.Sect, isVIP = player.IsVip, CampPrestigeId = player.HighestCampRank, num = num,
        weaponQuality = player.EquipAt(player.EquipSlots[0])?.Quality ?? 0,
    };
}
