namespace Client;

// what the player waits for
public sealed partial class GameClient
{
    /// <summary>Replies that windows still wait for.</summary>
    readonly HashSet<NetCode_S> mAwaited = [];

    /// <summary>For a window, which has to hear of it.</summary>
    internal void Ask(IPacket request, NetCode_S reply)
    {
        mAwaited.Add(reply);
        Ask(request);
    }

    internal bool IsAwaited(NetCode_S reply) => mAwaited.Contains(reply);

    /// <summary>The line broke, and what windows wait for will not come any more.</summary>
    /// <returns>whether there was anything</returns>
    internal bool StopWaiting()
    {
        var any = mAwaited.Count > 0;
        mAwaited.Clear();
        return any;
    }

    /// <summary>Sends a request behind the waiting circle. Whoever takes the reply ends the waiting, and a refusal does.</summary>
    public void Ask(IPacket request)
    {
        UIRootMgr.Instance?.IsLoading = true;
        SendMessage(request);
    }

    /// <summary>
    /// The same, and the reply comes to whoever asked last. Windows have an <see cref="WindowBase.Ask{T}"/> that ends
    /// with them.
    /// </summary>
    public void Ask<T>(IPacket request, Action<T> answered)
        where T : Packet, new()
    {
        Take(answered);
        Ask(request);
    }

    /// <summary>Takes the replies of a kind, also those that come unasked, until somebody else takes them. Each ends the waiting.</summary>
    public void Take<T>(Action<T> taken)
        where T : Packet, new() => RegisterNetCodeHandler((NetCode_S)new T().NetCode, Handler(taken));

    internal static ServPacketHander Handler<T>(Action<T> taken)
        where T : Packet, new() =>
        reader =>
        {
            UIRootMgr.Instance?.IsLoading = false;
            taken(MessageBridge.Instance.Read<T>(reader));
        };
}
