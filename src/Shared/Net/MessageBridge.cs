using System.Runtime.InteropServices;

namespace Shared;

/// <summary>
/// Builds the requests and reads the replies. Each kind has one object here, which the next message of its kind overwrites:
/// send a request before another of its kind is built, and copy what shall outlast a reply's handler.
/// <para>
/// A new request needs a code at the end of <see cref="NetCode_C"/>, and its reply one at the end of <see cref="NetCode_S"/>.
/// All else stands in the file of their subject in Net/Messages: both classes, one below the other, and the method that builds
/// the request. Readers of replies that nothing here calls are for loaded logic.
/// </para>
/// </summary>
public sealed partial class MessageBridge
{
    readonly Dictionary<Type, IPacket> pool = new(256);

    public static MessageBridge Instance { get; } = new();

    public void ClearPool() => pool.Clear();

    T Pooled<T>()
        where T : class, IPacket, new()
    {
        ref var packet = ref CollectionsMarshal.GetValueRefOrAddDefault(pool, typeof(T), out _);
        packet ??= new T();
        return (T)packet;
    }

    /// <summary>The reply of that kind, for whoever names it by its class.</summary>
    public T Read<T>(Wire ios)
        where T : class, IPacket, new()
    {
        var reply = Pooled<T>();
        reply.Body(ios);
        return reply;
    }
}
