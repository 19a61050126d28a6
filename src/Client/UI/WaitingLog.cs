namespace Client;

/// <summary>What happens during a long wait, told line by line: the first when it begins, then the others in turn.</summary>
public sealed class WaitingLog(Action<string> write)
{
    const int Pause = 1500;
    int next = 1;
    long since;

    /// <summary>Four lines.</summary>
    public string[] Lines = [];
    /// <summary>The wait has just begun.</summary>
    public bool IsOrigin;

    /// <summary>Each frame: a line after every pause.</summary>
    public void Update()
    {
        var now = AppTimer.CurTimeStampMsSecond;
        if (since == 0) { since = now; return; }
        if (now - since < Pause) return;
        since = 0;
        Tell();
    }

    public void Tell(int lines = 1)
    {
        for (; lines > 0 && Lines.Length > 1; lines--)
        {
            write("\u3000\u3000" + Lines[IsOrigin ? 0 : next]);
            if (!IsOrigin) next = next % (Lines.Length - 1) + 1;
            IsOrigin = false;
        }
    }
}
