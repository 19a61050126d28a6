/*
 * A component for the introduction; both its calls return at once and may be repeated.
 */
using Engine;

namespace Client;

public partial class Window_Introduce : Component
{
    public void Init() { }
    public void CloseIntroduce() { }
}
