/*
 * Looks pictures up by name in a list of "name=picture" entries. GetSprite builds its dictionary
 * from SpriteList on the first call and keeps it, while Count and GetMainSprite read the list
 * itself.
 */
using Engine;

namespace Client;

/// <summary>A set of pictures with names of its own, written "name=picture".</summary>
public sealed class SpritePrefab : Component
{
    Dictionary<string, string>? mSpriteDict;
    public List<string> SpriteList { get; set; } = [];

    /// <summary>How its pictures are drawn.</summary>
    public string? Mat { get; set; }
    public int Count => SpriteList.Count;

    void InitDict()
    {
        mSpriteDict = [];
        // An entry without "=" is both its own name and its picture. Of two entries with one name
        // the first stays; the second is logged and dropped.
        foreach (var pair in SpriteList.Select(s => s.Split('=')))
            if (!mSpriteDict.TryAdd(pair[0], pair[^1]))
                Log.Error($"SpritePrefab中有重复的Name{pair[0]}");
    }

    public string? GetSprite(string keyStr)
    {
        if (mSpriteDict == null)
            InitDict();
        if (mSpriteDict!.TryGetValue(keyStr, out var picture))
            return picture;
        TDebug.LogErrorFormat("没有此sprite: {0}", keyStr);
        return null;
    }

    public string? GetMainSprite() => SpriteList.Count > 0 ? SpriteList[0].Split('=')[^1] : null;
}
