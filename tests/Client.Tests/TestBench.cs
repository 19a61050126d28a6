using System.Runtime.CompilerServices;
using Engine;

namespace Client.Tests;

/// <summary>A stage without a window, with a folder of its own. An error in the log that the test did not take fails it.</summary>
public class TestBench : IDisposable
{
    /// <summary>Where whoever sets PICTURES wants to see what happens on the way.</summary>
    public static string? Pictures { get; } = Environment.GetEnvironmentVariable("PICTURES");

    /// <summary>
    /// Every run begins on the same Thursday morning, or when TODAY says: contests, others and festivals go by the
    /// calendar.
    /// </summary>
    [ModuleInitializer]
    internal static void Begin()
    {
        Clock.Ahead =
            DateTimeOffset.Parse(Environment.GetEnvironmentVariable("TODAY") ?? "2026-12-24T10:00+08:00").UtcDateTime - DateTime.UtcNow;
        LocalServer.Server.Second = TimeSpan.FromMilliseconds(100);
    }

    readonly string? packaged;
    readonly ErrorLog errors = new();
    public string Folder { get; } = Directory.CreateTempSubdirectory("client").FullName;
    public Headless Host { get; private set; }

    /// <param name="packaged">folder of the packed content; none for tests that load nothing</param>
    public TestBench(string? packaged = null)
    {
        this.packaged = packaged;
        AppTimer.SetCurStamp(TimeUtils.CurrentTimeMillis); // not what the test before has made of it
        Host = Start();
    }

    Headless Start()
    {
        if (Stage.Current is { Running: true } left)
            left.End(); // of a test that failed before it could end
        App.Start("test", Folder, packaged ?? Folder);
        var host = packaged != null && Pictures == null ? new Headless(270, 480) : new Headless(); // the whole game is drawn small, in half the time
        host.Stage.Painter.Grained = false;
        host.Pause = Pause;
        return host;
    }

    /// <summary>Ends the program and starts it again with what it has stored.</summary>
    public virtual void Restart()
    {
        Host.Dispose();
        Host = Start();
    }

    /// <summary>The errors so far, which the test has expected.</summary>
    public string[] TakeErrors() => errors.Take();

    public T Add<T>()
        where T : Component, new() => new SceneObject(typeof(T).Name, null).Add<T>();

    /// <summary>Something that the server says to the client.</summary>
    public void Tell(Packet reply) =>
        GameClient.Instance.OnMessageArrived(new(Framing.Reply((NetCode_S)reply.NetCode, reply.StatusCode, reply).AsMemory(4)));

    public void Until(Func<bool> so, [CallerArgumentExpression(nameof(so))] string what = "") => Host.Until(so, 3000, what);

    /// <summary>Between two frames.</summary>
    protected virtual void Pause() => Thread.Sleep(1);

    /// <summary>Ends what still writes to the folder.</summary>
    protected virtual void Ended() { }

    public virtual void Dispose()
    {
        Host.Dispose();
        Ended();
        Directory.Delete(Folder, true);
        errors.End();
    }
}
