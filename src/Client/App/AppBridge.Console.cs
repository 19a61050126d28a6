/*
 * Runs text commands: AppBridge.Init hands DoAndirLog to AndirDebug, and a text is looked up first
 * as a whole command, then by a word inside it. The entries call the game's singletons directly or
 * go through the helpers below. AutoRank and the lobby's AutoOpen are handed to Run on
 * AppBridge.Instance, so Init must have come before them. Commands that change GameClient.AppMode
 * call SetAppMode after it.
 */
using System.Collections;
using Engine;
using SeverStressTest;

namespace Client;

// commands of the developer console
public sealed partial class AppBridge
{
    /// <summary>
    /// Commands that stand alone, then those that a text may contain; these get the rest of it. The first that fits
    /// counts.
    /// </summary>
    static readonly Dictionary<string, Action> whole = new()
    {
        ["openBattle"] = () => Root.Open<Window_Battle>(),
        ["setLobby"] = () => SetLobby(opacity => opacity == 0 ? 1 : 0),
        ["setLobby2"] = () => SetLobby(opacity => (opacity + .25f) % 1),
        ["loginOut"] = () => GameClient.Instance.LoginOutGame(),
        ["cleanCache"] = Prefs.DeleteAll,
        ["addFps"] = () => GameClient.Instance!.Object.GetOrAdd<FPSCounter>(),
        ["logerror"] = () => TDebug.LogError("error"),
        ["snapshotTime"] = () => GameClient.SnapshotTimeDetla = GameClient.SnapshotTimeDetla == 60000 ? 2000 : 60000,
        ["disconnect"] = () => GameClient.Instance.Disconnect(false),
        ["error"] = () => throw new IndexOutOfRangeException(),
        ["logexc"] = () => throw new InvalidOperationException("test"),
        ["dataPath"] = () => TDebug.Log(App.ProgramFolder),
        ["sdklogout"] = () => GameSDKBridge.Instance.SDKLogout(true),
        ["sdkloginwx"] = () => GameSDKBridge.Instance.Login("wx"),
        ["sdklogin"] = () => GameSDKBridge.Instance.Login("qq"),
        ["sdkpay"] = () => PurchaseMgr.Instance.OpenPayWin(SamplePurchase, Table<Recharge>.Get(SamplePurchase)!.ProductID, null),
        ["packagename"] = () => TDebug.Log(JavaHelper.GetPackageName()),
        ["initpoly"] = () => AdsMgr.Instance.Init(),
        ["poly2"] = () => AdsMgr.Instance.PolyAds(),
        ["sdkexit"] = () => GameSDKBridge.Instance.SDKExit(),
        ["notify"] = () => Instance!.Object.GetOrAdd<NotificationTest>(),
        ["dll"] = () => TellFile(Path.Combine(FileUtils.PersistentDataPurePath, LoadDllHelper.gameLogicName)),
        ["edll"] = () =>
            TellFile(
                FileBaseUtils.PersistentReadPath(FileBaseUtils.GameLogicPath, $"{ServerInfo.LogicVersion}/{LoadDllHelper.gameLogicName}")
            ),
        ["resolution"] = () => TDebug.Log($"{Stage.Canvas.X:0} x {Stage.Canvas.Y:0}"), // a window has the size that its player gives it
        // marks to look for in a phone's log
        ["poly1"] = () => TDebug.Log("aaaa1"),
        ["poly3"] = () => TDebug.Log("aaaa3"),
        ["stopAll"] = () => Instance!.StopAll(),
    };
    /// <summary>
    /// Order matters, since the search stops at the first word that the text contains: "appinfo2"
    /// must stand before "appinfo", and "paymytest", "paymysand" and "wechatpay" before "pay", or
    /// the shorter word would take their texts. Run gets the text without the word:
    /// "crossBattle|12" leaves "|12", whose second field is 12.
    /// </summary>
    static readonly (string Command, Action<string> Run)[] words =
    [
        ("paymytest", PurcharseAndroid.AliPay),
        ("paymysand", _ => PurcharseAndroid.SetSandbox()),
        ("wechatpay", PurcharseAndroid.WeChatPay),
        ("wechatact", PurcharseAndroid.WeChatPayActivity),
        ("wechatwww", _ => PurchaseMgr.Instance.CreatePayOrder(SamplePurchase, "", PurchaserChannel.AndroidAliPay, null)),
        ("wechatid", id => PurchaseMgr.Instance.CreatePayOrder(id.ToInt(), "", PurchaserChannel.AndroidWeChatPay, null)),
        ("onewayads", _ => AdsMgr.Instance.OneWayAds(null)),
        ("realprice", _ => TDebug.Log(GameSDKBridge.IsRealPrice = !GameSDKBridge.IsRealPrice)),
        ("wwwurl", Fetch),
        ("wwwtrueurl", Fetch),
        ("showtime", _ => TDebug.LogError(TUtility.ConvertToDateTime(Now))), // as an error it shows at every log level
        ("appinfo2", Fetch),
        ("appinfo", _ => Fetch(FileUtils.AppInfoURL)),
        ("autoOpen", times =>
        {
            // Without a lobby nothing happens. A count of zero or less becomes 1.
            if (MainUIMgrContainer.LobbyUI is { } lobby)
                Instance!.Run(lobby.AutoOpen(Math.Max(1, times.ToInt())));
        }),
        ("setversion", text => Prefs.Set(AssetsLoader.ForcedVersionKey, text.Trim('|'))),
        ("pay", Pay),
        ("makeFullDebug", SetFullDebug),
        ("reconnect", _ => GameClient.Instance.Reconnect()),
        ("crossBattle", text => BattleMgr.Instance.ReplayBattle(text.Split('|').ElementAtOrDefault(1).ToInt(), true)),
        ("autoRank", _ => Instance!.Run(AutoRank())),
    ];

