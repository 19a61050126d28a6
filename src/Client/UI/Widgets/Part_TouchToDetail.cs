using Engine;

namespace Client;

/// <summary>Shows a text while its control is pressed. Any touch that ends hides it.</summary>
public class Part_TouchToDetail : Component, IPressed
{
    public Text DetailText { get; set; }
    string m_showString = "";

    public void SetShowText(string showStr) => m_showString = showStr;

    void IPressed.Pressed() => ShowDetail(true);

    protected override void FirstFrame() => FingerGestureUtility.touchOverDelegate += Hide;

    protected override void Removed() => FingerGestureUtility.touchOverDelegate -= Hide;

    void Hide() => ShowDetail(false);

    public virtual void ShowDetail(bool isTrue)
    {
        DetailText.Object.SetActive(isTrue);
        if (isTrue)
            DetailText.Value = m_showString;
    }
}
