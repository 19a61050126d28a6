/*
 * Checks how loot rows are added up into one list of goods, and when a reward may be claimed. The
 * constructor writes rows 1 to 3 afresh before each test, so a test may replace or change them.
 * Rows 1 and 2 overlap on purpose in gold, equipment and an id, and row 3 groups them.
 */
using Kind = Shared.Loot.LootType;

namespace Client.Tests;

public sealed class GoodsTests : IClassFixture<Tables.Restored>
{
    const int Gold = (int)GamePlayer.WealthType.Gold;
    const int Thing = 1203010101;

    public GoodsTests()
    {
        Tables.Load();
        Table<Loot>.Rows[1] = new()
        {
            Type = Loot.LootGroup.Simple,
            LootsType = [Kind.Money, Kind.Item, Kind.Equip],
            LootsMisc = [Gold, Thing, 9],
            LootsNum = [100, 1, 1],
        };
        Table<Loot>.Rows[2] = new()
        {
            Type = Loot.LootGroup.Simple,
            LootsType = [Kind.Money, Kind.Pet, Kind.Equip],
            LootsMisc = [Gold, Thing, 9],
            LootsNum = [50, 1, 1],
        };
        Table<Loot>.Rows[3] = new() { Type = Loot.LootGroup.Group, LootsMisc = [1, 0, 2] };
    }

    /// <summary>
    /// Three ways to the same goods: two rows, the group naming both, and a list whose 0 and -5 are
    /// skipped.
    /// </summary>
    public static TheoryData<int[]> SameGoods => new([1, 2], [3], [0, -5, 1, 2]);

    [Theory, MemberData(nameof(SameGoods))]
    public void Equal_goods_are_added_up_and_treasures_stay_apart(int[] loots) =>
        Assert.Equal(
            [(Kind.Equip, 9, 1), (Kind.Equip, 9, 1), (Kind.Money, Gold, 150), (Kind.Item, Thing, 1), (Kind.Pet, Thing, 1)],
            Loot.GetGoodsDropList(loots).Select(g => (g.MyType, g.GoodsIdx, g.Amount))
        );

    [Fact]
    public void The_first_kind_of_an_id_counts() => Assert.Equal(Kind.Item, Loot.GetLootsId([1, 2])[Thing]);

    [Fact]
    public void A_reward_is_claimed_when_there_is_room_for_it()
    {
        using var player = new TestPlayer();
        Table<Loot>.Rows[3] = new()
        {
            Type = Loot.LootGroup.Simple,
            LootsType = [Kind.CampPrestige],
            LootsMisc = [(int)Camp.CampType.DiGe],
            LootsNum = [10],
        };
        // The callback must run before EnsureGetGoodsDrop returns; a refused claim leaves the flag
        // false.
        bool Claims(params int[] loots)
        {
            var claimed = false;
            Loot.EnsureGetGoodsDrop(() => claimed = true, loots);
            return claimed;
        }
        var data = player.State.PlayerData;
        Assert.True(Claims(1, 2, 3));

        data.Gold = GameConstUtils.max_gold;
        Assert.Equal((false, true), (Claims(1), Claims(3)));
        data.Gold = 0;
        data.CampPrestigeDic[Camp.CampType.DiGe] = new() { NextID = 0 };
        // A reward is claimed whole or not at all: row 1 alone passes, but together with the
        // blocked prestige it fails.
        Assert.Equal((true, false), (Claims(1), Claims(1, 3)));
        Table<Loot>.Get(3)!.LootsNum[0] = 0;
        Assert.True(Claims(3));
        Assert.False(Claims(1, 999));
        Assert.Single(player.TakeErrors());

        for (var i = 0; i < GameConstUtils.max_inventory_num; i++)
            player.State.AddEquip(new() { Idx = 1 }, i);
        // Gold is back at 0, so only the full inventory can refuse this one.
        Assert.False(Claims(1));
    }
}
