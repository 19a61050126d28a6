/*
 * Lists the spells, soul bodies, pets and rule spells that the fighter carries into the realm war.
 * InitAssem fills all four beams from the current CrossRoleInfo, and InitSpellAssem fills the
 * spell beam alone, since spells can change separately through their own window. All of them go
 * through Hang, which turns names into a fixed number of tablets. The refresh button asks the
 * player first, then the server, and redraws after the reply.
 */
using Engine;

namespace Client;

/// <summary>What the player's fighter in the war of the realms wears: wooden tablets on four beams.</summary>
public sealed class Window_CrossAssem : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemCrossAssem;
        public SceneNode RootSpellItem;
        public SceneNode RootSoulBody;
        public SceneNode RootPet;
        public SceneNode RootRule;
        public Button BtnAssemSpell;
        public Button BtnRefresh;
    }

    public sealed class AssemItemObj : SmallViewObj
    {
        public Text TextName;
    }

    const int SoulBodies = 5;
    const int Pets = 3;
    const int Rules = 6;
    /// <summary>
    /// For a place that has no entry; Unknown is for an entry whose id finds no table row.
    /// </summary>
    const string Nothing = "无";
    const string Unknown = "获取失败";

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<AssemItemObj> mSpellList = [];
    readonly List<AssemItemObj> mSoulBodyList = [];
    readonly List<AssemItemObj> mPetList = [];
    readonly List<AssemItemObj> mRuleList = [];
    static CrossRoleInfo Role => State.CrossAccessor.CrossRoleInfo;

    public void OpenWindow()
    {
        OpenWin();
        Follow(PrefsSnapShotEventType.SnapshotCrossSpell, InitSpellAssem);
        mViewObj.BtnAssemSpell.SetOnAduioClick(() => Root.Open<Window_CrossPrepareSpell>()?.OpenWindow(0));
        mViewObj.BtnRefresh.SetOnAduioClick(() =>
            Root.MessageBox.ShowInfo_HaveCancel(LobbyDialogue.GetDescStr("tips_cross_assem_fresh"), () =>
                Ask<S2C_SetCrossAssem>(MessageBridge.Instance.C2S_SetCrossAssem(), _ => InitAssem())
            )
        );
        InitAssem();
    }

    void InitAssem()
    {
        var v = mViewObj;
        Hang(mSoulBodyList, v.RootSoulBody, SoulBodies, Role.SoulBodyList.Select(id => Table<SoulBody>.Get(id)?.Name));
        Hang(mPetList, v.RootPet, Pets, Role.PetList.Select(id => Table<Pet>.Get(id)?.ColorName));
        // One rule can bring several spells, so the ids are flattened into a single run before the
        // places are counted. Empty rule slots and spells without a row drop out here, so this
        // beam never shows Unknown.
        Hang(
            mRuleList,
            v.RootRule,
            Rules,
            Role.Rule.Where(id => id > 0)
                .SelectMany(id => Table<Rule>.Get(id)?.Spell ?? [])
                .Select(id => Table<Spell>.Rows.GetValueOrDefault(id)?.Name)
                .OfType<string>()
        );
        InitSpellAssem();
    }

    /// <summary>The method has no round of its own among the spells: its name hangs where the fighter first rests.</summary>
    void InitSpellAssem()
    {
        // Only the first idle round carries the method: in the list 7, idle, 9, idle it is index
        // 1, and index 3 keeps the idle spell's own name. Without an idle round this is -1, which
        // matches no round, and the method is not shown.
        var methodRound = Role.SpellList.IndexOf(GameConstUtils.id_idle_spell);
        // No method chosen and a method without a table row give the same text.
        var method = (Role.MentalSpell > 0 ? NameOf(Role.MentalSpell) : null) ?? "未设心法";
        Hang(
            mSpellList,
            mViewObj.RootSpellItem,
            SpellBook.MaxSpellBarNum,
            Role.SpellList.Select((id, round) => round == methodRound ? method : NameOf(id))
        );

        static string? NameOf(int id) => Table<Spell>.Get(id) is { } spell ? LSpell.GetSpellColorName(spell) : null;
    }

    void Hang(List<AssemItemObj> tablets, SceneNode beam, int places, IEnumerable<string?> names)
    {
        // Made into a list because Fill reads it by index. Places set the count: two names on
        // three places leave the last at Nothing, and names beyond the places are not shown.
        var all = names.Select(name => name ?? Unknown).ToList();
        Fill(tablets, mViewObj.Part_ItemCrossAssem, beam, [.. Enumerable.Range(0, places)], (tablet, i) =>
            tablet.TextName.Value = i < all.Count ? all[i] : Nothing
        );
    }
}
