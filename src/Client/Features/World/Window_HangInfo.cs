/*
 * Shows a fixed notice about a waiting travel event and a retreat, with a button that closes the
 * window; nothing is read from the player's state, so the count in the text is always 1.
 */
using Engine;

namespace Client;

/// <summary>Tells that something waits for the player. Nothing but loaded logic opens it.</summary>
public sealed class Window_HangInfo : WindowBase
{
    public enum EventType
    {
        HangEvent,
        RetreatEvent,
        Max,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnSlove;
        public Text TextTitleBtnSlove;
        public Text TextEventHang;
        public Text TextEventRetreat;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.TextEventHang.Value = "游历待完成事件: 1";
        // Only made visible; its words are not set here.
        mViewObj.TextEventRetreat.Object.SetActive(true);
        mViewObj.TextTitleBtnSlove.Value = "去闭关";
        mViewObj.BtnSlove.SetOnAduioClick(CloseWindow);
    }
}
