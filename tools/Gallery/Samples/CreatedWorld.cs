/*
 * Fills the created world, its resources and its companions with made-up data and opens the
 * windows that belong to it. CreatedWorld writes the map and the player's wealth, and
 * WindowBig_WorldCreator calls it before opening the hub. OnMap puts a smaller window over that
 * hub, while InWorld switches the hub to a tab and then hands over the reply the tab needs.
 * Companion data lives in its own accessor, which CreatedWorld leaves alone, so samples prepare it
 * first and open the map afterwards.
 */
using Client;

// the created world: its map, its buildings, the sages in its depth
public static partial class Samples
{
    const int Altar = 12; // the middle of five by five sites
    const int Vacant = 13; // has land and no building yet

    /// <summary>All sites are built on, but for one that waits for a building and two for land.</summary>
    static WorldCreatorAccessor CreatedWorld(bool isYoung = false)
    {
        var state = PlayerPrefsBridge.Instance;
        var now = AppTimer.CurTimeStampMsSecond;
        var world = state.WorldCreatorAccessor;
        var hero = state.PlayerData;
        hero.CurServerId = 1;
        hero.Gold = 90_000_000;
        hero.Potential = 8_000_000;
        hero.Diamond = 800;
        hero.CrossGold = 900;
        hero.SagePoint = 17_400;
        world.IsInit = true;
        world.IsPullSagePointRank = true;
        world.SagePointRank = 6;
        world.SageLevelRewardedLevel = 4;
        world.FreeExchangeNum = 2;
        // The times are in milliseconds before now: 1 h 23 min 20 s here, and 5 h 16 min 40 s for
        // the sage reward.
        world.LastFreeExchangeFreshTime = now - 5_000_000;
        world.LastSageRewardTime = now - 19_000_000;
        world.RescoureDic = new()
        {
            [CreateResourceEnum.XuanBing] = 1260,
            [CreateResourceEnum.YangLei] = 840,
            [CreateResourceEnum.BiHuo] = 515,
        };
        var lands = Table<CreateLand>.Rows.Values;
        var buildings = Table<CreateBuilding>.Rows.Values;
        // A new dictionary, so that a young world keeps no sites from a full one made earlier.
        world.CurMapItemDic = [];
        // The altar takes row 0 of the building table, so the sites before it are shifted by one:
        // site 0 gets row 1, site 11 gets row 12, and from site 13 on the row number equals the
        // site. Where the table has run out, the first building with Sort 0 stands in, so such a
        // row must exist.
        for (var pos = 0; pos < 25; pos++)
        {
            // A young world has only sites 7, 12 and 13.
            if (isYoung && pos is not (Altar or Vacant or 7))
                continue;
            // one of each kind, and then more of one that may stand twice
            var building =
                pos == Altar
                    ? buildings.First()
                    : buildings.ElementAtOrDefault(pos < Altar ? pos + 1 : pos) ?? buildings.First(b => b.Sort == 0);
            // If no land has the type the building needs, the first land is used. Building 0 marks
            // the vacant site. The remainder keeps BuildingLevel below building.Level, which must
            // not be zero: site 13 with a Level of 5 gets 3.
            world.CurMapItemDic[pos] = new()
            {
                Land = (lands.FirstOrDefault(land => land.Type == building.NeedLand) ?? lands.First()).Idx,
                Building = isYoung && pos == Vacant ? 0 : building.Idx,
                BuildingLevel = pos % building.Level,
            };
        }
        return world;
    }

    [Shows("young")]
    public static WindowBase? WindowBig_WorldCreator(string state = "")
    {
        CreatedWorld(state == "young");
        return Opened<WindowBig_WorldCreator>(window => window.OpenWindow(), CloseUIEvent.CloseAll);
    }

    public static WindowBase? Window_WorldCreatorMap() => WindowBig_WorldCreator();

    /// <summary>
    /// Opens the full world first, so anything set on the map beforehand is overwritten, while
    /// companion data set beforehand stays.
    /// </summary>
    static T? OnMap<T>(Action<T> open)
        where T : WindowBase
    {
        WindowBig_WorldCreator();
        return Opened(open);
    }

    /// <summary>
    /// Needs the young world, the only one where site Vacant has land but no building. The default
    /// state builds land, "building" the house on it.
    /// </summary>
    [Shows("building")]
    public static WindowBase? Window_WorldCreatorCreate(string state = "")
    {
        WindowBig_WorldCreator("young");
        return Opened<Window_WorldCreatorCreate>(window => window.OpenWindow(isBuildLand: state == "", Vacant, _ => { }));
    }

