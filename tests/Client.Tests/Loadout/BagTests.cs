/*
 * Plays a bag visit from gift to sale to use: goods are given through the server, then the bag
 * window is driven by taps and its texts are read back. The sale comes first, because the
 * free-space count is read while the herb page is open, and the purses are used up afterwards on
 * another page.
 */
namespace Client.Tests;

public sealed class BagTests
{
    const string Bag = "Window_ItemInventory ";

    [Fact]
    public void Stacks_are_sold_and_used_from_the_bag()
    {
        using var game = new LobbyGame(hero => hero.Level = 20);
        var herb = Table<Item>.Rows.Values.First(i => i is { CanSell: true, ItemInventoryType: ItemInventoryType.Stuff, MaxStack: 999 });
        var purse = Table<Item>.Rows.Values.First(i => i is { CanBatchUse: true, EffectType: Item.ItemEffectType.Loot });
        // With 999 to a stack, 2500 herbs fill 999 + 999 + 502, hence three places and 502 in the
        // last one.
        game.Give($"{herb.Idx} 2500");
        game.Give($"{purse.Idx} 2");
        game.Until(() => LobbyGame.State.GetItemAllListCopy().Count == 2);
        game.Tap("LobbyUI BtnAssem");
        game.Until(() => game.Shows(Bag + "BtnStuff"));

        // sold from the third stack, which holds the rest
        game.Tap(Bag + "BtnStuff");
        Assert.Equal("储存空间: 3/80", game.Read(Bag + "TextFrameNum"));
        game.Tap(Bag + "2 BgBtn");
        Assert.Equal(" 数量:502", game.Read(Bag + "TextNum"));
        game.Tap(Bag + "SellBtn");
        // The drag goes far to the right, so the slider ends at the whole stack of 502.
        game.Host.Drag("Window_SellNumChoose NumSlider", 600, 0);
        Assert.Equal("出售数量:502", game.Read("Window_SellNumChoose TextNum"));
        game.Tap("Window_SellNumChoose OkBtn");
        game.Until(() => game.Read(Bag + "TextFrameNum") == "储存空间: 2/80");
        Assert.Equal(502 * herb.SellPrice, LobbyGame.State.PlayerData.Gold);
        Assert.Equal(" 数量:999", game.Read(Bag + "TextNum")); // the selection has moved to the last that is left

        game.Tap(Bag + "BtnSundry");
        game.Tap(Bag + "UseBtn");
        // The number starts at one, so a single press makes it two, which uses up both purses.
        game.Tap("Window_UseNumChoose AddNumBtn");
        game.Tap("Window_UseNumChoose OkBtn");
        game.Until(() => LobbyGame.State.GetItemAllListCopy().All(i => i.Idx != purse.Idx));
        game.Until(() => game.Logged.Contains($"你使用了{purse.Name}×2"));
    }
}
