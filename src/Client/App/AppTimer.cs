namespace Client;

/// <summary>What a countdown or an elapsed time belongs to.</summary>
public enum TimeCountType
{
    None,
    Travel,
    SDKLoginOutTime,
}

/// <summary>
/// The one time of the client, in milliseconds since 1970, UTC: the server's as last heard, carried on by this
/// machine's clock.
/// </summary>
public static class AppTimer
{
    sealed class AppTimeDownItem(float seconds, Action? end)
    {
        public float TimeDown = seconds;
        public readonly Action? Del = end;
    }

    static long StampStartDetla;
    static readonly OrderedDictionary<TimeCountType, AppTimeDownItem> TimeDownDict = [];
    static readonly Dictionary<TimeCountType, long> TimePassDict = [];

    /// <summary>The time as last set; 0 before that. Milliseconds, whatever its name says.</summary>
    public static long StartTimeStampSecond;

    /// <summary>Midnight from which months, contest weeks and the parts of a day count; the role's snapshot brings the server's.</summary>
    public static long OriginTime = 1494345600000; // 10 May 2017 in UTC+8

    public static long CurTimeStampMsSecond => StartTimeStampSecond + (TimeUtils.CurrentTimeMillis - StampStartDetla);

    public static void SetCurStamp(long stamp) => (StartTimeStampSecond, StampStartDetla) = (stamp, TimeUtils.CurrentTimeMillis);

    // ---- countdowns

    /// <summary>Starts or restarts a countdown.</summary>
    public static void AddTimeDown(TimeCountType key, float seconds, Action? del) => TimeDownDict[key] = new(seconds, del);

    public static void RemoveTimeDown(TimeCountType key) => TimeDownDict.Remove(key);

    /// <param name="remaining">seconds left; 1 when there is no such countdown</param>
    public static bool GetTimeDown(TimeCountType key, out float remaining)
    {
        var runs = TimeDownDict.TryGetValue(key, out var item);
        remaining = runs ? Math.Max(0, item!.TimeDown) : 1;
        return runs;
    }

    public static void Update(float delta)
    {
        foreach (var key in TimeDownDict.Keys.ToArray())
        {
            if (!TimeDownDict.TryGetValue(key, out var item) || (item.TimeDown -= delta) >= 0)
                continue;
            TimeDownDict.Remove(key); // first, since its end may start it again
            item.Del?.Invoke();
        }
    }

    // ---- elapsed times

    public static void AddTimePass(TimeCountType key, long startTime) => TimePassDict[key] = startTime;

    public static void RemoveTimePass(TimeCountType key) => TimePassDict.Remove(key);

    /// <summary>Milliseconds since its start; a start in the future becomes now.</summary>
    public static long GetTimePass(TimeCountType key)
    {
        if (!TimePassDict.TryGetValue(key, out var start))
            return 0;
        var now = CurTimeStampMsSecond;
        if (start > now)
            TimePassDict[key] = start = now;
        return now - start;
    }
}

/// <summary>A delayed call that repeats.</summary>
/// <param name="loopInterval">seconds between two runs</param>
/// <param name="loopMax">number of runs, -1 for no end</param>
/// <param name="delay">seconds before the first interval begins</param>
public class TimerJob(float loopInterval, int loopMax, Action<TimerJob>? runDel = null, float delay = 0)
{
    int mCurLoopNum;
    float mCurInterval;
    float mCurDelay;

    public float Delay { get; set; } = delay;
    public float LoopInterval { get; set; } = loopInterval;
    public int LoopMax { get; set; } = loopMax;

    /// <summary>Does nothing more and is dropped.</summary>
    public bool IsStopped { get; set; }

    protected virtual void Run() { }

    public void Update(float delta)
    {
        if (IsStopped)
            return;
        if (mCurDelay < Delay)
        {
            mCurDelay += delta;
            return;
        }
        if ((mCurInterval += delta) <= LoopInterval)
            return;
        runDel?.Invoke(this);
        Run();
        mCurInterval = 0;
        if (++mCurLoopNum >= LoopMax && LoopMax != -1)
            IsStopped = true;
    }
}

public sealed class JobMgr
{
    public static JobMgr Instance { get; } = new();
    readonly List<TimerJob> mTimerJobList = [];

    public void AddTimerJob(TimerJob? job)
    {
        if (job != null)
            mTimerJobList.Add(job);
    }

    public void ClearAllJob() => mTimerJobList.Clear();

    public void Update(float delta)
    {
        mTimerJobList.RemoveAll(job => job.IsStopped);
        foreach (var job in mTimerJobList.ToArray())
            job.Update(delta);
    }
}
