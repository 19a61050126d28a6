/*
 * Runs HTTP transfers frame by frame: file requests, and one open question at a time to the
 * identity service. Direct requests start at once, while queued ones wait by priority until Step
 * finds fewer than three transfers running. Step passes each running request to Look, which
 * retries a failed attempt or ends the request. An ended request goes to its callback or, without
 * one, is kept under its url, where WaitDownload collects a success. Identity questions bypass the
 * queue, and their answers reach the caller as HttpsOutData.
 */
using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace Client;

using Fields = IEnumerable<KeyValuePair<string, string>>;

/// <summary>Fetches files over HTTP, some at a time and again when they fail, and asks the identity service.</summary>
public sealed class LoadDataFromHTTP : Component
{
    const int DownloadThreadsCount = 3;

    /// <summary>For a question to the identity service; files have longer.</summary>
    const int mTimeOutSecond = 20;

    /// <summary>One file, through all its attempts.</summary>
    public abstract class WWWRequest : IOperation, IDisposable
    {
        public const int HTTP_TIMEOUT = 408;
        public const int HTTP_GATEERROR = 502;
        public const int HTTP_RETRYTIME = 503;
        const int TimeoutMs = 600_000;

        public string Url = "";

        /// <summary>Higher ones start first.</summary>
        public int Priority;

        /// <summary>Attempts after the first one.</summary>
        public int RetryTime = 100;
        public int TriedTimes;
        /// <summary>
        /// Set by Look before FailedAction runs: HTTP_RETRYTIME when the attempts are used up,
        /// HTTP_TIMEOUT when the deadline has passed. It is the client's own verdict, not the
        /// status that the server sent.
        /// </summary>
        public int ErrorCode;
        /// <summary>
        /// A point on the millisecond clock, not a length of time. CreatWWW sets it anew, so each
        /// attempt gets its own 600,000 ms, or ten minutes.
        /// </summary>
        public long Timeout;
        public bool IsDone;
        public Action<WWWRequest>? SuccessAction;
        public Action<WWWRequest>? FailedAction;

        /// <summary>The running attempt. Whoever gets a finished request disposes of it.</summary>
        public Transfer? Www;
        bool IOperation.Done => IsDone;

        /// <summary>
        /// Replaces Www without disposing of the old transfer, so whoever starts another attempt
        /// disposes of that first, as Look does.
        /// </summary>
        public void CreatWWW()
        {
            TriedTimes++;
            Timeout = TimeUtils.CurrentTimeMillis + TimeoutMs;
            Www = Open();
        }

        protected virtual Transfer Open() => Transfer.Get(Url);

        public void Dispose()
        {
            Www?.Dispose();
            SuccessAction = FailedAction = null;
        }
    }

    public sealed class HttpRequest : WWWRequest
    {
        public Fields? Form;

        /// <summary>
        /// The form stays with the request, so a retry posts the same fields again.
        /// </summary>
        protected override Transfer Open() => Form == null ? base.Open() : Transfer.Post(Url, Form);
    }

    public sealed class BundleRequest : WWWRequest
    {
        public string BundleName = "";
    }

    public sealed class AssetsRequest : WWWRequest
    {
        public string SerialPath = "";
    }

    public static LoadDataFromHTTP Instance { get; private set; } = null!;

    readonly List<WWWRequest> mProcessingRequest = [];
    readonly List<WWWRequest> mWaitingRequests = [];

    // finished without anybody to tell
    readonly Dictionary<string, WWWRequest> mSucceedRequest = [];
    readonly Dictionary<string, WWWRequest> mFailedRequest = [];

    (Transfer Www, Action<HttpsOutData> CallBack)? mIdentify;
    bool mIsRunning = true;

    protected override void Created() => Instance = this;

    protected override void Removed()
    {
        StopAllRequest();
        mIdentify?.Www.Dispose();
    }

    // ---- files

