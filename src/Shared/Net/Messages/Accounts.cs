namespace Shared;

public enum PlatformType
{
    Standalone,
    Android,
    iOS,
}

public enum SmsType
{
    None,
    BindPhone,
    ResetPassword,
    ForgetAccount,
    ForgetPassport,
    UnBindPhone,
}

public sealed class C2S_PassportLogin() : Packet(NetCode_C.PassportLogin)
{
    public string Username = "";
    public string Password = "";

    public override void Body(Wire w) => w.Str(ref Username).Str(ref Password);
}

public sealed class S2C_PassportLogin() : Packet(NetCode_S.PassportLogin)
{
    public int PassportId;

    /// <summary>-1 for a minor; only the store Mi tells.</summary>
    public int Adult;
    public string Token = "";

    public override void Body(Wire w)
    {
        w.I32(ref PassportId).Str(ref Token);
        if (w.Reading)
            Adult = 0; // it may be left out, and this object still has that of the last account
        if (w.More)
            w.I32(ref Adult);
    }
}

public sealed class C2S_RegisterPassport() : Packet(NetCode_C.PassportRegister)
{
    public PlatformType Platform;
    public string UserName = "";
    public string Password = "";
    public string Channel = "";

    public override void Body(Wire w) => w.U8(ref Platform).Str(ref UserName).Str(ref Password).Str(ref Channel);
}

public sealed class S2C_PassportRegister() : Packet(NetCode_S.PassportRegister);

public sealed class C2S_PassportVerity() : Packet(NetCode_C.PassportVerity)
{
    public string Token = "";

    public override void Body(Wire w) => w.Str(ref Token);
}

public sealed class S2C_PassportVerity() : Packet(NetCode_S.PassportVerity)
{
    public bool IsSuccess;

    public override void Body(Wire w) => w.Bool(ref IsSuccess);
}

public sealed class C2S_PassportForget() : Packet(NetCode_C.PassportForget)
{
    public int Order;
    public string PhoneNum = "";
    public string PhoneCode = "";

    public override void Body(Wire w) => w.U8(ref Order).Str(ref PhoneNum).Str(ref PhoneCode);
}

public sealed class S2C_PassportForget() : Packet(NetCode_S.PassportForget);

public sealed class C2S_PassportResetPasswd() : Packet(NetCode_C.PassportResetPasswd)
{
    public int Order;
    public string Account = "";
    public string PhoneCode = "";
    public string Password = "";

    public override void Body(Wire w) => w.U8(ref Order).Str(ref Account).Str(ref PhoneCode).Str(ref Password);
}

public sealed class S2C_PassportResetPasswd() : Packet(NetCode_S.PassportResetPasswd);

public sealed class C2S_PassportBind() : Packet(NetCode_C.PassportBind)
{
    public string Token = "";
    public string Account = "";
    public string Password = "";

    public override void Body(Wire w) => w.Str(ref Token).Str(ref Account).Str(ref Password);
}

public sealed class S2C_PassportBind() : Packet(NetCode_S.PassportBind);

public sealed class C2S_PassportBind1() : Packet(NetCode_C.SmsVerifyPassport)
{
    public int Order;
    public string Account = "";
    public string PhoneCode = "";

    public override void Body(Wire w) => w.U8(ref Order).Str(ref Account).Str(ref PhoneCode);
}

/// <summary>Shares its code with <see cref="S2C_PassportBind"/>, which is the one that this client reads.</summary>
public sealed class S2C_PassportBind1() : Packet(NetCode_S.PassportBind)
{
    public int addDiamond;

    public override void Body(Wire w) => w.I16(ref addDiamond);
}

public sealed class C2S_PassportCombine() : Packet(NetCode_C.PassportCombine)
{
    public int Order;
    public string Account = "";
    public string PhoneCode = "";

    public override void Body(Wire w) => w.U8(ref Order).Str(ref Account).Str(ref PhoneCode);
}

public sealed class S2C_PassportCombine() : Packet(NetCode_S.PassportCombine);

