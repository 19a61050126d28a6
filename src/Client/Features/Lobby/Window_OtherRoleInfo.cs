/*
 * Shows another player's card from a server reply: head, name, sect, age, rank texts, and the
 * spells, equipment and pets in their slots. Pull sends the request in the name of the asking
 * window and opens the card with the reply while the given windows are hidden. OpenWindow then
 * hides the lobby's lower row, wires the exit and fills the card through Init and FreshAssemInfo.
 * Slots are matched by position: entry i of a worn list belongs to slot i of the view.
 */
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
        public AssemItemObj ItemSpell0;
        public AssemItemObj ItemSpell1;
        public AssemItemObj ItemSpell2;
        public AssemItemObj ItemSpell3;
        public AssemItemObj ItemSpell4;
        public AssemItemObj ItemSpell5;
        public AssemItemObj ItemEquip0;
        public AssemItemObj ItemEquip1;
        public AssemItemObj ItemEquip2;
        public AssemItemObj ItemEquip3;
        public AssemItemObj ItemEquip4;
        public AssemItemObj ItemEquip5;
        public AssemItemObj ItemPet0;
        public AssemItemObj ItemPet1;
        public AssemItemObj ItemPet2;
        /// <summary>
        /// The order carries meaning in these three arrays: the index is cast to Spell.PosType,
        /// Equip.PosType or Pet.PetTypeEnum to pick the slot's icon. A slot put elsewhere would
        /// show the icon and the item of another place.
        /// </summary>
        internal AssemItemObj[] Spells => [ItemSpell0, ItemSpell1, ItemSpell2, ItemSpell3, ItemSpell4, ItemSpell5];
        internal AssemItemObj[] Equips => [ItemEquip0, ItemEquip1, ItemEquip2, ItemEquip3, ItemEquip4, ItemEquip5];
        internal AssemItemObj[] Pets => [ItemPet0, ItemPet1, ItemPet2];
    }

    public sealed class AssemItemObj : SmallViewObj
    {
        public Image IconType;
        public Text TextName;
        public Text TextNull;

        /// <summary>
        /// A null name stands for an empty slot: the notice appears and the name is blanked, but
        /// the icon of the slot's kind is still drawn.
        /// </summary>
        public void Fresh(string icon, string? name, int quality)
        {
            IconType.ShowGoods(icon, quality);
            TextName.Value = name ?? "";
            TextNull.Object.SetActive(name == null);
        }
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>Asks for a player and shows the card in place of the asker's windows, which its exit brings back.</summary>
    public static void Pull(WindowBase asker, int playerId, WinName[] hidden, bool activeLobbyDownWhenClose) =>
        asker.Ask<S2C_PullOtherRoleInfo>(MessageBridge.Instance.C2S_PullOtherRoleInfo(playerId), reply =>
            Root.OpenWindowWithHide<Window_OtherRoleInfo>(hidden)?.OpenWindow(reply.OtherRole, activeLobbyDownWhenClose)
        );

    /// <param name="activeLobbyDownWhenClose">whether the lobby's lower row comes back with the card's exit</param>
    public void OpenWindow(NetRankBotting.OtherRoleInfo otherRole, bool activeLobbyDownWhenClose)
    {
        OpenWin();
        LobbySceneMainUIMgr.Instance?.SetDownRoot(false);
        mViewObj.BtnExit.SetOnAduioClick(() =>
        {
            CloseWindow(CloseActionType.OpenHide);
            // The row is hidden at opening in any case, and this flag alone decides about its
            // return. The ranking passes false, so the row stays hidden after a card that was
            // opened from there.
            if (activeLobbyDownWhenClose)
                LobbySceneMainUIMgr.Instance?.SetDownRoot(true);
        });
        Init(otherRole);
        FreshAssemInfo(otherRole);
    }

    void Init(NetRankBotting.OtherRoleInfo role)
    {
        var v = mViewObj;
        v.IconHead.Sprite = HeadIcon.GetHeadIcon(role.IconHead, role.Sex, true);
        v.TextName.Value = role.Name;
        // A player without a sect is answered here and not looked up by SectType.None.
        v.TextSect.Value = role.Sect == Sect.SectType.None ? "无" : Sect.GetSectName(role.Sect);
        v.TextAge.Value = $"{role.Age}岁";
        v.TextGodhood.Value = God.GetGodhoodName(role.Godhood);
        v.TextLevel.Value = $"{CampLevel.GetShownState(role.CurCampPrestige, role.Level)}({role.Level}级)";
    }

    void FreshAssemInfo(NetRankBotting.OtherRoleInfo role)
    {
        // Spells and pets pass -1 as quality, the same as an empty slot, so their icons look alike
        // whether something is worn or not. Equipment passes its own quality.
        Show(
            mViewObj.Spells,
            role.SpellList,
            i => TUtility.TryGetSpellTypeString((Spell.PosType)i),
            id => Table<Spell>.Get(id) is { } spell ? (LSpell.GetSpellColorName(spell), -1) : null
        );
        Show(
            mViewObj.Equips,
            role.EquipList,
            i => TUtility.TryGetEquipIcon((Equip.PosType)i),
            id => Table<Equip>.Get(id) is { } equip ? (TUtility.GetTextByQuality(equip.Name, equip.Quality), equip.Quality) : null
        );
        Show(
            mViewObj.Pets,
            role.PetList,
            i => TUtility.TryGetPetTypeString((Pet.PetTypeEnum)i),
            id => Table<Pet>.Get(id) is { } pet ? (pet.ColorName, -1) : null
        );

        // The worn list must not be null but may be shorter than the slots: past its end
        // ElementAtOrDefault gives 0, and 0 or less means that nothing is worn. With [12, 0] and
        // three slots, 12 is looked up for slot 0, while slots 1 and 2 get no name and quality -1.
        // An id that the table does not know ends as an empty slot too, and entries beyond the
        // last slot are not read.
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
