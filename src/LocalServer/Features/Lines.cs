/*
 * Each command finds a player's connection through Of, then either sets a value on it or ends it.
 * Of runs before the number is parsed, so a player without a line stops the command with an
 * ArgumentException and nothing changes.
 */
namespace LocalServer;

/// <summary>What can happen to a connection, on command.</summary>
static class Lines
{
    static Line Of(Server server, string player) => server.Named(player).Line ?? throw new ArgumentException($"{player} is away");

    [Command("refuse PLAYER STATUS   the next request")]
    static void Refuse(Server server, string[] words) => Of(server, words[0]).NextRefusal = int.Parse(words[1]);

    [Command("end PLAYER STATUS   the last message of a session, such as 940010001: logged in elsewhere")]
    static void End(Server server, string[] words) => Of(server, words[0]).End(int.Parse(words[1]));

    [Command("cut PLAYER   as if the cable had been pulled: the client returns by itself")]
    static void Cut(Server server, string[] words) => Of(server, words[0]).Cut();

    [Command("close PLAYER   ends the line properly: the client has to log in again")]
    static void Close(Server server, string[] words) => Of(server, words[0]).Close();

    /// <summary>
    /// Text that is no whole number throws in int.Parse, and the former delay stays.
    /// </summary>
    [Command("delay PLAYER MILLISECONDS")]
    static void Delay(Server server, string[] words) => Of(server, words[0]).DelayMs = int.Parse(words[1]);

    /// <summary>
    /// Only the exact text 0 turns this off.
    /// </summary>
    [Command("split PLAYER 0|1   each message comes in small pieces")]
    static void Split(Server server, string[] words) => Of(server, words[0]).Splits = words[1] != "0";
}
