using Engine;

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
        void Hear(LogEntry entry) { if (entry.Kind == LogKind.Warning) warned.TrySetResult(); }
        Log.Entry += Hear;
        var restart = Task.Run(Restart);
        await warned.Task;
        Log.Entry -= Hear;
        inTheWay.Delete();
        await restart;
        Assert.Equal(7, Server.Find(player.Uid)!.CountOf(1203021011));
    }
}
