using System.Collections.Frozen;
using System.Reflection;

namespace LocalServer;

/// <summary>When something happens to a player, wherever that is decided.</summary>
public enum Moment
{
    /// <summary>The hero has been made.</summary>
    Birth,

    /// <summary>
    /// The player comes in, also after a broken line: role and bag have been sent, the snapshot that ends the login
    /// follows.
    /// </summary>
    Entry,

    /// <summary>Each second and minute, for players who are online.</summary>
    Second,
    Minute,

    /// <summary>The day is over, and what it has counted is about to be forgotten. Else like <see cref="Day"/>.</summary>
    Evening,

    /// <summary>
    /// A new day has begun at 00:00 in UTC+8. Players who were away see it when they come in, before
    /// <see cref="Entry"/>.
    /// </summary>
    Day,

    /// <summary>One level has been gained.</summary>
    Level,
}

/// <summary>Called then: <c>static void Name(Player player)</c>.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class AtAttribute(Moment moment) : Attribute
{
    public Moment Moment => moment;
}

static class Moments
{
    static readonly FrozenDictionary<Moment, Action<Player>[]> calls = Requests
        .Methods.SelectMany(m => m.GetCustomAttributes<AtAttribute>().Select(a => (a.Moment, Call: m.CreateDelegate<Action<Player>>())))
        .GroupBy(c => c.Moment, c => c.Call)
        .ToFrozenDictionary(g => g.Key, g => g.ToArray());

    public static void Happens(this Player player, Moment moment)
    {
        foreach (var call in calls.GetValueOrDefault(moment) ?? [])
            call(player);
    }
}
