/*
 * Keeps badge state in the player's preference store and turns gained levels into new badges. The
 * store holds two kinds of entry: a list of ids for each OnceBadgeType, and one BadgeStatus number
 * for each badge point. AddOnceBadge writes the first and lights the points that lead to the new
 * thing; RemoveOnceBadge takes ids out but leaves the points lit, so those are reset through
 * SetUIStatus. LevelUp compares a former level with the present one and adds badges for what lies
 * between, and Init reaches it through CatchUp. The lists and points have no copy in memory: each
 * query reads the store.
 */
namespace Client;

/// <summary>Things that the player is told of once. The names are keys of the preference store.</summary>
public enum OnceBadgeType
{
    NewTravel,
    NewDungeonMap,
    NewAuxSkill,
    NewRecipe,
    OpenActivity_PVP,
    OpenActivity_Tower,
    OpenPrestigeTask,
    OpenMarket,
    NewMail,
    NewPet,
    NewSpell,
    CaveCanLevelUp,
    GodChange,
}

/// <summary>Buttons and tabs that can carry a badge. The names are keys of the preference store; some go on with a number.</summary>
public enum GuidePointUI
{
    Lobby_WorldBtn,
    Lobby_RoleInfoBtn,
    Lobby_CaveBtn,
    Lobby_RankBtn,
    Lobby_ShopBtn,
    Lobby_ActivityBtn,
    Lobby_InventoryBtn,
    Lobby_HeadBtn,
    Lobby_VipBtn,
    Lobby_SectBtn,
    World_TravelTab,
    World_DungeonMapTab,
    Cave_AuxSkillTab,
    /// <summary>
    /// PointsOf puts the number of the skill type behind this name, so skill type 2 is stored under
    /// Cave_AuxSkillTab_SkillType2. Renaming such a member orphans what is already stored.
    /// </summary>
    Cave_AuxSkillTab_SkillType,
    Cave_AuxSkillTab_SkillType_RecipeTab,
    Inventory_PetTab,
    Inventory_PetTab_PetType,
    Inventory_SpellTab,
    Inventory_SpellTab_SpellType,
    Sect_ChildTab_ChildTravelTab,
    Activity_PrestigeTaskTab,
    Activity_Tower,
    Activity_PVP,
    Shop_MarketTab,
    Head_MailTab,
    /// <summary>
    /// Also the answer of GetGuidePointByModule for a module that it maps to no lobby button.
    /// </summary>
    Max,
}

/// <summary>Remembers on this device what the player has been shown: new things, badges, and what a level has opened.</summary>
public sealed partial class GuideMgr
{
    const char Separator = '|';
    const string MarkedLevel = nameof(MarkedLevel);

    public static GuideMgr Instance { get; } = new();

    /// <summary>The player was at the first level when the lobby opened.</summary>
    public bool IsNewer;

    /// <summary>The player had never been in the lobby on this device.</summary>
    public bool IsFirstInDevice;

    public void Init()
    {
        // The stored number has the opposite sense: 0 or nothing means that the lobby was never
        // entered, and 1 is written below. The read has to come before that write, or the property
        // would never be true. A second Init therefore turns it false.
        IsFirstInDevice = SaveUtils.GetIntInPlayer(nameof(IsFirstInDevice), 0) == 0;
        IsNewer = Player.Level == 1;
        if (IsFirstInDevice)
            SaveUtils.SetIntInPlayer(nameof(IsFirstInDevice), 1);
        CatchUp();
    }

    // ---- what is new

    public List<int> GetOnceBadge(OnceBadgeType onceTy) =>
        [
            .. SaveUtils
                .GetStringInPlayer(onceTy.ToString(), "")
                .Split(Separator, StringSplitOptions.RemoveEmptyEntries)
                .Select(id => id.ToInt()),
        ];

    /// <summary>
    /// Looks at the raw text without parsing it. Save writes an empty string for an empty list, so
    /// this turns false again when the last id is removed.
    /// </summary>
    public bool GetOnceBadgeHave(OnceBadgeType onceTy) => SaveUtils.GetStringInPlayer(onceTy.ToString(), "") != "";

    /// <summary>
    /// Replaces the whole list: the ids 3 and 7 are stored as "3|7", which GetOnceBadge splits
    /// again.
    /// </summary>
    static void Save(OnceBadgeType onceTy, IEnumerable<int> ids) =>
        SaveUtils.SetStringInPlayer(onceTy.ToString(), string.Join(Separator, ids));

    public void AddOnceBadge(OnceBadgeType onceTy, int id)
    {
        var ids = GetOnceBadge(onceTy);
        // A known id ends the call before the points are touched, so a point that the player has
        // already cleared is not lit again while the id is still on the list.
        if (ids.Contains(id))
            return;
        ids.Add(id);
        Save(onceTy, ids);
        TDebug.LogFormat("添加红点信息:{0}, [{1}]", onceTy, string.Join(Separator, ids));
        foreach (var point in PointsOf(onceTy, id))
            SetUIStatus(point, BadgeStatus.ShowBadge);
    }

