using Engine;

namespace Client;

/// <summary>Makes a frame as long as the shown children of a grid need; windows call it when they have changed them.</summary>
public sealed class ContentParentSizeFit : Component
{
    public enum LayoutType
    {
        Vertical,
        Horizontal,
    }

    public LayoutType SortType { get; set; }

    /// <summary>The length without children.</summary>
    public float OriginValue { get; set; }

    /// <summary>What is added as soon as the grid shows.</summary>
    public float Offset { get; set; }
    public SceneObject? ListenerTrans { get; set; }

    public void ResetSize()
    {
        if (ListenerTrans == null)
        {
            Log.Error("ListenerTrans is null");
            return;
        }
        var length = OriginValue;
        var across = SortType == LayoutType.Horizontal;
        if (ListenerTrans.Active)
        {
            if (ListenerTrans.Get<Grid>() is not { } grid)
            {
                Log.Error($"the {ListenerTrans} Must Attached GridLayoutGroup");
                return;
            }
            var (cell, gap) = across ? (grid.Cell.X, grid.Gap.X) : (grid.Cell.Y, grid.Gap.Y);
            length += (cell + gap) * ListenerTrans.Children.Count(o => o.Active) + Offset - gap;
        }
        if (across)
            Node.Width = length;
        else
            Node.Height = length;
    }
}
