/*
 * Checks single widgets on a bare bench, without the window manager: lists that reuse rows, texts
 * and logs, animations, and controls that show a value. Tests that need a layout get it from a
 * string through Build; the others put components on plain objects or call static functions. After
 * that a test acts on the widget, lets frames pass and compares. A frame lasts a thirtieth of a
 * second, so three frames bring a movement of 0.2 seconds to its middle.
 */
using System.Numerics;
using Engine;

namespace Client.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly TestBench bench = new(TestGame.Content);

    public WidgetTests()
    {
        // Layout tags are looked up by component type, so the game's types must be known before
        // Build runs.
        ComponentTypes.Add(typeof(UIRootMgr).Assembly);
        bench.Add<SharedAsset>();
    }

    public void Dispose() => bench.Dispose();

    SceneObject Build(string layout) => new Template("Test", LayoutReader.Parse(layout)).Create()!;

    // ---- lists

    public sealed class Row : ItemIndexObj;

    /// <summary>From one row to the next: its height, and the gap that a list has by itself.</summary>
    const int Step = 100 + 5;

    (UIScroller List, Action<int> Fill) List(int rows, string more = "")
    {
        // The view is 525 high, which is five steps of 105; the sixth row of viewCount covers the
        // rows that are cut at both edges while scrolling.
        var o = Build(
            $"<Object><ScrollView name='List' at='0 0 500 525'><UIScroller cellHeight='100' viewCount='6' {more}/><Object name='Rows' at='across 0 0 0 0' pivot='0.5 1'/></ScrollView><Object name='Row' at='0 0 500 100' pivot='0.5 1' active='false'><UIViewBase/></Object></Object>"
        );
        var list = o.Child("List")!.Get<UIScroller>()!;
        // Called by the list for an index that needs a row. TakeRow works from the hidden template
        // and puts the row under Rows.
        void Fill(int i) => list.TakeRow<Row>(o.Child("List")!.Child("Rows")!.Node, o.Child("Row")!, i);
        list.Init(Fill, rows);
        // Fill is handed out too, so that a test can call Init again with another count.
        return (list, Fill);
    }

    /// <summary>
    /// Sorted, because reused rows need not stand in the order of their indexes.
    /// </summary>
    static int[] Shown(UIScroller list) => [.. list.Items.Select(r => r.Index).Order()];

    [Fact]
    public void A_long_list_uses_its_few_rows_again()
    {
        var (list, _) = List(1000);
        var rows = list.Items.ToList();
        Assert.Equal([0, 1, 2, 3, 4, 5], Shown(list));
        // One and a half steps: row 0 is out of sight, and the view from 157.5 to 682.5 touches
        // rows 1 to 6.
        list.ScrollView.Content!.Node.Anchored += new Vector2(0, 157.5f);
        bench.Host.Frame();
        Assert.Equal([1, 2, 3, 4, 5, 6], Shown(list));
        list.TurnIndexItem(500);
        Assert.Equal([500, 501, 502, 503, 504, 505], Shown(list));
        // The same six objects as at the start, so the jump neither made nor lost a row.
        Assert.Equal(rows.ToHashSet(), list.Items.ToHashSet());
        // Row i lies at -i times Step, here -53025, whichever object shows it.
        Assert.Equal(-505 * Step, list.GetRow<Row>(505)!.View.Node.Position.Y);
        // An index past the end stops at the last full view, where exactly five rows fit: 995 to
        // 999.
        list.TurnIndexItem(5000);
        Assert.Equal([995, 996, 997, 998, 999], Shown(list));
        // No entries is a valid count: the rows go and the content shrinks to nothing.
        list.Init(_ => { }, 0);
        Assert.Equal((0, 0), (list.Items.Count, list.ScrollView.Content.Node.Height));
    }

    [Fact]
    public void Entries_come_and_go_while_a_list_shows()
    {
        var (list, _) = List(8);
        list.DelItem(2);
        Assert.Equal((7, 7f * Step), (list.DataCount, list.ScrollView.Content!.Node.Height));
        Assert.Equal([0, 1, 2, 3, 4, 5], Shown(list));
        // The new entry gets a row of its own and pushes the six others on by one, so seven are
        // held, one more than viewCount.
        list.AddItem(0);
        Assert.Equal([0, 1, 2, 3, 4, 5, 6], Shown(list));
        list.AddItem(20);
        // The list has eight entries again, so 7 is the last index. A bad index is logged and
        // changes nothing else.
        list.DelItem(8);
        Assert.Equal(["添加错误:20", "删除错误:8"], bench.TakeErrors());
    }

    [Fact]
    public void A_shorter_list_shows_at_once_whatever_was_scrolled()
    {
        var (list, fill) = List(50);
        list.TurnIndexItem(40);
        // Three entries are far shorter than the scrolled distance, so Init has to return to the
        // top or the view would be empty.
        list.Init(fill, 3);
        Assert.Equal([0, 1, 2], Shown(list));
    }

    [Fact]
    public void The_last_entry_can_be_turned_to_also_where_rows_do_not_just_fill_the_view()
    {
        var (list, fill) = List(12);
        // 540 is five steps and 15 more, so the end of the list does not meet the edge of a row.
        list.ScrollView.Node.Height = 540;
        list.ViewCount = 0; // as many as the view needs
        // Lays the list out again under the new height and ViewCount.
        list.Init(fill, 12);
        list.TurnIndexItem(11);
        // Position.Y is 0 at the lower end.
        Assert.Equal(0, list.ScrollView.Position.Y);
        Assert.NotNull(list.GetRow<Row>(11));
    }

    [Fact]
    public void An_open_row_pushes_the_others_down()
    {
        var (list, _) = List(20, "cellHeightMax='300'");
        list.UpdateItemHeight(1, true);
        // Only what follows the open row moves: row 2 lies 300 plus the gap of 5 beneath row 1.
        Assert.Equal((-Step, -Step - 305), (list.GetRow<Row>(1)!.View.Node.Position.Y, list.GetRow<Row>(2)!.View.Node.Position.Y));
        // Open, row 1 reaches from 105 to 405. Counted with its usual height it would end at 205,
        // and the list would wrongly take it away.
        list.ScrollView.Content!.Node.Anchored += new Vector2(0, 300); // row 1 is still in sight
        bench.Host.Frame();
        Assert.Equal(1, Shown(list)[0]);
    }

    [Fact]
    public void A_list_that_grows_keeps_its_hidden_rows()
    {
        var o = Build("<Object><Object name='Row'><UIViewBase/></Object></Object>");
        var tools = bench.Add<TAppUtility>();
        var parent = new SceneObject("parent", null);
        var rows = new List<Row>();
        // Rows that are not needed are hidden and used again: 6 adds two to the first four, and 2
        // hides four, so the list ends with its highest need.
        foreach (var needed in (int[])[4, 0, 6, 2])
        {
            tools.AddViewInstantiate(rows, o.Child("Row")!, parent.Node, needed);
            Assert.Equal(needed, parent.Children.Count(c => c.Active));
        }
        Assert.Equal(6, rows.Count);
    }

    // ---- texts

    [Fact]
    public void A_text_writes_itself_with_pauses_and_pages()
    {
        // One character per frame. The # makes a pause and the form feed starts a new page;
        // neither is shown.
        var text = Build("<Text><TypewriterEffect/><ValueViewBase values='CharsPerSecond=30|SpecCharWait=10'/></Text>");
        var shown = text.Get<Text>()!;
        var done = 0;
        text.Get<TypewriterEffect>()!.StartWriter("山中#日\f月", () => done++);
        var seen = new List<string>();
        for (var i = 0; i < 30; i++)
        {
            bench.Host.Frame();
            // Notes only changes, so a pause leaves no repeats in the list.
            if (seen.LastOrDefault() != shown.Value)
                seen.Add(shown.Value);
            // In the ninth frame the pause is still going on; without it the next character would
            // be there.
            if (i == 8)
                Assert.Equal("山中", shown.Value);
        }
        // The empty entry is the cleared page between the two.
        Assert.Equal(["山", "山中", "山中日", "", "月"], seen);
        Assert.Equal(1, done);
    }

    /// <summary>
    /// A line goes without the break behind it, so what is left begins with that break. If there
    /// are fewer breaks than lines to drop, the text stays whole.
    /// </summary>
    [Theory]
    [InlineData("a\r\nb\r\nc", 1, "\r\nb\r\nc")]
    [InlineData("a\r\nb\r\nc", 2, "\r\nc")]
    [InlineData("a\r\nb", 5, "a\r\nb")]
    public void A_log_drops_its_oldest_lines(string text, int lines, string left) =>
        Assert.Equal(left, TextScrollView.RemoveHeadLine(text, lines));

    [Fact]
    public void A_tale_goes_on_where_a_window_that_is_gone_left_it()
    {
        string[] tale = ["begin", "a1|b1|c1|d1", "a2|b2|c2|d2", "a3|b3|c3|d3"];
        List<string> heard = [];
        // Each round makes a new log, yet 3 + 2 + 3 lines are all different: the place in the tale
        // outlives the log object.
        foreach (var lines in (int[])[3, 2, 3])
        {
            var log = new WaitingLog(heard.Add);
            log.Take(tale);
            log.Tell(lines);
        }
        Assert.Equal(8, heard.Distinct().Count());
    }

    [Fact]
    public void A_long_log_spreads_over_texts_and_uses_the_oldest_again()
    {
        var log = Build(
                "<Object><ScrollView name='Log' at='0 0 400 300'><TextScroller itemHeight='200' maxItemNum='3' itemWidth='400' textPrefab='Line'/><Object at='across 0 0 0 0' pivot='0.5 1'/></ScrollView><Text name='Line' style='body' wrap='true' active='false'/></Object>"
            )
            .Child("Log")!
            .Get<TextScroller>()!;
        string[] Texts() => [.. log.RootTextItem.Object.Children.Select(o => o.Get<Text>()!.Value)];
        log.AddNewTextLine("0", false);
        log.AddNewTextLine("1", false);
        // Lines share one Text, joined by a line break, until it is full.
        Assert.Equal(["0\r\n1"], Texts());
        for (var i = 2; i < 13; i++)
            log.AddNewTextLine($"{i}", false);
        Assert.Equal(["4\r\n5\r\n6\r\n7", "8\r\n9\r\n10\r\n11", "12"], Texts());
        log.MoveBottom();
        bench.Host.Frames(30);
        Assert.Equal(0, log.MyScrollView.Position.Y);
        // With true the old lines are dropped first; an empty log still has a height of 1.
        log.AddNewTextLine("", true);
        Assert.Equal(1, log.RootTextItem.Height);
    }

    // ---- movement

    [Theory]
    [InlineData("LocalPosition 0 0 0 to 40 0 0 for 0.2 offset", 100, 120, 140)]
    [InlineData("LocalPosition 0 0 0 to 40 0 0 for 0.2", 0, 20, 40)]
    [InlineData("LocalPosition 0 0 0 to 40 0 0 for 0.2 offset back", 100, 120, 100)]
    [InlineData("LocalPosition 0 0 0 to 40 0 0 for 0.1 offset loop", 100, 140, 180)]
    [InlineData("LocalPosition 7 0 0 to 40 0 0 for 0.1 after 0.2", 100, 100, 40)]
    [InlineData("LocalPosition 7 0 0 to 40 0 0", 40, 40, 40)]
    public void An_animation_moves_its_object_and_can_put_it_back(string movement, float first, float middle, float last)
    {
        var o = new SceneObject("o", null);
        // Starting at 100 tells the cases apart: "offset" adds to this place, while the others go
        // to the written values. "back" returns to it, and "loop" adds another 40 each turn,
        // giving 140 and then 180.
        o.Node.Position = new(100, 0, 0);
        var ani = o.Add<UIAnimationBaseCtrl>();
        ani.m_AnimationData.Add(AnimationData.Parse(movement));
        ani.DoSelfAnimation();
        var places = new List<float> { o.Node.Position.X };
        bench.Host.Frames(3);
        places.Add(o.Node.Position.X);
        // A delay of 0.2 and a movement of 0.1 take nine frames; 3 + 8 is enough where 3 + 3 is
        // not.
        bench.Host.Frames(movement.Contains("after") ? 8 : 3);
        places.Add(o.Node.Position.X);
        Assert.Equal([first, middle, last], places.Select(x => MathF.Round(x)));
        ani.StopAnimation();
        // Brings back the place saved before the movement, also where the animation had ended
        // elsewhere.
        ani.ResetBySaveData();
        Assert.Equal(100, o.Node.Position.X);
    }

    [Fact]
    public void Fading_keeps_the_colour_and_ends_once()
    {
        var o = new SceneObject("o", null);
        o.Add<Image>().Tint = Color.Red;
        var ani = o.Add<UIAnimationBaseCtrl>();
        var over = 0;
        ani.m_AnimationData = [AnimationData.Parse("Alpha 1 to 0 for 0.1"), AnimationData.Parse("LocalScale 0 0 1 to 2 2 1 for 0.2")];
        ani.m_PlayEndInactive = true;
        ani.m_OverCallBack = () => over++;
        ani.DoSelfAnimation();
        // The second animation starts from scale 0, but does not touch the object yet.
        Assert.Equal(Vector3.One, o.Node.Scale);
        // Ten frames cover both animations even one after the other, 0.1 + 0.2 seconds. The
        // callback still comes once for the whole set.
        bench.Host.Frames(10);
        Assert.Equal((Color.Red.With(0), false, 1), (o.Get<Image>()!.Tint, o.Active, over));
    }

    [Fact]
    public void What_shook_stays_where_it_has_been_put_since()
    {
        var o = new SceneObject("o", null);
        ShockCtrl.DoShock(o.Node, shakeTime: .1f);
        // Hiding stops the shaking and must put the object back, or it would keep the last random
        // shift.
        o.SetActive(false); // in the midst of it
        Assert.Equal(default, o.Node.Position);
        o.SetActive(true);
        ShockCtrl.DoShock(o.Node, shakeTime: .1f);
        // Six frames outlast the shock of 0.1 seconds. Once it is over, hiding must not bring back
        // the old place over the new one.
        bench.Host.Frames(6);
        o.Node.Position = new(100, 0, 0);
        o.SetActive(false);
        Assert.Equal(new(100, 0, 0), o.Node.Position);
    }

    /// <summary>
    /// A plus marks a wait longer than 1. Repeat waits on the last picture, PingPong on the one
    /// before each end. PingPongOnce shows the last picture twice on its way back, and Take cuts
    /// off the types that run without end.
    /// </summary>
    [Theory]
    [InlineData(PlayFrameType.None, "2 3 4")]
    [InlineData(PlayFrameType.Repeat, "2 3 4+ 2 3 4+ 2 3")]
    [InlineData(PlayFrameType.PingPong, "2 3+ 4 3+ 2 3+ 4 3+")]
    [InlineData(PlayFrameType.PingPongOnce, "2 3 4 4 3 2")]
    public void Pictures_follow_each_other(PlayFrameType type, string order) =>
        Assert.Equal(
            order,
            string.Join(' ', FramePlayer.Frames(type, 2, 4, .1f, 1).Take(8).Select(f => f.Wait > 1 ? $"{f.Frame}+" : $"{f.Frame}"))
        );

    [Fact]
    public void An_amount_that_was_hidden_while_it_rolled_shows_its_new_value()
    {
        var o = Build("<Object><Text /></Object>").Children[0];
        var number = o.GetOrAdd<RollingNumber>();
        number.Set(10);
        // The first amount is there at once; a change from it rolls.
        number.Set(1000);
        bench.Host.Frames(3);
        // A Format is set only while the number rolls. Hiding cuts the roll short, so showing
        // again must find the final value and no Format.
        Assert.NotNull(o.Get<Text>()!.Format);
        o.SetActive(false);
        o.SetActive(true);
        Assert.Equal(("1000", null), (o.Get<Text>()!.Value, o.Get<Text>()!.Format));
    }

    /// <summary>
    /// Cells count from the upper left, but the second coordinate grows upwards, so the upper row
    /// has .5. In 4 columns and 2 rows, index 7 is column 3 of the lower row: (.75, 0).
    /// </summary>
    [Fact]
    public void A_cell_is_found_from_the_upper_left_corner() =>
        Assert.Equal(
            [new(0, .5f), new(.75f, .5f), new(0, 0), new(.75f, 0)],
            ((int[])[0, 3, 4, 7]).Select(i => PlayFrameByUV_RawImage.Convert(i, 4, 2))
        );

    /// <summary>
    /// The outline starts in the centre and runs anticlockwise along a square that reaches from -1
    /// to 1, with 0 degrees to the right. At 100 degrees it meets the upper edge at x = cos/sin =
    /// -0.18. Adding 0 turns a negative zero into a plain one, so the strings match.
    /// </summary>
    [Theory]
    [InlineData(0, 100, "0 0|1 0|1 1|-0.18 1")]
    [InlineData(0, 360, "0 0|1 0|1 1|-1 1|-1 -1|1 -1|1 0")]
    [InlineData(-90, 180, "0 0|0 -1|1 -1|1 1|0 1")]
    public void A_slice_of_a_square_has_the_corners_that_lie_in_it(float start, float angle, string points) =>
        Assert.Equal(
            points,
            string.Join('|', TestProgressBar.Create(1, start, angle).Select(p => $"{MathF.Round(p.X, 2) + 0f} {MathF.Round(p.Y, 2) + 0f}"))
        );

    // ---- values

    [Theory]
    [InlineData(3, 0, true, 0, false)]
    [InlineData(0, 10, true, 0, false)]
    [InlineData(4, 10, false, .4f, true)]
    public void A_shade_shows_what_is_left_of_a_wait(int left, int all, bool over, float share, bool shows)
    {
        var cool = Build(
                "<Object><Image name='Shade' sprite='white'/><Text name='Left'/><CoolTimeBase m_CoolImage='Shade' m_CoolText='Left'/></Object>"
            )
            .Get<CoolTimeBase>()!;
        // True means that the wait is over. A whole wait of 0 counts as over too, with a share of
        // 0 instead of a division by zero.
        Assert.Equal(over, cool.Fresh(left, all));
        Assert.Equal((share, shows, shows), (cool.m_CoolImage.Fill, cool.m_CoolImage.Object.Active, cool.m_CoolText.Object.Active));
        cool.SetBlack(true);
        // Black covers everything: full shade, no number, and Fresh answers false even where the
        // wait is over.
        Assert.Equal((1, false, false), (cool.m_CoolImage.Fill, cool.m_CoolText.Object.Active, cool.Fresh(left, all)));
        cool.SetBlack(false);
        // The values given while it was black are what shows afterwards.
        Assert.Equal(share, cool.m_CoolImage.Fill);
    }

    [Fact]
    public void A_frame_is_as_long_as_the_shown_children_of_its_grid()
    {
        var o = Build(
            "<Object at='0 0 10 50'><Object name='Grid'><Grid cell='100 40' gap='10 10'/><Object/><Object/><Object active='false'/><Object/></Object><ContentParentSizeFit sortType='Horizontal' originValue='20' listenerTrans='Grid'/></Object>"
        );
        o.Get<ContentParentSizeFit>()!.ResetSize();
        // Three shown children take 3 * 100 + 2 * 10 = 320, and originValue adds 20. The hidden
        // child counts for nothing, and the height stays.
        Assert.Equal(new Vector2(340, 50), o.Node.Size);
    }

    [Fact]
    public void An_effect_of_the_pool_ends_by_itself()
    {
        var late = new SceneObject("late", null);
        late.SetActive(false);
        var o = new SceneObject("effect", null);
        // Kept hidden while it is set up, so its times start to run with SetActive below.
        o.SetActive(false);
        var effect = o.Add<DestroySelf>();
        effect.DestoryTime = .3f;
        effect.m_ActiveList = [late];
        effect.m_Delays = [.1f];
        var released = 0;
        effect.Init("effect", () => released++);
        o.SetActive(true);
        // Two frames are 0.07 seconds and four are 0.13, on either side of the delay of 0.1.
        bench.Host.Frames(2);
        Assert.False(late.Active);
        bench.Host.Frames(2);
        Assert.True(late.Active);
        bench.Host.Frames(8);
        // When its time is up the effect only hides, so the pool can use it again; the release
        // callback waits for its destruction.
        Assert.Equal((false, 0), (o.Active, released));
        effect.IsDestory = true;
        effect.Destroy();
        // Destruction takes effect with the frame, and the callback comes with it.
        bench.Host.Frame();
        Assert.Equal(1, released);
    }
}
