using System.Text.RegularExpressions;
using Engine;

namespace Client;

/// <summary>What players write, and what they keep of the screen.</summary>
public static partial class ChatTools
{
    static string[]? mIllegalStrArry;

    [GeneratedRegex("""[^\u4E00-\u9FA5A-Za-z0-9~!！@#$%^&*（()）《》\-+=|\\}\]{\[:：.。…；;,，?？"“”]+""")]
    private static partial Regex Unwritable { get; }

    internal static string[] LoadBannedWords()
    {
        var loader = SharedAsset.Instance?.LoadAssetSync(BundleType.IllegalText, "illegaltext");
        var words = loader?.ResultObjTo<string>();
        loader?.Release();
        if (words == null)
            TDebug.LogError("没有找到屏蔽字库illegaltext");
        return words?.Split('◆', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries) ?? [];
    }

    extension(TUtility)
    {
        /// <summary>One line of what can be written in a chat: each run of anything else, blanks included, becomes a "*".</summary>
        public static string TransStringToLine(string str) => string.IsNullOrWhiteSpace(str) ? str : Unwritable.Replace(str, "*").Trim();

        /// <summary>The same without the banned words.</summary>
        public static string GetChatMsg(string content)
        {
            var line = TransStringToLine(content);
            foreach (var word in mIllegalStrArry ??= LoadBannedWords())
            {
                if (!line.Contains(word))
                    continue;
                TDebug.LogFormat("检测到非法字符:{0}", word);
                line = line.Replace(word, "*");
            }
            return line;
        }

        /// <summary>Saves what the canvas shows, at seven tenths of its size.</summary>
        /// <returns>the file's path</returns>
        public static string SaveScreen(string picName)
        {
            var path = Path.Combine(FileUtils.PersistentDataPurePath, picName);
            if (File.Exists(path))
                TDebug.LogFormat("{0} deleted first!", picName);
            var size = Stage.Canvas * .7f;
            if (FileUtils.SaveBytes(path, Stage.Current.Photo((int)size.X, (int)size.Y)))
                TDebug.LogFormat("Screenshot saved: {0}", path);
            return path;
        }
    }
}
