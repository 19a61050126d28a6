using Engine;

namespace Client.Tests;

public sealed class DeviceTests : IDisposable
{
    readonly TestBench bench = new();
    readonly ScriptedDevice device = new("", ChannelGroupType.OPPO);
    public void Dispose() { device.Dispose(); bench.Dispose(); }

    [Fact]
    public void Packaged_files_and_the_restart_go_through_the_makers_classes()
    {
        device.Package = "com.example.baidu";
        Assert.Equal("com.example.baidu", JavaHelper.GetPackageName());
        Assert.Null(JavaHelper.GetStreamAssets("jar:file:///data/app.apk!/assets/Android/AppSetting.cfg"));
        JavaHelper.AndroidRestart();
        Assert.Equal(["init(activity)", "getPackageName()", "getBytes(Android/AppSetting.cfg)", "getInstance()", "restartApplication()"], device.Calls);

        PlatformUtils.EnviormentTy = EnviormentType.Standalone;
        JavaHelper.AndroidRestart();
        Assert.Equal("", JavaHelper.GetPackageName());
        Assert.Equal("非安卓，不能调用安卓重启", Assert.Single(bench.TakeErrors()));
    }

    [Fact]
    public void Only_marked_methods_can_be_called_by_the_device()
    {
        var log = bench.Add<javacallclient>();
        for (var i = 0; i < 300; i++) Device.Tell(nameof(javacallclient), nameof(log.ulog), $"{i}");
        Device.Tell(nameof(javacallclient), nameof(log.ToString), "");
        bench.Host.Stage.Step(.03);
        Assert.StartsWith("100\n", log.msg);
        Assert.EndsWith("\n299", log.msg);
    }

    /// <summary>What loaded logic relies on.</summary>
    [Fact]
    public void The_types_that_logic_shares_with_its_host_are_there()
    {
        string[] shared =
        [
            "AdsSdkOneWay", "ClassBaseUtils", "ContentParentSizeFit", "DestroySelf", "EyeBlinkEffect", "FileBaseUtils", "IAdsSDK", "ILSDKBase", "JavaHelper", "JobMgr",
            "LoadDllHelper", "MainLauncher", "NetUtils", "NumScrollTool", "Part_AchieveTips", "Part_UpTips", "PlatformUtils", "ProgressScrollFilled", "PurcharseReceipt", "Purchaser",
            "SpritePrefab", "TClassEx", "TDebug", "TUtilityBase", "TUtils", "TextButton", "TextScrollView", "TextScroller", "TextSpacing", "UIAnimationBaseCtrl", "UIScroller",
            "UIViewBase", "ValueViewBase", "WindowView",
        ];
        Assert.Empty(shared.Except(typeof(MainLauncher).Assembly.GetExportedTypes().Concat(typeof(Component).Assembly.GetExportedTypes()).Select(type => type.Name.Split('`')[0])));
    }
}
