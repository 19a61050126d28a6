using LocalServer;

namespace Client.Tests;

/// <summary>A server of its own, which can be started again. An error in its log fails the test.</summary>
public class ServerBench : IDisposable
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory("server").FullName;
    readonly ErrorLog errors = new();
    public Server Server { get; private set; }

    public ServerBench() => Server = Start();

    Server Start() => Server.Start(Folder, TestGame.Content, port: 0);

    public void Restart()
    {
        Server.Dispose();
        Server = Start();
    }

    /// <summary>The errors so far, which the test has expected.</summary>
    protected string[] TakeErrors() => errors.Take();

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(Folder, true);
        errors.End();
        GC.SuppressFinalize(this);
    }
}
