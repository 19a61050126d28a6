/*
 * Gives ChildListWindow its tower side: ChildTowerAccessor says who is already in the team, and a
 * choice sends place and child to the server, with the window closing on the reply.
 */
namespace Client;

/// <summary>Who of the children marches in a place.</summary>
public sealed class Window_ChildTowerList : ChildListWindow
{
    public sealed class ViewObj(UIViewBase view) : Controls(view);

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override Controls View => mViewObj;

    protected override bool IsChildEquip(int childId) => State.ChildTowerAccessor.IsChildEquip(childId);

    protected override void EquipChild(int position, int childId) =>
        Ask<S2C_ChildTowerSetTeam>(MessageBridge.Instance.C2S_ChildTowerSetTeam(position, childId), _ => CloseWindow());
}
