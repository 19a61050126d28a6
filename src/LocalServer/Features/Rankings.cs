using Client;

namespace LocalServer;

/// <summary>The best ten. The second list of each kind tells how they stood when yesterday ended.</summary>
static class Rankings
{
    const int Shown = 10, Nowhere = 1001;

    /// <summary>What the lists order players by.</summary>
    [KeptAs("Rankings.Standing")] sealed class Standing
    {
        /// <summary>The day that it began with.</summary>
        public long Day;
        public int Level, Gold, Points, Floor;
        public long Exp;
    }

    static void Set(this Standing standing, Player player) =>
        (standing.Level, standing.Exp, standing.Gold, standing.Points, standing.Floor) =
        (player.Level, player.Exp, player.Has(GamePlayer.WealthType.Gold), player.AchieveState().Points, player.Counted(Achievement.ConType.TowerFloor));

    /// <summary>Keeps how the player stood, before anything of the new day happens.</summary>
    [At(Moment.Day)] public static void Close(Player player)
    {
        var (kept, today) = (player.Of<Standing>(), Days.Of(player.Server.Now));
        if (kept.Day == today) return;
        kept.Day = today;
        kept.Set(player);
    }

    /// <returns>none for who wasn't here yet</returns>
    static Standing? Yesterday(Player player)
    {
        var today = Days.Of(player.Server.Now);
        if (player.Of<Standing>() is var kept && kept.Day == today) return kept;
        return player.Account != 0 && Days.Of(player.BirthTime) == today ? null : Today(player);   // nothing has changed since
    }
    static Standing Today(Player player)
    {
        var standing = new Standing();
        standing.Set(player);
        return standing;
    }

    static int Value(Standing standing, RankType type) => type switch
    {
        RankType.Gold0 or RankType.Gold1 => standing.Gold,
        RankType.Achieve0 or RankType.Achieve1 => standing.Points,
        RankType.Tower => standing.Floor,
        _ => standing.Level,
    };

    [Answers] static S2C_PullRank Pull(Player player, C2S_PullRank request)
    {
        var type = (RankType)request.Type;
        if (type is RankType.Child or >= RankType.Max) return new() { RankType = type };
        if (type is RankType.Sect0 or RankType.Sect1 && player.Sect == Sect.SectType.None) throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        var ofYesterday = type is RankType.Level1 or RankType.Sect1 or RankType.Gold1 or RankType.Achieve1;
        var ranked = player.Server.Players
            .Where(p => type is not (RankType.Sect0 or RankType.Sect1) || p.Sect == player.Sect)
            .Select(p => (Player: p, Stands: ofYesterday ? Yesterday(p) : Today(p)))
            .Where(r => r.Stands != null && (type != RankType.Tower || r.Stands.Floor > 0))
            .OrderByDescending(r => Value(r.Stands!, type)).ThenByDescending(r => r.Stands!.Exp).ThenBy(r => r.Player.Uid).ToList();
        var self = ranked.FindIndex(r => r.Player == player);
        return new() { RankType = type, SelfRank = self < 0 ? Nowhere : self,
            RankList = [.. ranked.Take(Shown).Select(r => Entry(r.Player, Value(r.Stands!, type), r.Stands!.Level))] };
    }

    public static NetRankBotting.RankItem Entry(Player player, int num, int? level = null) => new()
    {
        playerUid = player.Uid, playerName = player.Name, playerIcon = player.ShownHead, heroIdx = player.HeroIdx, level = level ?? player.Level,
        sectType = player.Sect, isVIP = player.IsVip, CampPrestigeId = player.HighestCampRank, num = num,
        weaponQuality = player.EquipAt(player.EquipSlots[0])?.Quality ?? 0,
    };
}
