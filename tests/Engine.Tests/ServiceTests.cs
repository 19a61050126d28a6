/*
 * Checks the engine's services against real files and real pixels: settings, bundles, protected
 * texts, reminders, and the painter with its pictures. The storage tests damage a file on purpose
 * and expect a null or a fallback, together with one logged error, which they clear so that the
 * stage's Dispose does not fail them. The drawing tests rely on Frame telling whether anything was
 * drawn, on Painter.Redrawn for the areas, and on decoded photos for colours. Moving pictures
 * loaded through Art outlive a stage, so tests that load them empty them again.
 */
using System.IO.Compression;
using System.Text;
using SkiaSharp;

namespace Engine.Tests;

public class ServiceTests
{
    [Fact]
    public void Settings_come_back_exactly_and_damaged_ones_are_set_aside()
    {
        using var stage = new TestStage();
        // Hard to store: a zero character, half of a surrogate pair, which UTF-8 cannot carry, and
        // 40,000 characters beyond ASCII.
        var odd = "a\0b\uD800" + new string('砚', 40_000);
        Prefs.Set("text", odd);
        Prefs.Set("number", -5);
        Assert.True(Prefs.Save());
        // Starting again on the same folder makes the settings come from the file.
        App.Start("test", App.PersistentFolder, App.PackagedFolder);
        // A number stored as an int is not converted: asked for as a float, it gives the fallback
        // 1.5, just as a missing key gives "other".
        Assert.Equal(
            (odd, -5, 1.5f, "other"),
            (Prefs.GetText("text"), Prefs.GetInt("number"), Prefs.GetFloat("number", 1.5f), Prefs.GetText("none", "other"))
        );

        var file = Path.Combine(App.PersistentFolder, "prefs");
        var bytes = File.ReadAllBytes(file);
        // One flipped bit is enough for the whole file to be refused, so that not even part of it
        // is read.
        bytes[100] ^= 1;
        File.WriteAllBytes(file, bytes);
        App.Start("test", App.PersistentFolder, App.PackagedFolder);
        Assert.False(Prefs.Has("text"));
        // The damaged file is kept byte for byte under a new name, so nothing the user had is
        // lost.
        Assert.Equal(bytes, File.ReadAllBytes(Assert.Single(Directory.GetFiles(App.PersistentFolder, "prefs.damaged-*"))));
        Assert.Contains("set aside", Assert.Single(stage.Errors));
        stage.Errors.Clear();
    }

    [Fact]
    public void A_bundle_gives_nothing_that_is_damaged()
    {
        using var stage = new TestStage();
        var file = Path.Combine(App.PersistentFolder, "bundle");
        // Stored without compression, the words stand readable in the archive and can be swapped
        // below.
        using (var zip = ZipFile.Open(file, ZipArchiveMode.Create))
            foreach (var name in (string[])["Good.txt", "Bad.txt"])
                using (var text = new StreamWriter(zip.CreateEntry(name, CompressionLevel.NoCompression).Open()))
                    text.Write($"words of {name}");
        // Latin1 maps each byte to one character and back, so the binary parts survive. The new
        // word is as long as the old one, so offsets still hold and only the entry's checksum no
        // longer matches.
        File.WriteAllText(file, File.ReadAllText(file, Encoding.Latin1).Replace("words of Bad", "wards of Bad"), Encoding.Latin1);
        using var bundle = Bundle.Open(file, "test")!;
        // Names are found without extension and in any case. Asking for the wrong type gives null
        // too, but logs nothing: the single error belongs to Bad.txt.
        Assert.Equal(
            ("words of Good.txt", null, null),
            (bundle.Load<string>("good"), bundle.Load<string>("Bad"), bundle.Load<Sound>("Good"))
        );
        Assert.Contains("Bad.txt", Assert.Single(stage.Errors), StringComparison.OrdinalIgnoreCase);
        stage.Errors.Clear();
    }

    [Fact]
    public void A_bundle_without_its_list_of_files_can_be_replaced()
    {
        using var stage = new TestStage();
        var file = Path.Combine(App.PersistentFolder, "bundle");
        using (var zip = ZipFile.Open(file, ZipArchiveMode.Create))
            zip.CreateEntry("Good.txt");
        // These four bytes open each record of a zip's central directory. The entry itself stays,
        // but the list that leads to it can no longer be read.
        File.WriteAllText(file, File.ReadAllText(file, Encoding.Latin1).Replace("PK\x01\x02", "PK\0\0"), Encoding.Latin1);
        Assert.Null(Bundle.Open(file, "test"));
        // Opening with no sharing throws if the failed Open still holds the file, which would keep
        // it from being replaced.
        using (new FileStream(file, FileMode.Open, FileAccess.Write, FileShare.None)) { }
        Assert.Contains("cannot be opened", Assert.Single(stage.Errors));
        stage.Errors.Clear();
    }

