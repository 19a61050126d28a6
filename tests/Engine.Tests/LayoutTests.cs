/*
 * Checks how layout text becomes scene objects, from shared parts and reported mistakes to
 * placing, rows, scroll bars and shrinking words. Build reads the text with a LayoutReader whose
 * lookup knows one part, Frame, and answers null for other names. Each test opens a TestStage
 * before it calls Build, because the stage's static constructor registers the component types and
 * loads the font. Sizes are then read straight from the nodes, and frames are run only where a
 * scroll bar has to settle.
 */
using System.Numerics;

namespace Engine.Tests;

public class LayoutTests
{
    /// <summary>
    /// A fallback stands after the equals sign, as in sprite=wide. The text written inside the tag
    /// fills {words}, and child elements go where Contents stands.
    /// </summary>
    const string Frame = """
        <Object at="10 10 400 300">
          <Image name="{plate=}" at="fill" sprite="{sprite=wide}" />
          <Text at="center 0 100 50">{words}</Text>
          <Object at="fill 20 60 20 20"><Contents /></Object>
        </Object>
        """;

    static SceneObject Build(string layout) =>
        new LayoutReader(ComponentTypes.Find, name => name == "Frame" ? LayoutReader.Parse(Frame) : null).Build(
            "Test.ui.xml",
            LayoutReader.Parse(layout)
        );

    [Fact]
    public void A_shared_part_is_filled_where_it_is_used()
    {
        using var stage = new TestStage();
        var o = Build(
            "<Object at='fill'><Frame name='A'>山<Text name='Deep'>水</Text></Frame><Frame name='B' at='0 0 200 100' plate='Plate' sprite='other'><Frame name='C'>云</Frame></Frame></Object>"
        );
        var a = o.Child("A")!;
        var b = o.Child("B")!;
        Assert.Equal((new(400, 300), "wide", "山"), (a.Node.Size, a.Children[0].Get<Image>()!.Sprite, a.Children[1].Get<Text>()!.Value));
        Assert.Equal("水", a.Children[2].Child("Deep")!.Get<Text>()!.Value);
        // B's own place replaces the part's 400 by 300. Its only content is an element, so its
        // words come out empty.
        Assert.Equal((new(200, 100), "other", ""), (b.Node.Size, b.Child("Plate")!.Get<Image>()!.Sprite, b.Children[1].Get<Text>()!.Value));
        Assert.Equal("云", b.Children[2].Child("C")!.Children[1].Get<Text>()!.Value);
    }

    /// <summary>
    /// Places are line and column counted from 1, and they point at the tag's name or at the
    /// attribute: plates begins at column 8. In the second case the part's Image takes the name A
    /// that the Text already has, and the place told is where Frame is used.
    /// </summary>
    [Theory]
    [InlineData("<Object>\n<Frame>\n<Txt/></Frame></Object>", "(3,2)", "<Txt>")]
    [InlineData("<Object><Text name='A'/>\n<Frame plate='A'/></Object>", "(2,2)", "in <Frame>")]
    [InlineData("<Object>\n<Frame plates='A'/></Object>", "(2,8)", "plates")]
    [InlineData("<Object>\n<ScrollView bar='None'/></Object>", "(2,13)", "no control is named 'None'")]
    [InlineData("<Object>\n<Text at='1 2 3'/></Object>", "(2,7)", "left top width height")]
    [InlineData("<Object>\n<Text style='bdy'/></Object>", "(2,7)", "bdy")]
    public void A_mistake_is_told_with_its_place(string layout, string place, string words)
    {
        using var stage = new TestStage();
        var error = Assert.Throws<LayoutException>(() => Build(layout)).Message;
        Assert.Contains(place, error);
        Assert.Contains(words, error);
    }

    /// <summary>
    /// Positions run from the parent's centre to the child's, y upwards. For across, 10 and 30 are
    /// side gaps: the width is 400 - 40 = 360 and x is 10 + 180 - 200 = -10. For down, 10 is the
    /// gap on the right: x is 200 - 10 - 15 = 175.
    /// </summary>
    [Theory]
    [InlineData("center 20 100 50", 0, 55, 100, 50)]
    [InlineData("across 10 20 30 50", -10, 55, 360, 50)]
    [InlineData("down 10 20 30 40", 175, 10, 30, 140)]
    [InlineData("fill 10 20 30 40", -10, 10, 360, 140)]
    public void A_place_can_follow_the_parent(string at, float x, float y, float width, float height)
    {
        using var stage = new TestStage();
        var child = Build($"<Object at='0 0 400 200'><Object at='{at}'/></Object>").Children[0].Node;
        Assert.Equal((new Vector3(x, y, 0), new Vector2(width, height)), (child.Position, child.Size));
    }

    [Fact]
    public void Tabs_share_a_bar_and_a_plate_is_as_wide_as_its_words()
    {
        using var stage = new TestStage();
        var o = Build(
            "<Object at='fill'><Object at='0 0 600 100'><Row share='true' gap='30'/><Object name='a'/><Object/><Object active='false'/><Object/></Object><Object at='0 0 1 50'><Around padding='40 0 60 0'/><Text at='fill'>山中方七日</Text></Object></Object>"
        );
        // Three active children share what two gaps leave, (600 - 2 * 30) / 3 = 180. The hidden
        // child takes neither a share nor a gap.
        Assert.Equal((180, 600), (o.Children[0].Children[0].Node.Width, o.Children[0].Node.Width));
        var text = o.Children[1].Children[0].Get<Text>()!;
        var before = o.Children[1].Node.Width;
        Assert.Equal(text.PreferredWidth + 100, before);
        text.Value += "世上已千年";
        // No frame runs after the words change, so reading Width must itself bring the layout up
        // to date.
        Assert.True(o.Children[1].Node.Width > before + 100);
    }

    [Fact]
    public void A_bar_inside_a_list_shows_only_while_there_is_more()
    {
        using var stage = new TestStage();
        var o = Build(
            """
            <ScrollView at='0 0 300 300' hideBars='true'>
              <Object at='across 0 0 26 1000'><Object at='across 0 0 0 100'><Grid columns='2' share='true'/><Object/><Object/></Object></Object>
              <ScrollBar at='down 0 0 14 0'><Object/></ScrollBar>
            </ScrollView>
            """
        );
        float Cell() => o.Children[0].Children[0].Children[0].Node.Width;
        stage.Host.Frames(2);
        // With the bar showing, the content keeps its 26 of room on the right: (300 - 26) / 2 =
        // 137. The bar's size is the visible part, 300 / 1000.
        Assert.Equal(137, Cell());
        Assert.Equal((true, .3f), (o.Children[1].Active, o.Children[1].Get<ScrollBar>()!.Size));
        o.Children[0].Node.Height = 200;
        stage.Host.Frames(2);
        Assert.False(o.Children[1].Active);
        Assert.Equal(150, Cell()); // they share the room of the bar
    }

    [Theory]
    [InlineData("300 100", true)]
    [InlineData("300 40", false)]
    public void Words_shrink_into_their_place(string size, bool wrap)
    {
        using var stage = new TestStage();
        var text = Build($"<Text at='0 0 {size}' wrap='{wrap}' shrink='true'>山中方七日，世上已千年，寒尽不知年</Text>").Get<Text>()!;
        // The lower bounds matter too: words shrunk to almost nothing would fit, but must not
        // pass.
        Assert.InRange(text.PreferredWidth, 200, 300);
        Assert.InRange(text.PreferredHeight, 10, text.Node.Height);
    }
}
