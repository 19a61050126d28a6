/*
 * A component with a single Init, which takes nothing and returns at once.
 */
using Engine;

namespace Client;

public partial class Window_ReinLoad : Component
{
    public void Init() { }
}
