/*
 * Checks when components are called, how routines wait and end, and what a copied object refers
 * to. Witness writes each of its calls into the static list heard, and reading Heard joins that
 * list into one string and empties it, so every assertion sees only what happened since the last
 * reading. The list outlives a test, which is why tests that compare it clear it first. Time
 * passes only when a test runs frames on its stage's Host.
 */
using System.Collections;

namespace Engine.Tests;

public class LifeTests
{
    static readonly List<string> heard = [];

    sealed class Witness : Component
    {
        void Say(string what) => heard.Add($"{Object.Name}.{what}");

        protected override void Created() => Say("created");

        protected override void Enabled() => Say("enabled");

        protected override void Disabled() => Say("disabled");

        protected override void FirstFrame() => Say("first");

        protected override void Step() => Say("step");

        protected override void LateStep() => Say("late");

        protected override void Removed() => Say("removed");
    }

    /// <summary>
    /// Reading this has a side effect: the list is emptied, so a second reading in a row gives an
    /// empty string.
    /// </summary>
    static string Heard
    {
        get
        {
            var all = string.Join(" ", heard);
            heard.Clear();
            return all;
        }
    }

    [Fact]
    public void A_component_lives_through_its_steps_in_order()
    {
        using var stage = new TestStage();
        heard.Clear();
        var parent = new SceneObject("a", null);
        parent.SetActive(false);
        parent.Add<Witness>();
        var child = new SceneObject("b", parent);
        child.Add<Witness>();
        // Created is called at once on adding, even under a hidden parent, while Enabled waits
        // until the object is shown.
        Assert.Equal("a.created b.created", Heard);
        parent.SetActive(true);
        Assert.Equal("a.enabled b.enabled", Heard);
        stage.Host.Frame();
        // Each object gets its first call and its step together, but no late step comes before all
        // steps are done.
        Assert.Equal("a.first a.step b.first b.step a.late b.late", Heard);
        child.Get<Witness>()!.On = false;
        child.Get<Witness>()!.On = true;
        Assert.Equal("b.disabled b.enabled", Heard);

        parent.Remove();
        // Remove only marks the object. It still lives through the next frame's steps and goes at
        // the end of that frame, children before parents.
        Assert.True(child.IsAlive());
        stage.Host.Frame();
        Assert.Equal("a.step b.step a.late b.late b.disabled b.removed a.disabled a.removed", Heard);
        Assert.False(child.IsAlive());
        child.SetActive(true); // using what is gone does nothing
        parent.MoveToLast();
        // Add must still return a component here, as Run is called on its result. The endless
        // routine must neither hang the test nor be heard.
        child.Add<Witness>().Run(Endless());
        stage.Host.Frame();
        Assert.Equal("", Heard);
        Assert.Empty(stage.Host.Stage.Root.Children);
    }

    static IEnumerator Endless()
    {
        while (true)
            yield return null;
    }

    [Fact]
    public void A_failing_component_stops_nobody()
    {
        using var stage = new TestStage();
        heard.Clear();
        new SceneObject("bad", null).Add<Failing>();
        new SceneObject("good", null).Add<Witness>();
        stage.Host.Frame();
        Assert.Contains("good.step", Heard);
        // Only one error may be logged. It is cleared afterwards because the stage fails a test on
        // leftover errors.
        Assert.Contains("broken", Assert.Single(stage.Errors));
        stage.Errors.Clear();
    }

    sealed class Failing : Component
    {
        protected override void FirstFrame() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void Who_is_shown_during_the_others_steps_joins_in_the_next_frame()
    {
        using var stage = new TestStage();
        heard.Clear();
        var late = new SceneObject("late", null);
        late.SetActive(false);
        late.Add<Witness>();
        new SceneObject("o", null).Add<Opener>().Opens = late;
        stage.Host.Frame();
        // The object is enabled in the middle of the frame, yet gets no late step in it, although
        // late steps come after the Opener's step. Its first call, step and late step all wait for
        // the next frame.
        Assert.Equal("late.created late.enabled", Heard);
        stage.Host.Frame();
        Assert.Equal("late.first late.step late.late", Heard);
    }

