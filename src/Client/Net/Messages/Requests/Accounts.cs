/*
 * Defines the client's requests for registering, logging in, choosing a role, and binding or
 * recovering an account. A caller fills the public fields, and Body passes them to Wire in the
 * order the receiver must read them. No field is tagged, so several requests share one layout and
 * differ only in the NetCode_C code given to Packet. Nothing here checks the values: a caller has
 * to supply fields that make sense and numbers that fit their width. Enums and the Order fields
 * travel as one byte.
 */
namespace Client;

/// <summary>
/// Sent as its number in one byte: Standalone 0, Android 1, iOS 2. Reordering the names would
/// change the meaning of registrations on the wire.
/// </summary>
public enum PlatformType { Standalone, Android, iOS }

/// <summary>
/// The position of a name is its wire value, from None 0 to UnBindPhone 5, so a new purpose belongs
/// at the end.
/// </summary>
public enum SmsType { None, BindPhone, ResetPassword, ForgetAccount, ForgetPassport, UnBindPhone }

public sealed class C2S_Login() : Packet(NetCode_C.Login)
{
    public string Username = "", Password = "";
    public bool IsFastSwitch;
    public override void Body(Wire w) => w.Str(ref Username).Str(ref Password).Bool(ref IsFastSwitch);
}

public sealed class C2S_PassportEnterGame() : Packet(NetCode_C.PassportEnterGame)
{
    public string Token = "";
    public override void Body(Wire w) => w.Str(ref Token);
}

public sealed class C2S_CreateRole() : Packet(NetCode_C.CreateRole)
{
    public Hero.Sex Sex;
    /// <summary>
    /// Depends on the numeric values of Hero.Sex, which C2S_ReinStart sends in the same way.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Sex);
}

public sealed class C2S_EnterGame() : Packet(NetCode_C.EnterGame)
{
    public int RoleUid;
    public override void Body(Wire w) => w.I32(ref RoleUid);
}

public sealed class C2S_RemoveRoleSave() : Packet(NetCode_C.RemoveSaveRole)
{
    public int RoleIdx;
    public override void Body(Wire w) => w.I32(ref RoleIdx);
}

public sealed class C2S_VerifyLogin() : Packet(NetCode_C.VerifyLogin)
{
    public int Idx, Uid;
    public string Token = "";
    /// <summary>
    /// Two four-byte numbers come before the token; swapping Idx and Uid would still parse, with
    /// each in the other's place.
    /// </summary>
    public override void Body(Wire w) => w.I32(ref Idx).I32(ref Uid).Str(ref Token);
}

public sealed class C2S_PassportLogin() : Packet(NetCode_C.PassportLogin)
{
    public string Username = "", Password = "";
    public override void Body(Wire w) => w.Str(ref Username).Str(ref Password);
}

public sealed class C2S_RegisterPassport() : Packet(NetCode_C.PassportRegister)
{
    public PlatformType Platform;
    public string UserName = "", Password = "", Channel = "";
    public override void Body(Wire w) => w.U8(ref Platform).Str(ref UserName).Str(ref Password).Str(ref Channel);
}

public sealed class C2S_PassportVerity() : Packet(NetCode_C.PassportVerity)
{
    public string Token = "";
    public override void Body(Wire w) => w.Str(ref Token);
}

public sealed class C2S_PassportForget() : Packet(NetCode_C.PassportForget)
{
    public int Order;
    public string PhoneNum = "", PhoneCode = "";
    /// <summary>
    /// Order must lie in 0 to 255. The layout equals that of C2S_AccountForget, so only the code
    /// separates a passport request from an account one.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Order).Str(ref PhoneNum).Str(ref PhoneCode);
}

public sealed class C2S_PassportResetPasswd() : Packet(NetCode_C.PassportResetPasswd)
{
    public int Order;
    public string Account = "", PhoneCode = "", Password = "";
    /// <summary>
    /// Same layout as C2S_ResetPassword, under a different code; the new password comes last, after
    /// the phone code.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Order).Str(ref Account).Str(ref PhoneCode).Str(ref Password);
}

public sealed class C2S_PassportBind() : Packet(NetCode_C.PassportBind)
{
    public string Token = "", Account = "", Password = "";
    public override void Body(Wire w) => w.Str(ref Token).Str(ref Account).Str(ref Password);
}

/// <summary>
/// Uses the code SmsVerifyPassport, as C2S_SmsVerifyPassport does, and has the same shape of one
/// byte and two strings. The bytes do not show which class built them, so a layout change in one
/// concerns the other too.
/// </summary>
public sealed class C2S_PassportBind1() : Packet(NetCode_C.SmsVerifyPassport)
{
    public int Order;
    public string Account = "", PhoneCode = "";
    public override void Body(Wire w) => w.U8(ref Order).Str(ref Account).Str(ref PhoneCode);
}

public sealed class C2S_PassportCombine() : Packet(NetCode_C.PassportCombine)
{
    public int Order;
    public string Account = "", PhoneCode = "";
    public override void Body(Wire w) => w.U8(ref Order).Str(ref Account).Str(ref PhoneCode);
}

