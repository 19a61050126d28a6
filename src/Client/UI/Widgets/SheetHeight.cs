using Engine;

namespace Client;

/// <summary>Makes a sheet as high as the list on it, but never higher than the layout has drawn it.</summary>
public sealed class SheetHeight : Component
{
    public SceneNode? List { get; set; }

    /// <summary>What the sheet needs above and below the list.</summary>
    public float Rest { get; set; }

    /// <summary>What an empty list needs to say so.</summary>
    public float Least { get; set; }
    float? most;

    protected override void LateStep()
    {
        if (List is not { Object: var list } || !list.IsAlive())
            return;
        most ??= Node.Height;
        var height = Math.Clamp(List.Height + Rest, Least, most.Value);
        if (Node.Height != height)
            Node.Height = height;
    }
}
