using Engine;

namespace Client;

/// <summary>Gives out effects by name; one that has ended is used again.</summary>
public sealed class GameAssetsPool : Component
{
    public static GameAssetsPool Instance { get; private set; } = null!;
    readonly Dictionary<string, DestroySelf> EffectDict = [];

    protected override void Created() => Instance = this;

    /// <summary>Switched off; the caller switches it on. None when there is no such effect.</summary>
    public DestroySelf? GetEffect(string eName) =>
        EffectDict.TryGetValue(eName, out var last) && last.IsAlive() && !last.Object.OwnActive ? last : CreateEffect(eName);

    public DestroySelf? CreateEffect(string eName)
    {
        var loader = SharedAsset.Instance.LoadAssetSync(BundleType.EffectBundle, eName);
        if (loader.ResultObjTo<Template>()?.Create() is not { } made)
        {
            loader.Release();
            return null;
        }
        if (made.Get<DestroySelf>() == null)
            TDebug.LogErrorFormat("{0}:此特效没有绑定DestroySelf", eName);
        var effect = made.GetOrAdd<DestroySelf>();
        effect.Init(eName, loader.Release);
        return EffectDict[eName] = effect;
    }
}
