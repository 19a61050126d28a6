/*
 * Turns account actions into packets for the server and wire data into typed answers. Each C2S_
 * method takes a packet from Pooled, copies its arguments into it unchanged and returns it as
 * IPacket; sending is up to the caller. Each S2C_ method passes the wire to Read with the packet
 * type it expects. Nothing here checks arguments or keeps state between calls. Only C2S_GetBalance
 * draws on values besides its arguments: static fields of ChannelSDKMyActivity.
 */
namespace Client;

public sealed partial class MessageBridge
{
    /// <summary>
    /// Method and packet type share one name. That compiles because C# looks only for types inside
    /// the angle brackets of Pooled and in a return type, so the method of the same name does not
    /// get in the way.
    /// </summary>
    public IPacket C2S_Login(string username, string passwd, bool isFastSwitch)
    {
        var p = Pooled<C2S_Login>();
        (p.Username, p.Password, p.IsFastSwitch) = (username, passwd, isFastSwitch);
        return p;
    }

    public IPacket C2S_PassportEnterGame(string token) { var p = Pooled<C2S_PassportEnterGame>(); p.Token = token; return p; }
    public IPacket C2S_CreateRole(Hero.Sex sex) { var p = Pooled<C2S_CreateRole>(); p.Sex = sex; return p; }
    /// <summary>
    /// The number here is a role's uid and lands in RoleUid, whereas C2S_RemoveRoleSave takes a
    /// role's index. Both are plain ints, so the compiler does not notice when one is given for the
    /// other.
    /// </summary>
    public IPacket C2S_EnterGame(int uid) { var p = Pooled<C2S_EnterGame>(); p.RoleUid = uid; return p; }
    public IPacket C2S_RemoveRoleSave(int roleIdx) { var p = Pooled<C2S_RemoveRoleSave>(); p.RoleIdx = roleIdx; return p; }
    /// <summary>
    /// Carries an index and a uid side by side, both ints: the order of the arguments alone tells
    /// them apart.
    /// </summary>
    public IPacket C2S_VerifyLogin(int idx, int uid, string token) { var p = Pooled<C2S_VerifyLogin>(); p.Idx = idx; p.Uid = uid; p.Token = token; return p; }

    public IPacket C2S_PassportLogin(string username, string passwd)
    {
        var p = Pooled<C2S_PassportLogin>();
        (p.Username, p.Password) = (username, passwd);
        return p;
    }

    /// <summary>
    /// The platform is typed as PlatformType here, while C2S_Register takes it as an int; a caller
    /// that moves from one to the other has to convert.
    /// </summary>
    public IPacket C2S_RegisterPassport(string userName, string passWord, PlatformType plaf, string channel)
    {
        var p = Pooled<C2S_RegisterPassport>();
        (p.UserName, p.Password, p.Platform, p.Channel) = (userName, passWord, plaf, channel);
        return p;
    }

    public IPacket C2S_PassportVerity(string token) { var p = Pooled<C2S_PassportVerity>(); p.Token = token; return p; }

    /// <summary>
    /// Phone number, code, then order. C2S_AccountBind lists the same three the other way round, so
    /// arguments can't be copied from one call to the other: the two strings would change places
    /// without a compile error.
    /// </summary>
    public IPacket C2S_PassportForget(string phoneNum, string phoneCode, int order)
    {
        var p = Pooled<C2S_PassportForget>();
        (p.PhoneNum, p.PhoneCode, p.Order) = (phoneNum, phoneCode, order);
        return p;
    }

    public IPacket C2S_PassportResetPasswd(string account, string phoneCode, int order, string password)
    {
        var p = Pooled<C2S_PassportResetPasswd>();
        (p.Account, p.PhoneCode, p.Order, p.Password) = (account, phoneCode, order, password);
        return p;
    }

    public IPacket C2S_PassportBind(string account, string password, string token)
    {
        var p = Pooled<C2S_PassportBind>();
        (p.Account, p.Password, p.Token) = (account, password, token);
        return p;
    }

    /// <summary>
    /// The order comes before the code here, unlike in C2S_PassportResetPasswd, where the code
    /// comes first.
    /// </summary>
    public IPacket C2S_PassportCombine(string account, int order, string phoneCode)
    {
        var p = Pooled<C2S_PassportCombine>();
        (p.Account, p.Order, p.PhoneCode) = (account, order, phoneCode);
        return p;
    }

