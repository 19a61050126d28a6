namespace Client;

/// <summary>Keeps the player's goods and what is worn of them in step with the server, which names goods by their position.</summary>
public sealed partial class PlayerPrefsBridge
{
    void RegisterInventory()
    {
        Register(NetCode_S.SnapshotInventory, S2C_SnapshotInventory);
        Register(NetCode_S.SnapshotSpells, S2C_SnapshotSpells);
        Register(NetCode_S.SnapshotEquips, S2C_SnapshotEquips);
        Register(NetCode_S.SnapshotItem, S2C_SnapshotItem);
        Register(NetCode_S.SnapshotSpellObtain, S2C_SnapshotSpellObtain);
        Register(NetCode_S.SnapshotAuxSkill, S2C_SnapshotAuxSkill);
        Register(NetCode_S.SnapshotAddEquip, S2C_SnapshotAddEquip);
        Register(NetCode_S.SnapshotAddRecipe, S2C_SnapshotAddRecipe);
        Register(NetCode_S.SnapshotPet, S2C_SnapshotPet);
        Register(NetCode_S.SnapshotEquipPet, S2C_SnapshotEquipPet);
        Register(NetCode_S.SnapshotRuneWaterInventory, S2C_SnapshotRuneWaterInventory);
        Register(NetCode_S.SnapshotRuneInventory, S2C_SnapshotRuneInventory);
        Register(NetCode_S.SnapshotRuneWater, S2C_SnapshotRunWater);
        Register(NetCode_S.SnapshotRune, S2C_SnapshotRune);
        Register(NetCode_S.SnapshotPrepareSpell, S2C_SnapshotPrepareSpell);
        Register(NetCode_S.SnapshotFairyMapPlayer, S2C_SnapshotFairyMapPlayer);
        Register(NetCode_S.SnapshotBatchAssem, S2C_SnapshotBatchAssem);
        Register(NetCode_S.SnapshotBattleRecord, S2C_SnapshotBattleRecord);
    }

    /// <summary>The whole bag. Every entry keeps its position, also one that this client has no row for: later requests name goods by it.</summary>
    public void S2C_SnapshotInventory(Wire reader)
    {
        var bag = MessageBridge.Instance.S2C_SnapshotInventory(reader);
        TDebug.LogFormat("同步背包|技能:{0},装备:{1},道具:{2},配方:{3}",
            bag.SpellInventory.Length, bag.EquipInventory.Length, bag.ItemInventory.Length, bag.RecipeInventory.Length);

        mSpellInventory = new();
        for (var i = 0; i < bag.SpellInventory.Length; i++) mSpellInventory.AddGoodsOnPos(bag.SpellInventory[i], i);
        mItemsInventory = Filled(InventoryList.InventoryType.Items, bag.ItemInventory);
        mEquipsInventory = Filled(InventoryList.InventoryType.Equips, bag.EquipInventory);
        mPetsInventory = Filled(InventoryList.InventoryType.Pets, bag.PetList);
        mRecipesInventory = Filled(InventoryList.InventoryType.Recipes, bag.RecipeInventory);

        static InventoryList Filled(InventoryList.InventoryType type, DescObject?[] goods)
        {
            var list = new InventoryList(type);
            for (var i = 0; i < goods.Length; i++) list.AddGoodsOnPos(goods[i], i);
            return list;
        }
    }

    /// <summary>A spell's new level or form at its position, or a change of what a slot holds.</summary>
    public void S2C_SnapshotSpells(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotSpells(reader);
        if (change.InventoryPosOld == change.InventoryPos && change.SpellId != 0 && mSpellInventory.GetGoodsByPos(change.InventoryPos) is { } held)
        {
            held.CurLevel = change.curLevel;
            if (LSpell.SpellFetcher.GetSpellByCopy(change.SpellId) is not { } now) return;
            (now.CurLevel, now.IsEquip) = (change.curLevel, held.IsEquip);
            mSpellInventory.ReplaceGoodsOnPos(now, change.InventoryPos);
        }
        else ChangeSlot(PlayerData.SpellList, change.EquipPos, change.InventoryPos, change.InventoryPosOld, "技能",
            mSpellInventory.GetGoodsByPos, (spell, worn) => spell.IsEquip = worn);
    }

