/*
 * Takes a player from a store's SDK login to the passport server, and later tells some stores
 * about the role. Login asks the SDK, whose answer comes to LoginResult; that keeps the user and
 * token in static fields of the channel's SDK class and, depending on the channel, calls SendLogin
 * at once or waits for a second answer. For HuaWei the second answer is handled in ExtraFunc, for
 * Qos in IdentifyResult, and both read the fields LoginResult has filled. Vivo goes the other way
 * round: its login is sent first, and the identity answer can still make the player leave.
 */
using Engine;

namespace Client;

using Group = ChannelGroupType;

// a login through a store's SDK; the passport server checks what it says and answers the login window
public sealed partial class GameSDKBridge
{
    /// <summary>Packages with tables up to this version can no longer log in to some stores.</summary>
    const int TooOldData = 17;

    /// <summary>Who logged in last from the window.</summary>
    string mLastUserId = "";

    /// <summary>A login that another account has made inside the SDK meanwhile.</summary>
    SdkEvent? mSwitchLoginEvent;

    /// <summary>
    /// SendLogin and the HuaWei branch of LoginResult turn IsLoading on; a message here means that
    /// wait is over, so it is turned off before the box shows. Callers pass App.Quit as ok where
    /// the player may not go on.
    /// </summary>
    static void Tell(string text, Action? ok = null)
    {
        Root.IsLoading = false;
        Root.MessageBox.ShowInfo_OnlyOk(ok, text, Color.Red);
    }

    /// <param name="loginType">"qq" or "wx" where a store knows both</param>
    public void Login(string loginType)
    {
        // An empty name means that the version limit below does not apply to the channel.
        var store = AppSetting.GetLoginChannel("") switch
        {
            "HuaWei" => "华为应用商店",
            "Mi" => "小米应用商店",
            "UC" => "九游平台",
            _ => "",
        };
        // The limit itself is included: with "Mi", data version 17 stops here and 18 goes on.
        if (AppSetting.GameDataVersion <= TooOldData && store != "")
        {
            Tell($"当前版本过低，请前往{store}下载最新包进入游戏。");
            return;
        }
        TDebug.LogFormat("*****************Step2=> Login **********************{0}", loginType);
        // Without "qq" or "wx" this store cannot be asked yet, so only the loading state ends.
        // Vivo skips its SDK when both the token and the user are still held from an earlier
        // login; if either is empty, the SDK is asked again.
        if (Channel == Group.YingYongBao && loginType == "")
            Root.IsLoading = false;
        else if (Channel == Group.Vivo && ChannelSDKMyActivity.token != "" && ChannelSDKMyActivity.channelUserId != "")
            EnterByActivity();
        else
            LoginAdapter?.Login(loginType);
    }

    /// <summary>
    /// Sends one login request to the passport server. A null subChannel repeats the channel, so
    /// only a caller whose two names differ has to pass it, as YiJie does with "SnowFish".
    /// IsLoading is still on when this returns, because the answer comes later.
    /// </summary>
    static void SendLogin(
        string user,
        string token,
        string channel,
        string? subChannel = null,
        string appId = "",
        string channelId = "",
        string attach = ""
    )
    {
        Root.IsLoading = true;
        GameClient.Instance.ConnectPassport(
            MessageBridge.Instance.C2S_LoginFromGameApi(
                GameLauncher.APP_ID,
                GameLauncher.APP_KEY,
                channel,
                "",
                user,
                $"{PlatformUtils.PlatformTy}",
                token,
                subChannel ?? channel,
                appId,
                channelId,
                attach
            ),
            null
        );
    }

    static void SendLogin(string user, string token) => SendLogin(user, token, AppSetting.GetLoginChannel(""));

    /// <summary>
    /// Works from the static fields, not from arguments, so that a fresh SDK answer and Vivo's
    /// repeated login share one path. The fields must be filled before the call. Vivo's identity
    /// query goes out after the login, and IdentifyResult handles its answer.
    /// </summary>
    static void EnterByActivity()
    {
        SendLogin(ChannelSDKMyActivity.channelUserId, ChannelSDKMyActivity.token);
        if (Channel == Group.Vivo)
            ChannelSDKActivityVivo.getCertificateInfo();
    }