    public static void DoAndirLog(string command)
    {
        const string robots = "stressTesta";
        if (command.Contains(robots, StringComparison.Ordinal)) // it holds the robots' password, so no log sees it
        {
            if (PlatformUtils.EnviormentTy <= EnviormentType.Standalone)
                Instance!.Object.GetOrAdd<StressTestMgr>().StartTest(command.Replace(robots, ""));
            // Returns on every platform, so where the test may not start the text still reaches
            // neither the log nor the tables.
            return;
        }
        TDebug.Log(command);
        // A whole command must match to the letter, so "sdkpay" runs here before "pay" could claim
        // it. When no word fits, Array.Find gives a default tuple whose Run is null, the pattern
        // fails and the warning follows. Text before the word is kept too: "autoOpen3" and
        // "3autoOpen" both leave "3".
        if (whole.TryGetValue(command, out var act))
            act();
        else if (Array.Find(words, word => command.Contains(word.Command, StringComparison.Ordinal)) is { Run: { } run } found)
            run(command.Remove(command.IndexOf(found.Command, StringComparison.Ordinal), found.Command.Length)); // an address may hold the same word
        else
            TDebug.LogWarning($"没有这条命令：{command}");
    }

    // a phone's activity may try the way to the game with these
    [FromDevice]
    public void LogTestByName(string text) => TDebug.LogFormat("LogTestByName:{0}", text);

    [FromDevice]
    public void JavaCallBackFunction(string detail) => TDebug.LogFormat("JavaCallBackFunction:{0}", detail);

    static void TellFile(string path) => TDebug.Log($"{path}|{File.Exists(path)}");

    /// <summary>Three video ads, one after the other, with everything logged.</summary>
    static IEnumerator AutoRank()
    {
        // The field is set first and SetAppMode called after it, as in SetFullDebug. The mode
        // stays when the ads are over.
        GameClient.AppMode = AppModeType.FullDebug;
        GameClient.Instance.SetAppMode(true);
        // The pauses add up, so the ads are asked for about 62, 122 and 182 seconds after the
        // command.
        foreach (var pause in (float[])[62, 60, 60]) // seconds before each
        {
            yield return pause;
            AdsMgr.Instance.PlayAds(null);
        }
    }

    /// <summary>
    /// Needs a row in the Recharge table, because "sdkpay" reads its ProductID from there.
    /// </summary>
    const int SamplePurchase = 1501010001;

    /// <param name="fields">behind the first "|": body, index and address of an order, then what two stores need besides</param>
    static void Pay(string fields)
    {
        // The empty fields at the end keep f[1] to f[5] in range however short the text is.
        // "pay|b|7" leaves "|b|7", so f[1] is "b", f[2] is "7" and the others are empty.
        string[] f = [.. fields.Split('|'), "", "", "", "", "", ""];
        // The index, f[2], is passed before the body, f[1], the other way round than they are
        // typed.
        GameSDKBridge.Instance.BuyProduct(SamplePurchase, "", 0, new(f[2], f[1], f[3], f[4], f[5]), null);
    }

    /// <summary>
    /// Logs the old opacity, then sets the new one. "setLobby" turns 0 into 1 and anything else
    /// into 0; "setLobby2" goes from 0 through .25, .5 and .75 back to 0, as 1 % 1 is 0.
    /// </summary>
    static void SetLobby(Func<float, float> change)
    {
        var lobby = Root.LobbyCanvas;
        TDebug.Log(lobby.Opacity);
        lobby.Opacity = change(lobby.Opacity);
    }

    static void Fetch(string url) =>
        LoadDataFromHTTP.Instance.StartHttpRequest(
            url,
            Show(request => $"==下载成功{request.Www!.Text}"),
            Show(request => $"==下载失败{request.Www!.Error}")
        );

    static Action<LoadDataFromHTTP.WWWRequest> Show(Func<LoadDataFromHTTP.WWWRequest, string> text) =>
        request =>
        {
            TDebug.Log(text(request));
            request.Dispose();
        };

    /// <summary>
    /// "makeFullDebug1" only stores the key and leaves the running mode alone. Any other rest, even
    /// " 1" with a space, deletes the key and switches to Release at once.
    /// </summary>
    static void SetFullDebug(string on)
    {
        if (on == "1")
        {
            Prefs.Set(GameClient.FullDebugKey, 1);
            return;
        }
        Prefs.Delete(GameClient.FullDebugKey);
        GameClient.AppMode = AppModeType.Release;
        GameClient.Instance.SetAppMode(true);
    }
}
