namespace Client;

/// <summary>Counts what gives an indented text its shape.</summary>
public static class YamlParse
{
    public static int GetTabCount(string str1) => GetCharCount(str1, '\t');

    public static int GetKeyCount(string str1) => str1.Split("\r\n").Length - 1;

    public static int GetCharCount(string str, char ch) => str.Count(c => c == ch);
}

/// <summary>Keys that somebody still waits for.</summary>
public sealed class WaitNextData
{
    public readonly List<string> WaitNextList = [];
    public int Count => WaitNextList.Count;

    public void Add(string str) => WaitNextList.Add(str);

    public void Remove(string keyStr) => WaitNextList.Remove(keyStr);

    public void RemoveAll(string str) => WaitNextList.RemoveAll(key => key == str);
}
