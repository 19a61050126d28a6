using Client;

namespace LocalServer;

/// <summary>What a pull brings while no feature answers it: the right snapshot with nothing in it.</summary>
static class EmptyPulls
{
    /// <returns>null for a kind that brings nothing</returns>
    public static IEnumerable<Packet> For(Player player, PullInfoType type, int idx)
    {
        var midnight = Days.NextMidnight(player.Server.Now);
        return type switch
        {
            PullInfoType.TravelEventHistory => [new S2C_SnapshotTravelHistory { TravelId = idx }],
            PullInfoType.FinishedTravelMap => [new S2C_SnapshotPlayerAttribute { Type = PlayerAttribute.FinishedTravelMap }],
            PullInfoType.GetSectNotice => [new S2C_SnapshotSectNotice()],
            _ => [],
        };
    }
}
