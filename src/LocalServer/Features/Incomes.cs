namespace LocalServer;

/// <summary>What runs on by itself: the journey, and meditation beside it. Both pay for each whole minute, online or not.</summary>
public static class Incomes
{
    const int Minute = 60_000;

    [KeptAs("Incomes.Running")]
    public sealed class Running
    {
        /// <summary>The row of the place, 0 for none; the item that helps to meditate, 0 for none.</summary>
        public int Place,
            Pill;
        public long JourneySince;
        public long MeditationSince;

        /// <summary>Until when each has been paid.</summary>
        public long JourneyPaid,
            MeditationPaid;
    }

    /// <summary>Begins a journey; 0 ends it. The old place is settled first.</summary>
    public static void Travel(Player player, int place)
    {
        Settle(player);
        var running = player.Of<Running>();
        running.Place = place;
        running.JourneySince = running.JourneyPaid = place == 0 ? 0 : player.Server.Now;
    }

    /// <summary>Begins to meditate, or ends it.</summary>
    public static void Meditate(Player player, bool begins, int pill = 0)
    {
        Settle(player);
        var running = player.Of<Running>();
        running.Pill = pill;
        running.MeditationSince = begins ? player.Server.Now : 0;
        running.MeditationPaid = running.MeditationSince;
        player.Changed(PlayerAttribute.Zazen, running.MeditationSince, pill);
    }

    [At(Moment.Minute)]
    static void Settle(Player player)
    {
        Journey(player);
        Meditation(player);
    }

    /// <summary>What came while the player was away. The client tells it once for each.</summary>
    public static void TellAway(Player player)
    {
        foreach (var (type, gains) in player.Gone)
            if (gains != default)
                player.Send(
                    new S2C_SnapshotOffLine
                    {
                        Type = type,
                        Gold = gains.Gold,
                        Exp = gains.Exp,
                        Potential = gains.Potential,
                    }
                );
        player.Gone = [];
    }

    /// <summary>Before role and bag are sent: they hold what came meanwhile.</summary>
    public static void SettleAway(Player player) => player.Gone = [(0, Journey(player)), (1, Meditation(player))];

    static (int Gold, int Exp, int Potential) Journey(Player player)
    {
        var running = player.Of<Running>();
        if (running.Place == 0 || Table<Travel>.Rows.GetValueOrDefault(running.Place) is not { } place)
            return default;
        var minutes = Minutes(ref running.JourneyPaid, player.Server.Now);
        if (minutes == 0)
            return default;
        var luck = player.Luck;
        var card = player.IsVip;
        return Pay(player, minutes, _ =>
            (
                GameUtils.GetTravelIncome(place.Gold, luck, card),
                GameUtils.GetTravelIncome(place.Exp, luck, card),
                GameUtils.GetTravelIncome(place.Potential, luck, card)
            )
        );
    }

    static (int Gold, int Exp, int Potential) Meditation(Player player)
    {
        var running = player.Of<Running>();
        if (running.MeditationSince == 0 || Table<Cave>.Rows.GetValueOrDefault(player.CaveLevel) is not { } cave)
            return default;
        var minutes = Minutes(
            ref running.MeditationPaid,
            Math.Min(player.Server.Now, running.MeditationSince + GameConstUtils.max_zazen_time)
        );
        if (minutes == 0)
            return default;
        var luck = player.Luck;
        var card = player.IsVip;
        var pill = Table<Item>.Rows.GetValueOrDefault(running.Pill)?.EffectMisc.FirstOrDefault() ?? 0;
        player.Count(Achievement.ConType.ZazenTime, minutes * 60);
        return Pay(player, minutes, level =>
            (
                0,
                GameUtils.GetZazenExpIncome(level.AutoExp, cave.BaseExp, cave.PercentExp, pill, luck, card),
                GameUtils.GetZazenPotenIncome(level.AutoPotential, cave.BasePotential, cave.PercentPotential, pill, luck, card)
            )
        );
    }

    static int Minutes(ref long paid, long until)
    {
        var minutes = Math.Max(0, (until - paid) / Minute);
        paid += minutes * Minute;
        return (int)minutes;
    }

    /// <summary>Minute by minute, since a level gained on the way earns more.</summary>
    static (int Gold, int Exp, int Potential) Pay(Player player, int minutes, Func<HeroLevelUp, (int Gold, int Exp, int Potential)> income)
    {
        long gold = 0;
        long exp = 0;
        long potential = 0;
        for (var left = minutes; left > 0; )
        {
            var level = player.Level;
            var one = income(Table<HeroLevelUp>.Get(level)!);
            // the same until the next level: paid at once
            var step = one.Exp <= 0 ? left : (int)Math.Clamp((HeroLevelUp.GetMaxExp(level) - player.Exp + one.Exp - 1) / one.Exp, 1, left);
            if (player.Exp >= HeroLevelUp.GetMaxExp(level))
                step = left;
            gold = gold + (long)one.Gold * step;
            exp = exp + (long)one.Exp * step;
            potential = potential + (long)one.Potential * step;
            left = left - step;
            player.Gain(WealthType.Exp, (long)one.Exp * step);
        }
        player.Gain(WealthType.Gold, gold);
        player.Gain(WealthType.Potentail, potential);
        return ((int)Math.Min(int.MaxValue, gold), (int)Math.Min(int.MaxValue, exp), (int)Math.Min(int.MaxValue, potential));
    }

    [Fills]
    static void Role(Player player, S2C_SnapshotRole role) =>
        (role.ZazenStartTime, role.ZazenGoodsIdx) = (player.Of<Running>().MeditationSince, player.Of<Running>().Pill);
}
