using System.Security.Cryptography;
using System.Text;

namespace LocalServer;

/// <summary>
/// Stores that log players in and take their money. What their own servers say is signed with a key that they share
/// with this one.
/// </summary>
static class Channels
{
    [KeptAs("Channels.Trust")]
    public sealed class Trust
    {
        public string Key = RandomNumberGenerator.GetHexString(32, true);
    }

    public static bool IsSigned(Server server, string text, string signature) =>
        CryptographicOperations.FixedTimeEquals(
            HMACSHA256.HashData(Encoding.UTF8.GetBytes(server.Of<Trust>().Key), Encoding.UTF8.GetBytes(text)),
            FromHex(signature)
        );

    static byte[] FromHex(string text)
    {
        try
        {
            return Convert.FromHexString(text);
        }
        catch (FormatException)
        {
            return [];
        }
    }

    /// <summary>The token of a store: who it is, and the store's signature for that.</summary>
    [Answers]
    static S2C_PassportLogin LogIn(Server server, Line line, C2S_LoginFromGameApi request)
    {
        var (user, signature) = request.Token.LastIndexOf('.') is > 0 and var dot
            ? (request.Token[..dot], request.Token[(dot + 1)..])
            : ("", "");
        if (user == "" || request.UniqueId != "" && request.UniqueId != user || !IsSigned(server, user, signature))
            throw new Refusal(LOGIN_WARN_SHU_JU_YI_CHANG);
        return Accounts.Enter(Accounts.OfStore(server, $"{request.Channel}:{user}"));
    }
}

partial class Server
{
    /// <summary>For whoever plays a store: logins and payments are signed with it.</summary>
    public string StoreKey => Do(() => Of<Channels.Trust>().Key);
}
