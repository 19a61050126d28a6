namespace Client.Tests;

/// <summary>The player's state with the game's own tables, told by replies as if a server had sent them.</summary>
public sealed class TestPlayer : IDisposable
{
    readonly TestBench bench = new();
    public PlayerPrefsBridge State => PlayerPrefsBridge.Instance;

    public TestPlayer()
    {
        Tables.Load();
        bench.Add<GameClient>().Init();
    }

    public void Tell(Packet reply)
    {
        var frame = new WireWriter();
        var code = (int)reply.NetCode;
        var status = reply.StatusCode;
        reply.Body(frame.I16(ref code).I32(ref status));
        GameClient.Instance.OnMessageArrived(new WireReader(frame.ToArray()));
    }

    public string[] TakeErrors() => bench.TakeErrors();

    public void Dispose() => bench.Dispose();
}
