namespace Client;

/// <summary>The pets that go with the player, and all others.</summary>
[NotBuilt]
public sealed class Window_AssemPet : WindowBase
{
    public enum ChildTab { None = -1, Animal, Puppet, Ghost, Max }

    public void OpenWindow() { }
}
