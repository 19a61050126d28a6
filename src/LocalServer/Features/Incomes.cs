using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>What runs on by itself: the journey, and meditation beside it. Both pay for each whole minute, online or not.</summary>
public static class Incomes
{
    public readonly record struct Gains(int Gold, int Exp, int Potential);

    [KeptAs("Incomes.Running")]
    public sealed class Running
    {
        /// <summary>The row of the place, 0 for none.</summary>
        public int Place;

        /// <summary>The item that helps to meditate, 0 for none.</summary>
        public int Pill;
        public long JourneySince;
        public long MeditationSince;

        // until when each has been paid
        public long JourneyPaid;
        public long MeditationPaid;

        /// <summary>What came while the player was away, until the client has been told.</summary>
        [JsonIgnore]
        public (Gains Journey, Gains Meditation) Away;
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

    /// <summary>Before role and bag are sent: they hold what came meanwhile.</summary>
    public static void SettleAway(Player player) => player.Of<Running>().Away = (Journey(player), Meditation(player));

    /// <summary>What came while the player was away. The client tells it once for each.</summary>
    public static void TellAway(Player player)
    {
        var (journey, meditation) = player.Of<Running>().Away;
        Tell(0, journey);
        Tell(1, meditation);
        player.Of<Running>().Away = default;

        void Tell(int type, Gains gains)
        {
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
        }
    }

    static Gains Journey(Player player)
    {
        var running = player.Of<Running>();
        if (running.Place == 0 || Table<Travel>.Rows.GetValueOrDefault(running.Place) is not { } place)
            return default;
        var minutes = Minutes(player, ref running.JourneyPaid, player.Server.Now);
        if (minutes == default)
            return default;
        var luck = player.Luck;
        return Pay(player, minutes, (_, card) =>
            new(
                GameUtils.GetTravelIncome(place.Gold, luck, card),
                GameUtils.GetTravelIncome(place.Exp, luck, card),
                GameUtils.GetTravelIncome(place.Potential, luck, card)
            )
        );
    }

    static Gains Meditation(Player player)
    {
        var running = player.Of<Running>();
        if (running.MeditationSince == 0 || Table<Cave>.Rows.GetValueOrDefault(player.CaveLevel) is not { } cave)
            return default;
        var minutes = Minutes(
            player,
            ref running.MeditationPaid,
            Math.Min(player.Server.Now, running.MeditationSince + GameConstUtils.max_zazen_time)
        );
        if (minutes == default)
            return default;
        var luck = player.Luck;
        var pill = Table<Item>.Rows.GetValueOrDefault(running.Pill)?.EffectMisc.FirstOrDefault() ?? 0;
        player.Count(ConType.ZazenTime, (minutes.WithCard + minutes.Without) * 60); // in seconds
        return Pay(player, minutes, (level, card) =>
            new(
                0,
                GameUtils.GetZazenExpIncome(level.AutoExp, cave.BaseExp, cave.PercentExp, pill, luck, card),
                GameUtils.GetZazenPotenIncome(level.AutoPotential, cave.BasePotential, cave.PercentPotential, pill, luck, card)
            )
        );
    }

    /// <summary>The monthly card may have ended while the player was away: its minutes come first and count as paid for the rest.</summary>
    static (int WithCard, int Without) Minutes(Player player, ref long paid, long until) =>
        (Minutes(ref paid, Math.Min(until, player.VipTime)), Minutes(ref paid, until));

    static int Minutes(ref long paid, long until)
    {
        var minutes = Math.Max(0, (until - paid) / Days.Minute);
        paid += minutes * Days.Minute;
        return (int)minutes;
    }

    /// <summary>From level to level, since each that is gained on the way earns more.</summary>
    static Gains Pay(Player player, (int WithCard, int Without) minutes, Func<HeroLevelUp, bool, Gains> income)
    {
        long gold = 0;
        long exp = 0;
        long potential = 0;
        for (var left = minutes.WithCard + minutes.Without; left > 0; )
        {
            var card = left > minutes.Without;
            var each = income(Table<HeroLevelUp>.Get(player.Level)!, card);
            var step = (int)Math.Min(card ? left - minutes.Without : left, MinutesToNextLevel(player, each.Exp));
            gold += (long)each.Gold * step;
            exp += (long)each.Exp * step;
            potential += (long)each.Potential * step;
            left -= step;
            player.Gain(WealthType.Exp, (long)each.Exp * step);
        }
        player.Gain(WealthType.Gold, gold);
        player.Gain(WealthType.Potentail, potential);
        return new((int)Math.Min(int.MaxValue, gold), (int)Math.Min(int.MaxValue, exp), (int)Math.Min(int.MaxValue, potential));
    }

    /// <summary>Without end where no experience comes, or where it only gathers for a retreat.</summary>
    static long MinutesToNextLevel(Player player, int exp)
    {
        var missing = HeroLevelUp.GetMaxExp(player.Level) - player.Exp;
        return missing <= 0 || exp <= 0 ? long.MaxValue : (missing + exp - 1) / exp;
    }

    [Fills]
    static void Role(Player player, S2C_SnapshotRole role) =>
        (role.ZazenStartTime, role.ZazenGoodsIdx) = (player.Of<Running>().MeditationSince, player.Of<Running>().Pill);
}