    [Fact]
    public void A_protected_text_opens_only_here()
    {
        using var stage = new TestStage();
        var secret = Secrets.Protect("口令 123");
        Assert.DoesNotContain("口令", secret);
        Assert.Equal("口令 123", Secrets.Open(secret));
        // A changed ending and a text that was never protected both give null instead of an
        // exception.
        Assert.Null(Secrets.Open(secret[..^4] + "AAAA"));
        Assert.Null(Secrets.Open("plain"));
    }

    [Fact]
    public void What_is_still_needed_shows_again_after_a_later_reminder()
    {
        using var stage = new TestStage();
        Reminders.Schedule(-1, 0, "code", "");
        stage.Host.Frame();
        Reminders.Schedule(7, 0, "done", "");
        // A reminder becomes current only when a frame runs, even with no delay. Cancelling takes
        // effect at once, without a frame.
        stage.Host.Frame();
        Assert.Equal("done", Reminders.Current!.Title);
        Reminders.Cancel(7);
        Assert.Equal("code", Reminders.Current!.Title);
        Reminders.Cancel(-1);
        Assert.Null(Reminders.Current);
    }

    [Fact]
    public void Only_what_changed_is_drawn_again()
    {
        using var stage = new TestStage();
        var root = stage.Build(
            """<Object at="fill"><Image name="A" at="0 0 100 100" sprite="a" /><Image name="B" at="500 900 100 100" sprite="b" /><Text name="T" at="0 1500 300 60">words</Text></Object>"""
        );
        // Build has already drawn everything once, so an unchanged stage draws nothing.
        Assert.False(stage.Host.Frame());
        root.Child("B")!.Get<Image>()!.Tint = Color.Red;
        Assert.True(stage.Host.Frame());
        var area = Assert.Single(stage.Host.Stage.Painter.Redrawn);
        // Just B's own rectangle, from its corner at (500, 900) to 100 further each way.
        Assert.Equal((500, 900, 600, 1000), (area.Left, area.Top, area.Right, area.Bottom));
        root.Child("A")!.MoveToLast();
        root.Child("T")!.SetActive(false);
        Assert.True(stage.Host.Frame());
        // A new order and a hidden text must also stay local: the two items cover 10,000 and
        // 18,000 pixels, the whole canvas over two million.
        Assert.All(stage.Host.Stage.Painter.Redrawn, r => Assert.True(r.Width * r.Height < 100_000));
    }

    [Fact]
    public void What_changes_right_beyond_a_clip_is_not_drawn()
    {
        using var stage = new TestStage();
        // The picture begins at x = 100, exactly where the clip ends, so they share an edge but no
        // pixel.
        var root = stage.Build("""<Object at="0 0 100 100"><Clip /><Image name="A" at="100 0 100 100" sprite="a" /></Object>""");
        root.Child("A")!.Get<Image>()!.Tint = Color.Red;
        Assert.False(stage.Host.Frame());
    }

    [Fact]
    public void What_comes_over_a_turning_page_hides_it()
    {
        using var stage = new TestStage();
        var o = stage.Build(
            """<Object at="fill"><Image at="fill" sprite="a" /><Image name="Tabs" at="0 1700 1080 200" sprite="white" /><Image name="Mask" at="fill" sprite="white" tint="night" active="false" /></Object>"""
        );
        stage.Host.Stage.Painter.Turn(PageWay.Next);
        // Changing the tabs during the turn has them drawn over the page, which the mask must then
        // cover as well.
        o.Child("Tabs")!.Get<Image>()!.Tint = Color.Red;
        stage.Host.Frame();
        o.Child("Mask")!.SetActive(true);
        stage.Host.Frame();
        var file = Path.GetTempFileName();
        stage.Host.Film(file, 1, 0, 1080);
        using var shown = SKBitmap.Decode(file);
        File.Delete(file);
        // One point lies on the page, the other within the tabs (1700 to 1900). Under a mask that
        // hides both they have the same colour.
        Assert.Equal(shown.GetPixel(20, 500), shown.GetPixel(20, 1800));
    }

    /// <summary>
    /// None of these sizes has the canvas's proportions of 1080 to 1920; the first is narrower, the
    /// others wider. The corner therefore lies outside the canvas and would be black if nothing
    /// filled it.
    /// </summary>
    [Theory, InlineData(655, 1411), InlineData(900, 500), InlineData(999, 1000), InlineData(1000, 1600)]
    public void Beside_the_canvas_a_window_of_any_size_shows_the_landscape(int width, int height)
    {
        using var stage = new TestStage();
        stage.Build("""<RawImage at="fill" sprite="wide" />""");
        using var photo = SKBitmap.Decode(stage.Host.Stage.Photo(width, height));
        Assert.NotEqual(SKColors.Black, photo.GetPixel(0, 0));
    }

