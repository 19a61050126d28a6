/*
 * Checks the seam between the client and the phone: calls that go out through JavaHelper and
 * DownloadInstall, messages that come in through Device.Tell, and what the screen makes of them. A
 * ScriptedDevice records outgoing calls and answers them, while a TestBench supplies the host, its
 * frames and the collected errors. The device starts each test as Android, and tests that need a
 * desktop switch EnviormentTy, which Dispose sets back. The last test guards the names of types
 * that loaded logic expects.
 */
using Engine;

namespace Client.Tests;

public sealed class DeviceTests : IDisposable
{
    readonly TestBench bench = new();
    readonly ScriptedDevice device = new("", ChannelGroupType.OPPO);

    public void Dispose()
    {
        device.Dispose();
        bench.Dispose();
    }

    [Fact]
    public void Packaged_files_and_the_restart_go_through_the_makers_classes()
    {
        device.Package = "com.example.baidu";
        Assert.Equal("com.example.baidu", JavaHelper.GetPackageName());
        // The part up to "assets/" is cut off before the phone is asked, as the recorded getBytes
        // call shows. No such file lies in the test's folder, so the answer is null.
        Assert.Null(JavaHelper.GetStreamAssets("jar:file:///data/app.apk!/assets/Android/AppSetting.cfg"));
        JavaHelper.AndroidRestart();
        Assert.Equal(
            ["init(activity)", "getPackageName()", "getBytes(Android/AppSetting.cfg)", "getInstance()", "restartApplication()"],
            device.Calls
        );

        // Off the phone the package name is quietly empty, while the restart is reported as an
        // error.
        PlatformUtils.EnviormentTy = EnviormentType.Standalone;
        JavaHelper.AndroidRestart();
        Assert.Equal("", JavaHelper.GetPackageName());
        Assert.Equal("非安卓，不能调用安卓重启", Assert.Single(bench.TakeErrors()));
    }

    public sealed class Ear : Component
    {
        public readonly List<string> Heard = [];

        [FromDevice]
        public void Listen(string text) => Heard.Add(text);

        /// <summary>
        /// Differs from Listen by the missing attribute, and so must not be reachable from the
        /// device.
        /// </summary>
        public void Obey(string text) => Heard.Add($"obeys {text}");
    }

    [Fact]
    public void The_device_reaches_only_what_is_meant_for_it()
    {
        var ear = bench.Add<Ear>();
        // Obey is told first, so the frame that delivers "two" has already passed over "one".
        Device.Tell(nameof(Ear), nameof(ear.Obey), "one");
        Device.Tell(nameof(Ear), nameof(ear.Listen), "two");
        bench.Host.Frame();
        Assert.Equal(["two"], ear.Heard);
    }

    [Fact]
    public void The_log_on_the_screen_keeps_its_last_two_hundred_lines()
    {
        var log = bench.Add<javacallclient>();
        for (var i = 0; i < 300; i++)
            log.ulog($"{i}");
        Assert.Equal(Enumerable.Range(100, 200), log.msg.Split('\n').Select(int.Parse));
    }

    /// <summary>
    /// Network names count by exact case, so "wifi" gives NONE. An answer from InstallApk is the
    /// reason for a refusal and lands among the errors; on a desktop the phone is not asked and
    /// another error takes its place.
    /// </summary>
    [Theory]
    [InlineData("WIFI", NetworkType.WIFI)]
    [InlineData("GPRS", NetworkType.GPRS)]
    [InlineData("wifi", NetworkType.NONE)]
    public void A_phone_tells_its_network_and_why_a_package_is_refused(string answer, NetworkType network)
    {
        device.More = (method, arguments) =>
            method == "GetNetWorkType" ? answer
            : method == "InstallApk" ? $"no file {arguments[0]}"
            : null;
        Assert.Equal(network, DownloadInstall.GetNetworkType());
        var install = bench.Add<DownloadInstall>();
        install.m_ApkPath = "new.apk";
        install.Install();
        PlatformUtils.EnviormentTy = EnviormentType.Standalone;
        install.Install();
        Assert.Equal(["no file new.apk", "非安卓，不能调用安卓安装"], bench.TakeErrors());
    }

    [Fact]
    public void A_panel_stands_above_the_keyboard_while_one_writes_in_it()
    {
        // Captured by the answer below, so a later change is what the panel sees next. The
        // keyboard takes the rest of the 1920: 1200 visible means 720 covered.
        int? visible = 1200; // of 1920
        device.More = (method, _) => method == "getWindowVisibleDisplayFrame" ? visible : null;
        var panel = bench.Add<WindowAdaptMobileKeyBoard>();
        panel.Node.PlaceFromTopLeft(100, 1400, 800, 400); // its lower edge 120 above the screen's
        var field = new SceneObject("field", panel.Object).Add<InputField>();
        // World height counts from the middle of the canvas, so half its height is added to
        // measure from the bottom edge. Two frames let the panel notice the change and move.
        float Lower()
        {
            bench.Host.Frames(2);
            return panel.Node.ToWorld(new(panel.Node.Rect.Min, 0)).Y + Stage.Canvas.Y / 2;
        }
        Assert.Equal(120, Lower());
        field.HasFocus = true;
        // With the focus the lower edge stands 180 above the keyboard, at 900. When the keyboard
        // shrinks to 300 it follows down to 480, and without focus it returns to its own place at
        // 120.
        Assert.Equal(720 + 180, Lower());
        visible = 1920 - 300;
        Assert.Equal(300 + 180, Lower());
        field.HasFocus = false;
        Assert.Equal(120, Lower());
    }

    /// <summary>What loaded logic relies on.</summary>
    [Fact]
    public void The_types_that_logic_shares_with_its_host_are_there()
    {
        // Names without namespace or type parameters. Removing or renaming one of these types
        // breaks logic that was built against it, even if nothing here uses it.
        string[] shared =
        [
            "AdsSdkOneWay",
            "ClassBaseUtils",
            "ContentParentSizeFit",
            "DestroySelf",
            "EyeBlinkEffect",
            "FileBaseUtils",
            "IAdsSDK",
            "ILSDKBase",
            "JavaHelper",
            "JobMgr",
            "LoadDllHelper",
            "MainLauncher",
            "NetUtils",
            "NumScrollTool",
            "Part_AchieveTips",
            "Part_UpTips",
            "PlatformUtils",
            "ProgressScrollFilled",
            "PurcharseReceipt",
            "Purchaser",
            "SpritePrefab",
            "TClassEx",
            "TDebug",
            "TUtilityBase",
            "TUtils",
            "TextButton",
            "TextScrollView",
            "TextScroller",
            "TextSpacing",
            "UIAnimationBaseCtrl",
            "UIScroller",
            "UIViewBase",
            "ValueViewBase",
            "WindowView",
        ];
        Assert.Empty(
            shared.Except(
                typeof(MainLauncher)
                    .Assembly.GetExportedTypes()
                    .Concat(typeof(Packet).Assembly.GetExportedTypes())
                    .Concat(typeof(Component).Assembly.GetExportedTypes())
                    .Select(type => type.Name.Split('`')[0])
            )
        );
    }
}