    /// <summary>Starts at once, whatever else is running, but not when the file lies ready for <see cref="WaitDownload"/>.</summary>
    public HttpRequest StartHttpRequest(
        string url,
        Action<WWWRequest>? successAction,
        Action<WWWRequest>? failedAction,
        Fields? form = null
    )
    {
        var request = new HttpRequest
        {
            Url = url,
            SuccessAction = successAction,
            FailedAction = failedAction,
            Form = form,
        };
        RequestHttp(request);
        return request;
    }

    public void RequestHttp(WWWRequest request)
    {
        // A request turned away here gets no Www and neither of its callbacks runs, though
        // StartHttpRequest still returns it.
        if (mSucceedRequest.ContainsKey(request.Url))
            return;
        request.CreatWWW();
        TDebug.LogWarningFormat("start http request:{0}", request.Url);
        mProcessingRequest.Add(request);
    }

    /// <summary>Waits for its turn; none when the file is there or waits already.</summary>
    public BundleRequest? StartDLCBundle(string url, string bundleName, Action<WWWRequest>? successAction, Action<WWWRequest>? failedAction)
    {
        var request = new BundleRequest
        {
            Url = url,
            BundleName = bundleName,
            SuccessAction = successAction,
            FailedAction = failedAction,
        };
        return AddRequestToWaitingList(request) ? request : null;
    }

    public bool AddRequestToWaitingList(WWWRequest request)
    {
        if (mSucceedRequest.ContainsKey(request.Url) || IsInWaitingList(request.Url))
            return false;
        // Goes in before the first request of lower priority, so equal ones keep their order of
        // arrival: a new 3 among 5, 3, 1 lands at index 2. FindIndex gives -1 when none is lower,
        // and the request goes to the end.
        var before = mWaitingRequests.FindIndex(waiting => waiting.Priority < request.Priority);
        mWaitingRequests.Insert(before < 0 ? mWaitingRequests.Count : before, request);
        return true;
    }

    public bool IsInWaitingList(string url) => mWaitingRequests.Exists(request => request.Url == url);

    public WWWRequest? GetWWW(string url) => mSucceedRequest.GetValueOrDefault(url);

    /// <summary>Steps until the file is there; the last one is its request.</summary>
    public IEnumerator WaitDownload(string url)
    {
        WWWRequest? request;
        // Remove takes the request out as it finds it, so one kept file serves one waiter, who
        // then owns the request.
        while (!mSucceedRequest.Remove(url, out request))
            yield return null;
        yield return request;
    }

    /// <summary>Stops the queue for good; who waits goes on waiting.</summary>
    public void StopAllRequest()
    {
        // Nothing sets this back to true. Step still answers identity questions, because it
        // handles them before it tests this flag.
        mIsRunning = false;
        foreach (var request in mProcessingRequest)
            request.Dispose();
        mProcessingRequest.Clear();
    }

    protected override void Step()
    {
        if (mIdentify is ({ Done: true } answer, var callBack))
        {
            // Cleared before the callback, which may ask the next question; clearing afterwards
            // would lose that new one.
            mIdentify = null;
            callBack(new(answer));
            answer.Dispose();
        }
        if (!mIsRunning)
            return;
        // Works on a copy, since Look removes ended requests and their callbacks may start new
        // ones, and a list must not change while it is enumerated.
        foreach (var request in mProcessingRequest.ToArray())
            Look(request);
        // Direct requests count here too: with two of them running one queued request starts, and
        // with three or more none does.
        while (mProcessingRequest.Count < DownloadThreadsCount && mWaitingRequests.Count > 0)
        {
            mWaitingRequests[0].CreatWWW();
            mProcessingRequest.Add(mWaitingRequests[0]);
            mWaitingRequests.RemoveAt(0);
        }
    }

