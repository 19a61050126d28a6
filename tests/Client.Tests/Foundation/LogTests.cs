/*
 * Checks what TDebug writes to applog.txt in the bench's folder, by reading the file after each
 * step. Lines below an error are held back until an error or the end of the program brings them to
 * the file. The log levels are static, so Dispose sets them back for the tests that follow.
 */
namespace Client.Tests;

public class LogTests : IDisposable
{
    readonly TestBench bench = new();
    string File => Path.Combine(bench.Folder, "applog.txt");
    /// <summary>
    /// A missing file counts as empty, so a test can also check that nothing has been written yet.
    /// </summary>
    string Written => System.IO.File.Exists(File) ? System.IO.File.ReadAllText(File) : "";

    public LogTests() => bench.Add<TDebug>();

    public void Dispose()
    {
        TDebug.LogLevel = TDebug.OutLogLevel = TDebug.LogLevelType.ERROR;
        bench.Dispose();
    }

    [Fact]
    public void A_release_keeps_errors_with_their_stack_and_nothing_else()
    {
        TDebug.Log("trace");
        TDebug.LogWarning("warning");
        TDebug.LogError("broken");
        Log.Warn("from the engine");
        Assert.Equal(["broken"], bench.TakeErrors());
        Assert.StartsWith("[ERROR]broken-", Written);
        // The stack leads through the test itself, so its name must be in the file.
        Assert.Contains(nameof(A_release_keeps_errors_with_their_stack_and_nothing_else), Written);
        Assert.DoesNotContain("warning", Written);
        Assert.DoesNotContain("from the engine", Written);
        Assert.Matches(@"\n上述文本输出时间:\d\d-\d\d \d\d:\d\d:\d\d:\d{4}\r\n$", Written);
    }

    [Fact]
    public void What_was_traced_before_an_error_stands_before_it_once()
    {
        // OutLogLevel decides what goes to the file, so the trace is now kept too.
        TDebug.OutLogLevel = TDebug.LogLevelType.DEBUG;
        TDebug.LogFormat("{0} of {1}", 1, 2);
        Assert.Equal("", Written);
        TDebug.LogError("broken");
        Assert.StartsWith("[DEBUG]1 of 2\n[ERROR]broken-", Written);
        bench.TakeErrors();

        TDebug.Log("later");
        var before = Written;
        // No error follows "later"; the end of the stage is what writes it out.
        bench.Host.Stage.End(); // the program ends
        Assert.StartsWith(before + "[DEBUG]later\n上述文本输出时间:", Written);
    }

    [Theory]
    [InlineData(0, 3000)]
    [InlineData(1, 1000)]
    public void A_log_beyond_a_megabyte_loses_its_oldest_lines(int beyond, int left)
    {
        // 348 characters and a line break make 349 bytes a line.
        var lines = Enumerable.Range(0, 3000).Select(i => $"{i}".PadRight(348)).ToArray();
        // 2999 lines take 1,046,651 of the 1,048,576 bytes, so the last line has 1924 characters
        // and a line break. At exactly a megabyte all 3000 lines stay; one byte more leaves the
        // last 1000.
        lines[^1] = new('x', (1 << 20) - 2999 * 349 - 1 + beyond); // with it the file has a megabyte
        System.IO.File.WriteAllText(File, string.Concat(lines.Select(line => line + "\n")));
        TDebug.Log("first call");
        // Compares just the first lines of the file, because the log may add its own after them.
        Assert.Equal(lines[^left..], System.IO.File.ReadAllLines(File)[..left]);
    }

    [Fact]
    public void A_file_that_cannot_be_written_is_named_on_the_console_and_stops_nobody()
    {
        // A folder under the name of the log makes writing to it fail.
        Directory.CreateDirectory(File);
        TDebug.Log("first call");
        TDebug.LogError("broken");
        TDebug.LogError("again");
        // Sorts the errors by whether they name the path. The others must be the two logged here,
        // complete and in order.
        var errors = bench.TakeErrors().ToLookup(error => error.Contains(File));
        Assert.NotEmpty(errors[true]);
        Assert.Equal(["broken", "again"], errors[false]);
        Directory.Delete(File);
    }
}
