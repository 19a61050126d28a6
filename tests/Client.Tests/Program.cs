using System.Diagnostics;

namespace Client.Tests;

/// <summary>Runs of the client that need a process of their own: what they change holds for a whole run, or they are killed.</summary>
static class Program
{
    static int Main(string[] args)
    {
        switch (args)
        {
            case [nameof(StorePlayer), var folder, var server, var key, var visit]: StorePlayer.Run(folder, server, key, visit); return 0;
            case [nameof(LogicPlayer), var folder, var server, var mode, var again]: LogicPlayer.Run(folder, server, Enum.Parse<AssemblyType>(mode), bool.Parse(again)); return 0;
            default: return 2;
        }
    }

    /// <returns>what it printed</returns>
    public static string Start(bool isKilled, params string[] args)
    {
        using var run = Process.Start(new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, .. args]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var errors = run.StandardError.ReadToEndAsync();
        var said = run.StandardOutput.ReadToEnd();
        run.WaitForExit();
        Assert.True(run.ExitCode == 0 != isKilled, said + errors.Result);
        return said;
    }
}
