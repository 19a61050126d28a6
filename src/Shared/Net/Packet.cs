namespace Shared;

/// <summary>A request or a reply.</summary>
public interface IPacket : IWired
{
    short NetCode { get; }
    int StatusCode { get; set; }
}

/// <summary>A message describes its body once: the client writes what the server reads, and the other way round.</summary>
public abstract class Packet(short code) : IPacket
{
    protected Packet(NetCode_C code)
        : this((short)code) { }

    protected Packet(NetCode_S code)
        : this((short)code) { }

    public short NetCode { get; } = code;
    public int StatusCode { get; set; }

    public virtual void Body(Wire w) { }
}
