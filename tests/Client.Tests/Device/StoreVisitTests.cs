/*
 * Checks a store's customer from first login to a payment that outlives the game. The test packs
 * the client, makes an account with a role over raw connections, and then runs StorePlayer three
 * times as a separate process on the same folder. Between the last two runs it plays the store and
 * reports the payment to the server itself.
 */
namespace Client.Tests;

public sealed class StoreVisitTests : IDisposable
{
    const string User = "xuchi";
    readonly ServerBench bench = new();
    readonly string folder = Directory.CreateTempSubdirectory("store").FullName;

    public void Dispose()
    {
        Directory.Delete(folder, true);
        bench.Dispose();
    }

    [Fact]
    public void A_player_of_a_store_logs_in_buys_and_loses_no_payment_when_the_game_is_killed()
    {
        var server = bench.Server;
        Program.PackForPhone(folder);
        // The visits pick a role and do not create one, so it has to exist before the client
        // starts.
        using (var passport = new RawPlayer(server.PassportPort))
        using (var player = new RawPlayer(server.Port))
        {
            var token = passport
                .Ask<S2C_PassportLogin>(
                    new C2S_LoginFromGameApi { Channel = "OPPO", Token = $"{User}.{ScriptedDevice.Sign(server.StoreKey, User)}" }
                )
                .Token;
            player.Ask<S2C_Login>(new C2S_LoginFormPassport { Token = token });
            var uid = player.Ask<S2C_CreateRole>(new C2S_CreateRole()).RoleUid;
            server.Command($"settle {uid}");
        }

        Visit("buy");
        // Single fails unless exactly one line begins with "paid ". Split then gives the word, the
        // callback address at 1 and the order number at 2.
        var paid = Visit("pay and die", isKilled: true).Split('\n').Single(line => line.StartsWith("paid ")).Trim().Split(' ');
        using var service = new HttpClient();
        // The store signs the order number with its key. No client runs at this moment, so the
        // jade can reach the player only at the next visit.
        Assert.Equal("OK", ScriptedDevice.Notify(paid[1], paid[2], ScriptedDevice.Sign(server.StoreKey, paid[2]), service));
        Visit("come back");
    }

    string Visit(string what, bool isKilled = false) =>
        Program.Start(isKilled, nameof(StorePlayer), folder, bench.Server.Address, bench.Server.StoreKey, what);
}
