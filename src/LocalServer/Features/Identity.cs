using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The identity service, which clients ask over HTTP whether an account's owner is known and of age.</summary>
static class Identity
{
    const int WantsForm = 2, Verified = 0, Refused = 1;

    /// <returns>null for an address that belongs to nobody</returns>
    public static string? Answer(Server server, string address, Func<string, string> field)
    {
        var account = server.Of<Accounts.Registry>().Names.GetValueOrDefault(field("userName"));
        switch (address)
        {
            case "/OpenApi/CheckIdentityVerify":
                var known = account is not { IsUnverified: true };
                return Body(new()
                {
                    ["existIdentity"] = known, ["identifyStatus"] = WantsForm, ["pid"] = known ? $"{account?.Id}" : "", ["identifyQueryExpireTime"] = 0,
                });
            case "/OpenApi/IdentifyQuery":
                return Body(new() { ["status"] = account is { IsUnverified: true } ? WantsForm : Verified, ["pid"] = $"{account?.Id}", ["expireTime"] = 0 });
            case "/OpenApi/IdentifyCheck":
                if (account == null || field("realName") == "" || field("idNum").Length is not (15 or 18)) return Body([], Refused, "身份信息有误");
                account.IsUnverified = false;
                return Body([]);
            case "/OpenApi/IdentifyPost": return Body([]);
            default: return null;
        }
    }

    static string Body(JsonObject body, int code = 0, string message = "") =>
        new JsonObject { ["errCode"] = code, ["errMsg"] = message, ["body"] = body }.ToJsonString();

    [Command("identity ACCOUNT   asks for it at the next login")]
    static void Ask(Server server, string[] words) => server.Of<Accounts.Registry>().Names[words[0]].IsUnverified = true;
}
