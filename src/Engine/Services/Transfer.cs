/*
 * Runs one download in the background while its owner polls. Get and Post go through the
 * constructor, which starts Fetch on the thread pool at once; Fetch counts received bytes as they
 * come, stores the outcome in Code, Data and Error, and sets the volatile done last, so that a
 * reader who sees it set by Fetch also sees the results. One token, stop, serves both the timeout
 * and Dispose.
 */
using System.Text;

namespace Engine;

/// <summary>One request over HTTP, or one file, that the main thread looks at each frame.</summary>
public sealed class Transfer : IOperation, IDisposable
{
    /// <summary>
    /// Shared by all transfers, so it has no time limit of its own; each transfer brings its limit
    /// in its token.
    /// </summary>
    static readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan };
    readonly CancellationTokenSource stop = new();
    volatile bool done;
    long received;
    long expected;

    /// <param name="timeout">seconds; 0 = none</param>
    public static Transfer Get(string address, float timeout = 0, IEnumerable<KeyValuePair<string, string>>? headers = null) =>
        new(HttpMethod.Get, address, null, headers, timeout);

    /// <summary>Sends the fields as a form, in their order.</summary>
    public static Transfer Post(
        string address,
        IEnumerable<KeyValuePair<string, string>> fields,
        float timeout = 0,
        IEnumerable<KeyValuePair<string, string>>? headers = null
    ) => new(HttpMethod.Post, address, fields, headers, timeout);

    Transfer(
        HttpMethod method,
        string address,
        IEnumerable<KeyValuePair<string, string>>? fields,
        IEnumerable<KeyValuePair<string, string>>? headers,
        float timeout
    )
    {
        // Set before the task starts, since Fetch reads it. The timeout runs from here and covers
        // the body, too, not just the wait for an answer.
        Address = address;
        if (timeout > 0)
            stop.CancelAfter(TimeSpan.FromSeconds(timeout));
        _ = Task.Run(() => Fetch(method, fields?.ToList(), headers?.ToList()));
    }

    public string Address { get; }
    public bool Done => done;
    /// <summary>
    /// With 65536 of 262144 bytes it is 0.25. Without a known length it stays 0 until the end, and
    /// it is 1 after a failure, too.
    /// </summary>
    public float Progress =>
        done ? 1
        : expected > 0 ? Math.Min(1, Interlocked.Read(ref received) / (float)expected)
        : 0;
    public long Received => Interlocked.Read(ref received);
    public int Code { get; private set; }
    public byte[] Data { get; private set; } = [];
    /// <summary>
    /// Skips a UTF-8 byte order mark, which would otherwise stay as an invisible first character.
    /// Each call decodes anew.
    /// </summary>
    public string Text => Encoding.UTF8.GetString(Data is [0xef, 0xbb, 0xbf, ..] ? Data.AsSpan(3) : Data);

    /// <summary>Empty when all went well.</summary>
    public string Error { get; private set; } = "";

    /// <summary>No answer came.</summary>
    public bool IsNetworkError { get; private set; }

    async Task Fetch(HttpMethod method, List<KeyValuePair<string, string>>? fields, List<KeyValuePair<string, string>>? headers)
    {
        try
        {
            var uri = new Uri(Address);
            if (uri.IsFile)
            {
                Data = await File.ReadAllBytesAsync(uri.LocalPath, stop.Token);
                received = Data.Length;
                // A file has no status, so it reports the code of a successful HTTP answer.
                Code = 200;
                return;
            }
            using var request = new HttpRequestMessage(method, uri);
            if (fields != null)
                request.Content = new FormUrlEncodedContent(fields);
            foreach (var (name, value) in headers ?? [])
                request.Headers.TryAddWithoutValidation(name, value);
            // Returns once the headers are there, so that the loop below can count the body as it
            // arrives.
            using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token);
            Code = (int)answer.StatusCode;
            expected = answer.Content.Headers.ContentLength ?? 0;
            using var from = await answer.Content.ReadAsStreamAsync(stop.Token);
            var all = new MemoryStream();
            var part = new byte[64 << 10];
            for (int n; (n = await from.ReadAsync(part, stop.Token)) > 0; Interlocked.Add(ref received, n))
                all.Write(part, 0, n);
            // An answer such as 404 keeps its body and sets Error, but does not count as a network
            // error.
            Data = all.ToArray();
            if (!answer.IsSuccessStatusCode)
                Error = $"HTTP {Code} {answer.ReasonPhrase}";
        }
        catch (Exception e)
        {
            // A malformed address or an unreadable file ends here as well. If the body breaks off,
            // Code is already set while Data is still empty.
            IsNetworkError = true;
            Error = e is OperationCanceledException ? "timeout" : e.Message;
        }
        finally
        {
            done = true;
        }
    }

    public void Dispose()
    {
        stop.Cancel();
        done = true;
    }
}
