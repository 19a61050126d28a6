/*
 * Shows the two saved spell orders side by side, or lets the player choose one of them anew.
 * SwitchState is the hub: None shows both orders, and the other values turn the same controls into
 * an editor for that order. A full choice goes to the server from BtnEvt_PrepareOk, and its reply
 * leads back to None, where the orders are read from FormatAccessor again.
 */
using Engine;

namespace Client;

/// <summary>The two orders of spells with which one of the last eight fights: for the first six rounds, and for those after them.</summary>
public sealed class Window_PrepareSpell : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TitleText;
        public Text WaitSelectTitleText;
        public Text SelectedTitleText;
        public Text NoPrepare0;
        public Text NoPrepare1;
        public Button BtnPrepareStart;
        public Button BtnPrepareNext;
        public Button TBtnExit;
        public Button TBtnCancel;
        public Button TBtnOk;

        /// <summary>The cords around the upper row while it is a saved order, too, and not a choice of spells.</summary>
        public SceneObject Bound;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    SpellBook mBook => field ??= new(mViewBase);
    static FormatAccessor Saved => State.FormatAccessor;

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.BtnPrepareStart.SetOnAduioClick(() => SwitchState(PrepareSpellType.PlayerStart));
        v.BtnPrepareNext.SetOnAduioClick(() => SwitchState(PrepareSpellType.PlayerNext));
        v.TBtnExit.SetOnAduioClick(CloseWindow);
        v.TBtnCancel.SetOnAduioClick(() => SwitchState(PrepareSpellType.None));
        // Draws at once from what is held, so the window is never left in the state of an earlier
        // opening; if the orders were not loaded yet, the pull below draws them a second time.
        SwitchState(PrepareSpellType.None);
        if (!Saved.PrepareInited)
            Pull(PullInfoType.PrepareSpell, 0, () => SwitchState(PrepareSpellType.None));
    }

    /// <param name="edited">none shows both</param>
    public void SwitchState(PrepareSpellType edited)
    {
        var v = mViewObj;
        // Decides everything below: exit and the two edit buttons belong to viewing, cancel and OK
        // to editing, so the two sets are never visible together.
        var views = edited == PrepareSpellType.None;
        foreach (var shown in (Component[])[v.TBtnExit, v.BtnPrepareStart, v.BtnPrepareNext])
            shown.Object.SetActive(views);
        v.Bound.SetActive(views);
        foreach (var shown in (Component[])[v.TBtnCancel, v.TBtnOk])
            shown.Object.SetActive(!views);
        (v.TitleText.Value, v.WaitSelectTitleText.Value, v.SelectedTitleText.Value) = edited switch
        {
            PrepareSpellType.None => ("技能预设", "首回合技能", "后续回合技能"),
            PrepareSpellType.PlayerStart => ("预设首回合技能", "可选技能", "已选技能"),
            _ => ("预设后续回合技能", "可选技能", "已选技能"),
        };
        // Null means that no order is saved for that type. It drives the notice over the row and
        // is passed on to the book as well.
        var first = Of(PrepareSpellType.PlayerStart);
        var later = Of(PrepareSpellType.PlayerNext);
        v.NoPrepare0.Object.SetActive(views && first == null);
        v.NoPrepare1.Object.SetActive(views && later == null);
        if (views)
            mBook.Show(first, later);
        else
            mBook.Choose(SpellBook.Worn());
        // Wired at every switch because the handler must carry the order now being edited; while
        // both are viewed the button is hidden.
        v.TBtnOk.SetOnAduioClick(() => BtnEvt_PrepareOk(edited));

        static Spell[]? Of(PrepareSpellType type) =>
            Saved.PrepareSpellDict.TryGetValue(type, out var order) ? SpellBook.Saved(order) : null;
    }

    void BtnEvt_PrepareOk(PrepareSpellType edited)
    {
        // An incomplete choice only brings a notice and leaves the editor open; nothing is sent.
        if (!mBook.IsFull)
            Root.Window_UpTips.InitTips("需要将技能选择完", Color.Red);
        else
            Ask<S2C_PrepareSpell>(MessageBridge.Instance.C2S_PrepareSpell(edited, mBook.Order), _ => SwitchState(PrepareSpellType.None));
    }
}
