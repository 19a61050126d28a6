/*
 * Checks that the bridge hands out one reused object per kind of request, that a failed read
 * leaves the next one intact, that building requests again allocates nothing, and which pay
 * channels carry the account.
 */
namespace Client.Tests;

public class MessageBridgeTests
{
    readonly MessageBridge bridge = new();

    [Fact]
    public void Every_request_of_a_kind_is_built_in_the_same_object()
    {
        var first = bridge.C2S_UseItem(1, 2);
        var second = (C2S_UseItem)bridge.C2S_UseItem(3, 4);
        Assert.Same(first, second);
        Assert.Equal((3, 4), (second.Idx, second.Num));

        // Both variables refer to the pooled object, so after the clear a new one must be built,
        // and second keeps its 3.
        bridge.ClearPool();
        Assert.NotSame(first, bridge.C2S_UseItem(5, 6));
        Assert.Equal(3, second.Idx);
    }

    [Fact]
    public void A_reply_that_ends_too_early_does_not_spoil_the_next()
    {
        // The time takes eight bytes; with seven the read throws, and the next call must still
        // give 1.
        Assert.Throws<WireException>(() => bridge.S2C_SnapshotTime(new WireReader(new byte[7])));
        Assert.Equal(1, bridge.S2C_SnapshotTime(new WireReader(new byte[] { 1, 0, 0, 0, 0, 0, 0, 0 })).time);
    }

    [Fact]
    public void Building_a_request_again_takes_no_memory()
    {
        int[] spells = [1, 2, 3];
        var line = new WireWriter();
        void Send()
        {
            line.Clear();
            bridge.C2S_SaveCrossPlayer(1, spells).Body(line);
            bridge.C2S_Login("name", "word", false).Body(line);
        }
        // Whatever is made only once, such as the pooled requests, is made here, so that only the
        // second call is measured.
        Send();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Send();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Only_the_channels_with_their_own_accounts_are_told_the_player()
    {
        var player = new ChannelAccount("user", "key", "", "");
        Assert.Equal("", ((C2S_CreatePayOrder)bridge.C2S_CreatePayOrder(PurchaserChannel.AndroidAliPay, 1, "7", player)).OpenId);
        var order = (C2S_CreatePayOrder)bridge.C2S_CreatePayOrder(PurchaserChannel.AndroidYingYongBao_WX, 1, "7", player);
        Assert.Equal(("user", "key", "7"), (order.OpenId, order.OpenKey, order.ZoneId));
    }
}
