namespace Shared;

/// <summary>The spirits of the four quarters.</summary>
public enum NimbusType
{
    None,
    QingLong,
    ZhuQue,
    BaiHu,
    XuanWu,
}

/// <summary>What a spirit gives for each of its levels.</summary>
public sealed class Nimbus : DescObject
{
    public static ConfigHelper NimbusFetcher => ConfigHelper.Instance;
    public NimbusType Type;
    public PromType PromType;
    public int PromValue;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.U8(ref Type).U8(ref PromType).I32(ref PromValue);
    }
}

/// <summary>A spirit's level: what the next one costs, and the player level that it takes.</summary>
public sealed class NimbusLevelUp : DescObject
{
    public static ConfigHelper NimbusLevelUpFetcher => ConfigHelper.Instance;
    public int Level;
    public int LevelLimit;
    public int Nimbus;
    public int Potential;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I16(ref Level).I16(ref LevelLimit).I32(ref Nimbus).I32(ref Potential);
    }
}

/// <summary>Worms that live on nimbus. Each stage has its worm, the spirit level that it takes and the bonus for beating it.</summary>
public sealed class NimbusWorm : DescObject
{
    public static ConfigHelper NimbusWormFetcher => ConfigHelper.Instance;
    public int[] NimbusLimit = [];

    /// <summary>The bonus of each stage.</summary>
    public int[] BookSpell = [];
    public string[] Desc = [];

    public override void Body(Wire w)
    {
        base.Body(w);
        w.Ints(ref NimbusLimit).Ints(ref BookSpell).Strs(ref Desc);
    }
}
