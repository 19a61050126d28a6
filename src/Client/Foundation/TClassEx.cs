namespace Client;

/// <summary>Makes texts and files unreadable at first sight. That is no protection. Each routine undoes itself.</summary>
public static class TClassEx
{
    // what was once stored stays readable only with these very numbers
    static readonly int[] EncryptMods = [.. Enumerable.Range(0, 63).Select(i => (i * 40_503 + 12_289) % 55_001)];

    public static string ToEncString(string? str, int mod)
    {
        if (str == null)
            return "";
        var key = mod != 0 && Math.Abs((long)mod) < 30_000 ? mod : mod % 29_989 - 17;
        return string.Create(str.Length, (str, key), static (to, from) =>
        {
            for (var i = 0; i < to.Length; i++)
                to[i] = (char)(from.str[i] ^ from.key ^ EncryptMods[i % EncryptMods.Length]);
        });
    }
}
