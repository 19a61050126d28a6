namespace Client;

/// <summary>What the player wears, and the hero with everything that it brings.</summary>
public sealed partial class PlayerPrefsBridge
{
    /// <summary>One entry for each slot; an empty slot holds none.</summary>
    static T?[] InSlots<T>(int[] positions, int slots, Func<int, T?> at) where T : class
    {
        var worn = new T?[slots];
        for (var i = 0; i < slots && i < positions.Length; i++) if (positions[i] != -1) worn[i] = at(positions[i]);
        return worn;
    }

    public Spell?[] GetSpellAssemInfo() => InSlots(PlayerData.SpellList, 6, GetSpellByPosInInventory);
    public Equip?[] GetEquipAssemInfo() => InSlots(PlayerData.EquipList, 6, GetEquipByPosInInventory);
    public Pet?[] GetPetAssemInfo() => InSlots(PlayerData.PetList, 3, pos => GetPetByPosInventory(pos, true));
    public List<Spell?> GetSpellAssemList() => [.. from pos in PlayerData.SpellList where pos != -1 select GetSpellByPosInInventory(pos)];
    public Spell? GetSpellCurWear(int slot) => GetSpellByPosInInventory(PlayerData.SpellList[slot]);

    /// <summary>The slot that a spell is worn in.</summary>
    public int GetSpellPosInEquiped(Spell spell)
    {
        var slot = Array.FindIndex(GetSpellAssemInfo(), worn => worn?.Idx == spell.Idx);
        if (slot >= 0) return slot;
        TDebug.LogError($"在技能装备栏中未查询到技能{spell.Idx}");
        return 0;
    }

    /// <summary>The first treasure that fits the slot, worn or not.</summary>
    public Equip? GetEquipCurWear(Equip.PosType slot) => GetEquipAllList(false).Find(equip => equip.EquipPos == slot) is { } equip ? Copy(equip) : null;

    /// <summary>The runes set into a formation's three places, or none when that kind has no places yet.</summary>
    public Rune?[]? GetRuneAssemInfo(Rune.RuneSubType subType)
    {
        if (!FormatAccessor.RuneDic.TryGetValue(subType, out var ids)) return null;
        var runes = new Rune?[3];
        for (var i = 0; i < runes.Length && i < ids.Count; i++) runes[i] = mRuneInventory.GetGoodsById(ids[i]) is Rune rune ? Copy(rune) : null;
        return runes;
    }

    public int GetHeroLuk() => (PlayerData.Hero.MyHero?.Luk ?? 0) + PlayerData.GetMedicineAddLuk() + PlayerData.GetBookSpellLuk() + PlayerData.GetGodAddLuk();

    /// <summary>A copy of the player's hero with every bonus applied.</summary>
    public Hero GetHeroWithProperties()
    {
        var hero = PlayerData.Hero.MyHero is { } own ? Copy(own) : new Hero();
        var general = PromTypeTool.CombinePromMap([PlayerData.GetMedicineProm(), LSpell.GetBookSpellProm(GetAllSpellInInventoryNoCopy()),
            CompanionAccessor.GetCompanionPromAddtion(), PlayerData.GetSagePromAddition()]);
        hero.Properties(GetEquipAssemInfo(), GetSpellAssemList(), GetPetAssemInfo(), general, FormatAccessor.GetFormatPromAddtion(), FormatAccessor.GetNimbusPromAddtion(),
            PlayerData.GetGodProm(), PlayerData.GetCampProm(), FormatAccessor.GetRuleProm(), ReinAccessor.GetReinTalentPromAddtion(), PlayerData.Level);
        return hero;
    }
}
