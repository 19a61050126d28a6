using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The identity service, which clients ask over HTTP whether an account's owner is known and of age.</summary>
static class Identity
{
    /// <summary>Everybody is known, unless a command says otherwise.</summary>
    public enum State
    {
        Verified,
        Unknown,
        Pending,
        Minor,
    }

    // identifyStatus of an account
    const int CanBeAsked = 1;
    const int WantsForm = 2;

    // status of a form that was sent in
    const int Verified = 0;
    const int UnderWay = 1;
    const int Failed = 2;

    // errCode
    const int Refused = 1;
    const int FirstHour = 20;
    const int LastHour = 21;

    /// <returns>null for an address that belongs to nobody</returns>
    public static string? Answer(Server server, string address, Func<string, string> field)
    {
        var account = server.Of<Accounts.Registry>().Names.GetValueOrDefault(field("userName"));
        var state = account?.Identity ?? State.Verified;
        switch (address)
        {
            case "/OpenApi/CheckIdentityVerify":
                if (state == State.Minor && !MayMinorsPlay(server.Now))
                    return Body([], Refused, "未成年人仅可在周五、周六、周日和法定节假日的二十时至二十一时进入游戏。");
                var known = state is State.Verified or State.Minor;
                return Body(
                    new()
                    {
                        ["existIdentity"] = known,
                        ["identifyStatus"] = state == State.Pending ? CanBeAsked : WantsForm,
                        ["pid"] = known ? $"{account?.Id}" : "",
                        ["identifyQueryExpireTime"] = server.Now + Days.Day,
                    }
                );
            case "/OpenApi/IdentifyQuery":
                return Body(
                    new()
                    {
                        ["status"] = state switch
                        {
                            State.Pending => UnderWay,
                            State.Unknown => Failed,
                            _ => Verified,
                        },
                        ["pid"] = $"{account?.Id}",
                        ["expireTime"] = 0,
                    }
                );
            case "/OpenApi/IdentifyCheck":
                if (account == null || field("realName") == "" || field("idNum").Length is not (15 or 18))
                    return Body([], Refused, "身份信息有误");
                account.Identity = State.Verified;
                return Body([]);
            case "/OpenApi/IdentifyPost":
                return Body([]);
            default:
                return null;
        }
    }

    static bool MayMinorsPlay(long time) =>
        Days.Local(time) is { DayOfWeek: DayOfWeek.Friday or DayOfWeek.Saturday or DayOfWeek.Sunday, Hour: >= FirstHour and < LastHour };

    static string Body(JsonObject body, int code = 0, string message = "") =>
        new JsonObject
        {
            ["errCode"] = code,
            ["errMsg"] = message,
            ["body"] = body,
        }.ToJsonString();

    [Command("identity ACCOUNT verified|unknown|pending|minor   what the next start of the client meets")]
    static void Set(Server server, string[] words)
    {
        if (!server.Of<Accounts.Registry>().Names.TryGetValue(words[0], out var account))
            throw new ArgumentException($"no account {words[0]}");
        account.Identity = Enum.Parse<State>(words[1], ignoreCase: true);
    }
}
