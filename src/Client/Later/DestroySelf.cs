/*
 * A component whose Init takes a name and a release callback, and returns without running the
 * callback.
 */
using Engine;

namespace Client;

public partial class DestroySelf : Component
{
    public void Init(string myName, Action? releaseCallback) { }
}