public sealed class C2S_FastRegister() : Packet(NetCode_C.FastRegister)
{
    public PlatformType Platform;
    public string Agent = "";

    public override void Body(Wire w) => w.U8(ref Platform).Str(ref Agent);
}

public sealed class S2C_FastRegister() : Packet(NetCode_S.FastRegister)
{
    public string Username = "";
    public string Password = "";

    public override void Body(Wire w) => w.Str(ref Username).Str(ref Password);
}

public sealed class C2S_BindPassportMobile() : Packet(NetCode_C.BindPassportMobile)
{
    public string Token = "";
    public string Account = "";
    public string Password = "";

    public override void Body(Wire w) => w.Str(ref Token).Str(ref Account).Str(ref Password);
}

public sealed class S2C_BindPassportMobile() : Packet(NetCode_S.BindPassportMobile);

public sealed class C2S_SmsVerifyPassport() : Packet(NetCode_C.SmsVerifyPassport)
{
    public SmsType MySmsType;
    public string Account = "";
    public string MobilePhone = "";

    public override void Body(Wire w) => w.U8(ref MySmsType).Str(ref Account).Str(ref MobilePhone);
}

public sealed class S2C_SmsVerifyPassport() : Packet(NetCode_S.SmsVerifyPassport)
{
    public int SmsOrder;

    public override void Body(Wire w) => w.U8(ref SmsOrder);
}

public sealed class C2S_GetSmsCode() : Packet(NetCode_C.GetSmsCode)
{
    public SmsType MySmsType;
    public string Account = "";
    public string MobilePhone = "";

    public override void Body(Wire w) => w.U8(ref MySmsType).Str(ref Account).Str(ref MobilePhone);
}

public sealed class S2C_GetSmsCode() : Packet(NetCode_S.GetSmsCode)
{
    public int SmsOrder;

    public override void Body(Wire w) => w.U8(ref SmsOrder);
}

public sealed class C2S_AccountForget() : Packet(NetCode_C.AccountForget)
{
    public int Order;
    public string PhoneNum = "";
    public string PhoneCode = "";

    public override void Body(Wire w) => w.U8(ref Order).Str(ref PhoneNum).Str(ref PhoneCode);
}

public sealed class S2C_AccountForget() : Packet(NetCode_S.AccountForget)
{
    public List<string> AccountList = [];

    public override void Body(Wire w) => w.Strs(ref AccountList);
}

public sealed class C2S_AccountBind() : Packet(NetCode_C.AccountBind)
{
    public bool IsBindPhone; // not sent
    public int Order;
    public string Account = "";
    public string PhoneCode = "";
    public string PhoneNum = "";

    public override void Body(Wire w) => w.U8(ref Order).Str(ref Account).Str(ref PhoneCode).Str(ref PhoneNum);
}

public sealed class S2C_AccountBind() : Packet(NetCode_S.AccountBind);

public sealed class C2S_Register() : Packet(NetCode_C.Register)
{
    public int Platform;
    public string Username = "";
    public string Password = "";

    public override void Body(Wire w) => w.U8(ref Platform).Str(ref Username).Str(ref Password);
}

public sealed class S2C_Register() : Packet(NetCode_S.Register);

public sealed class C2S_ResetPassword() : Packet(NetCode_C.ResetPasswd)
{
    public int Order;
    public string Account = "";
    public string PhoneCode = "";
    public string Password = "";

    public override void Body(Wire w) => w.U8(ref Order).Str(ref Account).Str(ref PhoneCode).Str(ref Password);
}

public sealed class S2C_ResetPassword() : Packet(NetCode_S.ResetPasswd);

public sealed class C2S_LoginFromGameApi() : Packet(NetCode_C.LoginFromGameApi)
{
    public string AppId = "";
    public string AppKey = "";
    public string UniqueId = "";
    public string Token = "";
    public string Channel = "";
    public string DeviceId = "";
    public string PlatForm = "";
    public string Attach = "";
    public string SubChannel = "";
    public string SdkChannelId = "";
    public string SdkAppId = "";

