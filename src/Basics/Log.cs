namespace Basics;

public enum LogKind
{
    Information,
    Warning,
    Error,
    Assert,
    Exception,
}

/// <param name="Trace">where it was logged; errors always have one</param>
public sealed record LogEntry(string Text, string Trace, LogKind Kind);

/// <summary>Lines on standard output, and for whoever listens. May be called from any thread.</summary>
public static class Log
{
    [ThreadStatic]
    static bool telling;

    /// <summary>At once, on the thread that logged. What a listener logs meanwhile is not sent back to it.</summary>
    public static event Action<LogEntry>? Entry;

    /// <summary>On the main thread, at the start of the next frame.</summary>
    public static event Action<LogEntry>? MainEntry;

    /// <summary>Off where a tool's own lines must stay alone on the console.</summary>
    public static bool Printed { get; set; } = true;

    public static void Info(object? message) => Write(new(message?.ToString() ?? "", "", LogKind.Information));

    public static void Warn(object? message) => Write(new(message?.ToString() ?? "", "", LogKind.Warning));

    public static void Error(object? message) => Write(new(message?.ToString() ?? "", Environment.StackTrace, LogKind.Error));

    public static void Assert(bool so, object message)
    {
        if (!so)
            Write(new(message.ToString()!, Environment.StackTrace, LogKind.Assert));
    }

    public static void Failure(Exception e) =>
        Write(new($"{e.GetType().Name}: {e.Message}", e.StackTrace ?? Environment.StackTrace, LogKind.Exception));

    static void Write(LogEntry entry)
    {
        if (Printed)
            Print(entry);
        if (telling)
            return;
        Tell(Entry, entry);
        if (MainEntry != null)
            MainThread.Post(() => Tell(MainEntry, entry));
    }

    static void Print(LogEntry entry)
    {
        var kind = entry.Kind switch
        {
            LogKind.Information => "info",
            LogKind.Warning => "warn",
            _ => "error",
        };
        var trace = entry.Kind is LogKind.Exception or LogKind.Assert ? "\n" + entry.Trace : "";
        Console.WriteLine($"{kind} {entry.Text}{trace}");
    }

    static void Tell(Action<LogEntry>? listeners, LogEntry entry)
    {
        var before = telling;
        telling = true;
        try
        {
            listeners?.Invoke(entry);
        }
        catch (Exception e)
        {
            Console.Error.WriteLine($"error a listener of the log failed: {e}");
        }
        finally
        {
            telling = before;
        }
    }
}
