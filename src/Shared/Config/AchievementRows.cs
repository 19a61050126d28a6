/*
 * Holds the configured achievements and the rewards for achievement points. Each row reads itself
 * through Body, which hands its fields to a Wire one after another; the Wire decides where the
 * values come from, such as a table's columns. The enums are read as numbers, so the position of a
 * name is part of the data.
 */
namespace Shared;

/// <summary>An achievement in levels. Its arrays have one entry for each level.</summary>
public sealed class Achievement : DescObject
{
    /// <summary>
    /// Adding a name in the middle would shift the numbers of those after it and give existing rows
    /// another type.
    /// </summary>
    public enum AchieveType
    {
        None,
        Growth,
        Sect,
        Spell,
        Pet,
        AuxSkill,
        Activity,
        /// <summary>
        /// Stands at 7, one past the last type, and gives AchieveCout its length; a new type goes
        /// before it.
        /// </summary>
        Max,
    }

    /// <summary>
    /// Numbered apart from the other two enums: Spell is 8 here but 3 in AchieveType.
    /// </summary>
    public enum AchieveSubType
    {
        None,
        Level,
        Prom,
        Soul,
        SelfSect,
        TianGongZong,
        BaiCaoMen,
        TianJiGe,
        Spell,
        Forge,
        MakeDrug,
        Animal,
        Puppet,
        Ghost,
        Develop,
        Travel,
        Plot,
        Tower,
        Prestige,
        Partner,
        MakeRune,
        Formation,
        Other,
        Child,
        ResMap,
        QingQiu,
        WenQu,
        HunDun,
        ZheXian,
        Max,
    }

    /// <summary>What a level's target counts.</summary>
    public enum ConType
    {
        None,
        Level,
        Prom,
        CaveLevel,
        ZazenTime,
        ObtainGold,
        UseGold,
        UseDiamond,
        AdvertNum,
        MarketPurchase,
        JoinSect,
        PrestigeLevel,
        SpellNum,
        AuxSkillLevel,
        AuxSkillToolLevel,
        RecipeNum,
        ProduceEquipNum,
        ProduceDrugNum,
        ProduceMine,
        GatherHerb,
        ObtainPet,
        ObtainPuppet,
        ObtainGhost,
        UpLevelPet,
        EvolvePet,
        FinishTravelEvent,
        FinishPlotEvent,
        TowerFloor,
        PrestigeTaskNum,
        PartnerScore,
        VisitPartnerNum,
        ProduceRune,
        Soul,
        FormationLevel,
        ChildDevelopNum,
        PVEResMapMove,
        PVPResMapWin,
        UseRuneWater,
        Max,
    }

    /// <summary>Levels of all achievements, then those of each type. The loader counts them.</summary>
    public static readonly int[] AchieveCout = new int[(int)AchieveType.Max];
    /// <summary>
    /// The same object as AchieveRewardFetcher returns.
    /// </summary>
    public static ConfigHelper AchievementFetcher => ConfigHelper.Instance;

    public AchieveType MyAchieveType;
    public AchieveSubType SubType;
    public ConType MyConType;

    /// <summary>What the count is about: an attribute, a kind, a least level or the first counter.</summary>
    public int ConProm;
    public int Order;
    /// <summary>
    /// These four arrays run in parallel: the third level has its target in ConValue[2], its points
    /// in Point[2] and its texts at the same index.
    /// </summary>
    public int[] ConValue = [];
    public int[] Point = [];
    public string[] Names = [];
    public string[] Desc = [];

    /// <summary>
    /// The order of the calls is the order of the fields on the wire, so it must match on both
    /// sides. A name is given where the column is called otherwise than the field.
    /// </summary>
    public override void Body(Wire w)
    {
        base.Body(w);
        // The widths limit what a table may hold: ConProm and each item of Point take one unsigned
        // byte, so 255 is their highest value.
        w.U8(ref MyAchieveType, "Type")
            .U8(ref SubType)
            .U8(ref MyConType, "ConType")
            .U8(ref ConProm, "Conparam")
            .I16(ref Order)
            .Ints(ref ConValue)
            .Ints(ref Point, 1, false, "Points")
            .Strs(ref Names)
            .Strs(ref Desc, "Descs");
    }
}

/// <summary>What the player may claim at a number of achievement points.</summary>
public sealed class AchieveReward : DescObject
{
    public static ConfigHelper AchieveRewardFetcher => ConfigHelper.Instance;
    public int Point;
    public int Reward;
    /// <summary>
    /// Not read by Body, so it is false in a freshly read row.
    /// </summary>
    public bool IsGot;

    public override void Body(Wire w)
    {
        base.Body(w);
        w.I16(ref Point).I32(ref Reward);
    }
}
