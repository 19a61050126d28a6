/*
 * Tracks which goods are worn and works out the hero's properties from them. A slot array in
 * PlayerData holds bag positions, with -1 for an empty slot, and the goods carry a worn flag of
 * their own; ChangeSlot and the batch snapshot update both together, and they must agree. The
 * positions mean something only for the current inventories, so the bag has to be loaded before
 * these messages are applied. The getters resolve slots into copies, and GetHeroWithProperties
 * feeds those with the other bonuses into a copy of the hero.
 */
namespace Client;

/// <summary>What the player wears, runes and prepared spells, and the hero with everything that they bring.</summary>
public sealed partial class PlayerPrefsBridge
{
    /// <summary>
    /// These sizes fix the length of the arrays that the getters return. ChangeSlot checks against
    /// the length of the slot array itself.
    /// </summary>
    const int SpellSlots = 6;
    const int EquipSlots = 6;
    const int PetSlots = 3;

    void RegisterLoadout()
    {
        Register(NetCode_S.SnapshotSpells, S2C_SnapshotSpells);
        Register(NetCode_S.SnapshotEquips, S2C_SnapshotEquips);
        Register(NetCode_S.SnapshotEquipPet, S2C_SnapshotEquipPet);
        Register(NetCode_S.SnapshotBatchAssem, S2C_SnapshotBatchAssem);
        Register(NetCode_S.SnapshotPet, S2C_SnapshotPet);
        Register(NetCode_S.SnapshotRune, S2C_SnapshotRune);
        Register(NetCode_S.SnapshotRuneWater, S2C_SnapshotRunWater);
        Register(NetCode_S.SnapshotRuneInventory, S2C_SnapshotRuneInventory);
        Register(NetCode_S.SnapshotRuneWaterInventory, S2C_SnapshotRuneWaterInventory);
        Register(NetCode_S.SnapshotPrepareSpell, S2C_SnapshotPrepareSpell);
    }

    /// <summary>A spell's new level or form at its position, or a change of what a slot holds.</summary>
    public void S2C_SnapshotSpells(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotSpells(reader);
        // Equal positions with a spell id mean growth in place: 3 and 3 with an id is growth, 7
        // and 3 is a change of slot. Without a spell held at that position the message is treated
        // as a slot change too.
        var hasGrown = change.InventoryPosOld == change.InventoryPos && change.SpellId != 0;
        if (hasGrown && mSpellInventory.GetGoodsByPos(change.InventoryPos) is { } held)
        {
            // Set before the table lookup, so the held spell has its new level even when the new
            // id has no row.
            held.CurLevel = change.curLevel;
            if (Table<Spell>.Copy(change.SpellId) is not { } now)
                return;
            // A table copy knows neither the player's level nor whether the spell is worn, so both
            // are carried over. The position stays the same, which keeps the slot pointing at the
            // spell.
            now.CurLevel = change.curLevel;
            now.IsEquip = held.IsEquip;
            mSpellInventory.ReplaceGoodsOnPos(now, change.InventoryPos);
        }
        else
            ChangeSlot(
                PlayerData.SpellList,
                change.EquipPos,
                change.InventoryPos,
                change.InventoryPosOld,
                "技能",
                mSpellInventory.GetGoodsByPos,
                (spell, worn) => spell.IsEquip = worn
            );
    }

    public void S2C_SnapshotEquips(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotEquips(reader);
        ChangeSlot(
            PlayerData.EquipList,
            change.EquipPos,
            change.InventoryPos,
            change.InventoryPosOld,
            "法宝",
            pos => (Equip?)mEquipsInventory.GetGoodsByPos(pos),
            (equip, worn) => equip.IsEquip = worn
        );
    }

    public void S2C_SnapshotEquipPet(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotEquipPet(reader);
        ChangeSlot(
            PlayerData.PetList,
            change.EquipPos,
            change.InventoryPos,
            change.InventoryPosOld,
            "宠物",
            pos => (Pet?)mPetsInventory.GetGoodsByPos(pos),
            (pet, worn) => pet.IsEquiped = worn
        );
    }

