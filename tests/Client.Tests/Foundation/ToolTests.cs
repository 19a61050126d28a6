/*
 * Covers the small helpers the client builds on: files and archives, scrambling, rounding,
 * sorting, copying, random numbers and geometry. The tests are independent of each other. Those
 * that touch files or the error log work inside a TestBench and its folder. Many pin exact
 * numbers, including odd ones at the edges, because callers see a changed result at once.
 */
using System.IO.Compression;
using System.Numerics;

namespace Client.Tests;

public class ToolTests
{
    [Fact]
    public void A_table_file_is_named_by_the_MD5_of_UTF_16()
    {
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", TUtils.MDEncode(""));
        // This value shows the encoding: in UTF-16 "a" goes into the hash as two bytes, so the
        // one-byte hash would differ.
        Assert.Equal("4144e195f46de78a3623da7364d04f11", TUtils.MDEncode("a"));
    }

    [Fact]
    public void An_archive_comes_back_and_one_that_leads_outside_is_refused()
    {
        using var bench = new TestBench();
        byte[] data = [1, 2, 3];
        var folder = Path.Combine(bench.Folder, "in");
        FileUtils.UnGzipDirectoryFile(new MemoryStream(FileUtils.GzipDirectoryFile(data, "a.bin")), folder);
        Assert.Equal(data, FileUtils.ReadBytes(folder, "a.bin"));

        var bad = new MemoryStream();
        // The last argument keeps the stream open after the archive is closed, and closing is what
        // completes the archive.
        using (var zip = new ZipArchive(bad, ZipArchiveMode.Create, true))
            zip.CreateEntry("../out.bin");
        // From the folder "in" the entry would land one level up, in the bench's own folder, where
        // the next line looks for it.
        Assert.ThrowsAny<IOException>(() => FileUtils.UnGzipDirectoryFile(bad, folder));
        Assert.False(File.Exists(Path.Combine(bench.Folder, "out.bin")));
        // The second call finds no folder and still reports success.
        Assert.True(FileUtils.DeleteDirectory(folder) && FileUtils.DeleteDirectory(folder));
    }

    [Fact]
    public async Task A_folder_gets_its_name_once_nothing_is_in_the_way()
    {
        using var bench = new TestBench();
        var from = Directory.CreateDirectory(Path.Combine(bench.Folder, "data.new"));
        var to = Directory.CreateDirectory(Path.Combine(bench.Folder, "data"));
        File.WriteAllText(Path.Combine(from.FullName, "a"), "1");
        // The target still exists, so the move has to wait. It runs in the background while the
        // test clears the way 100 ms later; a move that gave up at once would throw at the await.
        var moved = Task.Run(() => FileBaseUtils.MoveDirectory(from.FullName, to.FullName));
        await Task.Delay(100);
        to.Delete();
        await moved;
        Assert.Equal("1", File.ReadAllText(Path.Combine(to.FullName, "a")));
    }

    [Fact]
    public void A_failed_write_says_so_and_keeps_the_old_file()
    {
        using var bench = new TestBench();
        var file = Path.Combine(bench.Folder, "new", "a.bin");
        // The folder "new" does not exist yet, so saving must also create it.
        Assert.True(FileUtils.SaveBytes(file, [1]));
        // Saving goes through a neighbour with .new at its end. A folder of that name blocks this
        // step, and the old file must come through untouched.
        Directory.CreateDirectory(file + ".new");
        Assert.False(FileUtils.SaveBytes(file, [2]));
        Assert.Single(bench.TakeErrors());
        Assert.Equal([1], FileUtils.ReadBytes(file));
    }

    [Fact]
    public void What_was_scrambled_can_be_read_again()
    {
        using var bench = new TestBench();
        // The same call with the same number scrambles and restores. The numbers include 0, which
        // must change the text too, and int.MinValue, which has no positive counterpart.
        foreach (var mod in new[] { 0, -2, 7, int.MinValue })
        {
            var hidden = TClassEx.ToEncString("密码 pass", mod);
            Assert.NotEqual("密码 pass", hidden);
            Assert.Equal("密码 pass", TClassEx.ToEncString(hidden, mod));
        }
        foreach (var length in new[] { 0, 10, 5000, 3 << 20 })
        {
            var data = new byte[length];
            Random.Shared.NextBytes(data);
            // The inner call gets a copy, since a method that works in place would otherwise
            // change the very array it is compared with.
            Assert.Equal(data, TUtilityBase.EncryptDll(TUtilityBase.EncryptDll([.. data])));
        }
        SaveUtils.SetEncryptInPlayer("key", "值");
        Assert.Equal(("值", "none"), (SaveUtils.GetEncryptInPlayer("key", "none"), SaveUtils.GetEncryptInPlayer("other", "none")));
    }

