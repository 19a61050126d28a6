using Engine;

namespace Client;

// what a window hears from the server
public abstract partial class WindowBase
{
    Dictionary<NetCode_S, ServPacketHander>? mServPackHanderDic;
    readonly HashSet<(PrefsSnapShotEventType Type, Action Fresh)> mFollowed = [];

    /// <summary>Takes the replies of a code until the window is destroyed or somebody else takes them.</summary>
    public void RegisterNetCodeHandler(NetCode_S netcode, ServPacketHander hander)
    {
        (mServPackHanderDic ??= [])[netcode] = hander;
        GameClient.Instance.RegisterNetCodeHandler(netcode, hander);
    }

    /// <summary>Sends a request behind the waiting circle. The reply comes to whoever asked last; a refusal only ends the waiting.</summary>
    public void Ask<T>(IPacket request, Action<T> answered) where T : Packet, new()
    {
        RegisterNetCodeHandler((NetCode_S)new T().NetCode, reader =>
        {
            Root.IsLoading = false;
            var reply = MessageBridge.Instance.Read<T>(reader);
            if (this.IsAlive()) answered(reply);
        });
        Root.IsLoading = true;
        GameClient.Instance.SendMessage(request);
    }

    /// <summary>Hears of a change in the player's state until the window closes or somebody else follows it.</summary>
    public void Follow(PrefsSnapShotEventType type, Action fresh)
    {
        State.RegisterSnapShotHandler(type, fresh);
        mFollowed.Add((type, fresh));
    }

    void EndFollowing()
    {
        foreach (var (type, fresh) in mFollowed) if (State.HasSnapShotHandler(type, fresh)) State.RemoveSnapShotHandler(type, fresh);
        mFollowed.Clear();
    }

    public void RemoveRegister()
    {
        foreach (var (code, hander) in mServPackHanderDic ?? []) GameClient.Instance.RemoveNetCodeHandler(code, hander);
        mServPackHanderDic = null;
    }
}
