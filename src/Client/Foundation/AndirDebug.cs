using Engine;

namespace Client;

/// <summary>The log on the screen, above the game, with a line for developer commands. Its text is kept for the next start.</summary>
public sealed class AndirDebug : Component
{
    const string TextKey = "logs";
    const string RestoreKey = "isPrefsDebug";
    const int Longest = 10_000;
    const int CutFrom = 4000;
    const int FontSize = 24;

    static Action<string>? mDoAndriLog;

    /// <summary>The console is there at all.</summary>
    public bool Log;

    /// <summary>Errors come with their stack.</summary>
    public bool LogTrace;

    /// <summary>Least level that it takes.</summary>
    public TDebug.LogLevelType mShowLogLevel = TDebug.LogLevelType.ERROR;

    string mLogCached = "";
    bool mShowLog = true;
    bool changed = true;
    SceneObject root;
    SceneObject shown;
    SceneObject clear;
    ScrollView scroll;
    Text text;
    Text trace;
    Text level;
    InputField action;

    /// <summary>Who carries out the commands.</summary>
    public static void SetDoLogDel(Action<string>? handler) => mDoAndriLog = handler;

    /// <summary>Whether the text of the last run comes back.</summary>
    public static void ChangePrefsDebug() => Prefs.Set(RestoreKey, 1 - Prefs.GetInt(RestoreKey, 1));

    public void ClearShowLog() => Put("");

    void Put(string log)
    {
        if (log.Length > Longest)
        {
            var line = log.IndexOf("\r\n", CutFrom, StringComparison.Ordinal);
            log = log[(line < 0 ? CutFrom : line + 1)..];
        }
        Prefs.Set(TextKey, mLogCached = log);
        changed = true;
    }

    protected override void Enabled()
    {
        if (Prefs.GetInt(RestoreKey, 1) == 1)
            mLogCached = Prefs.GetText(TextKey);
        Basics.Log.MainEntry += HandleLog;
    }

    protected override void Disabled() => Basics.Log.MainEntry -= HandleLog;

    protected override void Removed() => root.Remove();

    void HandleLog(LogEntry entry)
    {
        switch (entry.Kind)
        {
            case LogKind.Error or LogKind.Exception:
                var stack = entry.Trace.ReplaceLineEndings("\r\n");
                if (LogTrace && !mLogCached.Contains(stack))
                    Put($"{mLogCached}<color=#ff0000ff>{entry.Text}\r\n{stack}\r\n</color>\r\n");
                else
                    Put($"{mLogCached}<color=#ff0000ff>{entry.Text}</color>\r\n");
                break;
            case LogKind.Assert:
            case LogKind.Warning when mShowLogLevel <= TDebug.LogLevelType.WARNING:
                Put($"{mLogCached}<color=#CD7F65FF>{entry.Text}</color>\r\n");
                break;
            case LogKind.Information when mShowLogLevel == TDebug.LogLevelType.DEBUG:
                Put($"{mLogCached}{entry.Text}\r\n");
                break;
        }
    }

    // ---- on the screen

    protected override void Created()
    {
        var width = Stage.Canvas.X;
        var height = Stage.Canvas.Y;
        root = new("Console", null) { Survives = true };
        root.Node.Fill();
        root.Add<Canvas>().Order = 1000;
        root.Add<HitReceiver>();
        shown = new("Shown", root);
        shown.Node.Fill();

        scroll = Plain("Log", shown, 0, 0, width - 100, height * .3f).Add<ScrollView>();
        scroll.Object.Add<Clip>();
        text = Words(scroll.Object, "", FontSize);
        text.Wrap = true;
        text.Shrink = false;
        text.Align = Align.Left;
        text.Node.Pivot = text.Node.AnchorMin = text.Node.AnchorMax = new(.5f, 1);
        text.Node.Width = width - 100;
        scroll.Content = text.Object;

        trace = Words(Push("LogTrace", shown, width - 80, 10, 90, 80, () => LogTrace = !LogTrace), "", 20);
        level = Words(Push("ShowLevel", shown, width - 80, 100, 90, 80, NextLevel), "", 18);
        var field = Plain("Action", shown, width - 80, 190, 90, 30);
        Words(field, "", 20);
        action = field.Add<InputField>();
        Words(Push("Do", shown, width - 80, 220, 90, 80, () => mDoAndriLog?.Invoke(action.Value)), "执行", 20);
        Words(Push("Show", root, 0, height - 63, 200, 30, () => mShowLog = !mShowLog), "显示Log", 20);
        clear = Push("Clear", shown, 0, height - 100, 200, 30, ClearShowLog);
        Words(clear, "=======清空error=======", 20);
    }

    internal static SceneObject Plain(string name, SceneObject parent, float left, float top, float width, float height)
    {
        var o = new SceneObject(name, parent);
        o.Node.PlaceFromTopLeft(left, top, width, height);
        var ground = o.Add<Image>();
        ground.Sprite = Image.White;
        ground.Tint = Color.Black;
        return o;
    }

    SceneObject Push(string name, SceneObject parent, float left, float top, float width, float height, Action click)
    {
        var o = Plain(name, parent, left, top, width, height);
        o.Get<Image>()!.Tint = Color.FromHex("404040");
        o.Add<Button>()
            .Clicked.Add(() =>
            {
                click();
                changed = true;
            });
        return o;
    }

    internal static Text Words(SceneObject parent, string words, float size)
    {
        var o = new SceneObject("Text", parent);
        o.Node.Fill();
        var text = o.Add<Text>();
        text.Value = words;
        text.Size = size;
        text.Shrink = true;
        text.Align = Align.Center;
        text.Color = Color.White;
        return text;
    }

    void NextLevel() =>
        TDebug.LogLevel = mShowLogLevel = mShowLogLevel >= TDebug.LogLevelType.ERROR ? TDebug.LogLevelType.DEBUG : mShowLogLevel + 1;

    protected override void Step()
    {
        if (!changed)
            return;
        changed = false;
        root.SetActive(Log);
        shown.SetActive(mShowLog);
        scroll.Object.SetActive(mLogCached != "");
        clear.SetActive(mLogCached != "");
        trace.Value = $"{LogTrace}";
        level.Value = $"{mShowLogLevel}";
        text.Value = mLogCached;
        text.Node.Height = text.PreferredHeight;
        scroll.Position = default; // the newest line
    }
}
