/*
 * Defines the packets for logging in, choosing, creating and removing a role, and entering the
 * game, along with the MessageBridge methods that build the requests and read the answers. As the
 * Wire takes fields by ref, one Body both writes and reads, and its order of calls is the layout.
 * The two replies that list an account's roles inherit their Body from RoleSlots, which keeps the
 * number of slots fixed whatever count arrives.
 */
namespace Shared;

/// <summary>The role slots of an account: always three, and an empty one has the index 0.</summary>
public abstract class RoleSlots(NetCode_S code) : Packet(code)
{
    public NetMiniPlayer[] PlayerList = [new(), new(), new()];

    public override void Body(Wire w)
    {
        // When writing, the count is the length of the array, 3. When reading, the byte from the
        // wire replaces it.
        var count = PlayerList.Length;
        w.U8(ref count);
        for (var i = 0; i < PlayerList.Length; i++)
        {
            // A read puts a fresh player into every slot, also into those past the count, so no
            // role from an earlier read stays behind. With a count of 2, slots 0 and 1 are filled
            // from the wire and slot 2 stays blank.
            if (w.Reading)
                PlayerList[i] = new();
            if (i < count)
                PlayerList[i].Body(w);
        }
    }
}

public sealed class C2S_Login() : Packet(NetCode_C.Login)
{
    public string Username = "";
    public string Password = "";
    public bool IsFastSwitch;

    public override void Body(Wire w) => w.Str(ref Username).Str(ref Password).Bool(ref IsFastSwitch);
}

/// <summary>
/// Differs from S2C_PassportEnterGame only in its code; the shared Body means that a change in
/// RoleSlots alters both replies.
/// </summary>
public sealed class S2C_Login() : RoleSlots(NetCode_S.Login);

public sealed class C2S_PassportEnterGame() : Packet(NetCode_C.PassportEnterGame)
{
    public string Token = "";

    public override void Body(Wire w) => w.Str(ref Token);
}

public sealed class S2C_PassportEnterGame() : RoleSlots(NetCode_S.PassportEnterGame);

public sealed class C2S_CreateRole() : Packet(NetCode_C.CreateRole)
{
    public Hero.Sex Sex;

    public override void Body(Wire w) => w.U8(ref Sex);
}

public sealed class S2C_CreateRole() : Packet(NetCode_S.CreateRole)
{
    public int RoleUid;

    public override void Body(Wire w) => w.I32(ref RoleUid);
}

public sealed class C2S_EnterGame() : Packet(NetCode_C.EnterGame)
{
    public int RoleUid;

    public override void Body(Wire w) => w.I32(ref RoleUid);
}

public sealed class S2C_EnterGame() : Packet(NetCode_S.EnterGame);

/// <summary>
/// The words of the code stand in another order, RemoveSaveRole, so search for both. The role is
/// given by an index here, while C2S_EnterGame sends a uid; both are ints, so a mix-up compiles.
/// </summary>
public sealed class C2S_RemoveRoleSave() : Packet(NetCode_C.RemoveSaveRole)
{
    public int RoleIdx;

    public override void Body(Wire w) => w.I32(ref RoleIdx);
}

public sealed class S2C_RemoveRoleSave() : Packet(NetCode_S.RemoveSaveRole);

public sealed class C2S_VerifyLogin() : Packet(NetCode_C.VerifyLogin)
{
    public int Idx;
    public int Uid;
    public string Token = "";

    public override void Body(Wire w) => w.I32(ref Idx).I32(ref Uid).Str(ref Token);
}

public sealed class S2C_VerifyLogin() : Packet(NetCode_S.VerifyLogin)
{
    public bool CanConnect;

    /// <summary>
    /// The verdict is a flag in the body, so receiving this reply does not by itself mean that the
    /// connection was accepted.
    /// </summary>
    public override void Body(Wire w) => w.Bool(ref CanConnect);
}

public sealed class C2S_LoginFormPassport() : Packet(NetCode_C.LoginFormPassport)
{
    public string Token = "";
    public bool IsFastLogin;

