/*
 * Publishes the component through a static Instance once Created runs; before that it is null
 * despite its type.
 */
using Engine;

namespace Client;

public partial class AdsMgr : Component
{
    public static AdsMgr Instance { get; private set; } = null!;
    protected override void Created() => Instance = this;
    public void Init() { }
}
