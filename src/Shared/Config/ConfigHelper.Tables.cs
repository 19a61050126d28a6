/*
 * Declares every configuration table and how its rows are keyed. Init hashes nothing itself: it
 * looks the given file name up in the dictionary built here and lets that table fill itself, after
 * which the table's optional callback rebuilds whatever is derived from its rows. Table, the
 * generic accessor, searches the list for the single int-keyed entry of its row class, so a row
 * class needs exactly one entry before it can be looked up by number. Static initializers run from
 * top to bottom, so the two named tables must stay above the list, and the dictionary below it.
 */
namespace Shared;

partial class ConfigHelper
{
    /// <summary>
    /// Keyed by the row's Name instead of a number, so it is kept in a field: Table finds only
    /// int-keyed tables and would throw for this row class. The exemption for numbers of 0 or less
    /// does not apply to text keys, so any unknown key counts as a miss. Of two rows with the same
    /// Name the first in the file is kept.
    /// </summary>
    static readonly ConfigTable<string, LobbyDialogue> texts = new("初始大厅对话表:{0}项", "LobbyDialogue没有此key", r => r.Name);
    /// <summary>
    /// Also keyed by Name and reached through this field. The callback ignores the rows it is given
    /// and runs at the end of each load, once the new rows are in place, so whatever GameConst
    /// looks up after it comes from the new table and not from the one just replaced.
    /// </summary>
    static readonly ConfigTable<string, GameConst> constants = new(
        "初始GameConst表:{0}项",
        "GameConst没有此key",
        r => r.Name,
        _ => GameConst.ClearGameConstCached()
    );

