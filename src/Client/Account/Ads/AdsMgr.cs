/*
 * Gets the player a rewarded video, or pays the reward after a countdown, and hands the outcome to
 * the caller's callback. Init registers the video services on Android, and PlayAds keeps the
 * callback in mResultCallback and chooses by environment between a registered service and
 * RewardDirectly. The countdown ends in PlaySuccess or, when a video has turned up, in PolyAds.
 * Init has to run before PlayAds, because a service that is not registered counts as not ready.
 */
using System.Collections;
using Engine;

namespace Client;

/// <summary>Shows a rewarded video, or rewards directly after a short countdown where none can be had, as on every desktop.</summary>
public sealed class AdsMgr : Component
{
    const float MaskedBefore = .5f;

    readonly Dictionary<AdsPlarform, IAdsSDK> AdsPlatformDict = [];
    bool mInited;
    Action<AdsStatus, string>? mResultCallback;
    Routine? adsDirectReward;

    public static AdsMgr Instance { get; private set; } = null!;

    protected override void Created() => Instance = this;

    public void Init()
    {
        if (mInited)
            return;
        mInited = true;
        if (PlatformUtils.PlatformTy != PlatformType.Android || !CanPlayAds())
            return;
        Register<AdsSdkOneWay>(AdsPlarform.Android_OneWay);
        Register<AdsUnion>(AdsPlarform.Android_Union);
    }

    void Register<T>(AdsPlarform platform)
        where T : Component, IAdsSDK, new()
    {
        TDebug.LogFormat("初始化{0}", platform);
        var sdk = Object.GetOrAdd<T>();
        AdsPlatformDict[platform] = sdk;
        sdk.Init();
        TDebug.LogFormat("初始化:{0}", sdk.IsInitOk());
    }

    /// <summary>Whether the store offers ads at all.</summary>
    public static bool CanPlayAds() => AppSetting.ChannelGroup == ChannelGroupType.Self;

    /// <summary>
    /// Needs all bits of the platform's number in the flag, not just one of them. A flag of 3
    /// allows IOS_Poly (3 &amp; 1 is 1) but not Android_Union (3 &amp; 5 is 1, not 5).
    /// </summary>
    public static bool CanPlayThisAds(int adsFlag, AdsPlarform platform) => (adsFlag & (int)platform) == (int)platform;

    public bool IsReady(AdsPlarform platform)
    {
        if (!AdsPlatformDict.TryGetValue(platform, out var sdk))
        {
            TDebug.LogFormat("广告未准备好,未初始化:{0}", platform);
            return false;
        }
        var isReady = sdk.IsAdsReady();
        TDebug.LogFormat("广告:{0} isReady:{1}", platform, isReady);
        return isReady;
    }

    /// <summary>
    /// A service that was not registered answers Error at once, before this method returns;
    /// otherwise the service keeps the callback and answers when it reports back.
    /// </summary>
    public void TryPlayAds(AdsPlarform platform, Action<AdsStatus, string>? callback, string arg)
    {
        TDebug.LogFormat("播放{0}广告", platform);
        if (AdsPlatformDict.TryGetValue(platform, out var sdk))
        {
            sdk.PlayAds(callback, arg);
            return;
        }
        TDebug.LogFormat("播放错误,未初始化:{0}", platform);
        callback?.Invoke(AdsStatus.Error, "广告没有初始化");
    }

    public void PlayAds(Action<AdsStatus, string>? callback)
    {
        mResultCallback = callback;
        // on a desktop the same flag allows the reward without a video
        var allowed = CanPlayThisAds(GameConstUtils.advert_play_flag, AdsPlarform.IOS_Poly);
        TDebug.LogFormat("advertFlag{0}", GameConstUtils.advert_play_flag);
        switch (PlatformUtils.EnviormentTy)
        {
            // The service gets a null callback because the answer comes through Finished, which
            // judges the state: "COMPLETED" is Success, anything else Error.
            case EnviormentType.Android when IsReady(AdsPlarform.Android_OneWay):
                ((AdsSdkOneWay)AdsPlatformDict[AdsPlarform.Android_OneWay]).Finished = state =>
                    Answer(state == "COMPLETED" ? AdsStatus.Success : AdsStatus.Error, state == "COMPLETED" ? "播放成功" : "播放失败");
                TryPlayAds(AdsPlarform.Android_OneWay, null, "");
                break;
            case EnviormentType.Android:
                // The limit itself is excluded: with max_play_ads_num at 5, a PlayAdsNum of 4
                // still starts the countdown and 5 does not.
                if (Player.PlayAdsNum < GameConstUtils.max_play_ads_num)
                    RewardDirectly();
                break;
            case EnviormentType.iOS when allowed && IsReady(AdsPlarform.IOS_Poly):
                PolyAds();
                break;
            case EnviormentType.iOS:
                RewardDirectly();
                break;
            default:
                if (allowed)
                    RewardDirectly();
                break;
        }
    }

    // for the developer console
    public void OneWayAds(Action<AdsStatus, string>? callback) => TryPlayAds(AdsPlarform.Android_OneWay, callback, "");

    public void PolyAds() => TryPlayAds(AdsPlarform.IOS_Poly, mResultCallback, "Playing");

    void RewardDirectly()
    {
        // Two countdowns at once would fight over the mask and the message box, so a running one
        // is stopped first.
        adsDirectReward?.Stop();
        adsDirectReward = Run(AdsDirectReward());
    }

    /// <summary>Who logs out during the countdown gets no reward.</summary>
    public void GiveUp()
    {
        if (adsDirectReward is not { Done: false })
            return;
        // The stopped routine no longer reaches its own lines that lift the mask and answer, so
        // the mask is lifted here and the callback is forgotten.
        adsDirectReward.Stop();
        mResultCallback = null;
        Root.TopMasking = false;
    }

    IEnumerator AdsDirectReward()
    {
        var root = Root;
        root.TopMasking = true;
        yield return MaskedBefore;
        var isPlaying = false;
        // Integer division drops the rest: 5500 gives 5, and the message counts 5, 4, 3, 2, 1.
        // Below 1000 the loop is skipped and the reward follows right after the first short wait.
        var seconds = GameConstUtils.time_ads_min_duration / 1000;
        for (var waited = 0; waited < seconds && !isPlaying; waited++)
        {
            root.MessageBox.ShowInfo_NoOk($"正在获取广告。若{seconds - waited}秒后仍未获取到广告，将直接发放奖励", Color.Black);
            yield return 1f;
            // looks twice on the way whether a video has come
            isPlaying = PlatformUtils.EnviormentTy == EnviormentType.iOS && waited is 3 or 6 && IsReady(AdsPlarform.IOS_Poly);
        }
        root.MessageBox.CloseWindow();
        root.TopMasking = false;
        if (isPlaying)
            PolyAds();
        else
            PlaySuccess();
    }

    public void PlaySuccess()
    {
        Answer(AdsStatus.Success, "直接发放奖励");
        TDebug.Log("直接发放奖励");
    }

    public void PlayFail() => Answer(AdsStatus.Pause, "播放广告失败");

    void Answer(AdsStatus status, string text)
    {
        // The field is emptied before the call, so a second answer finds nothing to invoke, and a
        // callback that starts another play does not have its new callback wiped afterwards.
        var callback = mResultCallback;
        mResultCallback = null;
        callback?.Invoke(status, text);
    }
}
