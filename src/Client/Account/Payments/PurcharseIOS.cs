/*
 * Takes a store purchase through three steps. BuyProductID starts it, ProcessPurchase sends the
 * receipt to the server, and ComfirmPendingProductID closes it after PurchaseMgr has heard that
 * the server accepts it. The steps share the Purchaser that Init makes, whose Store stays null
 * until the store reports that it has begun.
 */
using Engine;

namespace Client;

/// <summary>Purchases through the platform's store. The server checks each receipt before the store closes the purchase.</summary>
public sealed class PurcharseIOS
{
    Purchaser? mPurchaser;

    public IStoreListener? Listener => mPurchaser;

    /// <summary>
    /// PurchaseMgr calls this at each login, but the first Purchaser is kept together with the
    /// Store it was given. A new one would have no Store until the store reported again.
    /// </summary>
    public void Init(List<string> products, Action<int>? initCallback) =>
        mPurchaser ??= new(products, initCallback, ProcessPurchase, OnPurchaseFailed);

    static void Tell(string text)
    {
        // BuyProductID turns the loading state on, so a failure has to end it here before the
        // message is shown.
        Root.IsLoading = false;
        Root.MessageBox.ShowInfo_OnlyOk(text, Color.Red);
    }

    /// <summary>What the store sells by that id. The player hears when there is no store.</summary>
    StoreProduct? Find(string id)
    {
        if (mPurchaser?.Store is not { } store)
        {
            TDebug.Log("BuyProductID FAIL. Not initialized.");
            Tell("购买失败，商品初始化失败");
            return null;
        }
        var product = store.WithID(id);
        if (product is { AvailableToPurchase: true })
            return product;
        TDebug.LogFormat("BuyProductID: FAIL. Not purchasing product: {0}   availableToPurchase:{1}", id, product?.AvailableToPurchase);
        return null;
    }

    public void BuyProductID(string productId)
    {
        if (Find(productId) is not { } product)
            return;
        TDebug.LogFormat("正在购买 product : '{0}'", productId);
        Root.IsLoading = true;
        mPurchaser!.Store!.InitiatePurchase(product);
    }

    void ProcessPurchase(StoreProduct product)
    {
        // Purchaser makes the same test right after this method returns. A refused product is
        // answered with Complete, an accepted one with Pending, which keeps the purchase open for
        // ConfirmPendingPurchase.
        if (!mPurchaser!.Sells(product))
        {
            Tell("购买失败，商品错误");
            return;
        }
        var receipt = new PurcharseReceipt(product.Receipt);
        TDebug.LogFormat("ProcessPurchase: {0}", receipt);
        GameClient.Instance.SendMessage(
            MessageBridge.Instance.C2S_VerifyPayOrder(
                PurchaserChannel.AppStore,
                product.Id,
                receipt.TransactionID,
                receipt.Store,
                receipt.Payload
            )
        );
    }

    static void OnPurchaseFailed(string reason) => Tell($"购买失败({reason})");

    public void ComfirmPendingProductID(string productId)
    {
        if (Find(productId) is not { } product)
            return;
        TDebug.LogFormat("正在确认购买 product : '{0}'", productId);
        mPurchaser!.Store!.ConfirmPendingPurchase(product);
    }
}
