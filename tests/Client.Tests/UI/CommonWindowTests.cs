/*
 * Drives the message box, loading screen, load bar, tips, badges and story page through a window
 * manager that runs without a screen. The test runner makes a new instance for each test, so each
 * gets its own TestWindows, which Dispose takes down. Tests call a window or tap a control by its
 * path, let frames pass, then read back what shows. Time is counted in frames, thirty to a second.
 */
using System.Numerics;
using Engine;

namespace Client.Tests;

/// <summary>What lies above all windows: questions, waiting, tips.</summary>
public sealed class CommonWindowTests : IDisposable
{
    readonly TestWindows game = new();
    Headless Host => game.Host;
    UIRootMgr Root => game.Root;
    Window_MessageBox Box => Root.MessageBox;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_question_runs_what_its_button_stands_for()
    {
        var done = "";
        Box.ShowInfo_HaveCancel(
            "继续？",
            "算了",
            () =>
            {
                done += "ok ";
                // Opening a message from inside the callback checks the order: were the box closed
                // after the callback, this text would vanish with it.
                Box.ShowInfo_OnlyOk("好", Color.Black);
            },
            () => done += "cancel "
        );
        Assert.Equal(
            ("继续？", "算了", "确 认"),
            (Host.Read("Window_MessageBox ConditionText"), Host.Read("BtnCancel Text"), Host.Read("BtnOk Text"))
        );
        Host.Tap("Window_MessageBox BtnOk");
        Assert.Equal("好", Box.Content); // closed first, so the new message stays
        // A lone button moves to the middle.
        Assert.Equal(0, Box.Btn_Ok.Node.Position.X);
        Assert.False(Host.Shows("BtnCancel"));
        Host.Tap("Window_MessageBox BtnOk");
        Assert.False(Host.Shows("Window_MessageBox ConditionText"));

        // Here the callback belongs to the cancel button, which falls back to its usual label.
        Box.ShowInfo_HaveCancel("继续？", null, () => done += "cancel ");
        Assert.Equal("取 消", Host.Read("BtnCancel Text"));
        Host.Tap("Window_MessageBox BtnCancel");
        // The first box added only "ok ", so its cancel callback did not run.
        Assert.Equal("ok cancel ", done);
    }

    [Fact]
    public void A_held_button_is_darker_and_letting_go_beside_it_does_nothing()
    {
        Box.ShowInfo_OnlyOk("三思", Color.Black);
        // Pictures are compared whole, so the box has to be at rest before the first one is taken.
        Host.Frames(8);
        var at = Box.Btn_Ok.Node.WorldPosition.AsVector2();
        // Draws a frame before the photo, so that input sent just before can show in it.
        byte[] Picture()
        {
            Host.Frame();
            return Host.Stage.Photo(270, 480);
        }
        var free = Picture();
        Host.Stage.Send(new(InputKind.Down, at));
        Assert.NotEqual(free, Picture());
        // Only the height changes, which takes the finger off the button; the look goes back and
        // the box stays open.
        Host.Stage.Send(new(InputKind.Up, at with { Y = 900 }));
        Assert.Equal(free, Picture());
        Assert.Equal("三思", Box.Content);
    }

    [Fact]
    public void A_button_that_counts_down_opens_at_the_end_or_with_the_next_message()
    {
        Box.ShowInfo_HaveCancel_OkTimeDown("三思", null, 2);
        Assert.Equal(("等待2s", false), (Host.Read("BtnOk Text"), Box.Btn_Ok.Reacts));
        // 31 frames are just over one second, enough for one step of the count: 2 to 1, then 1 to
        // the normal label and a button that reacts.
        Host.Frames(31);
        Assert.Equal("等待1s", Host.Read("BtnOk Text"));
        Host.Frames(31);
        Assert.Equal(("确 认", true), (Host.Read("BtnOk Text"), Box.Btn_Ok.Reacts));
        Box.ShowInfo_HaveCancel_OkTimeDown("三思", null, 2);
        // Replaces the message in mid-count. If the old count still ran, 40 frames later the label
        // would read as a wait of one second.
        Box.ShowInfo_OnlyOk(null, "罢了", Color.Red, "知道了");
        Host.Frames(40);
        Assert.Equal(("知道了", true), (Host.Read("BtnOk Text"), Box.Btn_Ok.Reacts));
    }

    [Fact]
    public void A_text_from_another_thread_shows_in_the_next_frame()
    {
        var other = new Thread(() =>
        {
            Box.AddShowMsg_OnlyOk("一");
            Box.AddShowMsg_OnlyOk("连接失败");
        });
        other.Start();
        // Waiting for the thread makes sure that both texts are there before the frame; the later
        // one is what remains showing.
        other.Join();
        Host.Frame();
        Assert.Equal("连接失败", Box.Content);
        Box.CloseWindow();
        // Another frame shows that no text is left over to open the box again.
        Host.Frame();
        Assert.False(Box.Object.Active);
    }

    [Fact]
    public void A_long_message_gets_a_longer_sheet()
    {
        Box.ShowInfo_OnlyOk(new string('山', 600), Color.Black);
        var text = Host.Find<Text>("Window_MessageBox ConditionText");
        var ok = Box.Btn_Ok.Node;
        Assert.True(text.PreferredHeight <= text.Node.Height);
        // Y grows upwards, so the lower edge of the text must not lie beneath the upper edge of
        // the button.
        Assert.True(text.Node.WorldPosition.Y - text.Node.Height / 2 >= ok.WorldPosition.Y + ok.Height / 2);
    }

