namespace Client;

/// <summary>A loaded asset, shared and counted by its users. When nobody has held it for a while, it goes.</summary>
public sealed class TLoader
{
    const double LoaderDisposeTime = 2;
    static readonly Dictionary<string, TLoader> loadersPool = [];

    readonly string bundle;
    readonly string asset;
    object? result;
    int refCount;
    double idleSince;

    TLoader(string bundle, string asset) => (this.bundle, this.asset, Url) = (bundle, asset, Address(bundle, asset));

    public string Url { get; }

    static string Address(string bundle, string asset) => $"{bundle}/{asset}";

    /// <summary>The shared loader, with one more user.</summary>
    internal static TLoader Take(string bundle, string asset, Func<string, string, object?> load)
    {
        if (!loadersPool.TryGetValue(Address(bundle, asset), out var loader))
            loadersPool[Address(bundle, asset)] = loader = new(bundle, asset);
        loader.refCount++;
        loader.result ??= load(bundle, asset);
        return loader;
    }

    public T? ResultObjTo<T>()
        where T : class => result as T;

    /// <summary>Once by each user who took it.</summary>
    public void Release()
    {
        if (refCount == 0)
        {
            TDebug.LogError($"引用计数错误:{Url}");
            return;
        }
        if (--refCount == 0)
            idleSince = Clock.RealSeconds;
    }

    /// <summary>Drops what has been without users for two seconds.</summary>
    internal static void DoGarbageCollect()
    {
        var since = Clock.RealSeconds - LoaderDisposeTime;
        foreach (var loader in loadersPool.Values.Where(loader => loader.refCount == 0 && loader.idleSince <= since).ToList())
        {
            loadersPool.Remove(loader.Url);
            SharedAsset.Instance.Forget(loader.bundle, loader.asset);
        }
    }

    internal static void ClearAll() => loadersPool.Clear();
}