    [Fact]
    public void Numbers_are_rounded_as_their_names_say()
    {
        // RoundToInt sends halves upwards, -2.5 to -2 and 2.5 to 3, while ToIntRound makes 2 of
        // 2.5.
        Assert.Equal((-2, 3, 2), ((-2.5f).RoundToInt(), 2.5f.RoundToInt(), 2.5f.ToIntRound()));
        // 1999 thousandths are cut to 1, not rounded. An unreadable text gives 0, or the given
        // default.
        Assert.Equal((1, 12.3f, 0, 7), (1999L.ToInt_1000(), 1230.ToFloat_100(), "x".ToInt(), "x".TryGetInt(7)));
        // An int counts its layers from 0, a BigInteger from 1, so the lowest bit is layer 0 in
        // one and layer 1 in the other. A layer below the first is never set.
        Assert.Equal(
            (true, false, true, false),
            (1.IsTrueInLayer(0), 1.IsTrueInLayer(-1), BigInteger.One.IsTrueInLayer(1), BigInteger.One.IsTrueInLayer(0))
        );
        Assert.True((BigInteger.One << 700).IsTrueInLayer(701));
    }

    [Fact]
    public void A_stable_sort_keeps_the_order_of_equals()
    {
        // Ranks 1 and 2 occur twice each, so b must stay before d and a before c.
        List<(int Rank, char Name)> list = [(2, 'a'), (1, 'b'), (2, 'c'), (1, 'd')];
        list.SortStable((x, y) => x.Rank - y.Rank);
        Assert.Equal("bdac", string.Concat(list.Select(x => x.Name)));
    }

    /// <summary>
    /// Can refer to itself through a list and to others through a dictionary, which a copy has to
    /// follow.
    /// </summary>
    sealed class Knot
    {
        public int Number;
        public string? Name;
        public List<Knot> Others = [];
        public Dictionary<int, Knot> ById = [];
    }

    [Fact]
    public void A_deep_copy_shares_nothing_also_in_a_circle()
    {
        var knot = new Knot { Number = 3, Name = "n" };
        knot.Others.Add(knot);
        knot.ById[1] = new() { Number = 4 };
        var copy = TUtilityBase.DeepCopy(knot);
        Assert.Equal((3, "n", 4), (copy.Number, copy.Name, copy.ById[1].Number));
        // The circle must close inside the copy. A copier that did not remember what it has
        // already copied would never end here.
        Assert.Same(copy, copy.Others[0]);
        Assert.NotSame(knot.ById[1], copy.ById[1]);
    }

    /// <summary>The subtractive generator as it is written down in the books.</summary>
    static IEnumerable<int> Book(int seed)
    {
        // Places 1 to 55 are used and 0 stays empty, which is why the index sums below add 1 after
        // the remainder.
        var table = new int[56];
        int now = 161803398 - Math.Abs(seed);
        int next = 1;
        table[55] = now;
        for (var i = 1; i < 55; i++)
        {
            // 21 and 55 share no factor, so the steps 21, 42, 8 and so on reach each place from 1
            // to 54 once.
            var at = 21 * i % 55;
            table[at] = next;
            next = now - next;
            if (next < 0)
                next += int.MaxValue;
            now = table[at];
        }
        // Four rounds mix the table in place, so later entries already use changed ones. The
        // partner lies 31 places ahead and wraps: 1 takes 32, and 25 takes 1.
        for (var round = 0; round < 4; round++)
        for (var i = 1; i < 56; i++)
            if ((table[i] -= table[1 + (i + 30) % 55]) < 0)
                table[i] += int.MaxValue;
        // The second index runs 21 places ahead of the first, and both go from 55 back to 1. The
        // sequence has no end, so a caller must limit it with Take.
        for (int a = 1, b = 22; ; a = a % 55 + 1, b = b % 55 + 1)
        {
            if ((table[a] -= table[b]) < 0)
                table[a] += int.MaxValue;
            yield return table[a];
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-20240513)]
    public void A_seed_gives_the_same_numbers_on_every_machine(int seed)
    {
        // The seed enters Book through its absolute value, so the negative case also checks that
        // TRandom drops the sign.
        var random = new TRandom(seed);
        Assert.Equal(Book(seed).Take(200), Enumerable.Range(0, 200).Select(_ => random.Next()));
    }

