/*
 * Lets the player order spells and sends the result to the server by one of two ways. For a new
 * fighter the save goes to CallBack_SaveData, which closes the window, pulls the cross info and
 * opens the next window by that reply; for an existing one the new order is stored and the window
 * closes.
 */
using Engine;

namespace Client;

/// <summary>Six spells for the realm war, one for each round. With a new fighter the war opens.</summary>
public sealed class Window_CrossPrepareSpell : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public Button BtnCancel;
        public Button BtnOk;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    SpellBook mBook => field ??= new(mViewBase);

    /// <param name="crossPromIdx">who the new fighter is; 0 puts the spells of the one that there is in another order</param>
    public void OpenWindow(int crossPromIdx)
    {
        var v = mViewObj;
        OpenWin();
        v.BtnMask.SetOnClick(CloseWindow);
        v.BtnCancel.SetOnClick(CloseWindow);
        // An existing fighter starts from its own spell list, copied into a new collection, a new
        // one from what SpellBook.Worn gives.
        mBook.Choose(crossPromIdx == 0 ? SpellBook.Of([.. State.CrossAccessor.CrossRoleInfo.SpellList]) : SpellBook.Worn());
        v.BtnOk.SetOnAduioClick(() =>
        {
            // The two requests take different things: a new fighter sends the order that Save
            // hands over, a reorder ignores it and sends the Idx of each chosen spell.
            if (crossPromIdx != 0)
                mBook.Save(order => CallBack_SaveData(crossPromIdx, order), "tips_cross_role_save");
            else
                mBook.Save(_ =>
                    Ask<S2C_SetCrossSpell>(MessageBridge.Instance.C2S_SetCrossSpell([.. mBook.Chosen.Select(spell => spell.Idx)]), _ =>
                        CloseWindow()
                    )
                );
        });
    }

    void CallBack_SaveData(int crossPromIdx, int[] spellPosArray) =>
        Ask<S2C_SaveCrossPlayer>(MessageBridge.Instance.C2S_SaveCrossPlayer(crossPromIdx, spellPosArray), _ =>
        {
            CloseWindow();
            // Asked only after the save has been answered, since the reply has to tell whether the
            // fighter now counts as set. If it does not, the way leads back to
            // Window_CrossPrepare.
            Ask<S2C_PullCrossInfo>(MessageBridge.Instance.C2S_PullCrossInfo(true), reply =>
            {
                if (reply.IsSetCrossAssem)
                    Root.Open<WindowBig_CrossRace>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_CrossRace.ChildTab.Main);
                else
                    Root.Open<Window_CrossPrepare>(CloseUIEvent.CloseAll)?.OpenWindow();
            });
        });
}
