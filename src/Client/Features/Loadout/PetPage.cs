/*
 * Shows the selected pet with its attributes, skills and the price of its next step, and carries
 * that step out. A selection leads to FreshDetail, which fills the view, binds BtnLearn to the pet
 * on show and ends with the subclass's FreshActions. A press checks the cost, remembers the pet in
 * tempPet and asks the server. Answered then fetches the pet again, refreshes row and detail, and
 * shows what has grown by comparing it with tempPet. Feeding and evolving share this path and part
 * only over the cost and the messages.
 */
using Engine;

namespace Client;

/// <summary>Pets of one kind, of which one is looked at and fed. Common to the pets' own page and the choice of who comes along.</summary>
public abstract class PetPage : GrowPage<Pet>
{
    public abstract class PetObj(UIViewBase view) : GrowObj(view)
    {
        public Text TextName;
        public Text TextLevel;
        public Text TextDesc;
        public Text TextSkill;
        public Text TextEquipLevel;
        public Text TextStateLimit;
        public Text TextCostMa0;
        public Text TextCostMa1;
        public TextButton BtnLearn;
        public TextButton BtnEquip;
        public Image IconPet;
    }

    protected abstract PetObj Pets { get; }
    protected sealed override GrowObj Grown => Pets;

    /// <summary>The pet as it was before the last step.</summary>
    Pet? tempPet;

    /// <summary>
    /// The position is the one in State's inventory, not the place among pets of this kind, because
    /// GetPetByPosInventory and the level-up request take it.
    /// </summary>
    protected static IEnumerable<(int Pos, Pet Pet)> Held(Pet.PetTypeEnum type) =>
        from pet in State.GetPetAllListCopy()
        where pet.Type == type
        select (State.GetPetIndexOf(pet.Idx), pet);

    protected override void FillRow(GoodsRow row, Pet pet) =>
        row.Show(pet.ColorName, TUtility.TryGetPetIcon(pet.Type), mark: IsOut(pet) ? WornMark : null);

    /// <summary>It comes along with whom the page is about.</summary>
    protected virtual bool IsOut(Pet pet) => pet.IsEquiped;

    // ---- the selected pet

    static PetLevelUp? LevelOf(Pet pet) => Table<PetLevelUp>.Get(pet.CurLevel + pet.Level);

    static bool IsFull(Pet pet) => pet.CurLevel == pet.LevelMax;

    /// <summary>With each level one more attribute takes its higher value.</summary>
    static int Value(Pet pet, int i) =>
        i >= pet.ChangeVal.Length ? 0
        : pet.CurLevel >= i ? pet.ChangeVal[i]
        : pet.BaseVal[i];

    /// <summary>What the next step takes: the next form at the end of this one, else food.</summary>
    static (int Item, int Number, int Gold) Cost(Pet pet) =>
        IsFull(pet) ? (pet.Science, pet.ScienceNum, pet.CostGold)
        : LevelOf(pet) is { } level ? (level.Scinece, level.Number, level.CostGold)
        : default;

