using System.Text.Json;
using System.Xml.Linq;
using Engine;

namespace Client;

/// <summary>
/// The way to all assets. They lie in bundles: from the hot update where it brought a newer one, else from the package.
/// A bundle is opened with those that it needs and stays open until somebody closes it. Pictures need no loading: images take them by name.
/// </summary>
public sealed class SharedAsset : Component
{
    const float GcIntervalTime = 5;
    const string ManifestBundle = "Res";
    const string Manifest = "AssetBundleManifest";
    const string Font = "LXGWWenKai-Regular.ttf";

    /// <summary>Opened at the start.</summary>
    static readonly string[] StartList =
    [
        BundleType.BaseBundle.BundleDictName(),
        BundleType.StartBundle.BundleDictName(),
        BundleType.SpriteBundle.BundleDictName(),
    ];

    /// <summary>
    /// By name; none for one that was tried in vain or is just being opened. Also the lock, since pictures are read on
    /// several threads.
    /// </summary>
    readonly Dictionary<string, Bundle?> BundleDict = [];
    readonly Dictionary<string, XDocument?> parts = [];
    Dictionary<string, string[]>? BundleManifest;
    float lastGcTime;

    public static SharedAsset Instance { get; private set; } = null!;

    protected override void Created()
    {
        Instance = this;
        Art.Open = OpenPicture;
        Template.Part = Part;
        if (!TextLayout.HasFont)
            TextLayout.LoadFont(Path.Combine(App.PackagedFolder, Font));
        LoadStyle();
    }

    protected override void Removed() => ClearAll();

    protected override void Step()
    {
        if ((lastGcTime += Clock.RealDelta) < GcIntervalTime)
            return;
        lastGcTime = 0;
        TLoader.DoGarbageCollect();
    }

    // ---- assets

    /// <summary>An asset that the caller holds until it releases the loader: a template, a sound or a text.</summary>
    public TLoader LoadAssetSync(BundleType type, string asset)
    {
        var loader = TLoader.Take(type.BundleOf(asset), asset.ToLowerInvariant(), Find);
        if (loader.ResultObjTo<object>() == null)
            TDebug.LogErrorFormat("加载错误{0}", asset);
        return loader;
    }

    object? Find(string bundleName, string asset) =>
        Open(bundleName) is { } bundle
            ? bundle.Load<Template>(asset) ?? bundle.Load<Sound>(asset) ?? (object?)bundle.Load<string>(asset)
            : null;

    /// <summary>An asset that is used at once or kept by the caller alone.</summary>
    public T? LoadAssetSync_ImmediateRelease<T>(BundleType type, string asset)
        where T : class
    {
        var loader = LoadAssetSync(type, asset);
        loader.Release();
        return loader.ResultObjTo<T>();
    }

    /// <summary>A new object from a template.</summary>
    public SceneObject? LoadAssetSyncObj_ImmediateRelease(BundleType type, string asset, SceneObject? parent) =>
        LoadAssetSync_ImmediateRelease<Template>(type, asset)?.Create(parent);

    public bool Has(BundleType type, string asset) =>
        Open(type.BundleOf(asset))?.Assets.Contains(asset, StringComparer.OrdinalIgnoreCase) == true;

    public Sound? LoadAudioClip(string clipName) => LoadAssetSync_ImmediateRelease<Sound>(BundleType.AudioClipBundle, clipName);

    internal void Forget(string bundle, string asset)
    {
        lock (BundleDict)
            BundleDict.GetValueOrDefault(bundle)?.Unload(asset);
    }

    // ---- bundles

    /// <summary>The bundle, opened with those that it needs; none when it is missing or damaged.</summary>
    Bundle? Open(string name)
    {
        lock (BundleDict)
        {
            if (BundleDict.TryGetValue(name, out var known))
                return known;
            BundleDict[name] = null;
            BundleManifest ??= ReadManifest();
            foreach (var needed in BundleManifest.GetValueOrDefault(name) ?? [])
                Open(needed);
            return BundleDict[name] = OpenFile(name);
        }
    }

    static Bundle? OpenFile(string name)
    {
        if (AssetUpdate.IsUpdated(name))
        {
            if (Bundle.Open(AssetUpdate.PathOf(name), name) is { } newer)
                return newer;
            AssetUpdate.ResetMissedBundle([name]); // the next start fetches it again
        }
        return Bundle.Open($"{FileBaseUtils.StreamingAssetsPath}{FileBaseUtils.GameResPath}/{name}", name);
    }

    static Dictionary<string, string[]> ReadManifest()
    {
        using var bundle = OpenFile(ManifestBundle);
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string[]>>(
                bundle?.Load<string>(Manifest) ?? throw new JsonException("missing")
            )!;
        }
        catch (JsonException e)
        {
            TDebug.LogErrorFormat("加载bundle错误 {0}:{1}", Manifest, e.Message);
            return [];
        }
    }

    public void LoadStartBundle(Action? finishBack)
    {
        foreach (var name in StartList)
            Open(name);
        finishBack?.Invoke();
    }

    /// <summary>Closes a bundle; what it gave out goes on working.</summary>
    public void UnloadBundle(BundleType type, string asset) => Close(type.BundleOf(asset));

    internal void Close(string name)
    {
        lock (BundleDict)
            if (BundleDict.Remove(name, out var bundle))
                bundle?.Dispose();
    }

    /// <summary>Closes everything, since newer files may lie there.</summary>
    public void ClearAll()
    {
        TLoader.ClearAll();
        lock (BundleDict)
        {
            foreach (var bundle in BundleDict.Values)
                bundle?.Dispose();
            BundleDict.Clear();
            BundleManifest = null;
        }
        parts.Clear();
        Art.ForgetFiles();
    }

    /// <summary>The same, and loads at once what everything else is drawn with.</summary>
    public void Renew()
    {
        ClearAll();
        LoadStyle();
    }

    // ---- what the engine asks for

    void LoadStyle()
    {
        if (Open(BundleType.BaseBundle.BundleDictName())?.Load<string>("style") is { } style)
            Style.Load(style);
        else
            TDebug.LogErrorFormat("加载错误{0}", "style");
        if (Open(BundleType.BaseBundle.BundleDictName())?.Load<string>("moving") is { } moving)
            Art.LoadMoving(moving);
    }

    XDocument? Part(string name)
    {
        if (parts.TryGetValue(name, out var part))
            return part;
        var file = Open(BundleType.BaseBundle.BundleDictName())?.Read(name + ".ui.xml");
        return parts[name] = file == null ? null : LayoutReader.Parse(new MemoryStream(file));
    }

    /// <summary>Small pictures share a bundle, each large one has its own. Called from several threads.</summary>
    Stream? OpenPicture(string name)
    {
        var file = Read(BundleType.SpriteBundle) ?? Read(BundleType.SpritePartBundle);
        return file == null ? null : new MemoryStream(file);
        byte[]? Read(BundleType type) =>
            Open(type.BundleOf(name)) is { } bundle ? bundle.Read(name + ".png") ?? bundle.Read(name + ".jpg") : null;
    }
}
