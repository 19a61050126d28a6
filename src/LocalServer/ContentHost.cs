using System.Collections.Specialized;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Web;

namespace LocalServer;

/// <summary>Offers the packed content over HTTP, with the versions that it was packed with, and passes forms on.</summary>
sealed class ContentHost : IDisposable
{
    const int LongestHead = 16 << 10;
    const int LongestForm = 16 << 10;
    readonly TcpListener listener;
    readonly string folder;
    readonly Func<string, byte[]?> made;
    readonly Func<string, Func<string, string>, string?> service;

    /// <param name="folder">the packed content of a platform</param>
    /// <param name="made">a file that does not lie in the folder; null for those that do</param>
    /// <param name="service">answers a form by its address and fields; null for an address that it does not know</param>
    public ContentHost(string folder, int port, Func<string, byte[]?> made, Func<string, Func<string, string>, string?> service)
    {
        this.folder = Path.GetFullPath(folder);
        this.made = made;
        this.service = service;
        listener = new(IPAddress.Loopback, port);
        listener.Start();
        _ = Accept();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public void Dispose() => listener.Dispose();

    async Task Accept()
    {
        while (listener.Server.IsBound)
            try
            {
                _ = Serve(await listener.AcceptTcpClientAsync());
            }
            // one client's trouble, or the host is closed
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                await Task.Delay(50);
            }
    }

    async Task Serve(TcpClient client)
    {
        using var line = client;
        var name = client.Client.RemoteEndPoint;
        try
        {
            using var stream = client.GetStream();
            while (await ReadHead(stream) is { } head)
                await Answer(stream, head, await ReadForm(stream, head));
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentException)
        {
            // whoever sends this is no client
            Log.Warn($"{name}: {e.Message}");
        }
        catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException) { } // gone
    }

    /// <summary>The lines of a request up to the empty one; none when no further one comes.</summary>
    static async Task<string[]?> ReadHead(NetworkStream from)
    {
        var head = new byte[LongestHead];
        for (var length = 0; length < head.Length; length++)
        {
            if (await from.ReadAsync(head.AsMemory(length, 1)) == 0)
                return null;
            if (head[length] is not ((byte)'\r' or (byte)'\n' or >= 32 and < 127))
                break;
            if (head.AsSpan(0, length + 1).EndsWith("\r\n\r\n"u8))
                return Encoding.ASCII.GetString(head, 0, length - 3).Split("\r\n");
        }
        throw new InvalidDataException("no request in what was sent");
    }

    /// <summary>The value of a line in the head, empty when there is none.</summary>
    static string Field(string[] head, string name) =>
        Array.Find(head, l => l.StartsWith(name + ":", StringComparison.OrdinalIgnoreCase))?[(name.Length + 1)..].Trim() ?? "";

    static async Task<NameValueCollection> ReadForm(NetworkStream from, string[] head)
    {
        if (!int.TryParse(Field(head, "Content-Length"), NumberStyles.None, CultureInfo.InvariantCulture, out var length))
            return [];
        if (length > LongestForm)
            throw new InvalidDataException($"a form of {length} bytes");
        var form = new byte[length];
        await from.ReadExactlyAsync(form);
        return HttpUtility.ParseQueryString(Encoding.UTF8.GetString(form));
    }

    async Task Answer(NetworkStream to, string[] head, NameValueCollection form)
    {
        var request = head[0].Split(' ');
        var data = request switch
        {
            ["GET" or "HEAD", var address, _] => Find(address),
            ["POST", var address, _] when service(address, name => form[name] ?? "") is { } answer => Encoding.UTF8.GetBytes(answer),
            _ => null,
        };
        var status = data == null ? "404 Not Found" : "200 OK";
        var part = (data ?? []).AsMemory();
        if (data != null && RangeStart(head) is { } from && from < data.Length)
        {
            status = $"206 Partial Content\r\nContent-Range: bytes {from}-{data.Length - 1}/{data.Length}";
            part = part[(int)from..];
        }
        await to.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {part.Length}\r\n\r\n"));
        if (request[0] != "HEAD")
            await to.WriteAsync(part);
    }

    /// <summary>From where on a client wants the file that it has a part of.</summary>
    static long? RangeStart(string[] head)
    {
        const string unit = "bytes=";
        var range = Field(head, "Range");
        return
            range.StartsWith(unit, StringComparison.Ordinal)
            && long.TryParse(range[unit.Length..].Split('-')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var from)
            ? from
            : null;
    }

    /// <param name="address">platform, version and channel, which do not matter here, and then the file</param>
    byte[]? Find(string address)
    {
        var name = string.Join('/', Uri.UnescapeDataString(address.Split('?')[0]).Split('/').Skip(4));
        if (made(name) is { } data)
            return data;
        // the builder puts these one folder further down than clients ask
        var file = Path.GetFullPath(Path.Combine(folder, name.StartsWith("Res/", StringComparison.Ordinal) ? "Game/" + name : name));
        return file.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(file)
            ? File.ReadAllBytes(file)
            : null;
    }
}
