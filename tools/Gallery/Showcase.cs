/*
 * Fills the client's state with a made-up player and opens client windows by their type, through
 * reflection. EnterLobby writes the player, bag, skills, tasks and ranks into the shared
 * PlayerPrefsBridge and then starts loading the lobby. Tabs gives the choices for a window, and a
 * caller passes one of them to Open. Open prefers the method in Samples that bears the window's
 * name; otherwise it opens the window through UIRootMgr and calls its longest OpenWindow method.
 * The arguments for that call come from IdFor for whole numbers and from Sample for other types,
 * which can build nested records with MadeUp.
 */
using System.Reflection;
using Client;
using Engine;

/// <summary>Further states of a window, which its method takes as a string; without one it shows the usual state.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class ShowsAttribute(params string[] states) : Attribute
{
    /// <summary>
    /// Tabs puts null, the usual state, before these, so the usual state needs no entry here.
    /// </summary>
    public string[] States => states;
}

/// <summary>
/// Opens any window of the client, with sample contents where it needs some: those that its method in
/// <see cref="Samples"/> gives it, else made-up ones.
/// </summary>
public static class Showcase
{
    /// <summary>
    /// The name must parse as a WinName because Open parses it again with no fallback. The list is
    /// built once, when the class is first used.
    /// </summary>
    public static IReadOnlyList<Type> Windows { get; } =
    [
        .. typeof(WindowBase)
            .Assembly.GetTypes()
            .Where(t => t.IsSubclassOf(typeof(WindowBase)) && !t.IsAbstract && Enum.TryParse<WinName>(t.Name, out _))
            .OrderBy(t => t.Name),
    ];

    /// <summary>A hero in the middle of the way, who stands in the lobby.</summary>
    public static void EnterLobby(Headless host)
    {
        // This call starts the load and returns before the lobby is there, so frames have to run
        // until its main UI exists.
        EnterLobby();
        host.Until(() => LobbySceneMainUIMgr.Instance != null);
        host.Frames(10);
    }

    /// <summary>The lobby is there some frames later.</summary>
    public static void EnterLobby()
    {
        // The state is filled before the scene load at the end, so the lobby starts with it in
        // place. The order matters within it too: Compete reads the head icon set here.
        var state = PlayerPrefsBridge.Instance;
        var hero = state.PlayerData;
        hero.Name = "沈听松";
        hero.PlayerUid = 20860417;
        hero.Level = 57;
        hero.Sex = Hero.Sex.Male;
        hero.MySect = Sect.SectType.QingYun;
        hero.Gold = 362000;
        hero.Diamond = 1880;
        hero.Potential = 1286000;
        hero.HeadIconIdx = Table<HeadIcon>.Rows.Keys.First();
        hero.IsFinishNewerMap = true;
        hero.FinishGuideStep = -1;
        // Eleven days ago in milliseconds. The L makes the product a long: as an int it would
        // overflow from 25 days on, at 2,160,000,000.
        hero.BirthTime = AppTimer.CurTimeStampMsSecond - 11L * 86_400_000;
        // The experience of the levels up to 56 plus six tenths of level 57, so both numbers must
        // follow Level above. Multiplying comes first because 6 / 10 by itself is 0 in whole
        // numbers.
        hero.Exp = HeroLevelUp.GetLevelAmountExp(56) + HeroLevelUp.GetCurLevelExp(57) * 6 / 10;
        FillBag();
        Work();
        Travel();
        Compete();
        Serve();
        // Takes the first festivity in table order that has not ended, even if it has yet to
        // begin. When all have ended the last row serves, so the table must not be empty.
        state.FestivityAccessor.FestivityId = (
            Table<Festivity>.Rows.Values.FirstOrDefault(f => f.EndTime > AppTimer.CurTimeStampMsSecond)
            ?? Table<Festivity>.Rows.Values.Last()
        ).Idx;
        // No clock reaches this time, so the made-up data does not come due for a refresh. The
        // other refresh times are set alike.
        state.FestivityAccessor.NextRefreshTime = long.MaxValue;
        state.FestivityAccessor.DailyLoginRewardNum = 3;
        state.ShopAccessor.IsShopInit = true;
        state.ShopAccessor.NextRefreshTime = long.MaxValue;
        // nobody has logged in, so the server refuses whatever a window asks for
        GameClient.Instance.Refused.Add(_ => UIRootMgr.Instance!.MessageBox.CloseWindow());
        UIRootMgr.Instance!.CloseAllOpenWin();
        AppBridge.Instance.LoadSceneAsync(SceneType.LobbyScene, 0);
    }

