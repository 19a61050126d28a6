/*
 * Follows inventories and worn slots through the snapshots that change them. The server names
 * goods by their position in a list, and a worn slot stores such a position, with -1 for an empty
 * slot. Lists must therefore keep duplicates and gaps exactly, or later messages would hit the
 * wrong thing. The tests send an inventory first, then the changes, and read both the slots and
 * the worn flags on the goods.
 */
namespace Client.Tests;

/// <summary>Goods and what is worn of them, as the server changes them by position.</summary>
public class HeldGoodsTests
{
    /// <summary>
    /// Row ids in the tables, in turn for spells, treasures, items and pets; those given to Row
    /// must exist there.
    /// </summary>
    const int Palm = 1101000010;
    const int Idle = 1101000011;
    const int Sweep = 1101020110;
    const int Soap = 1202001001;
    const int Fan = 1202001101;
    const int Spear = 1202001201;
    const int Shirt = 1203010101;
    const int Water = 1203010102;
    const int Paper = 1203010201;
    const int Crane = 1205000101;
    const int GrownCrane = 1205000102;

    static T Row<T>(int id)
        where T : DescObject, new() => Table<T>.Copy(id)!;

    static Item Stack(int id, int number)
    {
        var item = Row<Item>(id);
        item.CurNum = number;
        return item;
    }

    [Fact]
    public void Goods_keep_the_positions_that_the_server_counts_by()
    {
        using var game = new TestPlayer();
        game.Tell(new S2C_SnapshotInventory { SpellInventory = [Row<Spell>(Idle)], ItemInventory = [Stack(Paper, 1)] });
        // A second inventory replaces the first, so Idle and Paper are gone. The empty treasure at
        // position 0 has to stay, or Fan would move from 1 to 0.
        game.Tell(
            new S2C_SnapshotInventory
            {
                SpellInventory = [Row<Spell>(Palm), Row<Spell>(Palm), Row<Spell>(Sweep)], // one id twice
                EquipInventory = [new(), Row<Equip>(Fan)],
                ItemInventory = [Stack(Shirt, 2), Stack(Water, 3)],
            }
        );
        var state = game.State;
        Assert.Equal([Palm, Palm, Sweep], state.GetSpellAllList(isCopy: false).Select(spell => spell.Idx));
        Assert.Equal(
            (1, 2, 0),
            (state.GetEquipAllList(isCopy: false).FindIndex(equip => equip.Idx == Fan), state.GetItemNum(Shirt), state.GetItemNum(Paper))
        );
    }

    [Fact]
    public void A_spell_takes_the_slot_of_another_and_leaves_it_again()
    {
        using var game = new TestPlayer();
        game.Tell(new S2C_SnapshotInventory { SpellInventory = [Row<Spell>(Palm), Row<Spell>(Sweep)] });
        // The slot was empty before, hence -1 as the old position. The next call puts position 1
        // in place of 0, and the flag of the old spell must be cleared along with it.
        Wear(0, -1);
        Wear(1, 0);
        Assert.Equal((1, "False True"), (game.State.PlayerData.SpellList[2], Worn()));
        Assert.Equal([Sweep], game.State.GetSpellList(isWearList: true, isCopy: false).Select(spell => spell.Idx));

        // Old and new position are the same, so nothing changes places: the spell at position 1
        // gets a new id and level, and the slot shows them at once.
        game.Tell(
            new S2C_SnapshotSpells
            {
                SpellId = Sweep + 1,
                EquipPos = 2,
                InventoryPos = 1,
                InventoryPosOld = 1,
                curLevel = 4,
            }
        ); // it takes a higher form
        Assert.Equal((Sweep + 1, 4), (game.State.GetSpellCurWear(2)!.Idx, game.State.GetSpellCurWear(2)!.CurLevel));

        Wear(-1, 1);
        Assert.Equal((-1, "False False"), (game.State.PlayerData.SpellList[2], Worn()));

        void Wear(int pos, int old) =>
            game.Tell(
                new S2C_SnapshotSpells
                {
                    EquipPos = 2,
                    InventoryPos = pos,
                    InventoryPosOld = old,
                }
            );
        string Worn() => string.Join(' ', game.State.GetSpellAllList(isCopy: false).Select(spell => spell.IsEquip));
    }