    public override void Body(Wire w) => w.Str(ref Token).Bool(ref IsFastLogin);
}

/// <summary>
/// Adds no fields, unlike S2C_PassportEnterGame, which answers a token with the role slots.
/// </summary>
public sealed class S2C_LoginFormPassport() : Packet(NetCode_S.LoginFormPassport);

// ---- sent unasked

public sealed class S2C_SnapshotReconnect() : Packet(NetCode_S.SnapshotReconnect)
{
    public int Level;
    public int Gold;
    public int Potential;
    public long Exp;

    /// <summary>
    /// Level has only 16 bits, so a signed value ends at 32767, while Exp has 64 and may outgrow an
    /// int.
    /// </summary>
    public override void Body(Wire w) => w.I16(ref Level).I32(ref Gold).I32(ref Potential).I64(ref Exp);
}

public sealed class S2C_SnapshotLoginWait() : Packet(NetCode_S.SnapshotLoginWait)
{
    public int WaitNum;

    public override void Body(Wire w) => w.I16(ref WaitNum);
}

public sealed partial class MessageBridge
{
    /// <summary>
    /// Sets all that Body writes, so that no login data depends on what the pooled packet held
    /// before.
    /// </summary>
    public IPacket C2S_Login(string username, string passwd, bool isFastSwitch)
    {
        var p = Pooled<C2S_Login>();
        p.Username = username;
        p.Password = passwd;
        p.IsFastSwitch = isFastSwitch;
        return p;
    }

    public IPacket C2S_PassportEnterGame(string token)
    {
        var p = Pooled<C2S_PassportEnterGame>();
        p.Token = token;
        return p;
    }

    public IPacket C2S_CreateRole(Hero.Sex sex)
    {
        var p = Pooled<C2S_CreateRole>();
        p.Sex = sex;
        return p;
    }

    public IPacket C2S_EnterGame(int uid)
    {
        var p = Pooled<C2S_EnterGame>();
        p.RoleUid = uid;
        return p;
    }

    public IPacket C2S_RemoveRoleSave(int roleIdx)
    {
        var p = Pooled<C2S_RemoveRoleSave>();
        p.RoleIdx = roleIdx;
        return p;
    }

    /// <summary>
    /// Idx and uid are neighbouring ints that the compiler cannot tell apart; the order here is the
    /// same as on the wire.
    /// </summary>
    public IPacket C2S_VerifyLogin(int idx, int uid, string token)
    {
        var p = Pooled<C2S_VerifyLogin>();
        p.Idx = idx;
        p.Uid = uid;
        p.Token = token;
        return p;
    }

    public IPacket C2S_LoginFormPassport(string token, bool isFastLogin)
    {
        var p = Pooled<C2S_LoginFormPassport>();
        p.Token = token;
        p.IsFastLogin = isFastLogin;
        return p;
    }

    /// <summary>
    /// The readers return the concrete packet, so PlayerList can be used without a cast.
    /// </summary>
    public S2C_Login S2C_Login(Wire ios) => Read<S2C_Login>(ios);

    public S2C_PassportEnterGame S2C_PassportEnterGame(Wire ios) => Read<S2C_PassportEnterGame>(ios);

    public S2C_CreateRole S2C_CreateRole(Wire ios) => Read<S2C_CreateRole>(ios);

    public S2C_EnterGame S2C_EnterGame(Wire ios) => Read<S2C_EnterGame>(ios);

    public S2C_RemoveRoleSave S2C_RemoveRoleSave(Wire ios) => Read<S2C_RemoveRoleSave>(ios);

    public S2C_VerifyLogin S2C_VerifyLogin(Wire ios) => Read<S2C_VerifyLogin>(ios);

    public S2C_SnapshotReconnect S2C_SnapshotReconnect(Wire ios) => Read<S2C_SnapshotReconnect>(ios);

    public S2C_SnapshotLoginWait S2C_SnapshotLoginWait(Wire ios) => Read<S2C_SnapshotLoginWait>(ios);

    public S2C_LoginFormPassport S2C_LoginFormPassport(Wire ios) => Read<S2C_LoginFormPassport>(ios);
}
