/*
 * Puts the stored avatar beside the newly developed one and lets the player decide which to keep.
 * Init runs Show once for each side, and Show lists that side's spells and pets and ties each
 * entry to the note that explains it. Both buttons send the same request, and its callback takes
 * the parent window back to the introduction and hides this panel.
 */
using Engine;

namespace Client;

/// <summary>The old avatar and the new one side by side: one of them stays.</summary>
public sealed class Panel_Replace : Component
{
    public sealed class ViewObj(UIViewBase view) : NotedView(view)
    {
        public SceneNode OldSpellRoot;
        public SceneNode NewSpellRoot;
        public SceneNode OldPetRoot;
        public SceneNode NewPetRoot;
        public Button BtnAbandon;
        public Button BtnReplace;
        public SceneObject Part_AvatarInfo;
        public Text TextSpellDesc;
        protected override Text Words => TextSpellDesc;
    }

    /// <summary>Where a note's arrow stands over the old and the new one.</summary>
    const int Old = -200;
    const int New = 200;

    // where the notes hang: over the rows, each below the last
    const int NoteX = -345;
    const int FirstSpell = 445;
    const int FirstPet = -345;
    const int RowHeight = 100;

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    Window_AvatarStageOne mParentWin = null!;
    /// <summary>
    /// Each side has its own item lists, since both sides are on show at once and are filled by
    /// separate calls.
    /// </summary>
    readonly List<AvatarItem> mOldSpells = [];
    readonly List<AvatarItem> mOldPets = [];
    readonly List<AvatarItem> mNewSpells = [];
    readonly List<AvatarItem> mNewPets = [];

    public void Init(Window_AvatarStageOne window)
    {
        mParentWin = window;
        Object.SetActive(true);
        Root.SetRootInTopLobby(window.WindowName, Node, true);
        var v = mViewObj;
        var state = PlayerPrefsBridge.Instance;
        // Both sides share one note, so one left open from an earlier visit is hidden first.
        v.InfoDesc.SetActive(false);
        Show(state.AvatarAccessor.AvatarData, mOldSpells, v.OldSpellRoot, mOldPets, v.OldPetRoot, Old);
        Show(state.AvatarDevelopAccessor.DevelopAvatarData, mNewSpells, v.NewSpellRoot, mNewPets, v.NewPetRoot, New);
        v.BtnAbandon.SetOnAduioClick(() => BtnEvt_Replace(false));
        v.BtnReplace.SetOnAduioClick(() => BtnEvt_Replace(true));
    }

    void Show(AvatarData avatar, List<AvatarItem> spells, SceneNode spellRoot, List<AvatarItem> pets, SceneNode petRoot, int side)
    {
        var v = mViewObj;
        // The note sinks by one row for each place: spell 0 is explained at 445, spell 2 at 445 -
        // 2 * 100 = 245. The side moves the arrow, not the note.
        AvatarItem.ShowSpells(spells, v.Part_AvatarInfo, spellRoot, avatar.SpellList, (place, spell) =>
            v.Explain(mParentWin, spell.Desc, side, new(NoteX, FirstSpell - RowHeight * place))
        );
        AvatarItem.ShowPets(
            pets,
            v.Part_AvatarInfo,
            petRoot,
            avatar.PetList,
            (_, pet) => pet.Type,
            (place, pet) => v.Explain(mParentWin, NotedView.SkillsOf(pet), side, new(NoteX, FirstPet - RowHeight * place))
        );
    }

    /// <summary>
    /// True comes from the replace button and false from the abandon button. The panel stays up
    /// until the callback runs, so the choice is not taken as made before that.
    /// </summary>
    void BtnEvt_Replace(bool isReplace) =>
        mParentWin.Ask<S2C_AvatarDeveLopEndChoose>(MessageBridge.Instance.C2S_AvatarDeveLopEndChoose(isReplace), _ =>
        {
            mParentWin.InitIntroducePanel();
            Object.SetActive(false);
        });
}
