using Engine;

namespace Client;

/// <summary>A gauge with a number and, where its layout has a second text, a name. It finds them by their order.</summary>
public abstract class ProgressWidget : Component
{
    public Text? m_NumText { get; set; }
    public Text? m_NameText { get; set; }

    protected override void Created()
    {
        var texts = Object.Below().Select(o => o.Get<Text>()).OfType<Text>().ToList();
        m_NumText ??= texts.ElementAtOrDefault(0);
        m_NameText ??= texts.ElementAtOrDefault(1);
    }

    public void Fresh(float scrollValue, string numStr, string name = "")
    {
        if (m_NameText != null)
            m_NameText.Value = name;
        if (m_NumText != null)
            m_NumText.Value = numStr;
        Show(scrollValue);
    }

    protected abstract void Show(float value);
}

/// <summary>Its value is the size of a scroll bar's handle.</summary>
public sealed class NumScrollTool : ProgressWidget
{
    public ScrollBar? m_Scroll { get; set; }

    protected override void Created()
    {
        base.Created();
        m_Scroll ??= Object.Get<ScrollBar>() ?? Object.Below().Select(o => o.Get<ScrollBar>()).FirstOrDefault(b => b != null);
    }

    protected override void Show(float value)
    {
        if (m_Scroll != null)
            m_Scroll.Size = value;
    }
}

/// <summary>Its value is how far a picture is filled.</summary>
public sealed class ProgressScrollFilled : ProgressWidget
{
    public Image? m_Handle { get; set; }

    /// <summary>Seconds in which the picture follows a change; 0 at once.</summary>
    public float Glide { get; set; }
    float value = 1;

    protected override void Created()
    {
        base.Created();
        m_Handle ??= Object.Below().Select(o => o.Get<Image>()).FirstOrDefault(i => i != null);
    }

    protected override void Show(float value)
    {
        this.value = value;
        if (m_Handle != null && Glide <= 0)
            m_Handle.Fill = value;
    }

    protected override void Step()
    {
        if (m_Handle == null || Glide <= 0 || m_Handle.Fill == value)
            return;
        var left = value - m_Handle.Fill;
        m_Handle.Fill = MathF.Abs(left) < .002f ? value : m_Handle.Fill + left * Math.Min(1, 4 * Clock.Delta / Glide);
    }
}
