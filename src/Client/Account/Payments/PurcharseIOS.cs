using Engine;

namespace Client;

/// <summary>Purchases through the platform's store. The server checks each receipt before the store closes the purchase.</summary>
public sealed class PurcharseIOS
{
    Purchaser? mPurchaser;

    public IStoreListener? Listener => mPurchaser;

    public void Init(List<string> products, Action<int>? initCallback) =>
        mPurchaser ??= new(products, initCallback, ProcessPurchase, OnPurchaseFailed);

    static void Tell(string text)
    {
        Root.IsLoading = false;
        Root.MessageBox.ShowInfo_OnlyOk(text, Color.Red);
    }

    /// <summary>The store, or none with word to the player.</summary>
    IStoreController? Store()
    {
        if (mPurchaser?.Store is { } store)
            return store;
        TDebug.Log("BuyProductID FAIL. Not initialized.");
        Tell("购买失败，商品初始化失败");
        return null;
    }

    static bool IsFor(StoreProduct? product, string id)
    {
        if (product is { AvailableToPurchase: true })
            return true;
        TDebug.LogFormat("BuyProductID: FAIL. Not purchasing product: {0}   availableToPurchase:{1}", id, product?.AvailableToPurchase);
        return false;
    }

    public void BuyProductID(string productId)
    {
        if (Store() is not { } store || store.WithID(productId) is var product && !IsFor(product, productId))
            return;
        TDebug.LogFormat("正在购买 product : '{0}'", productId);
        Root.IsLoading = true;
        store.InitiatePurchase(product!);
    }

    void ProcessPurchase(StoreProduct product)
    {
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
        if (Store() is not { } store || store.WithID(productId) is var product && !IsFor(product, productId))
            return;
        TDebug.LogFormat("正在确认购买 product : '{0}'", productId);
        store.ConfirmPendingPurchase(product!);
    }
}
