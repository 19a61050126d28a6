/*
 * Drives the developer's console that lies over the game: a command is typed, errors are raised,
 * and the shown text is compared with the log file. TDebug writes the file and AndirDebug shows
 * the lines, both fed by the same log. Frames have to pass after logging before the text is read.
 */
using Engine;

namespace Client.Tests;

public class ConsoleTests
{
    /// <summary>
    /// A method of its own, so that its name in a stack can be counted.
    /// </summary>
    static void Fail() => Log.Error("broken");

    [Fact]
    public void A_developer_reads_the_log_over_the_game_and_types_a_command()
    {
        Tables.Load();
        Style.Load(File.ReadAllText(Path.Combine(Tables.Root, "content/art/style.json")));
        TextLayout.LoadFont(Path.Combine(Tables.Root, "content/fonts/LXGWWenKai-Regular.ttf"));
        Art.Open = _ => null;
        using var bench = new TestBench();
        bench.Add<TDebug>();
        TDebug.Log("start");
        var console = bench.Add<AndirDebug>();
        // With WARNING as the lowest level, "start" and "not shown" stay out of the console.
        console.Log = true;
        console.LogTrace = true;
        console.mShowLogLevel = TDebug.LogLevelType.WARNING;
        // The command comes back as a warning, which makes its arrival visible in the console
        // itself.
        AndirDebug.SetDoLogDel(command => Log.Warn($"did {command}"));

        bench.Host.Tap("Console Action");
        bench.Host.Type("reconnect");
        bench.Host.Tap("Console Do");
        Log.Info("not shown");
        // A fresh thread for each error gives both the same stack, and Join keeps their order.
        for (var i = 0; i < 2; i++)
        {
            var thread = new Thread(Fail);
            thread.Start();
            thread.Join();
        }
        bench.Host.Frames(2);
        Assert.Equal(["broken", "broken"], bench.TakeErrors());

        var shown = bench.Host.Read("Console Log Text");
        Assert.StartsWith("<color=#CD7F65FF>did reconnect</color>\r\n<color=#ff0000ff>broken\r\n", shown);
        Assert.EndsWith("</color>\r\n<color=#ff0000ff>broken</color>\r\n", shown);
        // Split gives one piece more than there are matches, so 2 means that the name stands there
        // once: the second error comes without its stack.
        Assert.Equal(2, shown.Split(nameof(Fail)).Length); // one place, one stack
        Assert.Matches($@"^\[ERROR\]broken-(.|\n)*{nameof(Fail)}", File.ReadAllText(Path.Combine(bench.Folder, "applog.txt")));

        for (var i = 0; i < 20; i++)
            Log.Warn(new string('x', 1000));
        bench.Host.Frames(2);
        // Twenty lines of 1000 characters are far more than the console keeps, so the older text
        // must have been cut.
        Assert.InRange(bench.Host.Read("Console Log Text").Length, 5000, 10_000);

        bench.Host.Tap("Console Clear");
        bench.Host.Frames(2);
        Assert.False(bench.Host.Shows("Console Log"));
        console.Object.RemoveNow();
    }
}
