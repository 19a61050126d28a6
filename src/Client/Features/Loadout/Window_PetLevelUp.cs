/*
 * Shows the old and new names of a pet with its new picture, and lists the skills that the change
 * brought.
 */
using Engine;

namespace Client;

/// <summary>A pet has taken its next form.</summary>
public sealed class Window_PetLevelUp : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextNameOld;
        public Text TextNameNew;
        public Text TextSpellDesc;
        public Image IconPet;
        public Button BtnOk;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow(Pet oldPet, Pet newPet)
    {
        var v = mViewObj;
        OpenWin();
        v.IconPet.Sprite = newPet.Icon;
        v.TextNameOld.Value = oldPet.Name;
        v.TextNameNew.Value = newPet.Name;
        // Skills are compared place by place: old A, B against new A, C, D lists C and D. A skill
        // that merely moved to another place is listed too.
        v.TextSpellDesc.Value = PetPage.SkillLines(newPet.Skill.Where((skill, i) => oldPet.Skill.ElementAtOrDefault(i) != skill));
        v.TextSpellDesc.Object.SetActive(v.TextSpellDesc.Value != "");
        v.BtnOk.SetOnAduioClick(CloseWindow);
        AudioMgr.Instance?.PlayeAudio(AudioName.Audio_LevelUp);
    }
}