    public void LoginResult(SdkEvent sdkEvent)
    {
        var data = sdkEvent.Data;
        TDebug.LogFormat("*****************LoginResult **********************{0}", data);
        // A missing "result" counts as a failure too, and a missing "detail" just leaves the
        // message shorter.
        if (data["result"] != "success")
        {
            Root.IsLoading = false;
            Root.Window_UpTips.InitTips($"登录失败。{data["detail"]}", Color.Red);
            return;
        }
        // Missing keys become empty texts, so the static fields never receive null here. YiJie and
        // YingYongBao carry the user under other keys and do not use this one.
        var user = data["channeluserid"] ?? "";
        var token = data["token"] ?? "";
        switch (Channel)
        {
            case Group.YiJie:
                LoginResultYiJie(sdkEvent);
                break;
            case Group.YingYongBao:
                ChannelSDKMyActivity.platform = data["platform"] ?? "";
                ChannelSDKMyActivity.channelUserId = data["openid"] ?? "";
                ChannelSDKMyActivity.pfKey = data["pfkey"] ?? "";
                ChannelSDKMyActivity.pf = data["pf"] ?? "";
                // The kept token and the one sent to the server can differ. On platform "1", with
                // token "a" and payToken "b", the field holds "b" while SendLogin below gets "a";
                // on other platforms both are "a".
                ChannelSDKMyActivity.token = (ChannelSDKMyActivity.platform == "1" ? data["payToken"] : token) ?? "";
                // An answer can also arrive in the middle of a game, for instance after
                // FreshLoginRet. The fields above are then renewed, but no second login is sent.
                if (IsLoginOpen)
                    SendLogin(ChannelSDKMyActivity.channelUserId, token, AppSetting.GetLoginChannel(ChannelSDKMyActivity.platform));
                else
                    TDebug.Log("应用宝下LoginResult不是在登录界面回调，进行了自动验证票据");
                break;
            case Group.OPPO or Group.UC or Group.Vivo:
                ChannelSDKMyActivity.channelUserId = user;
                ChannelSDKMyActivity.token = token;
                EnterByActivity();
                break;
            case Group.Mi:
                ChannelSDKActivityMi.channelUserId = user;
                ChannelSDKActivityMi.token = token;
                SendLogin(user, token);
                break;
            case Group.HuaWei: // goes on when the player's age is known
                Root.IsLoading = true;
                ChannelSDKActivityHuaWei.channelUserId = user;
                ChannelSDKActivityHuaWei.token = token;
                // ExtraFunc sends this along with the login. Long and Int give 0 for a missing or
                // unreadable number, so both entries always hold a number as text. The store's
                // "playerLv" becomes "playerLevel" here.
                ChannelSDKActivityHuaWei.LoginAttach = new SdkData
                {
                    ["timeStamp"] = $"{data.Long("timeStamp")}",
                    ["playerLevel"] = $"{data.Int("playerLv")}",
                }.Json;
                // Comes after the three fields are set, because the code that handles the answer
                // reads them.
                ChannelSDKActivityHuaWei.GetAdultInfo();
                break;
            case Group.Qos: // the same
                Root.IsLoading = false;
                // Kept until IdentifyResult finds the player to be an adult; it then sends this
                // token with an empty user.
                ChannelSDKActivityQos.token = token;
                break;
        }
    }

    static bool IsLoginOpen => Root.IsWinOpen(WinName.Window_PlatformLogin);

    /// <summary>
    /// With the login window open this is an ordinary login. With it closed, the SDK has reported a
    /// login during play: packages other than ".baidu" log out, while ".baidu" compares accounts.
    /// If the last id was "7", another "7" changes nothing, but "8" is kept in mSwitchLoginEvent
    /// and the game is left.
    /// </summary>
    void LoginResultYiJie(SdkEvent sdkEvent)
    {
        if (sdkEvent.Data.Record("userinfo") is not { } user)
            return;
        var id = user["channeluserid"] ?? "";
        if (IsLoginOpen)
        {
            mLastUserId = id;
            // A normal login replaces a switch that was still waiting, so the old one cannot be
            // used afterwards.
            mSwitchLoginEvent = null;
            // "id" is only tested for being a number; the user sent to the server is
            // "channeluserid".
            if (long.TryParse(user["id"], out _))
                SendLogin(
                    id,
                    user["token"] ?? "",
                    AppSetting.GetLoginChannel(""),
                    "SnowFish",
                    user["productcode"] ?? "",
                    user["channelid"] ?? ""
                );
        }
        else if (!HasPackage(".baidu"))
            SDKLogout(true);
        else if (id != mLastUserId)
        {
            // Stored before leaving the game, so that it is already there when the login window
            // looks for it.
            mSwitchLoginEvent = sdkEvent; // the login window takes it
            GameClient.Instance.LoginOutGame();
        }
    }

    // ---- who may play

    const string TooYoung = "进入游戏失败，玩家未满18岁";

    /// <summary>
    /// Handles the answer about the player's real name and age. A missing "isAdult" counts as under
    /// age, and a failed query stops the player as well. Vivo passes App.Quit because its login is
    /// already under way; elsewhere a message is enough, since no login has been sent.
    /// </summary>
    public void IdentifyResult(SdkEvent sdkEvent)
    {
        var isKnown = sdkEvent.Data["result"] == "success";
        var isAdult = sdkEvent.Data["isAdult"] == "1";
        var isIn = Channel == Group.Vivo; // there the login has not waited for this, so who may not play has to leave
        if (isKnown && isAdult)
        {
            if (!isIn)
                SendLogin("", ChannelSDKActivityQos.token);
        }
        else if (isKnown)
            Tell(isIn ? "玩家未满18岁" : TooYoung, isIn ? App.Quit : null);
        else
            Tell(isIn ? "实名认证信息查询失败" : $"实名认证信息查询失败，{sdkEvent.Data["detail"]}", isIn ? App.Quit : null);
    }

