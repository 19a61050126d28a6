using Engine;

namespace Client;

/// <summary>Turns the pages of a list that shows a few entries at a time.</summary>
public sealed class Pager : SmallViewObj
{
    public Button BtnPre;
    public Button BtnNext;
    public Text TextPageNum;
    Action fresh = () => { };
    Func<int, string>? name;
    int count;
    int perPage = 1;

    /// <summary>The page on show, from 0.</summary>
    public int Page { get; private set; }

    /// <summary>The entries on it.</summary>
    public Range Shown => (Page * perPage)..Math.Min(count, (Page + 1) * perPage);

    /// <param name="name">of a page, instead of its number and that of the last one</param>
    /// <param name="first">the page that opens</param>
    public void Begin(int count, int perPage, Action fresh, Func<int, string>? name = null, int first = 0)
    {
        this.count = count;
        this.perPage = perPage;
        this.fresh = fresh;
        this.name = name;
        BtnPre.SetOnAduioClick(() => Turn(Page - 1));
        BtnNext.SetOnAduioClick(() => Turn(Page + 1));
        Turn(first);
    }

    void Turn(int page)
    {
        var last = Math.Max(0, (count - 1) / perPage);
        Page = Math.Clamp(page, 0, last);
        TextPageNum.Value = name?.Invoke(Page) ?? $"{Page + 1}/{last + 1}";
        Show(BtnPre, Page > 0);
        Show(BtnNext, Page < last);
        fresh();
    }

    /// <summary>An arrow that leads to no further page is pale.</summary>
    public static void Show(Button arrow, bool leads)
    {
        arrow.On = leads;
        arrow.Repeats = true;
        arrow.Object.Get<Image>()!.Opacity = leads ? 1 : .35f;
    }
}
