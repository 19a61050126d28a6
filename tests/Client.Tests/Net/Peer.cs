using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Client.Tests;

/// <summary>The other end of a connection, which does what the test says.</summary>
sealed class Peer : IDisposable
{
    readonly TcpListener listener;
    TcpClient? line;
    public ConcurrentQueue<byte[]> Received { get; } = new();
    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public Peer(int port = 0)
    {
        listener = new(IPAddress.Loopback, port);
        listener.Start();
        _ = Listen();
    }

    /// <summary>A port where nobody listens.</summary>
    public static int ClosedPort()
    {
        while (true)
            try
            {
                using var peer = new Peer(Random.Shared.Next(10_000, 32_000)); // where no system puts anybody by itself
                return peer.Port;
            }
            catch (SocketException) { }
    }

    async Task Listen()
    {
        try
        {
            while (true)
            {
                line = await listener.AcceptTcpClientAsync();
                _ = Read(line.GetStream());
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
    }

    async Task Read(Stream from)
    {
        try
        {
            while (true)
                Received.Enqueue(await Framing.Read(from));
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException) { }
    }

    /// <summary>The code of the oldest request, or none.</summary>
    public NetCode_C? Next() => Received.TryDequeue(out var request) ? (NetCode_C)BitConverter.ToInt16(request) : null;

    public void Send(byte[] bytes) => line!.GetStream().Write(bytes);

    public void Close() => line!.Close();

    /// <summary>As if a cable had been pulled.</summary>
    public void Break()
    {
        line!.LingerState = new(true, 0);
        line.Client.Close(0);
    }

    public void Dispose()
    {
        listener.Dispose();
        line?.Dispose();
    }
}