    public void ExtraFunc(SdkEvent sdkEvent)
    {
        if (Channel != Group.HuaWei)
            return;
        var result = sdkEvent.Data["result"];
        switch (sdkEvent.Data["func"])
        {
            case "playerAdult" when result == "false":
                Tell(TooYoung, App.Quit);
                break;
            case "playerAdult":
                // Sends the login that LoginResult put off, with the values it kept.
                SendLogin(
                    ChannelSDKActivityHuaWei.channelUserId,
                    ChannelSDKActivityHuaWei.token,
                    AppSetting.GetLoginChannel(""),
                    attach: ChannelSDKActivityHuaWei.LoginAttach
                );
                break;
            case "initFailed":
                // Each outcome ends the game. A result without its own text is shown as a code, so
                // "5" ends in "code:5".
                Tell(
                    result switch
                    {
                        "forbidden" => "您未同意华为联运隐私协议",
                        "noNetwork" => "网络不可用，请先检查网络环境后重试",
                        _ => $"游戏初始化失败，code:{result}",
                    },
                    App.Quit
                );
                break;
        }
    }

    /// <summary>Asks the store again for the player's real name; the answer comes as at the login.</summary>
    public void GetCertificateInfo()
    {
        if (Channel == Group.Vivo)
            ChannelSDKActivityVivo.getCertificateInfo();
        else if (Channel != Group.Mi)
            TDebug.LogErrorFormat("未接入实名认证渠道：{0}", Channel);
    }

    /// <summary>One store's SDK wants to be let do more on the phone.</summary>
    public void RequestPremission()
    {
        if (Channel == Group.Mi)
            ChannelSDKActivityMi.Instance.RequestPremission();
    }

    /// <summary>One store's tickets run out; it answers with a new login result.</summary>
    public void FreshLoginRet()
    {
        // The new tickets come back through LoginResult, which stores them.
        if (Channel != Group.YingYongBao)
            return;
        TDebug.Log("应用宝重进游戏或进行支付操作前，重新获取登录信息");
        ChannelSDKMyActivity.Instance.ExtraFunction(new() { ["function"] = "freshLoginRet" });
    }

    // ---- telling the store of the role

    public void SetPlayerData(GamePlayer player, SetPlayerDataScene scene)
    {
        TDebug.LogFormat("*****************Step3=> SetPlayerData **********************{0}", scene);
        // && binds before ||, so the test reads: leave if the channel is neither of the two, or if
        // the scene is Exit and the channel is not Qos. YiJie therefore hears of every scene but
        // Exit, and Qos of all.
        if (Channel is not (Group.YiJie or Group.Qos) || scene == SetPlayerDataScene.Exit && Channel != Group.Qos)
            return;
        var area = ServerInfo.GetCurServer();
        var name = player.Name;
        // These two keys are common to both stores; the rest differ in name or source. "zoneId",
        // for example, is the server's Idx for YiJie and its ServerId for Qos. Without a current
        // server the texts are empty.
        var role = new SdkData { ["roleId"] = $"{player.PlayerUid}", ["zoneName"] = area?.Name ?? "" };
        if (Channel == Group.YiJie)
        {
            role["roleName"] = name == "" ? "未知" : name;
            role["roleLevel"] = $"{player.Level}";
            role["zoneId"] = $"{area?.Idx}";
            role["balance"] = "0";
            role["vip"] = "1";
            role["partyName"] = player.MySect == Sect.SectType.None ? "无帮派" : Sect.GetSectName(player.MySect);
            role["roleCTime"] = $"{player.BirthTime / 1000}";
            // Only a level-up carries a time, divided by 1000 like the birth time; the other
            // scenes send "-1".
            role["roleLevelMTime"] = scene == SetPlayerDataScene.LevelUp ? $"{Now / 1000}" : "-1";
        }
        else
        {
            role["roleName"] = name;
            role["level "] = $"{player.Level}"; // so the store wants it, with the blank
            role["zoneId"] = area?.ServerId ?? "";
            role["diamond"] = $"{player.Diamond}";
            role["sect"] = $"{(int)player.MySect}";
            role["sectName"] = Sect.GetSectName(player.MySect);
            role["sex"] = $"{(int)player.Sex}";
            // LoginGame has no name of its own here and goes out as an empty type.
            role["type"] = scene switch
            {
                SetPlayerDataScene.CreateRole => "createRole",
                SetPlayerDataScene.LevelUp => "levelUp",
                SetPlayerDataScene.EnterServer => "enterServer",
                SetPlayerDataScene.Exit => "exitServer",
                _ => "",
            };
        }
        // Adapter must exist by now for both channels; there is no null check as there is in
        // BuyProduct.
        Adapter!.SetPlayerData(role, scene);
    }
}
