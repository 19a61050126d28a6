/*
 * The two passes of Wire that work on bytes: one takes fields off a block of memory, the other
 * appends them to a buffer that grows. Both override the same few primitives, so one Body serves
 * either way as long as widths and byte order, lowest byte first, agree here. Each moves its
 * position only in its own Take, which also guards the end. Neither locks that position, so a pass
 * belongs to one thread at a time.
 */
using System.Buffers.Binary;
using System.Text;

namespace Shared;

/// <summary>Reads fields from bytes. What a body announces is never longer than the body.</summary>
public sealed class WireReader(ReadOnlyMemory<byte> data) : Wire
{
    /// <summary>
    /// Stays between 0 and Length, as Take checks before it moves.
    /// </summary>
    int at;
    public override bool Reading => true;
    public override bool More => Left > 0;
    public int Length => data.Length;

    /// <summary>How many bytes are still to be read.</summary>
    public int Left => data.Length - at;
    public ReadOnlyMemory<byte> Rest => data[at..];

    ReadOnlySpan<byte> Take(int n, string name)
    {
        // Compared with Left rather than by adding to the position, so a huge length cannot
        // overflow. With 10 bytes and 8 read, asking for 4 throws and the position stays at 8.
        if (n < 0 || n > Left)
            throw new WireException($"{name}: {n} bytes at {at}, but the body has {data.Length}");
        at += n;
        return data.Span.Slice(at - n, n);
    }

    /// <summary>
    /// The old value is ignored. Only single bytes heed signed: 0xFF gives 255 or -1.
    /// </summary>
    protected override long Number(long v, int bytes, bool signed, string name)
    {
        var taken = Take(bytes, name);
        return (bytes, signed) switch
        {
            (1, false) => taken[0],
            (1, true) => (sbyte)taken[0],
            (2, _) => BinaryPrimitives.ReadInt16LittleEndian(taken),
            (4, _) => BinaryPrimitives.ReadInt32LittleEndian(taken),
            _ => BinaryPrimitives.ReadInt64LittleEndian(taken),
        };
    }

    protected override double Real(double v, int bytes, string name) =>
        bytes == 4 ? BinaryPrimitives.ReadSingleLittleEndian(Take(4, name)) : BinaryPrimitives.ReadDoubleLittleEndian(Take(8, name));

    protected override string Words(string v, string name)
    {
        var n = (int)Number(0, 4, true, name);
        return n == 0 ? "" : Encoding.UTF8.GetString(Take(Math.Min(n, Left), name)); // a text that ends early keeps what is there
    }

    /// <summary>
    /// Unlike Words, a length beyond the end throws here instead of being cut.
    /// </summary>
    protected override string HiddenWords(string v, string name) =>
        Encoding.UTF8.GetString(Mix(Raw([], (int)Number(0, 4, true, name), name)));

    /// <summary>Mixes each byte with its place, and takes it out again.</summary>
    internal static byte[] Mix(byte[] text)
    {
        // The place wraps after 255. 0x41 at place 3 becomes 0x42, and a second pass restores it.
        // The array itself is changed.
        for (var i = 0; i < text.Length; i++)
            text[i] ^= (byte)i;
        return text;
    }

    protected override byte[] Raw(byte[] v, int length, string name) => Take(length, name).ToArray();

    /// <summary>
    /// A single byte counts 0 to 255, wider counts are signed. A negative one leaves the list
    /// empty.
    /// </summary>
    protected override int Count(int count, int bytes, string name) => (int)Number(0, bytes, bytes > 1, name);
}

/// <summary>Writes fields into one buffer that is kept and used again.</summary>
public sealed class WireWriter(int room = 256) : Wire
{
    byte[] buffer = new byte[room];
    public int Length { get; private set; }
    /// <summary>
    /// A view of the current buffer: use it before the next write or Clear.
    /// </summary>
    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, Length);

    /// <summary>The whole buffer, zeros behind what was written.</summary>
    public byte[] Buffer => buffer;

    public byte[] ToArray() => Written.ToArray();

    public void Clear()
    {
        // Only the written part can differ from zero, so clearing that much keeps the rest of
        // Buffer zero.
        System.Array.Clear(buffer, 0, Length);
        Length = 0;
    }

    public override bool Reading => false;
    public override bool More => true;

    Span<byte> Take(int n)
    {
        // At least doubles: 250 of 256 used and 10 more gives 512. A new array replaces the old,
        // so earlier spans no longer reach the buffer.
        if (Length + n > buffer.Length)
            System.Array.Resize(ref buffer, Math.Max(Length + n, buffer.Length * 2));
        Length += n;
        return buffer.AsSpan(Length - n, n);
    }

    /// <summary>
    /// Keeps the low bytes without a range check, and returns the value whole so the sender's field
    /// is unchanged.
    /// </summary>
    protected override long Number(long v, int bytes, bool signed, string name)
    {
        var to = Take(bytes);
        switch (bytes)
        {
            case 1:
                to[0] = (byte)v;
                break;
            case 2:
                BinaryPrimitives.WriteInt16LittleEndian(to, (short)v);
                break;
            case 4:
                BinaryPrimitives.WriteInt32LittleEndian(to, (int)v);
                break;
            default:
                BinaryPrimitives.WriteInt64LittleEndian(to, v);
                break;
        }
        return v;
    }

    protected override double Real(double v, int bytes, string name)
    {
        if (bytes == 4)
            BinaryPrimitives.WriteSingleLittleEndian(Take(4), (float)v);
        else
            BinaryPrimitives.WriteDoubleLittleEndian(Take(8), v);
        return v;
    }

    protected override string Words(string v, string name)
    {
        // Counts bytes, not characters: "é" is one character but 2 bytes.
        var n = Encoding.UTF8.GetByteCount(v);
        Number(n, 4, true, name);
        Encoding.UTF8.GetBytes(v, Take(n));
        return v;
    }

    protected override string HiddenWords(string v, string name)
    {
        var text = WireReader.Mix(Encoding.UTF8.GetBytes(v));
        Number(text.Length, 4, true, name);
        Raw(text, text.Length, name);
        return v;
    }

    protected override byte[] Raw(byte[] v, int length, string name)
    {
        v.AsSpan(0, length).CopyTo(Take(length));
        return v;
    }

    protected override int Count(int count, int bytes, string name)
    {
        // Checked before anything is written, so a count never wraps. Wider counts stop at 32767,
        // even with four bytes.
        if (count > (bytes == 1 ? 255 : short.MaxValue))
            throw new WireException($"{name}: {count} items are more than can be sent");
        Number(count, bytes, true, name);
        return count;
    }
}
