/*
 * Runs the whole client against a test server and a scripted store SDK, and checks how a login
 * ends for different stores. The constructor brings the game to its login and then makes the
 * device with the key of that server, so that both agree on signatures. A test picks a store with
 * Open, which builds the SDK bridge anew, then taps buttons or lets the device send events. It
 * waits with game.Until for the windows or the message box that must follow. Channel and bridge
 * are static state, so a test has to call Open before it relies on them.
 */
using Engine;

namespace Client.Tests;

/// <summary>Logins through the SDK of a store, each of which has its own way.</summary>
public sealed class StoreLoginTests : IDisposable
{
    readonly TestGame game = new();
    readonly ScriptedDevice device;

    public StoreLoginTests()
    {
        game.UntilLogin();
        game.Press("Window_ServerNotice TBtnOk");
        device = new(game.Server.StoreKey, ChannelGroupType.Self);
    }

    /// <summary>
    /// Goes backwards through the constructor: the device was made with the key of the game's
    /// server, so it ends before the game does.
    /// </summary>
    public void Dispose()
    {
        device.Dispose();
        game.Dispose();
    }

    static UIRootMgr Root => UIRootMgr.Instance!;
    /// <summary>
    /// Empty while no message box is on the screen, also when a closed one still exists but is
    /// inactive. Waiting for a text therefore needs no null check.
    /// </summary>
    static string Box => Root.MessageBox is { Object.Active: true } box ? box.Content : "";

    /// <summary>As if this build had been made for that store.</summary>
    void Open(ChannelGroupType group, bool byItself = true)
    {
        // Group and flag are set before Init and OpenLoginWindow, so the new bridge starts with
        // them. Remove comes first because a test may open several stores one after the other.
        AppSetting.ChannelGroup = group;
        Window_PlatformLogin.CanAutoLogin = byItself;
        GameSDKBridge.Instance.Remove();
        GameSDKBridge.Instance.Init();
        GameSDKBridge.Instance.OpenLoginWindow();
    }

    [Theory]
    [InlineData(ChannelGroupType.OPPO)]
    [InlineData(ChannelGroupType.UC)]
    [InlineData(ChannelGroupType.HuaWei)]
    [InlineData(ChannelGroupType.Vivo)]
    [InlineData(ChannelGroupType.Mi)]
    [InlineData(ChannelGroupType.Qos)]
    [InlineData(ChannelGroupType.YiJie)]
    [InlineData(ChannelGroupType.YingYongBao, "BtnLoginQQ")]
    public void The_account_of_the_store_opens_the_server_list(ChannelGroupType group, string button = "BtnLoginNormal")
    {
        // The same button fails first and then succeeds, which shows that a refused login leaves
        // the window usable.
        device.Result = "failed";
        Open(group, byItself: false);
        game.Tap($"Window_PlatformLogin {button}");
        game.Until(() =>
            game.Shows("Window_UpTips") && game.Host.Find("Window_UpTips").Below().Any(o => o.Get<Text>()?.Value == "登录失败。玩家取消")
        );
        device.Result = "success";
        game.Tap($"Window_PlatformLogin {button}");
        // The server list alone is not enough: the login window must be gone and loading over
        // before the logout below.
        game.Until(() => game.Shows("Window_ChooseServer") && !game.Shows("Window_PlatformLogin") && !Root.IsLoading);

        // the window that changes the account leads back to the store's login, which then waits for the player
        GameSDKBridge.Instance.SDKLogout(false);
        if (group == ChannelGroupType.Vivo)
            Assert.NotEqual("", ChannelSDKMyActivity.token);
        game.Until(() => game.Shows($"Window_PlatformLogin {button}"));
    }

