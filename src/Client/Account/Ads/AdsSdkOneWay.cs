/*
 * Drives the OneWay videos through Device.Call and turns the reports that come back into answers.
 * Init passes the object's name and OnOneWayReport as the place to report to, so it must precede a
 * play. The end of a play reaches the callback given to PlayAds and, with its state, Finished.
 */
using Engine;

namespace Client;

/// <summary>Rewarded videos of OneWay.</summary>
public sealed class AdsSdkOneWay : Component, IAdsSDK
{
    const string Sdk = "OneWaySDK";

    bool mInited;
    Action<AdsStatus, string>? mResultCallback;

    /// <summary>Told the state in which the next play finishes.</summary>
    [NotAuthored]
    public Action<string>? Finished { get; set; }

    public void Init()
    {
        if (mInited)
            return;
        mInited = true;
        Device.Call(Sdk, "configure", AppSetting.OneWayIdIOS, AppSetting.OneWayId, Object.Name, nameof(OnOneWayReport));
        Device.Call(Sdk, "initRewardedAd");
    }

    public bool IsInitOk() => mInited;

    /// <summary>
    /// Anything but a true from the device, null included, counts as not ready, and before Init the
    /// device is not asked.
    /// </summary>
    public bool IsAdsReady() => mInited && Device.Call(Sdk, "isRewardedAdReady") is true;

    public void PlayAds(Action<AdsStatus, string>? callback, string arg)
    {
        mResultCallback = callback;
        // Readiness is only logged here and does not hold back the call; AdsMgr.PlayAds checks it
        // beforehand.
        TDebug.LogFormat("OneWaySDK.show：{0}", IsAdsReady());
        Device.Call(Sdk, "showRewardedAd", "default");
    }

    public void OnADCallBack(AdsStatus status, string text)
    {
        var callback = mResultCallback;
        mResultCallback = null;
        callback?.Invoke(status, text);
    }

    /// <param name="text">a record: "event", and with it "tag", "state", "sessionId" or "error", "message"</param>
    [FromDevice]
    public void OnOneWayReport(string text)
    {
        if (SdkData.Parse(text) is not { } report)
            return;
        TDebug.LogFormat("OneWaySDK RewardedAd {0}", report);
        switch (report["event"])
        {
            case "finish":
                OnADCallBack(AdsStatus.Success, "广告播放成功");
                // Taken out before it is invoked, so that a handler may set Finished anew for a
                // following play.
                var finished = Finished;
                Finished = null;
                finished?.Invoke(report["state"] ?? "");
                break;
            case "error":
                TDebug.LogFormat("OneWaySDK is err: {0},message:{1}", report["error"], report["message"]);
                OnADCallBack(AdsStatus.Error, "广告播放失败");
                break;
        }
    }
}
