/*
 * Checks where an InventoryList puts goods and how many places they fill on a page, on bags built
 * in memory without a running client. Both tests make their goods through Stack. The first is one
 * sequence, in which each returned position depends on the calls before it; the second counts the
 * same four stacks page by page.
 */
namespace Client.Tests;

public class InventoryTests
{
    static Item Stack(int id, int number = 1, Item.ItemType type = Item.ItemType.Drug) =>
        new()
        {
            Idx = id,
            CurNum = number,
            MyType = type,
        };

    [Fact]
    public void Goods_are_added_where_they_push_nothing_out()
    {
        var bag = new InventoryList(InventoryList.InventoryType.Items);
        bag.AddGoodsOnPos(Stack(1), 0);
        bag.AddGoodsOnPos(Stack(2), 3);
        Assert.Equal((2, 4), (bag.IsUsedLength(), bag.GetListLength()));

        Assert.Equal(4, bag.AddGoods(Stack(5))); // behind the last one, although two positions are empty
        Assert.Equal(3, bag.AddGoods(Stack(2, 9))); // in place of the same goods
        bag.ReplaceGoodsOnPos(new Item(), 0);
        Assert.Equal(0, bag.AddGoods(Stack(6))); // on what was left free

        // Position 1 was already empty, and removing it moves nothing up: 2 and 5 keep positions 3
        // and 4.
        bag.RemoveGoodsByPos(1);
        Assert.Null(bag.RemoveGoodsByPos(9));
        Assert.Equal((0, 3, 4, -1), (bag.IndexOf(6), bag.IndexOf(2), bag.IndexOf(5), bag.IndexOf(1)));
    }

    [Theory]
    [InlineData(ItemInventoryType.Sundry, 1 + 3)] // 999 fill one place
    [InlineData(ItemInventoryType.Stuff, 1)]
    [InlineData(ItemInventoryType.None, 0)]
    public void A_large_stack_takes_several_places_on_its_page(ItemInventoryType page, int places)
    {
        // 2500 are 999 + 999 + 502, so three places. The Drug stack shares the Sundry page; the
        // Task stack counts on none of the pages asked for.
        var bag = new InventoryList(InventoryList.InventoryType.Items);
        bag.AddGoods(Stack(1, 999));
        bag.AddGoods(Stack(2, 2500, Item.ItemType.Sundry));
        bag.AddGoods(Stack(3, 5, Item.ItemType.Stuff));
        bag.AddGoods(Stack(4, 5, Item.ItemType.Task));
        Assert.Equal(places, bag.getInventoryCount(page));
    }
}
