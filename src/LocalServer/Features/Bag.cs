/*
 * Handles what players do with their goods: selling, using, wearing, listing runes, and two
 * commands that give goods or levels. Requests are checked first and changed afterwards, so a
 * refusal by these checks leaves the player as before. What is worn is a position in the
 * inventory, stored by slot, with -1 for an empty slot. The Wear methods look at the slot with
 * Slot and at the thing with a Fits of its kind; only the whole outfit turns a refusal into a
 * false result instead of passing it on.
 */
using ItemEffect = Shared.Item.ItemEffectType;

namespace LocalServer;

/// <summary>Goods sold, used and worn.</summary>
static class Bag
{
    [Answers]
    static S2C_SellItem Sell(Player player, C2S_SellItem request)
    {
        if (Table<Item>.Rows.GetValueOrDefault(request.Idx) is not { CanSell: true } item || request.Num < 1)
            throw Refusal.Wrong;
        // Taken before the gold is paid, so if this throws nothing has been earned.
        player.TakeItem(request.Idx, request.Num);
        var gold = Player.Total(item.SellPrice, request.Num);
        player.Gain(WealthType.Gold, gold);
        return new()
        {
            ItemID = request.Idx,
            Num = request.Num,
            Gold = gold,
        };
    }

    [Answers]
    static S2C_SellEquip Sell(Player player, C2S_SellEquip request)
    {
        // A position named twice must be paid once: 3, 3, 5 sells two pieces. All of them are
        // checked before the first is removed.
        var positions = request.SellEquipList.Distinct().ToList();
        if (positions.Exists(at => player.EquipAt(at) == null))
            throw new Refusal(GLOBAL_WARN_CODE_ZHUANG_BEI_WEI_YONG_YOU);
        if (positions.Exists(player.EquipSlots.Contains))
            throw new Refusal(LOBBY_WARN_ZHUANG_BEI_BU_NENG_CHU_SHOU);
        // Added up as long and held at int.MaxValue, so that many dear pieces cannot overflow. It
        // has to come before the removal, since the prices are read from the positions.
        var gold = (int)Math.Min(int.MaxValue, positions.Sum(at => (long)player.EquipAt(at)!.Sell));
        positions.ForEach(player.RemoveEquip);
        player.Gain(WealthType.Gold, gold);
        return new() { SellNum = positions.Count, Gold = gold };
    }

