/*
 * Reveals a text over time through the Text on the same object. StartWriter splits it into pages
 * and NextPage resets the counters for each; Step lets mCurLength grow with time and shows that
 * many characters, less those spent waiting in mWaitedLength. Finish goes on to the next page or,
 * after the last, calls the callback.
 */
using Engine;

namespace Client;

/// <summary>
/// Writes a text character by character, page by page. A form feed ends a page, a "#" is a pause that never shows.
/// Its layout gives "CharsPerSecond" and "SpecCharWait".
/// </summary>
public sealed class TypewriterEffect : Component
{
    readonly Queue<string> pages = new();
    string page = "";
    Action? mOverCallback;
    float mCurLength;
    float mWaitedLength;
    int perSecond;
    int pause;
    int speed;

    public bool IsWriting { get; private set; }

    protected override void Created()
    {
        var values = Object.Get<ValueViewBase>();
        // At least 1, also without a layout value, so that a page comes to its end.
        perSecond = Math.Max(1, values?.Getint("CharsPerSecond") ?? 1);
        pause = values?.Getint("SpecCharWait") ?? 0;
    }

    public void StartWriter(string content, Action? overCallback)
    {
        pages.Clear();
        foreach (var p in content.Split('\f'))
            pages.Enqueue(p);
        mOverCallback = overCallback;
        NextPage();
    }

    void NextPage()
    {
        page = pages.Dequeue();
        mCurLength = 0;
        mWaitedLength = 0;
        speed = perSecond;
        IsWriting = true;
        Object.Get<Text>()!.Value = "";
    }

    /// <summary>For the rest of this page.</summary>
    public void SetCurCharsPerSecond(int num) => speed = num;

    protected override void Step()
    {
        if (!IsWriting)
            return;
        var by = speed * Clock.Delta;
        mCurLength += by;
        var shown = (int)MathF.Round(mCurLength) - (int)MathF.Round(mWaitedLength);
        if (shown > page.Length)
        {
            Finish();
            return;
        }
        var prefix = page[..shown];
        // While a pause lasts, both lengths grow alike and the prefix stands still. With a pause
        // of 10 and one character a step, "ab#cd" waits ten steps at "ab#" before "c" follows.
        if (prefix.Count(c => c == '#') * pause > mWaitedLength)
            mWaitedLength += by;
        else
            Object.Get<Text>()!.Value = prefix.Replace("#", "");
    }

    void Finish()
    {
        Object.Get<Text>()!.Value = page.Replace("#", "");
        if (pages.Count > 0)
        {
            NextPage();
            return;
        }
        // Cleared before the callback, which may start another text and set it again.
        IsWriting = false;
        mOverCallback?.Invoke();
    }
}
