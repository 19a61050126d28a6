/*
 * Declares the client's requests for avatar development and the avatar race: pulling information,
 * starting, choosing, ending or resetting a development, and collecting a reward. Those that carry
 * a choice write it in Body.
 */
namespace Client;

public enum AvatarRaceInfoType { None }

public sealed class C2S_PullAvatarRaceInfo() : Packet(NetCode_C.PullAvatarRaceInfo);
public sealed class C2S_StartAvatarDeveLop() : Packet(NetCode_C.StartAvatarDeveLop);

public sealed class C2S_AvatarDevelopChoose() : Packet(NetCode_C.AvatarDevelopChoose)
{
    public int FirstIndex, SecondIndex;
    /// <summary>
    /// Both indexes take one byte, so each must lie in 0 to 255.
    /// </summary>
    public override void Body(Wire w) => w.U8(ref FirstIndex).U8(ref SecondIndex);
}

public sealed class C2S_AvatarDeveLopEndChoose() : Packet(NetCode_C.AvatarDeveLopEndChoose)
{
    public bool IsReplace;
    public override void Body(Wire w) => w.Bool(ref IsReplace);
}

public sealed class C2S_ResetAvatarDevelop() : Packet(NetCode_C.ResetAvatarDevelop);

public sealed class C2S_GetAvatarRaceReward() : Packet(NetCode_C.GetAvatarRaceReward)
{
    public int Index;
    public override void Body(Wire w) => w.U8(ref Index);
}
