/*
 * Turns a kind of asset, and where needed the asset's name, into the path of its bundle. The slash
 * at the end of a path decides: BundleOf adds the lower-case asset name to such a path and
 * otherwise leaves the name out. So WindowBundle with "Window_Login" gives
 * "ui/window/window_login", while EffectBundle gives "model/effect" for any effect.
 */
namespace Client;

/// <summary>The kinds of bundles.</summary>
public enum BundleType
{
    StartBundle,
    SceneBundle,
    SpriteBundle,
    WindowBundle,
    AudioBundle,
    LuaScriptBundle,
    MainBundle,
    BaseBundle,
    GameDataBundle,
    EffectBundle,
    SpritePartBundle,
    SpritePrefabBundle,
    PartBundle,
    IllegalText,
    InitRoot,
    /// <summary>
    /// One bundle for each clip, unlike AudioBundle, which is a single one.
    /// </summary>
    AudioClipBundle,
    LegalText,
    Privacy,
    Agreement,
}

/// <summary>
/// A new kind needs its own arm in BundleDictName; without one it falls to the last arm and nothing
/// throws. Adding or dropping a final slash changes what BundleOf returns.
/// </summary>
public static class BundleTypeExt
{
    /// <summary>The bundle's name, or the folder in which each asset of the kind has a bundle of its own.</summary>
    public static string BundleDictName(this BundleType type) =>
        type switch
        {
            BundleType.StartBundle => "ui/startui",
            BundleType.SceneBundle => "model/scene",
            BundleType.SpriteBundle => "ui/sprite",
            BundleType.WindowBundle => "ui/window/",
            BundleType.AudioBundle => "model/audio",
            BundleType.LuaScriptBundle => "ui/lua",
            BundleType.MainBundle => "ui/mainui",
            BundleType.BaseBundle => "ui/baseui",
            BundleType.GameDataBundle => "model/gamedata",
            BundleType.EffectBundle => "model/effect",
            BundleType.SpritePartBundle => "ui/spritepart/",
            BundleType.SpritePrefabBundle => "ui/spriteprefab/",
            BundleType.PartBundle => "ui/part/",
            BundleType.IllegalText => "model/illegaltext",
            BundleType.InitRoot => "ui/initroot",
            BundleType.AudioClipBundle => "model/audios/",
            BundleType.LegalText => "model/legaltext",
            BundleType.Privacy => "model/privacy",
            BundleType.Agreement => "model/agreement",
            _ => "",
        };

    /// <summary>The bundle that an asset of this kind lies in.</summary>
    public static string BundleOf(this BundleType type, string asset) =>
        type.BundleDictName() is var name && name.EndsWith('/') ? name + asset.ToLowerInvariant() : name;
}