    public override void Body(Wire w) =>
        w.Str(ref AppId)
            .Str(ref AppKey)
            .Str(ref UniqueId)
            .Str(ref Token)
            .Str(ref Channel)
            .Str(ref DeviceId)
            .Str(ref PlatForm)
            .Str(ref Attach)
            .Str(ref SubChannel)
            .Str(ref SdkChannelId)
            .Str(ref SdkAppId);
}

public sealed class C2S_LoginFromSDK() : Packet(NetCode_C.LoginFromSDK)
{
    public string Channel = "";
    public string ChannelUserId = "";
    public string Token = "";
    public string AppId = "";
    public string ChannelId = "";
    public string SubChannel = "";

    public override void Body(Wire w) =>
        w.Str(ref Channel).Str(ref ChannelUserId).Str(ref Token).Str(ref AppId).Str(ref ChannelId).Str(ref SubChannel);
}

// ---- sent unasked

public sealed class S2C_PlatformLogin() : Packet(NetCode_S.PlatformLogin)
{
    public string Token = "";

    public override void Body(Wire w) => w.Str(ref Token);
}

public sealed partial class MessageBridge
{
    public IPacket C2S_PassportLogin(string username, string passwd)
    {
        var p = Pooled<C2S_PassportLogin>();
        p.Username = username;
        p.Password = passwd;
        return p;
    }

    public IPacket C2S_RegisterPassport(string userName, string passWord, PlatformType plaf, string channel)
    {
        var p = Pooled<C2S_RegisterPassport>();
        p.UserName = userName;
        p.Password = passWord;
        p.Platform = plaf;
        p.Channel = channel;
        return p;
    }

    public IPacket C2S_PassportVerity(string token)
    {
        var p = Pooled<C2S_PassportVerity>();
        p.Token = token;
        return p;
    }

    public IPacket C2S_PassportForget(string phoneNum, string phoneCode, int order)
    {
        var p = Pooled<C2S_PassportForget>();
        p.PhoneNum = phoneNum;
        p.PhoneCode = phoneCode;
        p.Order = order;
        return p;
    }

    public IPacket C2S_PassportResetPasswd(string account, string phoneCode, int order, string password)
    {
        var p = Pooled<C2S_PassportResetPasswd>();
        p.Account = account;
        p.PhoneCode = phoneCode;
        p.Order = order;
        p.Password = password;
        return p;
    }

    public IPacket C2S_PassportBind(string account, string password, string token)
    {
        var p = Pooled<C2S_PassportBind>();
        p.Account = account;
        p.Password = password;
        p.Token = token;
        return p;
    }

    public IPacket C2S_PassportCombine(string account, int order, string phoneCode)
    {
        var p = Pooled<C2S_PassportCombine>();
        p.Account = account;
        p.Order = order;
        p.PhoneCode = phoneCode;
        return p;
    }

    public IPacket C2S_FastRegister(string agent, PlatformType platform)
    {
        var p = Pooled<C2S_FastRegister>();
        p.Agent = agent;
        p.Platform = platform;
        return p;
    }

    public IPacket C2S_BindPassportMobile(string account, string password, string token)
    {
        var p = Pooled<C2S_BindPassportMobile>();
        p.Account = account;
        p.Password = password;
        p.Token = token;
        return p;
    }

    public IPacket C2S_SmsVerifyPassport(SmsType smsType, string account, string phoneNum)
    {
        var p = Pooled<C2S_SmsVerifyPassport>();
        p.MySmsType = smsType;
        p.Account = account;
        p.MobilePhone = phoneNum;
        return p;
    }

    public IPacket C2S_GetSmsCode(SmsType smsType, string account, string phoneNum)
    {
        var p = Pooled<C2S_GetSmsCode>();
        p.MySmsType = smsType;
        p.Account = account;
        p.MobilePhone = phoneNum;
        return p;
    }

    public IPacket C2S_AccountForget(string phoneNum, string phoneCode, int order)
    {
        var p = Pooled<C2S_AccountForget>();
        p.PhoneNum = phoneNum;
        p.PhoneCode = phoneCode;
        p.Order = order;
        return p;
    }

