/*
 * Lets tests start this same assembly as a child process and look at what it printed. Start passes
 * the arguments on, and Main picks the player by the first of them, the name of its class.
 */
using System.Diagnostics;

namespace Client.Tests;

/// <summary>Runs of the client that need a process of their own: what they change holds for a whole run, or they are killed.</summary>
static class Program
{
    static int Main(string[] args)
    {
        // The patterns also fix the number of arguments; a call that fits none ends with 2, which
        // Start takes for a failed run.
        switch (args)
        {
            case [nameof(StorePlayer), var folder, var server, var key, var visit]:
                StorePlayer.Run(folder, server, key, visit);
                return 0;
            case [nameof(PhonePlayer), var folder, var server, var account, var password]:
                PhonePlayer.Run(folder, server, account, password);
                return 0;
            case [nameof(LogicPlayer), var folder, var server, var mode, var again]:
                LogicPlayer.Run(folder, server, Enum.Parse<AssemblyType>(mode), bool.Parse(again));
                return 0;
            default:
                return 2;
        }
    }

    /// <summary>The packaged content of a build for phones.</summary>
    public static void PackForPhone(string folder)
    {
        foreach (var file in Directory.GetFiles(TestGame.Content, "*", SearchOption.AllDirectories))
        {
            // Only the part below the content folder is renamed, so a "Standalone" further up in
            // the path does no harm.
            var to = Path.Combine(folder, "packaged", Path.GetRelativePath(TestGame.Content, file).Replace("Standalone", "Android"));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Copy(file, to);
        }
    }

    /// <returns>what it printed</returns>
    public static string Start(bool isKilled, params string[] args)
    {
        using var run = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, .. args])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        // Errors are read alongside the output, since a child that fills one pipe while nobody
        // reads it would hang.
        var errors = run.StandardError.ReadToEndAsync();
        var said = run.StandardOutput.ReadToEnd();
        run.WaitForExit();
        // A normal run must end with 0 and a killed one with anything else.
        Assert.True(run.ExitCode == 0 != isKilled, said + errors.Result);
        return said;
    }
}