    /// <summary>Some of everything that can be owned, and the best of it worn.</summary>
    static void FillBag()
    {
        var state = PlayerPrefsBridge.Instance;
        // Picks by position in the table, not by id: rows 0, 6, 12 and so on. The amount does come
        // from the id and lies between 1 and 60; id 125 gives 125 % 60 + 1 = 6.
        foreach (var id in Table<Item>.Rows.Keys.Where((_, i) => i % 6 == 0))
        {
            var item = Table<Item>.Copy(id)!;
            item.CurNum = id % 60 + 1;
            state.AddItem(item);
        }
        // The numbers are indexes in SpellList. They must differ between these calls, or a later
        // spell takes the slot while the earlier one stays marked as worn.
        Learn(Spell.SpellTypeEnum.Atk, 0, 1);
        Learn(Spell.SpellTypeEnum.Def, 3);
        Learn(Spell.SpellTypeEnum.Mental, 5);
        Learn(Spell.SpellTypeEnum.Prom);
        for (var slot = 0; slot < state.PlayerData.EquipList.Length; slot++)
            Own(slot);
        // Ids that differ in their last two digits alone count as one group, as 1201 and 1202
        // would, and the first of each group is added. The running number is both the place given
        // to AddPet and the value kept in PetList.
        foreach (var (at, id) in Table<Pet>.Rows.Values.GroupBy(p => p.Idx / 100).Select(f => f.First().Idx).Index())
        {
            var pet = state.AddPet(Table<Pet>.Copy(id), at)!;
            // A slot holding -1 counts as empty, so the first pet of each type is worn and later
            // ones are just owned.
            if (state.PlayerData.PetList[(int)pet.Type] == -1)
            {
                state.PlayerData.PetList[(int)pet.Type] = at;
                pet.IsEquiped = true;
            }
        }
    }

    /// <summary>Skills half learnt, with their recipes; a pill is being made.</summary>
    static void Work()
    {
        var state = PlayerPrefsBridge.Instance;
        var hero = state.PlayerData;
        for (var skill = AuxSkillLevel.SkillType.Forge; skill < AuxSkillLevel.SkillType.Max; skill++)
        {
            var row = AuxSkillLevel.AuxSkillFetcher.GetAuxSkilleByCopy(2, skill)!;
            // Skill number 0 gets a quarter of the proficiency, 1 a half, 2 three quarters and 3
            // all of it, so the skills differ in progress. A number above 3 would go past the full
            // amount.
            row.CurProficiency = row.Proficiency * ((int)skill + 1) / 4;
            hero.AuxSkillList[(int)skill] = row;
            hero.PropLevelList[(int)skill] = PropLevelUp.propLevelUpFetcher.GetPropLevelUpByCopy(2, (PropLevelUp.PropLevelType)skill);
            foreach (var recipe in row.mFormula)
                state.AddRecipe(Table<Recipe>.Copy(recipe));
        }
        // The recipe is read from the skill row that the loop above stored, so the loop must come
        // first. The work ends 754 seconds from now, which is 12 minutes 34 seconds.
        state
            .GetProduceAccessor()
            .ProduceList.Add(
                new()
                {
                    RecipeID = hero.AuxSkillList[1]!.mFormula[0],
                    Num = 3,
                    MyRecipeType = Recipe.RecipeType.Drug,
                    FinishTime = AppTimer.CurTimeStampMsSecond + 754_000,
                }
            );
    }

