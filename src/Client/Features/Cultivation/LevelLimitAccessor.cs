namespace Client;

/// <summary>The realm that nobody on the server may pass yet, and the common effort to lift it.</summary>
public sealed class LevelLimitAccessor
{
    public int LimitIdx;
    public int LimitRoleNum;

    /// <summary>When the cap is lifted, -1 while nobody has begun.</summary>
    public long CancelLimitTime;
    public bool IsLimitStart;
    public bool IsInit;

    /// <summary>Before this time the cap is not pulled again.</summary>
    public long NextFreshTime;

    public void SetNextFreshTime() => NextFreshTime = Now + 20_000;

    public void Take(S2C_SnapshotLevelLimit news)
    {
        LimitIdx = news.LimitIdx;
        LimitRoleNum = news.LimitRoleNum;
        CancelLimitTime = news.CancelLimitTime;
        IsLimitStart = news.isLimitStart;
        IsInit = true;
        SetNextFreshTime();
    }
}
