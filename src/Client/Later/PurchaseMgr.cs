/*
 * Publishes the purchase component through Instance, which is null until Created has run.
 */
using Engine;

namespace Client;

public partial class PurchaseMgr : Component
{
    public static PurchaseMgr Instance { get; private set; } = null!;
    protected override void Created() => Instance = this;
    /// <summary>
    /// Returns without running overCallback.
    /// </summary>
    public void InitPurchaser(Action overCallback) { }
}
