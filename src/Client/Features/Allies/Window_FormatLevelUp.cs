/*
 * Compares the current Formation row with the one its Next points to, shows the gains and the
 * price, and sends the level-up request.
 */
using Engine;

namespace Client;

/// <summary>What the next level of the formation brings, and its price.</summary>
public sealed class Window_FormatLevelUp : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextAttr0;
        public Text TextAttr1;
        public Text TextAttr2;
        public Text TextAttr3;
        public Text TextAttr4;
        public Text TextCostGold;
        public TextButton BtnLevelUp;
        public TextButton BtnUpCancel;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnUpCancel.SetOnAduioClick(CloseWindow);
        // The window closes in the reply handler, not at the press.
        mViewObj.BtnLevelUp.SetOnAduioClick(() => Ask<S2C_FormatLevelUp>(MessageBridge.Instance.C2S_FormatLevelUp(), _ => CloseWindow()));
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        // At the top level, or when a row is missing, the texts keep what they had; the buttons
        // were wired before this and work regardless.
        if (Table<Formation>.Get(State.FormatAccessor.FormatId) is not { Next: > 0 } now || Table<Formation>.Get(now.Next) is not { } next)
            return;
        Text[] bonuses = [v.TextAttr0, v.TextAttr1];
        // Zip stops at the shortest list, so at most two bonuses show. The kind comes from the
        // current row and values are paired by position, which relies on both rows listing their
        // bonuses in the same order.
        foreach (var (text, (kind, before, after)) in bonuses.Zip(now.PromType.Zip(now.PromVal, next.PromVal)))
            text.Value = More(TUtility.TryGetAttrTypeStr(kind), TUtility.TryGetValOfAttr(kind, after - before));
        // Gains are differences, not totals: going from 2 places to 3 shows +1, and no change
        // shows +0.
        v.TextAttr2.Value = More("大符文位", $"{next.RuneLarge - now.RuneLarge}");
        v.TextAttr3.Value = More("小符文位", $"{next.RuneSmall - now.RuneSmall}");
        v.TextAttr4.Value = More("盟友位", $"{next.PartnerSlot - now.PartnerSlot}");
        // The price stands in the row of the level to be reached.
        v.TextCostGold.Value = TUtility.GetLargerNumStr(next.GoldCost);
    }

    static string More(string name, string value) => $"{name}<color=#004B06FF>+{value}</color>";
}