    public IPacket C2S_AccountBind(bool isBindPhone, string account, int order, string phoneCode, string phoneNum)
    {
        var p = Pooled<C2S_AccountBind>();
        p.IsBindPhone = isBindPhone;
        p.Account = account;
        p.Order = order;
        p.PhoneCode = phoneCode;
        p.PhoneNum = phoneNum;
        return p;
    }

    public IPacket C2S_Register(string username, string passwd, int platform)
    {
        var p = Pooled<C2S_Register>();
        p.Username = username;
        p.Password = passwd;
        p.Platform = platform;
        return p;
    }

    public IPacket C2S_ResetPassword(string account, string phoneCode, int order, string password)
    {
        var p = Pooled<C2S_ResetPassword>();
        p.Account = account;
        p.PhoneCode = phoneCode;
        p.Order = order;
        p.Password = password;
        return p;
    }

    public IPacket C2S_LoginFromGameApi(
        string appId,
        string appKey,
        string channel,
        string deviceId,
        string channelUserId,
        string platform,
        string sessionToken,
        string subChannel,
        string sdkAppid,
        string sdkChannelId,
        string attatch
    )
    {
        var p = Pooled<C2S_LoginFromGameApi>();
        p.AppId = appId;
        p.AppKey = appKey;
        p.Channel = channel;
        p.DeviceId = deviceId;
        p.UniqueId = channelUserId;
        p.PlatForm = platform;
        p.Token = sessionToken;
        p.SubChannel = subChannel;
        p.SdkAppId = sdkAppid;
        p.SdkChannelId = sdkChannelId;
        p.Attach = attatch;
        return p;
    }

    public IPacket C2S_LoginFromSDK(
        string channel,
        string subChannel,
        string appId,
        string channelUserId,
        string channelId,
        string sessionToken
    )
    {
        var p = Pooled<C2S_LoginFromSDK>();
        p.Channel = channel;
        p.SubChannel = subChannel;
        p.AppId = appId;
        p.ChannelUserId = channelUserId;
        p.ChannelId = channelId;
        p.Token = sessionToken;
        return p;
    }

    public S2C_PassportLogin S2C_PassportLogin(Wire ios) => Read<S2C_PassportLogin>(ios);

    public S2C_PassportRegister S2C_RegisterPassport(Wire ios) => Read<S2C_PassportRegister>(ios);

    public S2C_PassportVerity S2C_PassportVerity(Wire ios) => Read<S2C_PassportVerity>(ios);

    public S2C_PassportForget S2C_PassportForget(Wire ios) => Read<S2C_PassportForget>(ios);

    public S2C_PassportResetPasswd S2C_PassportResetPasswd(Wire ios) => Read<S2C_PassportResetPasswd>(ios);

    public S2C_PassportBind S2C_PassportBind(Wire ios) => Read<S2C_PassportBind>(ios);

    public S2C_PassportCombine S2C_PassportCombine(Wire ios) => Read<S2C_PassportCombine>(ios);

    public S2C_FastRegister S2C_FastRegister(Wire ios) => Read<S2C_FastRegister>(ios);

    public S2C_BindPassportMobile S2C_BindPassportMobile(Wire ios) => Read<S2C_BindPassportMobile>(ios);

    public S2C_SmsVerifyPassport S2C_SmsVerifyPassport(Wire ios) => Read<S2C_SmsVerifyPassport>(ios);

    public S2C_GetSmsCode S2C_GetSmsCode(Wire ios) => Read<S2C_GetSmsCode>(ios);

    public S2C_AccountForget S2C_AccountForget(Wire ios) => Read<S2C_AccountForget>(ios);

    public S2C_AccountBind S2C_AccountBind(Wire ios) => Read<S2C_AccountBind>(ios);

    public S2C_Register S2C_Register(Wire ios) => Read<S2C_Register>(ios);

    public S2C_ResetPassword S2C_ResetPassword(Wire ios) => Read<S2C_ResetPassword>(ios);
}
