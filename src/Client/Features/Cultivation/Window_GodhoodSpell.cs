/*
 * Leads the player from an explanation to the choice of spells for god challenges, as two panels
 * of one window. The prepare button turns to the second panel, where SpellBook handles the
 * choosing, and the save goes to the server.
 */
using Engine;

namespace Client;

/// <summary>Says that a god position is fought for with one spell a round, then lets the player put six in order.</summary>
public sealed class Window_GodhoodSpell : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject RootDesc;
        public SceneObject RootSpell;
        public Text TextTitle;
        public TextButton BtnPrepare;
        public Button BtnCancel;
        public Button BtnOk;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    SpellBook mBook => field ??= new(mViewBase);

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        // The view is kept between openings, so it has to be turned back to the explanation each
        // time.
        Turn(toSpells: false);
        v.TextTitle.Value = LobbyDialogue.GetDescStr("desc_godhood");
        v.BtnPrepare.SetOnAduioClick(BtnEvt_OpenSpellPanel);
        v.BtnCancel.SetOnAduioClick(CloseWindow);
        v.BtnOk.SetOnAduioClick(() => mBook.Save(CallBack_SaveData, "tips_godhood_save"));
    }

    void Turn(bool toSpells)
    {
        mViewObj.RootDesc.SetActive(!toSpells);
        mViewObj.RootSpell.SetActive(toSpells);
    }

    void BtnEvt_OpenSpellPanel()
    {
        Turn(toSpells: true);
        // The choice starts from the spells that SpellBook.Worn returns.
        mBook.Choose(SpellBook.Worn());
    }

    /// <summary>
    /// The window closes on the server's reply and not on the click.
    /// </summary>
    void CallBack_SaveData(int[] spellPosArry) =>
        Ask<S2C_SavePlayerCopyData>(MessageBridge.Instance.C2S_SavePlayerCopyData(spellPosArry), _ => CloseWindow());
}