    public void S2C_SnapshotEquips(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotEquips(reader);
        ChangeSlot(PlayerData.EquipList, change.EquipPos, change.InventoryPos, change.InventoryPosOld, "法宝",
            pos => (Equip?)mEquipsInventory.GetGoodsByPos(pos), (equip, worn) => equip.IsEquip = worn);
    }

    public void S2C_SnapshotEquipPet(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotEquipPet(reader);
        ChangeSlot(PlayerData.PetList, change.EquipPos, change.InventoryPos, change.InventoryPosOld, "宠物",
            pos => (Pet?)mPetsInventory.GetGoodsByPos(pos), (pet, worn) => pet.IsEquiped = worn);
    }

    /// <summary>Puts the goods at a position into a slot, or empties the slot when the position is -1.</summary>
    static void ChangeSlot<T>(int[] slots, int slot, int pos, int oldPos, string kind, Func<int, T?> at, Action<T, bool> wear) where T : class
    {
        var old = at(oldPos);
        var now = pos == -1 ? old : at(pos);
        if (now == null) { TDebug.LogError($"服务器同步{kind}信息，在背包没有找到该位置{pos}有{kind}"); return; }

        if (old != null) wear(old, false);
        if (pos != -1) wear(now, true);
        if (slot >= slots.Length) TDebug.LogWarning($"no slot {slot} for {kind}");
        else if (slot >= 0) slots[slot] = pos;
    }

