/*
 * A grid cell as a mutable class: holders of one reference see each other's changes, and ==
 * compares references, not coordinates.
 */
namespace Client;

public partial class XyCoordRef(int x, int y)
{
    public int m_X = x, m_Y = y;
}
