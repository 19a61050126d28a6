using Engine;

namespace Client;

/// <summary>Lets a pet of one kind come along with the player or with a child, or rest.</summary>
public sealed class Window_AssemPetMini : PetPage
{
    public sealed class ViewObj(UIViewBase view) : PetObj(view)
    {
        public Button BtnMask;
        public GoodsRow CurEquipPet;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    Pet.PetTypeEnum curPetType;

    /// <summary>Whom the pet goes with; none is the player.</summary>
    int? mCurChildIdx;

    protected override PetObj Pets => mViewObj;

    public void OpenWindowMini(int type) => Open((Pet.PetTypeEnum)type, null);

    public void OpenWindowChildEquip(Pet.PetTypeEnum type, int childIdx) => Open(type, childIdx);

    void Open(Pet.PetTypeEnum type, int? child)
    {
        curPetType = type;
        mCurChildIdx = child;
        OpenWin();
        BindSlot(mViewObj.CurEquipPet, mViewObj.BtnMask);
        FreshPetItem();
    }

    /// <summary>The position of the pet that goes along now, -1 for none.</summary>
    int PetInSlot
    {
        get
        {
            var slot = (int)curPetType;
            var pets = mCurChildIdx is { } child ? State.ChildAccessor.ChildDic.GetValueOrDefault(child)?.PetList : Player.PetList;
            return slot < pets?.Length ? pets[slot] : -1;
        }
    }

    /// <summary>A pet that goes with another child is not asked.</summary>
    bool CanCome(Pet pet) => mCurChildIdx == null || !State.ChildAccessor.IsPetEquip(pet.Idx, out var with) || with == mCurChildIdx;

    protected override bool IsOut(Pet pet) =>
        mCurChildIdx is { } child ? State.ChildAccessor.IsPetEquip(pet.Idx, out var with) && with == child : base.IsOut(pet);

    void FreshPetItem()
    {
        var pets = Held(curPetType).Where(held => CanCome(held.Pet)).OrderByDescending(held => held.Pet.Level + held.Pet.CurLevel).ToList();
        FreshSlot(pets, PetInSlot);
        if (mCurChildIdx == null || pets.Count > 0)
            return;
        Back();
        Root.MessageBox.ShowInfo_OnlyOk("当前无可上阵伙伴", Color.Red);
    }

    protected override void FreshActions(Pet pet)
    {
        var button = mViewObj.BtnEquip;
        button.TextBtn!.Value = IsInSlot ? "休息" : "参战";
        if (IsInSlot)
            button.SetEnabled(true, TextButton.ColorText.White);
        button.SetOnAduioClick(() =>
        {
            var slot = (int)curPetType;
            var pos = IsInSlot ? -1 : mInventoryPos;
            if (mCurChildIdx is { } child)
                Ask<S2C_ChildEquipPet>(MessageBridge.Instance.C2S_ChildEquipPet(slot, child, pos), _ => Changed(PetInSlot, FreshPetItem));
            else
                Ask<S2C_EquipPet>(MessageBridge.Instance.C2S_EquipPet(pos, slot), _ => Changed(PetInSlot, FreshPetItem));
        });
    }
}