    void Look(WWWRequest request)
    {
        // Not null here, as both ways into mProcessingRequest call CreatWWW first.
        var www = request.Www!;
        if (www is { Done: true, Error.Length: > 0 })
        {
            // TriedTimes already includes the attempt that failed, so a RetryTime of 100 allows
            // 101 attempts, and 0 allows one.
            if (request.TriedTimes <= request.RetryTime)
            {
                www.Dispose();
                request.CreatWWW();
                return;
            }
            request.ErrorCode = WWWRequest.HTTP_RETRYTIME;
            TDebug.LogErrorFormat("Download {0} failed for {1} times.Error: {2}", request.Url, request.TriedTimes, www.Error);
        }
        else if (request.Timeout < TimeUtils.CurrentTimeMillis)
        {
            request.ErrorCode = WWWRequest.HTTP_TIMEOUT;
            TDebug.LogErrorFormat("Download time out: {0}", request.Url);
        }
        else if (www.Done)
            request.IsDone = true;
        else
            return;

        mProcessingRequest.Remove(request);
        // Without a callback the request is kept by its url, and TryAdd leaves an earlier one
        // under the same url in place.
        var (tell, kept) = request.IsDone ? (request.SuccessAction, mSucceedRequest) : (request.FailedAction, mFailedRequest);
        if (tell != null)
            tell(request);
        else
            kept.TryAdd(request.Url, request);
    }

    // ---- the identity service: one question at a time

    public void IdentifyCheck(
        string appId,
        string appKey,
        string userName,
        string realName,
        string idCard,
        Action<HttpsOutData> callBack
    ) =>
        Identify(
            "IdentifyCheck",
            callBack,
            new("appId", appId),
            new("appKey", appKey),
            new("userName", userName),
            new("realName", realName),
            new("idNum", idCard)
        );

    public void IdentifyQuery(string appId, string appKey, string userName, Action<HttpsOutData> callBack) =>
        Identify("IdentifyQuery", callBack, new("appId", appId), new("appKey", appKey), new("userName", userName));

    /// <summary>Reports that a verified player has logged in or out.</summary>
    public void IdentifyPost(string appId, string appKey, bool isLogin, string pid, string sig, Action<HttpsOutData> callBack) =>
        Identify(
            "IdentifyPost",
            callBack,
            new("appId", appId),
            new("appKey", appKey),
            new("bt", isLogin ? "1" : "0"),
            new("pi", pid),
            new("sig", sig)
        );

    public void CheckIdentify(string appId, string appKey, string account, Action<HttpsOutData> callBack) =>
        Identify("CheckIdentityVerify", callBack, new("appId", appId), new("appKey", appKey), new("userName", account));

    /// <summary>A question that is still open is dropped, with its caller.</summary>
    void Identify(string operation, Action<HttpsOutData> callBack, params KeyValuePair<string, string>[] fields)
    {
        // Disposes of the old transfer; overwriting mIdentify then loses its callback, which
        // therefore never runs.
        mIdentify?.Www.Dispose();
        mIdentify = (Transfer.Post($"{ServerInfo.HttpHost}/OpenApi/{operation}", fields, mTimeOutSecond, [new("cookie", "")]), callBack);
    }
}

/// <summary>What the identity service answered, or why it did not.</summary>
public sealed class HttpsOutData
{
    /// <summary>Empty when there is an answer.</summary>
    public readonly string wwwErr = "";
    public readonly JsonObject Hashtable = [];

    /// <summary>
    /// Checks for a network error, then for any status but 200, then the JSON itself. The first
    /// failure fills wwwErr, for example with "HTTP 404", and Hashtable stays an empty object, so
    /// look at wwwErr before using it.
    /// </summary>
    public HttpsOutData(Transfer www)
    {
        if (www.IsNetworkError)
        {
            wwwErr = www.Error;
            return;
        }
        if (www.Code != 200)
        {
            wwwErr = $"HTTP {www.Code}";
            return;
        }
        try
        {
            // Valid JSON that is no object, such as a list, turns into null at the cast; the
            // exception thrown for it is caught just below and reaches wwwErr like a syntax error.
            Hashtable = JsonNode.Parse(www.Text) as JsonObject ?? throw new JsonException("no JSON object");
        }
        catch (JsonException e)
        {
            wwwErr = e.Message;
        }
    }
}
