using Engine;

namespace Client;

/// <summary>
/// The choosing in a layout's <c>SpellBook</c>: six spells in their order, one for each round. The window says from
/// what, and what is saved.
/// <code>
/// SpellBook mBook => field ??= new(mViewBase);
///
/// mBook.Choose(SpellBook.Worn());                                                   // nothing is chosen yet
/// v.BtnOk.SetOnAduioClick(() => mBook.Save(order => Ask&lt;S2C_X>(...C2S_X(order), _ => CloseWindow()), "tips_godhood_save"));
/// mBook.Show(SpellBook.Saved(first), SpellBook.Saved(later));                       // two finished orders, only to be read
/// </code>
/// </summary>
public sealed class SpellBook(UIViewBase view) : BoundControls(view)
{
    public sealed class SpellItemObj : SmallViewObj
    {
        public Button BtnBg;
        public Text TextName;
    }

    /// <param name="OriginIndex">its place among those that can be chosen</param>
    public sealed record SelectSpellItem(Spell MySpell, int OriginIndex);

    public const int MaxSpellBarNum = 6;

    /// <summary>From this place on an empty one rests; those before it strike.</summary>
    const int FirstDefence = 3;

    /// <summary>The method's place among what is worn.</summary>
    public const int Method = 5;

    public SceneObject Part_BattleSpellSelect;
    public SceneNode RootWaitSelectItem;
    public SceneNode RootSelectItem;

    readonly List<SpellItemObj> mWaitObjList = [];
    readonly List<SpellItemObj> mSelectedObjList = [];
    readonly List<SelectSpellItem> mSelectSpellList = [];
    IReadOnlyList<Spell> mWaitSeletSpellList = [];

    /// <summary>Something has been chosen or put back.</summary>
    public Action? Changed;

    /// <summary>An earlier order, to be read until a spell has been chosen.</summary>
    public IReadOnlyList<Spell> Before = [];
    public bool ShowsBefore => mSelectSpellList.Count == 0 && Before.Count == MaxSpellBarNum;

    // ---- six spells

    /// <summary>What the player wears. The method works anyway, so its place is a rest.</summary>
    public static Spell[] Worn() =>
        Six(
            [.. State.PlayerData.SpellList.Select((at, place) => place == Method ? NoSpell.Idle : at)],
            State.GetSpellByPosInInventory,
            StandBy
        );

    /// <summary>An order as the server keeps it.</summary>
    public static Spell[] Saved(int[] order) =>
        Six(order, State.GetSpellByPosInInventory, place =>
            place < order.Length && order[place] != NoSpell.Idle ? GameConstUtils.id_normal_attack_spell : GameConstUtils.id_idle_spell
        );

    /// <summary>Spells by their ids.</summary>
    public static Spell[] Of(int[] ids) => Six(ids, Table<Spell>.Get, StandBy);

    /// <summary>An empty place strikes or rests, and the method's always rests.</summary>
    public static int StandBy(int place) => place < FirstDefence ? GameConstUtils.id_normal_attack_spell : GameConstUtils.id_idle_spell;

    static Spell[] Six(int[] entries, Func<int, Spell?> spell, Func<int, int> standBy)
    {
        if (entries.Length < MaxSpellBarNum)
            TDebug.LogError($"prepareSpellPosList长度错误{entries.Length}");
        return [.. Enumerable.Range(0, MaxSpellBarNum).Select(At)];

        Spell At(int place)
        {
            var entry = entries.ElementAtOrDefault(place);
            var chosen = entry > 0 ? spell(entry) : null; // no spell lies at position 0
            return chosen ?? Table<Spell>.Get(standBy(place))!;
        }
    }

    // ---- choosing

    public void Choose(IReadOnlyList<Spell> spells)
    {
        mWaitSeletSpellList = spells;
        mSelectSpellList.Clear();
        Fill(mWaitObjList, RootWaitSelectItem, spells, i => BtnEvt_HandItemClick(i, true));
        FreshSelectSpellItem();
    }

