/*
 * Hosts the nimbus panel and a list of worms with their bonuses. OpenWindow hides the list and
 * hands the window itself to Panel_ChallengeWorm. OpenWormDetail shows the list on top of the
 * lobby, and FreshItem fills its rows from the panel's worm data and the player's progress.
 */
using Engine;

namespace Client;

/// <summary>The four spirits of the nimbus, and the worms that they drive out.</summary>
public sealed class Window_Nimbus : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnExit;
        public Button WormDetailMask;
        public TextButton BtnTab0;
        public Panel_ChallengeWorm Panel_ChallengeWorm;
        public SceneNode RootDetailProm;
        public SceneNode ItemRoot;
        public UIScroller Scroller;
        public SceneObject Part_ItemBugProm;
    }

    public sealed class BugPromObj : ItemIndexObj
    {
        public Text NameText;
        public Text PromText;
        public Text ConditionText;
        public SceneObject Cut;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        TAppUtility.Instance.SelectTabBtn([v.BtnTab0], 0);
        v.BtnExit.SetOnAduioClick(BtnEvt_Exit);
        v.RootDetailProm.Object.SetActive(false);
        v.Panel_ChallengeWorm.Init(this);
    }

    public void BtnEvt_Exit()
    {
        CloseWindow();
        Root.Open<WindowBig_CaveChoose>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_CaveChoose.ChildTab.CaveInfo, false);
    }

    // ---- the book of worms

    public void OpenWormDetail()
    {
        var v = mViewObj;
        Root.SetRootInTopLobby(WindowName, v.RootDetailProm, true);
        v.WormDetailMask.SetOnClick(() => v.RootDetailProm.Object.SetActive(false));
        v.RootDetailProm.Object.SetActive(true);
        // Without worm data the list gets 0 rows, so FreshItem isn't asked for one and may rely on
        // Worms being there.
        v.Scroller.Init(FreshItem, Panel_ChallengeWorm.Worms?.Desc.Length ?? 0);
    }

    void FreshItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<BugPromObj>(mViewObj.ItemRoot, mViewObj.Part_ItemBugProm, index);
        var worms = Panel_ChallengeWorm.Worms!;
        row.NameText.Value = worms.Desc[index];
        // Types and values are paired by position and joined with 、; if one list is longer, its
        // surplus is dropped. A worm whose bonus has no row shows an empty text.
        row.PromText.Value = Table<BookSpell>.Get(worms.BookSpell[index]) is { } bonus
            ? string.Join(
                '、',
                bonus.BaseAttType.Zip(bonus.BaseAttVal, (type, value) =>
                    $"{TUtility.TryGetAttrTypeStr(type)}:{TUtility.TryGetValOfAttr(type, value)}"
                )
            )
            : "";
        // The progress counts the worms already gone, in the order of the list: at 3, rows 0 to 2
        // are marked as gone and row 3 is not.
        var isGone = index < State.FormatAccessor.NimbusWormIndex;
        (row.ConditionText.Value, row.ConditionText.Color) = isGone
            ? ("已斩除", Color.FromHex("00451E"))
            : ("未斩除", Color.FromHex("AC0000"));
        row.Cut.SetActive(isGone);
    }
}
