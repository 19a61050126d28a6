namespace Basics;

/// <summary>Notices of this machine that fall due while the player looks elsewhere.</summary>
public static class Reminders
{
    public sealed record Reminder(int Id, double Due, string Title, string Text);

    static readonly List<Reminder> waiting = [];
    static readonly List<Reminder> told = [];

    /// <summary>The last one that has fallen due and was not cancelled since.</summary>
    public static Reminder? Current => told.LastOrDefault();
    public static IReadOnlyList<Reminder> Waiting => waiting;

    public static void Schedule(int id, double delaySeconds, string title, string text)
    {
        Cancel(id);
        waiting.Add(new(id, Clock.RealSeconds + delaySeconds, title, text));
    }

    /// <summary>The player needs it no more.</summary>
    public static void Cancel(int id)
    {
        waiting.RemoveAll(r => r.Id == id);
        told.RemoveAll(r => r.Id == id);
    }

    /// <summary>Their times are those of a clock that begins anew.</summary>
    internal static void Drop()
    {
        waiting.Clear();
        told.Clear();
    }

    internal static void Step()
    {
        while (waiting.Find(static r => r.Due <= Clock.RealSeconds) is { } due)
        {
            waiting.Remove(due);
            Log.Info($"{due.Title}: {due.Text}");
            told.Add(due);
        }
    }
}
