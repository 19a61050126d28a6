/*
 * Checks how messages are laid out and read: four bytes of length, then a two-byte code, with a
 * four-byte status after it in replies. Blob supplies a body of a chosen size and Dribble a stream
 * that comes in small pieces. Streams that end early or announce an impossible length must lead to
 * an exception.
 */
namespace Client.Tests;

public class FramingTests
{
    sealed class Blob(int length) : Packet((short)1)
    {
        byte[] bytes = new byte[length];

        public override void Body(Wire w) => w.Bytes(ref bytes, length);
    }

    /// <summary>The buffer begins with 256 bytes and doubles, or grows to what is needed when that is more. The length itself takes 4.</summary>
    [Theory]
    [InlineData(0, 252)]
    [InlineData(250, 252)]
    [InlineData(251, 508)]
    [InlineData(1000, 1002)]
    public void A_request_is_as_long_as_the_buffer_it_was_written_in(int body, int length)
    {
        // Length and code take 6 bytes, so a body of 250 just fills 256 and the length is 252. One
        // byte more doubles the buffer to 512, giving 508; a body of 1000 needs 1006, giving 1002.
        var frame = Framing.Request(new Blob(body));
        Assert.Equal((length, length + 4, 1), (BitConverter.ToInt32(frame), frame.Length, BitConverter.ToInt16(frame, 4)));
    }

    /// <summary>Gives its bytes in pieces of one, two and three.</summary>
    sealed class Dribble(byte[] bytes) : MemoryStream(bytes)
    {
        int turn;

        public override ValueTask<int> ReadAsync(Memory<byte> to, CancellationToken stop = default) =>
            base.ReadAsync(to[..Math.Min(to.Length, 1 + turn++ % 3)], stop);
    }

    [Fact]
    public async Task Messages_come_out_whole_however_the_stream_was_split()
    {
        byte[] first = Framing.Reply(NetCode_S.PullRank, 0, new Blob(9));
        byte[] second = Framing.Reply(NetCode_S.Login, 2, null);
        var line = new Dribble([.. first, .. second]);
        Assert.Equal(first[4..], await Framing.Read(line));
        Assert.Equal([(byte)NetCode_S.Login, 0, 2, 0, 0, 0], await Framing.Read(line));
        await Assert.ThrowsAsync<EndOfStreamException>(() => Framing.Read(line));
    }

    /// <summary>
    /// The largest length allowed is 16 MiB, so one byte more is refused.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData((16 << 20) + 1)]
    public async Task A_length_that_no_message_has_ends_the_stream(int length) =>
        await Assert.ThrowsAsync<WireException>(() => Framing.Read(new MemoryStream([.. BitConverter.GetBytes(length), 1, 2, 3])));

    [Fact]
    public async Task An_announced_length_takes_no_room_before_its_bytes_come()
    {
        var line = new MemoryStream([.. BitConverter.GetBytes(16 << 20), 1, 2, 3]);
        var before = GC.GetTotalAllocatedBytes(true);
        await Assert.ThrowsAsync<EndOfStreamException>(() => Framing.Read(line));
        // The bound of 4 MiB lies well below the announced 16, so a buffer made in full beforehand
        // would fail.
        Assert.InRange(GC.GetTotalAllocatedBytes(true) - before, 0, 4 << 20);
    }
}
