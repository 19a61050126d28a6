/*
 * Draws a child's spell and pet slots and handles the learning and forgetting of spells. OpenPanel
 * stores the window and the child's index, then fills both rows of slots and sets up the lesson
 * button. For a lesson or a discard, a BtnEvt_ method does any price check and question, a
 * CallBack_ method sends the request through mWindow.Ask, and the reply redraws the slots from
 * Child. The panel keeps no copy of the child, so the accessor has to be current when a reply is
 * handled.
 */
using Engine;

namespace Client;

/// <summary>
/// What a child has learnt and whom it takes along. A lesson brings what chance will have; the server tells what has
/// stuck.
/// </summary>
public sealed class Panel_ChildSpell : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemAssem;
        public SceneObject SpellDesc;
        public SceneNode RootSpellItem;
        public SceneNode RootPetItem;
        public Text TextFreeCount;
        public Text TextPetOpen;
        public Text TextSpellDesc;
        public Text TextCostDiamond;
        public Text TextDiscardCost;
        public TextButton BtnObtainSpell;
        public TextButton BtnDiscardAll;
        public Image BgDesc;
        public Image Arrow;
        public Button BtnDiscard;
        public Button BtnMask;
    }

    /// <summary>What the note needs around its words.</summary>
    const int NoteEdge = 115;

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    readonly List<ChildAssemItem> mSpellAssemItemList = [];
    readonly List<ChildAssemItem> mPetAssemItemList = [];
    Window_ChildInfo mWindow = null!;
    int mCurChildIdx;

    /// <summary>
    /// Looked up on each use and null once the index is not in ChildDic. Code that writes Child!
    /// relies on a check made by its caller.
    /// </summary>
    ChildData? Child => State.ChildAccessor.ChildDic.GetValueOrDefault(mCurChildIdx);

    public void OpenPanel(Window_ChildInfo window, int childIdx)
    {
        mWindow = window;
        mCurChildIdx = childIdx;
        Object.SetActive(true);
        mViewObj.SpellDesc.SetActive(false);
        mViewObj.BtnDiscardAll.SetOnAduioClick(() => BtnEvt_DiscardSpell(0, true));
        window.Follow(PrefsSnapShotEventType.SnapShotChildPetEquip, FreshAssemPet);
        if (Child == null)
            return;
        InitAssemSpell();
        FreshAssemPet();
        InitSpellObtain();
    }

    public void ClosePanel() => Object.SetActive(false);

    void InitAssemSpell()
    {
        var v = mViewObj;
        var slots = Child!.GetAssemSpell();
        TAppUtility.Instance.AddViewInstantiate(mSpellAssemItemList, v.Part_ItemAssem, v.RootSpellItem, slots.Length);
        foreach (var (i, spell) in slots.Index())
            mSpellAssemItemList[i].Show(i, spell, () => BtnEvt_OpenSpellDesc(spell!, mSpellAssemItemList[i].View.Node));
        // A null slot is an empty one: a lesson needs at least one of them, and forgetting needs
        // at least one that is filled.
        v.BtnObtainSpell.Enable(slots.Contains(null));
        v.BtnDiscardAll.Enable(slots.Any(spell => spell != null));
    }

    void FreshAssemPet()
    {
        // The followed pet event can call this long after OpenPanel made its own check, so the
        // child is tested again.
        if (Child is not { } child)
            return;
        var v = mViewObj;
        var slots = child.GetAssemPet();
        TAppUtility.Instance.AddViewInstantiate(mPetAssemItemList, v.Part_ItemAssem, v.RootPetItem, slots.Length);
        // The slot's position is cast to PetTypeEnum at the click, so GetAssemPet has to list the
        // pets in the order of that enum.
        foreach (var (i, pet) in slots.Index())
            mPetAssemItemList[i].Show(i, pet, () => BtnEvt_AssemPet((Pet.PetTypeEnum)i));
    }

    /// <summary>The picker takes the place of the child's page until a pet is chosen.</summary>
    void BtnEvt_AssemPet(Pet.PetTypeEnum type) =>
        Root.OpenWindowWithHide<Window_AssemPetMini>([WinName.Window_ChildInfo])?.OpenWindowChildEquip(type, mCurChildIdx);

    // ---- lessons

    /// <summary>Of today, as the button says.</summary>
    int mTaken;

    /// <summary>Midnight brings free ones.</summary>
    protected override void Step()
    {
        // A count below the one last drawn means that it was reset: drawn at 3 and now 0, the
        // button is set up again. A rise is left to the reply to a lesson.
        if (State.ChildDevelopAccessor.ObtainSpellNum < mTaken)
            InitSpellObtain();
    }

    void InitSpellObtain()
    {
        var v = mViewObj;
        mTaken = State.ChildDevelopAccessor.ObtainSpellNum;
        // With 3 free lessons a day and 1 taken, 2 remain and the button is free; with 3 taken, 0
        // remain and the price is shown instead.
        var remain = GameConstUtils.num_free_child_obtain_spell - mTaken;
        var isFree = remain > 0;
        v.TextFreeCount.Object.SetActive(isFree);
        v.TextCostDiamond.Object.SetActive(!isFree);
        v.TextFreeCount.Value = $"今日免费领悟次数：{remain}";
        v.TextCostDiamond.Value = $"{GameConstUtils.num_diamond_child_obtain_spell_cost}";
        v.BtnObtainSpell.TextBtn!.Value = isFree ? "领悟功法" : "仙玉领悟";
        // The handler keeps the isFree of this call, so the method must run again after each
        // lesson, or the click after the last free one would still skip the price question.
        v.BtnObtainSpell.SetOnAduioClick(() => BtnEvt_ObtainSpell(!isFree));
    }

    void BtnEvt_ObtainSpell(bool useDiamond)
    {
        var price = GameConstUtils.num_diamond_child_obtain_spell_cost;
        // The request names only the child, so useDiamond decides no more than the check and the
        // question here.
        if (!useDiamond)
            CallBack_ObtainSpell();
        else if (CanPay(WealthType.Diamond, price))
            Root.MessageBox.ShowInfo_HaveCancel($"是否花费{price}仙玉领悟盟友技能？", CallBack_ObtainSpell);
    }

    void CallBack_ObtainSpell()
    {
        mWindow.Ask<S2C_ObtainChildSpell>(MessageBridge.Instance.C2S_ObtainChildSpell(mCurChildIdx), reply =>
        {
            // The child may have left ChildDic while the request was under way, and the steps
            // below read Child without a test.
            if (Child == null)
                return;
            if (reply.IsSucess)
                InitAssemSpell();
            // Runs for a failed lesson too, since the count of lessons taken may have changed all
            // the same.
            InitSpellObtain();
            ShowObtainSpellMsg(reply.IsSucess, reply.SpellIdx);
        });
    }

    void ShowObtainSpellMsg(bool isSucess, int spellIdx)
    {
        var name = Table<Child>.Get(mCurChildIdx)?.Name;
        var spell = Table<Spell>.Get(spellIdx);
        var learnt = Marked(spell?.Name ?? "未知功法");
        // Success is tested first because SpellList may already hold the new spell by then. A
        // failure with a spell that is not in the list is put down to its type being full.
        var text =
            isSucess ? $"{name}成功领悟了功法：{learnt}"
            : Child!.SpellList.Contains(spellIdx) ? $"{name}不幸的领悟已经学会的功法：{learnt}"
            : $"{name}学会的{Marked((spell?.Type ?? Spell.SpellTypeEnum.None).GetDesc())}达到上限，虽成功领悟了功法{learnt}但无法学习";
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg(text, LobbyUIMsgType.Loot, false);
        Tell(text);

        static string Marked(string name) => $"<color=#B86600FF>{name}</color>";
    }

    static void Tell(string text) => Root.MessageBox.ShowInfo_OnlyOk(text, Color.Black);

    // ---- what is learnt can be forgotten

    void BtnEvt_DiscardSpell(int idx, bool discardAll)
    {
        // The price is checked and named for a single spell only; forgetting all of them just asks
        // for consent.
        var price = GameConstUtils.num_diamond_discard_child_spell_cost;
        if (!discardAll && !CanPay(WealthType.Diamond, price))
            return;
        Root.MessageBox.ShowInfo_HaveCancel(discardAll ? "是否全部遗忘盟友技能？" : $"是否花费{price}仙玉遗忘该技能？", () =>
            CallBack_DiscardSpell(idx, discardAll)
        );
    }

    void CallBack_DiscardSpell(int idx, bool discardAll) =>
        mWindow.Ask<S2C_DiscardChildSpell>(MessageBridge.Instance.C2S_DiscardChildSpell(mCurChildIdx, discardAll, idx), _ =>
        {
            if (Child == null)
                return;
            InitAssemSpell();
            // The note may be explaining a spell that has just been forgotten.
            mViewObj.SpellDesc.SetActive(false);
        });

    /// <summary>The note hangs below the slot that it explains.</summary>
    void BtnEvt_OpenSpellDesc(Spell spell, SceneNode slot)
    {
        var v = mViewObj;
        v.SpellDesc.SetActive(true);
        Root.SetRootInTopLobby(WinName.Window_ChildInfo, v.SpellDesc.Node);
        v.TextDiscardCost.Value = $"{GameConstUtils.num_diamond_discard_child_spell_cost}";
        v.TextSpellDesc.Value = spell.Desc;
        // The words must be set before this, as their height decides that of the background: 200
        // of text makes 315.
        v.BgDesc.Node.Height = v.TextSpellDesc.PreferredHeight + NoteEdge;
        v.BgDesc.HangBelow(slot, v.Arrow);
        v.BtnDiscard.SetOnAduioClick(() => BtnEvt_DiscardSpell(spell.Idx, false));
        v.BtnMask.SetOnClick(() => v.SpellDesc.SetActive(false));
    }
}
