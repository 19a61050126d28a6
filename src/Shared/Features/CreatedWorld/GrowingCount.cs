namespace Shared;

/// <summary>Something free that the player gets once more after each interval, up to a limit.</summary>
/// <param name="Held">how many there were at the time <paramref name="Since"/></param>
/// <param name="Interval">in milliseconds; 0 when nothing grows</param>
public readonly record struct GrowingCount(int Held, long Since, int Interval, int Max)
{
    long Grown(long now) => Interval == 0 ? 0 : Math.Max(0, (now - Since) / Interval);

    /// <summary>What is held beyond the limit stays.</summary>
    public int At(long now) => (int)Math.Max(Held, Math.Min(Max, Held + Grown(now)));

    /// <summary>Milliseconds until the next one.</summary>
    public long UntilNext(long now) => Math.Max(0, Since + Interval * (Grown(now) + 1) - now);

    /// <summary>How many there are now, and since when the next one grows.</summary>
    public (int Held, long Since) Settled(long now) => (At(now), At(now) < Max ? Since + Grown(now) * Interval : now);
}