    public static WindowBase? Window_ExchangeCreatorSource() =>
        OnMap<Window_ExchangeCreatorSource>(w => w.OpenWindow(GamePlayer.WealthType.Diamond, (_, _) => { }));

    /// <summary>
    /// The first building and Altar go together, as CreatedWorld puts that row on that site.
    /// </summary>
    public static WindowBase? Window_WorldCreatorKaiTianTai() =>
        OnMap<Window_WorldCreatorKaiTianTai>(w => w.OpenWindow(Table<CreateBuilding>.Rows.Values.First().Idx, Altar, null));

    public static WindowBase? Window_WorldCreatorSageAddtion() =>
        OnMap<Window_WorldCreatorSageAddtion>(w => w.OpenWindow(SiteOf(CreateBuilding.FuncEnum.JingYanJiaCheng), null));

    /// <summary>
    /// Rebuilds the full world as a side effect. The layout comes out the same, so the site found
    /// also holds for a map that is already open. First throws if no building of this kind stands
    /// there.
    /// </summary>
    static int SiteOf(CreateBuilding.FuncEnum kind) =>
        CreatedWorld().CurMapItemDic.First(site => Table<CreateBuilding>.Get(site.Value.Building)!.Type == kind).Key;

    /// <summary>Six companions at home, four of whom would like something.</summary>
    static CompanionAccessor Companions()
    {
        var state = PlayerPrefsBridge.Instance;
        var now = AppTimer.CurTimeStampMsSecond;
        var at = state.CompanionAccessor;
        var tasks = Table<CompanionEvent>.Rows.Values;
        at.CompanionDic = [];
        // For the six, Sex alternates between 1 and 2 and Level runs 1, 2, 3, 4, 1, 2. The
        // remainder is taken before the multiplication, so attributes stay within 8200 to 12520: i
        // = 1, k = 2 gives 13 % 10 = 3 and thus 9640.
        foreach (var (i, row) in Table<Companion>.Rows.Values.Take(6).Index())
            at.CompanionDic[row.Idx] = new()
            {
                Idx = row.Idx,
                Sex = 1 + i % 2,
                Level = 1 + i % 4,
                AttArray = [.. row.Attribute.Select((_, k) => 8200 + (i * 7 + k * 3) % 10 * 480)],
            };
        at.CompanionEventSearchNum = 1;
        at.LastCompanionEventFreshTime = now - 2_100_000;
        // The first four companions have levels 1 to 4, so they ask for their first, second, third
        // and fourth task in turn. ElementAt throws if a companion has fewer tasks than its level.
        at.CompanionEventList =
        [
            .. at.CompanionDic.Values.Take(4).Select(c => tasks.Where(task => task.Companion == c.Idx).ElementAt(c.Level - 1).Idx),
        ];
        at.LastCompanionRewardTimeDic = [];
        // Each building of this kind was last emptied 7 h 42 min 15 s ago.
        foreach (var row in Table<CreateBuilding>.Rows.Values)
            if (row.Type == CreateBuilding.FuncEnum.DaoLvCaiJi)
                at.LastCompanionRewardTimeDic[row.Idx] = now - 27_735_000;
        return at;
    }

    [Shows("none", "visitors", "old friend")]
    public static WindowBase? Window_WorldCreatorCompanion(string state = "")
    {
        var at = Companions();
        // Has to come before "none" empties the dictionary, since GetAt(2) needs three entries.
        at.CurCompanion = at.CompanionDic.GetAt(2).Key;
        at.RecruitNum = 2;
        at.LastRecruitFreshTime = AppTimer.CurTimeStampMsSecond - 5_000_000;
        at.RecruitCompanions = [];
        at.RecruitSelectIdx = 0;
        if (state == "none")
            at.CompanionDic = [];
        // Skipping four rows makes the visitors overlap with the six at home: the first two are
        // already there, the third is new. That is why selecting the first one gives the "old
        // friend".
        if (state is "visitors" or "old friend")
            at.RecruitCompanions =
            [
                .. Table<Companion>
                    .Rows.Values.Skip(4)
                    .Take(3)
                    .Select(row => new CompanionData
                    {
                        Idx = row.Idx,
                        Sex = 2,
                        Level = 1,
                        AttArray = [.. row.Attribute.Select((_, k) => 9100 + k * 2300)],
                    }),
            ];
        if (state == "old friend")
            at.RecruitSelectIdx = at.RecruitCompanions[0].Idx;
        return OnMap<Window_WorldCreatorCompanion>(w => w.OpenWindow(SiteOf(CreateBuilding.FuncEnum.DaoLvZhaoMu), null));
    }