    [Answers]
    static S2C_UseItem Use(Player player, C2S_UseItem request)
    {
        var id = request.Idx;
        var num = request.Num;
        if (Table<Item>.Rows.GetValueOrDefault(id) is not { } item || !item.CanUse() || num < 1 || num > 1 && !item.CanBatchUse)
            throw Refusal.Wrong;
        player.NeedsItem(id, num);
        if (player.Level < item.MinUseLevel)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_BU_ZU);
        // Both limits are inclusive: with 20 and 30 the item works from level 20 to level 30. A
        // MaxUseLevel of 0 means no upper limit.
        if (item.MaxUseLevel > 0 && player.Level > item.MaxUseLevel)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);
        // How many were eaten so far, counted for each item. With OwnNum 5 and 3 eaten, 2 more are
        // allowed and 3 are refused; an OwnNum of 0 sets no limit.
        var eaten = player.Eaten.GetValueOrDefault(id);
        if (item is { EffectType: ItemEffect.AddProm, OwnNum: > 0 } && eaten + num > item.OwnNum)
            throw new Refusal(GLOBAL_WARN_CODE_DENG_JI_YI_MAN);

        // The checks are done, so from here on the item is spent and its effect follows. Put a new
        // condition above this line.
        player.TakeItem(id, num);
        GoodsDrop[] goods = [];
        switch (item.EffectType)
        {
            case ItemEffect.Loot:
                goods = player.GiveLoot([.. Enumerable.Repeat(item.EffectMisc[0], num)]);
                break;
            case ItemEffect.AddProm:
                player.Changed(PlayerAttribute.PlayerEatMedicine, id, player.Eaten[id] = eaten + num);
                break;
            case ItemEffect.ChangeSex:
                player.Sex = player.Sex == Hero.Sex.Male ? Hero.Sex.Female : Hero.Sex.Male;
                player.Changed(PlayerAttribute.Sex, (int)player.Sex, player.HeroIdx);
                break;
            case ItemEffect.AddCrossGold:
                goods = player.Give(GoodsDrop.CreateWealth(WealthType.CrossGold, Player.Total(item.EffectMisc[0], num)));
                break;
            case ItemEffect.AddVipTime:
                player.AddCardDays(item.EffectMisc[0] * num);
                break;
        }
        return new()
        {
            ItemIdx = id,
            Num = num,
            GoodsList = goods,
        };
    }

    // ---- what is worn

    [Answers]
    static S2C_EquipSpell Wear(Player player, C2S_EquipSpell request)
    {
        var slot = request.EquipPos;
        var at = request.InventoryPos;
        // Also the check of the slot number: it throws before anything changes. The old position
        // is needed for the snapshot below.
        var old = Slot(player.SpellSlots, slot);
        if (at != -1)
            Fits(player, player.SpellAt(at), slot);
        // Several slots take the same kind of spell, so one spell could otherwise be worn twice.
        // Equipment and pets need no such check, because their Fits allows a single slot for each
        // piece.
        if (at != -1 && player.SpellSlots.Contains(at))
            throw new Refusal(GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO);
        player.SpellSlots[slot] = at;
        player.Send(
            new S2C_SnapshotSpells
            {
                EquipPos = slot,
                InventoryPos = at,
                InventoryPosOld = old,
            }
        );
        return new() { EquipPos = slot };
    }

    [Answers]
    static S2C_EquipEquip Wear(Player player, C2S_EquipEquip request)
    {
        var slot = request.EquipPos;
        var at = request.InventoryPos;
        var old = Slot(player.EquipSlots, slot);
        if (at != -1)
            Fits(player, player.EquipAt(at), slot);
        player.EquipSlots[slot] = at;
        player.Send(
            new S2C_SnapshotEquips
            {
                EquipPos = slot,
                InventoryPos = at,
                InventoryPosOld = old,
            }
        );
        return new() { EquipPos = slot };
    }

    [Answers]
    static S2C_EquipPet Wear(Player player, C2S_EquipPet request)
    {
        var slot = request.EquipPos;
        var at = request.InventoryPos;
        var old = Slot(player.PetSlots, slot);
        if (at != -1)
            Fits(player, player.PetAt(at), slot);
        player.PetSlots[slot] = at;
        player.Send(
            new S2C_SnapshotEquipPet
            {
                EquipPos = slot,
                InventoryPos = at,
                InventoryPosOld = old,
            }
        );
        return new() { EquipPos = slot };
    }

    /// <summary>A whole outfit at once. A part that does not fit stays as it was.</summary>
    [Answers]
    static S2C_BatchAssem Wear(Player player, C2S_BatchAssem request)
    {
        // Each of the three kinds succeeds or fails as a whole and apart from the others. The
        // snapshot that follows carries the slots as they then are, whatever was refused.
        var reply = new S2C_BatchAssem
        {
            EquipSpellResult = Wear(player.SpellSlots, request.SpellList, (at, slot) => Fits(player, player.SpellAt(at), slot)),
            EquipEquipResult = Wear(player.EquipSlots, request.EquipList, (at, slot) => Fits(player, player.EquipAt(at), slot)),
            EquipPetResult = Wear(player.PetSlots, request.PetList, (at, slot) => Fits(player, player.PetAt(at), slot)),
        };
        player.Send(
            new S2C_SnapshotBatchAssem
            {
                SpellList = player.SpellSlots,
                EquipList = player.EquipSlots,
                PetList = player.PetSlots,
            }
        );
        return reply;
    }

    /// <summary>
    /// Checks everything and only then writes, so one misfit leaves all slots of this kind
    /// unchanged and gives false. Wanted 4, 255, 7 becomes 4, -1, 7, and the -1 passes without a
    /// call to fits.
    /// </summary>
    static bool Wear(int[] slots, int[] wanted, Action<int, int> fits)
    {
        // an empty slot comes as -1, or as 255 where it is sent as a byte
        int[] positions = [.. wanted.Select(at => at is 255 or -1 ? -1 : at)];
        // The list must cover every slot, and no position may come twice; empty slots are left out
        // of that count.
        if (positions.Length != slots.Length || positions.Where(at => at >= 0).GroupBy(at => at).Any(g => g.Count() > 1))
            return false;
        try
        {
            foreach (var (slot, at) in positions.Index())
                if (at >= 0)
                    fits(at, slot);
        }
        catch (Refusal)
        {
            return false;
        }
        // Copies into the player's own array, as the caller handed over the array itself and gets
        // no other back.
        positions.CopyTo(slots, 0);
        return true;
    }

    /// <summary>
    /// The cast turns a negative slot into a very large number, so one comparison catches both
    /// ends: -1 becomes 4294967295 and is refused.
    /// </summary>
    static int Slot(int[] slots, int slot) => (uint)slot < slots.Length ? slots[slot] : throw Refusal.Wrong;

    static void Fits(Player player, Spell? spell, int slot)
    {
        if (spell == null)
            throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU);
        if (spell.Type != KindIn(slot))
            throw Refusal.Wrong;
        player.NeedsLevel(spell.Level);
    }

    /// <summary>The spells that a slot takes.</summary>
    public static Spell.SpellTypeEnum KindIn(int slot) =>
        (Spell.PosType)slot switch
        {
            <= Spell.PosType.Atk3 => Spell.SpellTypeEnum.Atk,
            <= Spell.PosType.Def2 => Spell.SpellTypeEnum.Def,
            _ => Spell.SpellTypeEnum.Mental,
        };

    static void Fits(Player player, Equip? equip, int slot)
    {
        if (equip == null)
            throw new Refusal(GLOBAL_WARN_CODE_ZHUANG_BEI_WEI_YONG_YOU);
        if ((int)equip.EquipPos != slot)
            throw Refusal.Wrong;
        player.NeedsLevel(equip.Level);
    }

    public static void Fits(Player player, Pet? pet, int slot)
    {
        if (pet == null)
            throw new Refusal(GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU);
        if ((int)pet.Type != slot)
            throw Refusal.Wrong;
        player.NeedsLevel(pet.TakeLevel);
    }

    // ---- runes

    [Pulls(PullInfoType.RuneInventory)]
    static void Runes(Player player, int idx) => player.Send(new S2C_SnapshotRuneInventory { RuneInventory = Runes(player, water: false) });

    [Pulls(PullInfoType.RuneWaterInventory)]
    static void Water(Player player, int idx) =>
        player.Send(new S2C_SnapshotRuneWaterInventory { RuneWaterInventory = Runes(player, water: true) });

    /// <summary>
    /// Both kinds share one dictionary on the player, and IsWater tells them apart by the id alone.
    /// </summary>
    static Rune[] Runes(Player player, bool water) =>
        [.. player.Runes.Where(r => Player.IsWater(r.Key) == water).Select(r => new Rune { Idx = r.Key, CurNum = r.Value })];

    // ---- commands

    [Command("give PLAYER GOODS [NUMBER]   GOODS: an id, or gold jade potential exp nimbus merit sage talk")]
    static void Give(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        var num = words.Length > 2 ? int.Parse(words[2]) : 1;
        var currency = words[1] switch
        {
            "gold" => WealthType.Gold,
            "jade" => WealthType.Diamond,
            "potential" => WealthType.Potentail,
            "exp" => WealthType.Exp,
            "nimbus" => WealthType.Nimbus,
            "merit" => WealthType.CrossGold,
            "sage" => WealthType.SagePoint,
            "talk" => WealthType.GoodsChat,
            _ => WealthType.None,
        };
        if (currency != WealthType.None)
        {
            // Shows the amount that Gain returned, which need not be the number asked for.
            Tell(player, GoodsDrop.CreateWealth(currency, (int)player.Gain(currency, num)));
            return;
        }
        var id = int.Parse(words[1]);
        // The leading digits of an id name its kind: 1203000005 / 1000000 is 1203, an item. The id
        // must also be a row of that kind's table; otherwise the kind stays None and the command
        // fails below without giving anything.
        var kind = (id / 1_000_000) switch
        {
            1101 when Exists<Spell>() => LootType.spell,
            1202 when Exists<Equip>() => LootType.Equip,
            1203 when Exists<Item>() => LootType.Item,
            1205 when Exists<Pet>() => LootType.Pet,
            1302 when Exists<Recipe>() => LootType.Drawing,
            1207 when Exists<Rune>() => Player.IsWater(id) ? LootType.RuneWater : LootType.Rune,
            1402 when Exists<HeadIcon>() => LootType.HeadIcon,
            _ => LootType.None,
        };
        // Loot is rolled out by GiveLoot and has no kind here, so it leaves before the check for
        // None. The number is not used.
        if (id / 1_000_000 == 1301)
        {
            player.GiveLoot(id);
            return;
        }
        if (kind == LootType.None)
            throw new ArgumentException($"no goods {id}");
        player.Give(new GoodsDrop(id, num, kind));
        Tell(player, new(id, num, kind));

        bool Exists<TRow>()
            where TRow : DescObject, new() => Table<TRow>.Rows.ContainsKey(id);
    }

    static void Tell(Player player, GoodsDrop drop) =>
        player.Send(new S2C_GetLoot { ActionType = Loot.LootActionType.Recipe, GoodsList = [drop] });

    /// <summary>
    /// Goes up level by level through Rise, at most to max_level, and never down: asking for 20 at
    /// level 30 leaves the level alone. The experience is set in either case, to the amount for the
    /// level below the one reached, so at level 30 it is that of 29.
    /// </summary>
    [Command("level PLAYER LEVEL")]
    static void Raise(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        var level = int.Parse(words[1]);
        while (player.Level < Math.Min(level, GameConstUtils.max_level))
            player.Rise();
        player.Exp = HeroLevelUp.GetLevelAmountExp(player.Level - 1);
        player.Changed(PlayerAttribute.Exp, player.Exp);
    }
}
