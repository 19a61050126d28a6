/*
 * Asks which of three materials to exchange for the given currency, within a daily limit.
 * OpenWindow sets the currency, clears the selection and binds the buttons; BtnEvt_Exchange then
 * checks the limit and has the price confirmed. The exchange itself is left to the handle passed
 * in by the caller, which can call FreshExcahgeNum afterwards to show the new count.
 */
using Engine;

namespace Client;

/// <summary>Which material jade or war merit buys.</summary>
public sealed class Window_ExchangeCreatorSource : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button MaskBtn;
        public TextButton Source0;
        public TextButton Source1;
        public TextButton Source2;
        public TextButton TBtnOk;
        public Text TextExchangeNum;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    TextButton[] SourceBtns => [mViewObj.Source0, mViewObj.Source1, mViewObj.Source2];
    WealthType mCurType;
    CreateResourceEnum mCurSelectType;
    static WorldCreatorAccessor World => State.WorldCreatorAccessor;

    /// <summary>
    /// Diamond has its own limit, and every other type falls under the one for CrossGold. The
    /// number depends on the monthly card at the time of the call.
    /// </summary>
    static int Most(WealthType type)
    {
        var limit =
            type == WealthType.Diamond ? VipAddition.MAX_CREATOR_EXCHANGE_DIAMOND_NUM : VipAddition.MAX_CREATOR_EXCHANGE_CROSSGOLD_NUM;
        return limit.getValueByVip(Player.IsVip());
    }

    static int LeftNum(WealthType type) => Math.Max(0, Most(type) - World.GetExchangeNum(type)); // a monthly card that has run out allowed more

    /// <summary>Today's exchanges, of all.</summary>
    internal static string Left(WealthType type) => $"{LeftNum(type)}/{Most(type)}";

    public void OpenWindow(WealthType type, Action<WealthType, CreateResourceEnum> handle)
    {
        OpenWin();
        mCurType = type;
        foreach (var (i, button) in SourceBtns.Index())
        {
            // The three buttons stand for three consecutive enum values from XuanBing on, so
            // inserting or reordering values there changes what a button buys.
            button.TextBtn!.Value = (CreateResourceEnum.XuanBing + i).GetDesc();
            button.SetOnAduioClick(() => BtnEvt_SelectSource(CreateResourceEnum.XuanBing + i));
        }
        // Clears a choice left from an earlier opening; None matches no button and disables
        // TBtnOk, so nothing can be bought unselected.
        BtnEvt_SelectSource(CreateResourceEnum.None);
        mViewObj.MaskBtn.SetOnClick(CloseWindow);
        mViewObj.TBtnOk.SetOnAduioClick(() => BtnEvt_Exchange(handle));
        FreshExcahgeNum();
    }

    void BtnEvt_SelectSource(CreateResourceEnum resourceEnum)
    {
        mCurSelectType = resourceEnum;
        // On is false for the selected button and true for the others.
        foreach (var (i, button) in SourceBtns.Index())
            button.On = CreateResourceEnum.XuanBing + i != resourceEnum;
        mViewObj.TBtnOk.Enable(resourceEnum != CreateResourceEnum.None);
    }

    public void FreshExcahgeNum() => mViewObj.TextExchangeNum.Value = $"今日兑换({Left(mCurType)})";

    void BtnEvt_Exchange(Action<WealthType, CreateResourceEnum> handle)
    {
        // Counted again at the click, since exchanges made while the window is open use up the
        // limit.
        if (LeftNum(mCurType) < 1)
        {
            Refuse("今日兑换次数已用完");
            return;
        }
        var cost =
            mCurType == WealthType.CrossGold
                ? World.GetCrossGoldExchangeCost(Player.IsVip())
                : World.GetDiamondExchangeCost(Player.IsVip());
        // The price is fixed before the question, while type and material are read from the fields
        // when the player confirms.
        Root.MessageBox.ShowInfo_HaveCancel($"是否花费{cost}{mCurType.GetDesc()}兑换？", () => handle(mCurType, mCurSelectType));
    }
}
