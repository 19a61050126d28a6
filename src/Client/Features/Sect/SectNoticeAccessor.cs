namespace Client;

/// <summary>The notice board of the player's sect.</summary>
public sealed class SectNoticeAccessor
{
    public const long FreshCD = 10_000;

    public string PlayerName = "";
    public string Content = "";
    public long SetTime;

    /// <summary>Before this time the notice is not pulled again.</summary>
    public long NextFreshTime;

    public void Take(S2C_SnapshotSectNotice news)
    {
        Content = news.Content;
        PlayerName = news.PlayerName;
        SetTime = news.SetTime;
        NextFreshTime = Now + FreshCD;
    }
}
