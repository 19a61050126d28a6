/*
 * Lists the player's children that can still take a given line-up place and passes the chosen one
 * on. OpenWindow stores the place, collects the children and starts the scroller, which is given
 * FreshScrollItem to fill a row by its index in that list. A subclass supplies the view, the test
 * for a child already in use and the request that places one.
 */
using Engine;

namespace Client;

/// <summary>Which child takes a place of a line-up: all who stand in none yet.</summary>
public abstract class ChildListWindow : WindowBase
{
    public abstract class Controls(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemChildTower;
        public SceneObject TextNull;
        public UIScroller Scroller;
        public SceneNode RootItemChild;
        public Button BtnBack;
    }

    public sealed class ChidItemObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextLevel;
        public Text TextScore;
        public TextButton BtnBattle;
        public Image IconHead;
    }

    int mCurIndex;
    List<ChildData> mDataList = [];

    protected abstract Controls View { get; }
    protected abstract bool IsChildEquip(int childId);

    /// <summary>Asks the server, and closes the window once that has agreed.</summary>
    protected abstract void EquipChild(int position, int childId);

    public void OpenWindow(int index)
    {
        OpenWin();
        mCurIndex = index;
        View.BtnBack.SetOnAduioClick(CloseWindow);
        // A snapshot taken at opening. It must be complete before Init, because the row count and
        // the index in FreshScrollItem both refer to it.
        mDataList = [.. State.ChildAccessor.ChildDic.Values.Where(child => !IsChildEquip(child.Idx))];
        View.TextNull.SetActive(mDataList.Count == 0);
        View.Scroller.Object.SetActive(mDataList.Count > 0);
        View.Scroller.Init(FreshScrollItem, mDataList.Count);
        View.Scroller.ResetPostion();
    }

    void FreshScrollItem(int index)
    {
        var row = View.Scroller.TakeRow<ChidItemObj>(View.RootItemChild, View.Part_ItemChildTower, index);
        var child = mDataList[index];
        row.TextName.Value = child.Name;
        row.TextLevel.Value = child.ChildLevelUp?.Name ?? "";
        row.TextScore.Value = $"{child.GetBattleValue()}";
        row.IconHead.Sprite = child.Head;
        // The row holds on to its own child, while the place is read from mCurIndex at the click.
        row.BtnBattle.SetOnAduioClick(() => EquipChild(mCurIndex, child.Idx));
    }
}
