/*
 * Tests every concrete Packet in the assembly, found by reflection, so a new message is covered
 * without a change here. Sample is a Wire that claims to be reading and makes up the values, which
 * lets a message fill itself through its own Body. The filled message is then written, read into a
 * fresh object and written again, or cut short to see how reading fails.
 */
namespace Client.Tests;

public class MessageTests
{
    internal static IEnumerable<Type> Types =>
        typeof(Packet).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(Packet)) && !t.IsAbstract);
    public static TheoryData<Type> Messages => new(Types);

    /// <summary>Puts a different value into every field. The first one is chosen, since it often says what follows.</summary>
    sealed class Sample(int first) : Wire
    {
        int next = first;
        public override bool Reading => true;
        public override bool More => true;

        /// <summary>
        /// The remainder keeps the value within 0 to 100, which fits even a single signed byte, so
        /// nothing is lost at any width.
        /// </summary>
        protected override long Number(long v, int bytes, bool signed, string name) => next++ % 101;

        protected override double Real(double v, int bytes, string name) => next++;

        protected override string Words(string v, string name) => name + next++;

        protected override byte[] Raw(byte[] v, int length, string name) => [.. Enumerable.Repeat((byte)'a', length)];

        /// <summary>
        /// A made-up id might have no row, so an existing key is taken; the tables must be loaded
        /// before.
        /// </summary>
        protected override int RowId<T>(int id, string name) => Table<T>.Rows.Keys.First();

        protected override int Count(int count, int bytes, string name) => 2;
    }

    public MessageTests() => Tables.Load();

    static byte[] Bytes(Packet message)
    {
        var w = new WireWriter();
        message.Body(w);
        return w.ToArray();
    }

    static Packet New(Type type) => (Packet)Activator.CreateInstance(type)!;

    internal static Packet Filled(Type type, int first)
    {
        var message = New(type);
        message.Body(new Sample(first));
        return message;
    }

    [Theory, MemberData(nameof(Messages))]
    public void What_one_side_writes_the_other_reads(Type type)
    {
        for (var first = 0; first < 24; first++)
        {
            var bytes = Bytes(Filled(type, first));
            var got = New(type);
            var reader = new WireReader(bytes);
            got.Body(reader);
            Assert.False(reader.More);
            Assert.Equal(bytes, Bytes(got));
        }
    }

    [Theory, MemberData(nameof(Messages))]
    public void A_body_that_is_cut_or_spoilt_is_refused_or_read_as_far_as_it_makes_sense(Type type)
    {
        var whole = Bytes(Filled(type, 1));
        for (var cut = 0; cut < whole.Length; cut++)
            foreach (var tail in new[] { 0, 64 })
            {
                // The bytes of FF read as huge or negative counts and lengths.
                byte[] bytes = [.. whole[..cut], .. Enumerable.Repeat((byte)0xFF, tail)];
                var before = GC.GetAllocatedBytesForCurrentThread();
                try
                {
                    New(type).Body(new WireReader(bytes));
                }
                catch (WireException) { }
                // The limit is 16,777,216 bytes, so a spoilt count must not lead to an allocation
                // of its size.
                Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 24);
            }
    }
}
