using System.Collections;
using System.Net.Sockets;
using System.Reflection;
using Client;
using Engine;
using LocalServer;

/// <summary>
/// Logs an advanced hero in and opens every window in the real program, then quits it. The runtime calls this before the program when
/// DOTNET_STARTUP_HOOKS names this assembly, so the program itself knows nothing of it. Whatever goes wrong stands in the log.
/// </summary>
static class StartupHook
{
    internal const string Account = "walker1";
    internal const string Password = "quietword5";

    public static void Initialize()
    {
        if (Assembly.GetEntryAssembly()?.GetName().Name != "Game")
            return; // what the program starts inherits the variable
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        using (var server = Server.Start(Path.Combine(home, "砚山修行录", "server"), Server.PackedContent, port: 0))
            Raise(server);
        MainThread.Post(() => new SceneObject(nameof(Walk), null) { Survives = true }.Add<Walk>());
    }

    /// <summary>In the world that the program then goes on with.</summary>
    static void Raise(Server server)
    {
        // a festival's windows open only while there is one
        var festival = Table<Festivity>.Rows.Values.First(f => f.StartTime > server.Now);
        server.TurnTo(festival.StartTime, hours: 36);
        Ask(server.PassportPort, new C2S_RegisterPassport { UserName = Account, Password = Password });
        Ask(server.Port, new C2S_Login { Username = Account, Password = Password }, new C2S_CreateRole { Sex = Hero.Sex.Female });
        server.Do(() =>
        {
            var hero = server.Players.Single();
            hero.Name = "沈听松";
            hero.IsNamed = true;
            hero.Sect = Sect.SectType.QingYun;
            hero.HasLeftNewcomerMap = true;
            hero.GuideSteps = -1; // all done
        });
        foreach (
            var command in (string[])
                [
                    "level {0} 345",
                    "dress {0}",
                    "give {0} gold 90000000",
                    "give {0} jade 90000",
                    "give {0} potential 90000000",
                    "roots {0} 90000",
                    "materials {0} 900",
                ]
        )
            server.Command(string.Format(command, server.Players.Single().Uid));
    }

    static void Ask(int port, params IPacket[] requests)
    {
        using var line = new TcpClient("127.0.0.1", port);
        foreach (var request in requests)
        {
            line.GetStream().Write(Framing.Request(request));
            _ = Framing.Read(line.GetStream()).GetAwaiter().GetResult();
        }
    }
}

sealed class Walk : Component
{
    /// <summary>Long enough for what comes with the first frames: answers of the server, lists, effects.</summary>
    static readonly RealSeconds look = new(.2);

    protected override void Created()
    {
        Panel_LoginPassport.PassportAccount = StartupHook.Account;
        Panel_LoginPassport.PassportPassword = StartupHook.Password;
        Run(Steps());
    }

    static IEnumerator Steps()
    {
        while (GameLauncher.CurLauncherState != GameLauncher.LauncherState.Playing)
            yield return null;
        Window_Privacy.AgreePrice0 = Window_Privacy.AgreePrice1 = Window_ChooseServer.AgreePricacy = true;
        foreach (
            var (window, button) in ((string, string)[])
                [
                    ("Window_ServerNotice", "TBtnOk"),
                    ("LoginPassport", "BtnLogin"),
                    ("CurServer", "BtnChoose"),
                    ("Part_RoleSaveItem", "BtnSelect"),
                ]
        )
        {
            Button? found;
            while ((found = Find(window, button)) == null || UIRootMgr.Instance!.IsLoading)
                yield return null;
            yield return look;
            found.Clicked.Invoke();
        }
        while (LobbySceneMainUIMgr.Instance == null || !PlayerPrefsBridge.Instance.IsEnterBotFinish || UIRootMgr.Instance!.IsLoading)
            yield return null;
        // two windows open only to who has been told of an opponent, or is on the road
        PlayerPrefsBridge.Instance.Pull(PullInfoType.PVPActivity, 0);
        GameClient.Instance.Ask<S2C_StartTravel>(MessageBridge.Instance.C2S_StartTravel(Table<Travel>.Rows.Keys.First()), _ => { });
        while (PlayerPrefsBridge.Instance.TravelAccessor.TravelEventDic.Count == 0 || UIRootMgr.Instance!.IsLoading)
            yield return null;
        var windows = Showcase.Windows;
        foreach (var window in windows)
        foreach (var tab in Showcase.Tabs(window))
        {
            Log.Info($"walk: {window.Name} {tab}"); // what follows in the log is about this one
            Guard.Run(() => Log.Assert(Showcase.Open(window, tab) != null, $"{window.Name} does not open"));
            yield return look;
        }
        Log.Info($"walk: {windows.Count} windows");
        Stage.Current.Quit();
    }

    static Button? Find(string window, string button) =>
        Stage
            .Current.Root.Below()
            .Where(o => o.Name == window && o.Active)
            .SelectMany(o => o.Below())
            .FirstOrDefault(o => o.Name == button && o.Active)
            ?.Get<Button>();
}
