using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;
using Client;
using LocalServer;

/// <summary>
/// The server that all games of this machine play on. Whoever comes first brings it; when that game closes, one that is
/// left brings the next.
/// </summary>
sealed class SharedServer : IDisposable
{
    const int Port = 7300;
    readonly string players;
    readonly string content;
    readonly Lock gate = new();
    Server? own;

    /// <summary>To the server of another game. Nothing comes on it but its end.</summary>
    TcpClient? line;
    bool isOver;

    public SharedServer(string players, string content)
    {
        this.players = players;
        this.content = content;
        Find();
    }

    void Find()
    {
        if (!Join())
            try
            {
                own = Server.Start(players, content, Port);
            }
            catch (Exception e) when ((e is IOException or SocketException) && Join()) { } // another game was faster
            catch (SocketException)
            {
                own = Server.Start(players, content, port: 0); // a stranger has the port
            }
        AssetsLoader.ContentHost = own?.Address ?? $"127.0.0.1:{Port}";
    }

    /// <summary>Whether a server like ours answers.</summary>
    bool Join()
    {
        // Windows asks a port on which nobody listens several times before it gives up
        if (OperatingSystem.IsWindows() && !IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Any(on => on.Port == Port))
            return false;
        var joined = new TcpClient { ReceiveTimeout = 2000 };
        try
        {
            joined.Connect("127.0.0.1", Port);
            joined.GetStream().Write("HEAD /-/-/-/AppInfo.html HTTP/1.1\r\n\r\n"u8);
            var answer = new byte["HTTP/1.1 200 OK\r\n".Length];
            joined.GetStream().ReadExactly(answer);
            if (Encoding.ASCII.GetString(answer) != "HTTP/1.1 200 OK\r\n")
            {
                joined.Dispose();
                return false;
            }
            line = joined;
            _ = Follow(joined);
            return true;
        }
        catch (Exception e) when (e is SocketException or IOException)
        {
            joined.Dispose();
            return false;
        }
    }

    async Task Follow(TcpClient other)
    {
        var rest = new byte[256];
        try
        {
            while (await other.GetStream().ReadAsync(rest) > 0) { }
        }
        catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException or InvalidOperationException) { }
        other.Dispose();
        lock (gate)
            try
            {
                if (!isOver)
                    Find();
            }
            catch (Exception e) when (e is IOException or SocketException or UnauthorizedAccessException)
            {
                Log.Error($"no server is left, and none can start: {e.Message}");
            }
    }

    public void Dispose()
    {
        lock (gate)
        {
            isOver = true;
            line?.Dispose();
            own?.Dispose();
        }
    }
}
