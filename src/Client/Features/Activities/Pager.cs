using Engine;

namespace Client;

/// <summary>Turns the pages of a list that shows a few entries at a time.</summary>
public sealed class Pager : SmallViewObj
{
    public Button BtnPre, BtnNext;
    public Text TextPageNum;
    Action fresh = () => { };
    int count, perPage = 1;

    /// <summary>The page on show, from 0.</summary>
    public int Page { get; private set; }
    /// <summary>The entries on it.</summary>
    public Range Shown => (Page * perPage)..Math.Min(count, (Page + 1) * perPage);

    public void Begin(int count, int perPage, Action fresh)
    {
        (this.count, this.perPage, this.fresh) = (count, perPage, fresh);
        BtnPre.SetOnAduioClick(() => Turn(Page - 1));
        BtnNext.SetOnAduioClick(() => Turn(Page + 1));
        Turn(0);
    }

    void Turn(int page)
    {
        var last = Math.Max(0, (count - 1) / perPage);
        Page = Math.Clamp(page, 0, last);
        TextPageNum.Value = $"{Page + 1}/{last + 1}";
        (BtnPre.On, BtnNext.On) = (Page > 0, Page < last);
        fresh();
    }
}
