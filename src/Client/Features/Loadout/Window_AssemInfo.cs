using Engine;

namespace Client;

/// <summary>All slots of the outfit at a glance, and the outfits that are kept.</summary>
public sealed class Window_AssemInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneNode RootSpellItem;
        public SceneNode RootEquipItem;
        public SceneNode RootPetItem;
        public SceneObject Part_ItemAssem;
        public SceneObject PanelScheme;
    }

    public sealed class AssemItemObj : SmallViewObj
    {
        public Image IconType;
        public Text TextName;
        public Text TextNull;
        public Button Btn;
    }

    enum ItemType
    {
        Spell,
        Equip,
        Pet,
    }

    readonly record struct Slot(string Icon, string Empty, string? Name, int Idx, int Quality = -1);

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<AssemItemObj> SpellItemList = [];
    readonly List<AssemItemObj> EquipItemList = [];
    readonly List<AssemItemObj> PetItemList = [];

    public void OpenWindow()
    {
        OpenWin();
        if (!Window_Guide.IsStepFinished(GuideTo.Treasures) && Player.MySect != Sect.SectType.None)
            Window_Guide.CheckGuide(GuideTo.Treasures, mViewObj.RootEquipItem, null, null, 0);
        mViewObj.PanelScheme.GetOrAdd<Panel_AssemScheme>().InitPanel();
    }

    public override void FreshInfo()
    {
        base.FreshInfo();
        FreshAssemItem();
        Follow(PrefsSnapShotEventType.SnapshotAssem, FreshAssemItem);
    }

    void FreshAssemItem()
    {
        var v = mViewObj;
        Fill(
            SpellItemList,
            v.RootSpellItem,
            ItemType.Spell,
            State
                .GetSpellAssemInfo()
                .Select(
                    (spell, i) =>
                        new Slot(
                            spell?.Icon ?? TUtility.TryGetSpellTypeString((Spell.PosType)i),
                            ((Spell.PosType)i).GetDesc(),
                            spell == null ? null : LSpell.GetSpellColorName(spell),
                            spell?.Idx ?? 0
                        )
                )
        );
        Fill(
            EquipItemList,
            v.RootEquipItem,
            ItemType.Equip,
            State
                .GetEquipAssemInfo()
                .Select(
                    (equip, i) =>
                        new Slot(
                            TUtility.TryGetEquipIcon((Equip.PosType)i),
                            TUtility.GetTagStr(((Equip.PosType)i).GetDesc()),
                            equip?.GetNameWithQuality(),
                            0,
                            equip?.Quality ?? -1
                        )
                )
        );
        Fill(
            PetItemList,
            v.RootPetItem,
            ItemType.Pet,
            State
                .GetPetAssemInfo()
                .Select((pet, i) => new Slot(TUtility.TryGetPetTypeString((Pet.PetTypeEnum)i), Pet.GetPetTypeStr(i), pet?.ColorName, 0))
        );
    }

    void Fill(List<AssemItemObj> views, SceneNode root, ItemType kind, IEnumerable<Slot> slots)
    {
        var all = slots.ToList();
        TAppUtility.Instance.AddViewInstantiate(views, mViewObj.Part_ItemAssem, root, all.Count);
        foreach (var (i, slot) in all.Index())
        {
            var view = views[i];
            view.IconType.ShowGoods(slot.Icon, slot.Quality);
            view.IconType.Object.Get<Group>()!.Opacity = slot.Name == null ? .45f : 1;
            view.TextName.Value = slot.Name ?? "";
            view.TextNull.Value = slot.Empty;
            view.TextName.Object.SetActive(slot.Name != null);
            view.TextNull.Object.SetActive(slot.Name == null);
            view.Btn.SetOnClick(() => BtnEvt_Assem(kind, i, slot.Idx));
        }
    }

    /// <summary>Opens the choice for a slot, when there is something to choose.</summary>
    void BtnEvt_Assem(ItemType itemType, int index, int idx)
    {
        switch (itemType)
        {
            case ItemType.Spell
                when State.GetSpellAllListNoCopy().Exists(spell => spell.Type == TUtility.GetSpellType((Spell.PosType)index)):
                Over<Window_AssemSpellMini>(WinName.Window_AssemSpellMini)?.OpenWindowMini(index, idx);
                break;
            case ItemType.Equip when State.GetEquipAllListCopy().Exists(equip => equip.Idx != 0 && (int)equip.EquipPos == index):
                Over<Window_AssemEquipMini>(WinName.Window_AssemEquipMini)?.OpenWindowMini(index);
                break;
            case ItemType.Pet when State.GetPetAllListCopy().Exists(pet => (int)pet.Type == index):
                Over<Window_AssemPetMini>(WinName.Window_AssemPetMini)?.OpenWindowMini(index);
                break;
            default:
                var missing = itemType switch
                {
                    ItemType.Spell => "功法",
                    ItemType.Equip => "法宝",
                    _ => "伙伴",
                };
                Tell($"你尚未拥有该类型{missing}");
                break;
        }
    }

    static T? Over<T>(WinName name)
        where T : WindowBase => Root.OpenWindowWithHide<T>(name, [WinName.Window_AssemInfo]);
}
