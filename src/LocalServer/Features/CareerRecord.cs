/*
 * Counts a player's retreats, battles, defeats by demons and races in one Career object, reached
 * through player.Of<Career>(). Extension methods raise the counters by one as things happen, and
 * Pull copies the totals into a single message when CareerInfo is asked for. Raising a counter
 * sends nothing by itself, so new numbers show with the next pull.
 */
namespace LocalServer;

/// <summary>How often a player has retreated and fought.</summary>
static class CareerRecord
{
    [KeptAs("CareerRecord.Career")]
    sealed class Career
    {
        public int Retreats;
        public int RetreatsLost;
        /// <summary>
        /// A part of RetreatsLost, not an addition to it: a retreat lost to thunder raises both.
        /// </summary>
        public int ThunderLost;
        public int DemonsLost;
        public int RacesJoined;
        public int RacesWon;
        public int Battles;
        public int BattlesWon;
        public int PlotBattlesLost;
        public int TravelBattlesLost;
    }

    public enum Fight
    {
        Any,
        Plot,
        Travel,
    }

    /// <summary>
    /// The kind matters for defeats alone, and a defeat of kind Any shows just as a gap between the
    /// totals. With 5 battles, 3 won, 1 plot defeat and 0 travel defeats, one such defeat is left
    /// over.
    /// </summary>
    public static void Fought(this Player player, bool won, Fight kind = Fight.Any)
    {
        var career = player.Of<Career>();
        career.Battles++;
        if (won)
            career.BattlesWon++;
        else if (kind == Fight.Plot)
            career.PlotBattlesLost++;
        else if (kind == Fight.Travel)
            career.TravelBattlesLost++;
    }

    /// <summary>What a retreat ended in. It fails by its chance, before the tribulation.</summary>
    public enum Retreat
    {
        Succeeded,
        Failed,
        LostToThunder,
    }

    public static void Retreated(this Player player, Retreat end)
    {
        var career = player.Of<Career>();
        career.Retreats++;
        if (end != Retreat.Succeeded)
            career.RetreatsLost++;
        if (end == Retreat.LostToThunder)
            career.ThunderLost++;
    }

    /// <summary>A festival's demon of the heart was stronger.</summary>
    public static void LostToDemon(this Player player) => player.Of<Career>().DemonsLost++;

    /// <summary>The sect has sent the player to the groups of the elite race.</summary>
    public static void JoinedRace(this Player player) => player.Of<Career>().RacesJoined++;

    /// <summary>
    /// Leaves RacesJoined alone, so the same race has to be counted through JoinedRace as well.
    /// </summary>
    public static void WonRace(this Player player) => player.Of<Career>().RacesWon++;

    [Pulls(PullInfoType.CareerInfo)]
    static void Pull(Player player, int idx)
    {
        var career = player.Of<Career>();
        player.Send(
            new S2C_SnapshotCareer
            {
                RetreatCount = career.Retreats,
                RetreatLose = career.RetreatsLost,
                XinMoLose = career.DemonsLost,
                LeiJieLose = career.ThunderLost,
                BattleCount = career.Battles,
                BattleWinCount = career.BattlesWon,
                PlotBattleLose = career.PlotBattlesLost,
                TravelBattleLose = career.TravelBattlesLost,
                RaceCount = career.RacesJoined,
                RaceChampion = career.RacesWon,
            }
        );
    }
}
