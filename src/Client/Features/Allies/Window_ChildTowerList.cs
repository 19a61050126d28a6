using Engine;

namespace Client;

/// <summary>Which child takes a place of the line-up.</summary>
public sealed class Window_ChildTowerList : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemChildTower, TextNull;
        public UIScroller Scroller;
        public SceneNode RootItemChild;
        public Button BtnBack;
    }

    public sealed class ChidItemObj : ItemIndexObj
    {
        public Text TextName, TextLevel, TextScore;
        public TextButton BtnBattle;
        public Image IconHead;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    int mCurIndex;
    List<ChildData> mDataList = [];

    public void OpenWindow(int index)
    {
        OpenWin();
        mCurIndex = index;
        Init();
    }

    void Init()
    {
        var v = mViewObj;
        v.BtnBack.SetOnAduioClick(CloseWindow);
        mDataList = [.. State.ChildAccessor.ChildDic.Values.Where(child => !State.ChildTowerAccessor.IsChildEquip(child.Idx))];
        v.TextNull.SetActive(mDataList.Count == 0);
        v.Scroller.Object.SetActive(mDataList.Count > 0);
        v.Scroller.Init(FreshScrollItem, mDataList.Count);
        v.Scroller.ResetPostion();
    }

    void FreshScrollItem(int index)
    {
        var (row, child) = (mViewObj.Scroller.TakeRow<ChidItemObj>(mViewObj.RootItemChild, mViewObj.Part_ItemChildTower, index), mDataList[index]);
        (row.TextName.Value, row.TextLevel.Value, row.TextScore.Value) = (child.Name, child.ChildLevelUp?.Name ?? "", $"{child.GetBattleValue()}");
        row.IconHead.Sprite = child.Head;
        row.BtnBattle.SetOnAduioClick(() => Ask<S2C_ChildTowerSetTeam>(MessageBridge.Instance.C2S_ChildTowerSetTeam(mCurIndex, child.Idx), _ => CloseWindow()));
    }
}
