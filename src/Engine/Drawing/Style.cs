using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

public sealed record TextStyle(
    float Size,
    string Color,
    float Bold = 0,
    float Space = 0,
    float Line = 0,
    float Outline = 0,
    string? OutColor = null
);

/// <param name="Off">shown in its place on a button that is off and names no other</param>
public sealed record Slice([property: JsonPropertyName("slice")] float[] Edges, float Out = 0, string? Off = null);

/// <summary>What content/art/style.json names: colours, text styles and slices, which layouts use.</summary>
public sealed class Style
{
    public required Dictionary<string, string> Colors { get; init; }
    public required Dictionary<string, TextStyle> Text { get; init; }
    public required Dictionary<string, Slice> Images { get; init; }

    /// <summary>Colours that the game's code sets, and the tokens they are drawn as: on paper, then on ink.</summary>
    public required Dictionary<string, Dictionary<string, string[]>> Code { get; init; }

    /// <summary>Pictures that the game's code asks for, and those that serve. One "*" stands for the same letters on both sides.</summary>
    public required Dictionary<string, string> Names { get; init; }

    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web);
    readonly Dictionary<string, Color> tokens = [];
    readonly Dictionary<(string Kind, string Hex), Color[]> drawn = [];
    readonly Dictionary<string, string> served = [];

    public static Style Current { get; private set; } =
        new()
        {
            Colors = [],
            Text = [],
            Images = [],
            Code = [],
            Names = [],
        };

    public static void Load(string json)
    {
        var s = JsonSerializer.Deserialize<Style>(json, options)!;
        foreach (var (name, hex) in s.Colors)
            s.tokens[name] = Engine.Color.FromHex(hex);
        foreach (var (kind, map) in s.Code)
        foreach (var (hex, names) in map)
            s.drawn[(kind, hex[1..])] = [.. names.Select(s.Color)];
        Current = s;
    }

    public Color Color(string token) =>
        tokens.TryGetValue(token, out var c)
            ? c
            : throw new FormatException($"no colour '{token}' in style.json; there are: {string.Join(", ", Colors.Keys)}");

    public TextStyle TextOf(string token) =>
        Text.TryGetValue(token, out var s)
            ? s
            : throw new FormatException($"no text style '{token}' in style.json; there are: {string.Join(", ", Text.Keys)}");

    /// <summary>The picture that serves for a name.</summary>
    public string Picture(string name)
    {
        if (served.TryGetValue(name, out var picture))
            return picture;
        if (!Names.TryGetValue(name, out picture))
            picture = Names.Select(n => Fit(name, n.Key.Split('*'), n.Value)).FirstOrDefault(p => p != null) ?? name;
        return served[name] = picture;

        static string? Fit(string name, string[] ends, string to) =>
            ends is [var head, var tail]
            && name.Length >= head.Length + tail.Length
            && name.StartsWith(head, StringComparison.Ordinal)
            && name.EndsWith(tail, StringComparison.Ordinal)
                ? to.Replace("*", name[head.Length..^tail.Length])
                : null;
    }

    /// <summary>A text's colour as it is drawn. It lies on ink when its style's own colour is light.</summary>
    internal Color OfText(Color set, TextStyle style)
    {
        if (!drawn.TryGetValue(("text", set.Hex), out var to))
            return set;
        var own = Color(style.Color);
        var onInk = own.R + own.G + own.B > 1.5f;
        return to[onInk ? to.Length - 1 : 0].With(set.A);
    }

    internal Color OfImage(Color set) => drawn.TryGetValue(("image", set.Hex), out var to) ? to[0].With(set.A) : set;
}
