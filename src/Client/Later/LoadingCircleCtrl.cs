/*
 * Remembers whether the waiting circle is on.
 */
using Engine;

namespace Client;

public partial class LoadingCircleCtrl : Component
{
    public bool IsActive { get; private set; }
    /// <summary>
    /// The last call wins and nothing is counted: after two calls with true, a single false ends
    /// it.
    /// </summary>
    public void SetEnable(bool isActive) => IsActive = isActive;
    public void Init() { }
}