    public IPacket C2S_LoginFormPassport(string token, bool isFastLogin)
    {
        var p = Pooled<C2S_LoginFormPassport>();
        (p.Token, p.IsFastLogin) = (token, isFastLogin);
        return p;
    }

    public IPacket C2S_FastRegister(string agent, PlatformType platform)
    {
        var p = Pooled<C2S_FastRegister>();
        (p.Agent, p.Platform) = (agent, platform);
        return p;
    }

    /// <summary>
    /// Takes the same three strings as C2S_PassportBind; only the packet type tells the two
    /// requests apart.
    /// </summary>
    public IPacket C2S_BindPassportMobile(string account, string password, string token)
    {
        var p = Pooled<C2S_BindPassportMobile>();
        (p.Account, p.Password, p.Token) = (account, password, token);
        return p;
    }

    /// <summary>
    /// Filled exactly like C2S_GetSmsCode, phone number into MobilePhone included. No code from a
    /// message is among the arguments.
    /// </summary>
    public IPacket C2S_SmsVerifyPassport(SmsType smsType, string account, string phoneNum)
    {
        var p = Pooled<C2S_SmsVerifyPassport>();
        (p.MySmsType, p.Account, p.MobilePhone) = (smsType, account, phoneNum);
        return p;
    }

    public IPacket C2S_GetSmsCode(SmsType smsType, string account, string phoneNum)
    {
        var p = Pooled<C2S_GetSmsCode>();
        (p.MySmsType, p.Account, p.MobilePhone) = (smsType, account, phoneNum);
        return p;
    }

    public IPacket C2S_AccountForget(string phoneNum, string phoneCode, int order)
    {
        var p = Pooled<C2S_AccountForget>();
        (p.PhoneNum, p.PhoneCode, p.Order) = (phoneNum, phoneCode, order);
        return p;
    }

    /// <summary>
    /// The flag travels with both account and phone number; both are copied whatever its value, so
    /// the choice between them is not made here.
    /// </summary>
    public IPacket C2S_AccountBind(bool isBindPhone, string account, int order, string phoneCode, string phoneNum)
    {
        var p = Pooled<C2S_AccountBind>();
        (p.IsBindPhone, p.Account, p.Order, p.PhoneCode, p.PhoneNum) = (isBindPhone, account, order, phoneCode, phoneNum);
        return p;
    }

    public IPacket C2S_Register(string username, string passwd, int platform)
    {
        var p = Pooled<C2S_Register>();
        (p.Username, p.Password, p.Platform) = (username, passwd, platform);
        return p;
    }

    public IPacket C2S_ResetPassword(string account, string phoneCode, int order, string password)
    {
        var p = Pooled<C2S_ResetPassword>();
        (p.Account, p.PhoneCode, p.Order, p.Password) = (account, phoneCode, order, password);
        return p;
    }

    /// <summary>
    /// The caller gives only channel and zone. The account comes from ChannelAccount at the moment
    /// of the call, so the channel's login must have filled those static fields before.
    /// </summary>
    public IPacket C2S_GetBalance(PurchaserChannel channel, string zoneId)
    {
        // The tuple below is taken apart by position, not by name: Id goes to OpenId, Token to
        // OpenKey, then Pf and PfKey. Reordering ChannelAccount would mix up the fields silently,
        // since all four can be strings of the same kind.
        var p = Pooled<C2S_GetBalance>();
        (p.Channel, p.ZoneId) = (channel, zoneId);
        (p.OpenId, p.OpenKey, p.Pf, p.PfKey) = ChannelAccount;
        return p;
    }

    /// <summary>Who has logged in to the channel's own account service, with the key and the names of its platform.</summary>
    static (string Id, string Token, string Pf, string PfKey) ChannelAccount =>
        (ChannelSDKMyActivity.channelUserId, ChannelSDKMyActivity.token, ChannelSDKMyActivity.pf, ChannelSDKMyActivity.pfKey);

    /// <summary>
    /// Eleven strings in a row, matched to the fields by position alone. Some change their name on
    /// the way: the fifth, channelUserId, lands in UniqueId, and the seventh, sessionToken, in
    /// Token. A new field must be added at the same place in both tuples.
    /// </summary>
    public IPacket C2S_LoginFromGameApi(string appId, string appKey, string channel, string deviceId, string channelUserId, string platform,
        string sessionToken, string subChannel, string sdkAppid, string sdkChannelId, string attatch)
    {
        var p = Pooled<C2S_LoginFromGameApi>();
        (p.AppId, p.AppKey, p.Channel, p.DeviceId, p.UniqueId, p.PlatForm, p.Token, p.SubChannel, p.SdkAppId, p.SdkChannelId, p.Attach) =
            (appId, appKey, channel, deviceId, channelUserId, platform, sessionToken, subChannel, sdkAppid, sdkChannelId, attatch);
        return p;
    }

