namespace Client;

/// <summary>Lets a pet come along, or rest.</summary>
[NotBuilt]
public sealed class Window_AssemPetMini : WindowBase
{
    public void OpenWindowMini(int posType) { }
}
