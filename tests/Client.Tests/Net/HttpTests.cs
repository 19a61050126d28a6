/*
 * Runs LoadDataFromHTTP against an HttpListener in the same process. Serve takes one call at a
 * time, notes it in asked and replies with whatever the test has put into answer, which may be
 * changed between requests. It works beside the test's thread, while the tests wait through
 * bench.Until for the callbacks of the client. Closing the listener in Dispose is what ends its
 * loop.
 */
using System.Net;
using System.Text;

namespace Client.Tests;

public class HttpTests : IDisposable
{
    readonly TestBench bench = new();
    readonly HttpListener host = new();
    readonly string address = $"http://127.0.0.1:{Peer.ClosedPort()}";
    readonly List<string> asked = [];
    readonly LoadDataFromHTTP http;

    /// <summary>Code and text for the request of that number, from 1.</summary>
    Func<int, (int, string)> answer = _ => (200, "ok");

    public HttpTests()
    {
        host.Prefixes.Add(address + "/");
        host.Start();
        _ = Serve();
        http = bench.Add<LoadDataFromHTTP>();
        ServerInfo.HttpHost = address;
    }

    public void Dispose()
    {
        bench.Dispose();
        host.Close();
    }

    async Task Serve()
    {
        try
        {
            while (true)
            {
                var call = await host.GetContextAsync();
                var form = await new StreamReader(call.Request.InputStream).ReadToEndAsync();
                int number;
                // Adding and counting under one lock gives each request its own number, the one
                // that answer receives.
                lock (asked)
                {
                    // A request without a form would leave a space at the end, which Trim takes
                    // off.
                    asked.Add($"{call.Request.RawUrl} {form}".Trim());
                    number = asked.Count;
                }
                (call.Response.StatusCode, var text) = answer(number);
                call.Response.Close(Encoding.UTF8.GetBytes(text), false);
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { }
    }

    [Fact]
    public void A_file_is_fetched_again_until_it_comes()
    {
        // Requests 1 and 2 fail and the third succeeds, hence the 3 in TriedTimes.
        answer = number => number < 3 ? (500, "") : (200, "tables");
        LoadDataFromHTTP.WWWRequest? done = null;
        http.StartHttpRequest(address + "/Data.lib", www => done = www, _ => Assert.Fail("it came in the end"));
        bench.Until(() => done != null);
        Assert.Equal(("tables", 3, true), (done!.Www!.Text, done.TriedTimes, done.IsDone));
    }

    [Fact]
    public void A_file_that_never_comes_is_reported_once()
    {
        answer = _ => (404, "");
        LoadDataFromHTTP.WWWRequest? failed = null;
        http.RequestHttp(
            new LoadDataFromHTTP.HttpRequest
            {
                Url = address + "/none",
                RetryTime = 2,
                FailedAction = www => failed = www,
            }
        );
        bench.Until(() => failed != null);
        // RetryTime counts only the repeats: one first try and two more make 3.
        Assert.Equal((LoadDataFromHTTP.WWWRequest.HTTP_RETRYTIME, 3), (failed!.ErrorCode, failed.TriedTimes));
        Assert.Single(bench.TakeErrors());
    }

    [Fact]
    public void Waiting_files_start_by_priority_three_at_a_time()
    {
        var open = new ManualResetEventSlim();
        // Holds back the replies until open is set, so no request can finish and free a place
        // while the waiting list is looked at.
        answer = _ =>
        {
            open.Wait();
            return (200, "");
        };
        var done = new List<string>();
        foreach (var (name, priority) in new[] { ("a", 0), ("b", 5), ("c", 0), ("d", 5), ("e", 1) })
            http.AddRequestToWaitingList(
                new LoadDataFromHTTP.BundleRequest
                {
                    Url = $"{address}/{name}",
                    Priority = priority,
                    SuccessAction = www => done.Add(www.Url[^1..]),
                }
            );
        bench.Host.Frames(5);
        // By priority b and d (5) and then e (1) take the three places, so a and c (0) still wait.
        Assert.Equal([false, false, true], new[] { "b", "e", "a" }.Select(name => http.IsInWaitingList($"{address}/{name}")));
        open.Set();
        bench.Until(() => done.Count == 5);
        // The last two to finish must be those that waited. They are sorted because their order
        // between themselves is left open.
        Assert.Equal(["a", "c"], done[3..].Order());
    }

    [Fact]
    public void The_identity_service_is_asked_by_form_and_a_failure_is_no_success()
    {
        HttpsOutData? got = null;
        answer = _ => (200, """{ "errCode": 0 }""");
        http.IdentifyPost("id", "key", false, "p&p", "sig", data => got = data);
        bench.Until(() => got != null);
        Assert.Equal(("", 0), (got!.wwwErr, (int)got.Hashtable["errCode"]!));
        // Serve joins path and form with a space. The false is sent as 0, and the & inside a value
        // must be escaped, or it would begin a new field.
        Assert.Equal("/OpenApi/IdentifyPost appId=id&appKey=key&bt=0&pi=p%26p&sig=sig", asked.Single());

        // An error code and a page that is no JSON under code 200 must both be reported through
        // wwwErr.
        foreach (var (code, text, error) in new[] { (500, "", "HTTP 500"), (200, "<html>", "") })
        {
            // Cleared before each request, or the wait below would end at once with the answer
            // from before.
            got = null;
            answer = _ => (code, text);
            http.CheckIdentify("id", "key", "player", data => got = data);
            bench.Until(() => got != null);
            Assert.StartsWith(error, got!.wwwErr);
            Assert.NotEmpty(got.wwwErr);
        }
    }
}
