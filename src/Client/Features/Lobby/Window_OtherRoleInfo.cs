using Engine;

namespace Client;

/// <summary>Another player's card: who it is and what is worn.</summary>
public sealed class Window_OtherRoleInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextName;
        public Text TextSect;
        public Text TextAge;
        public Text TextGodhood;
        public Text TextLevel;
        public Button BtnExit;
        public RawImage IconHead;
        public UIViewBase ItemSpell0;
        public UIViewBase ItemSpell1;
        public UIViewBase ItemSpell2;
        public UIViewBase ItemSpell3;
        public UIViewBase ItemSpell4;
        public UIViewBase ItemSpell5;
        public UIViewBase ItemEquip0;
        public UIViewBase ItemEquip1;
        public UIViewBase ItemEquip2;
        public UIViewBase ItemEquip3;
        public UIViewBase ItemEquip4;
        public UIViewBase ItemEquip5;
        public UIViewBase ItemPet0;
        public UIViewBase ItemPet1;
        public UIViewBase ItemPet2;
    }

    public sealed class AssemItemObj : SmallViewObj
    {
        public Image IconType;
        public Text TextName;
        public Text TextNull;

        public void Fresh(string icon, string? name, int quality)
        {
            IconType.ShowGoods(icon, quality);
            TextName.Value = name ?? "";
            TextNull.Object.SetActive(name == null);
        }
    }

    ViewObj? mViewObj;
    AssemItemObj[] SpellItemList = [];
    AssemItemObj[] EquipItemList = [];
    AssemItemObj[] PetItemList = [];

    /// <summary>Asks for a player and shows the card in place of the asker's windows, which its exit brings back.</summary>
    public static void Pull(WindowBase asker, int playerId, WinName[] hidden, bool activeLobbyDownWhenClose) =>
        asker.Ask<S2C_PullOtherRoleInfo>(MessageBridge.Instance.C2S_PullOtherRoleInfo(playerId), reply =>
            Root.OpenWindowWithHide<Window_OtherRoleInfo>(hidden)?.OpenWindow(reply.OtherRole, activeLobbyDownWhenClose)
        );

    /// <param name="activeLobbyDownWhenClose">whether the lobby's lower row comes back with the card's exit</param>
    public void OpenWindow(NetRankBotting.OtherRoleInfo otherRole, bool activeLobbyDownWhenClose)
    {
        if (mViewObj == null)
        {
            var v = mViewObj = new(mViewBase);
            SpellItemList = Slots(v.ItemSpell0, v.ItemSpell1, v.ItemSpell2, v.ItemSpell3, v.ItemSpell4, v.ItemSpell5);
            EquipItemList = Slots(v.ItemEquip0, v.ItemEquip1, v.ItemEquip2, v.ItemEquip3, v.ItemEquip4, v.ItemEquip5);
            PetItemList = Slots(v.ItemPet0, v.ItemPet1, v.ItemPet2);
        }
        OpenWin();
        LobbySceneMainUIMgr.Instance?.SetDownRoot(false);
        mViewObj.BtnExit.SetOnAduioClick(() =>
        {
            CloseWindow(CloseActionType.OpenHide);
            if (activeLobbyDownWhenClose)
                LobbySceneMainUIMgr.Instance?.SetDownRoot(true);
        });
        Init(otherRole);
        FreshAssemInfo(otherRole);
    }

    static AssemItemObj[] Slots(params UIViewBase[] views) =>
        [
            .. views.Select(view =>
            {
                var slot = new AssemItemObj();
                slot.Init(view);
                return slot;
            }),
        ];

    void Init(NetRankBotting.OtherRoleInfo role)
    {
        var v = mViewObj!;
        v.IconHead.Sprite = HeadIcon.GetHeadIcon(role.IconHead, role.Sex, true);
        v.TextName.Value = role.Name;
        v.TextSect.Value = role.Sect == Sect.SectType.None ? "无" : Sect.GetSectName(role.Sect);
        v.TextAge.Value = $"{role.Age}岁";
        v.TextGodhood.Value = God.GetGodhoodName(role.Godhood);
        v.TextLevel.Value = $"{CampLevel.GetShownState(role.CurCampPrestige, role.Level)}({role.Level}级)";
    }

    void FreshAssemInfo(NetRankBotting.OtherRoleInfo role)
    {
        Show(
            SpellItemList,
            role.SpellList,
            i => TUtility.TryGetSpellTypeString((Spell.PosType)i),
            id => Table<Spell>.Get(id) is { } spell ? (LSpell.GetSpellColorName(spell), -1) : null
        );
        Show(
            EquipItemList,
            role.EquipList,
            i => TUtility.TryGetEquipIcon((Equip.PosType)i),
            id => Table<Equip>.Get(id) is { } equip ? (TUtility.GetTextByQuality(equip.Name, equip.Quality), equip.Quality) : null
        );
        Show(
            PetItemList,
            role.PetList,
            i => TUtility.TryGetPetTypeString((Pet.PetTypeEnum)i),
            id => Table<Pet>.Get(id) is { } pet ? (pet.ColorName, -1) : null
        );

        static void Show(AssemItemObj[] slots, int[] worn, Func<int, string> icon, Func<int, (string Name, int Quality)?> wears)
        {
            for (var i = 0; i < slots.Length; i++)
            {
                var held = worn.ElementAtOrDefault(i) is > 0 and var id ? wears(id) : null;
                slots[i].Fresh(icon(i), held?.Name, held?.Quality ?? -1);
            }
        }
    }
}
