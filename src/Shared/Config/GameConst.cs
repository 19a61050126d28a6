using System.Globalization;

namespace Shared;

/// <summary>A tuning constant: its name and its value as text. <see cref="GameConstUtils"/> has a property for each.</summary>
public sealed class GameConst : DescObject
{
    public static ConfigHelper GameConstFetcher => ConfigHelper.Instance;
    public string mNum = "";

    /// <summary>Constants have no number of their own.</summary>
    public override void Body(Wire w) => w.Str(ref Name).Str(ref mNum);

    static readonly System.Collections.Concurrent.ConcurrentDictionary<string, int[]> lists = []; // a server in this process reads them too

    public static void ClearGameConstCached() => lists.Clear();

    /// <summary>The default stands for a missing constant, 0 for one that is no number.</summary>
    public static int GetGameConst(string key, int defaultVal) =>
        GameConstFetcher.GetGameConstNoCopy(key) is { } row ? Whole(row.mNum) : defaultVal;

    public static long GetGameConstLong(string key) =>
        long.TryParse(GetGameConstString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : 0;

    public static string GetGameConstString(string key) => GameConstFetcher.GetGameConstNoCopy(key)?.mNum ?? "";

    /// <summary>All callers share the list.</summary>
    public static int[] GetGameConstArray(string key)
    {
        if (lists.TryGetValue(key, out var list))
            return list;
        return GameConstFetcher.GetGameConstNoCopy(key) is { } row ? lists[key] = [.. row.mNum.Split('|').Select(Whole)] : [];
    }

    static int Whole(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : 0;
}
