/*
 * Lets the player choose a quantity and hands the commodity's index and the number to the caller's
 * callback. FreshNum is the one place that changes mCurNum, and it redraws price, text and buttons
 * from it.
 */
using Engine;

namespace Client;

/// <summary>Asks how many pieces of a commodity.</summary>
public sealed class Window_BuyNumChoose : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextPirceTips;
        public Text TextInputNum;
        public Text TextNameNum;
        public Button BtnSub;
        public Button BtnAdd;
        public Button BtnOk;
        public Button BtnCancel;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    int mMaxNum;
    int mCurNum;
    Commodity mCurCommodity = new();

    public void OpenWindow(int idx, Action<int, int>? chooseOver, int maxNum)
    {
        var v = mViewObj;
        OpenWin();
        if (Table<Commodity>.Get(idx) is not { } commodity)
            return;
        mCurCommodity = commodity;
        mMaxNum = maxNum;
        v.BtnAdd.SetOnAduioClick(() => FreshNum(mCurNum + 1));
        v.BtnSub.SetOnAduioClick(() => FreshNum(mCurNum - 1));
        v.BtnOk.SetOnAduioClick(() => BtnEvt_Ok(chooseOver));
        v.BtnCancel.SetOnClick(CloseWindow);
        FreshNum(1);
    }

    /// <summary>
    /// The cast comes before the multiplication, so the product cannot overflow an int: 30,000
    /// times 100,000 gives 3,000,000,000.
    /// </summary>
    long Total => (long)mCurCommodity.GetCostNum(0) * mCurNum;

    void FreshNum(int curNum)
    {
        var v = mViewObj;
        // Math.Clamp throws when the upper bound is below the lower one, so the bound is at least
        // 1. With mMaxNum 0 the number is 1 and both buttons are off.
        mCurNum = Math.Clamp(curNum, 1, Math.Max(1, mMaxNum));
        v.BtnSub.On = mCurNum > 1;
        v.BtnAdd.On = mCurNum < mMaxNum;
        v.TextInputNum.Value = $"{mCurNum}";
        v.TextPirceTips.Value = $"是否花费<color=#004B06FF>{Total}</color>仙玉购买";
        v.TextNameNum.Value = $"<color=#004B06FF>{mCurNum}</color>份{mCurCommodity.Name}？";
    }

    void BtnEvt_Ok(Action<int, int>? chooseOver)
    {
        // If the total cannot be paid the window stays open, and a smaller number can still be
        // chosen.
        if (!CanPay(mCurCommodity.GetCostType(0), Total))
            return;
        CloseWindow();
        chooseOver?.Invoke(mCurCommodity.Idx, mCurNum);
    }
}
