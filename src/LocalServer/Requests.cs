using System.Collections.Frozen;
using System.Reflection;

namespace LocalServer;

/// <summary>
/// Answers the request that it takes: <c>static S2C_X Name(Player player, C2S_X request)</c>,
/// or with a <see cref="Server"/> and a <see cref="Line"/> in place of the player where nobody has entered the game yet.
/// </summary>
/// <remarks>Returns the reply, which goes out last; null when it has sent the reply itself.</remarks>
[AttributeUsage(AttributeTargets.Method)]
sealed class AnswersAttribute : Attribute;

/// <summary>Sends the snapshots that a generic pull asks for: <c>static void Name(Player player, int idx)</c>.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class PullsAttribute(PullInfoType type) : Attribute
{
    public PullInfoType Type => type;
}

/// <summary>Nothing has changed, and the reply carries only why.</summary>
sealed class Refusal(int status) : Exception
{
    public int Status => status;

    /// <summary>For requests that a client with the current state never sends.</summary>
    public static Refusal Wrong => new(GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI);
}

/// <summary>Finds the features' methods and hands each message to its own.</summary>
static class Requests
{
    delegate void Answerer(Server server, Line line, WireReader body);

    const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    internal static readonly MethodInfo[] Methods = [.. typeof(Requests).Assembly.GetTypes().SelectMany(t => t.GetMethods(Own))];
    static readonly FrozenDictionary<short, Answerer> answers = Methods
        .Where(m => m.IsDefined(typeof(AnswersAttribute)))
        .Select(Answers)
        .ToDictionary()
        .ToFrozenDictionary(); // ToDictionary refuses two answers to one request, a frozen one alone would not
    static readonly FrozenDictionary<PullInfoType, Action<Player, int>> pulls = Methods
        .SelectMany(m => m.GetCustomAttributes<PullsAttribute>().Select(a => (a.Type, m.CreateDelegate<Action<Player, int>>())))
        .ToDictionary()
        .ToFrozenDictionary();

    public static void Answer(Server server, Line line, byte[] message)
    {
        var body = new WireReader(message);
        var code = 0;
        body.I16(ref code);
        if (answers.TryGetValue((short)code, out var answer))
        {
            answer(server, line, body);
            return;
        }
        if (!Enum.IsDefined((NetCode_C)code))
            throw new WireException($"no request has the code {code}");
        Log.Warn($"nobody answers {(NetCode_C)code}");
        if (Enum.TryParse<NetCode_S>($"{(NetCode_C)code}", out var reply))
            line.Send(reply, GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, null);
    }

    [Answers]
    static S2C_PullInfo Pull(Player player, C2S_PullInfo request)
    {
        if (pulls.TryGetValue(request.PullType, out var pull))
            pull(player, request.Idx);
        return new();
    }

    static KeyValuePair<short, Answerer> Answers(MethodInfo method)
    {
        var types = method.GetParameters().Select(p => p.ParameterType).Append(method.ReturnType).ToArray();
        var forPlayer = types[0] == typeof(Player);
        return (KeyValuePair<short, Answerer>)
            typeof(Requests)
                .GetMethod(forPlayer ? nameof(ForPlayer) : nameof(ForLine), Own)!
                .MakeGenericMethod(types[^2], types[^1])
                .Invoke(null, [method])!;
    }

    static KeyValuePair<short, Answerer> ForPlayer<TRequest, TReply>(MethodInfo method)
        where TRequest : Packet, new()
        where TReply : Packet, new()
    {
        var answer = method.CreateDelegate<Func<Player, TRequest, TReply?>>();
        return new(new TRequest().NetCode, (server, line, body) => Reply(line, () =>
            {
                var player = line.Player ?? throw new Refusal(GLOBAL_WARN_CODE_WAN_JIA_SHU_JU_YI_CHANG);
                Days.Catch(player); // clients ask in the first moment of a day
                return answer(player, body.Read<TRequest>());
            }));
    }

    static KeyValuePair<short, Answerer> ForLine<TRequest, TReply>(MethodInfo method)
        where TRequest : Packet, new()
        where TReply : Packet, new()
    {
        var answer = method.CreateDelegate<Func<Server, Line, TRequest, TReply?>>();
        return new(new TRequest().NetCode, (server, line, body) => Reply(line, () => answer(server, line, body.Read<TRequest>())));
    }

    static void Reply<TReply>(Line line, Func<TReply?> answer)
        where TReply : Packet, new()
    {
        var code = (NetCode_S)new TReply().NetCode;
        try
        {
            if (line.NextRefusal is > 0 and var status)
            {
                line.NextRefusal = 0;
                throw new Refusal(status);
            }
            var reply = answer();
            line.Player?.Flush();
            if (reply != null)
                line.Send(code, 0, reply);
        }
        catch (Refusal refusal)
        {
            line.Send(code, refusal.Status, null);
        }
        catch (Exception e) when (e is not WireException)
        {
            Log.Failure(e); // the mistake is here, and the player can go on
            line.Send(code, GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI, null);
        }
    }
}