public sealed class C2S_LoginFormPassport() : Packet(NetCode_C.LoginFormPassport)
{
    public string Token = "";
    public bool IsFastLogin;
    public override void Body(Wire w) => w.Str(ref Token).Bool(ref IsFastLogin);
}

public sealed class C2S_FastRegister() : Packet(NetCode_C.FastRegister)
{
    public PlatformType Platform;
    public string Agent = "";
    public override void Body(Wire w) => w.U8(ref Platform).Str(ref Agent);
}

public sealed class C2S_BindPassportMobile() : Packet(NetCode_C.BindPassportMobile)
{
    public string Token = "", Account = "", Password = "";
    /// <summary>
    /// Matches C2S_PassportBind field for field; the code alone tells the receiver which kind of
    /// binding is meant.
    /// </summary>
    public override void Body(Wire w) => w.Str(ref Token).Str(ref Account).Str(ref Password);
}

public sealed class C2S_SmsVerifyPassport() : Packet(NetCode_C.SmsVerifyPassport)
{
    public SmsType MySmsType;
    public string Account = "", MobilePhone = "";
    public override void Body(Wire w) => w.U8(ref MySmsType).Str(ref Account).Str(ref MobilePhone);
}

public sealed class C2S_GetSmsCode() : Packet(NetCode_C.GetSmsCode)
{
    public SmsType MySmsType;
    public string Account = "", MobilePhone = "";
    /// <summary>
    /// The purpose goes first, so the receiver knows it before reading the account and phone. A
    /// request for ResetPassword starts its body with the byte 2.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref MySmsType).Str(ref Account).Str(ref MobilePhone);
}

public sealed class C2S_AccountForget() : Packet(NetCode_C.AccountForget)
{
    public int Order;
    public string PhoneNum = "", PhoneCode = "";
    public override void Body(Wire w) => w.U8(ref Order).Str(ref PhoneNum).Str(ref PhoneCode);
}

public sealed class C2S_AccountBind() : Packet(NetCode_C.AccountBind)
{
    public bool IsBindPhone;   // not sent
    public int Order;
    public string Account = "", PhoneCode = "", PhoneNum = "";
    /// <summary>
    /// A read leaves IsBindPhone as it was, which is false in a new object, so a receiver cannot
    /// rely on it.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Order).Str(ref Account).Str(ref PhoneCode).Str(ref PhoneNum);
}

public sealed class C2S_Register() : Packet(NetCode_C.Register)
{
    public int Platform;
    public string Username = "", Password = "";
    /// <summary>
    /// Platform is a plain int here, yet it takes the same single byte as the enum in
    /// C2S_RegisterPassport: 1 gives the byte that PlatformType.Android gives.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Platform).Str(ref Username).Str(ref Password);
}

public sealed class C2S_ResetPassword() : Packet(NetCode_C.ResetPasswd)
{
    public int Order;
    public string Account = "", PhoneCode = "", Password = "";
    public override void Body(Wire w) => w.U8(ref Order).Str(ref Account).Str(ref PhoneCode).Str(ref Password);
}

public sealed class C2S_GetBalance() : Packet(NetCode_C.GetBalance)
{
    public PurchaserChannel Channel;
    public string OpenId = "", OpenKey = "", Pf = "", PfKey = "", ZoneId = "";
    /// <summary>
    /// After the channel byte come five strings, which the compiler cannot tell apart if two are
    /// swapped.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref Channel).Str(ref OpenId).Str(ref OpenKey).Str(ref Pf).Str(ref PfKey).Str(ref ZoneId);
}

public sealed class C2S_LoginFromGameApi() : Packet(NetCode_C.LoginFromGameApi)
{
    public string AppId = "", AppKey = "", UniqueId = "", Token = "", Channel = "", DeviceId = "", PlatForm = "", Attach = "";
    public string SubChannel = "", SdkChannelId = "", SdkAppId = "";
    /// <summary>
    /// Eleven strings in a row, in the order of their declaration. A swapped pair would compile and
    /// parse without complaint, so compare any edit here with the receiver name by name.
    /// </summary>
    public override void Body(Wire w) => w.Str(ref AppId).Str(ref AppKey).Str(ref UniqueId).Str(ref Token).Str(ref Channel).Str(ref DeviceId)
        .Str(ref PlatForm).Str(ref Attach).Str(ref SubChannel).Str(ref SdkChannelId).Str(ref SdkAppId);
}

public sealed class C2S_LoginFromSDK() : Packet(NetCode_C.LoginFromSDK)
{
    public string Channel = "", ChannelUserId = "", Token = "", AppId = "", ChannelId = "", SubChannel = "";
    /// <summary>
    /// The order differs from C2S_LoginFromGameApi, which starts with AppId, where this one starts
    /// with Channel; the two bodies are not interchangeable.
    /// </summary>
    public override void Body(Wire w) => w.Str(ref Channel).Str(ref ChannelUserId).Str(ref Token).Str(ref AppId).Str(ref ChannelId).Str(ref SubChannel);
}