    static void Travel()
    {
        var state = PlayerPrefsBridge.Instance;
        state.TravelAccessor.TravelEventDic[Table<TravelEvent>.Rows.Keys.First()] = 0;
        // Comes before the snapshot, whose two statuses are meant to stand on top of this initial
        // state.
        state.SetMapEventInitState();
        // Hear turns the packet into bytes and hands them to GameClient, so the client takes the
        // statuses in by its own message handling.
        Samples.Hear(
            new S2C_SnapshotMapEvent
            {
                MapId = Realm,
                EventStatusPool = new([new(Task, MapEvent.MapEventStatus.CanReaward), new(Ending, MapEvent.MapEventStatus.Finish)]),
            }
        );
        // Nine entries with rising level and num. The seventh has uid 20860417, the player's own
        // from EnterLobby, so the two must change together; the ninth has uid 0.
        state.FairyMapPlayerList =
        [
            .. Enumerable
                .Range(1, 9)
                .Select(i => new NetRankBotting.RankItem
                {
                    playerUid = i < 9 ? 20860410 + i : 0,
                    playerName = "沈听松",
                    level = 330 + i,
                    sectType = (Sect.SectType)(i % 7),
                    num = 300 + i * 17,
                }),
        ];
    }

    /// <summary>
    /// Sets up an opponent for the player and progress on each endless road.
    /// </summary>
    static void Compete()
    {
        var state = PlayerPrefsBridge.Instance;
        state.ActivityData.InitPVPAccessor(
            new()
            {
                PlayerName = "楚听雨",
                PlayerSex = Hero.Sex.Female,
                PlayerSect = Sect.SectType.KunLun,
                PlayerLevel = 52,
                IconIdx = state.PlayerData.HeadIconIdx,
                PlayerId = 1,
                WeaponQuality = 3,
                WinNum = 2,
                NextFreshTime = long.MaxValue,
            }
        );
        // Pairs the roads with the mods by position: the third road gets the third mod. ElementAt
        // throws if there are fewer mods than roads.
        foreach (var (i, road) in Table<EndlessRoad>.Rows.Keys.Index())
            state.EndlessAccessor.EndlessDic[road] = new() { EndlessModId = Table<EndlessMod>.Rows.Keys.ElementAt(i), TowerIndex = 20 };
        state.EndlessAccessor.NextFreshTime = long.MaxValue;
    }

    /// <summary>Ranks with factions and camps; one task runs and another is done.</summary>
    static void Serve()
    {
        var state = PlayerPrefsBridge.Instance;
        var now = AppTimer.CurTimeStampMsSecond;
        for (var faction = PrestigeLevel.PrestigeType.Self; faction < PrestigeLevel.PrestigeType.Max; faction++)
        {
            var rank = PrestigeLevel.PrestigeLevelFetcher.GetPrestigeLevelByCopy(3, faction)!;
            // One faction has all the prestige its rank demands and the others six tenths, so both
            // a full and a partial rank can be seen.
            rank.CurPrestige = faction == PrestigeLevel.PrestigeType.BaiCao ? rank.Demand : rank.Demand * 6 / 10;
            state.PlayerData.PrestigeDic[faction] = rank;
            // Factions numbered below 2 have their second task running, so position 1, its id and
            // the Doing state below must agree, and their rank needs at least two tasks. The
            // others have position -1 and id 0. Each start lies ten minutes further back per
            // faction number.
            state.ActivityData.PrestigesDic[faction] = new()
            {
                prestigeType = faction,
                TaskStartTime = now - 600_000 * (int)faction,
                CurTaskPos = (int)faction < 2 ? 1 : -1,
                CurTaskIdx = (int)faction < 2 ? rank.Task[1] : 0,
                TaskList =
                [
                    .. rank.Task.Select(
                        (task, i) =>
                            new PrestigeTaskItem
                            {
                                Idx = task,
                                State =
                                    i == 0 ? PrestigeTaskItem.TaskState.Done
                                    : i == 1 && (int)faction < 2 ? PrestigeTaskItem.TaskState.Doing
                                    : PrestigeTaskItem.TaskState.None,
                            }
                    ),
                ],
            };
        }
        state.ActivityData.TaskNextRefreshTime = long.MaxValue;
        state.ActivityData.PrestigeTaskNum = 3;
        // The dictionary is keyed by camp, so if a camp had two rows of level 2 the later one
        // would replace the earlier.
        foreach (var camp in Table<CampLevel>.Rows.Values.Where(rank => rank.Level == 2).Select(rank => Table<CampLevel>.Copy(rank.Idx)!))
        {
            camp.CurPrestige = camp.CampType == Camp.CampType.TianTing ? camp.Score : camp.Score / 3;
            state.PlayerData.CampPrestigeDic[camp.CampType] = camp;
        }
    }

