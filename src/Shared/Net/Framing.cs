using System.Buffers.Binary;

namespace Shared;

/// <summary>How messages lie in a connection, for both of its ends: a 32-bit length, then that many bytes.</summary>
public static class Framing
{
    const int Longest = 16 << 20;
    const int Piece = 64 << 10;

    /// <summary>Of a request. Servers take nothing longer from somebody whom they don't know.</summary>
    public const int LongestRequest = 256 << 10;

    /// <summary>Code and body. Zeros fill the writer's buffer up, and the length counts them.</summary>
    public static byte[] Request(IPacket packet)
    {
        var w = Begin(packet.NetCode);
        packet.Body(w);
        BinaryPrimitives.WriteInt32LittleEndian(w.Buffer, w.Buffer.Length - 4);
        return w.Buffer;
    }

    /// <summary>Code, status and body; a refusal has none.</summary>
    public static byte[] Reply(NetCode_S code, int status, IPacket? packet)
    {
        var w = Begin((short)code);
        w.I32(ref status);
        packet?.Body(w);
        BinaryPrimitives.WriteInt32LittleEndian(w.Buffer, w.Length - 4);
        return w.ToArray();
    }

    static WireWriter Begin(int code)
    {
        var w = new WireWriter();
        var length = 0;
        w.I32(ref length).I16(ref code);
        return w;
    }

    /// <summary>The next message.</summary>
    /// <exception cref="EndOfStreamException">the other side has closed</exception>
    /// <exception cref="WireException">this is no message</exception>
    public static async Task<byte[]> Read(Stream line, int longest = Longest, CancellationToken stop = default)
    {
        var head = new byte[4];
        await line.ReadExactlyAsync(head, stop);
        var length = BinaryPrimitives.ReadInt32LittleEndian(head);
        if (length < 1 || length > longest)
            throw new WireException($"a message of {length} bytes");
        var message = new byte[Math.Min(length, Piece)]; // room grows with what really comes
        await line.ReadExactlyAsync(message, stop);
        while (message.Length < length)
        {
            var read = message.Length;
            Array.Resize(ref message, Math.Min(length, read * 2));
            await line.ReadExactlyAsync(message.AsMemory(read), stop);
        }
        return message;
    }
}
