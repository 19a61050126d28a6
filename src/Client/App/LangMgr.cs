namespace Client;

/// <summary>Texts by language, out of the tables of <see cref="GameData"/>.</summary>
public static class LangMgr
{
    public enum LanguageType
    {
        ZHCN,
        ZHHK,
        EN,
    }

    public static LanguageType LangType = LanguageType.ZHCN;

    public static string ServerTipsText(int id)
    {
        // in ZHHK the server's tips have no texts
        if (LangType != LanguageType.ZHHK && GameData.GetData(DataName.ServerTipsText, id.ToString()) != null)
            return GetText(DataName.ServerTipsText, id.ToString());
        TDebug.LogError($"服务器语言文本里没有此ServerTipsText: {id}");
        return "";
    }

    public static string GetText(DataName dataName, string textIdx) =>
        GameData.GetData(dataName, textIdx)?[LangType.ToString().ToLowerInvariant()]?.ToString() ?? "";

    /// <summary>The client's own labels pass through here, should they ever be translated.</summary>
    public static string GetText(string textKey) => textKey;
}
