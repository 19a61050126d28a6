/*
 * Lets the player pick a number up to a cap and hands it to the opener's callback. Open stores the
 * callback, opens the window, lets Init set the cap and bind the controls, and starts at 1. Slider
 * and step buttons go through FreshNum, which keeps mCurNum, the slider and the text in agreement.
 * Only OkBtn runs the callback; cancel and mask just close.
 */
using Engine;

namespace Client;

/// <summary>Asks how many of an item: by slider or in single steps.</summary>
public abstract class NumChooser : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text NameText;
        public Text PriceText;
        public Text TextNum;
        public Button MaskBtn;
        public Button SubNumBtn;
        public Button AddNumBtn;
        public Button OkBtn;
        public Button BtnCancel;
        public Slider NumSlider;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    int mMaxNum;
    int mCurNum;
    Action<int>? mChooseOver;

    protected abstract string Purpose { get; }

    protected void Open(int idx, int maxNum, Action<int>? chooseOver)
    {
        mChooseOver = chooseOver;
        OpenWin();
        Init(idx, maxNum);
        // Comes after Init, since the slider's value is a share of mMaxNum.
        FreshNum(1);
    }

    void Init(int idx, int maxNum)
    {
        mMaxNum = Math.Min(maxNum, short.MaxValue); // the requests have two bytes for it
        if (Table<Item>.Get(idx) is not { } item)
            return;
        var v = mViewObj;
        v.NameText.Value = item.Name;
        v.PriceText.Value = $"出售单价:{item.SellPrice}";
        v.OkBtn.SetOnAduioClick(BtnEvt_Ok);
        v.BtnCancel.SetOnAduioClick(CloseWindow);
        v.AddNumBtn.SetOnAduioClick(() => BtnEvt_AddNum(1));
        v.SubNumBtn.SetOnAduioClick(() => BtnEvt_AddNum(-1));
        v.MaskBtn.SetOnClick(CloseWindow);
        // Init runs at each opening, so without the clearing an older handler would stay and run
        // as well.
        v.NumSlider.Changed.Clear();
        v.NumSlider.Changed.Add(BtnEvt_SliderChange);
    }

    /// <summary>
    /// With a cap of 10, a slider left at 0.25 gives 2.5, which rounds to the even 2, and the
    /// slider is then set to 0.2.
    /// </summary>
    void FreshNum(int curNum)
    {
        mCurNum = curNum;
        mViewObj.NumSlider.Value = (float)curNum / mMaxNum;
        mViewObj.TextNum.Value = $"{Purpose}数量:{curNum}";
    }

    /// <summary>At its left end it chooses none.</summary>
    void BtnEvt_SliderChange(float val) => FreshNum((int)MathF.Round(mMaxNum * val));

    /// <summary>
    /// Steps stop at 1, so either button leads from 0 to 1. Math.Clamp throws when mMaxNum is below
    /// 1.
    /// </summary>
    void BtnEvt_AddNum(int num) => FreshNum(Math.Clamp(mCurNum + num, 1, mMaxNum));

    void BtnEvt_Ok()
    {
        CloseWindow();
        mChooseOver?.Invoke(mCurNum);
    }
}

public sealed class Window_SellNumChoose : NumChooser
{
    protected override string Purpose => "出售";

    public void OpenWindow(int idx, int maxNum, Action<int>? chooseOver) => Open(idx, maxNum, chooseOver);
}

public sealed class Window_UseNumChoose : NumChooser
{
    protected override string Purpose => "使用";

    public void OpenWindow(int idx, int maxNum, Action<int, int>? chooseOver) => Open(idx, maxNum, num => chooseOver?.Invoke(idx, num));
}
