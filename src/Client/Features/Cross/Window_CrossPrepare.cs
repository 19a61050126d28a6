/*
 * Introduces the realm war to a player without a fighter and leads on to the choice of one.
 * Leaving by the exit button does not just close the window but goes back to the daily activities.
 */
using Engine;

namespace Client;

/// <summary>Who has no fighter for the realm war yet makes one here.</summary>
public sealed class Window_CrossPrepare : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public Button BtnBegin;
        public TextButton BtnTab;
        public Text TextIntroduce;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.BtnTab.TextBtn!.Value = "诸界征战";
        v.TextIntroduce.Value = LobbyDialogue.GetDescStr("desc_cross_battle");
        v.BtnExit.SetOnAduioClick(CloseWin);
        v.BtnBegin.SetOnAduioClick(BtnEvt_ToPrepare);
    }

    /// <summary>
    /// The false says that this is a first fighter: the questions then lead to the spells and cost
    /// no jade.
    /// </summary>
    static void BtnEvt_ToPrepare() => Root.Open<Window_CrossPromChoose>()?.OpenWindow(false);

    void CloseWin()
    {
        CloseWindow();
        Root.Open<WindowBig_Activity>()?.OpenWindow(WindowBig_Activity.ChildTab.DailyActivity);
    }
}
