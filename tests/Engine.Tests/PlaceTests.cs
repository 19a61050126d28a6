/*
 * Checks the geometry of scene nodes: anchored rectangles, moving between parents, columns that
 * size themselves, and measured text. Expected numbers are worked out by hand from the parent's
 * size. Apart from the frame that the stage's Build runs, no test here runs one, so values must be
 * right as soon as they are read.
 */
using System.Numerics;

namespace Engine.Tests;

public class PlaceTests
{
    [Fact]
    public void A_rectangle_follows_its_anchors()
    {
        using var stage = new TestStage();
        var parent = new SceneObject("p", null);
        parent.Node.Size = new(400, 200);
        var n = new SceneObject("c", parent).Node;
        n.PlaceFromTopLeft(10, 20, 100, 50);
        // From centre to centre, y upwards: 10 + 50 - 200 = -140 and 100 - 20 - 25 = 55.
        Assert.Equal(new Vector3(-140, 55, 0), n.Position);
        n.Fill(10, 20, 30, 40);
        Assert.Equal(new Vector2(360, 140), n.Size);
        parent.Node.Size = new(500, 300);
        // The gaps of 10, 20, 30 and 40 at left, top, right and bottom stay, so the child grows
        // with its parent: 500 - 40 = 460 and 300 - 60 = 240.
        Assert.Equal((new Vector2(460, 240), new Vector3(-10, 10, 0)), (n.Size, n.Position));
        // Moving the lower left edge resizes the rectangle. The opposite edge keeps its gaps of 30
        // and 20.
        n.EdgeMin = new(100, 100);
        Assert.Equal((new Vector2(100, 100), new Vector2(-30, -20)), (n.EdgeMin, n.EdgeMax));
    }

    [Fact]
    public void A_panel_lifted_to_another_parent_stays_where_it_is()
    {
        using var stage = new TestStage();
        var a = new SceneObject("a", null);
        a.Node.Size = new(300, 300);
        a.Node.Position = new(100, 200, 0);
        a.Node.Scale = new(2, 2, 1);
        a.Node.Angles = new(0, 0, 90);
        var b = new SceneObject("b", a);
        b.Node.Size = new(10, 10);
        b.Node.Position = new(30, 0, 5);
        // The parent's scale turns (30, 0, 5) into (60, 0, 5), its quarter turn into (0, 60, 5),
        // and its position is added last.
        Assert.True(Vector3.Distance(new(100, 260, 5), b.Node.WorldPosition) < .01f);
        b.SetParent(null, keepPlace: true);
        Assert.True(Vector3.Distance(new(100, 260, 5), b.Node.WorldPosition) < .01f);
        Assert.True(Vector3.Distance(new(0, 0, 90), b.Node.Angles) < .01f);
        Assert.Equal(2, b.Node.Scale.X, 3);
    }

    [Fact]
    public void A_column_takes_the_height_of_its_active_children_before_code_reads_it()
    {
        using var stage = new TestStage();
        var root = stage.Build(
            """
            <Object at="0 0 400 1000">
              <Object name="Outer" at="0 0 400 0" pivot="0.5 1"><Column gap="10" />
                <Object name="One" at="0 0 400 100" />
                <Object name="Two" at="0 0 400 0"><Column gap="5" /><Object name="In" at="0 0 400 40" /><Object name="In2" at="0 0 400 40" /></Object>
                <Object name="Three" at="0 0 400 100" active="false" />
              </Object>
            </Object>
            """
        );
        SceneNode Of(string name) => root.Below().First(o => o.Name == name).Node;
        // Two is 40 + 5 + 40 = 85 high, so Outer is 100 + 10 + 85 = 195. The hidden Three adds
        // neither height nor gap.
        Assert.Equal(195, Of("Outer").Height);
        Of("In").Height = 60;
        Assert.Equal(215, Of("Outer").Height);
        Of("Three").Object.SetActive(true);
        // In at 60 makes Two 105, and Three adds 10 + 100, giving 325. Three's centre lies 100 +
        // 10 + 105 + 10 + 50 = 275 below the top.
        Assert.Equal((325, -275), (Of("Outer").Height, Of("Three").Anchored.Y));
    }

    [Fact]
    public void Words_need_the_same_room_in_every_window()
    {
        float width;
        float height;
        // The first stage is disposed before the second opens, as a process holds just one engine.
        using (var stage = new TestStage())
            (width, height) = Measure(stage);
        using (var stage = new TestStage(540, 960))
            Assert.Equal((width, height), Measure(stage));
        Assert.True(height > 54 * 2 && width <= 300);

        static (float, float) Measure(TestStage stage)
        {
            var o = new SceneObject("t", null);
            o.SetActive(false);
            o.Node.Width = 300;
            var t = o.Add<Text>();
            t.Wrap = true;
            t.Value = "大道五十，天衍四十九，<color=#FF0000>人遁其一</color>。<b>山中</b>岁月长";
            return (t.PreferredWidth, t.PreferredHeight);
        }
    }
}