    /// <summary>Some spells of a kind, the first of them worn in those slots.</summary>
    static void Learn(Spell.SpellTypeEnum type, params int[] slots)
    {
        var state = PlayerPrefsBridge.Instance;
        // Rows with the same base id count as one spell, for which the last row below level 50 in
        // table order is taken. At most six spells are added.
        foreach (
            var (i, id) in Table<Spell>
                .Rows.Values.Where(s => s.Type == type && s.Level < 50)
                .GroupBy(s => LSpell.GetSpellBaseIdx(s.Idx))
                .Select(f => f.Last().Idx)
                .Take(6)
                .Index()
        )
        {
            var spell = Table<Spell>.Copy(id)!;
            // Gives the six spells the levels 0, 3, 6, 9, 2 and 5.
            spell.CurLevel = i * 3 % 10;
            spell.IsEquip = i < slots.Length;
            // SpellList holds the place that AddSpell returns, not the spell's id. If fewer spells
            // than slots are found, the remaining slots keep what they had.
            var at = state.AddSpell(spell);
            if (i < slots.Length)
                state.PlayerData.SpellList[slots[i]] = at;
        }
    }

    /// <summary>Some treasures for a slot, one of them worn.</summary>
    static void Own(int slot)
    {
        var state = PlayerPrefsBridge.Instance;
        // One treasure for each quality, the last such row below level 60, and at most four
        // qualities in the order the table brings them.
        foreach (
            var row in Table<Equip>
                .Rows.Values.Where(e => (int)e.EquipPos == slot && e.Level < 60)
                .GroupBy(e => e.Quality)
                .Select(q => q.Last())
                .Take(4)
        )
        {
            // The count before adding is the place at the end of the list, so it has to be read
            // before AddEquip.
            var at = state.GetEquipAllListCopy().Count;
            var equip = state.AddEquip(Table<Equip>.Copy(row.Idx), at)!;
            // The rows differ in quality, so at most one passes. Without one of quality 2 among
            // the four the slot stays as it was.
            if (row.Quality == 2)
            {
                state.PlayerData.EquipList[slot] = at;
                equip.IsEquip = true;
            }
        }
    }

    /// <summary>The choices that a window opens with: its states in <see cref="Samples"/>, the tabs of a hub, else one.</summary>
    public static object?[] Tabs(Type window) =>
        typeof(Samples).GetMethod(window.Name) is { } scene ? [null, .. scene.GetCustomAttribute<ShowsAttribute>()?.States ?? []]
        : Opening(window)?.GetParameters().FirstOrDefault()?.ParameterType
            is { IsEnum: true, Name: "ChildTab" or "TabPanleType" or "SubFestivityType" } tab
            ? [.. Choices(tab)]
        : [null];

