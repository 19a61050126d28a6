/*
 * Opens the war-merit shop as its tab below the realm's standing, which is redrawn whenever the
 * merit changes. Leaving goes back to the realm war through Window_DailyActivity.
 */
using Engine;

namespace Client;

/// <summary>What war merit buys.</summary>
public sealed class WindowBig_CrossStore : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public TextButton BtnMall;
        public Panel_MyServerInfo PanelMyServerInfo;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        // The store has a single tab, so index 0 is fixed.
        TAppUtility.Instance.SelectTabBtn([mViewObj.BtnMall], 0);
        mViewObj.BtnExit.SetOnAduioClick(() => Window_DailyActivity.EnterCrossRace(this));
        Follow(PrefsSnapShotEventType.SnapshotCrossGold, mViewObj.PanelMyServerInfo.InitPanel);
        mViewObj.PanelMyServerInfo.InitPanel();
        OpenTab<Window_CrossShop>(shop => shop.OpenWindow(GameConstUtils.id_cross_shop));
    }
}
