using LocalServer;

namespace Client.Tests;

/// <summary>A player who has come through the login into the lobby.</summary>
public sealed class LobbyGame : TestGame
{
    const string Account = "lobby001";
    public int Uid { get; }

    /// <summary>As the server knows the player; to be changed inside <see cref="Server.Do(Action)"/>.</summary>
    public Player Hero => Server.Find(Uid)!;
    static UIRootMgr Root => UIRootMgr.Instance!;

    /// <param name="prepare">what has become of the hero before this login</param>
    public LobbyGame(Action<Player>? prepare = null)
    {
        using (var first = RawPlayer.New(Server, Account))
            Uid = first.Uid;
        Command($"settle {Uid}");
        Server.Do(() => prepare?.Invoke(Hero));
        LogIn(Account);
    }

    /// <summary>Into the lobby.</summary>
    public override void ChooseHero()
    {
        base.ChooseHero();
        Until(() =>
            Shows("LobbySceneMainUIMgr")
            && PlayerPrefsBridge.Instance.IsEnterBotFinish
            && !LobbySceneMainUIMgr.SendEnterBottingOver
            && !Root.IsLoading
        );
    }

    public static PlayerPrefsBridge State => PlayerPrefsBridge.Instance;
    public static string Box => Root.MessageBox is { Object.Active: true } box ? box.Content : "";

    public void Command(string line) => Server.Command(line);

    /// <param name="what">as the server's command wants it, such as "gold 500" or the id and number of goods</param>
    public void Give(string what) => Command($"give {Uid} {what}");

    /// <summary>Raises the hero, and waits until the client knows.</summary>
    public void Rise(int level)
    {
        Command($"level {Uid} {level}");
        Until(() => State.PlayerData.Level == level);
    }

    /// <summary>Turns the server's clock on, and waits until the client's has followed.</summary>
    public void TurnTo(long time, double hours = 0)
    {
        Server.TurnTo(time, hours);
        Until(() => AppTimer.CurTimeStampMsSecond >= time + hours * 3_600_000);
    }

    /// <summary>Noon of the third day of the last festival that there is.</summary>
    public static void TurnToFestival(Server server) => server.TurnTo(Table<Festivity>.Rows.Values.Max(festival => festival.StartTime), 60);

    /// <summary>What the lobby's log shows.</summary>
    public string Logged => string.Join('\n', Host.Find("LogRoot").Children.Where(o => o.Active).Select(o => o.Get<Engine.Text>()!.Value));

    /// <summary>Taps a button that leads to a battle, and watches it to the end.</summary>
    public void Fight(string button)
    {
        Tap(button);
        UntilBattleEnds();
        Tap("Window_Battle EndTBtn");
        Until(() => !Shows("Window_Battle"));
    }

    /// <summary>Into a daily contest, from the lobby or from the list of contests.</summary>
    public void Enter(Window_DailyActivity.ActivityItem contest)
    {
        if (!Shows("Window_DailyActivity"))
            Press("LobbyUI BtnActivity");
        Press($"Window_DailyActivity Part_DailyActivityItem#{(int)contest} EnterBtn");
        Until(() => !Root.IsLoading);
    }

    /// <summary>Back to the list of contests.</summary>
    public void Leave(string contest)
    {
        Press($"{contest} BtnExit");
        Until(() => Shows("Window_DailyActivity"));
    }
}
