using Engine;

namespace Client;

/// <summary>A number in the large strokes of a text style, such as "damage" or "heal".</summary>
public class Part_NumImageShow : Component
{
    public Text? m_NumText { get; set; }

    protected override void Created() => m_NumText ??= Object.GetOrAdd<Text>();

    /// <param name="sign">stands before the digits</param>
    public virtual void Init(string style, int num, string sign = "")
    {
        Object.SetActive(num >= 0);
        if (num < 0)
            return;
        m_NumText!.Style = style;
        m_NumText.Value = sign + num;
    }
}
