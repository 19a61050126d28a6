/*
 * Checks how touches, drags and keys reach the controls of a stage. A test builds a small layout
 * from markup, sends input through the host and compares clicks, positions or text. Places in the
 * markup are left, top, width and height from the upper left corner, and At turns such a place
 * into the stage's own coordinates. Most changes take effect with the next frame, so the number of
 * frames between two inputs is part of what is tested.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class InputTests
{
    [Fact]
    public void The_topmost_control_gets_the_click()
    {
        using var stage = new TestStage();
        var root = stage.Build(
            """
            <Object at="fill">
              <Button name="Below" at="100 100 350 350" sprite="white" />
              <Button name="Above" at="100 100 200 200" sprite="white"><Image at="fill" sprite="white" /></Button>
              <Text at="100 100 400 400">words let hits pass</Text>
            </Object>
            """
        );
        var clicks = "";
        foreach (var o in root.Children)
            o.Get<Button>()?.Clicked.Add(() => clicks += o.Name + " ");
        // Here Above covers Below, and its Image passes the hit on to the button that holds it. At
        // 400, 400 only Below and the text lie under the finger, and the text lets it through.
        stage.Host.TapAt(At(150, 150));
        stage.Host.TapAt(At(400, 400));
        Assert.Same(root.Child("Below"), stage.Host.Stage.Pointer.Over?.Object);
        var above = root.Child("Above")!.Get<Button>()!;
        // A button that is switched off still covers what lies beneath: Below gets no click, and
        // nothing counts as being under the pointer.
        above.Interactable = false;
        stage.Host.TapAt(At(150, 150));
        Assert.Null(stage.Host.Stage.Pointer.Over);
        Assert.Equal("Above Below ", clicks);
        // Tapping by name refuses a covered control. The middle of Below is at 275, 275, and Above
        // reaches to 300.
        Assert.Throws<InvalidOperationException>(() => stage.Host.Tap("Test Below"));
        // Far outside the stage, so that Below lies free; the frame is needed before the new place
        // counts.
        root.Child("Above")!.Node.Position = new(0, 3000, 0);
        stage.Host.Frame();
        stage.Host.Tap("Test Below");
        Assert.Equal("Above Below Below ", clicks);
    }

    /// <summary>
    /// The stage is 1080 by 1920 with its origin in the middle and y pointing up: 0, 0 becomes
    /// -540, 960, and 540, 960 becomes 0, 0.
    /// </summary>
    static Vector2 At(float left, float top) => new(left - 540, 960 - top);

    [Theory]
    [InlineData("counts", 2)]
    [InlineData("is filled anew", 2)]
    [InlineData("opens what lies above it", 1)]
    [InlineData("closes itself", 1)]
    [InlineData("asks the next question", 1)]
    [InlineData("turns into its opposite", 1)]
    [InlineData("goes on to the next goods", 1)]
    [InlineData("goes on to the next goods", 1, "Object")]
    [InlineData("goes on to the next goods", 2, "Image", true)]
    [InlineData("turns into its opposite", 1, "Image", true)]
    public void A_double_click_does_twice_only_what_stays(string does, int times, string sheetIs = "Image", bool repeats = false)
    {
        using var stage = new TestStage();
        var root = stage.Build(
            $"""
            <Object at="fill">
              <Button name="Below" at="fill" sprite="white" />
              <{sheetIs} name="Sheet" at="0 0 400 200">
                <Text name="Goods" at="200 0 200 200">荷包 10</Text>
                <Button name="Middle" at="0 0 200 200" sprite="white"><Text name="Words" at="fill">装备</Text></Button>
              </{sheetIs}>
              <Button name="Above" at="fill" sprite="white" active="false" />
            </Object>
            """
        );
        var sheet = root.Child("Sheet")!;
        // With Object as the sheet there is no Image, and nothing is set.
        sheet.Get<Image>()?.TakesHits = false;
        var goods = sheet.Child("Goods")!.Get<Text>()!;
        var button = sheet.Child("Middle")!.Get<Button>()!;
        var clicks = 0;
        // All three buttons count, so a second press that slipped through to Below or Above would
        // show up as well.
        foreach (var o in root.Below())
            o.Get<Button>()?.Clicked.Add(() => clicks++);
        button.Repeats = repeats;
        button.Clicked.Add(() =>
        {
            if (does == "counts")
                goods.Value = "荷包 9";
            else if (does == "is filled anew")
                button.On = false;
            else if (does == "opens what lies above it")
                root.Child("Above")!.SetActive(true);
            else if (does == "turns into its opposite")
                button.Object.Child("Words")!.Get<Text>()!.Value = "卸下";
            else if (does == "goes on to the next goods")
                goods.Value = "木箱 10";
            else
                button.Object.SetActive(false);
            button.On = true;
            if (does == "asks the next question")
                button.Object.SetActive(true);
        });
        Click(again: false);
        Click(again: true);
        Assert.Equal(times, clicks);
        // Only the second press of a series can be held back; the third and fourth count in every
        // case, whichever button they meet by now.
        Click(again: true); // whoever goes on pressing means it
        Click(again: true);
        Assert.Equal(times + 2, clicks);

        // two quick presses in different places are no double click
        Click(again: false, left: 600);
        Click(again: true);
        Assert.Equal(times + 4, clicks);

        void Click(bool again, float left = 100)
        {
            // Down and up are sent in frames of their own, so whatever a click changes is in place
            // before the next press.
            stage.Host.Stage.Send(new(InputKind.Down, At(left, 100), Again: again));
            stage.Host.Frame();
            stage.Host.Stage.Send(new(InputKind.Up, At(left, 100)));
            stage.Host.Frame();
        }
    }

    [Fact]
    public void A_row_is_pressed_at_once_after_its_list_has_moved_a_little()
    {
        using var stage = new TestStage();
        stage.Build(
            """
            <Object at="fill">
              <ScrollView name="View" at="0 0 500 500">
                <Object at="0 0 500 2000" pivot="0.5 1"><Button at="0 0 500 300" sprite="white" /><Button name="Row" at="0 300 500 300" sprite="white" /></Object>
              </ScrollView>
            </Object>
            """
        );
        var clicks = 0;
        stage.Host.Find<Button>("Test Row").Clicked.Add(() => clicks++);
        // The list moves up by about 50, so Row now begins near 250 instead of 300, and a press at
        // 290 is on it and no longer on the button before it.
        stage.Host.Drag("Test View", 0, 50);
        // Marked as a repetition, since the drag began with a press just before. It must count all
        // the same, for that one was no click on Row.
        stage.Host.Stage.Send(new(InputKind.Down, At(250, 290), Again: true));
        stage.Host.Stage.Send(new(InputKind.Up, At(250, 290)));
        stage.Host.Frame();
        Assert.Equal(1, clicks);
    }

    [Theory, InlineData(0), InlineData(180)]
    public void Beside_a_panel_a_touch_goes_past_its_shadow(float turned)
    {
        using var stage = new TestStage();
        var root = stage.Build(
            """<Object at="fill"><Button name="Mask" at="fill" sprite="white" /><Image name="Panel" at="200 200 400 400" sprite="panel" /></Object>"""
        );
        // Half a turn leaves the square where it is but moves its shadow to the other side, so a
        // margin measured on the wrong side would show in one of the two cases.
        root.Child("Panel")!.Node.Angles = new(0, 0, turned);
        stage.Host.Frame();
        var clicks = 0;
        root.Child("Mask")!.Get<Button>()!.Clicked.Add(() => clicks++);
        // The panel covers 200 to 600 both ways. This point is four units inside its lower left
        // corner, so the panel keeps the touch from the mask.
        stage.Host.TapAt(At(204, 596));
        Assert.Equal(0, clicks);
        // Four units outside, first on the left and then below: both touches belong to the mask.
        stage.Host.TapAt(At(196, 400));
        stage.Host.TapAt(At(400, 604));
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_canvas_of_higher_order_lies_above_and_needs_a_receiver()
    {
        using var stage = new TestStage();
        var root = stage.Build(
            """<Object at="fill"><Object name="Low" at="fill"><Button name="B" at="0 0 200 200" sprite="white" /></Object><Image name="Mask" at="fill" sprite="white" /></Object>"""
        );
        var clicks = 0;
        var low = root.Child("Low")!;
        low.Child("B")!.Get<Button>()!.Clicked.Add(() => clicks++);
        // Mask comes later in the markup and so lies over Low; this tap does not reach the button.
        stage.Host.TapAt(At(100, 100));
        // The order lifts Low above the mask, but its own canvas gets no touches without a
        // receiver, so the count stays at 0 until one is added.
        low.Add<Canvas>().Order = 10;
        stage.Host.Frame();
        stage.Host.TapAt(At(100, 100));
        Assert.Equal(0, clicks);
        low.Add<HitReceiver>();
        stage.Host.Frame();
        stage.Host.TapAt(At(100, 100));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_list_is_dragged_glides_and_stops_exactly_at_its_ends()
    {
        using var stage = new TestStage();
        stage.Build(
            """
            <Object at="fill">
              <ScrollView name="View" at="0 0 500 500" bar="Bar"><Object name="Content" at="0 0 500 2000" pivot="0.5 1"><Button name="Row" at="0 0 500 2000" sprite="white" /></Object></ScrollView>
              <ScrollBar name="Bar" at="500 0 20 500"><Image sprite="white" /></ScrollBar>
            </Object>
            """
        );
        var view = stage.Host.Find<ScrollView>("Test View");
        var bar = stage.Host.Find<ScrollBar>("Test Bar");
        var clicks = 0;
        stage.Host.Find<Button>("Test Row").Clicked.Add(() => clicks++);
        // Position 1 is the top of the list. The bar shows the visible share: 500 of 2000 is .25.
        Assert.Equal((1f, .25f), (view.Position.Y, bar.Size));
        stage.Host.Drag("Test View", 0, 300);
        // Noted at the moment of release; whatever is added in the frames after it is gliding.
        var released = view.Content!.Node.Anchored.Y;
        stage.Host.Frames(60);
        Assert.True(view.Content.Node.Anchored.Y > released);
        // Much further than the list is long. After some frames it has to rest exactly at its end,
        // 2000 - 500 = 1500, and not a fraction beside it.
        stage.Host.Drag("Test View", 0, 100000, 2);
        stage.Host.Frames(90);
        Assert.Equal((0f, 0f, 1500f), (view.Position.Y, bar.Value, view.Content.Node.Anchored.Y));
        // Setting the bar moves the list at once, without a frame. The count of 0 shows that
        // neither drag was taken for a click on Row.
        bar.Value = 1;
        Assert.Equal((1f, 0f, 0), (view.Position.Y, view.Content.Node.Anchored.Y, clicks));
    }

    /// <summary>A good mouse tells of each movement in many small steps.</summary>
    [Theory, InlineData(1), InlineData(30)]
    public void A_thrown_list_glides_on_and_one_that_was_held_still_stays(int steps)
    {
        using var stage = new TestStage();
        stage.Build(
            """<Object at="fill"><ScrollView name="View" at="0 0 500 500"><Object at="0 0 500 9000" pivot="0.5 1" /></ScrollView></Object>"""
        );
        var content = stage.Host.Find<ScrollView>("Test View").Content!.Node;
        // Throws the list by 300 in six frames, holds it still for the given number of frames,
        // lets go and returns how far it moves by itself in the next 90.
        float Glide(int held)
        {
            stage.Host.Stage.Send(new(InputKind.Down, At(250, 400)));
            for (var i = 1; i <= 6 * steps; i++)
            {
                // 50 units a frame, whether in one movement or in 30 small ones, so the speed has
                // to come from the whole frame and not from the last event.
                stage.Host.Stage.Send(new(InputKind.Move, At(250, 400 - 50f * i / steps)));
                if (i % steps == 0)
                    stage.Host.Frame();
            }
            stage.Host.Frames(held);
            stage.Host.Stage.Send(new(InputKind.Up, At(250, 100)));
            var released = content.Anchored.Y;
            stage.Host.Frames(90);
            return content.Anchored.Y - released;
        }
        Assert.InRange(Glide(held: 0), 500, 1000);
        // Twenty frames at rest have to use up the speed. The list is 9000 long, so the first
        // throw has not brought it near its end, which would also stop it.
        Assert.InRange(Glide(held: 20), 0, 10);
    }

    [Fact]
    public void Lines_pasted_from_another_system_count_as_lines()
    {
        using var stage = new TestStage();
        stage.Build(
            """<Object at="fill"><Input name="Name" at="0 0 600 300" lines="true"><Text at="fill" wrap="true" vAlign="Top" /></Input></Object>"""
        );
        var field = stage.Host.Find<InputField>("Test Name");
        field.HasFocus = true;
        Clipboard.Text = "一二\r\n三四\r\n五六";
        stage.Host.Key("V", ctrl: true);
        // Home goes to the start of the line, not of the text, so the bar lands before the third
        // line. The \r of each line end is gone from the value.
        stage.Host.Key("Home");
        stage.Host.Type("|");
        Assert.Equal("一二\n三四\n|五六", field.Value);
    }

    [Fact]
    public void A_new_number_takes_the_place_of_the_old_one_and_can_still_be_corrected()
    {
        using var stage = new TestStage();
        stage.Build("""<Object at="fill"><Input name="Sum" at="0 0 600 88" replaces="true"><Text at="fill" /></Input></Object>""");
        var field = stage.Host.Find<InputField>("Test Sum");
        field.Value = "500";
        stage.Host.Tap("Test Sum");
        // A second tap must keep the old number marked for replacement and not set the caret into
        // it.
        stage.Host.Tap("Test Sum"); // or a double click
        // The first digit replaces 500, the second is added to it. If each one replaced, the
        // result would be 0.
        stage.Host.Type("1");
        stage.Host.Type("0");
        Assert.Equal("10", field.Value);
        stage.Host.Tap("Test Sum");
        // Moving the caret gives up the replacement, so the 5 is added to 10.
        stage.Host.Key("End");
        stage.Host.Type("5");
        Assert.Equal("105", field.Value);
    }

    [Fact]
    public void Tab_leads_through_a_form_and_enter_sends_it()
    {
        using var stage = new TestStage();
        stage.Build(
            """
            <Object at="fill">
              <Object name="Form" at="0 0 600 400">
                <Input name="A" at="0 0 600 88"><Text at="fill" /></Input>
                <Input name="Hidden" at="0 100 600 88" active="false"><Text at="fill" /></Input>
                <Input name="Closed" at="0 300 600 88" takesHits="false"><Text at="fill" /></Input>
                <Object at="0 200 600 88"><Input name="B" at="fill"><Text at="fill" /></Input></Object>
              </Object>
              <Input name="Other" at="0 500 600 88"><Text at="fill" /></Input>
            </Object>
            """
        );
        var sent = 0;
        stage.Host.Find<InputField>("Test B").Submitted.Add(() => sent++);
        stage.Host.Tap("Test A");
        // The focus goes A, B, A, so A gets a and c and B gets b. The hidden field and the one
        // that takes no hits are passed over, B is found although it lies deeper, and Other is
        // outside the form.
        foreach (var letter in "abc")
        {
            stage.Host.Type($"{letter}");
            stage.Host.Key("Tab");
        }
        Assert.Equal(("ac", "b"), (stage.Host.Find<InputField>("Test A").Value, stage.Host.Find<InputField>("Test B").Value));
        // The last Tab led to B. Return sends the form once and ends the typing, so the x goes
        // nowhere.
        stage.Host.Key("Return");
        stage.Host.Type("x");
        Assert.Equal((1, "b"), (sent, stage.Host.Find<InputField>("Test B").Value));
    }

    [Fact]
    public void An_input_method_composes_before_it_writes()
    {
        using var stage = new TestStage();
        stage.Build(
            """<Object at="fill"><Input name="Name" at="100 400 600 88" sprite="white" limit="6"><Text name="Label" at="fill 28 0 28 0" /><Text name="Hint" at="fill">请输入</Text></Input><Button name="Else" at="0 0 100 100" sprite="white" /></Object>"""
        );
        var field = stage.Host.Find<InputField>("Test Name");
        var said = "";
        field.Ended.Add(v => said += "end:" + v);
        stage.Host.Find<Button>("Test Else").Clicked.Add(() => said += " click");
        stage.Host.Tap("Test Name");
        // Letters still being composed are shown in the label but are not yet part of the value.
        stage.Host.Stage.Send(new(InputKind.Composing, Text: "yan"));
        // Added only now, so it sees the keys from here on: the Escape that belongs to the input
        // method must not reach it.
        var back = new SceneObject("Back", null).Add<BackKey>();
        stage.Host.Key("Backspace"); // these belong to the input method
        stage.Host.Key("Escape");
        Assert.Equal(("", "yan"), (field.Value, stage.Host.Read("Test Name Label")));
        // Setting the value must not break off the composing: the letters stay behind the new
        // text.
        field.Value = "　"; // a window corrects the text meanwhile
        Assert.Equal("　yan", stage.Host.Read("Test Name Label"));
        // The finished words take the place of yan. The last character is a pair of two chars, and
        // Backspace has to remove both, or half a character would stay behind.
        stage.Host.Type("砚山𠮷");
        stage.Host.Key("Backspace");
        Assert.Equal(0, back.Count);
        // Nothing is being composed any more, so this Escape belongs to the rest of the stage.
        stage.Host.Key("Escape");
        Assert.Equal(1, back.Count);
        Assert.Equal("　砚山", field.Value);
        // Three characters are there and the limit is 6, so three of the five fit and the rest is
        // cut off.
        stage.Host.Type("一二三四五");
        Assert.Equal("　砚山一二三", field.Value);
        stage.Host.Key("A", ctrl: true);
        stage.Host.Key("X", ctrl: true);
        Assert.Equal(("", "　砚山一二三"), (field.Value, Clipboard.Text));
        // Leaving the field is told before the click on the button, so a handler of the click
        // finds the text finished. It is empty here because it was cut just before.
        stage.Host.Tap("Test Else");
        Assert.Equal("end: click", said);
    }

    /// <summary>
    /// Listens for Escape like any component outside the field and counts the frames in which its
    /// release can be seen.
    /// </summary>
    sealed class BackKey : Component
    {
        public int Count;

        protected override void Step()
        {
            if (Stage.Current.Pointer.Released("Escape"))
                Count++;
        }
    }

    [Fact]
    public void An_empty_field_shows_its_caret()
    {
        using var stage = new TestStage();
        stage.Build("""<Object at="fill"><Input name="Name" at="0 0 600 88"><Text at="fill" /></Input></Object>""");
        stage.Host.Find<InputField>("Test Name").HasFocus = true;
        using var shown = SKBitmap.Decode(stage.Host.Stage.Photo(1080, 1920));
        // The caret stands at the left edge. Row by row, a pixel in column 1 is compared with one
        // in column 300, where nothing is drawn; the rows that differ give the height of the
        // caret.
        Assert.InRange(Enumerable.Range(0, 88).Count(y => shown.GetPixel(1, y) != shown.GetPixel(300, y)), 30, 60);
    }

    [Fact]
    public void The_caret_moves_through_lines()
    {
        using var stage = new TestStage();
        stage.Build(
            """<Object at="fill"><Input name="Name" at="0 0 600 300" lines="true"><Text at="fill" wrap="true" vAlign="Top" /></Input></Object>"""
        );
        var field = stage.Host.Find<InputField>("Test Name");
        field.HasFocus = true;
        // Up from the end of 四五六七 goes to the end of the shorter line above, where the bar is
        // typed. The later Up, Up starts on the empty last line, so ^ lands at the very beginning.
        foreach (
            var part in (string[])
                ["一二三", "Return", "四五六七", "Up", "|", "Home", "[", "Down", "End", "]", "Return", "Up", "Up", "^", "Down", "Down", "$"]
        )
            if (part.Length > 1 && char.IsAscii(part[0]))
                stage.Host.Key(part);
            else
                stage.Host.Type(part);
        Assert.Equal("^[一二三|\n四五六七]\n$", field.Value);
    }

    /// <summary>Elsewhere the space only tells the style to spread two characters, and a tag colours what follows.</summary>
    [Theory, InlineData("墨水", "墨 水"), InlineData("墨水", "墨水<color=#ff0000>")]
    public void Whatever_is_typed_takes_its_place(string words, string more)
    {
        using var stage = new TestStage();
        stage.Build(
            """<Object at="fill"><Input name="Name" at="0 0 900 88"><Text name="Label" at="fill" style="heading" /></Input></Object>"""
        );
        var field = stage.Host.Find<InputField>("Test Name");
        var label = stage.Host.Find<Text>("Test Name Label");
        field.Value = words;
        var width = label.PreferredWidth;
        field.Value = more;
        // A space or a tag that was read as formatting would leave the field about as wide as the
        // two characters alone.
        Assert.True(label.PreferredWidth > width + 5, $"{width} {label.PreferredWidth}");
    }

    [Fact]
    public void A_list_that_grows_has_not_moved()
    {
        using var stage = new TestStage();
        stage.Build(
            """<Object at="fill"><ScrollView name="View" at="0 0 500 500" bar="Bar"><Object name="Content" at="0 0 500 2000" pivot="0.5 1" /></ScrollView><ScrollBar name="Bar" at="500 0 20 500"><Image /></ScrollBar></Object>"""
        );
        var view = stage.Host.Find<ScrollView>("Test View");
        var bar = stage.Host.Find<ScrollBar>("Test Bar");
        var said = "";
        view.Position = new(0, .5f);
        // The frame lets the move to the middle settle before anyone listens, so that nothing of
        // it is told afterwards.
        stage.Host.Frame();
        view.Changed.Add(p => said += $"view {p.Y} ");
        bar.Changed.Add(v => said += $"bar {v} ");
        view.Content!.Node.Height = 3500;
        stage.Host.Frame();
        // At .5 the list stood 750 below its top, half of 2000 - 500. Grown to 3500 it can move
        // 3000, and the same 750 is now position .75. Nothing the reader sees has moved, so nobody
        // is told.
        Assert.Equal((.75f, ""), (bar.Value, said));
        view.Position = default;
        stage.Host.Frame();
        // A real move is told once by each of them, the bar first.
        Assert.Equal("bar 0 view 0 ", said);
    }
}
