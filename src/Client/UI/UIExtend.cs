using Engine;

namespace Client;

/// <summary>How every window attaches its buttons.</summary>
public static class UIExtend
{
    static readonly Action click = () => AudioMgr.Instance?.PlayClickAudio();

    /// <summary>The one handler of a button, behind the sound of a click.</summary>
    public static void SetOnAduioClick(this Button? button, Action? del)
    {
        SetOnClick(button, null);
        if (button == null || del == null)
            return;
        button.Clicked.Add(click);
        button.Clicked.Add(del);
    }

    /// <summary>The one handler of a button, without a sound; none leaves it without any.</summary>
    public static void SetOnClick(this Button? button, Action? del)
    {
        if (button == null)
            return;
        button.Clicked.Clear();
        if (del != null)
            button.Clicked.Add(del);
    }

    /// <summary>Shows goods in a slot: its edge bears their quality, 0 to 4. Without a picture the slot is empty.</summary>
    public static void ShowGoods(this Image slot, string? icon, int quality = -1)
    {
        slot.Sprite = quality is >= 0 and < 5 && !string.IsNullOrEmpty(icon) ? $"slot-q{quality}" : "slot";
        if (slot.Object.Children.Select(o => o.Get<Image>()).FirstOrDefault(i => i != null) is { } picture)
            picture.Sprite = icon;
    }

    public static void ShowGoods(this Image slot, GoodsDrop? goods)
    {
        var (icon, quality) = goods != null ? TUtility.GetLootGoodsPicture(goods) : ("", -1);
        slot.ShowGoods(icon, quality);
    }

    /// <summary>The head of somebody of whom there is only the whole figure; one as wide as high shows entirely.</summary>
    public static void ShowHeadOf(this Image image, string? figure)
    {
        const float left = .24f;
        const float top = .1f;
        const float wide = .52f;
        image.Sprite = figure;
        var part =
            figure != null && Art.Size(Style.Current.Picture(figure)) is { } size && size.Width < size.Height
                ? wide * size.Width / size.Height
                : 1;
        image.Section = part < 1 ? new(left, 1 - top - part, wide, part) : new(0, 0, 1, 1);
    }

    /// <summary>Puts a note below what it explains, with its arrow over the middle of that.</summary>
    public static void HangBelow(this Image note, SceneNode touched, Image arrow)
    {
        const int gap = 12;
        var node = note.Node;
        var area = touched.Rect;
        var below = note.Object.Parent!.Node.ToLocal(touched.ToWorld(new((area.Min.X + area.Max.X) / 2, area.Min.Y, 0)));
        node.Anchored = new(node.Anchored.X, below.Y - gap - arrow.Node.Height);
        arrow.Node.Anchored = new(below.X - node.Anchored.X - node.Width / 2, arrow.Node.Anchored.Y);
    }

    public static void SetListener(this Signal evt, Action del)
    {
        evt.Clear();
        evt.Add(del);
    }

    public static T CheckAddComponent<T>(this SceneObject obj)
        where T : Component, new() => obj.GetOrAdd<T>();
}

/// <summary>For properties that do something only when they change.</summary>
public static class SetPropertyUtilityExt
{
    public static bool SetColor(ref Color currentValue, Color newValue) => SetClass(ref currentValue, newValue);

    /// <summary>Takes the new value; false when it is the old one.</summary>
    public static bool SetClass<T>(ref T currentValue, T newValue)
    {
        if (EqualityComparer<T>.Default.Equals(currentValue, newValue))
            return false;
        currentValue = newValue;
        return true;
    }
}

public enum DoActType
{
    OpenWin,
    CloseWin,
    ActiveTask,
    AcceptTask,
    FinishTask,
    RejectTask,
    ShowChat,
    Touch,
    Drag,
}

/// <summary>Something that a player does or that is done for them, as loaded logic notes it.</summary>
public sealed record DoActData(DoActType m_Type, string m_Val, params object[] m_Objs)
{
    /// <summary>Equal for equal acts.</summary>
    public string ToKey() => $"{m_Type}{m_Val}{string.Concat(m_Objs)}";
}
