namespace Client;

/// <summary>A child of another player.</summary>
[NotBuilt]
public sealed class Window_OtherChildInfo : WindowBase
{
    public void OpenWindow(ChildData child, int[] petArry) { }
}
