using System.Reflection;
using LocalServer;

[assembly: CollectionBehavior(DisableTestParallelization = true)] // the client has one main thread and one of each manager

namespace Client.Tests;

/// <summary>The whole client without a window, through its real launcher.</summary>
public class TestGame : TestBench
{
    public static string Content { get; } =
        typeof(TestGame).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "Content").Value!;

    readonly Server? server;

    /// <summary>The local server, which takes commands.</summary>
    public Server Server => server!;

    /// <param name="contentHost">in place of the local server, which then does not run</param>
    public TestGame(string? contentHost = null)
        : base(Content)
    {
        if (contentHost == null)
            server = Server.Start(Path.Combine(Folder, "server"), Content, port: 0);
        AssetsLoader.ContentHost = contentHost ?? server!.Address;
        MainLauncher.Begin();
    }

    /// <summary>Steps until the login windows show.</summary>
    public void UntilLogin() => Until(() => GameLauncher.CurLauncherState == GameLauncher.LauncherState.Playing);

    /// <summary>As if the player had read both texts and then ticked that.</summary>
    public static void Agree()
    {
        Window_Privacy.AgreePrice0 = Window_Privacy.AgreePrice1 = true;
        Window_ChooseServer.AgreePricacy = true; // last: an open window takes the tick away while a text is unread
    }

    /// <summary>With the first hero of an account into the game.</summary>
    public void LogIn(string account)
    {
        EnterAccount(account);
        ChooseHero();
    }

    /// <summary>Up to the choice of a server, with the password that <see cref="RawPlayer"/> gives to each account.</summary>
    public void EnterAccount(string account)
    {
        UntilLogin();
        Agree();
        Press("Window_ServerNotice TBtnOk");
        Press("LoginPassport AccountInput");
        Host.Type(account);
        Press("LoginPassport PasswordInput");
        Host.Type("secret1");
        Press("LoginPassport BtnLogin");
    }

    /// <summary>Goes on as soon as the client knows who plays, as it does after a restart.</summary>
    public virtual void ChooseHero()
    {
        Press("Window_ChooseServer CurServer BtnChoose");
        Press("Window_ChooseRole Part_RoleSaveItem BtnSelect");
    }

    /// <summary>Taps it when it is there and nothing is being waited for.</summary>
    public void Press(string path)
    {
        while (true)
        {
            Until(() => Shows(path) && UIRootMgr.Instance is { IsLoading: false, Window_LoadBar.Object.Active: false }, path);
            Host.Frames(5); // the guide comes a frame after the window
            try
            {
                Tap(path);
                return;
            }
            catch (InvalidOperationException) when (UIRootMgr.Instance is { IsLoading: true }) { } // an open window asks by itself when its hour has come
        }
    }

    /// <summary>Says yes to the message box, or that it has been read.</summary>
    public void Confirm() => Press("Window_MessageBox BtnOk");

    public override void Restart()
    {
        base.Restart();
        MainLauncher.Begin();
    }

    protected override void Ended() => server?.Dispose();

    Line? line;

    /// <summary>Frames wait for nothing but what is on its way between client and server, and then no longer than a frame lasts.</summary>
    protected override void Pause()
    {
        if (GameLauncher.CurLauncherState == GameLauncher.LauncherState.Connect)
            return; // all is loaded, and a bar fills up
        if (server == null || GameClient.Instance is not { Traffic.Port: > 0 } client)
        {
            base.Pause();
            return;
        }
        SpinWait.SpinUntil(
            () =>
            {
                var traffic = client.Traffic;
                if (line?.Port != traffic.Port)
                    line = server.LineTo(traffic.Port);
                return traffic == (line?.Port, line?.Answered, line?.Sent);
            },
            33
        );
    }

    /// <summary>Taps it once the client knows all that the server has told so far.</summary>
    public void Tap(string path)
    {
        if (PlayerPrefsBridge.Instance?.PlayerData.PlayerUid is > 0 and var uid && server?.Do(() => server.Find(uid)?.Line) is { } line)
        {
            const NetCode_S soFar = (NetCode_S)short.MaxValue;
            var knows = false;
            GameClient.Instance.RegisterNetCodeHandler(soFar, _ => knows = true);
            line.Send(soFar, 0, null);
            Until(() => knows || !GameClient.Instance.IsConnected);
        }
        Host.Tap(path);
    }

    /// <summary>From the first page of a new hero's story to its last.</summary>
    public void ReadStory()
    {
        Until(() => Shows("Window_CreateRole ContinueTipsText"));
        Tap("Window_CreateRole StoryBgBtn");
        Until(() => Shows("Window_CreateRole WomanBtn"));
        Tap("Window_CreateRole WomanBtn"); // as somebody who still taps through the story
        Host.Frames(30);
        Assert.True(Shows("Window_CreateRole WomanBtn"));
        Tap("Window_CreateRole WomanBtn");
        Until(() => Shows("Window_CreateRole ContinueTipsText"));
    }

    public void UntilGuided(GuideTo step) =>
        Until(() => Window_Guide.IsGuiding && Window_Guide.Instance!.CurGuideStep == step && !UIRootMgr.Instance!.IsLoading, $"{step}");

    /// <summary>Touches a cell of a realm's map; who does not stand beside it takes one step towards it.</summary>
    public void TouchCell(int cell)
    {
        Until(() => Shows("Window_DungeonMap NodeRoot") && UIRootMgr.Instance is { IsLoading: false, Window_LoadBar.Object.Active: false });
        Host.Frames(10);
        var at = Host.Find($"Window_DungeonMap NodeRoot Part_DungeonMapItem#{cell}").Node.WorldPosition;
        Host.TapAt(new(at.X, at.Y));
    }

    /// <summary>Watches a battle at high speed until its end shows.</summary>
    public void UntilBattleEnds()
    {
        Until(() => Shows("Window_Battle"));
        Until(() =>
        {
            if (!Shows("EndTBtn"))
                BattleMgr.PLAY_TIME_SCALE = 8;
            return Shows("EndTBtn");
        });
    }

    public string Read(string path) => Host.Read(path);

    public bool Shows(string path) => Host.Shows(path);

    public void Save(string png) => Host.Save(png);
}
