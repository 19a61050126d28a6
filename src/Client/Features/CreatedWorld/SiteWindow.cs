using Engine;

namespace Client;

/// <summary>The window of a building in the created world. Map and log hear of what happens in it.</summary>
public abstract class SiteWindow : WindowBase
{
    protected int mSitePos { get; private set; }
    Action? mFreshMapDel;

    protected static WorldCreatorAccessor World => State.WorldCreatorAccessor;
    protected CreatorSiteData Site => World.CurMapItemDic.GetValueOrDefault(mSitePos) ?? new();
    protected CreateBuilding? Row => Table<CreateBuilding>.Get(Site.Building);

    /// <summary>Fills it with the site as it is now.</summary>
    protected abstract void Init();

    /// <summary>Its building has risen by a level.</summary>
    protected virtual void FreshLevel() => Init();

    /// <param name="fresh">draws the map anew</param>
    protected void OpenSite(int pos, Action? fresh)
    {
        OpenWin();
        mSitePos = pos;
        mFreshMapDel = fresh;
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

    protected void InitBuildingLevel(Text level, Text condition, TextButton button)
    {
        if (Row is not { } row)
            return;
        var at = Site.BuildingLevel;
        level.Value = $"{row.Name}{at + 1}级";
        condition.Value = row.GetLevelUpSource(at);
        var canRise = at < row.Level - 1;
        button.TextBtn!.Value = canRise ? "升级" : "Max";
        button.Enable(canRise);
        button.SetOnAduioClick(BtnEvt_buildingLevelUp);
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
                CloseWindow(CloseActionType.None);
                FreshMap();
            })
        );
}
