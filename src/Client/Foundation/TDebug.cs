using System.Text;
using Engine;

namespace Client;

/// <summary>
/// The client's log, for any thread. Entries go to the console and to a file, each with its own threshold.
/// The file takes them in blocks: at every error, when the window loses the focus and at the end.
/// </summary>
public sealed class TDebug : Component
{
    public enum LogLevelType
    {
        DEBUG,
        WARNING,
        ERROR,
        Exception,
    }

    const int Limit = 1 << 20;
    const int DroppedLines = 2000;

    /// <summary>Least level that reaches the console.</summary>
    public static LogLevelType LogLevel = LogLevelType.ERROR;

    /// <summary>Least level that reaches the file.</summary>
    public static LogLevelType OutLogLevel = LogLevelType.ERROR;
    public static bool InEditor;

    static readonly Lock gate = new();
    static readonly StringBuilder mLogCached = new(10240);
    static string folder = "";
    static string mOutpath = "";
    static bool writing;

    static TDebug()
    {
        Remark.Info = Log;
        Remark.Warning = LogWarning;
    }

    public static void Log(object? msg) => Write(LogLevelType.DEBUG, msg?.ToString());

    public static void Log(object? msg, string key) => Write(LogLevelType.DEBUG, msg?.ToString(), $"{key}:{msg}");

    public static void Log(object? msg, SceneObject context) => Write(LogLevelType.DEBUG, About(msg, context));

    public static void LogWarning(object? msg) => Write(LogLevelType.WARNING, msg?.ToString());

    public static void LogWarning(object? msg, SceneObject context) => Write(LogLevelType.WARNING, About(msg, context));

    /// <summary>The file hears of it through the console, like every other error of the program.</summary>
    public static void LogError(object? msg) => Basics.Log.Error(msg);

    public static void LogError(object? msg, SceneObject context) => Basics.Log.Error(About(msg, context));

    // a text that nobody takes is not put together
    public static void LogFormat(string str, params object?[] args)
    {
        if (Wanted(LogLevelType.DEBUG))
            Log(string.Format(str, args));
    }

    public static void LogWarningFormat(string str, params object?[] args)
    {
        if (Wanted(LogLevelType.WARNING))
            LogWarning(string.Format(str, args));
    }

    public static void LogErrorFormat(string str, params object?[] args) => LogError(string.Format(str, args));

    public static void LogInEditor(object? msg)
    {
        if (InEditor)
            Log(Blue(msg));
    }

    public static void LogInEditorF(object? msg, params object?[] args)
    {
        if (InEditor)
            LogFormat(Blue(msg), args);
    }

    static string About(object? msg, SceneObject context) => $"[{context.Name} :{msg}]";

    static string Blue(object? msg) => $"<color=#0077eeff>{msg}</color>";

    /// <summary>The first entry is, whatever its level: the file begins with it.</summary>
    static bool Wanted(LogLevelType level) => level >= LogLevel || level >= OutLogLevel || folder != App.PersistentFolder;

    static void Write(LogLevelType level, string? text, string? shown = null)
    {
        OutLog(level, text);
        if (level < LogLevel)
            return;
        if (level == LogLevelType.DEBUG)
            Basics.Log.Info(shown ?? text);
        else
            Basics.Log.Warn(shown ?? text);
    }

    static void HandleLog(LogEntry entry)
    {
        if (entry.Kind is not (LogKind.Error or LogKind.Exception))
            return;
        OutLog(entry.Kind == LogKind.Error ? LogLevelType.ERROR : LogLevelType.Exception, $"{entry.Text}-{entry.Trace}");
    }

    static void OutLog(LogLevelType level, string? text)
    {
        if (text == null)
            return;
        lock (gate)
        {
            if (writing)
                return; // its own failure to write
            if (folder != App.PersistentFolder)
                Init();
            if (level < OutLogLevel || folder == "")
                return;
            mLogCached.Append($"[{level}]{text}\n");
            if (level >= LogLevelType.ERROR)
                Flush();
        }
    }

    static void Init()
    {
        folder = App.PersistentFolder;
        mOutpath = Path.Join(folder, "applog.txt");
        Basics.Log.Entry -= HandleLog;
        Basics.Log.Entry += HandleLog;
        if (!Directory.Exists(folder))
            return;
        try
        {
            if (!File.Exists(mOutpath))
                File.Create(mOutpath).Dispose(); // it is there also when there was nothing to say
            if (new FileInfo(mOutpath).Length <= Limit)
                return;
            var lines = File.ReadAllLines(mOutpath);
            var size = 0;
            var dropped = lines.Length;
            while (dropped > DroppedLines && (size += Encoding.UTF8.GetByteCount(lines[dropped - 1]) + 1) <= Limit)
                dropped--;
            WriteFile(string.Concat(lines.Skip(dropped).Select(line => line + "\n")), append: false);
            Log("日志大于1M，删除2000行");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Basics.Log.Error(e.Message);
        }
    }

    static void Flush()
    {
        lock (gate)
        {
            if (folder != "")
                WriteFile(mLogCached.ToString(), append: true);
            mLogCached.Clear();
        }
    }

    static void WriteFile(string text, bool append)
    {
        text += $"上述文本输出时间:{Clock.Now:MM-dd HH:mm:ss:ffff}\r\n";
        writing = true;
        try
        {
            if (append)
                File.AppendAllText(mOutpath, text);
            else
                File.WriteAllText(mOutpath, text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Basics.Log.Error(e.Message);
        }
        finally
        {
            writing = false;
        }
    }

    protected override void Focused(bool focused)
    {
        if (!focused)
            Flush();
    }

    protected override void Removed()
    {
        Flush();
        Basics.Log.Entry -= HandleLog;
        folder = ""; // whoever starts the client again in this process may do so in another folder
    }
}
