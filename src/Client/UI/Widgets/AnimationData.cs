/*
 * Describes one animation step as an immutable record and reads it from a line of text. Parse
 * splits the line into a queue of words, and its local functions take words off the front, so the
 * order of the calls is the grammar. The kind, read first, decides how many words each value
 * takes. Malformed text ends in a FormatException.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Client;

public enum AnimationType
{
    LocalPosition,
    LocalRotation,
    LocalScale,
    Color,
    WidthAndHeight,
    WorldPosition,
    ShaderAniParam,
    AnchoredPosition,
    Alpha,
}

/// <summary>
/// One movement of an animation. Layouts write it as "what start to end for seconds" and then, where needed,
/// "after seconds", "loop", "offset" (counted from where the object is), "back" (returns to the start), "ease" or "curve keys":
/// "LocalPosition 0 -40 0 to 0 0 0 for 0.3 ease", "Color #FFFFFF to #B23A2A for 1 loop", "ShaderAniParam highlight 0 to 0.4 for 0.5".
/// </summary>
public sealed record AnimationData
{
    public AnimationType m_AniType { get; init; }
    public Vector3 m_Start { get; init; }
    public Vector3 m_End { get; init; }
    /// <summary>
    /// Used for Color and Alpha, whose vectors stay zero; the other kinds leave both colours white.
    /// </summary>
    public Color m_StartColor { get; init; } = Color.White;
    public Color m_EndColor { get; init; } = Color.White;
    public Curve m_AniCurve { get; init; } = new();
    public float m_Delay { get; init; }
    public float m_Duration { get; init; }
    public bool m_Loop { get; init; }
    public bool m_IsOffsetValue { get; init; }
    public bool m_IsEndSetToStart { get; init; }

    /// <summary>The effect that is driven.</summary>
    public string m_ShaderParam { get; init; } = "";

    public static AnimationData Parse(string text)
    {
        // Only spaces separate words, and several in a row count as one.
        var words = new Queue<string>(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        if (!words.TryDequeue(out var kind) || !Enum.TryParse<AnimationType>(kind, out var type))
            throw new FormatException($"'{kind}' is none of {string.Join(", ", Enum.GetNames<AnimationType>())}");
        // The parameter name stands between kind and start, so it has to be taken before the first
        // Value call.
        var data = new AnimationData { m_AniType = type, m_ShaderParam = type == AnimationType.ShaderAniParam ? Word() : "" };
        var (start, startColor) = Value();
        if (!words.TryDequeue(out var to) || to != "to")
            throw new FormatException($"'{text}': write \"start to end\"");
        var (end, endColor) = Value();
        data = data with { m_Start = start, m_StartColor = startColor, m_End = end, m_EndColor = endColor };
        // Options may come in any order, and a repeated one overwrites the earlier. Without "for"
        // the duration stays 0. "LocalPosition 0 -40 0 to 0 0 0 for 0.3 ease" gives start (0, -40,
        // 0), end zero, duration 0.3 and Curve.Ease.
        while (words.TryDequeue(out var word))
            data = word switch
            {
                "for" => data with { m_Duration = Number() },
                "after" => data with { m_Delay = Number() },
                "loop" => data with { m_Loop = true },
                "offset" => data with { m_IsOffsetValue = true },
                "back" => data with { m_IsEndSetToStart = true },
                "ease" => data with { m_AniCurve = Curve.Ease },
                "curve" => data with { m_AniCurve = Curve.Parse(Rest()) },
                _ => throw new FormatException($"'{word}' is none of for, after, loop, offset, back, ease, curve"),
            };
        return data;

        string Word() => words.TryDequeue(out var word) ? word : throw new FormatException($"'{text}' ends too early");
        float Number() =>
            float.TryParse(Word(), CultureInfo.InvariantCulture, out var v)
                ? v
                : throw new FormatException($"'{text}': a number is missing");
        // Empties the queue, which ends the option loop: "curve" must come last, as words after it
        // count as its keys.
        string Rest()
        {
            var rest = string.Join(' ', words);
            words.Clear();
            return rest;
        }
        (Vector3, Color) Value()
        {
            // Color takes one hex word, Alpha one number kept as the alpha of white, and
            // ShaderAniParam one number kept in X.
            if (type == AnimationType.Color)
                return (default, Color.FromHex(Word()));
            if (type == AnimationType.Alpha)
                return (default, Color.White.With(Number()));
            var x = Number();
            if (type == AnimationType.ShaderAniParam)
                return (new(x, 0, 0), Color.White);
            var y = Number();
            // Sizes and anchored positions take two numbers and get Z = 0, the rest take three. A
            // third number for a size is met where "to" is expected and throws.
            return (new(x, y, type is AnimationType.WidthAndHeight or AnimationType.AnchoredPosition ? 0 : Number()), Color.White);
        }
    }
}
