/*
 * Times the drawing of one fixed scene in three ways: repainted whole, with one list scrolling,
 * and with no change at all. Crowd builds the scene from At and List and returns the list that is
 * to move. Say then runs a hundred rounds on a fresh surface and prints the middle time. No limit
 * is checked, so the figures only mean something beside those of another run.
 */
using System.Diagnostics;
using Engine;
using LocalServer;
using SkiaSharp;

/// <summary>
/// A crowded scene that never changes, to compare versions by: 60 sliced pieces, 200 tinted pictures, 3000 characters
/// of which a third has an outline, two lists, one pale group.
/// </summary>
static class DrawingBench
{
    const int Width = 720;
    const int Height = 1280;
    const int Rounds = 100;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        App.Start("bench", folder, Server.PackedContent);
        using (var host = new Headless(Width, Height))
        {
            new SceneObject("Assets", null).Add<Client.SharedAsset>();
            var list = Crowd();
            double step = 0;
            Say("crowd, full repaint", host, all: true);
            // The sine without its sign keeps the position between 0 and 1, so the list goes down
            // and up again; the first round puts it at about 0.05.
            Say("one of its lists scrolls", host, () => list.Position = new(0, (float)Math.Abs(Math.Sin(step += .05))));
            Say("nothing changes in it", host);
        }
        Directory.Delete(folder, true);
    }

    static ScrollView Crowd()
    {
        var scene = new SceneObject("Crowd", null);
        scene.Node.Fill();
        // Six columns and ten rows: piece 7 is in column 1 of row 1, at 180 and 190.
        for (var i = 0; i < 60; i++)
            At(scene, i % 6 * 180, i / 6 * 190, 176, 186).Add<Image>().Sprite = i % 2 == 0 ? "panel" : "sheet";
        var pale = At(scene, 0, 0, 1080, 1920);
        pale.Add<Group>().Opacity = .5f;
        for (var i = 0; i < 200; i++)
        {
            // The first 50 pictures belong to the pale group and share its opacity; the rest hang
            // on the scene itself.
            var image = At(i < 50 ? pale : scene, i % 20 * 54, i / 20 * 96, 50, 50).Add<Image>();
            image.Sprite = "badge";
            image.Tint = new(.5f + i % 5 * .1f, .8f, .5f + i % 3 * .2f);
        }
        List(scene, 540);
        // The left list is the one that scrolls; the right one, made above, stays still.
        return List(scene, 0);
    }

    static ScrollView List(SceneObject scene, float left)
    {
        var view = At(scene, left, 60, 530, 1800);
        view.Add<Clip>();
        var content = At(view, 0, 0, 530, 3000);
        for (var row = 0; row < 100; row++)
        {
            var text = At(content, 0, row * 30, 530, 30).Add<Text>();
            // 37 has no factor in common with 1200, so 1200 different characters come up before
            // one repeats. Row 1 begins with 25 * 37 % 1200 * 5 = 4625 above 0x4E00.
            text.Value = string.Concat(Enumerable.Range(0, 25).Select(k => (char)(0x4E00 + (row * 25 + k) * 37 % 1200 * 5)));
            text.Size = 20;
            text.Outline = row % 3 == 0 ? 3 : 0;
        }
        return view.Add<ScrollView>();
    }

    static SceneObject At(SceneObject parent, float left, float top, float width, float height)
    {
        var o = new SceneObject("o", parent);
        o.Node.PlaceFromTopLeft(left, top, width, height);
        return o;
    }

    static void Say(string what, Headless host, Action? change = null, bool all = false)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        // A first full draw outside the clock, so the partial draws that follow start from a
        // complete picture.
        host.Stage.Draw(surface, Width, Height, true);
        var times = new double[Rounds];
        for (var i = 0; i < Rounds; i++)
        {
            // The change itself is not timed, only the step and the draw after it.
            change?.Invoke();
            var start = Stopwatch.GetTimestamp();
            host.Stage.Step(1 / 30.0);
            host.Stage.Draw(surface, Width, Height, all);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Console.WriteLine($"{what, -32}{times[Rounds / 2], 8:0.00} ms");
    }
}
