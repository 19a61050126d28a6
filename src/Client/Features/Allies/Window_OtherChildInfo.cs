using Engine;

namespace Client;

/// <summary>A child of another player.</summary>
public sealed class Window_OtherChildInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextName, TextState, TextDesc;
        public SceneObject PanelBaseAttr, Part_ItemAssem;
        public SceneNode RootSpellItem, RootPetItem;
        public Button BtnExit;
        public Image Figure;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ChildAssemItem> mSpellAssemItemList = [], mPetAssemItemList = [];

    /// <param name="petIdxs">rows of the pets that it takes along, by slot</param>
    public void OpenWindow(ChildData data, int[] petIdxs)
    {
        OpenWin();
        var (v, row) = (mViewObj, Table<Child>.Rows.GetValueOrDefault(data.Idx));
        v.BtnExit.SetOnAduioClick(() => CloseWindow(CloseActionType.OpenHide));
        v.TextName.Value = $"姓名：{row?.Name ?? "未知"}";
        v.TextState.Value = $"境界：{data.ChildLevelUp?.Name ?? "未知境界"}";
        (v.TextDesc.Value, v.Figure.Sprite) = (row?.Desc ?? "", row?.Tex);
        v.PanelBaseAttr.GetOrAdd<Panel_ChildBaseAttribute>().OpenPanel(data);
        Fill(mSpellAssemItemList, v.Part_ItemAssem, v.RootSpellItem, [.. data.GetAssemSpell().Index()], (item, slot) => item.Show(slot.Index, slot.Item));
        Fill(mPetAssemItemList, v.Part_ItemAssem, v.RootPetItem, [.. petIdxs.Index()], (item, slot) => item.Show(slot.Index, Table<Pet>.Rows.GetValueOrDefault(slot.Item)));
    }
}