    /// <summary>Puts the goods at a position into a slot, or empties the slot when the position is -1.</summary>
    static void ChangeSlot<T>(int[] slots, int slot, int pos, int oldPos, string kind, Func<int, T?> at, Action<T, bool> wear)
        where T : class
    {
        var old = at(oldPos);
        // When a slot is emptied there is no new position, so the old goods take its place in the
        // check. With pos -1 and oldPos 4, the goods at 4 must exist; they are then marked as not
        // worn and the slot becomes -1.
        var now = pos == -1 ? old : at(pos);
        if (now == null)
        {
            TDebug.LogError($"服务器同步{kind}信息，在背包没有找到该位置{pos}有{kind}");
            return;
        }

        // The old goods are cleared before the new ones are marked. If both positions are the
        // same, the reverse order would end with worn goods flagged as not worn.
        if (old != null)
            wear(old, false);
        if (pos != -1)
            wear(now, true);
        // The flags have changed by now, whatever the slot. One past the end is logged, a negative
        // one is passed over silently, and neither writes to the array.
        if (slot >= slots.Length)
            TDebug.LogWarning($"no slot {slot} for {kind}");
        else if (slot >= 0)
            slots[slot] = pos;
    }

    public void S2C_SnapshotBatchAssem(Wire reader)
    {
        var worn = MessageBridge.Instance.S2C_SnapshotBatchAssem(reader);
        PlayerData.SpellList = worn.SpellList;
        PlayerData.EquipList = worn.EquipList;
        PlayerData.PetList = worn.PetList;
        // The message brings only positions, so the flags are rebuilt for the whole inventory:
        // with worn positions [5, -1], the spell at 5 is flagged and the others are cleared. This
        // also clears goods that were worn before.
        for (var i = 0; i < mSpellInventory.GetListLength(); i++)
            mSpellInventory.GetGoodsByPos(i)?.IsEquip = worn.SpellList.Contains(i);
        for (var i = 0; i < mEquipsInventory.GetListLength(); i++)
            ((Equip?)mEquipsInventory.GetGoodsByPos(i))?.IsEquip = worn.EquipList.Contains(i);
        for (var i = 0; i < mPetsInventory.GetListLength(); i++)
            ((Pet?)mPetsInventory.GetGoodsByPos(i))?.IsEquiped = worn.PetList.Contains(i);
        // Raised last, so listeners find slots and flags already in agreement.
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotAssem);
    }

    /// <summary>A new pet, or a held one that has grown: its level rises, or its form changes.</summary>
    public void S2C_SnapshotPet(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotPet(reader);
        if (change.Idx < 1)
            return;
        // Read before AddPet puts the new pet on this position, since the old one decides between
        // new, risen and changed. The same id counts as a level gained, another id as an
        // evolution.
        var held = (Pet?)mPetsInventory.GetGoodsByPos(change.Pos);
        if (held != null)
            FreshAchieveProgress(
                held.Idx == change.Idx ? AchievementAccessor.ClientCountType.LevelUpPet : AchievementAccessor.ClientCountType.EvolvePet,
                1
            );

        if (Table<Pet>.Copy(change.Idx) is not { } pet)
            return;
        // The new copy takes its level from the message and its worn flag from the pet it
        // replaces; a new pet starts as not worn.
        pet.CurLevel = change.Level;
        pet.IsEquiped = held is { IsEquiped: true };
        if (held == null)
            GuideMgr.Instance.AddOnceBadge(OnceBadgeType.NewPet, change.Idx);
        AddPet(pet, change.Pos);
    }

    public void S2C_SnapshotRune(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotRune(reader);
        // An id or a number below 1 removes the rune by its id; runes are named by id here and not
        // by position.
        if (change.Idx < 1 || change.Num < 1)
            RemoveRuneByIdx(change.Idx);
        else if (RuneStack(change.Idx, change.Num) is { } rune)
            AddRune(rune);
        TDebug.LogFormat("服务器主动同步符文信息|符文,id:{0} ,数量:{1}", change.Idx, change.Num);
    }

    public void S2C_SnapshotRunWater(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotRuneWater(reader);
        if (change.Idx < 1 || change.Num < 1)
            RemoveRuneWaterByIdx(change.Idx);
        else if (RuneStack(change.Idx, change.Num) is { } water)
            AddRuneWater(water);
        TDebug.LogFormat("服务器主动同步符水信息|符水,id:{0} ,数量:{1}", change.Idx, change.Num);
    }

    /// <summary>
    /// Null when the table has no such row; the assignment is then skipped, and the callers add
    /// nothing.
    /// </summary>
    static Rune? RuneStack(int id, int number)
    {
        var rune = Table<Rune>.Copy(id);
        rune?.CurNum = number;
        return rune;
    }

    public void S2C_SnapshotRuneInventory(Wire reader)
    {
        foreach (var rune in MessageBridge.Instance.S2C_SnapshotRuneInventory(reader).RuneInventory)
            AddRune(rune);
        // Set after the entries are in, and also when the list was empty, so it tells that the
        // runes have arrived and not that there are some.
        IsRuneInventoryInit = true;
    }

    public void S2C_SnapshotRuneWaterInventory(Wire reader)
    {
        foreach (var water in MessageBridge.Instance.S2C_SnapshotRuneWaterInventory(reader).RuneWaterInventory)
            AddRuneWater(water);
        IsRuneWaterInventoryInit = true;
    }

    public void S2C_SnapshotPrepareSpell(Wire reader)
    {
        FormatAccessor.PrepareInited = true;
        // Only the types named in the message are replaced; the others keep their positions. The
        // data lives in FormatAccessor, so a format snapshot that replaces the accessor replaces
        // this too.
        foreach (var (type, positions) in MessageBridge.Instance.S2C_SnapshotPrepareSpell(reader).PrepareDict)
            FormatAccessor.PrepareSpellDict[type] = positions;
    }

    /// <summary>One entry for each slot; an empty slot holds none.</summary>
    static T?[] InSlots<T>(int[] positions, int slots, Func<int, T?> at)
        where T : class
    {
        var worn = new T?[slots];
        // Stops at the shorter length. For three slots and positions [4, -1] the result is the
        // goods at 4, null, null. The -1 is skipped so that an empty slot is not looked up and
        // logged as missing.
        for (var i = 0; i < slots && i < positions.Length; i++)
            if (positions[i] != -1)
                worn[i] = at(positions[i]);
        return worn;
    }

    public Spell?[] GetSpellAssemInfo() => InSlots(PlayerData.SpellList, SpellSlots, GetSpellByPosInInventory);

    public Equip?[] GetEquipAssemInfo() => InSlots(PlayerData.EquipList, EquipSlots, GetEquipByPosInInventory);

    public Pet?[] GetPetAssemInfo() => InSlots(PlayerData.PetList, PetSlots, pos => GetPetByPosInventory(pos, true));

    /// <summary>
    /// Empty slots are left out, so the index is not the slot; GetSpellAssemInfo keeps it. A
    /// position without a spell still adds a null entry.
    /// </summary>
    public List<Spell?> GetSpellAssemList() => [.. from pos in PlayerData.SpellList where pos != -1 select GetSpellByPosInInventory(pos)];

    /// <summary>
    /// The slot must lie within PlayerData.SpellList, or the access throws.
    /// </summary>
    public Spell? GetSpellCurWear(int slot) => GetSpellByPosInInventory(PlayerData.SpellList[slot]);

    /// <summary>The slot that a spell is worn in.</summary>
    public int GetSpellPosInEquiped(Spell spell)
    {
        // Compared by id, because the worn spells are copies and would never be the same object as
        // the one passed in.
        var slot = Array.FindIndex(GetSpellAssemInfo(), worn => worn?.Idx == spell.Idx);
        if (slot >= 0)
            return slot;
        TDebug.LogError($"在技能装备栏中未查询到技能{spell.Idx}");
        return 0;
    }

    /// <summary>The first treasure that fits the slot, worn or not.</summary>
    public Equip? GetEquipCurWear(Equip.PosType slot) =>
        GetEquipAllList(false).Find(equip => equip.EquipPos == slot) is { } equip ? Copy(equip) : null;

    /// <summary>Wherever it comes from: incomes are paid by all of it.</summary>
    public int GetHeroLuk() => GetHeroWithProperties().Luk;

    /// <summary>A copy of the player's hero with every bonus applied.</summary>
    public Hero GetHeroWithProperties()
    {
        // Works on a copy so that the bonuses do not end up in the player's own hero. Without one,
        // a blank hero receives them.
        var hero = PlayerData.Hero.MyHero is { } own ? Copy(own) : new Hero();
        // Merges four general sources into one map. The spell bonus is given the whole inventory,
        // so it is not limited to worn spells.
        var general = PromTypeTool.CombinePromMap([
            PlayerData.GetMedicineProm(),
            LSpell.GetBookSpellProm(GetAllSpellInInventoryNoCopy()),
            CompanionAccessor.GetCompanionPromAddtion(),
            PlayerData.GetSagePromAddition(),
        ]);
        // Recomputed on every call from the current state, so nothing has to be refreshed when the
        // loadout changes, but a caller that needs several values should keep the hero it got.
        hero.Properties(
            GetEquipAssemInfo(),
            GetSpellAssemList(),
            GetPetAssemInfo(),
            PlayerData.Level,
            general,
            FormatAccessor.GetFormatPromAddtion(ChildAccessor.ChildDic),
            FormatAccessor.GetNimbusPromAddtion(),
            PlayerData.GetGodProm(),
            PlayerData.GetCampProm(),
            FormatAccessor.GetRuleProm(),
            ReinAccessor.GetReinTalentPromAddtion()
        );
        return hero;
    }
}