    [Fact]
    public void A_login_that_the_store_has_not_signed_is_refused()
    {
        // The hook sees a call to the SDK first. It answers "login" itself with an empty text,
        // after sending its own result; null leaves other calls to the device.
        device.More = (method, _) =>
        {
            // A token is the user's name, a dot and a signature. Here the store reports success,
            // but "00" is no signature made with the key, so the server has to refuse.
            if (method == "login")
                device.Send("EVENT_LOGIN_RESULT", ("result", "success"), ("channeluserid", "somebody"), ("token", "somebody.00"));
            return method == "login" ? "" : null;
        };
        Open(ChannelGroupType.OPPO);
        game.Until(() => Box != "");
        Assert.Equal((false, false), (Root.IsLoading, game.Shows("Window_ChooseServer")));
    }

    [Theory]
    [InlineData(ChannelGroupType.HuaWei, "Event_EXTRA_FUNCTION", "func:playerAdult,result:false", "进入游戏失败，玩家未满18岁")]
    [InlineData(ChannelGroupType.HuaWei, "Event_EXTRA_FUNCTION", "func:initFailed,result:noNetwork", "网络不可用，请先检查网络环境后重试")]
    [InlineData(ChannelGroupType.Vivo, "EVENT_IDENTIFY", "result:success,isAdult:0", "玩家未满18岁")]
    [InlineData(ChannelGroupType.Qos, "EVENT_IDENTIFY", "result:failed,detail:超时", "实名认证信息查询失败，超时")]
    public void Who_may_not_play_is_told_why(ChannelGroupType group, string function, string entries, string told)
    {
        Open(group, byItself: false);
        // Turns "func:playerAdult,result:false" into the pairs (func, playerAdult) and (result,
        // false). Names and values may therefore hold neither a comma nor a colon.
        device.Send(function, [.. entries.Split(',').Select(entry => (entry.Split(':')[0], entry.Split(':')[1]))]);
        game.Until(() => Box == told);
    }

    [Fact]
    public void What_opens_an_account_does_not_reach_the_log()
    {
        List<string> lines = [];
        void Read(LogEntry entry)
        {
            // Entries can be raised on other threads, hence the lock around the list.
            lock (lines)
                lines.Add(entry.Text);
        }
        // The right side of the next assignment is evaluated first, so level keeps the old value
        // while the log goes down to DEBUG, where it says the most. The finally block puts it
        // back.
        Log.Entry += Read;
        (TDebug.LogLevel, var level) = (TDebug.LogLevelType.DEBUG, TDebug.LogLevel);
        try
        {
            foreach (var group in (ChannelGroupType[])[ChannelGroupType.YiJie, ChannelGroupType.HuaWei, ChannelGroupType.YingYongBao])
            {
                Open(group);
                // The other two log in by themselves, as Open allows by default; this one waits
                // for a choice of account.
                if (group == ChannelGroupType.YingYongBao)
                    game.Tap("Window_PlatformLogin BtnLoginWX");
                game.Until(() => game.Shows("Window_ChooseServer"));
            }
            // A message with a real token is made to end as an error. Its text must show *** in
            // place of the token, and taking the error marks it as expected.
            Device.Tell("MyActivitySdkHelper", "SDKJavaCallClient", $$"""{"token":"{{device.Sign(device.User)}}"}""");
            game.Host.Frames(2);
            Assert.Contains("***", Assert.Single(game.TakeErrors()));
        }
        finally
        {
            Log.Entry -= Read;
            TDebug.LogLevel = level;
        }
        // Proves that the logins were logged at all; with an empty list the next check would pass
        // without meaning anything.
        Assert.Contains(lines, line => line.Contains("LoginResult"));
        Assert.DoesNotContain(lines, line => line.Contains(device.Sign(device.User)));
    }

    /// <summary>
    /// A space becomes %20 and not a plus, hex digits are small, and a character beyond ASCII gives
    /// its UTF-8 bytes: 迟 is e8 bf 9f.
    /// </summary>
    [Theory]
    [InlineData("Bi li\n", "Bi%20li%0a")]
    [InlineData("迟", "%e8%bf%9f")]
    public void Texts_go_into_an_address_byte_by_byte(string text, string expected) =>
        Assert.Equal(expected, APaymentHelperDemo.Code(text));
}
