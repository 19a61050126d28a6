/*
 * Defines the server's replies about accounts, logins and role slots. Each class hands its reply
 * code to Packet, and where there is content, Body lists the fields once, in wire order, for
 * reading and writing alike. The order and width of the calls in Body are therefore the message
 * format, and changing them breaks the match with the server. Fields are often wider in memory
 * than on the wire.
 */
namespace Client;

/// <summary>The role slots of an account: always three, and an empty one has the index 0.</summary>
public abstract class RoleSlots(NetCode_S code) : Packet(code)
{
    public NetMiniPlayer[] PlayerList = [new(), new(), new()];

    /// <summary>
    /// Writing sends a count of three. When reading, the count comes from the message: with 1, slot
    /// 0 is read and slots 1 and 2 stay blank. The loop never goes past the array, so a larger
    /// count still fills three slots.
    /// </summary>
    public override void Body(Wire w)
    {
        var count = PlayerList.Length;
        w.U8(ref count);
        for (var i = 0; i < PlayerList.Length; i++)
        {
            // A new object for each slot, so that one the message leaves out does not keep the
            // role of an earlier reading.
            if (w.Reading) PlayerList[i] = new();
            if (i < count) PlayerList[i].Body(w);
        }
    }
}

public sealed class S2C_Login() : RoleSlots(NetCode_S.Login);
public sealed class S2C_PassportEnterGame() : RoleSlots(NetCode_S.PassportEnterGame);

public sealed class S2C_CreateRole() : Packet(NetCode_S.CreateRole)
{
    public int RoleUid;
    public override void Body(Wire w) => w.I32(ref RoleUid);
}

/// <summary>
/// GameClient.OnMessageArrived logs no error when this reply has no handler, unlike the other
/// codes.
/// </summary>
public sealed class S2C_EnterGame() : Packet(NetCode_S.EnterGame);
public sealed class S2C_RemoveRoleSave() : Packet(NetCode_S.RemoveSaveRole);

public sealed class S2C_VerifyLogin() : Packet(NetCode_S.VerifyLogin)
{
    public bool CanConnect;
    public override void Body(Wire w) => w.Bool(ref CanConnect);
}

public sealed class S2C_SnapshotReconnect() : Packet(NetCode_S.SnapshotReconnect)
{
    public int Level, Gold, Potential;
    public long Exp;
    /// <summary>
    /// Level takes two bytes on the wire although it is an int here, so the whole body is 2 + 4 + 4
    /// + 8 = 18 bytes.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref Level).I32(ref Gold).I32(ref Potential).I64(ref Exp);
}

public sealed class S2C_SnapshotLoginWait() : Packet(NetCode_S.SnapshotLoginWait)
{
    public int WaitNum;
    public override void Body(Wire w) => w.I16(ref WaitNum);
}

public sealed class S2C_PassportLogin() : Packet(NetCode_S.PassportLogin)
{
    public int PassportId, Adult;
    public string Token = "";

    public override void Body(Wire w)
    {
        w.I32(ref PassportId).Str(ref Token);
        if (w.Reading) Adult = 0;   // one account's mark must not pass to the next when it is left out
        // Whether the mark was sent is told only by whether anything is left after Token, so it
        // has to stay the last field.
        if (w.More) w.I32(ref Adult);
    }
}

public sealed class S2C_PassportRegister() : Packet(NetCode_S.PassportRegister);

public sealed class S2C_PassportVerity() : Packet(NetCode_S.PassportVerity)
{
    public bool IsSuccess;
    public override void Body(Wire w) => w.Bool(ref IsSuccess);
}

public sealed class S2C_PassportForget() : Packet(NetCode_S.PassportForget);
public sealed class S2C_PassportResetPasswd() : Packet(NetCode_S.PassportResetPasswd);
public sealed class S2C_PassportBind() : Packet(NetCode_S.PassportBind);

/// <summary>Shares its code with <see cref="S2C_PassportBind"/>, which is the one that this client reads.</summary>
public sealed class S2C_PassportBind1() : Packet(NetCode_S.PassportBind)
{
    public int addDiamond;
    public override void Body(Wire w) => w.I16(ref addDiamond);
}

public sealed class S2C_PassportCombine() : Packet(NetCode_S.PassportCombine);
public sealed class S2C_LoginFormPassport() : Packet(NetCode_S.LoginFormPassport);

public sealed class S2C_FastRegister() : Packet(NetCode_S.FastRegister)
{
    public string Username = "", Password = "";
    /// <summary>
    /// Both are plain strings, so swapping the two calls would still compile and read the name as
    /// the password.
    /// </summary>
    public override void Body(Wire w) => w.Str(ref Username).Str(ref Password);
}

public sealed class S2C_BindPassportMobile() : Packet(NetCode_S.BindPassportMobile);

public sealed class S2C_SmsVerifyPassport() : Packet(NetCode_S.SmsVerifyPassport)
{
    public int SmsOrder;
    public override void Body(Wire w) => w.U8(ref SmsOrder);
}

public sealed class S2C_GetSmsCode() : Packet(NetCode_S.GetSmsCode)
{
    public int SmsOrder;
    public override void Body(Wire w) => w.U8(ref SmsOrder);
}

public sealed class S2C_AccountForget() : Packet(NetCode_S.AccountForget)
{
    public List<string> AccountList = [];
    public override void Body(Wire w) => w.Strs(ref AccountList);
}

public sealed class S2C_AccountBind() : Packet(NetCode_S.AccountBind);
public sealed class S2C_Register() : Packet(NetCode_S.Register);
/// <summary>
/// Has a code of its own, apart from S2C_PassportResetPasswd, so a handler registered for one does
/// not get the other.
/// </summary>
public sealed class S2C_ResetPassword() : Packet(NetCode_S.ResetPasswd);

public sealed class S2C_PlatformLogin() : Packet(NetCode_S.PlatformLogin)
{
    public string Token = "";
    public override void Body(Wire w) => w.Str(ref Token);
}

public sealed class S2C_GetBalance() : Packet(NetCode_S.GetBalance)
{
    public int Balance;
    public override void Body(Wire w) => w.I32(ref Balance);
}
