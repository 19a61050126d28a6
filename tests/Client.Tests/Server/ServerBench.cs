using LocalServer;

namespace Client.Tests;

/// <summary>A server of its own, which can be started again. An error in its log fails the test.</summary>
public class ServerBench : IDisposable
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory("server").FullName;
    readonly List<string> errors = [];
    public Server Server { get; private set; }

    public ServerBench()
    {
        Log.Entry += Note;
        Server = Start();
    }

    Server Start() => Server.Start(Folder, TestGame.Content, port: 0);

    public void Restart()
    {
        Server.Dispose();
        Server = Start();
    }

    void Note(LogEntry entry)
    {
        if (entry.Kind is not (LogKind.Information or LogKind.Warning))
            lock (errors)
                errors.Add(entry.Text);
    }

    /// <summary>The errors so far, which the test has expected.</summary>
    protected string[] TakeErrors()
    {
        lock (errors)
        {
            string[] taken = [.. errors];
            errors.Clear();
            return taken;
        }
    }

    public void Dispose()
    {
        Server.Dispose();
        Log.Entry -= Note;
        Directory.Delete(Folder, true);
        Assert.Empty(errors);
        GC.SuppressFinalize(this);
    }
}