    /// <summary>
    /// All tables, each with what is logged when it loads and when a row
    /// is missing, and the key of its rows unless that is their id.
    /// </summary>
    public static IReadOnlyList<ConfigTable> Tables { get; } =
    [
        Of<Hero>("初始英雄配置表:{0}条", "Hero没有此Idx"),
        Of<HeroLevelUp>("初始成长表:{0}条", "HeroLevelUp没有此等级", r => r.Level),
        Of<Spell>("初始技能表:{0}条", "Spell没有此Idx"),
        Of<Equip>("初始化法宝表:{0}项", "Equip没有此Idx"),
        Of<PVEDialogue>("初始化战斗文本表:{0}项", "PVEDialogue没有此Idx", filled: GroupDialogues),
        Of<MapData>("初始化地图表:{0}项", "MapData没有此Idx"),
        Of<Dialog>("初始化对话表:{0}项", "Dialog没有此Idx"),
        Of<Recipe>("初始化配方表:{0}项", "Recipe没有此Idx"),
        Of<Item>("初始道具表:{0}条", "Item没有此Idx"),
        Of<AuxSkillLevel>("初始AuxSkillLevel表:{0}项", "AuxSkillLevel没有此level", r => AuxSkillLevel.GetCachedKey(r.Level, r.Type)),
        Of<MindTreeMap>("初始秘境导图树表:{0}项", "MindTreeMap没有此id"),
        texts,
        Of<Travel>("初始游历表:{0}项", "Travel没有此Travel"),
        Of<TravelEvent>("初始TravelEvent表:{0}项", "TravelEvent没有此id"),
        Of<TravelSmallEvent>("初始TravelSmallEvent表:{0}项", "TravelSmallEvent没有此id"),
        Of<SpellObtain>("初始技能获取表:{0}项", "SpellObtain没有此id"),
        Of<Sect>("初始门派表:{0}项", "Sect没有此key", r => (int)r.Type),
        Of<Loot>("初始掉落表:{0}项", "Loot没有此id"),
        Of<Pet>("初始灵宠表:{0}项", "Pet没有此id"),
        Of<MapEvent>("初始地图事件表:{0}项", "MapEvent没有此id"),
        Of<Cave>("初始洞府表:{0}项", "Cave没有此Level", r => r.Level, FindTopCave),
        Of<SpellLevelUp>("初始技能升级表:{0}项", "SpellLevelUp没有此Level", r => r.Level),
        Of<PetLevelUp>("初始宠物升级表:{0}项", "PetLevelUp没有此Level", r => r.Level),
        Of<ErrorStatus>("初始ErrorStatus表:{0}项", "ErrorStatus没有此Idx"),
        constants,
        Of<PropLevelUp>("初始PropLevelUp表:{0}项", "PropLevelUp没有此key", r => PropLevelUp.GetCachedKey(r.Level, r.mType)),
        Of<Shop>("初始Shop表:{0}项", "Shop没有此Idx"),
        Of<Commodity>("初始Commodity表:{0}项", "Commodity没有此Idx"),
        Of<PrestigeLevel>("初始PrestigeLevel表:{0}项", "PrestigeLevel没有此key", r => PrestigeLevel.getKey(r.Level, r.Type)),
        Of<PrestigeTask>("初始PrestigeTask表:{0}项", "PrestigeTask没有此Idx"),
        Of<Tower>("初始Tower表:{0}项", "Tower没有此floorNum", r => r.Order),
        Of<Achievement>("初始Achievement表:{0}项", "Achievement没有此idx", filled: CountAchievements),
        Of<AchieveReward>("初始AchieveReward表:{0}项", "AchievementReward没有此point"),
        Of<BookSpell>("初始BookSpell表:{0}项", "BookSpell没有此idx"),
        Of<HeadIcon>("初始HeadIcon表:{0}项", "HeadIcon没有此idx"),
        Of<Recharge>("初始Recharge表:{0}项", "Recharge没有此idx"),
        Of<GuideStep>("初始GuideStep表:{0}项", "GuideStep没有此Step", r => r.Step),
        Of<Partner>("初始Partner表:{0}项", "Partner没有此idx"),
        Of<PartnerGroup>("初始PartnerGroup表:{0}项", "PartnerGroup没有此idx", r => r.OpenLevel),
        Of<PartnerEvent>("初始PartnerEvent表:{0}项", "PartnerEvent没有此idx"),
        Of<Child>("初始Child表:{0}项", "RelationShips没有此idx"),
        Of<Title>("初始Title表:{0}项", "Title没有此idx"),
        Of<LevelLimit>("初始LevelLimit表:{0}项", "LevelLimit没有此idx"),
        Of<ChildEvent>("初始ChildEvent表:{0}项", "ChildEvent没有此idx"),
        Of<ChildResult>("初始ChildResult表:{0}项", "ChildResult没有此idx"),
        Of<Formation>("初始Formation表:{0}项", "Formation没有此idx"),
        Of<Rune>("初始Rune表:{0}项", "Rune没有此idx"),
        Of<Soul>("初始Soul表:{0}项", "Soul没有此soulType", r => (int)r.Type),
        Of<SoulBody>("初始SoulBody表:{0}项", "SoulBody没有此idx"),
        Of<ChildNature>("初始ChildNature表:{0}项", "ChildNature没有此idx"),
        Of<ResourceMapEvent>("初始ResourceMapEvent表:{0}项", "ResourceMapEvent没有此idx"),
        Of<FormationSoul>("初始FormationSoul表:{0}项", "FormationSoul没有此idx"),
        Of<RulePos>("初始RulePos表:{0}项", "RulePos没有此idx", filled: IndexRulePositions),
        Of<Rule>("初始Rule表:{0}项", "Rule没有此idx", filled: IndexRules),
        Of<RulePage>("初始RulePage表:{0}项", "RulePage没有此page", r => r.Page),
        Of<Camp>("初始Camp表:{0}项", "Camp没有此campType", r => (int)r.MyType),
        Of<CampLevel>("初始CampLevel表:{0}项", "CampLevel没有此idx"),
        Of<Festivity>("初始Festivity表:{0}项", "Festivity没有此idx"),
        Of<SubFestivity>("初始SubFestivity表:{0}项", "SubFestivity没有此idx"),
        Of<ChildLevelUp>("初始ChildLevelUp表:{0}项", "ChildLevelUp没有此level", r => r.Level),
        Of<AvatarResult>("初始AvatarResult表:{0}项", "AvatarResult没有此order", r => r.Order),
        Of<Nimbus>("初始Nimbus表:{0}项", "Nimbus没有此ty", r => (int)r.Type),
        Of<NimbusLevelUp>("初始NimbusLevelUp表:{0}项", "NimbusLevelUp没有此level", r => r.Level),
        Of<NimbusWorm>("初始NimbusWorm表:{0}项", "NimbusWorm没有此id"),
        Of<ChildTower>("初始ChildTower表:{0}项", "ChildTower没有此index", r => r.Index),
        Of<God>("初始God表:{0}项", "God没有此index"),
        Of<CrossProm>("初始CrossProm表:{0}项", "CrossProm没有此index", r => r.GetCrossPromKey()),
        Of<CrossMap>("初始CrossMap表:{0}项", "CrossMap没有此index"),
        Of<ServerSetting>("初始ServerSetting表:{0}项", "ServerSetting没有此serverId"),
        Of<CrossGroup>("初始CrossGroup表:{0}项", "CrossGroup没有此idx"),
        Of<EndlessRoad>("初始EndlessRoad表:{0}项", "EndlessRoad没有此idx"),
        Of<EndlessMod>("初始EndlessMod表:{0}项", "EndlessMod没有此idx"),
        Of<ReinLevel>("ReinLevel:{0}项", "ReinLevel没有此sectType", r => (int)r.Sect),
        Of<ReinTalent>("ReinTalent:{0}项", "ReinTalent没有此idx", filled: IndexTalents),
        Of<CreateBuilding>("CreateBuilding:{0}项", "CreateBuilding"),
        Of<CreateLand>("CreateLand:{0}项", "CreateLand"),
        Of<SageLevel>("SageLevel:{0}项", "SageLevel", r => r.Sort),
        Of<Companion>("Companion:{0}项", "Companion"),
        Of<CompanionLevel>("CompanionLevel:{0}项", "CompanionLevel", r => r.Level),
        Of<CompanionEvent>("CompanionEvent:{0}项", "CompanionEvent"),
        Of<SageBoss>("SageBoss:{0}项", "SageBoss"),
    ];

    /// <summary>
    /// Maps the digest of each row class name to its table, so renaming a row class also changes
    /// the file name under which its table loads. Init ignores a name that is not here. A row class
    /// listed twice would give the same digest twice, and ToDictionary would throw while the class
    /// is being initialized, which makes all of ConfigHelper unusable.
    /// </summary>
    static readonly Dictionary<string, ConfigTable> files = Tables.ToDictionary(t => t.FileName);

    /// <summary>
    /// Builds an int-keyed table, with Idx as the key unless another is given. Lookups must pass
    /// the same number: Tower is keyed by Order, so a row with Idx 7 and Order 3 is found by 3. The
    /// key is taken after the row has been read, so it may combine several columns. When two rows
    /// share a key, Rows keeps the first, yet the callback gets both, in file order, and runs after
    /// Rows has been replaced.
    /// </summary>
    static ConfigTable<int, TRow> Of<TRow>(string loaded, string miss, Func<TRow, int>? key = null, Action<List<TRow>>? filled = null)
        where TRow : DescObject, new() => new(loaded, miss, key ?? (r => r.Idx), filled);
}
