namespace Shared;

/// <summary>A letter: in the list its title and dates, once opened also text, sender and goods.</summary>
public sealed class Mail : DescObject
{
    /// <summary>Until then the letter is kept.</summary>
    public long LifeTime;
    public bool IsOpened;

    /// <summary>How many goods come with it.</summary>
    public int GoodsListLength;
    public string Context = "";
    public string Sender = "";
    public GoodsDrop[] GoodsList = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Bool(ref IsOpened).U8(ref GoodsListLength).I64(ref LifeTime);
    }

    public void DetailBody(Wire w)
    {
        base.Body(w);
        w.I64(ref LifeTime).Str(ref Context).Str(ref Sender).Records(ref GoodsList);
    }
}
