namespace Shared;

/// <summary>The message for a status of the server: the id is the status, the name its text.</summary>
public sealed class ErrorStatus : DescObject
{
    public static ConfigHelper ErrorStatusFetcher => ConfigHelper.Instance;
}

/// <summary>What somebody says, and the answers one can give.</summary>
public sealed class Dialog : DescObject
{
    public static ConfigHelper DialogFetcher => ConfigHelper.Instance;
    public string Desc = "";
    public string[] Button = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Str(ref Desc).Strs(ref Button);
    }
}

/// <summary>A text by its key, with numbered places for what it is told.</summary>
public sealed class LobbyDialogue : DescObject
{
    public static ConfigHelper LobbyDialogueFetcher => ConfigHelper.Instance;
    public string Describe = "";

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Str(ref Describe);
    }

    /// <summary>
    /// The text of the key with its places filled. A text that is missing or does not fit shows its key, never an empty label.
    /// </summary>
    public static string GetDescStr(string key, params string[] st)
    {
        var template = LobbyDialogueFetcher.GetLobbyDialogStrNoCopy(key);
        if (template == "")
            return $"文本为空:{key},{string.Concat(st.Select(s => "|" + s))}";
        try
        {
            return RemoveN(string.Format(template, st));
        }
        catch (FormatException)
        {
            return $"文本参数个数不匹配:{key}|{st.Length}";
        }
    }

    /// <summary>Turns the written marks for a line break, a page break and a wide space into these characters.</summary>
    public static string RemoveN(string key) => key.Replace("\\n", "\n").Replace("\\f", "\f").Replace("\\u3000", "\u3000");
}