    [Fact]
    public void A_request_blocks_at_once_shows_later_and_gives_up_in_real_time()
    {
        // Speeds up game time to tell the two clocks apart. The first 320 frames are under 11 real
        // seconds but 160 scaled ones, and the box must still be closed then; it opens within the
        // next 1300 frames.
        Clock.Scale = 15;
        Root.IsLoading = true;
        Host.Frames(10);
        Assert.True(Host.Shows("Window_Loading TransparentImage"));
        Host.Frames(10);
        Assert.False(Host.Shows("Window_Loading TransparentImage"));
        Assert.Equal(default, Host.Find("Window_Loading Mask").Node.Position);
        Host.Frames(300);
        Assert.False(Box.Object.Active);
        Host.Frames(1300);
        // Giving up shows the message but leaves IsLoading set.
        Assert.Equal(("服务器连接超时，请重新登录", true), (Box.Content, Root.IsLoading));
        // The scale is static and would carry over into other tests.
        Clock.Scale = 1;
    }

    [Fact]
    public void The_load_bar_follows_what_loads()
    {
        var bar = Root.Window_LoadBar;
        var done = 0;
        // Rounds to 100% although IsDone is still false; the number alone does not end the
        // loading.
        var data = new Window_LoadBar.AsyncData { Desc = "加载游戏场景", Progress = .996f };
        bar.Init(data, () => done++);
        Host.Frame();
        Assert.Equal("加载游戏场景   100%", Host.Read("Window_LoadBar DescText"));
        bar.Fresh(0, 1, .5f, "正在进入秘境", () => done += 10); // drops what it followed
        // Finishes the data that the bar no longer follows. Its callback would add 1, so a total
        // of 10 below proves that it was dropped.
        data.IsDone = true;
        // Eight frames of the fifteen in half a second give about .53.
        Host.Frames(8);
        Assert.InRange(bar.GetCurPct(), .4f, .6f);
        Host.Frames(10);
        Assert.Equal((1, 10), (bar.GetCurPct(), done));
        // Data that is already done runs its callback and closes the bar in the next frame: 10 + 1
        // = 11.
        bar.Init(data, () => done++);
        Host.Frame();
        Assert.Equal((11, false), (done, bar.Object.Active));
    }

    [Fact]
    public void Tips_take_turns_or_stand_side_by_side()
    {
        int Shown() => Host.Find("Window_UpTips Root").Children.Count(o => o.Get<Part_UpTips>() != null && o.Active);
        Root.Window_UpTips.InitTips("", Color.Red);
        Root.Window_UpTips.InitTips("一", Color.Red);
        Root.Window_UpTips.InitTips("二", Color.Red);
        // Without the last argument a new tip takes the place of the one before, so one is left of
        // three.
        Assert.Equal((1, "二"), (Shown(), Host.Read("Part_UpTips TipsText")));
        Root.Window_UpTips.InitTips("三", Color.Red, true);
        Assert.Equal(2, Shown());
        Host.Frames(80);
        Assert.Equal(0, Shown());
    }

    [Fact]
    public void A_badge_stands_on_the_upper_right_corner_and_goes_with_its_host()
    {
        var host = new SceneObject("host", Root.MyViewObj.NormalWindowRoot.Object);
        host.Node.Size = new(200, 80);
        // Clearing a badge that was never set must not create one.
        BadgeTips.SetBadgeViewFalse(host.Node);
        Assert.Empty(host.Children);
        Assert.True(BadgeTips.CheckIdToBadge(host.Node, 3, [1, 3]));
        var badge = Assert.Single(host.Children);
        // Half of the 200 by 80 host is 100 and 40; the badge sits 15 and 25 inside that corner.
        Assert.Equal((new(85, 15, 0), BadgeTips.BadgeTag), (badge.Node.Position, host.Tag));
        // An id that does not match hides the badge but keeps the object for later.
        Assert.False(BadgeTips.CheckIdToBadge(host.Node, 3, 4));
        Assert.False(badge.Active);
        BadgeTips.SetBadgeView(host.Node);
        // Hiding the host switches the badge off for good: showing the host again does not bring
        // it back.
        host.SetActive(false);
        host.SetActive(true);
        Assert.False(badge.Active);
    }

    [Fact]
    public void A_story_page_writes_itself_and_closes_with_a_blink()
    {
        Tables.Load();
        Root.Open<Window_FullScreenDialog>()!.OpenWindow(Window_FullScreenDialog.DialogType.EnterWorldCreator);
        const string hint = "Window_FullScreenDialog ContinueTipsText";
        Host.Frames(30);
        // About one second of writing. After the tap the next second adds 35 to 48 characters,
        // roughly three times as many.
        Assert.InRange(Host.Read("DescText").Length, 12, 15);
        Host.Tap("StoryBgBtn"); // hurries
        Host.Frames(30);
        Assert.InRange(Host.Read("DescText").Length, 50, 60);
        Assert.False(Host.Shows(hint));
        Host.Until(() => Host.Shows(hint));
        // The same button hurries the text while it is being written and closes the page once the
        // hint shows.
        Host.Tap("StoryBgBtn");
        // The window is gone at once, while the lids of the blink live under TopRoot and outlast
        // it.
        Assert.Equal((false, true), (Host.Shows("Window_FullScreenDialog"), Host.Shows("TopRoot lid-top")));
        Host.Frames(70);
        Assert.False(Host.Shows("TopRoot lid-top"));
    }
}
