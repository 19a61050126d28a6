using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A text that the player writes. Its first text child shows it, the second is the hint in the empty field.</summary>
public sealed class InputField : Component
{
    string value = "";
    string composing = "";
    int caret;

    /// <summary>What lies between it and the caret is selected.</summary>
    int mark;
    Marks? marks;

    public Text? Label { get; set; }
    public Text? Placeholder { get; set; }

    /// <summary>In UTF-16 units; 0 = none.</summary>
    public int Limit { get; set; }
    public bool Password { get; set; }
    public bool Lines { get; set; }

    /// <summary>A press selects all that is written: what comes next replaces it.</summary>
    public bool Replaces { get; set; }

    [NotAuthored]
    public Signal<string> Changed { get; set; } = new();

    [NotAuthored]
    public Signal<string> Ended { get; set; } = new();

    /// <summary>The player has pressed Enter.</summary>
    [NotAuthored]
    public Signal Submitted { get; set; } = new();

    /// <summary>What is written, without what an input method still composes.</summary>
    public string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value)
                return;
            // the caret keeps its distance from the end: windows correct the text while it is written
            var fromEnd = this.value.Length - caret;
            this.value = value;
            caret = mark = Math.Clamp(value.Length - fromEnd, 0, value.Length);
            Show();
        }
    }

    [NotAuthored]
    public bool HasFocus
    {
        get => Stage.Current.Pointer.Focus == this;
        set
        {
            if (value != HasFocus)
                Stage.Current.Pointer.SetFocus(value ? this : null);
        }
    }

    protected override void Created()
    {
        var texts = Object.Children.Select(o => o.Get<Text>()).OfType<Text>().ToList();
        Label ??= texts.ElementAtOrDefault(0);
        Placeholder ??= texts.ElementAtOrDefault(1);
        if (Label == null)
            return;
        Label.Plain = true;
        Object.GetOrAdd<Clip>();
        marks = Object.Children.Select(o => o.Get<Marks>()).FirstOrDefault(m => m != null); // a copy has it already
        if (marks == null)
        {
            var o = new SceneObject("Caret", Object);
            o.Node.Fill();
            (marks = o.Add<Marks>()).Field = this;
        }
        Show();
    }

    protected override void Disabled() => HasFocus = false;

    protected override void Step()
    {
        if (HasFocus)
            marks?.Blink();
    }

    /// <summary>An input method is at work: the keys are its own.</summary>
    internal bool Composing => composing != "";

    /// <summary>Where the caret stands on the canvas, for the input method's list.</summary>
    internal Vector2 CaretAt
    {
        get
        {
            if (Label == null)
                return default;
            var r = Place(Label.Layout.Caret(Shown, caret + composing.Length));
            return Vector2.Transform(new(r.Left, r.Bottom), Label.Node.World);
        }
    }

    /// <summary>From the layout's space to the label's: x right, y up from its pivot.</summary>
    SKRect Place(SKRect r)
    {
        var (min, max) = Label!.Node.Rect;
        var top = max.Y - (Label.VAlign == VAlign.Top ? 0 : (max.Y - min.Y - Label.Layout.Height) * (int)Label.VAlign / 2);
        var left = min.X + (max.X - min.X - Label.Layout.Full) * (int)Label.Align / 2;
        return new(left + r.Left, top - r.Top, left + r.Right, top - r.Bottom);
    }

    string Shown => Password ? new string('•', value.Length + composing.Length) : value.Insert(caret, composing);

    internal void BeginEdit()
    {
        caret = mark = value.Length;
        Show();
    }

    internal void EndEdit()
    {
        composing = "";
        mark = caret;
        Show();
        Ended.Invoke(value);
    }

    internal void Compose(string text)
    {
        if (text != "")
            Replace("");
        composing = text;
        Show();
    }

    internal void Type(string text)
    {
        composing = "";
        Replace(text.ReplaceLineEndings(Lines ? "\n" : " "));
    }

    (int From, int To) Selected => (Math.Min(caret, mark), Math.Max(caret, mark));

    void Replace(string text)
    {
        var (from, to) = Selected;
        if (Limit > 0)
        {
            var room = Math.Max(0, Limit - (value.Length - (to - from)));
            if (text.Length > room)
                text = text[..(room > 0 && char.IsHighSurrogate(text[room - 1]) ? room - 1 : room)];
        }
        if (from == to && text == "")
        {
            Show();
            return;
        }
        value = value[..from] + text + value[to..];
        caret = mark = from + text.Length;
        Show();
        Changed.Invoke(value);
    }

    internal void Key(string key, bool ctrl, bool shift)
    {
        switch (key)
        {
            case "Backspace" or "Delete":
                if (caret == mark)
                    mark = key == "Backspace" ? Before(caret) : After(caret);
                Replace("");
                break;
            case "Left":
                Move(caret == mark || shift ? Before(caret) : Selected.From);
                break;
            case "Right":
                Move(caret == mark || shift ? After(caret) : Selected.To);
                break;
            case "Up":
                Move(Lines ? Beyond(-.5f) : 0);
                break;
            case "Down":
                Move(Lines ? Beyond(1.5f) : value.Length);
                break;
            case "Home":
                Move(Lines && !ctrl ? Beyond(.5f, -1) : 0);
                break;
            case "End":
                Move(Lines && !ctrl ? Beyond(.5f, 1) : value.Length);
                break;
            case "A" when ctrl:
                mark = 0;
                caret = value.Length;
                Show();
                break;
            case "C" or "X" when ctrl && !Password && caret != mark:
                Clipboard.Text = value[Selected.From..Selected.To];
                if (key == "X")
                    Replace("");
                break;
            case "V" when ctrl:
                Type(Clipboard.Text);
                break;
            case "Return" or "Keypad Enter":
                if (Lines)
                {
                    Type("\n");
                    break;
                }
                HasFocus = false;
                Submitted.Invoke();
                break;
            case "Tab":
                Beside(shift ? -1 : 1).HasFocus = true;
                break;
        }
        void Move(int to)
        {
            caret = to;
            if (!shift)
                mark = to;
            Show();
        }
        // so many lines below the upper edge of the caret's own, straight above or below it or at an end of that line
        int Beyond(float lines, int side = 0)
        {
            if (Label == null)
                return caret;
            var at = Label.Layout.Caret(Shown, caret);
            return Label.Layout.At(Shown, side == 0 ? at.Left : side * 1e5f, at.Top + at.Height * lines);
        }
    }

    /// <summary>The next field of the same form, round its end. Those that a click does not open are left out.</summary>
    InputField Beside(int step)
    {
        for (var form = Object.Parent; form != null; form = form.Parent)
        {
            var fields = form.Below()
                .Where(o => o.Active && o.Get<Graphic>() is { TakesHits: true })
                .Select(o => o.Get<InputField>())
                .OfType<InputField>()
                .ToList();
            if (fields.Count > 1 && fields.IndexOf(this) is >= 0 and var at)
                return fields[(at + step + fields.Count) % fields.Count];
        }
        return this;
    }

    int Before(int at) => at > 1 && char.IsLowSurrogate(value[at - 1]) ? at - 2 : Math.Max(0, at - 1);

    int After(int at) => at < value.Length - 1 && char.IsHighSurrogate(value[at]) ? at + 2 : Math.Min(value.Length, at + 1);

    internal void Point(Vector2 canvas, bool begins)
    {
        if (Label == null || composing != "")
            return;
        var p = Label.Node.ToLocal(new(canvas, 0));
        var zero = Place(default);
        caret = Label.Layout.At(Shown, p.X - zero.Left, zero.Top - p.Y);
        if (begins)
            mark = caret;
        if (Replaces)
            (mark, caret) = (0, value.Length);
        Show();
    }

    void Show()
    {
        if (Label == null)
            return;
        Label.Value = Shown is "" or [.., '\n'] ? Shown + '\u200b' : Shown; // a line that is still empty has its place too: the caret stands in it
        Placeholder?.Object.SetActive(value == "" && composing == "");
        if (marks == null)
            return;
        // a long line moves so that the caret stays in sight
        if (!Label.Wrap && HasFocus)
        {
            var n = Label.Node;
            var at = Place(Label.Layout.Caret(Shown, caret + composing.Length)).Left + n.Anchored.X;
            var (min, max) = n.Rect;
            if (Label.PreferredWidth <= max.X - min.X)
                n.Anchored = new(marks.Rest ??= n.Anchored.X, n.Anchored.Y);
            else if (at > max.X)
                n.Anchored -= new Vector2(at - max.X, 0);
            else if (at < min.X)
                n.Anchored += new Vector2(min.X - at, 0);
        }
        marks.Fresh();
    }

    /// <summary>Caret, selection and the line below what is being composed.</summary>
    sealed class Marks : Graphic
    {
        public InputField Field = null!;
        public float? Rest;
        double since;
        bool lit;

        public void Fresh()
        {
            since = Clock.RealSeconds;
            lit = true;
            Changed();
        }

        public void Blink()
        {
            var now = (Clock.RealSeconds - since) % 1 < .5;
            if (now != lit)
            {
                lit = now;
                Changed();
            }
        }

        internal override void Draw(SKCanvas c, in Shown s)
        {
            if (!Field.HasFocus || Field.Label is not { } label)
                return;
            var shown = Field.Shown;
            using var paint = new SKPaint();
            var (from, to) = Field.Selected;
            if (from != to)
                Bar(s, shown, from, to, 0, Style.Current.Color("jade").With(.35f));
            if (Field.composing != "")
                Bar(s, shown, Field.caret, Field.caret + Field.composing.Length, 3, label.Color);
            if (lit && from == to)
                Box(s, label.Layout.Caret(shown, Field.caret + Field.composing.Length), 3, label.Color);

            // behind characters, or as a line below them; over several lines it takes their whole width
            void Bar(in Shown s, string text, int from, int to, float line, Color color)
            {
                var first = label.Layout.Caret(text, from);
                var last = label.Layout.Caret(text, to);
                var (left, right) = first.Top == last.Top ? (first.Left, last.Left) : (0, label.Layout.Full);
                Box(s, new(left, line > 0 ? last.Bottom - line : first.Top, left, last.Bottom), right - left, color);
            }
            void Box(in Shown s, SKRect at, float width, Color color)
            {
                paint.Color = color.Sk;
                var r = Field.Place(at);
                var (min, max) = Node.Rect;
                var shift = label.Node.Position - Node.Position;
                var x = s.Box.Left + (r.Left + shift.X - min.X) * s.Scale;
                var y = s.Box.Top + (max.Y - r.Top - shift.Y) * s.Scale;
                c.DrawRect(x, y, width * s.Scale, Math.Max(2, (at.Bottom - at.Top) * s.Scale), paint);
            }
        }
    }
}

/// <summary>The machine's clipboard; without a window a text of our own.</summary>
public static class Clipboard
{
    static string kept = "";
    internal static Func<string>? Read;
    internal static Action<string>? Write;
    public static string Text
    {
        get => Read?.Invoke() ?? kept;
        set
        {
            kept = value;
            Write?.Invoke(value);
        }
    }
}
