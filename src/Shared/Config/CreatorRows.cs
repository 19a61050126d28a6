namespace Shared;

/// <summary>Land that can be laid in the created world.</summary>
public sealed class CreateLand : DescObject
{
    public static ConfigHelper CreateLandFetcher => ConfigHelper.Instance;
    public int Type;
    public string Icon = "";

    /// <summary>What it takes of each resource.</summary>
    public int[] Resource = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).Str(ref Icon).Ints(ref Resource);
    }

    public static string GetLandName(int idx) => Table<CreateLand>.Get(idx)?.Name ?? "未知地形";
}

/// <summary>A building of the created world.</summary>
public sealed class CreateBuilding : DescObject
{
    public enum FuncEnum
    {
        None,
        JingYanShouHuo,
        DaoLvZhaoMu,
        DaoLvCaiJi,
        DaoLvShiJian,
        JingYanJiaCheng,
        Max,
    }

    public static ConfigHelper CreateBuildingFetcher => ConfigHelper.Instance;

    /// <summary>It may be torn down.</summary>
    public bool Destroy;
    public int Level;

    /// <summary>Of a family only one building may stand.</summary>
    public int Sort;
    public int NeedBuild;
    public int NeedLand;
    public FuncEnum Type;
    public int ItemId;
    public string Desc = "";

    /// <summary>What building it takes of each resource.</summary>
    public int[] Resource = [];

    // what each further level takes of the first, the second and the third resource
    public int[] LevelResourceA = [];
    public int[] LevelResourceB = [];
    public int[] LevelResourceC = [];

    /// <summary>What it yields, and its picture, by level.</summary>
    public int[] Prom = [];
    public string[] Icon = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Bool(ref Destroy)
            .I32(ref Level)
            .I32(ref Sort)
            .I32(ref NeedBuild)
            .I32(ref Type)
            .I32(ref NeedLand)
            .I32(ref ItemId)
            .Str(ref Desc)
            .Ints(ref LevelResourceB)
            .Ints(ref LevelResourceA)
            .Ints(ref Resource)
            .Ints(ref LevelResourceC)
            .Ints(ref Prom)
            .Strs(ref Icon);
    }

    /// <summary>The price of the level after this one.</summary>
    public string GetLevelUpSource(int level)
    {
        if (level >= LevelResourceA.Length)
            return "等级已满";
        return Part("", CreateResourceEnum.XuanBing, LevelResourceA)
            + Part("  ", CreateResourceEnum.YangLei, LevelResourceB)
            + Part("  ", CreateResourceEnum.BiHuo, LevelResourceC);

        string Part(string before, CreateResourceEnum resource, int[] amounts) =>
            amounts[level] > 0 ? $"{before}{resource.GetDesc()}×{amounts[level]}" : "";
    }
}
