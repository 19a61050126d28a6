namespace Client;

/// <summary>A cell of a map: x counts columns from the left, y rows from the top.</summary>
public sealed class XyCoordRef(int x, int y)
{
    public int m_X = x;
    public int m_Y = y;

    public XyCoordRef(XyCoord xy)
        : this(xy.m_X, xy.m_Y) { }

    /// <summary>The way of a step from one cell to the next.</summary>
    public static ActionFourDir GetDir(XyCoordRef fromXy, XyCoordRef toXy) =>
        toXy.m_X < fromXy.m_X ? ActionFourDir.Left
        : toXy.m_X > fromXy.m_X || toXy.m_Y == fromXy.m_Y ? ActionFourDir.Right
        : toXy.m_Y > fromXy.m_Y ? ActionFourDir.Down
        : ActionFourDir.Up;

    /// <summary>Whether a step that way stays on a map whose last cell is that one.</summary>
    public bool CanMoveByDir(ActionFourDir dir, XyCoordRef maxSize) =>
        dir switch
        {
            ActionFourDir.Down => m_Y < maxSize.m_Y,
            ActionFourDir.Left => m_X > 0,
            ActionFourDir.Right => m_X < maxSize.m_X,
            ActionFourDir.Up => m_Y > 0,
            _ => false,
        };

    public override string ToString() => $"({m_X},{m_Y})";
}

/// <summary>The same as a value: equal to every other of that cell.</summary>
public readonly record struct XyCoord(int m_X, int m_Y)
{
    public XyCoord(XyCoordRef xy)
        : this(xy.m_X, xy.m_Y) { }
}
