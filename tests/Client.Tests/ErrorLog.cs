namespace Client.Tests;

/// <summary>Errors in the log. Those that a test has not expected fail it.</summary>
sealed class ErrorLog
{
    readonly List<string> errors = [];

    public ErrorLog() => Log.Entry += Note;

    void Note(LogEntry entry)
    {
        if (entry.Kind is not (LogKind.Information or LogKind.Warning))
            lock (errors)
                errors.Add(entry.Text);
    }

    /// <summary>Those so far, which the test has expected.</summary>
    public string[] Take()
    {
        lock (errors)
        {
            string[] taken = [.. errors];
            errors.Clear();
            return taken;
        }
    }

    public void End()
    {
        Log.Entry -= Note;
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }
}
