using Kind = Shared.MindTreeNodeType;

namespace LocalServer;

/// <summary>
/// A map's script as the server reads it: not to play it, which the client does, but to tell whether a player can have
/// come to one of its steps.
/// </summary>
sealed class MapScript
{
    public sealed class Step(Step? above, string text)
    {
        public readonly Step? Above = above;

        /// <summary>None for the numbers of cells and answers.</summary>
        public readonly Kind Kind = !char.IsAsciiDigit(text[0]) && Enum.TryParse<Kind>(text.Split(',')[0], out var kind) ? kind : Kind.none;
        public readonly int[] Values =
        [
            .. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(part => int.TryParse(part, out var value) ? value : 0),
        ];

        /// <summary>Its first and second value.</summary>
        public int First => Values.ElementAtOrDefault(1);
        public int Second => Values.ElementAtOrDefault(2);
    }

    static readonly Dictionary<int, MapScript> read = [];
    public readonly List<Step> Steps = [];

    /// <param name="map">without a script it has no steps</param>
    public static MapScript Of(MapData map)
    {
        if (!read.TryGetValue(map.MapId, out var script))
            read[map.MapId] = script = new(Table<MindTreeMap>.Rows.GetValueOrDefault(map.MapId)?.Content ?? "");
        return script;
    }

    MapScript(string content)
    {
        var above = new Stack<(int Depth, Step Step)>();
        // the first line names the map
        foreach (var line in content.Split('\n').Skip(1).Where(line => line.Contains('\t')))
        {
            var depth = line.Count(c => c == '\t');
            var text = line.Replace("\t", "").Trim();
            if (text == "")
                continue;
            while (above.TryPeek(out var last) && last.Depth >= depth)
                above.Pop();
            Steps.Add(new(above.TryPeek(out var parent) ? parent.Step : null, text));
            above.Push((depth, Steps[^1]));
        }
    }
}
