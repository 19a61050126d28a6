using Engine;

namespace Client;

/// <summary>Frames a second, in the corner of the screen.</summary>
public sealed class FPSCounter : Component
{
    const float Interval = .5f;
    Text text;
    int frames;
    float time;

    protected override void Created()
    {
        var corner = new SceneObject(nameof(FPSCounter), null) { Survives = true };
        corner.Node.PlaceFromTopLeft(12, 4, 160, 40);
        corner.Add<Canvas>().Order = 1000;
        text = corner.Add<Text>();
        text.Style = "bar";
        text.Align = Align.Left;
        text.TakesHits = false;
    }

    protected override void Step()
    {
        frames++;
        if ((time += Clock.RealDelta) < Interval)
            return;
        text.Value = $"{frames / time:0} FPS";
        frames = 0;
        time = 0;
    }

    protected override void Removed() => text.Object.Remove();
}