    sealed class Opener : Component
    {
        public SceneObject Opens = null!;

        protected override void Step() => Opens.SetActive(true);
    }

    /// <summary>
    /// The cases fit frames of a thirtieth of a second: .1 needs three, at double speed two are
    /// enough (.133), and .035 is just more than one. A wait of 0 still takes one frame.
    /// </summary>
    [Theory]
    [InlineData(.1, 1, 3)]
    [InlineData(.1, 2, 2)]
    [InlineData(0, 1, 1)]
    [InlineData(.035, 1, 2)]
    public void A_wait_ends_in_the_first_frame_in_which_its_time_has_passed(double seconds, float scale, int frames)
    {
        using var stage = new TestStage();
        Clock.Scale = scale;
        var over = false;
        new SceneObject("o", null).Add<Witness>().Run(Wait());
        for (var i = 1; i <= frames; i++)
        {
            // Checked before each frame, so a wait that ends one frame early fails as well.
            Assert.False(over);
            stage.Host.Frame();
        }
        Assert.True(over);
        IEnumerator Wait()
        {
            yield return seconds;
            over = true;
        }
    }

    [Fact]
    public void A_routine_ends_with_its_object_but_not_with_its_component()
    {
        using var stage = new TestStage();
        var o = new SceneObject("o", null);
        var count = 0;
        o.SetActive(false);
        var on = o.Add<Witness>();
        var r = on.Run(Count()); // may start while hidden
        stage.Host.Frame();
        o.SetActive(true);
        on.On = false;
        stage.Host.Frame();
        // Three counts from two frames: Run itself goes as far as the first yield, then each frame
        // adds one, first while the object is hidden and then while the component is off.
        Assert.Equal(3, count);
        o.SetActive(false);
        o.SetActive(true);
        stage.Host.Frames(3);
        // Hiding the object ended the routine for good. Showing it again does not resume it, so
        // three more frames add nothing.
        Assert.Equal((3, true), (count, r.Done));
        IEnumerator Count()
        {
            while (true)
            {
                count++;
                yield return null;
            }
        }
    }

    [Fact]
    public void A_copy_points_to_its_own_parts()
    {
        using var stage = new TestStage();
        var root = stage.Build(
            """<Object><ScrollView at="0 0 100 100" bar="Bar"><Object at="0 0 100 300"/></ScrollView><ScrollBar name="Bar" at="100 0 10 100"><Image /></ScrollBar></Object>"""
        );
        var copy = root.Copy();
        // The view has no name in the layout, so it is found by its tag, which serves as its name.
        var view = copy.Below().First(o => o.Name == "ScrollView").Get<ScrollView>()!;
        Assert.Same(copy, view.Bar!.Object.Parent);
        Assert.Same(copy, view.Content!.Parent!.Parent);
        // The template's own reference must stay where it was, or copying would have rewired the
        // original.
        Assert.Same(root, root.Below().First(o => o.Name == "ScrollView").Get<ScrollView>()!.Bar!.Object.Parent);
    }

    [Fact]
    public void A_copied_row_is_laid_out_as_its_template()
    {
        using var stage = new TestStage();
        var row = stage.Build(
            """<Object at="0 0 500 40"><Row gap="40" fit="false" /><Text at="0 0 100 40">one</Text><Text at="0 0 100 40">two</Text></Object>"""
        );
        var copy = row.Copy();
        Assert.Equal(500, copy.Node.Width);
        // The second text starts after the first and the gap, 100 + 40. The row stays 500 wide
        // although its contents need only 240.
        Assert.Equal(140, copy.Children[1].Node.EdgeMin.X);
    }
}
