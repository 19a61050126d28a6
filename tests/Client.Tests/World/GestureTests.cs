/*
 * Sends touches and wheel turns to a small layout and checks how the map's camera, a button on the
 * map and a text shown by holding react. The constructor builds a view with a town on its map and
 * a menu below it; Touch sends a single event, and Pinch makes a whole gesture with two fingers
 * out of such events.
 */
using System.Numerics;
using Engine;

namespace Client.Tests;

/// <summary>Fingers on a map.</summary>
public sealed class GestureTests : IDisposable
{
    readonly TestBench bench = new(TestGame.Content);
    readonly CameraCtrl2D camera;
    int clicks;

    public GestureTests()
    {
        // Must come before the layout is read, as that names components of this assembly.
        ComponentTypes.Add(typeof(UIRootMgr).Assembly);
        bench.Add<FingerGestureUtility>();
        var o = new Template(
            "Test",
            LayoutReader.Parse(
                """
                <Object at="fill">
                  <Object name="View" at="90 300 900 900"><CameraCtrl2D /><Clip /><Object name="Map" at="fill"><Image at="fill" sprite="white" /><Button name="Town" at="400 400 100 100" sprite="white" /></Object></Object>
                  <Button name="Menu" at="90 1300 900 200" sprite="white"><Part_TouchToDetail DetailText="Words" /><Text name="Words" at="fill" active="false" /></Button>
                </Object>
                """
            )
        ).Create()!;
        camera = o.Child("View")!.Get<CameraCtrl2D>()!;
        camera.Map!.Child("Town")!.Get<Button>()!.Clicked.Add(() => clicks++);
        bench.Host.Frames(2);
    }

    public void Dispose() => bench.Dispose();

    /// <summary>
    /// Touches count from the point (540, 960) of the layout, with y upwards. The town's middle
    /// lies at (90 + 400 + 50, 300 + 400 + 50) = (540, 750), which gives (0, 210); the menu's at
    /// (540, 1400) gives the (0, -440) used below.
    /// </summary>
    static readonly Vector2 town = new(0, 210);

    /// <summary>
    /// Each event gets a frame of its own, so that a gesture is seen step by step.
    /// </summary>
    void Touch(InputKind kind, int finger, Vector2 at)
    {
        bench.Host.Stage.Send(new(kind, at, Finger: finger));
        bench.Host.Frame();
    }

    /// <summary>
    /// Finger 0 rests while finger 1 moves in eleven events, the first without a change. From 50 to
    /// 400 the distance grows from 100 to 450.
    /// </summary>
    void Pinch(float from, float to, Vector2 middle)
    {
        Touch(InputKind.Down, 0, middle - new Vector2(from, 0));
        Touch(InputKind.Down, 1, middle + new Vector2(from, 0));
        for (var i = 0; i <= 10; i++)
            Touch(InputKind.Move, 1, middle + new Vector2(from + (to - from) * i / 10, 0));
        Touch(InputKind.Up, 1, middle);
        Touch(InputKind.Up, 0, middle);
    }

    [Fact]
    public void Two_fingers_bring_a_map_nearer_and_one_pulls_it_to_its_edge()
    {
        Pinch(50, 400, town);
        Assert.Equal(10 / 6.5f, camera.Scale, .01);
        Assert.Equal(0, clicks); // the first finger lay on the town

        Touch(InputKind.Down, 0, town);
        bench.Host.Frames(8);
        // Pulls 500 units to the right in steps of 25, further than the map may go, so that it has
        // to stop at its edge.
        for (var i = 1; i <= 20; i++)
            Touch(InputKind.Move, 0, town + new Vector2(25 * i, 0));
        Touch(InputKind.Up, 0, town);
        Assert.Equal(0, clicks);
        Assert.Equal(CameraCtrl2D.GetCamMoveRange(new(900), camera.Scale).X * camera.Scale, camera.Map!.Node.Position.X, .1);

        Pinch(400, 10, town);
        Assert.Equal((1, Vector3.Zero), (camera.Scale, camera.Map.Node.Position));
        // A plain tap still counts, so the zeros above come from the gestures and not from a dead
        // button.
        bench.Host.TapAt(town);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Fingers_on_controls_leave_the_map_alone()
    {
        Pinch(50, 400, new(0, -440));
        bench.Host.Stage.Send(new(InputKind.Wheel, new(0, -440), Amount: 3));
        bench.Host.Frame();
        Assert.Equal(1, camera.Scale);
        // The same turn of the wheel over the map does change the scale, so the place made the
        // difference before.
        bench.Host.Stage.Send(new(InputKind.Wheel, town, Amount: 3));
        bench.Host.Frame();
        Assert.Equal(10 / 7f, camera.Scale, .01);
    }

    [Fact]
    public void Words_show_while_their_control_is_held()
    {
        Touch(InputKind.Down, 0, new(0, -440));
        Assert.True(bench.Host.Shows("Words"));
        Touch(InputKind.Up, 0, new(0, -440));
        bench.Host.Frame();
        Assert.False(bench.Host.Shows("Words"));
    }
}
