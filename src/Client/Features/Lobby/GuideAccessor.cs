namespace Client;

public sealed class GuideAccessor
{
    /// <summary>The player has just come back from the first map.</summary>
    public bool JustPassNewerMap;
}
