using System.Net;
using System.Security.Cryptography;
using Engine;

namespace Client;

/// <summary>
/// Fetches one file at a time beside the game. It carries on what an earlier attempt left, and never hands over what
/// lacks the right MD5.
/// </summary>
public sealed class ThreadDownload : Component
{
    static readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan };
    static readonly TimeSpan Silence = TimeSpan.FromSeconds(30);

    /// <summary>The next transfer waits for it: both may write the same file.</summary>
    static Task last = Task.CompletedTask;
    readonly CancellationTokenSource exit = new();

    /// <summary>Of the file that is on its way, 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <param name="path">where the file grows; it is whole when <paramref name="over"/> runs</param>
    /// <param name="over">on the main thread, like <paramref name="failed"/>, which takes the reason</param>
    public void StartDownLoad(string url, string path, string md5, Action over, Action<string> failed)
    {
        TDebug.LogFormat("开始下载：{0}  {1}", url, path);
        Progress = 0;
        var before = last;
        last = Task.Run(async () =>
        {
            await Task.WhenAny(before);
            var reason = "";
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                await Fetch(url, path);
                if (!IsWhole(path, md5)) // perhaps begun when the host had another: once more from its start
                {
                    File.Delete(path);
                    await Fetch(url, path);
                    if (!IsWhole(path, md5))
                    {
                        File.Delete(path);
                        reason = "收到的文件与服务器的清单不符(MD5)";
                    }
                }
            }
            catch (Exception e) when (e is HttpRequestException or IOException or UnauthorizedAccessException or OperationCanceledException)
            {
                reason = e.Message;
            }
            MainThread.Post(() =>
            {
                if (!this.IsAlive())
                    return;
                if (reason == "")
                    over();
                else
                    failed($"{reason}  {url}");
            });
        });
    }

    static bool IsWhole(string path, string md5)
    {
        using var file = File.OpenRead(path);
        return Convert.ToHexString(MD5.HashData(file)).Equals(md5, StringComparison.OrdinalIgnoreCase);
    }

    async Task Fetch(string url, string path)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(exit.Token);
        silence.CancelAfter(Silence);
        using var head = await client.SendAsync(new(HttpMethod.Head, url), silence.Token);
        var total = head.EnsureSuccessStatusCode().Content.Headers.ContentLength ?? throw new HttpRequestException("no length");

        var offset = File.Exists(path) ? new FileInfo(path).Length : 0;
        if (offset > total)
            offset = 0;
        if (offset > 0 && offset == total)
            return;

        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        if (offset > 0)
            request.Headers.Range = new(offset, null);
        using var answer = (
            await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, silence.Token)
        ).EnsureSuccessStatusCode();
        // a host that knows no ranges sends the whole file
        if (answer.StatusCode != HttpStatusCode.PartialContent || answer.Content.Headers.ContentRange?.From != offset)
            offset = 0;

        using var from = await answer.Content.ReadAsStreamAsync(silence.Token);
        using var to = new FileStream(path, offset > 0 ? FileMode.Append : FileMode.Create);
        var part = new byte[64 << 10];
        for (int n; (n = await from.ReadAsync(part, silence.Token)) > 0; silence.CancelAfter(Silence))
        {
            to.Write(part, 0, n);
            offset += n;
            Progress = offset / (float)total;
        }
        if (offset != total)
            throw new IOException($"{offset} / {total}");
    }

    protected override void Removed() => exit.Cancel();
}
