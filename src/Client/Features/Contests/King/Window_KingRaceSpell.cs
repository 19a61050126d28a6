using Engine;

namespace Client;

/// <summary>Six spells in the order in which they are cast in the contest of the worlds.</summary>
public sealed class Window_KingRaceSpell : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnCancel;
        public Button BtnOk;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    SpellBook mBook => field ??= new(mViewBase);

    /// <param name="forceOpen">there is no order for this edition: who makes none leaves the contest</param>
    /// <param name="onPropertyComplete">called once an order is saved</param>
    public void OpenWindow(bool forceOpen, Action? onPropertyComplete = null)
    {
        OpenWin();
        mBook.Choose(SpellBook.Worn());
        mViewObj.BtnCancel.SetOnAduioClick(forceOpen ? () => RacePage.BackToDailyActivity(CloseUIEvent.CloseAll) : CloseWindow);
        mViewObj.BtnOk.SetOnAduioClick(() => mBook.Save(Send, "tips_godhood_save"));

        void Send(int[] positions)
        {
            Ask<S2C_KingRaceSetProperty>(MessageBridge.Instance.C2S_KingRaceSetProperty(positions), _ =>
            {
                CloseWindow();
                onPropertyComplete?.Invoke();
            });
        }
    }
}