    [Fact]
    public void Weights_choose_and_nothing_without_weight_is_chosen()
    {
        // A fixed seed makes the counts below the same in each run.
        Rand.Seed = 1;
        var counts = new int[4];
        for (var i = 0; i < 8000; i++)
            counts[RPGRandomUtility.GetIndexByPct([0, 1, 0, 3f])]++;
        Assert.Equal((0, 0), (counts[0], counts[2]));
        // Weights 1 and 3 give index 3 three quarters of 8000 draws, about 6000.
        Assert.InRange(counts[3], 5800, 6200);
        Assert.InRange(Enumerable.Range(0, 21_000).Count(_ => RPGRandomUtility.GetTrueByProb(.05)), 850, 1150); // one in 21
        // With false as the last argument, the first place must not keep its old value, in any of
        // fifty tries.
        Assert.All(Enumerable.Range(0, 50), _ => Assert.NotEqual(0, RPGRandomUtility.GetRandomSwitchList([0, 1, 2], false)[0]));
        // The largest unit is served first: 1234 holds 12 hundreds, then 3 tens and 4 ones. The
        // answer follows the order of the units given.
        Assert.Equal([4, 3, 12], RPGRandomUtility.GetIndexNumByValue(1234, [1, 10, 100]));
    }

    /// <summary>
    /// Three columns two apart stand at -2, 0 and 2. The rest begins a second row at the left, one
    /// lower, and is not centred on its own.
    /// </summary>
    [Fact]
    public void Things_in_a_grid_stand_around_its_middle() =>
        Assert.Equal(
            [new(-2, 0, 0), new(0, 0, 0), new(2, 0, 0), new(-2, -1, 0), new(0, -1, 0)],
            RPGRandomUtility.GetPosList(Vector3.Zero, new(2, 1), 5, 3, isSquare: false, isY: true)
        );

    /// <summary>
    /// The longer axis decides among four directions, and an exact diagonal goes to up or down, as
    /// (-1, -1) does. Among eight, Front means down and Back means up.
    /// </summary>
    [Theory]
    [InlineData(1, -.1f, ActionFourDir.Right, ActionEightDir.Right)]
    [InlineData(-1, -.1f, ActionFourDir.Left, ActionEightDir.Left)]
    [InlineData(0, -1, ActionFourDir.Down, ActionEightDir.Front)]
    [InlineData(.1f, 1, ActionFourDir.Up, ActionEightDir.Back)]
    [InlineData(1, 1.1f, ActionFourDir.Up, ActionEightDir.RightBack)]
    [InlineData(-1, -1, ActionFourDir.Down, ActionEightDir.LeftFront)]
    public void A_figure_faces_where_it_goes(float x, float y, ActionFourDir four, ActionEightDir eight) =>
        Assert.Equal((four, eight), (DirClass.GetActionDir_Four(new(x, y)), DirClass.GetActionDir_Eight(new(x, y))));

    [Fact]
    public void A_throw_comes_down_at_its_target()
    {
        // The path keeps the height of its start: it ends at (4, 5, 5) although the target lies at
        // 0. The rise of the throw comes separately in heights.
        var way = TMathUtility.GetCuverPoints(new(1, 5, 1), new(4, 0, 5), 30, 10, 60, out var heights);
        Assert.Equal((new Vector3(1, 5, 1), new Vector3(4, 5, 5)), (way[0], way[^1]));
        Assert.True(heights.Max() > 1 && way.Count > 10);
        // With 0 as the fifth argument there is no path, just the target itself.
        Assert.Equal([new Vector3(4, 0, 5)], TMathUtility.GetCuverPoints(Vector3.Zero, new(4, 0, 5), 30, 10, 0, out _));
    }
}
