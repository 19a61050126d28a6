/*
 * Hosts the three tabs of reincarnation and starts on the list of sects. ShowTab opens a tab at
 * once, except for a ranking that has to be pulled again: then the request goes out first and Show
 * runs when the reply comes. Leaving leads back to the cave hub.
 */
using Engine;

namespace Client;

/// <summary>Reincarnation: the sects of a second life, the talents that it pays for, and the ranking.</summary>
public sealed class WindowBig_Rein : HubWindow<WindowBig_Rein.ChildTab>
{
    public enum ChildTab
    {
        None = -1,
        RebirthList,
        RebirthTalent,
        RebirthRank,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnQA;
        public Button BtnExit;
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public TextButton BtnTab2;
        public SceneObject Bg;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    protected override TextButton[] Tabs => field ??= [mViewObj.BtnTab0, mViewObj.BtnTab1, mViewObj.BtnTab2];

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_rein"));
        mViewObj.BtnExit.SetOnAduioClick(BtnEvt_Exit);
        OpenTabs(ChildTab.RebirthList);
    }

    protected override bool ShowTab(ChildTab tab)
    {
        // The ranking is reused until NextPullRankTime has passed; the other tabs need no request
        // here.
        if (tab != ChildTab.RebirthRank || State.ReinAccessor.NextPullRankTime >= Now)
            return Show(tab);
        Ask<S2C_PullReinRank>(MessageBridge.Instance.C2S_PullReinRank(), _ => ShowLate(tab, () => Show(tab)));
        // Nothing is on screen yet, so the tab is reported as not shown; ShowLate completes the
        // change after the reply.
        return false;
    }

    bool Show(ChildTab tab)
    {
        mViewObj.Bg.SetActive(tab != ChildTab.RebirthRank);
        // The ranking falls under the default arm, so a new tab needs its own arm above it.
        return tab switch
        {
            ChildTab.RebirthList => OpenTab<Window_ReinList>(w => w.OpenWindow()),
            ChildTab.RebirthTalent => OpenTab<Window_ReinTalent>(w => w.OpenWindow()),
            _ => OpenTab<Window_ReinRank>(w => w.OpenWindow()),
        };
    }

    /// <summary>
    /// The exit opens the hub on its cave tab, with false because no meditation or retreat has just
    /// begun.
    /// </summary>
    public void BtnEvt_Exit() =>
        Root.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_CaveChoose.ChildTab.CaveInfo, false);
}
