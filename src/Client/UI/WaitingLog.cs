namespace Client;

/// <summary>
/// What happens during a long wait, told line by line: the first when it begins, then the other three in turn.
/// Each may have many wordings, with | between them. Those at the same place belong together, and all of them run
/// through a day, from midnight on.
/// </summary>
public sealed class WaitingLog(Action<string> write)
{
    const int Pause = 1500;
    const int Day = 86_400_000;

    /// <summary>
    /// Where each tale goes on, by its last line, and when it was left. Its window may be gone by then, and whoever
    /// meditates and then retreats hears the same one.
    /// </summary>
    static readonly Dictionary<string, (int Round, long Left)> told = [];
    string[][] lines = [];
    int round;
    int next = 1;
    long since;

    /// <summary>The wait has just begun.</summary>
    public bool IsOrigin;

    /// <summary>Four lines. The tale starts at the present hour; taken up again soon, it goes on with a new saying, not amid one.</summary>
    public void Take(IEnumerable<string> texts)
    {
        lines = [.. texts.Select(text => text.Split('|'))];
        next = 1;
        var share = Day / lines[^1].Length;
        round =
            told.TryGetValue(lines[^1][0], out var last) && Now - last.Left < share
                ? last.Round
                : (int)(Math.Max(0, Now - AppTimer.OriginTime) % Day / share);
    }

    /// <summary>Each frame: a line after every pause.</summary>
    public void Update()
    {
        var now = Now;
        if (since == 0)
        {
            since = now;
            return;
        }
        if (now - since < Pause)
            return;
        since = 0;
        Tell();
    }

    /// <param name="count">some at once for whoever comes back, to whom an empty page would tell nothing</param>
    public void Tell(int count = 1)
    {
        for (; count > 0 && lines.Length > 1; count--)
        {
            var wordings = lines[IsOrigin ? 0 : next];
            write("\u3000\u3000" + wordings[round % wordings.Length]);
            if (!IsOrigin)
            {
                told[lines[^1][0]] = (round + 1, Now);
                if (++next == lines.Length)
                {
                    round++;
                    next = 1;
                }
            }
            IsOrigin = false;
        }
    }
}
