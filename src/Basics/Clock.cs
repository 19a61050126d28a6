namespace Basics;

/// <summary>All time that the program sees. Tests run it by hand.</summary>
public static class Clock
{
    static DateTime started = DateTime.UtcNow;

    /// <summary>How far all time is ahead of the machine's: tests begin on the same day whenever they run.</summary>
    public static TimeSpan Ahead { get; set; }

    /// <summary>Goes on by itself, whatever the frames do.</summary>
    public static DateTime Machine => DateTime.UtcNow + Ahead;

    /// <summary>Follows the frames instead of the machine: the wall clock moves only with them.</summary>
    public static bool Virtual { get; set; }

    /// <summary>Number of the frame, from 0.</summary>
    public static int Frame { get; private set; } = -1;

    /// <summary>In one frame of thirty: often enough for texts that count down, and for what time alone changes.</summary>
    public static bool EachSecond => Frame % 30 == 0;

    /// <summary>Seconds since the last frame, as fast as <see cref="Scale"/> lets them pass.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds since the last frame, whatever the scale.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>Seconds since the start, scaled.</summary>
    public static double Seconds { get; private set; }

    /// <summary>Seconds since the start, whatever the scale.</summary>
    public static double RealSeconds { get; private set; }

    /// <summary>Battles let the game's time pass faster.</summary>
    public static float Scale
    {
        get;
        set => field = Math.Max(0, value);
    } = 1;

    /// <summary>Milliseconds since 1970, UTC.</summary>
    public static long UtcMs => new DateTimeOffset(Utc).ToUnixTimeMilliseconds();
    public static DateTime Utc => Virtual ? started.AddSeconds(RealSeconds) : Machine;
    public static DateTime Now => Utc.ToLocalTime();

    internal static void Restart()
    {
        Frame = -1;
        Delta = 0;
        RealDelta = 0;
        Seconds = 0;
        RealSeconds = 0;
        Scale = 1;
        started = Machine;
    }

    internal static void Tick(double seconds)
    {
        Frame++;
        RealDelta = (float)seconds;
        Delta = (float)(seconds * Scale);
        RealSeconds += seconds;
        Seconds += seconds * Scale;
    }
}