    /// <summary>Its first pixels are multiplied eight at a time, the last ones singly.</summary>
    [Fact]
    public void A_tint_multiplies_each_channel_and_rounds()
    {
        using var stage = new TestStage();
        var image = stage.Build("""<Object at="fill"><Image name="A" at="0 0 100 100" sprite="a" /></Object>""").Child("A")!.Get<Image>()!;
        // Red rises while blue falls, in 18 steps from 0 to 255. At shade 15 red is 112 * 15 / 255
        // = 6.59, which must become 7; cutting off would give 6.
        for (var shade = 0; shade < 256; shade += 15)
        {
            image.Tint = new(shade / 255f, 200 / 255f, (255 - shade) / 255f);
            using var photo = SKBitmap.Decode(stage.Host.Stage.Photo(1080, 1920));
            var all = SKColors.SlateGray; // the colour of every picture on a test stage
            var expected = new SKColor(
                (byte)Math.Round(all.Red * shade / 255.0),
                (byte)Math.Round(all.Green * 200 / 255.0),
                (byte)Math.Round(all.Blue * (255 - shade) / 255.0)
            );
            // The picture is 100 pixels wide, twelve groups of eight and four left over, so x = 3
            // is in the first group and x = 99 among the last four.
            Assert.Equal((expected, expected), (photo.GetPixel(3, 50), photo.GetPixel(99, 50)));
        }
    }

    [Fact]
    public void What_moves_in_a_landscape_is_drawn_alone_and_rests_under_a_mask()
    {
        using var stage = new TestStage();
        Art.LoadMoving("""{ "wide": [{ "Picture": "crane", "At": [100, 200, 60, 40], "Move": "sway 50 0 4" }] }""");
        var ground = stage.Build(
            """<Object at="fill"><RawImage at="fill" sprite="wide" /><Image name="Mask" at="fill" sprite="white" active="false" /></Object>"""
        );
        // No object changes here, so the moving picture alone must make each frame draw.
        for (var i = 0; i < 9; i++)
            Assert.True(stage.Host.Frame());
        Assert.All(stage.Host.Stage.Painter.Redrawn, area => Assert.InRange(area.Width * area.Height, 1, 70 * 41)); // the crane and its step
        ground.Child("Mask")!.SetActive(true);
        stage.Host.Frame();
        // The frame before drew the mask itself. From now on the crane moves unseen, and nothing
        // may be drawn for it.
        Assert.False(stage.Host.Frame());
        Art.LoadMoving("{}");
        Assert.Contains("none of", Assert.Throws<FormatException>(() => Motion.Parse("dance 3")).Message);
    }

    [Fact]
    public void After_a_photo_nothing_stays_behind_of_what_moves()
    {
        using var stage = new TestStage();
        // The lamp is marked for the night, so the hour has to be set for it to appear.
        Daylight.Hour = 22;
        Art.LoadMoving("""{ "wide": [{ "Picture": "lamp", "At": [100, 200, 60, 40], "Move": "sway 50 0 4", "When": "night" }] }""");
        stage.Build("""<RawImage at="fill" sprite="wide" tint="cinnabar" />""");
        stage.Host.Stage.Step(.5);
        // This photo is taken at 756 / 1080 = .7 of the canvas's scale. Anything it left behind
        // for the lamp would show in the window saved next.
        stage.Host.Stage.Photo(756, 1344); // at a scale of its own
        var file = Path.Combine(App.PersistentFolder, "window.png");
        stage.Host.Save(file);
        using var window = SKBitmap.Decode(file);
        using var whole = SKBitmap.Decode(stage.Host.Stage.Photo(1080, 1920));
        // Emptied before the assertion, so that a failure does not leave the lamp to later tests.
        Art.LoadMoving("{}");
        Assert.True(window.Bytes.AsSpan().SequenceEqual(whole.Bytes));
    }

    [Fact]
    public void Pictures_that_were_not_seen_for_a_while_give_their_room_back()
    {
        using var stage = new TestStage();
        var icon = stage.Build("""<Image at="0 0 64 64" sprite="icon" />""");
        var page = stage.Build("""<Image at="0 200 900 900" sprite="page" />""");
        page.RemoveNow();
        stage.Host.Frames(3);
        stage.Host.Stage.Painter.Tidy(); // keeps what was seen before it
        stage.Host.Stage.Painter.Tidy();
        // Only the icon is left, held at its shown 64 by 64 with four bytes a pixel, not at the
        // 100 by 100 it was opened with.
        Assert.Equal(64 * 64 * 4, Art.Bytes);
        icon.Node.Size *= 2; // is opened again
        Assert.True(stage.Host.Frame());
    }
}
