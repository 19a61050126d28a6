/*
 * Plugs the expedition into the shared child list of ChildListWindow: the accessor tells which
 * children are already placed, and a choice is sent to the server, whose answer closes the window.
 */
namespace Client;

/// <summary>Who of the children goes to war in a place.</summary>
public sealed class Window_CrossChildExpeditionList : ChildListWindow
{
    public sealed class ViewObj(UIViewBase view) : Controls(view);

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override Controls View => mViewObj;

    protected override bool IsChildEquip(int childId) => State.CrossChildAccessor.IsChildEquip(childId);

    protected override void EquipChild(int position, int childId) =>
        Ask<S2C_CrossChildChange>(MessageBridge.Instance.C2S_CrossChildChange(position, childId), _ => CloseWindow());
}
