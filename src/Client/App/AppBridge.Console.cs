using Engine;

namespace Client;

// commands of the developer console
public sealed partial class AppBridge
{
    /// <summary>Commands that stand alone, then those that a text may contain; these get the rest of it. The first that fits counts.</summary>
    static readonly Dictionary<string, Action> whole = new()
    {
        ["openBattle"] = () => UIRootMgr.Instance!.OpenWindow<Window_Battle>(WinName.Window_Battle),
        ["setLobby"] = () => SetLobby(opacity => opacity == 0 ? 1 : 0),
        ["setLobby2"] = () => SetLobby(opacity => (opacity + .25f) % 1),
        ["loginOut"] = () => GameClient.Instance.LoginOutGame(),
        ["cleanCache"] = Prefs.DeleteAll,
        ["logerror"] = () => TDebug.LogError("error"),
        ["snapshotTime"] = () => GameClient.SnapshotTimeDetla = GameClient.SnapshotTimeDetla == 60000 ? 2000 : 60000,
        ["disconnect"] = () => GameClient.Instance.Disconnect(false),
        ["error"] = () => throw new IndexOutOfRangeException(),
        ["logexc"] = () => throw new InvalidOperationException("test"),
        ["dataPath"] = () => TDebug.Log(App.ProgramFolder),
        ["sdklogout"] = () => GameSDKBridge.Instance.SDKLogout(true),
        ["sdkexit"] = () => GameSDKBridge.Instance.SDKExit(),
    };
    static readonly (string Command, Action<string> Run)[] words =
    [
        ("wwwurl", Fetch), ("wwwtrueurl", Fetch),
        ("showtime", _ => TDebug.LogError(TUtility.ConvertToDateTime(AppTimer.CurTimeStampMsSecond))),
        ("appinfo2", Fetch), ("appinfo", _ => Fetch(FileUtils.AppInfoURL)),
        ("setversion", text => Prefs.Set("forceVersion", text.Trim('|'))),
        ("makeFullDebug", SetFullDebug),
        ("reconnect", _ => GameClient.Instance.Reconnect()),
    ];

    public static void DoAndirLog(string command)
    {
        TDebug.Log(command);
        if (whole.TryGetValue(command, out var act)) act();
        else if (Array.Find(words, word => command.Contains(word.Command, StringComparison.Ordinal)) is { Run: { } run } found)
            run(command.Replace(found.Command, ""));
    }

    static void SetLobby(Func<float, float> change)
    {
        var lobby = UIRootMgr.Instance!.LobbyCanvas;
        TDebug.Log(lobby.Opacity);
        lobby.Opacity = change(lobby.Opacity);
    }

    static void Fetch(string url) =>
        LoadDataFromHTTP.Instance.StartHttpRequest(url, Show(request => $"==下载成功{request.Www!.Text}"), Show(request => $"==下载失败{request.Www!.Error}"));
    static Action<LoadDataFromHTTP.WWWRequest> Show(Func<LoadDataFromHTTP.WWWRequest, string> text) => request => { TDebug.Log(text(request)); request.Dispose(); };

    static void SetFullDebug(string on)
    {
        if (on == "1") { Prefs.Set("FullDebugMode", 1); return; }
        Prefs.Delete("FullDebugMode");
        GameClient.AppMode = AppModeType.Release;
        GameClient.Instance.SetAppMode(true);
    }
}
