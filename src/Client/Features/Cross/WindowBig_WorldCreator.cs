namespace Client;

/// <summary>The world that the player has created.</summary>
[NotBuilt]
public sealed class WindowBig_WorldCreator : WindowBase
{
    public enum ChildTab { WorldCreate, SageReward, SagePVE, Rank }
    public void OpenWindow() { }
}
