using System.Numerics;
using Engine;

namespace Client;

/// <summary>A spell or companion of an avatar; bound to a Learnt.ui.xml.</summary>
public sealed class AvatarItem : SmallViewObj
{
    public Image IconItem;
    public Text NameText;
    public Button BgBtn;

    void Show(string icon, string name, Action touched)
    {
        IconItem.Object.SetActive(icon != "");
        if (icon != "")
            IconItem.Sprite = icon;
        NameText.Value = name;
        BgBtn.SetOnClick(touched);
    }

    /// <param name="touched">with the place that was touched</param>
    public static void ShowSpells(
        List<AvatarItem> rows,
        SceneObject template,
        SceneNode parent,
        IReadOnlyList<int> ids,
        Action<int, Spell> touched
    )
    {
        TAppUtility.Instance.AddViewInstantiate(rows, template, parent, ids.Count);
        foreach (var (place, spell) in InPlaces(ids).Index())
            if (spell == null)
                rows[place].Show("", "", () => { });
            else
                rows[place].Show(spell.Icon, LSpell.GetSpellColorName(spell), () => touched(place, spell));
    }

    /// <param name="kindOf">of the pet in a place, which has the picture</param>
    public static void ShowPets(
        List<AvatarItem> rows,
        SceneObject template,
        SceneNode parent,
        IReadOnlyList<int> ids,
        Func<int, Pet, Pet.PetTypeEnum> kindOf,
        Action<int, Pet> touched
    )
    {
        TAppUtility.Instance.AddViewInstantiate(rows, template, parent, ids.Count);
        foreach (var (place, id) in ids.Index())
            if (Table<Pet>.Get(id) is { } pet)
                rows[place].Show(TUtility.TryGetPetIcon(kindOf(place, pet)), pet.ColorName, () => touched(place, pet));
            else
                rows[place].Show("", "", () => { });
    }

    /// <summary>
    /// Attacks first, defences from the fourth place on, anything else last. A spell whose place is taken goes to the
    /// next free one.
    /// </summary>
    public static Spell?[] InPlaces(IReadOnlyList<int> ids)
    {
        const int firstDefence = 3;
        var places = new Spell?[ids.Count];
        var attacks = 0;
        var defences = firstDefence;
        foreach (var spell in ids.Select(id => Table<Spell>.Get(id)).OfType<Spell>())
        {
            var place = spell.Type switch
            {
                Spell.SpellTypeEnum.Atk => attacks++,
                Spell.SpellTypeEnum.Def => defences++,
                _ => ids.Count - 1,
            };
            while (places[place %= ids.Count] != null)
                place++;
            places[place] = spell;
        }
        return places;
    }
}

/// <summary>A view with a note that explains what was touched.</summary>
public abstract class NotedView(UIViewBase view) : BoundControls(view)
{
    public SceneObject InfoDesc;
    public Image BgDesc;
    public Image Arrow;
    public Button BtnMask;
    protected abstract Text Words { get; }

    const int Edge = 60;
    const int Width = 710;

    /// <summary>The arrow hides the line on which it stands.</summary>
    const float OverTheEdge = 4.4f;

    void Open(WindowBase window, string words)
    {
        Root.SetRootInTopLobby(window.WindowName, InfoDesc.Node, setToTopWindowRoot: true);
        InfoDesc.SetActive(true);
        BtnMask.SetOnClick(() => InfoDesc.SetActive(false));
        Words.Value = words;
        BgDesc.Node.Size = new(Width, Words.PreferredHeight + Edge);
    }

    /// <param name="arrow">its place over the note</param>
    public void Explain(WindowBase window, string words, float arrow, Vector2 at)
    {
        Open(window, words);
        BgDesc.Node.Anchored = at;
        Arrow.Node.Anchored = new(arrow, OverTheEdge);
    }

    /// <summary>Below what was touched.</summary>
    public void Explain(WindowBase window, string words, SceneNode touched)
    {
        Open(window, words);
        BgDesc.HangBelow(touched, Arrow);
    }

    /// <summary>What a companion can do, a line for each skill.</summary>
    public static string SkillsOf(Pet pet) =>
        string.Join("\n", pet.Skill.Select(id => Table<Spell>.Get(id)).OfType<Spell>().Select(skill => $"{skill.Name}：{skill.Desc}"));
}

/// <summary>A view with all that an avatar has learnt. Each thing is explained below itself.</summary>
public abstract class LoreView(UIViewBase view) : NotedView(view)
{
    public SceneObject Part_PlayerInfoBtn;
    public SceneNode SpellRoot;
    public SceneNode PetRoot;
    public Text TextDesc;
    protected override Text Words => TextDesc;
    readonly List<AvatarItem> spells = [];
    readonly List<AvatarItem> pets = [];

    /// <summary>A companion's picture is that of its place.</summary>
    public void ShowLore(WindowBase window, List<int> spellIds, List<int> petIds)
    {
        AvatarItem.ShowSpells(spells, Part_PlayerInfoBtn, SpellRoot, spellIds, (place, spell) =>
            Explain(window, spell.Desc, spells[place].View.Node)
        );
        AvatarItem.ShowPets(
            pets,
            Part_PlayerInfoBtn,
            PetRoot,
            petIds,
            (place, _) => (Pet.PetTypeEnum)place,
            (place, pet) => Explain(window, string.Concat(pet.Skill.Select(id => Table<Spell>.Get(id)?.Desc)), pets[place].View.Node)
        );
    }
}
