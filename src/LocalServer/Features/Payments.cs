using System.Security.Cryptography;

namespace LocalServer;

/// <summary>Purchases with real money. Only the word of the payment service counts, and each payment once.</summary>
public static class Payments
{
    public const string Address = "/pay";
    const int CoinsPerYuan = 10;
    const int CardDays = 30;
    const int MostOpen = 20;

    sealed class Order
    {
        public int Player;
        public int Product;
        public bool IsPaid;
    }

    [KeptAs("Payments.Ledger")]
    sealed class Ledger
    {
        public Dictionary<string, Order> Orders = [];

        /// <summary>Payments that a store has confirmed, with whom they were granted to.</summary>
        public Dictionary<string, int> Receipts = [];

        /// <summary>What accounts have at the store that sells its own coins.</summary>
        public Dictionary<int, int> Coins = [];
    }

    /// <summary>
    /// What a player has bought: a bit for each kind; whether the reward of the first purchase waits (1) or is taken
    /// (2); and all jade that came of it.
    /// </summary>
    [KeptAs("Payments.Purchases")]
    public sealed class Purchases
    {
        public int Kinds;
        public int FirstCharge;
        public int Jade;
    }

    static Recharge Product(Player player, int id)
    {
        var product = Table<Recharge>.Get(id) ?? throw Refusal.Wrong;
        var left = (player.VipTime - player.Server.Now) / Days.Day;
        return product.Type == Recharge.RechargeType.Month && left > GameConstUtils.max_can_buy_vip ? throw Refusal.Wrong : product;
    }

    [Answers]
    static S2C_CreatePayOrder? Begin(Player player, C2S_CreatePayOrder request)
    {
        var product = Product(player, request.RechargeId);
        var id = RandomNumberGenerator.GetHexString(24, true);
        var ledger = player.Server.Of<Ledger>();
        if (request.NeedsAccount)
        {
            var left = ledger.Coins.GetValueOrDefault(player.Account) - product.Price * CoinsPerYuan;
            if (left < 0)
                throw new Refusal(GLOBAL_WARN_CODE_ZHUAN_SHI_BU_ZU);
            ledger.Coins[player.Account] = left;
            player.Send(Grant(player, product, id));
            return null;
        }
        // whoever never pays keeps only the last ones
        var open = ledger
            .Orders.Where(order => order.Value.Player == player.Uid && !order.Value.IsPaid)
            .Select(order => order.Key)
            .ToList();
        foreach (var old in open.SkipLast(MostOpen - 1))
            ledger.Orders.Remove(old);
        ledger.Orders[id] = new() { Player = player.Uid, Product = product.Idx };
        return new()
        {
            Channel = request.Channel,
            OrderIdx = id,
            OrderBody = id,
            CallBackInfo = id,
            NotifyUrl = $"http://{player.Server.Address}{Address}",
            ChannelUserId = $"{player.Account}",
        };
    }

    [Answers]
    static S2C_GetBalance Coins(Player player, C2S_GetBalance request) =>
        new() { Balance = player.Server.Of<Ledger>().Coins.GetValueOrDefault(player.Account) };

    /// <summary>A store's receipt. The store shows it until the purchase is closed, so it may come again.</summary>
    [Answers]
    static S2C_VerifyPayOrder Verify(Player player, C2S_VerifyPayOrder request)
    {
        var receipts = player.Server.Of<Ledger>().Receipts;
        if (
            !Channels.IsSigned(player.Server, $"{request.ProductId} {request.TransactionID}", request.Payload)
            || Table<Recharge>.Rows.Values.FirstOrDefault(r => r.ProductID == request.ProductId) is not { } product
        )
            return new();
        if (receipts.TryAdd(request.TransactionID, player.Uid))
            return Grant(player, product, request.TransactionID, request.Payload);
        return new()
        {
            IsSuccess = receipts[request.TransactionID] == player.Uid,
            OrderIdx = request.TransactionID,
            ProductId = request.ProductId,
            HuaWeiPurchaseData = request.Payload,
        };
    }

    /// <summary>The payment service tells that it has the money for an order.</summary>
    public static string? Answer(Server server, string address, Func<string, string> field)
    {
        if (address != Address)
            return null;
        if (
            !Channels.IsSigned(server, field("order"), field("sign"))
            || !server.Of<Ledger>().Orders.TryGetValue(field("order"), out var order)
        )
            return "refused";
        order.IsPaid = true;
        return "OK";
    }

    /// <summary>At once, or as soon as the player is back.</summary>
    [At(Moment.Second)]
    static void Deliver(Player player)
    {
        var orders = player.Server.Of<Ledger>().Orders;
        foreach (var (id, order) in orders.Where(o => o.Value.IsPaid && o.Value.Player == player.Uid).ToList())
        {
            orders.Remove(id);
            player.Send(Grant(player, Table<Recharge>.Get(order.Product)!, id));
        }
    }

    static S2C_VerifyPayOrder Grant(Player player, Recharge product, string order, string receipt = "")
    {
        var bought = player.Of<Purchases>();
        var kind = 1 << product.Order;
        var diamonds = product.Diamond + ((bought.Kinds & kind) == 0 ? product.DiamondDouble : product.DiamondAdd);
        bought.Kinds |= kind;
        bought.Jade += diamonds;
        if (product.Type == Recharge.RechargeType.Month)
            player.AddCardDays(CardDays);
        player.Gain(WealthType.Diamond, diamonds);
        player.Changed(PlayerAttribute.RechargeBuy, bought.Kinds, diamonds);
        if (bought.FirstCharge == 0)
            player.Changed(PlayerAttribute.FirstCharge, bought.FirstCharge = 1);
        return new()
        {
            IsSuccess = true,
            OrderIdx = order,
            ProductId = product.ProductID,
            HuaWeiPurchaseData = receipt,
        };
    }

    /// <summary>Whoever begins anew keeps what was paid for, also what is still on its way. The jade itself is the caller's.</summary>
    public static void Pass(Player from, Player to)
    {
        var before = from.Of<Purchases>();
        var now = to.Of<Purchases>();
        now.Kinds = before.Kinds;
        now.FirstCharge = before.FirstCharge;
        now.Jade = BoughtJade(from);
        to.VipTime = from.VipTime;
        foreach (var order in from.Server.Of<Ledger>().Orders.Values)
            if (order.Player == from.Uid)
                order.Player = to.Uid;
    }

    /// <summary>What can be left of the jade that was paid for.</summary>
    public static int BoughtJade(Player player) => Math.Min(player.Of<Purchases>().Jade, player.Has(WealthType.Diamond));

    [Fills]
    static void Role(Player player, S2C_SnapshotRole role) =>
        (role.RechargeFlag, role.FirstChargeState) = (player.Of<Purchases>().Kinds, player.Of<Purchases>().FirstCharge);

    [Command("coins PLAYER NUMBER   has bought them at the store that sells its own")]
    static void Sell(Server server, string[] words)
    {
        var coins = server.Of<Ledger>().Coins;
        var account = server.Named(words[0]).Account;
        coins[account] = coins.GetValueOrDefault(account) + int.Parse(words[1]);
    }
}
