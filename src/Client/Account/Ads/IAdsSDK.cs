namespace Client;

/// <summary>How the play of an ad ended.</summary>
public enum AdsStatus
{
    Success,
    NoneAds,
    Pause,
    Error,
}

public enum AdsPlarform
{
    IOS_Poly = 1,
    Android_Poly = 2,
    Android_OneWay = 4,
    Android_Union = 5,
    Max = 6,
}

/// <summary>One service that shows rewarded videos.</summary>
public interface IAdsSDK
{
    void Init();

    /// <param name="callback">told once how it ended, with a text for the player</param>
    /// <param name="arg">for a service that wants a word with each play; none of these does</param>
    void PlayAds(Action<AdsStatus, string>? callback, string arg);
    bool IsAdsReady();
    bool IsInitOk();
}
