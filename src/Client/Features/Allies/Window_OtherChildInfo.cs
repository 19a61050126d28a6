/*
 * Shows one child from the data the caller passes in, not from the player's own state: name, realm
 * and figure at the top, attributes through Panel_ChildBaseAttribute, then a row of spells and a
 * row of pets.
 */
using Engine;

namespace Client;

/// <summary>A child of another player.</summary>
public sealed class Window_OtherChildInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextName;
        public Text TextState;
        public Text TextDesc;
        public SceneObject PanelBaseAttr;
        public SceneObject Part_ItemAssem;
        public SceneNode RootSpellItem;
        public SceneNode RootPetItem;
        public Button BtnExit;
        public Image Figure;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ChildAssemItem> mSpellAssemItemList = [];
    readonly List<ChildAssemItem> mPetAssemItemList = [];

    /// <param name="petIdxs">rows of the pets that it takes along, by slot</param>
    public void OpenWindow(ChildData data, int[] petIdxs)
    {
        OpenWin();
        var v = mViewObj;
        // May be null for an unknown Idx; each use below then falls back to a placeholder, an
        // empty text or no sprite.
        var row = Table<Child>.Rows.GetValueOrDefault(data.Idx);
        v.BtnExit.SetOnAduioClick(() => CloseWindow(CloseActionType.OpenHide));
        v.TextName.Value = $"姓名：{row?.Name ?? "未知"}";
        v.TextState.Value = $"境界：{data.ChildLevelUp?.Name ?? "未知境界"}";
        v.TextDesc.Value = row?.Desc ?? "";
        v.Figure.Sprite = row?.Tex;
        v.PanelBaseAttr.GetOrAdd<Panel_ChildBaseAttribute>().OpenPanel(data);
        // Index() pairs each spell with its slot number, which the item needs along with the
        // content. Spells and pets share one template but have their own root and list.
        Fill(mSpellAssemItemList, v.Part_ItemAssem, v.RootSpellItem, [.. data.GetAssemSpell().Index()], (item, slot) =>
            item.Show(slot.Index, slot.Item)
        );
        Fill(mPetAssemItemList, v.Part_ItemAssem, v.RootPetItem, [.. petIdxs.Index()], (item, slot) =>
            item.Show(slot.Index, Table<Pet>.Rows.GetValueOrDefault(slot.Item))
        );
    }
}
