/*
 * Shows a ReinLamp for each entry of GetReinLevelAllByCopy, fed with the progress in
 * State.ViceReinAccessor. The second button closes the windows and opens ReinLoad for the MainUid
 * held by the same accessor.
 */
using Engine;

namespace Client;

/// <summary>The second life's way back to the first.</summary>
public sealed class Window_ViceRein : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemRebirth;
        public TextButton BtnBack;
        public TextButton BtnBackMain;
        public SceneNode RootItem;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ReinLamp> mItemList = [];

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    public void Init()
    {
        var v = mViewObj;
        var main = State.ViceReinAccessor;
        v.BtnBack.SetOnAduioClick(CloseWindow);
        // MainUid is read at the click, not when Init runs.
        v.BtnBackMain.SetOnAduioClick(() => BtnEvt_BackToMain(main.MainUid));
        Fill(mItemList, v.Part_ItemRebirth, v.RootItem, ReinLevel.ReinLevelFetcher.GetReinLevelAllByCopy(false), (lamp, steps) =>
            lamp.Show(steps, main.ReinProgressDic)
        );
    }

    public void BtnEvt_BackToMain(int idx)
    {
        // The windows are closed before ReinLoad opens, so CloseAllOpenWin does not run after it.
        CloseWindow();
        Root.CloseAllOpenWin();
        Root.ReinLoad.OpenReinLoad(idx);
    }
}
