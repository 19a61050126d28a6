/*
 * The loading bar, reached through a static Instance that stays null until SetInstance is called
 * on a component.
 */
using Engine;

namespace Client;

public partial class Window_LoadBar : Component
{
    public static Window_LoadBar? Instance { get; private set; }
    public void SetInstance() => Instance = this;
    public void ShowVersion() { }
    public float GetCurPct() => 0;
    public void SetFalse() { }
    public void Fresh(float pctValue, string str, bool needReset) { }
    /// <summary>
    /// Draws nothing between the two values, but hands overCallback to Later with the duration, so
    /// a loading sequence chained on it goes on. Without a callback nothing is scheduled.
    /// </summary>
    public void Fresh(float startValue, float endValue, float duration, string str, Action? overCallback) { if (overCallback != null) Later(duration, overCallback); }
    public void FreshWithoutPct(string str) { }
    public void Init(LoadDataFromHTTP.HttpRequest reqWWW, string desc, Action? finishDeleg) { }
}
