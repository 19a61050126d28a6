using Engine;

namespace Client;

/// <summary>A page of goods that can be raised, with their attributes and what a step has added to each.</summary>
public abstract class GrowPage<T> : GoodsPage<T>
    where T : DescObject
{
    public abstract class GrowObj(UIViewBase view) : GoodsObj(view)
    {
        public Text TextAttributeA;
        public Text TextAttributeB;
        public Text TextAttributeC;
        public Text TextAttributeD;
        public Text TextAdditionA;
        public Text TextAdditionB;
        public Text TextAdditionC;
        public Text TextAdditionD;
        public UIAnimationBaseCtrl AddAnimation;

        internal Text[] Attributes => [TextAttributeA, TextAttributeB, TextAttributeC, TextAttributeD];
        internal Text[] Additions => [TextAdditionA, TextAdditionB, TextAdditionC, TextAdditionD];
    }

    protected abstract GrowObj Grown { get; }
    protected sealed override GoodsObj Page => Grown;

    protected override void BtnEvt_ItemClick(int inventoryPos)
    {
        HideGains();
        base.BtnEvt_ItemClick(inventoryPos);
    }

    protected void HideGains()
    {
        Grown.AddAnimation.StopAnimation();
        Grown.AddAnimation.Object.Get<Group>()!.Opacity = 0;
    }

    protected void ShowAttributes(Func<int, string> line)
    {
        foreach (var (i, text) in Grown.Attributes.Index())
            text.Value = line(i);
    }

    /// <param name="gain">of an attribute, empty for none</param>
    protected void ShowGains(Func<int, string> gain)
    {
        const int gap = 6;
        foreach (var (i, text) in Grown.Additions.Index())
        {
            var line = Grown.Attributes[i];
            text.Value = gain(i);
            text.Node.Position = text.Node.Position with { X = line.Node.Position.X + line.PreferredWidth + gap };
        }
        if (Grown.AddAnimation.Object.Active)
            Grown.AddAnimation.DoSelfAnimation();
    }

    /// <summary>Behind an answer: whoever presses faster than the server answers gets a step for each press.</summary>
    protected void GoOn(Button button)
    {
        if (IsOpened && Root.Window_Loading.TakePress(button))
            button.Press();
    }
}