    /// <returns>whether there was something to remove</returns>
    public bool RemoveOnceBadge(OnceBadgeType onceTy, int id, bool removeAll)
    {
        var ids = GetOnceBadge(onceTy);
        // With removeAll the id does not matter and the whole list goes. The list is a copy parsed
        // from the store, so the removal counts only once Save has run, and nothing is written
        // when nothing matched.
        if (ids.RemoveAll(known => removeAll || known == id) == 0)
            return false;
        Save(onceTy, ids);
        return true;
    }

    /// <summary>The way to the new thing, from the lobby's button inwards.</summary>
    static string[] PointsOf(OnceBadgeType onceTy, int id)
    {
        // Turns points into store keys. Keys that end in a number are added by the cases
        // themselves, as no enum member exists for them.
        static string[] Way(params GuidePointUI[] points) => [.. points.Select(p => p.ToString())];
        switch (onceTy)
        {
            case OnceBadgeType.NewTravel:
                return Way(GuidePointUI.Lobby_WorldBtn, GuidePointUI.World_TravelTab);
            case OnceBadgeType.NewDungeonMap:
                return Way(GuidePointUI.Lobby_WorldBtn, GuidePointUI.World_DungeonMapTab);
            case OnceBadgeType.OpenActivity_PVP:
                return Way(GuidePointUI.Lobby_ActivityBtn, GuidePointUI.Activity_PVP);
            case OnceBadgeType.OpenActivity_Tower:
                return Way(GuidePointUI.Lobby_ActivityBtn, GuidePointUI.Activity_Tower);
            case OnceBadgeType.OpenPrestigeTask:
                return Way(GuidePointUI.Lobby_ActivityBtn, GuidePointUI.Activity_PrestigeTaskTab);
            case OnceBadgeType.OpenMarket:
                return Way(GuidePointUI.Lobby_ShopBtn, GuidePointUI.Shop_MarketTab);
            case OnceBadgeType.NewMail:
                return Way(GuidePointUI.Lobby_HeadBtn, GuidePointUI.Head_MailTab);
            case OnceBadgeType.NewAuxSkill:
                return
                [
                    .. Way(GuidePointUI.Lobby_CaveBtn, GuidePointUI.Cave_AuxSkillTab),
                    $"{GuidePointUI.Cave_AuxSkillTab_SkillType}{id}",
                ];
            // An id that is missing from the table fails the guard and falls to the default: it
            // stays on the stored list, but no point is lit. A recipe with skill type 1 and level
            // 3 ends in the keys Cave_AuxSkillTab_SkillType1 and
            // Cave_AuxSkillTab_SkillType_RecipeTab3.
            case OnceBadgeType.NewRecipe when Table<Recipe>.Get(id) is { } recipe:
                return
                [
                    .. Way(GuidePointUI.Lobby_CaveBtn, GuidePointUI.Cave_AuxSkillTab),
                    $"{GuidePointUI.Cave_AuxSkillTab_SkillType}{(int)recipe.MySkillType}",
                    $"{GuidePointUI.Cave_AuxSkillTab_SkillType_RecipeTab}{recipe.SkillLevel}",
                ];
            case OnceBadgeType.NewPet when Table<Pet>.Get(id) is { } pet:
                return
                [
                    .. Way(GuidePointUI.Lobby_InventoryBtn, GuidePointUI.Inventory_PetTab),
                    $"{GuidePointUI.Inventory_PetTab_PetType}{(int)pet.Type}",
                ];
            case OnceBadgeType.NewSpell when Table<Spell>.Get(id) is { } spell:
                return
                [
                    .. Way(GuidePointUI.Lobby_InventoryBtn, GuidePointUI.Inventory_SpellTab),
                    $"{GuidePointUI.Inventory_SpellTab_SpellType}{(int)spell.Type}",
                ];
            default:
                return [];
        }
    }

    // ---- badge points

    public BadgeStatus GetUIStatus(GuidePointUI point) => GetUIStatus(point.ToString());

    /// <summary>
    /// A key that was never written reads as Normal, so points need no setup.
    /// </summary>
    public BadgeStatus GetUIStatus(string key) => (BadgeStatus)SaveUtils.GetIntInPlayer(key, (int)BadgeStatus.Normal);

    public bool SetUIStatus(GuidePointUI point, BadgeStatus status, Action? callback = null) =>
        SetUIStatus(point.ToString(), status, callback);

