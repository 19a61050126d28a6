/*
 * Shows the latest texts from the log and the device on the screen. While the component is
 * enabled, Note passes each log entry to ulog, which the device can also call directly. Created
 * has to run first, since ulog writes into the text it makes.
 */
using Engine;

namespace Client;

/// <summary>What the device and the log say, on the screen; for trying out a build on a phone.</summary>
#pragma warning disable CS8981   // the device knows it by this name
public sealed class javacallclient : Component
#pragma warning restore CS8981
{
    const int Kept = 200;

    readonly Queue<string> lines = new();
    SceneObject shown = null!;
    public string msg => string.Join('\n', lines);

    protected override void Created()
    {
        shown = new("javacallclient", Object);
        shown.Node.PlaceFromTopLeft(500, 10, 200, Stage.Canvas.Y);
        var text = shown.Add<Text>();
        text.Wrap = true;
        text.VAlign = VAlign.Top;
        text.TakesHits = false;
    }

    protected override void Enabled() => Log.MainEntry += Note;

    protected override void Disabled() => Log.MainEntry -= Note;

    protected override void Removed() => shown.Remove();

    void Note(LogEntry entry) => ulog(entry.Text);

    [FromDevice]
    public void ulog(string sss)
    {
        lines.Enqueue(sss);
        // The new text goes in first, so the 201st pushes out the oldest and 200 stay.
        if (lines.Count > Kept)
            lines.Dequeue();
        shown.Get<Text>()!.Value = msg;
    }
}
