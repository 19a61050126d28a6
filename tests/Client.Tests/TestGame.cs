using System.Reflection;
using Engine;
using LocalServer;

[assembly: CollectionBehavior(DisableTestParallelization = true)]   // the client has one main thread and one of each manager

namespace Client.Tests;

/// <summary>The whole client without a window, through its real launcher.</summary>
public class TestGame : TestBench
{
    public static string Content { get; } = typeof(TestGame).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "Content").Value!;

    readonly Server? server;
    /// <summary>The local server, which takes commands.</summary>
    public Server Server => server!;

    /// <param name="contentHost">in place of the local server, which then does not run</param>
    public TestGame(string? contentHost = null) : base(Content)
    {
        if (contentHost == null) server = Server.Start(Path.Combine(Folder, "server"), Content, port: 0);
        AssetsLoader.ContentHost = contentHost ?? server!.Address;
        MainLauncher.Begin();
    }

    /// <summary>Steps until the login windows show.</summary>
    public void UntilLogin() => Until(() => GameLauncher.CurLauncherState == GameLauncher.LauncherState.Playing);

    public override void Restart()
    {
        base.Restart();
        MainLauncher.Begin();
    }

    protected override void Ended() => server?.Dispose();

    public void Tap(string path) => Host.Tap(path);
    public string Read(string path) => Host.Read(path);
    public bool Shows(string path) => Host.Shows(path);
    public void Save(string png) => Host.Save(png);
}
