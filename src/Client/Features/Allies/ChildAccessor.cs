namespace Client;

/// <summary>The player's children, the one that rises in level, and their journey.</summary>
public sealed class ChildAccessor
{
    public OrderedDictionary<int, ChildData> ChildDic = [];

    /// <summary>The child whose level rises, 0 for none, and when that is done.</summary>
    public int CurLevelUpChild;
    public long LevelUpFinishTime;

    public bool TravelCostDiamond;

    /// <summary>The gains of a minute on the journey.</summary>
    public int TravelIncomeExp;
    public int TravelIncomPotential;

    /// <summary>From then on the children can be called back; 0 while nobody travels.</summary>
    public long TravelStartTime;

    /// <summary>A journey has ended since the last login.</summary>
    public bool IsChildNewMsg;
    public bool IsTravelInfoInit;

    public bool IsChildLevelUpFinish => LevelUpFinishTime != 0 && LevelUpFinishTime <= Now;
    public bool IsChildTravelFinish => TravelStartTime != 0 && getChildTravelStartTime() + GameConstUtils.num_time_child_travel_cost <= Now;

    /// <summary>When they left.</summary>
    public long getChildTravelStartTime() => TravelStartTime - GameConstUtils.time_child_travel_can_finish;

    /// <summary>What all children together bring home in a minute: experience for type 0, else potential.</summary>
    public int GetTravelIncom(int type) =>
        ChildDic.Values.Sum(child =>
            child.ChildLevelUp is not { } level ? 0
            : type == 0 ? level.AutoExp
            : level.AutoPotential
        );

    /// <summary>Every child there is, with the state that it is in for this player. None when the table is empty.</summary>
    public OrderedDictionary<int, ChildData>? GetChildDic(List<int> unLockChild)
    {
        if (Child.ChildFetcher.GetChildAllByCopy() is not { Count: > 0 } rows)
            return null;
        var children = new OrderedDictionary<int, ChildData>();
        foreach (var row in rows)
        {
            var own = ChildDic.GetValueOrDefault(row.Idx);
            var child = own ?? new(row);
            child.State =
                own != null ? Child.DevelopState.Develop
                : unLockChild.Contains(row.Idx) ? Child.DevelopState.UnDevelop
                : Child.DevelopState.Lock;
            children[row.Idx] = child;
        }
        return children;
    }

    /// <summary>Whether a child has the pet, and which.</summary>
    public bool IsPetEquip(int petId, out int childIdx)
    {
        childIdx = ChildDic.Values.FirstOrDefault(child => child.IsPetEquip(petId))?.Idx ?? 0;
        return childIdx != 0;
    }

    public void Take(S2C_SnapshotChildTravelInfo news)
    {
        TravelCostDiamond = news.CostDiamond;
        TravelIncomeExp = news.Exp;
        TravelIncomPotential = news.Potential;
        TravelStartTime = news.TravelStartTime;
        if (!news.ContainLevelUpInfo)
            return;
        CurLevelUpChild = news.CurLevelUpChild;
        LevelUpFinishTime = news.LevelUpFinishTime;
        IsTravelInfoInit = true;
    }
}

/// <summary>A child's pets lie among the player's.</summary>
public static class ChildPets
{
    public static Pet?[] GetAssemPet(this ChildData child)
    {
        var slots = new Pet?[(int)Pet.PetTypeEnum.Max];
        for (var slot = 0; slot < slots.Length && slot < child.PetList.Length; slot++)
            if (child.PetList[slot] >= 0)
                slots[slot] = PlayerPrefsBridge.Instance.GetPetByPosInventory(child.PetList[slot], true);
        return slots;
    }

    public static bool IsPetEquip(this ChildData child, int petId) => child.GetAssemPet().Any(pet => pet?.Idx == petId);
}
