/*
 * Plays the whole way from the first start of the client to the lobby, through its real windows
 * and against a test server. Each test starts at the login window, closes the notice and mostly
 * registers a passport with the helpers, then leaves that way at one point: a wrong password, an
 * unproven identity, an older account, a lost password. Server commands set up what a player
 * cannot cause, and Restart starts the client anew to show what it has remembered. Nearly every
 * step waits with Until for a window or message, because answers come over the connection some
 * frames later.
 */
using Engine;

namespace Client.Tests;

/// <summary>
/// xUnit makes a new instance for each test and each row of a theory, so each gets its own game and
/// server. That is why several tests can register the same account name.
/// </summary>
public sealed class FirstStartTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    static UIRootMgr Root => UIRootMgr.Instance!;
    /// <summary>
    /// Empty when there is no message box or it is closed, so comparing with "" asserts that no
    /// message is open.
    /// </summary>
    static string Box => UIRootMgr.Instance?.MessageBox is { Object.Active: true } box ? box.Content : "";

    /// <summary>
    /// Empties the field before it is tapped and typed into, because the login fields can still
    /// hold a remembered account or password and the new text would be added to it.
    /// </summary>
    void Write(string field, string text)
    {
        game.Host.Find<InputField>(field).Value = "";
        game.Tap(field);
        game.Host.Type(text);
    }

    /// <summary>
    /// Returns as soon as nothing is loading, whether the account was accepted or refused. The
    /// caller therefore has to wait for what it expects: the server window, or the message that the
    /// account is taken.
    /// </summary>
    void Register(string account, string password)
    {
        game.Until(() => game.Shows("Window_Login BtnRegister") && !Root.IsLoading);
        game.Tap("Window_Login BtnRegister");
        Write("RegisterPanel AccountInput", account);
        Write("RegisterPanel PasswordInput", password);
        Write("RegisterPanel ConfirmPasswordInput", password);
        game.Tap("RegisterPanel BtnRegister");
        game.Until(() => !Root.IsLoading);
    }

    /// <summary>
    /// The notice lies over the login window after the first start, so tests close it before they
    /// touch anything else. After a restart it does not come again unless the remembered version is
    /// reset.
    /// </summary>
    void CloseNotice()
    {
        game.Until(() => game.Shows("Window_ServerNotice") && !Root.IsLoading);
        game.Tap("Window_ServerNotice TBtnOk");
    }

    /// <summary>From the empty slot to the lobby.</summary>
    void BeginStory()
    {
        // Expects the role window with an empty slot. Selecting an empty slot leads into the
        // story, whereas a slot with a role goes straight to the lobby.
        game.Tap("Window_ChooseRole Part_RoleSaveItem BtnSelect");
        game.ReadStory();
        game.Tap("Window_CreateRole StoryBgBtn");
        game.Until(() => game.Shows("LobbySceneMainUIMgr"));
    }

    /// <summary>
    /// Goes through consent, the queue and the story once, then restarts and comes back with none
    /// of them. Capitals are used in the account name because it is expected back in lower case.
    /// </summary>
    [Fact]
    public void A_new_player_comes_into_the_lobby_and_needs_no_password_the_next_time()
    {
        game.UntilLogin();
        CloseNotice();
        Register("ABCdef1", "secret77");

        // no server without consent, no tick without having read
        game.Until(() => game.Shows("Window_ChooseServer"));
        game.Tap("Window_ChooseServer CurServer BtnChoose");
        Assert.Equal("请先阅读并勾选同意下方用户服务协议和隐私政策", Box);
        game.Confirm();
        // The tick takes two rounds. The first tap on BtnAgree asks for the privacy policy and
        // confirming opens it; the second asks for the user agreement in the same way. After the
        // second text the consent is set without a third tap.
        foreach (var text in (string[])["请先阅读隐私政策", "请先阅读用户服务协议"])
        {
            game.Tap("Window_ChooseServer BtnAgree");
            Assert.Equal(text, Box);
            game.Confirm();
            game.Tap("Window_Privacy BtnOk");
        }
        Assert.True(Window_ChooseServer.AgreePricacy); // both texts are what the tick stands for
        // A stale 9 is planted so that the wait message must come from the server's new answer. If
        // the old number survived, the box would show place 9 and the next Until would not be met.
        Panel_LoginPassport.CurNeedWaitNum = 9; // of a queue that somebody has left by logging out
        game.Server.Command("queue 3");
        game.Tap("Window_ChooseServer CurServer BtnChoose");
        static string Waits(int place) => LobbyDialogue.GetDescStr("desc_login_wait", $"{place}");
        // The place counts down from 3 while the test is looking, so any of the three texts will
        // do. Waiting for 3 alone could miss it.
        game.Until(() => Box == Waits(3) || Box == Waits(2) || Box == Waits(1)); // a busy machine may miss some
        game.Until(() => game.Shows("Window_ChooseRole"));
        // Nobody has confirmed the wait message, so it must have closed by itself when the turn
        // came.
        Assert.Equal("", Box);
        Assert.Equal("创建新角色", game.Read("Window_ChooseRole Part_RoleSaveItem TextNull"));
        BeginStory();
        // The map is opened behind the loading bar, so both conditions are needed before the
        // lobby's controls can be judged.
        game.Until(() => game.Shows("Window_DungeonMap NodeRoot") && !Root.Window_LoadBar.Object.Active);
        game.Host.Frames(30);
        Assert.True(LobbySceneMainUIMgr.Instance!.LogAbove.IsAlive()); // the first realm tells where to go
        Assert.False(game.Shows("LobbyTop BtnAddGold"));
        // The account was registered as ABCdef1 and is kept as abcdef1.
        Assert.Equal(
            (Hero.Sex.Female, "abcdef1"),
            (PlayerPrefsBridge.Instance.PlayerData.Sex, PlayerPrefsBridge.Instance.PlayerPassportAccount)
        );
        // The stored password carries the prefix "protected:", which is cut off because
        // Secrets.Open takes just the part behind it.
        var kept = Prefs.GetText("PassportPassword")["protected:".Length..];
        Assert.Equal("secret77", Secrets.Open(kept)); // nobody reads it in the file

        // The version of the last notice shown is remembered. Without this reset CloseNotice would
        // wait for a window that does not come.
        Prefs.Set("ShowedNoticeVersion", 0); // there is another notice
        game.Restart();
        // The server window is reached without Register or any login, which shows that the
        // remembered passport was used.
        game.Until(() => game.Shows("Window_ChooseServer"));
        CloseNotice();
        game.Tap("Window_ChooseServer CurServer BtnChoose");
        game.Until(() => game.Shows("Window_ChooseRole"));
        Assert.Equal("姓名: 无名", game.Read("Window_ChooseRole Part_RoleSaveItem TextName"));
        // The slot now holds a role, so the lobby follows directly and BeginStory must not be used
        // here.
        game.Tap("Window_ChooseRole Part_RoleSaveItem BtnSelect");
        game.Until(() => game.Shows("LobbySceneMainUIMgr"));
    }

    /// <summary>
    /// Both refusals must leave the windows usable: after each message the test carries on from
    /// where it stands, without a restart.
    /// </summary>
    [Fact]
    public void A_wrong_password_and_a_taken_account_are_told_and_the_player_goes_on()
    {
        game.UntilLogin();
        CloseNotice();
        Register("first001", "secret77");
        game.Until(() => game.Shows("Window_ChooseServer"));
        game.Tap("Window_ChooseServer BtnSwitchPassport");

        // The name was registered a moment ago with another password. The second attempt must not
        // change it, which the login with secret77 at the end proves.
        Register("first001", "other888");
        game.Until(() => Box == "这个账号已经有人用了。");
        game.Confirm();
        game.Tap("RegisterPanel BtnExit");

        // Just the password is typed. The account field has to hold first001 from the registration
        // already, otherwise no password would fit.
        Write("LoginPassport PasswordInput", "wrong999");
        game.Tap("LoginPassport BtnLogin");
        game.Until(() => Box == "密码不对。");
        game.Confirm();
        Write("LoginPassport PasswordInput", "secret77");
        game.Tap("LoginPassport BtnLogin");
        game.Until(() => game.Shows("Window_ChooseServer"));
    }

    /// <summary>
    /// Sets up one obstacle after another for the same account: no known identity, an age under 18,
    /// an old token and a closed server. Each must show its message and leave a control that leads
    /// on.
    /// </summary>
    [Fact]
    public void What_stops_a_returning_player_is_told_and_leaves_a_way_on()
    {
        game.UntilLogin();
        CloseNotice();
        Register("first001", "secret77");
        game.Until(() => game.Shows("Window_ChooseServer"));

        // somebody has to know who plays
        game.Server.Command("identity first001 unknown");
        // The identity is looked at when the passport signs in, so the command takes effect with
        // the next start.
        game.Restart();
        game.Until(() => game.Shows("Window_Identify"));
        Write("Window_Identify NameInput", "许迟");
        // The birth date stands in digits 7 to 14 of the number. This one makes the player exactly
        // 17 today, and the refusal is expected right after the tap, without waiting for an
        // answer.
        Write("Window_Identify IDInput", $"110101{Clock.Now.AddYears(-17):yyyyMMdd}001X");
        game.Tap("Window_Identify BtnOk");
        Assert.Equal("认证失败，输入身份信息未满18岁", Box);
        game.Confirm();
        // Born on 1 January 1990 and so of age. This time the message is waited for, and the
        // server window follows without another login.
        Write("Window_Identify IDInput", "11010119900101001X");
        game.Tap("Window_Identify BtnOk");
        game.Until(() => Box == "实名认证成功");
        game.Confirm();
        game.Until(() => game.Shows("Window_ChooseServer"));

        // who is under age plays in the evening before a free day only
        game.Server.Command("identity first001 minor");
        // Monday(2) plus four days of 86,400,000 milliseconds each is the Friday of that week.
        var friday = game.Server.Monday(2) + 4 * 86_400_000L;
        // The second argument is in hours: 22 is ten in the evening and too late for a minor,
        // while 20.5 further down is half past eight and is let in.
        game.Server.TurnTo(friday, 22);
        game.Restart();
        game.Until(() => Box.StartsWith("未成年人", StringComparison.Ordinal));
        game.Confirm();
        // After the message the player stands at the login again and is not stuck on an empty
        // screen.
        Assert.True(game.Shows("LoginPassport BtnLogin"));
        game.Server.TurnTo(friday, 20.5);
        game.Restart();
        game.Until(() => game.Shows("Window_ChooseServer"));

        // the token is no longer good, the remembered password is
        Panel_LoginPassport.PassportToken = "old";
        game.Restart();
        game.Until(() => Box == "通行证验证失败，请重新登录");
        game.Confirm();
        // Nothing is typed before this tap, so the login works with the remembered account and
        // password.
        game.Tap("LoginPassport BtnLogin");
        game.Until(() => game.Shows("Window_ChooseServer"));

        // Without consent the tap on the server would show the request to read the texts and not
        // the server's state.
        TestGame.Agree();
        foreach (
            var (status, text) in new[]
            {
                (ServerAreaInfo.EnterStatus.Full, "full"),
                (ServerAreaInfo.EnterStatus.Maintenance, "maintenance"),
                (ServerAreaInfo.EnterStatus.NoOpen, "notopen"),
            }
        )
        {
            // Changes the entry in the client's own list, so no server has to be full or closed.
            // The warning is expected directly after the tap.
            ServerInfo.ServerList[0].Status = (int)status;
            game.Tap("Window_ChooseServer CurServer BtnChoose");
            Assert.Equal(LobbyDialogue.GetDescStr($"desc_warn_server_{text}"), Box);
            game.Confirm();
        }
    }

    /// <summary>
    /// The older way in has an account and a server of its own choosing. The test makes a role that
    /// way, then joins the older account to a new passport and looks for the same role there.
    /// </summary>
    [Fact]
    public void An_older_account_opens_its_server_or_comes_to_a_passport()
    {
        game.UntilLogin();
        CloseNotice();
        Register("older001", "secret77");
        game.Until(() => game.Shows("Window_ChooseServer"));
        game.Tap("Window_ChooseServer BtnSwitchPassport");
        game.Tap("Window_Login BtnLoginOld");
        game.Tap("Window_Login ChooseServerOld BtnChoose");
        game.Until(() => !Root.IsLoading);
        Write("LoginAccount AccountInput", "older001");
        Write("LoginAccount PasswordInput", "secret77");
        game.Tap("LoginAccount BtnLoginOld");
        // The server was chosen before the login here, so the role window follows without
        // Window_ChooseServer.
        game.Until(() => game.Shows("Window_ChooseRole"));
        BeginStory();

        // Register waits for the login window, so this also shows that the older login does not
        // sign in to a passport at the next start.
        game.Restart();
        Register("newer001", "secret88");
        game.Until(() => game.Shows("Window_ChooseServer"));
        TestGame.Agree();
        // Makes the server ask for an older account when this passport enters, which opens the
        // BlindAccount panel in place of the role window.
        game.Server.Command("bind");
        game.Tap("Window_ChooseServer CurServer BtnChoose");
        game.Until(() => game.Shows("BlindAccount BtnBlind"));
        game.Tap("BlindAccount BtnBlind"); // the fields know the older account from last time
        game.Confirm();
        game.Until(() => game.Shows("Window_ChooseRole"));
        // The slot shows the role made through the older account. A passport with no role would
        // offer to create one.
        Assert.Equal("姓名: 无名", game.Read("Window_ChooseRole Part_RoleSaveItem TextName"));
    }

    /// <summary>
    /// A phone has to be bound before it can help, so the first half plays into the lobby and binds
    /// it, and the second half starts without a token and resets the password by it.
    /// </summary>
    [Fact]
    public void A_forgotten_password_is_replaced_with_a_code_from_the_bound_phone()
    {
        game.UntilLogin();
        CloseNotice();
        Register("first001", "secret77");
        game.Until(() => game.Shows("Window_ChooseServer"));
        TestGame.Agree();
        game.Tap("Window_ChooseServer CurServer BtnChoose");
        game.Until(() => game.Shows("Window_ChooseRole"));
        BeginStory();
        game.Until(() => Window_Guide.IsGuiding && !Root.Window_LoadBar.Object.Active); // through the first realm, which waits
        // The guide has opened windows of its own. They are closed so that the taps reach the
        // window for the phone.
        Root.CloseAllOpenWin();
        Root.Open<Window_BindPhone>()!.OpenWindow(true);
        AskForCode("Window_BindPhone", "PhoneInput", "CodeInput", "GetCodeTBtn");
        game.Tap("Window_BindPhone BindBtn");
        game.Until(() => !game.Shows("Window_BindPhone"));
        Assert.Null(Reminders.Current); // the code has served
        Assert.True(PlayerPrefsBridge.Instance.PlayerData.IsBindPhone);
        Root.Open<Window_System>()!.OpenWindow();
        game.Tap("Window_System TBtnGetReward");
        game.Until(() => !Root.IsLoading);
        // Exactly 100 diamonds, because the new player had none before the reward for the bound
        // phone.
        Assert.Equal(
            ("已领取", 100),
            (game.Host.Find<TextButton>("Window_System TBtnGetReward").TextBtn!.Value, PlayerPrefsBridge.Instance.PlayerData.Diamond)
        );

        // With the token left in place the restart would sign in by itself and the link for a
        // forgotten password would not be reached.
        Panel_LoginPassport.PassportToken = "";
        game.Restart();
        game.Until(() => game.Shows("Window_Login BtnFindAccount") && !Root.IsLoading);
        game.Tap("Window_Login BtnFindAccount");
        game.Tap("Window_ResetPassword BtnResetPassword");
        Write("Window_ResetPassword ResetPasswordAccountInput", "first001");
        AskForCode("Window_ResetPassword", "ResetPasswordPhoneInput", "ResetPasswordCodeInput", "GetCodeTBtn");
        Write("Window_ResetPassword ResetPasswordPasswordInput", "another88");
        Write("Window_ResetPassword ResetPasswordConfirmPasswordInput", "another88");
        game.Tap("Window_ResetPassword ResetPasswordBtn");
        game.Until(() => Box == "重置密码成功");
        game.Confirm();
        game.Tap("LoginPassport BtnLogin"); // with the new one, which is remembered
        game.Until(() => game.Shows("Window_ChooseServer"));

        // Asks for a code and types it in. The code comes as a reminder on the device with the
        // phone number as its text and the code in its title after "验证码 ", which is cut off by its
        // length. The button must show the 60 seconds until the next request.
        void AskForCode(string window, string phone, string field, string button)
        {
            Write($"{window} {phone}", "13800000000");
            game.Tap($"{window} {button}");
            game.Until(() => !Root.IsLoading);
            Assert.Equal("60秒", game.Host.Find<TextButton>($"{window} {button}").TextBtn!.Value);
            Assert.Equal("13800000000", Reminders.Current!.Text);
            Write($"{window} {field}", Reminders.Current.Title["验证码 ".Length..]);
        }
    }

    /// <summary>
    /// Covers an empty name, one of seven characters, one with a space and one that is not accepted
    /// for what it says. The reason must be there right after the tap, since nothing waits for an
    /// answer.
    /// </summary>
    [Theory]
    [InlineData("", "请输入想要创建的名称")]
    [InlineData("一二三四五六七", "输入名称过长")]
    [InlineData("a b", "这个名字不便写进名册。")]
    [InlineData("小许迟", "这个名字不便写进名册。")]
    public void A_name_that_cannot_be_is_refused_with_its_reason(string name, string reason)
    {
        game.UntilLogin();
        CloseNotice();
        Root.Open<Window_CreatName>()!.OpenWindow(false);
        Write("Window_CreatName NameInput", name);
        game.Tap("Window_CreatName BtnOk");
        Assert.Equal(reason, Box);
    }
}