    /// <summary>
    /// Here channelUserId keeps its name in the packet, and channelId is a separate value right
    /// after it. No reader below bears the name of this request or of C2S_LoginFromGameApi.
    /// </summary>
    public IPacket C2S_LoginFromSDK(string channel, string subChannel, string appId, string channelUserId, string channelId, string sessionToken)
    {
        var p = Pooled<C2S_LoginFromSDK>();
        (p.Channel, p.SubChannel, p.AppId, p.ChannelUserId, p.ChannelId, p.Token) = (channel, subChannel, appId, channelUserId, channelId, sessionToken);
        return p;
    }

    public S2C_Login S2C_Login(Wire ios) => Read<S2C_Login>(ios);
    public S2C_PassportEnterGame S2C_PassportEnterGame(Wire ios) => Read<S2C_PassportEnterGame>(ios);
    public S2C_CreateRole S2C_CreateRole(Wire ios) => Read<S2C_CreateRole>(ios);
    public S2C_EnterGame S2C_EnterGame(Wire ios) => Read<S2C_EnterGame>(ios);
    public S2C_RemoveRoleSave S2C_RemoveRoleSave(Wire ios) => Read<S2C_RemoveRoleSave>(ios);
    public S2C_VerifyLogin S2C_VerifyLogin(Wire ios) => Read<S2C_VerifyLogin>(ios);
    /// <summary>
    /// This and the next answer have no C2S_ method of the same name above.
    /// </summary>
    public S2C_SnapshotReconnect S2C_SnapshotReconnect(Wire ios) => Read<S2C_SnapshotReconnect>(ios);
    public S2C_SnapshotLoginWait S2C_SnapshotLoginWait(Wire ios) => Read<S2C_SnapshotLoginWait>(ios);
    public S2C_PassportLogin S2C_PassportLogin(Wire ios) => Read<S2C_PassportLogin>(ios);
    /// <summary>
    /// The words of method and packet type are swapped: the method follows C2S_RegisterPassport,
    /// the type is S2C_PassportRegister. Code that looks up one by the other's name would miss it.
    /// </summary>
    public S2C_PassportRegister S2C_RegisterPassport(Wire ios) => Read<S2C_PassportRegister>(ios);
    public S2C_PassportVerity S2C_PassportVerity(Wire ios) => Read<S2C_PassportVerity>(ios);
    public S2C_PassportForget S2C_PassportForget(Wire ios) => Read<S2C_PassportForget>(ios);
    public S2C_PassportResetPasswd S2C_PassportResetPasswd(Wire ios) => Read<S2C_PassportResetPasswd>(ios);
    public S2C_PassportBind S2C_PassportBind(Wire ios) => Read<S2C_PassportBind>(ios);
    public S2C_PassportCombine S2C_PassportCombine(Wire ios) => Read<S2C_PassportCombine>(ios);
    public S2C_LoginFormPassport S2C_LoginFormPassport(Wire ios) => Read<S2C_LoginFormPassport>(ios);
    public S2C_FastRegister S2C_FastRegister(Wire ios) => Read<S2C_FastRegister>(ios);
    public S2C_BindPassportMobile S2C_BindPassportMobile(Wire ios) => Read<S2C_BindPassportMobile>(ios);
    public S2C_SmsVerifyPassport S2C_SmsVerifyPassport(Wire ios) => Read<S2C_SmsVerifyPassport>(ios);
    public S2C_GetSmsCode S2C_GetSmsCode(Wire ios) => Read<S2C_GetSmsCode>(ios);
    public S2C_AccountForget S2C_AccountForget(Wire ios) => Read<S2C_AccountForget>(ios);
    public S2C_AccountBind S2C_AccountBind(Wire ios) => Read<S2C_AccountBind>(ios);
    public S2C_Register S2C_Register(Wire ios) => Read<S2C_Register>(ios);
    public S2C_ResetPassword S2C_ResetPassword(Wire ios) => Read<S2C_ResetPassword>(ios);
    public S2C_GetBalance S2C_GetBalance(Wire ios) => Read<S2C_GetBalance>(ios);
}