    /// <returns>whether it has changed</returns>
    public bool SetUIStatus(string key, BadgeStatus status, Action? callback = null)
    {
        // An unchanged status writes nothing and skips the callback; after a change the callback
        // runs when the store already holds the new status.
        if (GetUIStatus(key) == status)
            return false;
        SaveUtils.SetIntInPlayer(key, (int)status);
        callback?.Invoke();
        return true;
    }

    // ---- modules

    /// <summary>Whether the player's level is too low for it. Also redraws the lock on its lobby button.</summary>
    public bool CheckIsModuleLock(ModuleType ty)
    {
        // The unlock level itself is open: a module that unlocks at level 5 is locked at 4 and
        // free at 5.
        var locked = Player.Level < GameConstUtils.GetNewModuleUnlockLevel(ty);
        // Without a lobby instance only the answer is given and nothing is redrawn.
        LobbySceneMainUIMgr.Instance?.LockLobbyBtn(ty, locked);
        return locked;
    }

    public GuidePointUI GetGuidePointByModule(ModuleType ty) =>
        ty switch
        {
            ModuleType.module_travel or ModuleType.module_sect => GuidePointUI.Lobby_WorldBtn,
            ModuleType.module_inventory => GuidePointUI.Lobby_InventoryBtn,
            ModuleType.module_cave or ModuleType.module_make_drug or ModuleType.module_make_equip => GuidePointUI.Lobby_CaveBtn,
            ModuleType.module_rank => GuidePointUI.Lobby_RankBtn,
            ModuleType.module_shop => GuidePointUI.Lobby_ShopBtn,
            ModuleType.module_activity or ModuleType.module_tower => GuidePointUI.Lobby_ActivityBtn,
            _ => GuidePointUI.Max,
        };

    /// <summary>Marks what has opened while the player was away, when most levels are reached.</summary>
    public void CatchUp() => LevelUp(SaveUtils.GetIntInPlayer(MarkedLevel, Player.Level));

    /// <summary>Marks as new what the levels since then have opened: sites, realms and modules.</summary>
    public void LevelUp(int lastLevel)
    {
        bool Opened(int level) => TUtility.IsNewUnlock(lastLevel, Player.Level, level);

        // The mark moves up to the present level at once, so the next CatchUp starts from here and
        // does not go over the same levels again. When no mark is stored, CatchUp passes the
        // present level as the former one, and there is no rise to compare.
        SaveUtils.SetIntInPlayer(MarkedLevel, Player.Level);
        foreach (var site in Table<Travel>.Rows.Values)
        {
            if (!Opened(site.Level))
                continue;
            // The notice and the stored flag come for each opened site, even if AddOnceBadge then
            // finds the id already known.
            AppEvtMgr.Instance.SendNotice(new(EvtType.TravelNewSite), null);
            SaveUtils.SetIntInPlayer(nameof(EvtListenerType.TravelNewSite), 1);
            AddOnceBadge(OnceBadgeType.NewTravel, site.Idx);
        }
        foreach (var map in MapData.MapDataFetcher.GetMapDataListNoCopy(MapData.MapType.SingleMap))
            if (Opened(map.OpenLevel))
                AddOnceBadge(OnceBadgeType.NewDungeonMap, map.Idx);
        // Walks the enum by number and stops before Max, so a new module has to be declared from
        // module_travel on and before Max to be noticed. The tuple pattern fails on null, so
        // modules that BadgeOf does not know add nothing.
        for (var module = ModuleType.module_travel; module < ModuleType.Max; module++)
            if (Opened(GameConstUtils.GetNewModuleUnlockLevel(module)) && BadgeOf(module) is var (kind, id))
                AddOnceBadge(kind, id);

        // Auxiliary skills share one badge type and are told apart by their skill type as id. The
        // other kinds stand for a single thing each and use 0.
        static (OnceBadgeType, int)? BadgeOf(ModuleType module) =>
            module switch
            {
                ModuleType.module_make_drug => (OnceBadgeType.NewAuxSkill, (int)AuxSkillLevel.SkillType.MakeDrug),
                ModuleType.module_make_equip => (OnceBadgeType.NewAuxSkill, (int)AuxSkillLevel.SkillType.Forge),
                ModuleType.module_make_mine => (OnceBadgeType.NewAuxSkill, (int)AuxSkillLevel.SkillType.Mine),
                ModuleType.module_make_herb => (OnceBadgeType.NewAuxSkill, (int)AuxSkillLevel.SkillType.GatherHerb),
                ModuleType.module_market => (OnceBadgeType.OpenMarket, 0),
                ModuleType.module_prestige_task => (OnceBadgeType.OpenPrestigeTask, 0),
                ModuleType.module_tower => (OnceBadgeType.OpenActivity_Tower, 0),
                ModuleType.module_activity_pvp => (OnceBadgeType.OpenActivity_PVP, 0),
                _ => null,
            };
    }
}
