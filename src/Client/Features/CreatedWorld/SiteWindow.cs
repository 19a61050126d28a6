using Engine;

namespace Client;

/// <summary>The window of a building in the created world. Map and log hear of what happens in it.</summary>
public abstract class SiteWindow : WindowBase
{
    public abstract class SiteObj(UIViewBase view) : BoundControls(view)
    {
        public Button Mask;
        public Text TextLevel;
        public Text TextCondition;
        public TextButton BtnLevelUp;
    }

    protected abstract SiteObj Page { get; }
    protected int mSitePos { get; private set; }
    Action? mFreshMapDel;

    protected static WorldCreatorAccessor World => State.WorldCreatorAccessor;
    protected CreatorSiteData Site => World.CurMapItemDic.GetValueOrDefault(mSitePos) ?? new();
    protected CreateBuilding? Row => Table<CreateBuilding>.Get(Site.Building);

    /// <summary>Fills it with the site as it is now.</summary>
    protected abstract void Init();

    /// <summary>Its building has risen by a level.</summary>
    protected virtual void FreshLevel() => Init();

    /// <summary>Shows what grows while one looks on.</summary>
    protected virtual void FreshTime() { }

    protected override void Step()
    {
        if (IsOpened && Clock.EachSecond)
            FreshTime();
    }

    /// <param name="fresh">draws the map anew</param>
    protected void OpenSite(int pos, Action? fresh)
    {
        OpenWin();
        mSitePos = pos;
        mFreshMapDel = fresh;
        Page.Mask.SetOnClick(CloseWindow);
        Init();
    }

    protected void FreshMap() => mFreshMapDel?.Invoke();

    /// <summary>A line in the log of the hub, if that is open.</summary>
    internal static void Note(CreatroSystemMsg type, params string[] args) =>
        Root.GetOpenWindow<WindowBig_WorldCreator>()?.AppendTextNewLine(WorldCreatorAccessor.GetSystemMsg(type, args), false);

    /// <summary>The picture of the place in a SitePlace.</summary>
    protected void ShowPlace(Image land, Image building)
    {
        land.Sprite = Table<CreateLand>.Get(Site.Land)?.Icon ?? "";
        building.Sprite = Row is { } row ? IconOf(row, Site.BuildingLevel) : "";
    }

    internal static string IconOf(CreateBuilding row, int level) =>
        row.Icon.ElementAtOrDefault(Math.Clamp(level, 0, Math.Max(0, row.Level - 1))) ?? "";

    /// <summary>What it yields an hour.</summary>
    internal static int YieldOf(CreateBuilding row, int level) =>
        row.Prom.Length == 0 ? 0 : row.Prom[Math.Clamp(level, 0, row.Prom.Length - 1)];

    protected void InitBuildingLevel()
    {
        if (Row is not { } row)
            return;
        var v = Page;
        var level = Site.BuildingLevel;
        var canRise = level < row.Level - 1;
        v.TextLevel.Value = $"{row.Name}{level + 1}级";
        v.TextCondition.Value = row.GetLevelUpSource(level);
        v.BtnLevelUp.TextBtn!.Value = canRise ? "升级" : "Max";
        v.BtnLevelUp.Enable(canRise);
        v.BtnLevelUp.SetOnAduioClick(BtnEvt_buildingLevelUp);
    }

    void BtnEvt_buildingLevelUp() =>
        Ask<S2C_WorldCreatorBuildingLevelUp>(MessageBridge.Instance.C2S_WorldCreatorBuildingLevelUp(mSitePos), _ =>
        {
            FreshLevel();
            FreshMap();
            Note(CreatroSystemMsg.NewBuilding, Row?.Name ?? "");
        });

    protected void BtnEvt_Destory() =>
        Root.MessageBox.ShowInfo_HaveCancel("是否将此地形及建筑全部销毁？销毁后将不返还任何资源，建筑等级清零。", () =>
            Ask<S2C_WorldCreatorDelete>(MessageBridge.Instance.C2S_WorldCreatorDelete(mSitePos), _ =>
            {
                CloseWindow();
                FreshMap();
            })
        );
}
