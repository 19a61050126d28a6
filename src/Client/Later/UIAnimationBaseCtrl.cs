/*
 * Base for interface animations: both hooks do nothing by default, so subclasses override what
 * they need.
 */
using Engine;

namespace Client;

public abstract partial class UIAnimationBaseCtrl : Component
{
    public virtual void ResetByOriginData() { }
    public virtual void DoSelfAnimation() { }
}
