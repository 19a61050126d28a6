using Engine;

namespace Client;

/// <summary>Gives the landscape beside it the light of the hour.</summary>
public sealed class Daylit : Component
{
    /// <summary>Frames from one look at the hour to the next.</summary>
    const int Pause = 90;

    protected override void Step()
    {
        if (Clock.Frame % Pause == 0)
            Shine();
    }

    protected override void Enabled() => Shine();

    void Shine()
    {
        if (Object.Get<Image>() is { } landscape)
            landscape.Tint = Daylight.Light;
    }
}
