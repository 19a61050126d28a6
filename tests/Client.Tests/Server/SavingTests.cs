/*
 * Checks that what players own outlives trouble with the file it is saved in. Restart, from
 * ServerBench, disposes the server and starts another on the same Folder, so whatever the new one
 * knows has come from disk. Two tests go that way, one with a blocked write and one with a spoilt
 * file. The other two need no restart: one puts a hero into an outdated state by hand, one
 * compares the names in KeptAs attributes with a fixed list.
 */
using System.Reflection;
using LocalServer;

namespace Client.Tests;

public class SavingTests : ServerBench
{
    [Fact]
    public async Task The_last_saving_waits_for_a_disk_that_is_busy()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"give {player.Uid} {Tables.Herb} 7");
        // A directory of this name cannot be opened as a file, so the save that writes there fails
        // until the directory is gone.
        var inTheWay = Directory.CreateDirectory(Path.Combine(Folder, "players.json.new"));
        var warned = new TaskCompletionSource();
        void Hear(LogEntry entry)
        {
            // Several warnings may come while the saving is retried; TrySetResult ignores the
            // later ones where SetResult would throw.
            if (entry.Kind == LogKind.Warning)
                warned.TrySetResult();
        }
        Log.Entry += Hear;
        // Restart does not return before the last saving is through, so it runs on another thread
        // and leaves this one free to clear the way.
        var restart = Task.Run(Restart);
        await warned.Task;
        Log.Entry -= Hear;
        // Deleted only after a warning, which proves that the saving has met the obstacle.
        inTheWay.Delete();
        await restart;
        Assert.Equal(7, Server.Find(player.Uid)!.CountOf(Tables.Herb));
    }

    /// <summary>
    /// The cases are a missing file, an empty one, one cut off in the middle, and one that is
    /// well-formed JSON, which a parser alone would not turn down.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"World\":{\"Accounts.Reg")]
    [InlineData("{\"World\":{\"Entrance.World\":0},\"Players\":{}}")]
    public void A_damaged_or_lost_file_gives_way_to_the_one_before(string? damaged)
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"give {player.Uid} {Tables.Herb} 7");
        // This ends one server with the herbs given and Dispose ends the next, so the state before
        // the last one holds the herbs too.
        Restart();
        // The server must be down before its file is spoilt, or its last saving would write over
        // the damage. Restart below then disposes it a second time, which Dispose has to bear.
        Server.Dispose();
        var file = Path.Combine(Folder, "players.json");
        if (damaged == null)
            File.Delete(file);
        else
            File.WriteAllText(file, damaged);
        Restart();
        using var back = player.Again(Server);
        Assert.Equal(7, Server.Find(player.Uid)!.CountOf(Tables.Herb));
    }

    [Fact]
    public void Whoever_was_saved_before_levels_asked_for_more_loses_no_gains()
    {
        using var player = RawPlayer.New(Server);
        var hero = Server.Find(player.Uid)!;
        Server.Do(() =>
        {
            hero.Level = 150;
            hero.Exp = 1;
            hero.Gain(GamePlayer.WealthType.Exp, 100);
        });
        // The gain is counted from the least that level 150 asks for, not from the 1 that was
        // stored.
        Assert.Equal(HeroLevelUp.GetLevelAmountExp(149) + 100, hero.Exp);
    }

    /// <summary>They stand in players' files: a class may be renamed, the name under which it is kept may not.</summary>
    static readonly string[] keptNames =
    [
        "Accounts.Registry",
        "Achievements.Book",
        "Arena.Fights",
        "Arena.Opponent",
        "CareerRecord.Career",
        "Channels.Trust",
        "Chat.Breath",
        "Contests.Clocks",
        "Contests.Records",
        "DayCounts",
        "Duels.ByHand",
        "Duels.Reports",
        "EliteRace.Editions",
        "EliteRace.Own",
        "EliteRace.Spells",
        "EndlessRoads.Defeats",
        "EndlessRoads.Walks",
        "Entrance.Door",
        "Entrance.World",
        "Festivals.Visit",
        "Festivals.VisitToday",
        "Gods.Own",
        "Gods.Seats",
        "Incomes.Running",
        "Journeys.Road",
        "LevelLimits.Cap",
        "Mails.Box",
        "People.Census",
        "Payments.Ledger",
        "Payments.Purchases",
        "Prestiges.Boards",
        "Prestiges.Taken",
        "Rankings.Standing",
        "RealmRewards.Book",
        "Rebirths.Former",
        "Retreats.Running",
        "SecretRealms.Walk",
        "Sects.Board",
        "Spells.Running",
        "Stores.Bought",
        "Stores.BoughtToday",
        "Stores.Card",
        "Stores.Pause",
        "Talk.DefeatsToday",
        "Talk.Rivalry",
        "Talk.Said",
        "Teaching.Heard",
        "Teaching.Pool",
        "Teaching.Share",
        "Towers.Defeats",
        "Workshops.Running",
    ];

    /// <summary>
    /// Superset takes the required names first: a missing one fails, a new one passes. OfType drops
    /// the nulls of types without the attribute.
    /// </summary>
    [Fact]
    public void What_is_kept_bears_the_names_that_older_files_have() =>
        Assert.Superset(
            keptNames.ToHashSet(),
            typeof(Server).Assembly.GetTypes().Select(t => t.GetCustomAttribute<KeptAsAttribute>()?.Name).OfType<string>().ToHashSet()
        );
}