    protected sealed override void FreshDetail()
    {
        if (State.GetPetByPosInventory(mInventoryPos, true) is not { } pet)
        {
            Tell("获取伙伴失败，请重新登录后重试");
            return;
        }
        if (LevelOf(pet) is not { } level)
        {
            Tell("伙伴等级获取失败，请稍后重试");
            return;
        }
        var v = Pets;
        v.IconPet.Sprite = pet.Icon;
        v.TextName.Value = pet.ColorName;
        v.TextLevel.Value = level.Name;
        v.TextDesc.Value = pet.Desc;
        ShowAttributes(i =>
            i < pet.BaseType.Length
                ? $"{TUtility.TryGetAttrTypeStr(pet.BaseType[i])}: {TUtility.TryGetValOfAttr(pet.BaseType[i], Value(pet, i))}"
                : ""
        );
        v.TextSkill.Value = SkillLines(pet.Skill);

        var canTake = Player.Level >= pet.TakeLevel;
        v.TextEquipLevel.Value = canTake ? $"{pet.TakeLevel}级可携带" : $"<color=#F81414FF>{pet.TakeLevel}级可携带</color>";
        v.BtnEquip.Enable(canTake);

        // NextState serves twice: below 1 there is no further form, otherwise it is the player
        // level which that form asks for.
        var isFinal = IsFull(pet) && pet.NextState < 1;
        v.TextStateLimit.Object.SetActive(IsFull(pet));
        var demand = $"进化条件: {HeroLevelUp.GetStateName(pet.NextState)}";
        // Below the level cap this text is still set, but its line is hidden.
        v.TextStateLimit.Value =
            isFinal ? "已达到最大等级"
            : Player.Level < pet.NextState ? $"<color=#FF0000FF>{demand}</color>"
            : demand;
        v.BtnLearn.Object.SetActive(!isFinal);
        v.BtnLearn.TextBtn!.Value = IsFull(pet) ? "进  化" : "喂  养";
        v.BtnLearn.SetOnAduioClick(() => BtnEvt_PetLvUp(pet));

        // At the final form the zeros of default empty both cost texts.
        var (item, number, gold) = isFinal ? default : Cost(pet);
        v.TextCostMa0.Value = gold > 0 ? $"灵石: {gold}" : "";
        v.TextCostMa1.Value = item != 0 ? $"{Item.GetName(item)}: {State.GetItemNum(item)}/{number}" : "";
        FreshActions(pet);
    }

    /// <summary>
    /// Runs last in FreshDetail, and not at all when the pet or its level row is missing.
    /// </summary>
    protected abstract void FreshActions(Pet pet);

    /// <summary>
    /// Ids without a spell are skipped; if none is left, the text is empty.
    /// </summary>
    internal static string SkillLines(IEnumerable<int> skills) =>
        string.Join("\r\n", from id in skills let skill = Table<Spell>.Get(id) where skill != null select $"{skill.Name}：{skill.Desc}");

    // ---- feeding

    void BtnEvt_PetLvUp(Pet pet)
    {
        var (item, number, gold) = Cost(pet);
        if (!CanPay(WealthType.Gold, gold))
            return;
        // Item 0 means that the step needs no item.
        if (item != 0 && State.GetItemNum(item) < number)
        {
            Refuse(ServerStatusCode.GLOBAL_WARN_CODE_DAO_JU_BU_ZU);
            return;
        }
        // Kept before asking, since Answered measures the gains against it.
        tempPet = pet;
        Ask<S2C_PetLevelUp>(MessageBridge.Instance.C2S_PetLevelUp(mInventoryPos), Answered);
    }

    void Answered(S2C_PetLevelUp reply)
    {
        if (tempPet is not { } before || State.GetPetByPosInventory(mInventoryPos, true) is not { } pet)
            return;
        Replace(mInventoryPos, pet);
        // Has to come before ShowGains, which places each gain by the width of the attribute text
        // written here.
        FreshDetail();
        // Within one form, going from CurLevel 1 to 2 moves attribute 2 from BaseVal[2] to
        // ChangeVal[2]. That difference is its gain; the others differ by 0 and stay empty.
        ShowGains(i => Value(pet, i) - Value(before, i) is > 0 and var gain ? $"+{TUtility.TryGetValOfAttr(pet.BaseType[i], gain)}" : "");

        // An unchanged id means a level within the form, a different one the next form.
        if (reply.OldPetIdx == reply.NewPetIdx)
        {
            Note($"{pet.Name}升级成功");
            // Without this row no cost is named and the button is not pressed again.
            if (Table<PetLevelUp>.Get(reply.Level) is not { } paid)
                return;
            if (paid.Scinece != 0)
                Note($"消耗{Item.GetName(paid.Scinece)}×{paid.Number}");
            Note($"消耗灵石×{paid.CostGold}");
            if (!IsFull(pet)) // the next form is asked for by itself
                GoOn(Pets.BtnLearn);
        }
        else
        {
            Note($"{before.Name}成功进化为{pet.Name}！");
            // The evolution was priced by the old form, so its materials are read from before.
            if (before.Science != 0)
                Note($"消耗{Item.GetName(before.Science)}×{before.ScienceNum}");
            Root.Open<Window_PetLevelUp>()?.OpenWindow(before, pet);
        }

        static void Note(string text) => LobbySceneMainUIMgr.Instance?.ShowSystemMsg(text, LobbyUIMsgType.System, false);
    }
}
