/*
 * Draws the created world site by site, and the panel where materials are exchanged for it.
 * InitMap lays out lands and sites and binds each site's click to what can be done there: build
 * land, put up a building, or open the window of the one that stands. Those windows get InitMap as
 * their callback, so the map can be redrawn after a change. Once a second Step calls Fresh, which
 * updates marks, stocks and prices without laying out the map again. Exchanges run through
 * BtnEvt_ExchangeResource and ExchangResource to the server, whose reply redraws the panel.
 */
using Engine;
using FuncEnum = Shared.CreateBuilding.FuncEnum;

namespace Client;

/// <summary>The sites of the created world, and the materials that it is painted with.</summary>
public sealed class Window_WorldCreatorMap : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_WorldCreatorMapItem;
        public SceneObject Part_Land;
        public SceneNode NodeRoot;
        public SceneNode LandRoot;
        public Text TextSource0;
        public Text TextSource1;
        public Text TextSource2;
        public Text TextCostGold;
        public Text TextCostPotential;
        public Text TextCostDiamond;
        public Text TextCostCrossGold;
        public Text TextRemainTime;
        public TextButton BtnGold;
        public TextButton BtnPotential;
        public TextButton BtnDiamond;
        public TextButton BtnCrossGold;
        public TextButton BtnFreeExchange;
        public Button BtnQA;
    }

    public sealed class MapItemObj : SmallViewObj
    {
        public Button IconLand;
        public Image IconBuilding;
        public Text TextName;
        public SceneObject Mark;
        public SceneObject MarkFree;
    }

    public sealed class LandObj : SmallViewObj
    {
        public Image Land;
    }

    const string NoLand = "map-land-empty";

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<MapItemObj> mMapItemObjs = [];
    readonly List<LandObj> mLands = [];
    static WorldCreatorAccessor World => State.WorldCreatorAccessor;

    public void OpenWindow()
    {
        OpenWin();
        InitMap();
    }

    public void InitMap()
    {
        var v = mViewObj;
        v.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_world_creator"));
        // One snapshot for both lists, so a land and the site cell above it come from the same
        // entry.
        var sites = World.GetMapItems().ToList();
        // A site without land gets the empty picture, while a land that is missing from the table
        // gets an empty sprite name.
        Fill(mLands, v.Part_Land, v.LandRoot, sites, (cell, site) =>
            cell.Land.Sprite = site.Value.Land < 1 ? NoLand : Table<CreateLand>.Get(site.Value.Land)?.Icon ?? ""
        );
        Fill(mMapItemObjs, v.Part_WorldCreatorMapItem, v.NodeRoot, sites, (cell, site) => InitMapItemObj(cell, site.Value, site.Key));
        InitResource();
    }

    void InitMapItemObj(MapItemObj cell, CreatorSiteData site, int pos)
    {
        // The building is looked up only if the land was found. Without a table row for the land,
        // the site shows no building and no name, even if it has a building index.
        var land = site.Land < 1 ? null : Table<CreateLand>.Get(site.Land);
        var building = land == null || site.Building < 1 ? null : Table<CreateBuilding>.Get(site.Building);
        cell.MarkFree.SetActive(site is { Land: < 1, IsLock: false });
        cell.IconBuilding.Object.SetActive(building != null);
        if (building != null)
            cell.IconBuilding.Sprite = SiteWindow.IconOf(building, site.BuildingLevel);
        cell.TextName.Value = building?.Name ?? "";
        // The order of the arms matters. The first takes locked sites without land, so the second
        // can offer land without looking at the lock. Land 3 with building 0 reaches the third arm
        // and offers buildings. If a table row is missing, the last arm leaves the site without a
        // click action.
        cell.IconLand.SetOnClick(
            site switch
            {
                { Land: < 1, IsLock: true } => () => Tell("该区域无法建造"),
                { Land: < 1 } => () => BtnEvt_OpenCreateWindow(pos, true),
                { Building: < 1 } when land != null => () => BtnEvt_OpenCreateWindow(pos, false),
                _ when building != null => () => BtnEvt_OpenBuildingWindow(pos, site, building.Type),
                _ => null,
            }
        );
    }

    /// <summary>Something waits there.</summary>
    static bool IsReady(CreatorSiteData site) =>
        site is { Land: > 0, Building: > 0 }
        && Table<CreateBuilding>.Get(site.Building)?.Type switch
        {
            FuncEnum.JingYanShouHuo => Now - World.LastSageRewardTime > GameConstUtils.sage_reward_min_time,
            FuncEnum.DaoLvZhaoMu => State.CompanionAccessor.Recruits(Player.IsVip()).At(Now) > 0,
            FuncEnum.DaoLvCaiJi => Now - State.CompanionAccessor.GetLastCompanionRewardTime(site.Building)
                > GameConstUtils.sage_reward_min_time,
            _ => false,
        };

    /// <summary>
    /// The type decides which window opens, and a type without a case opens none. The altar and the
    /// companion events also need the building's index, the others find their way with the position
    /// alone.
    /// </summary>
    void BtnEvt_OpenBuildingWindow(int pos, CreatorSiteData site, FuncEnum type)
    {
        switch (type)
        {
            case FuncEnum.JingYanShouHuo:
                Root.Open<Window_WorldCreatorKaiTianTai>()?.OpenWindow(site.Building, pos, InitMap);
                break;
            case FuncEnum.DaoLvZhaoMu:
                Root.Open<Window_WorldCreatorCompanion>()?.OpenWindow(pos, InitMap);
                break;
            case FuncEnum.DaoLvCaiJi:
                Root.Open<Window_WorldCreatorCompanionMat>()?.OpenWindow(pos, InitMap);
                break;
            case FuncEnum.DaoLvShiJian:
                Root.Open<Window_WorldCreatorCompanionEvent>()?.OpenWindow(pos, site.Building, InitMap);
                break;
            case FuncEnum.JingYanJiaCheng:
                Root.Open<Window_WorldCreatorSageAddtion>()?.OpenWindow(pos, InitMap);
                break;
        }
    }

    /// <summary>To the tasks of a companion, which hang in that building.</summary>
    public void OpenCompanionEventWindow(int buildingIdx)
    {
        // If no site has the building, FirstOrDefault gives a default pair whose Value is null,
        // and the pattern sends that to the error message. If several sites have it, the first one
        // is opened.
        if (World.GetMapItems().FirstOrDefault(site => site.Value.Building == buildingIdx) is { Value: not null } site)
            Root.Open<Window_WorldCreatorCompanionEvent>()?.OpenWindow(site.Key, buildingIdx, InitMap);
        else
            Tell("打开建筑失败，数据异常");
    }

    // ---- new lands and buildings

    void BtnEvt_OpenCreateWindow(int pos, bool isBuildLand) =>
        Root.Open<Window_WorldCreatorCreate>()
            ?.OpenWindow(isBuildLand, pos, idx =>
            {
                // The position and the kind were fixed when the site was clicked; only idx comes
                // from the picked row. Land and building have separate requests, but both replies
                // end in ShowCreated.
                if (isBuildLand)
                    Ask<S2C_WorldCreatorNewLand>(MessageBridge.Instance.C2S_WorldCreatorNewLand(pos, idx), _ => ShowCreated());
                else
                    Ask<S2C_WorldCreatorNewBuilding>(MessageBridge.Instance.C2S_WorldCreatorNewBuilding(pos, idx), _ => ShowCreated());
            });

    /// <summary>
    /// Runs only on the server's reply, so the choice stays open until then. The whole map is
    /// redrawn because the new land or building also changes what a click on the site does.
    /// </summary>
    void ShowCreated()
    {
        Root.GetOpenWindow<Window_WorldCreatorCreate>()?.CloseWindow();
        InitMap();
    }

    // ---- materials

    void InitResource()
    {
        var v = mViewObj;
        v.BtnDiamond.SetOnAduioClick(() => BtnEvt_ExchangeResource(WealthType.Diamond));
        v.BtnCrossGold.SetOnAduioClick(() => BtnEvt_ExchangeResource(WealthType.CrossGold));
        v.BtnGold.SetOnAduioClick(() => BtnEvt_ExchangeResource(WealthType.Gold));
        v.BtnPotential.SetOnAduioClick(() => BtnEvt_ExchangeResource(WealthType.Potentail));
        v.BtnFreeExchange.SetOnAduioClick(() => BtnEvt_ExchangeResource(WealthType.None));
        // These two prices are constants and are written once here. Those for Diamond and
        // CrossGold are worked out by the accessor and belong to Fresh.
        v.TextCostGold.Value = $"每次消耗{TUtility.GetLargerNumStr(GameConstUtils.world_creator_need_gold)}灵石";
        v.TextCostPotential.Value = $"每次消耗{TUtility.GetLargerNumStr(GameConstUtils.world_creator_need_potential)}潜能";
        Fresh();
    }

    /// <summary>What changes with time, and while one is in a building.</summary>
    void Fresh()
    {
        var v = mViewObj;
        var isVip = Player.IsVip();
        // Zip pairs cells and sites by position, so GetMapItems has to return them in the order in
        // which InitMap laid them out. Surplus cells from a longer list are left alone.
        foreach (var (cell, site) in mMapItemObjs.Zip(World.GetMapItems()))
            cell.Mark.SetActive(IsReady(site.Value));
        // The three texts follow the order of the enum from XuanBing, so the text at position 2
        // shows XuanBing + 2.
        foreach (var (i, text) in new[] { v.TextSource0, v.TextSource1, v.TextSource2 }.Index())
            text.Value = $"{(CreateResourceEnum.XuanBing + i).GetDesc()}:{World.GetCreateResourceNum(CreateResourceEnum.XuanBing + i)}";
        v.TextCostDiamond.Value = $"本次消耗{World.GetDiamondExchangeCost(isVip)}仙玉";
        v.TextCostCrossGold.Value = $"本次消耗{World.GetCrossGoldExchangeCost(isVip)}战功";
        v.BtnDiamond.TextBtn!.Value = $"仙玉兑换({Window_ExchangeCreatorSource.Left(WealthType.Diamond)})";
        v.BtnCrossGold.TextBtn!.Value = $"战功兑换({Window_ExchangeCreatorSource.Left(WealthType.CrossGold)})";
        World.FreeExchanges(isVip).Show(v.BtnFreeExchange, "盘古开天", v.TextRemainTime);
    }

    /// <summary>
    /// Time alone can make a reward ready or bring a free exchange, so the window is refreshed each
    /// second while it is open.
    /// </summary>
    protected override void Step()
    {
        if (IsOpened && Clock.EachSecond)
            Fresh();
    }

    void BtnEvt_ExchangeResource(WealthType type)
    {
        var isVip = Player.IsVip();
        // The free exchange arrives as WealthType.None and falls to the last arm, with a price of
        // 0.
        var price = type switch
        {
            WealthType.Gold => GameConstUtils.world_creator_need_gold,
            WealthType.Potentail => GameConstUtils.world_creator_need_potential,
            WealthType.Diamond => World.GetDiamondExchangeCost(isVip),
            WealthType.CrossGold => World.GetCrossGoldExchangeCost(isVip),
            _ => 0,
        };
        if (!CanPay(type, price))
            return;
        // With Diamond and CrossGold the player first picks the material in a window of its own,
        // which gets ExchangResource as its callback. The other kinds ask at once and send None as
        // the material.
        if (type is WealthType.Diamond or WealthType.CrossGold)
            Root.Open<Window_ExchangeCreatorSource>()?.OpenWindow(type, ExchangResource);
        else
            ExchangResource(type, CreateResourceEnum.None);
    }

    /// <summary>
    /// The material shown comes from the reply, not from the argument, which may be None. If the
    /// exchange window is still open, it has to refresh its numbers too.
    /// </summary>
    public void ExchangResource(WealthType type, CreateResourceEnum resourceEnum) =>
        Ask<S2C_WorldCreatorExchange>(MessageBridge.Instance.C2S_WorldCreatorExchange(type, resourceEnum), reply =>
        {
            LobbySceneMainUIMgr.Instance?.ShowDropInfo(reply.CreateResourceEnum.GetDesc(), $"{reply.Num}");
            InitResource();
            Root.GetOpenWindow<Window_ExchangeCreatorSource>()?.FreshExcahgeNum();
        });
}
