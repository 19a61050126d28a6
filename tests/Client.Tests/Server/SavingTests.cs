namespace Client.Tests;

public class SavingTests : ServerBench
{
    [Fact]
    public async Task The_last_saving_waits_for_a_disk_that_is_busy()
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"give {player.Uid} 1203021011 7");
        var inTheWay = Directory.CreateDirectory(Path.Combine(Folder, "players.json.new"));
        var warned = new TaskCompletionSource();
        void Hear(LogEntry entry)
        {
            if (entry.Kind == LogKind.Warning)
                warned.TrySetResult();
        }
        Log.Entry += Hear;
        var restart = Task.Run(Restart);
        await warned.Task;
        Log.Entry -= Hear;
        inTheWay.Delete();
        await restart;
        Assert.Equal(7, Server.Find(player.Uid)!.CountOf(1203021011));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"World\":{\"Accounts.Reg")]
    [InlineData("{\"World\":{\"Entrance.World\":0},\"Players\":{}}")]
    public void A_damaged_or_lost_file_gives_way_to_the_one_before(string? damaged)
    {
        using var player = RawPlayer.New(Server);
        Server.Command($"give {player.Uid} 1203021011 7");
        Restart();
        Server.Dispose();
        var file = Path.Combine(Folder, "players.json");
        if (damaged == null)
            File.Delete(file);
        else
            File.WriteAllText(file, damaged);
        Restart();
        using var back = player.Again(Server);
        Assert.Equal(7, Server.Find(player.Uid)!.CountOf(1203021011));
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
        Assert.Equal(HeroLevelUp.GetLevelAmountExp(149) + 100, hero.Exp);
    }
}
