using System.Collections.Frozen;
using System.Reflection;

namespace LocalServer;

/// <summary>
/// A line that somebody types on the server's console, or a test calls: <c>static void Name(Server server, string[]
/// words)</c>, or with a string that is shown.
/// </summary>
/// <param name="usage">the command's name, then what it takes</param>
[AttributeUsage(AttributeTargets.Method)]
sealed class CommandAttribute(string usage) : Attribute
{
    public string Usage => usage;
}

partial class Server
{
    static readonly FrozenDictionary<string, (string Usage, Func<Server, string[], string> Call)> commands = Requests
        .Methods.Where(m => m.IsDefined(typeof(CommandAttribute)))
        .Select(m => (m.GetCustomAttribute<CommandAttribute>()!.Usage, Answering(m)))
        .ToFrozenDictionary(c => c.Usage.Split(' ')[0]);

    static Func<Server, string[], string> Answering(MethodInfo method)
    {
        if (method.ReturnType == typeof(string))
            return method.CreateDelegate<Func<Server, string[], string>>();
        var call = method.CreateDelegate<Action<Server, string[]>>();
        return (server, words) =>
        {
            call(server, words);
            return "";
        };
    }

    /// <summary>Runs a command such as <c>give 1 1203021011 5</c>.</summary>
    /// <exception cref="ArgumentException">it does not exist, or takes other words</exception>
    /// <returns>what it has to tell</returns>
    public string Command(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length == 0)
            return "";
        if (!commands.TryGetValue(words[0], out var command))
            throw new ArgumentException(
                "commands:\n  " + string.Join("\n  ", commands.Values.Select(c => c.Usage).Order(StringComparer.Ordinal))
            );
        try
        {
            return Do(() => command.Call(this, words[1..]));
        }
        catch (Exception e) when (e is IndexOutOfRangeException or FormatException or OverflowException)
        {
            throw new ArgumentException(command.Usage, e);
        }
        catch (Refusal e)
        {
            // such as a level that the player has not reached
            throw new ArgumentException(Table<ErrorStatus>.Get(e.Status)?.Name ?? $"refused: {e.Status}", e);
        }
    }

    /// <summary>The player that a command names by uid, name or account; of several the one who is online.</summary>
    public Player Named(string player)
    {
        var account = Of<Accounts.Registry>().Names.GetValueOrDefault(player)?.Id;
        return Players.Where(p => p.Name == player || p.Uid.ToString() == player || p.Account == account).MaxBy(p => p.Line != null)
            ?? throw new ArgumentException($"no player {player}");
    }
}