    /// <summary>Finished orders in both rows; none leaves its row empty.</summary>
    public void Show(IReadOnlyList<Spell>? upper, IReadOnlyList<Spell>? lower)
    {
        Fill(mWaitObjList, RootWaitSelectItem, upper ?? [], null);
        Fill(mSelectedObjList, RootSelectItem, lower ?? [], null);
    }

    void Fill(List<SpellItemObj> rows, SceneNode parent, IReadOnlyList<Spell> spells, Action<int>? click)
    {
        TAppUtility.Instance.AddViewInstantiate(rows, Part_BattleSpellSelect, parent, spells.Count);
        foreach (var (i, spell) in spells.Index())
            Write(rows[i], spell.Name, true, click == null ? null : () => click(i));
    }

    static void Write(SpellItemObj strip, string text, bool isSpell, Action? click)
    {
        strip.BtnBg.On = true;
        strip.BtnBg.Interactable = isSpell;
        strip.TextName.Value = text;
        strip.BtnBg.SetOnClick(click);
    }

    void FreshSelectSpellItem()
    {
        TAppUtility.Instance.AddViewInstantiate(mSelectedObjList, Part_BattleSpellSelect, RootSelectItem, MaxSpellBarNum);
        foreach (var (i, strip) in mSelectedObjList.Index())
            if (i < mSelectSpellList.Count)
                Write(strip, mSelectSpellList[i].MySpell.Name, true, () => BtnEvt_HandItemClick(i, false));
            else
                Write(strip, ShowsBefore ? Before[i].Name : $"第{i + 1}回合技能", false, null);
        Changed?.Invoke();
    }

    /// <summary>Each spell can be chosen once. When one goes back, the later ones move up a round.</summary>
    /// <param name="isEquip">chooses the spell at that place; else the one of that round goes back</param>
    void BtnEvt_HandItemClick(int index, bool isEquip)
    {
        if (isEquip)
        {
            mSelectSpellList.Add(new(mWaitSeletSpellList[index], index));
            mWaitObjList[index].BtnBg.On = false;
        }
        else
        {
            mWaitObjList[mSelectSpellList[index].OriginIndex].BtnBg.On = true;
            mSelectSpellList.RemoveAt(index);
        }
        FreshSelectSpellItem();
    }

    /// <summary>Chooses what is left, in the order in which it lies there.</summary>
    public void ChooseRest()
    {
        for (var i = 0; i < mWaitSeletSpellList.Count; i++)
            if (!mSelectSpellList.Exists(item => item.OriginIndex == i))
                BtnEvt_HandItemClick(i, true);
    }

    // ---- what has been chosen

    public bool IsFull => mSelectSpellList.Count == MaxSpellBarNum;
    public IEnumerable<Spell> Chosen => mSelectSpellList.Select(item => item.MySpell);

    /// <summary>As the server takes it: positions among the learnt spells, or what stands for a rest and a plain blow.</summary>
    public int[] Order =>
        [
            .. Chosen.Select(spell =>
                spell.Idx switch
                {
                    GameConstUtils.id_idle_spell => NoSpell.Idle,
                    GameConstUtils.id_normal_attack_spell => NoSpell.Blow,
                    var id => State.GetSpellIndexOf(id),
                }
            ),
        ];

    /// <summary>Hands over a full order once the player agrees.</summary>
    /// <param name="question">the key of its text; without one nothing is asked</param>
    public void Save(Action<int[]> send, string? question = null)
    {
        if (!IsFull)
            Root.MessageBox.ShowInfo_OnlyOk("请先设置完预设技能", Color.Black);
        else if (question == null)
            send(Order);
        else
            Root.MessageBox.ShowInfo_HaveCancel(LobbyDialogue.GetDescStr(question), () => send(Order));
    }
}
