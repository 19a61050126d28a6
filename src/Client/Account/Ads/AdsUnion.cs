/*
 * Plays the union service's videos with two components on one object: AdsUnion holds the player's
 * callback, and UnionSDK talks to the device and keeps the queue of videos. AdsUnion.Init creates
 * the UnionSDK, hooks its two events and starts the first load. From then on the device's reports
 * move each video from loaded to cached to closed, and its finish or error event travels back to
 * the callback.
 */
using Engine;

namespace Client;

/// <summary>Rewarded videos of the union service.</summary>
public sealed class AdsUnion : Component, IAdsSDK
{
    /// <summary>
    /// The number itself is sent to the device as an int, so the values must not be renumbered.
    /// </summary>
    public enum DirectDownloadNetWork
    {
        Wifi = 0,
        ThreeAndFour = 3,
        Four = 4,
    }

    bool mInited;
    Action<AdsStatus, string>? mResultCallback;

    public void Init()
    {
        if (mInited)
            return;
        TDebug.LogFormat("InitUnion:{0}|{1}|{2}", AppSetting.Channel, AppSetting.UnionAppId, AppSetting.UnionSlotId);
        var sdk = UnionSDK.CreateInstance(
            Object.GetOrAdd<UnionSDK>(),
            AppSetting.UnionAppId,
            AppSetting.UnionSlotId,
            DirectDownloadNetWork.Wifi
        );
        mInited = true;
        // Both events are hooked before the first load, so that an error during that load is
        // already heard.
        sdk.OnRewardedAdFinishEvent = () => OnADCallBack(AdsStatus.Success, "广告播放成功");
        sdk.OnRewardedAdErrorEvent = (code, message) =>
        {
            TDebug.LogFormat("AdsUnion is err: {0},message:{1}", code, message);
            OnADCallBack(AdsStatus.Error, "广告播放失败");
        };
        sdk.LoadRewardAd();
    }

    public bool IsInitOk() => mInited;

    public bool IsAdsReady() => mInited && UnionSDK.Instance.IsRewardAdReady;

    public void PlayAds(Action<AdsStatus, string>? callback, string arg)
    {
        mResultCallback = callback;
        UnionSDK.Instance.ShowRewardAd();
    }

    public void OnADCallBack(AdsStatus status, string text)
    {
        // Emptying the field first lets one play be answered once, even when both a finish and an
        // error are reported.
        var callback = mResultCallback;
        mResultCallback = null;
        callback?.Invoke(status, text);
    }
}

/// <summary>The union service's loaded videos, oldest first. The next one loads while one is shown.</summary>
public sealed class UnionSDK : Component
{
    sealed class UnionRewardAds(string ad)
    {
        public readonly string RewardAd = ad;
        /// <summary>
        /// Raised when the video is shown, not when it ends. At MaxPlayRepeatAdsCount it no longer
        /// counts as ready and may leave the list on close.
        /// </summary>
        public int PlayCount;
        public bool IsCached;
    }

    const string Init = "com.quillorn.MarrowPavilion.unioninit.UnionInit";
    const string Ads = "UnionAds";
    const int MaxPlayRepeatAdsCount = 1;

    readonly List<UnionRewardAds> RewardAdsList = [];
    string SlotId = "";

    public static UnionSDK Instance { get; private set; } = null!;

    [NotAuthored]
    public Action? OnRewardedAdFinishEvent { get; set; }

    [NotAuthored]
    public Action<string, string>? OnRewardedAdErrorEvent { get; set; }

    public static UnionSDK CreateInstance(UnionSDK made, string appId, string slotId, AdsUnion.DirectDownloadNetWork net)
    {
        // SlotId has to be set here before LoadRewardAd runs, because each load sends it as
        // "codeId".
        Instance = made;
        made.SlotId = slotId;
        // notices, pages over the lock screen, no debugging
        Device.Call(Init, "InitUnionAds", appId, App.ProductName, true, true, false, (int)net);
        return made;
    }

    public void LoadRewardAd()
    {
        var slot = new SdkData
        {
            ["codeId"] = SlotId,
            ["width"] = "1080",
            ["height"] = "1920",
            ["rewardName"] = "仙玉",
            ["rewardAmount"] = "6",
            ["mediaExtra"] = "media_extra",
        };
        // The object's name and the method's name tell the device where to deliver its reports,
        // which is how the loaded video later enters RewardAdsList.
        Device.Call(Ads, "loadRewardVideoAd", slot.Json, Object.Name, nameof(OnUnionReport));
    }

    /// <summary>A video counts once all of it is here.</summary>
    public bool IsRewardAdReady => RewardAdsList.Exists(ad => ad.IsCached && ad.PlayCount < MaxPlayRepeatAdsCount);

    public void ShowRewardAd()
    {
        if (RewardAdsList is not [var first, ..])
        {
            TDebug.LogError("请先加载广告");
            return;
        }
        first.PlayCount++;
        Device.Call(Ads, "showRewardVideoAd", first.RewardAd);
        // The next video is loaded now only if this one is complete and no other waits. If it is
        // still being cached, the "cached" report starts that load instead.
        if (first.IsCached && RewardAdsList.Count == 1)
            LoadRewardAd();
    }

    /// <param name="text">a record: "event", and with it "ad" or "code" and "message"</param>
    [FromDevice]
    public void OnUnionReport(string text)
    {
        if (SdkData.Parse(text) is not { } report)
            return;
        TDebug.LogFormat("UnionSDK:{0},adsCount:{1}", report, RewardAdsList.Count);
        switch (report["event"])
        {
            case "load":
                RewardAdsList.Add(new(report["ad"] ?? ""));
                break;
            case "cached" when RewardAdsList is [.., var last]:
                // The last entry is meant because videos are added at the end as they load. A
                // PlayCount above 0 says it was shown before it was complete, so the load that
                // ShowRewardAd put off starts now.
                last.IsCached = true;
                if (last.PlayCount > 0)
                    LoadRewardAd();
                break;
            case "cached":
                TDebug.LogError("Union广告加载完毕,但当前加载广告为空");
                break;
            case "close":
                // The shown video is the first. With A played and B loaded, A goes and B moves up;
                // a lone A goes only if it was played, so an unplayed one stays available.
                if (RewardAdsList is [_, _, ..] or [{ PlayCount: >= MaxPlayRepeatAdsCount }])
                    RewardAdsList.RemoveAt(0);
                break;
            case "finish":
                OnRewardedAdFinishEvent?.Invoke();
                break;
            case "error":
                OnRewardedAdErrorEvent?.Invoke(report["code"] ?? "0", report["message"] ?? "videoError");
                break;
        }
    }
}
