namespace Client;

/// <summary>The player's outfit: bag, spells, treasures and pets.</summary>
[NotBuilt]
public sealed class WindowBig_Assem : WindowBase
{
    public enum ChildTab { None = -1, Bag, Spell, Equip, Pet }

    public void OpenWindow(ChildTab childTab, bool isInMap) { }
}
