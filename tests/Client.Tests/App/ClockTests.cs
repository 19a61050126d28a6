/*
 * Checks the timers that run on game time: the server's clock, countdowns, elapsed times and
 * repeated jobs. Time moves either through the host's frames, 30 to a second, or through direct
 * calls of Update.
 */
namespace Client.Tests;

public sealed class ClockTests : IDisposable
{
    readonly TestBench bench = new();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void The_clock_carries_the_servers_time_on()
    {
        AppTimer.SetCurStamp(1_000_000);
        bench.Host.Frames(60);
        Assert.InRange(AppTimer.CurTimeStampMsSecond, 1_001_990, 1_002_010);
    }

    [Fact]
    public void A_countdown_can_start_itself_again()
    {
        var ends = 0;
        void Count() => AppTimer.AddTimeDown(TimeCountType.Travel, 1, () =>
            {
                ends++;
                if (ends < 2)
                    Count();
            });
        Count();
        // Five updates make 3 s. The first countdown ends at 1.2 s and starts the second, which
        // ends at 2.4 s; none is left then.
        for (var i = 0; i < 5; i++)
            AppTimer.Update(.6f);
        Assert.Equal((2, false), (ends, AppTimer.GetTimeDown(TimeCountType.Travel, out _)));
    }

    [Fact]
    public void An_elapsed_time_that_lies_ahead_begins_now()
    {
        AppTimer.AddTimePass(TimeCountType.Travel, AppTimer.CurTimeStampMsSecond + 3000);
        Assert.Equal(0, AppTimer.GetTimePass(TimeCountType.Travel));
        bench.Host.Frames(30);
        Assert.InRange(AppTimer.GetTimePass(TimeCountType.Travel), 990, 1010);
    }

    [Fact]
    public void A_job_waits_runs_as_often_as_it_should_and_is_dropped()
    {
        var frame = 0;
        var runs = new List<int>();
        JobMgr.Instance.AddTimerJob(new(.5f, 2, _ => runs.Add(frame), delay: 1));
        for (frame = 1; frame < 30; frame++)
            JobMgr.Instance.Update(.25f);
        // Runs fall at 1.75 s and 2.5 s. The loop goes on to frame 29, so a third run would show.
        Assert.Equal([7, 10], runs);
    }
}
