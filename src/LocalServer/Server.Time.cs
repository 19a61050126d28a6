namespace LocalServer;

// what time brings
public sealed partial class Server
{
    /// <summary>How often the server looks at its clock. Tests have no second to wait.</summary>
    public static TimeSpan Second { get; set; } = TimeSpan.FromSeconds(1);
    const int SaveSeconds = 5;
    const int Large = 1 << 20;
    bool changedSinceSave;
    bool isUnsaved;
    int savedBytes;

    async Task Run()
    {
        using var second = new PeriodicTimer(Second);
        try
        {
            for (var seconds = 1; await second.WaitForNextTickAsync(end.Token); seconds++)
                Try(() => Pass(seconds));
        }
        catch (OperationCanceledException) { }
    }

    /// <summary>What goes wrong there stops nothing else.</summary>
    internal static void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Failure(e);
        }
    }

    void Pass(int seconds)
    {
        byte[]? file = null;
        Alone(() => file = Tick(seconds));
        if (file != null)
            Save(file); // the disk keeps nobody waiting
    }

    void Save(byte[] file)
    {
        try
        {
            store.Write(file);
            isUnsaved = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            changedSinceSave = true;
            Log.Warn($"the players could not be saved, the next try follows: {e.Message}");
            if (isUnsaved)
                return;
            isUnsaved = true;
            Do(() =>
            {
                foreach (var player in Online)
                    player.Send(
                        new S2C_SnapshotBanner
                        {
                            RepeatNum = 1,
                            Context = "磁盘写不进去，进度暂时没有存下。腾出地方以前，先别做舍不得的事。",
                        }
                    );
            });
        }
    }

    /// <summary>No other saving follows, so it waits a little for a disk that is busy.</summary>
    void SaveLast(byte[] file)
    {
        for (var tries = 20; ; tries--)
            try
            {
                store.Write(file);
                return;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (tries == 0)
                {
                    Log.Error($"what has happened since the last saving is lost: {e.Message}");
                    return;
                }
                if (tries == 20)
                    Log.Warn($"the players could not be saved, the next try follows: {e.Message}");
                Thread.Sleep(100);
            }
    }

    /// <returns>what is to be saved now, if anything</returns>
    byte[]? Tick(int seconds)
    {
        Try(() => KeepOn());
        TurnContests();
        Try(() => Talk.Listen(this));
        foreach (var player in Online.ToList())
            Try(() =>
            {
                Days.Catch(player);
                player.Happens(Moment.Second);
                if ((seconds + player.Uid) % (int)(TimeSpan.FromMinutes(1) / Second) == 0)
                    player.Happens(Moment.Minute); // not all in the same second
            });
        // what somebody has done is saved at once, what time alone brings can wait; so can a world that takes long
        var isUrgent = changedSinceSave && !isUnsaved && savedBytes < Large;
        var isDue = seconds % SaveSeconds == 0 && (changedSinceSave || Online.Any());
        if (!isUrgent && !isDue)
            return null;
        changedSinceSave = false;
        var file = store.Bytes();
        savedBytes = file.Length;
        return file;
    }

    /// <summary>The clock goes on from there.</summary>
    /// <param name="hours">after that time</param>
    public void TurnTo(long time, double hours = 0) =>
        Do(() =>
        {
            clockOffset += time + (long)(hours * Days.Hour) - Now;
            Of<Entrance.World>().Seen = Now;
            Of<Entrance.World>().Ahead = 0; // the next start reckons it anew
            foreach (var player in Online)
                player.Send(new S2C_SnapshotTime { time = Now });
            TurnContests();
            Talk.Listen(this);
        });

    /// <summary>
    /// Whatever was begun while the clock was days ahead would take as long again once it is right: the world goes on
    /// instead, at the same hour of a later day.
    /// </summary>
    /// <param name="isStart">time may have passed unseen</param>
    void KeepOn(bool isStart = false)
    {
        const long day = Days.Day;
        var world = Of<Entrance.World>();
        var back = world.Seen - (Now - world.Ahead); // by how much the machine's clock is behind what the world has seen
        // less than a day is waited for; a world that is ahead already stays so until the clock has caught up
        var isBehind = back > (world.Ahead == 0 ? day : 0);
        var ahead = isBehind ? (back + day - 1) / day * day : 0;
        var hasLeapt = world.Seen - Now > day || !isStart && Now - world.Seen > day;
        if (ahead != world.Ahead && (ahead == 0 || hasLeapt))
        {
            TurnTo(Now + ahead - world.Ahead);
            world.Ahead = ahead;
        }
        world.Seen = Now;
    }

    [Command("clock 2026-01-31T20:00   the world goes on from there, also after a restart")]
    static void SetClock(Server server, string[] words) =>
        server.TurnTo(DateTimeOffset.Parse(words[0] + "+08:00").ToUnixTimeMilliseconds());
}