    /// <summary>Closes all others first. None for a window whose layout is missing or damaged.</summary>
    public static WindowBase? Open(Type window, object? tab = null)
    {
        var root = UIRootMgr.Instance!;
        root.CloseAllOpenWin();
        root.MessageBox.CloseWindow();
        // Cleared so that a wait begun by the window before does not carry over to this one.
        root.IsLoading = false;
        // Finds public methods, and a name must not be overloaded, or GetMethod throws. Reflection
        // does not fill in defaults by itself, so each parameter needs one, which is passed here;
        // the tab replaces it just for a first parameter of type string. Window_DungeonMap thus
        // gets its default realm and cell. Exceptions from the sample arrive unwrapped.
        if (typeof(Samples).GetMethod(window.Name) is { } scene)
            return (WindowBase?)
                scene.Invoke(
                    null,
                    BindingFlags.DoNotWrapExceptions,
                    null,
                    [
                        .. scene
                            .GetParameters()
                            .Select((p, i) => i == 0 && p.ParameterType == typeof(string) ? tab ?? p.DefaultValue : p.DefaultValue),
                    ],
                    null
                );
        // The window's type is known only at run time, so the generic method is closed over it
        // here. Enum.Parse throws for a name that is no WinName, which the filter in Windows rules
        // out.
        var made = typeof(UIRootMgr)
            .GetMethod(nameof(UIRootMgr.OpenWindow))!
            .MakeGenericMethod(window)
            .Invoke(root, [Enum.Parse<WinName>(window.Name), CloseUIEvent.CloseAll]);
        if (made is not WindowBase win)
            return null;
        if (Opening(window) is not { } open)
        {
            win.OpenWin();
            return win;
        }
        // A bare int does not tell what it identifies, so the parameter's name decides; for other
        // types the type is enough.
        object?[] arguments =
        [
            .. open.GetParameters().Select(p => p.ParameterType == typeof(int) ? IdFor(window, p.Name!) : Sample(p.ParameterType)),
        ];
        // Must fit the first parameter. Tabs keeps to this, as it reads its choices from the same
        // method that Opening returns.
        if (tab != null)
            arguments[0] = tab;
        open.Invoke(win, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        return win;
    }

    /// <summary>
    /// Takes the overload with the most parameters, inherited ones included, or null if the window
    /// has none.
    /// </summary>
    static MethodInfo? Opening(Type window) =>
        window.GetMethods().Where(m => m.Name.StartsWith("OpenWindow", StringComparison.Ordinal)).MaxBy(m => m.GetParameters().Length);

    /// <summary>
    /// Leaves out negative values and the markers None and Max, which are no real choice. GetValues
    /// sorts by value, so Sample gets the smallest one left.
    /// </summary>
    static IEnumerable<object> Choices(Type kind) =>
        Enum.GetValues(kind).Cast<object>().Where(v => Convert.ToInt32(v) >= 0 && v.ToString() is not ("None" or "Max"));

    /// <summary>
    /// The order of the cases counts: strings, table rows, delegates, arrays and lists must be
    /// caught before the last step, which would try to construct them. A type with no public
    /// constructor gives null.
    /// </summary>
    static object? Sample(Type type)
    {
        if (type.IsEnum)
            return Choices(type).First();
        if (type == typeof(string))
            return "砚山";
        // Matches the exact type of a table's first row, so a parameter that takes a config row
        // gets an existing one; empty tables are passed over.
        if (ConfigHelper.Tables.FirstOrDefault(t => t.All.FirstOrDefault()?.GetType() == type) is { } table)
            return table.All.First();
        if (typeof(Delegate).IsAssignableFrom(type))
            return null;
        if (type.IsArray)
            return Fill(Array.CreateInstance(type.GetElementType()!, 1), type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Activator.CreateInstance(
                type,
                Fill(Array.CreateInstance(type.GetGenericArguments()[0], 1), type.GetGenericArguments()[0])
            );
        // Uses the constructor with the fewest parameters and makes its arguments by the same
        // rules, so an int there is 0. A record that can be read from the wire then has its fields
        // filled by MadeUp.
        var made =
            type.IsValueType ? Activator.CreateInstance(type)
            : type.GetConstructors().MinBy(c => c.GetParameters().Length) is { } make
                ? make.Invoke([.. make.GetParameters().Select(p => Sample(p.ParameterType))])
            : null;
        (made as IWired)?.Body(new MadeUp());
        return made;
    }

    /// <summary>Windows and fields that do not say which table they mean.</summary>
    static readonly Dictionary<string, string> tables = new()
    {
        ["Window_HangEventDetial"] = nameof(TravelEvent),
        ["CurCampPrestige"] = nameof(CampLevel),
        ["IconHead"] = nameof(HeadIcon),
        ["Window_SellNumChoose"] = nameof(Item),
        ["Window_UseNumChoose"] = nameof(Item),
        ["Window_BuyNumChoose"] = nameof(Commodity),
        ["Window_EndlessRoad"] = nameof(EndlessRoad),
    };

    /// <summary>A secret realm with many tasks and endings, of which the next two are.</summary>
    const int Realm = 1002010002;
    /// <summary>
    /// Travel gives this task and the ending below their statuses within Realm, so all three ids
    /// must belong together.
    /// </summary>
    const int Task = 1005020001;
    const int Ending = 1005020003;
    const int SectGround = 1002030021;
    const int FactionStore = 1308030010;

    /// <summary>
    /// The named cases come first. Otherwise an entry in tables for the window overrides the
    /// argument's name, so Window_SellNumChoose gets an item whatever its parameter is called. With
    /// no matching table the id is 0.
    /// </summary>
    static int IdFor(Type window, string argument) =>
        argument switch
        {
            "mapId" => window == typeof(Window_SectMap) ? SectGround : Realm,
            "endId" => Ending,
            "storeId" => FactionStore,
            _ => RowNamedIn(tables.GetValueOrDefault(window.Name, argument)) ?? 0,
        };

    /// <summary>A row of the table that such a name speaks of: "travelId", "SpellList".</summary>
    static int? RowNamedIn(string name)
    {
        // Fields such as IconHead are translated here. Of the tables whose name occurs in the text
        // the longest wins: travelEventId contains both Travel and TravelEvent and means the
        // latter. Null if none matches or the table is empty.
        name = tables.GetValueOrDefault(name, name);
        return ConfigHelper
            .Tables.Where(t => name.Contains(t.Name, StringComparison.OrdinalIgnoreCase))
            .MaxBy(t => t.Name.Length)
            ?.All.FirstOrDefault()
            ?.Idx;
    }

    /// <summary>
    /// Expects room for at least one element and returns the same array, so that it can be used
    /// within an expression.
    /// </summary>
    static Array Fill(Array array, Type item)
    {
        array.SetValue(Sample(item), 0);
        return array;
    }

    /// <summary>Fills a record with small numbers, rows that exist and a name.</summary>
    sealed class MadeUp : Wire
    {
        /// <summary>
        /// Shared by Number and Real, so that neighbouring fields differ. Number maps it to 1
        /// through 8 and then starts over; a number resolved to a row does not advance it.
        /// </summary>
        int next;
        /// <summary>
        /// Name of the list counted last. Its elements arrive under the name "item", which says
        /// nothing, so Number looks up the list's name instead: items of SpellList become spell
        /// ids.
        /// </summary>
        string list = "";
        /// <summary>
        /// Poses as a reader, so that a record's Body takes the values returned below into its
        /// fields.
        /// </summary>
        public override bool Reading => true;
        public override bool More => true;

        /// <summary>
        /// Four-byte numbers alone are tried as row ids; other widths go straight to the counter.
        /// </summary>
        protected override long Number(long v, int bytes, bool signed, string name) =>
            bytes == 4 && RowNamedIn(name == "item" ? list : name) is { } row ? row : 1 + next++ % 8;

        protected override double Real(double v, int bytes, string name) => next++;

        protected override string Words(string v, string name) => "沈听松";

        protected override byte[] Raw(byte[] v, int length, string name) => new byte[length];

        /// <summary>
        /// The first id of the table the field names by type, or 0 if that table is empty.
        /// </summary>
        protected override int RowId<T>(int id, string name) => Table<T>.Rows.Keys.FirstOrDefault();

        /// <summary>
        /// Called ahead of a list's elements, so the name must be kept here for Number. Each list
        /// gets three entries.
        /// </summary>
        protected override int Count(int count, int bytes, string name)
        {
            list = name;
            return 3;
        }
    }
}
