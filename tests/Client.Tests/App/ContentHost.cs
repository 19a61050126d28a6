using System.Collections.Concurrent;
using System.Net;
using System.Text;
using System.Text.Json.Nodes;

namespace Client.Tests;

/// <summary>Offers the packed content to the client, and goes wrong when the test says so.</summary>
sealed class ContentHost : IDisposable
{
    readonly HttpListener host = new();
    readonly Dictionary<string, byte[]> files = [];

    /// <summary>What was fetched, with the first byte that was asked for when it was not 0.</summary>
    public ConcurrentQueue<string> Asked { get; } = new();
    public string Address { get; } = $"127.0.0.1:{Peer.ClosedPort()}";

    /// <summary>Breaks the next transfer of a bundle in its middle.</summary>
    public bool Cuts;

    /// <summary>At first the package's.</summary>
    public int BundleVersion;
    public int GameDataVersion = 20;
    public int NoticeVersion = 1;

    /// <summary>Of the client; a higher one than its own sends it to the store.</summary>
    public int Version = 1;

    public ContentHost()
    {
        this["Notice.html"] = """{"NoticeList":[{"Title":"开门","Context":"山门已开","Author":"","Time":""}]}"""u8.ToArray();
        BundleVersion = (int)JsonNode.Parse(this["AppSetting.cfg"])!["BundleVersion"]!;
        host.Prefixes.Add($"http://{Address}/");
        Open();
    }

    public void Open()
    {
        host.Start();
        _ = Serve();
    }

    public void Close() => host.Stop();

    public void Dispose() => host.Close();

    static string Packed => Path.Combine(TestGame.Content, "Standalone");
    public byte[] this[string file]
    {
        get => files.GetValueOrDefault(file) ?? File.ReadAllBytes(Path.Combine(Packed, file.Replace("Res/", "Game/Res/")));
        set => files[file] = value;
    }

    async Task Serve()
    {
        try
        {
            while (true)
                Answer(await host.GetContextAsync());
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { }
    }

    void Answer(HttpListenerContext call)
    {
        // behind platform, version and channel
        var file = string.Join('/', call.Request.Url!.AbsolutePath.Split('/').Skip(4));
        var data = file switch
        {
            "AppInfo.html" => Encoding.UTF8.GetBytes(
                $$"""{"Version":{{Version}},"GameVersion":1,"LogicVersion":1,"BundleVersion":{{BundleVersion}},"GameDataVersion":{{GameDataVersion}},"NoticeVersion":{{NoticeVersion}}}"""
            ),
            _ => this[file],
        };
        var from = call.Request.Headers["Range"] is { } range ? int.Parse(range["bytes=".Length..].TrimEnd('-')) : 0;
        var answer = call.Response;
        answer.ContentLength64 = data.Length - from;
        if (call.Request.HttpMethod == "HEAD")
        {
            answer.Close();
            return;
        }
        Asked.Enqueue(from > 0 ? $"{file} from {from}" : file);
        if (from > 0)
        {
            answer.StatusCode = 206;
            answer.Headers["Content-Range"] = $"bytes {from}-{data.Length - 1}/{data.Length}";
        }
        if (Cuts && file.StartsWith("Res/ui", StringComparison.Ordinal))
        {
            Cuts = false;
            answer.OutputStream.Write(data, 0, data.Length / 2);
            answer.Abort();
            return;
        }
        answer.Close(data[from..], false);
    }
}
