namespace Client;

/// <summary>Puts a treasure into one slot of the outfit, or takes it off.</summary>
[NotBuilt]
public sealed class Window_AssemEquipMini : WindowBase
{
    public void OpenWindowMini(int posType) { }
}
