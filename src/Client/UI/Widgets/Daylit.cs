using Engine;

namespace Client;

/// <summary>Gives the landscape beside it the light of the hour.</summary>
public sealed class Daylit : Component
{
    protected override void Step()
    {
        if (Clock.Frame % 90 == 0)
            Shine();
    }

    protected override void Enabled() => Shine();

    void Shine()
    {
        if (Object.Get<Image>() is { } landscape)
            landscape.Tint = Daylight.Light;
    }
}
