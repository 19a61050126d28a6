/*
 * Pull answers with a ranking made at the moment of asking: it gathers players and other people,
 * reads the value that the kind of list wants, sorts, and sends the first ten with the asker's own
 * place. Lists of yesterday rest on the Standing that Close stores when a player's new day begins.
 * Yesterday decides whether that copy, the present standing or nothing applies.
 */
namespace LocalServer;

/// <summary>The best ten. The second list of each kind tells how they stood when yesterday ended.</summary>
static class Rankings
{
    const int Shown = 10;
    /// <summary>
    /// Sent as SelfRank when the player isn't in the list at all; real places count from 0.
    /// </summary>
    const int Nowhere = 1001;

    /// <summary>Keeps how the player stood, before anything of the new day happens.</summary>
    [At(Moment.Day)]
    static void Close(Player player)
    {
        var kept = player.Of<Standing>();
        var today = Days.Of(player.Server.Now);
        // A second call on the same day must not overwrite the snapshot with today's progress.
        if (kept.Day == today)
            return;
        var now = player.Stands;
        kept.Day = today;
        kept.Level = now.Level;
        kept.Exp = now.Exp;
        kept.Gold = now.Gold;
        kept.Points = now.Points;
        kept.Floor = now.Floor;
    }

    /// <returns>none for who wasn't here yet</returns>
    static Standing? Yesterday(Player player)
    {
        var today = Days.Of(player.Server.Now);
        var kept = player.Of<Standing>();
        if (kept.Day == today)
            return kept;
        return Days.Of(player.BirthTime) == today ? null : player.Stands; // nothing has changed since
    }

    static int Value(Standing standing, RankType type) =>
        type switch
        {
            RankType.Gold0 or RankType.Gold1 => standing.Gold,
            RankType.Achieve0 or RankType.Achieve1 => standing.Points,
            RankType.Tower => standing.Floor,
            _ => standing.Level,
        };

    [Answers]
    static S2C_PullRank Pull(Player player, C2S_PullRank request)
    {
        var type = (RankType)request.Type;
        if (type == RankType.Child)
            return new() { RankType = type, ChildRankList = [.. Children.Ranked(player.Server).Take(Shown)] };
        if (type >= RankType.Max)
            return new() { RankType = type };
        // Without this the filter below would rank all who have no sect as if they shared one.
        if (type is RankType.Sect0 or RankType.Sect1 && player.Sect == SectType.None)
            throw new Refusal(LOBBY_WARN_MEI_YOU_ZONG_MEN);
        var ofYesterday = type is RankType.Level1 or RankType.Sect1 or RankType.Gold1 or RankType.Achieve1;
        // On equal values those who are not a Person come first, as false sorts before true, and
        // then the greater Exp decides.
        var ranked = player
            .Server.Everybody(ofYesterday ? Days.Midnight(player.Server.Now) : null)
            .Where(who => type is not (RankType.Sect0 or RankType.Sect1) || who.Sect == player.Sect)
            .Select(who => (Who: who, Stands: ofYesterday && who is Player other ? Yesterday(other) : who.Stands))
            .Where(r => r.Stands != null && (type != RankType.Tower || r.Stands.Floor > 0))
            .OrderByDescending(r => Value(r.Stands!, type))
            .ThenBy(r => r.Who is Person)
            .ThenByDescending(r => r.Stands!.Exp)
            .ToList();
        // Looked up before the cut to ten, so a place such as 57 is reported too.
        var self = ranked.FindIndex(r => r.Who == player);
        return new()
        {
            RankType = type,
            SelfRank = self < 0 ? Nowhere : self,
            RankList = [.. ranked.Take(Shown).Select(r => Entry(r.Who, Value(r.Stands!, type), r.Stands!.Level))],
        };
    }

    /// <summary>
    /// The number and level come from the caller, so a list of yesterday can show yesterday's; the
    /// rest is read from who at the time of the call.
    /// </summary>
    public static NetRankBotting.RankItem Entry(Somebody who, int num, int? level = null) =>
        new()
        {
            playerUid = who.Uid,
            playerName = who.Name,
            playerIcon = who.ShownHead,
            heroIdx = who.HeroIdx,
            level = level ?? who.Level,
            sectType = who.Sect,
            isVIP = who.IsVip,
            CampPrestigeId = who.HighestCampRank,
            num = num,
            weaponQuality = who.WeaponQuality,
        };
}
