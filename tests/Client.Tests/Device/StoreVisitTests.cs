using System.Diagnostics;

namespace Client.Tests;

public sealed class StoreVisitTests : IDisposable
{
    const string User = "xuchi";
    readonly ServerBench bench = new();
    readonly string folder = Directory.CreateTempSubdirectory("store").FullName;
    public void Dispose() { Directory.Delete(folder, true); bench.Dispose(); }

    [Fact]
    public void A_player_of_a_store_logs_in_buys_and_loses_no_payment_when_the_game_is_killed()
    {
        var server = bench.Server;
        foreach (var file in Directory.GetFiles(TestGame.Content, "*", SearchOption.AllDirectories))
        {
            var to = Path.Combine(folder, "packaged", Path.GetRelativePath(TestGame.Content, file).Replace("Standalone", "Android"));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Copy(file, to);
        }
        using (var passport = new RawPlayer(server.PassportPort))
        using (var player = new RawPlayer(server.Port))
        {
            var token = passport.Ask<S2C_PassportLogin>(new C2S_LoginFromGameApi { Channel = "OPPO", Token = $"{User}.{ScriptedDevice.Sign(server.StoreKey, User)}" }).Token;
            player.Ask<S2C_Login>(new C2S_LoginFormPassport { Token = token });
            var uid = player.Ask<S2C_CreateRole>(new C2S_CreateRole()).RoleUid;
            server.Do(() => (server.Find(uid)!.HasLeftNewcomerMap, server.Find(uid)!.GuideSteps) = (true, -1));
        }

        Assert.Equal(0, Visit("buy").Code);
        var (code, said) = Visit("pay and die");
        Assert.NotEqual(0, code);
        var paid = said.Split('\n').Single(line => line.StartsWith("paid ")).Trim().Split(' ');
        using var service = new HttpClient();
        Assert.Equal("OK", ScriptedDevice.Notify(paid[1], paid[2], ScriptedDevice.Sign(server.StoreKey, paid[2]), service));
        Assert.Equal(0, Visit("come back").Code);
    }

    /// <summary>A run of the client in a process of its own.</summary>
    (int Code, string Said) Visit(string what)
    {
        using var run = Process.Start(new ProcessStartInfo("dotnet", [typeof(StorePlayer).Assembly.Location, folder, bench.Server.Address, bench.Server.StoreKey, what]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var errors = run.StandardError.ReadToEndAsync();
        var said = run.StandardOutput.ReadToEnd();
        run.WaitForExit();
        Assert.DoesNotContain("error ", said);
        Assert.True(run.ExitCode == 0 || what == "pay and die", said + errors.Result);
        return (run.ExitCode, said);
    }
}
