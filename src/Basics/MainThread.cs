using System.Collections.Concurrent;

namespace Basics;

/// <summary>The one way from other threads into the game.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> posted = new();

    /// <summary>Runs it at the start of the next frame.</summary>
    public static void Post(Action action) => posted.Enqueue(action);

    /// <summary>The game that it was meant for is over.</summary>
    internal static void Drop() => posted.Clear();

    internal static void RunPosted()
    {
        for (var n = posted.Count; n > 0 && posted.TryDequeue(out var action); n--)
            Guard.Run(action);
    }
}

/// <summary>Keeps one failing call from stopping the frame.</summary>
public static class Guard
{
    public static void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Failure(e);
        }
    }
}
