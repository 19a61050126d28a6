namespace Engine;

/// <summary>A value over time, smooth between its keys. Without keys a straight line from 0 to 1; results may overshoot.</summary>
public sealed class Curve
{
    /// <param name="In">slope towards the key</param>
    /// <param name="Out">slope away from it</param>
    public readonly record struct Key(float Time, float Value, float In, float Out);

    readonly Key[] keys;

    public Curve(params Key[] keys) => this.keys = keys.Length > 0 ? [.. keys.OrderBy(k => k.Time)] : [new(0, 0, 1, 1), new(1, 1, 1, 1)];

    public IReadOnlyList<Key> Keys => keys;

    public static Curve Ease => new(new(0, 0, 0, 0), new(1, 1, 0, 0));

    public float At(float time)
    {
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            var a = keys[i - 1];
            var b = keys[i];
            if (time > b.Time)
                continue;
            var d = b.Time - a.Time;
            if (d <= 0)
                return b.Value;
            // the cubic that meets both keys with their slopes
            float t = (time - a.Time) / d;
            float t2 = t * t;
            float t3 = t2 * t;
            return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * d * a.Out + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * d * b.In;
        }
        return keys[^1].Value;
    }

    /// <summary>"time value" or "time value in out" for each key, separated by commas.</summary>
    public static Curve Parse(string text) =>
        new([
            .. text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(key =>
                {
                    var n = key.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                        .Select(x => float.Parse(x, System.Globalization.CultureInfo.InvariantCulture))
                        .ToArray();
                    return n.Length switch
                    {
                        2 => new Key(n[0], n[1], 0, 0),
                        4 => new Key(n[0], n[1], n[2], n[3]),
                        _ => throw new FormatException($"'{key}' is no key of a curve: write time and value"),
                    };
                }),
        ]);
}
