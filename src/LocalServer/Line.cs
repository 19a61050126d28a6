using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace LocalServer;

/// <summary>One connection of a client. Each message leaves at once and in a frame of its own.</summary>
public sealed class Line(TcpClient client)
{
    const int LongestQueue = 10_000;
    const int LastWords = 10_000;
    readonly NetworkStream stream = Prepared(client);
    readonly Channel<byte[]> outgoing = Channel.CreateBounded<byte[]>(LongestQueue);
    readonly string name = client.Client.RemoteEndPoint?.ToString() ?? "";
    Task? sending;
    bool isOver;

    /// <summary>Who has entered the game on it.</summary>
    public Player? Player;

    /// <summary>Who has logged in on it; 0 for nobody.</summary>
    public int Account;

    /// <summary>At the client's end.</summary>
    public readonly int Port = (client.Client.RemoteEndPoint as IPEndPoint)?.Port ?? 0;

    /// <summary>Requests that have been answered.</summary>
    public int Answered;

    /// <summary>Messages that have gone out.</summary>
    public int Sent;

    /// <summary>For trying out a slow network: wait before each message, and send each in pieces.</summary>
    public int DelayMs;
    public bool Splits;

    /// <summary>The status that the next request gets, whatever it is.</summary>
    public int NextRefusal;

    static NetworkStream Prepared(TcpClient client)
    {
        client.NoDelay = true;
        return client.GetStream();
    }

    public Task<byte[]> Read() => Framing.Read(stream, Framing.LongestRequest);

    public void Send(NetCode_S code, int status, Packet? packet)
    {
        if (isOver)
            return;
        sending ??= Task.Run(SendAll);
        if (outgoing.Writer.TryWrite(Framing.Reply(code, status, packet)))
            Sent++;
        else
            Cut(); // nobody reads at the other end
    }

    async Task SendAll()
    {
        try
        {
            await foreach (var frame in outgoing.Reader.ReadAllAsync())
            {
                if (DelayMs > 0)
                    await Task.Delay(DelayMs);
                if (!Splits)
                {
                    await stream.WriteAsync(frame);
                    continue;
                }
                foreach (var piece in frame.Chunk(3))
                {
                    await stream.WriteAsync(piece);
                    await Task.Delay(1);
                }
            }
            client.Client.Shutdown(SocketShutdown.Both);
        }
        catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException) { } // who reads from it notices, too
        client.Dispose();
    }

    /// <summary>Ends it properly, after what is still to be sent.</summary>
    public void Close()
    {
        isOver = true;
        if (outgoing.Writer.TryComplete() && sending == null)
            client.Dispose();
    }

    /// <summary>
    /// Tells the client why its session ends. Closing at once would lose that message: the client closes, or the line
    /// does after a while.
    /// </summary>
    public void End(int status)
    {
        Player?.Leave();
        Player = null;
        Account = 0;
        Send(NetCode_S.SnapshotTime, status, null);
        _ = Task.Delay(LastWords).ContinueWith(_ => Close());
    }

    /// <summary>As if the cable had been pulled.</summary>
    public void Cut()
    {
        isOver = true;
        var socket = client.Client; // none once the line has ended
        try
        {
            socket?.LingerState = new(true, 0);
            socket?.Close(0);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { } // it is gone already
        outgoing.Writer.TryComplete();
    }

    public override string ToString() => name;
}
