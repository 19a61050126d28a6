/*
 * Checks how advertisements end for the player: by a countdown on a desktop, by a video report on
 * a phone, and with loading ahead in AdsUnion. Callbacks are collected in the list told, so a test
 * can see both the result and how often it came. Device reports are sent through Device.Tell and
 * take effect when the host runs its next frames. Tests for a phone set up a ScriptedDevice, which
 * has to be disposed to restore the shared platform settings.
 */
using Engine;

namespace Client.Tests;

public sealed class AdTests : IDisposable
{
    readonly LobbyGame game = new();
    readonly List<string> told = [];
    /// <summary>
    /// Null in the desktop tests, which run without a device bridge.
    /// </summary>
    ScriptedDevice? device;

    public void Dispose()
    {
        device?.Dispose();
        game.Dispose();
    }

    void Play() => AdsMgr.Instance.PlayAds((status, text) => told.Add($"{status} {text}"));

    [Fact]
    public void A_desktop_rewards_directly_after_a_countdown()
    {
        Play();
        game.Until(() => LobbyGame.Box != "");
        Assert.Equal("正在获取广告。若5秒后仍未获取到广告，将直接发放奖励", LobbyGame.Box);
        game.Until(() => told.Count > 0);
        // The reward comes once, and both the message and the mask over the screen are gone by
        // then.
        Assert.Equal(("Success 直接发放奖励", "", false), (Assert.Single(told), LobbyGame.Box, UIRootMgr.Instance!.TopMasking));
    }

    [Fact]
    public void Who_logs_out_during_the_countdown_gets_no_reward()
    {
        Play();
        game.Until(() => LobbyGame.Box != "");
        // One second beyond the countdown, taken before logging out, so a reward that was still
        // pending would have arrived by the end of the wait.
        var ends = Clock.RealSeconds + GameConstUtils.time_ads_min_duration / 1000 + 1;
        GameClient.Instance.LoginOutGame();
        game.Until(() => Clock.RealSeconds > ends);
        Assert.Equal(("", false), (LobbyGame.Box, UIRootMgr.Instance!.TopMasking));
        Assert.Empty(told);
    }

    [Theory]
    [InlineData("""{"event":"finish","state":"COMPLETED","tag":"default"}""", "Success 播放成功")]
    [InlineData("""{"event":"finish","state":"SKIPPED","tag":"default"}""", "Error 播放失败")]
    public void A_phone_plays_a_video_and_tells_once_how_it_ended(string report, string result)
    {
        // Answers just the question whether a video is ready; null leaves other calls to the
        // device's own script.
        device = new("", ChannelGroupType.Self) { More = (method, _) => method == "isRewardedAdReady" ? true : null };
        var platform = PlatformUtils.PlatformTy;
        // AdsMgr has to be created anew while the platform reads Android, as the one made at the
        // start was set up for another. The platform is put back right after Init, before anything
        // is played.
        PlatformUtils.PlatformTy = PlatformType.Android;
        AdsMgr.Instance.Remove();
        GameClient.Instance.Object.Add<AdsMgr>().Init();
        PlatformUtils.PlatformTy = platform;
        Play();
        Assert.Contains("showRewardedAd(default)", device.Calls);
        // The same report is sent twice, yet the callback must come once.
        for (var i = 0; i < 2; i++)
            Device.Tell("AppRoot", "OnOneWayReport", report);
        game.Host.Frames(2);
        Assert.Equal([result], told);
    }

    /// <summary>
    /// Being loaded is not enough, the video must be cached to be ready. Playing it uses it up and
    /// starts the second load at once. The finish rewards, and the close after it adds no second
    /// result.
    /// </summary>
    [Fact]
    public void The_next_video_loads_while_one_is_shown()
    {
        device = new("", ChannelGroupType.Self);
        var ads = GameClient.Instance.Object.Add<AdsUnion>();
        ads.Init();
        int Loads() => device.Calls.Count(call => call.StartsWith("loadRewardVideoAd"));
        Report("load", ("ad", "first"));
        Assert.False(ads.IsAdsReady());
        Report("cached");
        Assert.Equal((true, 1), (ads.IsAdsReady(), Loads()));
        ads.PlayAds((status, text) => told.Add($"{status}"), "");
        Assert.Equal((false, 2), (ads.IsAdsReady(), Loads()));
        Report("finish");
        Report("close");
        Assert.Equal(["Success"], told);
        ads.PlayAds(null, ""); // nothing is there yet
        Assert.Equal("请先加载广告", Assert.Single(game.TakeErrors()));

        // Sends one report and runs a frame, so its effect can be checked directly after the call.
        void Report(string kind, (string, string)? more = null)
        {
            var report = new SdkData { ["event"] = kind };
            if (more is var (key, value))
                report[key] = value;
            Device.Tell("AppRoot", "OnUnionReport", report.Json);
            game.Host.Frame();
        }
    }
}
