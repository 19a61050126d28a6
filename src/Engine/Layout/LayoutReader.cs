/*
 * Walks an XML layout from the top down and hangs the resulting tree of objects and components on
 * a parent. Build starts it: Fill dresses one object and hands each child to Element, which comes
 * back to Fill through AddControl or adds a component. Used copies a shared part and fills its
 * gaps, while the field "use" tells which part is being built. Plain attributes are converted at
 * once in Field, but those that name controls wait in a list until the tree is complete. The
 * fields hold the state of one build, so builds on one reader must not overlap.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A mistake in a layout, as the build tools print it.</summary>
public sealed class LayoutException(string file, int line, int column, string message)
    : Exception($"{file}({line},{column}): error: {message}");

/// <summary>
/// Builds scene objects from a *.ui.xml file. An element is a control (an object of its own), a shared part (a file of
/// that name), or a component type that joins the enclosing object. The content builder checks a layout by building it
/// with this same class.
/// <para>
/// What "at" takes stands at <see cref="Place"/>. Most other attributes are properties of the element's components:
/// off="row-on" is <see cref="Button.Off"/>, the picture of a row while it is chosen and so cannot be pressed.
/// "{gap=16}" in a shared part is what its use says as gap="…", or else 16.
/// </para>
/// </summary>
public sealed partial class LayoutReader(Func<string, Type?> typeByName, Func<string, XDocument?> partByName)
{
    /// <summary>
    /// An empty array still means a control; a name that is missing here is looked up as a shared
    /// part, then as a component type. The button component is absent because Fill picks its type
    /// by name.
    /// </summary>
    static readonly Dictionary<string, Type[]> controls = new()
    {
        ["Object"] = [],
        ["Image"] = [typeof(Image)],
        ["RawImage"] = [typeof(RawImage)],
        ["Text"] = [typeof(Text)],
        ["Button"] = [typeof(Image)],
        ["HitArea"] = [typeof(HitArea)],
        ["Input"] = [typeof(Image), typeof(InputField)],
        ["Slider"] = [typeof(Image), typeof(Slider)],
        ["ScrollView"] = [typeof(Clip), typeof(HitArea), typeof(ScrollView)],
        ["ScrollBar"] = [typeof(Image), typeof(ScrollBar)],
    };
    /// <summary>
    /// Fill, AddControl and Traits read these themselves, so Fill keeps them away from Field. On a
    /// shared part, Used copies them from the place of use to the part's root.
    /// </summary>
    static readonly string[] places = ["name", "at", "anchor", "pivot", "active", "layer", "tag", "scale", "turn"];

    /// <summary>Set by the content builder: whether a picture of that name exists.</summary>
    public Func<string, bool>? KnowsPicture { get; init; }

    string file = "";
    /// <summary>
    /// Names by the object that holds their table. The root has one from the start; Fill gives one
    /// to an object with a component of its own for named controls.
    /// </summary>
    readonly Dictionary<SceneObject, Dictionary<string, SceneObject>> named = [];
    /// <summary>
    /// Attributes that name controls, kept until Build can look the names up.
    /// </summary>
    readonly List<(SceneObject From, Component On, Authored.Member Member, XAttribute Text)> references = [];

    /// <summary>A shared part that is being filled in: where it stands, and whether it has taken the elements written inside it.</summary>
    sealed class Use(XElement at, Use? outer)
    {
        public readonly XElement At = at;
        /// <summary>
        /// The use that this one was written in, or null; it comes back into force when this one is
        /// done.
        /// </summary>
        public readonly Use? Outer = outer;
        public bool Placed;
    }

    Use? use;

    /// <summary>
    /// Without the line info, Wrong could not say where a mistake stands.
    /// </summary>
    public static XDocument Parse(Stream s) => XDocument.Load(s, LoadOptions.SetLineInfo);

    public static XDocument Parse(string text) => XDocument.Parse(text, LoadOptions.SetLineInfo);

    /// <param name="fileName">its name up to the first point is the root's</param>
    /// <param name="rootType">component of the root that the file stands for, such as Window_Mail</param>
    public SceneObject Build(string fileName, XDocument doc, SceneObject? parent = null, Type? rootType = null)
    {
        file = fileName;
        named.Clear();
        references.Clear();
        var root = SceneObject.Unfinished(Path.GetFileName(fileName).Split('.')[0]);
        named[root] = [];
        var top = doc.Root!;
        Fill(root, root, top, KindsOf(top) ?? throw Wrong(top, $"a layout begins with one of {string.Join(", ", controls.Keys)}"));
        Traits(root, top);
        if (rootType != null)
            root.Add(rootType);
        // By now each named control exists, so an attribute may name one that stands further down.
        foreach (var (from, on, member, text) in references)
            member.Set(on, Reference(from, member.Type, text));
        // The tree still hangs on no parent here, so a mistake found above leaves the parent
        // without a half-built child.
        NamedControls.Bind(root);
        (parent ?? Stage.Current.Root).Attach(root);
        root.Begin();
        return root;
    }

    static Type[]? KindsOf(XElement e) => controls.GetValueOrDefault(e.Name.LocalName);

    /// <summary>
    /// Just the element's own text nodes: words inside child elements belong to those.
    /// </summary>
    static string WordsIn(XElement e) => string.Concat(e.Nodes().OfType<XText>().Select(t => t.Value)).Trim();

    /// <summary>Whether it is a component with a table of names of its own.</summary>
    bool IsTable(XElement e) => KindsOf(e) == null && typeof(INamedControls).IsAssignableFrom(typeByName(e.Name.LocalName));

    /// <summary>Puts the element's components, attributes and children on an object.</summary>
    /// <param name="table">the object with the table of names that this one stands in</param>
    void Fill(SceneObject o, SceneObject table, XElement e, Type[] kinds)
    {
        // Components come first, since the attributes and words below look for them on the object.
        foreach (var k in kinds)
            o.Add(k);
        if (e.Name.LocalName == "Button")
            o.Add(typeByName("TextButton") ?? typeof(Button));
        if (e.Attribute("pivot") is { } pivot)
            o.Node.Pivot = Pair(pivot);
        // The anchor counts only together with "at", and there only in the form of four plain
        // numbers.
        if (e.Attribute("at") is { } at)
            Place(o.Node, at, e.Attribute("anchor"));
        foreach (var a in e.Attributes())
            if (!places.Contains(a.Name.LocalName))
                Field(o, o.ComponentList, a);
        // From here on the names of the children go into this object's own table, so two uses of
        // one part can both hold a "Title" without a clash. The object's own name is already in
        // the outer table. The root is left out because it has its table.
        if (o != table && e.Elements().Any(IsTable))
        {
            named[o] = [];
            table = o;
        }
        foreach (var child in e.Elements())
            Element(o, table, child);
        if (WordsIn(e) is not "" and var words)
            Write(words.Replace("\\n", "\n"), o, e);
        // A button without a caption takes the first child that has a Text. This comes after
        // children and words, as either may supply it. A TextBtn given by name is set later, in
        // Build, and replaces this one.
        if (
            o.Get<Button>() is { } button
            && Authored.Of(button.GetType()).GetValueOrDefault("TextBtn") is { } caption
            && caption.Get(button) == null
        )
            caption.Set(button, o.Children.Select(x => x.Get<Text>()).FirstOrDefault(x => x != null));
    }

    void Write(string words, SceneObject o, XElement e)
    {
        if (o.Get<Text>() is { } text)
            text.Value = words;
        else if (o.Get<Button>() != null)
            AddCaption(o, words);
        else
            throw Wrong(e, $"<{e.Name.LocalName}> takes no words; put them into a <Text>");
    }

    static void AddCaption(SceneObject o, string words)
    {
        // The caption enters no table of names, so an attribute cannot refer to it.
        var caption = SceneObject.Unfinished("Text");
        o.Attach(caption);
        caption.Node.Fill();
        var text = (Text)caption.Add(typeof(Text));
        text.Value = words;
        text.Style = "button";
        text.Align = Align.Center;
    }

    void Element(SceneObject parent, SceneObject table, XElement e)
    {
        var kind = e.Name.LocalName;
        if (kind == "Contents" && use is { } filled)
        {
            filled.Placed = true;
            // The elements were written at the place of use, so they are built under the outer
            // use. Otherwise a Contents among them would mean this same use again and never end.
            // Outside a shared part the name has no special meaning.
            use = filled.Outer;
            foreach (var child in filled.At.Elements())
                Element(parent, table, child);
            use = filled;
            return;
        }
        // A control's name wins over a part's, and a part's over a component type's.
        var part = KindsOf(e) == null ? partByName(kind)?.Root : null;
        if (KindsOf(e) != null || part != null)
            AddControl(parent, table, e, part);
        else
            AddComponent(parent, e);
    }

    void AddComponent(SceneObject o, XElement e)
    {
        var kind = e.Name.LocalName;
        var type = typeByName(kind)
            ?? throw Wrong(
                e,
                $"<{kind}> is neither a control ({string.Join(", ", controls.Keys)}), nor a shared part, nor a component type"
            );
        var c = o.Add(type);
        // Nothing is held back here: "name" or "at" on a component must be a field of that
        // component, or Field refuses it.
        foreach (var a in e.Attributes())
            Field(o, [c], a);
        if (e.HasElements)
            throw Wrong(e, $"<{kind}> is a component: it has no children of its own");
    }

    /// <param name="part">the shared part that the element stands for, if it does</param>
    void AddControl(SceneObject parent, SceneObject table, XElement e, XElement? part)
    {
        // An empty name counts as none: the object is then called after its element and enters no
        // table.
        var given = e.Attribute("name") is { Value: not "" } n ? n : null;
        var name = given?.Value ?? e.Name.LocalName;
        var o = SceneObject.Unfinished(name, given != null);
        parent.Attach(o);
        if (given != null && !named[table].TryAdd(name, o))
            throw Wrong(given, $"a second control is named '{name}'");
        if (part == null)
            Fill(o, table, e, KindsOf(e)!);
        else
        {
            // Set before the part is filled in, so that Contents finds its elements and Wrong
            // finds a position. The part's copy has no line info of its own.
            use = new(e, use);
            part = Used(part, e);
            Fill(o, table, part, KindsOf(part) ?? throw Wrong(e, $"a shared part begins with one of {string.Join(", ", controls.Keys)}"));
            // Without a Contents the elements join the part's root, after its own children and
            // under the outer use. Their names go into the table around the part, whereas at a
            // Contents they go into the one that holds there.
            var placed = use.Placed;
            use = use.Outer;
            if (!placed)
                foreach (var child in e.Elements())
                    Element(o, table, child);
        }
        // The part already carries the place attributes of its use, so its own "layer" or "tag"
        // holds where the use gives none.
        Traits(o, part ?? e);
    }

    void Traits(SceneObject o, XElement e)
    {
        // Just the exact word "false" switches it off.
        if (e.Attribute("active")?.Value == "false")
            o.SetActive(false);
        if (e.Attribute("layer") is { } layer)
            o.Layer = layer.Value;
        if (e.Attribute("tag") is { } tag)
            o.Tag = tag.Value;
        // "2" scales all three axes by 2, "1.5 1" gives 1.5, 1 and 1.
        if (e.Attribute("scale") is { } scale)
            o.Node.Scale = scale.Value.Contains(' ') ? new(Pair(scale), 1) : new(Number(scale, scale.Value));
        if (e.Attribute("turn") is { } turn)
            o.Node.Angles = new(0, 0, Number(turn, turn.Value));
    }

    /// <summary>
    /// For "{gap=16}" the groups are "gap" and "=16". A name begins with a small letter, so "{0}"
    /// stays as it is.
    /// </summary>
    [GeneratedRegex(@"\{([a-z]\w*)(=[^{}]*)?\}")]
    private static partial Regex Gap { get; }

    /// <summary>
    /// A shared part as it is used here: {words} and {attribute} come from the place of use, {attribute=other} when it gives none.
    /// The elements written there join the part's root, or stand in the place of its &lt;Contents/&gt;.
    /// </summary>
    XElement Used(XElement part, XElement at)
    {
        // A copy, because partByName may hand out the same document again, and its gaps must still
        // be open then.
        part = new(part);
        var words = WordsIn(at);
        // The names that gaps asked for; an attribute of the use that is neither among them nor a
        // place is refused below.
        var taken = new HashSet<string>();
        string Insert(string text) => Gap.Replace(text, gap =>
            {
                var name = gap.Groups[1].Value;
                taken.Add(name);
                // Written words go before an attribute called "words", and that before the
                // default.
                if (name == "words" && words != "")
                    return words;
                if (at.Attribute(name) is { } given)
                    return given.Value;
                // The cut takes off the "=", so "{gap=}" gives empty text.
                if (gap.Groups[2] is { Success: true, Value: var other })
                    return other[1..];
                // A gap without value or default stays as written, except {words}, which becomes
                // empty.
                return name == "words" ? "" : gap.Value;
            });
        foreach (var a in part.DescendantsAndSelf().Attributes())
            a.Value = Insert(a.Value);
        foreach (var t in part.DescendantNodes().OfType<XText>().ToList())
            t.Value = Insert(t.Value);
        // Must follow the replacing, which fills the set of taken names.
        foreach (var a in at.Attributes())
            if (places.Contains(a.Name.LocalName))
                part.SetAttributeValue(a.Name, a.Value);
            else if (!taken.Contains(a.Name.LocalName))
                throw Wrong(a, $"<{at.Name.LocalName}> takes no '{a.Name.LocalName}'");
        return part;
    }

    void Field(SceneObject o, IEnumerable<Component> on, XAttribute a)
    {
        // The first component with such a field takes the value, so the order of the components
        // decides between equal names.
        foreach (var c in on)
            if (Authored.Of(c.GetType()).TryGetValue(a.Name.LocalName, out var m))
            {
                if (IsReference(m.Type))
                {
                    references.Add((o, c, m, a));
                    return;
                }
                // Errors of conversion know no position; here they get that of the attribute.
                try
                {
                    m.Set(c, Value(m.Name, m.Type, a.Value));
                }
                catch (Exception x) when (x is FormatException or ArgumentException or InvalidCastException)
                {
                    throw Wrong(a, x.Message);
                }
                return;
            }
        throw Wrong(
            a,
            $"'{a.Name.LocalName}' is no field of {string.Join(" or ", on.Select(c => c.GetType().Name).DefaultIfEmpty("an object without components"))}"
        );
    }

    /// <summary>
    /// Lists and arrays count by what they hold, so a List of Text is looked up by names too.
    /// </summary>
    static bool IsReference(Type t) =>
        t == typeof(SceneObject)
        || t == typeof(SceneNode)
        || typeof(Component).IsAssignableFrom(t)
        || Items(t) is { } item && IsReference(item);

    static Type? Items(Type t) =>
        t.IsArray ? t.GetElementType()
        : t.IsGenericType && t.GetGenericTypeDefinition() == typeof(List<>) ? t.GetGenericArguments()[0]
        : null;

    object? Reference(SceneObject from, Type type, XAttribute a)
    {
        // A list takes names parted by spaces and keeps their order; empty text makes an empty
        // list.
        if (Items(type) is not { } item)
            return One(type, a.Value);
        var all = a.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(n => One(item, n)).ToList();
        return Collection(type, item, all);

        object One(Type t, string name)
        {
            // the nearest table that knows the name
            SceneObject? target = null;
            // Starts at the object that carries the attribute and climbs, so an inner name hides
            // an equal outer one, and names in the tables of other branches are out of reach.
            for (var o = from; o != null && target == null; o = o.Parent)
                target = named.GetValueOrDefault(o)?.GetValueOrDefault(name);
            if (target == null)
                throw Wrong(a, $"no control is named '{name}'");
            if (t == typeof(SceneObject))
                return target;
            if (t == typeof(SceneNode))
                return target.Node;
            return target.Get(t) ?? throw Wrong(a, $"'{name}' has no {t.Name}");
        }
    }

    static object Collection(Type type, Type item, List<object> all)
    {
        var array = Array.CreateInstance(item, all.Count);
        for (var i = 0; i < all.Count; i++)
            array.SetValue(all[i], i);
        // The variable is of type Array, so it is passed as one argument to the list's
        // constructor; as object[] its items would be taken for the arguments.
        return type.IsArray ? array : Activator.CreateInstance(type, array)!;
    }

    object? Value(string name, Type type, string text)
    {
        // An optional value is read like its plain type.
        var t = Nullable.GetUnderlyingType(type) ?? type;
        if (t == typeof(string))
        {
            if (name == "Style")
                Style.Current.TextOf(text);
            // Without KnowsPicture the comparison with false fails and names go unchecked.
            if (name is "Sprite" or "Off" && text is not (Image.White or "") && KnowsPicture?.Invoke(text) == false)
                throw new FormatException($"no picture '{text}'");
            return text.Replace("\\n", "\n");
        }
        if (t == typeof(Color))
            return text.StartsWith('#') ? Color.FromHex(text) : Style.Current.Color(text);
        if (t == typeof(Vector2))
        {
            var n = Numbers(text, 2);
            return new Vector2(n[0], n[1]);
        }
        if (t == typeof(Vector3))
        {
            var n = Numbers(text, 3);
            return new Vector3(n[0], n[1], n[2]);
        }
        if (t == typeof(Vector4))
        {
            var n = Numbers(text, 4);
            return new Vector4(n[0], n[1], n[2], n[3]);
        }
        // Unwrapped, a FormatException from Parse reaches Field as itself and gets a position;
        // reflection would otherwise hide it in another exception.
        if (t.IsClass && t.GetMethod("Parse", [typeof(string)]) is { IsStatic: true } parse)
            return parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null);
        if (t.IsEnum)
            return Enum.TryParse(t, text, true, out var member)
                ? member
                : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(t))}");
        if (Items(t) is { } item)
        {
            // Items other than numbers, truth values and enums may contain spaces, so "|" parts
            // them: "0 10|5 20" makes two vectors.
            var between = item.IsPrimitive || item.IsEnum ? ' ' : '|';
            return Collection(t, item, [.. text.Split(between, StringSplitOptions.RemoveEmptyEntries).Select(x => Value(name, item, x)!)]);
        }
        // Invariant, so "1.5" reads the same under each system language.
        return Convert.ChangeType(text, t, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Throws without a position; Field and Pair add it.
    /// </summary>
    static float[] Numbers(string text, int count)
    {
        var n = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(x => float.TryParse(x, CultureInfo.InvariantCulture, out var v) ? v : throw new FormatException($"'{x}' is no number"))
            .ToArray();
        return n.Length == count ? n : throw new FormatException($"write {count} numbers");
    }

    float Number(XAttribute a, string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var v) ? v : throw Wrong(a, $"'{text}' is no number");

    Vector2 Pair(XAttribute a)
    {
        try
        {
            var n = Numbers(a.Value, 2);
            return new(n[0], n[1]);
        }
        catch (FormatException x)
        {
            throw Wrong(a, x.Message);
        }
    }

    /// <summary>
    /// "left top width height" from the parent's upper left corner; "center" in place of left keeps it in the middle, and
    /// "under" also counts the top from the parent's lower edge. Or "fill left top right bottom",
    /// "across left top right height" for the parent's whole width, "down right top width bottom" for its height.
    /// </summary>
    void Place(SceneNode n, XAttribute a, XAttribute? anchor)
    {
        var words = a.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is ["fill", .. var edges])
        {
            // The zeros stand in for edges that are not given, so "fill" alone covers the parent.
            var v = edges.Select(w => Number(a, w)).Concat([0, 0, 0, 0]).ToArray();
            if (edges.Length is not (0 or 4))
                throw Wrong(a, "after \"fill\" write nothing or left, top, right and bottom");
            n.Fill(v[0], v[1], v[2], v[3]);
            return;
        }
        if (words is ["across" or "down", .. var sides])
        {
            if (sides.Length != 4)
                throw Wrong(a, "after \"across\" write left, top, right and height; after \"down\" right, top, width and bottom");
            var s = sides.Select(w => Number(a, w)).ToArray();
            if (words[0] == "across")
                n.Across(s[0], s[1], s[2], s[3]);
            else
                n.Down(s[0], s[1], s[2], s[3]);
            return;
        }
        if (words.Length != 4)
            throw Wrong(
                a,
                "write \"left top width height\", \"center top width height\", \"under top width height\", \"fill\", \"across\" or \"down\""
            );
        if (words[0] is "center" or "under")
        {
            var c = words[1..].Select(w => Number(a, w)).ToArray();
            // In a parent 1080 wide and 200 high, "under 10 300 80" gives left (1080 - 300) / 2 =
            // 390 and top 200 + 10 = 210. This needs the parent's size, so an object is attached
            // before it is placed, and placed before its children are built.
            var (edge, from) = words[0] == "under" ? (0, n.ParentSize.Y) : (1, 0);
            n.PlaceFrom(new(.5f, edge), (n.ParentSize.X - c[1]) / 2, from + c[0], c[1], c[2]);
            return;
        }
        var p = words.Select(w => Number(a, w)).ToArray();
        // Without an anchor it is the parent's upper left corner.
        n.PlaceFrom(anchor != null ? Pair(anchor) : new(0, 1), p[0], p[1], p[2], p[3]);
    }

    LayoutException Wrong(XObject at, string message)
    {
        var place = (IXmlLineInfo)at;
        // Goes outward through the uses until one has a position. A mistake in a part Inner, used
        // within a part Outer, reads "in <Outer>: in <Inner>: …" and points to where the layout
        // uses Outer.
        for (var u = use; !place.HasLineInfo() && u != null; u = u.Outer)
        {
            place = u.At;
            message = $"in <{u.At.Name.LocalName}>: {message}";
        }
        return new(file, place.LineNumber, place.LinePosition, message);
    }
}
