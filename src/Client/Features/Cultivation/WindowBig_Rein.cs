namespace Client;

/// <summary>Reincarnation: another sect, talents, ranking.</summary>
[NotBuilt]
public sealed class WindowBig_Rein : WindowBase
{
    public enum ChildTab { None = -1, RebirthList, RebirthTalent, RebirthRank }
    public void OpenWindow() { }
}
