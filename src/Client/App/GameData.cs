using System.Text.Json.Nodes;

namespace Client;

/// <summary>The JSON tables that the bundles may bring.</summary>
public enum DataName
{
    Global,
    Remain = 50,
    Stage,
    Item = 60,
    City = 100,
    CityBase,
    CityLevelRight,
    CityData,
    GoodsBase = 110,
    GoodsBuyRate,
    GoodsSoldRate,
    GamblePoker = 120,
    GamblePoints,
    Dialogue,
    ShipData = 201,
    ShipEquipData,
    NaviData = 301,
    NaviEquipData,
    MonsterData,
    MapArea = 401,
    ExploreData,
    TerrainData,
    PassiveSkill,
    SkillData = 501,
    BuffData,
    AiData = 601,
    ChatData,
    textBattle,
    ItemText,
    GoodsText,
    SkillText,
    ShipText,
    NaviText,
    BattleText,
    StageText,
    CityText,
    RemainText,
    AreaText,
    InvestChatText,
    ServerTipsText = 9999,
}

/// <summary>
/// Tables of rows by key, each an asset that bears the table's name. They load when they are first asked for. Our bundles
/// bring none: the items, spells and all else of this game are rows of <see cref="ConfigHelper"/>.
/// </summary>
public static class GameData
{
    static readonly Dictionary<DataName, JsonObject> tables = [];

    public static void LoadDataBaseFromRes(DataName _name)
    {
        var asset = SharedAsset.Instance?.LoadAssetSync(BundleType.GameDataBundle, _name.ToString());
        try
        {
            tables.Add(_name, JsonNode.Parse(asset?.ResultObjTo<string>() ?? throw new IOException("no such asset"))!.AsObject());
        }
        catch (Exception e)
        {
            TDebug.LogError($"读取配置表:{_name}===={e.Message}");
        }
        finally
        {
            asset?.Release();
        }
    }

    /// <summary>All that the bundles do bring.</summary>
    public static void LoadAllDataBase()
    {
        foreach (var name in Enum.GetValues<DataName>())
            if (!tables.ContainsKey(name) && SharedAsset.Instance.Has(BundleType.GameDataBundle, $"{name}"))
                LoadDataBaseFromRes(name);
        TDebug.Log($"GameData load count==={tables.Count}");
    }

    public static JsonObject? GetData(DataName _name)
    {
        if (!tables.ContainsKey(_name))
            LoadDataBaseFromRes(_name);
        return tables.GetValueOrDefault(_name);
    }

    public static JsonObject? GetData(DataName _name, string keyStr)
    {
        var table = GetData(_name);
        // whoever is no navigator may be a monster
        if (_name == DataName.NaviData && table?.ContainsKey(keyStr) != true)
            table = GetData(DataName.MonsterData);
        if (table != null && table.TryGetPropertyValue(keyStr, out var row))
            return row as JsonObject;
        TDebug.LogError($"GetData Error：{_name}    key{keyStr}");
        return null;
    }

    /// <summary>The key itself and those with 0, 1, 2 ... behind it, up to the first that is missing.</summary>
    public static List<string> GetSameKey(DataName _name, string mainKey)
    {
        var table = GetData(_name) ?? [];
        var keys = new List<string>();
        if (table.ContainsKey(mainKey))
            keys.Add(mainKey);
        for (var i = 0; table.ContainsKey(mainKey + i); i++)
            keys.Add(mainKey + i);
        return keys;
    }
}