    public void S2C_SnapshotBatchAssem(Wire reader)
    {
        var worn = MessageBridge.Instance.S2C_SnapshotBatchAssem(reader);
        PlayerData.SpellList = worn.SpellList;
        PlayerData.EquipList = worn.EquipList;
        PlayerData.PetList = worn.PetList;
        for (var i = 0; i < mSpellInventory.GetListLength(); i++) mSpellInventory.GetGoodsByPos(i)?.IsEquip = worn.SpellList.Contains(i);
        for (var i = 0; i < mEquipsInventory.GetListLength(); i++) ((Equip?)mEquipsInventory.GetGoodsByPos(i))?.IsEquip = worn.EquipList.Contains(i);
        for (var i = 0; i < mPetsInventory.GetListLength(); i++) ((Pet?)mPetsInventory.GetGoodsByPos(i))?.IsEquiped = worn.PetList.Contains(i);
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotAssem);
    }

    public void S2C_SnapshotItem(Wire reader)
    {
        foreach (var change in MessageBridge.Instance.S2C_SnapshotItem(reader).ItemList)
        {
            if (change.Idx < 1 || change.Num < 1) RemoveItemByPos(change.Pos);
            else if (Item.ItemFetcher.GetItemByCopy(change.Idx) is { } item)
            {
                item.CurNum = change.Num;
                AddItemOnPos(item, change.Pos);
            }
            TDebug.LogFormat("同步道具信息|道具下标:{0},id:{1} ,数量:{2}", change.Pos, change.Idx, change.Num);
        }
    }

    public void S2C_SnapshotAddEquip(Wire reader)
    {
        foreach (var (pos, id) in MessageBridge.Instance.S2C_SnapshotAddEquip(reader).EquipDict)
        {
            if (id < 1)
            {
                if (RemovEquipByPos(pos) == null) TDebug.LogError($"移除装备失败，[{pos}]位置为空");
            }
            else if (Equip.EquipFetcher.GetEquipByCopy(id) is { } equip) AddEquip(equip, pos);
            TDebug.LogFormat("同步装备信息|下标:{0},id:{1}", pos, id);
        }
    }

    public void S2C_SnapshotAddRecipe(Wire reader)
    {
        var id = MessageBridge.Instance.S2C_SnapshotAddRecipe(reader).Idx;
        if (id < 1) { TDebug.LogError("配方不能被移除"); return; }
        if (Recipe.RecipeFetcher.GetRecipeByCopy(id) is not { } recipe) return;
        GuideMgr.Instance.AddOnceBadge(OnceBadgeType.NewRecipe, id);
        AddRecipe(recipe);
    }

    public void S2C_SnapshotSpellObtain(Wire reader)
    {
        var obtained = MessageBridge.Instance.S2C_SnapshotSpellObtain(reader);
        if (obtained.Idx < 1) { TDebug.LogError("技能不能被移除"); return; }
        if (LSpell.SpellFetcher.GetSpellByCopy(obtained.Idx) is not { } spell) return;
        GuideMgr.Instance.AddOnceBadge(OnceBadgeType.NewSpell, obtained.Idx);
        AddSpellOnPos(spell, obtained.Pos);
    }

    /// <summary>A new pet, or a held one that has grown: its level rises, or its form changes.</summary>
    public void S2C_SnapshotPet(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotPet(reader);
        if (change.Idx < 1) return;
        var held = (Pet?)mPetsInventory.GetGoodsByPos(change.Pos);
        if (held != null)
            FreshAchieveProgress(held.Idx == change.Idx ? AchievementAccessor.ClientCountType.LevelUpPet : AchievementAccessor.ClientCountType.EvolvePet, 1);

        if (Pet.PetFetcher.GetPetByCopy(change.Idx) is not { } pet) return;
        (pet.CurLevel, pet.IsEquiped) = (change.Level, held is { IsEquiped: true });
        if (held == null) GuideMgr.Instance.AddOnceBadge(OnceBadgeType.NewPet, change.Idx);
        AddPet(pet, change.Pos);
    }

    public void S2C_SnapshotAuxSkill(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotAuxSkill(reader);
        var skills = PlayerData.AuxSkillList;
        if (change.Pos >= skills.Length) { TDebug.LogWarning($"no life skill {change.Pos}"); return; }
        if (skills[change.Pos]?.Level != change.Level && AuxSkillLevel.AuxSkillFetcher.GetAuxSkilleByCopy(change.Level, (AuxSkillLevel.SkillType)change.Pos) is { } row)
            skills[change.Pos] = row;
        skills[change.Pos]?.CurProficiency = change.CurProficiency;
        TDebug.LogFormat("同步生活技能信息|技能位置:{0},技能等级:{1},当前熟练度:{2}", change.Pos, change.Level, change.CurProficiency);
    }

    public void S2C_SnapshotRune(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotRune(reader);
        if (change.Idx < 1 || change.Num < 1) RemoveRuneByIdx(change.Idx);
        else if (RuneStack(change.Idx, change.Num) is { } rune) AddRune(rune);
        TDebug.LogFormat("服务器主动同步符文信息|符文,id:{0} ,数量:{1}", change.Idx, change.Num);
    }

    public void S2C_SnapshotRunWater(Wire reader)
    {
        var change = MessageBridge.Instance.S2C_SnapshotRuneWater(reader);
        if (change.Idx < 1 || change.Num < 1) RemoveRuneWaterByIdx(change.Idx);
        else if (RuneStack(change.Idx, change.Num) is { } water) AddRuneWater(water);
        TDebug.LogFormat("服务器主动同步符水信息|符水,id:{0} ,数量:{1}", change.Idx, change.Num);
    }

    static Rune? RuneStack(int id, int number)
    {
        var rune = Rune.RuneFetcher.GetRuneByCopy(id);
        rune?.CurNum = number;
        return rune;
    }

    public void S2C_SnapshotRuneInventory(Wire reader)
    {
        foreach (var rune in MessageBridge.Instance.S2C_SnapshotRuneInventory(reader).RuneInventory) AddRune(rune);
        IsRuneInventoryInit = true;
    }

    public void S2C_SnapshotRuneWaterInventory(Wire reader)
    {
        foreach (var water in MessageBridge.Instance.S2C_SnapshotRuneWaterInventory(reader).RuneWaterInventory) AddRuneWater(water);
        IsRuneWaterInventoryInit = true;
    }

    public void S2C_SnapshotPrepareSpell(Wire reader)
    {
        FormatAccessor.PrepareInited = true;
        foreach (var (type, positions) in MessageBridge.Instance.S2C_SnapshotPrepareSpell(reader).PrepareDict) FormatAccessor.PrepareSpellDict[type] = positions;
    }

    public void S2C_SnapshotFairyMapPlayer(Wire reader) => FairyMapPlayerList = MessageBridge.Instance.S2C_SnapshotFairyMapPlayer(reader).RankList;

    /// <summary>A record that is already held stays.</summary>
    public void S2C_SnapshotBattleRecord(Wire reader)
    {
        var record = MessageBridge.Instance.S2C_SnapshotBattleRecord(reader);
        if (string.IsNullOrEmpty(record.BattleRecordKey)) return;
        BattleRecordAcc.NewestRecord = record.BattleRecordKey;
        BattleRecordAcc.BattleRecordPool.TryAdd(record.BattleRecordKey, record.RecordStr);
        OnSnapShotHappend(PrefsSnapShotEventType.SnapshotBattleRecord);
    }
}
