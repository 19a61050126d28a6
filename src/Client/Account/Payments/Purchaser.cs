namespace Client;

/// <summary>A product of the platform's store; bought once, it has a receipt until the purchase is confirmed.</summary>
public sealed record StoreProduct(string Id, bool AvailableToPurchase, string Receipt = "");

/// <summary>The platform's store, once it has begun.</summary>
public interface IStoreController
{
    StoreProduct? WithID(string productId);
    void InitiatePurchase(StoreProduct product);

    /// <summary>The purchase is complete; until then the store reports it again.</summary>
    void ConfirmPendingPurchase(StoreProduct product);
}

public enum PurchaseProcessingResult
{
    Complete,
    Pending,
}

/// <summary>What the store reports.</summary>
public interface IStoreListener
{
    void OnInitialized(IStoreController controller);
    void OnInitializeFailed(string reason);
    PurchaseProcessingResult ProcessPurchase(StoreProduct product);
    void OnPurchaseFailed(StoreProduct product, string reason);
}

/// <summary>Hears the store. Whoever starts the store's service gives it this listener.</summary>
public sealed class Purchaser(
    List<string> ProductConsumeableIDList,
    Action<int>? mInitCallback,
    Action<StoreProduct> mProcessPurchaseCallback,
    Action<string> mOnPurchaseFailedCallback
) : IStoreListener
{
    public IStoreController? Store { get; private set; }

    public void OnInitialized(IStoreController controller)
    {
        TDebug.Log("充值初始成功OnInitialized: PASS");
        Store = controller;
        Answer(1);
    }

    public void OnInitializeFailed(string reason)
    {
        TDebug.LogFormat("OnInitializeFailed InitializationFailureReason:{0}", reason);
        Answer(0);
    }

    void Answer(int result)
    {
        var tell = mInitCallback;
        mInitCallback = null;
        tell?.Invoke(result);
    }

    public bool Sells(StoreProduct product) => product.Receipt != "" && ProductConsumeableIDList.Contains(product.Id);

    public PurchaseProcessingResult ProcessPurchase(StoreProduct product)
    {
        mProcessPurchaseCallback(product);
        if (Sells(product))
            return PurchaseProcessingResult.Pending;
        TDebug.LogFormat("ProcessPurchase: 失败. Unrecognized product: '{0}'", product.Id);
        return PurchaseProcessingResult.Complete;
    }

    public void OnPurchaseFailed(StoreProduct product, string reason)
    {
        mOnPurchaseFailedCallback(reason);
        TDebug.LogFormat("购买失败. Product: '{0}', PurchaseFailureReason: {1}", product.Id, reason);
    }
}

/// <summary>What proves a payment. Its payload never reaches the log.</summary>
public sealed class PurcharseReceipt
{
    public readonly string Store;
    public readonly string TransactionID;
    public readonly string Payload;

    public PurcharseReceipt(string receipt)
    {
        var read = SdkData.Parse(receipt);
        Store = read?["Store"] ?? "";
        TransactionID = read?["TransactionID"] ?? "";
        Payload = read?["Payload"] ?? "";
    }

    public override string ToString() => $"{Store} {TransactionID}, {Payload.Length}";
}
