namespace Client;

/// <summary>The formation that the allies stand in.</summary>
[NotBuilt]
public sealed class Window_Format : WindowBase
{
    public void OpenWindow() { }
}
