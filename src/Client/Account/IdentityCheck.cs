using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace Client;

/// <summary>What the identity service knows of an account.</summary>
public sealed class CheckIdentifyData
{
    public const int CanBeAsked = 1;
    public const int NotVerified = 2;

    /// <summary>The player is known; then nothing else but pid counts.</summary>
    public bool existIdentity;

    /// <summary>NotVerified wants the form. All others wait for a result, for which CanBeAsked asks at once.</summary>
    public int identifyStatus;

    /// <summary>The service's own id of the player.</summary>
    public string pid = "";

    /// <summary>By when a result is there.</summary>
    public long identifyQueryExpireTime;
}

/// <summary>How far a verification is.</summary>
public sealed class HttpsIdentifyMsg
{
    public const int Verified = 0;
    public const int UnderWay = 1;
    public int status;
    public string pid = "";
}

/// <summary>Nobody plays without a verified identity: asks the identity service, and the player where it knows nothing.</summary>
static class IdentityCheck
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true };

    /// <param name="onFailed">what the login does when there was no answer</param>
    public static void Run(string account, bool isRegisterLogin, Action onSuccess, Action? onFailed = null)
    {
        Root.IsLoading = true;
        LoadDataFromHTTP.Instance.CheckIdentify(GameLauncher.APP_ID, GameLauncher.APP_KEY, account, answer =>
        {
            Root.IsLoading = false;
            if (Read<CheckIdentifyData>(answer) is not { } data)
            {
                onFailed?.Invoke();
                return;
            }
            if (!data.existIdentity)
            {
                Root.Open<Window_Identify>()?.OpenWindow(data, account, isRegisterLogin, onSuccess);
                return;
            }
            GameLauncher.Pid = data.pid;
            if (data.pid != "")
                GameLauncher.FreshSig(data.pid);
            onSuccess();
        });
    }

    /// <summary>Tells the service that a verified player comes or goes.</summary>
    public static void Report(bool isLogin)
    {
        if (GameLauncher.Pid == "")
            return;
        var http = LoadDataFromHTTP.Instance;
        http.IdentifyPost(GameLauncher.APP_ID, GameLauncher.APP_KEY, isLogin, GameLauncher.Pid, GameLauncher.Sig, static _ => { });
    }

    /// <summary>Whether the service agreed; if not, the player reads why.</summary>
    public static bool Succeeded(HttpsOutData answer)
    {
        if (answer.wwwErr != "")
        {
            Tell($"实名认证服务没有回应，请稍后重试\n{answer.wwwErr}");
            return false;
        }
        if (Number(answer.Hashtable["errCode"]) < 1)
            return true;
        Tell($"{answer.Hashtable["errMsg"]}");
        return false;
    }

    /// <summary>The body of an answer, or none after the player has been told what was wrong.</summary>
    public static T? Read<T>(HttpsOutData answer)
        where T : class
    {
        if (!Succeeded(answer))
            return null;
        try
        {
            return answer.Hashtable["body"].Deserialize<T>(options) ?? throw new JsonException("no body");
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Tell(e.Message);
            return null;
        }
    }

    static double Number(JsonNode? node) => node is JsonValue value && value.TryGetValue<double>(out var number) ? number : 0;

    public static void Tell(string text) => Root.MessageBox.ShowInfo_OnlyOk(text, Color.Red);
}
