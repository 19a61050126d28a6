/*
 * Drives a loading bar that is either pulled or pushed. The Init overloads attach a data object,
 * which Step reads in each frame until it says done; then the finish action runs and the bar
 * hides. For engine loads and requests a source delegate refreshes that object first, while other
 * callers write it themselves. The Fresh overloads draw a value at once or animate between two.
 * Reset ends whatever drives the bar, so one driver gives way to the next.
 */
using System.Collections;
using Engine;

namespace Client;

/// <summary>The loading picture with its bar. It follows a running load by itself, or shows what it is told.</summary>
public sealed class Window_LoadBar : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public ScrollBar ProgressScrollbar;
        public RawImage BgImage;
        public Text DescText;
    }

    /// <summary>Progress that its owner writes and the bar shows.</summary>
    public sealed class AsyncData
    {
        public float Progress;
        public bool IsDone;
        public string Desc = "";
    }

    ViewObj mViewObj;
    /// <summary>
    /// Null when the owner of the data writes the progress itself.
    /// </summary>
    Action? mSource;
    Action? mFinishDeleg;
    AsyncData? mAsyncData;
    Routine? freshCor;

    /// <summary>The bar that the start addresses: first the packaged one, then the window manager's.</summary>
    public static Window_LoadBar? Instance { get; private set; }

    public void SetInstance() => Instance = this;

    protected override void Created()
    {
        // Yields to a bar that is still alive; SetInstance replaces it regardless.
        if (!Instance.IsAlive())
            Instance = this;
    }

    public void Init(Scenes.Loading async, string desc, Action? finishDeleg) =>
        Follow(desc, finishDeleg, data => (data.Progress, data.IsDone) = (async.Progress, async.Done));

    public void Init(Transfer www, string desc, Action? finishDeleg) =>
        Follow(desc, finishDeleg, data => (data.Progress, data.IsDone) = (www.Progress, www.Done));

    public void Init(LoadDataFromHTTP.HttpRequest reqWWW, string desc, Action? finishDeleg) =>
        Follow(desc, finishDeleg, data =>
            (data.Progress, data.IsDone) = (reqWWW.IsDone ? 1 : reqWWW.Www?.Progress ?? 1, reqWWW.IsDone || reqWWW.Www == null)
        );

    void Follow(string desc, Action? finishDeleg, Action<AsyncData> source)
    {
        if (!this.IsAlive())
            return;
        var data = new AsyncData { Desc = desc };
        Init(data, finishDeleg);
        // Must come after Init, whose Reset clears the source; set earlier, it would be lost and
        // the data would never turn done.
        mSource = () => source(data);
    }

    public void Init(AsyncData async, Action? finishDeleg)
    {
        if (!this.IsAlive())
            return;
        Reset();
        mAsyncData = async;
        mFinishDeleg = finishDeleg;
        Object.SetActive(true);
    }

    protected override void Step()
    {
        mSource?.Invoke();
        if (mAsyncData is not { } data)
            return;
        if (!data.IsDone)
        {
            Fresh(data.Progress, data.Desc, false);
            return;
        }
        mFinishDeleg?.Invoke();
        // Its Reset drops the data, so the next Step does not run the finish action again.
        SetFalse();
    }

    public void Fresh(float pctValue, string str, bool needReset)
    {
        if (!this.IsAlive())
            return;
        // Step and the animation pass false, since a reset here would end the very load or routine
        // that is calling.
        if (needReset)
            Reset();
        Object.SetActive(true);
        Bind();
        mViewObj.ProgressScrollbar.Size = pctValue;
        mViewObj.DescText.Value = $"{str}   {pctValue * 100:0}%";
    }

    public void FreshWithoutPct(string str) => Fresh(GetCurPct(), str, true);

    /// <summary>Runs the bar from one value to another.</summary>
    public void Fresh(float startValue, float endValue, float duration, string str, Action? overCallback)
    {
        if (!this.IsAlive())
            return;
        Fresh(startValue, str, true);
        // With zero the loop below would not run once, and the end value would never be drawn.
        if (duration <= 0)
            duration = .1f;
        freshCor = Run(Animate());

        IEnumerator Animate()
        {
            for (var t = 0f; t < duration; )
            {
                yield return null;
                t += Clock.Delta;
                // Capped at 1 because the last frame usually overshoots: from 0.2 to 0.8 in 1 s, t
                // = 0.5 shows 0.5 and t = 1.03 shows 0.8.
                Fresh(startValue + (endValue - startValue) * Math.Min(1, t / duration), str, false);
            }
            overCallback?.Invoke();
        }
    }

    public float GetCurPct()
    {
        Bind();
        return mViewObj.ProgressScrollbar.Size;
    }

    public void ShowVersion()
    {
        if (Object.Get<UIViewBase>()!.GetCommon<Text>("TextVersion") is { } version)
            version.Value = $"游戏版本:v{ServerInfo.GetVersionString()}";
    }

    public void SetFalse()
    {
        if (this.IsAlive())
        {
            Reset();
            Object.SetActive(false);
        }
    }

    /// <summary>
    /// Drops the pending finish action without running it, and leaves visibility and the drawn
    /// value alone, which FreshWithoutPct relies on.
    /// </summary>
    public void Reset()
    {
        if (!this.IsAlive())
            return;
        freshCor?.Stop();
        mSource = null;
        mAsyncData = null;
        mFinishDeleg = null;
        Bind();
    }

    void Bind() => mViewObj ??= new(Object.Get<UIViewBase>()!);
}

/// <summary>A bare bar that shows what it is told.</summary>
public sealed class Window_PureLoadBar : Component
{
    Window_LoadBar.ViewObj? mViewObj;

    public void Init() => mViewObj ??= new(Object.Get<UIViewBase>()!);

    /// <summary>
    /// Binds on first use, so it works without an earlier Init; the text is written as given, with
    /// no percentage added.
    /// </summary>
    public void Fresh(float pct, string content)
    {
        Init();
        mViewObj!.ProgressScrollbar.Size = pct;
        mViewObj.DescText.Value = content;
    }
}