    [Shows("empty")]
    public static WindowBase? Window_WorldCreatorCompanionEvent(string state = "")
    {
        // "empty" removes only the wishes. The companions stay, because GetAt(0) below still needs
        // one for its BuildEvent.
        var at = Companions();
        if (state == "empty")
            at.CompanionEventList = [];
        return OnMap<Window_WorldCreatorCompanionEvent>(w =>
            w.OpenWindow(SiteOf(CreateBuilding.FuncEnum.DaoLvShiJian), at.CompanionDic.GetAt(0).Value.Companion!.BuildEvent, null)
        );
    }

    [Shows("new")]
    public static WindowBase? Window_WorldCreatorCompanionMat(string state = "")
    {
        var at = Companions();
        if (state == "new")
            at.LastCompanionRewardTimeDic = [];
        return OnMap<Window_WorldCreatorCompanionMat>(w => w.OpenWindow(SiteOf(CreateBuilding.FuncEnum.DaoLvCaiJi), null));
    }

    /// <param name="reply">what the tab waits for</param>
    static WindowBase? InWorld(Client.WindowBig_WorldCreator.ChildTab tab, Packet? reply = null)
    {
        // The two messages go in before the tab is opened, the reply only after it, when the tab
        // is there to receive it.
        var hub = (Client.WindowBig_WorldCreator?)WindowBig_WorldCreator();
        hub?.AppendTextNewLine(WorldCreatorAccessor.GetSystemMsg(CreatroSystemMsg.NewBuilding, "借月池"), true);
        hub?.AppendTextNewLine(WorldCreatorAccessor.GetSystemMsg(CreatroSystemMsg.RewardedSagePoint, "412"), false);
        hub?.OpenChildWindow(tab);
        if (reply != null)
            Hear(reply);
        return hub;
    }

    /// <summary>
    /// Client. is needed here because in an expression the bare name would find the method of this
    /// class.
    /// </summary>
    public static WindowBase? Window_WorldSageReward() => InWorld(Client.WindowBig_WorldCreator.ChildTab.SageReward);

    /// <summary>
    /// Num falls by 5200 a row, from 48600 to 1800, so ten rows stay above zero. The row with i = 6
    /// carries the player's own PlayerUid.
    /// </summary>
    public static WindowBase? Window_WorldCreatorRank() =>
        InWorld(
            Client.WindowBig_WorldCreator.ChildTab.Rank,
            new S2C_PullSagePointRank
            {
                SelfRank = 6,
                RankItems =
                [
                    .. Enumerable
                        .Range(0, 10)
                        .Select(i => new WorldCreatorRankItem
                        {
                            PlayerName = names[i % names.Length],
                            ServerIdx = 1 + i * 3 % 4,
                            Sex = (Hero.Sex)(1 + i % 2),
                            Num = 48_600 - i * 5200,
                            PlayerIcon = Table<HeadIcon>.Rows.Keys.ElementAt(i % 8),
                            PlayerUid = i == 6 ? PlayerPrefsBridge.Instance.PlayerData.PlayerUid : 900_000_000 + i,
                            VipTime = i % 3 == 0 ? long.MaxValue : 0,
                        }),
                ],
            }
        );

    [Shows("last")]
    public static WindowBase? Window_WorldSagePVE(string state = "")
    {
        var sages = PlayerPrefsBridge.Instance.SageBossAccessor;
        var now = AppTimer.CurTimeStampMsSecond;
        sages.BossIndex = 2;
        sages.SageBossRewardIndex = 1;
        sages.StartTime = now - Day;
        sages.EndTime = now + Day;
        // By default the damage grows by a quarter of MaxHp[2] per sage: with 1000 it is 0, 250,
        // 500, 750, 1000. In "last" those that are not bosses have taken their full MaxHp[2] and a
        // boss a third. names[i] is read without a remainder, so the table may have ten rows at
        // most.
        foreach (var (i, sage) in Table<SageBoss>.Rows.Values.Index())
        {
            sages.BossDmgDic[sage.Idx] =
                state == "last"
                    ? sage.IsBoss
                        ? sage.MaxHp[2] / 3
                        : sage.MaxHp[2]
                    : sage.MaxHp[2] * i / 4;
            sages.BossMVPDic[sage.Idx] = new() { ServerIdx = 1 + i % 4, PlayerName = names[i] };
        }
        return InWorld(Client.WindowBig_WorldCreator.ChildTab.SagePVE, new S2C_PullCrossSageInfo());
    }
}
