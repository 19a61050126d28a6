/*
 * Plays one visit of a store's customer in a process of its own, which StoreVisitTests starts
 * through Program.Start. Run sets platform, server and device, starts the app, walks to the lobby
 * and then follows the word it got for the visit. Device and host are static and filled by Run
 * before the other methods use them. A failed expectation leaves as an exception, and what is
 * stored in the folder links one run to the next.
 */
using System.Diagnostics;
using Engine;

namespace Client.Tests;

/// <summary>The client of a build for a store, as a program: platform and channel hold for a whole run.</summary>
static class StorePlayer
{
    static ScriptedDevice device = null!;
    static Headless host = null!;

    static UIRootMgr Root => UIRootMgr.Instance!;
    static string Box => Root.MessageBox is { Object.Active: true } box ? box.Content : "";
    static int Jade => PlayerPrefsBridge.Instance.PlayerData.Diamond;

    /// <summary>
    /// Adds the text of the message box to a timeout, since that often tells why the awaited state
    /// did not come.
    /// </summary>
    static void Until(Func<bool> so, string what)
    {
        try
        {
            host.Until(so, 3000, what);
        }
        catch (TimeoutException e)
        {
            throw new TimeoutException($"{e.Message}; the player reads: {Box}");
        }
    }

    /// <param name="folder">holds the packaged content, and what earlier runs have stored</param>
    /// <param name="key">the store's</param>
    public static void Run(string folder, string server, string key, string visit)
    {
        // Platform, content address and device are in place before App.Start and
        // MainLauncher.Begin, which already work with them.
        PlatformUtils.PlatformTy = PlatformType.Android;
        AssetsLoader.ContentHost = server;
        // When the client reads its settings from the package, the hook changes the channel group
        // from 0 to the number of OPPO. The replacement needs exactly that spelling and spacing,
        // and the cast makes one byte of each character, so the file must hold single-byte
        // characters. Other calls get null and stay with the device.
        device = new(key, ChannelGroupType.OPPO)
        {
            // the package is made for the store
            More = (method, arguments) =>
                method == "getBytes" && ((string)arguments[0]).EndsWith(AppSetting.FileName)
                    ? File.ReadAllText((string)arguments[0])
                        .Replace("\"ChannelGroup\": 0", $"\"ChannelGroup\": {(int)ChannelGroupType.OPPO}")
                        .Select(c => (byte)c)
                        .ToArray()
                    : null,
        };
        // "stored" lies in the caller's folder and outlives the process, so a later visit finds
        // what an earlier one left.
        App.Start("test", Path.Combine(folder, "stored"), Path.Combine(folder, "packaged"));
        host = new();
        MainLauncher.Begin();
        EnterLobby();
        // A word without a case here enters the lobby and ends.
        switch (visit)
        {
            case "buy":
                Buy();
                LogOut();
                break;
            case "pay and die":
                PayAndDie();
                break;
            case "come back":
                // The 120 jade of "buy" plus 60 for the order paid before the kill make 180. The
                // message names just the 60, so the first order is not delivered twice.
                Until(() => Jade == 180 && Box == "零花玉已经送到，得仙玉60。", "the jade of the order that was left open");
                break;
        }
        host.Dispose();
    }

    static void EnterLobby()
    {
        // the store's login begins by itself
        Until(() => host.Shows("Window_ChooseServer"), "the server list");
        if (host.Shows("Window_ServerNotice"))
            host.Tap("Window_ServerNotice TBtnOk");
        TestGame.Agree();
        host.Tap("Window_ChooseServer CurServer BtnChoose");
        Until(() => host.Shows("Window_ChooseRole"), "the roles");
        host.Tap("Window_ChooseRole Part_RoleSaveItem BtnSelect");
        // The lobby's window can show while data is still arriving, so the end of the entry and of
        // loading are awaited too.
        Until(() => host.Shows("LobbySceneMainUIMgr") && PlayerPrefsBridge.Instance.IsEnterBotFinish && !Root.IsLoading, "the lobby");
    }

    static void Buy()
    {
        foreach (var refused in (string[])["failed", "cancel"])
        {
            device.Result = refused;
            AppBridge.DoAndirLog("sdkpay");
            Until(() => Box == "支付被取消", $"word of a payment that was {refused}");
            // Without closing it, the wait of the next round would be met by the old message.
            Root.MessageBox.CloseWindow();
        }
        device.Result = "success";
        // Refused payments must not have paid out. It also makes sure that the 120 awaited below
        // come from this one purchase.
        if (Jade != 0)
            throw new InvalidOperationException($"{Jade} jade for nothing");
        AppBridge.DoAndirLog("sdkpay");
        Until(() => Jade == 120 && Box == "零花玉已经送到，得仙玉120。", "the jade that was paid for");
    }

    static void LogOut()
    {
        AppBridge.DoAndirLog("sdklogout");
        // Either window will do, as a store's login that begins by itself may already have passed
        // on to the server list.
        Until(() => host.Shows("Window_ChooseServer") || host.Shows("Window_PlatformLogin"), "the login");
        if (!device.Calls.Contains("logout()"))
            throw new InvalidOperationException("the store has not been told");
    }

    /// <summary>The player pays, and the program ends before anybody hears of it.</summary>
    static void PayAndDie()
    {
        // Takes the place of the hook set in Run, so that the SDK's "pay" is caught at the moment
        // when the player would have paid.
        device.More = (method, arguments) =>
        {
            if (method != "pay")
                return null;
            var order = SdkData.Parse((string)arguments[0])!;
            // StoreVisitTests reads address and order number from this line, so it has to be
            // written before the kill. Kill runs no finally block and no Dispose, as when a phone
            // ends the game.
            Console.WriteLine($"paid {order["callbackUrl"]} {order["orderIdx"]}");
            Process.GetCurrentProcess().Kill();
            return null;
        };
        AppBridge.DoAndirLog("sdkpay");
        // Never true: it keeps the frames running until "pay" arrives, and fails with a timeout if
        // it does not.
        Until(() => false, "the end");
    }
}
