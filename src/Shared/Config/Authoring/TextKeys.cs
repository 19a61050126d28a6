using System.Text.RegularExpressions;

namespace Shared;

/// <summary>Finds every text that the code names by its key and reports those that the table lacks.</summary>
public static partial class TextKeys
{
    /// <param name="sources">folder of the code</param>
    /// <param name="keys">of the texts that there are</param>
    public static void Check(string sources, IEnumerable<string> keys, Action<string> error)
    {
        HashSet<string> known = [.. keys];
        var families = known.Where(key => key.Contains('_')).Select(key => key.Split('_')[0]).ToHashSet();
        foreach (var file in Directory.GetFiles(sources, "*.cs", SearchOption.AllDirectories))
        foreach (var (number, line) in File.ReadLines(file).Index())
        foreach (Match word in Word.Matches(line))
        {
            var key = word.Groups["key"];
            var isKey = word.Groups["told"].Success || (key.Value.Contains('_') && families.Contains(key.Value.Split('_')[0]));
            var isBeginning = word.Groups["end"].Value == "{"; // of a key that is put together no more is known
            var isKnown = isBeginning ? known.Any(k => k.StartsWith(key.Value, StringComparison.Ordinal)) : known.Contains(key.Value);
            if (isKey && !isKnown)
                error($"{file}({number + 1},{key.Index + 1}): error: there is no text '{key.Value}'");
        }
    }

    [GeneratedRegex("""(?<told>GetDescStr\()?\$?"(?<key>[A-Za-z]\w*)(?<end>["{])""")]
    private static partial Regex Word { get; }
}