    [Fact]
    public void A_saved_outfit_changes_all_slots_at_once()
    {
        using var game = new TestPlayer();
        game.Tell(
            new S2C_SnapshotInventory
            {
                SpellInventory = [Row<Spell>(Palm), Row<Spell>(Sweep)],
                EquipInventory = [Row<Equip>(Fan), Row<Equip>(Spear)],
                PetList = [Row<Pet>(Crane)],
            }
        );
        // Two treasures fill positions 0 and 1, so adding at 3 stretches the list to four.
        game.Tell(new S2C_SnapshotAddEquip { EquipDict = new() { [3] = Soap } }); // position 2 stays empty
        var told = 0;
        // Registered just before the batch, so that told counts that message alone: three lists
        // changed, one event.
        game.State.RegisterSnapShotHandler(PrefsSnapShotEventType.SnapshotAssem, () => told++);
        game.Tell(
            new S2C_SnapshotBatchAssem
            {
                SpellList = [1, -1, -1, -1, -1, -1],
                EquipList = [3, -1, -1, -1, -1, -1],
                PetList = [0, -1, -1],
            }
        );
        Assert.Equal([false, true], game.State.GetSpellAllList(isCopy: false).Select(spell => spell.IsEquip));
        Assert.Equal([false, false, false, true], game.State.GetEquipAllList(isCopy: false).Select(equip => equip.IsEquip)); // each at its position
        Assert.Equal((Soap, Crane, 1), (game.State.GetEquipAssemInfo()[0]!.Idx, game.State.GetPetAssemInfo()[0]!.Idx, told));
    }

    [Fact]
    public void A_used_up_stack_lets_the_others_move_up_but_a_sold_treasure_leaves_a_gap()
    {
        using var game = new TestPlayer();
        game.Tell(
            new S2C_SnapshotInventory
            {
                ItemInventory = [Stack(Shirt, 1), Stack(Water, 3)],
                EquipInventory = [Row<Equip>(Fan), Row<Equip>(Spear)],
            }
        );
        // The entries apply in order, each to the list as the one before left it. Shirt falls to 0
        // and is removed, Water moves from 1 to 0 and is set to 5 there, and Paper at position 1,
        // just past the end, is appended.
        game.Tell(
            new S2C_SnapshotItem
            {
                ItemList =
                [
                    new()
                    {
                        Pos = 0,
                        Idx = Shirt,
                        Num = 0,
                    },
                    new()
                    {
                        Pos = 0,
                        Idx = Water,
                        Num = 5,
                    },
                    new()
                    {
                        Pos = 1,
                        Idx = Paper,
                        Num = 1,
                    },
                ],
            }
        );
        // An id of 0 empties the position without removing it, so Spear stays at 1.
        game.Tell(new S2C_SnapshotAddEquip { EquipDict = new() { [0] = 0 } });
        var state = game.State;
        Assert.Equal([(Water, 5), (Paper, 1)], state.GetItemAllList(isCopy: false).Select(item => (item.Idx, item.CurNum)));
        Assert.Equal([0, Spear], state.GetEquipAllList(isCopy: false).Select(equip => equip.Idx));
    }

    [Fact]
    public void A_pet_grows_in_level_and_form_and_stays_worn()
    {
        using var game = new TestPlayer();
        game.Tell(new S2C_SnapshotPet { Idx = Crane, Level = 0 });
        game.Tell(
            new S2C_SnapshotEquipPet
            {
                EquipPos = 1,
                InventoryPos = 0,
                InventoryPosOld = -1,
            }
        );
        game.Tell(new S2C_SnapshotPet { Idx = Crane, Level = 1 });
        // Another id for the same pet counts as a new form, not as a level, although the level
        // goes from 1 to 2: both counters end at 1. The slot keeps its position and so shows the
        // grown pet.
        game.Tell(new S2C_SnapshotPet { Idx = GrownCrane, Level = 2 });
        var pet = game.State.GetPetAssemInfo()[1]!;
        Assert.Equal((GrownCrane, 2, true), (pet.Idx, pet.CurLevel, pet.IsEquiped));
        Assert.Equal((1, 1), (game.State.AchievementAccessor.LevelUpPet, game.State.AchievementAccessor.EvolvePet));
    }

    /// <summary>
    /// The player holds two Shirts, 50 gold and no Water. Having exactly the cost is enough, and a
    /// cost of 0 needs nothing held. Experience and pets are refused even at a cost of 0, so the
    /// kind is decided before the amount.
    /// </summary>
    [Theory]
    [InlineData(Loot.LootType.Item, Shirt, 2, true)]
    [InlineData(Loot.LootType.Item, Shirt, 3, false)]
    [InlineData(Loot.LootType.Item, Water, 0, true)]
    [InlineData(Loot.LootType.Money, (int)GamePlayer.WealthType.Gold, 50, true)]
    [InlineData(Loot.LootType.Money, (int)GamePlayer.WealthType.Gold, 51, false)]
    [InlineData(Loot.LootType.Money, (int)GamePlayer.WealthType.Exp, 0, false)] // nothing is paid with it
    [InlineData(Loot.LootType.Pet, Crane, 0, false)]
    public void One_pays_with_what_one_holds(Loot.LootType type, int id, int cost, bool can)
    {
        using var game = new TestPlayer();
        game.Tell(new S2C_SnapshotRole { Gold = 50 });
        game.Tell(new S2C_SnapshotInventory { ItemInventory = [Stack(Shirt, 2)] });
        Assert.Equal(can, game.State.CheckConsume(type, id, cost, true));
    }
}
