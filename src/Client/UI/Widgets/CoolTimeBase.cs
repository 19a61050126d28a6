/*
 * Draws the remaining wait of a button as a partly filled image with a number, and adds a
 * selectable variant with highlight and animations. Fresh and SetBlack both draw through Show, and
 * the black state takes precedence over the wait.
 */
using Engine;

namespace Client;

/// <summary>The shade over a button that waits, with the rounds that are left.</summary>
public class CoolTimeBase : Component
{
    public Image m_CoolImage { get; set; }
    public Text m_CoolText { get; set; }
    int m_cur;
    int m_max;
    bool m_setBlack;

    /// <returns>whether the wait is over</returns>
    public bool Fresh(int cur, int max)
    {
        if (m_setBlack)
            return false;
        m_cur = cur;
        m_max = max;
        // A max of 0 means no wait and avoids the division by zero. With cur 2 and max 5 the fill
        // is 0.4, the text is 2 and the result is false.
        var left = max == 0 ? 0 : cur;
        Show(left > 0, max == 0 ? 0 : (float)left / max);
        m_CoolText.Object.SetActive(left > 0);
        m_CoolText.Value = left.ToString();
        return left < 1;
    }

    /// <summary>Covers the whole button, whatever its wait.</summary>
    public void SetBlack(bool setBlack)
    {
        // Must change before Fresh is called, which returns at once while it is set.
        m_setBlack = setBlack;
        if (!setBlack)
        {
            Fresh(m_cur, m_max);
            return;
        }
        Show(true, 1);
        m_CoolText.Object.SetActive(false);
    }

    void Show(bool on, float share)
    {
        m_CoolImage.Object.SetActive(on);
        m_CoolImage.Fill = share;
    }
}

/// <summary>A skill button that lights up while it is chosen.</summary>
public sealed class SelectBtnCoolTime : CoolTimeBase
{
    public Button m_Btn { get; set; }
    public Image m_ImageSelected { get; set; }
    public Image m_IconImage { get; set; }
    public List<UIAnimationBaseCtrl> m_Ani { get; set; } = [];
    public string m_HighlitMat { get; set; } = "highlight";
    public bool m_IsSeleted { get; private set; }

    public void SwitchSelect(bool select)
    {
        m_IsSeleted = select;
        m_ImageSelected.Object.SetActive(select);
        // On an inactive object only the flag and the selection image change.
        if (!Object.Active)
            return;
        m_IconImage.Effect = select ? m_HighlitMat : null;
        foreach (var ani in m_Ani)
        {
            if (select)
            {
                ani.DoSelfAnimation();
                continue;
            }
            // Stopped first, so that the reset is not made under a running animation.
            ani.StopAnimation();
            ani.ResetBySaveData();
        }
    }
}
