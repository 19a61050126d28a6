/*
 * Builds the war map and keeps it current while it is open. OpenWindow loads the table row and the
 * terrain, Init makes one site for each grid cell and then lays owners, the team's mark and the
 * beacons over them; a snapshot of the cross info runs Init again. Once a second Step refreshes
 * the beacons and pulls what has run out, with two flags that hold back a repeat while a reply is
 * awaited. The place of a site in mNodeItemList is its cell index, and owners, team mark and
 * clicks all rely on that.
 */
using Engine;
using City = Shared.CrossMap.CrossCityEnum;

namespace Client;

/// <summary>The land that the realms fight for. Each place leads to its contest; a beacon burns where one is going on.</summary>
public sealed partial class Window_CrossMap : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_CrossMapBtnItem;
        public SceneObject Part_CrossLand;
        public SceneNode NodeRoot;
        public SceneNode LandRoot;
        public SceneNode CityMark;
        public SceneNode SoloMark;
        public SceneNode ChampionMark;
        public SceneNode BossMark0;
        public SceneNode BossMark1;
        public SceneNode ChildMark;
    }

    public sealed class SiteObj : SmallViewObj
    {
        public Text NameText;
        public Image Flag;
        public Image Plate;
        public Button IconImage;
    }

    /// <summary>A mark stands above its place.</summary>
    const int Raised = 40;
    const string PlainTerrain = "war-open";

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<SiteObj> mNodeItemList = [];
    readonly List<Image> mLand = [];
    DungeonMapData? MyMapData;
    CrossMap? mMap;
    /// <summary>
    /// The cell clicked last among the cities; OpenCity hands it to the city window.
    /// </summary>
    int mCurChooseCity;
    /// <summary>
    /// Leave for the city pull. OpenWindow gives it, sending the pull takes it away, and the reply
    /// gives it back if the next battle then lies ahead.
    /// </summary>
    bool canPullCrossInfo;
    /// <summary>
    /// Leave for the beast pull, one flag shared by both beasts, so that two such requests are not
    /// under way from here together.
    /// </summary>
    bool canPullCrossBossInfo = true;

    static CrossAccessor Cross => State.CrossAccessor;

    public void OpenWindow()
    {
        OpenWin();
        AudioMgr.Instance?.SwitchBgAudio(BgName.AudioBg_Map);
        canPullCrossInfo = true;
        var idx = CrossGroup.GetCurCrossMapId(Player.CurServerId);
        // The row and the terrain must both be in place before Init, which returns without drawing
        // if either is missing.
        mMap = Table<CrossMap>.Get(idx);
        MyMapData = new(idx, true);
        Init();
        Follow(PrefsSnapShotEventType.SnapshotCrossInfo, FreshAll);
    }

    /// <summary>
    /// Other windows that show the same data are brought along, but only if they are open now.
    /// </summary>
    void FreshAll()
    {
        Init();
        Root.GetOpenWindow<WindowBig_CrossRace>(WinName.WindowBig_CrossRace)?.FreshServerInfo();
        Root.GetOpenWindow<WindowBig_CrossCity>()?.RoundOver();
    }

    public override void CloseWindow(CloseActionType actionType)
    {
        State.IsInPVPResourcesMap = false; // from the war nobody comes back into a holy land
        base.CloseWindow(actionType);
    }

    void Init()
    {
        if (mMap == null || MyMapData == null)
            return;
        // Cells run from 0 to Width * Height - 1, so a grid of 5 by 4 gives the sites 0 to 19 in
        // that order.
        Fill(
            mNodeItemList,
            mViewObj.Part_CrossMapBtnItem,
            mViewObj.NodeRoot,
            [.. Enumerable.Range(0, MyMapData.Width * MyMapData.Height)],
            InitSite
        );
        // These come after Fill because they read the positions that InitSite has just set.
        // FreshCityOwner also overrides the name colour of owned cells.
        FreshCityOwner();
        MarkMyJoinCity();
        FeshSubActStateMark();
    }

    void InitSite(SiteObj site, int cell)
    {
        var xy = MyMapData!.GetNodeXyByIndex(cell);
        var terrain = MyMapData.GetTerrainType(cell);
        var type = mMap!.Type.ElementAtOrDefault(cell);
        var at = MyMapData.GetPos(xy.m_X, xy.m_Y);
        site.View.Node.MoveTo(at.X, at.Y);
        // A home city bears its owner's name, the other places that of their terrain.
        site.NameText.Value = type == City.PlayerMain ? Cross.GetCityOwnerName(cell) : MyMapData.GetTerrainName(cell);
        // The pattern also fails when the cell has no city item, so such a name keeps its colour.
        if (Cross.GetCrossCityItem(cell) is { OwnServerIdx: < 0 })
            site.NameText.Color = Style.Current.Color("ink"); // last week's owner has gone
        site.IconImage.Object.Get<Image>()!.Sprite = terrain;
        site.Plate.Object.SetActive(terrain != PlainTerrain);
        site.IconImage.SetOnClick(() => BtnEvt_Open(cell));
        // Types without a mark yield null and move nothing. There is one mark for each contest, so
        // if two cells had the same type the later cell would take it. Whether it is seen is
        // decided in FeshSubActStateMark.
        MarkOf(type)?.MoveTo(at.X, at.Y + Raised);
    }

    SceneNode? MarkOf(City type) =>
        type switch
        {
            City.PVPCity => mViewObj.SoloMark,
            City.ChampionCity => mViewObj.ChampionMark,
            City.BOSS1 => mViewObj.BossMark0,
            City.BOSS2 => mViewObj.BossMark1,
            City.CrossChild => mViewObj.ChildMark,
            _ => null,
        };

    /// <summary>Whose land it is shows by the ink below it, the flag and the name.</summary>
    void FreshCityOwner()
    {
        var owned = new List<SiteObj>();
        foreach (var (cell, site) in mNodeItemList.Index())
        {
            // A cell without a city counts as owner -1. What makes land owned is that
            // GetServerIndex finds a place for the owner, not the owner number itself.
            var owner = Cross.GetCrossCityItem(cell)?.OwnServerIdx ?? -1;
            var isOwned = Cross.GetServerIndex(owner) >= 0;
            site.Flag.Object.SetActive(isOwned);
            if (!isOwned)
                continue;
            site.NameText.Color = site.Flag.Tint = WindowBig_CrossCity.Colour(owner);
            owned.Add(site);
        }
        // As many pieces of land as owned sites, in the same order, so that the pairs below match.
        // With owners at cells 2 and 7, the first land goes under site 2 and the second under site
        // 7.
        TAppUtility.Instance.AddMonoInstantiate(mLand, mViewObj.Part_CrossLand, mViewObj.LandRoot, owned.Count);
        foreach (var (land, site) in mLand.Zip(owned))
        {
            land.Tint = site.Flag.Tint;
            land.Node.Position = site.View.Node.Position;
        }
    }

    /// <summary>Shows where the own team stands.</summary>
    public void MarkMyJoinCity()
    {
        var city = Cross.MyJoinTeamInfo.CurJoinCity;
        // Cell 0 counts as no team, and a number past the last site is refused before it is used
        // as an index. With 20 sites, 1 to 19 show the mark.
        var hasTeam = city > 0 && city < mNodeItemList.Count;
        mViewObj.CityMark.Object.SetActive(hasTeam);
        if (!hasTeam)
            return;
        var at = mNodeItemList[city].View.Node.Position;
        mViewObj.CityMark.MoveTo(at.X, at.Y + Raised);
    }

    // ---- while it is open

    protected override void Step()
    {
        // The remaining steps return here, so pulls and beacons are weighed once a second and not
        // at every step.
        if (!IsOpened || !Clock.EachSecond)
            return;
        // No request goes out during loading, but the beacons follow the clock all the same.
        if (!Root.IsLoading)
            PullWhatIsOver();
        FeshSubActStateMark();
    }

    /// <summary>
    /// A round of city battles, or a beast that came or went, is asked for once; while something else is awaited its
    /// turn comes later.
    /// </summary>
    void PullWhatIsOver()
    {
        // The slack past the due time, in the unit of Now. A battle due at T is asked about once
        // Now is greater than T + 60,000.
        const int cityPatience = 60_000;
        const int bossPatience = 30_000;
        if (canPullCrossInfo && Cross.NextCrossCityBattleTime + cityPatience < Now)
        {
            // Dropped before the request, or the next second would send it again.
            canPullCrossInfo = false;
            Ask<S2C_PullCrossInfo>(MessageBridge.Instance.C2S_PullCrossInfo(true), _ =>
                canPullCrossInfo = Now < Cross.NextCrossCityBattleTime
            );
            // One request in one turn: the beasts wait for a later second, when the city flag or
            // the time no longer leads in here.
            return;
        }
        var boss = Cross.CrossBossInfo;
        if (!canPullCrossBossInfo)
            return;
        // The beast of BOSS1 goes first. If both are overdue, the other gets its turn after a
        // reply has raised the flag again.
        if (boss.NextAtkBossFreshTime + bossPatience < Now)
            Pull(true);
        else if (boss.NextDefBossFreshTime + bossPatience < Now)
            Pull(false);

        void Pull(bool isAtkBoss)
        {
            canPullCrossBossInfo = false;
            // The flag returns only if the beast's next coming now lies ahead; a time still in the
            // past would otherwise cause a new request each second.
            Ask<S2C_PullCrossBossInfo>(MessageBridge.Instance.C2S_PullCrossBossInfo(isAtkBoss), _ =>
                canPullCrossBossInfo = Now < (isAtkBoss ? boss.NextAtkBossFreshTime : boss.NextDefBossFreshTime)
            );
        }
    }

    void FeshSubActStateMark()
    {
        var v = mViewObj;
        var solo = Cross.CrossSoloInfo;
        var champion = Cross.CrossChampionInfo;
        // The beacons hang on times and not on stages, so they light and go out by the clock
        // without a new pull. The children's beacon has no start test and burns until
        // CompeteEndTime.
        v.SoloMark.Object.SetActive(IsBetween(solo.CrossSoloBattleStartTime, solo.CrossSoloBattleEndTime));
        v.BossMark0.Object.SetActive(IsAtkBossThere);
        v.BossMark1.Object.SetActive(IsDefBossThere);
        v.ChampionMark.Object.SetActive(IsBetween(champion.NextBattleStartTime, champion.NextBattleEndTime));
        v.ChildMark.Object.SetActive(Now <= Cross.CompeteEndTime);
    }

    /// <summary>
    /// Both ends are outside: with 100 and 200 it holds from 101 to 199. Two equal times never
    /// hold.
    /// </summary>
    static bool IsBetween(long start, long end) => start < Now && Now < end;
}
